#pragma once

#include "state/records/GameState.h"

#include <memory>

class QuestProgresses;
class UserClient;

/// A player's progress in all contents. They are made, loaded and activated in the order in which they stand here.
class ContentProgresses {
public:
    explicit ContentProgresses(UserClient& user);
    ~ContentProgresses();

    QuestProgresses& GetQuestProgresses() const { return *_questProgresses; }

    /// The ContentManager is there before.
    void LoadPersistentDataNew(const NewModels::ContentProgresses& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::ContentProgresses& data) const;

private:
    std::unique_ptr<QuestProgresses> _questProgresses;
};
