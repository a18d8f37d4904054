#!/usr/bin/python3
"""Checks the models and clips against what the game relies on.   ./check.py [file.glb ...]
Prints a line for every fault and ends with code 1 when there is one."""
import csv, glob, json, os, struct, sys
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, 'kit')]
import numpy as np
import head, motion, skeleton
from files import CLIPS, MODELS, model

OBJECTS = {'head': {'Head', 'EyeBall', 'EyeBrow', 'Eyelash'}, 'body': {'Body'}, 'hair': {'Hair'}}
faults = []


def read(path):
    data = open(path, 'rb').read()
    size, = struct.unpack_from('<I', data, 12)
    text, start = json.loads(data[20:20 + size]), 28 + size

    def values(index):
        a = text['accessors'][index]
        view = text['bufferViews'][a['bufferView']]
        kind = {5126: np.float32, 5123: np.uint16, 5121: np.uint8}[a['componentType']]
        width = {'SCALAR': 1, 'VEC2': 2, 'VEC3': 3, 'VEC4': 4, 'MAT4': 16}[a['type']]
        return np.frombuffer(data, kind, a['count'] * width, start + view['byteOffset']).reshape(-1, width)
    return text, values


def expect(fine, path, message):
    if not fine:
        faults.append(f'{os.path.basename(path)}: {message}')


def check_item(path, text, values):
    names = [n['name'] for n in text['nodes']]
    joints = [n for n in names if n in skeleton.INDEX]
    expect(len(set(joints)) == len(joints), path, 'a joint name is used twice')
    objects, triangles = [], 0
    for node in text['nodes']:
        if 'mesh' not in node:
            continue
        objects.append(node['name'])
        shape, skin = text['meshes'][node['mesh']]['primitives'][0], text['skins'][node['skin']]
        used = [text['nodes'][j]['name'] for j in skin['joints']]
        for name, bind in zip(used, values(skin['inverseBindMatrices'])):
            expect(name in skeleton.INDEX, path, f'{node["name"]} hangs on {name}, which the skeleton lacks')
            if name in skeleton.INDEX:
                expect(np.allclose(-bind[12:15], skeleton.place(name), atol=1e-4), path, f'{name} lies elsewhere than in the skeleton: build all files again')
        get = lambda key: values(shape['attributes'][key])
        weights, normals, uv = get('WEIGHTS_0'), get('NORMAL'), get('TEXCOORD_0')
        expect(np.abs(weights.sum(1) - 1).max() < 1e-3, path, f'{node["name"]}: weights do not add up to 1')
        expect(get('JOINTS_0').max() < len(used), path, f'{node["name"]}: weight on a joint that is not in the skin')
        expect(np.abs(np.linalg.norm(normals, axis=1) - 1).max() < .02, path, f'{node["name"]}: a normal has no length')
        expect(uv.min() >= -.002 and uv.max() <= 1.002, path, f'{node["name"]}: texture places outside 0..1 ({uv.min():.3f} to {uv.max():.3f})')
        triangles += text['accessors'][shape['indices']]['count'] // 3
        if node['name'] == 'Head':
            check_face(path, get('POSITION'), normals, uv, values(shape['indices']).reshape(-1, 3).astype(int))
            expect('TEXCOORD_1' in shape['attributes'], path, 'the head has no second texture set')
    kind = os.path.basename(path).split('_')[0]
    if kind in OBJECTS:
        expect(set(objects) == OBJECTS[kind], path, f'objects are {sorted(objects)}, not {sorted(OBJECTS[kind])}')
    if 'glasses' not in os.path.basename(path):
        expect(not any('glasses' in o for o in objects), path, 'only glasses may have "glasses" in an object name')
    return triangles


