"""The far end of the game's HTTP and socket.io lines. Says its port, then gives back each sign that it reads once
it has done what had come before: meanwhile the test's time stands still."""
import asyncio
import gzip
import json
import os
import re
import sys
from base64 import b64encode, urlsafe_b64decode
from collections import Counter
from socket import create_server

from aiohttp import web
from socketio import AsyncServer

LONGEST = 10**8  # message
ROUNDS = 20  # of the event loop: more than a message needs from the line to its answer
PAGES = {"/broken.action": "not packed", "/empty.action": "", "/names": '["Asha","Ravi"]'}

line = AsyncServer(async_mode="aiohttp", async_handlers=False, max_http_buffer_size=LONGEST)
events = Counter()  # by line


def unpack(text):
    return json.loads(gzip.decompress(urlsafe_b64decode(text)))


def pack(data):
    return gzip.compress(json.dumps(data).encode())


def answer(data):
    """Repeats what a request says, in the letters of which it has "count"."""
    return {"value": data["value"] * (data.get("count") or 1)}


async def respond(request):
    if request.path in PAGES:
        return web.Response(text=PAGES[request.path])
    if request.path == "/page":
        return web.json_response({"value": f"{request.method} {request.headers['who']}"})
    if not re.fullmatch(r"/(findInfos|\d+)\.action", request.path):
        raise web.HTTPNotFound
    said = unpack((await request.post())["requestMsg"])
    if "findInfos" in request.path:
        return web.Response(body=pack([{"command": one["cmd"], "data": answer(one["data"])} for one in said["value"]]))
    return web.Response(body=pack(answer(said["data"])))


@line.on("*")
async def hear(event, sid, text):
    """Events come back as "json", with their number on this line."""
    if event == "leave":
        return await line.disconnect(sid)
    said = {"data": {"value": text}} if event == "message" else unpack(text)
    events[sid] += 1
    reply = {"command": event, "timestamp": said.get("timestamp"), "code": events[sid], "data": answer(said["data"])}
    await line.emit("json", b64encode(pack({"responseMsg": reply})).decode(), to=sid)


async def serve():
    app = web.Application(client_max_size=LONGEST)
    line.attach(app)
    app.router.add_route("*", "/{page}", respond)
    runner = web.AppRunner(app)
    await runner.setup()
    listener = create_server(("127.0.0.1", 0))
    await web.SockSite(runner, listener).start()
    print(listener.getsockname()[1], flush=True)

    signs = asyncio.StreamReader()
    await asyncio.get_running_loop().connect_read_pipe(lambda: asyncio.StreamReaderProtocol(signs), sys.stdin)
    while sign := await signs.read(1):
        for _ in range(ROUNDS):
            await asyncio.sleep(0)
        os.write(sys.stdout.fileno(), sign)


asyncio.run(serve())
