#!/usr/bin/python3
"""Photographs in the game itself what the shops sell: every item on each girl, standing, walking and posing.
  ./sheets.py [shop ...]        writes build/girls/sheet_SHOP_1.png ..., four items each; the game must be built"""
import csv, os, subprocess, sys, tempfile

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, 'kit')]
from PIL import Image, ImageDraw
from files import PICTURES as OUT

GAME = os.path.join(HERE, '..', '..')
WIDTH, HEIGHT, ROWS = 1530, 360, 4


def photograph(items, folder):
    """Plays the wardrobe's scene: a picture for each item, worn with the girls' first clothes."""
    lines = ['wait scene WardrobeOnShow 20', 'wait object "Vovez posing girl" 5', 'wait 0.2']
    for item in items:
        lines += [f'girls wear {item}', 'wait 0.1', f'shot {folder}/{item}.png']
    script = os.path.join(folder, 'script.txt')
    with open(script, 'w') as file:
        file.write('\n'.join(lines + ['quit']))
    subprocess.run([
        'build/release/velvet-line', '--scene', 'Wardrobe', '--offscreen', '--steps', '--size', f'{WIDTH}x{HEIGHT}',
        '--data',
        os.path.join(folder, 'player'), '--script', script
    ], cwd=GAME, check=True, stdout=subprocess.DEVNULL)


def sheet(items, folder, path):
    page = Image.new('RGB', (WIDTH, HEIGHT * len(items)))
    draw = ImageDraw.Draw(page)
    for row, item in enumerate(items):
        page.paste(Image.open(f'{folder}/{item}.png').convert('RGB'), (0, HEIGHT * row))
        draw.text((6, HEIGHT * row + 4), item, fill=(40, 20, 60))
    page.save(path)


if __name__ == '__main__':
    os.makedirs(OUT, exist_ok=True)
    with open(os.path.join(HERE, 'wardrobe.csv')) as file:
        wardrobe = [row for row in csv.DictReader(file) if row['shop']]
    for shop in sys.argv[1:] or sorted({row['shop'] for row in wardrobe}):
        items = [row['id'] for row in wardrobe if row['shop'] == shop]
        with tempfile.TemporaryDirectory() as folder:
            photograph(items, folder)
            for page in range(0, len(items), ROWS):
                sheet(items[page:page + ROWS], folder, os.path.join(OUT, f'sheet_{shop}_{page // ROWS + 1}.png'))
