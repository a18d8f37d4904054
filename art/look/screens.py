"""What many screens share: buttons, counters, cells and the pictures behind. And three sheets to look at it all.

    python3 screens.py [kit] [items] [street]     draws them into mockups/
"""
import math
import os
import random
import subprocess
import sys

import goods
import people
import photo
import town
from draw import *

HEIGHT = 768

# Widgets ------------------------------------------------------------------


def round_button(name, x, y, tone='cream', size=112, glyph=None, badge=False):
    """A round button centred on x, y (the middle of its face)."""
    k = size / 112
    colour = {'cream': 'velvet', 'honey': 'velvet'}.get(tone, 'white')
    out = part('round', x - 56 * k, y - 52 * k, 112 * k, 112 * k, tone) + icon(name, x, y, glyph or 62 * k, colour)
    return out + (circle(x + 36 * k, y - 34 * k, 13, '#FFFFFF')
                  + circle(x + 36 * k, y - 34 * k, 9.5, VELVET) if badge else '')


def main_button(name, x, y, size=200, tone='velvet'):
    """The one button that leads on, on a cream plate so that it stands out everywhere."""
    k = size / 112
    return oval(x, y + 9 * k, 54 * k, 53 * k, INK, opacity='.25') + circle(x, y + 3 * k, 53.5 * k, '#E9C6AE') + circle(
        x, y + k, 53.5 * k, '#FFF8EE') + round_button(name, x, y, tone, size * .94, 62 * k)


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
    return out + (part('round', x + width - 36, y - 26, 56, 56, 'mint')
                  + icon('plus', x + width - 8, y, 30, 'white') if plus else '')


def tab(name, x, y, chosen=False):
    if chosen:
        return part('tab_focus', x - 50, y - 48) + rim(icon(name, x, y - 2, 68))
    return part('tab', x - 50, y - 48) + icon(name, x, y - 1, 58)


def price(x, y, number):
    """Price tag with its middle at x, y."""
    w = 62 + 15 * len(number)
    return part('tag_price', x - w / 2, y - 20, w, 44) + icon('coin', x - w / 2 + 22, y, 30) + text(
        x + 16, y + 9, number, 25)


def free_tag(x, y, w=88):
    return part('tag_free', x - w / 2, y - 20, w, 44) + icon('video', x - 17, y, 32, 'white') + icon(
        'gift', x + 18, y - 1, 30)


def level_tag(x, y, number):
    return part('tag_level', x - 42, y - 20, 84, 44) + icon('star', x - 17, y - 1, 30, 'white') + text(
        x + 16, y + 9, number, 25, WHITE)


def hand(x, y, size=110, turn=-18):
    """The tapping hand of the guide; its finger tip is at x, y."""
    return (circle(x, y, 34, '#FFFFFF', opacity='.35')
            + circle(x, y, 34, 'none', stroke='#FFFFFF', stroke_width=5, opacity='.9')
            + group(icon('hand', size * .1, size * .34, size), x, y, 1, turn))


def rays(x, y, r, colour='#FFFFFF', n=12, inner=0, opacity='.3'):
    d = ''
    for i in range(n):
        a, b = math.radians(i * 360 / n - 90 / n), math.radians(i * 360 / n + 90 / n)
        d += 'M%.1f %.1fL%.1f %.1fL%.1f %.1fL%.1f %.1fZ' % (
            x + inner * math.cos(a), y + inner * math.sin(a), x + r * math.cos(a), y + r * math.sin(a), x
            + r * math.cos(b), y + r * math.sin(b), x + inner * math.cos(b), y + inner * math.sin(b))
    return path(d, glow(colour, colour + '00', .5, .5, .5), opacity=opacity)


DRAWER = 463  # width of the panel that slides in from the right


def drawer(w, width=DRAWER):
    return part('drawer', w - width, 0, width, HEIGHT)


def cell(x, y, w, h, body, state='', k=1):
    """One cell of an item grid, upper left corner at x, y: a card and, in the last 20 units, its tag.

    States: worn, free (for a video), a price, level N, or nothing for an item she owns.
    """
    worn = state == 'worn'
    h -= 20
    out = part('cell_worn' if worn else 'cell', x, y, w, h) + group(body, x + w / 2, y + h / 2 -
                                                                    (2 if worn or not state else 7), k)
    if worn:
        out += circle(x + w - 18, y + 18, 21, VELVET_DEEP) + circle(x + w - 18, y + 16, 21, VELVET) + icon(
            'check', x + w - 18, y + 16, 32, 'white')
    elif state == 'free':
        out += free_tag(x + w / 2, y + h - 2)
    elif state.startswith('level'):
        out += level_tag(x + w / 2, y + h - 2, state[5:].strip())
    elif state:
        out += price(x + w / 2, y + h - 2, state)
    return out


