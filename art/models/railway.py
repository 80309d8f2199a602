"""Where freight comes by on its way: a yard, a station, the backs of a town.

    blender -b -P models/railway.py [-- name ...]

All stands on the ballast at the origin and looks towards +x, but for what carries the way: its upper side is at its origin.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import kit
import paints
from chapter_depot import eye, orb, words
from kit import Part, box, hoop, join, lathe, plate, tube
from props import build

# Metres from the ballast up to platforms and roofs that are ridden.
UP = 3.6


def arch(wide, high, mat, x=0.0, y=0.0, z=0.0, deep=0.2, steps=8):
    """A flat arched piece for eyes at +x, on its foot."""
    r = wide / 2
    line = [(-r, 0), (-r, high - r)] + [(-r * math.cos(math.pi * i / steps), high - r + r * math.sin(math.pi * i / steps)) for i in range(1, steps)] + [(r, high - r), (r, 0)]
    return plate(line, deep, 0, mat).moved(x, y, z)


def clock_face(radius, x, y, z, hour=9.23):
    face = lathe([(0, 0), (radius, 0), (radius, 0.12), (0, 0.12)], 20, 'X', 'white').moved(x, y, z) + hoop([(radius, 0), (radius * 1.12, 0), (radius * 1.12, 0.2), (radius, 0.2)], 20, 'signal').moved(x, y, z)
    ticks = [box(0.04, radius * 0.16, radius * 0.07, 0, mat='ink').moved(0, radius * 0.8, 0).turned('X', i * 30).moved(x + 0.14, y, z) for i in range(12)]
    hand = lambda long, turn: box(0.05, radius * long, radius * 0.09, 0, mat='ink').moved(0, radius * long * 0.42, 0).turned('X', turn).moved(x + 0.18, y, z)
    return join(face, *ticks, hand(0.55, -hour * 30), hand(0.8, -(hour % 1) * 360))


def station_way():
    """12 m of a platform with a bright edge, 10 m deep, with posters on its wall."""
    made = [box(3.5, 0.2, 12, 0, mat='path').moved(-0.45, -0.1, 0), box(0.34, 0.26, 12, 0.03, mat='edge').moved(1.45, -0.1, 0), box(0.1, 0.34, 12, 0, mat='white').moved(1.5, -0.38, 0)]
    made += [Part([(-2.1, 0.004, z), (-2.1, 0.004, z + 0.05), (1.25, 0.004, z + 0.05), (1.25, 0.004, z)], [(0, 1, 2, 3)], 'turf') for z in (-6 + 1.5 * i for i in range(8))]
    made.append(box(3.2, 10, 12, 0, mat='brick').moved(-0.4, -5.2, 0))
    for i in range(4):
        z = -4.5 + 3 * i
        made += [arch(2.1, 2.5, 'tile_dark', 1.22, -3.4, z, 0.06), box(0.22, 3.0, 0.5, 0, mat='plaster').moved(1.24, -2.1, z - 1.5)]
    for z, mat, word, ink in ((-4.5, 'lagoon', 'TEA', 'white'), (1.5, 'sun_yellow', 'LATE', 'ink')):
        made += [box(0.1, 1.2, 1.9, 0, mat=mat).moved(1.3, -2.2, z), words(word, 0.6, ink, 1.36, -2.2, z)]
    return join(*made)


def platform_roof():
    """10 m of the platform opposite, with its roof on iron pillars, 7 m tall in all."""
    made = [box(4.4, UP, 10, 0, mat='brick').moved(0, UP / 2, 0), box(4.7, 0.24, 10, 0, mat='path').moved(0, UP + 0.06, 0), box(0.3, 0.28, 10, 0, mat='edge').moved(2.3, UP + 0.07, 0)]
    for z in (-2.5, 2.5):
        made += [tube([(0, UP, z), (0, UP + 4.6, z)], 0.13, 7, 2, 'lagoon'), *[tube([(0, UP + 3.0, z), (s * 0.5, UP + 4.0, z), (s * 1.6, UP + 4.5, z)], 0.07, 5, 6, 'lagoon') for s in (-1, 1)]]
        made.append(orb(0.5, 0.5, 0.5, 'lamp', 10, 6).moved(0.9, UP + 3.8, z))
    made.append(plate([(-2.9, UP + 5.0), (0, UP + 4.6), (2.9, UP + 5.0), (2.9, UP + 5.14), (0, UP + 4.78), (-2.9, UP + 5.14)], 10, 0, 'white', 'Z').moved(0, 0, 0))
    made += [plate([(-0.25, 0), (0.25, 0), (0, -0.45)], 0.08, 0, 'signal' if i % 2 else 'white').moved(2.9, UP + 5.06, -4.75 + i * 0.5) for i in range(20)]
    made = [join(*made).bent(lambda p: (p.x, min(p.y, UP + 0.3) + max(0, p.y - UP - 0.3) * 0.66, p.z))]
    made += [box(0.7, 0.1, 2.4, 0, mat='wood').moved(0.7, UP + 0.6, 0), box(0.1, 0.6, 2.4, 0, mat='wood').moved(0.35, UP + 1.0, 0), *[box(0.6, 0.5, 0.1, 0, mat='ink').moved(0.7, UP + 0.35, z) for z in (-0.9, 0.9)]]
    made += [box(0.14, 0.8, 4.4, 0.03, mat='lagoon').moved(0.1, UP + 2.2, 0), words('ELSEWHERE', 0.5, 'white', 0.18, UP + 2.2, 0)]
    return join(*made)


def station_front():
    """The hall of a station that was built for more trains than come: 46 m wide, 27 m tall with its clock, which is early."""
    made = [box(8, 13, 46, 0, mat='plaster').moved(-4, 6.5, 0), box(8.6, 0.7, 46.6, 0, mat='white').moved(-4, 13.2, 0)]
    made.append(plate([(-8.6, 13.4), (-4, 17.2), (0.6, 13.4)], 46, 0, 'tile', 'Z'))
    for i in range(9):
        z = -20 + 5 * i
        if abs(z) > 4:
            made += [arch(3.4, 8.4, 'white', 0.06, 3.4, z, 0.1), arch(2.9, 8.0, 'glass', 0.14, 3.5, z, 0.1), box(0.12, 7.4, 0.16, 0, mat='white').moved(0.2, 7.3, z), box(0.12, 0.16, 2.9, 0, mat='white').moved(0.2, 8.6, z)]
    made += [box(9.5, 21, 9, 0, mat='plaster_3').moved(-4, 10.5, 0), box(10.1, 0.6, 9.6, 0, mat='white').moved(-4, 15.2, 0), box(10.1, 0.6, 9.6, 0, mat='white').moved(-4, 21.2, 0)]
    made += [lathe([(5.6, 21.4), (0.4, 27.0), (0, 27.0)], 4, 'Y', 'tile').turned('Y', 45).moved(-4, 0, 0), orb(0.9, 0.9, 0.9, 'sun_yellow').moved(-4, 27.3, 0)]
    made += [arch(5.0, 10.5, 'white', 0.8, 3.2, 0, 0.1), arch(4.4, 10.0, 'glass', 0.88, 3.3, 0, 0.1), clock_face(2.2, 0.8, 18.2, 0)]
    return join(*made)


def engine_shed():
    """Three old engines look out of it, and sleep: 34 m wide, 13 m tall."""
    made = [box(14, 9, 34, 0, mat='brick').moved(-7, 4.5, 0)]
    for i in range(3):
        z = -11 + 11 * i
        made += [plate([(z - 5.6, 9), (z, 13), (z + 5.6, 9)], 14, 0, 'tile').moved(-7), arch(7.2, 8.2, 'white', 0.04, 0, z, 0.1), arch(6.4, 7.7, 'ink', 0.12, 0, z, 0.1)]
        mat = ('signal', 'lagoon', 'patch_plum')[i]
        made += [lathe([(0, 0), (2.0, 0), (2.0, 1.6), (1.7, 1.9), (0, 1.9)], 16, 'X', mat).moved(0.2, 3.4, z), box(2.0, 0.7, 4.6, 0.1, mat='ink').moved(1.2, 1.2, z), orb(0.7, 0.9, 0.9, 'sun_yellow').moved(2.2, 3.0, z)]
        made += [tube([(2.15, 4.4, z + s * 0.5), (2.2, 4.2, z + s * 0.85), (2.15, 4.4, z + s * 1.2)], 0.09, 5, 6, 'white') for s in (-1, 1)]
        made.append(box(0.2, 0.16, 1.2, 0, mat='white').moved(2.1, 2.0, z))
    return join(*made)


def far_wagon(body, mat, band):
    """One of many that wait: 9 m long, 3.6 m tall."""
    under = [box(2.2, 0.4, 8.8, 0, mat='ink').moved(0, 0.95, 0)] + [box(2.0, 0.75, 1.9, 0, mat='ink').moved(0, 0.4, z) for z in (-3, 3)]
    if body == 'tank':
        return join(*under, lathe([(0, -4.2), (1.15, -4.0), (1.15, 4.0), (0, 4.2)], 9, 'Z', mat).moved(0, 2.3, 0), lathe([(1.18, -0.9), (1.18, 0.9)], 9, 'Z', band).moved(0, 2.3, 0))
    made = [box(2.4, 2.2, 8.8, 0, mat=mat).moved(0, 2.3, 0), box(2.6, 0.22, 9.0, 0, mat='white').moved(0, 3.5, 0)]
    if body == 'coach':
        return join(*under, *made, *[Part([(1.22, 2.3, z), (1.22, 3.1, z), (1.22, 3.1, z + 1.2), (1.22, 2.3, z + 1.2)], [(0, 1, 2, 3)], band) for z in (-3.9, -2.2, -0.5, 1.2, 2.9)])
    return join(*under, *made, Part([(1.22, 1.3, -1.1), (1.22, 3.3, -1.1), (1.22, 3.3, 1.1), (1.22, 1.3, 1.1)], [(0, 1, 2, 3)], band))


def wagon_far_1():
    return far_wagon('box', 'lagoon', 'signal')


def wagon_far_2():
    return far_wagon('tank', 'white', 'signal')


def wagon_far_3():
    return far_wagon('coach', 'signal', 'lamp')


def wagon_far_4():
    return far_wagon('box', 'sun_yellow', 'ink')


def signal_bridge():
    """It tells five tracks what to do, each something else: 24 m wide, 12 m tall."""
    made = [tube([(x, 0, s * 12), (x * 0.5, 9, s * 12)], 0.2, 6, 2, 'ink') for s in (-1, 1) for x in (-0.9, 0.9)]
    made += [box(0.2, 0.2, 24, 0, mat='ink').moved(x, y, 0) for x in (-0.5, 0.5) for y in (8.0, 9.2)]
    made += [tube([(0.5, 8.0, -12 + 2 * i), (0.5, 9.2, -11 + 2 * i), (0.5, 8.0, -10 + 2 * i)], 0.07, 4, 3, 'ink') for i in range(12)]
    for i in range(5):
        z, up = -8.4 + 4.2 * i, i % 2 == 0
        made += [tube([(0.5, 9.2, z), (0.5, 12, z)], 0.1, 5, 2, 'ink'), box(0.1, 0.5, 2.1, 0, mat='signal').moved(0, 0, 0.95).turned('X', -38 if up else 0).moved(0.7, 11.5, z)]
        made += [orb(0.3, 0.6, 0.6, 'light_green' if up else 'light_red').moved(0.75, 10.2, z), box(0.2, 0.9, 0.9, 0.05, mat='ink').moved(0.6, 10.2, z)]
    return join(*made)


def back_house(seed=1, wide=9.0, floors=5, mat='brick'):
    """What a town shows to trains: washing, iron stairs and who looks out."""
    rng, high = random.Random(seed), floors * 3.1 + 1
    made = [box(8, high, wide, 0, mat=mat).moved(-4, high / 2, 0), box(8.3, 0.4, wide + 0.3, 0, mat='white').moved(-4, high + 0.1, 0)]
    columns = int(wide / 2.6)
    for j in range(floors):
        for i in range(columns):
            z, y = -wide / 2 + wide * (i + 0.5) / columns, 2.2 + 3.1 * j
            lit = rng.random() < 0.3
            made += [box(0.12, 1.9, 1.3, 0, mat='white').moved(0.04, y, z), box(0.12, 1.6, 1.0, 0, mat='lamp' if lit else 'glass').moved(0.1, y, z), box(0.4, 0.12, 1.5, 0, mat='white').moved(0.2, y - 1.0, z)]
            if rng.random() < 0.35:
                made.append(box(0.4, 0.4, 1.1, 0, mat='leaf').moved(0.3, y - 0.75, z) + box(0.3, 0.2, 0.9, 0, mat=rng.choice(('signal', 'patch_rose', 'sun_yellow'))).moved(0.35, y - 0.5, z))
    z = wide * 0.5 - wide / columns
    for j in range(1, floors):
        y = 0.8 + 3.1 * j
        made += [box(1.3, 0.1, wide * 0.5, 0, mat='iron').moved(0.75, y, z - wide * 0.1), box(0.06, 0.06, wide * 0.5, 0, mat='iron').moved(1.4, y + 0.9, z - wide * 0.1)]
        if j + 1 < floors:
            made.append(tube([(1.2, y, z - wide * 0.3), (1.2, y + 3.1, z + wide * 0.1)], 0.12, 4, 2, 'iron'))
    for k in range(2):
        y = 5.2 + 6.2 * k
        made.append(tube([(1.9, y + 1.5, -wide / 2), (2.0, y + 1.2, 0), (1.9, y + 1.5, wide / 2)], 0.03, 4, 5, 'ink'))
        for i in range(int(wide / 1.5)):
            zz, long = -wide / 2 + 0.9 + i * 1.45, rng.uniform(0.7, 1.4)
            made.append(box(0.06, long, rng.uniform(0.6, 1.0), 0, mat=rng.choice(('white', 'patch_rose', 'patch_sky', 'sun_yellow', 'white', 'patch_mint'))).moved(1.95, y + 1.2 - long / 2, zz))
    made += [box(1.2, 2.2, 1.0, 0, mat='tile_dark').moved(-3, high + 1.2, wide * 0.3), box(1.3, 0.3, 1.1, 0, mat='white').moved(-3, high + 2.3, wide * 0.3)]
    return join(*made)


def back_house_1():
    return back_house(3, 9.0, 5, 'brick')


def back_house_2():
    return back_house(5, 8.0, 6, 'plaster')


def back_house_3():
    return back_house(9, 11.0, 4, 'plaster_2')


def town_way():
    """12 m of a railway viaduct of brick, 12 m deep, with somebody's workshop below an arch."""
    made = [box(3.4, 0.22, 12, 0, mat='path').moved(-0.3, -0.11, 0), box(0.3, 0.36, 12, 0.03, mat='edge').moved(1.5, -0.06, 0), box(0.22, 0.3, 12, 0, mat='white').moved(1.45, -0.42, 0)]
    made.append(box(3.2, 12, 12, 0, mat='brick').moved(-0.3, -6.2, 0))
    for z, mat in ((-3, 'ink'), (3, 'tile_dark')):
        made += [arch(5.0, 8.2, 'plaster', 1.31, -10.4, z, 0.08), arch(4.4, 7.9, mat, 1.37, -10.4, z, 0.08)]
    made += [box(0.2, 2.6, 3.6, 0, mat='lagoon').moved(1.45, -9.0, 3), box(0.2, 0.8, 3.8, 0, mat='sun_yellow').moved(1.5, -6.9, 3), words('BIKES', 0.5, 'ink', 1.62, -6.9, 3)]
    made += [box(0.3, 1.2, 0.5, 0, mat='white').moved(1.35, -1.2, z) for z in (-6, 0, 6)]
    return join(*made)


RAILWAY = [station_way, platform_roof, station_front, engine_shed, wagon_far_1, wagon_far_2, wagon_far_3, wagon_far_4, signal_bridge, back_house_1, back_house_2, back_house_3, town_way]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in RAILWAY:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
