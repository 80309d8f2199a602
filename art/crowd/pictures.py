"""
Draws what spectators wear, into content/textures/crowd: four outfits side by side. A pixel doesn't say which colour it has, but whose: red is the
share of the skin's colour, green of the shirt's, blue of the trousers' and the fourth channel of the shoes'. All four together are white.
`BANDS` in models/crowd.py says which piece of the body wears which band; from left to right each goes from the front to the back.
"""
import pathlib
import sys

import numpy as np

sys.path.insert(0, str(pathlib.Path(__file__).parent.parent))
import png

FILE = pathlib.Path(__file__).parent / '../../content/textures/crowd/outfits.png'
SIZE, COLUMN = 256, 64
MARGIN = 0.06

SKIN, SHIRT, TROUSERS, SHOES, WHITE = (255, 0, 0, 0), (0, 255, 0, 0), (0, 0, 255, 0), (0, 0, 0, 255), (255, 255, 255, 255)
EYES, MOUTH = (8, 0, 0, 0), (95, 0, 0, 0)

# From the lower to the upper edge, with room around them, so that small copies of the picture keep apart what lies side by side.
LEGS, TORSO, ARM, HEAD = (0.02, 0.38), (0.42, 0.66), (0.70, 0.78), (0.82, 0.98)
ROOMS = {LEGS: (0.0, 0.40), TORSO: (0.40, 0.68), ARM: (0.68, 0.80), HEAD: (0.80, 1.0)}

pixels = np.zeros((SIZE, SIZE, 4), np.uint8)


def fill(column, band, colour, low=-1.0, high=2.0, front=-1.0, back=2.0):
    """Shares of the band's height, and of the way round from the front to the back."""
    (start, end), (floor, ceiling) = band, ROOMS[band]
    bottom, top = max(floor, start + low * (end - start)), min(ceiling, start + high * (end - start))
    left, right = (min(1, max(0, MARGIN + (1 - 2 * MARGIN) * share)) for share in (front, back))
    pixels[round(bottom * SIZE):round(top * SIZE), round((column + left) * COLUMN):round((column + right) * COLUMN)] = colour


def face(column, hair, fringe=0.74):
    """Hair is a darker skin, which suits everybody."""
    hair = (hair, 0, 0, 0)
    fill(column, HEAD, SKIN)
    fill(column, HEAD, hair, low=0.30, front=0.52)
    fill(column, HEAD, hair, low=0.56, front=0.40)
    fill(column, HEAD, hair, low=fringe)
    fill(column, HEAD, EYES, 0.46, 0.60, 0.10, 0.17)
    fill(column, HEAD, MOUTH, 0.27, 0.32, back=0.12)
    fill(column, HEAD, MOUTH, 0.31, 0.36, 0.11, 0.16)


def shoes(column, top=0.085):
    fill(column, LEGS, SHOES, high=top)


def summer():
    """A T-shirt with a badge, and long trousers."""
    fill(0, LEGS, TROUSERS)
    shoes(0)
    fill(0, TORSO, SHIRT)
    fill(0, TORSO, WHITE, 0.52, 0.78, back=0.16)
    fill(0, TORSO, SKIN, low=0.95)
    fill(0, ARM, SKIN)
    fill(0, ARM, SHIRT, high=0.36)
    face(0, 26)


def sports():
    """Shorts, long socks, and a band across the chest."""
    fill(1, LEGS, SKIN)
    fill(1, LEGS, TROUSERS, low=0.55)
    fill(1, LEGS, WHITE, high=0.36)
    fill(1, LEGS, SHIRT, 0.29, 0.33)
    shoes(1)
    fill(1, TORSO, SHIRT)
    fill(1, TORSO, WHITE, 0.50, 0.66)
    fill(1, ARM, SHIRT)
    fill(1, ARM, WHITE, 0.30, 0.42)
    fill(1, ARM, SKIN, low=0.86)
    face(1, 62, 0.80)


def sailor():
    """Stripes all over."""
    fill(2, LEGS, TROUSERS)
    shoes(2)
    fill(2, TORSO, WHITE)
    fill(2, ARM, WHITE)
    for stripe in range(5):
        fill(2, TORSO, SHIRT, 0.1 + 0.18 * stripe, 0.19 + 0.18 * stripe)
        fill(2, ARM, SHIRT, 0.04 + 0.18 * stripe, 0.13 + 0.18 * stripe)
    fill(2, ARM, SKIN, low=0.86)
    face(2, 12)


def dungarees():
    """Trousers with a bib, and boots."""
    fill(3, LEGS, TROUSERS)
    shoes(3, 0.2)
    fill(3, TORSO, SHIRT)
    fill(3, TORSO, TROUSERS, high=0.42)
    fill(3, TORSO, TROUSERS, high=0.74, back=0.26)
    fill(3, TORSO, TROUSERS, 0.4, 1.0, 0.16, 0.25)
    fill(3, ARM, SHIRT)
    fill(3, ARM, SKIN, low=0.62)
    face(3, 105, 0.70)


if __name__ == '__main__':
    for column, outfit in enumerate((summer, sports, sailor, dungarees)):
        outfit()
        fill(column, TORSO, TROUSERS, high=0.13)
    png.write(FILE, pixels[::-1])
