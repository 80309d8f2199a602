"""The band. Each instrument turns a frequency and a length in seconds into one note of about full volume."""
from functools import lru_cache

import numpy as np
from scipy import signal

from synth import RATE, bandpass, chance, curve, highpass, lowpass, phase, soften, strike, times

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
def pluck(frequency, seconds, bright=0.5, ring=3.0):
    """A string: a burst of noise that runs round, a little duller each time, and is gone after the seconds of its ring."""
    period = RATE / frequency - 1
    length, rest = int(period), period % 1
    burst = chance("pluck", length).uniform(-1, 1, length)
    burst = lowpass(np.tile(burst, 3), 800 + 9000 * bright)[length:2 * length]
    burst -= np.roll(burst, int(length * 0.21))
    dullness = (1 - 0.5 * bright) * min(0.5, 90 / frequency)
    turn = np.convolve([dullness / 2, 1 - dullness, dullness / 2], [1 - rest, rest]) * np.exp(-6.9 / (ring * frequency))
    loop = np.concatenate([[1], np.zeros(length - 1), -turn])
    sound = signal.lfilter([1], loop, np.pad(burst, (0, int(seconds * RATE))))[:int(seconds * RATE)]
    sound = highpass(sound, frequency * 0.6)
    return soften(sound / np.abs(sound).max(), 0.001, 0.06)


@lru_cache(None)
def marimba(frequency, seconds=0.9):
    stroke = strike(seconds, [(frequency, 0.9, 1), (frequency * 3.93, 0.22, 0.28), (frequency * 9.2, 0.07, 0.08)])
    knock = lowpass(chance("mallet").standard_normal(len(stroke)), 1800) * np.exp(-times(seconds) * 400)
    return soften(stroke + knock * 0.5, 0.001, 0.05)


@lru_cache(None)
def bell(frequency, seconds=1.6, glass=0.3):
    """A small bell or music box."""
    modes = [(1, 1, 1), (2.0, 0.6, 0.25), (2.76, 0.4, glass), (5.4, 0.16, glass * 0.5), (8.9, 0.07, glass * 0.2)]
    modes = [(frequency * ratio, seconds * length, share) for ratio, length, share in modes if frequency * ratio < 11000]
    return soften(strike(seconds, modes), 0.0015, 0.05)


@lru_cache(None)
def keys(frequency, seconds, hard=0.6):
    """An electric piano: a sine that shakes another, less and less."""
    at = times(seconds + 0.12)
    tone = 2 * np.pi * frequency * at
    body = np.sin(tone + hard * 1.6 * np.exp(-at * 3.2) * np.sin(tone))
    tine = np.sin(tone * 14) * np.exp(-at * 38) * 0.09 * hard if frequency * 14 < 9000 else 0
    return soften((body + tine) * np.exp(-at * 1.5), 0.002, 0.12)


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


@lru_cache(None)
def reed(frequency, seconds):
    """An accordion: two reeds that beat against each other."""
    at = times(seconds + 0.06)
    shares = [1, 0.75, 0.6, 0.35, 0.3, 0.16, 0.12, 0.07, 0.05]
    sound = sum(
        share * np.sin(2 * np.pi * frequency * tuning * number * at + number)
        for tuning in (1, 1.0035) for number, share in enumerate(shares, 1) if frequency * number < 7000)
    return soften(sound / 4, 0.035, 0.06)


@lru_cache(None)
def horn(frequency, seconds):
    """Soft brass, which opens as it is blown."""
    at = times(seconds + 0.08)
    open_ = curve(at, (0, 0.2), (0.07, 1), (seconds, 0.6), (seconds + 0.08, 0.3))
    shake = phase(frequency * (1 + 0.004 * np.sin(2 * np.pi * 5.3 * at) * curve(at, (0.2, 0), (0.5, 1))))
    sound = sum(np.sin(shake * number) * open_ ** (number * 0.6) / number ** 0.9 for number in range(1, 11) if frequency * number < 8000)
    return soften(sound / 2, 0.015, 0.08)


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


