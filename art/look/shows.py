"""Mockups of what follows the catwalk and of the cover shoot's beginning. `python3 screens.py vote` draws them."""
import random

import people
import photo
import town
from draw import *
from screens import (HEIGHT, beams, contest, dance_button, event_picture, grade, girl, hand, hud, long_button, main_button, mask, popup, rays, round_button,
                     sparkles, stage, studio)

LEFT = (dict(skin='fair', hair='blonde', style='pony', eyes='blue', pose='hip', outfit='sport', tone=('#F992B2', '#DE3B74', '#A81D54')),
        dict(skin='brown', hair='black', style='puffs', eyes='brown', pose='wave', outfit='street', tone=('#FFE08F', '#FFB52E', '#CF7A10'), trim='#DE3B74', shoes='#FFB52E'),
        dict(skin='tan', hair='plum', style='short', eyes='green', pose='pose', outfit='sport', tone=('#86E0CF', '#2CB7A2', '#13836F')))
RIGHT = (dict(skin='tan', hair='copper', style='plaits', eyes='green', pose='pose', outfit='party', tone=('#B9E6F7', '#5DB9DE', '#2C7FA8'), trim='#FFE08F', shoes='#2C7FA8'),
         dict(skin='deep', hair='black', style='bun', eyes='hazel', pose='hip', outfit='gown', tone=('#DCCBFA', '#9B7AD6', '#5E3F9C'), trim='#FFE08F', shoes='#9B7AD6'),
         dict(skin='fair', hair='rose', style='bob', eyes='blue', pose='wave', outfit='party', tone=('#FFD9A8', '#FF9E6B', '#D9642F'), trim='#FFFFFF', shoes='#D9642F'))


def trio(looks, x, y, k, gap=112, cheer=False):
    """Three girls side by side, the middle one in front."""
    one = lambda i, dx, dy, q: group(people.figure(**{**looks[i], **({'pose': 'cheer'} if cheer else {})}), x + dx, y + dy, q)
    return one(0, -gap, -26, k * .94) + one(2, gap, -26, k * .94) + one(1, 0, 0, k)


def spot(x, y, rx, colour='#FFE9B8'):
    """A round light on the floor."""
    return oval(x, y + 14, rx, 40, '#2C1038', opacity='.35') + oval(x, y + 6, rx, 38, '#B4346A') + oval(x, y, rx, 38, grad('#FFF3DC', colour)) + oval(x, y, rx - 15, 29, 'none', stroke='#F17FA3', stroke_width=3, stroke_dasharray='12 9')


def show_ribbon(c, top, width, words):
    """The ribbon with a show's name."""
    return part('ribbon', c - width / 2, top, width, 104) + icon('star', c - width / 2 + 92, top + 42, 46, 'white') + text(c + 26, top + 55, words, 34, WHITE)


# Vote -------------------------------------------------------------------------

def star_step(x, y, lit, last=False):
    """One vote of the star bar; the last one is the big star."""
    r = 42 if last else 30
    fill, rim_ = (grad('#FFEFA8', '#FFC13B'), '#CF7A10') if lit else (grad('#F6E2D5', '#E8CBB8'), '#CFA78E')
    out = path(star(r, .56), rim_, transform='translate(%g %g)' % (x, y + 6), stroke=rim_, stroke_width=11, stroke_linejoin='round')
    out += path(star(r, .56), fill, transform='translate(%g %g)' % (x, y), stroke='#FFF6E0' if lit else '#FFFFFF', stroke_width=8, stroke_linejoin='round')
    return out + (path(star(r * .52, .56), '#FFF6D0', transform='translate(%g %g)' % (x - 1, y - 1), opacity='.85') if lit else '')


def star_bar(x, y, lit):
    """Five votes on a thread."""
    out = part('row', x - 290, y - 46, 590, 88) + line('M%g %gH%g' % (x - 234, y - 3, x + 226), '#F17FA3', 6, stroke_dasharray='15 12')
    return out + ''.join(star_step(x - 226 + i * 102, y - 4, i < lit) for i in range(5)) + star_step(x + 270, y - 8, lit > 4, True)


def versus(x, y, k=1):
    """Which trio is it to be?"""
    out = path(star(92, .72, 12, -90), '#A81D54', transform='translate(0 8)', stroke='#A81D54', stroke_width=8, stroke_linejoin='round') + path(star(92, .72, 12, -90), grad('#FFE99E', '#FFB52E'), stroke='#FFF6E0', stroke_width=8, stroke_linejoin='round')
    return group(out + text(0, 26, 'VS', 74, WHITE, outline='#A81D54', width=8, fat=3), x, y, k)


def share(x, y, number, win):
    """What the audience says about a trio."""
    return text(x, y, '%d%%' % number, 84 if win else 64, WHITE, outline=VELVET if win else '#7A6676', width=9, fat=3)


