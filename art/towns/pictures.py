"""
Draws what houses are covered with, into content/textures/towns. Every edge lies on a pixel, since the game keeps pixels sharp however near.
  front_     eight fronts side by side, each four windows wide; they repeat upwards
  shops_     eight ground floors of 8 m side by side
  roofs      four flat roofs of 16 m side by side
Where a picture is see-through, light shines out of the house.
"""
import pathlib
import random
import sys

import numpy as np

sys.path.insert(0, str(pathlib.Path(__file__).parent.parent))
import png

FOLDER = pathlib.Path(__file__).parent / '../../content/textures/towns'

# Colours by day; by night walls are told one by one.
GLASS, GLASS_LIGHT, GLASS_DARK = '#4C83BD', '#7DB0DD', '#2E5F96'
WHITE, CREAM, INK, IRON = '#FFF8EC', '#FFEBC4', '#2A2F4A', '#5D6577'
SIGNAL, YELLOW, LAGOON, ROSE = '#FF5A2B', '#FFC531', '#14AFA8', '#FF7FB0'
LAMP, NEON, NEON_2 = '#FFE9A8', '#FF5FA8', '#3FE0E6'

LETTERS = {
    'A': '.#. #.# ### #.# #.#', 'B': '##. #.# ##. #.# ##.', 'C': '.## #.. #.. #.. .##', 'D': '##. #.# #.# #.# ##.', 'E': '### #.. ##. #.. ###',
    'F': '### #.. ##. #.. #..', 'I': '# # # # #', 'K': '#.# #.# ##. #.# #.#', 'L': '#.. #.. #.. #.. ###', 'N': '#..# ##.# #.## #..# #..#', 'O': '### #.# #.# #.# ###',
    'P': '##. #.# ##. #.. #..', 'R': '##. #.# ##. #.# #.#', 'S': '### #.. ### ..# ###', 'T': '### .#. .#. .#. .#.', 'Z': '### ..# .#. #.. ###',
}


def tone(text):
    return np.array([int(text[i:i + 2], 16) for i in (1, 3, 5)], float)


def shade(colour, by):
    """Darker below 0, lighter above."""
    colour = tone(colour) if isinstance(colour, str) else colour
    return colour * (1 + by) if by < 0 else colour + (255 - colour) * by


class Sheet:
    """A picture in metres, from its lower left corner."""

    def __init__(self, width, height, density):
        self.density = density
        self.pixels = np.zeros((round(height * density), round(width * density), 4))
        self.left = 0.0

    def fill(self, x, y, width, height, colour, glow=0.0):
        d = self.density
        x, right = round((self.left + x) * d), round((self.left + x + width) * d)
        y, top = round(y * d), round((y + height) * d)
        self.pixels[max(0, y):top, max(0, x):right] = [*(tone(colour) if isinstance(colour, str) else colour), 255 * (1 - glow)]

    def write(self, name):
        png.write(FOLDER / f'{name}.png', np.round(np.clip(self.pixels, 0, 255)).astype(np.uint8)[::-1])


# ---------------------------------------------------------------- windows


def pane(s, x, y, width, height, lit=None):
    """Glass that lies behind the wall: dark where the wall throws its shade, light where the sky is in it."""
    if lit:
        s.fill(x, y, width, height, lit, 0.9)
        return
    s.fill(x, y, width, height, GLASS)
    s.fill(x, y + height * 0.62, width, height * 0.38, GLASS_LIGHT)
    s.fill(x, y + height - 0.125, width, 0.125, GLASS_DARK)
    s.fill(x, y, 0.0625, height, GLASS_DARK)


