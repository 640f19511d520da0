"""The two pieces of music. Both are in D minor, so that one can fade into the other, and both go round without a seam.

A line of notes reads "D5:1 A5:2 | G5:3": pitch and beats, "-" for a rest, a bar between "|".
"""

import numpy as np

from studio import Tape, bones, drum, felt_piano, ghost, music_box, note, pizzicato, shaker, strings, whoosh


def read(line, beats_of_bar):
    """Gives (beat, pitch, beats) for each note, and makes sure that no bar is too long or too short."""
    start = 0.0
    for number, bar in enumerate(line.split("|")):
        end = start
        for word in bar.split():
            pitch, beats = word.split(":")
            if pitch != "-":
                yield end, note(pitch), float(beats)
            end += float(beats)
        assert abs(end - start - beats_of_bar) < 1e-9, f"bar {number + 1} has {end - start} beats: {bar}"
        start = end


class Band:
    """Players who are never quite on the beat."""

    def __init__(self, bars, beats_of_bar, beats_a_minute, seed):
        self.beats_of_bar = beats_of_bar
        self.beat = 60 / beats_a_minute
        self.tape = Tape(bars * beats_of_bar * self.beat, loops=True)
        self.random = np.random.default_rng(seed)

    def play(self, instrument, pitch, beat, beats, force, loudness, side=0.0, late=0.0):
        at = beat * self.beat + late + self.random.normal(0, 0.005)
        # Rounded, so that like strokes are computed once.
        force = round(float(np.clip(force + self.random.normal(0, 0.04), 0.1, 1)), 1)
        self.tape.add(instrument(pitch, round(beats * self.beat, 3), force), at, loudness, side)

    def line(self, instrument, notes, loudness, side=0.0, force=0.7, start_bar=0):
        for beat, pitch, beats in read(notes, self.beats_of_bar):
            # The first beat of a bar is the strongest.
            accent = 0.08 if beat % self.beats_of_bar == 0 else 0.0
            self.play(instrument, pitch, start_bar * self.beats_of_bar + beat, beats, force + accent, loudness, side)


def title():
    """A waltz for a music box that somebody left on a grave."""
    band = Band(bars=32, beats_of_bar=3, beats_a_minute=80, seed=1)

    # Bass, then what the left hand and the strings hold above it.
    chords = {
        "Dm": ("D3", "F4 A4 D5"), "Dm/C": ("C3", "F4 A4 D5"), "Bb": ("Bb2", "F4 A4 D5"), "A": ("A2", "E4 G4 C#5"),
        "Gm": ("G2", "G4 Bb4 D5"), "Dm/A": ("A2", "F4 A4 D5"), "A4": ("A2", "E4 G4 D5"), "F": ("F2", "F4 A4 C5"),
        "C/E": ("E3", "E4 G4 C5"), "Am": ("A2", "E4 A4 C5"), "F/A": ("A2", "F4 A4 C5"), "Em": ("E3", "E4 G4 Bb4"),
        "Gm7": ("G2", "F4 Bb4 D5"), "Gm6": ("G2", "G4 Bb4 E5"),
    }
    harmony = (
        "Dm Dm/C Bb A Dm Gm6 A4 A "
        "Dm Dm/C Bb F Gm Dm/A A Dm "
        "F C/E Dm Am Bb F/A Gm7 A "
        "Dm Dm/C Bb A Gm Dm/A Em Dm"
    ).split()
    for bar, name in enumerate(harmony):
        bass, upper = chords[name]
        beat = bar * 3
        band.play(felt_piano, note(bass), beat, 3, 0.55, 0.34, -0.15)
        for pitch in map(note, upper.split()):
            band.play(felt_piano, pitch, beat + 1, 0.9, 0.3, 0.15, -0.1, late=0.01)
            band.play(felt_piano, pitch, beat + 2, 0.8, 0.2, 0.13, -0.1, late=0.02)
            band.play(strings, pitch / 2, beat, 3, 0.5, 0.045)
        band.play(strings, note(bass), beat, 3, 0.5, 0.06)

    first = "D5:1 A5:2 | G5:1 F5:1 E5:1 | F5:2 D5:1 | C#5:2 E5:1 | D5:1 A5:2 | Bb5:1 A5:1 G5:1 | A5:2 G5:1 | E5:3"
    second = "D5:1 A5:2 | G5:1 F5:1 E5:1 | F5:1 G5:1 A5:1 | C6:2 A5:1 | Bb5:1 A5:1 G5:1 | F5:2 D5:1 | E5:1 C#5:1 E5:1 | D5:3"
    band.line(music_box, first, 0.21, 0.2)
    band.line(music_box, second, 0.21, 0.2, start_bar=8)

    # Somebody hums along, and the box only answers.
    hum = "C5:2 A4:1 | G4:2 E4:1 | F4:1 A4:1 D5:1 | C5:3 | D5:2 Bb4:1 | A4:2 F4:1 | G4:1 A4:1 Bb4:1 | A4:3"
    answer = "-:3 | -:2 C6:1 | A5:3 | -:1 E5:1 A5:1 | -:3 | -:2 C6:1 | Bb5:3 | -:1 E5:1 A5:1"
    band.line(ghost, hum, 0.13, -0.3, start_bar=16)
    band.line(music_box, answer, 0.12, 0.3, force=0.5, start_bar=16)

    last = "D5:1 A5:2 | G5:1 F5:1 E5:1 | F5:2 D5:1 | C#5:2 E5:1 | Bb5:2 G5:1 | A5:2 F5:1 | G5:1 E5:1 C#5:1 | D5:3"
    drops = "-:3 | -:3 | -:2 D6:1 | -:3 | -:2 D6:1 | -:2 D6:1 | -:3 | -:1 A5:1 D6:1"
    band.line(music_box, last, 0.21, 0.2, start_bar=24)
    band.line(music_box, drops, 0.09, 0.35, force=0.4, start_bar=24)

    # Gusts of wind, each from another side.
    for gust in range(9):
        band.tape.add(whoosh(13, [260, 520 + 90 * (gust % 3), 300], 1.6, 40 + gust), gust * 8, 0.02, 0.7 * (-1) ** gust)
    return band.tape.air(0.8).room(0.42, 2.8).samples