def right_guess(x, y):
    """The badge of a right guess."""
    return rays(x, y, 120, '#FFE99E', 16, 30, '.95') + part('round', x - 58, y - 54, 116, 116, 'honey') + icon('crown', x, y - 1, 72)


def vote(w, cast=False):
    """Two trios of rivals; the player taps the one she thinks the audience likes best."""
    c = w / 2
    back, floor = stage(w, c)
    d = min(330, c - 200)
    scene = soft(back, 1.6) + floor + beams(c, ((-d - 60, -d), (d + 60, d)), 170, '#FFF3C9', 640)
    scene += spot(c - d, 612, 190) + spot(c + d, 612, 190) + trio(LEFT, c - d, 622, .7, cheer=cast) + trio(RIGHT, c + d, 622, .7)
    title = show_ribbon(c, 96, 420, 'Basketball')
    bar = star_bar(c, 708, 3 if cast else 2)
    out = scene + title + bar + hud('home')
    if not cast:
        return out + versus(c, 410) + ''.join(main_button('crown', c + s * d, 596, 150) for s in (-1, 1)) + round_button('next', w - 68, 690, 'cream', 104, 56) + hand(c - d + 14, 606)
    coins = ''.join(circle(c - d + dx, 300 + dy + 3, 24, '#B86A0C') + icon('coin', c - d + dx, 300 + dy, 48) for dx, dy in ((-176, 90), (-60, 168), (66, 120), (170, 60)))
    return out + right_guess(c - d - 138, 594) + share(c - d + 30, 622, 57, True) + share(c + d, 618, 43, False) + coins + sparkles(4, c - d - 190, 330, c - d + 190, 560, 12, '#FFF6D0', 8, 20) + round_button('next', w - 68, 690, 'cream', 104, 56)


# What the dance is played with ------------------------------------------------------

def ring():
    """The ring that closes around a dance button, 104 at its widest."""
    return circle(0, 0, 104, 'none', stroke='#FFFFFF', stroke_width=10) + circle(0, 0, 110, 'none', stroke='#5B1744', stroke_width=2, opacity='.35')


def halo():
    """The ground of a dance button. The yellow band is where the ring is perfect."""
    return circle(0, 0, 104, '#FFFFFF', opacity='.14') + circle(0, 0, 62, 'none', stroke='#FFD65E', stroke_width=12, opacity='.6')


def ray():
    """The light between the halves of a double button."""
    return line('M-222 0H222', '#FFFFFF', 30, opacity='.28') + line('M-230 0H230', '#FFE08F', 14) + line('M-232 0H232', '#FFFFFF', 5)


def grade_stars(lit):
    return group(grade(0, 50, lit, '', WHITE, '#C2245C' if lit else '#7A6676'), 0, 0)


def lesson_picture(n):
    """What to do with the ring: wait, tap, tap both. 276 x 258."""
    night = rect(-138, -129, 276, 258, grad('#6B4A9E', '#C0588F'))
    finger = lambda x, y, size: group(icon('hand', size * .1, size * .34, size), x, y, 1, -18)
    if n == 1:
        body = ''.join(circle(0, 0, r, 'none', stroke='#FFFFFF', stroke_width=7, opacity=o) for r, o in ((124, '.22'), (106, '.45'))) + group(dance_button('fan', 0, 0, 'velvet', .98), 0, 0, .86)
    elif n == 2:
        body = group(dance_button('fan', 0, 0, 'velvet', .62), 0, 20, .86) + group(grade(0, 0, 3, '', WHITE, '#C2245C'), 0, -40, .78) + finger(12, 44, 100)
    else:
        beam = line('M-66 -48L62 58', '#FFFFFF', 22, opacity='.28') + line('M-66 -48L62 58', '#FFE08F', 10) + line('M-66 -48L62 58', '#FFFFFF', 4)
        body = beam + group(dance_button('coin', 0, 0, 'honey', .62), -70, -50, .62) + group(dance_button('coin', 0, 0, 'honey', .62), 62, 60, .62) + finger(-58, -30, 84) + finger(74, 80, 84)
    return inside(rect(-138, -129, 276, 300, '#000', 26), night + body)


def visited(been):
    """Whether the girls were in a salon before the show."""
    if been:
        return circle(0, 3, 29, VELVET_DEEP) + circle(0, 0, 29, VELVET) + icon('check', 0, 0, 42, 'white')
    return circle(0, 0, 28, '#F3DFD2') + circle(0, 0, 26, 'none', stroke='#D9B49C', stroke_width=4, stroke_dasharray='9 7.3', stroke_linecap='round')


def host():
    """Who leads through the evening."""
    return people.portrait(dict(skin='brown', hair='plum', style='curls', eyes='green'), 0, 0, 164, '#CDEFE6', '#7D5DBB')


