#!/usr/bin/python3
"""Draws the game's name as filled paths between straight lines, which is all that icons may be made of.
Writes logo.svg into content/ui. Needs the Debian package python3-shapely."""
import math, pathlib
from shapely.geometry import LineString, Polygon, box
from shapely.ops import unary_union
from shapely.affinity import skew, translate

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
    bowl = Polygon([(221, 0), *arc(283.45, 34.97, 35, -87.5, 56), (322, 100), (284, 100), (267, 69), (254, 69), (254, 100), (221, 100)])
    r = bowl.difference(Polygon([(254, 27), *arc(279, 35.5, 8.5, -90, 90), (254, 44)]))
    v = Polygon([(316, 0), (353, 0), (370, 55), (387, 0), (424, 0), (390, 100), (350, 100)])
    a = Polygon([(434, 0), (472, 0), (506, 100), (469, 100), (465, 86), (437, 86), (432, 100), (400, 100)])
    a = a.difference(Polygon([(452, 34), (444, 62), (459, 62)]))
    l = Polygon([(516, 0), (549, 0), (549, 70), (594, 70), (594, 100), (516, 100)])
    last = translate(o, 484)
    return [k, o, r] + [translate(each, 7) for each in (v, a, l)] + [translate(last, 17)]


def curve(points, steps=40):
    """A cubic curve."""
    a, b, c, d = points
    for i in range(1, steps + 1):
        t = i / steps
        u = 1 - t
        yield tuple(u ** 3 * a[k] + 3 * u * u * t * b[k] + 3 * u * t * t * c[k] + t ** 3 * d[k] for k in (0, 1))


def ramp(start, height, bend, width):
    """A stripe below the letters that takes off at the right."""
    corner = (bend[0][0], height)
    line = LineString([(start, height), corner, *curve([corner, *bend[1:]])])
    return line.buffer(width / 2, 24, cap_style=2, join_style=1)


def outlined(shape, width):
    return shape.buffer(width / 2, 24)


def path(shape):
    parts = getattr(shape, 'geoms', [shape])
    rings = [ring for part in parts for ring in (part.exterior, *part.interiors)]
    return ''.join('M' + 'L'.join(f'{x:.2f} {y:.2f}' for x, y in ring.coords[:-1]) + 'Z' for ring in rings)


def main():
    name = unary_union(letters())
    ramps = [
        translate(ramp(0, 122, [(640, 122), (690, 122), (716, 96), (732, 44)], 9), 18),
        translate(ramp(0, 134, [(640, 134), (700, 134), (729, 102), (745, 47)], 9), 18),
        translate(ramp(0, 146, [(640, 146), (710, 146), (742, 108), (758, 50)], 9), 18),
    ]
    ground = unary_union([
        box(10, 52, 690, 130), box(78, 36, 114, 60),
        outlined(name, 30), translate(outlined(name, 30), 0, 12),
        ramp(8, 134, [(658, 134), (718, 134), (747, 102), (765, 40)], 52),
    ])
    depth = unary_union([translate(outlined(name, 5), 0, drop) for drop in (10, 7, 4)])
    face = outlined(name, 5)

    # The face has a gradient of three colours: two parts that overlap by a hair, where both have the middle one.
    parts = [(INK, ground), *zip(STRIPES, ramps), (DEPTH, depth)]
    parts += [('url(#low)', face.intersection(box(-20, 54, 800, 110))), ('url(#high)', face.intersection(box(-20, -10, 800, 56)))]
    lines = [f'<path fill="{fill}" fill-rule="evenodd" d="{path(skew(translate(shape, 18), xs=-LEAN, origin=(0, 0)))}"/>' for fill, shape in parts]
    drawing = '\n'.join([
        '<svg xmlns="http://www.w3.org/2000/svg" viewBox="-36 -20 860 190">',
        '<linearGradient id="high" x2="0" y2="1"><stop stop-color="#FFFFFF"/><stop offset="1" stop-color="#FFF3DC"/></linearGradient>',
        '<linearGradient id="low" x2="0" y2="1"><stop stop-color="#FFF3DC"/><stop offset="1" stop-color="#FFD98A"/></linearGradient>',
        '<symbol id="Logo" viewBox="-36 -20 860 190">', *lines, '</symbol>', '<use href="#Logo" x="-36" y="-20" width="860" height="190"/>', '</svg>', ''])
    (pathlib.Path(__file__).parent / '../../content/ui/logo.svg').write_text(drawing)


main()
