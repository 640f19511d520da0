"""All menus, worlds and goods that the data know, to see what a player has never used."""

import json
from pathlib import Path

ASSETS = Path(__file__).resolve().parent.parent / "assets"


def read(asset):
    return json.loads((ASSETS / f"{asset}.json").read_text())


def short_id(guid):
    """By which the player's state knows a thing."""
    return str(int(guid[:8], 16))


def menu_of(widget):
    """The menu that it opens."""
    for component in widget.values():
        if isinstance(component, dict) and "menuId" in component:
            return component["menuId"]
    return menu_of(read(widget["prefab"])) if "prefab" in widget else None


def find_ways(widget, path):
    """Each widget below this one that opens a menu, with the menu's id."""
    if menu := menu_of(widget):
        yield path, menu
    for key, children in widget.items():
        if key.endswith("children"):
            for child in children:
                yield from find_ways(child, path + key.removesuffix("children") + child.get("name", "") + "/")


def is_used(way, popup, pages, tapped):
    """Whether he has tapped this widget. Where a popup has only one page, nothing leads to it: it is there at once."""
    if pages == 1 and "/Pages/" in way:
        return any(f"/{popup}/" in path for path in tapped)
    # A popup is called by its name, while the screen's own isn't part of a path.
    return any(f"/{path}/".endswith(f"/{way}") or f"/{way}".endswith(f"/{path}/") for path in tapped)


def find_unused_menus(tapped):
    """Those to which no widget leads that he has tapped. These are full paths."""
    used = set()
    for file in (ASSETS / "ui").rglob("*.json"):
        prefab = json.loads(file.read_text())
        popup = prefab.get("name", "")
        pages = len(prefab.get("Contents/Body/Pages/children", ()))
        used |= {menu for way, menu in find_ways(prefab, popup + "/") if is_used(way, popup, pages, tapped)}
    return {menu["localizedName"]["str"] for menu in read("data/settings/menus")["idToMenuSettings"] if menu["id"] not in used}


def locks_of(world):
    """What opens it. A trial is opened by the title or shape that it stands before."""
    titles = (title for unit in ("hero", "tree") for title in read(f"data/growth/{unit}_promos")["promos"])
    return world["locks"] + [title["lockSettings"] for title in titles if str(title["worldId"]) == short_id(world["guid"])]


def find_unused_worlds(entered, reached):
    """Those that are open to whoever has reached so much, and of which he has fought in no stage. The stages' ids are
    short."""
    worlds = map(read, read("data/settings/worlds")["worlds"])
    return {world["localizedName"]["str"] for world in worlds
            if all(reached.get(lock.get("unlockType"), 0) >= goal for lock in locks_of(world) for goal in lock.get("goals", ()))
            and all(short_id(generator["stageSettings"]["id"]) not in entered for generator in world["stageGenerators"])}


def find_unused_products(bought):
    """What is sold for anything but money, and what he has never bought. Their ids are short."""
    products = read("data/settings/services/shop")["products"]
    return {describe(product) for product in products if short_id(product["id"]) not in bought
            and any(offer["cost"]["costType"] != "InAppPurchase" for offer in product["args"])}


def describe(product):
    if "localizedName" in product:
        return product["localizedName"]["str"]
    return " and ".join(reward["rewardItem"].removeprefix("data/items/") for reward in product["args"][0]["reward"]["rewards"])
