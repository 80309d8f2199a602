"""Draws the arrow that a gamepad moves. Its tip is where VirtualCursorController expects it."""
import numpy as np
from canvas import Canvas

ARROW = [(0.125, 0.095), (0.125, 0.73), (0.285, 0.575), (0.4, 0.83), (0.525, 0.775), (0.41, 0.525), (0.63, 0.505)]


def near(picture, points, distance, drop=0.0):
    """All that lies in the arrow, or so near to it: with round corners."""
    y = picture.y - drop
    mask = np.zeros_like(y, bool)
    for (x0, y0), (x1, y1) in zip(points, points[1:] + points[:1]):
        along = np.clip(((picture.x - x0) * (x1 - x0) + (y - y0) * (y1 - y0)) / ((x1 - x0) ** 2 + (y1 - y0) ** 2), 0, 1)
        mask |= np.hypot(picture.x - x0 - along * (x1 - x0), y - y0 - along * (y1 - y0)) < distance
    return mask | picture.polygon([(x, y + drop) for x, y in points])


cursor = Canvas(192, 192)
cursor.fill(near(cursor, ARROW, 0.06, 0.035), '#0A1A20')
cursor.fill(near(cursor, ARROW, 0.06), '#0A1A20')
cursor.fill(near(cursor, ARROW, 0.014), '#FFF3DC')
cursor.fill(near(cursor, ARROW, 0.014) & ((cursor.x - 0.125) * 0.705 < (cursor.y - 0.095) * 0.335), '#E8CD9F')
cursor.save('cursor')
