"""The town: twelve houses that look like what one does in them, and the street's furniture.

Every house stands with the middle of its foot at 0, 0 and is at most 470 high.
"""
import math
import random

from draw import circle, glow, grad, group, icon, inside, line, oval, path, rect, smooth, star, twinkle
from people import mix

GLASS = ('#D9F4FA', '#86C9E3')
STONE, STONE_DEEP = '#FFF6E9', '#E9CDB6'


def dark(c, t=.25):
    return mix(c, '#5A1E46', t)


def pale(c, t=.35):
    return mix(c, '#FFFBF0', t)


def box(x, y, w, h, r=0):
    return 'M%g %gH%gQ%g %g %g %gV%gQ%g %g %g %gH%gQ%g %g %g %gV%gQ%g %g %g %gZ' % (
        x + r, y, x + w - r, x + w, y, x + w, y + r, y + h - r, x + w, y + h, x + w - r, y + h, x + r, x, y + h, x, y
        + h - r, y + r, x, y, x + r, y)


def arch(x, y, w, h):
    """An arched opening: x is its middle, y its top."""
    r = w / 2
    return 'M%g %gV%gA%g %g 0 0 1 %g %gV%gZ' % (x - r, y + h, y + r, r, r, x + r, y + r, y + h)


def wall(x, w, h, colour, shape=None, plinth=True):
    """A house front from the ground up, lit from the left."""
    d = shape or box(x - w / 2, -h, w, h)
    body = path(d, grad(pale(colour, .3), colour)) + rect(x, -h - 60, w / 2 + 4, h + 60,
                                                          grad('#5A1E4600', '#5A1E4633', True))
    if plinth:
        body += rect(x - w / 2 - 4, -20, w + 8, 20, dark(colour, .3)) + rect(x - w / 2 - 4, -23, w + 8, 5,
                                                                             pale(colour, .55))
    return inside(d, body)


def cornice(x, y, w, colour=STONE, h=16):
    return rect(x - w / 2, y + h - 3, w, 9, '#5A1E46',
                opacity='.16') + rect(x - w / 2, y, w, h, grad(colour, dark(colour, .12)), 5) + rect(
                    x - w / 2 + 6, y + 3, w - 12, 3, '#FFFFFF', 1.5, opacity='.7')


def pane(shape, x, y, w, h, lit=False, things=''):
    inner = path(shape, grad('#FFF3CF', '#FFD68C') if lit else grad(*GLASS)) + things
    inner += path('M%g %gL%g %gL%g %gL%g %gZ' % (x - w * .1, y, x + w * .12, y, x - w * .28, y + h, x - w * .5, y + h),
                  '#FFFFFF', opacity='.34')
    inner += path('M%g %gL%g %gL%g %gL%g %gZ' % (x + w * .2, y, x + w * .27, y, x - w * .12, y + h, x - w * .19, y + h),
                  '#FFFFFF', opacity='.3')
    return inside(shape, inner + rect(x - w / 2, y, w, 9, '#5A1E46', opacity='.16'))


def window(x, y, w, h, frame=STONE, kind='arch', flowers=None, bars=True, lit=False, things=''):
    """A window with its frame; x is its middle, y its top."""
    shape = arch if kind == 'arch' else lambda a, b, c, d: box(a - c / 2, b, c, d, 5)
    out = path(shape(x, y - 7, w + 14, h + 12), dark(frame, .14)) + path(shape(x, y - 8, w + 12, h + 10), frame) + pane(
        shape(x, y, w, h), x, y, w, h, lit, things)
    if bars:
        out += rect(x - 2.5, y, 5, h, frame) + rect(x - w / 2, y + h * .45, w, 5, frame)
    out += rect(x - w / 2 - 12, y + h, w + 24, 9, frame, 3) + rect(x - w / 2 - 12, y + h + 7, w + 24, 4, dark(
        frame, .25), 2)
    if flowers:
        out += flower_box(x, y + h + 1, w + 18, flowers)
    return out


def flower_box(x, y, w, colour):
    rnd = random.Random(int(x * 7 + y))
    out = ''
    for i in range(int(w / 8)):
        px = x - w / 2 + 6 + i * (w - 12) / max(1, int(w / 8) - 1)
        out += circle(px, y - rnd.uniform(0, 7), 8, ('#5DB075', '#7CC98A', '#4C9C68')[i % 3])
    for i in range(int(w / 11)):
        px = x - w / 2 + 8 + i * (w - 16) / max(1, int(w / 11) - 1)
        py = y - rnd.uniform(2, 11)
        out += circle(px, py, 4.6, colour if i % 3 else '#FFFFFF') + circle(px, py, 1.7, '#FFD65E')
    return out + rect(x - w / 2, y + 2, w, 15, '#B8744D', 4) + rect(x - w / 2, y + 2, w, 5, '#D08E63', 2.5)


def display(x, y, w, h, frame, things='', r=10):
    """A lit shop window with things on show; y is its top."""
    d = box(x - w / 2, y, w, h, r)
    return (path(box(x - w / 2 - 9, y - 8, w + 18, h + 20, r + 5), dark(frame, .22))
            + path(box(x - w / 2 - 9, y - 10, w + 18, h + 18, r + 5), frame) + pane(d, x, y, w, h, True, things))


def door(x, w, h, colour, top='arch'):
    d = arch(x, -h, w, h) if top == 'arch' else box(x - w / 2, -h, w, h, 6)
    f = arch(x, -h - 10, w + 20, h + 10) if top == 'arch' else box(x - w / 2 - 10, -h - 10, w + 20, h + 10, 10)
    pw = w / 2 - 16
    out = path(f, STONE) + inside(
        d,
        path(d, grad(colour, dark(colour, .22))) + rect(x, -h, w / 2, h, '#5A1E46', opacity='.1'))
    for s in (-1, 1):
        cx = x + s * w / 4
        g = arch(cx, -h + w * .26, pw, h * .52)
        out += pane(g, cx, -h + w * .26, pw, h * .52, True) + rect(cx - pw / 2, -h * .3, pw, h * .2, dark(colour, .1),
                                                                   4)
        out += rect(x + s * 7 - 2.5, -h * .5, 5, 20, '#FFD65E', 2.5)
    out += rect(x - 1.2, -h + 4, 2.4, h - 4, dark(colour, .45))
    return out + rect(x - w / 2 - 20, -9, w + 40, 10, STONE, 3) + rect(x - w / 2 - 20, -2, w + 40, 3, STONE_DEEP)


