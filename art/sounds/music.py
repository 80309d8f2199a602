"""
The tunes of the menu and of the four lands. All of them begin with the same four notes, the game's own call: from below up to the
third of the scale, in the sunshine of a major key or in the shade of a minor one. Each has an intro, a theme that comes back in other
hands, a second thought, and a break in which the drummer rests his arms.
"""
import sys
from concurrent.futures import ProcessPoolExecutor

from instruments import (
    accordion, bass, bass_guitar, contrabass, fiddle, flute, glockenspiel, guitar, horn, keys, lead, marimba, music_box, pad, strings, twang, ukulele)
from synth import save
from tune import Tune

LEVEL = -20


def until(bars, pattern, fill):
    """A bar's pattern again and again, and in the last one a fill that leads on to what follows."""
    return pattern * (bars - 1) + fill


def menu():
    """Morning in the garage: ukulele, marimba and a little flute."""
    opening = "F Dm Gm C7"
    chords = "F Dm Bb C F Dm Gm,C7 F"
    bridge = "Bb C Am Dm Gm Bb C C7"
    rest = "Dm Bb F C Dm Bb Gm C7"
    theme = """C4 F4 G4 A4:1 C5 A4:1 | G4 A4 G4 F4:1.5 D4:1 | C4 F4 G4 A4:1 C5 D5:1 | C5:2 A4:1 G4:1 |
               C4 F4 G4 A4:1 C5 A4:1 | A4 G4 F4 D4:1 F4 A4:1 | Bb4 A4 G4 D5 C5 Bb4 G4 E4 | F4:3 -:1"""
    second = """D5:1.5 C5 Bb4 A4 F4:1 | G4:1.5 A4 Bb4 A4 G4:1 | C5:1.5 D5 C5 A4 E4:1 | F4:2 - A4 D5:1 |
                Bb4:1.5 A4 G4 A4 Bb4:1 | D5:1.5 C5 Bb4 C5 D5:1 | E5:1.5 D5 C5:1 G4:1 | C5:1 Bb4 A4 G4 E4 D4 E4"""
    slow = "A4:2 F4:1 A4:1 | D5:3 C5:1 | A4:2 C5:1 A4:1 | G4:3 -:1 | A4:2 F4:1 A4:1 | D5:2 F5:1 D5:1 | Bb4:1 A4:1 G4:1 D5:1 | C5:2 Bb4:1 G4:1"
    below = """- A3 - A3 - A3 - C4 | - F3 - A3 - F3 - A3 | - A3 - A3 - A3 - C4 | - G3 - C4 - E4 - C4 |
               - A3 - A3 - A3 - C4 | - F3 - A3 - D4 - A3 | - Bb3 - D4 - C4 - Bb3 | - A3 - C4 A3:1 -:1"""
    drops = "F4 A4 C5 A4 F4 A4 C5 A4 | F4 A4 D5 A4 F4 A4 D5 A4 | G4 Bb4 D5 Bb4 G4 Bb4 D5 Bb4 | G4 Bb4 C5 E5 -:2"
    rain = """D4 F4 A4 F4 D4 F4 A4 F4 | D4 F4 Bb4 F4 D4 F4 Bb4 F4 | C4 F4 A4 F4 C4 F4 A4 F4 | C4 E4 G4 E4 C4 E4 G4 E4 |
              D4 F4 A4 F4 D4 F4 A4 F4 | D4 F4 Bb4 F4 D4 F4 Bb4 F4 | D4 G4 Bb4 G4 D4 G4 Bb4 G4 | E4 G4 Bb4 G4 E4 G4 C5 Bb4"""
    tune = Tune(104, 44, swing=0.5)
    tune.melody(0, drops, marimba, 0.24, 0.3, octave=1, ring=2)
    tune.melody(4, theme, flute, 0.20, 0.1, octave=1)
    tune.melody(12, theme, marimba, 0.46, -0.15, octave=1, ring=2)
    tune.melody(12, theme, flute, 0.16, 0.2, octave=1)
    tune.melody(20, second, keys, 0.34, 0.15)
    tune.melody(20, second, glockenspiel, 0.12, -0.3, octave=1, ring=3)
    tune.melody(28, slow, fiddle, 0.19, 0.05, 0.35)
    tune.melody(28, rain, keys, 0.15, -0.35, 0.3, ring=1.6)
    tune.melody(36, theme, flute, 0.21, 0.1, octave=1)
    tune.melody(36, theme, horn, 0.2, -0.2)
    for bar, harmony in ((0, opening), (4, chords), (12, chords), (20, bridge), (36, chords)):
        bars = len(harmony.split())
        tune.strum(bar, harmony, "D---d-u---u-D-u-", 0.5, -0.35, ukulele, 62)
        tune.drums(bar, bars, shaker="x.X.x.X.x.X.x.X.")
        if bar:
            tune.bassline(bar, harmony, "1-----1-5---1-5-", contrabass, 0.33)
            tune.drums(bar, bars, kick="X-----x-X-------" * 3 + "X-----x-X---x-x-")
    for bar in (12, 36):
        tune.melody(bar, below, marimba, 0.26, 0.4, octave=1, ring=1.5)
        tune.drums(bar, 8, clap="----X-------X---" * 7 + "----X-------X-X-", tambourine="--x---x---x---x-")
    tune.drums(0, 4, rim="------------x---" * 3 + "----x--x--x-X-X-")
    tune.comp(20, bridge, strings, "X---------------", 0.32, 0, 0.3)
    tune.drums(20, 8, rim="----x--x----x---")
    tune.comp(28, rest, strings, "X---------------", 0.36, 0, 0.35)
    tune.bassline(28, rest, "1-----------5---", contrabass, 0.3)
    tune.drums(28, 8, shaker="..x...x...x...x.", snare="--------x-------", tom="-" * 112 + "--------x-x-X-X-")
    for bar in (12, 36):
        tune.drums(bar, 1, cymbal="X---------------")
    return tune.finish(((0, -3), (4, -1), (12, 0), (20, -1.5), (28, -4), (36, 1)), 1.5)


