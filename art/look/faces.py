"""Makeup and spa as they lie on the girls' faces: textures, masks and brushes, with the paths the game loads.

    python3 faces.py [OUT] [--only TEXT]      into content/resources when nothing else is said
    python3 faces.py --show                   draws them on the girls, into mockups/faces.jpg

Designs are drawn flat, as one sees a face from the front, in the units of people.FACE. The girls' own map, from
../girls/head.py, then lays them onto the texture. Needs Debian's python3-numpy and python3-pil; --show also what
../girls/pictures.py needs.
"""
import argparse
import io
import math
import os
import random
import subprocess
import sys
import tempfile

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))
GIRLS = os.path.join(HERE, '..', 'girls')
sys.path[:0] = [HERE, GIRLS, os.path.join(GIRLS, 'kit')]
import numpy as np
from PIL import Image

import goods
import head
import makeup
import paint
import tools
from draw import *
from motifs import motif
from town import dark, pale

SIZE = 512
ACROSS, DOWN = .0462 / 20.5, .0675 / 33.5   # metres of a face per unit of people.FACE
EYES = 1.503                                # their height; 3.5 in units
BOX = (-58, -70, 116, 140)                  # what a flat drawing covers
FINE = 11                                   # its pixels per unit


def flat(x, y):
    """A point of the 3D face in the units of the drawings."""
    return np.asarray(x) / ACROSS, 3.5 - (np.asarray(y) - EYES) / DOWN


def pixels(width, height, body, view=None):
    """A drawing as an array, its colours multiplied by alpha."""
    done = subprocess.run(['rsvg-convert'], input=page(width, height, body, view).encode(), capture_output=True, check=True)
    picture = np.asarray(Image.open(io.BytesIO(done.stdout)).convert('RGBA'), float) / 255
    picture[..., :3] *= picture[..., 3:]
    return picture


class Map:
    """Where the texels of one texture set lie on the face."""

    def __init__(self, mesh, uv):
        place, normal, covered = paint.texels(mesh, SIZE, uv)
        self.x, self.y = flat(place[..., 0], place[..., 1])
        self.front = covered * np.clip((normal[..., 2] - .08) / .22, 0, 1) * (place[..., 2] > 0)

    def lay(self, body):
        """Lays a flat drawing onto the texture."""
        picture = pixels(BOX[2] * FINE, BOX[3] * FINE, body, '%g %g %g %g' % BOX)
        x, y = (self.x - BOX[0]) * FINE - .5, (self.y - BOX[1]) * FINE - .5
        inside_ = (x > 0) & (y > 0) & (x < picture.shape[1] - 2) & (y < picture.shape[0] - 2)
        x, y = np.where(inside_, x, 0), np.where(inside_, y, 0)
        i, j = x.astype(int), y.astype(int)
        fx, fy = (x - i)[..., None], (y - j)[..., None]
        out = (picture[j, i] * (1 - fx) + picture[j, i + 1] * fx) * (1 - fy) + (picture[j + 1, i] * (1 - fx) + picture[j + 1, i + 1] * fx) * fy
        return out * (inside_ * self.front)[..., None]


def save(path, picture):
    """Writes a picture whose colours are multiplied by alpha. Clear texels keep a neighbour's colour."""
    alpha = picture[..., 3:]
    colour = np.where(alpha > .002, picture[..., :3] / np.maximum(alpha, .002), 0)
    colour = paint.spread_out(colour, alpha[..., 0] > .02, 4)
    os.makedirs(os.path.dirname(path), exist_ok=True)
    Image.fromarray((np.concatenate([np.clip(colour, 0, 1), alpha], 2) * 255 + .5).astype(np.uint8)).save(path, optimize=True)


# Lips and cheeks ----------------------------------------------------------------------------

def lip_shapes(full=1.1):
    """Both lips as path data."""
    trace = lambda points: 'M' + 'L'.join('%.2f %.2f' % p for p in zip(*flat(*points.T))) + 'Z'
    upper, lower, _ = head.lip_outlines(full)
    return trace(upper), trace(lower)


def between(colour):
    """The line between the lips."""
    x, y = flat(*head.lip_outlines()[2].T)
    return path(ribbon(list(zip(x, y)), (.05, .32, .05)), colour, opacity='.8')