def check_face(path, points, normals, uv, faces):
    """Every fixed place must lie on exactly one triangle, and that one on the front of the face."""
    corners = np.stack([uv[:, 0], 1 - uv[:, 1]], 1)[faces]
    a, b, c = corners[:, 0], corners[:, 1], corners[:, 2]
    area = np.cross(b - a, c - a)
    for place in head.FIXED_PLACES:
        p = np.array(place)
        inside = np.ones(len(faces), bool)
        for q, r in ((a, b), (b, c), (c, a)):
            inside &= np.cross(r - q, p - q) * np.sign(area) >= 0
        hit = np.nonzero(inside & (np.abs(area) > 1e-9))[0]
        expect(len(hit) == 1, path, f'texture place {place} lies on {len(hit)} triangles')
        for i in hit[:1]:
            expect(normals[faces[i]][:, 2].mean() > .3 and points[faces[i]][:, 2].mean() > .04, path, f'texture place {place} is not on the front of the face')


def check_skeleton(path, text, values):
    nodes = text['nodes']
    over = {c: i for i, n in enumerate(nodes) for c in n.get('children', [])}
    for i, name in enumerate(skeleton.NAMES):
        found = [k for k, n in enumerate(nodes) if n['name'] == name]
        expect(len(found) == 1, path, f'{name} is there {len(found)} times')
        if found and skeleton.PARENT[i] >= 0:
            expect(nodes[over[found[0]]]['name'] == skeleton.NAMES[skeleton.PARENT[i]], path, f'{name} hangs on the wrong joint')
    expect('meshes' not in text, path, 'the skeleton file must hold no meshes')
    clips = {c['name']: c for c in text.get('animations', [])}
    with open(os.path.join(HERE, 'clips.csv')) as file:
        table = {row['state']: row for row in csv.DictReader(file) if row['file'] == os.path.basename(path)}
    expect(not set(table) - set(clips), path, f'clips are missing: {sorted(set(table) - set(clips))}')
    moves = {name: movement(text, values, clips[name], float(table[name]['length'])) for name in table if name in clips}
    for name, move in moves.items():
        last = max(values(s['input']).max() for s in clips[name]['samplers'])
        expect(abs(last - float(table[name]['length'])) < .002, path, f'{name} lasts {last:.3f} s, not {table[name]["length"]}')
        for fault in (check_seam(name, table[name]['loops'] == 'yes', moves), check_feet(name, move, '00' in os.path.basename(path)), check_limits(move), check_hands(move), check_head(name, move)):
            if fault:
                faults.append(f'{os.path.basename(path)}: {name} {fault}')


# ---- clips. A movement is the rotation and place of every joint in every frame.

def movement(text, values, clip, length):
    at = np.linspace(0, length, max(int(round(length * 30)), 1) + 1)
    turns, shifts = np.tile((0, 0, 0, 1.), (len(at), len(skeleton.NAMES), 1)), np.zeros((len(at), len(skeleton.NAMES), 3))
    for i, turn in enumerate(skeleton.TURN):
        turns[:, i] = turns[:, i] if turn is None else turn
    for channel in clip['channels']:
        sampler, node = clip['samplers'][channel['sampler']], text['nodes'][channel['target']['node']]
        times, keys = values(sampler['input'])[:, 0], values(sampler['output'])
        i = skeleton.INDEX[node['name']]
        track = np.stack([np.interp(at, times, keys[:, c]) for c in range(keys.shape[1])], 1)
        if channel['target']['path'] == 'rotation':
            turns[:, i] = track
        else:
            shifts[:, i] = track - node.get('translation', (0, 0, 0))
    return motion.joints_at(motion.matrix(turns), shifts)


# Clips that follow one another without a pause: where a clip starts and ends, as (clip, its first or last frame).
STARTS = {'face_open_eye': ('face_close_eye', -1), 'show_loop': ('show_start', -1), 'show_end': None, 'salon_blow': None, 'hand_02': None, 'hand_open': ('hand_02', -1), 'hand_close': ('hand_open', -1), 'standby': None}
ENDS = {'face_close_eye': None, 'show_start': None, 'hand_02': None, 'hand_open': None, 'hand_close': ('hand_02', -1)}
HOMES = {'face': 'face_standby', 'show': 'face_standby', 'salon': 'salon_standby', 'walk': 'com_walk'}          # all others: com_standby


