#!/usr/bin/python3
"""Draws girls from the game's files, to look at: build/girls/*.jpg.   ./pictures.py [name ...]
Needs no screen and no graphics card."""
import os, subprocess, sys, tempfile
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, 'kit')]
from catalogue import DYES, OUTFITS
from files import PICTURES as OUT, model

LOOK = os.path.join(tempfile.gettempdir(), 'girls-look')

ZOV, ZUNA, VOVEZ = (f'player_{n:02} {OUTFITS[who]}' for n, who in enumerate(('zov', 'zuna', 'vovez'), 1))
EVENING = 'player_01 body_002 head_002 hair_003_009 dress_002 shoes_001 necklace_001'


def file_of(item):
    """The item's model; hair_003_009 is the third shape in the ninth colour."""
    if item.count('_') == 2 and item.startswith('hair'):
        return model(item[:8]) + DYES[int(item[9:]) - 1]
    return model(item)


def girl(x, yaw, clip, seconds, items):
    if clip.startswith('salon'):                                             # what all girls share lies in its own file
        items = 'player_00' + items[len('player_00'):]
    return ['--girl', x, yaw, clip, seconds] + [file_of(i) for i in items.split()]


def look(yaw, pitch, distance, x, y, z=0):
    return ['--look', yaw, pitch, distance, x, y, z]


def trio(clip, times, yaws=(-8, 0, -8), gap=.66):
    return sum((girl((i - 1) * gap, yaws[i], clip, times[i], g) for i, g in enumerate((VOVEZ, ZUNA, ZOV))), [])


def turned(items, clip='com_standby', yaws=(0, 45, 90, 180), gap=.72, seconds=0):
    return sum((girl((i - (len(yaws) - 1) / 2) * gap, y, clip, seconds, items) for i, y in enumerate(yaws)), [])


def heads(hair, girls, yaw=-25):
    return look(0, 5, 3.3, 0, 1.41) + sum((girl((i - 1.5) * .45, yaw, 'com_standby', 0, f'player_01 body_00{g} head_00{g} hair_{h} dress_002')
                                          for i, (h, g) in enumerate(zip(hair.split(), girls))), [])


PICTURES = {
    'title': (1366, 768, look(0, 3, 7.4, 0, .86) + trio('com_standby', (0, .8, .3))),
    'faces': (1366, 640, look(0, -2, 2.35, 0, 1.475) + trio('com_standby', (.2, .8, .3), (20, -12, -25), .40)),
    'happy': (1366, 640, look(0, -2, 2.35, 0, 1.46) + trio('photo_glad', (2.6, 2.3, 1.4), (12, 0, -14), .42)),
    'glad': (1366, 768, look(0, 3, 8.1, 0, .96) + trio('photo_glad', (2.6, 2.3, .52))),
    'turn_zov': (1366, 768, look(0, 3, 7.4, 0, .86) + turned(ZOV)),
    'turn_zuna': (1366, 768, look(0, 3, 7.4, 0, .86) + turned(ZUNA)),
    'turn_vovez': (1366, 768, look(0, 3, 7.4, 0, .86) + turned(VOVEZ)),
    'walk': (1366, 640, look(0, 3, 9.6, 0, .80) + sum((girl((i - 3) * .72, 62, 'com_walk', i / 7, ZUNA if i % 2 else VOVEZ) for i in range(7)), [])),
    'evening': (1366, 768, look(0, 3, 7.4, 0, .86) + girl(-1.02, 8, 'com_standby', 0, EVENING) + girl(-.30, -45, 'com_walk', .02, EVENING)
                + girl(.42, -88, 'com_walk', .25, EVENING) + girl(1.08, 172, 'com_standby', 0, EVENING)),
    'seated': (1366, 640, look(0, 4, 5.6, 0, .62) + trio('salon_mirror', (0, 1.5, 1.0), (-35, -35, -35), .80)),
    'hair_1': (1366, 660, heads('001_003 002_006 003_009 004_002', (1, 1, 2, 3))),
    'hair_2': (1366, 660, heads('005_013 006_011 007_008 008_004', (1, 2, 3, 2))),
    'hair_behind': (1366, 660, heads('001_003 003_009 006_011 007_008', (1, 2, 2, 3), 150)),
    'hands': (1366, 520, look(15, 5, .82, .30, .90, .05) + look(100, 5, .82, .30, .90, .05) + look(-70, 5, .82, .30, .90, .05)
              + girl(0, 0, 'com_standby', 0, 'player_01 body_001')),
    'necklace': (900, 520, look(0, 3, 1.5, 0, 1.36) + girl(0, -15, 'com_standby', 0, EVENING)),
    'shoes': (1366, 420, look(0, 8, 2.2, 0, .09, .03) + girl(-.36, -40, 'com_standby', 0, 'player_01 body_001 shoes_001')
              + girl(0, -40, 'com_standby', 0, 'player_01 body_002 shoes_002') + girl(.36, -40, 'com_standby', 0, 'player_01 body_003 shoes_003')),
    'face_map': (1366, 680, lambda: face_map()),
    'eyes': (1366, 520, look(0, 0, 2.0, 0, 1.49) + sum((girl((i - 1.5) * .27, 0, 'face_close_eye', t, 'player_01 body_001 head_001 hair_002_006')
                                                       for i, t in enumerate((0, .14, .22, .5))), [])),
}

