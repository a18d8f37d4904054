"""Mockups of the curtain between two scenes, of the smaller popups and of the advertisement. `python3 screens.py age` draws them."""
import math

import goods
import people
import photo
import tools
import town
from draw import *
from screens import (HEIGHT, catwalk, dance_button, grade, long_button, main_button, mask, popup, progress, rays, round_button, shop, sparkles,
                     title, town_map)


# Between two scenes -----------------------------------------------------------------

def curtain_half():
    """The left half of the curtain, 700 wide; its inner edge has a golden border. The right half is its mirror image."""
    out = rect(0, 0, 700, HEIGHT, grad('#E8487D', '#A81D54'))
    for i, x in enumerate(range(-8, 640, 58)):
        out += rect(x, 0, 24, HEIGHT, grad('#7E123C00', '#7E123C77', True)) + rect(x + 24, 0, 9, HEIGHT, '#7E123C', opacity='.3') + rect(x + 40, 0, 7, HEIGHT, '#FF9DBE', 3, opacity='.3')
    out += rect(0, 640, 700, 128, grad('#5B0F3400', '#5B0F3488')) + rect(0, 716, 700, 12, '#FFC13B') + rect(0, 728, 700, 40, grad('#F0A02E', '#CF7A10'))
    out += ''.join(rect(x, 728, 3, 40, '#8A4A0C', opacity='.35') for x in range(6, 700, 11))
    return out + rect(676, 0, 24, HEIGHT, grad('#FFE08F', '#E59B24', True)) + line('M688 8V768', '#FFF6D8', 3, stroke_dasharray='12 10')


def patch(name, turn=0):
    """An embroidered patch, 230 wide."""
    body = circle(0, 8, 112, '#5B0F34', opacity='.35') + circle(0, 0, 112, '#FFC13B') + circle(0, 0, 100, grad('#FFFDF8', '#FCE4DD')) + circle(0, 0, 88, 'none', stroke='#F17FA3', stroke_width=5, stroke_dasharray='16 11.6', stroke_linecap='round')
    return group(body + icon(name, 0, 0, 124), 0, 0, 1, turn)


def sewing_button(colour, deep, r=28):
    """A button with four holes; three of them hop while the next scene loads."""
    return circle(0, r * .17, r, deep) + circle(0, 0, r, colour) + circle(0, 0, r * .74, 'none', stroke='#FFFFFF', stroke_width=r * .09, opacity='.6') + ''.join(circle(a * r * .25, b * r * .25, r * .13, deep) for a in (-1, 1) for b in (-1, 1))


def loading(w):
    """The curtain has closed, the logo has dropped in. Both halves are stretched to meet in the middle."""
    c, k = w / 2, w / 1400
    half = lambda flip: '<g transform="%sscale(%g 1)">%s</g>' % ('translate(%g 0) ' % w if flip else '', -k if flip else k, curtain_half())
    out = half(False) + half(True) + group(patch('dress', -10), 165, 560) + group(patch('crown', 10), w - 165, 560)
    out += circle(c, 330, 420, glow('#FFD3E188', '#FFD3E100')) + picture('logo', c - 300, 222, 600)
    for i, (q, deep) in enumerate((('#FFC13B', '#CF7A10'), ('#FFF6E9', '#D9B49C'), ('#5FD3BF', '#17917F'))):
        out += oval(c - 76 + i * 76, 552, 24, 6, '#5B0F34', opacity='.35') + group(sewing_button(q, deep), c - 76 + i * 76, (492, 516, 524)[i])
    return out


# Settings --------------------------------------------------------------------------

def switch(name, x, y, on, words):
    """A switch: velvet is on, grey with the crossed picture is off."""
    return round_button(name if on else name + '_off', x, y, 'velvet' if on else 'grey', 132, 74) + text(x, y + 104, words, 27, PLUM)


def settings(w):
    c = w / 2
    frame, x = popup(w, 760, 618, 124, 'Settings', 'settings', 420, tone='white')
    switches = ''.join(switch(name, c + dx, 286, on, words) for name, dx, on, words in (('sound', -216, True, 'Sound'), ('music', 0, True, 'Music'), ('vibration', 216, False, 'Buzz')))
    places = long_button('Trophies', c - 174, 486, 324, 'honey', 'trophy', size=34) + long_button('Ranks', c + 174, 486, 324, 'honey', 'crown', size=34)
    papers = long_button('Rules', c - 174, 620, 324, 'cream', 'paper', size=34) + long_button('Privacy', c + 174, 620, 324, 'cream', 'shield', size=34)
    return title(w) + mask(w) + frame + switches + places + papers