def lipstick(n):
    colour = goods.LIPS[n - 1]
    upper, lower = lip_shapes()
    out = path(upper, dark(colour, .16)) + path(lower, grad(colour, dark(colour, .08)))
    if n in (3, 6, 9):  # darker towards the rim
        out = path(upper, dark(colour, .3), stroke=dark(colour, .35), stroke_width=.5) + path(lower, dark(colour, .24), stroke=dark(colour, .35), stroke_width=.5) + '<g %s>%s</g>' % (blur(.8), inside(upper, oval(0, 35.6, 6.5, 1.6, colour)) + inside(lower, oval(0, 39.6, 7, 2, pale(colour, .18))))
    out += inside(lower, '<g %s>%s</g>' % (blur(.5), oval(0, 39.6, 4.6, .75, '#FFFFFF', opacity='.5'))) + between(dark(colour, .55))
    if n in (5, 8):
        out += inside(upper + lower, glitter(n, (-11, 33, 11, 42), 46, .16, .42))
    return out


GLOSS = ('#F0486E', '#C2185B', '#F58FB0', '#FF9060', '#FFA894', '#C79AEE', '#C962C0', '#F5A040', '#F2808C', '#E880D8')  # on the lips; the bottles are brighter


def lipgloss(n):
    colour = GLOSS[n - 1]
    upper, lower = lip_shapes()
    shine = inside(lower, '<g %s>%s</g>' % (blur(.28), line('M-6 38.9Q0 40.3 6 38.9', '#FFFFFF', 1.1, opacity='.95') + oval(-4.2, 39.9, 1.1, .5, '#FFFFFF'))) + inside(upper, '<g %s>%s</g>' % (blur(.25), line('M-5.500 35.300L-2 34.500M2 34.500L5.500 35.300', '#FFFFFF', .6, opacity='.8')))
    return '<g opacity=".62">%s</g>' % (path(upper, pale(colour, .12)) + path(lower, pale(colour, .22))) + shine + (inside(upper + lower, glitter(n, (-11, 33, 11, 42), 40, .16, .4)) if n in (6, 7, 8, 10) else '')


def glitter(seed, box, n, small, big, colours=('#FFFFFF', '#FFF3B8')):
    rnd = random.Random(seed)
    return ''.join(twinkle(rnd.uniform(box[0], box[2]), rnd.uniform(box[1], box[3]), rnd.uniform(small, big), rnd.choice(colours), opacity='%.2f' % rnd.uniform(.6, 1)) for _ in range(n))


def cheek(n):
    colour = goods.CHEEKS[n - 1]
    soft_ = lambda body, r: '<g %s>%s</g>' % (blur(r), body)
    both_ = makeup.both
    if n in (2, 9):
        return '<g opacity=".72">%s</g>' % soft_(both_(lambda s: tools.heart(s * 25, 21.5, 8, colour)), .8)
    if n == 4:
        return soft_(both_(lambda s: oval(s * 25, 21, 9.5, 7.5, colour, opacity='.48')), 2.6) + both_(lambda s: tools.heart(s * 27.5, 19.5, 2.6, dark(colour, .12)))
    if n == 5:
        return '<g opacity=".72">%s</g>' % soft_(both_(lambda s: path(star(8, .56), colour, transform='translate(%g 21)' % (s * 25), stroke=colour, stroke_width=3, stroke_linejoin='round')), .9)
    if n in (3, 6):  # drawn up to the temples
        return soft_(both_(lambda s: path(smooth([(s * 17, 24), (s * 25, 17), (s * 38, 6), (s * 41, 10), (s * 35, 20), (s * 25, 27)]), colour, opacity='.58')), 2.3)
    if n == 8:  # with freckles
        rnd = random.Random(3)
        return soft_(both_(lambda s: oval(s * 24, 21, 10, 7, colour, opacity='.6')), 2.8) + ''.join(circle(x, 20 + rnd.uniform(-3.6, 4) - abs(x) * .05, rnd.uniform(.4, .75), '#A8623A', opacity='.7') for x in [rnd.uniform(-31, 31) for _ in range(46)])
    if n == 7:
        return soft_(both_(lambda s: oval(s * 25, 21, 11, 8, colour, opacity='.72')), 2.6) + both_(lambda s: glitter(4 + s, (s * 25 - 9, 13, s * 25 + 9, 26), 26, .35, .95))
    if n == 10:  # over the nose, as after a day in the sun
        return soft_(path(smooth([(-35, 18), (-24, 14), (0, 16), (24, 14), (35, 18), (28, 26), (10, 21), (-10, 21), (-28, 26)]), '#F0808A', opacity='.55'), 2.4)
    return soft_(both_(lambda s: oval(s * 25, 21, 11, 8.2, colour, opacity='.55')), 2.8)


