"""Days of play, in three visits each with absences between them. tools/week and tools/month let somebody live through
them, and tell how he fares."""

import datetime
import tempfile

from player import START, Game

# The hour in which he comes, and how many minutes he stays.
FIRST_DAY = ((9, 60), (14, 15), (21, 15))
OTHER_DAYS = ((8, 20), (13, 20), (21, 20))


class Visits:
    """Whoever inherits from this notes down each of them."""

    def __init__(self, player, seed):
        self.player = player
        self.seed = seed
        self.played = 0.0
        self.power = 0
        self.steps = {}  # after so many minutes, or at the end of this day
        self.longest_of_first_hour = 0  # minutes that a boss has held out

    def play(self, days):
        with tempfile.TemporaryDirectory(prefix="barrowlight-visits-") as folder:
            for day in range(1, days + 1):
                for hour, minutes in FIRST_DAY if day == 1 else OTHER_DAYS:
                    self.visit(folder, START.replace(hour=hour) + datetime.timedelta(days=day - 1), day, minutes)
                self.steps[f"day {day}"] = self.player.highest
        return self

    def visit(self, folder, moment, day, minutes):
        player = self.player
        lost, highest = player.bosses.lost, player.highest
        player.game = game = Game("--data", folder, moment=moment, seconds=self.played)
        game.ask(f"seed {self.seed * 100 + day}")
        growth = None  # in percent, by the absence and what waited after it
        if self.played == 0.0:
            player.begin("Visitor")
            self.play_first_hour()
        else:
            player.come_back()
            player.make_the_round()
            growth = 100 * player.power() // self.power - 100
            player.go_to_the_worlds()
            player.play_until(self.played + minutes * 60)
        self.played, self.power = game.seconds, player.power()
        self.note(day, moment.hour, growth, player.bosses.lost - lost, highest)
        game.close()

    def play_first_hour(self):
        for minute in range(10, 61, 10):
            self.player.play_until(minute * 60)
            self.steps[f"{minute} minutes"] = self.player.step
            self.player.make_the_round()
        self.longest_of_first_hour = self.player.bosses.longest

    def note(self, day, hour, growth, lost, highest):
        """At the end of each visit: bosses that he lost to, and the highest step before it."""
        raise NotImplementedError
