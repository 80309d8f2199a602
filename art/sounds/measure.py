"""
Prints how loud each sound is, what it is made of and how well it loops, as the game hears it.
The balance is the share of its power below 200 Hz, in the middle and above 4000 Hz. Seam compares the leap from the last sample
to the first with the largest ones within: far above 1 it clicks when it goes round.
"""
import sys
from concurrent.futures import ProcessPoolExecutor

import numpy as np

from synth import RATE, SOUNDS, load, loudness


def describe(path):
    sound = load(path)
    one = sound if sound.ndim == 1 else sound.mean(axis=1)
    power = np.abs(np.fft.rfft(one)) ** 2
    pitch = np.fft.rfftfreq(len(one), 1 / RATE)
    low, high = (power[pitch < 200].sum() / power.sum(), power[pitch > 4000].sum() / power.sum())
    seam = abs(one[0] - one[-1]) / np.percentile(np.abs(np.diff(one)), 99)
    peak = 20 * np.log10(np.abs(sound).max())
    name = str(path.relative_to(SOUNDS).with_suffix(""))
    return f"{name:32}{len(one) / RATE:7.2f} s {loudness(sound):7.1f} LUFS {peak:6.1f} dB {low:5.0%}{1 - low - high:5.0%}{high:5.0%} {seam:7.2f}"


if __name__ == "__main__":
    print(f"{'sound':32}{'length':>9} {'loudness':>12} {'peak':>9}  low  mid high    seam")
    files = sorted(path for path in SOUNDS.rglob("*.ogg") if not sys.argv[1:] or any(word in str(path) for word in sys.argv[1:]))
    with ProcessPoolExecutor() as workers:
        print(*workers.map(describe, files), sep="\n")
