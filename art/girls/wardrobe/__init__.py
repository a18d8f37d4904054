"""The wardrobe. Each kind has a file of its own; an item is a function that answers its pieces:

    @item('designer_dress_001', 'Rose Ball', 60, size=(512, 512))
    def _():
        top = bodice([rose, glitter()], heart(), strapless)
        return top + [skirt([rose, scatter(ROSE, [red, wine, leaf])], flare='gown', hem=.07), sash(gold)]

An id is shop_category_number, or category_number for what belongs to no shop; it names the file, the object in it and the list picture. Third comes the price
in gold: 0 is free, VIDEO opens the item for a film. Ids are kept in saved games: never number anew.
"""
import importlib

VIDEO = 'video'
SHOPS = {'designer': 'Designer', 'hiphop': 'Hip-hop', 'nightclub': 'Nightclub', 'sportive': 'Sports', 'accessories': 'Accessories'}
LAYERS = {'dress': 'Dress', 'top': 'Top_Coat', 'bottom': 'Bottom_Pants', 'stockings': 'Bottom_Stocking', 'shoes': 'Bottom_Shoes',
          'accessories_bracelet': 'Top_Bracelet', 'accessories_earring': 'Head_Earring', 'accessories_glasses': 'Head_Glasses',
          'accessories_gloves': 'Top_Gloves', 'accessories_necklace': 'Top_Necklace', 'towel': 'Spa_Dress,Top_Underwear,Bottom_Underwear'}       # bags and belts come off in the spa
# What clothes.py makes: category, name, the shop that gives it away.
FIRST = {
    'dress_001': ('dress', 'Polka Party', 'designer'), 'dress_002': ('dress', 'Night Sky', 'nightclub'),
    'top_001': ('top', 'Sailor Tee', 'sportive'), 'top_002': ('top', 'Daisy Blouse', 'designer'), 'top_003': ('top', 'Rosy Top', 'hiphop'),
    'skirt_001': ('bottom', 'Red Twirl', 'sportive'), 'skirt_002': ('bottom', 'Polka Twirl', 'designer'), 'trousers_001': ('bottom', 'Blue Jeans', 'hiphop'),
    'shoes_001': ('shoes', 'Pink Ballerinas', 'designer'), 'shoes_002': ('shoes', 'White Sneakers', 'sportive'), 'shoes_003': ('shoes', 'Plum Boots', 'nightclub'),
    'necklace_001': ('accessories_necklace', 'First Heart', 'accessories'), 'glasses_001': ('accessories_glasses', 'Round Glasses', 'accessories')}
INSTEAD = {'wide belt': 'belt'}                                       # a belt is there twice; loose tops hide the small one
ITEMS = {}


class Item:
    def __init__(self, id, name, price, make, layer, size, material, hides, view):
        self.id, self.name, self.price, self.make, self.size, self.material, self.hides, self.view = id, name, price, make, size, material, hides, view
        first, rest = id.split('_', 1)
        self.shop = first if first in SHOPS else ''
        self.kind = rest.rsplit('_', 1)[0] if self.shop else first            # dress, top, glasses ...
        self.category = 'accessories_' + self.kind if self.shop == 'accessories' else self.kind
        self.layer = layer or LAYERS[self.category]


def item(id, name, price=0, layer=None, size=(256, 256), hides=(), view=None, **material):
    """material: gloss, power, rim ... as in build.py. view: degrees round and up for the list picture."""
    def add(make):
        assert id not in ITEMS, f'{id} is there twice'
        ITEMS[id] = Item(id, name, price, make, layer, size, material, hides, view)
        return make
    return add


def known(id):
    """The item of this id; also one of clothes.py."""
    if id not in FIRST:
        return ITEMS[id]
    category, name, shop = FIRST[id]
    found = Item(id, name, 0, None, LAYERS[category], None, {}, (), None)
    found.kind, found.category, found.shop = category.removeprefix('accessories_'), category, shop
    return found


def load():
    for kind in KINDS:
        importlib.import_module('wardrobe.' + kind)
    return ITEMS


KINDS = ['dresses', 'tops', 'bottoms', 'shoes', 'stockings', 'accessories', 'bracelets', 'earrings', 'glasses', 'gloves', 'necklaces', 'towels']
