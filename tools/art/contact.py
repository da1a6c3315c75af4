#!/usr/bin/env python3
"""Shows pictures side by side: contact.py OUT.png FILE.svg... (or a folder). For the eyes, not for the build."""
import re
import subprocess
import sys
import tempfile
from base64 import b64encode
from pathlib import Path


def main():
    out, *names = sys.argv[1:]
    files = [f for n in names for f in (sorted(Path(n).rglob("*.svg")) if Path(n).is_dir() else [Path(n)])]
    x = y = row = 0
    body = ""
    for file in files:
        width, height = (float(n) for n in re.search(r'width="([\d.]+)" height="([\d.]+)"', file.read_text()).groups())
        fit = min(1, 400 / max(width, height))
        width, height = width * fit, height * fit
        cell = max(width, 90)
        if x + cell > 1400:
            x, y, row = 0, y + row + 26, 0
        picture = b64encode(subprocess.run(["rsvg-convert", "-z", str(fit * 1.5), file], capture_output=True, check=True).stdout).decode()
        body += (f'<image x="{x}" y="{y}" width="{width}" height="{height}" href="data:image/png;base64,{picture}"/>'
                 f'<text x="{x}" y="{y + height + 13}" font-size="10" font-family="sans-serif" fill="#fff">{file.stem[-18:]}</text>')
        x, row = x + cell + 10, max(row, height)
    with tempfile.NamedTemporaryFile("w", suffix=".svg") as sheet:
        sheet.write(f'<svg xmlns="http://www.w3.org/2000/svg" width="1410" height="{y + row + 20}">'
                    f'<rect width="100%" height="100%" fill="#6a6f9c"/>{body}</svg>')
        sheet.flush()
        subprocess.run(["rsvg-convert", sheet.name, "-o", out], check=True)


if __name__ == "__main__":
    main()