def window(s, x, y, width, height, wall, frame=WHITE, bars=1, sill=True, lit=None, night=False, chance=None):
    """With a frame, upright bars, and a sill that throws a shade on the wall."""
    if night:
        s.fill(x - 0.125, y - 0.125, width + 0.25, height + 0.25, shade(wall, -0.3))
        if lit:
            pane(s, x, y, width, height, lit)
        else:
            s.fill(x, y, width, height, shade(wall, -0.48))
            s.fill(x, y + height * 0.6, width, height * 0.4, shade(wall, -0.38))
        frame = shade(wall, -0.3)
    else:
        s.fill(x - 0.125, y - 0.125, width + 0.25, height + 0.25, frame)
        pane(s, x, y, width, height)
        if chance is not None and chance.random() < 0.28:  # somebody wants shade
            drawn = height * chance.choice((0.25, 0.5, 0.5, 0.75))
            s.fill(x, y + height - drawn, width, drawn, chance.choice((CREAM, '#F6D9A8', '#E9F0F6')))
            s.fill(x, y + height - drawn, width, 0.0625, '#C9B48C')
    for i in range(bars):
        s.fill(x + width * (i + 1) / (bars + 1) - 0.03125, y, 0.0625, height, frame)
    if sill:
        s.fill(x - 0.25, y - 0.25, width + 0.5, 0.125, shade(wall, 0.1 if night else 0.6))
        s.fill(x - 0.25, y - 0.375, width + 0.5, 0.125, shade(wall, -0.18))


def belt(s, y, width, wall, colour, height=0.25):
    s.fill(0, y, width, height, colour)
    s.fill(0, y - 0.125, width, 0.125, shade(wall, -0.16))


def awning(s, x, y, width, colour, height=0.625, stripe=0.25, glow=0.0):
    count = round(width / stripe)
    for i in range(count):
        paint = colour if i % 2 == 0 else WHITE
        s.fill(x + i * stripe, y, stripe, height, shade(paint, -0.45) if glow else paint)
        s.fill(x + i * stripe, y, stripe, 0.125, shade(paint, -0.55 if glow else -0.12))


# ---------------------------------------------------------------- fronts by day, four windows of 4 m wide and four floors high


def plain(s, wall, chance, shutters=None, flowers=False, awnings=None):
    """Tall windows between belts."""
    for floor in range(4):
        belt(s, floor * 4, 16, wall, shade(wall, 0.55))
        for i in range(4):
            x, y = i * 4 + 1.25, floor * 4 + 1.125
            window(s, x, y, 1.5, 2.0, wall, chance=chance)
            if shutters:
                for side in (x - 0.875, x + 1.625):
                    s.fill(side, y - 0.125, 0.75, 2.25, shutters)
                    for slat in range(1, 9, 2):
                        s.fill(side + 0.125, y - 0.125 + slat * 0.25, 0.5, 0.125, shade(shutters, -0.2))
            if flowers and chance.random() < 0.5:
                s.fill(x - 0.125, y - 0.25, 1.75, 0.25, '#A0623A')
                for k in range(7):
                    s.fill(x - 0.125 + k * 0.25, y, 0.25, chance.choice((0.125, 0.25)), chance.choice(('#58B548', '#9BD24F', SIGNAL, ROSE)))
            elif awnings and chance.random() < 0.3:
                awning(s, x - 0.25, y + 1.625, 2.0, awnings)


def ribbons(s, wall, chance, band):
    """Glass from side to side."""
    for floor in range(4):
        y = floor * 4 + 1.25
        s.fill(0, floor * 4, 16, 0.25, band)
        s.fill(0, y - 0.125, 16, 2.0, shade(wall, -0.22))
        pane(s, 0, y, 16, 1.75)
        for i in range(8):
            if chance.random() < 0.2:
                s.fill(i * 2, y + 0.75, 2, 1.0, CREAM)
            s.fill(i * 2, y, 0.125, 1.75, wall)


def squares(s, wall, chance):
    """Two small windows in each place."""
    for floor in range(4):
        for i in range(8):
            window(s, i * 2 + 0.4375, floor * 4 + 1.25, 1.125, 1.5, wall, frame=shade(wall, 0.75), bars=0, chance=chance)
        s.fill(0, floor * 4 + 0.25, 16, 0.125, shade(wall, -0.12))


def balconies(s, wall, chance, rail=INK):
    """Doors with rails before them."""
    for floor in range(4):
        for i in range(4):
            x, y = i * 4 + 1.0, floor * 4 + 0.375
            window(s, x, y, 2.0, 2.625, wall, bars=1, sill=False, chance=chance)
            if (i + floor) % 2 == 0:
                s.fill(x - 0.5, y - 0.375, 3.0, 0.25, shade(wall, 0.6))
                s.fill(x - 0.5, y - 0.5, 3.0, 0.125, shade(wall, -0.2))
                s.fill(x - 0.5, y + 0.875, 3.0, 0.125, rail)
                for k in range(13):
                    s.fill(x - 0.5 + k * 0.25 - (0.0625 if k == 12 else 0), y - 0.125, 0.0625, 1.0, rail)


