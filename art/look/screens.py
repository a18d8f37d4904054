"""Mockups of the main screens. Each is a function of the screen's width; the height is always 768.

    python3 screens.py              draws every screen at 1366 x 768 into mockups/
    python3 screens.py map 1024     draws one screen at another width
"""
import math
import os
import random
import shutil
import subprocess
import sys

import goods
import people
import photo
import town
from draw import *
from nails import polish_item

HEIGHT = 768


# Widgets ------------------------------------------------------------------

def round_button(name, x, y, tone='cream', size=112, glyph=None, badge=False):
    """A round button centred on x, y (the middle of its face)."""
    k = size / 112
    colour = {'cream': 'velvet', 'honey': 'velvet'}.get(tone, 'white')
    out = part('round', x - 56 * k, y - 52 * k, 112 * k, 112 * k, tone) + icon(name, x, y, glyph or 62 * k, colour)
    return out + (circle(x + 36 * k, y - 34 * k, 13, '#FFFFFF') + circle(x + 36 * k, y - 34 * k, 9.5, VELVET) if badge else '')


def main_button(name, x, y, size=200, tone='velvet'):
    """The one button that leads on, on a cream plate so that it stands out everywhere."""
    k = size / 112
    return oval(x, y + 9 * k, 54 * k, 53 * k, INK, opacity='.25') + circle(x, y + 3 * k, 53.5 * k, '#E9C6AE') + circle(x, y + k, 53.5 * k, '#FFF8EE') + round_button(name, x, y, tone, size * .94, 62 * k)


def long_button(words, x, y, width, tone='velvet', name=None, height=112, size=38):
    """A long button centred on x, y with an icon and a word."""
    out = part('button', x - width / 2, y - height / 2 + 4, width, height, tone)
    dark_words = tone in ('cream', 'honey')
    if name:
        out += icon(name, x - width / 2 + 54, y, 50, 'velvet' if dark_words else 'white')
    return out + text(x + (30 if name else 0), y + size * .35, words, size, INK if dark_words else WHITE)


def counter(name, x, y, number, width=184, plus=False):
    """A counter whose pill begins at x; y is its middle."""
    out = part('counter', x, y - 32, width, 68) + icon(name, x + 30, y - 1, 62)
    out += text(x + (width - (26 if plus else 0)) / 2 + 25, y + 10, number, 30)
    return out + (part('round', x + width - 36, y - 26, 56, 56, 'mint') + icon('plus', x + width - 8, y, 30, 'white') if plus else '')


def hud(left='home', gold='1 250', fans='328', plus=True):
    """Upper left corner of every scene: way out, coins, fans."""
    return round_button(left, 68, 64) + counter('coin', 134, 64, gold, 196, plus) + counter('fan', 356, 64, fans, 158)


def tab(name, x, y, chosen=False):
    if chosen:
        return part('tab_focus', x - 50, y - 48) + rim(icon(name, x, y - 2, 68))
    return part('tab', x - 50, y - 48) + icon(name, x, y - 1, 58)


def price(x, y, number):
    """Price tag with its middle at x, y."""
    w = 62 + 15 * len(number)
    return part('tag_price', x - w / 2, y - 20, w, 44) + icon('coin', x - w / 2 + 22, y, 30) + text(x + 16, y + 9, number, 25)


def free_tag(x, y, w=88):
    return part('tag_free', x - w / 2, y - 20, w, 44) + icon('video', x - 17, y, 32, 'white') + icon('gift', x + 18, y - 1, 30)


def level_tag(x, y, number):
    return part('tag_level', x - 42, y - 20, 84, 44) + icon('star', x - 17, y - 1, 30, 'white') + text(x + 16, y + 9, number, 25, WHITE)


def hand(x, y, size=110, turn=-18):
    """The tapping hand of the guide; its finger tip is at x, y."""
    return (circle(x, y, 34, '#FFFFFF', opacity='.35') + circle(x, y, 34, 'none', stroke='#FFFFFF', stroke_width=5, opacity='.9')
            + group(icon('hand', size * .1, size * .34, size), x, y, 1, turn))


def rays(x, y, r, colour='#FFFFFF', n=12, inner=0, opacity='.3'):
    d = ''
    for i in range(n):
        a, b = math.radians(i * 360 / n - 90 / n), math.radians(i * 360 / n + 90 / n)
        d += 'M%.1f %.1fL%.1f %.1fL%.1f %.1fL%.1f %.1fZ' % (x + inner * math.cos(a), y + inner * math.sin(a), x + r * math.cos(a), y + r * math.sin(a),
                                                     x + r * math.cos(b), y + r * math.sin(b), x + inner * math.cos(b), y + inner * math.sin(b))
    return path(d, glow(colour, colour + '00', .5, .5, .5), opacity=opacity)


def sparkles(seed, x0, y0, x1, y1, n, colour='#FFFFFF', small=4, big=12):
    rnd = random.Random(seed)
    return ''.join(twinkle(rnd.uniform(x0, x1), rnd.uniform(y0, y1), rnd.uniform(small, big), colour, opacity='%.2f' % rnd.uniform(.5, 1)) for _ in range(n))


def girl(i, x, y, k=1, **changes):
    return group(people.figure(**{**people.TRIO[i], **changes}), x, y, k)


# Title --------------------------------------------------------------------

def curtain(w, h, side):
    """A velvet curtain gathered to one side; its inner edge is at 0."""
    shape = 'M0 0C-10 %g -30 %g -%g %gC-%g %g -%g %g -%g %gH-%gV0Z' % (h * .3, h * .52, w * .52, h * .62, w * .4, h * .74, w * .34, h * .9, w * .34, h, w + 60)
    folds = ''.join('M-%g 0C-%g %g -%g %g -%g %gC-%g %g -%g %g -%g %g' % (
        w * a, w * a + 8, h * .3, w * (a * .7 + .22), h * .5, w * (a * .42 + .55), h * .62, w * (a * .5 + .47), h * .74, w * (a * .6 + .4), h * .9, w * (a * .62 + .38), h) for a in (.12, .28, .45, .62, .8))
    body = path(shape, grad('#E8487D', '#9C1B4E')) + path(shape, grad('#5B0F3400', '#5B0F3488', True))
    body += path(folds, 'none', stroke='#7E123C', stroke_width=11, opacity='.34') + path(folds, 'none', stroke='#FF9DBE', stroke_width=4, opacity='.4', transform='translate(9 0)')
    tie = path('M-%g %gQ-%g %g -%g %gL-%g %gQ-%g %g -%g %gZ' % (w * .46, h * .6, w * .7, h * .645, w + 60, h * .6, w + 60, h * .645, w * .7, h * .69, w * .48, h * .645), grad('#FFE08F', '#F0A02E'))
    return '<g%s>%s</g>' % (' transform="scale(-1 1)"' if side > 0 else '', body + tie)


