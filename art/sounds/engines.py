"""
What the bikes run on. Each engine is a row of bursts, as many as its cylinders fire, sent through an exhaust that rings at its own
pitches whatever the revs. All but the release lie on a ring and can go round for ever.
"""
import sys
from concurrent.futures import ProcessPoolExecutor
from dataclasses import dataclass

import numpy as np
from scipy import ndimage

from synth import RATE, chance, curve, save, soften, squash, strike

SECONDS = 3
LIMITER_CUTS = 36


@dataclass
class Engine:
    # When it fires, as shares of a round of 720 degrees.
    fires: tuple
    # What the exhaust rings at: (hertz, seconds, strength).
    pipe: tuple
    # Revolutions a minute: idle, in the middle of a gear under gas, and at the limiter.
    revs: tuple
    # Highest pitch that gets out of the silencer.
    top: float


ENGINES = {
    # One big cylinder: every stroke can be counted.
    "single": Engine((0,), ((92, 0.07, 0.9), (188, 0.05, 1), (318, 0.035, 1.3), (560, 0.025, 1.3), (980, 0.015, 1), (1900, 0.008, 0.5)),
                     (1500, 5000, 7600), 4200),
    # Two cylinders that limp on purpose.
    "twin": Engine((0, 0.375), ((78, 0.09, 0.9), (150, 0.07, 1), (262, 0.045, 1.2), (430, 0.035, 1.2), (760, 0.018, 0.8), (1500, 0.009, 0.4)),
                   (1250, 4400, 6800), 3600),
    # Small, light and always in a hurry: it fires in every turn.
    "stinger": Engine((0, 0.5), ((140, 0.04, 0.9), (295, 0.03, 1), (520, 0.025, 0.9), (840, 0.018, 0.7), (1350, 0.01, 0.45), (2500, 0.005, 0.25)),
                      (1800, 5800, 8600), 4800),
}


def through(sound, hertz_to_gain):
    """A filter on a ring."""
    hertz = np.fft.rfftfreq(len(sound), 1 / RATE)
    return np.fft.irfft(np.fft.rfft(sound) * hertz_to_gain(hertz), len(sound))


def band(low, high):
    return lambda hertz: 1 / np.sqrt((1 + (low / np.maximum(hertz, 1)) ** 4) * (1 + (hertz / high) ** 4))


def run(engine, turns, load, names, cuts=0):
    """The sound for a curve of rounds done so far, one for each sample. Load is 0 to 1; so often does the limiter cut the spark."""
    luck = chance("engine", *names)
    length = len(turns)
    bursts = np.zeros(length)
    for share in engine.fires:
        at = np.interp(np.arange(np.ceil(turns[0] - share), turns[-1] - share) + share, turns, np.arange(length))
        # No two burn alike, and in idle least of all.
        force = 1 + luck.normal(0, 0.16 - 0.1 * load, len(at))
        force *= 1 - 0.85 * (at / length * cuts % 1 < 0.42 * min(cuts, 1))
        whole = at.astype(int)
        np.add.at(bursts, whole % length, force * (1 - at % 1))
        np.add.at(bursts, (whole + 1) % length, force * (at % 1))

    pipe = np.zeros(length)
    answer = strike(0.15, engine.pipe)
    pipe[:len(answer)] = answer
    exhaust = np.fft.irfft(np.fft.rfft(bursts) * np.fft.rfft(pipe), length)

    # Burnt gas hisses with each burst, the intake breathes, and valves tick.
    gusts = np.zeros(length)
    gusts[:RATE // 20] = np.exp(-np.arange(RATE // 20) / (0.004 * RATE))
    gusts = np.fft.irfft(np.fft.rfft(bursts) * np.fft.rfft(gusts), length)
    air = through(luck.standard_normal(length), band(350, 2400)) * gusts
    ticks = through(np.sin(2 * np.pi * 6 * turns) ** 41 * luck.standard_normal(length), band(1800, 3800))
    exhaust /= exhaust.std()
    sound = squash(exhaust + air / air.std() * (0.12 + 0.22 * load) + ticks / ticks.std() * 0.05, 1 + 1.4 * load)
    return through(sound, band(45, engine.top * (0.6 + 0.4 * load)))


def steady(engine, revs, load, names, cuts=0):
    """Held at about the same revs: they wander a little, and come back to where they were."""
    at = np.arange(SECONDS * RATE) / (SECONDS * RATE)
    rounds = round(revs / 120 * SECONDS)
    wander = 0.05 * np.sin(2 * np.pi * at) + 0.03 * np.sin(2 * np.pi * 3 * at + 1) + 0.012 * np.sin(2 * np.pi * 7 * at + 2)
    return run(engine, rounds * at + wander * revs / 2500, load, names, cuts)


def release(engine, names):
    """The gas is let go: the revs fall, and what is left in the exhaust burns off."""
    at = np.arange(int(1.1 * RATE)) / RATE
    revs = engine.revs[1] * (0.6 + 0.6 * np.exp(-at * 3.2))
    sound = run(engine, np.cumsum(revs / 120) / RATE, 0.15, names) * curve(at, (0, 0.9), (0.5, 0.5), (1.1, 0))
    for late, force in ((0.3, 0.5), (0.42, 0.3), (0.66, 0.35)):
        pop = strike(0.1, engine.pipe) * force
        sound[int(late * RATE):][:len(pop)] += pop / np.abs(pop).max() * force * np.abs(sound).max()
    return soften(sound, 0.01, 0.2)


def skid():
    """A locked wheel on dirt: gravel that never falls into a rhythm."""
    luck = chance("skid")
    length = SECONDS * RATE
    gravel = ndimage.gaussian_filter1d(np.repeat(luck.random(length // 40) ** 5, 40), 18, mode="wrap")
    scrape = through(luck.standard_normal(length), band(420, 2600)) * (0.35 + gravel / gravel.max() * 1.6)
    return scrape + through(luck.standard_normal(length), band(90, 260)) * 0.5


def make(job):
    name, step = job
    if name == "skid":
        return save("bikes/skid", skid(), -22)
    engine = ENGINES[name]
    if step == "release":
        return save(f"engines/{name}_release", release(engine, (name, step)), -28)
    if step == 0:
        return save(f"engines/{name}_idle", steady(engine, engine.revs[0], 0, (name, step)), -31)
    if step == "limit":
        return save(f"engines/{name}_limit", steady(engine, engine.revs[2], 1, (name, step), cuts=LIMITER_CUTS), -27)
    return save(f"engines/{name}_gas_{step}", steady(engine, engine.revs[1], 1, (name, step)), -26)


if __name__ == "__main__":
    jobs = [("skid", 0)] + [(name, step) for name in ENGINES for step in (0, 1, 2, 3, "limit", "release")]
    with ProcessPoolExecutor() as workers:
        list(workers.map(make, [job for job in jobs if not sys.argv[1:] or job[0] in sys.argv[1:]]))
