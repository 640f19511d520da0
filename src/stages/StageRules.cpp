/*
 * Checks rules on worlds and stages that no single asset can show by itself, and reports what
 * breaks them through Require and Report. CheckStageRules goes through the assets twice: first it
 * checks each WorldManagerSettings and collects the worlds it lists, then it looks for worlds that
 * none of them lists. Within one settings asset, ids, groups, levels and generators are checked
 * world by world. The order of the worlds comes after that, and the steps of normal worlds last,
 * because they build on a sound order.
 */
#include "engine/assets/Assets.h"
#include "framework/ContentRules.h"
#include "stages/RegisterStages.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/stages/NormalWaveStage.h"
#include "stages/stages/StageGenerator.h"
#include "stages/waves/DungeonStageWaveGenerator.h"
#include "stages/waves/NormalStageWaveGenerator.h"
#include "stages/waves/Wave.h"
#include "stages/worlds/WorldData.h"
#include "stages/worlds/WorldManagerSettings.h"

#include <algorithm>
#include <map>
#include <set>

using ContentRules::Require;

// Null entries and worlds without generators are left out, so the callers can use the pointers
// unchecked.
static std::vector<const WorldData*> GetWorldsOfType(const WorldManagerSettings& settings, EStageType type) {
    std::vector<const WorldData*> worlds;
    for (const WorldData* world : settings.GetWorlds()) {
        if (world && !world->GetStageGenerators().empty() && world->GetStageType() == type) worlds.push_back(world);
    }
    // Stable, so worlds with the same number keep their place in the settings and the reports come
    // out the same each time.
    std::ranges::stable_sort(worlds, {}, &WorldData::GetOrderInType);
    return worlds;
}

/// The next world is looked for at the place that the order names: they are numbered from 0 without gaps.
static bool CheckOrder(const WorldManagerSettings& settings, EStageType type) {
    // Each world first claims the place of its number, and whoever finds it taken or out of range
    // goes to the others. With the orders 0, 1, 1 and 4 there are four places: the second 1 is
    // told that 2 is free, and the 4 leaves a gap and is told 3.
    const std::vector<const WorldData*> worlds = GetWorldsOfType(settings, type);
    std::vector<const WorldData*> places(worlds.size());
    std::vector<const WorldData*> others;
    for (const WorldData* world : worlds) {
        // A negative number turns into a huge one here and so counts as out of range.
        const auto order = static_cast<size_t>(world->GetOrderInType());
        if (order < places.size() && !places[order]) places[order] = world;
        else others.push_back(world);
    }
    for (const WorldData* world : others) {
        const auto order = static_cast<size_t>(world->GetOrderInType());
        // There is a free place for each of the others, since there are as many places as worlds.
        // Filling it below gives the next one a different number.
        const auto free = std::ranges::find(places, nullptr);
        const std::string problem = order < places.size() ? "is that of " + places[order]->GetPath() + " too" : "leaves a gap";
        Require(*world, false, "orderInType", problem + ": the next free number is " + std::to_string(free - places.begin()));
        *free = world;
    }
    // True means that the numbers 0 to n - 1 are each used once, which CheckNormalSteps relies on.
    return others.empty();
}

/// Steps go on from world to world and from difficulty to difficulty.
static void CheckNormalSteps(const WorldManagerSettings& settings) {
    const std::vector<const WorldData*> worlds = GetWorldsOfType(settings, EStageType::Normal);
    if (worlds.empty()) return;
    // The first world sets how many difficulties the others need.
    for (int32_t difficulty = 0; difficulty < std::ssize(worlds.front()->GetStageGenerators()); ++difficulty) {
        // Each difficulty has a block of TOTAL_STAGE_STEP steps: difficulty 0 begins at 1,
        // difficulty 1 at TOTAL_STAGE_STEP + 1.
        int32_t next = difficulty * NormalWaveStage::TOTAL_STAGE_STEP + 1;
        for (const WorldData* world : worlds) {
            const BaseStageGenerator* generator = world->GetStageGenerator(difficulty);
            Require(*world, generator != nullptr, "stageGenerators", "the first world has a difficulty more");
            // Without this generator nobody can say where the next world should begin, so the
            // whole check ends here.
            if (!generator) return;
            const StageData& stage = generator->GetStageData();
            Require(*generator, stage.startStep == next, "stageSettings/startStep", "should be " + std::to_string(next) + ", right after the world before");
            // Goes on from the real end, not the expected one, so a wrong start is reported once
            // and not again for the worlds after it. A world that ends with 100 wants the next to
            // start at 101.
            next = stage.endStep + 1;
            const auto* waves = dynamic_cast<const NormalStageWaveGenerator*>(stage.waveGenerator);
            Require(*generator, !waves || !waves->IsRushStep(stage.startStep), "stageSettings/startStep", "is a rush: whoever lost to its boss has no step to go back to");
        }
        // By now next is one past the last step, hence the + 1 on the other side.
        Require(*worlds.back(), next == (difficulty + 1) * NormalWaveStage::TOTAL_STAGE_STEP + 1, "stageGenerators",
                "the last world should end with step " + std::to_string((difficulty + 1) * NormalWaveStage::TOTAL_STAGE_STEP));
    }
}

