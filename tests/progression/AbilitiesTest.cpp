/*
 * Tests abilities from their JSON to the hero's attack: the value at a level, the lock that holds
 * an ability back, the texts, and mistakes in data that must not stop the rest. The fixture writes
 * its content, starts the game, and then makes the charm that owns the abilities. A handler is
 * built from an item's settings, a level and that owner, and leaves the attack alone until
 * Activate().
 */
#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "progression/abilities/AbilityHandler.h"
#include "progression/abilities/AbilitySettings.h"
#include "progression/abilities/IAbilityOwner.h"
#include "progression/abilities/UnitStatAbility.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "progression/items/ItemData.h"
#include "progression/stats/HeroStats.h"
#include "records/values/FlexibleNumber.h"
#include "tests/support/ProgressTest.h"

TEST(AbilityData, ValuesByLevel) {
    struct Case {
        const char* value;
        int32_t level;
        double expected;
    };
    // A list entry gives its value per level up to its endLevel: level 15 makes 10 * 1 + 5 * 2 =
    // 20, and level 30 stays at 10 * 1 + 10 * 2 = 30 because nothing covers the levels past 20.
    // Flat is value times level, 0.05 * 20 = 1, and Incremental makes 2 + 3 * 2 = 8. Without a
    // valueType the buffValue has no effect.
    const char* const list = R"("valueType": "List", "listValues": [{"endLevel": 10, "value": 1}, {"endLevel": 20, "value": 2}])";
    const Case cases[] = {
        {list, 5, 5}, {list, 15, 20}, {list, 30, 30},
        {R"("valueType": "Flat", "buffValue": 0.05)", 0, 0}, {R"("valueType": "Flat", "buffValue": 0.05)", 20, 1},
        {R"("valueType": "Incremental", "incrementalValue": {"BaseValue": 2, "IncreaseValue": 3})", 2, 8},
        {R"("buffValue": 5)", 2, 0},
    };
    for (const Case& test : cases) {
        AbilityData data;
        FromJson(std::string(R"({"className": "DummyAbility", )") + test.value + "}", data);
        EXPECT_DOUBLE_EQ(data.GetValueAt(test.level), test.expected) << test.value << " " << test.level;
    }
}

/// A charm that makes the hero stronger, the more so once he has cleared stage 30.
class AbilitiesTest : public ProgressTest {
protected:
    struct Charm final : Lifetime, IAbilityOwner {
        explicit Charm(UserClient& user) : user(user) {}
        UserClient& GetUser() const override { return user; }
        UserClient& user;
    };

    AbilitiesTest() {
        WriteContent("data/player.json", R"({"class": "PlayerData", "defaultHero": {"class": "HeroData", "baseStats": {"AttackDamage": 100}}})");
        WriteContent("data/attack.json", R"({"class": "UnitStatData", "localizedName": {"str": "AttackDamage", "strKey": "Stat_AttackDamage"}})");
        WriteContent("data/health.json", R"({"class": "UnitStatData", "localizedName": {"str": "Health"}})");
        // Both abilities work on the same stat: index 0 adds 10 per level, index 1 multiplies and
        // waits for stage 30.
        WriteContent("charm.json", R"({"class": "ItemData", "ownedAbilities": {"abilities": [
            {"className": "HeroStatAbility", "attributeData": "data/attack", "attributeModifier": "FlatAdd", "valueType": "Flat", "buffValue": 10},
            {"className": "HeroStatAbility", "attributeData": "data/attack", "attributeModifier": "PercentMult", "valueType": "Flat", "buffValue": 1,
                "lockSettings": {"unlockType": "Stage", "goals": [30]}}]}})");
        WriteContent("broken.json", R"({"class": "ItemData", "ownedAbilities": {"abilities": [
            {"className": "HeroStatAbility", "attributeData": "data/health", "attributeModifier": "FlatAdd"},
            {"className": "GhostAbility", "attributeData": "data/attack", "attributeModifier": "FlatAdd"}]}})");
        Start();
        charm.emplace(GetUser());
    }

    const AbilitySettings& GetAbilities(std::string_view item) { return engine.GetAssets().Require<ItemData>(item).GetOwnedAbilities(); }
    double GetAttack() { return GetHero().GetHeroStats().GetStatCollection().GetStatByName("AttackDamage")->GetCurrentValue(); }

    // Empty until the constructor has called Start(), because the charm keeps a reference to the
    // user.
    std::optional<Charm> charm;
};

