#pragma once

#include "content/quests/QuestObjectives.h"

class Promo;
class WorldGroupProgress;

/// Worlds that the player enters, by the target tag: all "Ticket" or "Daily" ones, or those of one group. For "Promo" and
/// "Evolution" the promotion has to be cleared whose boss waits in the target world.
class WorldQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override;
    /// None for a tag that is no group's name.
    WorldGroupProgress* GetTargetWorldEnterGroup() const;

protected:
    void Watch() override;

private:
    bool IsTagOfMany() const;
    bool IsRank() const;
    Promo* FindPromo() const;
};
