"""Pictures of the girls themselves: the cards of the shows and of the covers, where all three stand dressed for it
before a painted place, and the round portraits.

    python3 cards.py [NAME ...]     writes them into content/resources

The game itself takes the pictures, so it has to be built (cmake --build --preset release). Run this again when the
girls or their clothes have changed, and look at every one. A new show needs its clothes in OUTFITS here, and its place
in event_place of screens.py, else the girls stand before a shop.
"""
import base64
import io
import os
import subprocess
import sys
import tempfile
from concurrent.futures import ThreadPoolExecutor

from PIL import Image, ImageChops, ImageOps

import photo
import screens
import town
from draw import circle, page, rect
from sprites import CONTENT, centred

ROOT = os.path.join(CONTENT, '..', '..')
TESTS = os.path.join(ROOT, 'tests', 'content')  # where the game finds what only this script needs

# What Zov, Zuna and Vovez wear: to a show, and on a cover.
OUTFITS = {
    'freestyle': ('nightclub_dress_001', 'designer_dress_001', 'hiphop_dress_005'),
    'basketball': ('hiphop_dress_002', 'sportive_top_001 sportive_bottom_004', 'sportive_dress_005'),
    'moviepremiere': ('designer_dress_004', 'designer_dress_007', 'nightclub_dress_004'),
    'live': ('nightclub_top_002 nightclub_bottom_002', 'nightclub_top_006 nightclub_bottom_004',
             'nightclub_top_004 nightclub_bottom_005'),
    'club': ('nightclub_dress_005', 'nightclub_top_003 nightclub_bottom_003', 'nightclub_dress_003'),
    'fashionweek': ('designer_top_006 designer_bottom_003',
                    'designer_top_002 designer_bottom_002 designer_accessories_006', 'designer_dress_003'),
    'school': ('hiphop_dress_003', 'hiphop_top_003 hiphop_bottom_006', 'hiphop_top_006 hiphop_bottom_004'),
    'shoppingspree': ('designer_dress_005', 'designer_top_003 designer_bottom_006', 'designer_dress_006'),
    'spring':
        ('hiphop_dress_007', 'sportive_dress_004 sportive_accessories_001', 'sportive_top_004 sportive_bottom_006'),
    '0': ('nightclub_dress_002', 'nightclub_dress_006', 'nightclub_dress_001'),
    '1': ('hiphop_top_004 hiphop_bottom_001', 'designer_top_002 designer_bottom_002', 'hiphop_top_002 hiphop_bottom_003'
         ),
    '2': ('sportive_top_004 sportive_bottom_006', 'sportive_dress_004 designer_accessories_001', 'hiphop_dress_007'),
    '3': ('sportive_top_002 sportive_bottom_003', 'sportive_dress_005', 'sportive_dress_001')
}
LINE_UP = (('zov', -.36, -.12, 7, 'com_standby', 0), ('zuna', 0, .16, 0, 'photo_camera02', 3.6), ('vovez', .36, -.12,
                                                                                                  -7, 'com_standby', 1))

# Portraits: the sheet and its size, then who is where on it: role, what makes her another girl, ground.
PORTRAITS = {
    'show/host': ((180, 180), 164, [('zuna', 'head_003 body_003 hair_007_002 nightclub_top_001', '#CDEFE6')]),
    'cover/editor': (
        (180, 180), 164, [('zuna', 'head_001 body_001 hair_002_009 designer_top_001 glasses_001', '#FFE9B8')]),
    'ui/trio': ((400, 132), 128, [('vovez', '', '#FFD9E2'), ('zuna', '', '#CDEFE6'), ('zov', '', '#FFE9B8')])
}

DRAWN = ['map/car'] + ['icon/%s_%d' % (kind, n) for kind in ('style', 'cover') for n in range(1, 7)]

SCENE = '''%(name)s:
  children:
    Eye: { at: [0, %(height)g, 5], turn: [0, 180, 0], tag: MainCamera, Camera: { fieldOfView: %(lens)g } }
    Place:
      rect: {}
      Canvas: { camera: ../Eye, behind: true }
      children: { Picture: { rect: fill, Image: { sprite: %(name)s, keepAspect: true } } }
'''
GIRL = '''    Girl %(number)d:
      at: [%(x)g, 0, %(z)g]
      turn: [0, %(turn)g, 0]
      GirlOnShow:
        { role: %(role)s, wears: [%(wears)s], controller: contest_player0%(number)d_animator, plays: %(clip)s,
          from: %(moment)g, still: true }
'''


def draw(file, width, height, drawing, zoom=1):
    subprocess.run(['rsvg-convert', '--zoom', str(zoom), '-o', file], input=page(width, height, drawing).encode(),
                   check=True)


