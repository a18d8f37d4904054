"""Turns the kit into sprites, as sprites.txt lists them.

    python3 sprites.py [OUT] [--scale 2] [--only TEXT]

One canvas unit becomes one pixel, or `scale` pixels. OUT is content/resources when nothing else is said.
OUT/slices.txt lists the 9-slice borders in pixels: path, left, bottom, right, top. OUT/tips.txt tells where a dragged
tool works: path, pixels to the right and up from the picture's middle.
"""
import argparse
import concurrent.futures
import os
import re
import subprocess

import goods
import makeup
import nails
import people
import photo
import popups
import screens
import shows
import tools
import town
from draw import (HERE, VELVET, WHITE, circle, glow, group, icon, oval, page, part, picture, rect, rim, soft, source,
                  text, twinkle)
from screens import main_button

CONTENT = os.path.join(HERE, '..', '..', 'content', 'resources')
GROUND = town.FOOT - 14  # where sky and ground meet

BACKS = {
    'hall': screens.hall,
    'studio': lambda w, c: soft(screens.studio(w, c), 5)
}  # behind the girls, 1700 wide, out of focus

GIFTS = {
    'rose': ('#F4739C', '#FFE08F'),
    'mint': ('#2CB7A2', '#FFF6E9'),
    'honey': ('#FFB52E', '#DE3B74'),
    'lilac': ('#9B7AD6', '#FFE08F'),
    'sky': ('#4BB4DC', '#FFF6E9'),
    'red': ('#E8485A', '#FFE08F')
}


def centred(width, height, body, foot=None):
    """A drawing around 0, 0 (or standing with its foot there) on its own sheet."""
    return width, height, group(body, width / 2, height / 2 if foot is None else height - foot)


def category(name, focus):
    return centred(80, 80, rim(icon(name, 0, 0, 68))) if focus else centred(64, 64, icon(name, 0, 0, 58))


def aim(rx, ry):
    """A dashed ring: here the tool belongs."""
    return oval(0, 0, rx, ry, 'none', stroke='#4A1D40', stroke_width=9, stroke_dasharray='14 12.5',
                stroke_linecap='round', opacity='.22') + oval(0, 0, rx, ry, 'none', stroke=WHITE, stroke_width=6,
                                                              stroke_dasharray='14 12.5', stroke_linecap='round')


