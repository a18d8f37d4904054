#!/usr/bin/python3
"""Makes the game's sounds into content/resources/Sounds. Without names all of them, else those whose name contains a
word given:

    python3 make.py            python3 make.py applause runway_1
"""
import importlib
import os
import sys
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

HERE = Path(__file__).resolve().parent
SOUNDS = HERE.parents[1] / "content/resources/Sounds"
sys.path[:0] = [str(HERE), str(HERE.parent)]
from needs import needs  # noqa: E402

MUSIC = sorted(path.stem for path in (HERE / "music").glob("*.py"))


def make(name):
    from kit.levels import write_ogg
    if name.startswith("bgm/"):
        signal, quality = importlib.import_module("music." + name[4:]).piece.sound(), 2
    else:
        signal, quality = short_sounds()[name].signal(), 3
    write_ogg(SOUNDS / f"{name}.ogg", signal, quality)
    return name


def short_sounds():
    import effects, voices  # noqa: F401, E401: reading them fills the book
    from kit.book import SOUNDS
    return SOUNDS


if __name__ == "__main__":
    needs("numpy", "oggenc", "flite")
    names = ["bgm/" + piece for piece in MUSIC] + sorted(short_sounds())
    chosen = [name for name in names if not sys.argv[1:] or any(word in name for word in sys.argv[1:])]
    with ProcessPoolExecutor(min(8, os.cpu_count())) as workers:
        for name in workers.map(make, chosen):
            print(name)