def photograph(name, width, height, place, girls, eye, lens, zoom):
    """The game's picture of girls before a drawn place. Each girl: role, x, z, turn, clip, moment, what she wears."""
    name = 'Photo_' + name.replace('/', '_')
    beside = max(0, height * zoom * 4 // 3 + 2 - width * zoom) // 2  # no picture of the game is higher than 4:3
    back = os.path.join(TESTS, 'resources', name + '.png')
    scenes = {
        name: SCENE % dict(name=name, height=eye, lens=lens),
        name + '_Start': 'Boot: { GameInitializer: { openingScene: %s } }\n' % name
    }
    for number, (role, x, z, turn, clip, moment, wears) in enumerate(girls, 1):
        scenes[name] += GIRL % dict(number=number, x=x, z=z, turn=turn, role=role, wears=', '.join(wears.split()),
                                    clip=clip, moment=moment)
    files = {os.path.join(TESTS, 'scenes', scene + '.yaml'): text for scene, text in scenes.items()}
    with tempfile.TemporaryDirectory() as folder:
        shot, script = os.path.join(folder, 'shot.png'), os.path.join(folder, 'script.txt')
        open(script, 'w').write('wait scene %s 30\nwait object "Girl %d girl" 9\nwait 0.5\nshot %s\nquit\n' %
                                (name, len(girls), shot))
        try:
            draw(back, width, height, place, zoom)
            for file, text in files.items():
                open(file, 'w').write(text)
            subprocess.run([
                'build/release/velvet-line', '--scene', name + '_Start', '--offscreen', '--steps', '--size',
                '%dx%d' % (width * zoom + 2 * beside, height * zoom), '--data', folder, '--script', script
            ], cwd=ROOT, check=True, capture_output=True)
        finally:
            for file in filter(os.path.exists, [back, *files]):
                os.remove(file)
        picture = ImageOps.crop(Image.open(shot).convert('RGB'), (beside, 0))
        return picture.resize((width, height), Image.LANCZOS)


def cut(picture, shape):
    """Keeps what the drawn shape covers."""
    with tempfile.NamedTemporaryFile(suffix='.png') as mask:
        draw(mask.name, *picture.size, shape)
        picture.putalpha(Image.open(mask.name).convert('RGBA').getchannel('A'))
    return picture


def card(name):
    girls = [(*stands, wears) for stands, wears in zip(LINE_UP, OUTFITS[name])]
    if name.isdigit():
        picture = photograph(name, photo.W, photo.H, photo.theme(int(name)), girls, 1.24, 20.5, 1)
        return 'cover/card_' + name, cut(picture, rect(0, 0, photo.W, photo.H, '#000', 62))
    picture = photograph(name, 204, 276, screens.event_place(name), girls, 1.16, 18.5, 3)
    return 'card_' + name, cut(picture, rect(0, 0, 204, 276, '#000', 26))


def portrait(path):
    (width, height), size, faces = PORTRAITS[path]
    sheet = Image.new('RGBA', (width, height))
    for i, (role, looks, ground) in enumerate(faces):
        half = size / 2
        face = photograph('%s_%d' % (path, i), size, size, rect(0, 0, size, size, ground),
                          [(role, 0, 0, 0, 'com_standby', 0, looks)], 1.53, 6, 4)
        rim = Image.new('RGBA', face.size, 'white')
        whole = cut(rim, circle(half, half, half, '#000'))
        whole.alpha_composite(cut(face, circle(half, half, half * .9, '#000')))
        sheet.alpha_composite(whole,
                              (round(width / 2 - half + (i - (len(faces) - 1) / 2) * 120), round(height / 2 - half)))
    return path, sheet


def free(name, girl, eye, lens, x, y, size):
    """A girl with nothing behind her, for a drawing: photographed before black and before white, since where both
    differ one sees through."""
    black, white = (photograph('%s_%s' % (name, colour), 400, 400, rect(0, 0, 400, 400, colour), [girl], eye, lens, 2)
                    for colour in ('black', 'white'))
    black.putalpha(ImageChops.invert(ImageChops.difference(white, black).convert('L')))
    data = io.BytesIO()
    black.save(data, 'PNG')
    return '<image x="%g" y="%g" width="%g" height="%g" href="data:image/png;base64,%s"/>' % (
        x, y, size, size, base64.b64encode(data.getvalue()).decode())


def drawn(path):
    """Drawings with a girl in them: the town's car, and what the photo editor lists."""
    if path == 'map/car':
        girl = free('car', ('zuna', 0, 0, 42, 'com_standby', 0, 'designer_accessories_003'), 1.46, 8, -15, -122, 62)
        sheet = centred(232, 124, town.car(tyres=False, driver=girl), -16)
    else:
        kind, n = path[5:].split('_')
        role, wears = (('zov', 'designer_dress_003'), ('zuna', 'hiphop_dress_005'), ('vovez',
                                                                                     'hiphop_dress_007'))[int(n) % 3]
        girl = free(path, (role, 0, 0, 0, 'com_standby', 0, wears), 1.2, 15, photo.W / 2 - 350, photo.H - 640, 700)
        sheet = 128, 195, photo.overlay_icon(getattr(photo, 'decoration' if kind == 'style' else kind), int(n), girl)
    with tempfile.NamedTemporaryFile(suffix='.png') as file:
        draw(file.name, *sheet)
        return path, Image.open(file.name).copy()


def write(name):
    path, picture = (drawn if name in DRAWN else portrait if name in PORTRAITS else card)(name)
    file = os.path.join(CONTENT, path + '.png')
    picture.save(file)
    subprocess.run([
        'pngquant', '--speed', '1', '--quality', '92-100', '--strip', '--skip-if-larger', '--force', '--ext', '.png',
        file
    ])
    return path


if __name__ == '__main__':
    with ThreadPoolExecutor(4) as pool:
        for path in pool.map(write, sys.argv[1:] or [*OUTFITS, *PORTRAITS, *DRAWN]):
            print(path)
