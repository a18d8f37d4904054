#!/usr/bin/python3
"""Builds everything in content/ that belongs to the girls: models, clips, list pictures, catalogue, controllers.
  ./build.py [name part ...]           with names: only those models and pictures"""
import csv, os, sys, time
os.environ.setdefault('OMP_NUM_THREADS', '1')                 # the items are built side by side instead
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, 'kit')]
import numpy as np
from multiprocessing import Pool
import body, catalogue, clips, clothes, hair, head, icons, mesh, paint, skeleton, wardrobe
from files import CLIPS, MODELS, model
from glb import Glb, png
from wardrobe.sewing import sew

for folder in (CLIPS, MODELS):
    os.makedirs(folder, exist_ok=True)


def save(name, parts, **more):
    """One wearable: `parts` are (mesh, object name, material) with material a dict for Glb.material."""
    file = Glb()
    top = file.node(name)
    nodes = skeleton.add_nodes(file, top, mesh.joints_of(*[p[0] for p in parts]))
    for shape, label, material in parts:
        shape.points = skeleton.enlarge(shape.points)
        mesh.write(file, nodes, shape, label, file.material(**material), **{'regions': getattr(shape, 'regions', None), **more})
    file.save(model(name))
    print(name, sum(len(p[0].faces) for p in parts), 'triangles', flush=True)


GIRLS = {
    1: dict(skin=(.97, .81, .71), eyes=((.20, .42, .62), (.55, .85, .95)), brows=(.52, .34, .20),
            shape=dict(nose=.92), face=dict(lips=(.90, .44, .46), freckles=.75)),                                                    # Zov
    2: dict(skin=(.88, .66, .51), eyes=((.26, .40, .16), (.66, .80, .36)), brows=(.24, .14, .10),
            shape=dict(lips=1.1), face=dict(lips=(.82, .36, .38), full_lips=1.06, blush=(.88, .38, .32), lid=(.55, .30, .26))),                     # Zuna
    3: dict(skin=(.58, .385, .275), eyes=((.38, .20, .08), (.86, .56, .22)), brows=(.10, .06, .06),
            shape=dict(nose=1.30, lips=1.3), face=dict(lips=(.68, .27, .30), full_lips=1.16, blush=(.74, .26, .22), blush_amount=.34, lid=(.62, .34, .24), lid_amount=.35)),   # Vovez
    4: dict(skin=(.95, .77, .62), eyes=((.20, .11, .09), (.58, .36, .22)), brows=(.13, .09, .09),
            shape=dict(nose=1.06), face=dict(lips=(.86, .36, .42), blush=(.95, .46, .42), lid=(.66, .36, .40))),
    5: dict(skin=(.74, .52, .385), eyes=((.30, .26, .34), (.66, .62, .74)), brows=(.18, .11, .09),
            shape=dict(nose=1.14, lips=1.2), face=dict(lips=(.74, .30, .36), full_lips=1.10, blush=(.80, .32, .28), lid=(.52, .28, .32))),
}
SKIN = dict(wrap=.60, rim=.14, gloss=.05, power=18, shade=(.84, .68, .69))

def build_clips(name, manner):
    """The skeleton with the clips in one girl's manner."""
    file = Glb()
    clips.add_all(file, skeleton.add_nodes(file, file.node('player')), manner)
    file.save(model(name))


def build_head(name, features, face, iris, glow, brow):
    shape = head.face_mesh(**features)
    save(name, [
        (shape, 'Head', dict(name='Head', pixels=head.paint_face(shape, **face), **SKIN)),
        (head.eyeballs(), 'EyeBall', dict(name='EyeBall', pixels=head.paint_eye(iris, glow), wrap=.9, rim=0, gloss=.0, shade=(.86, .82, .88))),
        (head.brows(), 'EyeBrow', dict(name='EyeBrow', pixels=head.paint_brows(brow), alpha='BLEND', rim=0, wrap=1)),
        (head.lashes(), 'Eyelash', dict(name='Eyelash', pixels=head.paint_lashes(), alpha='BLEND', double=True, rim=0, wrap=1)),
    ])

def build_body(name, skin):
    shape = body.build()
    save(name, [(shape, 'Body', dict(name='Body', pixels=body.paint_body(shape, skin), **SKIN))], regions=body.regions(shape), behind=body.behind(shape))


HAIR = dict(wrap=.55, rim=.20, gloss=.10, power=26, shade=(.72, .64, .70), double=True)


STRANDS = 'hair_strands.png'                                  # all hair shares it


def build_strands():
    with open(os.path.join(MODELS, STRANDS), 'wb') as file:
        file.write(png(hair.paint_hair()))


def build_dye(name, colour):
    """A hair colour: a file that holds nothing but the material. The catalogue lays it on the hair shapes."""
    file = Glb()
    file.material('Hair', STRANDS, (*[int(colour[i:i + 2], 16) / 255 for i in (1, 3, 5)], 1), **HAIR)
    file.save(model(name))


def build_hair(name, style):
    shape, regions = hair.with_hats(hair.STYLES[style]())
    save(name, [(shape, 'Hair', dict(name='Hair', pixels=STRANDS, **HAIR))], regions=regions, instead=hair.INSTEAD)


CLOTH = dict(fine=False, wrap=.55, rim=.12, gloss=.0, shade=(.76, .68, .78), double=True)


