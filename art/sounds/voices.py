"""
The riders' shouts, and the crowd at the goal. A voice is a buzz that a throat of a certain shape lets through, and breath on the same
way. Who shouts presses: his harmonics hardly weaken towards the top, his jaw drops, and his pitch shakes and breaks.
"""
import sys
from concurrent.futures import ProcessPoolExecutor

import numpy as np
from scipy import ndimage, signal

from synth import RATE, bandpass, chance, curve, glide, highpass, in_room, lowpass, phase, save, soften, times

# What the throat of a tall man rings at for each vowel, in hertz.
VOWELS = {"ee": (310, 2200, 2950), "a": (850, 1250, 2550), "aw": (640, 950, 2500), "oo": (370, 850, 2250), "e": (580, 1750, 2500),
          "ae": (780, 1650, 2500), "uh": (640, 1200, 2450), "h": (600, 1350, 2500)}
WIDTHS = (90, 110, 160, 220, 300, 400, 500)
HIGHEST = 9500


def throat(hertz, rings):
    """What gets through at a pitch, in strength and phase."""
    answer = 1
    for ring, width in zip(rings, WIDTHS):
        answer = answer * ring ** 2 / (ring ** 2 - hertz ** 2 + 1j * hertz * width)
    return answer


def breathe(rings, luck):
    """Noise through a throat that moves."""
    hop = 256
    hiss = luck.standard_normal(len(rings[0]))
    hertz, _, spectrum = signal.stft(hiss, RATE, nperseg=4 * hop, noverlap=3 * hop)
    places = np.minimum(np.arange(spectrum.shape[1]) * hop, len(hiss) - 1)
    shape = np.abs(throat(hertz[:, None], [ring[places][None, :] for ring in rings])) * (hertz[:, None] / 1000) ** 0.5
    return signal.istft(spectrum * np.minimum(shape, 6) * (hertz < HIGHEST)[:, None], RATE, nperseg=4 * hop, noverlap=3 * hop)[1][:len(hiss)]


def voice(seconds, notes, vowels, force, breath=0.12, size=1.0, rough=0.15, name="", press=0.6):
    """
    Notes, vowels and force are (second, value), moving from each to the next; breath can be such a row, too. Size is that of the
    head, 1 a tall man's; rough is how hard it is on the throat, press how loudly it is shouted: 0 hums, 1 yells.
    """
    at = times(seconds)
    luck = chance("voice", name, seconds)

    def waver(hertz):
        walk = lowpass(luck.standard_normal(len(at) + RATE), hertz)[RATE:]
        return walk / walk.std()

    pitch = glide(at, *notes) * (1 + 0.010 * waver(6) + 0.008 * waver(35) + 0.010 * np.sin(2 * np.pi * 5.8 * at) * curve(at, (0.2, 0), (0.5, 1)))
    angle = phase(pitch)
    loud = ndimage.gaussian_filter1d(curve(at, *force), 0.006 * RATE)
    rings = [curve(at, *[(time, VOWELS[vowel][i] / size) for time, vowel in vowels]) for i in range(3)]
    # Whoever sings high opens his mouth until it rings with the note.
    rings[0] = np.maximum(rings[0], pitch * 1.02) * (1 + 0.02 * waver(8))
    rings += [np.full(len(at), hertz / size) for hertz in (3450, 4400, 5500, 6600)]

    # The softer, the duller.
    fall = 1.25 - 0.75 * press * np.clip(loud, 0, 1)
    sound = np.zeros(len(at))
    for number in range(1, 60):
        hertz = pitch * number
        if hertz.min() > HIGHEST:
            break
        way = throat(hertz, rings)
        edge = np.clip((HIGHEST - hertz) / 2000, 0, 1)
        ring = 1 + 1.6 * press * np.minimum(hertz / 2200, 2.2) ** 1.5
        sound += np.abs(way) * np.sin(angle * number + np.angle(way)) * number ** -fall * edge * ring
    sound *= 1 + rough * np.sin(angle / 2 + waver(9)) * np.clip(loud * 1.5 - 0.5, 0, 1) + 0.06 * waver(60)

    air = breathe(rings, luck) * (0.75 + 0.25 * np.cos(angle))
    blown = curve(at, *breath) if isinstance(breath, (list, tuple)) else breath * np.maximum(loud, 0.2)
    return soften(sound / sound.std() * loud + air / air.std() * blown, 0.008, 0.05)


def cheer(height, size):
    """Woo-hoo! The second one flips up into the head and slides down."""
    notes = [(0, 215), (0.1, 300), (0.3, 345), (0.38, 330), (0.46, 400), (0.56, 520), (0.75, 505), (1.15, 265)]
    vowels = [(0, "oo"), (0.36, "oo"), (0.42, "h"), (0.5, "oo"), (0.8, "oo"), (1.15, "aw")]
    force = [(0, 0.2), (0.07, 0.8), (0.28, 0.75), (0.37, 0.04), (0.43, 0.04), (0.5, 1), (0.8, 0.9), (1.15, 0)]
    air = [(0, 0.1), (0.28, 0.1), (0.38, 0.3), (0.44, 0.32), (0.52, 0.12), (0.9, 0.12), (1.15, 0.03)]
    return voice(1.2, [(time, hertz * height) for time, hertz in notes], vowels, force, air, size, 0.06, "cheer", 0.75)


