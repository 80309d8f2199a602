"""
The tunes of the menu and of the four lands. All of them begin with the same four notes, the game's own call: from below up to the
third of the scale, in the sunshine of a major key or in the shade of a minor one.
"""
import sys
from concurrent.futures import ProcessPoolExecutor

from instruments import bass, bell, fiddle, flute, horn, keys, lead, marimba, pad, reed, twang
from synth import save
from tune import Tune

LEVEL = -20


def menu():
    """Morning in the garage: ukulele, marimba and a little flute."""
    chords = "F Dm Bb C F Dm Gm,C7 F"
    bridge = "Bb C Am Dm Gm Bb C C7"
    theme = """C4 F4 G4 A4:1 C5 A4:1 | G4 A4 G4 F4:1.5 D4:1 | C4 F4 G4 A4:1 C5 D5:1 | C5:2 A4:1 G4:1 |
               C4 F4 G4 A4:1 C5 A4:1 | A4 G4 F4 D4:1 F4 A4:1 | Bb4 A4 G4 D5 C5 Bb4 G4 E4 | F4:3 -:1"""
    second = """D5:1.5 C5 Bb4 A4 F4:1 | G4:1.5 A4 Bb4 A4 G4:1 | C5:1.5 D5 C5 A4 E4:1 | F4:2 - A4 D5:1 |
                Bb4:1.5 A4 G4 A4 Bb4:1 | D5:1.5 C5 Bb4 C5 D5:1 | E5:1.5 D5 C5:1 G4:1 | C5:1 Bb4 A4 G4 E4 D4 E4"""
    below = """- A3 - A3 - A3 - C4 | - F3 - A3 - F3 - A3 | - A3 - A3 - A3 - C4 | - G3 - C4 - E4 - C4 |
               - A3 - A3 - A3 - C4 | - F3 - A3 - D4 - A3 | - Bb3 - D4 - C4 - Bb3 | - A3 - C4 A3:1 -:1"""
    tune = Tune(104, 32, swing=0.5)
    tune.sing(0, theme, flute, 0.20, 0.1, octave=1)
    tune.melody(8, theme, marimba, 0.38, -0.15, octave=1, ring=2)
    tune.sing(8, theme, flute, 0.13, 0.2, octave=1)
    tune.melody(16, second, keys, 0.34, 0.15)
    tune.melody(16, second, bell, 0.07, -0.3, octave=1, ring=3)
    tune.sing(24, theme, flute, 0.18, 0.1, octave=1)
    tune.melody(24, theme, horn, 0.2, -0.2)
    for bar, harmony in ((0, chords), (8, chords), (16, bridge), (24, chords)):
        tune.strum(bar, harmony, "D---d-u---u-D-u-", 0.5, -0.35, 0.45, 62)
        tune.bassline(bar, harmony, "1-----1-5---1-5-", bass, 0.33)
        tune.drums(bar, 8, shaker="x.X.x.X.x.X.x.X.", kick="X-----x-X-------")
    for bar in (8, 24):
        tune.melody(bar, below, marimba, 0.26, 0.4, octave=1, ring=1.5)
        tune.drums(bar, 8, clap="----X-------X---", tambourine="--x---x---x---x-")
    tune.comp(16, bridge, pad, "X---------------", 0.32, 0, 0.3)
    tune.drums(16, 8, rim="----x--x----x---")
    tune.drums(31, 1, tom="--------x-x-X-X-")
    return tune.finish(1.5)


