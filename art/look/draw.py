"""Drawing kit for interface pictures: palette, text styles, 9-slice parts, icons, smooth shapes.

Everything returns SVG text. `page()` wraps it with the definitions it uses.
Units are canvas units: the screen is 768 high, y counts downwards.
"""
import math
import os
import re
import sys

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.append(os.path.join(HERE, '..'))
from needs import needs  # noqa: E402

needs('rsvg-convert', 'pngquant')  # whoever draws has it made into small pictures

# Interface colours; what each is for stands in README.md.
INK, PLUM = '#4A1D40', '#7A3A66'
VELVET, VELVET_DEEP = '#DE3B74', '#A81D54'
WHITE = '#FFFFFF'

FONT = "Andika, 'Noto Sans CJK SC', sans-serif"

_defs = {}


def define(key, text):
    """Registers a definition once; answers its id."""
    if key not in _defs:
        _defs[key] = ('d%d' % len(_defs), text)
    return _defs[key][0]


def grad(top, bottom, across=False, mid=None):
    """A linear gradient from top to bottom (or left to right)."""
    line = 'x2="1" y2="0"' if across else 'x2="0" y2="1"'
    stops = [(0, top)] + ([(.5, mid)] if mid else []) + [(1, bottom)]
    body = ''.join('<stop offset="%g" stop-color="%s"%s/>'
                   % (o, c[:7], ' stop-opacity="%.2f"' % (int(c[7:9], 16) / 255) if len(c) == 9 else '')
                   for o, c in stops)
    name = define(('g', top, bottom, across, mid), '<linearGradient id="%%s" x1="0" y1="0" %s>%s</linearGradient>' %
                  (line, body))
    return 'url(#%s)' % name


def glow(inner, outer, cx=.5, cy=.5, r=.5):
    """A radial gradient; colours may carry an alpha byte."""
    body = ''.join('<stop offset="%g" stop-color="%s"%s/>'
                   % (o, c[:7], ' stop-opacity="%.2f"' % (int(c[7:9], 16) / 255) if len(c) == 9 else '')
                   for o, c in ((0, inner), (1, outer)))
    name = define(('r', inner, outer, cx, cy, r), '<radialGradient id="%%s" cx="%g" cy="%g" r="%g">%s</radialGradient>'
                  % (cx, cy, r, body))
    return 'url(#%s)' % name


def blur(radius):
    name = define(
        ('b', radius),
        '<filter id="%%s" x="-50%%%%" y="-50%%%%" width="200%%%%" height="200%%%%"><feGaussianBlur stdDeviation="%g"/>'
        '</filter>' % radius)
    return 'filter="url(#%s)"' % name


def soft(body, radius):
    """A background out of focus. It is laid over itself so that its borders stay filled."""
    ref = define(('soft', body), '<g id="%s">' + body.replace('%', '%%') + '</g>')
    return '<use href="#%s"/><use href="#%s" %s/>' % (ref, ref, blur(radius))


def inside(shape, body):
    """The part of a drawing that lies inside a shape, given as path data or as a drawn shape."""
    shape = shape if shape.startswith('<') else path(shape, '#000')
    name = define(('clip', shape), '<clipPath id="%%s">%s</clipPath>' % shape.replace('%', '%%'))
    return '<g clip-path="url(#%s)">%s</g>' % (name, body)


def attrs(a):
    return ''.join(' %s="%s"' % (k.rstrip('_').replace('_', '-'),
                                 ('%.2f' % v).rstrip('0').rstrip('.') if isinstance(v, float) else v)
                   for k, v in a.items()
                   if v is not None)


def rect(x, y, w, h, fill, r=0, **a):
    return '<rect x="%g" y="%g" width="%g" height="%g" rx="%g" fill="%s"%s/>' % (x, y, w, h, r, fill, attrs(a))


def circle(x, y, r, fill, **a):
    return '<circle cx="%g" cy="%g" r="%g" fill="%s"%s/>' % (x, y, r, fill, attrs(a))


def oval(x, y, rx, ry, fill, **a):
    return '<ellipse cx="%g" cy="%g" rx="%g" ry="%g" fill="%s"%s/>' % (x, y, rx, ry, fill, attrs(a))


def path(d, fill='none', **a):
    return '<path d="%s" fill="%s"%s/>' % (d, fill, attrs(a))


def line(d, colour, width, **a):
    return path(d, 'none', stroke=colour, stroke_width=width, stroke_linecap='round', stroke_linejoin='round', **a)


def group(body, x=0, y=0, scale=1, turn=0, flip=False, **a):
    t = ''
    if x or y:
        t += 'translate(%g %g)' % (x, y)
    if turn:
        t += 'rotate(%g)' % turn
    if scale != 1 or flip:
        t += 'scale(%g %g)' % (-scale if flip else scale, scale)
    return '<g%s%s>%s</g>' % (' transform="%s"' % t if t else '', attrs(a), body)


