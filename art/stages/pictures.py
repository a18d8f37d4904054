"""Draws stages with girls on them from the places where the game's cameras stand.

    python3 pictures.py                       pictures of all stages into pictures/
    python3 pictures.py free_style [pose]     full-size shots of one stage into the folder `stages` of the temporary folder
    python3 pictures.py --time                what each stage costs a frame
"""
import os
import subprocess
import sys
import tempfile
from concurrent.futures import ThreadPoolExecutor

from PIL import Image

HERE = os.path.dirname(os.path.abspath(__file__))
OUT = os.path.join(HERE, '..', '..', 'content', 'resources', 'Scene')
GIRLS = os.path.join(HERE, '..', 'girls', 'out')
VIEWER = os.path.join(tempfile.gettempdir(), 'stage-look')
SHOTS_AT = os.path.join(tempfile.gettempdir(), 'stages')
LENS = 50                       # degrees from the lower to the upper edge

VOVEZ, ZUNA, ZOV = range(3)
FACES = ('player_03 body_003 head_003 hair_004_004', 'player_02 body_002 head_002 hair_003_003', 'player_01 body_001 head_001 hair_001_001')
CLOTHES = {                     # what the three wear, by shop
    'designer': ('designer_dress_007 designer_shoes_002', 'designer_dress_003 designer_shoes_001', 'designer_dress_001 designer_shoes_002'),
    'hiphop': ('hiphop_top_001 hiphop_bottom_001 hiphop_shoes_001', 'hiphop_top_002 hiphop_bottom_006 hiphop_shoes_002', 'hiphop_dress_003 hiphop_shoes_003'),
    'nightclub': ('nightclub_dress_002 nightclub_shoes_001', 'nightclub_dress_001 nightclub_shoes_004', 'nightclub_dress_003 nightclub_shoes_002'),
    'sportive': ('sportive_top_002 sportive_bottom_003 sportive_shoes_006', 'sportive_top_001 sportive_bottom_001 sportive_shoes_002', 'sportive_dress_001 sportive_shoes_001')}
WORN = {'back_school': 'hiphop', 'shopping_spree': 'hiphop', 'basketball_game': 'sportive', 'spring_break': 'sportive',
        'club_opening': 'nightclub', 'live_concert': 'nightclub', 'free_style': 'nightclub'}
RIVALS = ('player_02 body_002 head_002 hair_005_006 dress_002 shoes_001', 'player_02 body_002 head_002 hair_006_005 top_002 skirt_001 shoes_003',
          'player_02 body_002 head_002 hair_008_001 dress_001 shoes_002', 'player_02 body_002 head_002 hair_007_003 top_001 trousers_001 shoes_001')


def trio(z, clip, yaw=0, x=0, gap=.72, forward=.25, who=(VOVEZ, ZUNA, ZOV), t=(.1, .55, .9), size=1):
    return [(x + (i - 1) * gap, 0, z + (forward if i == 1 else 0), yaw, size, clip, t[i], who[i]) for i in range(3)]


def both_rivals(z, clip, x=1.36, gap=.46):
    return trio(z, clip, 0, -x, gap, .22, RIVALS[:3]) + trio(z, clip, 0, x, gap, .22, RIVALS[1:])


# name: eye, what it looks at, girls. The walk's cameras ride with the middle girl (here at z 3).
CONTEST = {
    'entrance': ((-2.4, 2.5, 7.6), (0, 1.1, 0), trio(0, 'com_standby')),
    'ready': ((0, 1.3, 3.7), (0, 1.06, 0), trio(0, 'com_standby')),
    'walk_1': ((2.2, 1.3, 4.8), (0, .98, 2.9), trio(3, 'com_walk')),
    'walk_2': ((-.5, .55, 6.0), (0, 1.0, 3), trio(3, 'com_walk')),
    'walk_3': ((-2.2, 1.5, 5.0), (0, 1.0, 3), trio(3, 'com_walk')),
    'pose': ((.7, 1.25, 9.2), (0, 1.02, 6), trio(5.9, 'photo_camera02', t=(2.6, 2.6, 2.6))),
    'back_4': ((-.7, 1.3, .2), (0, 1.0, 3), trio(3, 'com_walk', 180, forward=-.25)),
    'back_5': ((-1.6, 1.15, .3), (0, 1.0, 3), trio(3, 'com_walk', 180, forward=-.25)),
    'vote': ((0, 1.54, 3.38), (0, 1.54 - .1405, 2.38), both_rivals(-.25, 'com_standby')),
    'result': ((.026, 1.53, 3.78), (.026, 1.53 - .0738, 2.78), trio(.25, 'com_standby', gap=.46) + both_rivals(.05, 'com_standby', 1.62)),
    'hidden': ((0, 1.54, 3.38), (0, 1.54 - .1405, 2.38), [(k * 2.8, 0, -2.5, 0, 1, 'com_standby', 0, ZOV) for k in (-1, 1)]),      # who waits behind the wings
}
TITLE = {
    'flight': ((-1.2, 1.7, 6.2), (0, 1.3, 0), trio(0, 'com_standby', gap=.6, forward=0), 40),
    'title': ((0, 1.25, 3.60), (0, 1.12, 0), trio(0, 'com_standby', gap=.6, forward=0), 40),
}
THEMES = ('Party', 'City', 'Beach', 'Sports')
POSERS = [(-.436, .1, .184, 2.6, .85, 'photo_camera02', 2.6, VOVEZ), (-.036, .1, .38, -5.6, .85, 'photo_camera02', 2.6, ZUNA), (.436, .1, .152, 10.1, .85, 'photo_camera02', 2.6, ZOV)]


