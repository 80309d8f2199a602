"""What glows and smokes in the works.

    blender -b -P models/industry.py [-- name ...]

Stands and lies as the props do.
"""
import os
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import kit
import paints
from kit import around, box, hoop, join, lathe, tube
from props import build


def ring(radius, thick, z, mat, sides=18):
    return hoop([(radius - 0.02, -thick / 2), (radius + 0.09, -thick / 2), (radius + 0.09, thick / 2), (radius - 0.02, thick / 2)], sides, mat).turned('Y', 90).moved(0, 0, z)


def steam_pipe():
    """6 m of pipe to ride on: its back, a grating with bright edges, is at the origin's height."""
    body = lathe([(1.1, -3), (1.1, 3)], 18, 'Z', 'soot_light').moved(0, -1.2, 0)
    body = kit.Part(body.points, body.faces[:18], 'soot_light')
    rims = [ring(1.1, 0.18, z, 'rust').moved(0, -1.2, 0) for z in (-2.88, 2.88)] + [ring(1.1, 0.10, 0.0, 'soot').moved(0, -1.2, 0)]
    bolts = [around(box(0.09, 0.09, 0.12, 0, mat='steel').moved(0, 1.22, 0), 12, 'Z').moved(0, -1.2, z) for z in (-2.72, 2.72)]
    walk = [box(1.7, 0.05, 0.7, 0.01, mat='iron' if i % 2 else 'soot_light').moved(0, -0.03, -2.63 + i * 0.75) for i in range(8)]
    edge = []
    for i in range(12):
        edge.append(box(0.10, 0.20, 0.5, 0, mat='ink' if i % 3 == 2 else 'sun_yellow').moved(0.87, -0.04, -2.75 + i * 0.5).both())
    feet = tube([(0.8, -0.05, 0), (0.95, -0.75, 0)], 0.04, 5, 2, 'ink').both()
    return join(body, *rims, *bolts, *walk, *edge, feet)


def pipe_leg():
    """Carries a pipe that is 6 m above the ground."""
    legs = tube([(1.3, 0, 0), (0.75, 4.2, 0)], 0.16, 6, 2, 'soot').both()
    return join(legs, box(2.4, 0.3, 0.5, 0.03, mat='soot').moved(0, 3.75, 0), tube([(-1.2, 0.6, 0), (0.85, 3.4, 0)], 0.08, 5, 2, 'soot'), tube([(1.2, 0.6, 0), (-0.85, 3.4, 0)], 0.08, 5, 2, 'soot'))


def valve():
    """A red wheel on a stem, 1.2 m high."""
    wheel = hoop([(0.36, -0.04), (0.44, -0.04), (0.44, 0.04), (0.36, 0.04)], 16, 'signal')
    spokes = around(box(0.05, 0.4, 0.06, 0, mat='signal').moved(0, 0.2, 0), 4, 'X')
    return join((wheel + spokes).moved(0.16, 0.85, 0), tube([(0.2, 0.85, 0), (0, 0.85, 0), (0, 0.6, 0), (0, 0, 0)], 0.08, 7, 7, 'steel'), lathe([(0, 0), (0.22, 0), (0.22, 0.08), (0, 0.08)], 10, 'Y', 'rust'))


