/*
 * Hands the four settings of a kind of game to a field visitor, by name.
 */
#include "battle/game/GameData.h"

#include "battle/game/GlobalGameData.h"
#include "engine/core/Fields.h"

void GameData::Fields(FieldVisitor& fields) {
    fields("gameClassName", _gameClassName)("gameType", _gameType)("readyTime", _readyTime)("globalGameData", _globalGameData);
}
