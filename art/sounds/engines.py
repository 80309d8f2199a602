"""
What the bikes run on, at four revs under gas and at four without. Each cylinder blows a burst into its exhaust in every round of 720
degrees; the exhaust throws echoes back and forth, whatever the revs, and the silencer keeps what is shrill. Loops hold whole rounds
that begin at the same stroke, so that the game can play two of them in step. All but the release can go round for ever.
"""
import sys
from concurrent.futures import ProcessPoolExecutor
from dataclasses import dataclass

import numpy as np

from synth import RATE, band, chance, curve, filtered, save, soften

SECONDS = 3.6

# An idle is listened to for longer.
IDLE_SECONDS = 9

# Loops begin in the quiet before a burst.
START = 0.9
LIMITER_ROUNDS = 5


@dataclass
class Engine:
    # When it fires, as shares of a round.
    fires: tuple
    # How long a burst lasts under gas, as a share of a round.
    burst: float
    # Exhaust and intake: seconds that an echo takes to come back, and the share of it that does.
    exhaust: tuple
    intake: tuple
    # What body and silencer ring at: (hertz, width in hertz, strength).
    body: tuple
    # Highest pitch that gets out of the silencer under gas.
    top: float
    # Share of rush, of intake and of rattling valves and chain.
    rush: float
    gulp: float
    rattle: float
    # Revolutions a minute: idle, low, in the middle of a gear, high, and at the limiter. data/engines says the same.
    revs: tuple


ENGINES = {
    # Motocross: one cylinder that barks and wants to rev.
    "single": Engine((0,), 0.08, (0.0038, 0.4), (0.0014, 0.5), ((150, 100, 0.4), (400, 200, 0.6), (880, 380, 0.8)), 3000, 0.3, 0.45, 0.06,
                     (1650, 3200, 5400, 7600, 8400)),
    # Two big old cylinders with a heavy flywheel, which gallop: deep, and in no hurry.
    "twin": Engine((0, 0.375), 0.10, (0.0056, 0.42), (0.0021, 0.45), ((98, 75, 0.6), (235, 140, 0.6), (500, 260, 0.5)), 1900, 0.28, 0.4, 0.05,
                   (1050, 2000, 3400, 4800, 5300)),
    # Small, light and always in a hurry: it fires in every turn, and its pipe sings.
    "stinger": Engine((0, 0.5), 0.09, (0.0021, 0.45), (0.0009, 0.5), ((420, 260, 0.4), (900, 350, 0.8), (1700, 600, 0.8)), 4300, 0.24, 0.35, 0.07,
                      (1900, 3700, 6300, 8900, 9800)),
}


def pipe(seconds, share, dull):
    """Echoes that come back upside down from the open end, each duller than the last."""
    return lambda hertz: 1 / (1 + share / (1 + 1j * hertz / dull) * np.exp(-2j * np.pi * hertz * seconds))


def body(modes):
    return lambda hertz: 0.5 + sum(gain / (1 + 1j * (hertz - ring) / width) for ring, width, gain in modes)


def bursts(turns, fires, length, uneven, luck):
    """A steep rise and a slower fall for each time it fires. No two burn alike, nor at quite the same moment."""
    rounds = max(1, round(turns[-1] - turns[0]))
    sound = np.zeros(len(turns))
    for share in fires:
        strength = np.clip(1 + luck.normal(0, uneven, rounds), 0.2, 1.8)
        since = turns - share
        number = np.floor(since).astype(int) % rounds
        since = np.maximum(0, since % 1 - np.abs(luck.normal(0, uneven * 0.08, rounds))[number]) / length
        sound += strength[number] * since / 0.16 * np.exp(1 - since / 0.16) * np.exp(-since ** 2 * 1.5)
    return sound


