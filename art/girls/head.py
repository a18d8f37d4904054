"""The head: face, eyeballs, lashes and brows, and the painting of the face.

The face is laid out on its texture first. Every point is chosen on the texture plane (u, v),
the points are joined to triangles there, and only then lifted into space. So the places that
the beauty salon paints at are right by construction, and no texel is used twice.
"""
import numpy as np
from mesh import Mesh, catmull, join, outwards, sheet, smooth_table, step, weights_of
from skeleton import EYE, EYE_RADIUS
import paint

MIDDLE = .465                       # u of the face's centre line
EYE_AT = np.array([.0462, 1.503])   # middle of the eye's opening (x, y)
MOUTH = 1.4355                      # height of the line between the lips

# Places on the texture that the spa and the makeup touch (u, v from the lower left). All must lie on the
# front of the face: forehead, bridge of the nose, under the eyes, cheeks, beside the mouth, pimples.
FIXED_PLACES = [(.3242, .7266), (.6211, .7266), (.459, .7871), (.4668, .5586), (.2871, .4531), (.6348, .4629), (.377, .3633), (.5566, .3633),
                (.3008, .5078), (.627, .506), (.2773, .4648), (.3203, .4805), (.627, .457), (.6797, .4785),
                (.293, .4688), (.3809, .4238), (.4238, .5273), (.4922, .5977), (.4277, .7051), (.5859, .4609), (.4824, .3457)]

# One row per v: height in front, lift of the row towards the back, half width, front, back.
ROWS = np.array([
    # v     y      lift   width  front   back
    [.020, 1.335, .000, .0385, .0155, .0540],      # neck seam: shared with the body
    [.080, 1.352, .008, .0350, .0170, .0520],
    [.135, 1.370, .024, .0350, .0270, .0515],
    [.180, 1.3820, .046, .0400, .0480, .0545],
    [.215, 1.3850, .058, .0445, .0670, .0590],
    [.245, 1.3890, .064, .0490, .0785, .0650],
    [.280, 1.3990, .062, .0580, .0850, .0730],
    [.330, 1.4147, .050, .0715, .0885, .0830],
    [.390, 1.4345, .030, .0850, .0905, .0930],
    [.450, 1.4543, .012, .0935, .0915, .1010],
    [.520, 1.4774, .000, .0965, .0915, .1050],
    [.600, 1.5038, .000, .0990, .0930, .1080],
    [.700, 1.5368, .000, .0995, .0975, .1090],
    [.780, 1.5632, .000, .0970, .0975, .1070],
    [.850, 1.5863, .000, .0900, .0915, .1010],
    [.900, 1.6110, .000, .0775, .0790, .0880],
    [.940, 1.6330, .000, .0580, .0590, .0670],
    [.970, 1.6470, .000, .0340, .0350, .0400],
    [.985, 1.6520, .000, .0010, .0010, .0010]])


def u_of(angle):
    """Texture place of an angle round the head (0 in front): even over the face, tighter behind."""
    a = np.abs(angle)
    return MIDDLE + np.sign(angle) * np.where(a < .8, .34 * a, .272 + .188 * (1 - np.exp(-(a - .8) * .34 / .188)))


def angle_of(u):
    d = np.abs(u - MIDDLE)
    back = .8 - np.log(np.maximum(1 - (d - .272) / .188, 1e-6)) * .188 / .34
    return np.sign(u - MIDDLE) * np.minimum(np.where(d < .272, d / .34, back), np.pi)


def v_of(y):
    return .507 + (y - 1.473) / .33           # holds for the face, chin to forehead


def bump(x, y, cx, cy, sx, sy):
    return np.exp(-((x - cx) / sx) ** 2 - ((y - cy) / sy) ** 2)