def beams(c, rows, spread=130, colour='#FFF3C9', bottom=HEIGHT):
    """Stage light: pairs of where it hangs and where it falls, from the middle."""
    return ''.join(
        path('M%g -20H%gL%g %gH%gZ'
             % (c + a - 14, c + a + 14, c + b + spread, bottom, c + b - spread), grad(colour + '77', colour + '00'))
        for a, b in rows)


def bokeh(seed, w, y0, y1, n, colours, big=46):
    rnd = random.Random(seed)
    return ''.join(
        circle(rnd.uniform(0, w), rnd.uniform(y0, y1), rnd.uniform(8, big), rnd.choice(colours), opacity='%.2f'
               % rnd.uniform(.08, .3)) for _ in range(n))


def event_place(kind):
    """Where a show takes place, 204 x 276 from its upper left corner. cards.py lets the girls stand before it."""
    full = lambda a, b: rect(0, 0, 204, 276, grad(a, b))
    stars = lambda rows, q='#FFE08F': ''.join(
        path(star(r), q, transform='translate(%g %g)' % (x, y)) for x, y, r in rows)
    spots = lambda rows: ''.join(
        path('M%g 276L%g -4H%gZ' % (x, x + d, x + d + 64), '#FFF3C9', opacity='.22') for x, d in rows)
    if kind == 'freestyle':
        back = full('#F9A9C0', '#FFE3CF') + rays(102, 130, 230, '#FFFFFF', 16, 0, '.8') + path(
            star(98), '#FFD65E', transform='translate(102 112)', stroke='#FFF6E0', stroke_width=7,
            stroke_linejoin='round')
    elif kind == 'basketball':
        back = full('#8AD2F0', '#CFEFF5') + rect(0, 196, 204, 80, grad('#F0B27A', '#D98E55')) + path(
            'M0 214H204M60 276L92 196M144 276L112 196', 'none', stroke='#FFF6E9', stroke_width=4)
        back += rect(22, 18, 70, 50, '#FFFFFF', 6) + rect(
            42, 34, 30, 22, 'none', 2, stroke='#DE3B74', stroke_width=4) + line('M36 70H78', '#EE7A32', 6) + path(
                'M40 72L48 100H66L74 72', 'none', stroke='#FFFFFF', stroke_width=3)
        back += circle(166, 62, 27, '#FFA65C') + path('M139 62H193M166 35V89M147 43Q160 62 147 81M185 43Q172 62 185 81',
                                                      'none', stroke='#8A3B1E', stroke_width=3)
    elif kind == 'moviepremiere':
        back = full('#4B3A8C', '#C0588F') + spots(
            ((20, 30), (150, -60))) + path('M70 200H134L176 276H28Z', grad('#E8456F', '#B81F56')) + stars(
                ((30, 40, 12), (176, 34, 15), (160, 108, 8), (40, 116, 8), (102, 20, 8)))
    elif kind == 'spring':
        back = full('#7CCFF0', '#FFF0D2') + circle(160, 54, 30, '#FFE08F') + rect(
            0, 150, 204, 60, grad('#3FB8C9', '#8FE0DC')) + path('M0 206Q60 190 110 202T204 198V276H0Z',
                                                                grad('#FFE2AE', '#F6C888'))
        back += line('M34 226Q44 140 26 84', '#B8744D', 10) + ''.join(
            path(
                'M26 84Q%g %g %g %gQ%g %g 26 84Z'
                % (26 + a * .5, 84 + b - 30, 26 + a, 84 + b, 26 + a * .4, 84 + b - 4), q)
            for a, b, q in ((-50, 18, '#2C9A6B'), (56, 16, '#2C9A6B'), (-30, -34, '#4DBB82'), (44, -30, '#4DBB82'),
                            (10, 44, '#2C9A6B')))
    elif kind == 'school':
        back = full('#FFE9B8', '#FFF6E4') + rect(16, 24, 172, 130, '#B8744D', 8) + rect(
            24, 32, 156, 114, grad('#2F8F78', '#1F6E5C'), 4) + line('M38 58q10 -12 20 0t20 0t20 0', '#FFFFFF', 4,
                                                                    opacity='.8') + line(
                                                                        'M136 52H166M136 66H158', '#FFE08F', 5)
        back += rect(0, 210, 204, 70, grad('#E3B48C', '#C98F6B')) + ''.join(
            rect(x, 176, 13, 38, q, 2)
            for x, q in ((10, '#DE3B74'), (24, '#FFB52E'), (38, '#2CB7A2'), (170, '#7D5DBB'), (184, '#4BA7D6')))
    elif kind == 'club':
        back = full('#3A2C7A', '#A0468F') + spots(((0, 80), (120, -50), (60, 40)))
        back += stars(((26, 96, 9), (180, 90, 11), (40, 30, 7), (166, 24, 8)), '#FFB8D0')
    elif kind == 'fashionweek':
        back = full('#FFF3E4', '#F7C6D3') + path(town.arch(102, 18, 176, 260), '#FFFFFF') + path(
            town.arch(102, 28, 156, 250), grad('#F6A8BF', '#FBE0E4')) + path('M72 190H132L190 276H14Z', '#FFFFFF',
                                                                             opacity='.8')
        back += ''.join(
            circle(102 + 83 * math.cos(math.radians(a)), 106 + 83 * math.sin(math.radians(a)), 6, '#FFD65E')
            for a in range(180, 361, 20))
    elif kind == 'live':
        back = full('#5B2A7A', '#F07A6A') + spots(((10, 40), (140, -50))) + ''.join(
            rect(x, 120, 44, 110, '#33183F', 6) + circle(x + 22, 150, 15, '#6B4672')
            + circle(x + 22, 150, 6, '#B497E3') + circle(x + 22, 196, 18, '#6B4672')
            + circle(x + 22, 196, 8, '#B497E3') for x in (4, 156))
        back += icon('music', 36, 56, 46, 'white') + icon('music', 168, 70, 36, 'white') + rect(
            0, 226, 204, 50, '#33183F')
    else:
        back = full('#CDEBF7', '#FFF3E4') + town.awning(102, 22, 196, 26, '#DE3B74') + rect(
            14, 76, 176, 140, '#FFF6E9', 8) + rect(22, 84, 160, 124, grad('#FFF0C4', '#FFD68C'), 6) + town.mannequin(
                48, 206, '#7D5DBB', k=1.05) + town.mannequin(158, 206, '#2CB7A2', k=1.05) + rect(
                    0, 222, 204, 54, '#F2CDB6')
    return back


