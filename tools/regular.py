"""Who comes every day for a month: he keeps what is good, uses up what he finds, and does what the guide asks."""

import json

from catalogue import ASSETS, read, short_id
from player import Player

EQUIPMENT = {"weapons": "Weapon", "necklaces": "Necklace", "rings": "Ring"}
# Where he finds each kind of thing. Fruits hang on three pages.
WAYS = {kind: ("Tabs/Character", "EquipmentTab", f"Tabs/{tag}") for kind, tag in EQUIPMENT.items()} | {
    "skills": ("Tabs/Character", "SkillTab"), "pets": ("Tabs/Pets",), "fruits": ("Tabs/DeathTree", "FruitTab")}
WORLD_PAGES = {"Crypt": "DailyTab", "RootCellar": "DailyTab", "DiceWell": "TicketTab", "SoulMill": "TicketTab"}
# The tutorial's hand leads him through those before.
FIRST_QUEST = 30


def read_all(folder):
    return [read(file.relative_to(ASSETS).with_suffix("")) for file in sorted((ASSETS / folder).rglob("*.json"))]


def id_of(asset):
    return short_id(read(asset)["guid"])


class Thing:
    """It awakens by more of the same, and by runes wakes what sleeps in it."""

    def __init__(self, kind, data):
        self.id = short_id(data["guid"])
        self.name = data["localizedName"]["str"]
        self.way = WAYS[kind] + ((f"Tabs/{data['fruitType']}",) if kind == "fruits" else ())
        self._copies = data["awakeningUpCost"]["amount"] if data.get("hasAwakening") else None
        self._levels = data.get("potentialUpRequiredLevels", ())
        self._runes = [(id_of(cost["item"]), cost["amounts"]) for cost in data.get("potentialUpCosts", ())]

    def can_awaken(self, item):
        return self._copies is not None and item["awakening"] < 4 and item["amount"] > self._copies

    def can_wake(self, item, items):
        step = item["potential"]
        return (step < len(self._levels) and item["level"] >= self._levels[step]
                and all(amounts[step] <= items.get(rune, {}).get("amount", 0) for rune, amounts in self._runes))


