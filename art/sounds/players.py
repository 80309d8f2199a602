"""
Recorded instruments, from the collection Fluid (R3) by Frank Wen, whose licence lies beside this file. FluidSynth plays them here
note by note, without any room of its own.
"""
import ctypes
from functools import lru_cache

import numpy as np

from synth import RATE, soften

COLLECTION = b"/usr/share/sounds/sf2/FluidR3_GM.sf2"
DRUMS = 128


@lru_cache(None)
def open_synth():
    library = ctypes.CDLL("libfluidsynth.so.3")
    library.new_fluid_settings.restype = library.new_fluid_synth.restype = ctypes.c_void_p
    settings = ctypes.c_void_p(library.new_fluid_settings())
    library.fluid_settings_setnum(settings, b"synth.sample-rate", ctypes.c_double(RATE))
    for effect in (b"synth.reverb.active", b"synth.chorus.active"):
        library.fluid_settings_setint(settings, effect, 0)
    synth = ctypes.c_void_p(library.new_fluid_synth(settings))
    collection = library.fluid_synth_sfload(synth, COLLECTION, 1)
    assert collection >= 0, f"Can't read {COLLECTION.decode()}"
    return library, synth, collection


@lru_cache(None)
def play(bank, program, key, seconds, tail, force):
    """One note of a player: held for some seconds, and then let go. Force is 0 to 1."""
    library, synth, collection = open_synth()
    library.fluid_synth_all_sounds_off(synth, -1)
    library.fluid_synth_program_select(synth, 0, collection, bank, program)

    def listen(length):
        sides = np.zeros((2, int(length * RATE)), np.float32)
        left, right = [side.ctypes.data_as(ctypes.c_void_p) for side in sides]
        library.fluid_synth_write_float(synth, sides.shape[1], left, 0, 1, right, 0, 1)
        return sides.mean(axis=0)

    listen(0.01)
    library.fluid_synth_noteon(synth, 0, key, round(force * 127))
    held = listen(seconds)
    library.fluid_synth_noteoff(synth, 0, key)
    sound = np.concatenate([held, listen(tail)]).astype(float)
    # Players begin a little early to be heard in time.
    begin = max(0, np.argmax(np.abs(sound) > 0.25 * np.abs(sound).max()) - int(0.004 * RATE))
    return np.pad(soften(sound[begin:], 0.003, min(0.1, tail)), (0, begin))


def player(program, gain, bank=0, tail=0.35):
    """An instrument as the band knows it: a frequency and a length in seconds become one note."""
    def note(frequency, seconds, force=0.75):
        return play(bank, program, round(69 + 12 * np.log2(frequency / 440)), seconds, tail, force) * gain
    return note