def hall(w, c):
    """The hall before a show."""
    back = rect(0, 0, w, HEIGHT, grad('#6B4A9E', '#3B1C4E')) + bokeh(2, w, 0, 700, 46,
                                                                     ('#FFD65E', '#F4739C', '#B497E3', '#FFFFFF'))
    back += beams(c, ((-600, -330), (600, 330), (-240, -60), (240, 60)))
    back += rect(0, 650, w, 130, grad('#7E3A72', '#4A1D40')) + rect(0, 650, w, 5, '#FFC13B', opacity='.8')
    return back


def dance_button(name, x, y, tone, ring=.5):
    """A dance button and its closing ring. Tapped while the ring meets the button's rim, it is perfect."""
    r = 104 * ring
    out = circle(x, y, 104, '#FFFFFF', opacity='.12') + circle(x, y, 62, 'none', stroke='#FFD65E', stroke_width=12,
                                                               opacity='.55')
    out += part('round', x - 61, y - 57, 122, 122,
                tone) + (rim(icon(name, x, y, 70)) if tone == 'velvet' else icon(name, x, y, 74))
    return out + circle(x, y, r, 'none', stroke='#FFFFFF', stroke_width=10) + circle(
        x, y, r + 6, 'none', stroke='#5B1744', stroke_width=2, opacity='.35')


def grade(x, y, stars, words, colour, rim_colour):
    """Three stars say what the word says."""
    out = ''
    for i in range(3):
        sx, sy, r = x + (i - 1) * 50, y - 44 - (10 if i == 1 else 0), 27 if i == 1 else 23
        out += path(star(r, .54), '#FFD65E' if i < stars else '#E6D3DF', transform='translate(%g %g)' % (sx, sy),
                    stroke=rim_colour, stroke_width=9, stroke_linejoin='round', paint_order='stroke')
    return out + text(x, y + 24, words, 52, colour, outline=rim_colour, width=7, fat=1.5)


