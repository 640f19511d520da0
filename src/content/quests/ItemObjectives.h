#pragma once

#include "content/quests/QuestObjectives.h"

class EquippableItem;
class Item;

/// Base of those that are about things of one kind: "Weapon", "Necklace", "Ring", "Skill", "Pet", "Branch", "Body" or
/// "Root".
class ItemQuestObjectives : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;

    /// The kind, as data names it, and what that belongs to: "Ring" to "Equipment", "Root" to "Fruit".
    const std::string& GetTargetSubTag() const { return QuestObjectives::GetTargetTag(); }
    std::string GetTargetTag() const;

protected:
    bool IsMeant(const Item& item) const;
    /// Those of this kind that the player has.
    std::vector<EquippableItem*> FindOwned() const;
    /// He has some, and each is at its end.
    bool AreAll(bool (Item::*isAtEnd)() const) const;
    /// Of several things that were changed together only the first says of which kind they are, and they count once.
    void AddFirst(const std::vector<Item*>& items);
    /// With the kind as its target.
    UITextArgs MakeName(std::string key) const;
};

class ItemLevelUpQuestObjectives final : public ItemQuestObjectives {
public:
    using ItemQuestObjectives::ItemQuestObjectives;
    UITextArgs GetNameTextArgs() const override { return MakeName("Quest_ItemLevelUp_Name"); }

protected:
    void Watch() override;
    bool IsExhausted() const override;
};

class ItemAwakeningUpQuestObjectives final : public ItemQuestObjectives {
public:
    using ItemQuestObjectives::ItemQuestObjectives;
    UITextArgs GetNameTextArgs() const override { return MakeName("Quest_ItemAwakeningUp_Name"); }

protected:
    void Watch() override;
    bool IsExhausted() const override;
};

/// Things that were put on. What is worn already doesn't count, unless nothing is left to put on.
class EquipQuestObjectives final : public ItemQuestObjectives {
public:
    /// As the target: lets the game choose what is best.
    static constexpr uint32_t RECOMMENDED_ID = 99999;

    using ItemQuestObjectives::ItemQuestObjectives;
    bool IsRecommendedEquip() const { return GetTargetId() == RECOMMENDED_ID; }
    UITextArgs GetNameTextArgs() const override { return MakeName(IsRecommendedEquip() ? "Quest_RecommendedEquip_Name" : "Quest_Equip_Name"); }

protected:
    void Watch() override;

private:
    bool HasSomethingToPutOn() const;
};
