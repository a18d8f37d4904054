#!/usr/bin/python3
"""Checks that the clothes fit over one another, whatever a child combines.   ./fit.py
Prints a line for every pair that does not and ends with code 1 when there is one."""
import os, sys

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, 'kit')]
import numpy as np
import wardrobe
from check import read
from files import model


def hull(id, middle, low, high):
    """How far an item stands off an upright axis (x, z; from one leg on: her left one), in rows of 6 mm and
    48 directions; nan where it is not."""
    text, values = read(model(id))
    corners = []
    for mesh in text['meshes']:
        shape, regions = mesh['primitives'][0], mesh.get('extras', {}).get('regions')
        first, count = regions.get('rest', (0, 0)) if regions else (0, text['accessors'][shape['indices']]['count'])
        corners.append(
            values(shape['attributes']['POSITION'])[values(shape['indices']).ravel()[first:first
                                                                                     + count]].reshape(-1, 3, 3))
    corners = np.concatenate(corners)
    corners = corners[(corners[..., 1].max(1) > low) & (corners[..., 1].min(1) < high) &
                      (np.abs(corners[..., 0]).max(1) < .24)]
    share = np.array([(i, j, 8 - i - j) for i in range(9) for j in range(9 - i)]) / 8
    p = np.einsum('sc,fcx->fsx', share, corners).reshape(-1, 3)
    p = p[(p[:, 1] >= low) & (p[:, 1] < high) & (p[:, 0] > (0 if middle[0] else -1))] - (middle[0], 0, middle[1])
    out = np.full((int(np.ceil((high - low) / .006)), 48), -1.)
    np.maximum.at(out, (((p[:, 1] - low) / .006).astype(int), ((np.arctan2(p[:, 0], p[:, 2]) + np.pi) /
                                                               (2 * np.pi) * 48).astype(int) % 48),
                  np.hypot(p[:, 0], p[:, 2]))
    return np.where(out < 0, np.nan, out)


def misfits():
    """Skirts and trousers must stay inside every top; boots go over trousers or under them, never both."""
    files = {
        kind: [id for id in (*wardrobe.FIRST, *wardrobe.load()) if wardrobe.known(id).category == kind
              ] for kind in ('top', 'bottom', 'shoes')
    }
    waists = {kind: {id: hull(id, (0, 0), .90, 1.) for id in files[kind]} for kind in ('top', 'bottom')}
    shins = {kind: {id: hull(id, (.079, -.010), .10, .42) for id in files[kind]} for kind in ('shoes', 'bottom')}
    whole = lambda h: (~np.isnan(h)).sum(1) > 40
    with np.errstate(invalid='ignore'):
        for under, inner in waists['bottom'].items():
            for over, outer in waists['top'].items():
                rows = whole(outer)
                rows[:np.argmax(rows) + 2] = False  # at the very edge one sees both
                if (inner[rows] > outer[rows] + .002).any():
                    yield f'{under} pokes through {over}'
        for legs, cloth in shins['bottom'].items():
            for shoes, leather in shins['shoes'].items():
                rows = whole(cloth) & whole(leather)
                rows[np.nonzero(whole(leather))[0][-2:]] = False  # a shoe's rim may show
                if not rows.any():
                    continue
                out, into = ((cloth - leather)[rows] > .004).mean(), ((leather - cloth)[rows] > .004).mean()
                if min(out, into) > .12:
                    yield f'{legs} crosses {shoes}'


if __name__ == '__main__':
    found = list(misfits())
    print('\n'.join(found) or 'all fits')
    sys.exit(bool(found))