def awning(x, y, w, h, a, b=STONE, n=None):
    """A striped awning with a scalloped hem; y is its top."""
    n = n or max(5, int(w / 26) | 1)
    out = path('M%g %gH%gV%gH%gZ' % (x - w / 2 + 4, y + h, x + w / 2 - 4, y + h + 26, x - w / 2 + 4), '#5A1E46',
               opacity='.16')
    top, step, ts = w - 26, w / n, (w - 26) / n
    for i in range(n):
        c = a if i % 2 == 0 else b
        x0, x1, t0, t1 = x - w / 2 + i * step, x - w / 2 + (i + 1) * step, x - top / 2 + i * ts, x - top / 2 + (
            i + 1) * ts
        out += path('M%g %gL%g %gL%g %gL%g %gZ' % (t0, y, t1 + .4, y, x1 + .4, y + h, x0, y + h), grad(pale(c, .25), c))
        out += path(
            'M%g %gH%gV%gA%g %g 0 0 1 %g %gZ' % (x0, y + h, x1 + .3, y + h + 5, step / 2, step / 2, x0, y + h + 5),
            dark(c, .12))
    return out + rect(x - top / 2 - 6, y - 5, top + 12, 9, dark(a, .2), 4.5)


def sign(x, y, name, r=40, rim='#DE3B74', tilt=0):
    """A round shop sign with bulbs and an icon of the kit."""
    out = circle(x, y + 5, r, '#5A1E46', opacity='.22') + circle(x, y, r, dark(rim, .18)) + circle(
        x, y - 2, r, rim) + circle(x, y - 2, r - 8, '#FFFBF3')
    n = int(r / 3.2)
    out += ''.join(
        circle(x + (r - 4) * math.cos(k * 2 * math.pi / n), y - 2
               + (r - 4) * math.sin(k * 2 * math.pi / n), 2.3, '#FFF1B8') for k in range(n))
    return out + icon(name, x, y - 2, r * 1.22)


def mannequin(x, y, colour, trim='#FFFFFF', k=1):
    """A dress on a stand, y is the floor."""
    return group(
        rect(-2, -34, 4, 34, '#B98A63') + rect(-13, -4, 26, 4, '#B98A63', 2) + path(
            'M-9 -92Q-6 -84 0 -84Q6 -84 9 -92L14 -88Q14 -76 9 -66Q16 -44 24 -30Q0 -20 -24 -30Q-16 -44 -9 -66'
            'Q-14 -76 -14 -88Z', grad(pale(colour, .3), colour)) + rect(-9.5, -69, 19, 5, trim, 2)
        + circle(0, -96, 4, '#D9AE8C'), x, y, k)


# The houses -----------------------------------------------------------------


def nail_salon():
    c = '#FF9DAE'
    out = wall(0, 340, 330, c)
    for i, k in enumerate(('#DE3B74', '#2CB7A2', '#9B7AD6', '#FFB52E')):  # windows shaped like painted nails
        x = -111 + i * 74
        out += path(arch(x, -304, 60, 108), '#FBD3BE') + path(arch(x, -297, 44, 84), grad(pale(k, .3), k)) + line(
            'M%g -262Q%g -284 %g -289' % (x - 13, x - 12, x - 2), '#FFFFFF', 5, opacity='.75')
        out += rect(x - 34, -200, 68, 8, STONE, 3)
    out += display(
        -88, -140, 124, 92, STONE, ''.join(
            rect(-146 + i * 24, -72, 17, 22, q, 5) + rect(-142 + i * 24, -88, 9, 17, '#4A1D40', 3)
            for i, q in enumerate(('#DE3B74', '#FFB52E', '#2CB7A2', '#9B7AD6', '#F4739C')))
        + rect(-160, -50, 150, 8, '#D9AE8C'))
    out += door(82, 92, 134, '#DE3B74') + awning(0, -184, 356, 38, '#DE3B74')
    out += cornice(0, -344, 364)
    # the bottle on the roof
    out += group(
        oval(0, 0, 52, 6, '#5A1E46', opacity='.25') + path(box(-46, -78, 92, 78, 24), grad('#F992B2', '#DE3B74'))
        + path(box(6, -74, 36, 70, 18), '#A81D54', opacity='.25') + rect(-34, -64, 11, 46, '#FFFFFF', 5.5, opacity='.6')
        + rect(-20, -90, 40, 14, '#FFE08F', 4)
        + path('M-18 -90L-13 -146Q0 -152 13 -146L18 -90Z', grad('#7A3A66', '#4A1D40', True))
        + rect(-9, -138, 5, 40, '#C793B8', 2.5, opacity='.7'), -92, -344, .82)
    return out + sign(84, -374, 'nail_color', 44) + rect(80, -336, 8, 10, '#A81D54')


def spa():
    c = '#A9E3D2'
    out = wall(-124, 130, 220, c) + wall(124, 130, 220, c) + cornice(-126, -232, 142) + cornice(126, -232, 142)
    out += wall(0, 190, 280, '#D8F3E8')
    dome = 'M-104 -280Q-104 -392 0 -402Q104 -392 104 -280Z'
    out += inside(
        dome,
        path(dome, grad('#5FD3BF', '#1F9C89')) + ''.join(
            path('M0 -402Q%g -380 %g -276H%gQ%g -380 0 -402Z'
                 % (x * .8, x, x + 16, x * .8 + 12), '#FFFFFF', opacity='.2') for x in (-78, -34, 18, 62)))
    out += cornice(0, -294, 216) + rect(-5, -424, 10, 26, '#FFD65E', 4)
    # lotus
    out += group(
        ''.join(
            path('M0 0Q-17 -22 0 -46Q17 -22 0 0Z', grad('#FFE3EA', '#F58FB0'), transform='rotate(%g)' % a)
            for a in (-78, 78, -48, 48, -22, 22, 0)) + oval(0, 0, 22, 6, '#DE3B74'), 0, -420, .95)
    for x in (-126, 126):
        out += circle(x, -164, 38, STONE) + pane(
            'M%g -164A31 31 0 1 0 %g -164A31 31 0 1 0 %g -164Z' % (x - 31, x + 31, x - 31), x, -195, 62, 62)
        out += flower_box(x, -44, 96, '#F58FB0') + rect(x - 50, -104, 100, 8, '#13836F', 4, opacity='.35') + rect(
            x - 50, -88, 100, 8, '#13836F', 4, opacity='.25')
    out += ''.join(
        rect(x - 11, -216, 22, 200, grad('#FFFFFF', '#E6D6CB', True), 4) + rect(x - 16, -224, 32, 12, STONE, 4)
        + rect(x - 16, -22, 32, 14, STONE, 4) for x in (-78, 78))
    out += path('M-100 -224H100L84 -262Q0 -290 -84 -262Z', STONE)
    out += circle(0, -248, 19, '#2CB7A2') + path('M0 -262Q-13 -246 -9 -239A9.500 9.500 0 0 0 9 -239Q13 -246 0 -262Z',
                                                 '#FFFFFF')
    out += door(0, 96, 160, '#2CB7A2')
    for x, y, r in ((150, -286, 15), (176, -322, 10), (138, -340, 20), (166, -372, 8), (-150, -280, 12),
                    (-172, -314, 18), (-142, -346, 9)):
        out += circle(x, y, r, '#FFFFFF', opacity='.45') + circle(
            x, y, r, 'none', stroke='#FFFFFF', stroke_width=2.4, opacity='.9') + line(
                'M%g %gQ%g %g %g %g' % (x - r * .55, y, x - r * .5, y - r * .5, x, y - r * .55), '#FFFFFF', 2.4)
    return out