# Age ----------------------------------------------------------------------------------

def cake():
    """A birthday cake with three candles, 230 wide."""
    out = oval(0, 96, 118, 15, '#5A1E46', opacity='.16') + oval(0, 88, 118, 15, '#FFFDF8') + oval(0, 86, 118, 13, '#EBCFC0') + oval(0, 84, 112, 11, '#FFFDF8')
    for y, w, h, a, b in ((82, 92, 66, '#F992B2', '#DE5C88'), (22, 62, 56, '#FFE9A8', '#F0B44E')):
        out += rect(-w, y - h, 2 * w, h, grad(a, b), 14) + rect(w * .3, y - h, w * .7, h, '#5A1E46', 14, opacity='.09')
        out += path('M%g %gV%gQ%g %g %g %gH%gQ%g %g %g %gV%g%sZ' % (-w, y - h + 20, y - h + 12, -w, y - h, -w + 14, y - h, w - 14, w, y - h, w, y - h + 12, y - h + 20, ''.join('q%g %g %g 0' % (-w / 6, 26 if i % 2 else 16, -w / 3) for i in range(6))), '#FFFFFF')
    out += ''.join(tools.heart(x, 62, 9, '#FFFFFF') for x in (-62, -20, 22, 64)) + ''.join(circle(x, 4, 5, '#DE3B74') for x in (-44, -14, 16, 46))
    for x, q in ((-30, '#8AD2F0'), (0, '#F4739C'), (30, '#B497E3')):
        out += rect(x - 6, -76, 12, 44, q, 4) + ''.join(rect(x - 6, v, 12, 5, '#FFFFFF', opacity='.7') for v in (-68, -54)) + circle(x, -92, 26, glow('#FFE9A8DD', '#FFE9A800')) + path('M%g -78Q%g -88 %g -106Q%g -88 %g -78Z' % (x, x - 11, x, x + 11, x), '#FFB52E') + path('M%g -80Q%g -86 %g -95Q%g -86 %g -80Z' % (x, x - 5, x, x + 5, x), '#FFF6D8')
    return out


def wheel(x, y, ages):
    """The wheel of ages: five are seen, the middle one counts."""
    out = rect(x - 118, y - 156, 236, 322, INK, 40, opacity='.18') + rect(x - 118, y - 164, 236, 322, '#FFC13B', 40) + rect(x - 106, y - 152, 212, 298, '#7E123C', 30)
    drum = rect(x - 106, y - 152, 212, 298, grad('#7E123C', '#7E123C', mid='#E8487D')) + ''.join(line('M%g %gH%g' % (x - 106, y - 3 + d, x + 106), '#5B0F34', 3, opacity='.35') for d in (-90, -30, 30, 90))
    for i, age in enumerate(ages):
        far = min(1, abs(i - 2))
        drum += text(x, y - 3 + (i - 2) * 60 + 17 + (1 - far) * 3, str(age), 46 * (1.2 - .2 * far), WHITE, opacity='%g' % (1 - .5 * far), fat=1)
    return out + inside(rect(x - 106, y - 152, 212, 298, '#000', 30), drum) + rect(x - 112, y - 37, 224, 68, 'none', 20, stroke='#FFE08F', stroke_width=7)


def age(w):
    c = w / 2
    frame, x = popup(w, 760, 566, 128, 'How old are you?', 'cake', 560, close=False)
    arrows = round_button('up', c + 218, 310, 'cream', 112, 64) + round_button('down', c + 218, 466, 'cream', 112, 64)
    return title(w) + mask(w) + frame + group(cake(), c - 244, 400, .88) + wheel(c, 392, (6, 7, 8, 9, 10)) + arrows + main_button('check', c, 676, 140) + sparkles(4, c - 340, 240, c - 150, 310, 6, '#FFC13B', 6, 13)


# Coins -----------------------------------------------------------------------------------

