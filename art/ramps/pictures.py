"""
Draws what ramps and fences are made of, into content/textures/ramps. Rows of a picture lie along the ramp, the lowest first.
  deck_    as wide as the deck, and as long
  beam_    four sides of a beam next to each other, each with its edges
  border_  the same for borders that have something lying on them: their first side is the upper one
  plank_   four loose planks, one above the other; grain runs up and down
  fence_   wire with nothing in between
  belt     a belt that carries things, once for each metre
"""
import pathlib
import sys

import numpy as np

sys.path.insert(0, str(pathlib.Path(__file__).parent.parent))
import png

FOLDER = pathlib.Path(__file__).parent / '../../content/textures/ramps'
SIZE = 256
U, V = np.meshgrid((np.arange(SIZE) + 0.5) / SIZE, (np.arange(SIZE) + 0.5) / SIZE)

WOOD, WOOD_DARK, GAP = '#DDA05F', '#A8693F', '#6E4230'
SNOW, SNOW_SHADE = '#F4F7FF', '#CBD5F5'
MOSS, MOSS_DARK = '#86B94A', '#5F9440'
OLD_WOOD, OLD_WOOD_DARK = '#B08A62', '#8A6748'
STEEL, STEEL_DARK = '#9CA7C2', '#8791AE'
SIGNAL, WHITE = '#FF5A2B', '#FFF8EC'


def tone(text):
    return np.array([int(text[i:i + 2], 16) for i in (1, 3, 5)], float)


def mix(first, second, share):
    first, second = [tone(each) if isinstance(each, str) else each for each in (first, second)]
    return first + (second - first) * np.clip(share, 0, 1)[..., None]


