"""
A sequencer. Everything lies on a ring: what sounds beyond the last bar, echoes included, sounds on in the first one, so that a
tune can go round for ever and nobody hears where it begins.
"""
import re

import numpy as np
from scipy import ndimage

from instruments import NAMES, drum, guitar, line, pitch
from synth import RATE, chance, echo_of

CHORDS = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11), "sus": (0, 5, 7), "add9": (0, 2, 4, 7)}

# What the whole band is turned up or down by, in decibels at these frequencies: small speakers have little bass and like some air.
BRIGHTNESS = ((20, 35, 50, 100, 250, 800, 1600, 3200, 6400, 11000, 17000), (-30, -8, -3, -2, -1, 0, 1, 0.5, 3, 4, 1))


def read_notes(text):
    """Notes such as "F#4:1.5 A4 -" as (beat, beats, frequency); half a beat if nothing is said. Each | closes a bar of four."""
    notes, beat = [], 0.0
    for word in text.replace("\n", " ").split():
        if word == "|":
            assert beat % 4 == 0, f"A bar ends at beat {beat} of: {text}"
            continue
        name, _, length = word.partition(":")
        length = float(length or 0.5)
        if name != "-":
            notes.append((beat, length, pitch(name)))
        beat += length
    assert beat % 4 == 0, f"The last bar ends at beat {beat} of: {text}"
    return notes


def read_chords(text):
    """Chords such as "F Gm,C7" as (beat, beats, root, steps): one for each bar, or two with a comma."""
    chords = []
    for bar, names in enumerate(text.split()):
        names = names.split(",")
        for i, name in enumerate(names):
            root, kind = re.fullmatch(r"([A-G][#b]?)(.*)", name).groups()
            chords.append((bar * 4 + i * 4 / len(names), 4 / len(names), NAMES[root], CHORDS[kind]))
    return chords


def near(root, steps, middle):
    """The notes of a chord as frequencies around a middle, as a pianist's hand would take them."""
    keys = sorted(middle + (root + step - middle + 6) % 12 - 6 for step in steps)
    return [440 * 2 ** ((key - 69) / 12) for key in keys]