def purse():
    """An open purse, nearly empty; 240 wide."""
    out = oval(0, 96, 110, 14, '#5A1E46', opacity='.18') + path('M-104 -26Q-100 -66 0 -66Q100 -66 104 -26Z', '#7E123C') + oval(0, -26, 104, 26, '#5B0F34')
    out += ''.join(circle(a, b + 4, 22, '#B86A0C') + icon('coin', a, b, 46) for a, b in ((-30, -26), (14, -30)))
    body = 'M-106 -24Q0 22 106 -24Q132 60 92 92Q70 102 0 102Q-70 102 -92 92Q-132 60 -106 -24Z'
    out += path(body, grad('#F4739C', '#C92F66')) + path('M40 0Q84 -8 106 -24Q132 60 92 92Q70 102 20 102Q70 60 40 0Z', '#7E123C', opacity='.2') + line('M-96 -6Q0 34 96 -6', '#FFD0DF', 4, stroke_dasharray='13 10')
    out += path('M-108 -30Q0 20 108 -30V-14Q0 36 -108 -14Z', grad('#FFE9A8', '#EBA52C')) + circle(-13, 4, 13, '#FFD65E') + circle(13, 4, 13, '#F0A02E')
    return out + tools.heart(0, 62, 22, '#FFD0DF') + line('M-88 30Q-92 56 -78 72', '#FFD0DF', 7, opacity='.8')


def coins(w):
    """Not enough coins: the show is where they are won."""
    c = w / 2
    frame, x = popup(w, 800, 540, 140, 'Coins needed!', 'purse', 500)
    draw, *_ = town.HOUSES['house_contest']
    road = line('M%g 424Q%g 392 %g 410' % (c - 70, c - 34, c - 2), '#F17FA3', 9, stroke_dasharray='2 20') + group(icon('next', 0, 0, 54), c + 26, 416, 1, 16)
    stage_ = rays(c + 206, 390, 210, '#FFC13B', 16, 60, '.8') + group(draw(), c + 206, 510, .48)
    gold = ''.join(circle(c + 196 + a, b + 4, 24, '#B86A0C') + icon('coin', c + 196 + a, b, 50) for a, b in ((-138, 306), (138, 330), (112, 262), (-104, 258)))
    words = text(c, 586, 'Win coins in the show!', 34)
    return shop(w) + mask(w) + frame + group(purse(), c - 206, 406) + road + stage_ + gold + words + long_button('To the show!', c, 680, 400, 'velvet', 'star', 120, 40)


# Invitation -----------------------------------------------------------------------------------

def envelope_back():
    return path('M-210 0L0 -150L210 0V190Q210 210 190 210H-190Q-210 210 -210 190Z', '#E79DB2') + path('M-196 2L0 -136L196 2Z', '#F9C9D6')


def envelope_front():
    out = path('M-210 0L-14 116Q0 124 14 116L210 0V190Q210 210 190 210H-190Q-210 210 -210 190Z', grad('#FFF9F0', '#FBDDE0')) + path('M-206 202L-22 84M206 202L22 84', 'none', stroke='#F1B9C6', stroke_width=5, stroke_linecap='round')
    return out + circle(0, 116, 36, '#A81D54') + circle(0, 111, 36, grad('#F4739C', '#DE3B74')) + tools.heart(0, 112, 18, '#FFE3EA')


def envelope(body):
    """An open envelope, 420 wide; `body` looks out of it."""
    return envelope_back() + body + envelope_front()


def invitation(w):
    c = w / 2
    frame, x = popup(w, 760, 566, 128, 'Fashionista News', 'letter', 540)
    sheet = group(rect(-14, -14, photo.W + 28, photo.H + 28, '#FFFFFF', 40) + inside(rect(0, 0, photo.W, photo.H, '#000', 30), photo.theme(1) + group(people.figure(**people.TRIO[1]), photo.W / 2, photo.H + 230, 1.42)), -106, -168, 212 / photo.W)
    card = rays(c, 350, 330, '#FFC13B', 20, 60, '.75') + group(envelope(group(sheet, 0, 0, 1, -4)), c, 372, .9)
    card = inside(rect(x + 20, 210, 720, 460, '#000', 30), card)
    return town_map(w) + mask(w) + frame + card + text(c, 606, 'Be on our cover!', 36) + long_button("Let's go!", c, 690, 340, 'velvet', 'camera', 120, 42) + sparkles(6, x + 60, 230, x + 700, 540, 12, '#FFC13B', 6, 15)


# How to play ------------------------------------------------------------------------------------

def lesson(x, y, words, body):
    return part('well', x - 142, y - 150, 284, 322) + inside(rect(x - 138, y - 146, 276, 314, '#000', 26), group(body, x, y)) + text(x, y + 146, words, 32)