def mountain():
    """A run down green slopes, with accordion and fiddle."""
    chords = "D D G D Bm G A A"
    ending = "D D G D Bm G A D"
    bridge = "G D Em Bm G D Em,A D"
    rest = "Bm A G D Bm A G A"
    start = """A3 D4 E4 F#4 A4 F#4 E4 D4 | F#4:1 E4 D4 A3:1 -:1 | B3 D4 E4 G4 B4 G4 F#4 E4 | F#4:1.5 E4 D4:2 |
               F#4 F#4 G4 A4:1 F#4 E4 D4 | G4 G4 A4 B4:1 A4 G4 E4 |"""
    theme = start + " A4:1 G4 F#4 E4:1 C#4:1 | E4 F#4 E4 C#4 A3:1 -:1"
    close = start + " E4 F#4 G4 A4 E4 F#4 E4 C#4 | D4:3 -:1"
    second = """B4:1.5 A4 G4:1 D4:1 | A4:1.5 G4 F#4:1 D4:1 | G4 F#4 E4 G4 B4:1 G4:1 | F#4:2 -:1 F#4 A4 |
                B4:1.5 C#5 D5:1 B4:1 | A4:1.5 B4 A4:1 F#4:1 | G4 F#4 E4 B4 A4 G4 E4 C#4 | D4:3 -:1"""
    valley = "F#4:3 D4:1 | E4:3 C#4:1 | D4:3 B3:1 | F#4:4 | B4:3 F#4:1 | A4:3 E4:1 | G4:2 F#4:1 G4:1 | A4:3 -:1"
    brook = """B4 D5 F#5 D5 B4 D5 F#5 D5 | A4 C#5 E5 C#5 A4 C#5 E5 C#5 | G4 B4 D5 B4 G4 B4 D5 B4 | A4 D5 F#5 D5 A4 D5 F#5 D5 |
               B4 D5 F#5 D5 B4 D5 F#5 D5 | A4 C#5 E5 C#5 A4 C#5 E5 C#5 | G4 B4 D5 B4 G4 B4 D5 B4 | A4 C#5 E5 C#5 A4 C#5 E5 G5"""
    tune = Tune(118, 40, swing=0.25)
    tune.melody(0, theme, reed, 0.4, 0.15, octave=1, ring=0.95)
    tune.sing(8, close, fiddle, 0.3, -0.15, octave=1)
    tune.melody(8, close, reed, 0.16, 0.25, ring=0.95)
    tune.sing(16, second, flute, 0.19, 0.1, octave=1)
    tune.sing(24, valley, fiddle, 0.22, 0.1)
    tune.melody(24, brook, marimba, 0.24, -0.35, ring=2)
    tune.melody(32, close, reed, 0.27, 0.2, octave=1, ring=0.95)
    tune.sing(32, close, fiddle, 0.26, -0.2)
    for bar, harmony in ((0, chords), (8, ending), (16, bridge), (32, ending)):
        tune.strum(bar, harmony, "D---d-u-D-u-d-u-", 0.46, -0.4, 0.42, 55)
        tune.comp(bar, harmony, reed, "--x---x---x---x-", 0.6, 0.45, 0.15, 62, 0.6)
        tune.bassline(bar, harmony, "1---5---1---5-3-", bass, 0.34)
        tune.drums(bar, 8, kick="X-------X-----x-", snare="----X--.-.--X--.", tambourine="x-x-x-x-x-x-x-x-")
    tune.strum(24, rest, "D-------u---d-u-", 0.4, -0.4, 0.5, 55)
    tune.bassline(24, rest, "1-------5---8---", bass, 0.31)
    tune.comp(24, rest, pad, "X---------------", 0.32, 0, 0.3)
    tune.drums(24, 8, kick="X---------x-----", shaker="x.x.X.x.x.x.X.x.")
    tune.drums(31, 1, snare="--------x.x.xxXX")
    return tune.finish(1.4)


