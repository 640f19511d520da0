"""What is heard of a place, round and round, far behind the music. All keep to D minor, and have no seam."""

import numpy as np

from studio import Tape, band, clock, ghost, glide, music_box, noise, note, ring, swell


def drip(pitch, force=1.0):
    """A drop that falls into still water."""
    fall = glide(pitch * 0.82, pitch * 1.25, 0.07, 0.6) * np.exp(-clock(0.07) * 38)
    return force * np.concatenate([fall, np.zeros(len(clock(0.2)))])


def drops():
    """The chapel: it drips from high above, and the water answers."""
    random = np.random.default_rng(61)
    tape = Tape(26, loops=True)
    at = 0.0
    while at < 25.4:
        pitch = note(random.choice(["D5", "F5", "A5", "D6", "A6"], p=[0.2, 0.2, 0.3, 0.2, 0.1]))
        side = random.uniform(-0.8, 0.8)
        tape.add(drip(pitch, random.uniform(0.3, 1)), at, 0.8, side)
        if random.random() < 0.3:
            tape.add(drip(pitch * 1.5, 0.4), at + 0.16, 0.5, side)
        at += random.uniform(0.35, 1.6)
    for wave in range(8):
        length = 7.0
        lap = band(noise(length, 80 + wave), 300, 900, 1) * np.sin(np.linspace(0, np.pi, len(clock(length)))) ** 2
        tape.add(lap, wave * 3.25, 0.016, 0.6 * (-1) ** wave)
    return tape.room(0.7, 3.2, 6000).samples


def waves(tape, count, length, low, high, loudness, seed):
    """Air that comes and goes: each wave begins before the last one has ended."""
    step = len(tape.samples) / len(clock(1)) / count
    for wave in range(count):
        random = np.random.default_rng(seed + wave)
        shift = random.uniform(0.8, 1.25)
        air = band(noise(length, seed + wave), low * shift, high * shift, 1) * np.sin(np.linspace(0, np.pi, len(clock(length)))) ** 2
        tape.add(air, wave * step, loudness * random.uniform(0.6, 1), random.uniform(-0.7, 0.7))
    return tape


def crickets():
    """The graveyard: a few of them, each in his own time, and an owl far off."""
    tape = waves(Tape(24, loops=True), 8, 6.0, 250, 700, 0.03, 100)
    for name, period, pulses, side, loud in [("D7", 1.5, 4, -0.7, 0.08), ("F7", 2.0, 3, 0.6, 0.06), ("A7", 1.2, 5, 0.15, 0.03)]:
        random = np.random.default_rng(pulses)
        for song in range(round(24 / period)):
            if random.random() < 0.25:
                continue
            for pulse in range(pulses):
                chirp = np.sin(2 * np.pi * note(name) * clock(0.035)) * swell(0.035, 0.01, 0.02)
                tape.add(chirp, song * period + pulse * 0.055, loud * (0.6 + 0.1 * pulse), side)
    for at, length in [(9.0, 0.3), (9.5, 0.25), (9.9, 0.8)]:
        tape.add(ghost(note("A4"), length, 0.4), at, 0.12, 0.8)
    return tape.room(0.5, 2.4, 5000).samples


def wind():
    """The hollow: it goes round the stones, and now and then finds a note."""
    tape = waves(Tape(28, loops=True), 10, 8.0, 350, 900, 0.5, 120)
    waves(tape, 7, 7.0, 900, 1800, 0.12, 140)
    for at, name, side in [(3, "A4", -0.6), (11, "D5", 0.5), (18.5, "F4", -0.2), (24, "E5", 0.7)]:
        tape.add(ghost(note(name), 3.0, 0.4) * np.sin(np.linspace(0, np.pi, len(clock(3.25)))) ** 2, at, 0.16, side)
    return tape.room(0.4, 2.8, 4000).samples


def embers():
    """The orchard: what has burnt goes on burning, deep in the wood."""
    random = np.random.default_rng(62)
    tape = waves(Tape(22, loops=True), 9, 5.0, 200, 600, 0.16, 160)
    at = 0.0
    while at < 22:
        size = random.uniform(0.004, 0.02)
        spark = band(noise(0.03, int(at * 1e4)), random.uniform(900, 1800), random.uniform(3000, 6500), 1) * np.exp(-clock(0.03) / size)
        tape.add(spark, at, random.uniform(0.08, 0.3), random.uniform(-0.9, 0.9))
        # They come in flurries.
        at += random.exponential(0.05) if random.random() < 0.6 else random.uniform(0.2, 0.9)
    for at in (4.2, 13.7, 18.1):
        log = ring(random.uniform(240, 330), 0.3, [(1, 1, 0.16), (2.4, 0.6, 0.08)], 0.001)
        tape.add(log, at, 0.12, random.uniform(-0.5, 0.5))
    return tape.room(0.25, 1.6, 4500).samples


