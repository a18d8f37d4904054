"""Where the game looks for what these scripts make, below content/resources/."""
import os
import re

HERE = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))  # art/girls
ROOT = os.path.dirname(os.path.dirname(HERE))
RESOURCES = os.path.join(ROOT, 'content', 'resources')
MODELS, CLIPS, ICONS = (os.path.join(RESOURCES, 'characters', kind) for kind in ('models', 'clips', 'icons'))
PICTURES = os.path.join(ROOT, 'build', 'girls')  # to look at, not part of the game


def model(name):
    """The file of a garment, head, body or hair shape; skeletons with clips are called player_00 and so on."""
    return os.path.join(CLIPS if name.startswith('player') else MODELS, name + '.glb')


def shops():
    """Their names in the wardrobe: the column `shop` of the game's places."""
    with open(os.path.join(RESOURCES, 'tables', 'places.yaml')) as file:
        return sorted(re.findall(r'^\w.*\bshop: (\w+)', file.read(), re.MULTILINE))
