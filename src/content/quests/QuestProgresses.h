#pragma once

#include "content/quests/QuestSettings.h"
#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "records/state/ContentRecords.h"
#include "records/values/DateTime.h"

#include <memory>
#include <vector>

class Quest;
class UserClient;

/// The player's quests: the one to which the guide has come, and all that he can do at any time.
class QuestProgresses : public Lifetime {
public:
    /// Another one, or none any more.
    Event<> OnGuideQuestChangedEvent;

    explicit QuestProgresses(UserClient& user) : _user(user) {}
    ~QuestProgresses() override;

    /// None before the first and after the last.
    Quest* GetGuideQuest() const { return _guideQuest.get(); }
    /// Its place, counted from 1; after the last it is one more.
    int32_t GetGuideQuestId() const { return _guideQuestId; }
    void MoveToNextGuideQuest();

    /// In their order. The guide quest isn't among them.
    std::vector<Quest*> GetQuests(EQuestType type) const;
    /// None for an id that isn't there.
    Quest* GetQuest(uint32_t id) const { return id < _quests.size() ? _quests[id].get() : nullptr; }
    const std::vector<std::shared_ptr<Quest>>& GetQuestAll() const { return _quests; }

    /// Lets those begin anew whose day, week or month is over.
    void Refresh();

    /// Makes them first: the QuestContent is there before.
    void LoadPersistentDataNew(const NewModels::QuestProgresses& data);
    /// After everything that quests may count.
    void Activate();
    void UpdatePersistentDataNew(NewModels::QuestProgresses& data) const;

private:
    void SetGuideQuest(std::shared_ptr<Quest> quest, bool updateReplica);
    void StampRefreshTime();

    UserClient& _user;
    std::vector<std::shared_ptr<Quest>> _quests;
    std::shared_ptr<Quest> _guideQuest;
    int32_t _guideQuestId = 0;
    DateTime _lastRefreshTime;
    Subscription _onDayChanged;
};
