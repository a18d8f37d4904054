"""What the dance, the votes and the cover shoot show."""
from draw import *
from screens import grade, hand


def star_step(x, y, lit, last=False):
    """One vote of the star bar; the last one is the big star."""
    r = 42 if last else 30
    fill, rim_ = (grad('#FFE27A', '#FFB01F'), '#CF7A10') if lit else (grad('#F6E2D5', '#E8CBB8'), '#CFA78E')
    out = path(star(r, .56), rim_, transform='translate(%g %g)' % (x, y + 6), stroke=rim_, stroke_width=11,
               stroke_linejoin='round')
    out += path(star(r, .56), fill, transform='translate(%g %g)' % (x, y), stroke='#FFC233' if lit else '#FFFFFF',
                stroke_width=8, stroke_linejoin='round')
    return out + (path(star(r * .52, .56), '#FFF6D0', transform='translate(%g %g)' %
                       (x - 1, y - 1), opacity='.7') if lit else '')


def dream():
    """What the girls think of until the next show: the crown."""
    puffs = ((-34, -14, 36), (0, -34, 36), (38, -26, 34), (54, 4, 30), (18, 18, 34), (-22, 18, 32), (-66, 48, 11),
             (-84, 66, 7))
    return ''.join(circle(x, y, r + 4, '#F7A8C0') for x, y, r in puffs) + ''.join(
        circle(x, y, r, WHITE) for x, y, r in puffs) + icon('crown', 8, -10, 84)


def versus(x, y, k=1):
    """Which trio is it to be?"""
    out = path(star(92, .72, 12, -90), '#A81D54', transform='translate(0 8)', stroke='#A81D54', stroke_width=8,
               stroke_linejoin='round') + path(star(92, .72, 12, -90), grad('#FFE99E', '#FFB52E'), stroke='#FFF6E0',
                                               stroke_width=8, stroke_linejoin='round')
    return group(out + text(0, 26, 'VS', 74, WHITE, outline='#A81D54', width=8, fat=3), x, y, k)


def ring():
    """The ring that closes around a dance button, 104 at its widest."""
    return circle(0, 0, 104, 'none', stroke='#FFFFFF', stroke_width=10) + circle(0, 0, 110, 'none', stroke='#5B1744',
                                                                                 stroke_width=2, opacity='.35')


def halo():
    """The ground of a dance button. The yellow band is where the ring is perfect."""
    return circle(0, 0, 104, '#FFFFFF', opacity='.14') + circle(0, 0, 62, 'none', stroke='#FFD65E', stroke_width=12,
                                                                opacity='.6')


def ray():
    """The light between the halves of a double button."""
    return line('M-222 0H222', '#FFFFFF', 30, opacity='.28') + line('M-230 0H230', '#FFE08F', 14) + line(
        'M-232 0H232', '#FFFFFF', 5)


def grade_stars(lit):
    return group(grade(0, 50, lit, '', WHITE, '#C2245C' if lit else '#7A6676'), 0, 0)


def lesson():
    """The evening behind a lesson of the dance, 276 x 258; the game lets ring, hand and stars move on it."""
    return inside(rect(-138, -129, 276, 300, '#000', 26), rect(-138, -129, 276, 258, grad('#6B4A9E', '#C0588F')))


def visited():
    """The girls have finished in a salon before the show."""
    return circle(0, 3, 29, VELVET_DEEP) + circle(0, 0, 29, VELVET) + icon('check', 0, 0, 42, 'white')


def star_place():
    """Where a star of the bar belongs: sewn on, and still to be won."""
    return path(star(30, .56), '#FFF7E0', stroke='#FFF7E0', stroke_width=14, stroke_linejoin='round') + path(
        star(33, .56), 'none', stroke='#F1BB5C', stroke_width=4, stroke_dasharray='8 7', stroke_linecap='round',
        stroke_linejoin='round')


def vote_card(kind):
    """A card of the party vote, 140 x 170: a heart wins fans, a cross takes a step back. The first one shows a hand."""
    tone, rim_ = (('#FFF3F6', '#FFD0DF'), VELVET) if kind != 'dislike' else (('#F1EBEF', '#D5C8D0'), '#7A6676')
    out = rect(-62, -73, 124, 154, '#2C1038', 26, opacity='.25') + rect(-62, -77, 124, 154, rim_, 26) + rect(
        -54, -69, 108, 138, grad(*tone), 19)
    if kind == 'dislike':
        return out + icon('close', 0, 0, 84, 'grey')
    return out + icon('fan', 0, -4, 92) + (hand(22, 34, 76) if kind == 'guide' else '')


def column(mine, h=650):
    """A measuring tape that rises with a trio's score; its upper end is at 0, -h."""
    a, b = ('#F992B2', '#DE3B74') if mine else ('#D6C6F5', '#A98BE0')
    out = inside(
        rect(-118, -h, 236, h + 60, '#000', 40),
        rect(-118, -h, 236, h + 60, grad(a, b)) + ''.join(
            rect(-118, 42 - h + i * 17, 34 if i % 5 == 0 else 20, 5, '#FFFFFF', 2.5, opacity='.8')
            for i in range(int(h / 17))))
    return out
