#pragma once

#include <span>
#include <string_view>

class Asset;
class EntitySpawn;
struct AddressablesLoadArgs;

/// What the content check asks beyond what loading finds by itself. Each problem is reported to Assets, with the
/// file that the caller names.
namespace ContentRules {

/// For data that looks over itself in OnFieldsRead: reports the problem where the condition doesn't hold.
void Require(const Asset& asset, bool isRight, std::string_view place, std::string_view problem);

/// Levels and their labels exist; levels join those that are there, and become active once they are loaded.
void CheckLevels(std::string_view file, std::span<const AddressablesLoadArgs> levels);
/// For the levels that are loaded first and stay: one of them is the active level, and together they hold all data
/// that is found by id, since the player's state is read right after them.
void CheckCommonLevels(std::string_view file, std::span<const AddressablesLoadArgs> levels);
/// Data that is found by id has ids of its own, and never 0, which means none. Levels and saved states know nothing but these.
void CheckIds();
/// What is on screen while the world changes must not come from a pool that is cleared then.
void CheckStaysOnClear(std::string_view file, std::string_view place, const EntitySpawn& spawn);

}
