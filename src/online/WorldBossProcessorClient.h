#pragma once

#include "engine/core/Event.h"
#include "online/WorldBossProcessor.h"

class StageProgress;
enum class ELoadState : int32_t;

/// Tells the server of the player's best damage, whenever he leaves the stage of the boss, or sweeps it.
class WorldBossProcessorClient final : public WorldBossProcessor {
public:
    void Activate() override;

private:
    void HandleLoad(ELoadState state);
    void SendRecord() const;

    /// That of the boss; the player has it to the end of the program.
    const StageProgress* _stageProgress = nullptr;
    Subscription _onLoad;
    Subscriptions _whileRunning;
};
