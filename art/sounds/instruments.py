"""The band, made here or recorded. Each instrument turns a frequency and a length in seconds into one note of about full volume."""
from functools import lru_cache

import numpy as np
from scipy import signal

from players import DRUMS, play, player
from synth import RATE, chance, loudness, lowpass, phase, soften, strike, times

NAMES = {name: step for step, name in enumerate("C C# D D# E F F# G G# A A# B".split())} | {"Db": 1, "Eb": 3, "Gb": 6, "Ab": 8, "Bb": 10}


def pitch(note):
    """The frequency of a note such as "F#4"."""
    return 440 * 2 ** ((NAMES[note[:-1]] + 12 * int(note[-1]) - 57) / 12)


def partials(frequency, seconds, shares, fall, rise=0.003):
    """Harmonics that fade the faster the higher they are."""
    at = times(seconds)
    sound = np.zeros(len(at))
    for number, share in enumerate(shares, 1):
        if frequency * number < 9000:
            sound += share * np.sin(2 * np.pi * frequency * number * at) * np.exp(-at * fall * (1 + 0.55 * (number - 1)))
    return soften(sound, rise, 0.03)


@lru_cache(None)
def bell(frequency, seconds=1.6, glass=0.3):
    """A small bell or music box."""
    modes = [(1, 1, 1), (2.0, 0.6, 0.25), (2.76, 0.4, glass), (5.4, 0.16, glass * 0.5), (8.9, 0.07, glass * 0.2)]
    modes = [(frequency * ratio, seconds * length, share) for ratio, length, share in modes if frequency * ratio < 11000]
    return soften(strike(seconds, modes), 0.0015, 0.05)


@lru_cache(None)
def bass(frequency, seconds, growl=0.35):
    sound = partials(frequency, seconds + 0.05, [1, 0.55, 0.3, 0.16, 0.08, 0.04], 1.6, 0.006)
    return soften(np.tanh(sound * (1 + growl * 2)) / (1 + growl), 0.003, 0.05)


@lru_cache(None)
def pad(frequency, seconds, bright=0.4):
    """Three players of the same note, never quite together."""
    at = times(seconds + 0.5)
    luck = chance("pad", int(frequency))
    sound = np.zeros(len(at))
    for cents in (-7, 1, 8):
        own = frequency * 2 ** (cents / 1200)
        for number in range(1, 12):
            share = number ** -1.1 / (1 + (frequency * number / (500 + 2600 * bright)) ** 3)
            if share > 0.004:
                sound += share * np.sin(2 * np.pi * own * number * at + luck.uniform(0, 6.28))
    return soften(sound / 2.4, min(0.35, seconds / 3), 0.5)


def line(notes, seconds, voice):
    """
    One player who goes from note to note in one breath: notes are (second, length, frequency, strength), and the voice
    makes a sound of the moving frequency and strength.
    """
    at = times(seconds)
    frequency = np.full(len(at), float(notes[0][2]))
    strength = np.zeros(len(at))
    for start, length, hertz, force in notes:
        begin, end = int(start * RATE), int((start + length) * RATE)
        frequency[begin:] = hertz
        strength[begin:end] = force
        strength[max(begin, end - int(0.03 * RATE)):end] *= 0.35
    glue = np.exp(signal.sosfiltfilt(signal.butter(1, 14, fs=RATE, output="sos"), np.log(frequency)))
    strength = np.maximum(0, signal.sosfilt(signal.butter(2, 11, fs=RATE, output="sos"), strength))
    held = signal.sosfilt(signal.butter(1, 1.2, fs=RATE, output="sos"), (strength > 0.3).astype(float)) ** 2
    vibrato = 1 + 0.007 * held * np.sin(2 * np.pi * 5.4 * at)
    return voice(glue * vibrato, strength)


def lead(frequency, strength):
    """A soft synthesiser: two saws with their edges taken off."""
    sound = np.zeros(len(frequency))
    for detune in (0.9975, 1.0025):
        angle = phase(frequency * detune)
        for number in range(1, 12):
            sound += np.sin(angle * number) / number ** 1.25 * np.clip(3 - frequency * number / 1900, 0, 1)
    return sound * strength * 0.5


# Recorded ones, about as loud as those above.

marimba = player(12, 22.7)
music_box = player(10, 26)
glockenspiel = player(9, 23)
ukulele = player(24, 21, bank=8)
guitar = player(25, 15.6)
keys = player(4, 25)
contrabass = player(32, 23, tail=0.12)
bass_guitar = player(33, 29, tail=0.12)
strings = player(49, 39, tail=0.6)
accordion = player(21, 40, tail=0.12)
horn = player(60, 19.5)
flute = player(73, 38, tail=0.2)
fiddle = player(110, 42, tail=0.2)
electric = player(27, 21)


def twang(frequency, seconds):
    """The electric guitar of the desert, through an amplifier that trembles."""
    sound = lowpass(electric(frequency, seconds), 2600)
    return sound * (1 - 0.3 * np.sin(2 * np.pi * 5.6 * np.arange(len(sound)) / RATE) ** 2)


# Key of each drum and its loudness in LUFS.
KIT = {"kick": (36, -14.5), "snare": (38, -20), "rim": (37, -26), "hat": (42, -22), "open": (46, -17), "shaker": (82, -19), "clap": (39, -17.5),
       "tom": (45, -12.5), "tambourine": (54, -20), "cymbal": (49, -13)}


@lru_cache(None)
def drum(name, take=0, kit=0):
    """One stroke of the drummer, which never falls quite like the last."""
    key, level = KIT[name]
    sound = play(DRUMS, kit, key, 0.6, 0.9, 0.66 + 0.06 * take)
    return sound * 10 ** ((level - loudness(sound)) / 20)