def flute(frequency, strength):
    """A small wooden flute, with a little air."""
    angle = phase(frequency)
    tone = np.sin(angle) + 0.2 * np.sin(2 * angle) + 0.1 * np.sin(3 * angle) + 0.03 * np.sin(4 * angle)
    air = lowpass(chance("air").standard_normal(len(frequency)), 160) * 2.2
    return (tone + air * np.sin(angle) * 0.5) * strength + bandpass(chance("breath").standard_normal(len(frequency)), 900, 3500) * strength * 0.02


def fiddle(frequency, strength):
    """A bowed string in a wooden body."""
    angle = phase(frequency)
    sound = sum(np.sin(angle * number + number) / number ** 1.05 * (frequency * number < 7500) for number in range(1, 15))
    body = bandpass(sound, 350, 900) * 0.8 + bandpass(sound, 1800, 3200) * 0.5 + sound * 0.45
    return lowpass(body, 5200) * strength * 0.8


def lead(frequency, strength):
    """A soft synthesiser: two saws with their edges taken off."""
    sound = np.zeros(len(frequency))
    for detune in (0.9975, 1.0025):
        angle = phase(frequency * detune)
        for number in range(1, 12):
            sound += np.sin(angle * number) / number ** 1.25 * np.clip(3 - frequency * number / 1900, 0, 1)
    return sound * strength * 0.5


def twang(frequency, seconds):
    """An electric guitar of the desert: a bright string through a trembling amplifier."""
    sound = np.tanh(pluck(frequency, seconds, 0.75, 4.0) * 1.6)
    return lowpass(sound, 4200) * (1 - 0.3 * np.sin(2 * np.pi * 5.6 * times(seconds)[:len(sound)]) ** 2)


@lru_cache(None)
def drum(name, take=0):
    """One stroke of the drummer, which never falls quite like the last."""
    hiss = chance("drum", name, take).standard_normal(RATE)
    at = times(1)
    if name == "kick":
        sound = np.sin(phase(48 + 95 * np.exp(-at * 38))) * np.exp(-at * 9) + lowpass(hiss, 3000) * np.exp(-at * 300) * 0.15
    elif name == "snare":
        sound = strike(1, [(188, 0.16, 0.8), (331, 0.1, 0.4)]) + bandpass(hiss, 1100, 7500) * np.exp(-at * 19) * 0.55
    elif name == "brush":
        sound = bandpass(hiss, 1500, 6000) * (np.exp(-at * 16) - np.exp(-at * 90)) + strike(1, [(210, 0.08, 0.25)])
    elif name == "rim":
        sound = strike(1, [(820, 0.05, 1), (1710, 0.035, 0.7), (2650, 0.02, 0.3)])
    elif name == "hat":
        sound = bandpass(hiss, 6500, 12000) * np.exp(-at * 75)
    elif name == "open":
        sound = bandpass(hiss, 6000, 11500) * np.exp(-at * 13)
    elif name == "shaker":
        sound = bandpass(hiss, 4500, 9500) * np.exp(-((at - 0.035) / 0.018) ** 2)
    elif name == "clap":
        hands = sum(np.exp(-np.maximum(0, at - late) * fall) * (at >= late) for late, fall in ((0, 260), (0.011, 260), (0.021, 260), (0.03, 26)))
        sound = bandpass(hiss, 900, 4200) * hands * 0.7
    elif name == "tom":
        sound = np.sin(phase(92 + 60 * np.exp(-at * 22))) * np.exp(-at * 7) + lowpass(hiss, 1500) * np.exp(-at * 120) * 0.1
    elif name == "tambourine":
        jingles = strike(1, [(hertz, 0.16, 0.25) for hertz in (5230, 6410, 7080, 8330, 9170)])
        sound = jingles * 0.6 + bandpass(hiss, 5000, 10000) * np.exp(-at * 32) * 0.4
    elif name == "cymbal":
        sound = bandpass(hiss, 3500, 11000) * np.exp(-at * 4.2) * (1 - np.exp(-at * 120))
    return soften(sound / np.abs(sound).max(), 0.0005, 0.2)
