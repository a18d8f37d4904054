"""Clothes, shoes and jewellery.

Close garments are shells: the body's own skin, cut along any line, lifted off and smoothed. They
keep the body's skin weights, so they bend with it. Skirts are pleated cones on the skirt joints.
A garment answers its mesh and a painter; a painter gets every texel's place on the girl.

Distances from the skin keep the layers apart: stockings .002, bottoms .004, dresses .005,
tops .008, jackets .013.
"""
import numpy as np
import body, paint
from mesh import Mesh, borrow_weights, catmull, cut, join, nearest, outwards, refine, sheet, step, tidy_border, weights_of
from skeleton import ARM, BACK, FRONT, INDEX, NAMES, SHOULDER

BODY = body.build()
DENSE = BODY
for _ in range(2):
    DENSE = refine(DENSE, lambda a, b: np.linalg.norm(DENSE.points[a] - DENSE.points[b], axis=1) > .013)


class Spots:
    """Places on the girl, left and right alike: x, y, z, and metres along the arm (below 0: not on an arm)."""
    def __init__(self, points):
        self.points = points
        self.x, self.y, self.z = np.abs(points[..., 0]), points[..., 1], points[..., 2]
        q = np.stack([self.x, self.y, self.z], -1) - SHOULDER
        along = q @ ARM
        beside = np.linalg.norm(q - along[..., None] * ARM, axis=-1)
        on = (along > 0) & (self.x > .112) & (beside < np.where(along < .12, .060, .085))
        self.arm = np.where(on, along, -1.)
        self.leg = ~on & (self.y < .815)
        self.from_shoulder = np.where(self.x < .128, np.linalg.norm(q + (0, .012, 0), axis=-1), 0)


# ---- lines to cut along: positive where there is cloth ---------------------------------------

def scoop(p, front=1.225, behind=1.262, wide=.078):
    """A round neckline: its lowest points in front and behind, its half width on the shoulders."""
    low = np.where(p.z > -.02, front, behind)
    return low + (1.313 - low) * np.minimum(p.x / wide, 1.6) ** 2.6 - p.y


def sleeveless(p, size=.053):
    return np.where(p.arm > .02, -.05, p.from_shoulder - size)


def sleeve(p, length):
    return np.where(p.arm > 0, length - p.arm, .05)


def all_of(*lines):
    return np.minimum.reduce(lines)


# ---- shells ------------------------------------------------------------------------------------

def clear(points, off):
    """Pushes points out until they are `off` metres from the skin."""
    index, away = nearest(points, DENSE.points, 3)
    share = 1 / (away + .002) ** 2
    share /= share.sum(1, keepdims=True)
    n = (DENSE.normals[index] * share[..., None]).sum(1)
    n /= np.linalg.norm(n, axis=1, keepdims=True)
    depth = (((points[:, None] - DENSE.points[index]) * DENSE.normals[index]).sum(2) * share).sum(1)
    return points + n * np.maximum(off - depth, 0)[:, None]


def shell(keep, off=.005, smooth=3, fine=.016, least=1.):
    """A close garment. keep(spots): the cutting line; off: distance from the skin, number or function of spots;
    least: for wide ones, the distance that smoothing must leave."""
    value = lambda m: keep(Spots(m.points))
    source = BODY
    f = value(source)
    length = lambda a, b: np.linalg.norm(source.points[a] - source.points[b], axis=1)
    source = refine(source, lambda a, b: (length(a, b) > fine) & (np.minimum(np.abs(f[a]), np.abs(f[b])) < length(a, b) * .8)
                    & (((f[a] > 0) != (f[b] > 0)) | (np.minimum(np.abs(f[a]), np.abs(f[b])) < length(a, b) * .3)))
    m = tidy_border(cut(source, value(source)))
    m.skin = m.points.copy()
    spots = Spots(m.points)
    pit = np.exp(-((spots.x - .112) / .030) ** 2 - ((spots.y - 1.215) / .030) ** 2)        # room where the skin folds
    away = (off(spots) if callable(off) else off) + .004 * pit
    lifted = m.points + m.normals * away[:, None]
    border = np.zeros(len(lifted), bool)
    for loop in m.border():
        border[loop] = True
    m.points = m.spread(lifted, smooth, .5, ~border)           # cloth bridges hollows ...
    for _ in range(2):
        m.points = clear(m.points, np.minimum(away, least))    # ... but never dips into the skin
    m.normals = None
    m.normals = m.get_normals()
    lay_out(m)
    return m