def relief(x, y, nose=1., lips=1.):
    """What nose, lips, cheeks, chin and eye sockets add to the plain skull, towards the front.
    nose: its width, lips: their fullness; 1 is the plain face."""
    ax = np.abs(x)
    z = -.0050 * bump(ax, y, .044, 1.507, .021, .017)                 # sockets
    z += .0050 * bump(ax, y, .046, 1.458, .020, .018)                 # round cheeks
    z += .0035 * bump(x, y, 0, 1.401, .015, .011)                     # chin
    z -= .0022 * bump(x, y, 0, 1.4195, .013, .005)                    # hollow under the lip
    ridge = smooth_table(y, [1.449, 1.4535, 1.4585, 1.4640, 1.4700, 1.4800, 1.4950, 1.5150, 1.5300],
                         [0, .0025, .0105, .0160, .0150, .0095, .0050, .0020, 0])
    width = smooth_table(y, [1.449, 1.4640, 1.4800, 1.5150], [.0075, .0074, .0062, .0075]) * (1 + (nose - 1) * .7)
    z += ridge * np.exp(-(np.abs(x) / width) ** 2.2) * (1 - (nose - 1) * .35)
    z += .0050 * nose * bump(ax, y, .0088 * nose, 1.4590, .0042, .0042)             # nostrils' wings
    lip = np.clip(1 - (ax / .0225) ** 2, 0, 1) ** .7 * lips
    upper = np.exp(-((y - (MOUTH + .0042)) / .0036) ** 2)
    lower = np.exp(-((y - (MOUTH - .0058)) / .0046) ** 2)
    z += lip * (.0030 * upper + .0036 * lower)
    z -= .0012 * np.exp(-((y - mouth_line(x)) / .0013) ** 2) * step(.0245 - ax, 0, .004)
    z -= .0030 * bump(ax, y, .0245, MOUTH + .001, .0035, .004)        # corners of the mouth
    return z


def mouth_line(x):
    return MOUTH + .0056 * (np.abs(x) / .0225) ** 2 - .0006 * np.exp(-(x / .005) ** 2)


def lift(u, v, **features):
    """From the texture plane into space."""
    a = angle_of(u)
    y, rise, width, front, back = np.moveaxis(smooth_table(v, ROWS[:, 0], ROWS[:, 1:]), -1, 0)
    s, c = np.sin(a), np.cos(a)
    x = width * np.sign(s) * np.abs(s) ** .94
    z = np.where(c > 0, front, back) * np.sign(c) * np.abs(c) ** .94
    y = y + rise * (1 - c) / 2
    z = z + relief(x, y, **features) * step(c, .05, .45)
    return np.stack([x, y, z], -1)


def uv_at(x, y):
    """Texture place of a point of the face, given as seen from the front."""
    v = v_of(y)
    width = smooth_table(v, ROWS[:, 0], ROWS[:, 3])
    s = np.clip(np.abs(x) / width, 0, .999) ** (1 / .94)
    return np.stack([u_of(np.sign(x) * np.arcsin(s)), v], -1)


# ---- eyes ---------------------------------------------------------------------------------
# The opening of the left eye round its middle: inner corner, over the top, outer corner, back below.
OPENING = np.array([(-.0246, -.0068), (-.0192, .0062), (-.0088, .0150), (.0040, .0172), (.0160, .0128),
                    (.0262, .0030), (.0196, -.0084), (.0075, -.0150), (-.0065, -.0158), (-.0175, -.0126)])


def opening(count=26, grow=0.):
    """Outline of the left eye, in face coordinates, grown outwards by `grow` metres."""
    line = catmull(OPENING, 400, closed=True)
    length = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(np.concatenate([line, line[:1]]), axis=0), axis=1))])
    even = np.linspace(0, length[-1], count, endpoint=False)
    line = np.stack([np.interp(even, length, np.append(line[:, i], line[0, i])) for i in (0, 1)], 1)
    if grow:
        tangent = np.roll(line, -1, 0) - np.roll(line, 1, 0)
        out = np.stack([-tangent[:, 1], tangent[:, 0]], 1)
        line = line + grow * out / np.linalg.norm(out, axis=1, keepdims=True)
    return line + EYE_AT


def on_eyeball(x, y, radius):
    inside = radius ** 2 - (np.abs(x) - EYE[0]) ** 2 - (y - EYE[1]) ** 2
    return EYE[2] + np.sqrt(np.maximum(inside, 1e-6))


def triangulate(points):
    """Delaunay triangles of points in the plane (insertion one by one; fine for a thousand)."""
    size = np.ptp(points, axis=0).max()
    middle = points.mean(0)
    all_points = np.concatenate([points, middle + size * np.array([(-30, -20), (30, -20), (0, 40)])])
    n = len(points)
    triangles = np.array([[n, n + 1, n + 2]])

    def circles(t):
        a, b, c = all_points[t[:, 0]], all_points[t[:, 1]], all_points[t[:, 2]]
        d = 2 * ((b - a)[:, 0] * (c - a)[:, 1] - (b - a)[:, 1] * (c - a)[:, 0])
        bb, cc = ((b - a) ** 2).sum(1), ((c - a) ** 2).sum(1)
        o = np.stack([((c - a)[:, 1] * bb - (b - a)[:, 1] * cc) / d, ((b - a)[:, 0] * cc - (c - a)[:, 0] * bb) / d], 1)
        return a + o, (o ** 2).sum(1)
    centres, radii = circles(triangles)
    for i, p in enumerate(points):
        bad = ((centres - p) ** 2).sum(1) < radii
        edges = np.concatenate([triangles[bad][:, [0, 1]], triangles[bad][:, [1, 2]], triangles[bad][:, [2, 0]]])
        known = {tuple(e) for e in edges.tolist()}
        rim = [e for e in known if (e[1], e[0]) not in known]
        new = np.array([(a, b, i) for a, b in rim])
        c, r = circles(new)
        triangles = np.concatenate([triangles[~bad], new])
        centres, radii = np.concatenate([centres[~bad], c]), np.concatenate([radii[~bad], r])
    return triangles[(triangles < n).all(1)]