def brick(s, wall, chance):
    """Old houses: some bricks are lighter, and stones lie above and below the windows."""
    for row in range(64):
        for _ in range(6):
            s.fill(chance.randrange(32) * 0.5 + (row % 2) * 0.25, row * 0.25, 0.5, 0.25, shade(wall, chance.choice((-0.08, 0.08, 0.14))))
    for floor in range(4):
        belt(s, floor * 4, 16, wall, CREAM, 0.1875)
        for i in range(4):
            x, y = i * 4 + 1.25, floor * 4 + 1.125
            s.fill(x - 0.25, y + 2.0, 2.0, 0.375, CREAM)
            s.fill(x + 0.5, y + 2.0, 0.5, 0.5, CREAM)
            window(s, x, y, 1.5, 2.0, wall, bars=1, chance=chance)
            s.fill(x - 0.125, y + 1.25, 1.75, 0.0625, WHITE)


def fronts_day():
    s = Sheet(128, 16, 16)
    walls = ['#F4D998', '#E58E6C', '#E9E6DE', '#86B8E2', '#E6AC45', '#3FAA9C', '#B55A42', '#E6A3B2']
    for i, wall in enumerate(walls):
        s.left, chance = i * 16, random.Random(i + 1)
        s.fill(0, 0, 16, 16, wall)
        (
            lambda: plain(s, wall, chance, awnings=SIGNAL),
            lambda: plain(s, wall, chance, shutters='#2E9C90'),
            lambda: ribbons(s, wall, chance, '#DCE4EE'),
            lambda: squares(s, wall, chance),
            lambda: balconies(s, wall, chance),
            lambda: plain(s, wall, chance, flowers=True),
            lambda: brick(s, wall, chance),
            lambda: balconies(s, wall, chance, WHITE),
        )[i]()
    s.write('front_day')


# ---------------------------------------------------------------- fronts by night, eight floors high


def fronts_night():
    """Somebody is always awake, and some have coloured lamps."""
    s = Sheet(128, 32, 16)
    walls = ['#3F4186', '#4A4392', '#353A78', '#57458F', '#6B4A86', '#3B4C8C', '#8A4E72', '#46508F']
    for i, wall in enumerate(walls):
        s.left, chance = i * 16, random.Random(i + 31)
        s.fill(0, 0, 16, 32, wall)
        wide, bars = ((1.5, 1), (1.0, 0), (16, 7), (1.125, 0), (2.0, 1), (1.5, 1), (1.5, 1), (16, 7))[i]
        for floor in range(8):
            y = floor * 4 + 1.125
            s.fill(0, floor * 4, 16, 0.1875, shade(wall, 0.1))
            if wide == 16:  # offices: whole floors are lit, or a part of one
                s.fill(0, y, 16, 1.75, shade(wall, -0.42))
                if chance.random() < 0.45:
                    first, count = chance.randrange(0, 6), chance.randrange(2, 9)
                    s.fill(first * 2, y, min(count, 8 - first) * 2, 1.75, LAMP if chance.random() < 0.75 else NEON_2, 0.85)
                for k in range(8):
                    s.fill(k * 2, y, 0.125, 1.75, shade(wall, -0.1))
                continue
            places = range(8) if wide < 1.5 else range(4)
            for k in places:
                step = 16 / len(places)
                lit = chance.choices((None, LAMP, '#FFC98A', NEON, NEON_2), (62, 24, 8, 3, 3))[0]
                x = k * step + (step - wide) / 2
                window(s, round(x * 16) / 16, y, wide, 1.875, wall, bars=bars, sill=wide >= 1.5, lit=lit, night=True)
                if lit and chance.random() < 0.3:  # curtains
                    s.fill(round(x * 16) / 16, y, 0.3125, 1.875, shade(lit, -0.35), 0.5)
    s.write('front_night')