def lay_out(m):
    """Texture of a garment: the trunk once round (seam behind) on top, legs or skirt in the middle
    strip, sleeves in the lowest."""
    p = m.points[m.faces]
    below = Spots(m.skin[m.faces].mean(1))                     # a wide sleeve still belongs to the arm
    side = np.where(below.points[:, 0] < 0, -1., 1.)[:, None]

    def near(angle):                                           # keeps a face's corners on one side of the seam
        middle = np.arctan2(np.sin(angle).mean(1), np.cos(angle).mean(1))[:, None]
        return middle + (angle - middle + np.pi) % (2 * np.pi) - np.pi
    turn = near(np.arctan2(p[..., 0], p[..., 2]))
    trunk = np.stack([np.clip(.5 + turn / (2 * np.pi) * .98, .005, .995), np.interp(p[..., 1], (.80, 1.34), (.615, .995))], 2)
    q = np.abs(p) * (1, 1, 0) + p * (0, 0, 1) - SHOULDER
    along = q @ ARM
    half = lambda a: np.clip(.5 + near(a) / (2 * np.pi) * .94, 0, 1) * .485 + np.where(side > 0, .51, .005)
    sleeves = np.stack([half(np.arctan2(q @ BACK, q @ FRONT)), np.interp(along, (-.05, .45), (.225, .005))], 2)
    legs = np.stack([half(np.arctan2(p[..., 0] * side - .076, p[..., 2])), np.interp(p[..., 1], (.0, .83), (.24, .605))], 2)
    m.uv = np.where((below.arm > 0)[:, None, None], sleeves, np.where(below.leg[:, None, None], legs, trunk))


def skirt(top, hem, off=.004, flare=((0, 0), (.15, .010), (.4, .048), (1, .140)), folds=11, fold=.016, rows=7):
    """A pleated cone. flare: share of the way down, metres added to the radius."""
    columns = folds * 3
    a = (np.arange(columns) - columns // 2) * 2 * np.pi / columns          # seam behind
    t = np.linspace(0, 1, rows) ** .9
    grid = []
    for s in t:
        y = top + (hem - top) * s
        base = body.torso_point(a, np.full(columns, max(y, .885)))
        r = np.hypot(base[:, 0], base[:, 2])
        wave = np.cos(folds * a) * fold * step(s, .06, .85)
        p = base * ((r + off + np.interp(s, *zip(*flare)) + wave) / r)[:, None]
        p[:, 1] = y + .004 * step(s, .5, 1) * np.cos(folds * a)
        grid.append(p)
    grid.append(grid[-1] * (.97, 1, .97) + (0, .007, 0))                   # folded hem: the cloth looks thick
    m = outwards(sheet(np.array(grid), u=np.linspace(.01, .99, columns + 1), v=np.append(.605 - .355 * t, .25), closed=True))
    m.weights = skirt_weights(m.points, min(1, flare[-1][1] / .14))
    m.normals = m.get_normals()
    return m


def skirt_weights(p, loose=1.):
    """A wide skirt sinks further over the knees than a narrow one: `loose` is 1 for a wide one."""
    x, y, z = p.T
    w = np.zeros((len(p), len(NAMES)))
    a = np.arctan2(x, z) / (np.pi / 4)
    low = step(.80 - y, -.10, .12) * loose
    for i in range(8):
        near = np.clip(1 - np.abs((a - i + 4) % 8 - 4), 0, 1)
        w[:, INDEX[f'Skirt {i}']], w[:, INDEX[f'Skirt {i} Low']] = near * (1 - low), near * low
    hang = step(.93 - y, -.02, .07)[:, None]
    close = borrow_weights(Mesh(p, np.zeros((0, 3), int)), BODY, 0).weights
    return w * hang + close * (1 - hang)


# ---- trimmings ---------------------------------------------------------------------------------

def cord(line, out, weights, radius=.0022, uv=(.99, .99), sides=4, closed=True):
    """A thin round cord along a line."""
    n = len(line)
    along = np.roll(line, -1, 0) - np.roll(line, 1, 0)
    if not closed:
        along[0], along[-1] = line[1] - line[0], line[-1] - line[-2]
    along /= np.maximum(np.linalg.norm(along, axis=1, keepdims=True), 1e-9)
    side = np.cross(out, along)
    side /= np.maximum(np.linalg.norm(side, axis=1, keepdims=True), 1e-9)
    out = np.cross(along, side)
    a = np.arange(sides) * 2 * np.pi / sides + .6
    around = np.cos(a)[:, None, None] * out[None] + np.sin(a)[:, None, None] * side[None]
    grid = (line[None] + radius * around).transpose(1, 0, 2)
    if closed:
        grid, around, weights = (np.concatenate([q, q[:1]]) for q in (grid, around.transpose(1, 0, 2), weights))
    else:
        around = around.transpose(1, 0, 2)
    m = sheet(grid, u=np.full(sides + 1, uv[0]), v=np.full(len(grid), uv[1]), closed=True)
    m.normals = around.reshape(-1, 3)
    if (m.normals * Mesh(m.points, m.faces).get_normals()).sum() < 0:
        m.flip()
    m.weights = np.repeat(weights, sides, 0)
    return m


def piping(m, radius=.0022, uv=(.99, .99), spacing=.020):
    """Cords along the garment's borders, with a point every `spacing` metres."""
    n, cords = m.get_normals(), []
    for loop in m.border():
        if len(loop) < 6:
            continue
        ring = np.append(loop, loop[0])
        far = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(m.points[ring], axis=0), axis=1))])
        at = np.linspace(0, far[-1], max(8, int(far[-1] / spacing)) + 1)[:-1]
        along = lambda values: np.stack([np.interp(at, far, values[ring][:, i]) for i in range(values.shape[1])], 1)
        cords.append(cord(along(m.points), along(n), along(m.weights), radius, uv, 3))
    return cords


