"""What sounds are made of: instruments, a stereo tape to lay them on, a room, and the measuring of the result.

Times are in seconds, pitches in hertz or as names ("D4", "F#3"). A sound is an array of samples; a stereo one has
two columns.
"""

import functools
import struct
import subprocess

import numpy as np
from scipy import signal

RATE = 48000


def note(name):
    """The pitch of "A4", "C#5" or "Bb3"."""
    steps = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}[name[0]]
    steps += name.count("#") - name[1:].count("b")
    return 440.0 * 2 ** ((steps - 9) / 12 + int(name[-1]) - 4)


def clock(length):
    return np.arange(int(length * RATE)) / RATE


def noise(length, seed=0):
    return np.random.default_rng(seed).standard_normal(int(length * RATE))


def band(sound, low=None, high=None, order=2):
    """Keeps what lies between two pitches."""
    if low and high:
        sections = signal.butter(order, [low, high], "bandpass", fs=RATE, output="sos")
    else:
        sections = signal.butter(order, low or high, "highpass" if low else "lowpass", fs=RATE, output="sos")
    return signal.sosfilt(sections, sound, axis=0)


def swell(length, attack, release):
    """Rises, stays and falls, without corners."""
    t = clock(length)
    rise = np.clip(t / attack, 0, 1)
    fall = np.clip((length - t) / release, 0, 1)
    return np.sin(rise * np.pi / 2) ** 2 * np.sin(fall * np.pi / 2) ** 2


def ring(pitch, length, partials, attack=0.002):
    """Something struck: each partial is (ratio to the pitch, loudness, seconds until it is nearly gone)."""
    t = clock(length)
    sound = np.zeros_like(t)
    for ratio, loudness, decay in partials:
        if pitch * ratio < 16000:
            sound += loudness * np.sin(2 * np.pi * pitch * ratio * t) * np.exp(-t * 5 / decay)
    return sound * np.clip(t / attack, 0, 1) * np.clip((length - t) / 0.03, 0, 1)


def glide(start, end, length, bend=1.0):
    """A sine that slides from one pitch to another."""
    t = clock(length)
    pitch = start * (end / start) ** ((t / length) ** bend)
    return np.sin(2 * np.pi * np.cumsum(pitch) / RATE)


def whoosh(length, pitches, width=2.6, seed=0):
    """Air that something cuts: noise whose colour goes through these pitches."""
    t = clock(length) / length
    air = noise(length, seed)
    path = np.interp(t, np.linspace(0, 1, len(pitches)), np.log2(pitches))
    sound = np.zeros_like(t)
    for middle in np.arange(np.log2(min(pitches)) - 0.5, np.log2(max(pitches)) + 1, 0.5):
        slice_ = band(air, 2 ** (middle - 0.35), min(2 ** (middle + 0.35), 20000), 1)
        sound += slice_ * np.exp(-(((path - middle) * width) ** 2))
    return sound * np.sin(t * np.pi) ** 1.5


# ---- instruments: all take a pitch, the length of the note and its force from 0 to 1


@functools.lru_cache(maxsize=None)
def music_box(pitch, length, force=0.8):
    life = 2.6 * (587 / pitch) ** 0.5
    tine = ring(pitch, life, [(1, 1, life), (2.0, 0.3, life * 0.6), (3.0, 0.2 * force, life * 0.4), (4.02, 0.1 * force, life * 0.25), (6.27, 0.3 * force, 0.35)])
    pick = band(noise(0.02, 1), 2500, 7000) * np.exp(-clock(0.02) * 300)
    tine[: len(pick)] += pick * 0.06 * force
    return tine * force


@functools.lru_cache(maxsize=None)
def felt_piano(pitch, length, force=0.6):
    life = min(length + 0.5, 6.0)
    t = clock(life)
    sound = np.zeros_like(t)
    for n in range(1, 15):
        partial = n * pitch * np.sqrt(1 + 0.0004 * n * n)
        if partial > 7000:
            break
        loudness = np.exp(-n * (0.72 - 0.4 * force)) * abs(np.sin(np.pi * n / 7.3))
        decay = np.exp(-t * (0.5 + 0.35 * n) * (pitch / 220) ** 0.5)
        # Two strings a breath apart make it live.
        sound += loudness * decay * (np.sin(2 * np.pi * partial * t) + np.sin(2 * np.pi * partial * 1.0006 * t + n))
    damper = np.exp(-np.clip(t - length, 0, None) * 9)
    felt = band(noise(0.06, 2), None, 350) * np.exp(-clock(0.06) * 70)
    sound[: len(felt)] += felt * 0.35 * force
    return sound * damper * np.clip(t / 0.006, 0, 1) * np.clip((life - t) / 0.05, 0, 1) * force * 1.6


