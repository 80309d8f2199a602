"""
Everything that is heard once: props that break, what happens to bike and rider, the interface and its rewards. What is played on
notes keeps to those of F major, the key of the menu's music.
"""
import sys
from concurrent.futures import ProcessPoolExecutor

import numpy as np
from scipy import ndimage

from instruments import bell, drum, horn, keys, marimba, pad, pitch, ukulele
from synth import (
    RATE, band, bandpass, chance, curve, filtered, glide, highpass, in_room, lowpass, mix, moving_lowpass, phase, save, soften, squash, strike, times)

EFFECTS = {}


def effect(name, level, loops=False):
    """Names the file that a function makes, and how loud it is in LUFS. Loops have to end where they begin."""
    def add(make):
        EFFECTS[name] = (make, level, loops)
        return make
    return add


def hiss(seconds, *names):
    return chance(*names).standard_normal(int(seconds * RATE))


def fall(seconds, length, late=0.0):
    """Strength of something that begins at once and is gone after a length."""
    at = times(seconds) - late
    return np.exp(-6.9 * np.maximum(0, at) / length) * (at >= 0)


def ringing(seconds, names, low, high, count, length, size=1.0):
    """A piece of something hard: it rings at many pitches, the high ones shorter."""
    luck = chance(*names)
    pitches = np.exp(luck.uniform(np.log(low), np.log(high), count)) / size
    return strike(seconds, [(hertz, length * (low / hertz) ** 0.5 * luck.uniform(0.6, 1.4), luck.uniform(0.3, 1)) for hertz in pitches])


def debris(seconds, names, piece, count, first, last, gain=0.5):
    """Pieces that fall and hop, fewer and softer with time."""
    luck = chance("debris", *names)
    starts = first + (last - first) * luck.uniform(0, 1, count) ** 1.7
    return mix(seconds, *[(start, piece(i), gain * luck.uniform(0.3, 1) * (1.1 - start / seconds)) for i, start in enumerate(starts)])


def melody(instrument, notes, gap, length, seconds):
    return mix(seconds, *[(i * gap, instrument(pitch(note), length), 1) for i, note in enumerate(notes.split()) if note != "-"])


def chord(instrument, notes, length):
    return sum(instrument(pitch(note), length) for note in notes.split())


# Things that break

def wood(name, size=1.0):
    crack = lowpass(hiss(0.25, name), 5200) * fall(0.25, 0.035)
    return ringing(0.25, ("wood", name), 240, 2600, 14, 0.11, size) * 0.35 + crack


@effect("props/box_shatter", -17)
def box_shatter():
    thump = strike(0.9, [(95, 0.2, 1.6), (150, 0.12, 0.8)])
    cracks = mix(0.9, (0, wood("a"), 1), (0.018, wood("b", 0.8), 0.8), (0.05, wood("c", 1.2), 0.7))
    return in_room(thump + cracks + debris(0.9, ("box",), lambda i: wood(i, 0.7), 16, 0.08, 0.65, 0.45), 0.35, 0.15)


@effect("props/plank_break", -19)
def plank_break():
    splinters = bandpass(hiss(0.6, "splinter"), 900, 5000) * (chance("grain").random(int(0.6 * RATE)) > 0.97) * fall(0.6, 0.25) * 5
    return in_room(mix(0.6, (0, wood("snap", 0.9), 1.2), (0.035, wood("snap2", 0.65), 0.8), (0.01, splinters, 0.5)), 0.3, 0.12)


def glass(name, size=1.0):
    return ringing(0.7, ("glass", name), 1900, 7600, 9, 0.35, size)


@effect("props/glass_break", -21)
def glass_break():
    burst = bandpass(hiss(1.1, "glass"), 2000, 7000) * fall(1.1, 0.09)
    pieces = debris(1.1, ("glass",), lambda i: glass(i, 0.75 + (i % 5) * 0.12), 22, 0.02, 0.7, 0.4)
    return lowpass(in_room(burst * 0.8 + mix(1.1, (0, glass("pane", 1.6), 0.5)) + pieces, 0.4, 0.15), 8500)


@effect("props/urn_break", -19)
def urn_break():
    def shard(name, size=1.0):
        return ringing(0.4, ("clay", name), 620, 3800, 8, 0.13, size)
    pop = strike(0.9, [(210, 0.14, 1.4), (330, 0.1, 0.9)]) + lowpass(hiss(0.9, "clay"), 3500) * fall(0.9, 0.05)
    return in_room(pop + mix(0.9, (0, shard("belly", 1.4), 0.8)) + debris(0.9, ("urn",), lambda i: shard(i, 0.9), 14, 0.05, 0.6, 0.45), 0.35, 0.15)


