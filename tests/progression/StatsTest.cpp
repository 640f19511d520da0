/*
 * Checks how a stat's value comes out of its base and modifiers, and how a battle hero follows the
 * player's hero. The first tests build single UnitStat objects. The fixture then clones one
 * HeroStats into a battle copy that shares the original's modifiers, so a modifier added to the
 * player's stat shows up in the battle's totals while the copy is active. HeroPowerTracer sits on
 * top and turns those totals into one power number and messages about its changes.
 */
#include "progression/stats/HeroPowerTracer.h"
#include "progression/stats/HeroStats.h"
#include "progression/stats/UnitStatModifier.h"
#include "progression/stats/UnitStatNames.h"
#include "records/values/FlexibleNumber.h"
#include "tests/support/RecordingUi.h"

#include <gtest/gtest.h>

using enum EStatModifierOperator;

// The stat and the caller hold the same modifier object, so a test can call UpdateValue on the
// result later and see the stat move.
static std::shared_ptr<UnitStatModifier> Add(UnitStat& stat, EStatModifierOperator modifierOperator, double value, ModifierSource source = {}) {
    auto modifier = std::make_shared<UnitStatModifier>(modifierOperator, value, source);
    stat.AddModifier(modifier);
    return modifier;
}

TEST(UnitStat, AddsThenRaisesThenMultiplies) {
    struct Case {
        double base;
        std::vector<std::pair<EStatModifierOperator, double>> own;
        std::vector<std::pair<EStatModifierOperator, double>> shared;
        double value;
    };
    // Flat amounts are summed first, then percentages are summed and applied once, then
    // multipliers follow, whatever the order of adding. The second case gives (100 + 50) * 1.3 * 2
    // * 0.5 = 195, with None ignored. Own and shared modifiers join the same sums: (100 + 20) * (1
    // + 1.0) = 240, not two separate rounds. Results are not held at zero, as -50 shows.
    const Case cases[] = {
        {100, {}, {}, 100},
        {100, {{PercentMult, 2}, {FlatAdd, 20}, {PercentAdd, 0.1}, {FlatAdd, 30}, {PercentMult, 0.5}, {PercentAdd, 0.2}, {None, 7}}, {}, 195},
        {100, {}, {{FlatAdd, 10}, {PercentMult, 3}}, 330},
        {100, {{FlatAdd, 10}, {PercentAdd, 0.5}}, {{FlatAdd, 10}, {PercentAdd, 0.5}}, 240},
        {100, {{PercentAdd, -1}, {FlatAdd, 50}}, {}, 0},
        {100, {{FlatAdd, -150}}, {}, -50},
    };
    for (const Case& test : cases) {
        // The base of 1000 enters no expected value: a shared stat lends its modifiers, not its
        // base.
        UnitStat shared("Attack", 1000);
        for (const auto& [modifierOperator, value] : test.shared) Add(shared, modifierOperator, value);
        UnitStat stat("Attack", test.base);
        stat.SetSharedModifierStat(&shared);
        for (const auto& [modifierOperator, value] : test.own) Add(stat, modifierOperator, value);
        EXPECT_EQ(stat.GetCurrentValue(), test.value);
    }
}

TEST(UnitStat, ModifiersMoveAndGoWithTheirSource) {
    struct Name {
        virtual ~Name() = default;
        int length = 0;
    };
    struct Grave {
        virtual ~Grave() = default;
        int depth = 0;
    };
    // With two polymorphic bases, a Name* and a Grave* to the same ghost hold different addresses.
    // Sources therefore have to match by whole object, or removal through Grave* would miss what
    // was added through Name*.
    struct Ghost : Name, Grave {} ghost, other;

    UnitStat stat("Attack", 100);
    int changes = 0;
    const Subscription onChanged = stat.OnValueChangedEvent.Add([&](UnitStat&) { ++changes; });
    const auto modifier = Add(stat, FlatAdd, 5, static_cast<Name*>(&ghost));
    Add(stat, FlatAdd, 10, &ghost);
    Add(stat, FlatAdd, 10, &other);
    EXPECT_EQ(stat.GetCurrentValue(), 125);
    modifier->UpdateValue(50);
    EXPECT_EQ(stat.GetCurrentValue(), 170);
    stat.RemoveModifierFrom(static_cast<Grave*>(&ghost));
    EXPECT_EQ(stat.GetCurrentValue(), 110);
    // Three additions, one update and one removal make five. The removal takes out 50 and 10
    // together but reports a single change.
    EXPECT_EQ(changes, 5);
    modifier->UpdateValue(1);
    EXPECT_EQ(changes, 5) << "nobody listens to what was removed";
}