# Eyes ---------------------------------------------------------------------------------------

def lid(s, grow=0.):
    """The upper edge of an eye from the inner to the outer corner; s is 1 for the girl's left eye."""
    ring = head.opening(240, grow)
    x, y = flat(ring[:, 0], ring[:, 1])
    a, b = int(np.argmin(x)), int(np.argmax(x))
    ring = np.roll(np.stack([x, y], 1), -a, 0)[:(b - a) % 240 + 1]
    if ring[:, 1].mean() > 3.5:
        ring = np.roll(np.stack([x, y], 1)[::-1], -(239 - a), 0)[:(a - b) % 240 + 1]
    return [(s * px, py) for px, py in ring[::4]]


def ribbon(points, widths, lift=0.):
    """A band above a line of points, `widths` thick at its beginning, middle and end."""
    n = len(points)
    upper = []
    for i, (x, y) in enumerate(points):
        (ax, ay), (bx, by) = points[max(0, i - 1)], points[min(n - 1, i + 1)]
        m = math.hypot(bx - ax, by - ay) or 1
        nx, ny = -(by - ay) / m, (bx - ax) / m
        if ny > 0:
            nx, ny = -nx, -ny
        t = i / (n - 1) * (len(widths) - 1)
        k = min(int(t), len(widths) - 2)
        w = widths[k] + (widths[k + 1] - widths[k]) * (t - k)
        upper.append((x + nx * (w + lift), y + ny * (w + lift)))
        points = points[:i] + [(x + nx * lift - (nx * .5 if not lift else 0), y + ny * lift - (ny * .5 if not lift else 0))] + points[i + 1:] if lift else points
    return 'M' + 'L'.join('%.2f %.2f' % p for p in points + upper[::-1]) + 'Z'


def eyeline(n):
    colour = makeup.LINERS[n - 1]

    def side(s):
        edge = lid(s)
        x, y = edge[-1]
        wing = lambda dx, dy, thick: path('M%g %gQ%g %g %g %gQ%g %g %g %gZ' % (x - s * 3.4, y - 2.2, x + s * dx * .5, y - dy * .42, x + s * dx, y - dy, x + s * dx * .42, y - dy * .1, x - s * .6, y + thick), colour)
        thin, bold = path(ribbon(edge, (.3, .9, 1.2)), colour), path(ribbon(edge, (.4, 1.5, 2.4)), colour)
        if n == 1:
            return bold + wing(8, 6.5, .8)
        if n == 2:
            return thin + wing(3.5, 2.4, .5)
        if n == 3:
            return bold + wing(8, 6.5, .8) + line('M%g %gQ%g %g %g %g' % (x, y + 2.4, x + s * 4.5, y + 1.4, x + s * 8.4, y - 2.2), colour, .9)
        if n == 4:
            return thin + ''.join(circle(s * dx, dy, r, colour) for dx, dy, r in ((15, 17, .8), (20, 18, 1.1), (25, 17, .8)))
        if n == 5:
            return thin + path(star(2.4, .5), colour, transform='translate(%g 17.6)' % (s * 25), stroke=colour, stroke_width=.5, stroke_linejoin='round')
        if n == 6:
            return thin + tools.heart(s * 25, 17.6, 2.2, colour)
        if n == 7:
            return path(ribbon(edge, (.6, 2.2, 3.2)), colour) + wing(8, 6, .9) + ''.join(twinkle(px, py - 1.2, .85, '#FFFFFF') for px, py in edge[3::5])
        if n == 8:
            return thin + wing(5, 3.6, .5) + line('M' + 'L'.join('%.2f %.2f' % (px, py - 3.6) for px, py in edge[5:]), colour, .7)
        if n == 9:
            return bold + wing(9.5, 8, .8) + path('M%g %gL%g %gL%g %gZ' % (x - s * .6, y + .6, x + s * 7.6, y - .6, x - s * .8, y + 2.6), colour)
        return line(smooth([(px, py - 1.6 - (1.5 if i % 2 else 0)) for i, (px, py) in enumerate(edge[::3])], closed=False), colour, .95)
    return makeup.both(side)


