#!/usr/bin/python3
"""Writes what the game reads about the girls' things, from the tables wardrobe.csv and clips.csv: the dress
catalogue with each girl's first outfit and the shops' offers, and the animator controllers.
`build.py` calls it; alone it needs nothing but Python.   ./catalogue.py"""
import csv, json, os, sys

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [os.path.join(HERE, 'kit')]
from files import RESOURCES, shops

HAIR_SHAPES = 8
# The hair salon's colours, in the order of its bottles; the grey strands of the hair are multiplied with them.
DYES = [
    '#FFFFFF', '#3C3340', '#FFC877', '#FFD24A', '#FF9A2E', '#B8622A', '#F0583A', '#84402C', '#8C5436', '#C8505A',
    '#C4341F', '#F23C3C', '#F5468E', '#F868F4', '#A038E4', '#7444E4', '#3C7EEE', '#3CC4F2', '#4AEECC', '#54CF56',
    '#AADC58'
]

# What each girl wears when she has not chosen anything yet.
OUTFITS = {
    'zov': 'head_001 body_001 hair_001_003 top_003 skirt_002 shoes_001',
    'zuna': 'head_002 body_002 hair_003_009 top_001 skirt_001 shoes_002',
    'vovez': 'head_003 body_003 hair_004_002 top_002 trousers_001 shoes_003',
    'common': 'head body hair_002_008 top_001 trousers_001 shoes_002'
}
VIDEO_PRICE = 100  # only a price above 0 keeps an item locked until its video was seen

# Categories in the order of the shops' tabs, with the layer that their items cover unless they say otherwise.
CATEGORIES = {
    'basic': '',
    'hair': 'Head_Hair',
    'dress': 'Dress',
    'top': 'Top_Coat',
    'bottom': 'Bottom_Pants',
    'stockings': 'Bottom_Stocking',
    'shoes': 'Bottom_Shoes',
    'accessories': '',
    'accessories_bracelet': 'Top_Bracelet',
    'accessories_earring': 'Head_Earring',
    'accessories_glasses': 'Head_Glasses',
    'accessories_gloves': 'Top_Gloves',
    'accessories_necklace': 'Top_Necklace',
    'towel': 'Spa_Dress,Top_Underwear,Bottom_Underwear',
    'skeleton': ''
}
MAIN = ('basic', 'hair', 'top', 'bottom', 'dress')  # she always wears something of these
FACE = 'Head_Skin,Head_Eyeball,Head_Eyebrow,Head_Eyelash'

BONES = {'Root': 'Bip001', 'Head': 'Bip001 Head', 'Body': 'Bip001 Spine1'}
RENDERERS = ('Head', 'Body', 'Eyelash', 'EyeBall', 'EyeBrow', 'Hair')


def table(name):
    with open(os.path.join(HERE, name), newline='') as file:
        return list(csv.DictReader(file))


def write(path, text):
    path = os.path.join(RESOURCES, path)
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, 'w') as file:
        file.write(text)


def write_json(path, value, rows=()):
    """One line for the file's own values, then one for each entry of the lists called `rows`, however deep."""

    def lines(value, depth):
        if not isinstance(value, dict) or not any(key in rows for key in value):
            return json.dumps(value)
        pad = '  ' * depth
        plain = [f'{json.dumps(k)}: {json.dumps(v)}' for k, v in value.items() if k not in rows]
        lists = [
            f'{json.dumps(k)}: [\n' + ',\n'.join(f'{pad}    {lines(v, depth + 2)}'
                                                 for v in value[k]) + f'\n{pad}  ]'
            for k in value
            if k in rows
        ]
        return '{' + f',\n{pad}  '.join([', '.join(plain)] * bool(plain) + lists) + '}'

    write(path, lines(value, 0) + '\n')


# ---- the catalogue ------------------------------------------------------------------------------------


def item(id, model=None, layer='', icon=False, material=None):
    entry = {'id': id}
    if layer:
        entry['coverLayerId'] = layer
    entry['modelHolders'] = [{
        'assetPath': model or f'characters/models/{id}',
        **({
            'materialHolders': [{
                'assetPath': material
            }]
        } if material else {})
    }]
    if icon:
        entry['spriteHolders'] = [{'assetPath': f'characters/icons/{id}'}]
    return entry


