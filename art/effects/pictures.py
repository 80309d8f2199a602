"""Draws the small white pictures that particles, lines and lights are made of, into content/textures/effects. The game gives them their colours."""
import pathlib
import sys

import numpy as np

sys.path.insert(0, str(pathlib.Path(__file__).parent.parent))
import png

FOLDER = pathlib.Path(__file__).parent / '../../content/textures/effects'


def field(width, height):
    """Places from -1 to 1 at the middle of each pixel, y upwards."""
    x = (np.arange(width) + 0.5) / width * 2 - 1
    y = 1 - (np.arange(height) + 0.5) / height * 2
    return np.meshgrid(x, y)


def smooth(value, low, high):
    t = np.clip((value - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)


def soft(x, y):
    """Mist, snow and glows: nothing but a fading middle."""
    return 1, np.clip(1 - x * x - y * y, 0, 1) ** 2


def puff(x, y):
    """A soft cloud of a few round lumps, lit from above."""
    rng = np.random.default_rng(11)
    opacity, shade, weight = np.zeros_like(x), np.zeros_like(x), np.full_like(x, 1e-6)
    lumps = [(0.0, 0.0, 0.70)] + [(np.cos(a) * far, np.sin(a) * far, rng.uniform(0.32, 0.52)) for a in np.arange(8) * 0.785 + rng.uniform(-0.2, 0.2, 8) for far in (rng.uniform(0.30, 0.48),)]
    for left, top, size in lumps:
        dx, dy = (x - left) / size, (y - top) / size
        lump = np.clip(1 - dx * dx - dy * dy, 0, 1) ** 1.5
        opacity = 1 - (1 - opacity) * (1 - (0.55 if left else 0.9) * lump)
        shade += lump ** 2 * dy
        weight += lump ** 2
    return 0.95 + 0.05 * np.clip(0.5 + 1.6 * shade / weight, 0, 1), smooth(opacity, 0.0, 0.95) * np.clip(1 - (x * x + y * y) ** 3, 0, 1)


def spark(x, y):
    """A streak that flies to the right behind its round head."""
    head, wide = 0.75, 0.9
    tail = np.clip((x + 1) / (1 + head), 0, 1)
    ahead = np.clip((x - head) * 4, 0, None)
    across = (y / (wide * np.maximum(0.1, tail ** 0.6))) ** 2 + ahead ** 2
    return 1, np.clip(1 - across, 0, 1) ** 1.5 * np.where(x > head, 1, tail ** 1.8)


def drop(x, y):
    """Water: clear in the middle, bright at the rim and where the sky shines in it."""
    far = np.hypot(x, y)
    shine = np.exp(-((x + 0.3) ** 2 + (y - 0.35) ** 2) / 0.05)
    return 0.94 + 0.06 * shine, (1 - smooth(far, 0.78, 0.98)) * np.clip(0.78 + 0.22 * smooth(far, 0.4, 0.85) + shine, 0, 1)


def ring(x, y):
    """A wave that runs outwards."""
    far = np.hypot(x, y)
    return 1, np.where(far > 0.82, np.clip(1 - (far - 0.82) / 0.16, 0, 1) ** 2, np.clip((far - 0.35) / 0.47, 0, 1) ** 3)


def glint(x, y):
    """A star with four thin points."""
    arms = np.clip(1 - np.abs(x), 0, 1) ** 2 * np.exp(-(y / (0.07 * (1.05 - np.abs(x)))) ** 2) + np.clip(1 - np.abs(y), 0, 1) ** 2 * np.exp(-(x / (0.07 * (1.05 - np.abs(y)))) ** 2)
    return 1, np.clip(arms + np.exp(-(x * x + y * y) / 0.035), 0, 1)


def line(x, y):
    """The cross section of a beam of light, to be drawn out lengthwise."""
    return 1, np.clip(1 - y * y, 0, 1) ** 2


def write(name, width, height, draw):
    light, opacity = draw(*field(width, height))
    pixels = np.full((height, width, 4), 255, np.uint8)
    pixels[..., :3] = np.round(np.broadcast_to(light, (height, width))[..., None] * 255)
    pixels[..., 3] = np.round(opacity * 255)
    png.write(FOLDER / f'{name}.png', pixels)


if __name__ == '__main__':
    for draw, width, height in ((soft, 64, 64), (puff, 128, 128), (spark, 128, 32), (drop, 64, 64), (ring, 128, 128), (glint, 64, 64), (line, 4, 64)):
        write(draw.__name__, width, height, draw)
