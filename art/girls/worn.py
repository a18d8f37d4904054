#!/usr/bin/python3
"""Looks at what a child can put together: nothing that looks like underwear may ever show, and nothing that she has
chosen may vanish.   ./worn.py [id part ...] `check.py` calls it. Every garment goes through the strongest frames of all
clips, seen from all sides and from as far below as no camera of the game looks; every accessory is drawn over every
garment."""
import os, subprocess, sys, tempfile

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, 'kit')]
import numpy as np
from concurrent.futures import ThreadPoolExecutor
from PIL import Image
import wardrobe
from pictures import LOOK, build_look, girl, look
from skeleton import INDEX
from strain import AWAY, GAP, HEIGHT, WIDTH, strong_frames

SIDES = range(0, 360, 45)
BELOW = -12  # degrees; the shops' camera for shoes looks up by six
MOST = 16  # girls in a picture: further out one would see them askew
LEGS = [
    INDEX[name] for name in ('Bip001 Pelvis', 'Bip001 L Thigh', 'Bip001 R Thigh', 'Bip001 L Calf', 'Bip001 R Calf',
                             'Skirt 0', 'Skirt 2', 'Skirt 4', 'Skirt 6')
]
SPECK = 3  # pixels that nobody notices
LEAST, LONG_GLOVES = .5, .3  # of an accessory that must stay in sight; long gloves go under sleeves


def draw(girls, pitch, middle, *options):
    """Pictures of (degrees, clip, seconds, items) in plain colours: (girl, row, column, colour)."""
    if len(girls) > MOST:
        return np.concatenate([draw(girls[i:i + MOST], pitch, middle, *options) for i in range(0, len(girls), MOST)])
    what = look(0, pitch, AWAY, 0, middle)
    for i, one in enumerate(girls):
        what += girl((i - (len(girls) - 1) / 2) * GAP, *one)
    lens = np.degrees(2 * np.arctan(GAP * HEIGHT / WIDTH / 2 / AWAY))
    with tempfile.TemporaryDirectory() as folder:
        path = os.path.join(folder, 'worn.png')
        subprocess.run([
            LOOK, path,
            str(WIDTH * len(girls)),
            str(HEIGHT), '--lens',
            str(lens), '--floor', '0', '--samples', '1', '--flat', '0', *options, *map(str, what)
        ], check=True, stdout=subprocess.DEVNULL)
        picture = np.asarray(Image.open(path).convert('RGB')).astype(int)
    return picture.reshape(HEIGHT, len(girls), WIDTH, 3).swapaxes(0, 1)


def shows(id, frames, far):
    """The most pixels of the painted suit that one sees in a frame, and which frame that is. far: 1 for the lighter
    versions."""
    rest = {'top': 'trousers_001', 'bottom': 'top_003'}.get(wardrobe.known(id).category, '')
    most = 0, None
    for side in SIDES:
        found = draw([(side, clip, seconds, f'{player} body_001 {id} {rest}') for player, clip, seconds in frames],
                     BELOW, .9, '--suit', '1', '--far', far)
        red = ((found[..., 0] > 200) & (found[..., 2] < 60)).sum((1, 2))
        most = max(most, (int(red.max()), (*frames[red.argmax()], side)), key=lambda one: one[0])
    return most


def in_sight(accessory, garments):
    """The share of an accessory's pixels that is left over each garment, from the front or from where most of it is
    seen."""

    def seen(sides, ids):
        found = draw([(side, 'com_standby', 0, f'player_01 {accessory} body_001 {id}') for side in sides for id in ids],
                     3, .95)
        return ((found[..., 2] < 160) & (found[..., 0] > 100)).sum((1, 2))

    alone = seen(SIDES, [''])
    return seen([0, SIDES[alone.argmax()]], garments).reshape(2, -1).max(0) / max(alone.max(), 1)


def faults(parts=()):
    build_look()
    items = [wardrobe.known(id) for id in (*wardrobe.FIRST, *wardrobe.load())]
    of = lambda *kinds: [
        item.id
        for item in items
        if item.category.startswith(kinds) and not item.pose and (not parts or any(part in item.id for part in parts))
    ]
    garments, frames = of('dress', 'top', 'bottom'), strong_frames(joints=LEGS, count=MOST)
    with ThreadPoolExecutor(3) as threads:
        tries = [(id, frames, far) for far in '01' for id in garments]
        for (id, _, far), (most, where) in zip(tries, threads.map(lambda one: shows(*one), tries)):
            if most > SPECK:
                yield (f'{id}{" far away" * int(far)}: her suit shows in {where[1]} of {where[0]} at {where[2]:.2f} s '
                       f'from {where[3]} degrees ({most} pixels)')
        accessories = of('accessories')
        for id, left in zip(accessories, threads.map(lambda id: in_sight(id, garments), accessories)):
            lost = [
                f'{garment} ({share:.0%})' for garment, share in zip(garments, left)
                if share < (LONG_GLOVES if 'gloves' in id else LEAST)
            ]
            if lost:
                yield f'{id} vanishes under {", ".join(lost)}'


if __name__ == '__main__':
    found = 0
    for fault in faults(sys.argv[1:]):
        print(fault, flush=True)
        found += 1
    print('all is well' if not found else f'{found} faults')
    sys.exit(bool(found))
