#pragma once

#include <memory>
#include <string>
#include <vector>

class QuestObjectives;
enum class EQuestObjectivesType;

/// Where a quest can be done: a home menu, and a tab anywhere in it, by their names in the data. Without a menu it is none.
struct QuestPlace {
    std::string menu;
    std::string tab;

    static QuestPlace Find(const QuestObjectives& objectives);
    /// Of all menus and tabs that may be found.
    static std::vector<std::string> GetMenuNames();
    /// Opens the menu, waits for its popup, and chooses the tab, unless the player is led somewhere else meanwhile.
    void LeadThere() const;
};

/// The button of a guide quest that leads the player to where it can be done.
class QuestNavigation {
public:
    /// False for what is done in the battle itself: there the player gets a hint.
    static bool CanLead(EQuestObjectivesType type);
    /// None where it can't.
    static std::unique_ptr<QuestNavigation> NewInstance(const QuestObjectives& objectives);

    explicit QuestNavigation(const QuestObjectives& objectives) : _objectives(objectives) {}

    /// Where the menu is locked, the player is led as soon as he can open it, unless he has pressed again meanwhile.
    void Navigate() const;

private:
    const QuestObjectives& _objectives;
};