def ice():
    """The barrows: the lake sings beneath the snow, and a stone gives way to the frost."""
    random = np.random.default_rng(63)
    tape = waves(Tape(26, loops=True), 8, 8.0, 1200, 2600, 0.08, 180)
    for at in (1.5, 6.3, 7.1, 12.8, 17.4, 21.9):
        song = glide(random.uniform(1800, 2600), random.uniform(420, 600), 0.5, 0.35) * np.exp(-clock(0.5) * 9)
        tape.add(song, at, 0.3, random.uniform(-0.9, 0.9))
    for at, name in [(3.4, "D6"), (4.1, "A6"), (9.6, "F6"), (15.2, "A5"), (15.9, "D6"), (19.8, "E6"), (24.2, "A6")]:
        glass = ring(note(name), 2.0, [(1, 1, 1.8), (2.76, 0.3, 0.8), (5.4, 0.1, 0.3)], 0.01)
        tape.add(glass, at, 0.16, random.uniform(-0.8, 0.8))
    for at in (11.0, 11.07, 11.2, 22.8, 22.95):
        tape.add(band(noise(0.05, int(at * 100)), 800, 3500, 1) * np.exp(-clock(0.05) * 120), at, 0.6, 0.4)
    return tape.room(0.9, 3.4, 6000).samples


def carousel():
    """The fair: somewhere a music box still plays its waltz, and slows down, and is wound up again."""
    tape = waves(Tape(30, loops=True), 8, 7.0, 300, 800, 0.03, 200)
    melody = "A5 . D6 F6 . E6 D6 . A5 Bb5 . . A5 . F5 G5 . A5 F5 . E5 D5 . .".split()
    bass = ["D4", "D4", "D4", "G4", "D4", "G4", "A4", "D4"]
    at, beat = 1.0, 0.42
    for i in range(48):
        if i % 24 < len(melody) and melody[i % 24] != ".":
            tape.add(music_box(note(melody[i % 24]), 0.5, 0.6), at, 0.5, 0.4)
        if i % 3 == 0:
            tape.add(music_box(note(bass[i // 3 % 8]), 0.5, 0.5), at, 0.3, 0.2)
        at += beat
        beat *= 1.018 if i > 34 else 1.0
    tape.room(1.4, 3.0, 3200)
    # The air between takes the high tones.
    start = len(clock(1.0))
    return band(np.concatenate([tape.samples[-start:], tape.samples]), 300, 2600, 1)[start:]


def whispers():
    """The court: they talk behind their hands, and nobody is there."""
    random = np.random.default_rng(64)
    tape = waves(Tape(26, loops=True), 7, 8.0, 250, 500, 0.06, 220)
    at = 0.0
    while at < 26:
        side = random.uniform(-0.95, 0.95)
        near = random.uniform(0.25, 1)
        for _ in range(random.integers(3, 9)):
            length = random.uniform(0.07, 0.2)
            # Vowels have two bright places, an "s" has one.
            if random.random() < 0.3:
                sound = band(noise(length, int(at * 1e3)), 4200, 7500, 1) * 0.6
            else:
                mouth = random.uniform(500, 950)
                air = noise(length, int(at * 1e3))
                sound = band(air, mouth * 0.85, mouth * 1.15, 1) + 0.7 * band(air, mouth * 2.2, mouth * 2.8, 1)
            tape.add(sound * swell(length, length * 0.3, length * 0.5), at, near * random.uniform(0.5, 1), side)
            at += length * random.uniform(0.8, 1.3)
        at += random.uniform(0.3, 1.4)
    for start, name in [(5, "D4"), (14, "A4"), (20, "F4")]:
        tape.add(ghost(note(name), 3.5, 0.3), start, 0.1, random.uniform(-0.5, 0.5))
    return tape.room(0.8, 3.2, 5500).samples


PLACES = {"crickets": crickets, "wind": wind, "drops": drops, "embers": embers, "ice": ice, "carousel": carousel, "whispers": whispers}
