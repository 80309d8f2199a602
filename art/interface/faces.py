#!/usr/bin/python3
"""Draws a rider's face in two parts, so that helmet and peak can have colours of their own. Needs the Debian package python3-shapely."""
from shapely.geometry import Polygon

from drawing import curve, write


def shape(start, *steps):
    """A closed contour: each step is a corner, or the pulls and the end of a cubic curve."""
    points = [start]
    for step in steps:
        points += curve(points[-1], *step) if isinstance(step[0], tuple) else [step]
    return Polygon(points)


helmet = shape((9, 40), ((6, 21), (18, 10), (33, 10)), ((44, 10), (51, 15), (54, 23)), (40, 33), (44, 54), (22, 54), ((14, 53), (10, 47), (9, 40)))
shade = shape((9, 40), ((9, 48), (14, 53), (22, 53)), (44, 54), (43, 49), (28, 49), ((20, 49), (15, 45), (12, 40)))
visor = shape((37, 27), (54, 23), ((57, 28), (57, 33), (56, 38)), (38, 41), ((35, 37), (35, 32), (37, 27)))
glass = shape((43, 29), (53, 27), ((54, 29), (54, 31), (54, 33)), (43, 35))
chin = shape((34, 43), (58, 39), ((61, 39), (62, 42), (61, 45)), ((59, 53), (53, 57), (44, 57)), ((37, 57), (33, 51), (34, 43)))
peak = shape((24, 13), ((34, 8), (48, 9), (59, 12)), ((62, 13), (62, 16), (59, 17)), (38, 23), ((31, 22), (26, 19), (24, 13)))

write('faces.svg', {
    'FaceHelmet': [('currentColor', helmet), ('#00000033', shade), ('#10262E', visor), ('#57B8FF', glass), ('#FFF3DC', chin)],
    'FacePeak': [('currentColor', peak)],
})
