#!/usr/bin/python3
"""Photographs the outfits of wardrobe/outfits.py: five girls standing, below them the same five walking.
  ./outfits.py [shop ...]       writes build/girls/outfits_SHOP_1.jpg and _2.jpg"""
import os, subprocess, sys, tempfile

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, 'kit')]
from PIL import Image
import wardrobe
from pictures import LOOK, OUT, build_look, girl, look
from wardrobe.outfits import OUTFITS, ids

HAIR = {1: 3, 2: 6, 3: 9, 4: 2, 5: 13, 6: 11, 7: 8, 8: 4}  # shape: colour


def photograph(shop, page, folder):
    rows = []
    for pose in ('com_standby', 'com_walk'):
        what = look(0, 3, 7.75, 0, .890)
        for i, (who, hair, names) in enumerate(OUTFITS[shop][page * 5:page * 5 + 5]):
            items = f'player_{who:02} body_{who:03} head_{who:03} hair_{hair:03}_{HAIR[hair]:03} ' + ' '.join(
                ids(shop, names, wardrobe.ITEMS))
            yaw = (-14, 10, -8, 12, -10)[i] if pose == 'com_standby' else (64, 48, 66, 52, 60)[i]
            what += girl((i - 2) * .62, yaw, pose, (i * .23) % 1, items)
        path = os.path.join(folder, pose + '.png')
        subprocess.run([LOOK, path, '1280', '690', '--lens', '14', *map(str, what)], check=True)
        rows.append(Image.open(path).convert('RGB'))
    both = Image.new('RGB', (1280, 1380))
    for i, row in enumerate(rows):
        both.paste(row, (0, 690 * i))
    both.save(os.path.join(OUT, f'outfits_{shop}_{page + 1}.jpg'), quality=84)


if __name__ == '__main__':
    build_look()
    wardrobe.load()
    with tempfile.TemporaryDirectory() as folder:
        for shop in sys.argv[1:] or OUTFITS:
            for page in (0, 1):
                photograph(shop, page, folder)
