"""Draws the flags that players can show, named by the codes of their countries. "xx" is for nowhere and everywhere."""
import math

from canvas import Canvas

WIDTH, HEIGHT = 96, 64
WIDE = WIDTH / HEIGHT

# Colours from the top down; a number before one makes its stripe so many times as wide.
ACROSS = {
    'am': '#D90012 #0033A0 #F2A800', 'at': '#ED2939 #FFFFFF #ED2939', 'bg': '#FFFFFF #00966E #D62612', 'co': '2#FCD116 #003893 #CE1126',
    'de': '#1A1A1A #DD0000 #FFCE00', 'ee': '#0072CE #1A1A1A #FFFFFF', 'ga': '#009E60 #FCD116 #3A75C4', 'hu': '#CE2939 #FFFFFF #477050',
    'id': '#E70011 #FFFFFF', 'lt': '#FDB913 #006A44 #C1272D', 'lu': '#ED2939 #FFFFFF #00A1DE', 'lv': '2#9E3039 #FFFFFF 2#9E3039',
    'mu': '#EA2839 #1A206D #FFD500 #00A551', 'nl': '#AE1C28 #FFFFFF #21468B', 'pl': '#FFFFFF #DC143C', 'ru': '#FFFFFF #0039A6 #D52B1E',
    'sl': '#1EB53A #FFFFFF #0072C6', 'th': '#A51931 #F4F5F8 2#2D2A4A #F4F5F8 #A51931', 'ua': '#0057B7 #FFD700', 'es': '#AA151B 2#F1BF00 #AA151B',
    'ar': '#74ACDF #FFFFFF #74ACDF', 'in': '#FF9933 #FFFFFF #138808', 'cr': '#002B7F #FFFFFF 2#CE1126 #FFFFFF #002B7F',
}

# From left to right.
UPRIGHT = {
    'be': '#1A1A1A #FAE042 #ED2939', 'ci': '#F77F00 #FFFFFF #009E60', 'fr': '#002395 #FFFFFF #ED2939', 'gn': '#CE1126 #FCD116 #009460',
    'ie': '#169B62 #FFFFFF #FF883E', 'it': '#009246 #FFFFFF #CE2B37', 'ml': '#14B53A #FCD116 #CE1126', 'ng': '#008751 #FFFFFF #008751',
    'pe': '#D91023 #FFFFFF #D91023', 'ro': '#002B7F #FCD116 #CE1126', 'pt': '2#006600 3#FF0000',
}

# Ground, cross, and a second cross within it.
NORDIC = {
    'dk': ('#C8102E', '#FFFFFF', None), 'fi': ('#FFFFFF', '#003580', None), 'is': ('#02529C', '#FFFFFF', '#DC1E35'),
    'no': ('#BA0C2F', '#FFFFFF', '#00205B'), 'se': ('#006AA7', '#FECC00', None),
}


def stripes(flag, text, upright):
    parts = [(int(part.split('#')[0] or 1), '#' + part.split('#')[1]) for part in text.split()]
    whole, at = sum(share for share, _ in parts), 0
    for share, colour in parts:
        begin, end = at / whole, (at + share) / whole
        flag.fill(flag.box(begin * WIDE, 0, end * WIDE, 1) if upright else flag.box(0, begin, WIDE, end), colour)
        at += share


def cross(flag, x, thick, colour):
    flag.fill(flag.box(x - thick / 2, 0, x + thick / 2, 1), colour)
    flag.fill(flag.box(0, 0.5 - thick / 2, WIDE, 0.5 + thick / 2), colour)


def nordic(flag, ground, first, second):
    flag.fill(flag.box(0, 0, WIDE, 1), ground)
    cross(flag, 0.54, 0.25 if second else 0.22, first)
    if second:
        cross(flag, 0.54, 0.12, second)


def nowhere(flag):
    flag.fill(flag.box(0, 0, WIDE, 1), '#FFFFFF')
    for row in range(4):
        for column in range(6):
            if (row + column) % 2:
                flag.fill(flag.box(column / 4, row / 4, (column + 1) / 4, (row + 1) / 4), '#1A1A1A')


def britain(flag):
    flag.fill(flag.box(0, 0, WIDE, 1), '#012169')
    for width, colour in ((0.2, '#FFFFFF'), (0.07, '#C8102E')):
        for way in ((0, 0, WIDE, 1), (0, 1, WIDE, 0)):
            flag.fill(flag.band(*way, width), colour)
    cross(flag, WIDE / 2, 0.33, '#FFFFFF')
    cross(flag, WIDE / 2, 0.2, '#C8102E')


def states(flag):
    for i in range(13):
        flag.fill(flag.box(0, i / 13, WIDE, (i + 1) / 13), '#B22234' if i % 2 == 0 else '#FFFFFF')
    flag.fill(flag.box(0, 0, 0.62, 7 / 13), '#3C3B6E')
    for row in range(5):
        for column in range(6 - row % 2):
            flag.fill(flag.star(0.07 + 0.096 * column + 0.048 * (row % 2), 0.06 + 0.105 * row, 0.032), '#FFFFFF')


