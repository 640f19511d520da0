/*
 * Carries a quest from activation through progress to payment, and stores each step in the game
 * state. The objectives count and raise an event; the quest answers by updating its red dot and
 * its replica. Clearing pays first, then marks the quest or sets its count back, and tells
 * listeners last. A guide quest also hands over to its successor on the way, so the quest has to
 * be owned by a shared_ptr before it handles progress or is paid.
 */
#include "content/quests/Quest.h"

#include "content/ContentProgresses.h"
#include "content/quests/QuestNavigation.h"
#include "content/quests/QuestObjectives.h"
#include "content/quests/QuestProgresses.h"
#include "engine/core/Math.h"
#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardManager.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

Quest::Quest(uint32_t id, const QuestData& data, UserClient& user) : _id(id), _data(data), _user(user), _objectives(QuestObjectives::NewInstance(data.objectivesData, *this)) {
    // The navigation keeps a reference to the objectives, so _navigation is declared after
    // _objectives and destroyed before it. It stays null for kinds that can't be led to.
    if (GetType() == EQuestType::Guide) _navigation = QuestNavigation::NewInstance(*_objectives);
}

Quest::~Quest() = default;

UITextArgs Quest::GetNameTextArgs() const { return _objectives->GetNameTextArgs(); }
int32_t Quest::GetCurrentProgress() const { return _objectives->GetCurrentProgress(); }
int32_t Quest::GetMaxProgress() const { return _objectives->GetMaxProgress(); }
bool Quest::IsReached() const { return GetType() != EQuestType::None && _objectives->IsReached(); }

int32_t Quest::GetReachedCount() const {
    // Whole goals only: a progress of 25 with a goal of 10 gives 2. The check of the goal also
    // keeps a zero from being divided by.
    return GetType() == EQuestType::Repeatable && GetMaxProgress() > 0 ? GetCurrentProgress() / GetMaxProgress() : 0;
}

bool Quest::CanClear() const {
    if (_isBeingCleared) return false;
    return GetType() == EQuestType::Repeatable ? GetReachedCount() > 0 : !_isClear && IsReached();
}

Rewards Quest::GetRewards() const {
    Rewards rewards = RewardManager::NewRewardsFrom(_data.rewards, 0);
    // Quests that aren't repeatable have a reached count of 0, so it is raised to 1 and they pay
    // the plain amount. A repeatable one reached 3 times pays threefold, capped instead of
    // overflowing.
    for (const auto& reward : rewards.GetRewards()) reward->SetAmount(SaturatingMultiply(reward->GetAmount(), std::max(GetReachedCount(), 1)));
    return rewards;
}

// ---- its life

void Quest::Activate() {
    if (GetType() == EQuestType::None) return;
    // The old subscription goes first, so that a second activation doesn't call the handler while
    // the objectives are still setting themselves up.
    _onProgressChanged.Reset();
    _objectives->Activate();
    UpdateNotification();
    _onProgressChanged = _objectives->OnProgressChangedEvent.Add([this] { HandleProgressChanged(); });
    // What the objectives have found at their start, nobody has heard.
    UpdateReplica();
}

void Quest::Deactivate() {
    _objectives->Deactivate();
    _onProgressChanged.Reset();
}

void Quest::Reset() {
    // The flag falls before the progress does, because the progress event writes both into the
    // replica. Objectives that stopped listening at their goal need an Activate to count again.
    _isClear = false;
    _objectives->Reset();
}

void Quest::HandleProgressChanged() {
    // Whoever sees the red dot may clear it at once.
    const std::shared_ptr<Quest> keep = shared_from_this();
    if (_objectives->IsReached()) {
        // A repeatable quest goes on counting past its goal, so that several rounds can be paid
        // together; the others need to hear nothing more.
        if (GetType() != EQuestType::Repeatable) _objectives->Deactivate();
        UpdateNotification();
    }
    UpdateReplica();
}

Rewards Quest::PayAndClear() {
    const std::shared_ptr<Quest> keep = shared_from_this();
    // Taken before Clear, which sets the progress of a repeatable quest to zero and with it the
    // multiplier.
    Rewards rewards = GetRewards();
    // Paying may itself move quests on, and whoever reacts to that finds CanClear false until the
    // flag falls. It falls on an exception too, or the quest could never be cleared again.
    _isBeingCleared = true;
    try {
        rewards.RewardTo(_user);
        Clear();
    } catch (...) {
        _isBeingCleared = false;
        throw;
    }
    _isBeingCleared = false;
    OnClearEvent(*this);
    return rewards;
}

void Quest::Clear() {
    if (GetType() == EQuestType::Repeatable) {
        _objectives->SetCurrentProgress(0);
    } else {
        _isClear = true;
    }
    if (GetType() == EQuestType::Guide) {
        // It stops listening before the successor takes over. From then on GetGuideQuest no longer
        // returns this quest, so UpdateReplica below writes nothing for it.
        Deactivate();
        _user.GetContentProgresses().GetQuestProgresses().MoveToNextGuideQuest();
    }
    UpdateNotification();
    UpdateReplica();
}

void Quest::UpdateNotification() { _notification.SetNotified(!_isClear && IsReached()); }

// ---- the state

void Quest::UpdateReplica() const {
    using namespace GameStateFieldPathIds;
    // Ordinary quests are each stored under their own id, while all guide quests share a single
    // place.
    if (GetType() != EQuestType::Guide) return GameStateReplicas::AddReplica(ReplicaFieldPath::Element(Contents_Quests_Quests_Id, _id), GetPersistentDataNew());
    // The one before is still clearing itself when the next is there: stored in its place, that would look cleared.
    if (_user.GetContentProgresses().GetQuestProgresses().GetGuideQuest() == this) GameStateReplicas::AddReplica(Contents_Quests_GuideQuestProgress_Id, GetPersistentDataNew());
}

void Quest::LoadPersistentDataNew(const NewModels::QuestProgress& data) {
    // The guide never waits at one that is cleared.
    _isClear = data.isClear && GetType() != EQuestType::Guide;
    // Raises no event, so the red dot follows only with Activate.
    _objectives->LoadCurrentProgress(data.progress);
}

NewModels::QuestProgress Quest::GetPersistentDataNew() const { return {_isClear, GetCurrentProgress()}; }
