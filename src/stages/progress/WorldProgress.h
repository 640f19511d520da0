#pragma once

#include "battle/game/ILoadedWorld.h"
#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "framework/ui/TryResult.h"
#include "progression/locks/OwnedLock.h"
#include "records/state/StageRecords.h"

#include <vector>

class BaseStageGenerator;
class UserClient;
class WorldData;
class WorldGroupProgress;
enum class EStageType;

/// One world as the player has it: which of its difficulties are open, and whether he may enter.
class WorldProgress final : public Lifetime, public ILoadedWorld {
public:
    /// When it is entered, and when an entry was used.
    Event<> OnWorldEnterEvent;
    Event<> OnWorldExitEvent;

    WorldProgress(const WorldData& data, UserClient& user);

    const WorldData& GetData() const { return _data; }
    UserClient& GetUser() const { return _user; }
    uint32_t GetId() const;
    /// Of the first difficulty.
    uint32_t GetStageId() const;
    /// None for a world that names no group.
    WorldGroupProgress* GetEnterGroup() const { return _enterGroup; }
    void SetEnterGroup(WorldGroupProgress* group) { _enterGroup = group; }

    /// A difficulty that it doesn't have is locked.
    bool IsUnlockedAt(int32_t difficulty) const;
    bool IsUnlocked() const { return IsUnlockedAt(0); }
    /// None once it is open.
    ILock* GetLockAt(int32_t difficulty) const;

    /// As far as its limits go: its days, entries left, their price, the time of day. Another day has no text.
    TryResult IsEnterAllowed() const;
    /// Today is one of its days.
    bool CanEnter() const;
    /// What may be played next while this world is loaded.
    std::vector<EStageType> GetChangeAllowedStageTypes() const;
    bool CanSkip() const;
    /// The player comes back to it after a dungeon and after a start.
    bool IsSavable() const;
    bool HasRank() const;

    /// None for a difficulty that it doesn't have.
    const BaseStageGenerator* GetStageGenerator(int32_t difficulty) const;
    /// 0 for a stage that isn't one of its own.
    int32_t FindDifficulty(uint32_t stageId) const;
    const WorldSpawnData& GetPlayerSpawn() const override;
    /// The names of its levels.
    std::vector<std::string> GetUnloadArgs() const;

    void Enter();
    void Exit();
    /// One entry is used, and paid where it has a price.
    void ConsumeEnter();

    void LoadPersistentDataNew(const NewModels::WorldProgress& data);
    /// From now on the locks watch their conditions.
    void Activate();
    void UpdatePersistentDataNew(NewModels::WorldProgress& data) const;

private:
    void UpdateReplica() const;

    const WorldData& _data;
    UserClient& _user;
    WorldGroupProgress* _enterGroup = nullptr;
    /// By difficulty.
    std::vector<OwnedLock> _locks;
};