def canyon():
    """Heat, dust and a guitar that has seen things."""
    chords = "Em Em C D Em G Am,B7 Em"
    bridge = "Am Em D G C Am B7 B7"
    ride = "Em Em G A Em Em C B7"
    theme = """B3 E4 F#4 G4:1.5 F#4:1 | E4:1 D4 E4:1.5 -:1 | C4 E4 G4 A4:1.5 G4:1 | F#4:1 E4 F#4:1.5 D4:1 |
               B3 E4 F#4 G4:1.5 B4:1 | D5:1 B4 G4:1.5 A4:1 | C5 B4 A4:1 B4 A4 F#4 D#4 | E4:3 -:1"""
    second = """E5:1.5 D5 C5:1 A4:1 | B4:1.5 A4 G4:1 E4:1 | F#4 G4 A4:1 D5:1 A4:1 | B4:3 -:1 |
                E5:1.5 D5 C5:1 G4:1 | C5:1.5 B4 A4:1 E4:1 | D#4 F#4 A4 B4:1 A4 F#4:1 | B4:1 A4 F#4 D#4:1 -:1"""
    riff = """E3 E3 G3 E3 A3 G3 E3 D3 | E3 E3 G3 E3 B3 A3 G3 E3 | G3 G3 B3 G3 D4 B3 G3 F#3 | A3 A3 C#4 A3 E4 C#4 A3 G3 |
              E3 E3 G3 E3 A3 G3 E3 D3 | E3 E3 G3 E3 B3 A3 G3 E3 | C3 C3 E3 G3 C4 G3 E3 C3 | B3 A3 F#3 D#3 B3:1 -:1"""
    tune = Tune(112, 40, swing=0.4)
    tune.melody(0, theme, twang, 0.75, 0.1, ring=1.6)
    tune.sing(8, theme, flute, 0.18, 0.1, octave=1)
    tune.melody(8, theme, twang, 0.4, -0.3, octave=-1, ring=1.3)
    tune.melody(16, second, twang, 0.8, 0.1, ring=1.6)
    tune.melody(24, riff, twang, 0.62, -0.1, ring=1.1)
    tune.sing(32, theme, flute, 0.17, 0.15, octave=1)
    tune.melody(32, theme, horn, 0.2, -0.2)
    for bar, harmony in ((0, chords), (8, chords), (16, bridge), (24, ride), (32, chords)):
        tune.strum(bar, harmony, "d---D-u-d-u-D-u-", 0.4, -0.4, 0.3, 52)
        tune.bassline(bar, harmony, "1-----1-5-----5-", bass, 0.36)
        tune.drums(bar, 8, kick="X-----x-X-x-----", rim="----X-------X--x", shaker="x.X.x.X.x.X.x.X.")
    tune.comp(16, bridge, pad, "X---------------", 0.32, 0, 0.3, 57)
    tune.drums(24, 8, tom="x-----x-x---X-x-", clap="----X-------X---")
    tune.drums(32, 8, tambourine="--x---x---x---x-")
    tune.drums(39, 1, tom="--------x-x-X-X-")
    return tune.finish(2.0)


def snow():
    """First tracks at dusk: a music box over slow, warm chords."""
    chords = "Ebmaj7 Cm7 Abmaj7 Bb Ebmaj7 Gm7 Abmaj7 Bb"
    bridge = "Abmaj7 Bb Gm7 Cm7 Abmaj7 Bb Cm7 Bb"
    theme = """Bb3 Eb4 F4 G4:1.5 Bb4:1 | G4:1.5 F4 Eb4:2 | C4 Eb4 F4 G4:1.5 C5:1 | Bb4:2 F4:2 |
               Bb3 Eb4 F4 G4:1.5 D5:1 | D5 C5 Bb4 G4:2.5 | C5 Bb4 G4 Eb4:1.5 F4:1 | F4:3 -:1"""
    second = """Eb5:2 C5:1 G4:1 | D5:2 Bb4:1 F4:1 | Bb4:1.5 C5 D5:1 G4:1 | Eb5:2.5 D5 C5 Bb4 |
                C5:1.5 Bb4 G4:1 Eb4:1 | D5:1.5 C5 Bb4:1 F4:1 | G4 Bb4 C5 Eb5:1.5 D5:1 | D5:2 Bb4:1 -:1"""
    flakes = """G5 D5 Bb4 D5 G5 D5 Bb4 D5 | G5 Eb5 Bb4 Eb5 G5 Eb5 Bb4 Eb5 | G5 Eb5 C5 Eb5 G5 Eb5 C5 Eb5 | F5 D5 Bb4 D5 F5 D5 Bb4 D5 |
                G5 D5 Bb4 D5 G5 D5 Bb4 D5 | F5 D5 Bb4 D5 F5 D5 Bb4 D5 | G5 Eb5 C5 Eb5 G5 Eb5 C5 Eb5 | F5 D5 Bb4 D5 F5 D5 Bb4 D5"""
    tune = Tune(100, 32)
    tune.melody(0, theme, bell, 0.4, 0.1, 0.4, octave=1, ring=3)
    tune.melody(8, theme, bell, 0.18, 0.2, 0.4, octave=1, ring=3)
    tune.sing(8, theme, fiddle, 0.23, -0.1, 0.4)
    tune.melody(16, second, horn, 0.36, 0.05, 0.35)
    tune.sing(24, theme, flute, 0.15, 0.1, 0.4, octave=1)
    tune.melody(24, theme, keys, 0.26, -0.15, 0.3)
    for bar, harmony in ((0, chords), (8, chords), (16, bridge), (24, chords)):
        tune.comp(bar, harmony, pad, "X---------------", 0.4, 0, 0.35, 58)
        tune.comp(bar, harmony, keys, "x-----x---x-----", 0.3, -0.3, 0.25, 62, 1.3)
        tune.bassline(bar, harmony, "1---------1-5---", bass, 0.33)
        tune.drums(bar, 8, kick="X---------x-----", brush="--------X-------", shaker="x.x.x.x.x.x.x.x.")
    for bar in (8, 24):
        tune.melody(bar, flakes, marimba, 0.14, 0.45, 0.35, ring=2)
        tune.drums(bar, 8, tambourine="----x-------x---", kick="------x---------")
    return tune.finish(2.6, 0.4)