def furnace():
    """The old one. It stands on the ground, 24 m tall, and looks towards +x; iron runs out of its mouth over its chin, 9 m down."""
    body = lathe([(0, 0), (7.6, 0), (7.6, 3.4), (6.4, 4.0), (6.9, 12.5), (5.3, 18.0), (3.2, 21.4), (3.0, 23.6), (3.7, 23.9), (3.7, 24.8), (2.6, 24.8), (2.4, 23.5), (0, 23.4)], 20, 'Y', 'soot')
    bands = [lathe([(r - 0.3, y), (r + 0.28, y), (r + 0.28, y + 0.7), (r - 0.3, y + 0.7)], 20, 'Y', 'rust') for r, y in ((6.55, 5.0), (6.95, 12.2), (5.35, 17.6), (3.3, 20.9))]
    eyes, brows = [], []
    for side in (-1, 1):
        turn = side * 26
        eyes.append(
            join(
                lathe([(0, -0.6), (1.62, -0.6), (1.62, 0.25), (1.30, 0.32), (1.30, 0.1), (0, 0.1)], 16, 'X', 'rust'),
                lathe([(0, 0.12), (1.28, 0.12), (1.28, 0.18), (0, 0.22)], 14, 'X', 'molten_light'),
                lathe([(0, 0.2), (0.52, 0.2), (0.48, 0.34), (0, 0.36)], 10, 'X', 'ink').moved(0, -0.35, -side * 0.35),
            ).turned('Z', 8).moved(6.25, 15.0, 0).turned('Y', turn)
        )
        brows.append(box(0.9, 0.75, 3.6, 0.15, mat='soot_light').turned('X', side * 14).moved(6.7, 17.0, 0).turned('Y', turn))
    nose = tube([(5.8, 13.6, 0), (8.2, 13.1, 0), (8.6, 11.9, 0)], [0.62, 0.66, 0.8], 10, 7, 'rust') + lathe([(0, 0), (0.6, 0), (0.6, 0.06), (0, 0.06)], 10, 'Y', 'ink').moved(8.6, 11.75, 0)
    # a wide mouth: a glowing plate behind a frame of teeth
    mouth = [box(0.5, 3.6, 7.0, 0.3, mat='molten').moved(6.75, 8.3, 0), box(0.4, 1.9, 5.0, 0.2, mat='molten_light').moved(6.95, 7.8, 0)]
    lips = [box(1.3, 0.8, 8.4, 0.2, 2, 'rust').moved(6.9, 10.5, 0), box(1.9, 0.8, 3.0, 0.15, 2, 'rust').moved(7.1, 6.2, 3.0), box(1.9, 0.8, 3.0, 0.15, 2, 'rust').moved(7.1, 6.2, -3.0)]
    lips += [box(1.2, 4.6, 0.8, 0.2, 2, 'rust').moved(6.8, 8.3, s * 3.9) for s in (-1, 1)]
    teeth = [box(0.5, 1.15, 0.75, 0.06, mat='soot_light').moved(7.25, 9.7, -2.6 + i * 1.3) for i in range(5)]
    flow = kit.sheet([[(6.9, 6.9, z), (8.7, 6.7, z * 1.02), (9.6, 4.6, z * 0.95), (9.9, 0.3, z * 1.15)] for z in (-1.45, -0.5, 0.5, 1.45)], 9, 4, 0, 0, 'molten', (1, 0.4, 0))
    hot = kit.sheet([[(6.95, 7.0, z), (8.8, 6.8, z), (9.72, 4.6, z * 0.9), (10.05, 0.3, z * 1.1)] for z in (-0.75, 0.15)], 9, 2, 0, 0, 'molten_light', (1, 0.4, 0))
    ears = [tube([(0, 18.2, s * 4.6), (0, 20.2, s * 7.4), (0, 17.4, s * 9.6), (0, 6, s * 9.9), (0, 0, s * 9.9)], 0.95, 9, 14, 'soot_light') for s in (-1, 1)]
    rims = [lathe([(0.9, 0), (1.2, 0), (1.2, 0.5), (0.9, 0.5)], 12, 'Y', 'rust').moved(0, y, s * 9.9) for s in (-1, 1) for y in (4, 11)]
    return join(body, *bands, *eyes, *brows, nose, *mouth, *lips, *teeth, flow, hot, *ears, *rims)


def chimney():
    """30 m of bricks with red and white rings."""
    body = lathe([(0, 0), (2.2, 0), (1.9, 6), (1.35, 28.6), (1.6, 28.8), (1.6, 30), (1.1, 30), (1.0, 29), (0, 29)], 14, 'Y', 'soot_light')
    for low, high, mat in ((18, 20.6, 'signal'), (20.6, 23.2, 'white'), (23.2, 25.8, 'signal')):
        body = body.region([((0, low, 0), (0, -1, 0)), ((0, high, 0), (0, 1, 0))], mat)
    return body


def cooling_tower():
    """22 m tall, with a waist."""
    return lathe([(0, 0), (8.4, 0), (7.0, 5), (5.7, 11), (5.3, 15), (5.6, 19), (6.2, 22), (5.7, 22), (5.1, 19), (0, 17)], 18, 'Y', 'soot_light')


def ladle():
    """A pot of molten iron, 2.6 m wide, that hangs on a hook 4.4 m above its foot."""
    pot = lathe([(0, 0), (0.95, 0), (1.3, 2.1), (1.42, 2.1), (1.42, 2.35), (1.15, 2.35), (1.12, 2.12), (0, 2.12)], 16, 'Y', 'soot').region([((0, 0.7, 0), (0, -1, 0)), ((0, 1.0, 0), (0, 1, 0))], 'rust')
    pool = lathe([(0, 2.12), (1.12, 2.12), (1.1, 2.2), (0, 2.22)], 12, 'Y', 'molten_light')
    drip = tube([(1.2, 2.3, 0.1), (1.46, 2.1, 0.1), (1.4, 1.2, 0.1), (1.3, 0.5, 0.1)], [0.16, 0.15, 0.10, 0.02], 6, 8, 'molten')
    bow = tube([(0, 1.9, 1.5), (0, 3.4, 1.35), (0, 4.1, 0), (0, 3.4, -1.35), (0, 1.9, -1.5)], 0.10, 6, 16, 'sun_yellow')
    return join(pot, pool, drip, bow, tube([(0, 4.1, 0), (0, 9, 0)], 0.05, 5, 2, 'ink'), box(0.4, 0.5, 0.4, 0.06, mat='signal').moved(0, 4.3, 0))


INDUSTRY = [steam_pipe, pipe_leg, valve, furnace, chimney, cooling_tower, ladle]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in INDUSTRY:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