class Tune:
    def __init__(self, tempo, bars, swing=0.0, kit=0):
        self.beat = 60 / tempo
        self.bars = bars
        self.kit = kit
        self.swing = swing
        self.length = round(bars * 4 * self.beat * RATE)
        self.dry = np.zeros((self.length, 2))
        self.wet = np.zeros((self.length, 2))
        self.luck = chance("tune", tempo, bars)

    def seconds(self, beat):
        """Every second half of a beat comes late when the tune swings."""
        return (beat + (self.swing / 6 if beat % 1 == 0.5 else 0)) * self.beat

    def put(self, beat, sound, gain, side=0.0, wet=0.15, loose=0.005):
        """Side is -1 for left and 1 for right, wet the share that goes to the room, loose how exactly it is played, in seconds."""
        start = round((self.seconds(beat) + self.luck.normal(0, loose)) * RATE) % self.length
        gain *= 1 + self.luck.normal(0, 0.06)
        angle = (side + 1) * np.pi / 4
        stereo = sound[:, None] * gain * np.array([np.cos(angle), np.sin(angle)])
        while len(stereo):
            room = min(len(stereo), self.length - start)
            self.dry[start:start + room] += stereo[:room]
            self.wet[start:start + room] += stereo[:room] * wet
            stereo, start = stereo[room:], 0

    def melody(self, bar, text, instrument, gain, side=0.0, wet=0.25, octave=0, ring=1.1):
        for beat, beats, frequency in read_notes(text):
            accent = 1.1 if beat % 1 == 0 else 0.92
            sound = instrument(frequency * 2 ** octave, round(beats * self.beat * ring, 3))
            self.put(bar * 4 + beat, sound, gain * accent, side, wet)

    def sing(self, bar, text, voice, gain, side=0.0, wet=0.3, octave=0):
        """A melody by one who breathes and slides."""
        notes = [
            (self.seconds(beat), (beats - 0.08) * self.beat, frequency * 2 ** octave, 1.0 if beat % 1 == 0 else 0.88)
            for beat, beats, frequency in read_notes(text)]
        self.put(bar * 4, line(notes, notes[-1][0] + notes[-1][1] + 0.3, voice), gain, side, wet, loose=0)

    def comp(self, bar, chords, instrument, rhythm, gain, side=0.0, wet=0.2, middle=60, ring=1.0):
        """Chords in a rhythm of sixteenths: x is a stroke, X a strong one, and each lasts until the next sign that isn't a dash."""
        for beat, beats, root, steps in read_chords(chords):
            pattern = rhythm[int(beat * 4) % 16:][:int(beats * 4)]
            for stroke in re.finditer(r"[xX]-*", pattern):
                length = round(len(stroke[0]) / 4 * self.beat * ring, 3)
                force = gain * (1 if stroke[0][0] == "X" else 0.7)
                for frequency in near(root, steps, middle):
                    self.put(bar * 4 + beat + stroke.start() / 4, instrument(frequency, length), force / len(steps), side, wet)

    def strum(self, bar, chords, rhythm, gain, side=0.0, instrument=guitar, middle=55):
        """A guitar: D is a stroke down, U one up, each string a moment after the last."""
        for beat, beats, root, steps in read_chords(chords):
            strings = near(root, steps[:3], middle) + near(root, steps[:3], middle + 12)
            pattern = rhythm[int(beat * 4) % 16:][:int(beats * 4)]
            for stroke in re.finditer(r"[DUdu]-*", pattern):
                sign = stroke[0][0]
                order = strings if sign in "Dd" else strings[:1:-1]
                force = gain * (1 if sign.isupper() else 0.6)
                length = round(max(len(stroke[0]) / 4 * self.beat, 0.2) * 1.15, 3)
                touch = (0.75 if sign.isupper() else 0.6) + self.luck.integers(3) * 0.04
                for i, frequency in enumerate(order):
                    self.put(bar * 4 + beat + (stroke.start() / 4 + i * 0.02), instrument(frequency, length, touch), force / 2, side, 0.12, 0.002)

    def bassline(self, bar, chords, rhythm, instrument, gain, lowest=28):
        """Sixteenths: 1 plays the root, 5 the fifth, 8 the octave, 3 the third of the chord."""
        for beat, beats, root, steps in read_chords(chords):
            ground = lowest + (root - lowest) % 12
            pattern = rhythm[int(beat * 4) % 16:][:int(beats * 4)]
            for stroke in re.finditer(r"\d-*", pattern):
                step = {"1": 0, "3": steps[1], "5": 7, "8": 12}[stroke[0][0]]
                length = round(len(stroke[0]) / 4 * self.beat * 0.95, 3)
                self.put(bar * 4 + beat + stroke.start() / 4, instrument(440 * 2 ** ((ground + step - 69) / 12), length), gain, 0, 0.02, 0.003)

    def drums(self, first, bars, gain=1.0, **patterns):
        """Sixteenths for each drum: X strong, x softer, . soft. A pattern may be several bars long."""
        sides = {"hat": 0.3, "open": 0.3, "shaker": -0.4, "tambourine": 0.45, "rim": -0.25, "tom": -0.2, "cymbal": 0.2}
        loud = {"kick": 0.62, "snare": 0.5, "hat": 0.16, "open": 0.13, "shaker": 0.16, "tambourine": 0.14, "cymbal": 0.2, "rim": 0.3, "clap": 0.4}
        for name, pattern in patterns.items():
            for sixteenth in range(bars * 16):
                force = {"X": 1, "x": 0.65, ".": 0.32}.get(pattern[sixteenth % len(pattern)], 0)
                if force:
                    wet = 0.02 if name == "kick" else 0.12
                    self.put(first * 4 + sixteenth / 4, drum(name, sixteenth * 7 % 5, self.kit), gain * force * loud.get(name, 0.5), sides.get(name, 0), wet, 0.003)

    def finish(self, swell, room=1.8, dark=0.5):
        """The room's answer and a steady hand on the volume. Swell has (bar, decibels) for each part that is softer or louder."""
        spectrum = np.fft.rfft(self.wet, axis=0)
        for side in range(2):
            answer = np.zeros(self.length)
            echo = echo_of(room, dark, side)
            answer[:len(echo)] = echo
            self.dry[:, side] += np.fft.irfft(spectrum[:, side] * np.fft.rfft(answer), self.length)
        spectrum = np.fft.rfft(self.dry, axis=0)
        hertz = np.maximum(1, np.fft.rfftfreq(self.length, 1 / RATE))
        spectrum *= 10 ** (np.interp(np.log(hertz), np.log(BRIGHTNESS[0]), BRIGHTNESS[1]) / 20)[:, None]
        sound = np.fft.irfft(spectrum, self.length, axis=0)
        level = np.sqrt(ndimage.uniform_filter1d((sound ** 2).sum(axis=1), int(0.3 * RATE), mode="wrap"))
        level /= np.median(level)
        sound *= np.clip(level, 0.25, 4)[:, None] ** -0.3
        bars = np.arange(self.length) / self.length * self.bars
        steps = np.array([bar for bar, _ in swell])
        strength = np.array([decibels for _, decibels in swell], float)[np.searchsorted(steps, bars, "right") - 1]
        sound *= 10 ** (ndimage.uniform_filter1d(strength, int(2 * self.beat * RATE), mode="wrap") / 20)[:, None]
        return np.tanh(sound / np.percentile(np.abs(sound), 99.9) * 1.1)