def hair_salon():
    c = '#C9B2EE'
    out = wall(0, 318, 360, c, 'M-159 0V-230Q-150 -360 0 -366Q150 -360 159 -230V0Z')
    out += window(-74, -252, 58, 66, kind='arch', flowers='#F58FB0') + window(74, -252, 58, 66, kind='arch',
                                                                              flowers='#F58FB0')
    mirror = ''.join(
        circle(x, -92, 20, '#FFFFFF') + circle(x, -92, 15, '#BFEAF5') + rect(x - 16, -62, 32, 10, '#DE3B74', 4)
        for x in (-112, -62))
    out += display(-86, -132, 120, 84, STONE, mirror) + door(82, 92, 128, '#7D5DBB') + awning(
        0, -172, 336, 36, '#7D5DBB')
    # a roof of curls
    hair = smooth([(0, -426), (-70, -424), (-138, -396), (-182, -340), (-194, -276), (-188, -214), (-204, -168),
                   (-178, -150), (-152, -176), (-158, -222), (-140, -262), (-104, -290), (-56, -300), (-8, -330),
                   (34, -304), (96, -288), (138, -262), (158, -222), (152, -176), (178, -150), (204, -168), (188, -214),
                   (194, -276), (182, -340), (138, -396), (70, -424)])
    out += path(hair, '#5A1E46', transform='translate(0 7)', opacity='.18')
    strands = ''.join(
        line(d, w, 9, opacity='.55')
        for d, w in (('M-8 -336Q-70 -396 -140 -330Q-176 -290 -172 -200', '#FFB98A'),
                     ('M-4 -346Q-60 -414 -120 -376', '#FFB98A'), ('M10 -344Q70 -396 140 -330Q176 -290 174 -200',
                                                                  '#B84A24'), ('M4 -360Q60 -418 128 -372', '#FFB98A'),
                     ('M-30 -306Q-96 -340 -150 -280', '#B84A24'), ('M40 -312Q96 -332 146 -284', '#B84A24')))
    out += inside(hair, path(hair, grad('#F8A468', '#D9642F')) + strands)
    out += group(
        rect(-54, -22, 108, 24, '#2CB7A2', 12)
        + ''.join(rect(-48 + i * 15.500, -6, 8, 44, '#2CB7A2', 4) for i in range(7))
        + rect(-46, -18, 92, 6, '#A9EADF', 3), 66, -424, 1, 14)
    bow = 'M0 0Q-44 -34 -52 -8Q-52 26 0 4Q52 26 52 -8Q44 -34 0 0Z'
    return out + group(path(bow, grad('#F4739C', '#DE3B74')) + circle(0, 1, 11, '#A81D54'), -78, -408, 1, -18) + sign(
        0, -214, 'hair_style', 36, '#DE3B74')


def photo_studio():
    c = '#2FA9A0'
    out = path(box(-64, -400, 128, 90, 20), grad('#4A2A4E', '#2F1A33')) + path(box(
        -48, -388, 96, 46, 12), grad('#FFFCEB', '#FFE9A8')) + ''.join(
            rect(-48 + i * 16, -388, 2.5, 46, '#E8C877') for i in range(1, 6))
    out += rect(98, -352, 54, 30, '#DE3B74', 12) + rect(98, -340, 54, 20, '#A81D54', 6) + rect(
        -150, -344, 60, 24, '#4A2A4E', 8)
    body = box(-186, -326, 372, 326, 40)
    out += wall(0, 372, 326, c, body) + inside(
        body,
        rect(-190, -326, 380, 56, '#FFF6E9') + rect(-190, -272, 380, 6, '#5A1E46', opacity='.14'))
    out += circle(-140, -297, 11, '#DE3B74') + circle(-140, -297, 5, '#FFD0DF') + rect(
        112, -310, 50, 26, '#4A2A4E', 8) + rect(117, -305, 40, 16, '#86E0CF', 5)
    # the lens is the big window
    out += circle(0, -172, 118, '#5A1E46', opacity='.2') + circle(0, -178, 116, grad('#FFFDF8', '#D9C3B4')) + circle(
        0, -178, 100, '#3A2440') + circle(0, -178, 88, '#5B3A63')
    lens = 'M-74 -178A74 74 0 1 0 74 -178A74 74 0 1 0 -74 -178Z'
    out += inside(
        lens,
        path(lens, glow('#D9F7FF', '#4BA7D6', .4, .35, .75))
        + group(mannequin(0, 0, '#DE3B74', '#FFC13B', 1.15), 0, -110)
        + path('M-60 -240L10 -260L-50 -110L-90 -150Z', '#FFFFFF', opacity='.28')
        + circle(34, -206, 9, '#FFFFFF', opacity='.7'))
    out += ''.join(
        rect(
            -3, -4, 6, 9, '#C9AFA0', 2, transform='translate(%.1f %.1f) rotate(%g)'
            % (108 * math.cos(math.radians(a)), -178 + 108 * math.sin(math.radians(a)), a + 90))
        for a in range(0, 360, 20))
    out += door(134, 70, 96, '#DE3B74') + door(-134, 70, 96, '#DE3B74')
    return out + twinkle(62, -372, 20, '#FFFFFF') + twinkle(-70, -404, 12, '#FFFFFF')


def lipstick_tower(x, h, colour):
    t = -h
    out = path('M%g %gV%gQ%g %g %g %gV%gZ' % (x - 26, t + 104, t + 34, x - 24, t + 8, x + 26, t, t + 104),
               grad(pale(colour, .25), colour))
    out += path('M%g %gV%gQ%g %g %g %gV%gZ' % (x + 6, t + 104, t + 16, x + 14, t + 4, x + 26, t, t + 104),
                dark(colour, .35), opacity='.3') + line('M%g %gV%g' %
                                                        (x - 14, t + 42, t + 88), '#FFFFFF', 6, opacity='.55')
    out += rect(x - 32, t + 100, 64, 40, grad('#FFE9A8', '#EBA52C'), 6) + rect(x - 32, t + 112, 64, 5, '#CF7A10',
                                                                               opacity='.5')
    return out


