"""Towels for the spa: one round the girl and one wound round her hair."""
import hair
from . import item
from .cloth import *
from .cuts import *
from .headwear import head_only
from .motifs import *


def turban(cloth, colour):
    """Wound round the head, with a thick fold along the hair line and the end rolled up on top."""
    cover = hair.cap(.0135, front=45, temple=14, nape=-50, side=-24)
    cover.uv = cover.uv * .62
    around = np.linspace(-180, 180, 33)[:-1]
    up = np.interp(np.abs(around), (0, 38, 58, 72, 92, 125, 180), (44, 42, 28, 6, -22, -42, -48))
    line = np.array([hair.skull(r, e, .0085) for r, e in zip(around, up)])
    out = line - hair.CENTRE
    fold = string(colour, line, out / np.linalg.norm(out, axis=1, keepdims=True), weights_of(32, Bip001_Head=1.), np.full(32, .0105), 7)
    turns, rise = np.linspace(0, 2.3 * 2 * np.pi, 34), np.linspace(0, 1, 34)
    wide = .036 * (1 - rise) ** .6 + .002
    coil = np.stack([np.sin(turns) * wide, 1.650 + .050 * rise, .006 + np.cos(turns) * wide], 1)
    knot = string(colour, coil, np.tile((0, 1., 0), (34, 1)), weights_of(34, Bip001_Head=1.), .0225 * (1 - .45 * rise) * np.clip(np.minimum(rise, 1 - rise) * 12, .03, 1) ** .5, 7, closed=False)
    return [Piece(head_only(cover), cloth, 'flat'), fold, knot]


def towel(colour, trim, motif, colours):
    terry = [colour, tufts(.12, .010)]
    top = bodice([*terry, picture(motif, colours, (.040, 1.165), .026)], straight(1.242, 1.232), strapless, off=.0075, pipe=trim, pipe_size=.0042)
    wrap = skirt([*terry, edge(trim, .012, off=.030)], hem=.610, flare='slim', folds=5, fold=.004, rows=6, off=.0085)
    return top + [wrap, *turban(terry, light(colour, .25))]


@item('towel_001', 'Rosy Towel')
def _():
    return towel(rose, white, HEART, [hot])


@item('towel_002', 'Minty Towel')
def _():
    return towel(mint, white, FLOWER, [white, sun])


@item('towel_003', 'Lilac Towel')
def _():
    return towel(lavender, white, STAR, [sun])