def city():
    """Neon over wet roads, and a road that never ends."""
    chords = "F#m D A E F#m D A E"
    bridge = "D E F#m A D E F#m C#7"
    night = "F#m F#m D D A A E E"
    theme = """C#4 F#4 G#4 A4:1.5 C#5:1 | A4:1.5 F#4 D4:1 F#4:1 | E4 A4 B4 C#5:1.5 E5:1 | B4:2.5 A4 G#4:1 |
               C#4 F#4 G#4 A4:1.5 C#5:1 | D5:1.5 C#5 A4:1 F#4:1 | E4 A4 B4 C#5:1.5 B4:1 | G#4:3 -:1"""
    second = """F#5:1 E5 D5:1.5 A4:1 | E5:1 D5 B4:1.5 G#4:1 | C#5:1 B4 A4:1.5 F#4:1 | E4 A4 C#5:1 E5:2 |
                F#5:1 E5 D5:1.5 F#5:1 | G#5:1 F#5 E5:1.5 B4:1 | F#5:1.5 E5 C#5:1 A4:1 | G#4:1 F4 G#4 B4:1 -:1"""
    lights = {"F#m": "F#4 A4 C#5 A4 F#5 C#5 A4 C#5", "D": "F#4 A4 D5 A4 F#5 D5 A4 D5", "A": "E4 A4 C#5 A4 E5 C#5 A4 C#5",
              "E": "E4 G#4 B4 G#4 E5 B4 G#4 B4", "C#7": "F4 G#4 B4 G#4 F5 B4 G#4 B4"}
    tune = Tune(120, 40)
    tune.sing(0, theme, lead, 0.27, 0.05)
    tune.sing(8, theme, lead, 0.25, 0.1)
    tune.melody(8, theme, bell, 0.09, -0.3, 0.4, octave=1, ring=2)
    tune.sing(16, second, lead, 0.25, 0.05)
    tune.melody(24, "C#5:4 | A4:4 | F#4:4 | A4:4 | C#5:4 | E5:4 | B4:4 | G#4:3 -:1", keys, 0.42, 0.2, 0.4)
    tune.sing(32, second, lead, 0.25, 0.05)
    tune.melody(32, second, horn, 0.13, -0.25, octave=-1)
    for bar, harmony in ((0, chords), (8, chords), (16, bridge), (24, night), (32, bridge)):
        tune.melody(bar, " | ".join(lights[name] for name in harmony.split()), keys, 0.15, -0.4, 0.3, ring=0.9)
        tune.comp(bar, harmony, pad, "X---------------", 0.36, 0, 0.3, 57)
        tune.bassline(bar, harmony, "1-1-1-1-1-1-1-8-", bass, 0.28)
        if bar != 24:
            tune.drums(bar, 8, kick="X---X---X---X---", clap="----X-------X---", hat="x.X.x.X.x.X.x.X.", open="--x---x---x---x-")
    tune.drums(24, 8, kick="X-------X-------", hat="..x...x...x...x.", rim="---x--x----x----")
    tune.drums(31, 1, snare="--------..xxxxXX")
    tune.drums(39, 1, tom="--------x-x-X-X-")
    return tune.finish(2.2, 0.45)


TUNES = [menu, mountain, canyon, snow, city]


def make(tune):
    save(f"music/{tune.__name__}", tune(), LEVEL, quality=3)


if __name__ == "__main__":
    with ProcessPoolExecutor() as workers:
        list(workers.map(make, [tune for tune in TUNES if tune.__name__ in sys.argv[1:] or len(sys.argv) == 1]))
