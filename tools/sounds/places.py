"""What is heard of a place, round and round, far behind the music. All keep to D minor, and have no seam."""

import numpy as np

from studio import Tape, band, clock, glide, noise, note, ring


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


PLACES = {"drops": drops}