def categories():
    """Category -> its items."""
    found = {name: [] for name in CATEGORIES}
    for kind, layer in (('head', FACE), ('body', 'Body')):
        found['basic'] += [item(kind, f'characters/models/{kind}_001', layer)
                          ] + [item(f'{kind}_{n:03}', layer=layer) for n in range(1, 6)]
    found['hair'] = [
        item(f'hair_{shape:03}_{colour:03}', f'characters/models/hair_{shape:03}',
             material=f'characters/models/dye_{colour:03}')
        for shape in range(1, HAIR_SHAPES + 1)
        for colour in range(1,
                            len(DYES) + 1)
    ]
    found['skeleton'] = [item('player', 'characters/player')]
    for row in table('wardrobe.csv'):
        own = row['cover layer'] if row['cover layer'] != CATEGORIES[row['category']] else ''
        found[row['category']].append(item(row['id'], layer=own, icon=bool(row['shop'])))
    return found


def offers(shop):
    """What a shop sells, category by category. Each list begins with something free, so that the first tap dresses
    her."""
    for category in CATEGORIES:
        rows = [row for row in table('wardrobe.csv') if row['shop'] == shop and row['category'] == category]
        own = [row for row in rows if row['id'].startswith(shop)]
        orders = {row['id']: i for i, row in enumerate(own + [row for row in rows if row not in own])
                 }  # the ids' own numbers count from 1
        is_free = lambda row: row['price'] == '0' and row['video'] == 'no'
        first = next((row for row in rows if is_free(row)), None)
        for row in sorted(rows, key=lambda row: row is not first):
            video = row['video'] == 'yes'
            yield {
                'id': row['id'],
                'order': orders[row['id']],
                'price': VIDEO_PRICE if video else int(row['price']),
                'lockType': 1 if video else 0
            }


def write_catalogue():
    root = {'categoryConfigHolders': [], 'roleDressConfigHolders': [], 'roleBodyConfigHolders': []}

    def add(kind, name, value, rows=()):
        path = f'asset_config/{name}'
        write_json(path + '.json', value, rows)
        root[kind].append({'id': value['id'], 'assetPath': path})

    for name, items in categories().items():
        add('categoryConfigHolders', 'category_' + name, {
            'id': name,
            'coverLayerId': CATEGORIES[name],
            'isMain': name in MAIN,
            'itemHolders': items
        }, ('itemHolders',))
    scenes = [{'id': shop, 'itemHolders': list(offers(shop))} for shop in shops()]
    for role, outfit in OUTFITS.items():
        add(
            'roleDressConfigHolders', 'role_dress_' + role, {
                'id': role,
                'boneItemId': 'player',
                'basicItemIds': outfit.split(),
                'enableShadow': True,
                'sceneHolders': scenes if role != 'common' else []
            }, ('sceneHolders', 'itemHolders'))
    add('roleBodyConfigHolders', 'role_body_common', {
        'id': 'common',
        'bodyBones': BONES,
        'bodyRenderers': {name: name for name in RENDERERS}
    })
    write_json('asset_config/config_asset_global.json', root, tuple(root))


# ---- controllers ------------------------------------------------------------------

# On the runway a walk, or a stumble, shows only as far as she goes; on the spot she stands, or turns with small steps.
WALK = 'pace: 0.75, rests: com_standby, turns: [com_turn_left, com_turn_right]'
# In the salons two girls stand in their own manner. Zuna's is the one that all share.
MANNERS = 'by: { zov: characters/clips/player_01, vovez: characters/clips/player_03 }'
OWN_FACES = ('face_standby face_close_eye face_open_eye face_expression01 face_expression02 face_expression03 '
             'face_sing '
             'face_happylook face_nod').split()


def more(row):
    if row['controller'].startswith('contest') and row['state'].startswith(('com_walk', 'walk_fall')):
        return ', ' + WALK
    return ', ' + MANNERS if row['controller'] == 'Makeup_animator' and row['state'] in OWN_FACES else ''


def write_controllers():
    controllers = {}
    for row in table('clips.csv'):
        controllers.setdefault(row['controller'], []).append(row)
    for name, rows in controllers.items():
        states = ''.join(
            f"  {r['state']}: {{ model: characters/clips/{r['file'][:-4]}, clip: {r['state']}, length: {r['length']}, "
            f"loop: {'true' if r['loops'] == 'yes' else 'false'}{more(r)} }}\n" for r in rows)
        write(name + '.controller', f"default: {rows[0]['state']}\nstates:\n{states}")


def write_all():
    write_catalogue()
    write_controllers()


if __name__ == '__main__':
    write_all()