def editor():
    """Who makes the magazine, and helps in the photo studio."""
    return people.portrait(dict(skin='tan', hair='chestnut', style='bun', eyes='green', band='#2CB7A2'), 0, 0, 164, '#CDEFE6', '#7D5DBB')


def heads():
    """The three girls, who have been in a show."""
    return ''.join(people.portrait({k: v for k, v in g.items() if k in ('skin', 'hair', 'style', 'eyes', 'band', 'lips')}, dx, dy, size) for g, dx, dy, size in ((people.TRIO[0], -176, 20, 176), (people.TRIO[2], 176, 20, 176), (people.TRIO[1], 0, 0, 212)))


def vote_card(kind):
    """A card of the party vote, 140 x 170: a heart wins fans, a cross takes a step back. The first one shows a hand."""
    tone, rim_ = (('#FFF3F6', '#FFD0DF'), VELVET) if kind != 'dislike' else (('#F1EBEF', '#D5C8D0'), '#7A6676')
    out = rect(-62, -73, 124, 154, '#2C1038', 26, opacity='.25') + rect(-62, -77, 124, 154, rim_, 26) + rect(-54, -69, 108, 138, grad(*tone), 19)
    if kind == 'dislike':
        return out + icon('close', 0, 0, 84, 'grey')
    return out + icon('fan', 0, -4, 92) + (hand(22, 34, 76) if kind == 'guide' else '')


# Result -----------------------------------------------------------------------

def review_row(x, y, name, been, done=False):
    """One activity before the show: its sign, whether the girls have been there, and a star when it was done to the end."""
    out = part('row', x, y - 44, 268, 88) + icon(name, x + 52, y - 3, 64)
    if been:
        out += circle(x + 146, y - 1, 29, VELVET_DEEP) + circle(x + 146, y - 4, 29, VELVET) + icon('check', x + 146, y - 4, 42, 'white')
    else:
        out += circle(x + 146, y - 3, 28, '#F3DFD2') + circle(x + 146, y - 3, 26, 'none', stroke='#D9B49C', stroke_width=4, stroke_dasharray='9 7.3', stroke_linecap='round')
    return out + (group(star_step(0, 0, True), x + 216, y - 6, .86) if done else group(path(star(26, .56), '#F3DFD2', stroke='#F3DFD2', stroke_width=6, stroke_linejoin='round'), x + 216, y - 4))


def review(w):
    """What the girls did to get ready. They stand before the panel."""
    c = w / 2
    back, floor = stage(w, c)
    scene = soft(back, 1.6) + floor
    card = part('card', c - 440, 128, 880, 580) + show_ribbon(c, 104, 500, 'Well prepared!')
    rows = ''.join(review_row(c + 126, 260 + i * 92, name, been, done) for i, (name, been, done) in enumerate((('dress', True, True), ('lipstick', True, False), ('hair_style', True, False), ('steam', False, False), ('nail_color', True, False))))
    girls = spot(c - 160, 706, 250, '#FBD3DF') + girl(0, c - 292, 696, .78, pose='hip') + girl(2, c - 28, 696, .78, pose='hip') + girl(1, c - 160, 714, .84, pose='cheer')
    return scene + card + rows + girls + sparkles(3, c - 380, 200, c + 60, 640, 12, '#FFFFFF', 6, 16) + hud('home')


def column(mine, h=650):
    """A measuring tape that rises with a trio's score; its upper end is at 0, -h."""
    a, b = ('#F992B2', '#DE3B74') if mine else ('#D6C6F5', '#A98BE0')
    out = inside(rect(-118, -h, 236, h + 60, '#000', 40), rect(-118, -h, 236, h + 60, grad(a, b)) + ''.join(rect(-118, 42 - h + i * 17, 34 if i % 5 == 0 else 20, 5, '#FFFFFF', 2.5, opacity='.8') for i in range(int(h / 17))))
    return out


def rank_column(x, score, place, mine=False):
    """A trio's score, up to 610 high, with its medal on top."""
    h = score / 20000 * 610
    y = HEIGHT - h
    out = rays(x, y + 30, 210, '#FFE99E', 18, 40, '.95') if place == 1 else ''
    out += group(column(mine, h), x, HEIGHT) + part('row', x - 108, y - 42, 216, 88) + icon('rank_%d' % place, x - 106, y - 2, 108)
    return out + text(x + 28, y + 12, '{:,}'.format(score).replace(',', ' '), 38)