def battle():
    """For hours of fighting: it drives softly, and leaves room for the blows."""
    band = Band(bars=40, beats_of_bar=4, beats_a_minute=98, seed=2)

    chords = {
        "Dm": "D3 A3 D4 F4", "F": "F2 C3 A3 C4", "G": "G2 D3 B3 D4", "C": "C3 G3 C4 E4", "Bb": "Bb2 F3 Bb3 D4",
        "Gm": "G2 D3 Bb3 D4", "A": "A2 E3 A3 C#4", "Am": "A2 E3 A3 C4",
    }
    harmony = (
        "Dm Dm F G Dm Dm Bb C "
        "Dm Dm F G Dm Bb C Dm "
        "Gm Gm Dm Dm Bb F C A "
        "Dm Dm F G Dm Bb C Dm "
        "Bb Bb F F Gm Am Bb A"
    ).split()
    for bar, name in enumerate(harmony):
        tones = [note(tone) for tone in chords[name].split()]
        beat = bar * 4
        is_calm = bar >= 32
        # Plucked: up and down through the chord in eighths, thinner in the calm part.
        for step, tone in enumerate([0, 2, 1, 3, 2, 3, 1, 2]):
            if is_calm and step % 2:
                continue
            force = 0.75 if step == 0 else 0.55 if step in (3, 6) else 0.4
            band.play(pizzicato, tones[tone], beat + step / 2, 0.5, force, 0.15, -0.35 if step % 2 else 0.1)
        band.play(strings, tones[0], beat, 4, 0.5, 0.065)
        for tone in tones[1:]:
            band.play(strings, tone, beat, 4, 0.5, 0.045)

        for at, force in [(0, 0.8), (1.5, 0.45), (2.5, 0.6)] if not is_calm else [(0, 0.5)]:
            band.play(drum, 62, beat + at, 1, force, 0.36)
        if not is_calm:
            band.play(drum, 110, beat + 3, 1, 0.4, 0.18, 0.25)
            for step in range(8):
                band.play(shaker, 1, beat + step / 2, 0.5, 0.6 if step % 2 else 0.3, 0.5, 0.45)

    # The tune always begins alike; it asks at first, and then comes home.
    tune = "D5:1 -:.5 A4:.5 D5:.5 E5:.5 F5:1 | E5:.5 D5:.5 A4:1 -:2 | C5:1 -:.5 A4:.5 C5:.5 D5:.5 F5:1 | D5:1 B4:1 -:2 |"
    tune += "D5:1 -:.5 A4:.5 D5:.5 E5:.5 F5:1 |"
    asking = tune + "G5:.5 F5:.5 D5:1 -:2 | F5:.5 D5:.5 Bb4:1 D5:1 -:1 | E5:.5 D5:.5 C5:1 E5:1 -:1"
    home = tune + "D5:1 Bb4:1 -:2 | E5:.5 F5:.5 G5:1 E5:1 C5:1 | D5:2 -:2"
    band.line(bones, asking, 0.17, 0.3)
    band.line(bones, home, 0.17, 0.3, start_bar=8)

    song = "D5:3 Bb4:1 | G4:4 | F4:3 A4:1 | D5:4 | D5:2 F5:2 | C5:3 A4:1 | G4:2 C5:2 | C#5:4"
    drops = "-:4 | -:2 D6:.5 Bb5:.5 G5:1 | -:4 | -:2 D6:.5 A5:.5 F5:1 | -:4 | -:2 C6:.5 A5:.5 F5:1 | -:4 | -:2 A5:.5 E5:.5 C#5:1"
    band.line(ghost, song, 0.08, -0.25, start_bar=16)
    band.line(music_box, drops, 0.15, 0.35, force=0.5, start_bar=16)

    echo = "-:3 A5:1 | -:4 | -:3 C6:1 | B5:2 -:2 | -:3 A5:1 | F5:2 -:2 | -:4 | -:1 A5:1 D6:2"
    band.line(bones, home, 0.15, 0.3, start_bar=24)
    band.line(music_box, echo, 0.15, -0.2, force=0.5, start_bar=24)

    calm = "F4:4 | D5:4 | C5:3 A4:1 | F4:4 | G4:2 Bb4:2 | A4:2 C5:2 | D5:2 F5:2 | E5:4"
    band.line(ghost, calm, 0.07, -0.25, start_bar=32)
    return band.tape.air(0.5).room(0.3, 1.9).samples


PIECES = {"title": title, "battle": battle}
