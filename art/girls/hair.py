"""Hair styles. A style is a cap on the skull under a few bodies of hair, furrowed into locks.

Points of a curve are written either on the skull, as ('skull', round, up, off): degrees round
the head (0 in front, + to her left), degrees up, metres above the skin, or free in space (x, y, z).
"""
import numpy as np
import body, head, paint
from mesh import Mesh, catmull, join, outwards, sheet, step, weights_of
from skeleton import INDEX

CENTRE = np.array([0, 1.540, -.004])


def _measure():
    """How far the skin is from the middle of the head, every five degrees round and up."""
    u, v = np.meshgrid(head.u_of(np.radians(np.linspace(-179.9, 179.9, 145))), np.linspace(.06, .984, 90))
    ray = head.lift(u, v).reshape(-1, 3) - CENTRE
    far = np.linalg.norm(ray, axis=1)
    a, e = np.meshgrid(np.radians(np.arange(-180, 181, 5)), np.radians(np.arange(-90, 91, 5)))
    want = np.stack([np.sin(a) * np.cos(e), np.sin(e), np.cos(a) * np.cos(e)], 2).reshape(-1, 3)
    near = np.exp(-(1 - want @ (ray / far[:, None]).T) / .0016)
    return ((near @ far) / np.maximum(near.sum(1), 1e-9)).reshape(a.shape)


SKIN = _measure()


def skin_at(rays):
    """How far the skin is from the middle of the head along unit rays."""
    i = (np.degrees(np.arcsin(np.clip(rays[..., 1], -1, 1))) + 90) / 5
    j = (np.degrees(np.arctan2(rays[..., 0], rays[..., 2])) + 180) % 360 / 5
    i0, j0 = np.minimum(i.astype(int), 35), np.minimum(j.astype(int), 71)
    fi, fj = i - i0, j - j0
    return ((SKIN[i0, j0] * (1 - fj) + SKIN[i0, j0 + 1] * fj) * (1 - fi) + (SKIN[i0 + 1, j0] * (1 - fj) + SKIN[i0 + 1, j0 + 1] * fj) * fi)


def skull(turn, up, off=.010):
    """A place `off` metres above the skin; degrees round the head and up."""
    a, e = np.radians(turn), np.radians(up)
    ray = np.array([np.sin(a) * np.cos(e), np.sin(e), np.cos(a) * np.cos(e)])
    return CENTRE + ray * (skin_at(ray) + off)


def curve(points, rows):
    """A smooth curve; between two points on the skull it follows the skull's roundness."""
    full = []
    for p, q in zip(points, list(points[1:]) + [None]):
        if p[0] != 'skull':
            full.append(p)
        elif q is None or q[0] != 'skull':
            full.append(skull(*p[1:]))
        else:
            a, b = skull(*p[1:3], 0) - CENTRE, skull(*q[1:3], 0) - CENTRE
            for t in (0, .34, .67):
                ray = a * (1 - t) + b * t
                ray /= np.linalg.norm(ray)
                full.append(skull(np.degrees(np.arctan2(ray[0], ray[2])), np.degrees(np.arcsin(ray[1])), p[3] * (1 - t) + q[3] * t))
    return catmull(full, rows)


def even(line, count):
    """The same line with `count` points at equal distances."""
    d = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(line, axis=0), axis=1))])
    at = np.linspace(0, d[-1], count)
    return np.stack([np.interp(at, d, line[:, i]) for i in range(3)], 1)


def outward(path):
    """Directions out of the hair's volume at points of a curve."""
    out = path - np.stack([np.zeros(len(path)), np.minimum(path[:, 1], CENTRE[1]), np.full(len(path), CENTRE[2])], 1)
    return out / np.linalg.norm(out, axis=1, keepdims=True)