def eyeshadow(n):
    colours = makeup.SHADOWS[n - 1]

    def side(s):
        edge, top = lid(s), lid(s, .0135)
        x, y = edge[-1]
        wide = n in (3, 6, 9)
        area = [(px, py + .4) for px, py in edge] + [(x + s * (8 if wide else 4), y - (7 if wide else 4))] + top[::-1]
        shape = 'M' + 'L'.join('%.2f %.2f' % p for p in area) + 'Z'
        x0, x1 = s * 7, s * 37
        if len(colours) == 4:
            fill = ''.join(rect(min(s * (6 + i * 8), s * (14.5 + i * 8)), -26, 8.6, 40, q) for i, q in enumerate(colours))
        elif n % 3 == 2:  # light below, deep in the crease
            fill = rect(-44, -26, 88, 40, colours[0]) + path('M' + 'L'.join('%.2f %.2f' % (px, py - 1.4) for px, py in lid(s, .0065)) + 'L%g -30L%g -30Z' % (s * 44, s * 4), colours[1])
        else:  # light inside, deep outside
            fill = rect(min(x0, x1), -26, 30, 40, grad(*(colours if s > 0 else colours[::-1]), True)) + rect(min(s * 36, s * 46), -26, 10, 40, colours[1])
        body = '<g %s>%s</g>' % (blur(.9), inside(shape, fill))
        return '<g opacity=".82">%s</g>' % body + (inside(shape, glitter(n * 2 + s, (min(x0, x1), -16, max(x0, x1), 2), 70, .25, .8)) if n in (2, 4, 7, 8, 10) else '')
    return makeup.both(side)


def eyelash(n):
    """Lashes unrolled, 512 x 128: the girl's right eye on the left, upper lashes above, outer corners in the middle."""
    count, length, lean, thick, colour, tip = makeup.LASHES[n - 1]
    out = ''
    for s in (1, -1):
        spot = lambda t, h, upper=True: (256 - s * 256 * (1 - t), 85 - 82 * h if upper else 126 - 36 * h)  # t runs from the inner corner, h from the lid

        def strand(root, high, half, upper=True):
            left, right = [], []
            for i in range(7):
                h = high * i / 6
                t, w = root + (.03 + .05 * lean) * (i / 6) ** 1.7, half * (1 - i / 6) ** .75
                left.append(spot(t - w, h, upper))
                right.append(spot(t + w, h, upper))
            return path('M' + 'L'.join('%.1f %.1f' % p for p in left + right[::-1]) + 'Z', colour)
        band = [spot(t, h * thick / 3.4) for t, h in ((0, .05), (.08, .12), (.35, .20), (.75, .28), (.93, .32), (1, .08))]
        out += path('M%.1f 87L%sL%.1f 87Z' % (spot(0, 0)[0], 'L'.join('%.1f %.1f' % p for p in band), spot(1, 0)[0]), colour)
        for i in range(count):
            t = .16 + .78 * (i + .5) / count
            high = (.46 + .54 * t) * min(1, length / 28)
            out += strand(t, high, thick * .0062)
            if tip:
                x, y = spot(t + .03 + .05 * lean, high * .95)
                out += circle(x, y, 6, '#FFC13B') if tip == 'dot' else motif(tip, x, y, 18)
        out += ''.join(strand(t, .55 + .3 * t, thick * .0034, False) for t in (.60, .69, .78, .87))
    return out