def smooth(value, low, high):
    t = np.clip((value - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)


def waves(across, along, seed, count=20):
    """From about -2 to 2: waves that repeat at the edges, with at most so many crests in each direction."""
    rng = np.random.default_rng(seed)
    height = sum(np.cos(2 * np.pi * (rng.integers(-across, across + 1) * U + rng.integers(-along, along + 1) * V + rng.random())) for _ in range(count))
    return height / height.std()


def rows(count, seed, at=V):
    """Planks in rows: the number of each pixel's row, its place in it from 0 to 1, and a chance value for each row."""
    place = at * count
    number = place.astype(int) % count
    return number, place % 1, np.random.default_rng(seed).uniform(-1, 1, count)[number]


def planks(base, gap, count, seed, contrast=0.07, groove=0.05, at=V, grain=None):
    """Boards with a light edge, a dark one, and a groove between them."""
    _, place, chance = rows(count, seed, at)
    colour = tone(base) * (1 + contrast * chance + 0.018 * (waves(2, 40, seed) if grain is None else grain))[..., None]
    colour = mix(colour, np.full_like(colour, 255), 0.22 * (1 - smooth(place, groove, groove + 0.1)))
    colour = mix(colour, gap, 0.25 * smooth(place, 0.86, 0.98))
    return mix(colour, gap, 1 - smooth(place, groove * 0.6, groove))


def drift(picture, top, shade, depth, seed, near=None):
    """Snow or moss that lies along the edges, where no wheels roll, with a shade at its rim."""
    near = np.minimum(U, 1 - U) if near is None else near
    rng = np.random.default_rng(seed)
    left, right = [sum(np.sin(2 * np.pi * (k * V + rng.random())) / (k + 1) for k in (1, 2, 3, 5)) for _ in range(2)]
    depth = depth * (1 + 0.55 * np.where(U < 0.5, left, right))
    picture = mix(picture, shade, 0.9 * (near < depth + 0.018))
    return mix(picture, top, 1.0 * (near < depth))


def beam(base, edge, light, seed, grain=0.02):
    """Four sides, light along their edges as if these were rounded."""
    side = (U * 4) % 1
    near = np.minimum(side, 1 - side)
    colour = tone(base) * (1 + grain * waves(30, 2, seed))[..., None]
    colour = mix(colour, edge, 0.3 * smooth(near, 0.3, 0.05))
    return mix(colour, light, 0.55 * (1 - smooth(near, 0.03, 0.09)))


def deck_bamboo():
    _, place, chance = rows(16, 3)
    colour = mix('#E3C46E', '#B78F45', np.abs(place - 0.42) ** 1.5 * 2.4) * (1 + 0.05 * chance)[..., None]
    knot = np.abs((U * 2 + 0.37 * chance) % 1 - 0.5)
    return mix(colour, '#9A7436', 0.7 * (1 - smooth(knot, 0.006, 0.014)))


def beam_bamboo():
    colour = mix('#E3C46E', '#B78F45', np.abs((U * 4) % 1 - 0.5) * 1.2)
    return mix(colour, '#9A7436', 0.7 * (1 - smooth(np.abs(V * 2 % 1 - 0.5), 0.01, 0.03)))


def deck_plywood():
    colour = tone('#EBC48C') * (1 + 0.022 * waves(3, 9, 5))[..., None]
    edge = np.minimum(V % 1, 1 - V % 1)
    screws = np.hypot((U * 4) % 1 - 0.5, (V * 8) % 4 - 0.5) < 0.07
    return mix(mix(colour, '#A87848', 0.9 * (1 - smooth(edge, 0.004, 0.012))), '#A87848', 0.7 * screws)


def deck_particle_board():
    chips = np.sign(waves(40, 40, 6, 60)) * 0.035 + np.sign(waves(24, 30, 7, 60)) * 0.035
    edge = np.minimum(V % 1, 1 - V % 1)
    return mix(tone('#D6A468') * (1 + chips)[..., None], '#8F6238', 0.9 * (1 - smooth(edge, 0.004, 0.012)))


def deck_steel():
    # Raised drops, every other one turned by a quarter.
    x, y = U * 16, V * 16
    turned = (x.astype(int) + y.astype(int)) % 2 == 0
    across, along = (x % 1 - 0.5 + y % 1 - 0.5) / 1.4, (x % 1 - y % 1) / 1.4
    across, along = np.where(turned, across, along), np.where(turned, along, across)
    drop = 1 - smooth(np.hypot(across / 0.13, along / 0.42), 0.85, 1.0)
    colour = mix(tone(STEEL) * (1 + 0.012 * waves(3, 3, 8))[..., None], '#C4CDE2', 0.8 * drop)
    edge = np.minimum(V % 1, 1 - V % 1)
    return mix(colour, '#5E6888', 1 - smooth(edge, 0.004, 0.012))


def deck_metal_rusty():
    """Sheets with rivets along their seams, and streaks of rust."""
    colour = planks('#BE6A42', '#7C3D30', 2, 9, 0.05, 0.015, grain=2 * waves(7, 1, 9))
    colour = mix(colour, '#D98A55', 0.5 * smooth(waves(10, 1, 10), 0.2, 1.6))
    rivet = np.hypot((U * 8) % 1 - 0.5, (V * 2 % 1 - 0.07) * 4) < 0.1
    return mix(colour, '#8E4A38', 0.8 * rivet)


def border_wood_snowy():
    """All white on top, with a wavy hem over the sides."""
    hem = 0.028 * (1 + 0.8 * np.sin(4 * np.pi * V) * np.sin(2 * np.pi * V + 1))
    beyond = np.where(U > 0.5, 1 - U, U - 0.25)
    colour = mix(beam('#8F5A3C', '#5E3A30', '#B98562', 13), SNOW_SHADE, 1.0 * (beyond < hem + 0.012))
    return mix(colour, SNOW, 1.0 * (beyond < hem))


def beam_striped():
    return mix(SIGNAL, WHITE, smooth(np.abs((V * 2 + U * 0) % 1 - 0.5), 0.24, 0.26)) * (1 - 0.1 * smooth(np.abs((U * 4) % 1 - 0.5), 0.38, 0.5))[..., None]


def loose(base, gap, seed):
    """Four boards, whose sides are the first tenth of each picture's width."""
    number, place, chance = rows(4, seed)
    colour = tone(base) * (1 + 0.09 * chance + 0.022 * waves(26, 1, seed))[..., None]
    near = np.minimum(np.abs(U - 0.1), 1 - U)
    colour = mix(colour, gap, 0.45 * (U < 0.1))
    colour = mix(colour, np.full_like(colour, 255), 0.3 * (1 - smooth(near, 0.015, 0.06)))
    return mix(colour, gap, 0.3 * (1 - smooth(place, 0.1, 0.16)) + 0.3 * smooth(place, 0.95, 1.0))


def loose_under(base, gap, seed, top, shade, depth):
    """The same with snow or moss on both ends."""
    place = (V * 4 % 1 - 0.1) / 0.9
    depth = depth * (1 + 0.5 * np.sin(2 * np.pi * (2 * U + np.floor(V * 4) * 0.37)))
    end = np.minimum(place, 1 - place)
    return mix(mix(loose(base, gap, seed), shade, 1.0 * (end < depth + 0.02)), top, 1.0 * (end < depth))


def belt():
    """Rubber with arrows that say where it runs."""
    colour = tone('#3C4260') * (1 + 0.03 * (np.sin(2 * np.pi * 16 * V) > 0))[..., None]
    tip = (V - 0.42 * (1 - np.abs(2 * U - 1) / 0.62)) % 1
    arrow = (np.abs(2 * U - 1) < 0.62) & (np.abs(tip - 0.35) < 0.13)
    colour = mix(colour, '#FFC531', 1.0 * arrow)
    return mix(colour, '#2A2F4A', 1.0 * (np.abs(2 * U - 1) > 0.94))


def fence_chain_link():
    """Wires that run up and down in turns, light where they lie on top."""
    meshes = 5
    first, second = (U + V) * meshes, (U - V) * meshes
    near = [np.abs((each + 0.5) % 1 - 0.5) for each in (first, second)]
    wire = np.minimum(*near)
    over = np.cos(np.pi * (first + second)) * np.where(near[0] < near[1], 1, -1)
    colour = mix('#8791AE', '#E4EAF6', 0.5 + 0.35 * over - 2 * wire)
    return np.dstack([colour, 255 * (1 - smooth(wire, 0.075, 0.105))])


PICTURES = {
    'belt': belt,
    'deck_wood': lambda: planks(WOOD, GAP, 6, 1),
    'deck_wood_snowy': lambda: drift(planks('#B0764C', GAP, 6, 2), SNOW, SNOW_SHADE, 0.12, 3),
    'deck_wood_mossy': lambda: drift(planks(OLD_WOOD, '#5A4436', 6, 4), MOSS, MOSS_DARK, 0.09, 5),
    'deck_duckboard': lambda: planks(OLD_WOOD, '#3E3430', 10, 6, 0.06, 0.3),
    'deck_bamboo': deck_bamboo,
    'deck_plywood': deck_plywood,
    'deck_particle_board': deck_particle_board,
    'deck_steel': deck_steel,
    'deck_metal_rusty': deck_metal_rusty,
    'beam_wood': lambda: beam(WOOD_DARK, GAP, '#D08F5A', 12),
    'beam_wood_snowy': lambda: beam('#8F5A3C', '#5E3A30', SNOW_SHADE, 13),
    'beam_wood_mossy': lambda: beam(OLD_WOOD_DARK, '#5A4436', MOSS, 15),
    'beam_bamboo': beam_bamboo,
    'beam_steel': lambda: beam(STEEL_DARK, '#6A7492', '#D5DCEC', 17, 0.008),
    'beam_metal_rusty': lambda: beam('#A85438', '#743A30', '#E09A62', 18, 0.03),
    'beam_striped': beam_striped,
    'border_wood_snowy': border_wood_snowy,
    'fence_chain_link': fence_chain_link,
    'plank_wood': lambda: loose(WOOD, GAP, 20),
    'plank_wood_snowy': lambda: loose_under('#B0764C', GAP, 21, SNOW, SNOW_SHADE, 0.1),
    'plank_wood_mossy': lambda: loose_under(OLD_WOOD, '#5A4436', 23, MOSS, MOSS_DARK, 0.07),
}


def write(name, pixels):
    png.write(FOLDER / f'{name}.png', np.round(np.clip(pixels, 0, 255)).astype(np.uint8)[::-1])


if __name__ == '__main__':
    for name, draw in PICTURES.items():
        write(name, draw())