def face_studio():
    c = '#F7B7C6'
    out = ''
    for x in (-146, 146):
        out += lipstick_tower(x, 446, '#DE3B74') + wall(x, 82, 310, '#7A3A66') + window(
            x, -264, 36, 76, kind='arch') + window(x, -146, 36, 76, kind='arch') + cornice(x, -316, 94, '#FFE08F', 14)
    out += wall(0, 232, 290, c) + path('M-124 -286Q-60 -300 -40 -340Q0 -372 40 -340Q60 -300 124 -286Z',
                                       grad('#F992B2', '#DE3B74')) + cornice(0, -298, 246)
    # compact mirror above the door
    out += circle(0, -330, 50, '#5A1E46', opacity='.16') + circle(0, -336, 50, grad('#FFE9A8', '#EBA52C')) + circle(
        0, -336, 40, '#FFFBF3') + icon('lipstick', 0, -336, 62)
    out += window(-62, -254, 52, 60, flowers='#DE3B74') + window(62, -254, 52, 60, flowers='#DE3B74') + window(
        0, -254, 40, 60)
    out += display(
        -62, -130, 82, 82, STONE, ''.join(
            rect(-92 + i * 25, -74, 12, 26, '#4A1D40', 3) + rect(-90 + i * 25, -90, 8, 17, q, 3)
            for i, q in enumerate(('#DE3B74', '#FF8A5E', '#B4477E'))))
    return out + door(50, 80, 128, '#DE3B74') + awning(0, -170, 240, 34, '#F4739C')


def eye_studio():
    c = '#8FD0EC'
    front = 'M-170 0V-250C-162 -330 -84 -372 0 -372C84 -372 162 -330 170 -250V0Z'
    out = wall(0, 340, 372, c, front)
    out += line('M-165 -250C-158 -326 -84 -366 0 -366C84 -366 158 -326 165 -250', '#7D5DBB', 22) + line(
        'M-157 -268C-144 -324 -84 -354 -20 -361', '#DCCBFA', 5, opacity='.8')
    eye = 'M-116 -226Q-60 -306 0 -306Q60 -306 116 -226Q60 -166 0 -166Q-60 -166 -116 -226Z'
    lid = 'M-130 -224Q-66 -334 0 -334Q66 -334 130 -224L116 -226Q60 -272 0 -272Q-60 -272 -116 -226Z'
    out += path(eye, '#FFFFFF') + inside(
        eye,
        circle(0, -232, 56, grad('#1D8F87', '#74DCCB')) + circle(0, -232, 56, 'none', stroke='#13655C', stroke_width=4)
        + circle(0, -232, 25, '#2E1226') + circle(-20, -246, 14, '#FFFFFF')
        + circle(19, -212, 7, '#FFFFFF', opacity='.85'))
    out += path(lid, grad('#C9AEF2', '#9B7AD6')) + line(
        'M-84 -276Q-40 -318 0 -320Q30 -320 56 -304', '#EBDFFF', 5, opacity='.8') + line(
            'M-122 -222Q-60 -273 0 -273Q60 -273 122 -222', '#4A1D40', 11)
    for s in (-1, 1):
        for bx, by, tx, ty in ((118, -226, 150, -246), (98, -240, 124, -270), (72, -254, 90, -288)):
            out += path(
                'M%g %gQ%g %g %g %gQ%g %g %g %gZ' %
                (s * (bx - 7), by - 4, s * ((bx + tx) / 2), (by + ty) / 2 + 8, s * tx, ty, s *
                 ((bx + tx) / 2 + 8), (by + ty) / 2 + 12, s * (bx + 6), by + 4), '#4A1D40')
    out += twinkle(92, -318, 13, '#FFFFFF') + twinkle(-112, -306, 9, '#FFFFFF')
    pans = ''.join(
        rect(x, -92, 24, 34, q, 6)
        for x, q in ((-140, '#F4739C'), (-111, '#9B7AD6'), (-82, '#FFB52E'), (-53, '#2CB7A2')))
    return out + display(-82, -108, 126, 62, STONE, pans) + door(76, 84, 112, '#7D5DBB') + awning(
        0, -148, 352, 30, '#4BA7D6')


def bag_boutique():
    c = '#FFC24A'
    out = line('M-92 -300Q-92 -440 0 -440Q92 -440 92 -300', '#CF7A10', 26) + line(
        'M-92 -300Q-92 -440 0 -440Q92 -440 92 -300', '#F0A02E', 17) + line('M-86 -330Q-78 -424 0 -432', '#FFE9A8', 5,
                                                                           opacity='.8')
    body = 'M-150 -312H150Q166 -312 168 -296L184 -24Q186 0 170 0H-170Q-186 0 -184 -24L-168 -296Q-166 -312 -150 -312Z'
    out += wall(0, 372, 312, c, body)
    flap = 'M-166 -312H166L172 -250Q120 -168 0 -162Q-120 -168 -172 -250Z'
    out += path(flap, '#5A1E46', opacity='.17',
                transform='translate(0 8)') + path(flap, grad('#FFD978', '#F7A92F')) + line(
                    'M-160 -252Q-112 -182 0 -176Q112 -182 160 -252', '#FFF3CF', 3.5, stroke_dasharray='11 9')
    for x in (-84, 84):
        out += circle(x, -254, 34, STONE) + pane(
            'M%g -254A27 27 0 1 0 %g -254A27 27 0 1 0 %g -254Z' % (x - 27, x + 27, x - 27), x, -281, 54, 54, True)
    out += circle(0, -170, 32, '#A81D54') + circle(0, -174, 32, '#DE3B74') + circle(0, -174, 23, '#FFFBF3') + icon(
        'rhinestone', 0, -173, 36)
    jewel = circle(-124, -70, 13, 'none', stroke='#DB8514', stroke_width=5) + path(
        'M-132 -88H-116L-124 -78Z', '#8AD2F0') + mannequin(-84, -44, '#9B7AD6', k=.72)
    out += display(-108, -124, 92, 80, STONE, jewel) + display(
        108, -124, 92, 80, STONE,
        path(box(76, -78, 34, 26, 6), '#DE3B74') + line('M84 -78Q93 -96 102 -78', '#DE3B74', 4)
        + path(box(116, -72, 26, 20, 5), '#2CB7A2') + line('M121 -72Q129 -88 137 -72', '#2CB7A2', 4))
    return out + door(0, 82, 124, '#DE3B74')