def mass(guides, locks, rows=13, depth=.007, ragged=.10, wave=(0, 0, 0, 0), cell=0, seed=1, root=.0, soft=.45, point=.8):
    """A body of hair between guide curves, furrowed into locks that end in points.

    guides: curves in order across the mass; each column runs between its neighbours.
    depth: how far locks stand out; ragged: share of the length by which the furrows end earlier.
    wave: (size, turns, start, drift): a sideways wave, its phase drifting from lock to lock.
    point: how far a lock narrows at its tip.
    """
    random = np.random.RandomState(seed)
    lines = np.array([even(curve(g, 60), 60) for g in guides])
    columns = 3 * locks + 1
    share = random.uniform(.62, 1.45, locks)           # no two locks are equally wide
    edge = np.concatenate([[0], np.cumsum(share)]) / share.sum()
    spot = np.interp(np.arange(columns) / 3, np.arange(locks + 1), edge)
    # closer rows where the head is round, wider ones where the hair hangs
    on_head = np.mean([np.mean(line[:, 1] > 1.49) for line in lines])
    t = np.interp(np.linspace(0, 1, rows), (0, 2 * on_head / (on_head + 1), 1), (0, on_head, 1))
    fine = np.array([catmull(lines[:, i], 121) for i in range(60)])                    # sample, across
    across = np.array([[np.interp(s * 120, np.arange(121), f[:, k]) for k in range(3)] for s in spot for f in fine]).reshape(columns, 60, 3)
    size, turns, start, drift = wave
    uneven = 1 - random.uniform(0, .5, locks + 1) * ragged
    grid = np.zeros((rows, columns, 3))
    for j in range(columns):
        k, c = j // 3, (j % 3) / 3
        hill = np.sin(np.pi * c) ** .8 if c else 0.
        length = (uneven[min(k, locks)] if c else min(uneven[max(k - 1, 0)], uneven[min(k, locks)]) - ragged)
        at = t * length * 59
        line = np.stack([np.interp(at, np.arange(60), across[j][:, i]) for i in range(3)], 1)
        out = outward(line)
        side = np.cross(out, np.gradient(line, axis=0))
        side /= np.maximum(np.linalg.norm(side, axis=1, keepdims=True), 1e-9)
        rise = depth * (hill - .45) * (root + (1 - root) * step(t, .05, .40))
        sway = size * step(t, .30, .75) * np.sin(2 * np.pi * (turns * t * length + start + drift * j / columns))
        grid[:, j] = line + out * rise[:, None] + side * sway[:, None] + out * (.5 * size * step(t, .3, .8) * np.cos(2 * np.pi * (turns * t * length + start + drift * j / columns)))[:, None]
    narrow = point * step(t, .72, 1)[:, None]
    for k in range(locks):
        middle = (grid[:, 3 * k + 1] + grid[:, 3 * k + 2]) / 2
        for j in (3 * k + 1, 3 * k + 2):
            grid[:, j] += (middle - grid[:, j]) * narrow
    u = (np.arange(columns) / 3 + cell) / 4
    m = sheet(grid, u=u, v=1 - t * .98 - .01)
    m.uv[..., 0] -= np.floor(m.uv[..., 0].min(1) + 1e-6)[:, None]
    m.uv[..., 0] = np.clip(m.uv[..., 0], .002, .998)
    return shaded(m, soft)


def shaded(m, soft=.45):
    """Turns the strip outwards and lets its light follow the whole hair rather than each furrow."""
    n, flat = m.get_normals(), outward(m.points)
    if (n * flat).sum() < 0:
        m.flip()
        n = -n
    n = n * (1 - soft) + flat * soft
    m.normals = n / np.linalg.norm(n, axis=1, keepdims=True)
    return m


def lock(points, width, rows=9, thick=.010, cell=0, ends=(.55, .05), columns=5):
    """A single lock: a bowed strip along a curve, `ends` wide at root and tip."""
    path = even(curve(points, 60), rows)
    t = np.linspace(0, 1, rows)
    along, out = np.gradient(path, axis=0), outward(path)
    side = np.cross(out, along)
    side /= np.linalg.norm(side, axis=1, keepdims=True)
    half = width / 2 * np.interp(t, (0, .30, .62, .86, 1), (ends[0], .96, 1, .66, ends[1]))
    c = np.linspace(-1, 1, columns)
    bow = thick * (1 - c ** 2)[None] * (half / (width / 2))[:, None]
    grid = path[:, None] + side[:, None] * (c[None] * half[:, None])[..., None] + out[:, None] * bow[..., None]
    return shaded(sheet(grid, u=(cell % 4 + .5 + c * .49) / 4, v=1 - t * .98 - .01))


def cap(off=.0045, front=40, temple=10, nape=-56, side=-34, columns=24, crown=False):
    """The closed layer on the skull under the locks; the three angles are where it ends. crown: for locks that meet
    there and leave it bare."""
    rounds = np.linspace(-180, 180, columns + 1)[:-1]
    a = np.abs(rounds)
    edge = np.interp(a, (0, 38, 58, 72, 92, 125, 180), (front, front - 2, temple + 14, temple - 8, side, nape + 6, nape))
    rows = []
    for share in (0, .12, .34, .62, .96, .998)[:6 if crown else 5]:
        rows.append([skull(r, e + (90 - e) * share, (off if share < .3 else off + .004) if share else .0022) for r, e in zip(rounds, edge)])
    m = sheet(np.array(rows), u=np.linspace(.02, .98, columns + 1), v=(.30, .45, .55, .65, .72, .72)[:len(rows)], closed=True)
    n = m.points - CENTRE
    if (m.get_normals() * n).sum() < 0:
        m.flip()
    m.normals = n / np.linalg.norm(n, axis=1, keepdims=True)
    return m


