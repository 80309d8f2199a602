"""Draws the grounds that terrain and roads are painted with, into content/textures/ground: two tones in soft patches that meet at all edges."""
import pathlib
import sys

import numpy as np

sys.path.insert(0, str(pathlib.Path(__file__).parent.parent))
import png

FOLDER = pathlib.Path(__file__).parent / '../../content/textures/ground'
SIZE = 128

# Name: tone, tone of the patches, how many lie across the picture, how sharply they end.
GROUNDS = {
    'meadow': ('#6FBB45', '#86C94E', 5, 3),
    'path': ('#E9B878', '#DDA868', 6, 2),
    'cliff': ('#B9744A', '#A5643F', 7, 5),
    'canyon_sand': ('#F7B56B', '#EE9650', 4, 2),
    'canyon_rock': ('#C64E31', '#B0442C', 7, 5),
    'snow': ('#F0F4FF', '#DCE4FF', 4, 2),
    'frozen_rock': ('#5C6BB0', '#4F5DA0', 7, 5),
    'asphalt': ('#6A709C', '#626893', 12, 2),
    'concrete': ('#A7A39C', '#9B968E', 8, 2),
    'gravel': ('#B7AFA4', '#8F877C', 22, 6),
    'dirt': ('#B08055', '#9C6E47', 8, 3),
    'sand': ('#FBDDB0', '#F0CC98', 5, 2),
}


def tone(text):
    return np.array([int(text[i:i + 2], 16) for i in (1, 3, 5)], float)


def patches(count, sharpness, seed):
    """From 0 to 1: waves that repeat at the edges, laid over each other."""
    rng = np.random.default_rng(seed)
    x, y = np.meshgrid(*[np.arange(SIZE) / SIZE * 2 * np.pi] * 2)
    height = sum(np.cos(rng.integers(-count, count + 1) * x + rng.integers(1, count + 1) * y + rng.uniform(0, 2 * np.pi)) for _ in range(24))
    return 1 / (1 + np.exp(-sharpness * height / height.std()))


if __name__ == '__main__':
    for seed, (name, (first, second, count, sharpness)) in enumerate(GROUNDS.items()):
        share = patches(count, sharpness, seed)[..., None]
        png.write(FOLDER / f'{name}.png', np.round(tone(first) + (tone(second) - tone(first)) * share * 0.45).astype(np.uint8))
