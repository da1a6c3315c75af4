// The far end of the game's HTTP and socket.io lines. Says its port, then gives back each sign that it reads once
// it has done what had come before: meanwhile the test's time stands still.
const http = require("http");
const zlib = require("zlib");
const { Server } = require("socket.io");

const unpack = (text) => JSON.parse(zlib.gunzipSync(Buffer.from(text, "base64url")));

// Repeats what a request says, in the letters of which it has "count".
const answer = ({ value, count }) => ({ value: value.repeat(count || 1) });
const reply = ({ cmd, data }) => ({ command: cmd, data: answer(data) });

const pages = {
  "/broken.action": (response) => response.end("not packed"),
  "/empty.action": (response) => response.end(),
  "/names": (response) => response.end('["Asha","Ravi"]'),
  "/page": (response, { method, headers }) => response.end(JSON.stringify({ value: `${method} ${headers.who}` })),
};

const server = http.createServer((request, response) => {
  let body = "";
  request.on("data", (part) => (body += part));
  request.on("end", () => {
    if (pages[request.url]) return pages[request.url](response, request);
    if (!/^\/(findInfos|\d+)\.action$/.test(request.url)) return response.writeHead(404).end();
    const said = unpack(body.replace("&requestMsg=", ""));
    const answers = request.url.includes("findInfos") ? said.value.map(reply) : answer(said.data);
    response.end(zlib.gzipSync(JSON.stringify(answers)));
  });
});

// Events come back as "json", with their number on this line.
new Server(server, { maxHttpBufferSize: 1e8 }).on("connection", (socket) => {
  let number = 0;
  socket.onAny((event, text) => {
    if (event === "leave") return socket.disconnect(true);
    const { timestamp, data } = event === "message" ? { data: { value: text } } : unpack(text);
    const message = { command: event, timestamp, code: ++number, data: answer(data) };
    socket.emit("json", zlib.gzipSync(JSON.stringify({ responseMsg: message })).toString("base64"));
  });
});

server.listen(0, "127.0.0.1", () => process.stdout.write(`${server.address().port}\n`));
process.stdin.on("data", (signs) => setImmediate(() => setImmediate(() => process.stdout.write(signs))));
process.stdin.on("end", () => process.exit());
