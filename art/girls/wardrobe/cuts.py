"""The shapes clothes are sewn from: necklines, sleeves, bodices, skirts, trousers, frills and trimmings.
Each answers one piece or a list of them (sewing.Piece).

Room for every layer, metres off the skin: stockings and gloves .002, slim bottoms .0045, dresses .005,
tops .008, belts .016, scarves and bags beyond .02. Tops end at y .945, where skirts still lie close;
only frills and peplums go lower. Legs below the knee are slim (to .0045) or wide (from .013), so that
boots (.006 to .011, never above y .36) go over the one and under the other. `fit.py` tests it.
"""
import numpy as np
import body, clothes, paint
from clothes import BODY, all_of, clear, shell, step
from mesh import Mesh, borrow_weights, catmull, join, nearest, outwards, sheet, weights_of
from skeleton import INDEX
from .cloth import edge
from .sewing import Piece, covered_bands, edges

FAR = 9.


# ---- necklines: positive where there is cloth -----------------------------------------------------

def scoop(front=1.262, behind=1.285, wide=.066):
    return lambda p: clothes.scoop(p, front, behind, wide)


def vee(low=1.195, behind=1.285, wide=.070):
    def line(p):
        front = low + (1.313 - low) * (np.sqrt((p.x / wide) ** 2 + .02) - .14) / .87
        return np.where(p.z > -.02, front, behind + (1.313 - behind) * np.minimum(p.x / wide, 1.6) ** 2.6) - p.y
    return line


def square(low=1.225, behind=1.262, wide=.066):
    return lambda p: np.where(p.z > -.02, low, behind) + .110 * np.minimum(p.x / wide, 1.4) ** 9 - p.y


def boat(front=1.288, behind=1.296, wide=.088):
    return scoop(front, behind, wide)


def closed():
    """Up to the neck."""
    return lambda p: 1.318 - p.y


UNDER_ARM = .044                                          # strapless edges pass below the arm's root


def heart(high=1.236, behind=1.222):
    """Strapless, with a heart-shaped edge."""
    def line(p):
        curve = high + .010 * np.cos(np.clip(p.x / .052, 0, 2) * np.pi + np.pi)
        return np.where(p.z > 0, curve, behind) - UNDER_ARM * step(p.x, .084, .112) - p.y
    return line


def straight(high=1.238, behind=1.222):
    """Straight across, below the shoulders."""
    return lambda p: np.where(p.z > 0, high, behind) - UNDER_ARM * step(p.x, .084, .112) - p.y


def one_shoulder(low=1.225, high=1.335):
    """Rises from her right arm to her left shoulder."""
    return lambda p: low + (high - low) * np.clip((p.points[..., 0] + .085) / .135, 0, 1) ** 1.25 - p.y


# ---- sleeves ------------------------------------------------------------------------------------------

class Sleeve:
    """length: metres along the arm. wide(t): metres added on the way from shoulder (0) to cuff (1)."""
    def __init__(self, length, wide=0., armhole=None):
        self.length, self.armhole = length, armhole
        self.wide = wide if callable(wide) else (lambda t: wide * step(t, 0, 1))

    def cut(self, p):
        if self.armhole is not None:
            return np.where(p.arm > .02, -.05, p.from_shoulder - self.armhole)
        return clothes.sleeve(p, self.length)

    def off(self, p):
        return np.where(p.arm > 0, self.wide(np.clip(p.arm / max(self.length, .01), 0, 1)), 0.)


table = lambda *pairs: lambda t: np.interp(t, *zip(*pairs))
bare = Sleeve(0, armhole=.053)
slim_straps = Sleeve(0, armhole=.066)
strapless = Sleeve(.012)
cap = Sleeve(.050, .010)
short = Sleeve(.085, .007)
tee = Sleeve(.115, .013)
loose_tee = Sleeve(.150, .024)
puff = Sleeve(.118, lambda t: .030 * np.sin(t * np.pi) ** .8)
big_puff = Sleeve(.140, lambda t: .046 * np.sin(t * np.pi) ** .75)
flutter = Sleeve(.085, lambda t: .034 * t ** 1.2)
elbow = Sleeve(.215, .006)
long = Sleeve(.408, lambda t: .004 * step(t, .5, 1))
loose_long = Sleeve(.412, table((0, 0), (.12, .010), (.80, .017), (.93, .016), (.955, .003), (1, .003)))
bell = Sleeve(.385, lambda t: .046 * step(t, .45, 1) ** 1.3)
bishop = Sleeve(.405, table((0, .002), (.45, .006), (.74, .026), (.88, .024), (.945, .002), (1, .002)))
ham = Sleeve(.405, table((0, .004), (.12, .030), (.28, .030), (.46, .004), (1, .002)))                # wide above, slim below