def band(m, loop, width, off, uv=((0, 1), (.998, .985))):
    """A flat collar that lies on the garment, outwards from one of its borders."""
    line = m.points[loop]
    middle = line.mean(0)
    away = (line - middle) * (1, 0, 1)
    away /= np.linalg.norm(away, axis=1, keepdims=True)
    grid = [clear(line + away * width * t - (0, width * t * .55 - .002 * (1 - t), 0), off + .0025 * np.sin(np.pi * min(t + .25, 1))) for t in (0, .5, 1)]
    collar = sheet(np.array(grid), u=np.linspace(*uv[0], len(line) + 1), v=np.linspace(*uv[1], 3), closed=True)
    if (collar.get_normals() * (collar.points - (0, 1.2, 0))).sum() < 0:
        collar.flip()
    collar.normals = collar.get_normals()
    return borrow_weights(collar, BODY, 0)


def ball(at, size, uv, columns=8, rows=5, squash=(1, 1, 1)):
    a, e = np.arange(columns) * 2 * np.pi / columns, np.linspace(.08, np.pi - .08, rows)
    d = np.array([[(np.sin(i) * np.sin(j), np.cos(i), np.sin(i) * np.cos(j)) for j in a] for i in e])
    m = outwards(sheet(d * size * np.array(squash) + at, u=np.full(columns + 1, uv[0]), v=np.full(rows, uv[1]), closed=True))
    m.normals = d.reshape(-1, 3)
    return m


def bow(at, size, uv):
    """Two loops, two ends and a knot, facing forward."""
    parts = [ball(at + (0, 0, size * .10), size * .17, uv, 6, 5)]
    t = np.linspace(0, 1, 6)
    for s in (1, -1):
        x, high, thick = s * (.05 + .95 * t), .10 + .34 * np.sin(np.pi * t ** .75), .22 * np.sin(np.pi * t)
        edges = [np.stack([x, y + .05 * t, z], 1) for y, z in ((-high, 0 * t), (0 * t, thick), (high, 0 * t), (0 * t, -.3 * thick))]
        loop = outwards(sheet(np.array(edges).transpose(1, 0, 2) * size + at, u=np.full(5, uv[0]), v=np.full(6, uv[1]), closed=True))
        loop.normals = loop.get_normals()
        end = np.array([[(s * (.04 + .30 * q + w * .13), -.08 - .85 * q - w * s * .02, .06) for w in (-1, 1)] for q in (0, .5, 1)])
        end = sheet(end * size + at, u=np.full(2, uv[0]), v=np.full(3, uv[1]))
        end.normals = np.tile((0., 0, 1), (len(end.points), 1))
        parts += [loop, end]
    return borrow_weights(join(*parts), BODY, 0)


def waistband(low, high, off, uv=(.2285, .2335)):
    """A flat band round the waist."""
    a = np.linspace(0, 2 * np.pi, 25)[:-1]
    rows = []
    for y, away in ((low, off - .005), (low + .002, off), (high - .002, off - .0015), (high, off - .006)):
        ring = body.torso_point(a, np.full(24, y))
        r = np.hypot(ring[:, 0], ring[:, 2])[:, None]
        rows.append(ring * (1, 0, 1) * (r + away) / r + ring * (0, 1, 0))
    m = outwards(sheet(np.array(rows), u=np.linspace(0, 1, 25), v=np.linspace(*uv, 4), closed=True))
    m.normals = m.get_normals()
    return borrow_weights(m, BODY, 0)


# ---- patterns: alpha per texel ------------------------------------------------------------------

def cells(p, width, height):
    """Squares about `width` wide round the girl, as many in a row as fit: place within the square
    (-1..1 both ways) and the square's number."""
    row = np.floor(p.y / height).astype(int)
    used = np.isfinite(p.y) & (p.y > .01)
    first = row[used].min()
    index = np.where(used, row - first, 0)
    radius = np.hypot(p.points[..., 0], p.points[..., 2])
    mean = np.bincount(index[used], radius[used]) / np.maximum(np.bincount(index[used]), 1)
    count = np.maximum(np.round(2 * np.pi * mean / width), 1)[index]
    a = p.turn / (2 * np.pi) * count + .5 * (row % 2)
    return (a % 1) * 2 - 1, (p.y / height % 1) * 2 - 1, np.floor(a) * 7 + row


