"""What all sounds are made with: waves, filters, strikes, rooms, and files of a known loudness."""
import pathlib
import subprocess

import numpy as np
from scipy import ndimage, signal

RATE = 48000
SOUNDS = pathlib.Path(__file__).resolve().parents[2] / "content/sounds"


def times(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def chance(*names):
    """Random numbers that are the same each time for the same names."""
    return np.random.default_rng([sum(ord(letter) * 31 ** (i % 6) for i, letter in enumerate(str(name))) for name in names])


def curve(at, *points):
    """Straight lines through (time, value)."""
    return np.interp(at, [point[0] for point in points], [point[1] for point in points])


def glide(at, *points):
    """As curve(), for frequencies: even steps to the ear."""
    return np.exp(curve(at, *[(time, np.log(value)) for time, value in points]))


def phase(frequency):
    """The angle of a wave whose frequency changes."""
    return 2 * np.pi * np.cumsum(frequency) / RATE


def soften(sound, attack=0.002, release=0.01):
    """Begins and ends at nothing."""
    sound = np.array(sound)
    for length, part in ((int(attack * RATE), slice(None)), (int(release * RATE), slice(None, None, -1))):
        length = min(length, len(sound))
        sound[part][:length] *= 0.5 - 0.5 * np.cos(np.pi * np.arange(length) / max(1, length))
    return sound


def lowpass(sound, hertz, order=2):
    return signal.sosfilt(signal.butter(order, min(hertz, RATE * 0.45), "low", fs=RATE, output="sos"), sound)


def highpass(sound, hertz, order=2):
    return signal.sosfilt(signal.butter(order, hertz, "high", fs=RATE, output="sos"), sound)


def bandpass(sound, low, high, order=2):
    return highpass(lowpass(sound, high, order), low, order)


def filtered(sound, answer):
    """A filter for loops, whose end goes on in their beginning. Answer is a function of hertz."""
    hertz = np.fft.rfftfreq(len(sound), 1 / RATE)
    return np.fft.irfft(np.fft.rfft(sound) * answer(hertz), len(sound))


def band(low, high):
    return lambda hertz: 1 / np.sqrt((1 + (low / np.maximum(hertz, 1)) ** 4) * (1 + (hertz / high) ** 4))


def moving_lowpass(sound, hertz, steps=10):
    """A low-pass filter whose pitch follows a curve: between two of a row of still ones."""
    row = np.geomspace(hertz.min(), max(hertz.max(), hertz.min() * 1.01), steps)
    place = np.interp(np.log(hertz), np.log(row), np.arange(steps))
    result = np.zeros(len(sound))
    for i, pitch in enumerate(row):
        result += lowpass(sound, pitch) * np.clip(1 - np.abs(place - i), 0, 1)
    return result


def strike(seconds, modes):
    """Something hard that is hit: each way in which it rings is (hertz, seconds until it is gone, strength)."""
    at = times(seconds)
    return sum(gain * np.exp(-6.9 * at / length) * np.sin(2 * np.pi * pitch * at) for pitch, length, gain in modes)


def mix(seconds, *parts):
    """Puts (second, sound, strength) together."""
    result = np.zeros(int(seconds * RATE))
    for start, sound, gain in parts:
        start = int(start * RATE)
        length = min(len(sound), len(result) - start)
        if length > 0:
            result[start:start + length] += sound[:length] * gain
    return result


def echo_of(seconds, dark, seed):
    """How a room answers a clap: thicker and duller with time."""
    at = times(seconds)
    answer = chance("room", seed).standard_normal(len(at)) * np.exp(-6.9 * at / seconds)
    answer = moving_lowpass(answer, glide(at, (0, 9000 * (1 - dark) + 1200), (seconds, 900)))
    answer[:int(0.008 * RATE)] = 0
    return highpass(answer, 180) / np.sqrt(np.sum(answer ** 2))


def in_room(sound, seconds=0.6, wet=0.25, dark=0.5):
    """With the echoes of a room behind it."""
    echo = signal.fftconvolve(sound, echo_of(seconds, dark, 0))
    return np.pad(sound, (0, len(echo) - len(sound))) + echo * wet


def squash(sound, drive):
    """Rounds off what sticks out, as tape does."""
    return np.tanh(sound / np.max(np.abs(sound)) * drive) / np.tanh(drive)


def loudness(sound):
    """As a listener feels it, in LUFS (ITU-R BS.1770). Of a short sound its loudest 0.4 seconds count."""
    sound = np.atleast_2d(sound.T)
    shelf = [[1.53512485958697, -2.69169618940638, 1.19839281085285, 1, -1.69065929318241, 0.73248077421585]]
    rumble = [[1, -2, 1, 1, -1.99004745483398, 0.99007225036621]]
    power = np.sum(signal.sosfilt(np.array(shelf + rumble), sound) ** 2, axis=0)
    window = int(0.4 * RATE)
    power = np.pad(power, (0, max(0, window - len(power))))
    blocks = np.add.reduceat(power, np.arange(0, len(power), window // 4)) / (window // 4)
    blocks = np.convolve(blocks, np.ones(4) / 4, "valid")
    level = -0.691 + 10 * np.log10(np.maximum(blocks, 1e-12))
    if len(power) < 5 * RATE:
        return level.max()
    heard = blocks[level > -70]
    heard = heard[heard > heard.mean() * 0.1]
    return -0.691 + 10 * np.log10(heard.mean())


def limit(sound, peak):
    """Turns down the moments that are too loud, smoothly. The end counts as followed by the beginning."""
    highest = np.abs(sound) if sound.ndim == 1 else np.abs(sound).max(axis=1)
    reach = int(0.004 * RATE)
    gain = ndimage.minimum_filter1d(np.minimum(1, peak / np.maximum(highest, 1e-9)), 2 * reach + 1, mode="wrap")
    gain = ndimage.uniform_filter1d(gain, reach, mode="wrap")
    return sound * (gain if sound.ndim == 1 else gain[:, None])


def save(name, sound, level, quality=5, rate=RATE):
    """Writes a file that is as loud as asked for, with room to spare at its peaks. A lower rate suits what has no treble."""
    for _ in range(3):
        sound = limit(sound * 10 ** ((level - loudness(sound)) / 20), 0.75)
    if rate != RATE:
        sound = signal.resample(sound, round(len(sound) * rate / RATE), axis=0)
    path = SOUNDS / f"{name}.ogg"
    path.parent.mkdir(parents=True, exist_ok=True)
    channels = str(1 if sound.ndim == 1 else 2)
    subprocess.run(
        ["sox", "-R", "-t", "f32", "-r", str(rate), "-c", channels, "-", "-C", str(quality), "--comment", "", path],
        input=sound.astype(np.float32).tobytes(), check=True)


def load(path):
    """A file as the game hears it, and its rate."""
    channels, rate = [int(subprocess.run(["sox", "--info", what, path], capture_output=True, check=True).stdout) for what in ("-c", "-r")]
    raw = subprocess.run(["sox", path, "-t", "f32", "-"], capture_output=True, check=True).stdout
    sound = np.frombuffer(raw, np.float32).astype(float)
    return (sound.reshape(-1, 2) if channels == 2 else sound), rate