def couture_house():
    c = '#F3E3D6'
    out = wall(0, 300, 322, c)
    roof = 'M-162 -318L-128 -404H128L162 -318Z'
    tiles = ''.join(
        path('M%g %gA11 11 0 0 0 %g %gZ' % (x, y, x + 22, y), '#FFFFFF', opacity='.13')
        for r, y in enumerate(range(-398, -318, 13))
        for x in range(-176 + (r % 2) * 11, 170, 22))
    out += inside(roof,
                  path(roof, grad('#8E4A78', '#5B2850')) + tiles) + cornice(0, -326, 332) + cornice(
                      0, -410, 268, '#FFE08F', 12)
    for x in (-78, 0, 78):
        out += path(arch(x, -394, 46, 66), STONE) + pane(arch(x, -386, 32, 52), x, -386, 32, 52, True)
    for x in (-94, 0, 94):
        out += window(x, -288, 48, 72, kind='arch', lit=x == 0)
    # balcony
    out += rect(-142, -204, 284, 9, STONE, 4) + ''.join(
        line('M%g -196Q%g -184 %g -174' % (x, x + (5 if i % 2 else -5), x), '#7A3A66', 3.4)
        for i, x in enumerate(range(-136, 140, 12))) + rect(-142, -176, 284, 10, STONE, 4) + rect(
            -142, -168, 284, 4, STONE_DEEP)
    out += display(-94, -138, 84, 96, STONE, mannequin(-94, -42, '#DE3B74', '#FFC13B', .95)) + display(
        94, -138, 84, 96, STONE, mannequin(94, -42, '#2CB7A2', '#FFE08F', .95)) + door(0, 74, 132, '#7A3A66')
    # the hat on the roof
    hat = oval(0, 0, 88, 15, '#A81D54') + oval(0, -4, 88, 15, grad('#F4739C', '#DE3B74')) + path(
        'M-46 -8Q-48 -52 -24 -56Q0 -48 24 -56Q48 -52 46 -8Q0 4 -46 -8Z', grad('#F992B2', '#DE3B74')) + path(
            'M-47 -20Q0 -6 47 -20L46 -6Q0 8 -46 -6Z', '#FFE08F') + group(
                path('M0 0Q-20 -18 -26 -4Q-26 12 0 2Q26 12 26 -4Q20 -18 0 0Z', '#FFF6E9'), 34, -14, .9, 8)
    return out + group(hat, 0, -412, 1, -4)


def pop_shop():
    c = '#F58B57'
    out = line('M-120 -316V-352Q-120 -372 -100 -372H100Q120 -372 120 -352V-316', '#4A2A4E', 20) + line(
        'M-110 -364H100', '#8C5C92', 5)
    body = box(-184, -320, 368, 320, 30)
    bricks = ''.join(
        rect(x, y, 30, 12, '#FFFFFF', 3, opacity='.13')
        for r, y in enumerate(range(-320, -20, 17))
        for x in range(-200 + (r % 2) * 18, 190, 36))
    out += wall(0, 368, 320, c, body) + inside(body, bricks)
    for x in (-118, 118):  # loudspeakers
        out += circle(x, -206, 62, '#5A1E46', opacity='.18') + circle(x, -211, 61, '#FFF6E9') + circle(
            x, -211, 52, '#3A2440') + circle(x, -211, 40, '#6B4672') + circle(x, -211, 26, '#3A2440') + circle(
                x, -211, 13, '#8C5C92') + path('M%g -232Q%g -254 %g -254' % (x - 34, x - 20, x), 'none',
                                               stroke='#B497E3', stroke_width=5, stroke_linecap='round', opacity='.8')
    out += rect(-44, -300, 88, 44, '#FFF6E9', 10) + rect(-38, -294, 76, 32, '#3A2440', 7) + ''.join(
        rect(-32 + i * 11, -268 - h, 7, h, q, 2)
        for i, (h, q) in enumerate(((10, '#2CB7A2'), (19, '#2CB7A2'), (13, '#FFC13B'), (22, '#FFC13B'), (15, '#DE3B74'),
                                    (8, '#DE3B74'))))
    out += ''.join(
        circle(x, -234, 9, q) + circle(x, -236, 6, '#FFFFFF', opacity='.5')
        for x, q in ((-27, '#DE3B74'), (0, '#FFC13B'), (27, '#2CB7A2')))
    shoe = lambda x, q: path('M%g -50V-68Q%g -62 %g -66Q%g -56 %g -54V-50Z' %
                             (x - 20, x - 10, x - 4, x + 6, x + 22), q) + rect(x - 20, -52, 42, 5, '#FFFFFF', 2)
    out += display(-112, -126, 110, 82, STONE,
                   shoe(-136, '#DE3B74') + shoe(-88, '#2CB7A2') + rect(-166, -46, 110, 5, '#D9AE8C'))
    out += display(112, -126, 110, 82, STONE,
                   mannequin(90, -44, '#4BA7D6', k=.8) + mannequin(134, -44, '#FFB52E', k=.8)) + door(
                       0, 84, 136, '#7D5DBB', 'flat')
    return out + awning(0, -176, 130, 26, '#7D5DBB', n=5) + group(
        path(star(34), '#FFC13B', stroke='#FFF6E9', stroke_width=7, stroke_linejoin='round'), 150, -330, 1, 14)


def party_club():
    c = '#5B4AA8'
    front = ('M-160 0V-286Q-160 -306 -140 -306H-96V-330Q-96 -350 -76 -350H76Q96 -350 96 -330V-306H140Q160 -306 160 -286'
             'V0Z')
    stars = ''.join(
        twinkle(x, y, r, '#FFF3CF', opacity='.9')
        for x, y, r in ((-134, -280, 8), (-112, -232, 6), (134, -262, 8), (-62, -330, 7), (66, -318, 8), (142, -208, 5),
                        (-142, -190, 6), (112, -292, 5), (20, -338, 5)))
    out = wall(0, 320, 350, c, front) + stars
    out += path('M-160 -306H-96M96 -306H160M-96 -350H96', 'none', stroke='#FFC13B', stroke_width=8,
                stroke_linecap='round')
    # mirror ball
    ball = 'M-52 -408A52 52 0 1 0 52 -408A52 52 0 1 0 -52 -408Z'
    tiles = ''.join(
        rect(x, y, 13, 13, q, 2) for y in range(-460, -352, 15) for x, q in ((x, random.Random(x * 31 + y).choice((
            '#F4739C', '#FFC0D4', '#8AD2F0', '#FFFFFF', '#B497E3', '#FFE08F')))
                                                                             for x in range(-54, 54, 15)))
    out += inside(ball,
                  path(ball, '#7D5DBB') + tiles + path(ball, glow('#FFFFFF99', '#4A1D4088', .34, .3, .8))) + rect(
                      -14, -362, 28, 14, '#FFC13B', 4) + twinkle(-24, -432, 20) + twinkle(34, -390, 11)
    arrow = 'M-74 -226Q-74 -252 -48 -252H48Q74 -252 74 -226Q74 -200 48 -200H-48Q-74 -200 -74 -226Z'
    out += path(arrow, '#3A2C7A') + path(arrow, 'none', stroke='#FF7FB0', stroke_width=6) + path(
        arrow, 'none', stroke='#FFD9E7', stroke_width=2) + icon('dress', 0, -226, 44) + path(
            star(11), '#FFE08F', transform='translate(-46 -226)') + path(star(11), '#FFE08F',
                                                                         transform='translate(46 -226)')
    for x in (-114, 114):
        out += window(x, -172, 56, 104, '#FF9DBE', kind='arch', lit=True, bars=False,
                      things=mannequin(x, -70, '#DE3B74' if x < 0 else '#2CB7A2', '#FFE08F', .86))
    return out + door(0, 104, 138, '#DE3B74') + awning(0, -178, 142, 28, '#FFC13B', '#7D5DBB', 7)