TEST_F(AbilitiesTest, WorkWhileActiveAndUnlocked) {
    AbilityHandler handler(GetAbilities("charm"), 2, *charm);
    EXPECT_EQ(GetAttack(), 100);
    handler.Activate();
    EXPECT_EQ(GetAttack(), 120);
    handler.UpdateLevel(3);
    EXPECT_EQ(GetAttack(), 130);

    ILock* lock = handler.GetAbility(1)->GetLock();
    ASSERT_TRUE(lock);
    EXPECT_EQ(lock->GetUnlockShortText().Text, "Message_StageUnlock_Short");
    EXPECT_EQ(lock->GetUnlockShortText().ParameterValues.At("Step"), "30");
    GetUser().GetUserStats().HandleNormalStageCleared(29);
    EXPECT_EQ(GetAttack(), 130);
    GetUser().GetUserStats().HandleNormalStageCleared(30);
    // The flat bonus comes before the factor: (100 + 3 * 10) * 3 = 390. PercentMult multiplies by
    // its value itself, 1 * 3, and not by one more than that. The level is the 3 that was set
    // while the ability was still locked.
    EXPECT_EQ(GetAttack(), 390) << "it opens by itself, at its present level";
    EXPECT_FALSE(handler.GetAbility(1)->GetLock());

    handler.ClearAbility();
    EXPECT_EQ(GetAttack(), 100);
}

TEST_F(AbilitiesTest, NothingStaysOfWhatIsGone) {
    std::optional<AbilityHandler> handler(std::in_place, GetAbilities("charm"), 1, *charm);
    handler->Activate();
    EXPECT_EQ(GetAttack(), 110);
    handler.reset();
    EXPECT_EQ(GetAttack(), 100);
    // This would open the second ability. It went with its handler, so it must no longer react to
    // the stage.
    GetUser().GetUserStats().HandleNormalStageCleared(30);
    EXPECT_EQ(GetAttack(), 100);
}

TEST_F(AbilitiesTest, MistakesCostOnlyTheAbility) {
    // Capturing starts before the handler exists, since the unknown class is reported while the
    // handler is built. The stat that the hero lacks is reported later, on activation, and
    // Deactivate() then has to cope with an ability that changed nothing.
    const Log::Capture log;
    AbilityHandler handler(GetAbilities("broken"), 1, *charm);
    EXPECT_TRUE(log.Contains("there is no class GhostAbility"));
    handler.Activate();
    EXPECT_TRUE(log.Contains("NO Stat! Name: Health"));
    handler.Deactivate();
}

TEST_F(AbilitiesTest, Texts) {
    const AbilityHandler handler(GetAbilities("charm"), 20, *charm);
    const auto& flat = dynamic_cast<const UnitStatAbility&>(*handler.GetAbility(0));
    const UITextArgs text = flat.GetDisplayDescription(20);
    EXPECT_EQ(text.Text, "Attribute_BuffValue");
    EXPECT_EQ(text.ParameterValues.At("AttributeName"), "Stat_AttackDamage");
    // 10 * 20 levels = 200, written with a sign and as a percentage. ValueToString() below drops
    // the sign instead, and cuts the fraction off -1234.7.
    EXPECT_EQ(text.ParameterValues.At("AttributeValue"), "+20000%");
    EXPECT_EQ(flat.ValueToString(-1234.7), FlexibleNumber::ToStringFrom(1234));
    EXPECT_EQ(dynamic_cast<const UnitStatAbility&>(*handler.GetAbility(1)).ValueToString(-0.125), "12.5%");
}
