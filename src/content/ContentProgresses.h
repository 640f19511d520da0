#pragma once

#include "records/state/ContentRecords.h"
#include "state/Pieces.h"

class QuestProgresses;
class UserClient;

/// A player's progress in all contents. The ContentManager is there before they are loaded.
class ContentProgresses final : public Pieces<NewModels::ContentProgresses> {
public:
    explicit ContentProgresses(UserClient& user);

    QuestProgresses& GetQuestProgresses() const { return Get<QuestProgresses>(); }
};