class Regular(Player):
    worn_pages = tuple(WAYS[kind] for kind in ("weapons", "necklaces", "rings", "skills", "pets")) + tuple(
        WAYS["fruits"] + (f"Tabs/{kind}",) for kind in ("Branch", "Root"))

    def __init__(self):
        super().__init__(None)
        self.paid = set()  # currencies that he has used
        self._purse = {}
        self.currencies = {short_id(data["guid"]): data["localizedName"]["str"] for data in read_all("data/items") if data["class"] == "CurrencyData"}
        self._runes = [id_of(f"data/items/runes/{rune}") for rune in ("ash", "bone", "frost", "moon", "blood")]
        self._things = [Thing(kind, data) for kind in WAYS for data in read_all(f"data/items/{kind}")]
        self._quests = read("data/settings/quests")["guideQuests"]
        self._gifts = {unit: [row["grade"] for row in read(f"data/growth/{file}_promos")["diceAbilities"]]
                       for unit, file in (("hero", "hero"), ("deathTree", "tree"))}

    def state(self, path):
        return json.loads(self.game.state(path))

    def tap_at_once(self, widget):
        """If it is there."""
        return bool(self.game.find(widget)) and self.tap(widget)

    def close(self, popup=""):
        """He notices what has become less."""
        super().close(popup)
        items = self.state("inventory.items")
        purse = {currency: items[currency]["amount"] for currency in self.currencies if currency in items}
        self.paid |= {currency for currency, amount in purse.items() if amount < self._purse.get(currency, 0)}
        self._purse = purse

    def make_the_round(self):
        self.do_the_quests()
        self.improve_what_he_owns()
        super().make_the_round()
        self.do_the_quests()

    def play_until(self, seconds):
        """Every ten minutes he looks after the guide."""
        while self.game.seconds < seconds:
            super().play_until(min(seconds, self.game.seconds + 600))
            self.do_the_quests()

    def go_to_the_worlds(self):
        """He saves no tickets."""
        super().go_to_the_worlds()
        for world in ("DiceWell", "SoulMill"):
            tickets = self.game.amount("ticket")
            if tickets > 6:
                self.visit("Tabs/Worlds", "TicketTab", f"{world}/Enter", *["Buttons/Sweep"] * (tickets // 2))

    def shop(self):
        """Nor wisps, nor the star runes that nothing of his needs: some goods are sold without end."""
        super().shop()
        self.visit("Treats/Event", "WispMarket", *["MoonRune/Buy"] * min(self.game.amount("wisp") // 20, 10),
                   *["Ghost/Buy"] * (self.game.amount("runes/star") // 10))

    def roll(self, menu):
        """He keeps the best gifts, and rolls for the others."""
        unit = "hero" if menu == "Tabs/Character" else "deathTree"
        self.close()
        if not all(map(self.tap, (menu, "PromoTab", "Tier/Dice"))):
            return self.close()
        for _ in range(60):
            slots = self.state(f"{unit}.promos.abilityPresets.presets")["0"]["slots"]
            keeps = self.game.find("Slots/Keep") or self.game.find("Keep")
            slots = [slots[str(i)] for i in range(len(keeps))]
            grades = [-1 if slot["isEmpty"] else self._gifts[unit][slot["abilityId"] - 1] for slot in slots]
            if not grades or min(grades) == 5:
                break
            least = max(2, min(grades) + 1)
            for keep, slot, grade in zip(keeps, slots, grades):
                if (grade >= least) != slot["isLocked"]:
                    self.game.tap(keep)
                    self.game.step(0.1)
            dice = self.game.amount("dice")
            self.tap("Body/Dice")
            # He may be asked whether he means it.
            for answer in ("Alert/Contents/Body/Confirm", "Body/Confirm"):
                self.tap_at_once(answer)
            if self.game.amount("dice") >= dice:
                break
        self.close()

    def join_runes(self):
        """Those of which he has too many."""
        items = self.state("inventory.items")
        for grade, rune in enumerate(self._runes):
            if items.get(rune, {}).get("amount", 0) > 100:
                self.visit("Tabs/Character", "RuneTab", f"Grades/{grade}", "Bulk")

    def show(self, thing):
        """Its details, if it is in the list."""
        self.close()
        if not all(map(self.tap, thing.way)):
            return False
        for _ in range(4):
            # A new world closes the menu.
            if self.game.find(f"Content/{thing.name}") or not self.game.ask("find List/Content"):
                break
            self.game.ask("drag List/Content 0 -120")
            self.game.step(0.5)
        return self.tap(f"Content/{thing.name}")

    def improve_what_he_owns(self):
        """Also what only lies there."""
        items = self.state("inventory.items")
        for thing in self._things:
            item = items.get(thing.id)
            if not item or not item["isUnlocked"]:
                continue
            awakens, wakes = thing.can_awaken(item), thing.can_wake(item, items)
            if not (awakens or wakes) or not self.show(thing):
                continue
            while awakens and self.tap_at_once("Buttons/Awaken"):
                pass
            if wakes and self.tap("Head/Potential"):
                self.tap("Potential/Contents/Body/Wake")
            items = self.state("inventory.items")
        self.close()

    def do_the_quests(self):
        """As far as they can be done at once."""
        for _ in range(6):
            self.look_around()
            self.follow_the_guide()
            number = self.state("contents.quests")["guideQuestId"]
            if not FIRST_QUEST <= number <= len(self._quests):
                return
            objective = self._quests[number - 1]["objectivesData"]
            self.do_the_quest(objective["type"], objective.get("targetTag", ""))
            self.look_around()
            self.follow_the_guide()
            if self.state("contents.quests")["guideQuestId"] == number:
                return

    def do_the_quest(self, kind, tag):
        match kind:
            case "ItemLevelUp":
                for thing in self._things:
                    if thing.way[-1] == f"Tabs/{tag}" and self.show(thing):
                        for _ in range(12):
                            self.tap_at_once("Buttons/LevelUp")
                self.close()
            case "ChestOpen":
                self.visit("Tabs/Chests", f"{tag}Chest/Open/0", f"{tag}Chest/Open/1")
            case "Booster":
                self.visit("Treats/Booster", "Gold/Run", "Exp/Run")
            case "PromoAbility":
                self.roll("Tabs/Character")
            case "EnemyCollection":
                self.visit("Tabs/DeathTree", "CollectionTab", "All")
            case "ItemAwakeningUp":
                self.improve_what_he_owns()
            case "Enhancement":
                self.spend_much()
            case "World" if tag in ("Promo", "Evolution"):
                self.go_to("Tabs/Character" if tag == "Promo" else "Tabs/DeathTree", "PromoTab", "Challenge")
            case "World" if tag == "Ticket":
                self.visit("Tabs/Worlds", "TicketTab", "DiceWell/Enter", "Buttons/Sweep", "Buttons/Sweep")
            case "World":
                self.go_to("Tabs/Worlds", WORLD_PAGES.get(tag, "RecordTab"), f"{tag}/Enter", "WorldDetail/Contents/Body/Buttons/Enter")