def mountain():
    """A run down green slopes, with accordion and fiddle."""
    opening = "D G A D"
    chords = "D D G D Bm G A A"
    ending = "D D G D Bm G A D"
    bridge = "G D Em Bm G D Em,A D"
    rest = "Bm A G D Bm A G A"
    last = "G D Em,A A"
    start = """A3 D4 E4 F#4 A4 F#4 E4 D4 | F#4:1 E4 D4 A3:1 -:1 | B3 D4 E4 G4 B4 G4 F#4 E4 | F#4:1.5 E4 D4:2 |
               F#4 F#4 G4 A4:1 F#4 E4 D4 | G4 G4 A4 B4:1 A4 G4 E4 |"""
    theme = start + " A4:1 G4 F#4 E4:1 C#4:1 | E4 F#4 E4 C#4 A3:1 -:1"
    close = start + " E4 F#4 G4 A4 E4 F#4 E4 C#4 | D4:3 -:1"
    second = """B4:1.5 A4 G4:1 D4:1 | A4:1.5 G4 F#4:1 D4:1 | G4 F#4 E4 G4 B4:1 G4:1 | F#4:2 -:1 F#4 A4 |
                B4:1.5 C#5 D5:1 B4:1 | A4:1.5 B4 A4:1 F#4:1 | G4 F#4 E4 B4 A4 G4 E4 C#4 | D4:3 -:1"""
    valley = "F#4:3 D4:1 | E4:3 C#4:1 | D4:3 B3:1 | F#4:4 | B4:3 F#4:1 | A4:3 E4:1 | G4:2 F#4:1 G4:1 | A4:3 -:1"
    brook = """B4 D5 F#5 D5 B4 D5 F#5 D5 | A4 C#5 E5 C#5 A4 C#5 E5 C#5 | G4 B4 D5 B4 G4 B4 D5 B4 | A4 D5 F#5 D5 A4 D5 F#5 D5 |
               B4 D5 F#5 D5 B4 D5 F#5 D5 | A4 C#5 E5 C#5 A4 C#5 E5 C#5 | G4 B4 D5 B4 G4 B4 D5 B4 | A4 C#5 E5 C#5 A4 C#5 E5 G5"""
    asks = "B4 A4 B4 D5:1.5 -:1 | A4 F#4 A4 D5:1.5 -:1 | B4 G4 E4 G4 A4 E4 C#4 E4 | A4:2 -:2"
    answers = "-:3 B4 D5 | -:3 A4 F#4 | -:4 | -:2 A4 G4 F#4 E4"
    tune = Tune(118, 48, swing=0.25)
    tune.melody(0, "D4:4 | D4:4 | E4:4 | F#4:2 A4 F#4 E4 D4", accordion, 0.22, 0.2, octave=0, ring=1)
    tune.melody(4, theme, accordion, 0.4, 0.15, octave=1, ring=0.95)
    tune.melody(12, close, fiddle, 0.3, -0.15, octave=1)
    tune.melody(12, close, accordion, 0.16, 0.25, ring=0.95)
    tune.melody(20, second, flute, 0.19, 0.1, octave=1)
    tune.melody(28, valley, fiddle, 0.22, 0.1)
    tune.melody(28, brook, marimba, 0.24, -0.35, ring=2)
    tune.melody(36, close, accordion, 0.27, 0.2, octave=1, ring=0.95)
    tune.melody(36, close, fiddle, 0.26, -0.2)
    tune.melody(44, asks, accordion, 0.34, 0.25, octave=1, ring=0.95)
    tune.melody(44, answers, fiddle, 0.26, -0.25, octave=1)
    for bar, harmony in ((0, opening), (4, chords), (12, ending), (20, bridge), (36, ending), (44, last)):
        bars = len(harmony.split())
        tune.strum(bar, harmony, "D---d-u-D-u-d-u-", 0.46, -0.4, guitar, 55)
        tune.drums(bar, bars, tambourine="x-x-x-x-x-x-x-x-")
        if bar:
            tune.comp(bar, harmony, accordion, "--x---x---x---x-", 0.6, 0.45, 0.15, 62, 0.6)
            tune.bassline(bar, harmony, "1---5---1---5-3-", bass_guitar, 0.3)
            tune.drums(bar, bars, kick="X-------X-----x-", snare=until(bars, "----X--.-.--X--.", "----X--.x.x.X.xx"))
    tune.drums(0, 4, kick="X---X---X---X---", snare="-" * 56 + "x.xx.xXX")
    tune.strum(28, rest, "D-------u---d-u-", 0.4, -0.4, guitar, 55)
    tune.bassline(28, rest, "1-------5---8---", bass_guitar, 0.31)
    tune.comp(28, rest, strings, "X---------------", 0.32, 0, 0.3)
    tune.drums(28, 8, kick="X---------x-----", shaker="x.x.X.x.x.x.X.x.", snare="-" * 120 + "x.x.xxXX")
    for bar in (12, 36):
        tune.drums(bar, 1, cymbal="X---------------")
    return tune.finish(((0, -3), (4, -1), (12, 0), (20, -1), (28, -4), (36, 1), (44, -1)), 1.4)