@functools.lru_cache(maxsize=None)
def pizzicato(pitch, length, force=0.7):
    partials = [(n, abs(np.sin(np.pi * n * 0.19)) / n ** (1.2 - 0.4 * force), 1.5 * (196 / pitch) ** 0.4 / n**0.75) for n in range(1, 14)]
    string = ring(pitch, 1.2, partials, 0.003)
    finger = band(noise(0.03, 3), 200, 1500) * np.exp(-clock(0.03) * 160)
    string[: len(finger)] += finger * 0.12
    return string * force * 1.3


@functools.lru_cache(maxsize=None)
def bones(pitch, length, force=0.7):
    """A xylophone of dry bone."""
    bar = ring(pitch, 0.9, [(1, 1, 0.8), (3.93, 0.5 * force, 0.25), (9.4, 0.2 * force, 0.08)], 0.001)
    knock = band(noise(0.015, 4), 900, 4000) * np.exp(-clock(0.015) * 400)
    bar[: len(knock)] += knock * 0.12 * force
    return bar * force


@functools.lru_cache(maxsize=None)
def ghost(pitch, length, force=0.6):
    """Somebody who hums, or the wind."""
    life = length + 0.25
    t = clock(life)
    vibrato = 1 + 0.006 * np.clip((t - 0.35) / 0.8, 0, 1) * np.sin(2 * np.pi * 4.9 * t)
    # It comes up to its note from just below.
    phase = 2 * np.pi * np.cumsum(pitch * vibrato * (1 - 0.018 * np.exp(-t * 18))) / RATE
    voice = sum(loudness * np.sin(n * phase) for n, loudness in [(1, 1), (2, 0.3), (3, 0.16), (4, 0.05), (5, 0.03)])
    breath = band(noise(life, 5), pitch * 0.8, min(pitch * 2.6, 9000), 1)
    return (voice + breath * 0.12) * swell(life, 0.14, 0.35) * force


@functools.lru_cache(maxsize=None)
def strings(pitch, length, force=0.5):
    """A soft bed, in stereo."""
    life = length + 0.9
    t = clock(life)
    random = np.random.default_rng(int(pitch * 100))
    sides = []
    for _ in range(2):
        side = np.zeros_like(t)
        for _ in range(3):
            cents = random.uniform(-7, 7)
            drift = random.uniform(0.1, 0.3)
            start = random.uniform(0, 2 * np.pi)
            phase = 2 * np.pi * pitch * 2 ** (cents / 1200) * t + 0.6 * np.sin(2 * np.pi * drift * t + start)
            for n in range(1, 20):
                if n * pitch > 5000:
                    break
                side += np.sin(n * phase + random.uniform(0, 2 * np.pi)) / n**1.3
        sides.append(side)
    return np.stack(sides, axis=1) * swell(life, 0.7, 0.9)[:, None] * force / 3


@functools.lru_cache(maxsize=None)
def drum(pitch, length, force=0.7):
    """A soft drum, struck by hand."""
    t = clock(0.6)
    skin = np.sin(2 * np.pi * np.cumsum(pitch * (1 + 0.7 * np.exp(-t * 45))) / RATE) * np.exp(-t * 11)
    hand = band(noise(0.6, 6), 150, 1200, 1) * np.exp(-t * 60)
    return (skin + hand * 0.25) * np.clip(t / 0.002, 0, 1) * np.clip((0.6 - t) / 0.05, 0, 1) * force


@functools.lru_cache(maxsize=None)
def shaker(pitch, length, force=0.5):
    t = clock(0.14)
    return band(noise(0.14, 7), 4500, 10000) * np.sin(np.clip(t / 0.03, 0, 1) * np.pi / 2) * np.exp(-t * 38) * np.clip((0.14 - t) / 0.02, 0, 1) * force * 0.5