def check_seam(name, loops, moves):
    place = moves[name][1]
    if loops:
        apart = np.abs(place[0] - place[-1]).max()
        ring = np.concatenate([place[-3:-1], place[:3]])
        jerk = np.abs(np.diff(ring, 2, axis=0)).max()
        usual = np.abs(np.diff(place, 2, axis=0)).max()
        return f'does not close its loop: {apart * 1000:.0f} mm' if apart > .001 else f'jerks where its loop closes ({jerk * 1000:.1f} mm, elsewhere {usual * 1000:.1f})' if jerk > usual * 1.3 + .003 else None
    home = (HOMES.get(name.split('_')[0], 'com_standby'), 0)
    for table, frame, word in ((STARTS, 0, 'start'), (ENDS, -1, 'end')):
        there = table.get(name, home)
        if there and there[0] in moves:
            apart = np.linalg.norm(place[frame] - moves[there[0]][1][there[1]], axis=1)
            apart[[n.startswith(('Hair', 'Skirt')) for n in skeleton.NAMES]] *= .15               # they swing in by themselves
            turned = (moves[name][0][frame] * moves[there[0]][0][there[1]]).sum((1, 2)) < 1 + 2 * np.cos(np.radians(8))
            turned[[n.startswith(('Hair', 'Skirt')) for n in skeleton.NAMES]] = False
            if turned.any():
                return f'does not {word} as {there[0]} {"ends" if there[1] else "starts"}: {skeleton.NAMES[turned.argmax()]} is turned'
            if apart.max() > .006:
                return f'does not {word} where {there[0]} {"ends" if there[1] else "starts"}: {skeleton.NAMES[apart.argmax()]} is {apart.max() * 1000:.0f} mm away'


def check_feet(name, move, street):
    """A ball or heel on the floor stays where it is; on the runway the floor goes back under her."""
    world, place = move
    floor = (0 if 'walk' not in name else .80 if street else .75)
    at = np.arange(len(place)) / 30
    for side in 'LR':
        ankle, ball = skeleton.INDEX[f'Bip001 {side} Foot'], skeleton.INDEX[f'Bip001 {side} Toe0']
        heel = place[:, ankle] + motion.times(world[:, ankle], (0, -skeleton.PLACE[ankle][1], -.030))
        for point, rest in ((place[:, ball], skeleton.PLACE[ball][1]), (heel, 0)):
            if point[:, 1].min() < rest - .008:
                return f'pushes a foot {(rest - point[:, 1].min()) * 1000:.0f} mm into the floor'
            on = point[:, 1] < rest + .003
            still = point[:, [0, 2]] + np.outer(at, (0, floor))
            for start in np.nonzero(on & ~np.roll(on, 1))[0]:
                stop = start + np.argmin(np.append(on[start:], False))
                slid = np.linalg.norm(still[start:stop] - still[start], axis=1).max()
                if slid > .020:
                    return f'slides a foot by {slid * 1000:.0f} mm at {at[start]:.2f} s'


def check_limits(move):
    """Angles that a girl can reach, and speeds that the eye can follow."""
    world, place = move
    angle = lambda a, b: np.degrees(np.arccos(np.clip((motion.unit(a) * motion.unit(b)).sum(-1), -1, 1)))
    at = lambda name: place[:, skeleton.INDEX[name]]
    for side, s in (('L', 1), ('R', -1)):
        b = f'Bip001 {side} '
        forearm, hand = at(b + 'Hand') - at(b + 'Forearm'), motion.times(world[:, skeleton.INDEX[b + 'Hand']], skeleton.ARM * (s, 1, 1))
        for what, value, most in (('elbow', angle(at(b + 'Forearm') - at(b + 'UpperArm'), forearm), 158), ('wrist', angle(forearm, hand), 88),
                                  ('knee', angle(at(b + 'Calf') - at(b + 'Thigh'), at(b + 'Foot') - at(b + 'Calf')), 140)):
            if value.max() > most:
                return f'bends the {side} {what} by {value.max():.0f} degrees at {value.argmax() / 30:.2f} s'
        speed = np.linalg.norm(np.diff(at(b + 'Hand'), axis=0, prepend=at(b + 'Hand')[:1]), axis=1) * 30
        if speed.max() > 6:
            return f'moves the {side} hand at {speed.max():.1f} m/s at {speed.argmax() / 30:.2f} s'
    head, chest = world[:, skeleton.INDEX['Bip001 Head']], world[:, skeleton.INDEX['Bip001 Spine2']]
    turn = angle(head[..., 2], chest[..., 2])
    if turn.max() > 75:
        return f'turns the head {turn.max():.0f} degrees off the chest'