# ---------------------------------------------------------------- old houses in the evening


def fronts_old():
    """Brick and plaster between belts of stone, with shutters. Behind most windows supper is ready."""
    s = Sheet(128, 16, 16)
    walls = ['#A34C50', '#C98674', '#8C4652', '#D2A27E', '#B45F4E', '#9A5A6A', '#C27A58', '#7E4658']
    stone, shutters = '#F0D2B0', ('#1F7A78', '#2E8F7E', '#1F7A78', '#8C4652', '#24506E', '#2E8F7E', '#1F7A78', '#C98A4E')
    for i, wall in enumerate(walls):
        s.left, chance = i * 16, random.Random(i + 151)
        s.fill(0, 0, 16, 16, wall)
        if i % 2 == 0:
            for _ in range(110):
                s.fill(chance.randrange(32) * 0.5, chance.randrange(64) * 0.25, 0.5, 0.25, shade(wall, chance.choice((-0.1, 0.07))))
        for floor in range(4):
            belt(s, floor * 4, 16, wall, shade(wall, 0.32) if i % 2 else shade(stone, -0.12), 0.1875)
            for k in range(4):
                x, y, lit = k * 4 + 1.25, floor * 4 + 1.0, chance.random() < 0.62
                s.fill(x - 0.125, y - 0.125, 1.75, 2.25, stone)
                s.fill(x + 0.125, y + 2.125, 1.25, 0.125, stone)
                s.fill(x, y, 1.5, 2.0, chance.choice((LAMP, LAMP, '#FFD58A')) if lit else '#3B3F5C', 0.9 if lit else 0)
                for corner in (x, x + 1.375):  # the arch
                    s.fill(corner, y + 1.875, 0.125, 0.125, stone)
                for bar in (x + 0.4375, x + 1.0):
                    s.fill(bar, y, 0.0625, 2.0, '#5A4450')
                s.fill(x, y + 1.3125, 1.5, 0.0625, '#5A4450')
                for side in (x - 0.875, x + 1.625):
                    s.fill(side, y - 0.125, 0.75, 2.125, shutters[i])
                    s.fill(side, y - 0.125, 0.75, 0.0625, shade(shutters[i], -0.3))
                    s.fill(side + 0.3125, y, 0.125, 1.875, shade(shutters[i], -0.18))
                s.fill(x - 0.25, y - 0.25, 2.0, 0.125, stone)
                s.fill(x - 0.25, y - 0.375, 2.0, 0.125, shade(wall, -0.25))
    s.write('front_old')


# ---------------------------------------------------------------- houses that are being built


def fronts_construction():
    s = Sheet(128, 16, 16)
    for i in range(8):
        s.left, chance = i * 16, random.Random(i + 61)
        s.fill(0, 0, 16, 16, '#56618A')
        for floor in range(4):
            y = floor * 4
            s.fill(0, y + 3.25, 16, 0.25, '#434C74')
            for k in range(4):
                kind = chance.choices(('open', 'brick', 'boards', 'net'), (4, 3, 1 + i % 3, 1 + (i + 1) % 3))[0]
                x = k * 4
                if kind == 'brick':
                    high = chance.choice((1.5, 2.5, 3.5))
                    s.fill(x, y, 4, high, '#D27E5C')
                    for row in range(int(high * 4)):
                        s.fill(x, y + row * 0.25, 4, 0.0625, '#B9694C')
                elif kind == 'boards':
                    s.fill(x, y, 4, 3.5, '#DDA05F')
                    for board in range(8):
                        s.fill(x + board * 0.5, y, 0.0625, 3.5, '#A8693F')
                elif kind == 'net':
                    s.fill(x, y, 4, 3.5, LAGOON if i % 2 else SIGNAL)
                    for fold in range(4):
                        s.fill(x + fold, y, 0.25, 3.5, shade(LAGOON if i % 2 else SIGNAL, -0.12))
                else:
                    s.fill(x, y + 1.0, 4, 0.125, YELLOW)
                    s.fill(x, y + 0.5, 4, 0.125, YELLOW)
                s.fill(x, y, 0.5, 4, '#B9C1D2')
                s.fill(x + 0.375, y, 0.125, 4, '#98A2B8')
            s.fill(0, y + 3.5, 16, 0.5, '#CDD4E0')
            s.fill(0, y + 3.5, 16, 0.125, '#A7B0C4')
    s.write('front_construction')


