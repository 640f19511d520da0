#pragma once

#include "content/quests/QuestSettings.h"
#include "engine/core/Event.h"
#include "framework/ui/UITextArgs.h"

#include <memory>

class Quest;
class UserClient;

/// What a quest counts. Each kind hears of one thing that the player does, from its activation until it is deactivated,
/// and says how the quest is called.
class QuestObjectives {
public:
    /// Each time, also when the number has stayed the same.
    Event<> OnProgressChangedEvent;

    /// Of a type that counts nothing, one that never moves. Both outlive it.
    static std::unique_ptr<QuestObjectives> NewInstance(const QuestObjectivesData& data, Quest& quest);
    QuestObjectives(const QuestObjectivesData& data, Quest& quest) : _data(data), _quest(quest) {}
    virtual ~QuestObjectives() = default;

    EQuestObjectivesType GetType() const { return _data.type; }
    int32_t GetCurrentProgress() const { return _currentProgress; }
    int32_t GetMaxProgress() const { return _data.maxProgress; }
    bool IsReached() const { return _currentProgress >= GetMaxProgress(); }
    virtual UITextArgs GetNameTextArgs() const { return {}; }

    // What it is about; what that means says each kind.
    const std::string& GetTargetTag() const { return _data.targetTag; }
    uint32_t GetTargetId() const { return _data.targetId; }

    /// Stops at the goal, except for a repeatable quest.
    void SetCurrentProgress(int32_t progress);
    void LoadCurrentProgress(int32_t progress) { _currentProgress = progress; }
    void Reset() { SetCurrentProgress(0); }
    void Activate();
    virtual void Deactivate() { _whileActive.Reset(); }

protected:
    /// Begins to listen. Some kinds know at once how far the player is.
    virtual void Watch() {}
    /// The player has done all that there is of its kind: nobody is asked for more.
    virtual bool IsExhausted() const { return false; }
    void Add(int32_t count);
    /// What was done before a guide quest came counts: it may not be possible once more today. Others begin anew each time.
    void CountDone(int32_t done);
    UserClient& GetUser() const;
    /// Whether it leads the player on, one after the other.
    bool IsGuide() const;

    Subscriptions _whileActive;

private:
    /// One that is repeated pays for each time, and there is none any more.
    bool IsOver() const;

    const QuestObjectivesData& _data;
    Quest& _quest;
    int32_t _currentProgress = 0;
};