# Single drawings: width, height, foot (None: around the middle), and what draws it.
THINGS = {
    'curtain': (700, 768, 768, lambda: group(popups.curtain_half(), -350, 0)),
    'patch_dress': (236, 244, None, lambda: popups.patch('dress', -10)),
    'patch_crown': (236, 244, None, lambda: popups.patch('crown', 10)),
    'sewing_honey': (64, 66, None, lambda: popups.sewing_button('#FFC13B', '#CF7A10')),
    'sewing_cream': (64, 66, None, lambda: popups.sewing_button('#FFF6E9', '#D9B49C')),
    'sewing_mint': (64, 66, None, lambda: popups.sewing_button('#5FD3BF', '#17917F')),
    'cake': (248, 240, None, lambda: group(popups.cake(), 0, 6)),
    'purse': (256, 220, None, lambda: group(popups.purse(), 0, -16)),
    'versus': (220, 230, None, lambda: shows.versus(0, 0)),
    'star_open': (92, 96, None, lambda: shows.star_step(0, 0, False)),
    'star_lit': (92, 96, None, lambda: shows.star_step(0, 0, True)),
    'star_last_open': (120, 124, None, lambda: shows.star_step(0, 0, False, True)),
    'star_last_lit': (120, 124, None, lambda: shows.star_step(0, 0, True, True)),
    'star_place': (92, 96, None, shows.star_place),
    'visited': (64, 66, None, shows.visited),
    'column': (236, 650, 0, lambda: shows.column(False)),
    'column_mine': (236, 650, 0, lambda: shows.column(True)),
    'shelf': (560, 130, 118, lambda: tools.shelf(0, 0, 560)),
    'sky': (1700, 612, None, lambda: group(town.backdrop(1700, 612), -850, -306)),
    'ground': (town.TILE, 768
               - GROUND, None, lambda: group(town.ground(town.TILE), -town.TILE / 2, -(768 + GROUND) / 2)),
    'rays': (400, 400, None, lambda: screens.rays(0, 0, 200, n=14, opacity='1')),
    'glow': (256, 256, None, lambda: circle(0, 0, 128, glow('#FFFFFF', '#FFFFFF00'))),
    'sparkle': (48, 48, None, lambda: twinkle(0, 0, 23)),
    'badge': (28, 28, None, lambda: circle(0, 0, 13, WHITE) + circle(0, 0, 9.5, VELVET)),
    'tap_ring': (76, 76, None, lambda: circle(0, 0, 34, WHITE, opacity='.35') + circle(
        0, 0, 34, 'none', stroke=WHITE, stroke_width=5, opacity='.9')),
    'clock_face': (
        84, 84, None,
        lambda: circle(0, 2, 39, '#CF7A10') + circle(0, 0, 39, '#FFC344') + circle(0, 0, 31, '#FFFAF2') + ''.join(
            rect(-1.75, -27, 3.5, 4 if a % 90 else 7, '#7A3A66', transform='rotate(%d)' % a) for a in range(0, 360, 30))
    ),
    'aim': (190, 190, None, lambda: aim(87, 87)),
    'aim_wide': (260, 140, None, lambda: aim(122, 62)),
    'aim_face': (560, 360, None, lambda: aim(272, 172)),
    'hop_shadow': (52, 16, None, lambda: oval(0, 0, 24, 6, '#5B0F34', opacity='.35')),
    'day_thread': (656, 48, None, lambda: screens.day_thread(0, 0)),
    'envelope': (424, 364, None, lambda: group(popups.envelope_back(), 0, -30)),
    'envelope_front': (424, 216, None, lambda: group(popups.envelope_front(), 0, -105)),
    'star_gold': (112, 116, None, lambda: popups.gold_star(0, 3)),
    'wheel': (240, 326, None, lambda: popups.wheel(0, 2, ())),
    'tick_box': (52, 56, None, lambda: popups.tick_box(0, 0)),
    'dream': (190, 156, None, shows.dream),
    'dance_ring': (224, 224, None, shows.ring),
    'dance_halo': (212, 212, None, shows.halo),
    'dance_ray': (479, 34, None, shows.ray),
    'sticker_frame': (240, 240, None, photo.sticker_frame),
    'viewfinder': (96, 96, None, photo.viewfinder),
    'sponge': (140, 110, None, goods.sponge),
    'coins': (112, 104, None, goods.coins),
}


def drawing(kind, words):
    """Width, height and body of one line's drawing; of a dragged tool also where it works."""
    if kind == 'part':
        box, _, _ = source('parts', words[0], *words[1:2])
        return box[2], box[3], part(words[0], 0, 0, tone=words[1] if len(words) > 1 else 'velvet')
    if kind == 'icon':
        size = int(words[1])
        tone = next((w for w in words[2:] if w != 'rim'), 'velvet')
        body = icon(words[0], 0, 0, size, tone)
        return centred(size + 12, size + 12, rim(body, WHITE, 4)) if 'rim' in words else centred(size, size, body)
    if kind == 'main':
        size = int(words[1])
        return centred(size + 8, size + 16, main_button(words[0], 0, -4, size, words[2]))
    if kind == 'town':
        body, width, height, foot = town.thing('map/' + words[0])
        return centred(width, height, body, foot)
    if kind == 'back':
        return 1700, 768, BACKS[words[0]](1700, 850)
    if kind == 'avatar':
        size = int(words[1])
        return centred(size, size, people.avatar(int(words[0]), 0, 0, size))
    if kind == 'lipstick':
        n = int(words[0])
        return centred(160, 60, goods.lipstick(goods.LIPS[n - 1], n)) + ((74, -8),)
    if kind in ('makeup', 'brush'):
        thing, brush, (width, height, dx, dy), (x, y) = makeup.LISTS[words[1]]
        body = (thing if kind == 'makeup' else brush)(int(words[0]))
        return centred(width, height, group(body, dx, dy)) + (((x + dx, y + dy),) if kind == 'brush' or not brush else
                                                              ())
    if kind == 'nail':
        draw, k, width, height, dy = nails.LISTS[words[1]]
        return centred(width, height, group(draw(int(words[0])), 0, dy, k))
    if kind == 'nailtool':
        width, height, tip = nails.TOOL
        return centred(width, height,
                       (nails.polish_brush if words[1] == 'nailcolor' else nails.sticker_tool)(int(words[0]))) + (tip,)
    if kind == 'nailtexture':
        return 128, 128, nails.texture(words[1], int(words[0]))
    if kind == 'cut':
        return centred(136, 140, people.cut(int(words[0])))
    if kind == 'dye':
        return centred(48, 92, group(tools.hair_lock(tools.DYES[int(words[0]) - 1], int(words[0])), 0, 0, .76))
    if kind == 'tool':
        draw, width, height, dx, dy, tip = tools.TOOLS[words[0]]
        return centred(width, height, group(draw(), dx, dy)) + (((tip[0] + dx, tip[1] + dy),) if tip else ())
    if kind == 'photo':  # pictures of the photo editor and the cover shoot; small: as its list shows it
        n, name = int(words[0]), words[1]
        if name == 'sticker':
            return centred(220, 220, photo.sticker(n))
        if 'small' not in words:
            return photo.W, photo.H, (photo.theme if name == 'theme' else getattr(photo, name))(n)
        return 118, 86, photo.thumbnail(photo.paper(n), 118, 82)
    if kind == 'digit':  # counts down
        return centred(150, 176, text(0, 54, words[0], 150, WHITE, outline='#DE3B74', width=10, fat=5))
    if kind == 'grade':  # of a tap in the dance
        return centred(180, 84, shows.grade_stars(int(words[0])))
    if kind == 'vote_card':
        return centred(140, 170, shows.vote_card(words[0]))
    if kind == 'lesson':
        return centred(276, 258, shows.lesson())
    if kind == 'gift':  # the lid lifts from frame to frame
        return centred(180, 220, goods.gift_box(*GIFTS[words[1]], lid=(int(words[0]) - 1) * 13), 64)
    if kind == 'logo':
        return 600, 172, picture('logo', 0, 0, 600, *words)
    width, height, foot, draw = THINGS[kind]
    return centred(width, height, draw(), foot)


