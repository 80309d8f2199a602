"""
Prints what a mastering engineer would ask of each sound, as the game hears it. Any words on the command line choose files by name;
recordings of the game, WAV files, are measured when their paths are given.
    loudness  integrated, in LUFS; of a short sound its loudest 0.4 seconds
    peak      true peak between the samples, in dB: above -0.5 it can crack
    crest     peak above average, in dB: below 6 it is squashed flat, engines have 10 to 18, blows up to 25
    low mid   shares of its power below 200 Hz and up to 2 kHz
    harsh     share from 2 to 5 kHz, where ears hurt first: little of it in what is heard for long
    high      share above 5 kHz
    seam      leap from the last sample to the first beside the largest ones within: above 1.5 a loop clicks when it goes round
"""
import pathlib
import sys
from concurrent.futures import ProcessPoolExecutor

import numpy as np
from scipy import signal

from synth import RATE, SOUNDS, load, loudness


def describe(path):
    sound, rate = load(path)
    sides = sound.reshape(len(sound), -1)
    one = sides.mean(axis=1)
    power = np.abs(np.fft.rfft(one)) ** 2
    pitch = np.fft.rfftfreq(len(one), 1 / rate)
    shares = [power[(pitch >= low) & (pitch < high)].sum() / power.sum() for low, high in ((0, 200), (200, 2000), (2000, 5000), (5000, rate))]
    seam = abs(one[0] - one[-1]) / np.percentile(np.abs(np.diff(one)), 99)
    peak = 20 * np.log10(max(np.abs(signal.resample_poly(side, 4, 1)).max() for side in sides.T))
    crest = peak - 10 * np.log10(np.mean(sides ** 2))
    felt = loudness(sound if rate == RATE else signal.resample(sound, round(len(sound) * RATE / rate)))
    name = str(path.relative_to(SOUNDS).with_suffix("")) if path.is_relative_to(SOUNDS) else path.name
    return f"{name:32}{len(one) / rate:7.2f} s {felt:6.1f} {peak:6.1f} {crest:6.1f}  " + " ".join(f"{share:5.0%}" for share in shares) + f" {seam:6.2f}"


if __name__ == "__main__":
    words = sys.argv[1:]
    files = [pathlib.Path(word) for word in words if word.endswith(".wav")]
    files += sorted(path for path in SOUNDS.rglob("*.ogg") if not words or any(word in str(path) for word in words))
    print(f"{'sound':32}{'length':>9} {'LUFS':>6} {'peak':>6} {'crest':>6}    low   mid harsh  high   seam")
    with ProcessPoolExecutor() as workers:
        print(*workers.map(describe, files), sep="\n")