// Two rules for stages with a boss: rewards that aren't paid automatically need a damage record to
// go by, and a boss whose damage counts must be there from the start.
static void CheckBoss(const BaseStageGenerator& generator) {
    const StageData& stage = generator.GetStageData();
    if (!stage.waveGenerator || !stage.stageRewardGenerator) return;
    const auto hasRecord = [&](EStageRecordType type) { return std::ranges::any_of(stage.stageRecords, [type](const StageRecordData& record) { return record.stageRecordType == type; }); };
    const bool isMeasured = hasRecord(EStageRecordType::Damage) || hasRecord(EStageRecordType::DamageTaken);
    Require(generator, stage.stageRewardGenerator->GetStageRewardOffer() == EStageRewardOffer::Auto || isMeasured, "stageSettings/stageRecords",
            "what the menu pays needs a Damage or DamageTaken record");
    const auto* waves = dynamic_cast<const DungeonStageWaveGenerator*>(stage.waveGenerator);
    const bool isPaid = std::ranges::any_of(stage.stageRewardGenerator->GetStageRewards(), [](const StageRewardData& reward) { return reward.stageRewardType == EStageRewardType::BossDamage; });
    // The rule below matters only if damage is recorded or paid. The test for empty also has to
    // come before front().
    if (!waves || waves->GetBossSubWaves().empty() || !(isMeasured || isPaid)) return;
    Require(generator, waves->GetBossSubWaves().front().delay <= 0.0f && waves->GetGoalUnitCount() == Wave::BOSS_GOAL_UNIT_COUNT, "stageSettings/waveGenerator",
            "a boss whose damage counts has to be there at once: delay 0 and goalUnitCount 1");
}

// The id and the difficulty must fit the same generator; a stage that exists only at another
// difficulty doesn't count.
static bool HasStage(const WorldManagerSettings& settings, const StageData::LuckyStageSpawn& spawn) {
    return std::ranges::any_of(settings.GetWorlds(), [&](const WorldData* world) {
        const BaseStageGenerator* generator = world ? world->GetStageGenerator(spawn.difficulty) : nullptr;
        return generator && generator->GetStageData().GetId() == spawn.stageId;
    });
}

/// Saved games know all of them by the first eight digits.
class StageIds {
public:
    void Add(const Asset& owner, std::string_view place, uint32_t id) {
        Require(owner, id != 0, place, "the first eight digits are all 0");
        // emplace keeps the first owner of an id, so the report for a later one can name it. A
        // second id of 0 is reported twice, as empty and as used.
        const auto [other, isNew] = _idToOwner.emplace(id, &owner);
        Require(owner, isNew, place, "the first eight digits are used in " + other->second->GetPath() + " too");
    }

private:
    std::map<uint32_t, const Asset*> _idToOwner;
};

static void CheckWorlds(const WorldManagerSettings& settings) {
    // Shared by groups, worlds and stages, so an id may not repeat across these kinds either.
    StageIds ids;
    for (const WorldGroupData& group : settings.GetWorldGroups()) ids.Add(settings, "worldGroups", group.GetId());
    for (const WorldData* world : settings.GetWorlds()) {
        if (!world) continue;
        ids.Add(*world, "guid", world->GetId());
        // A group id of 0 means that no group has this name.
        Require(*world, settings.GetWorldGroupId(world->GetWorldEnterGroupName()) != 0, "worldEnterGroupName", "is none of the worldGroups in " + settings.GetPath());
        ContentRules::CheckLevels(world->GetPath(), world->GetAddressablesLoadArgsList());
        for (const BaseStageGenerator* generator : world->GetStageGenerators()) {
            ids.Add(*generator, "stageSettings/id", generator->GetStageData().GetId());
            CheckBoss(*generator);
            Require(*generator, generator->GetStageType() != EStageType::Lucky || !generator->GetStageData().luckyStageSpawns.empty(), "stageSettings/luckyStageSpawns",
                    "a lucky stage needs somebody whose enemies it borrows");
            for (const StageData::LuckyStageSpawn& spawn : generator->GetStageData().luckyStageSpawns)
                Require(*generator, HasStage(settings, spawn), "stageSettings/luckyStageSpawns", "there is no such stage at this difficulty");
        }
    }
    for (const EStageType type : {EStageType::Dungeon, EStageType::Lucky}) CheckOrder(settings, type);
    // Steps are compared with those of the world before, which says nothing while numbers are
    // missing or doubled.
    if (CheckOrder(settings, EStageType::Normal)) CheckNormalSteps(settings);
}

void CheckStageRules() {
    std::set<const WorldData*> listed;
    for (const auto& entry : Assets::Get().GetEntries()) {
        const auto* settings = dynamic_cast<const WorldManagerSettings*>(Assets::Get().Load(*entry));
        if (!settings) continue;
        CheckWorlds(*settings);
        listed.insert(settings->GetWorlds().begin(), settings->GetWorlds().end());
    }
    // Needs a pass of its own: a world may come before the settings that list it.
    for (const auto& entry : Assets::Get().GetEntries()) {
        const auto* world = dynamic_cast<const WorldData*>(Assets::Get().Load(*entry));
        if (world && !listed.contains(world)) Assets::Get().Report(entry->path, "", "nobody gets there: it is missing among the worlds in data/settings/worlds");
    }
}
