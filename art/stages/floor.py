"""What lies on a shop's floor: the round rug under the girl who was chosen, and the arrows that tell she can be turned.

    python3 floor.py           writes them into content/resources/role
"""
import io
import math
import os
import subprocess

import numpy as np
from PIL import Image

from kit import lying  # also finds the vector kit
from draw import *

OUT = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'content', 'resources', 'role')
SIZE = 512


def arc(r, start, end):
    """Part of a circle, in degrees from the side towards the viewer."""
    at = lambda a: (256 + r * math.sin(math.radians(a)), 256 + r * math.cos(math.radians(a)))
    return 'M%g %gA%g %g 0 0 %d %g %g' % (*at(start), r, r, int(end < start), *at(end))


def tip(r, angle, way):
    """The head of an arrow that runs along the circle."""
    a = math.radians(angle)
    x, y = 256 + r * math.sin(a), 256 + r * math.cos(a)
    along, out = (way * math.cos(a), -way * math.sin(a)), (math.sin(a), math.cos(a))
    at = lambda f, s: (x + along[0] * f + out[0] * s, y + along[1] * f + out[1] * s)
    return 'M%g %gL%g %gL%g %gZ' % (*at(-4, -27), *at(38, 0), *at(-4, 27))


RUG = circle(256, 256, 250, glow('#8E2A5600', '#8E2A5600')) + circle(256, 256, 240, grad(
    '#F27FA5', '#E4517F')) + circle(256, 256, 240, 'none', stroke='#C93A6E', stroke_width=9)
RUG += circle(256, 256, 214, 'none', stroke='#FFD9E5', stroke_width=6, stroke_dasharray='24 17',
              stroke_linecap='round') + circle(256, 256, 150, '#F9A3BE', opacity='.45')
ARROWS = ''.join(
    path(arc(214, s * 20, s * 54), 'none', stroke='#FFFFFF', stroke_width=19, stroke_linecap='round')
    + path(tip(214, s * 56, s), '#FFFFFF', stroke='#FFFFFF', stroke_width=8, stroke_linejoin='round') for s in (-1, 1))


def write(name, body, radius):
    raw = subprocess.run(['rsvg-convert'], input=page(SIZE, SIZE, body).encode(), capture_output=True,
                         check=True).stdout
    pixels = np.asarray(Image.open(io.BytesIO(raw)).convert('RGBA'), float) / 255
    lying(os.path.join(OUT, name + '.glb'), name, pixels, radius=radius, shader='Blended')


if __name__ == '__main__':
    write('rug', RUG, .56)
    write('turn_arrows', ARROWS, .56)
