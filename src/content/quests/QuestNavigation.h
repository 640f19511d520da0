#pragma once

#include <memory>

class QuestObjectives;

/// The button of a guide quest that leads the player to where it can be done: it opens the home menu, waits for its
/// popup, and chooses the tab.
class QuestNavigation {
public:
    /// None for what is done in the battle itself.
    static std::unique_ptr<QuestNavigation> NewInstance(const QuestObjectives& objectives);

    explicit QuestNavigation(const QuestObjectives& objectives) : _objectives(objectives) {}

    /// Where the menu is locked, the player is led as soon as he can open it, unless he has pressed again meanwhile.
    void Navigate() const;

private:
    const QuestObjectives& _objectives;
};