def theme(i=None):
    """Shows one theme of the cover shoot, or the plain paper."""
    hide = [n for n in THEMES if i is None or n != THEMES[i]] + ['Curtain' if i is None else 'NormalCurtain']
    return sum((['--hide', n] for n in hide), []) + ([] if i is None else ['--wear', 'cover_0.png', os.path.join(OUT, 'cover_%d.png' % i)])


COVER = {'studio': ((0, 1.02, 4.3), (0, .96, 0), POSERS, 30, theme())}
COVER.update({name.lower(): ((0, 1.02, 4.3), (0, .96, 0), POSERS, 30, theme(i)) for i, name in enumerate(THEMES)})
COVER['near'] = ((0, 1.16, 3.6), (0, 1.06, 0), POSERS, 30, theme(2))
COVER['nearest'] = ((0, 1.26, 2.95), (0, 1.18, 0), POSERS, 30, theme(0))
SHOTS = {'': CONTEST, 'title': TITLE, 'cover_shoot': COVER}


def shots_of(stage):
    return next(shots for start, shots in sorted(SHOTS.items(), reverse=True) if stage.startswith(start))


def draw(stage, shot, out, width=1366, height=768, *more):
    eye, at, girls, *rest = shots_of(stage)[shot]
    lens, options = (*rest, LENS, [])[0], rest[1] if len(rest) > 1 else []
    words = [VIEWER, out, width, height, '--lens', lens, '--eye', *eye, '--at', *at, *options, '--stage', os.path.join(OUT, stage + '.glb')]
    for *place, who in girls:
        who = who if isinstance(who, str) else FACES[who] + ' ' + CLOTHES[WORN.get(stage, 'designer')][who]
        words += ['--girl', *place] + [os.path.join(GIRLS, item + '.glb') for item in who.split()]
    return subprocess.run(list(map(str, [*words, *more])), check=True, capture_output=True, text=True).stdout.strip()


def sheet(stage, shots, out, columns=3, width=1366):
    """Several shots of one stage, or one shot of several stages, on one picture."""
    w = width // columns
    h = w * 768 // 1366
    whole = Image.new('RGB', (w * columns, h * -(-len(shots) // columns)))
    with tempfile.TemporaryDirectory() as folder, ThreadPoolExecutor(4) as pool:
        files = [os.path.join(folder, '%d.png' % i) for i in range(len(shots))]
        list(pool.map(lambda job: draw(*(job[0] if isinstance(job[0], tuple) else (stage, job[0])), job[1]), zip(shots, files)))
        for i, file in enumerate(files):
            whole.paste(Image.open(file).resize((w, h), Image.LANCZOS), (i % columns * w, i // columns * h))
    whole.save(os.path.join(HERE, 'pictures', out + '.jpg'), quality=86 if columns == 1 else 76, optimize=True)


if __name__ == '__main__':
    source = os.path.join(HERE, 'look', 'stage.cpp')
    if not os.path.exists(VIEWER) or os.path.getmtime(VIEWER) < os.path.getmtime(source):
        subprocess.run(['g++', '-O2', '-std=c++20', '-w', '-I/usr/include/stb', source, '-o', VIEWER, '-lepoxy'], check=True)
    stages = sorted(f[:-4] for f in os.listdir(OUT) if f.endswith('.glb'))
    if sys.argv[1:] == ['--time']:
        for stage in stages:
            for shot in shots_of(stage):
                print('%-16s %-10s' % (stage, shot), draw(stage, shot, 'none', 1366, 768, '--time', 100, '--only', 'stage'), flush=True)
    elif sys.argv[1:]:
        os.makedirs(SHOTS_AT, exist_ok=True)
        with ThreadPoolExecutor(4) as pool:
            list(pool.map(lambda shot: draw(sys.argv[1], shot, os.path.join(SHOTS_AT, '%s-%s.png' % (sys.argv[1], shot))), sys.argv[2:] or shots_of(sys.argv[1])))
    else:
        os.makedirs(os.path.join(HERE, 'pictures'), exist_ok=True)
        contest = [stage for stage in stages if shots_of(stage) is CONTEST]
        sheet('', [(stage, 'pose') for stage in contest], 'all')
        for stage in contest:
            sheet(stage, ['pose'], stage, 1)
            sheet(stage, ['entrance', 'ready', 'walk_1', 'walk_2', 'walk_3', 'back_4', 'back_5', 'vote', 'result'], stage + '_views')
        sheet('title', ['title'], 'title', 1)
        sheet('cover_shoot', ['beach'], 'cover_shoot', 1)
        sheet('cover_shoot', ['studio', 'party', 'city', 'sports', 'near', 'nearest'], 'cover_shoot_views')
