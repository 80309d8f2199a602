#!/usr/bin/python3
"""Draws the game's name. Needs the Debian package python3-shapely."""
import math

from shapely.affinity import skew, translate
from shapely.geometry import LineString, Polygon, box
from shapely.ops import unary_union

from drawing import curve, write

LEAN = 10
INK, DEPTH = '#10262E', '#C23A10'
STRIPES = ['#FFC933', '#FF8A1F', '#F4511E']


def arc(x, y, radius, start, end, steps=24):
    """Points along a part of a circle, in degrees, clockwise from the right."""
    angles = (math.radians(start + (end - start) * i / steps) for i in range(steps + 1))
    return [(x + radius * math.cos(a), y + radius * math.sin(a)) for a in angles]


def pill(left, top, right, bottom, radius):
    return box(left + radius, top + radius, right - radius, bottom - radius).buffer(radius, 24)


def letters():
    k = Polygon([(0, 0), (33, 0), (33, 35), (59, 0), (101, 0), (65, 47), (103, 100), (62, 100), (33, 62), (33, 100), (0, 100)])
    o = pill(108, 0, 212, 100, 42).difference(pill(142, 31, 178, 69, 15))
    r = Polygon([(221, 0), *arc(283.45, 34.97, 35, -87.5, 56), (322, 100), (284, 100), (267, 69), (254, 69), (254, 100), (221, 100)])
    r = r.difference(Polygon([(254, 27), *arc(279, 35.5, 8.5, -90, 90), (254, 44)]))
    v = Polygon([(316, 0), (353, 0), (370, 55), (387, 0), (424, 0), (390, 100), (350, 100)])
    a = Polygon([(434, 0), (472, 0), (506, 100), (469, 100), (465, 86), (437, 86), (432, 100), (400, 100)])
    a = a.difference(Polygon([(452, 34), (444, 62), (459, 62)]))
    l = Polygon([(516, 0), (549, 0), (549, 70), (594, 70), (594, 100), (516, 100)])
    return unary_union([k, o, r, *(translate(letter, 7) for letter in (v, a, l)), translate(o, 501)])


def ramp(start, bend, width):
    """A stripe below the letters that takes off at the right, where it follows a cubic curve."""
    return LineString([(start, bend[0][1]), bend[0], *curve(*bend)]).buffer(width / 2, 24, cap_style=2, join_style=1)


def outlined(shape, width):
    return shape.buffer(width / 2, 24)


def main():
    name = letters()
    ramps = [
        ramp(0, [(640, 122), (690, 122), (716, 96), (732, 44)], 9),
        ramp(0, [(640, 134), (700, 134), (729, 102), (745, 47)], 9),
        ramp(0, [(640, 146), (710, 146), (742, 108), (758, 50)], 9),
    ]
    ground = unary_union([
        box(10, 52, 690, 130), box(78, 36, 114, 60),
        outlined(name, 30), translate(outlined(name, 30), 0, 12),
        ramp(8, [(658, 134), (718, 134), (747, 102), (765, 40)], 52),
    ])
    depth = unary_union([translate(outlined(name, 5), 0, drop) for drop in (10, 7, 4)])
    face = outlined(name, 5)

    # The face has a gradient of three colours: two parts that overlap by a hair, where both have the middle one.
    low, high = face.intersection(box(-20, 54, 800, 110)), face.intersection(box(-20, -10, 800, 56))
    parts = [(INK, ground), *((colour, translate(stripe, 18)) for colour, stripe in zip(STRIPES, ramps)), (DEPTH, depth), ('url(#low)', low), ('url(#high)', high)]
    leaning = [(colour, skew(translate(shape, 18), xs=-LEAN, origin=(0, 0))) for colour, shape in parts]
    write('logo.svg', {'Logo': leaning}, '-36 -20 860 190', [('high', '#FFFFFF', '#FFF3DC'), ('low', '#FFF3DC', '#FFD98A')])


main()
