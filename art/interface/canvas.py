"""Paints small pictures from shapes and writes them as PNG files. Lengths are shares of the picture's height; y grows downwards."""
import pathlib
import sys

import numpy as np

sys.path.insert(0, str(pathlib.Path(__file__).parent.parent))
import png

FOLDER = pathlib.Path(__file__).parent / '../../content/textures'
FINE = 4  # samples of a pixel each way


class Canvas:
    def __init__(self, width, height):
        self.size = width, height
        rows, columns = height * FINE, width * FINE
        self.y, self.x = (np.mgrid[0:rows, 0:columns] + 0.5) / rows
        self.wide = width / height
        self.pixels = np.zeros((rows, columns, 4))

    def fill(self, shape, colour):
        """Paints where a shape is: a mask made with the functions below."""
        self.pixels[shape] = [int(colour[i:i + 2], 16) for i in (1, 3, 5)] + [255]

    def box(self, left, top, right, foot):
        return (self.x >= left) & (self.x < right) & (self.y >= top) & (self.y < foot)

    def disc(self, x, y, radius, squash=1.0):
        return ((self.x - x) ** 2 + ((self.y - y) / squash) ** 2) < radius ** 2

    def polygon(self, points):
        inside = np.zeros_like(self.x, bool)
        for (x0, y0), (x1, y1) in zip(points, points[1:] + points[:1]):
            if y0 != y1:
                crosses = (self.y >= min(y0, y1)) & (self.y < max(y0, y1)) & (self.x < x0 + (self.y - y0) * (x1 - x0) / (y1 - y0))
                inside ^= crosses
        return inside

    def star(self, x, y, radius, turn=0.0, points=5, waist=0.382):
        ring = [(radius if i % 2 == 0 else radius * waist, turn + np.pi * i / points) for i in range(points * 2)]
        return self.polygon([(x + r * np.sin(a), y - r * np.cos(a)) for r, a in ring])

    def band(self, x0, y0, x1, y1, width):
        """A line with straight ends, for crosses that lie aslant."""
        along = np.array([x1 - x0, y1 - y0])
        along /= np.hypot(*along)
        return np.abs((self.x - x0) * along[1] - (self.y - y0) * along[0]) < width / 2

    def save(self, name):
        width, height = self.size
        cells = self.pixels.reshape(height, FINE, width, FINE, 4)
        alpha = cells[..., 3:].sum((1, 3))
        colour = (cells[..., :3] * cells[..., 3:]).sum((1, 3)) / np.maximum(alpha, 1)
        smooth = np.round(np.concatenate([colour, alpha / FINE ** 2], 2)).astype(np.uint8)
        png.write(FOLDER / f'{name}.png', smooth)
