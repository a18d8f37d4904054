"""Triangle meshes: building from rings, welding, smoothing, cutting, skin weights, export.

A Mesh keeps one row per point and the texture place per triangle corner, so that a texture
seam never splits a point: normals and weights stay smooth across it. Export splits them.
"""
import numpy as np
import skeleton


class Mesh:
    def __init__(self, points, faces, uv=None, weights=None):
        self.points = np.asarray(points, float).reshape(-1, 3)
        self.faces = np.asarray(faces, int).reshape(-1, 3)
        self.uv = np.zeros((len(self.faces), 3, 2)) if uv is None else np.asarray(uv, float).reshape(-1, 3, 2)
        self.uv2 = None
        self.weights = weights
        self.normals = None                  # set by hand, else worked out
        self.skin = None                     # for garments: the place on the skin that each point covers

    def copy(self):
        other = Mesh(self.points.copy(), self.faces.copy(), self.uv.copy(), None if self.weights is None else self.weights.copy())
        other.uv2 = None if self.uv2 is None else self.uv2.copy()
        other.normals = None if self.normals is None else self.normals.copy()
        other.skin = None if self.skin is None else self.skin.copy()
        return other

    def flip(self):
        """Turns the faces to their other side."""
        self.faces, self.uv = self.faces[:, ::-1], self.uv[:, ::-1]
        if self.uv2 is not None:
            self.uv2 = self.uv2[:, ::-1]
        return self

    def mirrored(self):
        """The same for the girl's other side, weights included."""
        other = self.copy().flip()
        other.points = self.points * (-1, 1, 1)
        if self.normals is not None:
            other.normals = self.normals * (-1, 1, 1)
        if self.skin is not None:
            other.skin = self.skin * (-1, 1, 1)
        if self.weights is not None:
            other.weights = self.weights[:, skeleton.OTHER_SIDE]
        return other

    def get_normals(self):
        if self.normals is not None:
            return self.normals
        p = self.points[self.faces]
        normals = np.zeros_like(self.points)
        for i in range(3):                   # weight by the corner's angle: no star patterns
            a, b = p[:, (i + 1) % 3] - p[:, i], p[:, (i + 2) % 3] - p[:, i]
            cross = np.cross(a, b)
            length = np.linalg.norm(cross, axis=1)
            angle = np.arctan2(length, (a * b).sum(1))
            np.add.at(normals, self.faces[:, i], cross * (angle / np.maximum(length, 1e-12))[:, None])
        return normals / np.maximum(np.linalg.norm(normals, axis=1), 1e-12)[:, None]

    def edges(self):
        e = np.sort(np.concatenate([self.faces[:, [0, 1]], self.faces[:, [1, 2]], self.faces[:, [2, 0]]]), 1)
        return np.unique(e, axis=0)

    def spread(self, values, times=1, strength=.5, only=None):
        """Smooths values (points, weights ...) over the mesh's edges."""
        e = self.edges()
        count = np.bincount(e.ravel(), minlength=len(self.points))[:, None]
        values = np.array(values, float)
        for _ in range(times):
            total = np.zeros_like(values)
            np.add.at(total, e[:, 0], values[e[:, 1]])
            np.add.at(total, e[:, 1], values[e[:, 0]])
            mean = total / np.maximum(count, 1)
            factor = strength if only is None else strength * np.asarray(only, float)[:, None]
            values = values + (mean - values) * factor
        return values

    def keep_faces(self, mask):
        mask = np.asarray(mask, bool)
        used = np.unique(self.faces[mask])
        new = np.full(len(self.points), -1)
        new[used] = np.arange(len(used))
        out = Mesh(self.points[used], new[self.faces[mask]], self.uv[mask], None if self.weights is None else self.weights[used])
        if self.uv2 is not None:
            out.uv2 = self.uv2[mask]
        if self.normals is not None:
            out.normals = self.normals[used]
        return out

    def border(self):
        """Open edges as closed loops of point indices, in face order."""
        directed = np.concatenate([self.faces[:, [0, 1]], self.faces[:, [1, 2]], self.faces[:, [2, 0]]])
        seen = {tuple(e) for e in directed.tolist()}
        following = {a: b for a, b in seen if (b, a) not in seen}
        loops = []
        while following:
            start, loop = next(iter(following)), []
            at = start
            while at in following:
                loop.append(at)
                at = following.pop(at)
            loops.append(loop)
        return loops