PLANE = np.array([.285, .33])        # metres of face per unit of u and v
SLIT = .0003                          # the lips are cut apart by twice this
LIPS = (0, .0052, .0104, .0156, .0204, .0240)
TEETH = 8                             # columns of the row of teeth


def layout():
    """Texture places of the left half's points, features first; then rings round head and neck."""
    points = []

    def put(places, apart=0.):
        for p in np.asarray(places, float).reshape(-1, 2):
            if not apart or not points or np.min(np.hypot(*((np.array(points) - p) * PLANE).T)) > apart:
                points.append(p)
    for grow in (0, .0030, .0075, .0135):
        ring = opening(26 if grow < .01 else 20, grow)
        put(uv_at(ring[:, 0], ring[:, 1]), 0 if not grow else .0024)
    for x in LIPS[:-1]:                                       # lips
        share = 1 - (x / .0240) ** 2
        bow = .0010 * np.exp(-((x - .005) / .004) ** 2) - .0012 * np.exp(-(x / .003) ** 2)
        line = mouth_line(np.array(x))
        put(uv_at(np.array(x), line + SLIT))
        put(uv_at(np.array(x), line - SLIT))
        for y in (line + .0078 * share + bow, line + .0042 * share, line - .0052 * share, line - .0098 * share ** .8):
            put(uv_at(np.array(x), y), .0014)
    put(uv_at(np.array(.0240), mouth_line(np.array(.0240))))
    for y in (1.4500, 1.4542, 1.4588, 1.4640, 1.4700, 1.4770, 1.4860, 1.4970):       # nose
        for x in (0, .0045, .0088, .0130):
            put(uv_at(np.array(x), np.array(y)), .0030)
    for v in (.245, .28, .315, .35, .39, .43, .47, .51, .55, .60, .65, .70, .75, .80, .85):   # the rest of the face
        for u in MIDDLE + np.linspace(0, .30, 11):
            put((u, v), .0105 if v < .72 else .016)
    return np.array(points)


def arrange():
    """All points of the head on the texture, the triangles between them without eyes and mouth, and
    the rim of the mouth: upper lip from her right to her left, lower lip back."""
    half = layout()
    half = half[half[:, 0] < MIDDLE + .305]
    other = half[np.abs(half[:, 0] - MIDDLE) > 1e-6] * (-1, 1) + (2 * MIDDLE, 0)
    around = lambda v, angles: [(u_of(np.array(a)), v) for a in angles]
    rest = []
    for v, n in ((.02, 20), (.08, 20), (.135, 20), (.18, 20), (.215, 20), (.91, 16), (.95, 10), (.985, 6)):
        rest += around(v, np.linspace(-np.pi, np.pi, n + 1))               # neck (the seam has the body's 20 columns) and crown
    for v in (.255, .31, .37, .44, .52, .60, .69, .78, .86):
        rest += around(v, [s * a for s in (-1, 1) for a in (1.02, 1.32, 1.66, 2.05, 2.6, np.pi)])
    uv = np.concatenate([half, other, rest])
    uv = uv[np.unique(np.round(uv, 6), axis=0, return_index=True)[1]]
    triangles = triangulate(uv * PLANE)

    middle, eye = uv[triangles].mean(1), opening(26)
    drop = np.zeros(len(triangles), bool)
    for s in (1, -1):
        drop |= paint.inside(middle[:, 0], middle[:, 1], uv_at(s * eye[:, 0], eye[:, 1]))
    corners = uv[triangles] * PLANE
    drop |= np.abs(np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])) < 1e-9
    x = np.array([-q for q in LIPS[::-1]] + list(LIPS[1:]))
    back = x[-2:0:-1]
    rim = np.concatenate([uv_at(x, mouth_line(x) + SLIT * (np.abs(x) < .0239)), uv_at(back, mouth_line(back) - SLIT)])
    mouth = np.argmin(((uv[:, None] - rim[None]) ** 2).sum(2), 0)
    drop |= np.isin(triangles, mouth).all(1)
    return uv, triangles[~drop], mouth