def mirror(guide):
    return [('skull', -p[1], *p[2:]) if p[0] == 'skull' else (-p[0], *p[1:]) for p in guide]


def finish(parts):
    """Joins the parts. A part may say where it belongs: `high` (tails and buns that hats hide) or `low` (what one
    sees in their place)."""
    for p in parts:
        if p.normals is None:
            shaded(p, .35)
    hair = join(*parts)
    hair.place = np.concatenate([np.full(len(p.faces), getattr(p, 'place', 'loose'), '<U11') for p in parts])
    p = hair.points
    x, y, z = p.T
    w = weights_of(len(p), Bip001_Head=1.)
    back = body.along_chain(p, ['Bip001 Head', 'Hair Back', 'Hair Back1', 'Hair Back2'], (0, .05, .05, .05))
    behind = step(-z, .0, .05)
    w += (back - w) * (behind * step(1.50 - y, 0, .06))[:, None]
    for side, s in (('Left', 1), ('Right', -1)):
        chain = body.along_chain(p, ['Bip001 Head', f'Hair {side}', f'Hair {side}1'], (0, .05, .05))
        mine = (1 - behind) * step(x * s, .02, .05) * step(1.50 - y, 0, .06)
        w += (chain - w) * mine[:, None]
    hair.weights = w / w.sum(1, keepdims=True)
    return hair


def put(place, *parts):
    for p in parts:
        p.place = place
    return list(parts)


# ---- under hats -----------------------------------------------------------------------------

HAT_LINE = (1.566, .259)                            # height of a hat's edge at z = 0, and how much higher it lies per metre forward
INSTEAD = {'flat': 'loose', 'flat crown': 'loose', 'low': 'high'}


def above_hat_line(p):
    return p[..., 1] - HAT_LINE[0] - HAT_LINE[1] * p[..., 2]


def pressed(hair):
    """The same hair pressed to the head at the hat line and above it, so that any hat sits on any hair."""
    flat = hair.copy()
    ray = flat.points - CENTRE
    far = np.linalg.norm(ray, axis=1)
    ray /= far[:, None]
    skin, up = skin_at(ray), above_hat_line(flat.points)
    off = far - skin
    most = .0060 + 2.7 * np.maximum(-up - .004, 0) ** 1.35
    near = step(up, -.085, -.035)
    flat.points = CENTRE + ray * (skin + off * (1 - near) + near * (.0044 + most * (1 - np.exp(-np.maximum(off - .003, 0) / most))))[:, None]
    return flat


def with_hats(hair):
    """The hair and its other forms, with a region name per face:
    loose: as combed. flat, flat crown: pressed to the head, below and above the hat line, drawn while `loose` is hidden.
    high: tails and buns on top. low: what stands in for them under a hat."""
    base = hair.keep_faces(hair.place == 'loose')
    flat = pressed(base)
    parts, names = [base, flat], [np.full(len(base.faces), 'loose', '<U10'),
                                  np.where(above_hat_line(flat.points[flat.faces]).min(1) > .012, 'flat crown', 'flat')]
    for place in ('high', 'low'):
        if (hair.place == place).any():
            parts.append(hair.keep_faces(hair.place == place))
            names.append(np.full(len(parts[-1].faces), place, '<U10'))
    return join(*parts), np.concatenate(names)


# ---- styles -------------------------------------------------------------------------------

S = 'skull'


def fringe_swept(parts, lift=0.):
    """From a parting on her right over the forehead to the left temple, and a small one to the right.
    The roots start under the hair around them, so that no edge shows."""
    high = [(S, -20, 60, .002), (S, 10, 64, .010), (S, 46, 47, .012), (S, 68, 18, .011), (S, 80, -14, .011), (S, 87, -42, .012)]
    mid = [(S, -20, 52, .002), (S, 4, 46, .026 + lift), (S, 31, 26, .027), (S, 54, 4, .023), (S, 70, -17, .017), (S, 79, -42, .014)]
    low = [(S, -21, 42, .000), (S, -6, 31, .015), (S, 13, 16, .018), (S, 35, 3, .016), (S, 54, -11, .012), (S, 66, -34, .009)]
    parts.append(mass([high, mid, low], 4, rows=11, depth=.006, ragged=.09, cell=0, seed=4))
    high = [(S, -20, 60, .002), (S, -44, 54, .010), (S, -66, 29, .011), (S, -79, -2, .011), (S, -86, -34, .012)]
    low = [(S, -21, 43, .000), (S, -34, 32, .011), (S, -49, 15, .012), (S, -62, -8, .010), (S, -70, -36, .009)]
    parts.append(mass([high, low], 2, rows=10, depth=.006, ragged=.09, cell=2, seed=5))