def join(*meshes):
    points, faces, uv, weights, base = [], [], [], [], 0
    for m in meshes:
        points.append(m.points); faces.append(m.faces + base); uv.append(m.uv)
        weights.append(m.weights)
        base += len(m.points)
    out = Mesh(np.concatenate(points), np.concatenate(faces), np.concatenate(uv),
               np.concatenate(weights) if all(w is not None for w in weights) else None)
    if all(m.normals is not None for m in meshes):
        out.normals = np.concatenate([m.normals for m in meshes])
    if any(m.skin is not None for m in meshes):
        out.skin = np.concatenate([m.points if m.skin is None else m.skin for m in meshes])
    return out


def outwards(m):
    """Turns the faces of a tube or ball so that they look outwards."""
    p = m.points[m.faces] - m.points[np.unique(m.faces)].mean(0)
    if (np.cross(p[:, 0], p[:, 1]) * p[:, 2]).sum() < 0:
        m.flip()
    return m


def weld(mesh, distance=1e-5):
    key = np.round(mesh.points / distance).astype(np.int64)
    _, first, back = np.unique(key, axis=0, return_index=True, return_inverse=True)
    faces = back.reshape(-1)[mesh.faces]
    fine = (faces[:, 0] != faces[:, 1]) & (faces[:, 1] != faces[:, 2]) & (faces[:, 2] != faces[:, 0])
    out = Mesh(mesh.points[first], faces[fine], mesh.uv[fine], None if mesh.weights is None else mesh.weights[first])
    return out


def sheet(rows, u=None, v=None, closed=False):
    """A surface through rows of points (rows, columns, 3); closed joins the last column to the first.
    u and v place it on the texture: one value per column (and one more when closed) and per row."""
    rows = np.asarray(rows, float)
    n, m = rows.shape[:2]
    columns = m + 1 if closed else m
    u = np.linspace(0, 1, columns) if u is None else np.asarray(u, float)
    v = np.linspace(0, 1, n) if v is None else np.asarray(v, float)
    i, j = np.meshgrid(np.arange(n - 1), np.arange(columns - 1), indexing='ij')
    i, j = i.ravel(), j.ravel()
    k = (j + 1) % m
    quad = np.stack([i * m + j, i * m + k, (i + 1) * m + k, (i + 1) * m + j], 1)
    place = lambda a, b: np.stack([u[b] if u.ndim == 1 else u[a, b], v[a] if v.ndim == 1 else v[a, b]], 1)
    uv = np.stack([place(i, j), place(i, j + 1), place(i + 1, j + 1), place(i + 1, j)], 1)
    return from_quads(rows.reshape(-1, 3), quad, uv)


def from_quads(points, quads, uv):
    """Splits each quad along its shorter diagonal."""
    p = points[quads]
    short = np.linalg.norm(p[:, 0] - p[:, 2], axis=1) <= np.linalg.norm(p[:, 1] - p[:, 3], axis=1)
    first = np.where(short[:, None], [[0, 1, 2]], [[0, 1, 3]])
    second = np.where(short[:, None], [[0, 2, 3]], [[1, 2, 3]])
    take = lambda order: (np.take_along_axis(quads, order, 1), np.take_along_axis(uv, order[:, :, None], 1))
    (fa, ta), (fb, tb) = take(first), take(second)
    faces, uv = np.concatenate([fa, fb]), np.concatenate([ta, tb])
    fine = (faces[:, 0] != faces[:, 1]) & (faces[:, 1] != faces[:, 2]) & (faces[:, 2] != faces[:, 0])
    return Mesh(points, faces[fine], uv[fine])