def face_map():
    """Builds a head with a grid of tenths and the fixed places on its texture, and the texture itself beside it."""
    import numpy as np
    import build, head, paint
    from mesh import sheet, step, weights_of
    size, shape = 512, head.face_mesh()
    picture = head.paint_face(shape, skin=build.GIRLS[1]['skin'])
    u, v = np.meshgrid((np.arange(size) + .5) / size, 1 - (np.arange(size) + .5) / size)
    for line in np.arange(0, 1, .1):
        picture = paint.over(picture, (0, 0, 0), .2 * ((np.abs(u - line) < .001) | (np.abs(v - line) < .001)))
    for place in head.FIXED_PLACES:
        picture = paint.over(picture, (.1, .35, 1), 1 - step(np.hypot(u - place[0], v - place[1]), .006, .009))
    x, y = np.meshgrid((-.46, -.20), (1.40, 1.66))
    flat = sheet(np.stack([x, y, 0 * x], 2))
    flat.normals, flat.weights = np.tile((0, 0, 1.), (4, 1)), weights_of(4, Bip001_Head=1.)
    eyes = (head.eyeballs(), 'EyeBall', dict(name='EyeBall', pixels=head.paint_eye(*build.GIRLS[1]['eyes']), wrap=.9, rim=0, shade=(.86, .82, .88)))
    build.save('face_map', [(m, 'Head', dict(name='Head', pixels=picture, double=True, **build.SKIN)) for m in (shape, flat)] + [eyes])
    return look(0, 0, 1.55, -.155, 1.495) + girl(0, 0, 'rest', 0, 'player_01 face_map')


def build_look():
    source = os.path.join(HERE, 'look', 'look.cpp')
    if not os.path.exists(LOOK) or os.path.getmtime(LOOK) < os.path.getmtime(source):
        subprocess.run(['c++', '-O2', '-std=c++20', '-I/usr/include/stb', source, '-o', LOOK, '-lepoxy'], check=True)


if __name__ == '__main__':
    build_look()
    os.makedirs(OUT, exist_ok=True)
    for name, (width, height, what) in PICTURES.items():
        if not sys.argv[1:] or name in sys.argv[1:]:
            what = what() if callable(what) else what
            out = os.path.join(OUT, name + '.jpg')
            subprocess.run([LOOK, out, str(width), str(height), '--lens', '14', *map(str, what)], check=True)
    if os.path.exists(model('face_map')):
        os.remove(model('face_map'))                  # only for its picture
