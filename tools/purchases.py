#!/usr/bin/env python3
"""How much shorter a boss's fight gets by what gold buys. Somebody plays for half an hour, then saves his gold for 15
minutes. Copies of his game give all of it for attack, skills or pets, others buy nothing, and each fights the last three
bosses below the one that holds out. tools/week asks for this too; alone it takes a minute."""

import datetime
import shutil
import tempfile
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from player import START, Bounds, Game, Player

PURCHASES = ("AttackDamage", "SkillAttackDamage", "PetAttackDamage")
PLAYERS = (1, 2, 3)
# Chance goes other ways after a purchase, so a single fight tells little.
FIGHTS = (1, 2, 3, 4)


def play_and_save(folder, seed):
    """He comes as far as the step that is returned."""
    player = Player(Game("--data", folder))
    player.game.ask(f"seed {seed}")
    player.begin("Buyer")
    for minute in (10, 20, 30):
        player.play_until(minute * 60)
        player.make_the_round()
    end = player.game.seconds + 15 * 60
    while player.game.seconds < end:
        player.fight_on()
    player.game.close()
    return player.highest


def fight_after(purchase, folder, moment, seed, boss):
    """Goes on with the game in this folder at this time of day. The seconds for this boss and the next two."""
    game = Game("--data", folder, moment=moment)
    game.ask(f"seed {seed}")
    player = Player(game)
    player.come_back()
    player.close()
    if purchase:
        player.open("EnhancementTab", "GoldAcquireMultiplier")
        for levels in ("Most", "More", "Few"):
            player.tap(f"LevelOptions/{levels}")
            player.buy(purchase, 0)
    player.enter_step(boss)
    ticks = 0
    for _ in range(3):
        while not game.find("Boss/Timer"):
            game.step(0.5)
        while game.find("Boss/Timer"):
            game.step(0.1)
            ticks += 1
    game.close()
    return ticks / 10


def measure_player(player):
    """By how many percent each purchase shortens his fights."""
    with tempfile.TemporaryDirectory(prefix="barrowlight-purchases-") as folder:
        saved = Path(folder, "saved")
        highest = play_and_save(saved, player)
        moment = START + datetime.timedelta(minutes=45)
        # Every fifth step has a boss.
        first_boss = (highest + 4) // 5 * 5 - 15

        def fight_with_each_seed(purchase):
            copies = [shutil.copytree(saved, Path(folder, f"{purchase}-{seed}")) for seed in FIGHTS]
            return sum(fight_after(purchase, copy, moment, seed, first_boss) for seed, copy in zip(FIGHTS, copies))

        before = fight_with_each_seed(None)
        return {purchase: round(100 - 100 * fight_with_each_seed(purchase) / before) for purchase in PURCHASES}


def measure():
    """What each player gains."""
    with ThreadPoolExecutor() as threads:
        return list(threads.map(measure_player, PLAYERS))


def check(bounds, gains):
    for purchase in PURCHASES:
        bounds.check_middle(f"Percent by which 15 minutes' gold for {purchase} shortens a boss's fight", 6, 100, [gain[purchase] for gain in gains])


if __name__ == "__main__":
    bounds = Bounds()
    check(bounds, measure())
    bounds.end()