def long_waves():
    """Long soft waves, parted on her right; two thick locks fall before the shoulders."""
    def left(root, top, r, full, low):
        """From the parting over the side of the head, behind the shoulder, down the back."""
        return [(S, *root), (S, *top), (S, r, 12, .010 + .026 * full), (S, r + 1, -18, .010 + .025 * full), *low]
    sweep = [
        left((-20, 57, .004), (20, 62, .012), 74, .30, [(.109, 1.425, .024), (.110, 1.355, -.020), (.120, 1.285, -.074), (.128, 1.190, -.092), (.108, 1.06, -.090)]),
        left((-22, 70, .006), (74, 60, .030), 94, .95, [(.127, 1.425, -.022), (.126, 1.350, -.060), (.128, 1.280, -.088), (.126, 1.185, -.100), (.104, 1.05, -.096)]),
        left((-40, 81, .009), (120, 52, .031), 128, 1, [(.106, 1.42, -.092), (.102, 1.345, -.100), (.104, 1.275, -.104), (.104, 1.180, -.110), (.086, 1.04, -.102)]),
        left((179, 83, .012), (179, 48, .030), 179, 1, [(0, 1.42, -.126), (0, 1.345, -.120), (0, 1.275, -.118), (0, 1.180, -.124), (0, 1.03, -.112)])]
    right = [mirror(g) for g in sweep[:-1]]
    for g, root, top in zip(right, ((-21, 57, .004), (-24, 70, .006), (-44, 81, .009)), ((-48, 50, .012), (-84, 56, .028), (-124, 52, .031))):
        g[0], g[1] = (S, *root), (S, *top)
    parts = [cap(), mass(sweep + right[::-1], 12, rows=15, depth=.008, ragged=.08, wave=(.020, 1.5, .1, 1.1), seed=1)]
    for s in (1, -1):
        fall = [(S, 58, 20, .003), (S, 74, 2, .010), (S, 85, -22, .016), (.112, 1.425, .036), (.103, 1.345, .070), (.090, 1.250, .106), (.086, 1.150, .118), (.078, 1.045, .112)]
        parts.append(tassel(fall if s > 0 else mirror(fall), (.001, .013, .020, .026, .030, .031, .026, .015, .003), 4, rows=13, ragged=.10,
                            wave=(.013 * s, 1.9, .1), flat=.75, cell=1 + s, seed=3 + s))
    fringe_swept(parts)
    return finish(parts)


def bob():
    """A round bob to the chin that turns inwards, with a full fringe."""
    def fall(r, low):
        x, z = np.sin(np.radians(r)), np.cos(np.radians(r))
        full = np.interp(r, (56, 84), (.45, 1))                # flat beside the face, full behind it
        wide = .100 + .024 * full
        return [(S, r * .9, 82, .014), (S, r, 50, .031 * full), (S, r, 14, .038 * full), (S, r, -16, .038 * full),
                (wide * x, 1.445, -.012 + wide * z), ((wide - .008) * x, low + .030, -.014 + (wide - .010) * z), (.088 * x, low, -.016 + .088 * z)]
    rounds = [(56, 1.396), (70, 1.392), (84, 1.386), (112, 1.378), (146, 1.372), (179, 1.370)]
    left = [fall(*r) for r in rounds]
    parts = [cap(crown=True), mass(left + [mirror(g) for g in left[:-1]][::-1], 15, rows=13, depth=.006, ragged=.020, point=.3, seed=6, wave=(.004, 1, 0, 1.2))]
    guides = []
    for r in (-66, -44, -22, 0, 22, 44, 66):
        end = 3 - abs(r) * .16
        guides.append([(S, r * .9, 84, .014), (S, r * .95, 54, .030), (S, r, 26, .027), (S, r, end + 8, .019), (S, r, end, .013)])
    parts.append(mass(guides, 8, rows=9, depth=.005, ragged=.035, point=.45, cell=1, seed=7))
    return finish(parts)


