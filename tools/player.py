"""Somebody who plays Barrowlight through its driver (docs/driver.md): what he looks at, taps, buys and puts on.

tools/hour lets him play, and tells how he fares.
"""

import re
import subprocess
import sys
from pathlib import Path

PROGRAM = "build/bin/barrowlight"
ROOT = Path(__file__).resolve().parent.parent


class Game:
    """The program. It ends where a command fails, and so does whoever asked."""

    def __init__(self, *options):
        self.seconds = 0.0  # so long has he played
        self._program = subprocess.Popen([PROGRAM, "--drive", *options], cwd=ROOT, text=True, bufsize=1,
                                         stdin=subprocess.PIPE, stdout=subprocess.PIPE, stderr=subprocess.DEVNULL)

    def ask(self, command):
        """The lines of its answer."""
        self._program.stdin.write(command + "\n")
        self._program.stdin.flush()
        lines = []
        for line in self._program.stdout:
            if line == "ok\n":
                return lines
            lines.append(line.rstrip("\n"))
        sys.exit(f'The game ended after "{command}". ' + "\n".join(lines))

    def tap(self, widget):
        self.ask(f"tap {widget}")

    def hold(self, widget, seconds):
        self.ask(f"hold {widget} {seconds}")
        self.seconds = round(self.seconds + seconds, 1)

    def step(self, seconds):
        self.ask(f"step {seconds}")
        self.seconds = round(self.seconds + seconds, 1)

    def state(self, path):
        return self.ask(f"state {path}")[0]

    def amount(self, item):
        return int(self.state(f"inventory.items.data/items/{item}.amount"))

    def look(self):
        """All that is on the screen, a widget to a line."""
        return "\n" + "\n".join(line.strip() for line in self.ask("dump")) + "\n"

    def sees(self, text):
        return text in self.look()

    def close(self):
        self._program.stdin.close()
        self._program.wait()


def part_of(screen, start, end):
    """What lies between these two widgets."""
    return screen.partition(start)[2].partition(end)[0]


class Bosses:
    """How he fares against them, in minutes of play. Every fifth step has one, and who loses goes back by one."""

    def __init__(self):
        self.lost = 0
        self.first_beaten = None
        self.first_lost = None
        self.longest = 0  # that one has held out
        self._wall = None
        self._held_since = 0

    def watch(self, before, step, seconds):
        minute = int(seconds // 60) + 1
        if before % 5 == 0 and step < before:
            self.lost += 1
            self.first_lost = self.first_lost or minute
            if self._wall != before:
                self._wall, self._held_since = before, seconds
        if step > 5:
            self.first_beaten = self.first_beaten or minute
        if self._wall:
            self.longest = max(self.longest, int((seconds - self._held_since) // 60))
            if step > self._wall:
                self._wall = None


class Bounds:
    """What a play has to keep to."""

    def __init__(self):
        self.are_kept = True

    def check(self, what, least, most, value):
        if value is None or not least <= value <= most:
            print(f"{what}: {'never' if value is None else value}, and should be from {least} to {most}", file=sys.stderr)
            self.are_kept = False


class Player:
    def __init__(self, game):
        self.game = game
        self.bosses = Bosses()
        self.step = 1
        self.quest = 0  # the guide's

    def begin(self, name):
        """From the title to the first stage."""
        self.game.ask("wait Start")
        self.game.tap("Start")
        self.game.ask("wait Confirm")
        self.game.tap("Body/Name")
        self.game.ask(f"type {name}")
        self.game.tap("Confirm")

    def level(self):
        return int(self.game.state("hero.level.step"))

    def power(self):
        return int(self.game.state("userStats.heroPower"))

    def look_around(self):
        """The screen tells him the step and the guide's quest."""
        screen = self.game.look()
        if stage := re.search(r'Name "[^0-9"]*([0-9]+)"', part_of(screen, "StageProgress ", "UserStatus ")):
            self.step = int(stage[1])
        quest = re.search(r'Name "([0-9]+)\. ', part_of(screen, "GuideQuest ", "Fold "))
        self.quest = int(quest[1]) if quest else 0

    def fight_on(self):
        """He lets the hero fight for five seconds, and looks."""
        before = self.step
        self.game.step(5.0)
        self.look_around()
        self.bosses.watch(before, self.step, self.game.seconds)

    def follow_the_guide(self):
        """He reads, taps what the hand shows, and closes what hides it."""
        for _ in range(12):
            screen = self.game.look()
            if re.search(r"\nDimmed .*\nNext ", screen, re.DOTALL):
                self.game.tap("Panel/Guide/Next")
            elif "\nTip " in screen:
                self.game.tap("Tip")
            elif "Crest" in screen:
                self.game.tap("Reward/Contents/Close")
            elif re.search("ChestOpen.*Multipliers.* Open ", screen, re.DOTALL):
                self.game.tap("ChestOpen/Contents/Close")
            elif "RedDot" in part_of(screen, "GuideQuest ", "Fold "):
                self.game.tap("GuideQuest/Clear")
            else:
                return
            self.game.step(0.5)

    def open(self, tab, row):
        """This page of the hero's menu, by a row that it alone has. While a stage is loaded, taps do nothing, and a
        world's loading screen covers all."""
        for _ in range(20):
            screen = self.game.look()
            if row in screen:
                return
            if "CharacterMenu" in screen:
                self.game.tap(tab)
            elif "Character" in screen:
                self.game.tap("Tabs/Character")
            self.game.step(0.5)
        sys.exit(f"{tab} can't be opened.")

    def buy(self, row, rest):
        """Levels, until no more gold than this is left, or too little for the next. A new world closes the menu."""
        gold = self.game.amount("gold")
        while gold > rest and self.game.sees("GoldAcquireMultiplier"):
            before = gold
            self.game.hold(f"{row}/LevelUp", 0.3)
            gold = self.game.amount("gold")
            if gold >= before:
                return

    def spend(self):
        """He gives his gold for the hero, his points for attack, and puts on the best that he has."""
        self.open("EnhancementTab", "GoldAcquireMultiplier")
        gold = self.game.amount("gold")
        self.buy("AttackDamage", gold * 30 // 100)
        self.buy("Health", gold * 20 // 100)
        self.buy("SkillAttackDamage", gold * 10 // 100)
        self.buy("PetAttackDamage", 0)
        # The stats are locked at first.
        if self.game.seconds >= 120:
            self.open("StatTab", "CriticalMultiplier")
            self.game.hold("AttackDamage/LevelUp", 1.0)
        self.open("EquipmentTab", "SynthesizeAll")
        self.game.tap("SynthesizeAll")
        self.game.tap("Recommended")
        while self.game.sees("CharacterMenu"):
            self.game.tap("CharacterMenu/Contents/Close")
            self.game.step(0.5)
