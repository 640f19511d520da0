"""The effects. What has a pitch keeps to the notes of D minor, as the music does, so that the two never quarrel."""

import numpy as np

from studio import RATE, Tape, band, clock, glide, noise, note, ring, swell, whoosh
from studio import bones, drum, felt_piano, ghost, music_box, pizzicato, strings

# How loud they are: what is heard several times a second, once a second, now and then, and what is celebrated.
FAINT, QUIET, NORMAL, GREAT = -27, -22, -18, -15

EFFECTS = {}


def effect(loudness, wet=0.2, room=0.9):
    """Adds the function to the effects, under its name with "-" for "_"."""

    def add(make):
        def finish():
            samples = make().room(wet, room).samples
            # Nothing ends before it has died away.
            fade = np.linspace(1, 0, len(samples) // 4)
            samples[-len(fade) :] *= np.sin(fade * np.pi / 2)[:, None] ** 2
            return samples

        EFFECTS[make.__name__.replace("_", "-")] = (finish, loudness)
        return make

    return add


def metal(pitch, length=0.5, force=1.0):
    return force * ring(pitch, length, [(1, 1, length), (2.76, 0.45, length * 0.6), (5.4, 0.2, length * 0.3), (8.9, 0.06, length * 0.15)], 0.0015)


def rattle(count, length, seed, low=500, high=1500):
    """Loose bones, fewer and fewer."""
    random = np.random.default_rng(seed)
    tape = Tape(length)
    for at in np.sort(random.power(0.7, count)) * length * 0.7:
        pitch = random.uniform(low, high)
        bone = ring(pitch, 0.12, [(1, 1, 0.09), (2.7, 0.5, 0.05), (5.1, 0.3, 0.03)], 0.0008)
        tape.add(bone, at, random.uniform(0.4, 1) * (1 - 0.6 * at / length), random.uniform(-0.4, 0.4))
    return tape.samples


def notes(tape, instrument, names, at, apart, loudness=0.5, length=0.6, force=0.7):
    for i, name in enumerate(names.split()):
        tape.add(instrument(note(name), length, force), at + i * apart, loudness, 0.15 * (-1) ** i)
    return tape


# ---- the interface


@effect(QUIET, 0.08, 0.4)
def tap():
    return Tape(0.22).add(bones(note("A5"), 0.1, 0.5)).add(drum(190, 0.1, 0.4), 0, 0.4)


@effect(QUIET, 0.08, 0.4)
def back():
    return Tape(0.25).add(bones(note("D5"), 0.1, 0.4)).add(drum(150, 0.1, 0.4), 0, 0.5)


@effect(QUIET)
def popup_open():
    return notes(Tape(0.8), music_box, "D5 A5", 0.03, 0.07, 0.4).add(whoosh(0.28, [500, 1800], seed=1), 0, 0.12)


@effect(QUIET)
def popup_close():
    return notes(Tape(0.7), music_box, "A5 D5", 0.0, 0.07, 0.35, force=0.5).add(whoosh(0.25, [1600, 450], seed=2), 0, 0.12)


@effect(QUIET)
def toast():
    bubble = glide(note("D5"), note("A5"), 0.09) * swell(0.09, 0.02, 0.05)
    return Tape(0.7).add(bubble, 0, 0.6).add(music_box(note("D6"), 0.4, 0.4), 0.07, 0.35)


@effect(QUIET, 0.1, 0.5)
def refuse():
    tape = notes(Tape(0.5), bones, "A4 G#4", 0, 0.12, 0.8, force=0.4)
    return tape.add(drum(140, 0.1, 0.6), 0, 0.3).add(drum(130, 0.1, 0.6), 0.12, 0.3)


# ---- what the player gains


@effect(QUIET, 0.15)
def coin():
    return Tape(0.6).add(metal(note("A6"), 0.25), 0, 0.5, -0.2).add(metal(note("D7"), 0.45), 0.06, 0.6, 0.2)


@effect(QUIET, 0.45, 1.2)
def soul():
    rise = glide(note("A4"), note("D5"), 0.5, 0.6) * swell(0.5, 0.1, 0.35)
    return Tape(1.1).add(rise, 0, 0.5).add(whoosh(0.5, [900, 3200], seed=3), 0, 0.15).add(music_box(note("A6"), 0.4, 0.3), 0.2, 0.15, 0.3)


@effect(NORMAL, 0.35, 1.4)
def level_up():
    tape = notes(Tape(2.0), music_box, "D5 F5 A5 D6 F6 A6", 0, 0.075, 0.4)
    notes(tape, strings, "D4 A4 F4", 0.05, 0.05, 0.35, 0.7)
    return tape.add(drum(80, 0.3, 0.7), 0, 0.5)


@effect(NORMAL, 0.3, 1.2)
def reward():
    tape = notes(Tape(1.7), music_box, "F5 A5 C6 F6", 0.02, 0.06, 0.45)
    return notes(tape, metal, "C7 F7 A7", 0.25, 0.09, 0.07, 0.4)


@effect(NORMAL, 0.3, 1.3)
def chest():
    tape = Tape(1.9)
    # The hinge: a file of small clicks that grows faster, in a wooden box.
    t = clock(0.5)
    teeth = np.diff(np.floor(np.cumsum(np.interp(t, [0, 0.5], [28, 75]) / RATE)), prepend=0)
    hinge = band(teeth, 420, 1400) + band(teeth, 1900, 2600) * 0.5
    tape.add(hinge * swell(0.5, 0.08, 0.1), 0, 6.0)
    tape.add(drum(105, 0.3, 0.9), 0.5, 0.9).add(bones(note("D4"), 0.2, 0.5), 0.5, 0.5)
    tape.add(whoosh(0.7, [700, 4000], seed=4), 0.5, 0.14)
    return notes(tape, music_box, "A5 D6 F6 A6", 0.58, 0.07, 0.35)


@effect(QUIET, 0.1, 0.4)
def chest_again():
    """Only the lid, for the hundredth time."""
    tape = Tape(0.35).add(drum(150, 0.12, 0.8), 0, 0.8).add(bones(note("D4"), 0.12, 0.5), 0, 0.5)
    return tape.add(bones(note("A4"), 0.1, 0.4), 0.05, 0.35)


# ---- the fight


@effect(QUIET, 0.08, 0.4)
def swing():
    return Tape(0.4).add(whoosh(0.24, [500, 2600, 900], seed=5))


@effect(QUIET, 0.08, 0.4)
def swing_2():
    return Tape(0.4).add(whoosh(0.27, [700, 2000, 600], seed=6))


def blow(seed, pitch, crack=1.0):
    """A thump, the smack on it, and a bone that gives way."""
    t = clock(0.2)
    smack = band(noise(0.2, seed), 380, 1700, 1) * np.exp(-t * 42) * np.clip(t / 0.001, 0, 1)
    edge = band(noise(0.2, seed + 50), 2000, 5500, 1) * np.exp(-t * 130) * np.clip(t / 0.001, 0, 1)
    tape = Tape(0.5).add(drum(pitch, 0.2, 0.9), 0, 0.55).add(smack, 0, 1.5 * crack).add(edge, 0, 0.8 * crack)
    return tape.add(rattle(3, 0.16, seed, 500, 1000), 0.01, 0.5)


@effect(FAINT, 0.1, 0.5)
def hit():
    return blow(21, 165)


@effect(FAINT, 0.1, 0.5)
def hit_2():
    return blow(22, 150, 0.85)


@effect(FAINT, 0.1, 0.5)
def hit_3():
    return blow(23, 185, 1.15)


@effect(NORMAL, 0.2, 0.9)
def critical():
    tape = Tape(1.0).add(blow(24, 140, 1.3).samples, 0, 1.0).add(drum(80, 0.4, 1.0), 0, 0.5)
    return notes(tape, metal, "A5 D6 F6", 0.004, 0.012, 0.3)


@effect(FAINT, 0.15, 0.6)
def bones_rattle():
    return Tape(0.8).add(rattle(11, 0.6, 9))


@effect(QUIET, 0.2, 0.7)
def bat():
    t = clock(0.42)
    wings = band(noise(0.42, 8), 250, 1300, 1) * np.clip(np.sin(2 * np.pi * 15 * t), 0, 1) ** 2 * swell(0.42, 0.05, 0.2)
    tape = Tape(0.8).add(wings, 0, 0.9)
    for at in (0.05, 0.13):
        tape.add(glide(4700, 3300, 0.045) * swell(0.045, 0.01, 0.02), at, 0.35, 0.3)
    return tape


@effect(FAINT, 0.12, 0.6)
def bark():
    """A blow on the tree: dry wood, and a splinter of it."""
    t = clock(0.16)
    splinter = band(noise(0.16, 41), 900, 3200, 1) * np.exp(-t * 60) * np.clip(t / 0.001, 0, 1)
    wood = ring(230, 0.3, [(1, 1, 0.2), (2.3, 0.7, 0.12), (3.9, 0.4, 0.07)], 0.001)
    return Tape(0.5).add(wood, 0, 0.8).add(splinter, 0.002, 0.9).add(bones(note("D4"), 0.2, 0.5), 0.012, 0.3)


@effect(NORMAL, 0.35, 2.0)
def bell():
    pitch = note("D4")
    # The minor third is what makes it a church bell.
    partials = [(0.5, 0.5, 4.5), (1, 0.8, 3.6), (1.19, 0.6, 2.8), (1.5, 0.35, 2.2), (2, 0.9, 2.4), (2.51, 0.3, 1.2)]
    partials += [(3.01, 0.3, 0.9), (4.17, 0.2, 0.5), (5.43, 0.12, 0.3)]
    return Tape(4.2).add(ring(pitch, 4.0, partials, 0.002), 0, 0.5)


@effect(GREAT, 0.4, 2.0)
def boss():
    tape = Tape(3.4)
    for at, force in [(0, 0.8), (0.32, 0.6), (0.64, 1.0)]:
        tape.add(blow(31, 90, 0.8).samples, at, force).add(drum(62, 0.5, force), at, 0.5)
    # A chord that has no home, from below.
    notes(tape, strings, "D3 A3 D4 G#4 D5", 0.45, 0.04, 0.7, 1.4, 0.8)
    notes(tape, felt_piano, "D3 G#3 D4 G#4", 0.64, 0.0, 0.5, 1.8, 1.0)
    return tape.add(rattle(12, 0.7, 12, 400, 1000), 0.7, 0.5)


@effect(NORMAL, 0.35, 1.2)
def shield():
    t = clock(0.75)
    hum = sum(glide(note(name) * 0.94, note(name), 0.75, 0.3) * loud for name, loud in [("D4", 1), ("A4", 0.7), ("D5", 0.5), ("E5", 0.25)])
    return Tape(1.4).add(hum * swell(0.75, 0.04, 0.6) * (1 + 0.25 * np.sin(2 * np.pi * 7 * t)), 0, 0.5).add(metal(note("A6"), 0.6), 0.02, 0.12)


@effect(QUIET, 0.15, 0.8)
def fire():
    tape = Tape(1.2).add(whoosh(0.85, [200, 900, 350], 1.2, 13), 0, 1.0).add(drum(70, 0.3, 0.8), 0.02, 0.6)
    random = np.random.default_rng(14)
    for at in random.uniform(0.1, 0.85, 16):
        spark = band(noise(0.012, int(at * 1e6)), 1500, 6000) * np.exp(-clock(0.012) * 500)
        tape.add(spark, at, random.uniform(0.1, 0.5), random.uniform(-0.6, 0.6))
    return tape


@effect(NORMAL, 0.3, 1.4)
def lightning():
    t = clock(0.35)
    tape = Tape(1.7)
    # A few strokes in a split second, then the roll.
    for at, loud in [(0, 1.0), (0.035, 0.5), (0.07, 0.8), (0.13, 0.4)]:
        stroke = band(noise(0.35, int(at * 1000) + 15), 600, 6000, 1) * np.exp(-t * 30) * np.clip(t / 0.001, 0, 1)
        tape.add(stroke, at, loud, 0.3 - at * 4)
    tape.add(glide(2600, 180, 0.16, 0.5) * swell(0.16, 0.002, 0.12), 0, 0.4)
    return tape.add(band(noise(1.2, 16), 70, 600, 1) * swell(1.2, 0.05, 1.1) ** 1.5, 0.08, 0.7)


@effect(QUIET, 0.3, 1.2)
def ice():
    """Something freezes, and something thin breaks."""
    random = np.random.default_rng(42)
    tape = Tape(1.2).add(whoosh(0.3, [5200, 2200], seed=43), 0, 0.3)
    for i, name in enumerate(["A6", "D7", "F7", "A7", "D7"]):
        glass = ring(note(name), 0.5, [(1, 1, 0.4), (2.76, 0.5, 0.16), (5.4, 0.25, 0.07)], 0.0008)
        tape.add(glass, 0.02 + 0.035 * i, random.uniform(0.2, 0.45), random.uniform(-0.6, 0.6))
    crack = band(noise(0.05, 44), 2200, 7500, 1) * np.exp(-clock(0.05) * 110)
    return tape.add(crack, 0.015, 0.8).add(crack, 0.11, 0.4, 0.4)


@effect(NORMAL, 0.15, 0.7)
def web():
    """A thread is drawn, snaps to, and sticks."""
    t = clock(0.3)
    thread = band(np.diff(np.floor(np.cumsum(np.interp(t, [0, 0.3], [60, 260]) / RATE)), prepend=0), 700, 3600)
    snap = glide(1500, 260, 0.09, 0.5) * swell(0.09, 0.002, 0.07)
    smack = band(noise(0.12, 45), 350, 1500, 1) * np.exp(-clock(0.12) * 45)
    return Tape(0.8).add(thread * swell(0.3, 0.03, 0.05), 0, 5.0, -0.3).add(snap, 0.28, 0.6).add(smack, 0.33, 0.9)


@effect(NORMAL, 0.5, 2.2)
def organ():
    """One push of the bellows through pipes that were never tuned together."""
    t = clock(0.7)
    tape = Tape(1.8)
    for name, side in [("D4", -0.4), ("F4", 0.3), ("G#4", 0), ("D5", 0.2)]:
        pitch = note(name) * (1 + 0.012 * np.exp(-t * 20))
        phase = 2 * np.pi * np.cumsum(pitch) / RATE
        pipe = sum(loudness * np.sin(n * phase) for n, loudness in [(1, 1), (2, 0.55), (3, 0.4), (4, 0.2), (6, 0.12), (8, 0.08)])
        tape.add(pipe * swell(0.7, 0.05, 0.15), 0, 0.3, side)
    return tape.add(band(noise(0.25, 49), 700, 3000, 1) * swell(0.25, 0.01, 0.2), 0, 0.25)


@effect(NORMAL, 0.2, 0.8)
def theft():
    """A stalk snaps, and somebody tiptoes off with it."""
    t = clock(0.08)
    snap = band(noise(0.08, 48), 1200, 5200, 1) * np.exp(-t * 90) * np.clip(t / 0.001, 0, 1)
    tape = Tape(1.3).add(snap, 0, 1.0).add(ring(410, 0.12, [(1, 1, 0.08), (2.6, 0.5, 0.04)], 0.001), 0.004, 0.5)
    return notes(tape, pizzicato, "D5 F5 E5 G#5 A5", 0.14, 0.095, 0.5, 0.3, 0.8)


@effect(QUIET, 0.25, 1.0)
def water():
    """A splash, and the drops that follow it."""
    random = np.random.default_rng(46)
    tape = Tape(1.1).add(whoosh(0.45, [600, 1900, 800], 1.4, 47), 0, 0.8)
    for at in np.sort(random.uniform(0.03, 0.6, 14)):
        pitch = random.uniform(500, 1500)
        bubble = glide(pitch, pitch * 1.6, 0.05, 0.7) * np.exp(-clock(0.05) * 55)
        tape.add(bubble, at, random.uniform(0.2, 0.6) * (1 - at), random.uniform(-0.6, 0.6))
    return tape


@effect(NORMAL, 0.3, 1.6)
def meteor():
    """It comes down whistling, and the ground answers."""
    fall = glide(note("D7"), note("D5"), 0.55, 1.4) * swell(0.55, 0.3, 0.03)
    tape = Tape(2.0).add(fall, 0, 0.22, -0.3).add(whoosh(0.62, [3000, 1400, 500], 1.6, 48), 0, 0.9, -0.2)
    tape.add(drum(58, 0.5, 1.0), 0.55, 1.3).add(blow(49, 85, 1.2).samples, 0.55, 0.9)
    return tape.add(rattle(14, 0.8, 50, 350, 1100), 0.62, 0.5)


@effect(NORMAL, 0.4, 1.6)
def black_hole():
    """All sound is drawn into one place, and shut in."""
    t = clock(1.1)
    pull = sum(glide(note(name), note(name) / 4, 1.1, 1.8) * loud for name, loud in [("D5", 0.6), ("G#5", 0.35), ("D6", 0.2)])
    tremble = 0.6 + 0.4 * np.sin(2 * np.pi * np.cumsum(np.interp(t, [0, 1.1], [5, 22])) / RATE)
    tape = Tape(2.0).add(pull * tremble * swell(1.1, 0.35, 0.06), 0, 0.5)
    return tape.add(whoosh(1.1, [2600, 900, 250], 1.8, 51), 0, 0.6).add(drum(65, 0.4, 0.9), 1.08, 0.9)


@effect(QUIET, 0.25, 1.0)
def beam():
    """Light that hums as it burns."""
    t = clock(0.8)
    hum = sum(np.sin(2 * np.pi * note("D5") * n * t + 2 * np.sin(2 * np.pi * 37 * t)) / n for n in (1, 2, 3, 5))
    start = glide(note("D7"), note("D6"), 0.12, 0.5) * swell(0.12, 0.004, 0.08)
    return Tape(1.2).add(hum * swell(0.8, 0.02, 0.5), 0, 0.3).add(start, 0, 0.6).add(band(noise(0.8, 52), 2500, 6000, 1) * swell(0.8, 0.03, 0.6), 0, 0.1)


@effect(NORMAL, 0.5, 1.8)
def howl():
    """Up to the note, and slowly down from it."""
    t = clock(1.5)
    pitch = np.interp(t, [0, 0.28, 0.9, 1.5], [note("D4"), note("A4"), note("A4") * 1.02, note("F4")]) * (1 + 0.008 * np.sin(2 * np.pi * 5.5 * t))
    phase = 2 * np.pi * np.cumsum(pitch) / RATE
    throat = sum(loud * np.sin(n * phase) for n, loud in [(1, 1), (2, 0.55), (3, 0.3), (4, 0.12), (5, 0.06)])
    breath = band(noise(1.5, 53), 600, 2200, 1)
    return Tape(2.6).add((throat + 0.15 * breath) * swell(1.5, 0.16, 0.6), 0, 0.5)


@effect(NORMAL, 0.45, 1.4)
def heal():
    tape = notes(Tape(1.9), ghost, "F4 A4 C5", 0, 0.11, 0.4, 0.5, 0.6)
    return notes(tape, music_box, "C6 F6 A6", 0.2, 0.1, 0.2, force=0.5)


@effect(FAINT, 0.25, 0.9)
def fall():
    sigh = glide(note("D5"), note("D4"), 0.45, 1.6) * swell(0.45, 0.03, 0.3)
    return Tape(1.3).add(sigh, 0, 0.4).add(drum(80, 0.3, 0.9), 0.38, 1.0).add(rattle(6, 0.35, 17, 400, 1000), 0.4, 0.25)


@effect(NORMAL, 0.4, 1.6)
def chime():
    """A step is done: three small bells, the last one at home."""
    tape = notes(Tape(1.8), music_box, "F5 A5 D6", 0, 0.1, 0.45, force=0.7)
    return notes(tape, metal, "F6 A6 D7", 0.01, 0.1, 0.12, 0.6)


@effect(GREAT, 0.35, 1.8)
def victory():
    """It ends in D major: the one bright chord of the game."""
    tape = Tape(4.0)
    for at, chord, length in [(0, "Bb3 D4 F4", 0.3), (0.38, "C4 E4 G4", 0.3), (0.76, "D3 A3 D4 F#4 A4", 1.6)]:
        notes(tape, strings, chord, at, 0, 0.5, length, 0.8)
        notes(tape, pizzicato, chord, at, 0.012, 0.35, length)
        tape.add(drum(75, 0.3, 0.8), at, 0.5)
    notes(tape, music_box, "F5 D5", 0, 0.19, 0.4)
    notes(tape, music_box, "G5 E5", 0.38, 0.19, 0.4)
    return notes(tape, music_box, "A5 D6 F#6 A6 D7", 0.76, 0.08, 0.4)


@effect(NORMAL, 0.4, 1.8)
def defeat():
    tape = Tape(4.2)
    for at, melody, chord, length in [(0, "D5", "G3 Bb3 D4", 0.5), (0.6, "Bb4", "G3 Bb3 D4", 0.5), (1.2, "A4", "D3 F3 A3", 1.6)]:
        notes(tape, felt_piano, melody, at, 0, 0.8, length, 0.7)
        notes(tape, ghost, melody, at, 0, 0.2, length, 0.6)
        notes(tape, strings, chord, at, 0, 0.2, length, 0.6)
    return tape.add(felt_piano(note("D3"), 1.8, 0.5), 1.2, 0.4)
