"""Writes one table of the package: list form, one row a line."""

import json
from pathlib import Path

LANGUAGES = ("", "Indonesian", "Marathi", "Hindi", "Gujarati", "Tamil")
DATA = Path(__file__).parents[2] / "package" / "data"


def columns(texts, column="name"):
    """The six texts of a row under their keys: "name", "IndonesianName" and so on."""
    keys = [column] + [language + column.capitalize() for language in LANGUAGES[1:]]
    return dict(zip(keys, texts, strict=True))


def write(name, rows):
    lines = ",\n".join("    " + json.dumps(row, ensure_ascii=False) for row in rows)
    text = f'{{\n  "type": 0,\n  "count": {len(rows)},\n  "data": [\n{lines}\n  ]\n}}\n'
    (DATA / f"{name}.json").write_text(text, encoding="utf-8")
