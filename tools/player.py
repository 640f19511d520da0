"""Somebody who plays Barrowlight through its driver (docs/driver.md): what he looks at, taps, buys and puts on.

tools/hour, tools/week and tools/month let him play, and tell how he fares.
"""

import datetime
import re
import subprocess
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parent.parent
# ./play builds it; --program names another one.
PROGRAM = Path(sys.argv[sys.argv.index("--program") + 1] if "--program" in sys.argv else ROOT / "build/bin/barrowlight").resolve()
# A Saturday morning, when people begin to play. Each play begins then, so that it is the same on whatever day it is tried out.
START = datetime.datetime(2026, 12, 26, 9)


class Game:
    """The program. It ends where a command fails, and so does whoever asked."""

    def __init__(self, *options, moment=START, seconds=0.0):
        self.seconds = seconds  # so long has he played
        self._program = subprocess.Popen([PROGRAM, "--drive", "--date", f"{moment:%Y-%m-%d %H:%M:%S}", *options], cwd=ROOT, text=True, bufsize=1,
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

    def find(self, widget):
        """The paths of all that fit and can be tapped."""
        return [line.partition(' "')[0] for line in self.ask(f"find {widget}") if not line.endswith(" disabled")]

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
        self._missed = []

    def check(self, what, least, most, value):
        if value is None or not least <= value <= most:
            self._missed.append(f"{what}: {'never' if value is None else value}, and should be from {least} to {most}")

    def check_middle(self, what, least, most, values):
        """Of several players, and tells all. Who never got there is the last."""
        values = sorted(values, key=lambda value: (value is None, value))
        print(f"{what}: {', '.join(map(str, values))}; from {least} to {most}")
        self.check(what, least, most, values[(len(values) - 1) // 2])

    def end(self):
        """Ends the program; what has missed its bounds stands in its last lines."""
        sys.stdout.flush()
        sys.exit("\n".join(["Out of bounds:", *self._missed]) if self._missed else 0)


class Player:
    # Where he sees what he wears.
    worn_pages = (("Tabs/Character", "EquipmentTab"), ("Tabs/Character", "SkillTab"), ("Tabs/Pets",))

    def __init__(self, game):
        self.game = game
        self.bosses = Bosses()
        self.step = self.highest = 1
        self.quest = 0  # the guide's
        self.wishes = set()  # all widgets that he has looked for
        self.used = set()  # those that he could tap
        self.tapped = set()  # their full paths
        self.chests_bought = 0
        self.floor = 0  # of the crypt, where he was last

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
            self.highest = max(self.highest, self.step)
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
            elif self.game.find("Reward/Contents/Close"):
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
        for attempt in range(40):
            screen = self.game.look()
            if row in screen:
                return
            if attempt % 10 == 9:
                # The page may still show what the dead are given, or something lies over it.
                self.tap("Tags/Tab")
                self.close()
                continue
            if "CharacterMenu" in screen:
                self.game.tap(tab)
            elif "Character" in screen:
                self.game.tap("Tabs/Character")
            self.game.step(0.5)
        sys.exit(f"{tab} can't be opened. He sees:{self.game.look()}")

    def buy(self, row, rest):
        """Levels, until no more gold than this is left, or too little for the next. A new world closes the menu."""
        if self.game.find(f"{row}/StepUp"):
            self.tap(f"{row}/StepUp")
        gold = self.game.amount("gold")
        while gold > rest and self.game.ask(f"find {row}/LevelUp"):
            before = gold
            self.game.hold(f"{row}/LevelUp", 0.3)
            gold = self.game.amount("gold")
            if gold >= before:
                return

    def buy_levels(self, kept=0):
        """Most of his gold for attack, a tenth each for the tree, skills and pets. So many percent he keeps."""
        gold = self.game.amount("gold")
        self.buy("AttackDamage", gold * 30 // 100)
        self.buy("Health", gold * 20 // 100)
        self.buy("SkillAttackDamage", gold * 10 // 100)
        self.buy("PetAttackDamage", gold * kept // 100)

    def spend(self):
        """He gives his gold for the hero, his points for attack, and puts on the best that he has."""
        self.open("EnhancementTab", "GoldAcquireMultiplier")
        self.buy_levels()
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

    def enter_step(self, step):
        """Back to one that he has reached before, by the menu behind the stage's name."""
        self.close()
        self.wait_for_the_stage()
        # While one stage follows the other, a tap may go astray.
        while not self.game.find("Stage/List"):
            self.tap("StageProgress/NormalStage/Name")
        # "1~150" in Korean, "1 to 150" in English.
        while not (worlds := [text for text, first, last in re.findall(r'Steps "(([0-9]+)\D+([0-9]+))"', self.game.look()) if int(first) <= step <= int(last)]):
            self.game.ask("drag Stage/List 0 200")
            self.game.step(0.5)
        self.game.tap(worlds[0])
        while (chosen := int(re.search("[0-9]+", self.game.ask("find Stage/Enter/Face/Text")[0])[0])) != step:
            self.game.tap("Choice/Less" if chosen > step else "Choice/More")
        self.game.tap("Stage/Enter")

    # ---- what else he does in the first days

    def tap(self, widget):
        """The first that fits, if there is one. An advertisement is watched to its end."""
        self.wishes.add(widget)
        if not self.game.find(widget):
            self.wait_for_the_stage()
        found = self.game.find(widget)
        if not found:
            return False
        self.game.tap(found[0])
        self.game.step(0.5)
        self.used.add(widget)
        self.tapped.add(found[0])
        while self.game.find("Advertisement"):
            self.game.step(1.0)
        return True

    def wait_for_the_stage(self):
        """While one is loaded, nothing can be tapped."""
        for _ in range(20):
            if self.game.find("Tabs/Character"):
                return
            self.game.step(0.5)

    def close(self, popup=""):
        """One after the other, the topmost first, as long as it is such a one. None can be reached behind another."""
        while (popups := self.game.find("Contents/Close")) and popup in popups[-1]:
            self.game.tap(popups[-1])
            self.game.step(0.5)

    def visit(self, menu, *widgets):
        """Opens a menu, taps these one after the other, as far as they are there, and closes it."""
        self.close()
        if self.tap(menu):
            for widget in widgets:
                self.tap(widget)
                self.close("/Reward/")
        self.close()

    def play_until(self, seconds):
        """He lets the hero fight, does what the guide asks, and spends his gold each minute."""
        while self.game.seconds < seconds:
            next_minute = self.game.seconds // 60 * 60 + 60
            while self.game.seconds < min(next_minute, seconds):
                self.fight_on()
                self.follow_the_guide()
            self.close()
            self.spend()

    def come_back(self):
        """After an absence, from the title to the stages."""
        self.game.ask("wait Start")
        self.game.tap("Start")
        self.game.ask("wait StageProgress 60")
        self.game.step(3.0)
        self.tap("OfflineReward/Contents/Body/Receive")

    def make_the_round(self):
        """Through all menus: what there is to take, to buy, to put on, and to challenge."""
        self.take_what_waits()
        self.meet_others()
        self.look_at_all_pages()
        self.watch_advertisements()
        self.shop()
        self.put_on_the_best()
        self.improve_what_he_wears()
        self.spend_much()
        self.tend_the_tree()
        self.level_all()
        self.rise()

    def take_what_waits(self):
        """Presents, mail, and the pay for what he has done."""
        self.visit("Treats/DailyReward")
        # What it brings is shown a moment later, and would take the tap on the mail.
        self.game.step(1.0)
        self.visit("Side/Mails", "OpenAll")
        self.visit("Side/Quests", "Daily/ClearAll", "RepeatableTab", "Repeatable/ClearAll", "WeeklyTab", "Weekly/ClearAll", "MonthlyTab", "Monthly/ClearAll")
        for page, steps in (("Stage", 4), ("Grave", 3), ("Root", 3)):
            self.visit("Treats/Pass", f"{page}Tab", *[f"{page}/Steps/{step}" for step in range(1, steps + 1)], f"{page}/ReceiveAll")
        self.visit("Tabs/Worlds", "RecordTab", "StrawKing/Enter", *["WorldDetail/Contents/Body/Reward/Take"] * 5)
        self.visit("Treats/Event", "SevenNights")
        self.visit("Treats/Event", "GraveVigil", "StageTab", "Stages/ReceiveAll", "TimeTab", "Time/ReceiveAll")

    def meet_others(self):
        """He looks for his place on the boards, greets, and uses what somebody has told him."""
        self.visit("Side/Ranking", "Tabs/Level", "Tabs/Power", "Tabs/Stage")
        self.write("Hello", "Chat", "ChatMenu/Contents/Body/Message", "ChatMenu/Contents/Body/Send")
        if "CouponMenu/Contents/Body/Use" not in self.used:
            self.write("BARROWLIGHT", "Side/Settings", "Coupon", "CouponMenu/Contents/Body/Code", "CouponMenu/Contents/Body/Use")

    def write(self, text, *ways):
        """Into the field that the last but one shows; the last sends it."""
        self.close()
        if all(self.tap(way) for way in ways[:-1]):
            self.game.ask(f"type {text}")
            self.tap(ways[-1])
        self.close()

    def look_at_all_pages(self):
        """Also at those that he has nothing to do on, or that a menu begins with."""
        self.visit("Tabs/Character", "EnhancementTab", "StatTab")
        self.visit("Tabs/Worlds", "JourneyTab")
        self.visit("Side/Quests", "DailyTab")

    def watch_advertisements(self):
        """They pay for boosters, the wheel and a chest."""
        self.visit("Treats/Booster", "Gold/Run", "Exp/Run")
        self.visit("Treats/Roulette", "Spin")
        self.game.step(3.0)
        self.visit("Tabs/Chests", "EquipmentChest/Open/0")

    def shop(self):
        """Dice, tickets and costumes first; for all other gems, things from each chest in turn."""
        self.visit("Tabs/Shop", "Dice/Buy", "Ticket/Buy")
        self.visit("Tabs/Shop", "CostumeTab", "DuskCloak/Buy", "Sorts/Weapon", "EmberBlade/Buy")
        self.visit("Treats/Event", "WispMarket", "Ticket/Buy", "Dice/Buy", "Raven/Buy", "Gem/Buy", "MoonRune/Buy")
        chests = ("EquipmentChest", "SkillChest", "PetChest")
        saved = 0 if self.highest < 200 or self.buy_the_bundle() else 900
        for _ in range(max(0, self.game.amount("gem") - saved) // 300):
            self.chests_bought += 1
            self.visit("Tabs/Chests", f"{chests[self.chests_bought % 3]}/Open/1")
        for chest in chests:
            self.visit("Tabs/Chests", f"{chest}/Rewards", "ChestRewards/Contents/Body/Receive")

    def buy_the_bundle(self):
        """That of the full moon, below all that costs money. False as long as he has to save for it."""
        if "FullMoon/Buy" in self.used:
            return True
        if self.game.amount("gem") >= 900 and self.tap("Tabs/Shop") and self.tap("PackageTab"):
            self.game.ask("drag Package/List 0 -600")
            self.game.step(1.0)
            self.tap("FullMoon/Buy")
        self.close()
        return "FullMoon/Buy" in self.used

    def spend_much(self):
        """The gold of an absence: a little for more gold, soul and the dead, the rest as always, by the hundred levels."""
        self.visit("Tabs/Character")
        self.open("EnhancementTab", "GoldAcquireMultiplier")
        for row in ("GoldAcquireMultiplier", "MaxSoul"):
            self.buy(row, self.game.amount("gold") * 97 // 100)
        for levels in ("Most", "More", "Few"):
            self.tap(f"LevelOptions/{levels}")
            self.buy_levels(kept=5)
        self.tap("Tags/Cadaver")
        for row in ("MaxCadaver", "CadaverSummonRate"):
            self.buy(row, self.game.amount("gold") * 80 // 100)
        self.tap("Tags/Tab")
        self.close()

    def tend_the_tree(self):
        self.close()
        self.tap("Tabs/DeathTree")
        self.tap("EnhancementTab")
        for row in ("FruitAttackDamage", "HealthRegen"):
            self.buy(row, self.game.amount("gold") * 80 // 100)
        if self.tap("StatTab"):
            self.tap("LevelOptions/More")
            for row in ("Health", "FruitAttackDamage", "ExpAcquireMultiplier"):
                self.tap(f"{row}/LevelUp")
        self.close()

    def put_on_the_best(self):
        """He joins and wears what he has, by the menus' own advice."""
        for kind in ("Weapon", "Necklace", "Ring"):
            self.visit("Tabs/Character", "EquipmentTab", f"Tabs/{kind}", "SynthesizeAll", "Recommended")
        self.visit("Tabs/Character", "SkillTab", "Recommended")
        for kind in ("Body", "Weapon"):
            self.visit("Tabs/Character", "CostumeTab", f"Tabs/{kind}", "Recommended")
        self.join_runes()
        self.visit("Tabs/Pets", "Recommended")
        for kind in ("Branch", "Body", "Root"):
            self.visit("Tabs/DeathTree", "FruitTab", f"Tabs/{kind}", "Recommended")
        self.visit("Tabs/DeathTree", "CollectionTab", "All")

    def join_runes(self):
        self.visit("Tabs/Character", "RuneTab", "Bulk")

    def improve_what_he_wears(self):
        """Gold gives levels, more of the same awakens a thing, and runes wake what sleeps in it."""
        for way in self.worn_pages:
            for worn in range(5):
                self.close()
                for widget in way:
                    self.tap(widget)
                marks = self.game.find("Mark")
                if worn >= len(marks):
                    break
                self.game.tap(marks[worn])
                self.game.step(0.5)
                self.buy("Buttons", self.game.amount("gold") * 95 // 100)
                self.tap("Buttons/Awaken")
                self.tap("Head/Potential")
                self.tap("Potential/Contents/Body/Wake")
        self.close()

    def level_all(self):
        """With the gold that is left. What is owned adds a little too."""
        self.visit("Tabs/Character", "EquipmentTab", "Tabs/Weapon", "LevelUpAll", "SkillTab", "LevelUpAll")
        self.visit("Tabs/Pets", "LevelUpAll")
        self.visit("Tabs/DeathTree", "FruitTab", "Tabs/Branch", "LevelUpAll")

    def rise(self):
        """He challenges whoever guards his next title and the tree's next shape, and rolls the dice for their gifts."""
        for menu in ("Tabs/Character", "Tabs/DeathTree"):
            self.go_to(menu, "PromoTab", "Challenge")
            self.roll(menu)

    def roll(self, menu):
        self.visit(menu, "PromoTab", "Tier/Dice", *["Body/Dice"] * 5)

    def go_to(self, *ways):
        """Where he fights elsewhere for a while, two minutes at most."""
        self.visit(*ways)
        for _ in range(24):
            self.game.step(5.0)
            self.close()
            if 'Name "스테이지' in self.game.look():
                return
        self.tap("DungeonStage/Exit")

    def go_to_the_worlds(self):
        """He enters each once; where he has won, others win the next times for him."""
        self.go_down()
        for page, worlds in (("DailyTab", ("RootCellar",)), ("TicketTab", ("DiceWell", "SoulMill")),
                             ("RecordTab", ("Luck", "StrawKing", "LongNight", "RootEater"))):
            for world in worlds:
                self.go_to("Tabs/Worlds", page, f"{world}/Enter", "WorldDetail/Contents/Body/Buttons/Enter")
                if page != "RecordTab":
                    self.visit("Tabs/Worlds", page, f"{world}/Enter", "Buttons/Sweep", "Buttons/Sweep", "Buttons/Sweep")

    def go_down(self):
        """Three times a day: in the morning for the crypt's gold, at noon to the floor of the day, and at night to the deepest."""
        self.floor = (self.floor + 1) % 3
        self.go_to("Tabs/Worlds", "DailyTab", *["Crypt/Next"] * self.floor, "Crypt/Enter", "WorldDetail/Contents/Body/Buttons/Enter")