def day_thread(x, y):
    """The thread of the five days, 640 long."""
    return path(
        'M%g %gQ%g %g %g %gT%g %gT%g %gT%g %g' %
        (x - 320, y, x - 240, y - 34, x - 160, y, x, y, x + 160, y, x + 320, y), 'none', stroke='#F17FA3',
        stroke_width=8, stroke_dasharray='17 12', stroke_linecap='round')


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


def studio(w, c):
    """The photo studio: a roll of pink paper between two lamps."""
    back = rect(-40, -40, w + 80, 700, grad('#7CCFC3', '#C9EDE4')) + rect(
        -40, 600, w + 80, 210, grad('#E9C3A4', '#D9A27F')) + rect(-40, 590, w + 80, 14, '#FFF6EC')
    back += path(
        'M%g -40H%gV560Q%g 640 %g 720H%gQ%g 640 %g 560Z' %
        (c - 330, c + 330, c + 336, c + 420, c - 420, c - 336, c - 330), grad('#F9A9C0', '#FFD3DD')) + rect(
            c - 350, -40, 700, 30, '#FFF6EC')
    for s in (-1, 1):  # lamps
        back += circle(c + s * 400, 250, 210, glow('#FFFBE5CC', '#FFFBE500')) + line(
            'M%g 330V690M%g 690L%g 640L%g 690' % (c + s * 420, c + s * 420 - 46, c + s * 420, c + s * 420 + 46),
            '#4A2A4E', 9) + rect(-70, -92, 140, 184, '#4A2A4E', 16, transform='translate(%g 250) rotate(%g)' %
                                 (c + s * 410, s * 10)) + rect(
                                     -58, -80, 116, 160, '#FFFDF2', 10, transform='translate(%g 250) rotate(%g)' %
                                     (c + s * 410, s * 10))
    return back


# Sheets ---------------------------------------------------------------------


def progress(x, y, w, part_done):
    """A progress bar, 36 high."""
    return part('bar', x, y, w, 36) + part('bar_fill', x + 6, y + 6, max(28, (w - 12) * part_done), 24)