def dots(p, width=.036, height=.030, size=.42):
    x, y, _ = cells(p, width, height)
    return 1 - step(np.hypot(x, y), size - .10, size + .10)


def hearts(p, width=.052, height=.046, size=.56):
    x, y, _ = cells(p, width, height)
    x, y = x / size, y / size + .12
    return step(-((x * x + y * y - .55) ** 3 - x * x * y ** 3 * 1.4), -.03, .05)


def flowers(p, width=.056, height=.050, size=.60):
    """Petals and middles."""
    x, y, n = cells(p, width, height)
    r, a = np.hypot(x, y) / size, np.arctan2(y, x) + n
    return 1 - step(r - (.72 + .28 * np.cos(5 * a)), -.10, .10), 1 - step(r, .20, .34)


def stripes(value, width, share=.5, soft=.10):
    t = (value / width) % 1
    return step(t, 0, soft) * (1 - step(t, share, share + soft))


def shade_cloth(p, picture, depth=.22):
    """Soft shade that the plain light cannot throw: under the arms and in the waist."""
    dark = .8 * np.exp(-((p.x - .108) / .022) ** 2 - ((p.y - 1.20) / .045) ** 2)
    dark = dark + .45 * np.exp(-((p.y - 1.035) / .022) ** 2)
    return picture * (1 - depth * np.clip(dark, 0, 1))[..., None] ** np.array([.75, 1.15, .9])


def creases(p, picture, lines):
    """Soft folds across the legs or the trunk: height, bow, strength of each."""
    for height, bend, strength in lines:
        away = p.y - height - bend * np.abs(p.x - .078) - .004 * np.sin(p.turn * 5 + height * 90)
        fade = np.exp(-((p.x - .078) / .035) ** 2)
        dark, light = np.exp(-(away / .0050) ** 2), np.exp(-((away - .0085) / .0045) ** 2)
        picture = picture * (1 - .34 * strength * fade * dark)[..., None] ** np.array([.8, 1.1, .9])
        picture = paint.over(picture, (1, 1, 1), .22 * strength * fade * light)
    return picture


def shade_pleats(p, picture, folds, top, depth=.26):
    """Dark valleys and light ridges, stronger towards the hem."""
    wave = np.cos(folds * p.turn)
    strong = step(top - p.y, .02, .20)
    picture = picture * (1 - depth * strong * np.clip(.25 - wave, 0, 1.2) / 1.2)[..., None] ** np.array([.75, 1.15, .9])
    return paint.over(picture, (1, 1, 1), .10 * strong * np.clip(wave - .35, 0, 1))


# ---- garments: each answers (mesh, painter) -------------------------------------------------------

def dress_001():
    """A round-necked sleeveless dress with a white collar, a belt with a bow and a dotted pleated skirt."""
    top = shell(lambda p: all_of(scoop(p, 1.262, 1.285, .066), sleeveless(p), p.y - 1.012), .005)
    low = skirt(1.026, .630, .0065)
    neck = max(top.border(), key=lambda l: top.points[l][:, 1].mean())
    collar = band(top, neck, .030, .0075)
    belt = waistband(1.010, 1.038, .0125)
    ribbon = bow(np.array([.0, 1.026, .078]), .046, (.3, .231))
    mesh = join(top, low, collar, belt, ribbon)

    def painter(p):
        picture = np.tile((.965, .40, .52), p.x.shape + (1,))
        on_skirt = p.v < .61
        picture = np.where(on_skirt[..., None], (1., .93, .94), picture)
        picture = paint.over(picture, (.965, .40, .52), dots(p) * on_skirt)
        picture = paint.over(picture, (.965, .40, .52), on_skirt * (1 - step(p.y, .650, .653)))
        picture = shade_cloth(p, picture)
        picture = np.where(on_skirt[..., None], shade_pleats(p, picture, 11, 1.02), picture)
        picture = np.where((p.v > .984)[..., None], (1., .985, .97), picture)
        return np.where(((p.v < .236) & (p.v > .226))[..., None], (.87, .24, .42), picture)
    return mesh, painter


