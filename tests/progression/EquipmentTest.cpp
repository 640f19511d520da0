/*
 * Tests what a hero wears and uses: gear in slots and presets, the growth of a pet, and the
 * cooldown of a skill. Items are given to him with Own() and looked up with Get(). Equipping goes
 * through the hero's equipments and shows in his attack, and StartAgain() must bring it back from
 * what was saved. Some tests work on the stored presets directly, to see that entries survive
 * which this game can't use.
 */
#include "progression/equipment/Equipment.h"
#include "progression/equipment/Pet.h"
#include "progression/equipment/PetStatus.h"
#include "progression/hero/UserStats.h"
#include "progression/skills/ISkillCaster.h"
#include "progression/skills/ItemSkill.h"
#include "progression/stats/HeroStats.h"
#include "progression/stats/UnitStatModifier.h"
#include "tests/support/WardrobeTest.h"

#include <tuple>

class EquipmentTest : public WardrobeTest {
protected:
    Equipments& GetWorn() { return GetHero().GetEquipmentEquipments(); }
};

TEST_F(EquipmentTest, WhatIsWornWorksAndIsKept) {
    Start();
    std::vector<std::tuple<int32_t, IEquipment*, IEquipment*>> changes;
    const Subscription onChanged = GetWorn().OnEquipChangedEvent.Add([&](int32_t slot, IEquipment* on, IEquipment* off) { changes.emplace_back(slot, on, off); });
    EXPECT_FALSE(GetWorn().Equip(&Get<Equipment>(Axe), 0)) << "he doesn't own it";
    auto& axe = Own<Equipment>(Axe);
    auto& sword = Own<Equipment>(Sword);
    EXPECT_TRUE(GetWorn().Equip(&axe, 0));
    // Asking for a second slot succeeds but moves nothing: the axe stays in slot 0, and no event
    // is added to changes.
    EXPECT_TRUE(GetWorn().Equip(&axe, 2)) << "it is worn already";
    EXPECT_EQ(axe.GetSlot(), 0);
    EXPECT_EQ(GetAttack(), 110.0);
    EXPECT_TRUE(GetWorn().Equip(&sword, 0));
    EXPECT_FALSE(axe.IsEquipped());
    EXPECT_EQ(GetAttack(), 120.0);
    // A replacement is one event that names both items, not an unequip followed by an equip.
    EXPECT_EQ(changes, (decltype(changes){{0, &axe, nullptr}, {0, &sword, &axe}}));

    // What doesn't belong there.
    const TryResult refused = GetWorn().Equip(&Own<Equipment>(Necklace), 0);
    EXPECT_FALSE(refused);
    EXPECT_EQ(refused.Text.Text, "Item_EquipFailed");
    EXPECT_FALSE(GetWorn().Equip(&Get<Equipment>(Necklace), 1)) << "the slot is locked";
    EXPECT_FALSE(GetWorn().Equip(&Own<Pet>(Ghoul), 0));
    EXPECT_FALSE(GetWorn().Equip(nullptr, 0));
    // Slot 0 is left out because it holds the sword. The others are empty or outside the range 0
    // to 2.
    for (const int32_t slot : {-1, 1, 2, 3}) EXPECT_FALSE(GetWorn().Unequip(slot)) << slot;
    // Clearing stage 3 opens slot 1, so the necklace that was refused above can go in.
    GetUser().GetUserStats().HandleNormalStageCleared(3);
    EXPECT_TRUE(GetWorn().Equip(&Get<Equipment>(Necklace), 1));

    StartAgain();
    // The items are looked up again rather than through axe and sword, which were taken from the
    // game before.
    EXPECT_TRUE(Get<Equipment>(Sword).IsEquipped());
    EXPECT_EQ(GetWorn().GetEquipment(1), &Get<Equipment>(Necklace));
    EXPECT_EQ(GetAttack(), 120.0);
    EXPECT_TRUE(GetWorn().Unequip(0));
    EXPECT_EQ(GetAttack(), 100.0);
}