def eyebrow(n):
    """The pair of brows, 256 x 64, thick ends in the middle."""
    colour = makeup.BROWS[n - 1]
    rise, thick, tail = ((20, 11, 4), (28, 9, 2), (12, 13, 7), (34, 8, 1), (18, 15, 5), (24, 6, 2), (8, 10, 6), (30, 12, 2), (16, 9, 3), (22, 11, 1))[n - 1]
    half, bow, end = thick * .86 + 2.5, (rise - 20) * .5, tail * .9
    out = ''
    for s in (1, -1):
        x = lambda t: 128 + s * t * 128
        top = [(x(.05), 33 - half * .6), (x(.2), 32 - half * .95 - bow * .3), (x(.5), 32 - half * .9 - bow), (x(.8), 33 - half * .45 - bow * .4), (x(.985), 35)]
        low = [(x(.8), 33 + half * .3 - bow * .4 + end * .3), (x(.5), 32 + half * .62 - bow), (x(.2), 33 + half * .95 - bow * .3), (x(.05), 34 + half * .7)]
        shape = smooth(top + low, tension=.8)
        hairs = ''.join(line('M%.1f %.1fL%.1f %.1f' % (x(t), 33 + half * .8, x(t + .075), 33 - half * .9 - bow * t), dark(colour, .3) if i % 2 else pale(colour, .14), 2, opacity='.5') for i, t in enumerate([k / 22 for k in range(1, 20)]))
        out += '<g %s>%s</g>' % (blur(.9), path(shape, colour)) + inside(shape, hairs)
    return out


def eyecolor(n):
    """One eyeball, 256 x 256, the iris in its middle."""
    return rect(0, 0, 256, 256, '#FBFAFB') + rect(0, 0, 256, 150, grad('#C4ACBF', '#C4ACBF00')) + group(makeup.iris(n, 52.5), 128, 128)


# Spa ------------------------------------------------------------------------------------------

def marks(places, draw):
    """Things at places of the texture itself, given as u and v."""
    return ''.join(group(draw(i), u * SIZE, (1 - v) * SIZE) for i, (u, v) in enumerate(places))


POUCHES = ((.3008, .5078), (.627, .506))
SPOTS = ((.2773, .4648), (.3203, .4805), (.627, .457), (.6797, .4785))


def smudges(seed, colour, n, big, alpha, soft_=1.1):
    """Soft patches, spread evenly over the face."""
    rnd = random.Random(seed)
    out = ''
    for i in range(n):
        r, a = math.sqrt((i + .6) / n), i * 2.4 + seed
        x, y = 37 * r * math.cos(a), 46 * r * math.sin(a) - 2
        out += path(smooth([(x + rnd.uniform(.5, 1) * big * math.cos(b), y + rnd.uniform(.5, 1) * big * .8 * math.sin(b)) for b in [k * 1.047 for k in range(6)]]), colour, opacity='%.2f' % rnd.uniform(alpha * .6, alpha))
    return '<g %s>%s</g>' % (blur(soft_), out)


def lather(seed, ground, rim_, n=460):
    """Foam or cream all over, to be painted where the tool goes."""
    rnd = random.Random(seed)
    return rect(0, 0, SIZE, SIZE, ground) + ''.join(circle(rnd.uniform(0, SIZE), rnd.uniform(0, SIZE), r, '#FFFFFF', stroke=rim_, stroke_width=1.6, opacity='.9') for r in [rnd.uniform(5, 17) for _ in range(n)])


