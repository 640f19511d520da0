/*
 * Reads the data of a world, checks it once after reading, and answers which days and difficulties
 * it has. The getters rely on those checks, above all on there being a first stage generator.
 */
#include "stages/worlds/WorldData.h"

#include "engine/render/Picture.h"
#include "framework/ContentRules.h"
#include "records/values/TimeUtils.h"
#include "stages/stages/StageGenerator.h"

// Each day is the bit 1 << dayOfWeek. A value of 10 is 2 + 8, so Monday (1) and Wednesday (3) are
// open; Tuesday gives 10 & 4, which is 0.
bool WorldData::IsEnterableOn(int dayOfWeek) const {
    constexpr int32_t Everything = 255;
    return _enterableDay == 0 || _enterableDay == Everything || (_enterableDay & (1 << dayOfWeek)) != 0;
}

// With three generators, 0 to 2 give one; -1 and 3 give null, so callers have to check.
const BaseStageGenerator* WorldData::GetStageGenerator(int32_t difficulty) const {
    return difficulty >= 0 && difficulty < std::ssize(_stageGenerators) ? _stageGenerators[static_cast<size_t>(difficulty)] : nullptr;
}

// Takes the first generator, so it must not be called on a world without one.
EStageType WorldData::GetStageType() const { return GetStageGenerator().GetStageType(); }

void WorldData::Fields(FieldVisitor& fields) {
    fields("localizedName", _localizedName)("localizedDes", _localizedDes)("icon", _icon)("isHidden", _isHidden)("isContentReady", _isContentReady);
    fields("orderInType", _orderInType)("tag", _tag)("worldEnterGroupName", _worldEnterGroupName)("acquirableIcons", _acquirableIcons);
    fields("addressablesLoadArgsList", _addressablesLoadArgsList)("enterLimitation", _enterLimitation)("EnterableTime", _enterableTime);
    fields("enterableDay", _enterableDay)("enterCost", _enterCost)("maxEnter", _maxEnter)("canSkip", _canSkip);
    fields("stageDifficultyMode", _stageDifficultyMode)("stageGenerators", _stageGenerators)("locks", _locks)("LeaderboardName", _leaderboardName);
}

void WorldData::OnFieldsRead() {
    using ContentRules::Require;
    // One that couldn't be read has been reported.
    std::erase(_stageGenerators, nullptr);
    // Counted after the erasing, which moves later generators down: a difficulty is the position
    // among those that are left.
    Require(*this, !_stageGenerators.empty(), "stageGenerators", "a world needs at least one");
    Require(*this, _locks.size() == _stageGenerators.size(), "locks", "there should be one for each difficulty");
    // The stored state has a bit for each.
    Require(*this, _locks.size() <= 31, "locks", "there can't be more than 31 difficulties");
    // Throws for what is none, here rather than when a player wants to go there.
    if (!_enterableTime.empty()) TimeUtils::IsTimeInbound(TimeUtils::Now(), _enterableTime);
}