@effect("props/chain_link_fence", -20)
def chain_link_fence():
    def link(i):
        return ringing(0.3, ("link", i), 900, 5200, 7, 0.16)
    shiver = debris(1.0, ("fence",), link, 46, 0, 0.75, 0.35)
    return lowpass(in_room(shiver + strike(1.0, [(118, 0.3, 0.7), (176, 0.25, 0.5)]), 0.3, 0.1), 7000)


@effect("props/explosion", -13)
def explosion():
    at = times(2.2)
    boom = np.sin(phase(glide(at, (0, 120), (0.12, 62), (1.2, 34)))) * fall(2.2, 1.3)
    blast = moving_lowpass(hiss(2.2, "blast"), glide(at, (0, 7000), (0.1, 2600), (0.6, 500), (2.2, 160))) * (fall(2.2, 1.5) * 1.6 + fall(2.2, 0.2) * 1.2)
    rubble = debris(2.2, ("rubble",), lambda i: lowpass(hiss(0.12, i), 1200) * fall(0.12, 0.07), 26, 0.25, 1.5, 0.5)
    return in_room(squash(boom * 0.9 + blast, 2.2) + rubble * 0.5, 1.4, 0.3, 0.7)


@effect("props/firework", -19)
def firework():
    at = times(0.5)
    rise = np.sin(phase(glide(at, (0, 700), (0.45, 1900)) * (1 + 0.012 * np.sin(2 * np.pi * 31 * at)))) * curve(at, (0, 0), (0.1, 0.3), (0.42, 0.16), (0.5, 0))
    burst = lowpass(hiss(1.6, "burst"), 2600) * fall(1.6, 0.25) + strike(1.6, [(72, 0.4, 1.3)])
    sparks = debris(1.6, ("sparks",), lambda i: bandpass(hiss(0.03, i), 2200, 7000) * fall(0.03, 0.012), 90, 0.1, 1.4, 0.8)
    return in_room(mix(2.1, (0, rise, 0.5), (0.5, burst, 1), (0.5, sparks, 1)), 1.2, 0.25, 0.6)


@effect("props/gun", -18)
def gun():
    """A toy cannon rather than a weapon."""
    at = times(0.5)
    pop = np.sin(phase(glide(at, (0, 340), (0.05, 110), (0.5, 70)))) * fall(0.5, 0.2)
    return in_room(squash(pop * 1.3 + lowpass(hiss(0.5, "gun"), 3200) * fall(0.5, 0.06), 1.6), 0.5, 0.2)


@effect("props/impact", -18)
def impact():
    body = strike(0.6, [(88, 0.25, 0.9), (141, 0.2, 0.7)])
    return in_room(body + ringing(0.6, ("impact",), 230, 2300, 12, 0.24) * 0.5 + lowpass(hiss(0.6, "i"), 3500) * fall(0.6, 0.05) * 1.3, 0.3, 0.12)


@effect("props/thump", -19)
def thump():
    at = times(0.4)
    return np.sin(phase(glide(at, (0, 130), (0.08, 66), (0.4, 52)))) * fall(0.4, 0.28) + strike(0.4, [(183, 0.12, 0.9), (291, 0.08, 0.7), (470, 0.05, 0.4)]) + lowpass(hiss(0.4, "t"), 1900) * fall(0.4, 0.07) * 1.4


for number, size in enumerate((1.0, 0.82, 1.25), 1):
    @effect(f"props/bullet_{number}", -27)
    def bullet(size=size):
        """Something small that hits metal and glances off."""
        at = times(0.5)
        whine = np.sin(phase(glide(at, (0, 2500 / size), (0.5, 1300 / size)) * (1 + 0.02 * np.sin(2 * np.pi * 47 * at)))) * fall(0.5, 0.4) * 0.14
        return ringing(0.5, ("bullet", size), 700, 4200, 8, 0.1, size) * 0.4 + bandpass(hiss(0.5, size), 500, 3500) * fall(0.5, 0.03) + whine


