"""Accessories lie over clothes, so those of her waist, chest, neck and wrists are there several times, each further
out. Only one is drawn: a garment hides what is too close for it (`crowded`), and the next one then shows
(`INSTEAD`)."""
import numpy as np
import body
from clothes import above_skin
from mesh import join
from skeleton import ARM, SHOULDER

# Where an accessory lies, and how far cloth may stand off below it, in metres; in the order in which they take each
# other's place.
BELTS = {'belt': (.0165, .0125), 'outer belt': (.0205, .0170), 'wide belt': (.0300, .0285), 'widest belt': (.0470, 1)}
STRAPS = {'strap': (.0095, .0085), 'outer strap': (.0160, .0145), 'wide strap': (.0290, 1)}
NECKLACES = {
    'necklace': (.0055, .0045),
    'outer necklace': (.0100, .0090),
    'wide necklace': (.0145, .0135),
    'widest necklace': (.0240, 1)
}
BRACELETS = {'bracelet': (.0105, .0115), 'outer bracelet': (.0205, 1)}
BAGS = {
    'bag': (0, .170),
    'outer bag': (.080, .235),
    'outermost bag': (.125, 1)
}  # before her hip: cloth's distance from her middle
INSTEAD = {
    'outer earring': 'earring',
    'outer wings': 'wings',
    'outer pack': 'pack',
    **{
        outer: inner for places in (BELTS, STRAPS, NECKLACES, BRACELETS, BAGS) for inner, outer in zip(
            places,
            list(places)[1:])
    }
}

WRIST_SKIN = .0178  # from the middle of her forearm


def over_clothes(points, off):
    """How far from the skin a strap lies at these places when it is `off` metres away on her chest: more over a sash,
    less on her shoulders, where all clothes lie close and the skin is rounder than `clear` knows."""
    return np.interp(points[:, 1], (1.03, 1.08, 1.20, 1.29), (max(off, .0135), off, off, min(off - .0040, .0150)))


def from_arm(p):
    """Places on her left side: metres along the arm, and the way to them from its middle."""
    along = (p - SHOULDER) @ ARM
    return along, p - SHOULDER - along[:, None] * ARM


def crowded(pieces):
    """The accessories that would lie inside these pieces of a garment."""
    share = np.array([(i, j, 6 - i - j) for i in range(7) for j in range(7 - i)]) / 6
    p = np.concatenate([
        np.einsum('sc,fcx->fsx', share, piece.mesh.points[piece.mesh.faces]).reshape(-1, 3)
        for piece in pieces
        if piece.region != 'waist bow'
    ])
    turn, on_arm = np.arctan2(p[:, 0], p[:, 2]), np.abs(p[:, 0]) > SHOULDER[0]
    base = body.torso_point(turn, np.clip(p[:, 1], .9, 1.33))
    off = np.hypot(p[:, 0], p[:, 2]) - np.hypot(base[:, 0], base[:, 2])
    chain = (np.abs(p[:, 1] - 1.316 + .058 * (.5 + .5 * np.cos(turn))**6) < .008) & (np.cos(turn) > -.2
                                                                                    )  # as `jewels.neck_line` goes
    hip = (np.abs(p[:, 1] - .870) < .040) & (turn > .35) & (turn < 1.31)
    wide = np.quantile(np.hypot(p[hip, 0], p[hip, 2]), .9) if hip.any() else 0
    along, out_of_arm = from_arm(p)
    cuff = np.linalg.norm(out_of_arm[(along > .396) & (along < .430)], axis=1) - WRIST_SKIN
    thick = np.quantile(cuff[cuff < .05], .7) if (cuff < .05).any() else 0
    out = [
        name for places, taken in ((BAGS, wide), (BRACELETS, thick)) for name, (_, most) in places.items()
        if taken > most
    ]
    chain &= ~on_arm
    off[chain] = above_skin(p[chain])[0]  # her shoulders slope there
    for places, there in ((BELTS, (p[:, 1] > 1.002) & (p[:, 1] < 1.030)), (STRAPS, (p[:, 1] > 1.04) & (p[:, 1] < 1.16)),
                          (NECKLACES, chain)):
        there = there & ~on_arm
        outermost = np.full(24, -1.)  # round her, in steps of 15 degrees
        np.maximum.at(outermost, ((turn[there] + np.pi) / (2 * np.pi) * 24).astype(int) % 24, off[there])
        cloth = outermost[outermost > 0]
        if len(cloth) > 8:
            out += [name for name, (_, most) in places.items() if np.quantile(cloth, .6) > most]
    return out


def further(worn, kind):
    """The mesh of a necklace or bracelet with all its places."""
    places, copies = NECKLACES if kind == 'necklace' else BRACELETS, []
    side = np.where(worn.points[:, :1] < 0, (-1, 1, 1), (1, 1, 1))
    away = above_skin(worn.points)[1] if kind == 'necklace' else from_arm(worn.points * side)[1] * side
    away /= np.linalg.norm(away, axis=1, keepdims=True)
    for place, _ in places.values():
        copies.append(worn.copy())
        copies[-1].points = worn.points + away * (place - list(places.values())[0][0])
    out = join(*copies)
    out.regions = np.repeat(list(places), len(worn.faces))
    return out