/// The player's own hero, and the one in the battle.
class HeroStatsTest : public testing::Test {
protected:
    // The clone is taken before either side is initialized, so both start from the same data.
    // Sharing is set up once both have their stats, and before the battle activates. The player's
    // own hero is left inactive, which is why its totals stay at 1000 later.
    HeroStatsTest() {
        own.AttackDamage = 1000;
        own.SkillAttackDamage = 300;
        own.PetAttackDamage = 200;
        own.FinalAttackDamage = own.FinalSkillAttackDamage = own.FinalPetAttackDamage = own.FinalArmorPenetration = 1.0;
        own.AttackSpeed = 2.0f;
        own.AttackRange = 3.0f;
        battle = own.Clone();
        own.Initialize();
        battle->Initialize();
        battle->SetSharedModifierStats(own);
        battle->Activate();
    }

    UnitStat& GetStat(std::string_view name) { return *own.GetStatCollection().GetStatByName(name); }

    // Members are destroyed in reverse order, so the battle, which uses this hero's modifiers,
    // goes first. Keep this declaration above it.
    HeroStats own;
    std::unique_ptr<HeroStats> battle;
};

TEST_F(HeroStatsTest, TheBattleFollowsWhatThePlayerGrows) {
    EXPECT_EQ(battle->GetStatCollection().GetStatAll().size(), 24u);
    EXPECT_EQ(battle->GetTotalAttackInterval(), 0.5f);
    EXPECT_EQ(battle->GetSqrTotalAttackRange(), 9.0f);

    // 1000 * 1.15 gives 1150, and the percent field shows the 15 on top of the full 100. Attack
    // speed becomes 2 * 2 = 4 per second, hence an interval of 0.25.
    Add(GetStat(UnitStatNames::FinalAttackDamage), PercentAdd, 0.15);
    Add(GetStat(UnitStatNames::AttackSpeed), PercentMult, 2);
    EXPECT_EQ(battle->GetTotalAttackDamage(), 1150);
    EXPECT_DOUBLE_EQ(battle->FinalAttackDamagePercentAdd, 15.0);
    EXPECT_EQ(battle->GetTotalAttackInterval(), 0.25f);
    EXPECT_EQ(own.GetTotalAttackDamage(), 1000) << "its numbers stay those of its data";

    Add(*battle->GetStatCollection().GetStatByName(UnitStatNames::AttackDamage), FlatAdd, -1.5);
    EXPECT_EQ(battle->AttackDamage, 998) << "cut, not rounded";
    for (const double part : {0.1, 0.7, 0.3, 0.2}) Add(GetStat(UnitStatNames::PetAttackDamage), PercentAdd, part);
    EXPECT_EQ(battle->GetTotalPetAttackDamage(), 460) << "though it adds up to 459.99999999999994 in this order";
    EXPECT_EQ(GetStat(UnitStatNames::AttackDamage).GetCurrentValue(), 1000) << "what happens in a battle stays there";
}

TEST_F(HeroStatsTest, WhatWasMissedWhileInactiveIsCaughtUp) {
    battle->Deactivate();
    Add(GetStat(UnitStatNames::AttackDamage), FlatAdd, 500);
    EXPECT_EQ(battle->GetTotalAttackDamage(), 1000);
    battle->Activate();
    EXPECT_EQ(battle->GetTotalAttackDamage(), 1500);
}

TEST_F(HeroStatsTest, PowerIsShownWhenItChangesEnough) {
    RecordingUi ui;
    HeroPowerTracer tracer("Up", "Down", *battle, nullptr);
    tracer.Activate();
    EXPECT_EQ(tracer.GetCurrentPower(), 3500);

    // Starts at zero so that power is still 3500, and each UpdateValue below is the only cause of
    // a change.
    const auto damage = Add(GetStat(UnitStatNames::AttackDamage), FlatAdd, 0);
    std::vector<std::string> deltas;
    // Each result is compared with the previous call, shown or not: 99 and then 51 more stay
    // silent, 150 to 250 is a rise of 100 and is shown. A drop is shown even when it is 1.
    for (const double value : {99, 150, 250, 249}) {
        damage->UpdateValue(value);
        ui.messages.clear();
        tracer.ShowPowerTracingResult();
        deltas.push_back(ui.messages.empty() ? "" : ui.messages.back().Text + ui.messages.back().ParameterValues.At("Delta"));
    }
    EXPECT_EQ(deltas, (std::vector<std::string>{"", "", "Up+" + FlexibleNumber::ToStringFrom(100), "Down-" + FlexibleNumber::ToStringFrom(1)}));

    int changes = 0;
    // The event belongs to the class and not to one tracer, so this handler would also hear the
    // second tracer as it activates after a stat has changed.
    const Subscription onChanged = HeroPowerTracer::OnPowerChangedEvent->Add([&](int64_t) { ++changes; });
    Add(GetStat(UnitStatNames::ArmorPenetration), FlatAdd, 100);
    HeroPowerTracer next("Up", "Down", *battle, nullptr);
    next.Activate();
    EXPECT_EQ(changes, 0) << "a new battle is no change";
}
