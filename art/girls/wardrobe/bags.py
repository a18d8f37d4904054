"""Shapes for bags, belts, scarves and wings."""
import numpy as np
import body, clothes
from clothes import BODY, clear
from mesh import Mesh, borrow_weights, catmull, outwards, sheet, weights_of
from .cuts import Piece, cord_line, cushion, dress_skin, outline_of, sash, string, stuck, weights_near
from .motifs import bent
from .room import BAGS, BELTS, STRAPS, over_clothes

# Layers that no other clothing uses, so that a girl can wear one of each with everything else.
BAG = dict(layer='Top_Underwear')
BELT = dict(layer='Bottom_Underwear', hides=('waist bow',))
SCARF = dict(layer='Top_Necklace')
HIP = np.array([.098, .880, .098])  # where a bag hangs on its long strap
BOX = bent((-1, -.75), (-1.02, .55), (-.85, .8), (.85, .8), (1.02, .55), (1, -.75), (.85, -1), (-.85, -1), steps=2)
HALF_MOON = bent((-1, .62), (0, .70), (1, .62), (.92, -.2), (.45, -.88), (-.45, -.88), (-.92, -.2), steps=2)


def taut(points, off, count=30, pulls=80):
    """A string pulled tight over her clothes between its two ends."""
    line = catmull(np.array(points, float), count)
    for _ in range(pulls):
        middle = (line[:-2] + line[2:]) / 2
        line[1:-1] = clear(middle, over_clothes(middle, off))
    return line


def hung(make, strap, strap_size, top):
    """A bag in front of her left hip with its strap over her right shoulder. Wide skirts hide the close
    one, loose tops the close strap (room.py). make(place) answers the bag's pieces, `top` how high and wide the strap's
    ends sit on it."""
    out, turn = [], np.radians(40)
    away, beside = np.array([np.sin(turn), 0, np.cos(turn)]), np.array([np.cos(turn), 0, -np.sin(turn)])
    front, behind = np.array([.080, .985, .092]), np.array([.124, .985, .012])  # where both meet
    for region, (further, _) in BAGS.items():
        at = HIP + away * further
        pieces = make(at)
        for end, side in ((front, -1), (behind, 1)) if strap else ():
            ring = at + (0, top[1], 0) + beside * top[0] * side + away * top[2]
            pieces.append(cord_line(strap, [end, (end + ring) / 2, ring], strap_size, .0135, 6))
        for piece in pieces:
            piece.region = region
        out += pieces
    over = [
        front, (.005, 1.13, .100), (-.055, 1.250, .085), (-.074, 1.318, -.012), (-.030, 1.215, -.090),
        (.040, 1.10, -.090), (.105, 1.02, -.060), behind
    ]
    for region, (off, _) in STRAPS.items() if strap else ():
        line = taut(over, off)
        index = np.argmin(((line[:, None] - BODY.points[None])**2).sum(2), 1)
        out.append(
            Piece(clothes.cord(line,
                               BODY.get_normals()[index], weights_near(line), strap_size, closed=False), strap,
                  region=region))
    return out


def hip_bag(cloth, outline=BOX, size=(.060, .048), depth=.075, strap=None, low=0., strap_size=.0038, clasps=(),
            hold=.86):
    """clasps: ornaments on its front, as `clasp` answers them. hold: how high the strap ends, 1 at the top."""
    line, high = outline if not isinstance(outline,
                                           list) else outline_of(outline), size[1] if not np.isscalar(size) else size

    def make(at):
        at = at - (0, low, 0)
        return [
            Piece(stuck(cushion(line, size, depth, .12), at, 40, 4, on='Bip001 Pelvis'), cloth, 'flat'),
            *(one(at) for one in clasps)
        ]

    return hung(make, strap, strap_size, (.5 *
                                          (size[0] if not np.isscalar(size) else size), high * hold - low, depth * .5))


def ball_bag(cloth, size, strap, strap_size=.004):
    """A round bag on a long strap."""

    def make(at):
        m = clothes.ball(np.zeros(3), size, (0, 0), 14, 9)
        m.uv = m.points[m.faces][..., :2] * 1.
        m.points[:, 2] += size * .82
        return [Piece(stuck(m, at, 40, 4, on='Bip001 Pelvis'), cloth, 'flat')]

    return hung(make, strap, strap_size, (size * .42, size * .86, size * .82))


