#pragma once

#include "engine/core/Event.h"
#include "progression/items/ItemCostPreset.h"
#include "records/state/StageRecords.h"

#include <memory>
#include <string>
#include <vector>

class Notification;
class WorldProgress;
enum class EEnterLimitation;

/// Worlds that share their entries. Its limits are those of the first of them.
class WorldGroupProgress {
public:
    /// An entry was used.
    Event<> OnEnteredEvent;
    Event<> OnExitEvent;

    WorldGroupProgress(uint32_t id, const WorldProgress& first);
    ~WorldGroupProgress();

    uint32_t GetId() const { return _id; }
    const std::string& GetName() const { return _name; }
    const std::string& GetEnterTag() const { return _enterTag; }
    EEnterLimitation GetEnterLimitation() const { return _enterLimitation; }
    const ItemCost& GetEnterCost() const { return _enterCost; }
    int32_t GetMaxEnter() const { return _maxEnter; }
    /// Entries used since the last day began; of groups without a daily limit, ever.
    int32_t GetCurrentEnter() const { return _currentEnter; }
    bool HasEntryLeft() const { return _currentEnter < _maxEnter; }

    void AddWorld(WorldProgress& world);
    const std::vector<WorldProgress*>& GetWorlds() const { return _worlds; }
    /// Those of today, by their order.
    std::vector<WorldProgress*> GetEnterableWorldsByOrderType() const;
    bool HasAnotherEnterableWorld() const { return GetEnterableWorldsByOrderType().size() > 1; }
    /// Whatever day it is, like the next one.
    WorldProgress& GetEnterableWorldFirst() const { return *_worlds.front(); }
    bool ContainsEnterableWorld(uint32_t worldId) const;
    /// There is something left of the day, or to pay with.
    bool CanEnter() const;

    void Enter();
    void Exit();
    /// What was entered before midnight and won after it takes none of the new day's entries.
    void ConsumeEnter();
    /// A new day.
    void Refresh();
    /// The player has taken rewards in the menu of worlds.
    void OnStageRewardReceived() { UpdateNotification(); }

    /// The red dot; only groups that are played each day or for a record have one.
    bool HasNotification() const;
    Notification* GetNotification();
    void UpdateNotification();

    void LoadPersistentDataNew(const NewModels::WorldGroupProgress& data) { _currentEnter = data.currentEnter; }
    NewModels::WorldGroupProgress GetPersistentDataNew() const { return {_currentEnter}; }

private:
    void UpdateReplica() const;

    uint32_t _id;
    std::string _name;
    std::string _enterTag;
    EEnterLimitation _enterLimitation;
    ItemCost _enterCost;
    int32_t _maxEnter;
    std::vector<WorldProgress*> _worlds;
    int32_t _currentEnter = 0;
    /// He is in one of its worlds, and has used no entry yet.
    bool _isEntered = false;
    /// So he was when the day began.
    bool _hasEntryOfYesterday = false;
    std::unique_ptr<Notification> _notification;
};