def evening(w, c):
    """The town in the evening sun, and a runway before it."""
    sky = rect(0, 0, w, HEIGHT, grad('#7B5AA6', '#FFD9A8', mid='#F59BB0')) + circle(c, 470, 330, glow('#FFF3C9', '#FFE2A800'))
    # the town behind the stage, in the evening sun
    skyline = ''
    for x, name, k in ((-470, 'house_designer', .62), (-300, 'house_party', .6), (-130, 'house_accessories', .56), (40, 'house_nail_salon', .6), (230, 'house_contest', .62), (450, 'house_spa', .62)):
        skyline += group(town.HOUSES[name][0](), c + x, 548, k)
    back = sky + town.cloud(c - 300, 190, 1, '#FFE9E4', .55) + town.cloud(c + 330, 150, 1.2, '#FFE9E4', .5)
    back += '<g %s>%s</g>' % (blur(2.2), skyline) + rect(0, 0, w, 560, grad('#F7A77000', '#F79A8A66')) + sparkles(3, c - 420, 60, c + 420, 380, 22, '#FFF6DC', 2, 6)
    # stage
    floor = rect(0, 540, w, 240, grad('#C9557E', '#7E2A5C')) + rect(0, 540, w, 60, grad('#FFD9C477', '#FFD9C400'))
    floor += path('M%g 546H%gL%g 768H%gZ' % (c - 210, c + 210, c + 470, c - 470), grad('#FFF1DC', '#FFD3C2')) + path('M%g 546L%g 768M%g 546L%g 768' % (c - 210, c - 470, c + 210, c + 470), 'none', stroke='#FFC13B', stroke_width=7)
    for i in range(8):
        t = i / 7
        y = 556 + 212 * t ** 1.5
        d = 210 + (y - 546) / 222 * 260 + 18
        for s in (-1, 1):
            floor += circle(c + s * d, y, 22 + 10 * t, glow('#FFF3C9AA', '#FFE08F00')) + circle(c + s * d, y, 5 + 4 * t, '#FFFBE8')
    return back, floor


def title(w):
    c = w / 2
    back, floor = evening(w, c)
    girls = girl(0, c - 200, 712, .86) + girl(2, c + 200, 712, .86, pose='wave') + girl(1, c, 738, .91)
    edge = max(150, c - 440)
    sides = group(curtain(max(250, edge - 50), HEIGHT, -1), edge, 0) + group(curtain(max(250, edge - 50), HEIGHT, 1), w - edge, 0)
    drape = ''
    n = int(w / 190) + 1
    for i in range(n):
        x, s = i * w / n, w / n
        drape += path('M%g -10H%gV34Q%g 118 %g 34Z' % (x, x + s, x + s / 2, x), grad('#E8487D', '#A81D54')) + path('M%g 34Q%g 118 %g 34' % (x, x + s / 2, x + s), 'none', stroke='#FFC13B', stroke_width=7)
        drape += path('M%g 0Q%g 70 %g 74M%g 0Q%g 40 %g 50M%g 0Q%g 70 %g 74' % (x + s * .2, x + s * .24, x + s * .36, x + s * .5, x + s * .5, x + s * .5, x + s * .8, x + s * .76, x + s * .64), 'none', stroke='#7E123C', stroke_width=6, opacity='.3', stroke_linecap='round')
    logo = picture('logo', c - 290, 18, 600)
    play = rays(w - 150, 610, 200, '#FFF3C9', 14, 60, '.6') + main_button('play', w - 150, 610)
    return back + beams(c, ((-420, -110), (420, 110)), 150, '#FFFFFF', 700) + floor + girls + sides + drape + logo + play + round_button('settings', 68, 64)


# Town map -------------------------------------------------------------------

def town_map(w):
    scene = town.backdrop(w) + town.ground(w) + town.street(0, w)
    walkers = group(people.figure('walk', 'street', ('#FFDD7D', '#FFB52E', '#CF7A10'), trim='#DE3B74', shoes='#DE3B74', skin='brown', hair='black', style='puffs'), 592, 652, .3)
    walkers += group(people.figure('wave', 'party', ('#B9E6F7', '#5DB9DE', '#2C7FA8'), shoes='#FFB52E', skin='fair', hair='blonde', style='pony', eyes='blue'), 872, 656, .3)
    scene += walkers + town.car(w - 330, 747)
    gift = rays(88, 676, 116, '#FFF3C9', 14, 40, '.85') + round_button('gift', 88, 676, 'honey', 140, 82, badge=True)
    rank = round_button('trophy', 222, 688, 'cream', 112, 68)
    return (scene + hud('back') + round_button('settings', w - 68, 64) + gift + rank + round_button('more', w - 68, 688, 'cream', 112, 60)
            + hand(700, 470))


# Dress-up shop ------------------------------------------------------------------

def rail(x, y, w, dresses):
    """Clothes on a rail."""
    out = line('M%g %gH%g' % (x, y, x + w), '#D9A24E', 7)
    for i, d in enumerate(dresses):
        px = x + (i + .5) * w / len(dresses)
        out += line('M%g %gV%g' % (px, y, y + 14), '#B9814A', 3) + group(goods.dress(**d), px, y + 92, 1.25)
    return out


def boutique(w, c):
    """A shop's inside: panelled wall, niches with clothes, a big mirror and a round rug."""
    out = rect(0, 0, w, 560, grad('#FBD9D3', '#FDE9DC')) + rect(0, 540, w, 230, grad('#EBC3A2', '#D9A27F'))
    out += ''.join(path('M%g 560L%g 768' % (c + (x - c) * .8, c + (x - c) * 1.7), 'none', stroke='#C98F6B', stroke_width=3, opacity='.45') for x in range(int(c) - 900, int(c) + 900, 90))
    out += rect(0, 528, w, 26, '#FFF6EC') + rect(0, 552, w, 5, '#D9A98F', opacity='.6') + rect(0, 0, w, 40, '#FFF6EC') + rect(0, 40, w, 6, '#E9BBAA', opacity='.7')
    for x, set_ in ((c - 392, (0, 6)), (c + 392, (4, 1))):
        out += path(town.arch(x, 120, 236, 410), '#FFF6EC') + path(town.arch(x, 136, 204, 394), grad('#F3A9B8', '#F8C8C6')) + rail(x - 92, 248, 184, [goods.DRESSES[i] for i in set_])
        out += rect(x - 102, 430, 204, 12, '#FFF6EC') + ''.join(rect(x - 78 + i * 62, 404, 44, 26, q, 6) for i, q in enumerate(('#B497E3', '#FFE08F', '#5FD3BF')))
    # mirror with bulbs
    out += path(town.arch(c, 74, 330, 480), grad('#FFE9B8', '#F0B44E')) + path(town.arch(c, 96, 286, 458), grad('#FDEFF3', '#F6CFDB')) + path('M%g 554L%g 160L%g 110L%g 554Z' % (c - 110, c + 20, c + 80, c - 20), '#FFFFFF', opacity='.4')
    for i in range(13):
        a = math.radians(180 + i * 15)
        out += circle(c + 154 * math.cos(a), 239 + 154 * math.sin(a), 20, glow('#FFF8DCCC', '#FFF3C900')) + circle(c + 154 * math.cos(a), 239 + 154 * math.sin(a), 8, '#FFFBEA')
    for y in range(280, 540, 42):
        out += ''.join(circle(c + s * 154, y, 20, glow('#FFF8DCCC', '#FFF3C900')) + circle(c + s * 154, y, 8, '#FFFBEA') for s in (-1, 1))
    return out


def podium(c, y, rx=210):
    return oval(c, y + 26, rx + 12, 46, INK, opacity='.2') + oval(c, y + 18, rx, 42, '#B4346A') + oval(c, y, rx, 42, grad('#F992B2', '#E4517F')) + oval(c, y, rx - 18, 33, 'none', stroke='#FFD9E5', stroke_width=3, stroke_dasharray='12 9')


def turn_hint(c, y):
    """White arrows on the podium's rim: she can be turned."""
    out = ''
    for s in (-1, 1):
        out += line('M%g %gQ%g %g %g %gM%g %gL%g %gL%g %g' % (c + s * 66, y + 34, c + s * 130, y + 28, c + s * 164, y + 6, c + s * 142, y + 6, c + s * 166, y + 4, c + s * 164, y + 28), '#FFFFFF', 9)
    return out


DRAWER = 463  # width of the panel that slides in from the right


def drawer(w, width=DRAWER):
    return part('drawer', w - width, 0, width, HEIGHT)