def face_mesh(**features):
    """Face, neck, ears and the inside of the mouth. features: see `relief`."""
    uv, triangles, mouth = arrange()
    points = lift(uv[:, 0], uv[:, 1], **features)
    # lids hug the eyeball, and the skin round them leads over to the face
    x, y = np.abs(points[:, 0]), points[:, 1]
    rim = opening(120)
    away, _ = paint.line_distance(x, y, np.concatenate([rim, rim[:1]]))
    away = np.where(points[:, 2] > 0, away, 1)
    lid = on_eyeball(x, y, EYE_RADIUS + .0006 + .0030 * step(away, 0, .0035))
    hug = 1 - step(away, .0025, .0125)
    points[:, 2] = np.where(away < .0125, lid * hug + points[:, 2] * (1 - hug), points[:, 2])

    mesh = join(Mesh(points, triangles, uv[triangles]), *ears(), *mouth_inside(points[mouth]))
    seam_normals(mesh)
    mesh.uv2 = eye_region(mesh.uv)
    mesh.weights = face_weights(mesh.points, np.concatenate([away, np.ones(len(mesh.points) - len(points))]))
    mesh.weights[-2 * TEETH:] = weights_of(1, Bip001_Head=1.)              # the upper teeth stay
    n = 2 * len(LIPS) - 1
    above, below = mouth[1:n - 1], mouth[n:][::-1]                       # closed lips meet exactly
    mesh.points[above] = mesh.points[below] = (mesh.points[above] + mesh.points[below]) / 2
    return mesh


