#pragma once

#include "battle/game/ILoadedWorld.h"
#include "combat/damage/WorldDamageMultiplier.h"
#include "engine/assets/Prefab.h"
#include "framework/addressables/AddressablesLoadArgs.h"
#include "framework/ui/UITextArgs.h"
#include "records/values/SerializableGuid.h"
#include "stages/progress/StageRecordData.h"
#include "stages/stages/EStageType.h"

class StageEvents;
class StageRewardGenerator;
class WaveGenerator;

/// Where the menu of worlds enters a stage: one beyond the highest step that was cleared, or at its start.
enum class EStageStartStep { Highest, Initial };
/// How often the player's progress in it begins anew.
enum class EStageProgressRefresh { None, Daily, Weekly };

/// One stage as authors write it: its steps, what is fought there, what it pays, and what is shown. Each difficulty of
/// a world has its own. Saved games know it by the first eight digits of its id.
struct StageData {
    /// A stage whose enemies a lucky one may borrow.
    struct LuckyStageSpawn {
        uint32_t stageId = 0;
        int32_t difficulty = 0;
        /// What these enemies need.
        std::vector<LoadAssetsArgs> loadAssetArgs;

        void Fields(FieldVisitor& fields) { fields("stageId", stageId)("difficulty", difficulty)("loadAssetArgs", loadAssetArgs); }
    };

    virtual ~StageData() = default;

    SerializableGuid id;
    EStageType stageType = EStageType::None;
    /// Both belong to it.
    int32_t startStep = 0;
    int32_t endStep = 0;
    EStageStartStep stageStartStep = EStageStartStep::Highest;
    EStageProgressRefresh stageProgressRefresh = EStageProgressRefresh::None;
    /// Seconds: for the boss of a rush, or for all steps of a dungeon together.
    float timer = 0.0f;
    float stageExitDelay = 0.0f;
    /// A dungeon that is left after one step.
    bool exitStageOnClear = false;
    bool consumeEnterOnStart = false;
    bool consumeEnterOnClear = false;
    bool clearAcquiredStageRewardOnEnter = true;
    WorldSpawnData playerSpawn;
    const WaveGenerator* waveGenerator = nullptr;
    const StageRewardGenerator* stageRewardGenerator = nullptr;
    WorldDamageMultiplier worldDamageMultiplier;
    std::vector<LuckyStageSpawn> luckyStageSpawns;
    EntitySpawn luckyStagePopupSpawn;
    AssetLink<Prefab> luckyStagePanel;
    /// What a clear brings about besides.
    const StageEvents* stageClearEvents = nullptr;
    std::vector<StageRecordData> stageRecords;
    EntitySpawn stageProgressSpawn;
    EntitySpawn stageClearSpawn;
    EntitySpawn stageFailSpawn;

    // Messages; without an effect of their own they look as usual.
    bool showStartMessage = false;
    SerializableUITextArgs startMessageText;
    EntitySpawn startMessageSpawn;
    bool showExitMessage = false;
    SerializableUITextArgs exitMessageText;
    EntitySpawn exitMessageSpawn;
    SerializableUITextArgs exitFailedMessageText;
    EntitySpawn exitFailedMessageSpawn;

    uint32_t GetId() const { return id.GetShortId(); }
    bool HasStep(int32_t step) const { return startStep <= step && step <= endStep; }
    /// The nearest step that it has.
    int32_t ClampStep(int32_t step) const;

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};