# ---- bodices ---------------------------------------------------------------------------------------------

def bodice(cloth, neck=scoop(), sleeve=bare, hem=1.000, off=.005, loose=0., pipe=None, pipe_size=.0022, open_front=None):
    """A close top part. loose: metres it stands off round the trunk. open_front(y): half the width of a gap."""
    lines = [neck, sleeve.cut, lambda p: np.where(p.arm > .03, FAR, p.y - hem)]
    if open_front is not None:
        lines.append(lambda p: np.where((p.z > 0) & (p.arm < .03), p.x - open_front(p.y), FAR))
    keep = lambda p: all_of(*[line(p) for line in lines])

    def away(p):
        trunk = p.arm < 0
        return off + sleeve.off(p) + trunk * (loose * step(1.19 - p.y, 0, .10) + (.004 * step(1.02 - p.y, 0, .07) if hem < .99 else 0))
    m = shell(keep, away, smooth=3 if sleeve.wide(.5) < .012 else 1)
    if sleeve is strapless:                                                # the arms do not pull at it
        pull = [INDEX[f'Bip001 {side} {bone}'] for side in 'LR' for bone in ('UpperArm', 'Clavicle')]
        m.weights[:, pull] *= .30
        m.weights /= m.weights.sum(1, keepdims=True)
    bands = [b for b in covered_bands(keep) if b in ('trunk', 'waist') or (b in ('upper arms', 'forearms') and sleeve.wide(1.) < .02)]
    if 'forearms' in bands:
        bands.append('glove trim')
    if pipe and hem < .98 and open_front is None:                          # the lower edge is painted, the others are cords
        cloth = [*(cloth if isinstance(cloth, list) else [cloth]), edge(pipe, .0036)]
    piece = Piece(m, cloth, 'trunk', shade_top, covers=bands if open_front is None else [b for b in bands if b not in ('trunk', 'waist')], **edges(m))
    return [piece] + ([pipes(m, pipe, pipe_size, 1.01 if open_front is None else 0)] if pipe else [])


def shade_top(p, c):
    """Soft shade under the arms, in the waist and in the sleeve's bends."""
    if p.kind == 'arm':
        bend = np.exp(-((p.arm - .225) / .012) ** 2) + .6 * np.exp(-((p.arm - .200) / .009) ** 2) + .6 * np.exp(-((p.arm - .250) / .009) ** 2)
        inside = .5 + .5 * np.cos(p.turn)
        under = np.clip(np.sin(p.turn), 0, 1) * (1 - step(p.arm, .05, .12))
        return c * (1 - .30 * bend * inside - .16 * under)[:, None] ** np.array([.8, 1.1, .95])
    return clothes.shade_cloth(p, c)


def pipes(m, colour, size=.0022, low=0., high=9., spacing=.024):
    """Cords along the edges between two heights."""
    cords = [c for c in clothes.piping(m, size, spacing=spacing) if low < c.points[:, 1].mean() < high]
    return Piece(join(*cords), colour)


def loop_of(m, which):
    """The points of an edge, in order: 'neck', 'hem', or 'cuff' (the left one)."""
    loops = [loop for loop in m.border() if len(loop) > 5]
    middle = sorted([l for l in loops if abs(m.points[l][:, 0].mean()) < .06], key=lambda l: m.points[l][:, 1].mean())
    if which == 'cuff':
        return max([l for l in loops if m.points[l][:, 0].mean() > .06], key=len)
    return middle[-1] if which == 'neck' else middle[0]


def resample(line, count, closed=True):
    ring = np.concatenate([line, line[:1]]) if closed else line
    far = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(ring, axis=0), axis=1))])
    at = np.linspace(0, far[-1], count + 1)[:-1] if closed else np.linspace(0, far[-1], count)
    return np.stack([np.interp(at, far, ring[:, i]) for i in range(3)], 1), far[-1]


def weights_near(points):
    """Skin weights of the body at free places."""
    return borrow_weights(Mesh(points, np.zeros((0, 3), int)), BODY, 0).weights


def follow(m, at):
    """The whole ornament moves like the skin at one place."""
    m.weights = np.repeat(weights_near(np.asarray(at, float)[None]), len(m.points), 0)
    return m