def lines():
    """Every sprite of the list: path, kind and the words after it, with `*` and `#` spelt out."""
    for row in open(os.path.join(HERE, 'sprites.txt'), encoding='utf-8'):
        words = row.split()
        if not words or row.startswith('#'):
            continue
        path, kind, rest = words[0], words[1], words[2:]
        if kind == 'category':
            yield path.replace('*', 'normal'), kind, [rest[0], False]
            yield path.replace('*', 'focus'), kind, [rest[0], True]
        elif '#' in path:
            first, last = map(int, rest[0].split('-'))
            for n in range(first, last + 1):
                yield re.sub('#+', lambda m: str(n).zfill(len(m.group())), path), kind, [str(n)] + rest[1:]
        else:
            yield path, kind, rest


def draw_sprite(file, picture_, scale):
    """Writes one sprite. It becomes a palette picture where nobody can see the difference."""
    subprocess.run(['rsvg-convert', '--zoom', str(scale), '-o', file], input=picture_.encode(), check=True)
    subprocess.run([
        'pngquant', '--speed', '1', '--quality', '92-100', '--strip', '--skip-if-larger', '--force', '--ext', '.png',
        file
    ])


def table(out, name, rows):
    """Writes a small table beside the sprites; lines of sprites that were not drawn now stay as they are."""
    file = os.path.join(out, name)
    old = dict(
        row.split(' ', 1) for row in open(file, encoding='utf-8').read().splitlines()) if os.path.exists(file) else {}
    with open(file, 'w', encoding='utf-8') as out_:
        out_.writelines('%s %s\n' % row for row in sorted({**old, **rows}.items()))


def main():
    ask = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    ask.add_argument('out', nargs='?', default=CONTENT)
    ask.add_argument('--scale', type=float, default=1)
    ask.add_argument('--only', default='')
    told = ask.parse_args()
    slices, tips, work = {}, {}, []
    with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
        for path, kind, words in lines():
            if told.only not in path:
                continue
            width, height, body, *tip = category(*words) if kind == 'category' else drawing(kind, words)
            file = os.path.join(told.out, path + '.png')
            os.makedirs(os.path.dirname(file), exist_ok=True)
            work.append(pool.submit(draw_sprite, file, page(width, height, body), told.scale))
            cut = source('parts', words[0])[1] if kind == 'part' else None
            if cut:
                left, top, right, bottom = cut
                slices[path] = ' '.join('%g' % (v * told.scale) for v in (left, bottom, right, top))
            if tip:
                tips[path] = '%g %g' % (tip[0][0] * told.scale, -tip[0][1] * told.scale)
        for done in work:
            done.result()
    table(told.out, 'slices.txt', slices)
    table(told.out, 'tips.txt', tips)


if __name__ == '__main__':
    main()
