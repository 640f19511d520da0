/*
 * Keeps one lock per difficulty of a world and answers from the locks, the world data and the
 * enter group whether the player may go in. Stored state is loaded first and drops the locks that
 * were open; Activate then sets the locks watching, and their callback sends the world's state on
 * as a replica. IsEnterAllowed only asks, while ConsumeEnter uses up the entry and pays its price.
 */
#include "stages/progress/WorldProgress.h"

#include "framework/LocalizedTextKey.h"
#include "progression/items/Inventory.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/stages/StageGenerator.h"
#include "stages/worlds/WorldData.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

WorldProgress::WorldProgress(const WorldData& data, UserClient& user) : _data(data), _user(user), _locks(data.GetLocks().size()) {
    // Each lock is made in place, in a vector that already has its final size; its index is the
    // difficulty it guards.
    for (size_t difficulty = 0; difficulty < _locks.size(); ++difficulty) _locks[difficulty].Make(data.GetLocks()[difficulty], this);
}

uint32_t WorldProgress::GetId() const { return _data.GetId(); }
uint32_t WorldProgress::GetStageId() const { return _data.GetStageGenerator().GetStageData().GetId(); }

// ---- what is open

bool WorldProgress::IsUnlockedAt(int32_t difficulty) const {
    // A difficulty needs both a stage and an opened lock: one with a stage but no entry in the
    // lock list counts as locked.
    return _data.GetStageGenerator(difficulty) && difficulty < std::ssize(_locks) && _locks[static_cast<size_t>(difficulty)].IsUnlocked();
}

ILock* WorldProgress::GetLockAt(int32_t difficulty) const {
    return difficulty >= 0 && difficulty < std::ssize(_locks) ? _locks[static_cast<size_t>(difficulty)].Get() : nullptr;
}

void WorldProgress::Activate() {
    for (OwnedLock& lock : _locks) {
        lock.Activate([this] {
            UpdateReplica();
            if (_enterGroup) _enterGroup->UpdateNotification();
        });
    }
}

// ---- who may enter

TryResult WorldProgress::IsEnterAllowed() const {
    // A menu that was open at midnight still shows it.
    if (!CanEnter()) return {};
    if (_data.GetEnterLimitation() == EEnterLimitation::DailyLimited && _enterGroup && !_enterGroup->HasEntryLeft())
        return TryResult::Refused(LocalizedTextKey::Message_World_MaxEnterExceed);
    if (_data.GetEnterLimitation() == EEnterLimitation::Cost) {
        // This only tests the price; ConsumeEnter takes the same cost later.
        if (!_user.GetInventory().CanPay(_data.GetEnterCost().GetItemCost(0))) return TryResult::Refused(LocalizedTextKey::Message_NotEnoughTicket);
    }
    const std::string& time = _data.GetEnterableTime();
    if (time.empty() || TimeUtils::IsTimeInbound(TimeUtils::Now(), time)) return TryResult::Done();
    // Only the opening time goes into the message: "10:00~12:00" gives "10:00". Without a '~',
    // find returns npos and substr keeps the whole text.
    return {false, {LocalizedTextKey::Message_World_OpensAt, true, {{"Time", time.substr(0, time.find('~'))}}}};
}

bool WorldProgress::CanEnter() const { return _data.IsEnterableOn(TimeUtils::GetNowDayOfWeek()); }
bool WorldProgress::CanSkip() const { return _data.CanSkip(); }
bool WorldProgress::IsSavable() const { return _data.GetStageType() == EStageType::Normal; }
bool WorldProgress::HasRank() const { return !_data.GetLeaderboardName().empty(); }

std::vector<EStageType> WorldProgress::GetChangeAllowedStageTypes() const {
    using enum EStageType;
    if (_data.GetStageType() == Dungeon) return {Normal};
    if (_data.GetStageType() == Lucky) return {Normal, Lucky};
    return {Normal, Dungeon, Lucky};
}

// ---- its stages and levels

const BaseStageGenerator* WorldProgress::GetStageGenerator(int32_t difficulty) const { return _data.GetStageGenerator(difficulty); }

int32_t WorldProgress::FindDifficulty(uint32_t stageId) const {
    for (size_t difficulty = 0; difficulty < _data.GetStageGenerators().size(); ++difficulty) {
        if (_data.GetStageGenerators()[difficulty]->GetStageData().GetId() == stageId) return static_cast<int32_t>(difficulty);
    }
    // The first difficulty gives 0 too, so this result alone doesn't prove that the stage belongs
    // to this world.
    return 0;
}

const WorldSpawnData& WorldProgress::GetPlayerSpawn() const { return _data.GetStageGenerator().GetStageData().playerSpawn; }

std::vector<std::string> WorldProgress::GetUnloadArgs() const {
    std::vector<std::string> levels;
    for (const AddressablesLoadArgs& args : _data.GetAddressablesLoadArgsList()) levels.push_back(args.loadLevelArgs.GetLevelName());
    return levels;
}

// ---- going in and out

void WorldProgress::Enter() {
    if (_enterGroup) _enterGroup->Enter();
    OnWorldEnterEvent();
}

void WorldProgress::Exit() {
    if (_enterGroup) _enterGroup->Exit();
    OnWorldExitEvent();
}

void WorldProgress::ConsumeEnter() {
    if (_enterGroup) _enterGroup->ConsumeEnter();
    if (_data.GetEnterLimitation() == EEnterLimitation::Cost) _user.GetInventory().Pay(_data.GetEnterCost().GetItemCost(0));
    // This is the same event that Enter raises, so a listener hears it twice when a world is
    // entered and the entry is then used.
    OnWorldEnterEvent();
}

// ---- the state

void WorldProgress::LoadPersistentDataNew(const NewModels::WorldProgress& data) {
    // Bit n stands for difficulty n: 5, binary 101, opens 0 and 2. In -1 every bit is set, so it
    // has to be replaced before the loop, or all difficulties would open.
    int32_t flags = data.isUnlockedFlags;
    // Of a world that has one difficulty, or was stored before there were more.
    if (_data.GetStageDifficultyMode() == EStageDifficultyMode::Single || flags == -1) flags = data.isUnlocked ? 1 : 0;
    for (size_t difficulty = 0; difficulty < _locks.size(); ++difficulty) {
        // A bit that isn't set leaves the lock as it is; loading never closes one that is already
        // open.
        if (flags & (1 << difficulty)) _locks[difficulty].Drop();
    }
}

void WorldProgress::UpdatePersistentDataNew(NewModels::WorldProgress& data) const {
    data.isUnlocked = !_locks.empty() && _locks.front().IsUnlocked();
    // The flags keep the value the record came with, which loading ignores in this mode.
    if (_data.GetStageDifficultyMode() == EStageDifficultyMode::Single) return;
    data.isUnlockedFlags = 0;
    for (size_t difficulty = 0; difficulty < _locks.size(); ++difficulty) {
        // Get() gives no lock once it is open, so the owner's IsUnlocked() has to be tested first.
        // The second test also stores a difficulty as open when its lock reports so but hasn't
        // been dropped yet.
        if (_locks[difficulty].IsUnlocked() || _locks[difficulty].Get()->IsUnlocked()) data.isUnlockedFlags |= 1 << difficulty;
    }
}

void WorldProgress::UpdateReplica() const {
    NewModels::WorldProgress data;
    UpdatePersistentDataNew(data);
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Worlds_Worlds_Id, GetId()), data);
}