def smooth(points, closed=True, tension=.5):
    """A soft curve through the points. A third value of 0 makes that point a corner."""
    n = len(points)
    p = [(q[0], q[1]) for q in points]
    soft = [len(q) < 3 or q[2] for q in points]
    get = (lambda i: p[i % n]) if closed else (lambda i: p[max(0, min(n - 1, i))])
    d = 'M%.1f %.1f' % p[0]
    for i in range(n if closed else n - 1):
        a, b, c, e = get(i - 1), get(i), get(i + 1), get(i + 2)
        k = tension / 3 * 2
        c1 = (b[0] + (c[0] - a[0]) * k / 2, b[1] + (c[1] - a[1]) * k / 2) if soft[i] else b
        c2 = (c[0] - (e[0] - b[0]) * k / 2, c[1] - (e[1] - b[1]) * k / 2) if soft[(i + 1) % n] else c
        d += 'C%.1f %.1f %.1f %.1f %.1f %.1f' % (c1 + c2 + c)
    return d + ('Z' if closed else '')


def limb(points, widths):
    """A soft limb along the points with the given widths."""
    left, right = [], []
    for i, (x, y) in enumerate(points):
        a, b = points[max(0, i - 1)], points[min(len(points) - 1, i + 1)]
        dx, dy = b[0] - a[0], b[1] - a[1]
        m = math.hypot(dx, dy) or 1
        w = widths[i] / 2
        left.append((x - dy / m * w, y + dx / m * w))
        right.append((x + dy / m * w, y - dx / m * w))
    return smooth(left + right[::-1], tension=1)


def star(r, inner=.5, points=5, turn=-90):
    d = []
    for i in range(points * 2):
        a = math.radians(turn + i * 180 / points)
        q = r if i % 2 == 0 else r * inner
        d.append('%.1f %.1f' % (q * math.cos(a), q * math.sin(a)))
    return 'M' + 'L'.join(d) + 'Z'


def twinkle(x, y, r, colour=WHITE, **a):
    """A four-pointed sparkle."""
    k = r * .12
    return path(
        'M%g %gQ%g %g %g %gQ%g %g %g %gQ%g %g %g %gQ%g %g %g %gZ' %
        (x, y - r, x + k, y - k, x + r, y, x + k, y + k, x, y + r, x - k, y + k, x - r, y, x - k, y - k, x, y - r),
        colour, **a)


# Text ---------------------------------------------------------------------


def text(x, y, words, size=32, colour=INK, anchor='middle', outline=None, width=5, fat=0, **a):
    """Bold text on its baseline. `outline` lays a rim of `width` around the letters, `fat` thickens them."""
    words = words.replace('&', '&amp;').replace('<', '&lt;')
    common = 'x="%g" y="%g" font-family="%s" font-weight="700" font-size="%g" text-anchor="%s"%s' % (x, y, FONT, size,
                                                                                                     anchor, attrs(a))
    out = ''
    if outline:
        out += '<text %s fill="%s" stroke="%s" stroke-width="%g" stroke-linejoin="round">%s</text>' % (
            common, outline, outline, 2 * width + fat, words)
    rim = ' stroke="%s" stroke-width="%g" stroke-linejoin="round"' % (colour, fat) if fat else ''
    return out + '<text %s fill="%s"%s>%s</text>' % (common, colour, rim, words)


# Kit ----------------------------------------------------------------------

# Looks of a part or icon: the colours of its source and what they become. Those of the logo: its word.
TONES = {
    'velvet': {},
    'simplified': {
        '"#word"': '"#simplified"'
    },
    'traditional': {
        '"#word"': '"#traditional"'
    },
    'mint': {
        '#DE3B74': '#17917F',
        '#A81D54': '#0B6657',
        '#F4739C': '#3DBBA8',
        '#FFD0DF': '#CFF5EC'
    },
    'honey': {
        '#DE3B74': '#FFB52E',
        '#A81D54': '#CF7A10',
        '#F4739C': '#FFD25E',
        '#FFD0DF': '#FFF0C4'
    },
    'cream': {
        '#DE3B74': '#FCEBDC',
        '#A81D54': '#D9B49C',
        '#F4739C': '#FFFAF2',
        '#FFD0DF': '#F2A9C0'
    },
    'grey': {
        '#DE3B74': '#A38D9D',
        '#A81D54': '#7A6676',
        '#F4739C': '#BFAEBA',
        '#FFD0DF': '#E9DFE5'
    },
    # icons
    'white': {
        '#4A1D40': '#FFFFFF',
        '#F7A8C0': '#FFD0DF',
        '#FFE3EA': '#FFE9F0'
    },
}