def dress_002():
    """An evening dress to the floor: a heart-shaped top, a wide soft skirt, a sash and glitter."""
    def edge(p):
        heart = 1.236 + .010 * np.cos(np.clip(p.x / .052, 0, 2) * np.pi + np.pi) - .016 * step(p.x, .085, .118)
        return np.where(p.z > 0, heart, 1.222) - p.y
    top = shell(lambda p: all_of(edge(p), p.y - 1.000, .012 - p.arm), .0055)
    low = skirt(1.012, .070, .0065, flare=((0, 0), (.05, .006), (.14, .034), (.45, .105), (1, .215)), folds=10, fold=.022, rows=10)
    sash = waistband(1.002, 1.034, .0125)
    knot = bow(np.array([0, 1.018, .0790]), .030, (.3, .231))
    mesh = join(top, low, sash, knot, *piping(top, .0022))

    def painter(p):
        high = np.clip((p.y - .07) / .95, 0, 1)[..., None]
        picture = np.array((.26, .30, .66)) * (1 - high ** 1.3) + np.array((.56, .46, .86)) * high ** 1.3
        picture = shade_cloth(p, picture)
        on_skirt = p.v < .61
        picture = np.where(on_skirt[..., None], shade_pleats(p, picture, 10, 1.0, .30), picture)
        x, y, n = cells(p, .030, .026)
        spot = np.sin(n * 12.9898) * 43758.5453 % 1
        star = np.exp(-(np.hypot(x - .5 * (spot - .5), y + .6 * (spot - .5)) / (.10 + .16 * spot)) ** 2) * (spot > .35)
        picture = paint.over(picture, (1, .97, .86), star * np.where(on_skirt, np.clip(1.25 - p.y, .15, 1), .9))
        return np.where((p.v > .984)[..., None] | ((p.v < .236) & (p.v > .226))[..., None], (.98, .86, .62), picture)
    return mesh, painter


def top_001():
    """A striped shirt with short white sleeves."""
    mesh = shell(lambda p: all_of(scoop(p, 1.250, 1.285, .070), sleeve(p, .085), p.y - .945),
                 lambda p: .007 + .006 * step(p.arm, .0, .08) + .004 * step(1.02 - p.y, 0, .07))
    mesh = join(mesh, *piping(mesh, .0024))

    def painter(p):
        white, navy = (.985, .98, .97), (.20, .27, .48)
        picture = np.tile(white, p.x.shape + (1,))
        picture = paint.over(picture, navy, stripes(p.y, .030, .36) * (p.y < 1.272) * (p.arm < 0))   # thin stripes smear on sleeves
        picture = shade_cloth(p, picture)
        return np.where((p.v > .984)[..., None], navy, picture)
    return mesh, painter


def top_002():
    """A blouse with puffed sleeves, a round white collar and buttons."""
    puff = lambda p: np.where(p.arm > 0, .006 + .030 * np.sin(np.clip(p.arm / .118, 0, 1) * np.pi) ** .8, .007) + .004 * step(1.02 - p.y, 0, .07)
    mesh = shell(lambda p: all_of(scoop(p, 1.272, 1.296, .062), sleeve(p, .118), p.y - .948), puff, smooth=1)
    neck = max(mesh.border(), key=lambda l: mesh.points[l][:, 1].mean())
    parts = [band(mesh, neck, .034, .0095)]
    for y in (1.205, 1.155, 1.105, 1.055):
        at = body.torso_point(np.zeros(1), np.array([y]))[0] + (0, 0, .0090)
        parts.append(borrow_weights(ball(at, .0065, (.5, .9915), 7, 4, (1, 1, .45)), BODY, 0))
    mesh = join(mesh, *parts, *[c for c in piping(mesh, .0030) if c.points[:, 1].mean() < 1.25])

    def painter(p):
        sun = (1., .80, .30)
        picture = np.tile(sun, p.x.shape + (1,))
        petals, middles = flowers(p, .050, .046, .46)
        field = (p.arm < 0) * (1 - step(p.x, .098, .106))
        picture = paint.over(picture, (1, .97, .90), petals * field * ((p.x > .012) | (p.z < 0)))
        picture = paint.over(picture, (.98, .55, .25), middles * field * ((p.x > .012) | (p.z < 0)))
        picture = paint.over(picture, np.array(sun) * .90, (1 - step(np.abs(p.x - .011), .0006, .0016)) * (p.z > 0) * field)
        gather = np.cos(np.arctan2(p.points[..., 1] - 1.2, p.z) * 13) * step(np.abs(p.arm - .06), .02, .055) * (p.arm > 0)
        picture = picture * (1 - .16 * np.clip(gather, 0, 1))[..., None]
        picture = shade_cloth(p, picture)
        return np.where((p.v > .984)[..., None], (1., .985, .97), picture)
    return mesh, painter


def top_003():
    """A sleeveless top with a white collar; with skirt_002 it looks like dress_001."""
    mesh = shell(lambda p: all_of(scoop(p, 1.262, 1.285, .066), sleeveless(p), p.y - .945), lambda p: .007 + .004 * step(1.02 - p.y, 0, .07))
    neck = max(mesh.border(), key=lambda l: mesh.points[l][:, 1].mean())
    mesh = join(mesh, band(mesh, neck, .030, .0095))

    def painter(p):
        picture = shade_cloth(p, np.tile((.965, .40, .52), p.x.shape + (1,)))
        picture = paint.over(picture, (.87, .24, .42), 1 - step(p.y, .956, .958))
        return np.where((p.v > .984)[..., None], (1., .985, .97), picture)
    return mesh, painter


