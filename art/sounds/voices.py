"""
The riders' shouts, and the crowd at the goal. A voice is a buzz whose harmonics are as strong as a mouth of a certain shape lets
them be, and some breath through the same mouth.
"""
import sys
from concurrent.futures import ProcessPoolExecutor

import numpy as np

from synth import RATE, bandpass, chance, curve, glide, in_room, lowpass, phase, save, soften, times

# What the mouth rings at for each vowel, in hertz.
VOWELS = {"ee": (290, 2250, 3000), "a": (760, 1180, 2550), "aw": (610, 900, 2500), "oo": (320, 820, 2300), "e": (550, 1800, 2500),
          "ae": (700, 1650, 2450), "uh": (560, 1300, 2450)}
WIDTHS = (110, 140, 220, 400)
STRENGTHS = (1, 0.7, 0.4, 0.16)


def mouth(hertz, shape):
    """How much of a pitch gets out."""
    return sum(gain / (1 + ((hertz - ring) / width) ** 2) for ring, width, gain in zip(shape, WIDTHS, STRENGTHS)) + 0.015


def voice(seconds, notes, vowels, force, breath=0.12, size=1.0, rough=0.15, name=""):
    """
    Notes, vowels and force are (second, value), moving from each to the next. Size is that of the head, 1 a tall man's; rough is how
    hard it is on the throat.
    """
    at = times(seconds)
    luck = chance("voice", name, seconds)
    tremble = lowpass(luck.standard_normal(len(at)), 22)
    pitch = glide(at, *notes) * (1 + 0.012 * tremble / tremble.std() + 0.012 * np.sin(2 * np.pi * 5.6 * at) * curve(at, (0.15, 0), (0.4, 1)))
    angle = phase(pitch)
    shape = [curve(at, *[(time, VOWELS[vowel][i] / size) for time, vowel in vowels]) for i in range(3)] + [np.full(len(at), 3600 / size)]
    sound = np.zeros(len(at))
    for number in range(1, 40):
        hertz = pitch * number
        if hertz.min() < 6000:
            sound += np.sin(angle * number + luck.uniform(0, 0.6)) * mouth(hertz, shape) * number ** -0.45 * np.clip((6500 - hertz) / 1500, 0, 1)
    sound *= 1 + rough * np.sin(angle / 2) + rough * 0.6 * lowpass(luck.standard_normal(len(at)), 70) * 8

    air = np.zeros(len(at))
    hiss = luck.standard_normal(len(at))
    for i, (time, vowel) in enumerate(vowels):
        near = curve(at, *[(other, float(i == j)) for j, (other, _) in enumerate(vowels)])
        air += near * sum(gain * bandpass(hiss, ring / size * 0.85, ring / size * 1.18, 1) for ring, gain in zip(VOWELS[vowel], (0.6, 1, 0.7)))
    loud = curve(at, *force)
    return soften(sound / sound.std() * loud + air / air.std() * breath * np.maximum(loud, 0.25 * (loud < 0.2)), 0.015, 0.06)


def yeehaw(height, size):
    notes = [(0, 210), (0.12, 330), (0.42, 400), (0.5, 430), (0.62, 470), (0.8, 440), (1.2, 250)]
    vowels = [(0, "ee"), (0.44, "ee"), (0.54, "a"), (0.85, "aw"), (1.2, "oo")]
    force = [(0, 0.3), (0.1, 0.8), (0.4, 0.85), (0.46, 0.08), (0.53, 0.1), (0.59, 1), (0.9, 0.85), (1.2, 0)]
    return voice(1.2, [(time, hertz * height) for time, hertz in notes], vowels, force, 0.14, size, 0.12, "yeehaw")


CRIES = (
    (0.42, [(0, 300), (0.08, 360), (0.42, 190)], [(0, "a"), (0.2, "a"), (0.42, "oo")], [(0, 0.5), (0.04, 1), (0.25, 0.7), (0.42, 0)], 0.15),
    (0.3, [(0, 210), (0.05, 230), (0.3, 125)], [(0, "oo"), (0.12, "oo"), (0.3, "uh")], [(0, 0.8), (0.03, 1), (0.14, 0.6), (0.3, 0)], 0.25),
    (0.62, [(0, 290), (0.12, 400), (0.35, 370), (0.62, 230)], [(0, "uh"), (0.1, "ae"), (0.62, "a")], [(0, 0.3), (0.08, 1), (0.4, 0.8), (0.62, 0)], 0.15),
    (0.34, [(0, 190), (0.06, 215), (0.34, 130)], [(0, "uh"), (0.34, "uh")], [(0, 0.7), (0.03, 1), (0.16, 0.55), (0.34, 0)], 0.2),
)


def ouch(cry, height, size):
    seconds, notes, vowels, force, breath = cry
    return voice(seconds, [(time, hertz * height) for time, hertz in notes], vowels, force, breath, size, 0.22, "ouch")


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


def make(name):
    if name == "crowd":
        return save("ride/crowd", crowd(), -19)
    who, what = name.split("_", 1)
    height, size = (1, 1) if who == "man" else (1.62, 0.86)
    sound = yeehaw(height, size) if what == "yeehaw" else ouch(CRIES[int(what[-1]) - 1], height, size)
    return save(f"riders/{name}", in_room(sound, 0.35, 0.1), -18 if what == "yeehaw" else -19)


if __name__ == "__main__":
    names = ["crowd"] + [f"{who}_{what}" for who in ("man", "woman") for what in ["yeehaw"] + [f"ouch_{i + 1}" for i in range(len(CRIES))]]
    with ProcessPoolExecutor() as workers:
        list(workers.map(make, [name for name in names if not sys.argv[1:] or any(word in name for word in sys.argv[1:])]))