TEST_F(EquipmentTest, ThePresetSaysWhatIsWorn) {
    Start();
    auto& ring = Own<Equipment>(Ring);
    EXPECT_TRUE(GetWorn().Equip(&Own<Equipment>(Sword), 0));
    // Takes away what the steps so far have queued, so that the next call shows just the change of
    // preset.
    GetChanges();
    GetWorn().GetPresets().ActivatePreset(1);
    EXPECT_EQ(GetChanges(), "01 02 00 04 00 55 69 66 76 01 00 00 00");
    EXPECT_EQ(GetAttack(), 100.0);
    EXPECT_TRUE(GetWorn().Equip(&ring, 2));
    EXPECT_EQ(GetChanges(), "03 02 01 02 00 00 00 04 00 45 71 70 73 00 2A 00 00 00");
    GetWorn().GetPresets().ActivatePreset(7);
    EXPECT_EQ(GetWorn().GetPresets().GetActivatedPresetId(), 1u) << "there is no such preset";
    // Slots belong to a preset. The ring was put into preset 1, so going back to 0 takes it off
    // and brings the sword back, 100 + 20.
    GetWorn().GetPresets().ActivatePreset(0);
    EXPECT_FALSE(ring.IsEquipped());
    EXPECT_EQ(GetAttack(), 120.0);

    GetChanges();
    GetHero().GetSkillEquipments().ToggleAutoCast(true);
    EXPECT_EQ(GetChanges(), "06 02 00 04 00 42 74 66 76 02");
}

TEST_F(EquipmentTest, WhatANewerGameHasKeptComesThrough) {
    NewModels::EquipmentPresets& presets = server.hero.equipmentEquipments.presets;
    presets.activatedPresetId = 3;
    presets.presets[0].slots[0] = {false, 999};     // a thing
    presets.presets[0].slots[9] = {false, Sword};   // a slot
    presets.presets[3].slots[0] = {false, Sword};   // a preset
    presets.presets[0].slots[2] = {false, Ghoul};   // of another class now
    Start();
    // An entry that can't be used leaves its slot empty but stays in the data, as checked below.
    // Otherwise a save would erase it for the game that knows it.
    for (int32_t slot = 0; slot < 3; ++slot) EXPECT_EQ(GetWorn().GetEquipment(slot), nullptr);
    const NewModels::EquipmentPresets after = GetUser().GetPersistentDataNew().hero.equipmentEquipments.presets;
    EXPECT_EQ(after.presets.At(0).slots.At(0).equipmentId, 999u);
    EXPECT_EQ(after.presets.At(0).slots.At(9).equipmentId, Sword);
    EXPECT_EQ(after.presets.At(3).slots.At(0).equipmentId, Sword);
}

TEST_F(EquipmentTest, ASlotThatGetsALockStaysOpenForWhoeverUsesIt) {
    server.hero.equipmentEquipments.presets.presets[1].slots[1] = {false, Necklace};
    Start();
    Own<Equipment>(Necklace);
    GetWorn().GetPresets().ActivatePreset(1);
    // Success shows that the necklace was worn, although stage 3 hasn't been cleared here. After
    // the restart the slot is empty, and it still must not fall back behind its lock.
    EXPECT_TRUE(GetWorn().Unequip(1));
    StartAgain();
    EXPECT_TRUE(GetWorn().Equip(&Get<Equipment>(Necklace), 1));
}

TEST_F(EquipmentTest, BorrowedGearIsNeverSaved) {
    Start();
    EXPECT_TRUE(GetWorn().Equip(&Own<Equipment>(Axe), 0));
    Save();
    *EquipmentPresets::IsReplicationEnabled = false;
    // With replication off the sword works for the hero but isn't recorded. With the equipments
    // switched off as well, even Unequip() is refused, and the data still name the axe.
    EXPECT_TRUE(GetWorn().Equip(&Own<Equipment>(Sword), 0));
    *Equipments::IsGlobalEnabled = false;
    EXPECT_FALSE(GetWorn().Unequip(0));
    EXPECT_EQ(GetAttack(), 120.0);
    EXPECT_EQ(GetUser().GetPersistentDataNew().hero.equipmentEquipments.presets.presets.At(0).slots.At(0).equipmentId, Axe);
    // The program ends in the middle of it.
    *Equipments::IsGlobalEnabled = *EquipmentPresets::IsReplicationEnabled = true;
    // Both switches are static and don't belong to one game, so they had to be turned on again
    // before this.
    StartAgain();
    EXPECT_TRUE(Get<Equipment>(Axe).IsEquipped());
}