def textures():
    """Path, texture set (1, 2, or a size of its own) and drawing of everything on the face."""
    for name, set_, draw in (('cheek/cheek', 1, cheek), ('lipgloss/lipgloss', 1, lipgloss), ('lipstick/lipstick', 1, lipstick), ('painting/painting', 1, lambda n: makeup.PAINTINGS[n - 1]()),
                             ('eyeshadow/eyeshadow', 2, eyeshadow), ('eyeline/eyeline', 2, eyeline), ('eyelash/eyelash', (512, 128), eyelash), ('eyebrow/eyebrow', (256, 64), eyebrow), ('eye/eyecolor', (256, 256), eyecolor)):
        for n in range(1, 11):
            yield 'texture/%s_%03d' % (name, n), set_, draw, n
    around = lambda n: makeup.both(lambda s: path(smooth([(s * 3, 10), (s * 3, -12), (s * 12, -22), (s * 30, -24), (s * 49, -16), (s * 50, 4), (s * 38, 16), (s * 20, 18)]), '#FFFFFF'))
    yield 'mask/lipstick_mask', 1, lambda n: ''.join(path(d, '#FFFFFF', stroke='#FFFFFF', stroke_width=1.4, stroke_linejoin='round') for d in lip_shapes()), 0
    yield 'mask/lipgloss_mask', 1, lambda n: ''.join(path(d, '#FFFFFF', stroke='#FFFFFF', stroke_width=1.4, stroke_linejoin='round') for d in lip_shapes()), 0
    yield 'mask/cheek_mask', 1, lambda n: path(smooth([(-48, 4), (-30, 8), (-12, 11), (0, 10), (12, 11), (30, 8), (48, 4), (46, 26), (30, 35), (14, 30), (0, 25), (-14, 30), (-30, 35), (-46, 26)]), '#FFFFFF'), 0
    yield 'mask/Eyeshadow_mask', 2, around, 0
    yield 'mask/eyeline_mask', 2, around, 0
    yield 'mask/Eyelash_mask', (512, 128), lambda n: rect(0, 0, 512, 128, '#FFFFFF'), 0
    yield 'brush/brush', (64, 64), lambda n: circle(32, 32, 32, glow('#FFFFFFC8', '#FFFFFF00')), 0
    yield 'nail_brush', (64, 64), lambda n: circle(32, 32, 32, glow('#FFFFFF', '#FFFFFF00')) + circle(32, 32, 20, '#FFFFFF'), 0
    # what the spa finds on a face, and what it puts there
    yield 'Spa/cleanser_002', 1, lambda n: smudges(2, '#A07C62', 15, 8, .36, 1.9), 0
    yield 'Spa/mask_004', 1, lambda n: smudges(7, '#D98A86', 18, 7, .30), 0
    yield 'Spa/noseStrip_001', 1, lambda n: ''.join(circle(x, y, r, '#5A3A34', opacity='.62') for x, y, r in ((0, 14, .7), (-2.6, 16, .6), (2.4, 17, .7), (-.6, 19, .65), (-4, 19.5, .6), (3.8, 20.5, .6), (1.6, 21.6, .55), (-2, 22, .55), (0, 10.5, .5), (2.8, 13, .5))), 0
    yield 'Spa/steam_001', 1, lambda n: smudges(11, '#C7B79A', 16, 6.5, .32), 0
    yield 'Spa/pouch_001', (512, 512), lambda n: '<g %s>%s</g>' % (blur(5), marks(POUCHES, lambda i: path('M-34 -9Q0 11 34 -9Q24 19 0 20Q-24 19 -34 -9Z', '#8E6A9E', opacity='.62'))), 0
    yield 'Spa/concealer', (512, 512), lambda n: '<g %s>%s</g>' % (blur(1.2), marks(SPOTS, lambda i: circle(0, 0, 6, '#A8583F', opacity='.6') + circle(8, 7, 3.6, '#A8583F', opacity='.5') + circle(-8, 5, 3, '#A8583F', opacity='.5'))), 0
    yield 'Spa/pimple_001', (64, 64), lambda n: circle(32, 32, 30, glow('#E0484E', '#E0484E00')) + circle(32, 32, 17, glow('#F27A74', '#DE4A50')) + circle(31, 29, 6.5, '#FFF3D8'), 0
    yield 'Spa/pimple_002', (64, 64), lambda n: circle(32, 32, 30, glow('#F08A86', '#F08A8600')) + circle(32, 32, 14, '#F0918C'), 0
    yield 'Spa/foam', (512, 512), lambda n: lather(3, '#F4FBFE', '#BFDFEE'), 0
    yield 'Spa/cream', (512, 512), lambda n: rect(0, 0, SIZE, SIZE, '#DDF7EE') + ''.join(path('M-20 %gQ64 %g 128 %gT256 %gT384 %gT540 %g' % (y, y - 22, y, y, y, y), 'none', stroke=q, stroke_width=9, opacity='.75') for y, q in zip(range(-10, 530, 17), ('#FFFFFF', '#BFEADC') * 16)), 0
    yield 'Spa/water', (512, 512), lambda n: ''.join(group(tools.drop(r), x, y) for x, y, r in [(random.Random(i).uniform(10, 500), random.Random(i + 99).uniform(10, 500), random.Random(i + 7).uniform(.3, .8)) for i in range(120)]), 0