def canyon():
    """Heat, dust and a guitar that has seen things."""
    opening = "Em Em D Em"
    chords = "Em Em C D Em G Am,B7 Em"
    bridge = "Am Em D G C Am B7 B7"
    ride = "Em Em G A Em Em C B7"
    theme = """B3 E4 F#4 G4:1.5 F#4:1 | E4:1 D4 E4:1.5 -:1 | C4 E4 G4 A4:1.5 G4:1 | F#4:1 E4 F#4:1.5 D4:1 |
               B3 E4 F#4 G4:1.5 B4:1 | D5:1 B4 G4:1.5 A4:1 | C5 B4 A4:1 B4 A4 F#4 D#4 | E4:3 -:1"""
    second = """E5:1.5 D5 C5:1 A4:1 | B4:1.5 A4 G4:1 E4:1 | F#4 G4 A4:1 D5:1 A4:1 | B4:3 -:1 |
                E5:1.5 D5 C5:1 G4:1 | C5:1.5 B4 A4:1 E4:1 | D#4 F#4 A4 B4:1 A4 F#4:1 | B4:1 A4 F#4 D#4:1 -:1"""
    riff = """E3 E3 G3 E3 A3 G3 E3 D3 | E3 E3 G3 E3 B3 A3 G3 E3 | G3 G3 B3 G3 D4 B3 G3 F#3 | A3 A3 C#4 A3 E4 C#4 A3 G3 |
              E3 E3 G3 E3 A3 G3 E3 D3 | E3 E3 G3 E3 B3 A3 G3 E3 | C3 C3 E3 G3 C4 G3 E3 C3 | B3 A3 F#3 D#3 B3:1 -:1"""
    far = "-:4 | B4:1.5 D5 B4:2 | -:4 | E5:1.5 D5 C#5:2 | -:4 | B4:1.5 D5 E5:2 | -:2 G4:1 C5:1 | B4:3 -:1"
    tune = Tune(112, 44, swing=0.4)
    tune.melody(0, "E3:1.5 G3 E3:2 | E3:1.5 G3 B3:2 | D3:1.5 F#3 A3:2 | E3:2 -:2", twang, 0.6, 0.1, ring=1.8)
    tune.melody(4, theme, twang, 1.0, 0.1, ring=1.6)
    tune.melody(12, theme, flute, 0.26, 0.1, octave=1)
    tune.melody(12, theme, twang, 0.28, -0.3, octave=-1, ring=1.3)
    tune.melody(20, second, twang, 0.8, 0.1, ring=1.6)
    tune.melody(28, riff, twang, 0.62, -0.1, ring=1.1)
    tune.melody(28, far, flute, 0.13, 0.3, 0.5, octave=1)
    tune.melody(36, theme, flute, 0.25, 0.15, octave=1)
    tune.melody(36, theme, horn, 0.2, -0.2)
    for bar, harmony in ((4, chords), (12, chords), (20, bridge), (28, ride), (36, chords)):
        tune.strum(bar, harmony, "d---D-u-d-u-D-u-", 0.4, -0.4, guitar, 52)
        tune.bassline(bar, harmony, "1-----1-5-----5-", bass_guitar, 0.31)
        tune.drums(bar, 8, kick="X-----x-X-x-----", rim=until(8, "----X-------X--x", "----X--x--x-X-xx"), shaker="x.X.x.X.x.X.x.X.")
    tune.strum(0, opening, "D-----------d-u-", 0.4, -0.4, guitar, 52)
    tune.drums(0, 4, tom="X-----x---------" * 3 + "X-----x-x-x-X-X-", shaker="..x...x...x...x.")
    tune.comp(20, bridge, strings, "X---------------", 0.32, 0, 0.3, 57)
    tune.drums(28, 8, tom="x-----x-x---X-x-", clap="----X-------X---")
    tune.drums(36, 8, tambourine="--x---x---x---x-")
    for bar in (12, 36):
        tune.drums(bar, 1, cymbal="X---------------")
    return tune.finish(((0, -1), (4, -1), (12, 0), (20, -1), (28, -2.5), (36, 1)), 2.0)