def tassel(points, radii, locks, rows=12, ragged=.10, wave=(0, 0, 0), cell=0, flat=.8, seed=1):
    """A closed bundle of hair along a curve: a tail or a plait's end. radii: along its length."""
    random = np.random.RandomState(seed)
    path = even(curve(points, 80), 80)
    columns = 3 * locks
    t = np.linspace(0, 1, rows)
    ends = 1 - random.uniform(0, ragged, locks)
    grid = np.zeros((rows, columns, 3))
    along = np.gradient(path, axis=0)
    along /= np.linalg.norm(along, axis=1, keepdims=True)
    side = np.tile((1., 0, 0), (80, 1))                  # carried along the curve, so the bundle never twists
    for i in range(80):
        d = side[max(i - 1, 0)]
        d = d - along[i] * (d @ along[i])
        side[i] = d / np.linalg.norm(d)
    up = np.cross(side, along)
    size, turns, start = wave
    for j in range(columns):
        k, c = j // 3, (j % 3) / 3
        a = 2 * np.pi * j / columns
        length = ends[k] if c else ends[k] - ragged * .7
        at = t * length * 79
        pick = lambda q: np.stack([np.interp(at, np.arange(80), q[:, i]) for i in range(3)], 1)
        r = np.interp(t * length, np.linspace(0, 1, len(radii)), radii) * (1 + .14 * (np.sin(np.pi * c) - .5))
        sway = size * step(t, .1, .7) * np.sin(2 * np.pi * (turns * t * length + start))
        grid[:, j] = pick(path) + pick(side) * (np.cos(a) * r + sway)[:, None] + pick(up) * (np.sin(a) * r * flat + sway * .4)[:, None]
    u = (np.arange(columns + 1) / 3 + cell) / 4
    m = sheet(grid, u=u, v=1 - t * .98 - .01, closed=True)
    m.uv[..., 0] -= np.floor(m.uv[..., 0].min(1) + 1e-6)[:, None]
    m.uv[..., 0] = np.clip(m.uv[..., 0], .002, .998)
    return outwards(m)


def ponytail():
    """Combed up into a high tail with a swept fringe."""
    base = (0, 1.618, -.098)
    def comb(r, up, *between):
        return [(S, r, up, .0040 + .0030 * (abs(r) > 100)), *[(S, *b) for b in between], base]
    left = [comb(4, 39, (4, 58, .012), (6, 84, .017), (176, 62, .017)), comb(40, 32, (50, 50, .013), (84, 66, .018), (150, 58, .018)),
            comb(66, 12, (80, 30, .012), (108, 46, .017), (150, 50, .017)), comb(82, -14, (98, 10, .010), (124, 30, .015), (154, 40, .016)),
            comb(112, -43, (124, -14, .012), (142, 12, .014), (162, 30, .015)), comb(150, -60, (156, -24, .012), (164, 4, .013), (172, 26, .014)),
            comb(179, -68, (179, -28, .009), (179, 2, .013), (179, 26, .014))]
    right = [mirror(g) for g in left]
    parts = [cap(off=.003, front=46, temple=22, nape=-40, side=-8)]
    parts.append(mass(right[::-1] + left[1:-1] + [right[-1]], 18, rows=9, depth=.0045, ragged=0, point=0, seed=8, root=.3, soft=.55))
    parts += put('high', tassel([(0, 1.612, -.092), (0, 1.655, -.135), (.006, 1.640, -.180), (.026, 1.560, -.205), (.055, 1.430, -.190), (.078, 1.310, -.165), (.092, 1.190, -.160)],
                                (.017, .030, .046, .056, .060, .058, .048, .030, .004), 7, rows=15, ragged=.13, wave=(.016, 1.5, 0), seed=9))
    parts += put('low', tassel([(0, 1.470, -.080), (0, 1.462, -.118), (.008, 1.425, -.140), (.030, 1.340, -.146), (.052, 1.250, -.142), (.066, 1.170, -.138)],
                               (.016, .030, .040, .046, .046, .040, .026, .004), 6, rows=12, ragged=.13, wave=(.012, 1.5, 0), seed=9),
                 tie(np.array([0, 1.467, -.104]), (0, -.25, -.97), .024))
    ring = [(0, 1.622, -.112)]                                                      # a lock wound round the tail's root
    a = np.linspace(0, 2 * np.pi, 11)[:-1]
    tilt = np.array([0, .55, -.83])
    one, two = np.array([1., 0, 0]), np.cross(tilt, (1., 0, 0))
    rows = [np.array(ring[0]) + tilt * h + np.outer(np.cos(a) * r, one) + np.outer(np.sin(a) * r, two) for h, r in ((-.010, .018), (-.007, .0245), (.007, .0245), (.010, .018))]
    parts += put('high', outwards(sheet(np.array(rows), u=np.linspace(.3, .45, 11), v=(.60, .66, .72, .78), closed=True)))
    fringe_swept(parts, -.006)
    for s in (1, -1):                                                               # loose strands before the ears
        strand = [(S, 72, 24, .006), (S, 82, 2, .013), (S, 86, -22, .014), (.100, 1.435, .022), (.092, 1.385, .034)]
        parts.append(lock(strand if s > 0 else mirror(strand), .020, rows=8, thick=.004, cell=s + 1))
    hair = finish(parts)
    tail = np.unique(hair.faces[hair.place == 'high'])
    tail = tail[hair.points[tail, 2] < -.118]
    chain = body.along_chain(hair.points, ['Hair Tail', 'Hair Tail1', 'Hair Tail2'], (0, .05, .05))
    hair.weights[tail] = chain[tail]
    return hair


