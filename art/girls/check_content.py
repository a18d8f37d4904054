#!/usr/bin/python3
"""Checks that the dress catalogue, the girls' first outfits and the animator controllers name only what is there,
and that all is there which the game names by itself. Needs nothing but Python.   ./check_content.py
Prints a line for every fault and ends with code 1 when there is one."""
import json, os, re, struct, sys

sys.path[:0] = [os.path.join(os.path.dirname(os.path.abspath(__file__)), 'kit')]
from files import RESOURCES, shops

LAYERS = {
    name: 1 << bit for bit, name in enumerate(
        'Head_Skin Head_Eyeball Head_Eyebrow Head_Eyelash Head_Hair Head_Hat Head_Glasses Head_Earring Top_Skin '
        'Top_Underwear Top_Coat '
        'Top_Necklace Top_Bracelet Top_Gloves Bottom_Skin Bottom_Underwear Bottom_Stocking Bottom_Pants Bottom_Shoes'.
        split())
}
LAYERS |= {'Body': 16640, 'Dress': 132096, 'Spa_Dress': 402480}
SHOPS = shops()
TABS = ('dress', 'bottom', 'shoes', 'stockings', 'top', 'accessories', 'accessories_bracelet', 'accessories_earring',
        'accessories_glasses', 'accessories_gloves', 'accessories_necklace')
MAIN = {'basic', 'hair', 'top', 'bottom', 'dress'}
RENDERERS = {'Head': 'head', 'EyeBall': 'head', 'EyeBrow': 'head', 'Eyelash': 'head', 'Body': 'body', 'Hair': 'hair'}
NAMED = (['player', 'head', 'body'] + [f'{kind}_{n:03}' for kind in ('head', 'body') for n in range(1, 6)]
         + [f'towel_{n:03}' for n in (1, 2, 3)]
         + [f'hair_{shape:03}_{colour:03}' for shape in range(1, 9) for colour in range(1, 22)])
CONTROLLERS = ([
    name.format(n) for name in ('contest_player{:02}_animator', 'dress_player{:02}_animator',
                                'CoverShoot_Player{:02}_animator', 'Spa{:03}_Animator') for n in (1, 2, 3)
] + ['Makeup_animator', 'nailsalon_animator', 'hairsalon_animator', 'npcwalkanim', 'StandByAnim'])
STATE = re.compile(r'  (\w+): \{ model: (\S+), clip: (\w+), length: ([\d.]+), loop: (true|false)(?:, [a-z]+: .+)? \}')
faults = []


def expect(fine, message):
    if not fine:
        faults.append(message)
    return fine


def there(path, *endings):
    return any(os.path.exists(os.path.join(RESOURCES, path + ending)) for ending in endings)


def read(path, ending='.json'):
    with open(os.path.join(RESOURCES, path + ending)) as file:
        return json.load(file) if ending == '.json' else file.read()


def model(path, known={}):
    """The text part of a .glb file."""
    if path not in known:
        with open(os.path.join(RESOURCES, path + '.glb'), 'rb') as file:
            size, = struct.unpack('<12xI4x', file.read(20))
            known[path] = json.loads(file.read(size))
    return known[path]


def check_layer(text, who):
    for name in text.split(',') if text else ():
        expect(name in LAYERS, f'{who}: there is no layer {name}')


def check_item(item, category, bones):
    id = item['id']
    check_layer(item.get('coverLayerId', ''), id)
    expect(id == 'player' or item.get('coverLayerId') or category['coverLayerId'], f'{id} covers no layer')
    expect(item['modelHolders'], f'{id} has no model')
    for holder in item['modelHolders']:
        if not expect(there(holder['assetPath'], '.glb', '.yaml'),
                      f"{id}: there is no model {holder['assetPath']}") or there(holder['assetPath'], '.yaml'):
            continue
        text = model(holder['assetPath'])
        objects = [node['name'] for node in text['nodes'] if 'mesh' in node]
        expect(objects, f'{id} shows nothing')
        expect(('glasses' in category['id']) == any('glasses' in name for name in objects),
               f'{id}: glasses, and only they, have "glasses" in their objects\' names')
        for name, kind in RENDERERS.items():
            expect((name in objects) == (id.split('_')[0] == kind),
                   f'{id}: object {name} is missing or does not belong there')
        joints = {text['nodes'][joint]['name'] for skin in text.get('skins', ()) for joint in skin['joints']}
        expect(joints and joints <= bones, f'{id} hangs on {sorted(joints - bones)}, which the skeleton lacks')
        for material in holder.get('materialHolders', ()):
            if expect(there(material['assetPath'], '.glb'), f"{id}: there is no material {material['assetPath']}"):
                expect(model(material['assetPath']).get('materials'), f"{material['assetPath']} holds no material")
    for sprite in item.get('spriteHolders', ()):
        expect(there(sprite['assetPath'], '.png'), f"{id}: there is no picture {sprite['assetPath']}")