# Seconds, notes, vowels, force, breath, roughness and press of what is cried in a crash.
CRIES = (
    # Aah!
    (0.5, [(0, 260), (0.05, 370), (0.2, 390), (0.5, 230)], [(0, "uh"), (0.06, "a"), (0.5, "a")],
     [(0, 0.3), (0.03, 1), (0.28, 0.85), (0.5, 0)], [(0, 0.2), (0.04, 0.1), (0.3, 0.12), (0.45, 0.1), (0.5, 0)], 0.2, 1),
    # Oof! All the air goes at once.
    (0.42, [(0, 190), (0.04, 225), (0.2, 130), (0.42, 95)], [(0, "uh"), (0.08, "oo"), (0.42, "oo")],
     [(0, 0.7), (0.02, 1), (0.13, 0.6), (0.2, 0), (0.42, 0)], [(0, 0.3), (0.1, 0.25), (0.19, 0.34), (0.3, 0.16), (0.42, 0)], 0.25, 0.7),
    # Ow!
    (0.58, [(0, 240), (0.07, 350), (0.22, 330), (0.58, 170)], [(0, "ae"), (0.14, "a"), (0.36, "aw"), (0.58, "oo")],
     [(0, 0.5), (0.03, 1), (0.3, 0.8), (0.58, 0)], [(0, 0.14), (0.3, 0.09), (0.5, 0.08), (0.58, 0)], 0.15, 0.9),
    # Ugh.
    (0.36, [(0, 165), (0.05, 195), (0.36, 105)], [(0, "uh"), (0.36, "uh")],
     [(0, 0.8), (0.02, 1), (0.17, 0.6), (0.3, 0), (0.36, 0)], [(0, 0.25), (0.15, 0.15), (0.28, 0.15), (0.36, 0)], 0.4, 0.6),
)


def ouch(cry, height, size):
    seconds, notes, vowels, force, breath, rough, press = cry
    return voice(seconds, [(time, hertz * height) for time, hertz in notes], vowels, force, breath, size, rough, "ouch", press)


def crowd():
    """Sixty people who are glad, and their hands."""
    luck = chance("crowd")
    sound = np.zeros((int(3.2 * RATE), 2))
    for i in range(60):
        size = luck.uniform(0.8, 1.02)
        low = luck.uniform(170, 300) / size ** 2.6
        length = luck.uniform(0.9, 1.9)
        vowels = [(0, "oo"), (0.3, "oo"), (length, luck.choice(["oo", "aw", "a"]))] if i % 3 else [(0, "ee"), (0.2, "e"), (length, "ae")]
        notes = [(0, low), (0.3, low * luck.uniform(1.3, 1.8)), (length, low * luck.uniform(0.8, 1.2))]
        one = voice(length, notes, vowels, [(0, 0), (0.12, 1), (length * 0.7, 0.8), (length, 0)], 0.25, size, 0.12, i)
        start = int(luck.uniform(0, 0.45) ** 1.5 * RATE)
        side = luck.uniform(0.15, 0.85)
        sound[start:start + len(one)] += one[:, None] * np.array([1 - side, side]) * luck.uniform(0.4, 1)
    for _ in range(260):
        start = int(luck.uniform(0.1, 2.9) * RATE)
        clap = bandpass(luck.standard_normal(int(0.03 * RATE)), 700, luck.uniform(1800, 3500)) * np.exp(-times(0.03) * 160)
        force = 5 * luck.uniform(0.3, 1) * curve(start / RATE, (0, 0.3), (0.6, 1), (2, 0.7), (3, 0))
        side = luck.uniform(0.15, 0.85)
        sound[start:start + len(clap)] += clap[:, None] * force * np.array([1 - side, side])
    return np.stack([in_room(sound[:, side], 1.3, 0.5, 0.6) for side in range(2)], axis=1)


def rooster():
    """Cock-a-doodle-doo, from a throat as long as a finger."""
    notes = [(0, 430), (0.12, 560), (0.2, 520), (0.3, 640), (0.42, 700), (0.52, 640), (0.6, 820), (0.8, 900), (1.3, 860), (1.75, 520)]
    vowels = [(0, "aw"), (0.2, "ae"), (0.42, "oo"), (0.6, "aw"), (0.9, "a"), (1.4, "oo"), (1.75, "oo")]
    force = [(0, 0.2), (0.05, 0.9), (0.17, 0.7), (0.21, 0.08), (0.26, 0.9), (0.34, 0.3), (0.4, 0.9), (0.5, 0.7), (0.54, 0.1), (0.62, 1), (1.35, 0.9), (1.75, 0)]
    return voice(1.8, notes, vowels, force, 0.10, 0.62, 0.3, "rooster", 0.9)


def make(name):
    if name == "rooster":
        return save("props/rooster", highpass(in_room(rooster(), 0.9, 0.25), 300), -21, quality=4)
    if name == "crowd":
        return save("ride/crowd", crowd(), -19)
    who, what = name.split("_", 1)
    height, size = (1, 1) if who == "man" else (1.55, 0.85)
    sound = cheer(height, size) if what == "cheer" else ouch(CRIES[int(what[-1]) - 1], height, size)
    return save(f"riders/{name}", highpass(in_room(sound, 0.3, 0.07), 120), -18 if what == "cheer" else -19, quality=4)


if __name__ == "__main__":
    names = ["crowd", "rooster"] + [f"{who}_{what}" for who in ("man", "woman") for what in ["cheer"] + [f"ouch_{i + 1}" for i in range(len(CRIES))]]
    with ProcessPoolExecutor() as workers:
        list(workers.map(make, [name for name in names if not sys.argv[1:] or any(word in name for word in sys.argv[1:])]))