def buns():
    """Hair combed from a middle parting to two round buns."""
    ball = np.array([.084, 1.640, -.034])
    parts = [cap(off=.003, front=46, temple=22, nape=-40, side=-8)]
    def comb(r, up, *between):
        return [(S, r, up, .0040 + .0030 * (abs(r) > 100)), *[(S, *b) for b in between], tuple(ball * (.94, .985, 1))]
    left = [comb(-4, 38, (2, 56, .009), (26, 70, .012)), comb(26, 34, (36, 52, .010), (56, 62, .012)), comb(58, 14, (66, 34, .010), (80, 48, .012)),
            comb(82, -12, (92, 12, .009), (98, 36, .012)), comb(114, -43, (118, -8, .012), (114, 28, .012)), comb(150, -60, (150, -14, .012), (136, 30, .012)),
            comb(185, -68, (183, -16, .009), (166, 36, .012)), comb(185, 16, (182, 40, .010), (158, 60, .012)), comb(184, 66, (168, 74, .010), (118, 72, .012)),
            comb(-4, 80, (50, 80, .010), (74, 70, .012))]
    parts.append(mass(left, 14, rows=8, depth=.0035, ragged=0, point=0, seed=11, root=.3, soft=.6))
    parts.append(mass([mirror(g) for g in left], 14, rows=8, depth=.0035, ragged=0, point=0, seed=12, root=.3, soft=.6))
    for s in (1, -1):
        parts += put('high', bun(ball * (s, 1, 1) + (s * .022, .020, 0), np.array([s * .62, .78, 0]), .0560))
        parts += put('low', bun(np.array([s * .066, 1.432, -.078]), np.array([s * .55, -.25, -.80]), .0400))
    return finish(parts)


def bun(centre, axis, size, rings=10, columns=20):
    axis = axis / np.linalg.norm(axis)
    one = np.cross(axis, (0, 0, 1.)) if abs(axis[2]) > .3 else np.array([0, 0, 1.])
    one = one / np.linalg.norm(one)
    two = np.cross(axis, one)
    a = np.arange(columns) * 2 * np.pi / columns
    grid = []
    for i in range(rings):
        e = np.pi * (.02 + .90 * i / (rings - 1))
        lump = np.full(columns, size * (1 + .05 * (i % 2) * np.sin(e)))
        grid.append(centre + (np.outer(np.sin(a) * np.sin(e), one) + np.outer(np.cos(a) * np.sin(e), two) + np.cos(e) * axis) * lump[:, None])
    coil = .62 + .16 * np.abs(np.linspace(-1, 1, columns + 1))                  # strands run round the bun
    m = outwards(sheet(np.array(grid), u=np.repeat(np.linspace(.02, .98, rings)[:, None], columns + 1, 1), v=np.tile(coil, (rings, 1)), closed=True))
    n = m.get_normals() * .7 + (m.points - centre) / size * .3
    m.normals = n / np.linalg.norm(n, axis=1, keepdims=True)
    return m


def combed_apart(parts, ends):
    """The scalp hair, parted in the middle and drawn to a place on each side; `ends` is the left one."""
    def comb(r, up, *between):
        return [(S, r, up, .0040 + .0030 * (abs(r) > 100)), *[(S, *b) for b in between], ends]
    left = [comb(-3, 38, (20, 46, .012), (54, 22, .016)), comb(2, 60, (46, 56, .014), (76, 16, .018)), comb(4, 84, (84, 52, .015), (100, 8, .020)),
            comb(184, 62, (134, 48, .016), (122, 2, .020)), comb(184, 24, (150, 16, .015), (132, -16, .018)), comb(184, -16, (160, -20, .014), (140, -34, .016)),
            comb(185, -64, (166, -52, .009), (146, -50, .012))]
    parts.append(mass(left, 10, rows=10, depth=.0045, ragged=0, point=0, seed=21, root=.3, soft=.6))
    parts.append(mass([mirror(g) for g in left], 10, rows=10, depth=.0045, ragged=0, point=0, seed=22, root=.3, soft=.6))