def run(engine, turns, load, name, spark=1.0):
    """The sound for a curve of rounds done so far, one for each sample. Load is 0 to 1; spark is how strongly it burns."""
    luck = chance("engine", *name)
    length = len(turns)
    size = engine.burst * (1.5 - 0.5 * load)
    blows = bursts(turns, engine.fires, size, 0.15 - 0.07 * load, luck) * spark
    gulps = bursts(turns + 0.46, engine.fires, size * 1.7, 0.05, luck)

    # What flies out is a rush of gas as much as a tone.
    rush = filtered(luck.standard_normal(length), band(250, 2600)) * blows
    exhaust = blows / blows.std() + rush / rush.std() * engine.rush * (0.5 + 0.5 * load)
    exhaust = filtered(exhaust, pipe(*engine.exhaust, 2200 + 1800 * load))
    exhaust = filtered(np.tanh(exhaust / exhaust.std() * (0.35 + 0.55 * load)), body(engine.body))
    # Air that leaves an opening is heard by its change.
    exhaust = filtered(exhaust, lambda hertz: 1j * hertz / (hertz + 900))
    exhaust = filtered(exhaust, band(40, engine.top * (0.45 + 0.55 * load)))

    intake = filtered(gulps + rush / rush.std() * gulps.std() * 0.3, pipe(*engine.intake, 1500))
    intake = filtered(intake, band(160, 1100))
    ticks = filtered(np.maximum(0, np.sin(2 * np.pi * 4 * turns)) ** 31 * luck.standard_normal(length), band(1500, 3600))
    return exhaust / exhaust.std() + intake / intake.std() * engine.gulp * (0.25 + 0.75 * load) + ticks / ticks.std() * engine.rattle


def steady(engine, revs, load, name, is_cut=False):
    """Held at the same revs; the game makes them wander."""
    rounds = round(revs / 120 * (IDLE_SECONDS if revs == engine.revs[0] else SECONDS))
    if is_cut:
        rounds -= rounds % LIMITER_ROUNDS
    turns = START + np.arange(round(rounds * 120 / revs * RATE)) * revs / 120 / RATE
    spark = 1.0
    if is_cut:
        # The limiter leaves out the spark for the last rounds of every few.
        spark = 1 - 0.8 * np.clip((turns % LIMITER_ROUNDS - LIMITER_ROUNDS * 0.6) * 4, 0, 1) * np.clip((LIMITER_ROUNDS - turns % LIMITER_ROUNDS) * 4, 0, 1)
    return run(engine, turns, load, name, spark)


def release(engine, name):
    """The gas is let go: the revs fall, and what is left in the exhaust burns off."""
    at = np.arange(int(1.1 * RATE)) / RATE
    revs = engine.revs[2] * (0.5 + 0.6 * np.exp(-at * 3.2))
    late = [(0.3, 1.0), (0.42, 0.6), (0.66, 0.7)]
    spark = 1 + sum(force * 2.5 * np.exp(-((at - second) / 0.012) ** 2) for second, force in late)
    return soften(run(engine, np.cumsum(revs / 120) / RATE, 0.1, name, spark) * curve(at, (0, 0.9), (0.5, 0.5), (1.1, 0)), 0.01, 0.2)


# File, place in the row of revs, load, loudness.
TAKES = (
    ("idle", 0, 0.0, -31), ("coast_low", 1, 0.0, -31), ("coast_middle", 2, 0.05, -30), ("coast_high", 3, 0.1, -29),
    ("gas_low", 1, 0.9, -27), ("gas_1", 2, 1.0, -26), ("gas_2", 2, 1.0, -26), ("gas_3", 2, 1.0, -26), ("gas_high", 3, 1.0, -25.5),
    ("limit", 4, 1.0, -26.5), ("release", 2, 0.0, -28))


def make(job):
    name, take = job
    engine = ENGINES[name]
    what, place, load, level = take
    sound = release(engine, (name,)) if what == "release" else steady(engine, engine.revs[place], load, (name, what), what == "limit")
    return save(f"engines/{name}_{what}", sound, level, quality=3, rate=24000)


if __name__ == "__main__":
    jobs = [(name, take) for name in ENGINES for take in TAKES]
    with ProcessPoolExecutor() as workers:
        list(workers.map(make, [job for job in jobs if not sys.argv[1:] or job[0] in sys.argv[1:]]))
