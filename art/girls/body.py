"""The body: torso, arms, hands, legs and feet as one closed skin up to the neck seam.

Everything is a stack of rings. Torso and limbs are stitched where they meet: the torso leaves
a hole of ten points for each arm and its lowest ring splits into two legs.
"""
import numpy as np
import head, paint
from mesh import Mesh, join, outwards, sheet, smooth_table, step, weights_of, weld
from skeleton import ARM, BACK, FINGERS, FOREARM, FRONT, INDEX, NAMES, SHOULDER, UPPER_ARM, WRIST, hand_direction, hand_point, place

AROUND = 20                                   # columns of the torso; 0 in front, 5 left, 10 behind
ARM_ROWS = (8, 9, 10, 11)                     # torso rows and columns round the arm hole
ARM_COLUMNS = (4, 5, 6)

# height, half width, front, back (from the axis x = z = 0)
TORSO = np.array([
    [.835, .1295, .0660, .0930],
    [.865, .1310, .0720, .0980],
    [.900, .1275, .0750, .0940],
    [.940, .1150, .0735, .0830],
    [.980, .0985, .0690, .0710],
    [1.020, .0850, .0640, .0620],
    [1.055, .0815, .0640, .0610],
    [1.105, .0900, .0715, .0680],
    [1.160, .0995, .0815, .0750],
    [1.198, .1050, .0925, .0780],
    [1.232, .1080, .0880, .0790],
    [1.266, .1070, .0690, .0770],
    [1.294, .0960, .0460, .0710],
    [1.308, .0740, .0310, .0655],
    [1.318, .0570, .0225, .0610],
    [1.327, .0440, .0180, .0570],
    [1.335, .0385, .0155, .0540]])


def torso_point(angle, y):
    width, front, back = np.moveaxis(smooth_table(y, TORSO[:, 0], TORSO[:, 1:]), -1, 0)
    s, c = np.sin(angle), np.cos(angle)
    square = np.where(np.asarray(y) > 1.30, .94, .90)
    x = width * np.sign(s) * np.abs(s) ** square
    z = np.where(c > 0, front, back) * np.sign(c) * np.abs(c) ** square
    # soft hollow along the spine and between ribs and belly
    z = z + .006 * np.exp(-(x / .016) ** 2) * (c < 0) * step(y, .93, 1.0) * (1 - step(y, 1.2, 1.28))
    return np.stack([x, np.broadcast_to(y, x.shape), z], -1)


# along the arm (share of upper arm, then of forearm), radius up/down, radius front/back
ARM_RADII = np.array([
    [.10, .0420, .0400], [.22, .0365, .0365], [.40, .0310, .0330], [.65, .0285, .0295], [.88, .0255, .0265],
    [1.00, .0250, .0262], [1.12, .0258, .0262], [1.35, .0252, .0250], [1.65, .0205, .0215], [1.92, .0158, .0195], [2.00, .0150, .0198]])


def arm_rings(shares, columns=10):
    rows = []
    for s in shares:
        up, side = smooth_table(s, ARM_RADII[:, 0], ARM_RADII[:, 1:])
        at = SHOULDER + ARM * (min(s, 1) * UPPER_ARM + max(s - 1, 0) * FOREARM)
        a = np.arange(columns) * 2 * np.pi / columns
        rows.append(at + np.outer(np.cos(a) * up, BACK) + np.outer(np.sin(a) * side, FRONT))
    return np.array(rows)


# height; middle x, z; half width; front, back
LEG = np.array([
    [.790, .0680, -.004, .0625, .0680, .0780],
    [.740, .0700, -.002, .0600, .0650, .0670],
    [.660, .0730, .001, .0530, .0590, .0560],
    [.580, .0755, .003, .0450, .0510, .0470],
    [.520, .0770, .005, .0385, .0430, .0400],
    [.474, .0775, .006, .0365, .0415, .0360],
    [.430, .0780, .003, .0350, .0350, .0390],
    [.360, .0790, -.003, .0370, .0310, .0480],
    [.300, .0790, -.008, .0335, .0285, .0430],
    [.220, .0790, -.013, .0255, .0240, .0310],
    [.140, .0790, -.018, .0200, .0210, .0225],
    [.100, .0790, -.019, .0200, .0225, .0225]])