def tie(at, along, radius):
    """A lock wound round the root of a tail."""
    along = np.array(along) / np.linalg.norm(along)
    one = np.cross(along, (0, 0, 1.))
    one /= np.linalg.norm(one)
    two, a = np.cross(along, one), np.linspace(0, 2 * np.pi, 9)[:-1]
    rows = [at + along * h + np.outer(np.cos(a) * r, one) + np.outer(np.sin(a) * r, two) for h, r in ((-.010, radius * .8), (-.006, radius), (.006, radius), (.010, radius * .8))]
    return outwards(sheet(np.array(rows), u=np.linspace(.3, .45, 9), v=(.60, .66, .72, .78), closed=True))


def twin_tails():
    """Two soft tails that fall before the shoulders, and a light fringe."""
    root = (.104, 1.455, -.030)
    parts = [cap(off=.003, front=46, temple=22, nape=-54, side=-8)]
    combed_apart(parts, root)
    for s in (1, -1):
        fall = [(.098, 1.462, -.030), (.124, 1.440, -.022), (.134, 1.385, .012), (.122, 1.310, .058), (.110, 1.220, .096), (.104, 1.120, .108), (.090, 1.030, .106)]
        parts.append(tassel(fall if s > 0 else mirror(fall), (.012, .026, .036, .041, .041, .036, .026, .014, .003), 5, rows=13, ragged=.12, wave=(.012 * s, 1.5, 0), cell=1, seed=23 + s))
        parts.append(tie(np.array([s * .112, 1.452, -.028]), (s * .8, -.55, .2), .021))
    fringe_parted(parts)
    return finish(parts)


def fringe_parted(parts):
    """Two short wings from a parting in the middle."""
    high = [(S, 0, 56, .003), (S, 26, 48, .018), (S, 50, 27, .020), (S, 66, 4, .018), (S, 76, -20, .013)]
    low = [(S, 0, 42, .002), (S, 13, 30, .015), (S, 30, 14, .017), (S, 46, 0, .014), (S, 60, -18, .010)]
    parts.append(mass([high, low], 3, rows=9, depth=.005, ragged=.11, cell=0, seed=25))
    parts.append(mass([mirror(high), mirror(low)], 3, rows=9, depth=.005, ragged=.11, cell=2, seed=26))


def plait():
    """Hair gathered into a thick plait over her left shoulder, with the swept fringe."""
    parts = [cap(off=.003, front=46, temple=22, nape=-40, side=-8)]
    root = (.070, 1.425, -.070)
    def comb(r, up, *between):
        return [(S, r, up, .0040 + .0030 * (abs(r) > 100)), *[(S, *b) for b in between], root]
    guides = [comb(72, 6, (88, -6, .014), (116, -26, .018)), comb(40, 34, (78, 26, .018), (116, -10, .022)), comb(6, 39, (50, 66, .020), (126, 20, .023)),
              comb(-18, 39, (-10, 76, .020), (150, 40, .024)), comb(-44, 33, (-76, 58, .018), (170, 36, .024)), comb(-74, 6, (-104, 24, .016), (-176, 4, .022)),
              comb(-104, -34, (-136, -22, .014), (176, -30, .018)), comb(-150, -56, (-170, -46, .011), (164, -44, .015))]
    parts.append(mass(guides, 15, rows=11, depth=.005, ragged=0, point=0, seed=31, root=.3, soft=.55))
    path = even(curve([(.068, 1.430, -.064), (.094, 1.392, -.040), (.108, 1.345, .012), (.100, 1.280, .064), (.090, 1.200, .104), (.086, 1.110, .110), (.080, 1.030, .106)], 60), 23)
    along = np.gradient(path, axis=0)
    for i in range(1, 21):                                       # lobes that lie left and right in turn
        s, d = (-1) ** i, along[i] / np.linalg.norm(along[i])
        size = np.interp(i, (0, 3, 14, 20), (.022, .0265, .024, .015))
        out = outward(path[i:i + 1])[0]
        side = np.cross(d, out)
        long = d * .80 + side * s * .60                          # each lobe points down and across
        long /= np.linalg.norm(long)
        wide, deep = np.cross(out, long), out
        a, e = np.arange(6) * 2 * np.pi / 6, np.array([.15, .9, 1.7, 2.5, 3.0])
        centre = path[i] + side * s * size * .42
        rows = [centre + long * size * 1.15 * np.cos(q) + np.sin(q) * size * (np.outer(np.cos(a), wide) * .70 + np.outer(np.sin(a), deep) * .78) for q in e]
        m = outwards(sheet(np.array(rows), u=np.linspace(.02, .23, 7) + .25 * (i % 4), v=np.linspace(.86, .60, 5), closed=True))
        m.normals = m.get_normals()
        parts.append(m)
    end = path[-3]
    parts.append(tassel([tuple(end), tuple(end + (-.004, -.030, .002)), tuple(end + (-.010, -.085, .000))], (.008, .015, .017, .012, .003), 3, rows=6, ragged=.2, seed=33))
    fringe_swept(parts)
    return finish(parts)