TEST_F(EquipmentTest, APetGrowsByLevelThenByAwakening) {
    Start();
    auto& pet = Own<Pet>(Ghoul);
    EXPECT_EQ(pet.GetPetStats().PctDamage, 1.5);
    // A buff from outside on the pet's own stat. Growing changes the base value and must leave the
    // buff in place: 15 + 100 = 115.
    pet.GetPetStats().GetStatCollection().GetStatByName("LifeSpan")->AddModifier(std::make_shared<UnitStatModifier>(EStatModifierOperator::FlatAdd, 100.0, this));
    pet.LevelUp();
    pet.AwakeningUp();
    EXPECT_EQ(pet.GetPetStats().PctDamage, 3.0);
    EXPECT_EQ(pet.GetLifeSpan(), 115.0f) << "buffs stay";
    // An awakening past the end of the lists adds nothing, so this is the 1.5 that the pet began
    // with.
    EXPECT_EQ(pet.GeneratePetStats(0, 3)->PctDamage, 1.5) << "the lists end before";

    const Pet::Info info = pet.GetInfo();
    EXPECT_EQ(info.Description.ParameterValues.At("Damage"), "300%");
    EXPECT_EQ(info.SoulEffectDescription.Text, "Pet_A_SoulEffectDes");
}

/// Casts nothing by itself.
class Caster final : public ISkillCaster, public Lifetime {
public:
    Caster() { stats.SkillCooldownTimeMultiplier = 0.5f; }
    float GetCastDelay() const override { return 0.0f; }
    // Throws, so a skill that asks for the unit fails the test instead of working with a wrong
    // one.
    WorldUnit& GetUnit() const override { throw std::logic_error("it has none"); }
    HeroStats* GetHeroStats() const override { return &stats; }
    std::vector<ISkill*> GetSkillAll() const override { return {}; }
    void CastSkillByIndex(int) override {}
    void CastSkillByIndex(int, std::function<void(ISkill*)>) override {}
    RoutineHandle StartRoutine(Routine) override { return {}; }

    // Mutable because GetHeroStats() is const but hands out a pointer through which the stats can
    // be changed.
    mutable HeroStats stats;
};

TEST_F(EquipmentTest, ASkillWaitsForItsCooldown) {
    Start();
    engine.RunFrame();
    auto& skill = Own<ItemSkill>(Skill);
    EXPECT_FALSE(skill.IsCasting());
    EXPECT_TRUE(skill.Cast());
    EXPECT_FALSE(skill.Cast());
    EXPECT_TRUE(skill.IsCasting());
    EXPECT_FLOAT_EQ(skill.GetTimeLeftUntilNextCasting(), 8.0f);
    {
        // Lives just for this block. Its multiplier halves the wait, 8 * 0.5 = 4, and once it is
        // destroyed the skill has to notice that and count with the full 8 again.
        Caster quick;
        skill.SetCaster(&quick);
        skill.UpdateCastTime(false);
        EXPECT_FLOAT_EQ(skill.GetTimeLeftUntilNextCasting(), 4.0f);
    }
    EXPECT_FLOAT_EQ(skill.GetCooldownTime(), 8.0f) << "the caster has gone";
    // With true the skill becomes ready instead of waiting, as the next frame shows.
    skill.UpdateCastTime(true);
    engine.RunFrame();
    EXPECT_TRUE(skill.IsReady());
    EXPECT_EQ(skill.GetDescription().ParameterValues.At("Damage"), "250%");
}
