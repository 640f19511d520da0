#pragma once

#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "engine/core/OrderedMap.h"
#include "records/state/StageRecords.h"
#include "records/values/DateTime.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class UserClient;
class WorldGroupProgress;
class WorldProgress;
enum class EStageType;

/// All worlds as the player has them, the groups that share their entries, and where he played last.
class WorldProgresses : public Lifetime {
public:
    explicit WorldProgresses(UserClient& user);
    ~WorldProgresses() override;

    // ---- worlds; none for what isn't there
    WorldProgress* GetWorldProgress(uint32_t worldId) const;
    /// In the order of the settings.
    WorldProgress* FindWorldProgress(const std::function<bool(const WorldProgress&)>& match) const;
    std::vector<WorldProgress*> GetWorldProgressesByType(EStageType type) const;
    /// Of all worlds with its stage type, by their order.
    WorldProgress* GetFirstOrderWorldProgress(EStageType type) const;
    WorldProgress* GetNextOrderWorldProgress(const WorldProgress& world) const;
    /// One of each group that can be entered today, for the menu of worlds.
    std::vector<WorldProgress*> GetEnterableFirstWorldProgressesByTag(const std::string& tag) const;
    /// Of two with one id the first stays.
    void AddWorldProgress(std::unique_ptr<WorldProgress> world);

    // ---- groups
    WorldGroupProgress* GetWorldEnterGroup(uint32_t groupId) const;
    WorldGroupProgress* GetWorldEnterGroup(const std::string& groupName) const;
    WorldGroupProgress* GetWorldEnterGroup(const WorldProgress& world) const;
    std::vector<WorldGroupProgress*> GetWorldEnterGroupAll() const;

    // ---- where he comes back to: always a normal world
    uint32_t GetLastProgressWorldId() const { return _lastProgressWorldId; }
    int32_t GetLastProgressStageDifficulty() const { return _lastProgressStageDifficulty; }
    WorldProgress* GetLastProgressWorld() const { return GetWorldProgress(_lastProgressWorldId); }
    void SetLastSavedWorldId(uint32_t worldId, int32_t difficulty);

    /// Gives back the daily entries if a new day has begun.
    void Refresh();

    /// Makes them for all worlds of the WorldManager first.
    void LoadPersistentDataNew(const NewModels::WorldProgresses& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::WorldProgresses& data) const;

private:
    std::vector<WorldProgress*> GetWorldProgressesByOrder(EStageType type) const;
    void StampRefreshTime();

    UserClient& _user;
    OrderedMap<uint32_t, std::unique_ptr<WorldProgress>> _idToWorldProgress;
    OrderedMap<std::string, std::unique_ptr<WorldGroupProgress>> _groupNameToWorldGroup;
    uint32_t _lastProgressWorldId = 0;
    int32_t _lastProgressStageDifficulty = 0;
    DateTime _lastRefreshTime;
    Subscription _onDayChanged;
};