def show(maps):
    """All designs on the girls, drawn as the game draws them: number n of every list together, then the paintings with the glosses."""
    import build
    import pictures
    made = {name: maps[set_].lay(draw(n)) if set_ in maps else pixels(*set_, draw(n)) for name, set_, draw, n in textures() if name.startswith('texture/')}
    if not os.path.exists(pictures.LOOK):
        subprocess.run(['g++', '-O2', '-std=c++20', '-I/usr/include/stb', os.path.join(GIRLS, 'look', 'look.cpp'), '-o', pictures.LOOK, '-lepoxy'], check=True)
    u, v = np.meshgrid((np.arange(SIZE) + .5) / SIZE, 1 - (np.arange(SIZE) + .5) / SIZE)
    eyes = head.eye_region(np.stack([u, v], -1)) * SIZE
    column, row = np.clip(eyes[..., 0], 0, SIZE - 1).astype(int), np.clip(SIZE - eyes[..., 1], 0, SIZE - 1).astype(int)
    over = lambda below, above: below * (1 - above[..., 3:]) + above[..., :3]
    bare = lambda picture: np.concatenate([picture[..., :3] / np.maximum(picture[..., 3:], .002), picture[..., 3:]], 2)
    hair = ('hair_003_003', 'hair_004_004')
    with tempfile.TemporaryDirectory() as build.OUT:
        rows = []
        for k in range(20):
            n, girl = k % 10 + 1, build.GIRLS[k % 3 + 1]
            get = lambda kind, file: made['texture/%s/%s_%03d' % (kind, file, n)]
            shape = head.face_mesh(**girl.get('shape', {}))
            face = head.paint_face(shape, girl['skin'], **girl['face'])
            lash, brow, eye = head.paint_lashes(), head.paint_brows(girl['brows']), head.paint_eye(*girl['eyes'])
            if k < 10:
                face = over(over(face, get('cheek', 'cheek')), get('lipstick', 'lipstick'))
                face = over(over(face, get('eyeshadow', 'eyeshadow')[row, column]), get('eyeline', 'eyeline')[row, column])
                lash, brow, eye = bare(get('eyelash', 'eyelash')), bare(get('eyebrow', 'eyebrow')), get('eye', 'eyecolor')[..., :3]
            else:
                face = over(over(face, get('painting', 'painting')), get('lipgloss', 'lipgloss'))
            paint_on = dict(alpha='BLEND', rim=0, wrap=1)
            build.save('face_%d' % k, [(shape, 'Head', dict(name='Head', pixels=face, **build.SKIN)), (head.eyeballs(), 'EyeBall', dict(name='EyeBall', pixels=eye, wrap=.9, rim=0, gloss=0., shade=(.86, .82, .88))),
                                       (head.brows(), 'EyeBrow', dict(name='EyeBrow', pixels=brow, **paint_on)), (head.lashes(), 'Eyelash', dict(name='Eyelash', pixels=lash, double=True, **paint_on))])
            rows.append(['--girl', str((k % 5 - 2) * .26), '0', 'rest', '0', os.path.join(GIRLS, 'out', 'player_02.glb'), os.path.join(build.OUT, 'face_%d.glb' % k)]
                        + [os.path.join(GIRLS, 'out', item + '.glb') for item in ('body_00%d' % (k % 3 + 1), hair[k // 10], 'top_001')])
        sheet = Image.new('RGB', (1300, 4 * 330))
        for i in range(4):
            shot = os.path.join(build.OUT, 'row.png')
            subprocess.run([pictures.LOOK, shot, '1300', '330', '--lens', '7', '--look', '0', '0', '2.75', '0', '1.497', '0'] + sum(rows[i * 5:i * 5 + 5], []), check=True)
            sheet.paste(Image.open(shot).convert('RGB'), (0, i * 330))
    sheet.save(os.path.join(HERE, 'mockups', 'faces.jpg'), quality=84, optimize=True)


def main():
    ask = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    ask.add_argument('out', nargs='?')
    ask.add_argument('--only', default='')
    ask.add_argument('--show', action='store_true')
    told = ask.parse_args()
    if not told.show:
        told.out = told.out or os.path.join(HERE, '..', '..', 'content', 'resources')
    mesh = head.face_mesh()
    mesh = mesh.keep_faces((mesh.uv[..., 0] < .93).all(1))  # without ears and the inside of the mouth
    maps = {1: Map(mesh, mesh.uv), 2: Map(mesh, mesh.uv2)}
    if told.show:
        show(maps)
    for name, set_, draw, n in textures() if told.out else ():
        if told.only in name:
            save(os.path.join(told.out, name + '.png'), maps[set_].lay(draw(n)) if set_ in maps else pixels(*set_, draw(n)))


if __name__ == '__main__':
    main()