# ---- putting together


class Tape:
    """A stereo recording of a set length. One that loops carries what rings beyond its end back to its beginning."""

    def __init__(self, length, loops=False):
        self.samples = np.zeros((int(round(length * RATE)), 2))
        self.loops = loops

    def add(self, sound, at=0.0, loudness=1.0, side=0.0):
        """Side is -1 for left and 1 for right."""
        if sound.ndim == 1:
            angle = (side + 1) * np.pi / 4
            sound = sound[:, None] * np.array([np.cos(angle), np.sin(angle)]) * np.sqrt(2)
        start = int(round(at * RATE))
        places = np.arange(start, start + len(sound))
        if self.loops:
            np.add.at(self.samples, places % len(self.samples), sound * loudness)
        else:
            isIn = (places >= 0) & (places < len(self.samples))
            self.samples[places[isIn]] += sound[isIn] * loudness
        return self

    def air(self, share):
        """More of the high tones."""
        # The filter begins a little earlier, so that a loop has no seam there.
        start = RATE // 10
        round_ = np.concatenate([self.samples[-start:], self.samples])
        self.samples = self.samples + band(round_, 1600, None, 1)[start:] * share
        return self

    def room(self, wet, seconds=2.2, bright=4500):
        """What is on the tape, heard between gravestones."""
        t = clock(seconds)
        echo = np.stack([noise(seconds, 11), noise(seconds, 12)], axis=1) * np.exp(-t * 6.9 / seconds)[:, None]
        # High tones die first.
        soft = band(echo, 150, bright * 0.35, 1)
        echo = band(echo, 150, bright, 1)
        share = np.clip(t / (seconds * 0.5), 0, 1)[:, None]
        echo = (echo * (1 - share) + soft * share) * np.clip((t - 0.012) / 0.02, 0, 1)[:, None]
        echo /= np.sqrt((echo**2).sum(axis=0))
        if self.loops:
            size = len(self.samples)
            heard = np.fft.irfft(np.fft.rfft(self.samples, axis=0) * np.fft.rfft(echo, size, axis=0), size, axis=0)
        else:
            heard = signal.fftconvolve(self.samples, echo, axes=0)[: len(self.samples)]
        self.samples = self.samples + heard * wet
        return self


def turn(samples, seconds):
    """A loop that begins so much earlier in its round."""
    return np.roll(samples, int(seconds * RATE), axis=0)


def loudness(samples, window=None):
    """In LUFS: of the whole, or of the loudest window of so many seconds."""
    heard = signal.lfilter([1.53512485958697, -2.69169618940638, 1.19839281085285], [1, -1.69065929318241, 0.73248077421585], samples, axis=0)
    heard = signal.lfilter([1, -2, 1], [1, -1.99004745483398, 0.99007225036621], heard, axis=0)
    power = (heard**2).sum(axis=1)
    if window:
        size = min(int(window * RATE), len(power))
        total = np.concatenate([[0], np.cumsum(power)])
        power = (total[size:] - total[:-size]).max() / size
    else:
        power = power.mean()
    return -0.691 + 10 * np.log10(power + 1e-12)


def level(samples, target, window=None):
    """Makes it as loud as wanted; peaks that would be too high are rounded."""
    samples = samples * 10 ** ((target - loudness(samples, window)) / 20)
    knee, top = 0.5, 0.72
    high = np.abs(samples) > knee
    samples[high] = np.sign(samples[high]) * (knee + (top - knee) * np.tanh((np.abs(samples[high]) - knee) / (top - knee)))
    return samples


def save(samples, file, bitrate):
    data = (np.clip(samples, -1, 1) * 32767).round().astype("<i2").tobytes()
    header = b"RIFF" + struct.pack("<I", 36 + len(data)) + b"WAVEfmt " + struct.pack("<IHHIIHH", 16, 1, 2, RATE, RATE * 4, 4, 16)
    command = ["opusenc", "--quiet", "--music", "--padding", "0", "--bitrate", str(bitrate), "-", str(file)]
    subprocess.run(command, input=header + b"data" + struct.pack("<I", len(data)) + data, check=True)
