"""What the curtain between two scenes and the smaller popups show."""
import tools
from draw import *
from screens import HEIGHT


def curtain_half():
    """The left half of the curtain, 700 wide; its inner edge has a golden border. The right half is its mirror
    image."""
    out = rect(0, 0, 700, HEIGHT, grad('#E8487D', '#A81D54'))
    for i, x in enumerate(range(-8, 640, 58)):
        out += rect(x, 0, 24, HEIGHT, grad('#7E123C00', '#7E123C77', True)) + rect(
            x + 24, 0, 9, HEIGHT, '#7E123C', opacity='.3') + rect(x + 40, 0, 7, HEIGHT, '#FF9DBE', 3, opacity='.3')
    out += rect(0, 640, 700, 128, grad('#5B0F3400', '#5B0F3488')) + rect(0, 716, 700, 12, '#FFC13B') + rect(
        0, 728, 700, 40, grad('#F0A02E', '#CF7A10'))
    out += ''.join(rect(x, 728, 3, 40, '#8A4A0C', opacity='.35') for x in range(6, 700, 11))
    return out + rect(676, 0, 24, HEIGHT, grad('#FFE08F', '#E59B24', True)) + line('M688 8V768', '#FFF6D8', 3,
                                                                                   stroke_dasharray='12 10')


def patch(name, turn=0):
    """An embroidered patch, 230 wide."""
    body = circle(0, 8, 112, '#5B0F34', opacity='.35') + circle(0, 0, 112, '#FFC13B') + circle(
        0, 0, 100, grad('#FFFDF8', '#FCE4DD')) + circle(0, 0, 88, 'none', stroke='#F17FA3', stroke_width=5,
                                                        stroke_dasharray='16 11.6', stroke_linecap='round')
    return group(body + icon(name, 0, 0, 124), 0, 0, 1, turn)


def sewing_button(colour, deep, r=28):
    """A button with four holes; three of them hop while the next scene loads."""
    return circle(0, r * .17, r, deep) + circle(0, 0, r, colour) + circle(
        0, 0, r * .74, 'none', stroke='#FFFFFF', stroke_width=r * .09, opacity='.6') + ''.join(
            circle(a * r * .25, b * r * .25, r * .13, deep) for a in (-1, 1) for b in (-1, 1))


def cake():
    """A birthday cake with three candles, 230 wide."""
    out = oval(0, 96, 118, 15, '#5A1E46', opacity='.16') + oval(0, 88, 118, 15, '#FFFDF8') + oval(
        0, 86, 118, 13, '#EBCFC0') + oval(0, 84, 112, 11, '#FFFDF8')
    for y, w, h, a, b in ((82, 92, 66, '#F992B2', '#DE5C88'), (22, 62, 56, '#FFE9A8', '#F0B44E')):
        out += rect(-w, y - h, 2 * w, h, grad(a, b), 14) + rect(w * .3, y - h, w * .7, h, '#5A1E46', 14, opacity='.09')
        out += path(
            'M%g %gV%gQ%g %g %g %gH%gQ%g %g %g %gV%g%sZ' %
            (-w, y - h + 20, y - h + 12, -w, y - h, -w + 14, y - h, w - 14, w, y - h, w, y - h + 12, y - h
             + 20, ''.join('q%g %g %g 0' % (-w / 6, 26 if i % 2 else 16, -w / 3) for i in range(6))), '#FFFFFF')
    out += ''.join(tools.heart(x, 62, 9, '#FFFFFF') for x in (-62, -20, 22, 64)) + ''.join(
        circle(x, 4, 5, '#DE3B74') for x in (-44, -14, 16, 46))
    for x, q in ((-30, '#8AD2F0'), (0, '#F4739C'), (30, '#B497E3')):
        out += rect(x - 6, -76, 12, 44, q, 4) + ''.join(
            rect(x - 6, v, 12, 5, '#FFFFFF', opacity='.7') for v in (-68, -54)) + circle(
                x, -92, 26, glow('#FFE9A8DD', '#FFE9A800')) + path(
                    'M%g -78Q%g -88 %g -106Q%g -88 %g -78Z' % (x, x - 11, x, x + 11, x), '#FFB52E') + path(
                        'M%g -80Q%g -86 %g -95Q%g -86 %g -80Z' % (x, x - 5, x, x + 5, x), '#FFF6D8')
    return out