def check_head(name, move):
    """Under treatment brushes hit the head where it was modelled."""
    head = skeleton.INDEX['Bip001 Head']
    moved = max(np.abs(move[0][:, head] - np.eye(3)).max() * .2, np.abs(move[1][:, head] - skeleton.PLACE[head]).max())
    if name in ('face_standby', 'face_close_eye', 'face_open_eye', 'face_stop', 'face_pain', 'face_perfume') and moved > .001:
        return f'moves the head by {moved * 1000:.1f} mm'


def check_hands(move, deepest=.022):
    """Neither hand may sink into the trunk, the head or the widest skirts."""
    world, place = (m[::3] for m in move)
    for what, (hands, things) in solids().items():
        for frame, (w, p) in enumerate(zip(world, place)):
            points, normals = posed(things, w, p)
            fingers = posed(hands, w, p)[0]
            away = ((fingers[:, None] - points[None]) ** 2).sum(2)
            nearest = away.argmin(1)
            deep = -((fingers - points[nearest]) * normals[nearest]).sum(1) * (away.min(1) < .045 ** 2)
            if deep.max() > deepest:
                return f'pushes a hand {deep.max() * 1000:.0f} mm into the {what} at {frame / 10:.1f} s'


def posed(shape, world, place):
    points, normals, joints, weights = shape
    turn = (world[joints] * weights[..., None, None]).sum(1)
    shift = ((place[joints] - motion.times(world[joints], skeleton.PLACE[joints])) * weights[..., None]).sum(1)
    return motion.times(turn, points) + shift, motion.unit(motion.times(turn, normals))


def solids(known={}):
    """Some points of the hands, and those of the body and of wide skirts."""
    if not known:
        def points(file, every, wanted):
            text, values = read(model(file))
            node = next(n for n in text['nodes'] if 'mesh' in n)
            shape, skin = text['meshes'][node['mesh']]['primitives'][0]['attributes'], text['skins'][node['skin']]
            joints = np.array([skeleton.INDEX[text['nodes'][j]['name']] for j in skin['joints']])[values(shape['JOINTS_0']).astype(int)]
            weights = values(shape['WEIGHTS_0']).astype(float)
            there = np.array([wanted(name) for name in skeleton.NAMES])
            chosen = np.nonzero((weights * there[joints]).sum(1) > .8)[0][::every]
            return [part[chosen] for part in (values(shape['POSITION']).astype(float), values(shape['NORMAL']).astype(float), joints, weights)]
        arm = lambda name: any(part in name for part in ('Clavicle', 'Arm', 'arm', 'Elbow', 'Hand', 'Finger'))
        hands = points('body_001', 12, lambda name: 'Hand' in name or 'Finger' in name)
        known['body'] = hands, points('body_001', 2, lambda name: not arm(name))
        for file in ('dress_002', 'sportive_dress_003', 'designer_dress_002'):
            if os.path.exists(model(file)):
                known['skirt of ' + file] = hands, points(file, 2, lambda name: name.startswith('Skirt'))
    return known


if __name__ == '__main__':
    for path in sys.argv[1:] or sorted(glob.glob(MODELS + '/*.glb') + glob.glob(CLIPS + '/*.glb')):
        text, values = read(path)
        if os.path.basename(path).startswith('player'):
            check_skeleton(path, text, values)
        elif 'skins' in text:                                                    # not the dyes and the shadow
            print(f'{os.path.basename(path):24}{check_item(path, text, values):6} triangles')
    print('\n'.join(faults) or 'all fine')
    sys.exit(bool(faults))
