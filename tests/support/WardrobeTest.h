#pragma once

#include "progression/equipment/Equipments.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/items/Item.h"
#include "progression/skills/SkillEquipments.h"
#include "tests/support/ProgressTest.h"

#include <string>

/// A player with something to wear for every place, of which he owns nothing yet, and money.
class WardrobeTest : public ProgressTest {
protected:
    static constexpr uint32_t Gold = 1, Gem = 2;
    /// Weapons, each better than the one before: five axes make a sword, five swords a scythe.
    static constexpr uint32_t Axe = 0x11, Sword = 0x12, Scythe = 0x13;
    static constexpr uint32_t Necklace = 0x21, Ring = 42, Cloak = 0x31;
    /// Five of them, with the orders 2, 5, 5, 1, 3.
    static constexpr uint32_t Skill = 0x41;
    static constexpr uint32_t Ghoul = 0x51;

    WardrobeTest();

    template <class T = Item>
    T& Get(uint32_t id) {
        return dynamic_cast<T&>(*GetInventory().GetItemById(id));
    }
    /// The first one of it opens it.
    template <class T = Item>
    T& Own(uint32_t id, int64_t amount = 1) {
        Get(id).Gain(amount);
        return Get<T>(id);
    }
    double GetAttack();
    /// The changes that wait, as bytes, without their count.
    std::string GetChanges();

private:
    void WriteItem(uint32_t id, const std::string& itemClass, const std::string& fields);
};