def tabs(x, names, chosen, top=66, step=108):
    return ''.join(tab(n, x, top + i * step, i == chosen) for i, n in enumerate(names))


def cell(x, y, w, h, body, state='', k=1):
    """One cell of an item grid, upper left corner at x, y: a card and, in the last 20 units, its tag.

    States: worn, free (for a video), a price, level N, or nothing for an item she owns.
    """
    worn = state == 'worn'
    h -= 20
    out = part('cell_worn' if worn else 'cell', x, y, w, h) + group(body, x + w / 2, y + h / 2 - (2 if worn or not state else 7), k)
    if worn:
        out += circle(x + w - 18, y + 18, 21, VELVET_DEEP) + circle(x + w - 18, y + 16, 21, VELVET) + icon('check', x + w - 18, y + 16, 32, 'white')
    elif state == 'free':
        out += free_tag(x + w / 2, y + h - 2)
    elif state.startswith('level'):
        out += level_tag(x + w / 2, y + h - 2, state[5:].strip())
    elif state:
        out += price(x + w / 2, y + h - 2, state)
    return out


def shop(w):
    c = (w - DRAWER) / 2 + 6
    scene = soft(boutique(w, c), 1.4) + podium(c, 690) + girl(1, c, 700, 1.0)
    scene += sparkles(12, c - 110, 320, c + 110, 510, 12, '#FFFFFF', 6, 17) + turn_hint(c, 690)
    x = w - DRAWER
    states = ('worn', '60', 'free', '', '40', 'free', 'level 5', '60')
    items = ''
    for i, state in enumerate(states):
        px, py = x + 140 + (i % 2) * 158, 15 + (i // 2) * 220
        items += cell(px, py, 150, 180, goods.dress(**goods.DRESSES[i]), state, 1.04)
    panel = drawer(w) + tabs(x + 80, ('dress', 'top', 'bottom', 'stockings', 'shoes', 'accessories'), 0) + items
    return scene + hud('back') + panel


def choose(w):
    """Before dressing: she taps the girl who is to come forward."""
    c = w / 2
    scene = soft(boutique(w, c), 1.4)
    for i, x in enumerate((-232, 0, 232)):
        scene += podium(c + x, 690, 108) + girl(i, c + x, 698, .9)
    return (scene + hud('home') + round_button('wand', 68, 684, 'cream', 112, 72) + main_button('next', w - 76, 676, 128) + hand(c + 232, 430))


# Makeup ----------------------------------------------------------------------

SHELF = 316  # width of the panel with one column of tools


def vanity(w, c):
    """A make-up table with its big mirror."""
    back = rect(-40, -40, w + 80, HEIGHT + 80, grad('#F9CFD8', '#FDE6DC'))
    back += rect(c - 420, -40, 840, 700, grad('#FFE9B8', '#F0B44E'), 60) + rect(c - 392, -40, 784, 672, grad('#FBEFF6', '#F3CBDA'), 40) + path('M%g 632L%g -20H%gL%g 632Z' % (c - 300, c - 90, c + 60, c - 150), '#FFFFFF', opacity='.4')
    back += ''.join(circle(c + s * 406, y, 46, glow('#FFF8DCEE', '#FFF3C900')) + circle(c + s * 406, y, 17, '#FFFCEE') for s in (-1, 1) for y in range(60, 660, 110))
    back += rect(-40, 640, w + 80, 180, grad('#FFF3E6', '#F2CDB6'))
    return back


def makeup(w):
    c = (w - SHELF) / 2 - 4
    back = vanity(w, c)
    look = {**people.TRIO[1], 'fine': True, 'pose': 'hip', 'lips': '#E0305E', 'shadow': '#B497E3', 'cheeks': .5}
    her = group(people.figure(**look), c, 372 + 505 * 3.75, 3.75)
    mouth = 372 + 37 * 1.12 * 3.75
    guide = oval(c, mouth, 96, 50, 'none', stroke='#FFFFFF', stroke_width=6, stroke_dasharray='14 12.5', stroke_linecap='round')
    tool = group(goods.lipstick(goods.LIPS[0]), 0, 0, -2.3)
    tool = group(tool, c + 214, mouth + 78, 1, 24)
    x = w - SHELF
    states = ('worn', 'free', '', '60', 'free', '')
    items = ''.join(cell(x + 138, 25 + i * 135, 168, 135, goods.lipstick(t, i + 1), states[i], .92) for i, t in enumerate(goods.LIPS[:6]))
    panel = drawer(w, SHELF) + tabs(x + 80, ('lipstick', 'lip_gloss', 'cheek', 'painting'), 0) + items
    return soft(back, 2.5) + her + guide + sparkles(4, c - 90, mouth - 60, c + 90, mouth + 50, 7, '#FFFFFF', 6, 15) + tool + hud('back') + panel


# Nail salon ---------------------------------------------------------------------

def nail_bar(w):
    """A shelf of polishes behind the table."""
    back = rect(-40, -40, w + 80, 560, grad('#BFE9DF', '#E3F5EC')) + ''.join(rect(x, -40, 46, 540, '#FFFFFF', opacity='.28') for x in range(-20, int(w) + 40, 92))
    back += rect(-40, 196, w + 80, 18, '#FFFDF8') + rect(-40, 214, w + 80, 8, '#8FCFC0', opacity='.6')
    back += ''.join(group(goods.polish(goods.POLISHES[i % 7]), 40 + i * 88, 134, .98) for i in range(int(w / 88) + 1))
    back += rect(-40, 500, w + 80, 320, grad('#FFF6EC', '#F4D6C3'))
    return back


def nails(w):
    c = (w - SHELF) / 2 + 14
    back = nail_bar(w)
    towel = path('M%g 560H%gL%g 820H%gZ' % (c - 330, c + 330, c + 430, c - 430), grad('#F9A9C0', '#EE7A9E')) + path('M%g 592H%gM%g 612H%g' % (c - 342, c + 342, c - 350, c + 350), 'none', stroke='#FFFFFF', stroke_width=8, opacity='.85')
    hearts = ''.join(group(icon('heart', 0, 0, 15, 'white'), x, y) for x, y in ((-8, -30), (8, -14), (-8, 2), (8, 16)))
    dots = ''.join(circle(x, y, 3.4, '#FFFFFF') for x in (-12, 0, 12) for y in range(-42, 30, 13))
    glitter = ''.join(twinkle(x, y, 6, '#FFF6D0') for x, y in ((-9, -34), (7, -24), (-4, -10), (10, -2), (-10, 8), (4, 18)))
    painted = ((grad('#F4739C', '#DE3B74'), hearts), (grad('#5FD3BF', '#2CB7A2'), dots), (grad('#B497E3', '#8E6AD0'), glitter), None, (grad('#FFD25E', '#FFB52E'), glitter))
    k, hx, hy = 1.0, c + 16, 408
    her = group(people.hand('tan', painted), hx, hy, k)
    ring = group(line('M-29 0Q0 12 29 0', '#DB8514', 13) + line('M-29 -2Q0 10 29 -2', '#FFD65E', 8) + goods.gem('#4BC3E8', .62), hx + 41 * k, hy - 58 * k, 1, 5)
    band = ''.join(circle(hx + x * 15.5, hy + 284 + (16 - x * x * .62), 13, ('#DE3B74', '#FFC13B', '#2CB7A2')[x % 3]) + circle(hx - 4 + x * 15.5, hy + 280 + (16 - x * x * .62), 3.6, '#FFFFFF', opacity='.8') for x in range(-5, 6))
    tip = (hx + 147 * k, hy - 138 * k)
    brush = group(path('M0 0Q-11 -14 -8 -34H8Q11 -14 0 0Z', '#8E6AD0') + rect(-9, -46, 18, 14, '#FFE08F', 4) + path('M-11 -44L-19 -170Q0 -182 19 -170L11 -44Z', grad('#7A3A66', '#4A1D40', True)) + rect(-8, -156, 5, 90, '#D9A8C8', 2.5, opacity='.7'), tip[0] + 2, tip[1] + 2, 1.1, 40)
    aim = circle(tip[0], tip[1] - 4, 46, 'none', stroke='#FFFFFF', stroke_width=6, stroke_dasharray='14 10', stroke_linecap='round')
    x = w - SHELF
    states = ('60', 'free', '40', 'worn', 'free')
    items = ''.join(cell(x + 147, 25 + i * 165, 150, 150, polish_item(i + 2), states[i], .8) for i in range(5))
    names = ('nail_shape', 'nail_color', 'nail_pattern', 'ring', 'bracelet', 'nail_sticker', 'rhinestone')
    panel = drawer(w, SHELF) + tabs(x + 80, names, 1, step=105) + items
    return (soft(back, 2.2) + towel + her + ring + band + aim + brush + sparkles(8, c - 150, 170, c + 60, 330, 7, '#FFFFFF', 6, 16) + hud('back')
            + round_button('camera', x - 68, 64, 'cream', 112, 68) + round_button('hand', x - 68, 184, 'cream', 112, 66) + panel)


def beams(c, rows, spread=130, colour='#FFF3C9', bottom=HEIGHT):
    """Stage light: pairs of where it hangs and where it falls, from the middle."""
    return ''.join(path('M%g -20H%gL%g %gH%gZ' % (c + a - 14, c + a + 14, c + b + spread, bottom, c + b - spread), grad(colour + '77', colour + '00')) for a, b in rows)


# Contest: choosing the event ------------------------------------------------------

def bokeh(seed, w, y0, y1, n, colours, big=46):
    rnd = random.Random(seed)
    return ''.join(circle(rnd.uniform(0, w), rnd.uniform(y0, y1), rnd.uniform(8, big), rnd.choice(colours), opacity='%.2f' % rnd.uniform(.08, .3)) for _ in range(n))


def event_picture(kind):
    """A show's picture, 204 x 276 from its upper left corner: a place and a girl dressed for it."""
    full = lambda a, b: rect(0, 0, 204, 276, grad(a, b))
    stars = lambda rows, q='#FFE08F': ''.join(path(star(r), q, transform='translate(%g %g)' % (x, y)) for x, y, r in rows)
    spots = lambda rows: ''.join(path('M%g 276L%g -4H%gZ' % (x, x + d, x + d + 64), '#FFF3C9', opacity='.22') for x, d in rows)
    if kind == 'freestyle':
        back = full('#F9A9C0', '#FFE3CF') + rays(102, 130, 230, '#FFFFFF', 16, 0, '.8') + path(star(98), '#FFD65E', transform='translate(102 112)', stroke='#FFF6E0', stroke_width=7, stroke_linejoin='round')
        who = dict(skin='tan', hair='chestnut', style='wavy', pose='pose', outfit='party', tone=('#F992B2', '#DE3B74', '#A81D54'))
    elif kind == 'basketball':
        back = full('#8AD2F0', '#CFEFF5') + rect(0, 196, 204, 80, grad('#F0B27A', '#D98E55')) + path('M0 214H204M60 276L92 196M144 276L112 196', 'none', stroke='#FFF6E9', stroke_width=4)
        back += rect(22, 18, 70, 50, '#FFFFFF', 6) + rect(42, 34, 30, 22, 'none', 2, stroke='#DE3B74', stroke_width=4) + line('M36 70H78', '#EE7A32', 6) + path('M40 72L48 100H66L74 72', 'none', stroke='#FFFFFF', stroke_width=3)
        back += circle(166, 62, 27, '#FFA65C') + path('M139 62H193M166 35V89M147 43Q160 62 147 81M185 43Q172 62 185 81', 'none', stroke='#8A3B1E', stroke_width=3)
        who = dict(skin='fair', hair='blonde', style='pony', eyes='blue', pose='cheer', outfit='sport', tone=('#F992B2', '#DE3B74', '#A81D54'))
    elif kind == 'moviepremiere':
        back = full('#4B3A8C', '#C0588F') + spots(((20, 30), (150, -60))) + path('M70 200H134L176 276H28Z', grad('#E8456F', '#B81F56')) + stars(((30, 40, 12), (176, 34, 15), (160, 108, 8), (40, 116, 8), (102, 20, 8)))
        who = dict(skin='deep', hair='black', style='bun', eyes='hazel', pose='hip', outfit='gown', tone=('#FFE08F', '#FFB52E', '#CF7A10'), trim='#FFFFFF')
    elif kind == 'spring':
        back = full('#7CCFF0', '#FFF0D2') + circle(160, 54, 30, '#FFE08F') + rect(0, 150, 204, 60, grad('#3FB8C9', '#8FE0DC')) + path('M0 206Q60 190 110 202T204 198V276H0Z', grad('#FFE2AE', '#F6C888'))
        back += line('M34 226Q44 140 26 84', '#B8744D', 10) + ''.join(path('M26 84Q%g %g %g %gQ%g %g 26 84Z' % (26 + a * .5, 84 + b - 30, 26 + a, 84 + b, 26 + a * .4, 84 + b - 4), q) for a, b, q in ((-50, 18, '#2C9A6B'), (56, 16, '#2C9A6B'), (-30, -34, '#4DBB82'), (44, -30, '#4DBB82'), (10, 44, '#2C9A6B')))
        who = dict(skin='fair', hair='copper', style='bob', eyes='green', pose='wave', outfit='party', tone=('#86E0CF', '#2CB7A2', '#13836F'), band='#FFC13B')
    elif kind == 'school':
        back = full('#FFE9B8', '#FFF6E4') + rect(16, 24, 172, 130, '#B8744D', 8) + rect(24, 32, 156, 114, grad('#2F8F78', '#1F6E5C'), 4) + line('M38 58q10 -12 20 0t20 0t20 0', '#FFFFFF', 4, opacity='.8') + line('M136 52H166M136 66H158', '#FFE08F', 5) + icon('heart', 50, 110, 30, 'white')
        back += rect(0, 210, 204, 70, grad('#E3B48C', '#C98F6B')) + ''.join(rect(x, 176, 13, 38, q, 2) for x, q in ((10, '#DE3B74'), (24, '#FFB52E'), (38, '#2CB7A2'), (170, '#7D5DBB'), (184, '#4BA7D6')))
        who = dict(skin='tan', hair='black', style='puffs', pose='wave', outfit='street', tone=('#FFE08F', '#FFB52E', '#CF7A10'), trim='#DE3B74')
    elif kind == 'club':
        back = full('#3A2C7A', '#A0468F') + spots(((0, 80), (120, -50), (60, 40))) + circle(102, 44, 34, '#B497E3') + ''.join(rect(x, y, 8, 8, random.Random(x * 9 + y).choice(('#FFFFFF', '#F4739C', '#8AD2F0', '#FFE08F')), 1.5) for x in range(76, 130, 10) for y in range(18, 70, 10) if math.hypot(x + 4 - 102, y + 4 - 44) < 31)
        back += stars(((26, 96, 9), (180, 90, 11), (40, 30, 7), (166, 24, 8)), '#FFB8D0')
        who = dict(skin='brown', hair='plum', style='curls', pose='cheer', outfit='party', tone=('#B9E6F7', '#5DB9DE', '#2C7FA8'), trim='#FFE08F')
    elif kind == 'fashionweek':
        back = full('#FFF3E4', '#F7C6D3') + path(town.arch(102, 18, 176, 260), '#FFFFFF') + path(town.arch(102, 28, 156, 250), grad('#F6A8BF', '#FBE0E4')) + path('M72 190H132L190 276H14Z', '#FFFFFF', opacity='.8')
        back += ''.join(circle(102 + 83 * math.cos(math.radians(a)), 106 + 83 * math.sin(math.radians(a)), 6, '#FFD65E') for a in range(180, 361, 20))
        who = dict(skin='fair', hair='black', style='bob', eyes='brown', pose='hip', outfit='jacket', tone=('#F4739C', '#DE3B74', '#A81D54'), trim='#FFE08F')
    elif kind == 'live':
        back = full('#5B2A7A', '#F07A6A') + spots(((10, 40), (140, -50))) + ''.join(rect(x, 120, 44, 110, '#33183F', 6) + circle(x + 22, 150, 15, '#6B4672') + circle(x + 22, 150, 6, '#B497E3') + circle(x + 22, 196, 18, '#6B4672') + circle(x + 22, 196, 8, '#B497E3') for x in (4, 156))
        back += icon('music', 36, 56, 46, 'white') + icon('music', 168, 70, 36, 'white') + rect(0, 226, 204, 50, '#33183F')
        who = dict(skin='tan', hair='rose', style='pony', eyes='green', pose='wave', outfit='street', tone=('#86E0CF', '#2CB7A2', '#13836F'), trim='#FFE08F')
    else:
        back = full('#CDEBF7', '#FFF3E4') + town.awning(102, 22, 196, 26, '#DE3B74') + rect(14, 76, 176, 140, '#FFF6E9', 8) + rect(22, 84, 160, 124, grad('#FFF0C4', '#FFD68C'), 6) + town.mannequin(48, 206, '#7D5DBB', k=1.05) + town.mannequin(158, 206, '#2CB7A2', k=1.05) + rect(0, 222, 204, 54, '#F2CDB6')
        who = dict(skin='brown', hair='chestnut', style='wavy', eyes='hazel', pose='cheer', outfit='party', tone=('#FFDD7D', '#FFB52E', '#CF7A10'), trim='#DE3B74')
    return inside(rect(0, 0, 204, 276, '#000', 26), back + group(people.figure(**who), 102, 496, .76))


def event_card(x, y, kind, name, prize, state, note=''):
    """One event, 240 wide, with its middle at x, y. States: open, film (a video opens it), wait (count-down)."""
    left, top = x - 120, y - 254
    out = part('card', left, top, 240, 500) + group(event_picture(kind), left + 18, top + 18)
    out += text(x, top + 334, name, min(27, 350 / len(name)))
    w = 90 + 15 * len(prize)
    out += part('tag_price', x - w / 2, top + 352, w, 52) + icon('coin', x - w / 2 + 28, top + 376, 42) + text(x + 20, top + 387, prize, 30)
    out += main_button('play', x, top + 474, 116)  # the signs of a closed card lie over it
    if state == 'film':
        out += main_button('video', x, top + 474, 116, 'mint')
    elif state == 'wait':
        out += rect(left + 18, top + 18, 204, 276, INK, 26, opacity='.45') + part('counter', x - 101, top + 212, 202, 68) + icon('clock', x - 70, top + 244, 42) + text(x + 20, top + 253, note, 27)
        out += main_button('lock', x, top + 474, 116, 'grey') + round_button('star', left + 26, top + 30, 'honey', 76, 46)
    return out


def hall(w, c):
    """The hall before a show."""
    back = rect(0, 0, w, HEIGHT, grad('#6B4A9E', '#3B1C4E')) + bokeh(2, w, 0, 700, 46, ('#FFD65E', '#F4739C', '#B497E3', '#FFFFFF'))
    back += beams(c, ((-600, -330), (600, 330), (-240, -60), (240, 60)))
    back += rect(0, 650, w, 130, grad('#7E3A72', '#4A1D40')) + rect(0, 650, w, 5, '#FFC13B', opacity='.8')
    return back


def contest(w):
    c = w / 2
    back = hall(w, c)
    ribbon = part('ribbon', c - 210, 100, 420, 104) + icon('star', c - 118, 142, 46, 'white') + text(c + 24, 155, 'Pick a show!', 34, WHITE)
    cards = event_card(c - 384, 454, 'freestyle', 'Free Style', '+500', 'open') + event_card(c - 128, 454, 'basketball', 'Basketball Game', '+1000', 'wait', '03:12:45')
    cards += event_card(c + 128, 454, 'moviepremiere', 'Movie Premiere', '+1000', 'film') + event_card(c + 384, 454, 'spring', 'Spring Break', '+1000', 'film')
    return back + cards + ribbon + hud('home')


# Contest: the catwalk ---------------------------------------------------------------

def dance_button(name, x, y, tone, ring=.5):
    """A dance button and its closing ring. Tapped while the ring meets the button's rim, it is perfect."""
    r = 104 * ring
    out = circle(x, y, 104, '#FFFFFF', opacity='.12') + circle(x, y, 62, 'none', stroke='#FFD65E', stroke_width=12, opacity='.55')
    out += part('round', x - 61, y - 57, 122, 122, tone) + (rim(icon(name, x, y, 70)) if tone == 'velvet' else icon(name, x, y, 74))
    return out + circle(x, y, r, 'none', stroke='#FFFFFF', stroke_width=10) + circle(x, y, r + 6, 'none', stroke='#5B1744', stroke_width=2, opacity='.35')


def grade(x, y, stars, words, colour, rim_colour):
    """Three stars say what the word says."""
    out = ''
    for i in range(3):
        sx, sy, r = x + (i - 1) * 50, y - 44 - (10 if i == 1 else 0), 27 if i == 1 else 23
        out += path(star(r, .54), '#FFD65E' if i < stars else '#E6D3DF', transform='translate(%g %g)' % (sx, sy), stroke=rim_colour, stroke_width=9, stroke_linejoin='round', paint_order='stroke')
    return out + text(x, y + 24, words, 52, colour, outline=rim_colour, width=7, fat=1.5)


def crowd(w, c, y, seed):
    """Guests beside the runway, with phones and waving hands."""
    rnd = random.Random(seed)
    out = ''
    for row in range(3):
        for s in (-1, 1):
            x = 330 + row * 26
            while x < w / 2 + 60:
                px, py, k = c + s * x, y + row * 52 + (x - 330) * .05 + rnd.uniform(-8, 8), .9 + row * .24
                tint = ('#6A3B73', '#54295F', '#3E1A49')[row]
                out += group(circle(0, -34, 20, tint) + path('M-34 40Q-34 -10 0 -12Q34 -10 34 40Z', tint), px, py, k)
                if rnd.random() < .4:
                    out += line('M%g %gL%g %g' % (px + 18 * k, py + 8, px + 26 * k, py - 54 * k), tint, 9 * k) + rect(px + 18 * k, py - 78 * k, 17 * k, 27 * k, '#2F1438', 4) + rect(px + 20 * k, py - 75 * k, 13 * k, 20 * k, '#BFEAF5', 2)
                elif rnd.random() < .35:
                    glowing = rnd.choice(('#FF8FB4', '#FFD65E', '#8FE8DA'))
                    out += circle(px - 30 * k, py - 66 * k, 24 * k, glow(glowing + '88', glowing + '00')) + line('M%g %gL%g %g' % (px - 28 * k, py - 46 * k, px - 32 * k, py - 80 * k), glowing, 8 * k) + line('M%g %gL%g %g' % (px - 18 * k, py + 8, px - 28 * k, py - 50 * k), tint, 10 * k)
                x += 62 * k
    return out


def stage(w, c):
    """The show's stage: what hangs behind it, and the floor with the runway."""
    back = rect(-40, -40, w + 80, 560, grad('#5B3C92', '#D8608F')) + path(town.arch(c, 70, 520, 460), grad('#FFE9B8', '#F0B44E')) + path(town.arch(c, 92, 476, 440), grad('#F9A9C0', '#FFE1CC'))
    back += rays(c, 330, 300, '#FFFFFF', 18, 0, '.7') + path(star(120), '#FFD65E', transform='translate(%g 232)' % c, stroke='#FFF6E0', stroke_width=10, stroke_linejoin='round')
    for i in range(17):
        a = math.radians(180 + i * 11.25)
        back += circle(c + 249 * math.cos(a), 330 + 249 * math.sin(a), 10, '#FFFBEA')
    back += ''.join(path('M%g -40H%gQ%g 260 %g 520H%gZ' % (c + s * 330, c + s * (w / 2 + 60), c + s * (w / 2 + 60), c + s * (w / 2 + 60), c + s * 360), grad('#C92F66', '#7E123C')) + ''.join(line('M%g -40Q%g 260 %g 520' % (c + s * x, c + s * (x + 14), c + s * (x + 10)), '#6B0F34', 8, opacity='.35') for x in range(370, int(w / 2) + 60, 52)) for s in (-1, 1))
    floor = rect(-40, 500, w + 80, 300, grad('#4A2358', '#2C1038'))
    runway = path('M%g 500H%gL%g 790H%gZ' % (c - 190, c + 190, c + 330, c - 330), grad('#FFE9DC', '#FFC6D2')) + path('M%g 500L%g 790M%g 500L%g 790' % (c - 190, c - 330, c + 190, c + 330), 'none', stroke='#FFC13B', stroke_width=9)
    runway += path('M%g 500H%gL%g 790H%gZ' % (c - 40, c + 40, c + 80, c - 80), '#FFFFFF', opacity='.35')
    for i in range(7):
        t = (i + .3) / 6
        d = 190 + 140 * t
        runway += ''.join(circle(c + s * d, 500 + 290 * t, 24, glow('#FFF3C9BB', '#FFE08F00')) + circle(c + s * d, 500 + 290 * t, 7 + 3 * t, '#FFFCEE') for s in (-1, 1))
    return back, floor + runway


def catwalk(w):
    c = w / 2
    back, floor = stage(w, c)
    girls = girl(0, c - 112, 640, .66, pose='walk') + girl(2, c + 112, 640, .66, pose='hip') + girl(1, c, 706, .76, pose='walk')
    # the kinds of dance buttons; in the game they come one after the other
    gx, gy = lambda x: c + x, lambda y: HEIGHT / 2 - y
    ax, ay, bx, by = gx(-270), gy(-226), gx(190), gy(-166)
    beam = line('M%g %gL%g %g' % (ax, ay, bx, by), '#FFFFFF', 30, opacity='.28') + line('M%g %gL%g %g' % (ax, ay, bx, by), '#FFE08F', 14) + line('M%g %gL%g %g' % (ax, ay, bx, by), '#FFFFFF', 5)
    trail = ''.join(twinkle(c - 306 - t * 190 + 30 * math.sin(t * 5), 250 - t * 168, 16 - t * 8, '#FFE99E') for t in [i / 9 for i in range(10)])
    buttons = beam + dance_button('coin', ax, ay, 'honey', .62) + dance_button('coin', bx, by, 'honey', .9) + dance_button('fan', gx(262), gy(116), 'velvet', .78)
    won = grade(c - 306, 300, 3, 'Perfect!', '#FFFFFF', '#C2245C') + trail
    return soft(back, 1.6) + floor + beams(c, ((-430, -130), (430, 130))) + girls + crowd(w, c, 640, 7) + buttons + won + sparkles(6, 0, 420, w, 640, 10, '#FFFFFF', 8, 20) + hud('home')


# Popups -----------------------------------------------------------------------------

def mask(w):
    """What lies behind a popup is dimmed, not hidden."""
    return rect(0, 0, w, HEIGHT, '#3A1232', opacity='.62')


def popup(w, width, height, top, words, name=None, ribbon=420, close=True, tone='velvet'):
    """A card with its ribbon and close button; answers the drawing and the card's left edge."""
    x = w / 2 - width / 2
    out = part('card', x, top, width, height) + part('ribbon', w / 2 - ribbon / 2, top - 24, ribbon, 104)
    size = 36
    if name:
        out += icon(name, w / 2 - ribbon / 2 + 98, top + 19, 56, tone) + text(w / 2 + 30, top + 31, words, size, WHITE)
    else:
        out += text(w / 2, top + 31, words, size, WHITE)
    return out + (round_button('close', x + width - 22, top + 26, 'cream', 104, 56) if close else ''), x


def day_thread(x, y):
    """The thread of the five days, 640 long."""
    return path('M%g %gQ%g %g %g %gT%g %gT%g %gT%g %g' % (x - 320, y, x - 240, y - 34, x - 160, y, x, y, x + 160, y, x + 320, y), 'none', stroke='#F17FA3', stroke_width=8, stroke_dasharray='17 12', stroke_linecap='round')


def day(x, y, number, state):
    """One day of the bonus row: done, today or later."""
    if state == 'today':
        return rays(x, y, 92, '#FFD65E', 14, 30, '.9') + part('round', x - 62, y - 58, 124, 124, 'honey') + text(x, y + 19, str(number), 54, INK, fat=1)
    out = part('round', x - 50, y - 46, 100, 100, 'velvet' if state == 'done' else 'cream')
    if state == 'done':
        return out + icon('check', x, y, 58, 'white')
    return out + text(x, y + 15, str(number), 42, '#94697F')


def daily(w):
    c = w / 2
    frame, x = popup(w, 968, 604, 130, 'Daily gifts', 'gift', 470)
    row, y = '', 288
    thread = day_thread(c, y)
    for i, state in enumerate(('done', 'done', 'today', 'later', 'later')):
        row += day(c - 320 + i * 160, y, i + 1, state)
    boxes = part('well', x + 34, 378, 900, 232)
    for i, (a, b) in enumerate((('#F4739C', '#FFE08F'), ('#2CB7A2', '#FFF6E9'), ('#FFB52E', '#DE3B74'), ('#9B7AD6', '#FFE08F'), ('#4BB4DC', '#FFF6E9'), ('#E8485A', '#FFE08F'))):
        bx, by = c - 362.5 + i * 145, 510
        if i == 1:
            boxes += rays(bx, by - 6, 96, '#FFC13B', 14, 0, '.95') + group(goods.coins(), bx, by - 14, 1.12) + text(bx, by + 62, '+120', 36, WHITE, outline='#B4530A', width=5)
        else:
            boxes += group(goods.gift_box(a, b), bx, by - (18 if i == 3 else 0), .98)
    help_ = text(c, 670, 'Pick another gift!', 34, INK)
    return town_map(w) + mask(w) + counter('coin', 134, 64, '1 250', 196, True) + frame + thread + row + boxes + help_ + sparkles(2, x + 60, 400, x + 900, 590, 9, '#FFFFFF', 5, 14) + hand(c - 362.5 + 3 * 145 + 10, 520, 104)


def rank_row(x, y, w, place, name, fans, heads, me=False):
    """One row of the rank list, 88 high. Heads: three numbers of portraits, or three looks."""
    out = part('row_focus' if me else 'row', x, y, w, 88)
    colour = WHITE if me else INK
    out += icon('rank_%d' % place, x + 54, y + 42, 72) if place <= 3 else text(x + 54, y + 56, str(place), 40, colour)
    for i, who in enumerate(heads):
        out += (people.avatar if isinstance(who, int) else people.portrait)(who, x + 136 + i * 60, y + 42, 68)
    out += text(x + 310, y + 55, name, 34, colour, 'start')
    heart = icon('fan', x + w - 196, y + 42, 46)
    return out + (rim(heart, WHITE, 3) if me else heart) + text(x + w - 30, y + 55, fans, 34, colour, 'end')


def ranks(w):
    c = w / 2
    frame, x = popup(w, 900, 612, 128, 'Fashion stars', 'trophy', 500)
    left, top, width, height = x + 36, 222, 828, 468
    mine = [{k: v for k, v in girl_.items() if k in ('skin', 'hair', 'style', 'eyes', 'band', 'lips')} for girl_ in people.TRIO]
    rows = ''
    for i, (name, fans, heads) in enumerate((('Mia', '51 810', (3, 10, 17)), ('Lina', '48 260', (5, 12, 20)), ('Me', '47 905', mine), ('Sofia', '45 300', (7, 14, 22)), ('Emma', '43 150', (9, 2, 25)), ('Yuna', '40 020', (11, 4, 28)))):
        rows += rank_row(left + 12, top + 8 + i * 92, width - 24, i + 1, name, fans, heads, name == 'Me')
    view = rect(left + 4, top + 4, width - 8, height - 8, '#000', 24)
    return town_map(w) + mask(w) + frame + part('well', left, top, width, height) + inside(view, rows)


# Cover shoot: the photo editor ----------------------------------------------------------

def cover_photo(w, h):
    """A magazine cover around its middle."""
    x, y = -w / 2, -h / 2
    back = rect(x, y, w, h, grad('#FFD1DC', '#FFF1D6')) + circle(0, y + h * .42, w * .47, '#FFFFFF', opacity='.55') + rays(0, y + h * .42, w * .8, '#FFFFFF', 18, 0, '.7')
    back += rect(x, y + h * .86, w, h * .14, '#F58FB0') + ''.join(path('M%g %gq20 -16 40 0z' % (x + i * 40 - 10, y + h * .86 + 1), '#F58FB0') for i in range(int(w / 40) + 2))
    head_line = text(0, y + 92, 'VELVET', 92, '#DE3B74', fat=4, letter_spacing=2)
    who = dict(people.TRIO[1], pose='cheer', tone=('#86E0CF', '#2CB7A2', '#13836F'), trim='#FFE08F')
    her = group(people.figure(**who), 6, y + h + 196, 1.26)
    words = text(x + 24, y + h * .62, 'Party', 34, '#5B1744', 'start', outline=WHITE, width=4.5) + text(x + 24, y + h * .62 + 36, 'looks', 34, '#DE3B74', 'start', outline=WHITE, width=4.5)
    words += text(-x - 22, y + h * .50, '100', 46, '#DE3B74', 'end', outline=WHITE, width=5) + text(-x - 22, y + h * .50 + 32, 'new ideas', 25, '#5B1744', 'end', outline=WHITE, width=4)
    return inside(rect(x, y, w, h, '#000', 12), back + head_line + her + words)


def sticker_frame(w, h):
    """The selected sticker's border: drag the round handle to turn and resize."""
    x, y = w / 2, h / 2
    out = rect(-x, -y, w, h, 'none', 14, stroke='#5B1744', stroke_width=7, opacity='.35') + rect(-x, -y, w, h, 'none', 14, stroke='#FFFFFF', stroke_width=4.5, stroke_dasharray='14 9', stroke_linecap='round')
    return out + group(round_button('resize', 0, 0, 'velvet', 84, 50), x, y)


def studio(w, c):
    """The photo studio: a roll of pink paper between two lamps."""
    back = rect(-40, -40, w + 80, 700, grad('#7CCFC3', '#C9EDE4')) + rect(-40, 600, w + 80, 210, grad('#E9C3A4', '#D9A27F')) + rect(-40, 590, w + 80, 14, '#FFF6EC')
    back += path('M%g -40H%gV560Q%g 640 %g 720H%gQ%g 640 %g 560Z' % (c - 330, c + 330, c + 336, c + 420, c - 420, c - 336, c - 330), grad('#F9A9C0', '#FFD3DD')) + rect(c - 350, -40, 700, 30, '#FFF6EC')
    for s in (-1, 1):  # lamps
        back += circle(c + s * 400, 250, 210, glow('#FFFBE5CC', '#FFFBE500')) + line('M%g 330V690M%g 690L%g 640L%g 690' % (c + s * 420, c + s * 420 - 46, c + s * 420, c + s * 420 + 46), '#4A2A4E', 9) + rect(-70, -92, 140, 184, '#4A2A4E', 16, transform='translate(%g 250) rotate(%g)' % (c + s * 410, s * 10)) + rect(-58, -80, 116, 160, '#FFFDF2', 10, transform='translate(%g 250) rotate(%g)' % (c + s * 410, s * 10))
    return back


def editor(w):
    menu = 372
    c, y = (w - menu) / 2, 438
    ph = min(610, (w - menu - 300) / .6695)  # room for the buttons on both sides
    pw = ph * .6695
    back = studio(w, c)
    print_ = rect(c - pw / 2 - 8, y - ph / 2, pw + 28, ph + 12, INK, 20, opacity='.16', transform='rotate(1.2 %g %g)' % (c, y)) + rect(c - pw / 2 - 12, y - ph / 2 - 12, pw + 24, ph + 24, '#E9D3C6', 20) + rect(c - pw / 2 - 12, y - ph / 2 - 14, pw + 24, ph + 22, '#FFFFFF', 20) + group(cover_photo(pw, ph), c, y)
    placed = group(photo.sticker(1), c - pw / 2 + 68, y - 116, .5, -14) + group(group(photo.sticker(2), 0, 0, .6) + sticker_frame(150, 140), c + pw / 2 - 82, y + 186, 1, 10)
    x = w - menu
    states = ('', 'free', '100', '', '100', 'free', '100')
    items = ''.join(cell(x + 138 + 34, 30 + i * 110, 134, 110, photo.sticker(i + 1), state, .36) for i, state in enumerate(states))
    panel = drawer(w, menu) + tabs(x + 84, ('background', 'sticker', 'decoration', 'cover'), 1) + items
    return soft(back, 5) + print_ + placed + hud('back') + round_button('trash', 74, 684, 'cream', 112, 66) + main_button('check', x - 84, 676, 132) + panel


SCREENS = {'title': title, 'map': town_map, 'choose': choose, 'shop': shop, 'makeup': makeup, 'nails': nails, 'contest': contest, 'catwalk': catwalk, 'daily': daily, 'ranks': ranks, 'cover': editor}


# The kit on one page ---------------------------------------------------------------------

def progress(x, y, w, part_done):
    """A progress bar, 36 high."""
    return part('bar', x, y, w, 36) + part('bar_fill', x + 6, y + 6, max(28, (w - 12) * part_done), 24)


def kit(w):
    label = lambda x, y, words: text(x, y, words, 17, PLUM)
    out = rect(0, 0, w, 1262, '#F9E7DF')
    for i, (tone, glyph, words) in enumerate((('velvet', 'play', 'leads on'), ('cream', 'back', 'leads back'), ('mint', 'video', 'free for a video'), ('honey', 'gift', 'reward'), ('grey', 'lock', 'not now'))):
        out += round_button(glyph, 80 + i * 128, 68, tone) + label(80 + i * 128, 144, words)
    out += part('round_pressed', 664, 16) + icon('play', 720, 72.5, 58, 'white') + label(720, 144, 'pressed') + main_button('check', 850, 66, 124) + label(850, 150, 'main button')
    out += round_button('sound', 972, 68, 'velvet') + label(972, 144, 'on') + round_button('sound_off', 1084, 68, 'grey') + label(1084, 144, 'off') + round_button('gift', 1204, 68, 'honey', badge=True) + label(1204, 144, 'something new')
    for i, (tone, glyph, words) in enumerate((('velvet', 'check', 'Ready!'), ('mint', 'video', 'More!'), ('honey', 'coin', '+50'), ('cream', 'close', 'Later'))):
        out += long_button(words, 158 + i * 262, 224, 244, tone, glyph)
    out += part('button_pressed', 1084, 172, 244, 112) + icon('check', 1138, 229, 50, 'white') + text(1236, 242, 'Ready!', 38, WHITE) + label(1206, 302, 'pressed')
    out += tab('dress', 74, 372) + label(74, 440, 'tab') + tab('dress', 188, 372, True) + label(188, 440, 'chosen')
    for i, (state, words) in enumerate((('', 'hers'), ('worn', 'worn'), ('60', 'costs coins'), ('free', 'free for a video'), ('level 5', 'from level 5'))):
        out += cell(264 + i * 166, 316, 150, 180, goods.dress(**goods.DRESSES[i]), state, 1.04) + label(339 + i * 166, 516, words)
    out += counter('coin', 1110, 350, '1 250', 196, True) + counter('fan', 1110, 434, '328', 158) + progress(1110, 484, 220, .62)
    out += part('card', 30, 580, 420, 236) + part('ribbon', 60, 556, 360, 104) + text(240, 611, 'Title', 36, WHITE) + part('well', 66, 676, 348, 104) + round_button('close', 430, 606, 'cream', 104, 56) + label(240, 840, 'card, ribbon, well, close')
    out += rank_row(486, 560, 680, 4, 'Lina', '48 260', (5, 12, 20)) + rank_row(486, 664, 680, 2, 'Me', '47 905', (3, 10, 17), True) + label(990, 784, 'list rows') + part('bubble', 486, 790, 300, 116) + text(640, 844, 'Drag me!', 32)
    out += inside(rect(1206, 540, 140, 280, '#000'), group(drawer(140, 140), 1206, 540)) + label(1276, 846, 'drawer')
    names = sorted(n[:-4] for n in os.listdir(os.path.join(HERE, 'kit', 'icons')))
    for i, n in enumerate(names):
        x, y = 40 + (i % 26) * 51.5, 950 + (i // 26) * 78
        out += icon(n, x, y, 44) + text(x, y + 36, n, 8.5, PLUM)
    return out


def items(w):
    """What the lists of the salons and the photo editor show, on one page."""
    import makeup as paints
    import nails as polishes
    import popups
    import shows
    import tools
    laid = lambda thing, brush: [thing(n) + (brush(n) if brush else '') for n in range(1, 11)]
    small = lambda make, ground='': [group(photo.thumbnail(ground + make(n), 92, 137), -46, -78) for n in range(1, 7)]
    nail = lambda name, first, last: [polishes.LISTS[name][0](n) for n in range(first, last + 1)]
    paper = rect(0, 0, photo.W, photo.H, '#F3D9E2')
    left = [('lipsticks', [goods.lipstick(q, i + 1) for i, q in enumerate(goods.LIPS)], .4)]
    left += [(words, laid(*paints.LISTS[name][:2]), .42) for words, name in (('lip gloss', 'gloss'), ('blush', 'cheek'), ('face painting', 'painting'), ('eyebrows', 'eyebrow'), ('eye colours', 'eyecolor'), ('lashes', 'eyelash'), ('eye liner', 'eyeline'), ('eye shadow', 'eyeshadow'))]
    left += [('hair', [people.cut(n) for n in range(1, 9)], .5), ('hair colours', [tools.hair_lock(q, i + 1) for i, q in enumerate(tools.DYES)], .56)]
    right = [('nail shapes', nail('shape', 2, 6), .46), ('polish', nail('nailcolor', 2, 12), .46), ('patterns', nail('pattern', 2, 12), .5), ('rings', nail('ring', 1, 12), .72), ('bracelets', nail('accessories', 1, 12), .42), ('nail stickers', nail('sticker', 1, 12), .46), ('stones', nail('rhinestones', 1, 12), .48)]
    right += [('spa', [tools.TOOLS[n][0]() for n in ('foam_bottle', 'cream_brush', 'cream_bowl', 'cucumber', 'spot_ring', 'swab', 'nose_strip', 'steamer', 'eye_pad', 'concealer', 'perfume')], .36),
              ('hair salon', [tools.TOOLS[n][0]() for n in ('shampoo_1', 'shampoo_2', 'shower', 'dryer', 'comb', 'foam_1', 'foam_2', 'drop')], .32), ('photo stickers', [photo.sticker(n) for n in range(1, 16)], .21),
              ('contest, curtain, popups', [group(body, 0, 0, k) for body, k in (
                  (shows.star_step(0, 0, False), 2), (shows.star_step(0, 0, True), 2), (shows.star_step(0, 0, True, True), 1.7), (shows.versus(0, 0), .9), (popups.sewing_button('#FFC13B', '#CF7A10'), 1.8), (popups.sewing_button('#5FD3BF', '#17917F'), 1.8),
                  (popups.patch('dress', -10), .84), (popups.patch('crown', 10), .84), (popups.cake(), .82), (popups.purse(), .82))], .3)]
    out = rect(0, 0, w, 1180, '#F9E7DF')
    for x, rows in ((12, left), (694, right)):
        for i, (words, bodies, k) in enumerate(rows):
            step = min(66, 660 / len(bodies))
            out += text(x, 22 + i * 84, words, 15, PLUM, 'start') + ''.join(group(body, x + step / 2 + j * step, 60 + i * 84, k) for j, body in enumerate(bodies))
    for x, words, bodies in ((12, 'papers', small(photo.paper)), (466, 'frames', small(photo.decoration, paper)), (920, 'titles', small(photo.cover, paper))):
        out += text(x, 952, words, 15, PLUM, 'start') + ''.join(group(body, x + 36 + j * 73, 1022, .74) for j, body in enumerate(bodies))
    return out


def street(w):
    return town.backdrop(w) + town.ground(w) + town.street() + town.car(2210, 747)


SHEETS = {'kit': (kit, 1366, 1262, 1), 'items': (items, 1366, 1090, 1), 'street': (street, town.LENGTH, HEIGHT, .5)}


def every_screen():
    """The screens of this file and of its neighbours."""
    import popups
    import salons
    import shows
    return {**SCREENS, **salons.SCREENS, **shows.SCREENS, **popups.SCREENS}


def draw(name, width=1366):
    """Draws one picture into mockups/ as SVG and PNG; pngquant, when installed, makes the PNG small."""
    make, width, height, zoom = SHEETS.get(name) or (every_screen()[name], width, HEIGHT, 1)
    stem = os.path.join(HERE, 'mockups', name + ('' if width == 1366 or name in SHEETS else '_%d' % width))
    picture_ = page(width, height, make(width))
    subprocess.run(['rsvg-convert', '--zoom', str(zoom), '-o', stem + '.png'], input=picture_.encode(), check=True)
    if name != 'items':  # too large to keep
        open(stem + '.svg', 'w', encoding='utf-8').write(picture_)
    if shutil.which('pngquant'):
        subprocess.run(['pngquant', '--speed', '1', '--strip', '--force', '--ext', '.png', '256', stem + '.png'], check=True)


if __name__ == '__main__':
    for screen in [sys.argv[1]] if len(sys.argv) > 1 else list(every_screen()) + list(SHEETS):
        draw(screen, int(sys.argv[2]) if len(sys.argv) > 2 else 1366)