@effect("props/water_splash", -18)
def water_splash():
    at = times(1.3)
    body = moving_lowpass(hiss(1.3, "water"), glide(at, (0, 1200), (0.06, 5200), (0.5, 1800), (1.3, 700))) * (fall(1.3, 0.9) * 0.5 + fall(1.3, 0.16))

    def bubble(i):
        luck, own = chance("bubble", i), times(0.09)
        low = luck.uniform(350, 1300)
        return np.sin(phase(glide(own, (0, low), (0.09, low * 1.7)))) * fall(0.09, 0.07)
    return in_room(highpass(body, 130) + debris(1.3, ("drops",), lambda i: soften(bubble(i)), 40, 0.05, 1.1, 0.45), 0.4, 0.12)


# Platforms that move

def motor(length, hertz):
    """A winch that hums, with a pitch for each sample."""
    angle = phase(hertz)
    return sum(np.sin(angle * number + number) * gain for number, gain in ((1, 0.7), (2, 1), (3, 0.5), (4, 0.45), (6, 0.25), (9, 0.1)))[:length]


def pawl(name):
    return ringing(0.09, ("pawl", name), 520, 2300, 6, 0.05) + strike(0.09, [(240, 0.05, 0.8)])


@effect("props/platform_start", -25)
def platform_start():
    """A brake lets go, and the winch picks up."""
    at = times(0.8)
    hum = motor(len(at), glide(at, (0, 40), (0.35, 75), (0.8, 75))) * curve(at, (0, 0), (0.1, 0.3), (0.4, 0.25), (0.8, 0))
    return in_room(mix(0.8, (0, thump(), 0.8), (0.02, pawl("a"), 0.6), (0.16, pawl("b"), 0.3), (0.1, hum, 0.5)), 0.3, 0.1)


@effect("props/platform_moving", -31, loops=True)
def platform_moving():
    """The winch at work: whole turns of its motor, and a chain whose links are never quite alike."""
    length = 4 * RATE
    wander = 1 + 0.012 * np.sin(2 * np.pi * np.arange(length) / length)
    hum = motor(length, 75 * wander)
    links = np.zeros(length)
    luck = chance("links")
    for i in range(30):
        link = pawl(i % 7) * luck.uniform(0.4, 1)
        start = int((i + luck.uniform(-0.06, 0.06)) / 30 * length)
        np.add.at(links, (start + np.arange(len(link))) % length, link)
    rumble = filtered(luck.standard_normal(length), band(120, 600))
    return filtered(hum / hum.std(), band(60, 700)) + links / links.std() * 0.3 + rumble / rumble.std() * 0.35


@effect("props/platform_stop", -23)
def platform_stop():
    at = times(0.5)
    hum = motor(len(at), glide(at, (0, 75), (0.3, 38), (0.5, 35))) * curve(at, (0, 0.3), (0.3, 0.1), (0.5, 0))
    return in_room(mix(0.8, (0, hum, 0.4), (0.12, thump(), 1), (0.12, pawl("c"), 0.8), (0.2, pawl("d"), 0.3)), 0.35, 0.12)


# The bike and its rider

def dirt(seconds, name, low=250, high=3600):
    """Gravel: noise that comes in grains."""
    grains = np.repeat(chance("grains", name).random(int(seconds * 1600) + 1) ** 4, 30)[:int(seconds * RATE)]
    return bandpass(hiss(seconds, name), low, high) * lowpass(grains, 900)


for number, (weight, name) in enumerate(((0.7, "a"), (0.85, "b"), (1.0, "c")), 1):
    @effect(f"bikes/landing_{number}", -27 + 3 * number)
    def landing(weight=weight, name=name):
        """Tyres, then the springs' end, then a chain that slaps, and a little of what lies on the ground."""
        at = times(0.6)
        tyres = np.sin(phase(glide(at, (0, 135 / weight), (0.06, 74 / weight), (0.6, 50)))) * fall(0.6, 0.22 * weight) * 0.9
        rubber = lowpass(hiss(0.6, name), 850) * fall(0.6, 0.07) * 2.4 + strike(0.6, [(205, 0.1, 0.7), (330, 0.07, 0.7), (560, 0.04, 0.5)])
        springs = ringing(0.3, ("spring", name), 380, 1400, 6, 0.07) * 0.3 * weight
        chain = debris(0.6, ("chain", name), lambda i: ringing(0.08, ("link", name, i), 1300, 3600, 5, 0.035), 5, 0.05, 0.2, 0.16)
        return soften(tyres + rubber + mix(0.6, (0.025, springs, 1)) + chain + dirt(0.6, name, 250, 2200) * fall(0.6, 0.35) * 4 * weight)