def skirt_001():
    """A short pleated skirt with a waistband."""
    mesh = skirt(.992, .668, .004, flare=((0, 0), (.12, .002), (.35, .022), (1, .088)), folds=15, fold=.010, rows=6)

    def painter(p):
        red = np.array((.90, .26, .30))
        picture = np.tile(red, p.x.shape + (1,))
        picture = paint.over(picture, (1., .93, .90), stripes(p.y - .690, .5, .018, .004) * (p.y < .72))
        picture = shade_pleats(p, picture, 15, .985, .32)
        return paint.over(picture, red * .78, step(p.y, .966, .968))
    return mesh, painter


def skirt_002():
    """A wide dotted skirt."""
    mesh = skirt(.992, .636, .004, flare=((0, 0), (.12, .002), (.35, .036), (1, .128)), folds=11, fold=.014)

    def painter(p):
        pink = (.965, .40, .52)
        picture = np.tile((1., .93, .94), p.x.shape + (1,))
        picture = paint.over(picture, pink, dots(p))
        picture = paint.over(picture, pink, 1 - step(p.y, .656, .659))
        picture = shade_pleats(p, picture, 11, .985)
        return paint.over(picture, (.87, .24, .42), step(p.y, .966, .968))
    return mesh, painter


def trousers_001():
    """Wide trousers to the ankle with a belt line."""
    def off(p):
        outer = step(p.x, .050, .100)
        return .0045 + (.010 + .024 * outer) * step(.60 - p.y, 0, .50) + .006 * step(.86 - p.y, 0, .2) * outer
    mesh = shell(lambda p: all_of(1.000 - p.y, p.y - .100, .3 - p.arm * 3), off, smooth=2)
    mesh = join(mesh, *piping(mesh, .0026))

    def painter(p):
        blue = np.array((.33, .50, .76))
        picture = np.tile(blue, p.x.shape + (1,))
        grain = paint.noise(p.u * 150, p.v * 40, 5) - .5
        picture = picture * (1 + .09 * grain)[..., None]
        side = np.abs(p.x - np.interp(p.y, (.1, .5, .85, 1.0), (.105, .120, .135, .094)))
        crease = np.exp(-((p.x - .078) / .010) ** 2) * (p.z > 0) * (p.y < .8)
        picture = paint.over(picture, (.62, .76, .95), .25 * crease)
        picture = picture * (1 - .22 * np.exp(-(p.x / .020) ** 2) * (1 - step(p.y, .80, .90)))[..., None]
        picture = creases(p, picture, [(.490, .035, .5), (.462, .030, .35), (.438, .025, .25), (.845, .050, .30), (.150, .030, .30), (.170, .025, .22)])
        seam = np.exp(-(np.abs(p.y - .972) / .0012) ** 2) + np.exp(-(np.abs(p.y - .118) / .0014) ** 2)
        pocket = np.abs(np.hypot(p.x - .128, (p.y - .965) * 1.0) - .055)
        seam = seam + np.exp(-(pocket / .0013) ** 2) * (p.z > .01) * (p.y < .965)
        picture = paint.over(picture, (.98, .80, .45), np.clip(seam, 0, 1) * .85)
        return np.where((p.v > .984)[..., None], blue * .8, picture)
    return mesh, painter


# ---- shoes -------------------------------------------------------------------------------------------

