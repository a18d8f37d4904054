#!/usr/bin/python3
"""Checks the finished files in Sounds/: nothing missing, nothing cut off, no clicks, no seam in loops, one loudness.

    python3 check.py           says what is wrong, or that all is well
"""
import io
import subprocess
import sys
import wave
from pathlib import Path

import numpy as np

HERE = Path(__file__).resolve().parent
sys.path[:0] = [str(HERE), str(HERE.parent)]

from kit.levels import loudest, loudness, true_peak  # noqa: E402
from needs import needs  # noqa: E402

needs("oggdec")

SOUNDS = HERE.parents[1] / "content/resources/Sounds"

# Every name the game plays. Kind: channels, shortest and longest length in seconds, quietest and loudest moment
# in LUFS (music: its whole loudness), whether it is played as a loop.
KINDS = {
    "music": (2, 45, 90, -16.5, -15.5, True),
    "tap": (1, 0.05, 1.2, -27, -21, False),  # often heard, so quiet
    "effect": (1, 0.1, 3.6, -27, -16, False),
    "steady": (1, 1, 4, -26, -22, True),  # runs while a tool is held
    "voice": (1, 0.2, 1.5, -22, -17, False),
}
NAMES = {
    "music": """bgm/velvet_line_activities_1_music bgm/velvet_line_activities_2_music bgm/velvet_line_map_music
        bgm/velvet_line_runway_1_music bgm/velvet_line_runway_2_music""",
    "tap": """general_button menu_slide_in menu_slide_out showPopupAudio
        sound_effect/button_click_01 sound_effect/button_click_02 sound_effect/button_click_03
        sound_effect/button_click_04 sound_effect/button_click_05 sound_effect/button_click_06
        sound_effect/button_click_07 sound_effect/wheel_tick""",
    "effect": """match_start sound_effect/car_horn sound_effect/box_click sound_effect/box_open
        sound_effect/contest_applause sound_effect/contest_cards_in
        sound_effect/contest_cheering sound_effect/contest_counting_down sound_effect/contest_fireworks
        sound_effect/contest_lighting_up_stars sound_effect/contest_miss sound_effect/contest_not_winning
        sound_effect/contest_picturing sound_effect/contest_plosive sound_effect/contest_result
        sound_effect/contest_score_raising sound_effect/contest_vs_in sound_effect/hair_salon_catching_louse_01
        sound_effect/hair_salon_catching_louse_02 sound_effect/hair_salon_catching_louse_03
        sound_effect/hair_salon_catching_louse_04 sound_effect/hair_salon_changing_color sound_effect/hair_salon_shampoo
        sound_effect/7.04 sound_effect/7.05 sound_effect/7.06 sound_effect/7.07""",
    "steady": """sound_effect/girl_turning sound_effect/hair_salon_blower sound_effect/hair_salon_comb
        sound_effect/hair_salon_shower_head sound_effect/7.01 sound_effect/7.08 sound_effect/7.09 sound_effect/7.10
        sound_effect/7.11""",
    "voice": """voice/player01@clothes_pose01 voice/player01@clothes_pose02
        voice/player01@du_jacket voice/player01@du_sleeve
        voice/player02@clothes_pose01 voice/player02@clothes_pose02 voice/player02@du_jacket voice/player02@du_sleeve
        voice/player03@clothes_pose01 voice/player03@clothes_pose02 voice/player03@du_jacket voice/player03@du_sleeve
        voice/player@photo_camera01 voice/player@photo_camera02 voice/player@photo_camera03
        voice/player@photo_crown voice/player@photo_crown2 voice/player@photo_glad
        voice/face_expression01 voice/face_happylook voice/player@face_sing voice/player@face_nod voice/2.43 voice/2.44
        player@salon_look player@salon_smile player@salon_mirror""",
}

NAMES["effect"] += "".join(f" sound_effect/coins_{kind}{number}" for kind in ("bling", "fall")
                           for number in ["", *(f"_{step}" for step in range(2, 11))])


def heard(path):
    """The file as a player hears it: rate and one row of samples for each channel."""
    plain = subprocess.run(["oggdec", "-Q", "-o", "-", str(path)], capture_output=True, check=True).stdout
    with wave.open(io.BytesIO(plain)) as file:
        whole = np.frombuffer(plain[44:], "<i2").reshape(-1, file.getnchannels())
        return file.getframerate(), whole.T / 32768


def seam_clicks(rows, reach=2000, past=32):
    """Whether the wave takes a turn where end and start meet that the sound around it never takes. What comes next is
    foretold from the samples before; a click is what cannot be foretold."""
    for row in rows:
        around = np.concatenate([row[-reach:], row[:reach]])
        around = around / (np.sqrt(np.mean(around**2)) + 3e-3)
        windows = np.lib.stride_tricks.sliding_window_view(around, past + 1)
        before, now = windows[:, :-1], windows[:, -1]
        away = np.ones(len(now), bool)
        away[reach - past:reach] = False
        rule = np.linalg.solve(before[away].T @ before[away] + 1e-4 * away.sum() * np.eye(past), before[away].T
                               @ now[away])
        surprise = np.abs(now - before @ rule)
        if surprise[~away].max() > 1.2 * (surprise[away].max() + 0.02):
            return True
    return False


def faults(name, kind):
    channels, shortest, longest, quietest, loud, loop = KINDS[kind]
    path = SOUNDS / f"{name}.ogg"
    if not path.exists():
        yield "is missing"
        return
    rate, rows = heard(path)
    seconds, level = rows.shape[1] / rate, (loudness if kind == "music" else loudest)(rows)
    if (rate, len(rows)) != (44100, channels):
        yield f"has {len(rows)} channels at {rate} Hz instead of {channels} at 44100"
    if not shortest <= seconds <= longest:
        yield f"lasts {seconds:.2f} s; wanted {shortest} to {longest}"
    if not quietest <= level <= loud:
        yield f"has a loudness of {level:.1f} LUFS; wanted {quietest} to {loud}"
    if true_peak(rows) > 0.95:
        yield f"clips: its wave reaches {true_peak(rows):.2f}"
    if loop and seam_clicks(rows):
        yield "clicks where the loop closes"
    if kind == "music" and min(np.abs(rows[:, :440]).max(), np.abs(rows[:, -440:]).max()) < 0.002:
        yield "has a gap where the loop closes"
    if not loop and max(np.abs(rows[:, 0]).max(), np.abs(rows[:, -60:]).max()) > 0.01:
        yield "does not begin and end in silence"


if __name__ == "__main__":
    wanted = [(name, kind) for kind, names in NAMES.items() for name in names.split()]
    found = [f"{name} {fault}" for name, kind in wanted for fault in faults(name, kind)]
    files = {
        path.relative_to(SOUNDS).with_suffix("").as_posix() if path.suffix == ".ogg" else path.name: path.stat().st_size
        for path in SOUNDS.rglob("*")
        if path.is_file()
    }
    found += [f"{name} is played by nobody" for name in sorted(set(files) - {name for name, _ in wanted})]
    if sum(size for name, size in files.items() if name.startswith("bgm/")) > 4e6 or sum(files.values()) > 6e6:
        found.append("the files are too big: music may take 4 MB, all sounds 6 MB")
    print("\n".join(found) or "All sounds are there and in order.")
    sys.exit(bool(found))