def disc(flag, ground, colour, x=WIDE / 2, radius=0.3):
    flag.fill(flag.box(0, 0, WIDE, 1), ground)
    flag.fill(flag.disc(x, 0.5, radius), colour)


def brazil(flag):
    flag.fill(flag.box(0, 0, WIDE, 1), '#009C3B')
    flag.fill(flag.polygon([(0.12, 0.5), (0.75, 0.1), (1.38, 0.5), (0.75, 0.9)]), '#FFDF00')
    flag.fill(flag.disc(0.75, 0.5, 0.24), '#002776')
    flag.fill(flag.disc(0.75, 0.5, 0.24) & flag.disc(0.62, 1.0, 0.58) & ~flag.disc(0.62, 1.0, 0.52), '#FFFFFF')


def china(flag):
    flag.fill(flag.box(0, 0, WIDE, 1), '#DE2910')
    flag.fill(flag.star(0.25, 0.26, 0.15), '#FFDE00')
    for x, y in ((0.5, 0.1), (0.6, 0.2), (0.6, 0.35), (0.5, 0.45)):
        flag.fill(flag.star(x, y, 0.05, math.atan2(0.25 - x, y - 0.26)), '#FFDE00')


def turkey(flag):
    flag.fill(flag.box(0, 0, WIDE, 1), '#E30A17')
    flag.fill(flag.disc(0.5, 0.5, 0.25) & ~flag.disc(0.5625, 0.5, 0.2), '#FFFFFF')
    flag.fill(flag.star(0.79, 0.5, 0.125, -math.pi / 2), '#FFFFFF')


def greece(flag):
    for i in range(9):
        flag.fill(flag.box(0, i / 9, WIDE, (i + 1) / 9), '#0D5EAF' if i % 2 == 0 else '#FFFFFF')
    flag.fill(flag.box(0, 0, 5 / 9, 5 / 9), '#0D5EAF')
    flag.fill(flag.box(2 / 9, 0, 3 / 9, 5 / 9) | flag.box(0, 2 / 9, 5 / 9, 3 / 9), '#FFFFFF')


def czechia(flag):
    stripes(flag, '#FFFFFF #D7141A', upright=False)
    flag.fill(flag.polygon([(0, 0), (0.75, 0.5), (0, 1)]), '#11457E')


def switzerland(flag):
    flag.fill(flag.box(0, 0, WIDE, 1), '#DA291C')
    flag.fill(flag.box(0.65, 0.2, 0.85, 0.8) | flag.box(0.45, 0.4, 1.05, 0.6), '#FFFFFF')


def vietnam(flag):
    flag.fill(flag.box(0, 0, WIDE, 1), '#DA251D')
    flag.fill(flag.star(0.75, 0.52, 0.3), '#FFFF00')


def india(flag):
    flag.fill(flag.disc(0.75, 0.5, 0.14) & ~flag.disc(0.75, 0.5, 0.115), '#000080')
    for i in range(12):
        angle = math.pi * i / 12
        spoke = flag.band(0.75, 0.5, 0.75 + math.cos(angle), 0.5 + math.sin(angle), 0.01)
        flag.fill(spoke & flag.disc(0.75, 0.5, 0.12), '#000080')


OTHERS = {
    'xx': nowhere, 'gb': britain, 'us': states, 'br': brazil, 'cn': china, 'tr': turkey, 'gr': greece, 'cz': czechia, 'ch': switzerland, 'vn': vietnam,
    'jp': lambda flag: disc(flag, '#FFFFFF', '#BC002D'), 'bd': lambda flag: disc(flag, '#006A4E', '#F42A41', 0.67),
    'pw': lambda flag: disc(flag, '#4AADD6', '#FFDE00', 0.67),
}

# What lies on top of stripes.
EMBLEMS = {
    'ar': lambda flag: flag.fill(flag.star(0.75, 0.5, 0.12, points=16, waist=0.6), '#F6B40E'), 'in': india,
    'pt': lambda flag: (flag.fill(flag.disc(0.6, 0.5, 0.17), '#FFE900'), flag.fill(flag.disc(0.6, 0.5, 0.11), '#FFFFFF')),
}


def draw(code):
    flag = Canvas(WIDTH, HEIGHT)
    if code in ACROSS or code in UPRIGHT:
        stripes(flag, ACROSS.get(code) or UPRIGHT[code], code in UPRIGHT)
    elif code in NORDIC:
        nordic(flag, *NORDIC[code])
    else:
        OTHERS[code](flag)
    if code in EMBLEMS:
        EMBLEMS[code](flag)
    flag.save(f'flags/{code}')


if __name__ == '__main__':
    for each in (*ACROSS, *UPRIGHT, *NORDIC, *OTHERS):
        draw(each)