def dress_skin(m, smooth=1):
    """Skin weights of the body below, and normals."""
    m.normals = m.get_normals()
    return borrow_weights(m, BODY, smooth)


def frill(line, away, out, width, cloth, waves=14, depth=.007):
    """A gathered strip that starts on a line and runs `away`, waving along `out` (directions per point or one)."""
    columns = waves * 3
    base, length = resample(line, columns)
    index = np.argmin(((base[:, None] - line[None]) ** 2).sum(2), 1)
    pick = lambda q: np.asarray(q, float)[index] if np.ndim(q) == 2 else np.tile(np.asarray(q, float), (len(base), 1))
    away, out = pick(away), pick(out)
    turn = 2 * np.pi * np.arange(len(base)) * waves / columns
    t = np.array((0, .5, 1))
    wave = np.cos(turn)[:, None]
    grid = np.array([base + away * width * s + out * (.002 + depth * wave * s ** .7 + depth * .5 * s) for s in t])
    m = sheet(grid, u=np.linspace(0, length * 1.3, columns + 1), v=(1 - t) * width, closed=True)
    m.normals = m.get_normals()
    if (m.normals * np.tile(out, (3, 1))).sum() < 0:
        m.flip()
        m.normals = -m.normals
    m = borrow_weights(m, BODY, 0)

    def shading(p, c):
        c = c * (1 - .24 * np.clip(-np.cos(p.s / (length * 1.3) * waves * 2 * np.pi), 0, 1) * (1 - p.t / width * .4))[:, None] ** np.array([.8, 1.15, .95])
        return c * (1 - .18 * step(p.t / width, .7, 1))[:, None]
    return Piece(m, cloth, 'flat', shading)


def neck_frill(piece, width, cloth, waves=16, depth=.006, drop=.7):
    """A frill that lies on the garment round its neckline."""
    m = piece.mesh
    loop = loop_of(m, 'neck')
    line = m.points[loop]
    away = (line - line.mean(0)) * (1, 0, 1)
    away = away / np.linalg.norm(away, axis=1, keepdims=True) * (1 - drop) + np.array([0, -drop, 0])
    n = m.get_normals()[loop]
    away -= n * (away * n).sum(1, keepdims=True)                         # along the garment's surface
    away /= np.linalg.norm(away, axis=1, keepdims=True)
    return frill(line, away, n, width, cloth, waves, depth)


# ---- skirts ---------------------------------------------------------------------------------------------------

FLARES = {
    'straight': ((0, 0), (.2, .003), (1, .010)),
    'slim': ((0, 0), (.3, .004), (1, .030)),
    'a': ((0, 0), (.12, .002), (.35, .022), (1, .088)),
    'circle': ((0, 0), (.15, .010), (.4, .048), (1, .140)),
    'full': ((0, 0), (.08, .014), (.3, .066), (.65, .120), (1, .160)),
    'bubble': ((0, 0), (.12, .020), (.45, .082), (.75, .088), (.93, .058), (1, .030)),
    'tutu': ((0, .004), (.25, .055), (.6, .135), (1, .205)),
    'mermaid': ((0, 0), (.10, .003), (.52, .010), (.68, .022), (1, .155)),
    'gown': ((0, 0), (.05, .006), (.14, .034), (.45, .105), (1, .215)),
    'empire': ((0, 0), (.2, .012), (.5, .045), (1, .110)),
    'column': ((0, 0), (.12, .006), (.4, .026), (1, .080)),
}