def _source(folder, name, tone):
    raw = open(os.path.join(HERE, 'kit', folder, name + '.svg'), encoding='utf-8').read()
    for old, new in TONES.get(tone, {}).items():
        raw = re.sub(re.escape(old), new, raw, flags=re.I)
    root = re.search(r'<svg\b[^>]*>', raw).group(0)
    box = [float(v) for v in re.search(r'viewBox="([^"]+)"', root).group(1).split()]
    cut = re.search(r'data-slice="([^"]+)"', root)
    body = raw[raw.index(root) + len(root):raw.rindex('</svg>')]
    mark = re.sub(r'\W', '', 'k%s%s%s' % (folder[0], name, tone))
    body = re.sub(r'\bid="([^"]+)"', lambda m: 'id="%s-%s"' % (mark, m.group(1)), body)
    body = re.sub(r'url\(#([^)]+)\)', lambda m: 'url(#%s-%s)' % (mark, m.group(1)), body)
    body = re.sub(r'href="#([^"]+)"', lambda m: 'href="#%s-%s"' % (mark, m.group(1)), body)
    return box, ([float(v) for v in cut.group(1).split()] if cut else None), body.strip()


_cache = {}


def source(folder, name, tone='velvet'):
    key = (folder, name, tone)
    if key not in _cache:
        _cache[key] = _source(*key)
    box, cut, body = _cache[key]
    return box, cut, define(key, '<g id="%s">' + body.replace('%', '%%') + '</g>')


def icon(name, x, y, size=64, tone='velvet', **a):
    """An icon centred on x, y."""
    box, _, ref = source('icons', name, tone)
    k = size / box[3]
    return group('<use href="#%s"/>' % ref, x - box[2] * k / 2, y - size / 2, k, **a)


def picture(name, x, y, width, tone='velvet', **a):
    """A picture of the kit, placed by its upper left corner."""
    box, _, ref = source('pictures', name, tone)
    return group('<use href="#%s"/>' % ref, x, y, width / box[2], **a)


def rim(body, colour=WHITE, width=4):
    """Lays a rim around a drawing, as on a sticker."""
    c = [int(colour[i:i + 2], 16) / 255 for i in (1, 3, 5)]
    name = define(
        ('rim', colour, width),
        '<filter id="%%s" x="-30%%%%" y="-30%%%%" width="160%%%%" height="160%%%%" color-interpolation-filters="sRGB">'
        '<feGaussianBlur in="SourceAlpha" stdDeviation="%g"/>'
        '<feColorMatrix values="0 0 0 0 %g 0 0 0 0 %g 0 0 0 0 %g 0 0 0 14 -.9"/>'
        '<feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>' % ((width * .75,) + tuple(c)))
    return '<g filter="url(#%s)">%s</g>' % (name, body)


def sticker_rim(body, width=7):
    """A white rim with round corners, for stickers and other big pictures."""
    name = define(
        ('sticker', width),
        '<filter id="%%s" x="-30%%%%" y="-30%%%%" width="160%%%%" height="160%%%%" color-interpolation-filters="sRGB">'
        '<feGaussianBlur in="SourceAlpha" stdDeviation="%g"/>'
        '<feColorMatrix values="0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 0 0 0 14 -.9"/>'
        '<feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>' % (width * .64))
    return '<g filter="url(#%s)">%s</g>' % (name, body)


def part(name, x, y, w=None, h=None, tone='velvet', **a):
    """A part of the kit. Parts with slices are stretched like the engine's 9-slice sprites."""
    box, cut, ref = source('parts', name, tone)
    x, y = round(x), round(y)  # slices meet without a seam only on whole units
    w, h = (w, h) if w is None else (round(w), h)
    if w is None or (w, h) == (box[2], box[3]) or not cut:
        k = 1 if w is None else w / box[2]
        return group('<use href="#%s"/>' % ref, x, y, k, **a)
    l, t, r, b = cut
    xs = [(0, l, 0, l), (l, box[2] - l - r, l, w - l - r), (box[2] - r, r, w - r, r)]
    ys = [(0, t, 0, t), (t, box[3] - t - b, t, h - t - b), (box[3] - b, b, h - b, b)]
    out = ''
    for sy, sh, dy, dh in ys:
        for sx, sw, dx, dw in xs:
            if dw > 0 and dh > 0 and sw > 0 and sh > 0:
                out += ('<svg x="%g" y="%g" width="%g" height="%g" viewBox="%g %g %g %g" preserveAspectRatio="none">'
                        '<use href="#%s"/></svg>') % (dx, dy, dw, dh, sx, sy, sw, sh, ref)
    return group(out, x, y, **a)


def page(width, height, body, view=None):
    """The whole picture with the definitions it needs."""
    used, todo = set(), [body]
    by_id = {i: t for i, t in _defs.values()}
    while todo:
        for i in set(re.findall(r'#(d\d+)\b', todo.pop())):
            if i in by_id and i not in used:
                used.add(i)
                todo.append(by_id[i])
    defs = ''.join('\n' + by_id[i] % i for i in sorted(used, key=lambda s: int(s[1:])))
    return (
        '<svg xmlns="http://www.w3.org/2000/svg" width="%g" height="%g" viewBox="%s">\n<defs>%s\n</defs>\n%s\n</svg>\n'
        % (width, height, view or '0 0 %g %g' % (width, height), defs, body))