# ---------------------------------------------------------------- ground floors


def word(s, text, x, y, size, colour, glow=0.0):
    """Block letters around a middle."""
    rows = [LETTERS[letter].split() for letter in text]
    x -= sum(len(letter[0]) + 1 for letter in rows) * size / 2 - size / 2
    for letter in rows:
        for i, row in enumerate(letter):
            for k, dot in enumerate(row):
                if dot == '#':
                    s.fill(x + k * size, y + (4 - i) * size, size, size, colour, glow)
        x += (len(letter[0]) + 1) * size


def shops(night):
    s = Sheet(64, 4, 32)
    places = [
        ('CAFE', LAGOON, 'goods'), ('BIKES', SIGNAL, 'wheels'), ('', '#2E9C90', 'flat'), ('PIZZA', '#C9402A', 'goods'),
        ('BOOKS', '#3B4C9E', 'shelves'), ('', '#8A5A44', 'garage'), ('FLORA', '#3F8F4A', 'flowers'), ('', '#C96F53', 'flat'),
    ]
    wall = '#4B4690' if night else '#E4D8C2'  # the same for all, since they stand side by side in one house
    for i, (name, paint, kind) in enumerate(places):
        s.left, chance = i * 8, random.Random(i + 91)
        inside = (lambda colour: (colour, 0.85)) if night else (lambda colour: (colour, 0.0))
        s.fill(0, 0, 8, 4, wall)
        s.fill(0, 0, 8, 0.375, shade(wall, -0.28))
        s.fill(0, 3.8125, 8, 0.1875, shade(wall, 0.12 if night else 0.6))
        s.fill(0, 3.75, 8, 0.0625, shade(wall, -0.2))
        frame = shade(paint, -0.55) if night else paint
        if kind == 'flat':  # a door and two windows
            for x in (0.875, 5.625):
                if night:
                    window(s, x, 1.25, 1.5, 1.75, wall, lit=LAMP if x < 2 or i == 7 else None, night=True)
                else:
                    window(s, x, 1.25, 1.5, 1.75, wall, chance=chance)
            s.fill(3.125, 0, 1.75, 3.0, shade(wall, -0.35) if night else WHITE)
            s.fill(3.25, 0, 1.5, 2.4375, frame)
            for x in (3.4375, 4.125):
                s.fill(x, 0.3125, 0.4375, 0.75, shade(frame, -0.2))
                s.fill(x, 1.25, 0.4375, 1.0, shade(frame, -0.2))
            s.fill(3.25, 2.5, 1.5, 0.375, *inside(LAMP if night else GLASS_LIGHT))
            s.fill(4.5625, 1.0625, 0.125, 0.125, YELLOW)
            continue
        if kind == 'garage':
            s.fill(0.75, 0, 6.5, 3.125, shade(wall, -0.3) if night else WHITE)
            s.fill(1.0, 0, 6.0, 2.875, frame)
            for row in range(1, 6):
                s.fill(1.0, row * 0.5, 6.0, 0.0625, shade(frame, -0.25))
            for k in range(5):
                s.fill(1.3125 + k * 1.125, 2.125, 0.75, 0.3125, *inside(LAMP if night else GLASS_LIGHT))
            continue

        # a wide window, a glass door, and the name above both
        s.fill(0.25, 0.25, 7.5, 3.375, frame)
        glass = '#FFDFA0' if night else GLASS
        s.fill(0.5, 0.625, 4.75, 2.125, *inside(glass))
        s.fill(5.625, 0.25, 1.75, 2.5, *inside(glass))
        if not night:
            s.fill(0.5, 1.875, 4.75, 0.875, GLASS_LIGHT)
            s.fill(5.625, 1.875, 1.75, 0.875, GLASS_LIGHT)
            s.fill(0.5, 2.625, 4.75, 0.125, GLASS_DARK)
            s.fill(5.625, 2.625, 1.75, 0.125, GLASS_DARK)
        s.fill(2.8125, 0.625, 0.125, 2.125, frame)
        s.fill(6.4375, 0.25, 0.125, 2.5, frame)
        s.fill(6.25, 1.125, 0.0625, 0.5, YELLOW)
        things = {'goods': (CREAM, '#D99A5B', SIGNAL), 'shelves': (SIGNAL, LAGOON, YELLOW, '#3B4C9E', WHITE), 'flowers': (ROSE, SIGNAL, YELLOW, '#58B548'), 'wheels': (INK,)}[kind]
        for k in range(9 if kind != 'wheels' else 2):
            if kind == 'wheels':
                for x, y, w, h in ((0, 0.25, 0.125, 0.5), (0.875, 0.25, 0.125, 0.5), (0.25, 0, 0.5, 0.125), (0.25, 0.875, 0.5, 0.125), (0.125, 0.125, 0.125, 0.125), (0.75, 0.125, 0.125, 0.125), (0.125, 0.75, 0.125, 0.125), (0.75, 0.75, 0.125, 0.125), (0.4375, 0.4375, 0.125, 0.125)):
                    s.fill(0.9375 + k * 2.375 + x, 0.6875 + y, w, h, INK)
                continue
            x = 0.625 + k * 0.5 + (0.125 if k > 4 else 0)
            colour, high = chance.choice(things), chance.choice((0.25, 0.375, 0.5, 0.625))
            s.fill(x, 0.625, 0.375, high, shade(colour, -0.3) if night else colour, 0.3 if night else 0)
            if kind == 'shelves':
                s.fill(x, 1.5, 0.375, high * 0.75, shade(chance.choice(things), -0.3 if night else 0))
        if kind == 'shelves':
            s.fill(0.5, 1.4375, 4.75, 0.0625, shade(frame, -0.2))
        if kind in ('goods', 'flowers'):
            awning(s, 0.25, 2.3125, 7.5, {'goods': SIGNAL, 'flowers': LAGOON}[kind], 0.5, 0.375, glow=night)
        word(s, name, 4.0, 2.9375, 0.125, (NEON, NEON_2)[i % 2] if night else WHITE, 0.95 if night else 0)
    s.write('shops_night' if night else 'shops_day')