def build_garment(name, size=512):
    shape, painter = clothes.GARMENTS[name]()
    place, normal, covered = paint.texels(shape, size)
    spots = clothes.Spots(place)
    if shape.skin is not None:                             # a wide sleeve still belongs to the arm
        below = clothes.Spots(paint.texels(shape, size, points=shape.skin)[0])
        spots.arm, spots.leg = below.arm, below.leg
    spots.normal, spots.turn = normal, np.arctan2(place[..., 0], place[..., 2])
    row, column = np.mgrid[:size, :size]
    spots.u, spots.v = (column + .5) / size, 1 - (row + .5) / size
    save(name, [(shape, name, dict(name=name, pixels=paint.spread_out(painter(spots), covered), **CLOTH))], hides=clothes.HIDES.get(name, ()))


def build_item(id):
    """One item of the shops."""
    item = wardrobe.ITEMS[id]
    pieces = item.make()
    solid, sheer, picture = sew(pieces, item.size)
    material = dict(name=id, pixels=picture, **{**CLOTH, **item.material})
    parts = [(solid, id, material)]
    if sheer is not None:
        parts.append((sheer, id + '_veil', {**material, 'name': id + '_veil', 'alpha': 'BLEND', 'double': False, 'colour': (1, 1, 1, 1 - max(p.sheer for p in pieces))}))
    bands = {band for piece in pieces for band in piece.covers} | set(item.hides)
    if item.kind == 'stockings':                               # what covers her legs covers the stockings, too
        names = body.regions(solid)
        names = np.where(np.isin(names, list(body.BANDS)), np.char.add('stocking ', names), 'rest')
        solid.regions = names if solid.regions is None else np.where(solid.regions == 'rest', names, solid.regions)
    else:
        bands |= {'stocking ' + band for band in bands & set(body.BANDS)}
    save(id, [part for part in parts if part[0] is not None], hides=sorted(bands), instead=wardrobe.INSTEAD if solid is not None and solid.regions is not None else None)


def build_skeleton():
    """What a girl's clothes are bound to; the clips lie in files of their own."""
    file = Glb()
    skeleton.add_nodes(file, file.node('player'))
    file.save(model('skeleton'))


def build_shadow(size=.056, texels=64):
    """A soft blob on the floor. The game draws it eleven times as large."""
    c = (np.arange(texels) + .5) / texels * 2 - 1
    away = np.hypot(*np.meshgrid(c, c))
    soft = np.clip(1 - away, 0, 1) ** 2 * (3 - 2 * np.clip(1 - away, 0, 1))
    picture = np.concatenate([np.ones((texels, texels, 3)), soft[..., None]], 2)
    corners = np.array([(-1, 0, -1), (1, 0, -1), (1, 0, 1), (-1, 0, 1)], np.float32) * size / 2
    file = Glb()
    shape = file._list('meshes', {'name': 'shadow', 'primitives': [{
        'attributes': {'POSITION': file.accessor(corners, 'VEC3', True), 'NORMAL': file.accessor(np.tile(np.array((0, 1, 0), np.float32), (4, 1)), 'VEC3'),
                       'TEXCOORD_0': file.accessor(np.array([(0, 0), (1, 0), (1, 1), (0, 1)], np.float32), 'VEC2')},
        'material': file.material('shadow', picture, (.22, .10, .24, 1), 'BLEND', wrap=1, rim=0, shade=(1, 1, 1)),
        'indices': file.accessor(np.array((0, 2, 1, 0, 3, 2), np.uint16), 'SCALAR')}]})
    file.node('shadow', mesh=shape)
    file.save(model('shadow'))


def write_list():
    """wardrobe.csv: what the catalogue needs to know of every item."""
    with open(os.path.join(HERE, 'wardrobe.csv'), 'w', newline='') as file:
        lines = csv.writer(file, lineterminator='\n')
        lines.writerow(('id', 'category', 'shop', 'cover layer', 'name', 'price', 'video'))
        for id, (category, name, shop) in wardrobe.FIRST.items():
            lines.writerow((id, category, shop, wardrobe.LAYERS[category], name, 0, 'no'))
        for item in wardrobe.ITEMS.values():
            video = item.price == wardrobe.VIDEO
            lines.writerow((item.id, item.category, item.shop, item.layer, item.name, 0 if video else item.price, 'yes' if video else 'no'))


def jobs():
    """Every model by name, with what builds it."""
    for manner in clips.STAND:
        yield f'player_{manner:02}', build_clips, (f'player_{manner:02}', manner)
    yield 'skeleton', build_skeleton, ()
    yield 'shadow', build_shadow, ()
    for number, girl in GIRLS.items():
        yield f'head_{number:03}', build_head, (f'head_{number:03}', girl['shape'], dict(skin=girl['skin'], **girl['face']), *girl['eyes'], girl['brows'])
        yield f'body_{number:03}', build_body, (f'body_{number:03}', girl['skin'])
    for style in hair.STYLES:
        yield f'hair_{style:03}', build_hair, (f'hair_{style:03}', style)
    yield 'hair_strands', build_strands, ()
    for number, colour in enumerate(catalogue.DYES, 1):
        yield f'dye_{number:03}', build_dye, (f'dye_{number:03}', colour)
    for name in clothes.GARMENTS:
        yield name, build_garment, (name,)
    for id in wardrobe.load():
        yield id, build_item, (id,)


def run(job):
    job[1](*job[2])


if __name__ == '__main__':
    t = time.time()
    wanted = [job for job in jobs() if not sys.argv[1:] or any(part in job[0] for part in sys.argv[1:])]
    with Pool() as pool:
        pool.map(run, wanted, 1)
    write_list()
    clips.write_table()
    icons.draw_all([job[0] for job in wanted])
    catalogue.write_all()
    print(round(time.time() - t, 1), 's')
