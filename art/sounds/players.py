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
def open_collection():
    library = ctypes.CDLL("libfluidsynth.so.3")
    for make in (library.new_fluid_settings, library.new_fluid_synth, library.fluid_synth_get_sfont_by_id):
        make.restype = ctypes.c_void_p
    # It warns of each channel that has no instrument.
    library.fluid_set_log_function(2, None, None)
    settings = ctypes.c_void_p(library.new_fluid_settings())
    library.fluid_settings_setnum(settings, b"synth.sample-rate", ctypes.c_double(RATE))
    for name, value in ((b"synth.reverb.active", 0), (b"synth.chorus.active", 0), (b"synth.polyphony", 16)):
        library.fluid_settings_setint(settings, name, value)
    reader = ctypes.c_void_p(library.new_fluid_synth(settings))
    number = library.fluid_synth_sfload(reader, COLLECTION, 0)
    assert number >= 0, f"Can't read {COLLECTION.decode()}"
    return library, settings, ctypes.c_void_p(library.fluid_synth_get_sfont_by_id(reader, number))


@lru_cache(None)
def play(bank, program, key, seconds, tail, force):
    """One note of a player: held for some seconds, and then let go. Force is 0 to 1."""
    library, settings, collection = open_collection()
    # A synthesiser that has played before sounds a little different.
    synth = ctypes.c_void_p(library.new_fluid_synth(settings))
    library.fluid_synth_program_select(synth, 0, library.fluid_synth_add_sfont(synth, collection), bank, program)

    def listen(length):
        sides = np.zeros((2, int(length * RATE)), np.float32)
        left, right = [side.ctypes.data_as(ctypes.c_void_p) for side in sides]
        library.fluid_synth_write_float(synth, sides.shape[1], left, 0, 1, right, 0, 1)
        return sides.mean(axis=0)

    library.fluid_synth_noteon(synth, 0, key, round(force * 127))
    held = listen(seconds)
    library.fluid_synth_noteoff(synth, 0, key)
    sound = np.concatenate([held, listen(tail)]).astype(float)
    library.fluid_synth_remove_sfont(synth, collection)
    library.delete_fluid_synth(synth)

    # Players begin a little early to be heard in time.
    begin = max(0, np.argmax(np.abs(sound) > 0.25 * np.abs(sound).max()) - int(0.004 * RATE))
    return np.pad(soften(sound[begin:], 0.003, min(0.1, tail)), (0, begin))


def player(program, gain, bank=0, tail=0.35):
    """An instrument as the band knows it: a frequency and a length in seconds become one note."""
    def note(frequency, seconds, force=0.75):
        return play(bank, program, round(69 + 12 * np.log2(frequency / 440)), seconds, tail, force) * gain
    return note