# ---------------------------------------------------------------- roofs


def roofs():
    s = Sheet(64, 16, 16)
    for i, paint in enumerate(('#D7DDE8', '#B7C3D6', '#E3A07C', '#EBEEF4')):
        s.left, chance = i * 16, random.Random(i + 121)
        s.fill(0, 0, 16, 16, paint)
        if i == 0:  # slabs
            for x in range(4):
                for y in range(4):
                    s.fill(x * 4, y * 4, 4, 4, shade(paint, chance.choice((-0.03, 0, 0.15))))
            for k in range(4):
                s.fill(k * 4, 0, 0.125, 16, shade(paint, -0.13))
                s.fill(0, k * 4, 16, 0.125, shade(paint, -0.13))
        elif i == 1:  # felt, mended
            for k in range(16):
                s.fill(k, 0, 0.0625, 16, shade(paint, -0.12))
            for _ in range(7):
                s.fill(chance.randrange(14), chance.randrange(14), chance.choice((1, 2)), chance.choice((1, 2, 3)), shade(paint, chance.choice((-0.09, 0.22))))
        elif i == 2:  # a terrace
            for x in range(16):
                for y in range(16):
                    s.fill(x, y, 0.9375, 0.9375, shade(paint, (0.0, 0.1)[(x + y) % 2]))
        else:  # power from the sun
            for x in (1, 9):
                for y in (2, 7, 12):
                    s.fill(x + 0.25, y - 0.25, 6, 3, shade(paint, -0.2))
                    s.fill(x, y, 6, 3, '#2C4C8C')
                    for k in range(1, 6):
                        s.fill(x + k, y, 0.0625, 3, '#6F93CF')
                    s.fill(x, y + 1.5, 6, 0.0625, '#6F93CF')
    s.write('roofs')


if __name__ == '__main__':
    fronts_day()
    fronts_night()
    fronts_old()
    fronts_construction()
    shops(night=False)
    shops(night=True)
    roofs()