def leg_ring(y, angles):
    cx, cz, width, front, back = smooth_table(y, LEG[:, 0][::-1], LEG[::-1, 1:])
    s, c = np.sin(angles), np.cos(angles)
    return np.stack([cx + width * s, np.full_like(s, y), cz + np.where(c > 0, front, back) * c], 1)


PALM = 20                                     # columns of the hand: thumb side, 9 on the back, outer side, 9 in the palm


def build_palm():
    """Rings from the wrist to the knuckles, with a hole of eight points for the thumb."""
    across = np.linspace(.0305, -.0290, 9)
    arch = 1 - np.linspace(-1, 1, 9) ** 2 * .35
    knuckles = np.interp(np.arange(9), (0, 2, 4, 6, 8), (.0, .003, .004, .001, -.006))
    rows = []
    for along, thick, wide, out in ((.010, .0135, .62, .000), (.026, .0130, .84, .001), (.046, .0120, .98, .001), (.0645, .0098, 1.0, .000)):
        ends = along + knuckles * (along > .06)
        back = [hand_point(ends[i], across[i] * wide, out + thick * arch[i] * .80) for i in range(9)]
        palm = [hand_point(ends[i], across[i] * wide, out - thick * arch[i]) for i in range(9)]
        edge = [hand_point(ends[i], across[i] * wide + .0035 * s, out - .001) for i, s in ((0, 1), (8, -1))]
        rows.append([edge[0], *back, edge[1], *palm[::-1]])
    rows = np.array(rows)
    m = sheet(rows, u=np.linspace(0, 1, PALM + 1), v=(.0, .12, .26, .40), closed=True)
    hole = np.isin(m.faces % PALM, (PALM - 1, 0, 1)).all(1) & ((m.faces // PALM).max(1) <= 2)
    m = Mesh(m.points, m.faces[~hole], m.uv[~hole])
    thumb = rows[[0, 0, 1, 2, 2, 2, 1, 0], [0, 1, 1, 1, 0, PALM - 1, PALM - 1, PALM - 1]]
    webs = [rows[3, 0], *[hand_point(.068, across[2 * k], -.001) for k in (1, 2, 3)], rows[3, 10]]
    loops = [thumb] + [np.array([webs[k], *rows[3, 1 + 2 * k:4 + 2 * k], webs[k + 1], *rows[3, 17 - 2 * k:20 - 2 * k]]) for k in range(4)]
    return outwards(m), loops, rows[0]


def build_finger(finger, loop):
    """A tube of eight columns from its loop on the palm to the tip, with two rings at its first joint."""
    knuckle, lengths, direction = FINGERS[finger]
    d, start = hand_direction(*direction), hand_point(*knuckle)
    out = BACK if finger else hand_direction(.25, -.35, .9)
    out = out - d * (out @ d)
    out /= np.linalg.norm(out)
    across = np.cross(out, d)
    thick = (.0098, .0078, .0080, .0077, .0068)[finger]
    first, second, total = lengths[0], lengths[0] + lengths[1], sum(lengths)
    stops = [(.38 * first, 1.0) if finger else (.62 * first, 1.10), (first - .0045, .95), (first + .0035, .95),
             (second, .88), (total - .0055, .76), (total - .0012, .46)]
    # each ring starts where the loop starts, so that nothing twists
    flat = np.stack([(loop - start) @ across, (loop - start) @ out], 1)
    flat -= flat.mean(0)
    angles = np.unwrap(np.arctan2(flat[:, 1], flat[:, 0]))
    regular = np.linspace(0, 2 * np.pi, 8, endpoint=False) * np.sign(angles[-1] - angles[0])
    regular += np.mean(angles - regular)
    rings = [loop]
    for i, (at, size) in enumerate(stops):
        turn = angles + (regular - angles) * min(1, (i + 1) / 2)
        flatter = .94 * (.88 if i >= 4 else 1)
        rings.append(start + d * at + thick * size * (np.outer(np.cos(turn), across) + np.outer(np.sin(turn) * flatter, out)))
    u = finger / 5 + np.linspace(.01, .19, 9)
    tube = sheet(np.array(rings), u=u, v=[.42] + [.44 + .54 * at / total for at, _ in stops], closed=True)
    return outwards(join(tube, tip(rings[-1], start + d * (total + .0008), u, (.98, .999))))


def tip(ring, point, u, v):
    """Closes a tube with a fan."""
    n = len(ring)
    return Mesh(np.concatenate([ring, [point]]), [(i, (i + 1) % n, n) for i in range(n)],
                [[(u[i], v[0]), (u[i + 1], v[0]), ((u[i] + u[i + 1]) / 2, v[1])] for i in range(n)])


def build_torso():
    """Answers the torso with its arm holes, and its rings for arms and legs to start from."""
    heights = np.array([.835, .865, .900, .945, .990, 1.035, 1.085, 1.140, 1.188, 1.223, 1.257, 1.288, 1.306, 1.318, 1.327, 1.335])
    angles = np.arange(AROUND) * 2 * np.pi / AROUND
    rows = np.array([torso_point(angles, np.full(AROUND, y)) for y in heights])
    rows[0, :, 1] += np.interp(np.abs(np.sin(angles)), (0, 1), (-.012, .016))         # dips towards the crotch
    m = sheet(rows, u=np.linspace(0, 1, AROUND + 1), v=np.interp(heights, (.82, 1.335), (.50, 1.0)), closed=True)
    # the texture seam runs down the back, with a gutter to the next patch
    u = m.uv[..., 0]
    m.uv[..., 0] = .255 + .24 * (u + np.where(u.mean(1, keepdims=True) < .5, .5, -.5))
    row, column = m.faces // AROUND, m.faces % AROUND
    hole = np.zeros(len(m.faces), bool)
    for columns in (ARM_COLUMNS, [AROUND - i for i in ARM_COLUMNS]):
        hole |= np.isin(column, columns).all(1) & np.isin(row, ARM_ROWS).all(1)
    return outwards(Mesh(m.points, m.faces[~hole], m.uv[~hole])), rows


def build_arm(rows):
    """The left arm, from the torso's hole to the finger tips."""
    low, *_, high = ARM_ROWS
    front, middle, back = ARM_COLUMNS
    around = ([(high, middle)] + [(r, front) for r in ARM_ROWS[::-1]] + [(low, middle)] + [(r, back) for r in ARM_ROWS])
    loop = np.array([rows[i, j] for i, j in around])                                   # as in arm_rings: up, then to the front
    shares = (.13, .26, .46, .70, .90, 1.0, 1.10, 1.30, 1.62, 1.90)
    rings = np.concatenate([[loop], arm_rings(shares)])
    arm = outwards(sheet(rings, u=np.linspace(.005, .245, 11), v=np.concatenate([[.985], .97 - np.array(shares) * .22]), closed=True))
    palm, loops, wrist = build_palm()
    hand = weld(join(palm, *[build_finger(i, loop) for i, loop in enumerate(loops)]))
    hand.uv = hand.uv * (.25, .22) + (0, .26)
    # ten columns of the arm meet twenty of the hand: three faces a column
    start = np.argmin(((rings[-1][:, None] - wrist[None]) ** 2).sum(2), 1)
    way = 1 if (start[1] - start[0]) % PALM < PALM / 2 else -1
    faces, uv = [], []
    for i in range(10):
        a, b = i, (i + 1) % 10
        p, q, r = (10 + (start[0] + (2 * i + k) * way) % PALM for k in range(3))
        left, right, top, bottom = .25 * i / 10, .25 * (i + 1) / 10, .552, .519
        mid = (left + right) / 2
        faces += [(a, p, q), (a, q, b), (b, q, r)]
        uv += [[(left, top), (left, bottom), (mid, bottom)], [(left, top), (mid, bottom), (right, top)], [(right, top), (mid, bottom), (right, bottom)]]
    cuff = outwards(Mesh(np.concatenate([rings[-1], wrist]), faces, uv))
    return weld(join(arm, cuff, hand))


def build_leg(rows):
    """The left leg, from the torso's left half ring and three points between the legs."""
    between = np.array([[0, .8100, -.052], [0, .8010, -.010], [0, .8080, .030]])
    loop = np.concatenate([rows[0, :AROUND // 2 + 1], between])
    turn = np.unwrap(np.arctan2(loop[:, 0] - .071, loop[:, 2] + .004))
    regular = turn[0] + np.linspace(0, 2 * np.pi, 14, endpoint=False)
    heights = (.772, .715, .645, .575, .525, .492, .458, .420, .360, .300, .225, .150, .105)
    rings = [loop] + [leg_ring(y, turn + (regular - turn) * min(1, i / 4)) for i, y in enumerate(heights)]
    leg = sheet(np.array(rings), u=np.linspace(.505, .745, 15), v=np.concatenate([[.995], np.interp(heights, (.1, .80), (.52, .98))]), closed=True)
    return join(outwards(leg), outwards(build_foot(rings[-1], regular)))


def build():
    torso, rows = build_torso()
    arm, leg = build_arm(rows), build_leg(rows)
    m = weld(join(torso, arm, arm.mirrored(), leg, leg.mirrored()))
    # melt the stitches: shoulders, hips, knuckles, root of the thumb
    left = np.abs(m.points) * (1, 1, 0) + m.points * (0, 0, 1)
    y = m.points[:, 1]
    far = lambda at: np.linalg.norm(left - at, axis=1)
    shoulder = np.exp(-(np.linalg.norm((left - SHOULDER + (.010, .012, 0)) * (1, 1, 0), axis=1) / .052) ** 4) * (y < 1.32)
    for near, times, strength in ((shoulder, 4, .45), (np.exp(-((y - .815) / .035) ** 4), 4, .45),
                                  ((far(hand_point(.066, 0, 0)) < .034) * .6, 2, .4), ((far(hand_point(.026, .030, -.004)) < .026) * .8, 4, .45)):
        m.points = m.spread(m.points, times, strength, near)
    head.seam_normals(m)
    m.weights = skin_weights(m)
    return m


# The left foot as a sum of soft balls: middle, radii. Its sole is cut flat.
FOOT = [((.0790, .130, -.0185), (.0200, .070, .0215)),        # shin
        ((.0792, .072, -.0185), (.0240, .030, .0270)),        # ankle
        ((.0795, .036, -.0300), (.0225, .028, .0250)),        # heel
        ((.0815, .045, .0180), (.0215, .027, .0400)),         # instep
        ((.0868, .0300, .0720), (.0325, .0170, .0380)),       # ball
        ((.0885, .0235, .1060), (.0285, .0115, .0270))]       # toes
SOLE = .0135


def foot_field(p):
    """Negative inside the foot."""
    total = 0
    for middle, radii in FOOT:
        q = (p - middle) / radii
        r = np.linalg.norm(q, axis=-1)
        total = total + np.exp(-((r - 1) * min(radii) * 1.3) / .0055)
    flesh = -.0055 * np.log(np.maximum(total, 1e-30))
    return np.maximum(flesh, SOLE - p[..., 1])


def cast(start, directions, far=.10):
    """Where rays from inside leave the foot."""
    low, high = np.zeros(len(directions)), np.full(len(directions), far)
    for _ in range(22):
        middle = (low + high) / 2
        inside = foot_field(start + directions * middle[:, None]) < 0
        low, high = np.where(inside, middle, low), np.where(inside, high, middle)
    return start + directions * low[:, None]


def build_foot(ankle, angles):
    """Rings that turn from level at the ankle to upright at the toes, each cast onto the foot."""
    n = len(angles)
    s, c = np.sin(angles), np.cos(angles)
    rings = [ankle]
    hinge = np.array([.080, .098, .030])
    for tilt, reach in ((12, .046), (32, .052), (47, .055), (70, .058)):
        t = np.radians(tilt)
        back = np.array([0, -np.sin(t), -np.cos(t)])
        rings.append(cast(hinge + back * reach, np.outer(s, (1, 0, 0)) - np.outer(c, back)))
    for z, x, y in ((.040, .0830, .034), (.070, .0862, .027), (.098, .0882, .0235), (.122, .0885, .0208)):
        rings.append(cast(np.array([x, y, z]), np.outer(s, (1, 0, 0)) + np.outer(c, (0, 1, 0))))
    m = sheet(np.array(rings), u=np.linspace(.755, .995, n + 1), v=np.linspace(.95, .60, len(rings)), closed=True)
    end = cast(np.array([.0885, .0205, .12]), np.array([(0, 0, 1.)]))[0]
    return join(m, tip(rings[-1], end, np.linspace(.755, .995, n + 1), (.60, .57)))


def along_chain(p, chain, widths, half=None):
    """Weights of a chain of joints for points beside it: each joint takes over round its place,
    within `widths`. half: joint -> the half-turned joint between it and the one before."""
    at = np.array([place(n) for n in chain])
    out = np.zeros((len(p), len(NAMES)))
    rest = np.ones(len(p))
    for i in range(len(chain) - 1, 0, -1):
        before = at[i] - at[i - 1]
        after = at[i + 1] - at[i] if i + 1 < len(chain) else before
        d = before / np.linalg.norm(before) + after / np.linalg.norm(after)
        away, wide = (p - at[i]) @ (d / np.linalg.norm(d)), widths[i]
        middle = (half or {}).get(chain[i])
        take = step(away, wide * .12 if middle else -wide, wide)
        out[:, INDEX[chain[i]]] = rest * take
        rest = rest * (1 - take)
        if middle:
            take = step(away, -wide, -wide * .12)
            out[:, INDEX[middle]] = rest * take
            rest = rest * (1 - take)
    out[:, INDEX[chain[0]]] = rest
    return out


def skin_weights(m):
    p = m.points
    x, y, z = p.T
    spine = ['Bip001 Pelvis', 'Bip001 Spine', 'Bip001 Spine1', 'Bip001 Spine2']
    w = along_chain(p, spine, (0, .04, .045, .045))
    neck = head.neck_weights(y)
    share = step(y, 1.292, 1.335)[:, None]
    w = w * (1 - share) + neck * share
    for side, s in (('L', 1), ('R', -1)):
        q = p * (s, 1, 1)
        b = f'Bip001 {side} '
        arm = along_chain(p, [b + 'UpperArm', b + 'Forearm', b + 'Hand'], (0, .030, .014), {b + 'Forearm': b + 'Elbow'})
        away = (q - SHOULDER) @ ARM
        beside = np.linalg.norm(q - SHOULDER - away[:, None] * ARM, axis=1)
        clavicle = step(q[:, 0], .030, .110) * step(y, 1.245, 1.296) * .55
        w += (weights_of(len(p), **{(b + 'Clavicle').replace(' ', '_'): 1.}) - w) * clavicle[:, None]
        reach = .044 + .050 * step(away, .15, .38)                 # arm first, then the wider hand
        lift = step(away, -.032, .036) * (1 - step(beside - reach, 0, .028)) * (q[:, 0] > .07)
        w += (arm - w) * lift[:, None]
        # hand: each finger from its knuckle on
        in_hand = (q - WRIST) @ ARM > .002
        for f, (knuckle, lengths, direction) in enumerate(FINGERS):
            names = [f'{b}Finger{f}{i or ""}' for i in range(3)]
            d, start = hand_direction(*direction), hand_point(*knuckle)
            beside = np.linalg.norm(np.cross(q - start, d), axis=1)
            along = (q - start) @ d
            mine = in_hand & (beside < (.0150 if f == 0 else .0093)) & (along > -.006)
            if f:
                gap = np.array([np.linalg.norm(np.cross(q - hand_point(*k), hand_direction(*e)), axis=1) for k, _, e in FINGERS[1:]])
                mine &= gap.argmin(0) == f - 1
            chain = along_chain(p, names, (0, .0055, .005))
            grip = step(along, -.005, .007) if f else step(along, -.004, .016)
            w[mine] += (chain[mine] - w[mine]) * grip[mine, None]
        # legs
        leg = along_chain(p, [b + 'Thigh', b + 'Calf', b + 'Foot', b + 'Toe0'], (0, .042, .022, .012), {b + 'Calf': b + 'Knee'})
        hip = (1 - step(y + .35 * (.073 - q[:, 0]) * (q[:, 0] < .073), .800, .905)) * step(q[:, 0], -.012, .016) * (y < .95)
        hand_side = (q[:, 0] > .16)
        w += (leg - w) * (hip * ~hand_side)[:, None]
    soft = np.exp(-((y - .83) / .05) ** 2) + np.exp(-(np.linalg.norm(np.abs(p) * (1, 1, 0) + p * (0, 0, 1) - SHOULDER, axis=1) / .06) ** 4)
    w = m.spread(w, 4, .5, np.clip(soft, 0, 1) * (np.abs(x) < .19))
    seam = y > 1.33
    w[seam] = neck[seam]
    return w / w.sum(1, keepdims=True)


# Bands of the body that clothes can hide: lowest and highest point, greatest distance from the middle.
BANDS = {'trunk': (1.030, 1.190, .112), 'waist': (.955, 1.045, .2), 'hips': (.835, .965, .15), 'thighs': (.714, .850, .15), 'low thighs': (.644, .716, .15),
         'knees': (.455, .646, .15),
         'shins': (.170, .475, .15), 'feet': (0, .085, .15)}
# The same on the arms: metres from the shoulder.
ARM_BANDS = {'upper arms': (.029, .206), 'forearms': (.204, .357), 'hands': (.411, 1)}


def regions(m):
    """The band of every face, or 'rest'."""
    p = m.points[m.faces]
    low, high, wide = p[..., 1].min(1), p[..., 1].max(1), np.abs(p[..., 0]).max(1)
    names = np.full(len(p), 'rest', dtype='<U10')
    for name, (bottom, top, side) in BANDS.items():
        names[(names == 'rest') & (low >= bottom) & (high <= top) & (wide <= side)] = name
    along = (np.abs(p) * (1, 1, 0) + p * (0, 0, 1) - SHOULDER) @ ARM
    for name, (start, end) in ARM_BANDS.items():
        names[(names == 'rest') & (np.abs(p[..., 0]).min(1) > .112) & (low > .70) & (along.min(1) >= start) & (along.max(1) <= end)] = name
    return names


def behind(m):
    """How far the skin gives way to clothes, which sink into it where she bends. Hands lie on them, and the neck meets the head."""
    x, y, _ = np.abs(m.points).T
    return .009 * (1 - step(x, .34, .40)) * (1 - step(y, 1.30, 1.345))


def paint_body(m, skin, suit=(.66, .58, .78), trim=(.52, .44, .66), size=512):
    place_, normal, covered = paint.texels(m, size)
    x, y, z = np.moveaxis(place_, 2, 0)
    skin = np.array(skin)
    picture = np.tile(skin, (size, size, 1))
    deep = skin * (.80, .60, .56)
    picture = paint.over(picture, deep, head.neck_shade(y, z))
    warm = (.93, .50, .45)
    ax = np.abs(x)
    picture = paint.over(picture, warm, .16 * np.exp(-((y - .478) / .030) ** 2) * (z > .02) * (ax < .14))     # knees
    # a plain sports suit, straight across and with short legs: decent under any skirt
    top = 1.214 - .042 * step(ax, .055, .100)
    on = step(top - y, -.001, .001) * step(y - .770, -.001, .001) * (ax < .145)
    arm = (ax > .112) & (y > 1.12)
    on = on * ~arm
    edge = np.minimum(np.abs(top - y), np.abs(y - .770))
    picture = paint.over(picture, suit, on)
    picture = paint.over(picture, trim, on * (1 - step(edge, .004, .006)))
    return paint.spread_out(picture, covered, 8)


if __name__ == '__main__':
    print(len(build().faces))