def snow():
    """First tracks at dusk: a music box over slow, warm chords."""
    opening = "Ebmaj7 Cm7 Abmaj7 Bb"
    chords = "Ebmaj7 Cm7 Abmaj7 Bb Ebmaj7 Gm7 Abmaj7 Bb"
    bridge = "Abmaj7 Bb Gm7 Cm7 Abmaj7 Bb Cm7 Bb"
    rest = "Cm7 Gm7 Abmaj7 Bb"
    theme = """Bb3 Eb4 F4 G4:1.5 Bb4:1 | G4:1.5 F4 Eb4:2 | C4 Eb4 F4 G4:1.5 C5:1 | Bb4:2 F4:2 |
               Bb3 Eb4 F4 G4:1.5 D5:1 | D5 C5 Bb4 G4:2.5 | C5 Bb4 G4 Eb4:1.5 F4:1 | F4:3 -:1"""
    second = """Eb5:2 C5:1 G4:1 | D5:2 Bb4:1 F4:1 | Bb4:1.5 C5 D5:1 G4:1 | Eb5:2.5 D5 C5 Bb4 |
                C5:1.5 Bb4 G4:1 Eb4:1 | D5:1.5 C5 Bb4:1 F4:1 | G4 Bb4 C5 Eb5:1.5 D5:1 | D5:2 Bb4:1 -:1"""
    flakes = """G5 D5 Bb4 D5 G5 D5 Bb4 D5 | G5 Eb5 Bb4 Eb5 G5 Eb5 Bb4 Eb5 | G5 Eb5 C5 Eb5 G5 Eb5 C5 Eb5 | F5 D5 Bb4 D5 F5 D5 Bb4 D5 |"""
    more = """ G5 D5 Bb4 D5 G5 D5 Bb4 D5 | F5 D5 Bb4 D5 F5 D5 Bb4 D5 | G5 Eb5 C5 Eb5 G5 Eb5 C5 Eb5 | F5 D5 Bb4 D5 F5 D5 Bb4 D5"""
    tune = Tune(100, 40, kit=40)
    tune.melody(0, flakes[:-1], marimba, 0.17, 0.35, 0.4, ring=2)
    tune.melody(4, theme, music_box, 0.46, 0.1, 0.4, octave=1, ring=3)
    tune.melody(12, theme, music_box, 0.18, 0.2, 0.4, octave=1, ring=3)
    tune.melody(12, theme, fiddle, 0.23, -0.1, 0.4)
    tune.melody(20, second, horn, 0.36, 0.05, 0.35)
    tune.melody(28, "G4:3 Eb4:1 | D4:3 F4:1 | Eb4:2 G4:1 C5:1 | Bb4:3 -:1", flute, 0.15, 0.15, 0.5, octave=1)
    tune.melody(28, "C4 Eb4 G4 Bb4 C5:2 | Bb3 D4 F4 G4 Bb4:2 | C4 Eb4 G4 Ab4 C5:2 | Bb3 D4 F4 Bb4 D5:2", keys, 0.24, -0.3, 0.4, ring=1.8)
    tune.melody(32, theme, flute, 0.2, 0.1, 0.4, octave=1)
    tune.melody(32, theme, keys, 0.26, -0.15, 0.3)
    for bar, harmony in ((0, opening), (4, chords), (12, chords), (20, bridge), (28, rest), (32, chords)):
        bars = len(harmony.split())
        tune.comp(bar, harmony, strings, "X---------------", 0.4, 0, 0.35, 58)
        if bar in (0, 28):
            tune.drums(bar, bars, shaker="..x...x...x...x.", tom="-" * 56 + "x-x-x-X-")
            continue
        tune.comp(bar, harmony, keys, "x-----x---x-----", 0.3, -0.3, 0.25, 62, 1.3)
        tune.bassline(bar, harmony, "1---------1-5---", contrabass, 0.33)
        tune.drums(bar, 8, kick="X---------x-----", snare=until(8, "--------X-------", "--------X---x-x-"), shaker="x.x.x.x.x.x.x.x.")
    tune.bassline(28, rest, "1---------------", contrabass, 0.3)
    for bar in (12, 32):
        tune.melody(bar, flakes + more, marimba, 0.14, 0.45, 0.35, ring=2)
        tune.drums(bar, 8, tambourine="----x-------x---", kick="------x---------")
    return tune.finish(((0, -3), (4, -1.5), (12, 0), (20, -0.5), (28, -4), (32, 1)), 2.6, 0.4)


