"""All clips of the girls. `build.py` writes one file for each entry of STAND: player_01 to player_03 hold what the
three do each in her own manner, player_00 what all girls share."""
import csv, os
from motion import frames, write_clip
from . import chair, faces, hands, shop, show, walk
from .book import CLIPS
from .stand import STAND

# What the game's animator controllers play; the first state is where a controller starts. {} is the girl's number.
CONTROLLERS = {
    'contest_player{:02}_animator':
        'com_standby com_walk com_turn_left com_turn_right photo_camera01 photo_camera02 photo_glad photo_crown '
        'photo_crown2 '
        'walk_fall01 walk_fall02 walk_fall01_right walk_fall02_right',
    'dress_player{:02}_animator': 'com_standby clothes_pose01 clothes_pose02 du_jacket du_sleeve com_walk',
    'CoverShoot_Player{:02}_animator': 'photo_glad photo_camera01 photo_camera02 photo_camera03 photo_crown',
    'Spa{:03}_Animator': 'face_standby face_close_eye face_open_eye face_interact01 face_pose face_pain face_perfume',
    'Makeup_animator':
        'face_standby face_expression01 face_expression02 face_expression03 face_sing face_happylook face_nod '
        'face_close_eye face_open_eye face_stop face_eyeblack_left face_eyeblack_right '
        'show show_start show_loop show_end',
    'nailsalon_animator': 'hand_02 hand_open hand_close',
    'hairsalon_animator': 'salon_standby salon_look salon_smile salon_Blink salon_mirror salon_blow',
    'npcwalkanim': 'com_walk com_standby',
    'StandByAnim': 'standby',
}


def frames_of(name, girl):
    """Times, rotations and shifts of one clip, as `motion.frames` answers them."""
    entry = CLIPS[name]
    made = entry['make'](girl)
    keys, changes = (made[0], made[1:]) if isinstance(made, tuple) else (made, ())

    def change(at, pose):
        for one in changes:
            one(at, pose)

    return frames(keys, entry['length'], entry['loop'], change, late=entry['late'], flows=entry['flows'])


def add_all(glb, nodes, girl=1):
    for name, entry in CLIPS.items():
        if girl in entry['girls']:
            write_clip(glb, nodes, name, *frames_of(name, girl))


def table():
    """Rows of controller, state, seconds, whether it loops, whether its last pose holds, file."""
    for controller, states in CONTROLLERS.items():
        for girl in (1, 2, 3) if '{' in controller else (0,):
            for state in states.split():
                clip = CLIPS[state]
                yield controller.format(girl), state, f'{clip["length"]:.3f}', 'yes' if clip[
                    'loop'] else 'no', 'no' if clip['loop'] else 'yes', f'player_{girl:02}.glb'


def write_table():
    with open(os.path.join(os.path.dirname(__file__), '..', 'clips.csv'), 'w', newline='') as file:
        rows = csv.writer(file, lineterminator='\n')
        rows.writerow(('controller', 'state', 'length', 'loops', 'last pose holds', 'file'))
        rows.writerows(table())