def wheel(x, y, ages):
    """The wheel of ages: five are seen, the middle one counts."""
    out = rect(x - 118, y - 156, 236, 322, INK, 40, opacity='.18') + rect(
        x - 118, y - 164, 236, 322, '#FFC13B', 40) + rect(x - 106, y - 152, 212, 298, '#7E123C', 30)
    drum = rect(x - 106, y - 152, 212, 298, grad('#7E123C', '#7E123C', mid='#E8487D')) + ''.join(
        line('M%g %gH%g' % (x - 106, y - 3 + d, x + 106), '#5B0F34', 3, opacity='.35') for d in (-90, -30, 30, 90))
    for i, age in enumerate(ages):
        far = min(1, abs(i - 2))
        drum += text(x, y - 3 + (i - 2) * 60 + 17 + (1 - far) * 3, str(age), 46 * (1.2 - .2 * far), WHITE, opacity='%g'
                     % (1 - .5 * far), fat=1)
    return out + inside(rect(x - 106, y - 152, 212, 298, '#000', 30), drum) + rect(x - 112, y - 37, 224, 68, 'none', 20,
                                                                                   stroke='#FFE08F', stroke_width=7)


def purse():
    """An open purse, nearly empty; 240 wide."""
    out = oval(0, 96, 110, 14, '#5A1E46', opacity='.18') + path('M-104 -26Q-100 -66 0 -66Q100 -66 104 -26Z',
                                                                '#7E123C') + oval(0, -26, 104, 26, '#5B0F34')
    out += ''.join(circle(a, b + 4, 22, '#B86A0C') + icon('coin', a, b, 46) for a, b in ((-30, -26), (14, -30)))
    body = 'M-106 -24Q0 22 106 -24Q132 60 92 92Q70 102 0 102Q-70 102 -92 92Q-132 60 -106 -24Z'
    out += path(body, grad('#F4739C', '#C92F66')) + path(
        'M40 0Q84 -8 106 -24Q132 60 92 92Q70 102 20 102Q70 60 40 0Z', '#7E123C', opacity='.2') + line(
            'M-96 -6Q0 34 96 -6', '#FFD0DF', 4, stroke_dasharray='13 10')
    out += path('M-108 -30Q0 20 108 -30V-14Q0 36 -108 -14Z', grad('#FFE9A8', '#EBA52C')) + circle(
        -13, 4, 13, '#FFD65E') + circle(13, 4, 13, '#F0A02E')
    return out + tools.heart(0, 62, 22, '#FFD0DF') + line('M-88 30Q-92 56 -78 72', '#FFD0DF', 7, opacity='.8')


def envelope_back():
    return path('M-210 0L0 -150L210 0V190Q210 210 190 210H-190Q-210 210 -210 190Z', '#E79DB2') + path(
        'M-196 2L0 -136L196 2Z', '#F9C9D6')


def envelope_front():
    out = path('M-210 0L-14 116Q0 124 14 116L210 0V190Q210 210 190 210H-190Q-210 210 -210 190Z',
               grad('#FFF9F0', '#FBDDE0')) + path('M-206 202L-22 84M206 202L22 84', 'none', stroke='#F1B9C6',
                                                  stroke_width=5, stroke_linecap='round')
    return out + circle(0, 116, 36, '#A81D54') + circle(0, 111, 36, grad('#F4739C', '#DE3B74')) + tools.heart(
        0, 112, 18, '#FFE3EA')


def gold_star(x, y):
    return (path(star(46, .56), '#CF7A10', transform='translate(%g %g)' %
                 (x, y), stroke='#CF7A10', stroke_width=12, stroke_linejoin='round')
            + path(star(46, .56), grad('#FFEFA8', '#FFC13B'), transform='translate(%g %g)' %
                   (x, y - 7), stroke='#FFF6E0', stroke_width=9, stroke_linejoin='round'))


def tick_box(x, y):
    return rect(x - 24, y - 22, 48, 48, '#D9B49C', 14) + rect(x - 24, y - 26, 48, 48, WHITE, 14)
