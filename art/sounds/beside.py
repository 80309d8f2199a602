"""
Who is heard beside the way, from where they are: spectators, and gulls that leave.
"""
import sys

import numpy as np

from ambience import gull, word
from synth import RATE, bandpass, chance, curve, highpass, in_room, lowpass, save, times
from voices import crowd


def murmur():
    """People who wait for something to cheer at. It goes round."""
    length, luck = 10 * RATE, chance("murmur")
    sound = np.zeros(length)
    words = [one / np.abs(one).max() for one in map(word, range(40))]
    for i in range(260):
        one = words[i * 7 % 40]
        np.add.at(sound, (int(luck.uniform(0, length)) + np.arange(len(one))) % length, one * luck.uniform(0.3, 1))
    for i in range(24):
        clap = bandpass(chance("hand", i % 9).standard_normal(int(0.05 * RATE)), 900, 3200) * np.exp(-times(0.05) * 120)
        np.add.at(sound, (int((3.2 + 0.31 * (i % 12) + 0.02 * luck.standard_normal()) * RATE) + np.arange(len(clap))) % length, clap * 0.5)
    return sound


def joy():
    """A flip that was landed."""
    return crowd().mean(axis=1)


def gulls():
    """A dozen pairs of wings, and what they think of motorbikes."""
    sound, luck = np.zeros(int(2.8 * RATE)), chance("gulls")
    for bird in range(12):
        start, beat = luck.uniform(0, 0.45), luck.uniform(0.085, 0.12)
        for flap in range(14):
            at = int((start + flap * beat) * RATE)
            wing = lowpass(luck.standard_normal(int(0.07 * RATE)), luck.uniform(900, 1900)) * np.sin(np.pi * times(0.07) / 0.07) ** 2
            sound[at:at + len(wing)] += wing * 1.6 * 0.86 ** flap
    for bird in range(5):
        cry = gull(bird + 20)
        at = int(luck.uniform(0.1, 1.0) * RATE)
        cry = cry[:len(sound) - at]
        sound[at:at + len(cry)] += cry * luck.uniform(0.2, 0.45)
    return highpass(in_room(sound * curve(times(2.8), (0, 1), (2.2, 0.8), (2.8, 0)), 0.8, 0.2), 180)


SOUNDS = {"crowd_murmur": (murmur, -30), "crowd_joy": (joy, -20), "gulls": (gulls, -22)}

if __name__ == "__main__":
    for name, (make, level) in SOUNDS.items():
        if not sys.argv[1:] or any(part in name for part in sys.argv[1:]):
            save(f"props/{name}", make(), level, quality=4)