def backpack(cloth, outline=BOX, size=(.078, .088), at=(0, 1.080, -.078), depth=.085, strap=None):
    """On her back, its straps over both shoulders. It is there twice: long hair hangs between her back and the outer
    one, and hides where the straps end."""
    out = []
    for region, behind in (('pack', 0), ('outer pack', .052)):
        m = cushion(outline if not isinstance(outline, list) else outline_of(outline, 24), size, depth, .14)
        out.append(Piece(stuck(m, at - np.array([0, 0, behind]), 180, on='Bip001 Spine1'), cloth, 'flat',
                         region=region))
    over = [(.058, 1.170, -.080), (.062, 1.290, -.075), (.068, 1.318, -.015), (.072, 1.255, .080), (.084, 1.150, .085),
            (.100, 1.080, .030), (.080, 1.030, -.055)]
    for region, (off, _) in STRAPS.items() if strap else ():
        line = catmull(np.array(over), 22)
        for _ in range(3):
            line = clear(line, over_clothes(line, off), lie=True)
        line = cord_line(strap, line, .0052, 0, 22)
        line.twin, line.region = True, region
        out.append(line)
    return out


def belt(cloth, low=1.000, high=1.030):
    """A belt goes over the sash of any dress and over any top."""
    out = [sash(cloth, low, high, off) for off, _ in BELTS.values()]
    for piece, name in zip(out, BELTS):
        piece.region = name
    return out


def buckle(cloth, outline, size=.02, depth=.008, y=1.015, turn=0.):
    """An ornament on a belt."""
    out = []
    for name, (off, _) in BELTS.items():
        at = body.torso_point(np.array([np.radians(turn)]), np.array([y]))[0]
        r = np.hypot(at[0], at[2])
        out.append(
            Piece(
                stuck(cushion(outline, size, depth), at * ((r + off - .001) / r, 1, (r + off - .001) / r), turn, on=at),
                cloth, 'flat', region=name))
    return out


def neck_ring(off=.020, drop=.020, y=1.322, count=22, wide=0.):
    """Places round the neck over collars; 0 in front. drop: metres it hangs lower in front."""
    a = np.linspace(0, 2 * np.pi, count + 1)[:-1]
    ring = body.torso_point(a, np.full(count, 1.322))
    out = np.stack([np.sin(a), 0 * a, np.cos(a)], 1)
    r = np.hypot(ring[:, 0], ring[:, 2] + .018)
    r = np.minimum(r, .056)
    p = np.stack([out[:, 0] * r, np.full(count, y), out[:, 2] * r - .018],
                 1) + out * (off + wide * np.clip(np.cos(a), 0, 1)[:, None])
    p[:, 1] -= drop * (.5 + .5 * np.cos(a))**2 + .006 * np.sin(a)**2
    return a, p, out


def scarf(cloth, thick=.021, ends=(.17, .13), width=.045, off=.027, fringe=None, drop=.030, flat=.75,
          ends_at=(.016, -.020)):
    """A soft roll round the neck with two ends in front. ends: their lengths."""
    a, p, out = neck_ring(off, drop)
    b = np.linspace(0, 2 * np.pi, 8)[:-1]
    lump = 1 + .10 * np.cos(5 * a)[:, None]
    grid = np.array([
        p + out * (np.cos(q) * thick * flat) * lump + np.array([0, 1., 0]) * np.sin(q) * thick * lump for q in b
    ])
    grid = np.concatenate([grid, grid[:1]]).transpose(1, 0, 2)
    grid = np.concatenate([grid, grid[:1]])
    m = outwards(sheet(grid[:, :-1], u=np.linspace(0, thick * 5.5, 8), v=np.linspace(0, .42, len(grid)), closed=True))
    parts = [Piece(dress_skin(m, 0), cloth, 'flat')]
    for length, x in zip(ends, ends_at):
        if length:
            parts.append(tail(cloth, length, width, x, off + .004, fringe=fringe))
    return parts