def catmull(points, count, closed=False):
    """A smooth curve through the points, `count` samples, evenly spaced in the parameter."""
    points = np.asarray(points, float)
    if closed:
        p = np.concatenate([points[-1:], points, points[:2]])
        t = np.linspace(0, len(points), count, endpoint=False)
    else:
        p = np.concatenate([2 * points[:1] - points[1:2], points, 2 * points[-1:] - points[-2:-1]])
        t = np.linspace(0, len(points) - 1, count)
    i = np.minimum(t.astype(int), len(p) - 4)
    f = (t - i)[:, None]
    a, b, c, d = p[i], p[i + 1], p[i + 2], p[i + 3]
    return .5 * (2 * b + (c - a) * f + (2 * a - 5 * b + 4 * c - d) * f ** 2 + (3 * b - a - 3 * c + d) * f ** 3)


def smooth_table(x, table_x, table_y):
    """Reads a table with a smooth curve that never overshoots (monotone cubic)."""
    tx, ty = np.asarray(table_x, float), np.asarray(table_y, float)
    ty = ty.reshape(len(tx), -1)
    h = np.diff(tx)[:, None]
    slope = np.diff(ty, axis=0) / h
    m = np.zeros_like(ty)
    same = slope[:-1] * slope[1:] > 0
    w1, w2 = 2 * h[1:] + h[:-1], h[1:] + 2 * h[:-1]
    with np.errstate(divide='ignore', invalid='ignore'):
        m[1:-1] = np.where(same, (w1 + w2) / (w1 / slope[:-1] + w2 / slope[1:]), 0)
    m[0], m[-1] = slope[0], slope[-1]
    x = np.asarray(x, float)
    q = np.clip(x.ravel(), tx[0], tx[-1])
    i = np.clip(np.searchsorted(tx, q) - 1, 0, len(tx) - 2)
    t = ((q - tx[i]) / (tx[i + 1] - tx[i]))[:, None]
    out = ((1 + 2 * t) * (1 - t) ** 2 * ty[i] + t * (1 - t) ** 2 * h[i] * m[i]
           + t * t * (3 - 2 * t) * ty[i + 1] + t * t * (t - 1) * h[i] * m[i + 1])
    return out.reshape(x.shape + (-1,)) if ty.shape[1] > 1 else out.reshape(x.shape)