def sport_shop():
    c = '#7CC96B'
    dome = 'M-138 -270A138 138 0 0 1 138 -270Z'
    out = inside(
        dome,
        path(dome, grad('#FFB26B', '#EE7A32')) + line(
            'M0 -412V-270M-138 -300Q0 -330 138 -300M-98 -372Q-40 -330 -52 -264M98 -372Q40 -330 52 -264', '#8A3B1E', 6)
        + path('M-110 -330Q-80 -394 -20 -402', 'none', stroke='#FFE0C2', stroke_width=9, stroke_linecap='round',
               opacity='.7'))
    out += wall(0, 360, 268, c) + rect(-180, -206, 360, 14, '#FFFFFF', opacity='.85') + rect(
        -180, -186, 360, 7, '#FFFFFF', opacity='.85') + cornice(0, -284, 376)
    for x, q in ((-168, '#DE3B74'), (168, '#2CB7A2')):
        out += line('M%g -284V-384' % x, '#C98E5B', 6) + path(
            'M%g -382Q%g -398 %g -380Q%g -364 %g -374V-336Q%g -328 %g -344Q%g -360 %g -342Z' %
            ((x, x + 18, x + 30, x + 42, x + 56, x + 42, x + 30, x + 18, x) if x < 0 else
             (x, x - 18, x - 30, x - 42, x - 56, x - 42, x - 30, x - 18, x)), q)
    out += display(
        -108, -146, 112, 100, STONE,
        circle(-134, -62, 17, '#FFB26B') + line('M-151 -62H-117M-134 -79V-45', '#8A3B1E', 2.5)
        + mannequin(-88, -46, '#2C8FC0', k=.86)) + display(
            108, -146, 112, 100, STONE,
            mannequin(84, -46, '#DE3B74', k=.86) + path('M112 -50V-72Q124 -64 132 -70Q142 -58 156 -56V-50Z', '#2CB7A2')
            + rect(112, -53, 45, 6, '#FFFFFF', 2))
    return out + door(0, 88, 140, '#2C8F6B', 'flat') + sign(0, -236, 'star', 40, '#2C8FC0')


def theatre():
    c = '#FBE3C6'
    out = wall(0, 500, 300, c)
    gable = 'M-196 -314L0 -420L196 -314Z'
    out += path(gable, grad('#FFF3E0', '#F0CFA8')) + path('M-158 -322L0 -406L158 -322Z', grad(
        '#F4739C', '#C92C66')) + cornice(0, -318, 524, '#FFE9C9', 20)
    out += path(star(40), '#5A1E46', transform='translate(0 -352)', opacity='.2') + path(
        star(38), '#FFD65E', transform='translate(0 -356)', stroke='#FFF6E0', stroke_width=5,
        stroke_linejoin='round') + path(star(26), '#FFE99E', transform='translate(0 -356)')
    stage = arch(0, -270, 200, 270)
    out += path(arch(0, -286, 232, 286), '#FFFBF3') + inside(
        stage,
        path(stage, grad('#FFE6A6', '#F7A94A')) + path('M-14 -270H14L60 0H-60Z', '#FFFFFF', opacity='.4')
        + twinkle(0, -128, 22) + ''.join(
            path('M%g -280H%gQ%g -120 %g 0H%gZ' %
                 (s * 104, s * 4, s * 30, s * 74, s * 104), grad('#F0537F', '#B81F56')) + ''.join(
                     path('M%g -280Q%g -120 %g 0' % (s * x, s * (x + 12), s *
                                                     (x + 28)), 'none', stroke='#8F123F', stroke_width=4, opacity='.55')
                     for x in (26, 50, 74))
            for s in (-1, 1)))
    out += ''.join(
        circle(108 * math.cos(math.radians(a)), -170 + 108 * math.sin(math.radians(a)), 6, '#FFD65E')
        + circle(108 * math.cos(math.radians(a)) - 1.5, -171.500 + 108 * math.sin(math.radians(a)), 2.6, '#FFFFFF')
        for a in range(180, 361, 15))
    out += ''.join(
        circle(s * 108, y, 6, '#FFD65E') + circle(s * 108 - 1.5, y - 1.5, 2.6, '#FFFFFF')
        for s in (-1, 1)
        for y in range(-142, -20, 28))
    for x in (-214, -146, 146, 214):
        out += rect(x - 15, -286, 30, 268, grad('#FFFFFF', '#E5C9B2', True), 4) + ''.join(
            rect(x + d, -276, 2.5, 248, '#D9B79C', opacity='.55') for d in (-7, 0, 7)) + rect(
                x - 21, -300, 42, 16, '#FFE08F', 5) + rect(x - 21, -24, 42, 24, STONE, 5)
    for x in (-180, 180):
        out += path(box(x - 17, -246, 34, 116, 6), '#DE3B74') + path(
            'M%g -136L%g -112L%g -136Z' %
            (x - 17, x, x + 17), '#DE3B74') + path(star(12), '#FFE08F', transform='translate(%g -196)' % x)
    # red carpet
    return out + path('M-58 -14H58L96 44H-96Z', grad('#E8456F', '#C42458')) + path(
        'M-58 -14L-96 44H-86L-50 -14ZM58 -14L96 44H86L50 -14Z', '#FFD65E')


# The street -----------------------------------------------------------------


def cloud(x, y, k=1, colour='#FFFFFF', opacity=.95):
    return group(
        path(
            'M-70 0Q-96 0 -96 -22Q-94 -42 -70 -42Q-64 -70 -34 -70Q-12 -70 -2 -54Q12 -66 32 -60Q52 -54 54 -36'
            'Q84 -40 88 -18Q88 0 66 0Z', colour, opacity='%g' % opacity), x, y, k)