def city():
    """Neon over wet roads, and a road that never ends."""
    opening = "F#m D A E"
    chords = "F#m D A E F#m D A E"
    bridge = "D E F#m A D E F#m C#7"
    night = "F#m F#m D D A A E E"
    last = "D E F#m C#7"
    theme = """C#4 F#4 G#4 A4:1.5 C#5:1 | A4:1.5 F#4 D4:1 F#4:1 | E4 A4 B4 C#5:1.5 E5:1 | B4:2.5 A4 G#4:1 |
               C#4 F#4 G#4 A4:1.5 C#5:1 | D5:1.5 C#5 A4:1 F#4:1 | E4 A4 B4 C#5:1.5 B4:1 | G#4:3 -:1"""
    second = """F#5:1 E5 D5:1.5 A4:1 | E5:1 D5 B4:1.5 G#4:1 | C#5:1 B4 A4:1.5 F#4:1 | E4 A4 C#5:1 E5:2 |
                F#5:1 E5 D5:1.5 F#5:1 | G#5:1 F#5 E5:1.5 B4:1 | F#5:1.5 E5 C#5:1 A4:1 | G#4:1 F4 G#4 B4:1 -:1"""
    lights = {"F#m": "F#4 A4 C#5 A4 F#5 C#5 A4 C#5", "D": "F#4 A4 D5 A4 F#5 D5 A4 D5", "A": "E4 A4 C#5 A4 E5 C#5 A4 C#5",
              "E": "E4 G#4 B4 G#4 E5 B4 G#4 B4", "C#7": "F4 G#4 B4 G#4 F5 B4 G#4 B4"}
    tune = Tune(120, 48, kit=24)
    tune.sing(4, theme, lead, 0.36, 0.05)
    tune.sing(12, theme, lead, 0.34, 0.1)
    tune.melody(12, theme, glockenspiel, 0.14, -0.3, 0.4, octave=1, ring=2)
    tune.sing(20, second, lead, 0.34, 0.05)
    tune.melody(28, "C#5:4 | A4:4 | F#4:4 | A4:4 | C#5:4 | E5:4 | B4:4 | G#4:3 -:1", keys, 0.42, 0.2, 0.4)
    tune.sing(36, second, lead, 0.34, 0.05)
    tune.melody(36, second, horn, 0.13, -0.25, octave=-1)
    tune.melody(44, "A4:1.5 F#4 D4:2 | B4:1.5 G#4 E4:2 | C#5:1.5 A4 F#4:2 | G#4:2 -:2", keys, 0.36, 0.2, 0.4)
    for bar, harmony in ((0, opening), (4, chords), (12, chords), (20, bridge), (28, night), (36, bridge), (44, last)):
        bars = len(harmony.split())
        tune.melody(bar, " | ".join(lights[name] for name in harmony.split()), keys, 0.15, -0.4, 0.3, ring=0.9)
        tune.comp(bar, harmony, pad, "X---------------", 0.3, 0, 0.3, 57)
        if bar:
            tune.bassline(bar, harmony, "1-1-1-1-1-1-1-8-", bass, 0.28)
        if bar not in (0, 28, 44):
            tune.drums(bar, 8, kick="X---X---X---X---", clap=until(8, "----X-------X---", "----X-------X-xX"), open="--x---x---x---x-")
            tune.drums(bar, 8, 1.7, hat="x.X.x.X.x.X.x.X.")
    tune.drums(0, 4, kick="X---X---X---X---", hat="-" * 32 + "..x...x...x...x.x.x.x.x.x.xxxxXX")
    tune.drums(28, 8, kick="X-------X-------", hat="..x...x...x...x.", rim="---x--x----x----", snare="-" * 120 + "..xxxxXX")
    tune.drums(44, 4, kick="X-------X-------", hat="..x...x...x...x.", tom="-" * 56 + "x-x-X-X-")
    for bar in (12, 36):
        tune.drums(bar, 1, cymbal="X---------------")
    return tune.finish(((0, -3), (4, -1), (12, 0), (20, 0), (28, -4), (36, 1), (44, -3)), 2.2, 0.45)


TUNES = [menu, mountain, canyon, snow, city]


def make(tune):
    save(f"music/{tune.__name__}", tune(), LEVEL, quality=1, rate=32000)


if __name__ == "__main__":
    with ProcessPoolExecutor() as workers:
        list(workers.map(make, [tune for tune in TUNES if tune.__name__ in sys.argv[1:] or len(sys.argv) == 1]))