def curls():
    """Ringlets to the shoulders round the whole head."""
    parts = [cap(crown=True)]
    top = []
    for r in (58, 82, 108, 144, 179):
        full = np.interp(r, (58, 82), (.35, 1))
        top.append([(S, r * .85, 84, .012), (S, r, 52, .030 * full), (S, r, 16, .038 * full), (S, r, -14, .036 * full), (.120 * np.sin(np.radians(r)), 1.455, -.012 + .122 * np.cos(np.radians(r)))])
    parts.append(mass(top + [mirror(g) for g in top[:-1]][::-1], 11, rows=9, depth=.009, ragged=.03, point=.2, seed=41))
    for i, r in enumerate(np.linspace(58, 302, 13)):                 # from temple to temple, round the back
        side, front = np.sin(np.radians(r)), np.cos(np.radians(r))
        t = np.linspace(0, 1, 40)
        low = 1.318 + .012 * (i % 2)
        wide = np.interp(t, (0, .3, 1), (.106, .126, .118))
        turn = 2 * np.pi * (2.2 * t + i * .31) * (1 if r < 180 else -1)
        coil = np.interp(t, (0, .15, 1), (0, .0115, .0100))
        path = np.stack([wide * side + coil * np.cos(turn), 1.500 + (low - 1.500) * t, -.012 + wide * front + coil * np.sin(turn)], 1)
        parts.append(tassel([tuple(p) for p in path[::3]], (.010, .0215, .0245, .0240, .0220, .0180, .003), 2, rows=14, ragged=.03, cell=i, flat=1., seed=43 + i))
    fringe_parted(parts)
    return finish(parts)


def wavy_lob():
    """Waves to just above the shoulders, parted in the middle."""
    def fall(r, root, top, full):
        side, front = np.sin(np.radians(r)), np.cos(np.radians(r))
        wide = .104 + .022 * full
        return [(S, *root), (S, *top), (S, r, 12, .012 + .024 * full), (S, r, -18, .012 + .024 * full), (wide * side, 1.440, -.012 + wide * front),
                ((wide + .004) * side, 1.385, -.014 + (wide + .002) * front), ((wide - .008) * side, 1.328, -.018 + (wide - .012) * front)]
    left = [fall(60, (0, 58, .005), (36, 56, .011), .15), fall(82, (0, 72, .006), (78, 58, .029), .9), fall(116, (6, 84, .009), (116, 52, .031), 1),
            fall(150, (170, 84, .011), (150, 50, .031), 1), fall(179, (179, 80, .012), (179, 48, .031), 1)]
    parts = [cap(), mass(left + [mirror(g) for g in left[:-1]][::-1], 14, rows=16, depth=.008, ragged=.05, point=.6, wave=(.014, 1.5, .1, 1.4), seed=51)]
    fringe_parted(parts)
    return finish(parts)


STYLES = {1: long_waves, 2: bob, 3: ponytail, 4: buns, 5: twin_tails, 6: plait, 7: curls, 8: wavy_lob}


def paint_hair(size=512):
    """Grey strands, to be multiplied with the dye: four locks side by side, roots at the top."""
    u, v = np.meshgrid((np.arange(size) + .5) / size, 1 - (np.arange(size) + .5) / size)
    cell = np.floor(u * 4)
    c = (u * 4) % 1 * 2 - 1
    wide = paint.noise(u * 17 + 3, v * 1.1, 3) - .5
    strands = paint.noise(u * 46, v * 1.5, 1) - .5
    hairs = paint.noise(u * 120, v * 2.2, 2) - .5
    tone = .80 + .10 * wide + .09 * strands + .05 * hairs + np.array([.0, .025, -.02, .01])[cell.astype(int)]
    band = v - .735 - .055 * strands - .04 * wide - .012 * hairs
    tone += .19 * np.exp(-(band / .060) ** 2) * (1 - .55 * c ** 2) + .07 * np.exp(-((band + .10) / .03) ** 2)
    low = v - .33 - .07 * strands - .05 * wide
    tone += .12 * np.exp(-(low / .085) ** 2) * (1 - .7 * c ** 2)
    furrow = step(np.abs(c), .50, 1.0) * (.45 + .55 * paint.noise(cell * 7 + (c > 0), v * 5, 8))
    tone *= 1 - .26 * furrow
    tone *= (1 - .14 * step(v, .90, 1.0)) * (.84 + .16 * step(v, .0, .35))
    return np.repeat(np.clip(tone, 0, 1)[..., None], 3, 2)
