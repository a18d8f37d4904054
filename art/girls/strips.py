#!/usr/bin/python3
"""Draws a film strip of each clip into build/girls/clips/, one line for each girl from the front and one from the side.
   ./strips.py [clip ...]"""
import csv, math, os, subprocess, sys, tempfile
from multiprocessing import Pool
from PIL import Image
import pictures

FRAMES, HEIGHT, PAPER = 10, 200, (240, 232, 244)
WORN = {0: pictures.ZUNA, 1: pictures.ZOV, 2: pictures.ZUNA, 3: pictures.VOVEZ}
BARE = {
    0: 'body_002 head_002 hair_003_009',
    1: 'body_001 head_001 hair_002_006',
    2: 'body_002 head_002 hair_003_009',
    3: 'body_003 head_003 hair_004_002'
}

# What the camera sees: the middle of the picture, its height in metres, width by height, how the girl is turned.
WHOLE = (0, .90, 0), 1.98, .58, (0, 90)
SEATED = (0, .62, .1), 1.35, .72, (0, 70)
FACE = (0, 1.43, 0), .74, .72, (0,)
HAND = (.365, 1.455, .080), .27, .80, (25,)
VIEWS = {'salon': SEATED, 'hand': HAND, 'face': FACE, 'show': FACE, 'standby': FACE}


def line(name, file, seconds, loops, turn, out):
    """One line of frames, each seen from the same side."""
    (x, y, z), tall, wide, _ = VIEWS.get(name.split('_')[0], WHOLE)
    close = name.startswith('hand')  # here the camera turns, not the girl
    worn = (BARE if close or name in ('face_interact01', 'face_pose', 'face_pain', 'face_perfume') else WORN)[int(
        file[7:9])].split()
    items = [pictures.file_of(item) for item in (file[:9], *(w for w in worn if not w.startswith('player')))]
    lens = 35 if close else 8
    away = tall / 2 / math.tan(math.radians(lens / 2))
    wanted = []
    for i in range(FRAMES):
        at = seconds * i / (FRAMES if loops else FRAMES - 1)
        wanted += pictures.look(-turn if close else 0, 0 if close else 2, away, i * 9 + x, y,
                                z) + ['--girl', i * 9, 0 if close else turn, name, at, *items]
    subprocess.run([
        pictures.LOOK, out,
        str(int(HEIGHT * wide) * FRAMES),
        str(HEIGHT), '--ground', 'none', '--lens',
        str(lens), *map(str, wanted)
    ], check=True, stdout=subprocess.DEVNULL)


def strip(name):
    with open(os.path.join(pictures.HERE, 'clips.csv')) as table:
        rows = {r['file']: r for r in csv.DictReader(table) if r['state'] == name}
    lines = []
    with tempfile.TemporaryDirectory() as folder:
        for file, r in sorted(rows.items()):
            for turn in VIEWS.get(name.split('_')[0], WHOLE)[3]:
                out = os.path.join(folder, f'{file}{turn}.png')
                line(name, file, float(r['length']), r['loops'] == 'yes', turn, out)
                lines.append(Image.open(out).convert('RGBA'))
    whole = Image.new('RGB', (lines[0].width, HEIGHT * len(lines)), PAPER)
    for i, picture in enumerate(lines):
        whole.paste(picture, (0, i * HEIGHT), picture)
    whole.quantize(256, dither=Image.Dither.NONE).save(os.path.join(pictures.OUT, 'clips', name + '.png'),
                                                       optimize=True)


if __name__ == '__main__':
    pictures.build_look()
    os.makedirs(os.path.join(pictures.OUT, 'clips'), exist_ok=True)
    with open(os.path.join(pictures.HERE, 'clips.csv')) as table:
        names = list(dict.fromkeys(r['state'] for r in csv.DictReader(table)))
    with Pool(4) as pool:
        pool.map(strip, [n for n in names if not sys.argv[1:] or n in sys.argv[1:]], 1)
