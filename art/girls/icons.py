#!/usr/bin/python3
"""Draws the list pictures of the shops' items; `build.py` calls it.   ./icons.py [id part ...]
Each item is photographed alone, on a girl one does not see. Also draws one sheet a shop, to look at:
build/girls/shop_*.jpg."""
import json, os, struct, subprocess, sys, tempfile
from multiprocessing import Pool

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, 'kit'), os.path.join(HERE, '..')]
from needs import needs

needs('PIL', 'numpy', 'pngquant')
os.environ.setdefault('OMP_NUM_THREADS', '1')
import numpy as np
from PIL import Image, ImageChops, ImageFilter
import wardrobe
from motion import joints_in
from files import ICONS, model
from pictures import LOOK, OUT, build_look
from skeleton import ARM, BACK, FRONT, INDEX, PLACE

WIDTH, HEIGHT = 220, 240

# kind: the camera's turn and height in degrees
VIEWS = {
    'dress': (14, 4),
    'top': (14, 4),
    'bottom': (14, 4),
    'stockings': (28, 6),
    'shoes': (52, 24),
    'accessories': (20, 8),
    'bracelet': (0, 26),
    'earring': (0, 0),
    'glasses': (12, 6),
    'gloves': (0, 0),
    'necklace': (0, 14)
}
HANGING = joints_in({})  # arms down


def arrange(kind, p, n, bag=False):
    """Moves a pair's two halves so that they fill a picture: points and normals as modelled."""
    side = np.where(p[:, :1] < 0, -1, 1)
    mirror = np.concatenate([side, np.ones((len(p), 2))], 1)
    turn = lambda m, q: (q * mirror) @ m.T * mirror
    if kind == 'gloves':  # fingers up, backs of the hands to the front
        m = np.array([FRONT, ARM, BACK])
        q = turn(m, p)
        return q - mirror * (q[:, :1] * side).mean() * (1, 0, 0) + side * (.058, 0, 0), turn(m, n)
    if kind == 'bracelet':
        m = np.array([-FRONT, -ARM, BACK])
        q = turn(m, p)
        middle = np.array([(q[side[:, 0] > 0].min(0) + q[side[:, 0] > 0].max(0)) / 2]) if (side > 0).any() else 0
        return (q * mirror - middle) * mirror + side * (.030 if (side < 0).any() else 0, 0, 0) * 1., turn(m, n)
    if kind == 'earring':
        width = np.abs(p[:, 0]).max() - np.abs(p[:, 0]).min()
        return p - side * (np.abs(p[:, 0]).min() - width * .22 - .004, 0, 0), n
    if bag:  # a short strap, so that the bag itself is large
        rise = np.clip(p[:, 1:2] - .925, 0, 1)
        near = 1 - .55 * np.clip(rise / .12, 0, 1)**1.5
        flat = (.098, 0, .098) + (p - (.098, 0, .098)) * np.concatenate([near, near * 0, near], 1)
        return flat + (0, 1, 0) * (np.minimum(p[:, 1:2], .925) + .075 * (1 - np.exp(-rise / .075))), n
    if kind == 'shoes':
        return p - side * (.030, 0, 0) + (side < 0) * (0, 0, .045), n
    if kind == 'stockings':
        return p - side * (.014, 0, 0) * np.clip((.80 - p[:, 1:2]) / .2, 0, 1), n
    return p, n


def hung(p, n, joints, weights):
    """Points and normals with the arms down."""
    world, place = HANGING
    turn = (world[joints] * weights[..., None, None]).sum(1)
    shift = ((place[joints] - np.einsum('pkij,pkj->pki', world[joints], PLACE[joints])) * weights[..., None]).sum(1)
    n = np.einsum('pij,pj->pi', turn, n)
    return np.einsum('pij,pj->pi', turn, p) + shift, n / np.maximum(np.linalg.norm(n, axis=1, keepdims=True), 1e-9)


def staged(item, path):
    """A copy of the item's file with its halves arranged; answers its middle and size."""
    found = []
    data = bytearray(open(model(item.id), 'rb').read())
    size, = struct.unpack_from('<I', data, 12)
    text, start = json.loads(data[20:20 + size]), 28 + size
    for node in text['nodes']:
        if 'mesh' not in node:
            continue
        attributes = text['meshes'][node['mesh']]['primitives'][0]['attributes']
        places = [text['accessors'][attributes[key]] for key in ('POSITION', 'NORMAL', 'JOINTS_0', 'WEIGHTS_0')]
        spots = [start + text['bufferViews'][a['bufferView']]['byteOffset'] for a in places]
        p, n, joints, weights = (np.frombuffer(data, kind, a['count'] * width, spot).reshape(-1, width).astype(float)
                                 for a, spot, kind, width in zip(places, spots, (np.float32, np.float32, np.uint8,
                                                                                 np.float32), (3, 3, 4, 4)))
        if item.kind in ('dress', 'top'):
            bones = np.array([INDEX[text['nodes'][j]['name']] for j in text['skins'][node['skin']]['joints']])
            p, n = hung(p, n, bones[joints.astype(int)], weights)
        p, n = arrange(item.kind, p, n, item.layer == 'Top_Underwear' and p[:, 2].mean() > 0)
        found.append(p)
        for spot, values in zip(spots, (p, n)):
            raw = np.ascontiguousarray(values, np.float32).tobytes()
            data[spot:spot + len(raw)] = raw
    open(path, 'wb').write(data)
    found = np.concatenate(found)
    return (found.min(0) + found.max(0)) / 2, np.linalg.norm(found.max(0) - found.min(0))