def sole(height, off, uv, heel=0., count=18):
    """A flat sole round the left foot's outline; `heel` raises its back edge."""
    middle = np.array([.0845, 0, .042])
    a = np.linspace(-np.pi, np.pi, count + 1)[:-1]
    d = np.stack([np.sin(a) * .42, 0 * a, np.cos(a)], 1)                     # closer together at heel and toe
    d /= np.linalg.norm(d, axis=1, keepdims=True)
    far = np.max([np.linalg.norm(body.cast(middle + (0, y, 0), d, .14) - middle - (0, y, 0), axis=1) for y in (.018, .022, .027, .032)], axis=0)
    ring = middle + d * far[:, None]
    out = np.roll(ring, -1, 0) - np.roll(ring, 1, 0)
    out = np.stack([out[:, 2], 0 * a, -out[:, 0]], 1)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    out *= np.sign((out * d).sum(1, keepdims=True))
    rise = heel * step(-ring[:, 2], -.02, .03)
    size = lambda r, y: ring + out * r + np.stack([0 * a, y + 0 * a, 0 * a], 1)
    rows = [size(off - .005, height + .003 + rise), size(off, height + rise), *([size(off + .0010, height * .45)] if height > .018 else []), size(off - .0012, .0012)]
    m = outwards(sheet(np.array(rows), u=np.full(count + 1, uv[0]), v=np.linspace(uv[1], uv[1] - .006, len(rows)), closed=True))
    last = len(m.points) - count
    under = np.array([f for i in range(count // 2) for f in ((i, i + 1, count - i - 1), (i, count - i - 1, (count - i) % count)) if len(set(f)) == 3]) + last
    p = m.points[under]
    if np.cross(p[:, 1] - p[:, 0], p[:, 2] - p[:, 0])[:, 1].sum() > 0:
        under = under[:, ::-1]
    m.faces, m.uv = np.concatenate([m.faces, under]), np.concatenate([m.uv, np.tile(m.uv[-1:, :1], (len(under), 3, 1))])
    m.normals = m.get_normals()
    return borrow_weights(m, BODY, 0)


def foot_shell(keep, off):
    """The left foot's shell, laid out from the side: u along the foot, v up."""
    m = shell(lambda p: all_of(keep(p), np.where(p.points[..., 0] > 0, .05, -.05)), off, smooth=1, fine=.014)
    p = m.skin[m.faces]
    inner = np.where(p[..., 0].mean(1) < .084, 0., .5)[:, None]
    m.uv = np.stack([inner + np.interp(p[..., 2], (-.07, .15), (.01, .49)), np.interp(p[..., 1], (.0, .30), (.02, .90))], 2)
    return m


def shoes_001():
    """Ballerinas with a little bow."""
    def keep(p):
        sides = .038 + .020 * step(-p.z, -.02, .03) - p.y
        toe = .040 - np.hypot((p.x - .0875) * .9, p.z - .108)
        return np.where(p.y < .10, np.maximum(sides, toe * .9), -.05)
    shoe = foot_shell(keep, .0034)
    top = body.cast(np.array([.0868, .025, .0780]), np.array([(0, 1., 0)]))[0]
    knot = bow(top + (0, .0065, .001), .015, (.5, .985))
    parts = [shoe, sole(.011, .0030, (.5, .97)), *piping(shoe, .0020, (.5, .985), .019), knot]
    left = join(*parts)
    mesh = join(left, left.mirrored())

    def painter(p):
        picture = np.tile((.93, .28, .42), p.x.shape + (1,))
        picture = paint.over(picture, (1, .72, .80), .55 * np.exp(-((p.z - .112) / .010) ** 2 - ((p.x - .083) / .012) ** 2) * step(p.y, .022, .028))
        picture = picture * (1 - .22 * (1 - step(p.y, .012, .030)))[..., None]
        return np.where((p.v > .955)[..., None], np.where((p.v > .978)[..., None], (.80, .18, .32), (.99, .86, .80)), picture)
    return mesh, painter


def shoes_002():
    """Sneakers with a thick white sole, a coloured heel and laces."""
    shoe = foot_shell(lambda p: np.where(p.y < .16, .086 + .010 * step(p.z, -.01, .02) + .004 * step(-p.z, .03, .04) - p.y, -.05),
                      lambda p: .0052 + .003 * step(p.z, .01, .05) * step(p.y, .03, .05))
    parts = [shoe, sole(.022, .0062, (.5, .97)), *piping(shoe, .0032, (.5, .985), .019)]
    left = join(*parts)
    mesh = join(left, left.mirrored())

    def painter(p):
        accent = np.array((.16, .62, .66))
        picture = np.tile((.985, .985, .99), p.x.shape + (1,))
        middle = np.interp(p.z, (-.02, .02, .072, .106), (.079, .0815, .0868, .0885))
        across = np.abs(p.x - middle)
        picture = paint.over(picture, accent, step(-p.z - .35 * (p.y - .05), .020, .022) * (1 - step(p.y, .070, .072)))
        swoosh = np.abs(p.y - (.034 + 9 * np.clip(.060 - p.z, 0, 1) ** 2 * .5)) - .0040 * step(.062 - p.z, 0, .02)
        picture = paint.over(picture, (.98, .55, .45), (1 - step(swoosh, -.0006, .0008)) * (p.z > -.015) * (p.z < .060) * (across > .012))
        picture = paint.over(picture, (.91, .92, .95), step(p.z - .25 * across, .092, .0935))
        tongue = (1 - step(across, .0105, .0120)) * step(p.z, .006, .010) * (1 - step(p.z, .078, .080)) * (p.y > .03)
        picture = paint.over(picture, (.90, .92, .96), tongue)
        lace = stripes(p.z, .0125, .44, .12) * (1 - step(across, .0125, .0140)) * (p.z > .010) * (p.z < .076) * (p.y > .03)
        picture = paint.over(picture, accent, lace)
        picture = picture * (1 - .13 * (1 - step(p.y, .020, .036)))[..., None]
        return np.where((p.v > .955)[..., None], np.where((p.v > .978)[..., None], accent, (1., 1., 1.)), picture)
    return mesh, painter


def shoes_003():
    """Ankle boots with a turned-down edge and a small heel."""
    shoe = foot_shell(lambda p: np.where(p.y < .30, .170 - p.y, -.05), lambda p: .0050 + .0055 * step(p.y, .10, .16))
    parts = [shoe, sole(.014, .0046, (.5, .97), heel=.008), *piping(shoe, .0042, (.5, .985), .019)]
    left = join(*parts)
    mesh = join(left, left.mirrored())

    def painter(p):
        plum = np.array((.56, .24, .40))
        picture = np.tile(plum, p.x.shape + (1,))
        picture = paint.over(picture, (.86, .52, .66), .45 * np.exp(-((p.z - .098) / .014) ** 2 - ((p.x - .083) / .014) ** 2) * step(p.y, .026, .034))
        side = np.exp(-((p.z + .010) / .010) ** 2) * step(p.y, .055, .075) * (1 - step(p.y, .150, .155))
        picture = paint.over(picture, plum * .62, side * .8)                                                   # elastic
        picture = picture * (1 - .16 * np.exp(-((p.y - .082 + .2 * p.z) / .007) ** 2) * (p.z > 0))[..., None]       # crease
        picture = picture * (1 - .25 * (1 - step(p.y, .014, .036)))[..., None]
        return np.where((p.v > .955)[..., None], np.where((p.v > .978)[..., None], plum * .72, (.30, .16, .20)), picture)
    return mesh, painter


# ---- jewellery ------------------------------------------------------------------------------------------

def necklace_001():
    """A fine chain with a heart."""
    a = np.linspace(0, 2 * np.pi, 33)[:-1]
    y = 1.318 - .058 * (.5 + .5 * np.cos(a)) ** 6
    line = clear(body.torso_point(a, y), .0035)
    out = line - (0, 1.30, -.02)
    weights = borrow_weights(Mesh(line, np.zeros((0, 3), int)), BODY, 0).weights
    chain = cord(line, out / np.linalg.norm(out, axis=1, keepdims=True), weights, .0017, (.25, .5), 3)
    t = np.linspace(0, 2 * np.pi, 17)[:-1]
    heart = np.stack([.00085 * 16 * np.sin(t) ** 3, .00085 * (13 * np.cos(t) - 5 * np.cos(2 * t) - 2 * np.cos(3 * t) - np.cos(4 * t))], 1)
    at = line[0] + (0, -.0105, .0022)
    rows = [np.concatenate([heart * k, np.full((16, 1), z)], 1) + at for k, z in ((.92, -.002), (1, .0005), (.62, .0040), (.02, .0048))]
    gem = outwards(sheet(np.array(rows), u=np.full(17, .75), v=np.full(4, .5), closed=True))
    gem.normals = gem.get_normals()
    gem = borrow_weights(gem, BODY, 0)
    gem.weights[:] = weights[0]

    def painter(p):
        picture = np.tile((.98, .80, .42), p.x.shape + (1,))
        return np.where((p.u > .5)[..., None], (.95, .30, .45), picture)
    return join(chain, gem), painter


def glasses_001():
    """Round glasses: two rims, a bridge and the side pieces."""
    w = lambda n: weights_of(n, Bip001_Head=1.)
    parts = []
    a = np.linspace(0, 2 * np.pi, 19)[:-1]
    for s in (1, -1):
        x, y = .0475 + .0315 * np.sin(a), 1.5015 + .0285 * np.cos(a)
        z = .1085 - 2.2 * np.maximum(x - .020, 0) ** 2 * 3.0
        line = np.stack([x * s, y, z], 1)
        parts.append(cord(line, np.tile((0, 0, 1.), (18, 1)), w(18), .0024, (.25, .5), 4))
        side = np.array([(.0782 * s, 1.508, .0870), (.0960 * s, 1.510, .060), (.1060 * s, 1.508, .010), (.1065 * s, 1.500, -.020)])
        parts.append(cord(catmull(side, 7), np.tile((s, 0, 0.), (7, 1)), w(7), .0021, (.25, .5), 4, closed=False))
    bridge = np.array([(-.0165, 1.506, .1085), (0, 1.5105, .1115), (.0165, 1.506, .1085)])
    parts.append(cord(catmull(bridge, 6), np.tile((0, 1., 0), (6, 1)), w(6), .0021, (.25, .5), 4, closed=False))
    return join(*parts), lambda p: np.tile((.86, .28, .38), p.x.shape + (1,))


GARMENTS = {f.__name__: f for f in (dress_001, dress_002, top_001, top_002, top_003, skirt_001, skirt_002, trousers_001, shoes_001, shoes_002, shoes_003, necklace_001, glasses_001)}
# Bands of the body (body.BANDS) that nobody can see under a garment: they are not drawn.
HIDES = {'dress_001': ('trunk', 'waist'), 'dress_002': ('trunk', 'waist'), 'top_001': ('trunk', 'waist'), 'top_002': ('trunk', 'waist'), 'top_003': ('trunk', 'waist'), 'trousers_001': ('hips', 'thighs', 'low thighs', 'knees', 'shins'),
         'shoes_002': ('feet',), 'shoes_003': ('feet',)}