def tree(x, y, k=1, leaf='#7CC98A', blossom='#F7A8C0'):
    rnd = random.Random(int(x))
    out = oval(0, 0, 40, 7, '#5A1E46', opacity='.2') + path('M-7 0Q-4 -60 -8 -100H8Q4 -60 7 0Z',
                                                            grad('#B8744D', '#8E5433', True))
    for dx, dy, r in ((-30, -112, 34), (30, -112, 34), (0, -92, 34), (-18, -146, 34), (20, -146, 32), (0, -168, 28)):
        out += circle(dx, dy, r, dark(leaf, .14))
    for dx, dy, r in ((-30, -116, 29), (28, -118, 28), (0, -100, 26), (-18, -150, 29), (18, -150, 27), (0, -170, 24)):
        out += circle(dx - 2, dy - 3, r, leaf)
    for dx, dy, r in ((-36, -126, 13), (-24, -160, 14), (8, -180, 11)):
        out += circle(dx, dy, r, pale(leaf, .35), opacity='.7')
    for _ in range(15):
        a, q = rnd.uniform(0, 6.28), rnd.uniform(8, 52)
        out += circle(q * math.cos(a), -134 + q * .9 * math.sin(a), 5, blossom) + circle(
            q * math.cos(a), -134 + q * .9 * math.sin(a), 1.8, '#FFF3CF')
    return group(out, x, y, k)


def lamp(x, y, k=1):
    out = oval(0, 0, 18, 4, '#5A1E46', opacity='.2') + rect(-4, -176, 8, 176, '#7A3A66', 4) + rect(
        -10, -12, 20, 12, '#5B2850', 4) + rect(-8, -60, 16, 6, '#5B2850', 3)
    out += line('M0 -170Q0 -196 -26 -196M0 -170Q0 -196 26 -196', '#7A3A66', 5)
    for s in (-1, 1):
        out += circle(s * 28, -186, 26, glow('#FFE9A8AA', '#FFE9A800')) + circle(s * 28, -184, 12, '#FFF3CF') + path(
            'M%g -194Q%g -206 %g -194Z' % (s * 28 - 13, s * 28, s * 28 + 13), '#7A3A66')
    out += group(flower_box(0, 0, 44, '#DE3B74'), 0, -118, .8)
    return group(out, x, y, k)


def planter(x, y, colour='#DE3B74', k=1):
    return group(
        oval(0, 2, 34, 6, '#5A1E46', opacity='.2') + circle(-14, -38, 17, '#4C9C68') + circle(14, -38, 17, '#5DB075')
        + circle(0, -50, 19, '#7CC98A') + ''.join(
            circle(a, b, 6, colour) + circle(a, b, 2.2, '#FFE08F')
            for a, b in ((-18, -46), (-4, -60), (12, -52), (20, -38), (0, -38), (-10, -32)))
        + path('M-28 -28H28L22 0H-22Z', grad('#FFFBF3', '#E9CDB6')) + rect(-31, -32, 62, 9, STONE, 4), x, y, k)


def bench(x, y, k=1):
    return group(
        oval(0, 2, 62, 6, '#5A1E46', opacity='.2')
        + ''.join(rect(-56, v, 112, 9, '#D08E63', 4) for v in (-58, -46, -30))
        + ''.join(rect(v, -60, 6, 60, '#7A3A66', 3) for v in (-46, 40)), x, y, k)


def car_shadow():
    return oval(0, 0, 112, 9, '#5A1E46', opacity='.25')


def car(x=0, y=0, k=1, colour='#2CB7A2', tyres=True, driver=''):
    """A small convertible that drives to the left; 220 long. The tyres turn, so the game draws them and the shadow
    apart."""
    out = car_shadow() if tyres else ''
    out += path('M-36 -74L-16 -112H-8L-24 -74Z', '#FFF6E9') + path('M-32 -76L-16 -106L-26 -76Z', '#BFEAF5',
                                                                   opacity='.9')
    out += path('M22 -72Q22 -102 40 -102Q56 -102 56 -72Z', '#DE3B74') + path('M60 -72Q60 -94 75 -94Q88 -94 88 -72Z',
                                                                             '#A81D54')
    out += driver
    out += path('M-108 -34Q-108 -66 -72 -72L-36 -78H92Q112 -76 112 -50V-30Q112 -20 102 -20H-98Q-108 -20 -108 -34Z',
                grad(pale(colour, .35), colour))
    out += path('M-106 -40H112V-30Q112 -20 102 -20H-98Q-108 -20 -108 -32Z', dark(colour, .2), opacity='.55') + rect(
        -112, -34, 30, 10, '#FFF6E9', 5) + rect(88, -34, 28, 10, '#FFF6E9', 5)
    out += line('M-30 -70V-30M34 -72V-30', dark(colour, .3), 2.5, opacity='.6') + rect(
        14, -60, 14, 5, '#FFF6E9', 2.5) + circle(-94, -52, 9, '#FFF3CF') + circle(-94, -52, 5, '#FFFFFF') + oval(
            106, -54, 5, 8, '#DE3B74')
    out += path('M0 -44C-8 -52 -15 -46 -11 -38L0 -28L11 -38C15 -46 8 -52 0 -44Z', '#FFE3EA')
    if tyres:
        out += tyre(-62, -20) + tyre(66, -20)
    return group(out, x, y, k)


def tyre(x=0, y=0, k=1):
    return group(
        circle(0, 0, 25, '#3A2440') + circle(0, 0, 16, '#FFF6E9') + circle(0, 0, 12, '#E9CDB6')
        + ''.join(circle(7.500 * math.cos(a), 7.500 * math.sin(a), 3, '#7A3A66') for a in (0, 1.571, 3.142, 4.712)), x,
        y, k)


def backdrop(width, height=768, ground=606):
    """Sky, sea, hills and the old town far away. It scrolls slower than the street."""
    rnd = random.Random(5)
    out = rect(0, 0, width, height, grad('#8ED8F0', '#FFF0DC', mid='#CDEFF5'))
    out += circle(width * .62, 150, 260, glow('#FFF6D8', '#FFF6D800'))
    for i in range(int(width / 330) + 2):
        out += cloud(i * 330 + rnd.uniform(0, 160), rnd.uniform(120, 300), rnd.uniform(.6, 1.25), opacity=.75)
    out += rect(0, 440, width, 200, grad('#8FD3E8', '#BFEAF0')) + ''.join(
        rect(rnd.uniform(0, width), rnd.uniform(448, 520), rnd.uniform(20, 70), 3, '#FFFFFF', 1.5, opacity='.6')
        for _ in range(int(width / 50)))
    for x in range(180, int(width), 900):
        out += group(
            path('M-26 0H26L18 12H-18Z', '#FFFFFF') + path('M0 -4V-56Q22 -30 24 -4Z', '#FFFFFF')
            + path('M-3 -4V-46Q-18 -26 -20 -4Z', '#F7A8C0'), x, 452)
    far = [(-60, 640, 0)]
    for i, x in enumerate(range(-60, int(width) + 260, 130)):
        far.append((x, 470 - (38, 92, 60, 118, 46, 80)[i % 6]))
    out += path(smooth(far + [(width + 260, 640, 0)]), grad('#BFE3C9', '#DDF1DA'))
    for x in range(30, int(width), 74):  # far houses
        if rnd.random() < .62:
            w, h, q = rnd.uniform(38, 60), rnd.uniform(56, 130), rnd.choice(
                ('#FBE0D6', '#F6D3DC', '#FBEBCF', '#DDEFF0', '#E8DDF3'))
            out += rect(x, 560 - h, w, h + 40, q) + path(
                'M%g %gL%g %gL%g %gZ' %
                (x - 5, 560 - h, x + w / 2, 560 - h - 26, x + w + 5, 560 - h), mix(q, '#D98A8A', .45))
            out += ''.join(
                rect(x + 8 + a * (w - 26), 560 - h + 14 + b * 26, 10, 14, mix(q, '#8FB6C9', .55), 3)
                for a in (0, 1)
                for b in range(int(h / 34)))
    near = [(-60, 700, 0)] + [(x, 546 - (14, 40, 22, 52, 18)[i % 5])
                              for i, x in enumerate(range(-60,
                                                          int(width) + 200, 90))] + [(width + 200, 700, 0)]
    return out + path(smooth(near), grad('#8CCB93', '#6FB780')) + rect(0, ground - 34, width, 60, '#6FB780')