def kit(w):
    label = lambda x, y, words: text(x, y, words, 17, PLUM)
    out = rect(0, 0, w, 1262, '#F9E7DF')
    for i, (tone, glyph, words) in enumerate(
        (('velvet', 'play', 'leads on'), ('cream', 'back', 'leads back'), ('mint', 'video', 'free for a video'),
         ('honey', 'gift', 'reward'), ('grey', 'lock', 'not now'))):
        out += round_button(glyph, 80 + i * 128, 68, tone) + label(80 + i * 128, 144, words)
    out += part('round_pressed', 664, 16) + icon('play', 720, 72.5, 58, 'white') + label(
        720, 144, 'pressed') + main_button('check', 850, 66, 124) + label(850, 150, 'main button')
    out += round_button('sound', 972, 68, 'velvet') + label(972, 144, 'on') + round_button(
        'sound_off', 1084, 68, 'grey') + label(1084, 144, 'off') + round_button(
            'gift', 1204, 68, 'honey', badge=True) + label(1204, 144, 'something new')
    for i, (tone, glyph, words) in enumerate((('velvet', 'check', 'Ready!'), ('mint', 'video', 'More!'),
                                              ('honey', 'coin', '+50'), ('cream', 'close', 'Later'))):
        out += long_button(words, 158 + i * 262, 224, 244, tone, glyph)
    out += part('button_pressed', 1084, 172, 244, 112) + icon('check', 1138, 229, 50, 'white') + text(
        1236, 242, 'Ready!', 38, WHITE) + label(1206, 302, 'pressed')
    out += tab('dress', 74, 372) + label(74, 440, 'tab') + tab('dress', 188, 372, True) + label(188, 440, 'chosen')
    for i, (state, words) in enumerate((('', 'hers'), ('worn', 'worn'), ('60', 'costs coins'),
                                        ('free', 'free for a video'), ('level 5', 'from level 5'))):
        out += cell(264 + i * 166, 316, 150, 180, goods.dress(**goods.DRESSES[i]), state, 1.04) + label(
            339 + i * 166, 516, words)
    out += counter('coin', 1110, 350, '1 250', 196, True) + counter('fan', 1110, 434, '328', 158) + progress(
        1110, 484, 220, .62)
    out += part('card', 30, 580, 420, 236) + part('ribbon', 60, 556, 360, 104) + text(
        240, 611, 'Title', 36, WHITE) + part('well', 66, 676, 348, 104) + round_button(
            'close', 430, 606, 'cream', 104, 56) + label(240, 840, 'card, ribbon, well, close')
    out += rank_row(486, 560, 680, 4, 'Lina', '48 260',
                    (5, 12, 20)) + rank_row(486, 664, 680, 2, 'Me', '47 905', (3, 10, 17), True) + label(
                        990, 784, 'list rows') + part('bubble', 486, 790, 300, 116) + text(640, 844, 'Drag me!', 32)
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
    left += [(words, laid(*paints.LISTS[name][:2]), .42)
             for words, name in (('lip gloss', 'gloss'), ('blush', 'cheek'), ('face painting', 'painting'),
                                 ('eyebrows', 'eyebrow'), ('eye colours', 'eyecolor'), ('lashes', 'eyelash'),
                                 ('eye liner', 'eyeline'), ('eye shadow', 'eyeshadow'))]
    left += [('hair', [people.cut(n) for n in range(1, 9)], .5),
             ('hair colours', [tools.hair_lock(q, i + 1) for i, q in enumerate(tools.DYES)], .56)]
    right = [('nail shapes', nail('shape', 2, 6), .46), ('polish', nail('nailcolor', 2, 12), .46),
             ('patterns', nail('pattern', 2, 12), .5), ('rings', nail('ring', 1, 12), .72),
             ('bracelets', nail('accessories', 1, 12), .42), ('nail stickers', nail('sticker', 1, 12), .46),
             ('stones', nail('rhinestones', 1, 12), .48)]
    right += [('spa', [
        tools.TOOLS[n][0]() for n in ('foam_bottle', 'cream_brush', 'cream_bowl', 'cucumber', 'spot_ring', 'swab',
                                      'nose_strip', 'steamer', 'eye_pad', 'concealer', 'perfume')
    ], .36),
              ('hair salon', [
                  tools.TOOLS[n][0]() for n in ('shampoo_1', 'shampoo_2', 'shower', 'dryer', 'foam_1', 'foam_2', 'drop')
              ], .32), ('photo stickers', [photo.sticker(n) for n in range(1, 16)], .21),
              ('contest, curtain, popups', [
                  group(body, 0, 0, k)
                  for body, k in ((shows.star_step(0, 0, False), 2), (shows.star_step(0, 0, True),
                                                                      2), (shows.star_step(0, 0, True, True), 1.7),
                                  (shows.versus(0, 0), .9), (popups.sewing_button('#FFC13B', '#CF7A10'), 1.8),
                                  (popups.sewing_button('#5FD3BF', '#17917F'), 1.8), (popups.patch('dress', -10), .84),
                                  (popups.patch('crown', 10), .84), (popups.cake(), .82), (popups.purse(), .82))
              ], .3)]
    out = rect(0, 0, w, 1180, '#F9E7DF')
    for x, rows in ((12, left), (694, right)):
        for i, (words, bodies, k) in enumerate(rows):
            step = min(66, 660 / len(bodies))
            out += text(x, 22 + i * 84, words, 15, PLUM, 'start') + ''.join(
                group(body, x + step / 2 + j * step, 60 + i * 84, k) for j, body in enumerate(bodies))
    for x, words, bodies in ((12, 'papers', small(photo.paper)), (466, 'frames', small(photo.decoration, paper)),
                             (920, 'titles', small(photo.cover, paper))):
        out += text(x, 952, words, 15, PLUM, 'start') + ''.join(
            group(body, x + 36 + j * 73, 1022, .74) for j, body in enumerate(bodies))
    return out


def street(w):
    return town.backdrop(w) + town.ground(w) + town.street() + town.car(2210, 747)


SHEETS = {'kit': (kit, 1366, 1262, 1), 'items': (items, 1366, 1090, 1), 'street': (street, town.LENGTH, HEIGHT, .5)}


def draw(name):
    """Draws one sheet into mockups/."""
    make, width, height, zoom = SHEETS[name]
    file = os.path.join(HERE, 'mockups', name + '.png')
    subprocess.run(['rsvg-convert', '--zoom', str(zoom), '-o', file], input=page(width, height, make(width)).encode(),
                   check=True)
    subprocess.run(['pngquant', '--speed', '1', '--strip', '--force', '--ext', '.png', '256', file], check=True)


if __name__ == '__main__':
    for sheet in sys.argv[1:] or SHEETS:
        draw(sheet)