def mouth_inside(rim):
    """The dark pocket behind the lips and a row of teeth; their texture lies beside the ears'."""
    n = len(rim)
    upper = np.arange(n) <= n // 2
    room = np.where(upper, .0040, -.0060)[:, None] * (0, 1, 0)
    rows = np.array([rim, rim * (.96, 1, 1) + room - (0, 0, .009), rim * .02 + rim.mean(0) * .98 - (0, .001, .028)])
    pocket = outwards(sheet(rows, u=np.full(n + 1, .962), v=np.array((.36, .38, .40)), closed=True)).flip()      # seen from inside
    x = np.linspace(-.0170, .0170, TEETH)
    z = np.interp(np.abs(x), np.abs(rim[:n // 2 + 1, 0])[n // 4:], rim[:n // 2 + 1, 2][n // 4:]) - .0050
    teeth = sheet(np.array([np.stack([x, mouth_line(x) + h, z], 1) for h in (.0078, -.0026)]), u=np.linspace(.94, .985, TEETH), v=np.array((.52, .46)))
    if teeth.get_normals()[:, 2].mean() < 0:
        teeth.flip()
    return pocket, teeth


def seam_normals(mesh):
    """Head and body take the same normals round the neck seam, or it shows."""
    n = mesh.get_normals()
    seam = np.abs(mesh.points[:, 1] - 1.335) < 1e-4
    p = mesh.points[seam] + (0, 0, .0195)
    out = np.stack([p[:, 0], np.full(len(p), .016), p[:, 2]], 1)
    n[seam] = out / np.linalg.norm(out, axis=1, keepdims=True)
    mesh.normals = n


def ears():
    """Two small shells on free patches at the right edge of the texture."""
    a = np.arange(10) * 2 * np.pi / 10
    rows = []
    for size, stand in ((.90, -.004), (1.04, .0055), (.92, .0088), (.62, .0040), (.01, .0020)):      # ring: size, how far it stands out
        up, back = np.cos(a) * .0265 * size, np.sin(a) * .0150 * size * (1 + .22 * np.cos(a))
        rows.append(np.stack([.0985 + stand + .16 * back + .05 * up, 1.487 + up, -.004 - back - .25 * up], 1))
    left = sheet(np.array(rows), closed=True)
    if left.get_normals()[10:20, 0].sum() < 0:
        left.flip()
    right = left.mirrored()
    for ear, v in ((left, .08), (right, .22)):
        ear.uv = np.stack([.962 - (ear.points[:, 2] + .004) * 1.1, v + (ear.points[:, 1] - 1.487) * 2.0], 1)[ear.faces]
    return left, right


def eye_region(uv):
    """Second texture set: the eye region 1.7 times as large; the rest squeezed into the margin."""
    d = (uv - (MIDDLE, v_of(EYE_AT[1]))) * 1.7
    return .5 + np.sign(d) * np.where(np.abs(d) < .44, np.abs(d), .44 + .05 * np.tanh((np.abs(d) - .44) / .5))


def neck_weights(y):
    """Shared by head and body, so that the seam cannot open."""
    head, chest = step(y, 1.335, 1.395), 1 - step(y, 1.292, 1.335)
    return weights_of(len(y), Bip001_Head=head, Bip001_Neck=(1 - head) * (1 - chest), Bip001_Spine2=(1 - head) * chest)


def _closing():
    """For places across the eye: the middle between the lids, and the share of the upper lid's full
    turn that brings it down to the lower one there."""
    line = opening(400)
    x = np.linspace(line[:, 0].min(), line[:, 0].max(), 41)
    inner, outer = np.argmin(line[:, 0]), np.argmax(line[:, 0])
    ring = np.roll(line, -inner, 0)
    cut = (outer - inner) % 400
    top = np.interp(x, ring[:cut + 1, 0], ring[:cut + 1, 1])
    low = np.interp(x, ring[cut:, 0][::-1], ring[cut:, 1][::-1])
    r = np.sqrt(EYE_RADIUS ** 2 - (x - EYE[0]) ** 2)
    turn = np.degrees(np.arcsin((top - EYE[1]) / r) - np.arcsin((low - EYE[1]) / r))
    return x, (top + low) / 2, np.clip(turn / 47, 0, 1)


CLOSING = _closing()


def lid_share(x, y):
    """How much a place by the eye goes with the upper and the lower lid; nothing does at the corners."""
    middle, turn = np.interp(x, CLOSING[0], CLOSING[1]), np.interp(x, CLOSING[0], CLOSING[2], 0, 0)
    return turn * step(y - middle, -.0004, .0012), turn * step(middle - y, -.0004, .0012)


def face_weights(points, away):
    x, y, z = points.T
    w = neck_weights(np.where(z > .02, y + .035, y + .012 * (y > 1.345)))
    # the jaw carries lower lip and chin
    below = step(mouth_line(x) - y, -.0001, .0002) * step(z, .0, .05) * (1 - step(np.abs(x), .018, .070)) * step(y, 1.355, 1.385)
    w += (weights_of(len(x), Face_Jaw=1.) - w) * (below * (1 - .45 * step(np.abs(x), .012, .024)))[:, None]
    upper, lower = lid_share(np.abs(x), y)
    near = 1 - step(away, .0015, .0125)
    for side, s in (('L', 1), ('R', -1)):
        mine = (x * s > 0)
        parts = {f'Face_{side}_UpperLid': near * upper,
                 f'Face_{side}_LowerLid': near * lower,
                 f'Face_{side}_Brow': .8 * bump(np.abs(x), y, .044, 1.543, .024, .010) * (1 - near),
                 f'Face_{side}_Mouth': .9 * bump(np.abs(x), y, .0225, MOUTH, .0090, .011)}
        for name, amount in parts.items():
            w += (weights_of(len(x), **{name: 1.}) - w) * (amount * mine * (z > 0))[:, None]
    return w


def eyeballs():
    """Two caps of the eyeballs. Both use the whole eye texture, which spans 1.08 radians each way; its
    middle is where the girl looks."""
    tilt = np.arcsin(.0056 / EYE_RADIUS)             # the eyes' openings lie outside the balls' middles
    around = np.arange(16) * 2 * np.pi / 16
    parts = []
    for side, s in (('L', 1), ('R', -1)):
        rows, uv = [], []
        for r in np.linspace(.002, 1.06, 6):
            x, y, z = np.sin(r) * np.cos(around), np.sin(r) * np.sin(around), np.cos(r)
            rows.append(np.stack([(x * np.cos(tilt) + z * np.sin(tilt)) * s, y, z * np.cos(tilt) - x * np.sin(tilt)], 1))
            uv.append(.5 + np.stack([np.cos(around) * s, np.sin(around)], 1) * r / 2.16)
        ball = outwards(sheet(np.array(rows), closed=True))
        ball.uv = np.array(uv).reshape(-1, 2)[ball.faces]
        ball.normals = ball.points.copy()
        ball.points = ball.points * EYE_RADIUS + EYE * (s, 1, 1)
        ball.weights = weights_of(len(ball.points), **{f'Face_{side}_Eye': 1.})
        parts.append(ball)
    return join(*parts)


def lashes():
    """Upper and lower lashes of both eyes: strips along the lids. Texture: left eye in the left half,
    upper lashes above, lower lashes below, roots at the bottom of each."""
    parts = []
    line = opening(200)
    outer = int(np.argmax(line[:, 0]))
    inner = int(np.argmin(line[:, 0]))
    ring = np.roll(line, -inner, 0)
    cut = (outer - inner) % 200
    upper, lower = ring[:cut + 1], np.concatenate([ring[cut:], ring[:1]])[::-1]
    for side, s in (('L', 1), ('R', -1)):
        for top, edge, count in ((True, upper, 15), (False, lower, 11)):
            at = np.linspace(0, len(edge) - 1, count)
            root = np.stack([np.interp(at, np.arange(len(edge)), edge[:, i]) for i in (0, 1)], 1)
            t = np.linspace(0, 1, count)
            root = np.concatenate([root, on_eyeball(root[:, 0], root[:, 1], EYE_RADIUS + .0012)[:, None]], 1)
            out = root - (EYE_AT[0], EYE_AT[1] - (.008 if top else -.010), root[:, 2].mean())
            out[:, 2] = 0
            out /= np.linalg.norm(out, axis=1, keepdims=True)
            if top:
                # well forward, so that closed lids turn them down and not edge-on
                long = np.interp(t, (0, .15, .5, .85, 1), (.0022, .0052, .0092, .0125, .0125))
                out = out * .68 + np.outer(t ** 2, (.50, .06, 0)) + np.outer(.95 - .35 * t ** 2, (0, 0, 1))
            else:
                long = np.interp(t, (0, .3, .8, 1), (.0010, .0022, .0045, .0050))
                out = out + np.outer(t ** 2, (.35, 0, 0)) + (0, 0, .35)
            rows = [root - out * (.0010, .0010, 0), root + out * long[:, None] * .35 + (0, 0, .0006),
                    root + out * long[:, None] + (0, .0016 if top else 0, -.0004)]
            strip = sheet(np.array(rows), u=(t if s < 0 else 1 - t) / 2 + (0 if s < 0 else .5),
                          v=np.array((.34, .56, .98)) if top else np.array((.02, .12, .30)))
            strip.points[:, 0] *= s
            if (s > 0) != top:
                strip.flip()
            strip.normals = np.tile((0, .3, .95), (len(strip.points), 1))
            lid = np.tile(lid_share(root[:, 0], root[:, 1])[0 if top else 1], 3)
            strip.weights = weights_of(len(lid), Bip001_Head=1 - lid, **{f'Face_{side}_{"Upper" if top else "Lower"}Lid': lid})
            parts.append(strip)
    return join(*parts)


BROW = np.array([(.0200, 1.5325), (.0300, 1.5392), (.0430, 1.5438), (.0560, 1.5425), (.0690, 1.5345)])


def brows():
    """Two strips that float over the forehead; the texture shows the pair as one sees it."""
    parts = []
    middle = catmull(BROW, 11)
    for side, s in (('L', 1), ('R', -1)):
        rows = []
        for up in (-.0085, 0, .0085):
            x, y = middle[:, 0], middle[:, 1] + up
            p = lift(*uv_at(x, y).T)
            rows.append(np.stack([p[:, 0], p[:, 1], p[:, 2]], 1) + (.0003, 0, .0011))
        t = np.linspace(0, .5, len(middle))
        strip = sheet(np.array(rows), u=.5 + t * s)
        strip.points[:, 0] *= s
        if s < 0:
            strip.flip()
        strip.weights = weights_of(len(strip.points), Bip001_Head=.2, **{f'Face_{side}_Brow': .8})
        parts.append(strip)
    return join(*parts)


# ---- painting -----------------------------------------------------------------------------

def lip_outlines(full=1.):
    """Upper and lower lip as outlines in face coordinates."""
    x = np.linspace(-.0236, .0236, 61)
    share = np.clip(1 - (x / .0240) ** 2, 0, 1)
    line = mouth_line(x)
    top = line + .0062 * full * share ** .8 + .0009 * np.exp(-((np.abs(x) - .0056) / .0042) ** 2) - .0011 * np.exp(-(x / .0032) ** 2)
    low = line - .0098 * full * share ** .70
    upper = np.concatenate([np.stack([x, top], 1), np.stack([x, line], 1)[::-1]])
    lower = np.concatenate([np.stack([x, line], 1), np.stack([x, low], 1)[::-1]])
    return upper, lower, np.stack([x, line], 1)


def neck_shade(y, z):
    """The shadow that the head throws on the neck, none at its back; painted on head and body alike."""
    return .30 * step(y, 1.290, 1.350) * (1 - step(y, 1.360, 1.394)) * step(z, -.052, .004)


def paint_face(mesh, skin, lips=(.90, .44, .46), blush=(.95, .45, .42), blush_amount=.32, lid=(.62, .36, .36),
               lid_amount=.30, liner=(.16, .08, .09), freckles=0., full_lips=1., size=512):
    place, normal, covered = paint.texels(mesh, size)
    x, y, z = np.moveaxis(place, 2, 0)
    ax, front = np.abs(x), step(z, .0, .03)
    skin = np.array(skin)
    picture = np.tile(skin, (size, size, 1))
    warm = skin * (1.0, .80, .76)
    deep = skin * (.80, .60, .56)
    # soft shade: under the chin, in the sockets, beside and under the nose, under the lip
    picture = paint.over(picture, deep, (1 - step(y, 1.372, 1.392)) * step(y, 1.350, 1.372) * step(-normal[..., 1], -.2, .6) * .45)
    picture = paint.over(picture, deep, neck_shade(y, z))
    picture = paint.over(picture, warm, front * .55 * bump(ax, y, .026, 1.508, .010, .013))
    picture = paint.over(picture, warm, front * .60 * bump(x, y, 0, 1.4515, .010, .0030))
    picture = paint.over(picture, warm, front * .35 * bump(ax, y, .0135, 1.4610, .0030, .0060))
    picture = paint.over(picture, warm, front * .45 * bump(x, y, 0, 1.4205, .012, .0030))
    picture = paint.over(picture, deep, front * .75 * bump(ax, y, .0045, 1.4540, .0020, .0011))    # nostrils
    # light on nose, forehead, cheek bones, chin
    bright = np.minimum(skin * 1.06 + .025, 1)
    picture = paint.over(picture, bright, front * .7 * bump(x, y, 0, 1.4680, .0040, .0075))
    picture = paint.over(picture, bright, front * .4 * bump(x, y, 0, 1.5550, .030, .018))
    picture = paint.over(picture, blush, front * blush_amount * bump(ax, y, .0500, 1.4600, .0175, .0125))
    picture = paint.over(picture, blush, front * blush_amount * .30 * bump(x, y, 0, 1.4650, .010, .006))
    if freckles:
        spots = np.random.RandomState(5)
        for _ in range(46):
            fx, fy = spots.normal(0, .026), spots.normal(1.4665, .0075)
            if abs(fx) > .007 or fy > 1.470:
                dot = 1 - step(np.hypot(x - fx, y - fy), .0003, spots.uniform(.0010, .0017))
                picture = paint.over(picture, skin * (.80, .60, .48), front * freckles * dot)
    ear = step(ax, .0965, .0985) * (np.abs(y - 1.487) < .03)
    picture = paint.over(picture, deep, ear * .55 * (1 - step(np.hypot((y - 1.488) / 1.7, z + .005), .0050, .0105)))
    # eyelid colour, crease and a dark line along the lids
    rim = opening(160)
    away, _ = paint.line_distance(ax, y, np.concatenate([rim, rim[:1]]))
    above = step(y - (EYE_AT[1] + .0015), -.004, .006)
    picture = paint.over(picture, lid, front * lid_amount * above * (1 - step(away, .002, .0125)))
    picture = paint.over(picture, deep * .85, front * .50 * above * np.exp(-((away - .0068) / .0013) ** 2) * step(ax, .026, .034) * (1 - step(ax, .060, .070)))
    picture = paint.over(picture, warm * .95, front * .35 * (1 - above) * (1 - step(away, .0005, .0055)))
    picture = paint.over(picture, liner, front * (above * (1 - step(away - .0012 * step(ax, .040, .066), .0020, .0036)) + (1 - above) * .45 * (1 - step(away, .0003, .0014))))
    # lips: colour, darker line between, soft light on the lower one
    upper, lower, line = lip_outlines(full_lips)
    lips = np.array(lips)
    picture = paint.over(picture, lips * .90, front * paint.shape(x, y, upper, .0016))
    picture = paint.over(picture, lips, front * paint.shape(x, y, lower, .0018))
    picture = paint.over(picture, np.minimum(lips * 1.12 + .10, 1), front * .55 * bump(x, y, -.001, MOUTH - .0052, .0095, .0022))
    wide = np.linspace(-.0262, .0262, 41)
    away, along = paint.line_distance(x, y, np.stack([wide, mouth_line(wide)], 1))
    fine = np.interp(along, (0, .12, .5, .88, 1), (.0002, .0007, .0009, .0007, .0002))
    picture = paint.over(picture, lips * (.50, .34, .36), front * (1 - step(away - fine, -.0003, .0006)) * .85)
    picture = paint.over(picture, warm * .92, front * .5 * bump(ax, y, .0278, MOUTH + .0078, .0022, .0030))      # dimples
    u, v = np.meshgrid((np.arange(size) + .5) / size, 1 - (np.arange(size) + .5) / size)
    picture = np.where(((u > .93) & (v > .34) & (v < .42))[..., None], (.38, .10, .13), picture)
    picture = np.where(((u > .93) & (v > .44) & (v < .54))[..., None], (.99, .97, .95), picture)
    return paint.spread_out(picture, covered, 12)


def paint_eye(iris, glow, size=256):
    """One eye; the picture spans 1.08 radians each way round the middle of the iris."""
    c = (np.arange(size) + .5) / size * 2 - 1
    x, y = np.meshgrid(c, -c)
    r, soft = np.hypot(x, y), 2.2 / size
    iris, glow = np.array(iris), np.array(glow)
    R, pupil = .410, .172
    picture = np.tile((.985, .98, .985), (size, size, 1)).astype(float)
    picture = paint.over(picture, (.80, .72, .78), .75 * step(y, .02, .46))                  # shade of the upper lid
    picture = paint.over(picture, (.93, .80, .80), .5 * step(np.abs(x), .40, .75))
    ball = 1 - step(r, R - soft, R + soft)
    angle = np.arctan2(y, x)
    rays = paint.noise(angle * 9 + 40, r * 3, 3) * .6 + paint.noise(angle * 21 + 90, r * 5, 5) * .4
    inner = iris + (glow - iris) * (step(-y, -.10, .34) * .9 + .05)[..., None] * (.80 + .40 * rays)[..., None]
    picture = paint.over(picture, np.clip(inner, 0, 1), ball)
    picture = paint.over(picture, iris * .28, ball * step(r, R - .085, R - .012) * .92)       # dark edge
    picture = paint.over(picture, iris * .30, ball * step(y, .02, .32) * .75)                 # shaded above
    picture = paint.over(picture, (.045, .025, .04), 1 - step(r, pupil - .02, pupil + .02))
    picture = paint.over(picture, (1, 1, 1), 1 - step(np.hypot(x + .135, (y - .165) * .95), .088, .106))
    picture = paint.over(picture, (1, 1, 1), .85 * (1 - step(np.hypot(x - .150, y + .175), .038, .056)))
    return picture


def paint_lashes(colour=(.13, .07, .07), width=512, height=128):
    """A soft band along the lid that grows outwards, and a few swept tufts towards the temple."""
    u, v = np.meshgrid((np.arange(width) + .5) / width, 1 - (np.arange(height) + .5) / height)
    t = np.where(u < .5, u * 2, (1 - u) * 2)                    # 0 inner corner, 1 outer
    up = v > .32
    h = np.clip(np.where(up, (v - .34) / .64, v / .30), 0, 1)
    band = np.interp(t, (0, .08, .35, .75, .93, 1), (.06, .16, .27, .36, .40, .10))
    alpha = np.where(up, 1 - step(h - band, -.06, .05), .50 * step(t, .45, .8) * (1 - step(h, .12, .40)))
    tufts = [(True, r, l, w) for r, l, w in ((.38, .56, .020), (.50, .64, .022), (.62, .74, .024), (.735, .84, .026), (.845, .94, .028), (.935, 1., .026))]
    tufts += [(False, r, l, w) for r, l, w in ((.66, .70, .012), (.77, .85, .013), (.88, .90, .013))]
    for row, root, tip, thick in tufts:
        bend = root + .055 * (h / tip) ** 1.7
        half = thick * np.clip(1 - h / tip, 0, 1) ** .75
        alpha = np.maximum(alpha, (up == row) * (1 - step(np.abs(t - bend) - half, -.004, .005)) * (h < tip) * (1 if row else .55))
    alpha = alpha * step(v, 0, .02) * step(1 - v, 0, .02)
    return np.concatenate([np.tile(colour, (height, width, 1)), alpha[..., None]], 2)


def paint_brows(colour, width=256, height=64):
    u, v = np.meshgrid((np.arange(width) + .5) / width, 1 - (np.arange(height) + .5) / height)
    t = np.abs(u - .5) * 2
    half = np.interp(t, (0, .06, .30, .70, 1), (.10, .24, .26, .17, .02))
    away = np.abs(v - (.5 + .03 * t)) - half
    hairs = paint.noise(t * 26 - v * 5, v * 2, 4)
    alpha = (1 - step(away, -.14, .05)) * (.80 + .14 * hairs) * step(t, .0, .10)
    return np.concatenate([np.tile(colour, (height, width, 1)), alpha[..., None]], 2)


if __name__ == '__main__':
    m = face_mesh()
    print('face', len(m.faces), 'eyes', len(eyeballs().faces), 'lashes', len(lashes().faces), 'brows', len(brows().faces))