def skirt(cloth, top=1.012, hem=.640, flare='circle', folds=11, fold=.016, rows=7, off=.0065, tiers=(), pleat='soft', dip=None, gather=.06, sheer=0., shade=.26, step_in=.013, wide=None):
    """A skirt from waist to hem. tiers: shares of the way down where a new flounce begins. pleat: soft, knife or box.
    dip(angle): metres the hem hangs lower there (0 is in front). hem and top are heights. wide: for a flounce on
    another skirt, how far that one stands out, so that both move alike."""
    flare = FLARES[flare] if isinstance(flare, str) else flare
    columns = folds * (3 if pleat == 'soft' else 4)
    a = (np.arange(columns) - columns // 2) * 2 * np.pi / columns
    turned = folds * a
    if pleat == 'knife':
        shape = np.interp(np.arange(columns) % 4, (0, 1, 2, 3), (1., .3, -.4, -1.))
    elif pleat == 'box':
        shape = np.interp(np.arange(columns) % 4, (0, 1, 2, 3), (1., 1., -1., -1.))
    else:
        shape = np.cos(turned)
    length = top - hem
    ends = [0, *tiers, 1]
    steps = []                                                            # share, how far into its flounce, inset
    for low, high in zip(ends, ends[1:]):
        count = max(2, int(round(rows * (high - low))) + 1)
        for i, s in enumerate(np.linspace(low, high, count) if low else np.linspace(0, high, count) ** (.9 if len(ends) == 2 else 1)):
            steps.append((s, (s - low) / (high - low), 0 if low == 0 else step_in * (1 - i / (count - 1))))
    if .955 < top < 1.:                                                   # a bend where the top's edge lies
        at = (top - .950) / length
        steps = sorted([*[q for q in steps if abs(q[0] - at) > .05 or q[0] == 0], (at, at / (ends[1] or 1), 0)])
    lower = 0 if dip is None else np.array([dip(x) for x in a])
    grid, share = [], []
    for s, inner, inset in steps:
        y = top - length * s
        base = body.torso_point(a, np.full(columns, max(y, .885)))
        r = np.hypot(base[:, 0], base[:, 2])
        wave = shape * fold * step(inner if tiers else s, 0 if tiers else gather, .85) * (1 if not tiers else .45 + .55 * s)
        under_top = step(.958 - y, 0, .055) if top < 1. else 1.               # a skirt of its own lies close where tops cover it
        p = base * ((r + off + (np.interp(s, *zip(*flare)) + wave) * under_top - inset) / r)[:, None]
        p[:, 1] = y + .004 * step(s, .5, 1) * np.cos(turned) - lower * s ** 1.5
        grid.append(p)
        share.append(s)
    if not sheer:                                                         # folded hem: the cloth looks thick
        grid.append(grid[-1] * (.97, 1, .97) + (0, .007, 0))
        share.append(1 + .002 / length)
    middle = np.hypot(*grid[len(grid) // 2][:, [0, 2]].T).mean()
    share = np.array(share)
    m = outwards(sheet(np.array(grid), u=np.linspace(-np.pi, np.pi, columns + 1) * middle, v=(1 - share) * length, closed=True))
    wide = wide or max(flare[-1][1], flare[len(flare) // 2][1])
    m.weights = clothes.skirt_weights(m.points, min(1, wide / .14))
    tight = (np.interp(wide, (0, .130), (.92, .32)) * step(.90 - m.points[:, 1], 0, .08) * step(m.points[:, 1], .25, .55))[:, None]   # a narrow one moves with the thighs
    left = step(m.points[:, 0], -.08, .08)
    m.weights = m.weights * (1 - tight) + weights_of(len(left), Bip001_L_Thigh=left, Bip001_R_Thigh=1 - left) * tight
    m.normals = m.get_normals()

    def shading(p, c):
        s = np.clip(1 - p.t / length, 0, 1)
        wave = np.cos(folds * p.turn)
        strong = step(s, .04, .5)
        if tiers:
            low = np.array(ends)[np.clip(np.searchsorted(ends, s, 'right') - 1, 0, len(ends) - 2)]
            high = np.array(ends)[np.clip(np.searchsorted(ends, s, 'right'), 1, len(ends) - 1)]
            inner = (s - low) / (high - low)
            strong = .35 + .65 * inner
            c = c * (1 - .34 * np.exp(-inner / .13) * (low > 0))[:, None] ** np.array([.8, 1.15, .95])
        if pleat != 'soft':
            wave = np.interp((folds * p.turn / (2 * np.pi) + (0 if pleat == 'knife' else .125)) % 1, (0, .22, .5, .72, .98, 1), (1, .4, .0, -.6, -1, 1) if pleat == 'knife' else (1, 1, .6, -1, -1, 1))
        c = c * (1 - shade * strong * np.clip(.25 - wave, 0, 1.2) / 1.2)[:, None] ** np.array([.75, 1.15, .9])
        return paint.over(c, (1, 1, 1), .10 * strong * np.clip(wave - .35, 0, 1))
    narrow = flare[-1][1] < .095 or hem < .455                            # nobody sees legs inside a narrow or long skirt
    hides = [] if dip or sheer or not narrow or top < .95 else [b for b in ('hips', 'thighs', 'low thighs', 'knees') if body.BANDS[b][0] > hem]
    return Piece(m, cloth, 'skirt', shading, sheer=sheer, covers=hides, radius=middle, hem=np.repeat((1 - share) * length, columns), neck=np.repeat(share * length, columns))


# ---- legs -------------------------------------------------------------------------------------------------------

def legs(cloth, hem=.10, wide=.0045, waist=1.000, pipe=None, pipe_size=.0024, creased=.8, apart=False):
    """Trousers of any length. wide: metres off the skin, or a table of (height, metres)."""
    profile = wide if isinstance(wide, tuple) else ((1., .0045), (.93, .0045), (.86, wide), (0, wide))
    y, w = zip(*sorted(profile))
    cut = max(hem, .128)                                                  # below it the skin is that of the foot
    keep = lambda p: all_of(waist - p.y, p.y - cut, .3 - p.arm * 3)

    def off(p):
        out = np.interp(p.y, y, w)
        inner = np.maximum(p.x - .008 - .020 * step(.70 - p.y, 0, .2), .0045)                  # the legs must not touch
        return np.where((p.x < .074) & (p.y < .90), np.minimum(out, inner), out)
    m = shell(keep, off, smooth=2, least=.010)
    if hem < cut:
        m = lengthened(m, hem, float(np.interp(hem, y, w) - np.interp(cut, y, w)))

    def shading(p, c):
        between = np.exp(-(p.x / .020) ** 2) * (1 - step(p.y, .80, .90))
        c = c * (1 - .22 * between)[:, None] ** np.array([.8, 1.1, .95])
        if creased and hem < .42:
            c = clothes.creases(p, c, [(.490, .035, .5 * creased), (.462, .030, .35 * creased), (.438, .025, .25 * creased), (.845, .050, .30 * creased), (hem + .045, .030, .30 * creased), (hem + .068, .025, .2 * creased)])
        elif creased:
            c = clothes.creases(p, c, [(.845, .050, .35 * creased), (.820, .030, .2 * creased)])
        return c
    bands = [b for b in covered_bands(keep) if b in body.BANDS]
    bands += ['sock trim', 'knee trim', 'shoe ribbons', 'warmers'] if hem < .16 else ['knee trim'] if hem < .40 else []
    piece = Piece(m, cloth, 'legs', shading, covers=bands, apart=apart, **leg_edges(m))
    return [piece] + ([pipes(m, pipe, pipe_size, high=.95)] if pipe else [])


def lengthened(m, hem, wider, rows=2):
    """Lets both legs hang on down to the hem, `wider` metres further out than where the shell ends."""
    points, skin, weights, faces, count = [m.points], [m.skin], [m.weights], [m.faces], len(m.points)
    for loop in m.border():
        middle = m.points[loop].mean(0)
        if len(loop) < 6 or abs(middle[0]) < .03 or middle[1] > .3:
            continue
        out = (m.points[loop] - middle) * (1, 0, 1)
        out /= np.linalg.norm(out, axis=1, keepdims=True)
        room_ = np.minimum(wider, np.abs(m.points[loop][:, 0]) - .023)                     # the legs must not touch
        wide_ = np.where(out[:, 0] * np.sign(middle[0]) < -.3, np.maximum(room_, 0), wider)
        wide_ = (wide_ + .26 * (middle[1] - hem) * np.clip(out[:, 2], 0, 1))[:, None]     # over the instep
        bones = weights_of(len(loop), **{f'Bip001_{"L" if middle[0] > 0 else "R"}_Calf': 1.})
        above = np.array(loop)
        for t in np.linspace(0, 1, rows + 1)[1:]:
            p = m.points[loop] + out * wide_ * t
            p[:, 1] = m.points[loop][:, 1] * (1 - t) + hem * t
            here = count + np.arange(len(loop))
            points.append(p); skin.append(p); weights.append(m.weights[loop] * (1 - t) + bones * t)
            nxt, low = np.roll(above, -1), np.roll(here, -1)
            faces += [np.stack([nxt, above, here], 1), np.stack([nxt, here, low], 1)]
            above, count = here, count + len(loop)
    out = Mesh(np.concatenate(points), np.concatenate(faces), None, np.concatenate(weights))
    out.skin = np.concatenate(skin)
    out.normals = out.get_normals()
    return out


def leg_edges(m):
    """`cuff`: metres to the lower edge of each leg; `neck`: to the waist or a sock's upper edge."""
    loops = [m.points[l] for l in m.border() if len(l) > 5]
    legs_ = [l for l in loops if abs(l[:, 0].mean()) > .03]
    lowest = min(l[:, 1].mean() for l in legs_) if legs_ else 0
    away = lambda some: nearest(m.points, np.concatenate(some))[1][:, 0] if some else np.full(len(m.points), FAR)
    return {'cuff': away([l for l in legs_ if l[:, 1].mean() < lowest + .05]), 'neck': away([l for l in loops if not (abs(l[:, 0].mean()) > .03 and l[:, 1].mean() < lowest + .05)])}


def patch(cloth, keep, off, pipe=None, pipe_size=.0020):
    """A pocket or patch that lies on a garment, cut along keep(spots)."""
    m = shell(keep, off, smooth=1)
    piece = Piece(m, cloth, 'legs', **edges(m))
    return [piece] + ([pipes(m, pipe, pipe_size)] if pipe else [])


# ---- trimmings ------------------------------------------------------------------------------------------------------

def bow(colour, at, size=.04, turn=0.):
    """A bow at a place on her front; turn: degrees round her."""
    m = clothes.bow(np.zeros(3), size, (0, 0))
    return Piece(stuck(m, at, turn), colour, region='waist bow' if .99 < at[1] < 1.045 else None)          # belts hide it


def sash(cloth, low=1.006, high=1.034, off=.0125, columns=20):
    """A flat band round the waist."""
    a = np.linspace(0, 2 * np.pi, columns + 1)[:-1]
    rows = []
    for y, away in ((low, off - .005), (low + .002, off), (high - .002, off - .0015), (high, off - .006)):
        ring = body.torso_point(a, np.full(columns, y))
        r = np.hypot(ring[:, 0], ring[:, 2])[:, None]
        rows.append(ring * (1, 0, 1) * (r + away) / r + ring * (0, 1, 0))
    m = outwards(sheet(np.array(rows), u=np.linspace(-np.pi, np.pi, columns + 1) * .09, v=(0, .001, high - low, high - low + .001), closed=True))
    return Piece(dress_skin(m, 0), cloth, 'flat')


def buttons(colour, heights, off=.009, size=.0065, x=0., squash=.45):
    parts = []
    for y in heights:
        at = body.torso_point(np.array([np.arctan2(x, .08)]), np.array([y]))[0] + (0, 0, off)
        parts.append(borrow_weights(clothes.ball(at, size, (0, 0), 6, 4, (1, 1, squash)), BODY, 0))
    return Piece(join(*parts), colour)


def collar(piece, cloth, width=.030, gap=0., point=0., off=None):
    """A flat collar round the neckline. gap: metres left open in front; point: metres its corners hang down."""
    m = piece.mesh
    loop = loop_of(m, 'neck')
    line = m.points[loop]
    start = int(np.argmax(line[:, 2] - np.abs(line[:, 0]) * 2))
    line = np.roll(line, -start, 0)
    if (line[len(line) // 4, 0] > 0) == (line[-len(line) // 4, 0] > 0):
        line = line[::-1]
    line, length = resample(line, 33, True)
    line = np.concatenate([line, line[:1]])
    keep = np.linspace(gap / 2 / length, 1 - gap / 2 / length, 33)
    line = np.stack([np.interp(keep, np.linspace(0, 1, len(line)), line[:, i]) for i in range(3)], 1)
    end = np.minimum(np.linspace(0, 1, 33), np.linspace(1, 0, 33))
    wide = width * (1 + .45 * np.exp(-(end / .07) ** 2) * (point > 0))
    away = (line - line.mean(0)) * (1, 0, 1)
    away /= np.linalg.norm(away, axis=1, keepdims=True)
    away = away + np.array([0, -1., 0]) * np.interp(np.linspace(0, 1, 33), (0, .1, .5, .9, 1), (1.6, .8, .5, .8, 1.6))[:, None] * (point > 0)
    away /= np.linalg.norm(away, axis=1, keepdims=True)
    high = off or float(np.median(np.linalg.norm(m.points - m.skin, axis=1))) + .0025
    rows = [clear(line + away * (wide * t)[:, None] - np.array([0, 1., 0]) * (wide * t * .55 - .002 * (1 - t))[:, None] - np.array([0, 1., 0]) * point * t * np.exp(-(end / .05) ** 2)[:, None],
                  high + .0025 * np.sin(np.pi * min(t + .25, 1))) for t in (0, .5, 1)]
    flat = sheet(np.array(rows), u=np.linspace(0, length, 33), v=(width, width / 2, 0))
    if (flat.get_normals() * (flat.points - (0, 1.2, 0))).sum() < 0:
        flat.flip()
    return Piece(dress_skin(flat, 0), cloth, 'flat')


def roll_neck(cloth, low=1.300, high=1.352, off=.010, fold=.006):
    """A standing or turned-down collar round the neck."""
    a = np.linspace(0, 2 * np.pi, 21)[:-1]
    rows, heights = [], (low, low + .3 * (high - low), high - .006, high, high - .004)
    for y, away in zip(heights, (off + .003, off + fold, off + fold, off + fold * .6, off - .006)):
        ring = body.torso_point(a, np.full(20, min(y, 1.335)))
        r = np.hypot(ring[:, 0], ring[:, 2] + .018)
        wide = np.minimum(r, np.interp(y, (1.30, 1.318, 1.335), (.072, .056, .047)))
        p = np.stack([ring[:, 0] * wide / r, np.full(20, y), (ring[:, 2] + .018) * wide / r - .018], 1)
        out = np.stack([np.sin(a), 0 * a, np.cos(a)], 1)
        p = p + out * away
        p[:, 1] += -.012 * np.cos(a) * step(1.335 - y, -.02, .03)            # lower in front
        rows.append(p)
    m = outwards(sheet(np.array(rows), u=np.linspace(-np.pi, np.pi, 21) * .055, v=[q - low for q in heights[:3]] + [high - low, high - low + .003], closed=True))
    return Piece(dress_skin(m, 0), cloth, 'flat')


def strap(colour, front, behind, radius=.0035, over=(.066, 1.312, -.018), off=.006):
    """A thin strap over her left shoulder, and its twin."""
    line = catmull(np.array([front, (np.array(front) + over) / 2 + (0, .004, .010), over, (np.array(behind) + over) / 2 + (0, .006, -.008), behind]), 12)
    line = clear(line, off)
    index = np.argmin(((line[:, None] - BODY.points[None]) ** 2).sum(2), 1)
    weights = weights_near(line)
    return Piece(clothes.cord(line, BODY.get_normals()[index], weights, radius, sides=4, closed=False), colour, twin=True)


def cord_line(colour, points, radius=.003, off=.010, count=14):
    """A cord over the clothes through the given places."""
    line = clear(catmull(np.array(points, float), count), off)
    index = np.argmin(((line[:, None] - BODY.points[None]) ** 2).sum(2), 1)
    weights = weights_near(line)
    return Piece(clothes.cord(line, BODY.get_normals()[index], weights, radius, closed=False), colour)



def outline_of(motif, count=20):
    """The first outline of a motif with evenly spaced corners."""
    line = np.asarray(motif[0][0] if isinstance(motif, list) else motif, float)
    ring = np.concatenate([line, line[:1]])
    far = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(ring, axis=0), axis=1))])
    at = np.linspace(0, far[-1], count + 1)[:-1]
    return np.stack([np.interp(at, far, ring[:, i]) for i in range(2)], 1)


def cushion(outline, size, depth, bevel=.16):
    """A thick flat shape that faces forward, its back at z = 0. Texture places: metres from its middle.
    outline: corners within -1 to 1, or a motif. size: metres, one number or (x, y)."""
    line = np.asarray(outline, float) if not isinstance(outline, list) else outline_of(outline)
    size = np.ones(2) * size
    rings = [(1 - bevel, 0), (1, depth * .28), (1, depth * .72), (1 - bevel, depth), (.02, depth)]
    grid = np.array([np.concatenate([line * s * size, np.full((len(line), 1), z)], 1) for s, z in rings])
    m = outwards(sheet(grid, closed=True))
    flat = m.points[m.faces]
    z = flat[..., 2] < depth * .5
    m.uv = flat[..., :2] * (1 + .12 * z[..., None])
    m.normals = m.get_normals()
    return m


def stuck(m, at, turn=0., lean=0., roll=0., on=None):
    """Puts a mesh that faces forward onto the girl: turn: degrees round her, lean: degrees back, roll: clockwise.
    It keeps its shape and follows the joint or the skin at the place `on` (else at `at`)."""
    t, l, r = np.radians((turn, lean, roll))
    frame = (np.array([[np.cos(t), 0, np.sin(t)], [0, 1, 0], [-np.sin(t), 0, np.cos(t)]]) @ np.array([[1, 0, 0], [0, np.cos(l), np.sin(l)], [0, -np.sin(l), np.cos(l)]])
             @ np.array([[np.cos(r), np.sin(r), 0], [-np.sin(r), np.cos(r), 0], [0, 0, 1]]))
    m.points, m.normals = m.points @ frame.T + at, m.get_normals() @ frame.T
    if not isinstance(on, str):
        return follow(m, at if on is None else on)
    m.weights = weights_of(len(m.points), **{on.replace(' ', '_'): 1.})
    return m


def badge(cloth, outline, at, size=.02, depth=.006, turn=0., **more):
    """A small thick ornament on the clothes."""
    return Piece(stuck(cushion(outline, size, depth), at, turn, **more), cloth, 'flat')


def string(cloth, line, out, weights, radii, sides=5, closed=True):
    """A cord of changing thickness: beads, a chain, a rope."""
    m = clothes.cord(line, out, weights, 1., sides=sides, closed=closed)
    radii = np.append(radii, radii[0]) if closed else np.asarray(radii)
    full = np.concatenate([line, line[:1]]) if closed else line
    m.points = np.repeat(full, sides, 0) + (m.points - np.repeat(full, sides, 0)) * np.repeat(radii, sides)[:, None]
    m.uv = np.zeros_like(m.uv)
    if (m.normals * Mesh(m.points, m.faces).get_normals()).sum() < 0:
        m.flip()
    if isinstance(cloth, tuple):
        return Piece(m, cloth)
    far = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(full, axis=0), axis=1))])
    across = m.faces % sides
    across = np.where((across.max(1) - across.min(1) > 1)[:, None] & (across == 0), sides, across)
    m.uv = np.stack([far[m.faces // sides], across * .01], 2)
    return Piece(m, cloth, 'flat')


def hood(cloth, thick=.012, more=.019, off=.018):
    """A hood that lies on her back."""
    a = np.linspace(0, 2 * np.pi, 21)[:-1]
    behind = np.clip(-np.cos(a), 0, 1)[:, None]
    ring = np.stack([np.sin(a) * .056, np.full(20, 1.318), np.cos(a) * .052 - .018], 1)
    out = np.stack([np.sin(a), 0 * a, np.cos(a)], 1)
    size = thick + more * behind ** 1.2
    p = ring + out * (off + .012 * behind) - np.array([0, 1, 0]) * (.030 * np.clip(np.cos(a), 0, 1)[:, None] ** 2 + .016 * behind + .010)
    b = np.linspace(0, 2 * np.pi, 8)[:-1] + .4
    grid = np.array([p + out * np.cos(q) * size * .8 + np.array([0, 1., 0]) * np.sin(q) * size * 1.05 for q in b]).transpose(1, 0, 2)
    m = outwards(sheet(np.concatenate([grid, grid[:1]]), u=np.linspace(0, .12, 8), v=np.linspace(0, .42, 21), closed=True))
    return Piece(dress_skin(m, 0), cloth, 'flat')


def inner_top(cloth, neck=scoop(1.262, 1.285, .064), wide=.080, hem=.945, off=.0074):
    """What one sees under an open jacket. The jacket covers the rest of her."""
    m = shell(lambda p: all_of(neck(p), np.where((p.z > 0) & (p.arm < .02), wide - p.x, -.05), p.y - hem), lambda p: off + .004 * step(1.02 - p.y, 0, .07))
    return Piece(m, cloth, 'trunk', shade_top, covers=('trunk', 'waist'), **edges(m))


def arm_puff(cloth, start=.052, end=.130, wide=.026, off=.006, pipe=None):
    """A sleeve of its own that sits below the shoulder."""
    middle = lambda p: np.sin(np.clip((p.arm - start) / (end - start), 0, 1) * np.pi) ** .7
    m = shell(lambda p: np.minimum(p.arm - start, end - p.arm), lambda p: off + wide * middle(p), smooth=0)
    def shading(p, c):
        gather = np.clip(np.cos(p.turn * 12), 0, 1) * np.clip(np.abs(p.arm - (start + end) / 2) / (end - start) * 2 - .25, 0, 1)
        return c * (1 - .22 * gather)[:, None]
    return [Piece(m, cloth, 'trunk', shading, **edges(m))] + ([pipes(m, pipe)] if pipe else [])


def chest_frill(cloth, high=1.240, width=.055, off=.010, waves=18, depth=.006):
    """A frill straight round the chest, below the arms."""
    a = np.linspace(0, 2 * np.pi, 49)[:-1]
    line = clear(body.torso_point(a, np.full(48, high) - .014 * (np.cos(a) < 0)), off)
    out = line * (1, 0, 1)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    return frill(line, out * .12 + np.array([0, -1., 0]), out, width, cloth, waves, depth)