def result(w):
    """The three trios and their scores. The columns rise behind the girls."""
    c = w / 2
    back, floor = stage(w, c)
    d = min(330, c - 180)
    columns = rank_column(c - d, 17300, 2) + rank_column(c + d, 15480, 3) + rank_column(c, 19240, 1, True)
    mine = girl(0, c - 84, 716, .58, pose='cheer') + girl(2, c + 84, 716, .58, pose='cheer') + girl(1, c, 740, .62, pose='cheer')
    rivals = trio(LEFT, c - d, 738, .56, 78) + trio(RIGHT, c + d, 738, .56, 78)
    rnd = random.Random(8)
    paper = ''.join(rect(-6, -3, 12, 7, rnd.choice(('#FFD65E', '#F4739C', '#8AD2F0', '#B497E3', '#FFFFFF')), 2, transform='translate(%.0f %.0f) rotate(%.0f)' % (rnd.uniform(c - 300, c + 300), rnd.uniform(10, 350), rnd.uniform(0, 180))) for _ in range(46))
    hearts = ''.join(icon('fan', c + dx, dy, 54) for dx, dy in ((-190, 250), (196, 330), (-206, 420), (212, 210)))
    return soft(back, 1.6) + floor + beams(c, ((-430, -110), (430, 110))) + columns + rivals + mine + paper + hearts + hud('home')


def won(w):
    """The last word of a contest. Nobody has lost: the others' card says `Try again!` and shows medal 2 or 3."""
    c = w / 2
    frame, x = popup(w, 760, 566, 150, 'You win!', 'crown', 440, close=False)
    heads = ''.join(people.portrait({k: v for k, v in g.items() if k in ('skin', 'hair', 'style', 'eyes', 'band', 'lips')}, c + dx, 384 + dy, size) for g, dx, dy, size in ((people.TRIO[0], -176, 20, 176), (people.TRIO[2], 176, 20, 176), (people.TRIO[1], 0, 0, 212)))
    ring = inside(rect(x + 20, 232, 720, 440, '#000', 30), rays(c, 380, 330, '#FFC13B', 20, 60, '.9')) + heads + icon('rank_1', c, 500, 118)
    return result(w) + mask(w) + frame + ring + text(c, 606, 'What a wonderful show!', 36) + main_button('check', c, 704, 132) + sparkles(5, x + 40, 240, x + 720, 560, 14, '#FFC13B', 6, 16)


# Before the show --------------------------------------------------------------

ROOMS = ('designer', 'hip_hop', 'party', 'sport', 'accessories', 'face_makeup', 'eye_makeup', 'hair_salon', 'spa', 'nail_salon')


def room_button(x, y, name):
    """A house of the street as a button, 124 x 128, its middle at x, y."""
    draw, width, *_ = town.HOUSES['house_' + name]
    return part('cell', x - 62, y - 64, 124, 128) + group(draw(), x, y + 49, min(.222, 106 / width))


def ready(w, where='contest'):
    """The show is chosen: the girls may dress and make up once more, or begin."""
    c = w / 2
    kind, name, tip = ('spring', 'Spring Break', 'Is everybody ready?')
    frame, x = popup(w, 968, 566, 128, name, 'star', 480, tone='white')
    left = rect(x + 36, 222, 212, 284, '#F17FA3', 32) + group(event_picture(kind), x + 40, 226)
    houses = ''.join(room_button(x + 342 + i % 5 * 132, 292 + i // 5 * 146, n) for i, n in enumerate(ROOMS))
    go = text(c, 574, tip, 34) + long_button('Start!', c, 676, 300, 'velvet', 'play', 124, 44)
    return contest(w) + mask(w) + frame + left + houses + go


def theme_cover(x, y, n, name, prize, film=False):
    """One magazine cover to be on, 236 wide; x, y is the middle of its upper edge."""
    out = part('card', x - 120, y, 240, 446) + group(photo.theme_card(n), x - 102, y + 18, 204 / photo.W)
    out += text(x, y + 358, name, min(27, 350 / len(name)))
    width = 90 + 15 * len(prize)
    out += part('tag_price', x - width / 2, y + 372, width, 52) + icon('coin', x - width / 2 + 28, y + 396, 42) + text(x + 20, y + 407, prize, 30)
    return out + (main_button('video', x + 68, y + 282, 88, 'mint') if film else '')


def themes(w):
    """The cover shoot begins: which cover is it to be?"""
    c = w / 2
    back = soft(studio(w, c), 5)
    cards = ''.join(theme_cover(c - 384 + i * 256, 122, i, name, '+4000' if film else '+2000', film) for i, (name, film) in enumerate((('Party Night', False), ('City Style', True), ('Beach Day', False), ('Sports Star', True))))
    words = part('bubble', c - 314, 612, 430, 116) + text(c - 99, 666, 'Pick your cover!', 34)
    return back + cards + group(editor(), c - 408, 678) + words + hand(c + 146, 356) + hud('home')


SCREENS = {'vote': vote, 'voted': lambda w: vote(w, True), 'review': review, 'result': result, 'won': won, 'ready': ready, 'themes': themes}