for number, name in enumerate("abc", 1):
    @effect(f"bikes/crash_{number}", -16)
    def crash(name=name):
        """Metal, plastic and a little pride."""
        metal = debris(1.2, ("crash", name), lambda i: ringing(0.35, ("part", name, i), 230, 2900, 8, 0.17, 0.8 + i % 4 * 0.15), 12, 0, 0.8, 0.5)
        hits = mix(1.2, (0, thump(), 1.5), (0.13 + ord(name) % 3 * 0.04, thump(), 0.8), (0.42, thump(), 0.4))
        return in_room(squash(hits + metal * 1.5 + dirt(1.2, name) * fall(1.2, 1.1) * 5, 1.4), 0.35, 0.12)


@effect("bikes/skid", -22, loops=True)
def skid():
    """A locked wheel on dirt: gravel that never falls into a rhythm."""
    luck = chance("skid")
    length = 5 * RATE
    gravel = ndimage.gaussian_filter1d(np.repeat(luck.random(length // 40) ** 5, 40), 18, mode="wrap")
    scrape = filtered(luck.standard_normal(length), band(320, 1800)) * (0.35 + gravel / gravel.max() * 1.6)
    return scrape + filtered(luck.standard_normal(length), band(90, 260)) * 0.5


@effect("bikes/whoosh", -22)
def whoosh():
    """Something passes close by."""
    at = times(0.55)
    sound = moving_lowpass(hiss(0.55, "air"), glide(at, (0, 350), (0.24, 2800), (0.55, 450)))
    return highpass(sound, 220) * np.sin(np.pi * np.clip(at / 0.55, 0, 1)) ** 2


# The interface

@effect("interface/button", -30)
def button():
    at = times(0.14)
    pop = np.sin(phase(glide(at, (0, 420), (0.022, 700), (0.14, 690)))) * fall(0.14, 0.09)
    return soften(pop + strike(0.14, [(1397, 0.04, 0.3), (2794, 0.02, 0.12)]), 0.001)


def coin(note):
    return lowpass(bell(pitch(note), 0.5, 0.55) + bell(pitch(note) * 1.006, 0.5, 0.4) * 0.5, 9000)


@effect("interface/receive_coins", -23)
def receive_coins():
    return mix(0.9, (0, coin("C6"), 0.7), (0.06, coin("A5"), 0.8), (0.13, coin("F6"), 0.8), (0.21, coin("C6"), 0.5))


@effect("interface/receive_gems", -23)
def receive_gems():
    return in_room(melody(lambda hertz, length: bell(hertz, length, 0.15), "F5 A5 C6 F6", 0.055, 1.0, 1.3), 0.8, 0.3, 0.3)


@effect("interface/receive_parts", -22)
def receive_parts():
    def clank(i):
        return ringing(0.3, ("clank", i), 800, 4200, 8, 0.15) * 0.35 + strike(0.3, [(349 * (1 + i / 2), 0.1, 0.6)])
    return mix(0.7, (0, clank(0), 1), (0.075, clank(1), 0.8), (0.15, clank(2), 0.7))


@effect("interface/coin_change", -28)
def coin_change():
    return coin("F5")[:int(0.16 * RATE)] * fall(0.16, 0.15)


@effect("interface/gem_change", -27)
def gem_change():
    return bell(pitch("C6"), 0.3, 0.1)[:int(0.16 * RATE)] * fall(0.16, 0.16)


@effect("interface/part_change", -31)
def part_change():
    return (ringing(0.14, ("tick",), 900, 3600, 6, 0.07) * 0.4 + strike(0.14, [(523, 0.06, 0.8)])) * fall(0.14, 0.13)


@effect("interface/track_selected", -24)
def track_selected():
    return in_room(melody(marimba, "F5 C6", 0.085, 0.6, 0.8), 0.4, 0.15)


@effect("interface/equip_cosmetic", -24)
def equip_cosmetic():
    """Cloth, a zip and a snap."""
    at = times(0.32)
    teeth = (np.sin(phase(glide(at, (0, 55), (0.3, 120)))) > 0.6) * bandpass(hiss(0.32, "zip"), 1500, 5500) * np.sin(np.pi * at / 0.32)
    return mix(0.6, (0, teeth, 0.6), (0.31, button(), 2), (0.31, marimba(pitch("C6"), 0.3), 0.35))


@effect("interface/upgrade", -21)
def upgrade():
    """A ratchet that tightens, and a note that fits."""
    def click(i):
        return strike(0.05, [(900 + 90 * i, 0.03, 1), (2300, 0.015, 0.4)])
    ratchet = mix(1.3, *[(0.035 * i, click(i), 0.5) for i in range(9)])
    return in_room(ratchet + mix(1.3, (0.33, chord(keys, "F5 A5 C6", 0.7), 0.6), (0.33, bell(pitch("F6"), 0.9), 0.3)), 0.6, 0.2)


@effect("interface/upgrade_bike", -18)
def upgrade_bike():
    """An impact wrench, then the whole workshop is proud."""
    at = times(0.42)
    hammer = (1 + np.sign(np.sin(2 * np.pi * 26 * at))) / 2 * (lowpass(hiss(0.42, "wrench"), 3000) * 0.5 + np.sin(phase(glide(at, (0, 190), (0.42, 330)))))
    notes = melody(horn, "F4 A4 C5", 0.09, 0.3, 1.6) + mix(1.6, (0.27, chord(horn, "F4 A4 C5 F5", 0.8), 0.7))
    return in_room(mix(2.1, (0, soften(hammer), 0.4), (0.47, notes, 0.8), (0.47, drum("kick"), 0.8), (0.74, drum("cymbal"), 0.25)), 0.9, 0.2)


@effect("interface/receive_reward", -19)
def receive_reward():
    glitter = melody(lambda hertz, length: bell(hertz, length, 0.2), "C6 F6 A6 C7 F7", 0.06, 1.0, 1.8)
    return in_room(glitter * 0.5 + mix(1.8, (0, chord(keys, "F4 C5 A5", 1.1), 0.5), (0, drum("kick"), 0.5)), 1.0, 0.3, 0.4)


@effect("interface/experience_up", -27)
def experience_up():
    return marimba(pitch("A5"), 0.2)


@effect("interface/total_experience", -21)
def total_experience():
    return in_room(melody(marimba, "F5 A5 C6 F6", 0.07, 0.8, 1.2) + mix(1.2, (0.21, chord(keys, "F4 A4 C5", 0.7), 0.5)), 0.7, 0.25)


@effect("interface/level_up", -17)
def level_up():
    climb = melody(horn, "C5 F5 G5 A5", 0.11, 0.16, 2.2) + mix(2.2, (0.44, chord(horn, "F4 A4 C5 F5 C6", 1.1), 0.55))
    sparkle = melody(lambda hertz, length: bell(hertz, length, 0.2), "- - - - F6 A6 C7 F7", 0.08, 1.2, 2.2)
    return in_room(climb + sparkle * 0.35 + mix(2.2, (0.44, drum("kick"), 0.9), (0.44, drum("cymbal"), 0.3)), 1.2, 0.25)


# The ride

@effect("ride/countdown", -21)
def countdown():
    return in_room(mix(0.5, (0, marimba(pitch("F5"), 0.4), 1), (0, keys(pitch("F4"), 0.2), 0.5), (0, drum("rim"), 0.25)), 0.4, 0.15)


@effect("ride/countdown_go", -18)
def countdown_go():
    return in_room(mix(1.2, (0, chord(horn, "F5 C6", 0.55), 0.8), (0, marimba(pitch("F6"), 0.6), 0.6), (0, drum("kick"), 0.7)), 0.6, 0.2)


@effect("ride/checkpoint", -19)
def checkpoint():
    return in_room(melody(marimba, "C6 F6", 0.1, 0.7, 1.1) + melody(bell, "C6 F6", 0.1, 0.9, 1.1) * 0.45, 0.8, 0.25, 0.4)


@effect("ride/secret_found", -19)
def secret_found():
    """A music box that knows something."""
    return in_room(melody(lambda hertz, length: bell(hertz, length, 0.15), "F6 B5 A5 C6 E6 G6", 0.09, 1.1, 1.7), 1.2, 0.35, 0.3)


@effect("ride/canister", -20)
def canister():
    """A full can: a hollow knock, and a gulp that rises."""
    at = times(0.3)
    gulp = np.sin(phase(glide(at, (0, 240), (0.1, 190), (0.3, 620)))) * np.sin(np.pi * at / 0.3)
    return in_room(mix(0.8, (0, ringing(0.4, ("can",), 310, 1900, 6, 0.22), 0.4), (0.05, gulp, 0.7), (0.3, marimba(pitch("C6"), 0.5), 0.7)), 0.4, 0.15)


@effect("ride/trick_multiplier", -22)
def trick_multiplier():
    return in_room(mix(0.5, (0, marimba(pitch("F5"), 0.4), 1), (0, ukulele(pitch("F5"), 0.4), 0.35)), 0.4, 0.15)


@effect("ride/trick_over", -20)
def trick_over():
    return in_room(melody(marimba, "A5 C6 F6", 0.06, 0.6, 0.9) + mix(0.9, (0.12, chord(keys, "F5 A5 C6", 0.5), 0.4)), 0.5, 0.2)


@effect("ride/star", -19)
def star():
    return in_room(mix(1.4, (0, bell(pitch("F6"), 1.2, 0.35), 0.8), (0, chord(marimba, "F5 C6", 0.7), 0.5), (0.05, bell(pitch("C7"), 1.0, 0.2), 0.35), (0, drum("kick"), 0.35)), 1.0, 0.3, 0.3)


@effect("ride/finish", -17)
def finish():
    call = mix(2.0, *[(start, horn(pitch(note), length), 0.8) for start, length, note in ((0, 0.11, "C5"), (0.13, 0.11, "F5"), (0.26, 0.11, "G5"))])
    return in_room(call + mix(2.0, (0.39, chord(horn, "F4 C5 A5 F5", 0.95), 0.5), (0.39, drum("kick"), 0.8), (0.39, drum("cymbal"), 0.3)), 1.1, 0.22)


@effect("ride/fault", -20)
def fault():
    """Two notes that hang their heads. Nobody is laughed at."""
    return in_room(mix(1.1, (0, chord(keys, "C5 E4", 0.3), 0.6), (0.2, chord(keys, "Bb4 Db4", 0.6), 0.6), (0.2, marimba(pitch("Bb4"), 0.6), 0.5)), 0.6, 0.2)


@effect("ride/new_record", -17)
def new_record():
    """The game's own call, answered from above."""
    notes = ((0, 0.13, "C5"), (0.15, 0.13, "F5"), (0.3, 0.13, "G5"), (0.45, 0.3, "A5"), (0.75, 0.13, "C6"))
    call = mix(2.6, *[(start, horn(pitch(note), length), 0.75) for start, length, note in notes])
    close = mix(2.6, (0.9, chord(horn, "F4 A4 C5 A5 C6", 1.0), 0.45), (0.9, drum("cymbal"), 0.35), (0.9, drum("kick"), 0.8), (0.45, drum("kick"), 0.5))
    return in_room(call + close + melody(bell, "- - - - - - - - - - - - F6 A6 C7 F7", 0.075, 1.1, 2.6) * 0.3, 1.2, 0.25)


@effect("ride/challenge_complete", -18)
def challenge_complete():
    return in_room(melody(horn, "F5 - F5 A5", 0.09, 0.14, 1.7) + mix(1.7, (0.36, chord(horn, "F4 A4 C5 C6", 0.7), 0.5), (0.36, drum("cymbal"), 0.25), (0, drum("snare"), 0.3), (0.36, drum("kick"), 0.7)), 0.9, 0.22)


@effect("ride/goal_confetti", -21)
def goal_confetti():
    pop = mix(1.6, (0, gun(), 0.8), (0.09, gun(), 0.6))
    paper = debris(1.6, ("paper",), lambda i: bandpass(hiss(0.05, i), 1800, 6000) * fall(0.05, 0.03), 120, 0.1, 1.5, 0.25)
    return in_room(pop + paper, 0.8, 0.2)


@effect("ride/goal_chord", -20)
def goal_chord():
    return in_room(mix(2.4, (0, chord(pad, "F4 C5 A5", 1.3), 0.3), (0, chord(keys, "F4 C5 G5 A5", 1.2), 0.5), (0, bell(pitch("F6"), 1.6), 0.4)), 1.4, 0.3)


def make(name):
    sound, level, loops = EFFECTS[name]
    made = sound()
    if loops:
        return save(name, made, level, quality=3, rate=24000)
    heard = np.flatnonzero(np.abs(made) > np.abs(made).max() * 0.002)
    save(name, soften(highpass(made[:heard[-1] + 1], 35), 0.0005, 0.04), level)


if __name__ == "__main__":
    with ProcessPoolExecutor() as workers:
        list(workers.map(make, [name for name in EFFECTS if not sys.argv[1:] or any(word in name for word in sys.argv[1:])]))