def check_role(role, items, kinds):
    who = role['id']
    expect(role['boneItemId'] in items, f'{who}: there is no skeleton {role["boneItemId"]}')
    for id in role['basicItemIds']:
        expect(id in items, f'{who} wears {id}, which does not exist')
    worn = [kinds.get(id) for id in role['basicItemIds']]
    expect([worn.count(kind) for kind in ('basic', 'hair', 'top', 'bottom')] == [2, 1, 1, 1],
           f'{who} does not begin with head, body, hair, a top and a bottom')
    if who == 'common':
        return
    expect({scene['id'] for scene in role['sceneHolders']} == set(SHOPS), f'{who}: the shops are {", ".join(SHOPS)}')
    for scene in role['sceneHolders']:
        for entry in scene['itemHolders']:
            id, price, lock = entry['id'], entry['price'], entry['lockType']
            if expect(id in items, f'{scene["id"]} sells {id}, which does not exist'):
                expect(items[id].get('spriteHolders'), f'{id} is sold without a picture')
                expect(kinds[id] in TABS, f'{id}: the shops have no tab for {kinds[id]}')
            expect(lock == 0 and price >= 0 or lock == 1 and price > 0,
                   f'{id}: a lock of type {lock} at the price {price} opens never or at once')


def check_controller(name):
    if not expect(there(name, '.controller'), f'there is no controller {name}'):
        return
    first, *states = read(name, '.controller').replace('states:\n', '').splitlines()
    expect(any(line.startswith(f"  {first.split(': ')[1]}:") for line in states),
           f'{name} starts with a state that it lacks')
    for line in states:
        found = STATE.fullmatch(line)
        if expect(found, f'{name}: what is "{line.strip()}"?') and expect(there(found[2], '.glb'),
                                                                          f'{name}: there is no model {found[2]}'):
            text = model(found[2])
            clip = next((clip for clip in text.get('animations', ()) if clip['name'] == found[3]), None)
            if expect(clip, f'{name}: {found[2]} has no clip {found[3]}'):
                length = max(text['accessors'][sampler['input']]['max'][0] for sampler in clip['samplers'])
                expect(abs(length - float(found[4])) < .002, f'{name}: {found[3]} lasts {length:.3f} s, not {found[4]}')


def check_all():
    root = read('asset_config/config_asset_global')
    bones = {node['name'] for node in model('characters/models/skeleton')['nodes']}
    items, kinds = {}, {}
    for entry in root['categoryConfigHolders']:
        category = read(entry['assetPath'])
        check_layer(category['coverLayerId'], category['id'])
        expect(category['isMain'] == (category['id'] in MAIN), f"{category['id']}: is it a main category?")
        for item in category['itemHolders']:
            expect(item['id'] not in items, f"{item['id']} is there twice")
            items[item['id']], kinds[item['id']] = item, category['id']
            check_item(item, category, bones)
    for id in NAMED:
        expect(id in items, f'there is no {id}')
    roles = [read(entry['assetPath']) for entry in root['roleDressConfigHolders']]
    expect({role['id'] for role in roles} >= {'zov', 'zuna', 'vovez'}, 'a girl is missing')
    for role in roles:
        check_role(role, items, kinds)
    for entry in root['roleBodyConfigHolders']:
        body = read(entry['assetPath'])
        expect(set(body['bodyBones'].values()) <= bones, f"{body['id']}: a bone is missing")
        expect(set(body['bodyRenderers'].values()) == set(RENDERERS), f"{body['id']}: a renderer is missing")
    for name in CONTROLLERS:
        check_controller(name)
    return len(items)


if __name__ == '__main__':
    count = check_all()
    print('\n'.join(faults) or f'all fine: {count} items, {len(CONTROLLERS)} controllers')
    sys.exit(bool(faults))
