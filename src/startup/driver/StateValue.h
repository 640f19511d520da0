#pragma once

#include "records/state/GameState.h"

#include <optional>
#include <string>
#include <string_view>

/// One value of a player's state by its dotted names: "hero.level.step", "inventory.items.ID.amount". For an id it also
/// takes the path of the data: "inventory.items.data/items/sword.level". A whole branch is given as JSON. None where
/// there is no such name.
std::optional<std::string> FindStateValue(const NewModels::VT_GameState& state, std::string_view path);