def draw(id):
    item = wardrobe.known(id)
    yaw, pitch = item.view or VIEWS[item.kind]
    out = os.path.join(ICONS, id + '.png')
    with tempfile.TemporaryDirectory() as folder:
        path, shot = os.path.join(folder, 'item.glb'), os.path.join(folder, 'shot.png')
        at, size = staged(item, path)

        def photograph(width, height, distance, at, lens=8.):
            subprocess.run([
                LOOK, shot,
                str(width),
                str(height), '--ground', 'none', '--lens',
                str(lens), '--look',
                str(yaw),
                str(pitch), *[str(v) for v in (distance, *at)], '--girl', '0', '0', 'rest', '0',
                model('skeleton'), path
            ], check=True, stdout=subprocess.DEVNULL)
            return Image.open(shot)

        # find the item, then come as near as the picture allows
        distance = size * 1.3 / (2 * np.tan(np.radians(4.)))
        y, t = np.radians((yaw, pitch))
        right, up = np.array([np.cos(y), 0,
                              -np.sin(y)]), np.array([-np.sin(y) * np.sin(t),
                                                      np.cos(t), -np.cos(y) * np.sin(t)])
        for _ in range(3):
            view = 2 * distance * np.tan(np.radians(4.))  # height of the picture at the item, metres
            box = photograph(WIDTH, HEIGHT, distance, at).getchannel('A').point(lambda a: 255 * (a > 8)).getbbox()
            x, z = (box[0] + box[2]) / 2 / HEIGHT - WIDTH / HEIGHT / 2, .5 - (box[1] + box[3]) / 2 / HEIGHT
            at = at + right * x * view + up * z * view
            fill = max((box[2] - box[0]) / WIDTH, (box[3] - box[1]) / HEIGHT)
            distance = max(distance * fill / .94, .35)
        picture = photograph(WIDTH, HEIGHT, distance, at)
    bright = np.asarray(picture).astype(float)
    bright[..., :3] = 255 * (bright[..., :3] / 255)**.92
    bright = Image.fromarray(np.clip(bright + .5, 0, 255).astype(np.uint8), 'RGBA')
    shadow = Image.new('RGBA', bright.size,
                       (74, 29, 64, 0))  # a soft shadow, so that white things stand out from a white card
    shadow.putalpha(
        ImageChops.offset(picture.getchannel('A'), 0, 2).filter(ImageFilter.GaussianBlur(2.2)).point(lambda a: a * .42))
    Image.alpha_composite(shadow, bright).save(out)
    subprocess.run(['pngquant', '--force', '--ext', '.png', '--speed', '1', '--strip', '200', out], check=True)


def sheet_of(shop):
    """All items of a shop, a row a category."""
    items = [i for i in sold() if i.shop == shop]
    kinds = list(dict.fromkeys(i.category for i in items))
    rows = [[i for i in items if i.category == k] for k in kinds]
    cell, gap = (150, 164), 12
    columns = max(map(len, rows))
    sheet = Image.new('RGB', (columns * (cell[0] + gap) + gap, len(rows) * (cell[1] + gap) + gap), (252, 228, 221))
    for r, row in enumerate(rows):
        for c, item in enumerate(row):
            card = Image.new('RGB', cell, (255, 252, 247))
            icon = Image.open(os.path.join(ICONS, item.id + '.png')).convert('RGBA').resize(
                (cell[0] - 8, (cell[0] - 8) * HEIGHT // WIDTH), Image.LANCZOS)
            card.paste(icon, (4, (cell[1] - icon.height) // 2), icon)
            sheet.paste(card, (gap + c * (cell[0] + gap), gap + r * (cell[1] + gap)))
    sheet.save(os.path.join(OUT, f'shop_{shop}.jpg'), quality=86)


def sold():
    return [item for item in map(wardrobe.known, [*wardrobe.FIRST, *wardrobe.load()]) if item.shop]


def draw_all(wanted):
    """List pictures of the wanted items, as far as shops sell them."""
    items = [item for item in sold() if item.id in wanted]
    build_look()
    for folder in (ICONS, OUT):
        os.makedirs(folder, exist_ok=True)
    with Pool() as pool:
        pool.map(draw, [item.id for item in items], 1)


if __name__ == '__main__':
    draw_all([item.id for item in sold() if not sys.argv[1:] or any(part in item.id for part in sys.argv[1:])])
    for shop in wardrobe.SHOPS:
        sheet_of(shop)