def tail(cloth, length, width, x=0., off=.022, top=1.290, fringe=None, tip=None, rows=6, slant=.25):
    """A flat end of cloth that hangs down her front."""
    t = np.linspace(0, 1, rows)
    centre = np.stack([x + np.sign(x) * slant * t * length * .5, top - t * length, np.full(rows, .06)], 1)
    centre = clear(centre + (0, 0, .02), off)
    wide = width * np.interp(t, (0, .25, 1), (.55, .95, 1.)) / 2 if tip is None else width * tip(t) / 2
    columns = np.array([-1, -.35, .35, 1.])
    grid = centre[:, None] + (wide[:, None]
                              * columns[None])[..., None] * (1, 0, 0) + (.006 *
                                                                         (1 - columns**2))[None, :, None] * (0, 0, 1)
    grid[..., 2] -= .5 * np.abs(grid[..., 0])**2 * 6 * .3
    m = sheet(grid, u=columns * width / 2, v=(1 - t) * length)
    m.normals = m.get_normals()
    if m.normals[:, 2].sum() < 0:
        m.flip()
        m.normals = -m.normals
    m = borrow_weights(m, BODY, 1)
    return Piece(m, cloth, 'flat', hem=np.repeat((1 - t) * length, 4))


def wings(cloth, outlines, size=.24, at=(0, 1.19, -.098), back=14, joint='Bip001 Spine2'):
    """Thin wings on her back; outlines are those of her left side, x from 0 outwards."""
    parts = []
    for outline in outlines:
        line = np.asarray(outline, float)
        middle = line.mean(0)
        ring = np.concatenate([line, middle[None] + (line - middle) * .5, middle[None]])
        n = len(line)
        faces = [(i, (i + 1) % n, n + (i + 1) % n) for i in range(n)] + [
            (i, n + (i + 1) % n, n + i) for i in range(n)
        ] + [(n + i, n + (i + 1) % n, 2 * n) for i in range(n)]
        t = np.radians(back)
        p = ring * size
        m = Mesh(np.stack([p[:, 0] * np.cos(t), p[:, 1], -p[:, 0] * np.sin(t)], 1) + at, faces)
        m.uv = p[m.faces]
        m.normals = np.tile((np.sin(t), 0, np.cos(t)), (len(p), 1)) * 1.
        if (np.cross(p[1] - p[0], p[n] - p[0])) < 0:
            m.flip()
        m.weights = weights_of(len(m.points), **{joint.replace(' ', '_'): 1.})
        edge = np.concatenate([np.zeros(n), np.linalg.norm((line - middle) * size, axis=1) * .5, [size * .3]])
        behind = m.copy().flip()
        behind.normals, behind.points = -m.normals, m.points - (0, 0, .004)
        parts += [Piece(m, cloth, 'flat', twin=True, hem=edge), Piece(behind, cloth, 'flat', twin=True, hem=edge)]
    return parts


def clasp(colour, outline, size, depth, low=0.):
    """An ornament on the front of a hip bag of this depth."""

    def make(at):
        m = cushion(outline_of(outline, 12), size, .006)
        m.points[:, 2] += depth - .001
        return Piece(stuck(m, at - (0, low, 0), 40, 4, on='Bip001 Pelvis'), colour)

    return make


def boa(cloth, thick=.026, ends=(.30, .24)):
    """A feathery roll over the shoulders with two long ends."""
    a, p, _ = neck_ring(.026, .012, 1.312, 15)
    p = p[2:-1]  # open in front
    down = lambda length, s: [(s * .060, 1.270, .098), (s * .070, 1.270 - length * .35, .124),
                              (s * .076, 1.270 - length * .7, .128), (s * .072, 1.270 - length, .122)]
    path = [*down(ends[0], 1)[::-1], *[tuple(q) for q in p], *down(ends[1], -1)]
    line = catmull(np.array(path), 54)
    centre = np.stack([0 * line[:, 0], np.minimum(line[:, 1], 1.30), np.full(len(line), -.018)], 1)
    out = line - centre
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    weights = weights_near(line)
    t = np.linspace(0, 1, len(line))
    radii = thick * np.interp(t, (0, .03, .97, 1), (.15, 1, 1, .15))
    piece = string(cloth, line, out, weights, radii, 7, closed=False)
    m, far = piece.mesh, np.repeat(line, 7, 0)
    random = np.random.RandomState(5).uniform(.74, 1.30, len(m.points))[:, None]
    m.points = far + (m.points - far) * random  # ruffled
    return [piece]
