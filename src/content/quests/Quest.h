#pragma once

#include "content/quests/QuestSettings.h"
#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "framework/ui/UITextArgs.h"
#include "progression/locks/Notification.h"
#include "progression/rewards/Rewards.h"
#include "records/state/ContentRecords.h"

#include <memory>

class QuestNavigation;
class QuestObjectives;
class UserClient;

/// One thing that the player is asked to do, how far he is, and what he gets for it. To clear it, ask the QuestContent.
///
/// A guide quest is gone from the player's progress before its own clearing is over, so whoever is at work with one
/// shares it.
class Quest final : public Lifetime, public std::enable_shared_from_this<Quest> {
public:
    /// At the very end of its clearing; the next guide quest is there by then.
    Event<Quest&> OnClearEvent;

    /// The data outlives it. `id` is its place in its list, from 0 on.
    Quest(uint32_t id, const QuestData& data, UserClient& user);
    ~Quest() override;

    uint32_t GetId() const { return _id; }
    const QuestData& GetData() const { return _data; }
    EQuestType GetType() const { return _data.type; }
    const Picture* GetIcon() const { return _data.icon; }
    UserClient& GetUser() const { return _user; }
    UITextArgs GetNameTextArgs() const;

    /// Says each time when it has moved on.
    QuestObjectives& GetObjectives() const { return *_objectives; }
    int32_t GetCurrentProgress() const;
    int32_t GetMaxProgress() const;
    /// How often a repeatable quest can be paid now.
    int32_t GetReachedCount() const;
    bool IsReached() const;
    bool IsClear() const { return _isClear; }
    bool CanClear() const;
    /// What clearing it now would bring.
    Rewards GetRewards() const;

    /// Leads the player to where it can be done. Only guide quests have one, and not all of them.
    QuestNavigation* GetNavigation() const { return _navigation.get(); }
    /// It can be cleared.
    Notification& GetNotification() { return _notification; }

    // ---- for those who keep quests
    void Activate();
    void Deactivate();
    /// A new day, week or month.
    void Reset();
    /// Gives the rewards, then clears it. Until that is done it can't be cleared again, whoever hears of the rewards.
    Rewards PayAndClear();

    void LoadPersistentDataNew(const NewModels::QuestProgress& data);
    NewModels::QuestProgress GetPersistentDataNew() const;

private:
    void Clear();
    void HandleProgressChanged();
    void UpdateNotification();
    void UpdateReplica() const;

    uint32_t _id;
    const QuestData& _data;
    UserClient& _user;
    std::unique_ptr<QuestObjectives> _objectives;
    std::unique_ptr<QuestNavigation> _navigation;
    Notification _notification;
    Subscription _onProgressChanged;
    bool _isClear = false;
    bool _isBeingCleared = false;
};