def step(x, low, high):
    """0 below `low`, 1 above `high`, smooth between."""
    t = np.clip((np.asarray(x, float) - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)


def nearest(points, cloud, count=1):
    """Indices and distances of the nearest cloud points."""
    index, away = [], []
    for block in np.array_split(points, max(1, len(points) // 400)):
        d = ((block[:, None] - cloud[None]) ** 2).sum(2)
        i = np.argpartition(d, count - 1, 1)[:, :count]
        index.append(i); away.append(np.sqrt(np.take_along_axis(d, i, 1)))
    return np.concatenate(index), np.concatenate(away)


def refine(mesh, split):
    """Halves the edges that `split(a, b)` names (arrays of point indices); new points bulge with the
    normals, so a coarse body stays round."""
    normals = mesh.get_normals()
    edges = mesh.edges()
    chosen = edges[split(edges[:, 0], edges[:, 1])]
    if not len(chosen):
        return mesh
    a, b = chosen.T
    pa, pb, na, nb = mesh.points[a], mesh.points[b], normals[a], normals[b]
    middle = (pa + pb) / 2
    flat = lambda p, n: middle - n * ((middle - p) * n).sum(1, keepdims=True)
    middle = middle * .25 + (flat(pa, na) + flat(pb, nb)) / 2 * .75
    number = {tuple(e): len(mesh.points) + i for i, e in enumerate(chosen.tolist())}
    faces, uvs = [], []
    for face, uv in zip(mesh.faces.tolist(), mesh.uv):
        mids = [number.get((min(face[i], face[(i + 1) % 3]), max(face[i], face[(i + 1) % 3]))) for i in range(3)]
        count = sum(m is not None for m in mids)
        t = [(uv[i] + uv[(i + 1) % 3]) / 2 for i in range(3)]
        if count == 0:
            faces.append(face); uvs.append(uv)
        elif count == 3:
            faces += [(face[0], mids[0], mids[2]), (mids[0], face[1], mids[1]), (mids[2], mids[1], face[2]), (mids[0], mids[1], mids[2])]
            uvs += [(uv[0], t[0], t[2]), (t[0], uv[1], t[1]), (t[2], t[1], uv[2]), (t[0], t[1], t[2])]
        else:
            k = next(i for i in range(3) if (mids[i] is not None and (count == 1 or mids[(i + 1) % 3] is not None)))
            p, q, r = face[k], face[(k + 1) % 3], face[(k + 2) % 3]
            tp, tq, tr = uv[k], uv[(k + 1) % 3], uv[(k + 2) % 3]
            if count == 1:
                faces += [(p, mids[k], r), (mids[k], q, r)]
                uvs += [(tp, t[k], tr), (t[k], tq, tr)]
            else:
                n, tn = mids[(k + 1) % 3], t[(k + 1) % 3]
                faces += [(mids[k], q, n), (p, mids[k], n), (p, n, r)]
                uvs += [(t[k], tq, tn), (tp, t[k], tn), (tp, tn, tr)]
    out = Mesh(np.concatenate([mesh.points, middle]), faces, np.array(uvs),
               np.concatenate([mesh.weights, (mesh.weights[a] + mesh.weights[b]) / 2]))
    n = na + nb
    out.normals = np.concatenate([normals, n / np.linalg.norm(n, axis=1, keepdims=True)])
    return out


def cut(mesh, value):
    """Keeps the side where `value` (one per point) is positive; faces on the line are cut through.
    Normals, weights and texture places are carried to the new points."""
    normals = mesh.get_normals()
    points, weights, new_normals = list(mesh.points), list(mesh.weights), list(normals)
    made, faces, uvs = {}, [], []

    def middle(a, b):
        key = (min(a, b), max(a, b))
        if key not in made:
            i, j = key
            t = value[i] / (value[i] - value[j])
            made[key] = (len(points), t)
            points.append(mesh.points[i] * (1 - t) + mesh.points[j] * t)
            weights.append(mesh.weights[i] * (1 - t) + mesh.weights[j] * t)
            new_normals.append(normals[i] * (1 - t) + normals[j] * t)
        index, t = made[key]
        return index, t if a == key[0] else 1 - t

    for face, uv in zip(mesh.faces.tolist(), mesh.uv):
        ring, places = [], []
        for i in range(3):
            a, b = face[i], face[(i + 1) % 3]
            if value[a] > 0:
                ring.append(a); places.append(uv[i])
            if (value[a] > 0) != (value[b] > 0):
                index, t = middle(a, b)
                ring.append(index); places.append(uv[i] * (1 - t) + uv[(i + 1) % 3] * t)
        for i in range(1, len(ring) - 1):
            faces.append((ring[0], ring[i], ring[i + 1])); uvs.append((places[0], places[i], places[i + 1]))
    out = Mesh(np.array(points), np.array(faces), np.array(uvs), np.array(weights))
    out.normals = np.array(new_normals)
    out = out.keep_faces(np.ones(len(out.faces), bool))
    return out


def tidy_border(m, shortest=.010, times=5):
    """Merges border points that lie closer than `shortest` and smooths the line: a clean cut."""
    for _ in range(2):
        into = np.arange(len(m.points))
        for loop in m.border():
            kept = loop[0]
            for p in loop[1:]:
                if np.linalg.norm(m.points[p] - m.points[kept]) < shortest and len(loop) > 8:
                    into[p] = kept
                else:
                    kept = p
        m.faces = into[m.faces]
        f = m.faces
        m = m.keep_faces((f[:, 0] != f[:, 1]) & (f[:, 1] != f[:, 2]) & (f[:, 2] != f[:, 0]))
    for loop in m.border():
        line = m.points[loop]
        for _ in range(times):
            line = line * .5 + (np.roll(line, 1, 0) + np.roll(line, -1, 0)) * .25
        m.points[loop] = line
    return m


def borrow_weights(mesh, body, smooth=2):
    """Gives a garment the skin weights of the body under it."""
    index, away = nearest(mesh.points, body.points, 5)
    share = 1 / (away + .003) ** 2
    share /= share.sum(1, keepdims=True)
    mesh.weights = mesh.spread((body.weights[index] * share[:, :, None]).sum(1), smooth)
    return mesh


def weights_of(count, **named):
    """Weights from joint names (with _ for blanks) to a value or one per point."""
    w = np.zeros((count, len(skeleton.NAMES)))
    for name, value in named.items():
        w[:, skeleton.INDEX[name.replace('_', ' ')]] += value
    return w


def write(glb, nodes, mesh, name, material, regions=None, hides=(), instead=None, binds=None, behind=None):
    """Adds the mesh as a skinned object; `nodes` maps joint names to the file's nodes.
    regions: a name per face; they are written one after the other, so that the game can leave out
    those that a garment `hides`.
    instead: region -> the region it stands in for: it is drawn only while that one is hidden.
    binds: for points that do not lie at rest, `motion.binds_in` of their pose.
    behind: metres that each point gives way to cloth at the same place: only its depth on the screen changes."""
    weights = mesh.weights.copy()
    strongest = np.argsort(-weights, 1)[:, :4]
    amount = np.take_along_axis(weights, strongest, 1)
    amount[amount < .01] = 0
    amount /= amount.sum(1, keepdims=True)
    used = sorted(set(strongest[amount > 0].tolist()))
    short = np.zeros(len(skeleton.NAMES), int)
    short[used] = np.arange(len(used))
    strongest = np.where(amount > 0, short[strongest], 0)

    normals = mesh.get_normals()
    corner_uv = np.concatenate([mesh.uv, mesh.uv2], 2) if mesh.uv2 is not None else mesh.uv
    key = np.concatenate([mesh.faces.reshape(-1, 1), np.round(corner_uv.reshape(-1, corner_uv.shape[2]) * 8192)], 1).astype(np.int64)
    _, corner, order = np.unique(key, axis=0, return_index=True, return_inverse=True)
    order = order.reshape(-1, 3)
    kinds, kind = np.unique(['all'] * len(order) if regions is None else regions, return_inverse=True)
    order = order[np.lexsort((order.min(1), kind))]                # neighbours together: points are worked out once
    extras = {'hides': list(hides)} if hides else {}
    if regions is not None:
        first = np.concatenate([[0], np.cumsum(np.bincount(kind))]) * 3
        extras['regions'] = {str(k): [int(first[i]), int(first[i + 1] - first[i])] for i, k in enumerate(kinds)}
    if instead:
        extras['instead'] = instead
    source = mesh.faces.ravel()[corner]
    uv = corner_uv.reshape(-1, corner_uv.shape[2])[corner]
    flip = lambda t: np.stack([t[:, 0], 1 - t[:, 1]], 1).astype(np.float32)    # glTF counts v from the top

    attributes = {
        'POSITION': glb.accessor(mesh.points[source].astype(np.float32), 'VEC3', True),
        'NORMAL': glb.accessor(normals[source].astype(np.float32), 'VEC3'),
        'TEXCOORD_0': glb.accessor(flip(uv[:, :2]), 'VEC2'),
        'JOINTS_0': glb.accessor(strongest[source].astype(np.uint8), 'VEC4'),
        'WEIGHTS_0': glb.accessor(amount[source].astype(np.float32), 'VEC4')}
    if mesh.uv2 is not None:
        attributes['TEXCOORD_1'] = glb.accessor(flip(uv[:, 2:]), 'VEC2')
    if behind is not None:
        attributes['_BEHIND'] = glb.accessor(behind[source].astype(np.float32), 'SCALAR')
    shape = glb._list('meshes', {'name': name, 'primitives': [{
        'attributes': attributes, 'material': material,
        'indices': glb.accessor(order.reshape(-1).astype(np.uint16), 'SCALAR')}], **({'extras': extras} if extras else {})})
    if binds is None:                                   # joints rest unturned: a plain shift, column-major
        binds = np.tile(np.eye(4), (len(skeleton.NAMES), 1, 1))
        binds[:, 3, :3] = -skeleton.PLACE
    skin = glb._list('skins', {'joints': [nodes[skeleton.NAMES[i]] for i in used], 'skeleton': nodes['Bip001'],
                               'inverseBindMatrices': glb.accessor(binds[used].astype(np.float32), 'MAT4')})
    glb.node(name, nodes['top'], mesh=shape, skin=skin)


def joints_of(*meshes):
    """Names of the joints that the meshes really use."""
    used = set()
    for m in meshes:
        used |= set(np.nonzero((m.weights >= .01).any(0))[0].tolist())
    return [skeleton.NAMES[i] for i in sorted(used)]