def how_to_play(w):
    """Three pictures: wait for the ring, tap, tap both."""
    c = w / 2
    frame, x = popup(w, 968, 560, 128, 'Dance with us!', 'music', 500, close=False, tone='white')
    night = rect(-142, -150, 284, 262, grad('#6B4A9E', '#C0588F'))
    finger = lambda x, y, size: group(icon('hand', size * .1, size * .34, size), x, y, 1, -18)
    closing = ''.join(circle(0, -18, r, 'none', stroke='#FFFFFF', stroke_width=7, opacity=o) for r, o in ((124, '.22'), (106, '.45')))
    one = night + closing + group(dance_button('fan', 0, 0, 'velvet', .98), 0, -18, .86)
    two = night + group(dance_button('fan', 0, 0, 'velvet', .62), 0, 2, .86) + group(grade(0, 0, 3, '', WHITE, '#C2245C'), 0, -58, .78) + finger(12, 26, 100)
    beam = line('M-66 -66L62 40', '#FFFFFF', 22, opacity='.28') + line('M-66 -66L62 40', '#FFE08F', 10) + line('M-66 -66L62 40', '#FFFFFF', 4)
    three = night + beam + group(dance_button('coin', 0, 0, 'honey', .62), -70, -68, .62) + group(dance_button('coin', 0, 0, 'honey', .62), 62, 42, .62) + finger(-58, -48, 84) + finger(74, 62, 84)
    return catwalk(w) + mask(w) + frame + lesson(c - 302, 386, 'Wait ...', one) + lesson(c, 386, 'Tap!', two) + lesson(c + 302, 386, 'Tap both!', three) + main_button('check', c, 672, 140)


# Rate us ------------------------------------------------------------------------------------------

def trio(x, y):
    """The three girls' heads."""
    return ''.join(people.portrait({k: v for k, v in g.items() if k in ('skin', 'hair', 'style', 'eyes', 'band', 'lips')}, x + dx, y, 128) for g, dx in zip(people.TRIO, (-120, 0, 120)))


def gold_star(x, y):
    return (path(star(46, .56), '#CF7A10', transform='translate(%g %g)' % (x, y), stroke='#CF7A10', stroke_width=12, stroke_linejoin='round')
            + path(star(46, .56), grad('#FFEFA8', '#FFC13B'), transform='translate(%g %g)' % (x, y - 7), stroke='#FFF6E0', stroke_width=9, stroke_linejoin='round'))


def tick_box(x, y):
    return rect(x - 24, y - 22, 48, 48, '#D9B49C', 14) + rect(x - 24, y - 26, 48, 48, WHITE, 14)


def rate_us(w):
    c = w / 2
    frame, x = popup(w, 800, 608, 128, 'Do you like it?', 'fan', 480, tone='white')
    heads = trio(c, 300)
    stars = ''.join(gold_star(c + dx, 440) for dx in (-236, -118, 0, 118, 236))
    ask = tick_box(c - 120, 534) + icon('check', c - 120, 532, 40) + text(c - 80, 542, "Don't ask again", 28, PLUM, 'start')
    buttons = long_button('Later', c - 172, 640, 310, 'cream', 'close') + long_button('Rate!', c + 172, 640, 310, 'velvet', 'star')
    return town_map(w) + mask(w) + frame + heads + stars + ask + buttons


# Advertisement ---------------------------------------------------------------------------------------

def ring(x, y, r, part_done, colour, width=12):
    """A ring that closes clockwise from the top."""
    a = 2 * math.pi * part_done
    return path('M%g %gA%g %g 0 %d 1 %.2f %.2f' % (x, y - r, r, r, part_done > .5, x + r * math.sin(a), y - r * math.cos(a)), 'none', stroke=colour, stroke_width=width, stroke_linecap='round')


def advert(w):
    """Plain on purpose: nothing to tap but the way out, which comes when the ring is full. A gift stands at the end of a video for a reward."""
    c = w / 2
    out = rect(0, 0, w, HEIGHT, grad('#5E4A78', '#3B2A4E')) + rect(c - 330, 206, 660, 372, '#2C1E3C', 44) + rect(c - 312, 224, 624, 336, '#7A6694', 32)
    out += circle(c, 392, 92, '#FFFFFF', opacity='.16') + icon('play', c + 6, 392, 120, 'white') + text(c, 168, 'Advertisement', 34, '#E6DAF1')
    clock = circle(w - 78, 78, 52, '#2C1E3C') + circle(w - 78, 78, 46, 'none', stroke='#FFFFFF', stroke_width=12, opacity='.2') + ring(w - 78, 78, 46, .64, '#FFFFFF') + text(w - 78, 94, '5', 44, WHITE)
    return out + clock + progress(c - 300, 624, 500, .64) + group(goods.gift_box('#F4739C'), c + 256, 640, .72)


SCREENS = {'loading': loading, 'settings': settings, 'age': age, 'coins': coins, 'invitation': invitation, 'how_to_play': how_to_play, 'rate_us': rate_us, 'advert': advert}
