"""
Who is heard beside the way, from where they are: spectators, gulls that leave, and who comes along in challenges.
"""
import sys

import numpy as np

from ambience import gull, word
from synth import RATE, band, bandpass, chance, curve, filtered, highpass, in_room, lowpass, phase, save, strike, times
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


def storm():
    """A wind that howls, with thunder in it. It goes round."""
    length, seconds, luck = 8 * RATE, 8, chance("storm")
    at = np.arange(length) / RATE
    turn = 2 * np.pi * at / seconds
    roar = filtered(luck.standard_normal(length), band(50, 260)) * (1 + 0.35 * np.sin(3 * turn))
    hiss = filtered(luck.standard_normal(length), band(900, 4200)) * (0.16 + 0.10 * np.sin(2 * turn + 1))
    howl = np.zeros(length)
    for low, wander, beat in ((330, 60, 2), (495, 110, 3)):
        pitch = low + wander * np.sin(beat * turn) + 0.5 * wander * np.sin((beat + 3) * turn)
        pitch += (np.round(pitch.sum() / RATE) - pitch.sum() / RATE) / seconds
        howl += np.sin(phase(pitch)) * (0.5 + 0.5 * np.sin(beat * turn - 0.6)) ** 2
    thunder = np.zeros(length)
    for start in (1.1, 5.2):
        clap = filtered(luck.standard_normal(3 * RATE), band(40, 420)) * np.exp(-times(3) * 2.2) * (1 + np.abs(luck.standard_normal(30)).repeat(RATE // 10))
        np.add.at(thunder, (int(start * RATE) + np.arange(len(clap))) % length, clap)
    return roar / roar.std() + hiss / hiss.std() * 0.22 + howl * 0.45 + thunder / thunder.std() * 0.55


def fairy():
    """Small bells, as they fall out of a wand. They go round."""
    length, luck = 6 * RATE, chance("fairy")
    sound = np.zeros(length)
    notes = [84, 89, 93, 96, 91, 98, 101, 96]
    for i in range(36):
        pitch = 440 * 2 ** ((notes[(i * 5 + i // 8) % len(notes)] - 69) / 12)
        bell = strike(1.6, [(pitch, 1.5, 1), (pitch * 2.76, 0.6, 0.35), (pitch * 5.4, 0.25, 0.12)])
        np.add.at(sound, (int((i / 6 + 0.02 * luck.uniform(-1, 1)) * RATE) + np.arange(len(bell))) % length, bell * luck.uniform(0.25, 1))
    return sound


SOUNDS = {"storm": (storm, -20), "fairy": (fairy, -27), "crowd_murmur": (murmur, -30), "crowd_joy": (joy, -20), "gulls": (gulls, -22)}

if __name__ == "__main__":
    for name, (make, level) in SOUNDS.items():
        if not sys.argv[1:] or any(part in name for part in sys.argv[1:]):
            save(f"props/{name}", make(), level, quality=4)
