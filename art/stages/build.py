"""Builds the stages.   python3 build.py [name ...]   writes NAME.glb and NAME.png into content/resources/Scene"""
import os
import sys
import time
from concurrent.futures import ProcessPoolExecutor

import contest
import front
from kit import Set

STAGES = {make.__name__: make for make in contest.STAGES + front.STAGES}
OUT = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'content', 'resources', 'Scene')


def build(name):
    start, stage = time.time(), Set.built(STAGES[name])
    count = stage.save(OUT)
    if name == 'cover_shoot':
        front.covers(OUT)
    size = sum(os.path.getsize(os.path.join(OUT, name + end)) for end in ('.glb', '.png'))
    return '%-16s %5d triangles %5d KB %4.1f s' % (name, count, size / 1024, time.time() - start)


if __name__ == '__main__':
    with ProcessPoolExecutor() as pool:
        for line in pool.map(build, sys.argv[1:] or STAGES):
            print(line, flush=True)