SLAB, DASH, TILE = 1024 / 14, 128, 1024  # the pavement's slabs, the road's dashes; a piece of ground repeats after 1024


def ground(width, top=606):
    """Pavement and road."""
    out = rect(0, top - 14, width, 66, grad('#F6E3D0', '#FBEEDD')) + rect(0, top - 14, width, 5, '#5A1E46',
                                                                          opacity='.12')
    out += ''.join(
        path('M%g %gL%g %g'
             % (i * SLAB + 20, top - 8, i * SLAB + 4, top + 46), 'none', stroke='#E4C8AF', stroke_width=2.5)
        for i in range(int(width / SLAB) + 1)) + rect(0, top + 16, width, 2.5, '#E4C8AF')
    out += rect(0, top + 46, width, 12, '#FFF9F0') + rect(0, top + 56, width, 8, '#D3AE98')
    out += rect(0, top + 62, width, 120, grad('#A98DA6', '#8E7190')) + rect(0, top + 62, width, 6, '#5A1E46',
                                                                            opacity='.18')
    return out + ''.join(rect(x, top + 112, 64, 8, '#F6E6EE', 4, opacity='.75') for x in range(10, int(width), DASH))


# The street as the game lays it out: canvas units, x from its left end, y down from the screen's upper edge.

STREET = (  # from left to right: drawing, and the name of the scene it leads to
    ('house_hip_hop', 'DressupHiphop'), ('house_contest', 'Contest'), ('house_photo_studio', 'CoverShoot'),
    ('house_designer', 'DressupDesigner'), ('house_party', 'DressupNightclub'), ('house_sport', 'DressupSportive'),
    ('house_accessories', 'DressupAccessories'), ('house_eye_makeup', 'MakeupEyes'),
    ('house_face_makeup', 'MakeupFace'), ('house_nail_salon', 'NailSalon'), ('house_hair_salon',
                                                                             'HairSalon'), ('house_spa', 'Spa'))
LENGTH, FOOT, SIZE = 4700, 606, .94  # the car and the walkers turn 150 beyond the street's ends
SHADOW = 10  # what a house's sprite shows below its foot


def house(name):
    """A house with its shadow, as large as it stands in the street; and its sprite's width, height and foot."""
    draw, width, top, below = HOUSES[name]
    body = group(oval(0, 0, width / 2 - 8, 9, '#5A1E46', opacity='.2') + draw(), 0, 0, SIZE)
    below = max(below, SHADOW) * SIZE
    return body, math.ceil(width * SIZE / 2) * 2, math.ceil(top * SIZE + below), below


def places():
    """What stands in the street, from back to front: name, sprite, x of its middle, y of its foot."""
    gap = (LENGTH - sum(house(name)[1] for name, _ in STREET)) / len(STREET)
    x, houses, trees, before = gap / 2, [], [], []
    for i, (name, scene) in enumerate(STREET):
        width = house(name)[1]
        houses.append((scene, 'map/' + name, round(x + width / 2), FOOT))
        x += width + gap
        between = round(x - gap / 2)
        if scene == STREET[-1][1]:
            break
        if i % 2 == 0:
            trees.append(('Tree', 'map/tree_white' if i % 4 else 'map/tree', between, FOOT + 6))
            before.append(('Planter', 'map/planter', between - 34, FOOT + 22))
        else:
            before.append(('Lamp', 'map/lamp', between, FOOT + 26))
    before += [('Bench', 'map/bench', houses[i][2] + dx, FOOT + 30) for i, dx in ((3, -92), (6, -104), (9, -104))]
    return houses + trees + before


THINGS = {  # drawing, width, height, foot above the sprite's lower edge
    'map/tree': (lambda: tree(0, 0, .72), 94, 150, 6),
    'map/tree_white': (lambda: tree(1, 0, .72, '#8FD08C', '#FFFFFF'), 94, 150, 6),
    'map/lamp': (lambda: lamp(0, 0), 108, 216, 4),
    'map/planter': (lambda: planter(0, 0), 70, 78, 8),
    'map/bench': (lambda: bench(0, 0, .9), 114, 62, 7),
    'map/car': (lambda: car(tyres=False), 232, 124, -16),
    'map/tyre': (tyre, 52, 52, 26),
    'map/car_shadow': (car_shadow, 228, 20, 10)
}


def thing(sprite):
    """Drawing, width, height and foot of one of the street's sprites."""
    name = sprite[4:]
    if name in HOUSES:
        return house(name)
    draw, *size = THINGS[sprite]
    return (draw(), *size)


def street(first=0, last=LENGTH):
    """The part of the street between two places."""
    return ''.join(
        group(thing(sprite)[0], x - first, foot) for _, sprite, x, foot in places() if first - 300 < x < last + 300)


# Drawing, width, height above the foot and below it.
HOUSES = {
    'house_nail_salon': (nail_salon, 366, 468, 0),
    'house_spa': (spa, 396, 466, 0),
    'house_hair_salon': (hair_salon, 412, 458, 0),
    'house_photo_studio': (photo_studio, 380, 418, 0),
    'house_face_makeup': (face_studio, 388, 448, 0),
    'house_eye_makeup': (eye_studio, 356, 380, 0),
    'house_accessories': (bag_boutique, 372, 455, 0),
    'house_designer': (couture_house, 334, 472, 0),
    'house_hip_hop': (pop_shop, 378, 384, 0),
    'house_party': (party_club, 330, 462, 0),
    'house_sport': (sport_shop, 378, 410, 0),
    'house_contest': (theatre, 526, 422, 46),
}
