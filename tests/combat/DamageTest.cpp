/*
 * Checks the arithmetic that turns a damage amount into lost health, and what immunity and cloning
 * do to it. PlainProcessor takes its inputs from the test, so each result can be worked out by
 * hand. A test writes its units, calls Start, spawns one that is both dealer and target, sets the
 * numbers and then calls ProcessDamage.
 */
#include "combat/damage/DamageProcessor.h"

#include "tests/battle/UnitTest.h"

#include <fmt/format.h>

/// With whatever numbers a test gives it.
class PlainProcessor final : public DamageProcessor {
public:
    using DamageProcessor::DamageProcessor;

    // A rate of 2, above 1, makes the critical certain instead of a matter of chance; 0 rules it
    // out.
    void SetCritical(double multiplier) {
        _criticalRate = multiplier > 0.0 ? 2.0f : 0.0f;
        _criticalMultiplier = multiplier;
    }
    void SetArmorPenetration(int64_t penetration) { _armorPenetration = penetration; }
    void SetMultiplier(double multiplier) { _multiplier = multiplier; }

    void UpdateValues() override {}
    EDamageType GetDamageType() const override { return EDamageType::PetBasicAttackDamage; }

private:
    // Copies the whole object, so a clone starts with the numbers set so far and the same dealer.
    std::unique_ptr<DamageProcessor> Copy() const override { return std::make_unique<PlainProcessor>(*this); }
    bool HasCritical() const override { return true; }
    double GetTotalDamageMultiplier(const IDamageable&) const override { return _multiplier; }

    double _multiplier = 1.0;
};

class DamageTest : public UnitTest {};

TEST_F(DamageTest, GoesOneWay) {
    struct Case {
        int64_t damage;
        double critical;
        int64_t armor, penetration;
        double multiplier, reduction;
        int64_t expected;
    };
    // The order is critical, armor, multiplier, reduction, and fractions are cut off: 101 * 1.5 -
    // 10 = 141.5, * 1.1 = 155.65, / 3 = 51 for a reduction of 300. Reductions of 0 and 100 change
    // nothing, and penetration can't push armor below 0. If armor leaves 1 or less, the result is
    // 1 without the multiplier: armor 99 gives 1, 98 gives 10. As a double, 1.2 * 1.5 is a hair
    // below 1.8, hence 1799.
    const Case cases[] = {
        {100, 0, 30, 10, 1, 0, 80},        {100, 0, 200, 0, 1, 0, 1},         {100, 0, 0, 0, 2, 200, 100},
        {100, 1.5, 60, 0, 1, 0, 90},       {101, 1.5, 10, 0, 1.1, 300, 51},   {1000, 0, 0, 0, 1.2 * 1.5, 0, 1799},
        {1000, 0, 0, 0, 1.2 * 1.5, 250, 719}, {100, 0, 99, 0, 5, 0, 1},       {100, 0, 98, 0, 5, 0, 10},
        {3, 0, 0, 0, 1, 400, 1},           {100, 0, 0, 0, 1, 100, 100},       {100, 0, 5, 50, 1, 0, 100},
    };
    for (size_t i = 0; i < std::size(cases); ++i) {
        WriteUnit(fmt::format("ghoul{}", i), R"({"class": "EmptyAttack"})", fmt::format(R"("Health": 100000, "Armor": {}, "DamageReduction": {})", cases[i].armor, cases[i].reduction));
    }
    Start();
    for (size_t i = 0; i < std::size(cases); ++i) {
        const Case& each = cases[i];
        WorldEnemy& ghoul = Spawn(fmt::format("ghoul{}", i), {});
        const auto processor = std::make_shared<PlainProcessor>(ghoul);
        processor->SetDamage(each.damage);
        processor->SetCritical(each.critical);
        processor->SetArmorPenetration(each.penetration);
        processor->SetMultiplier(each.multiplier);
        processor->ProcessDamage(*ghoul.GetDamageable());
        EXPECT_EQ(processor->GetFinalDamage(), each.expected) << i;
        // Health is far above the largest hit, so nobody falls and the loss can be read off.
        EXPECT_EQ(ghoul.GetDamageable()->GetHealth(), 100'000 - each.expected) << i;
    }
}

TEST_F(DamageTest, TheImmuneLoseNoMoreThanOne) {
    // The immunity names the type that PlainProcessor reports.
    WriteContent("data/ghost.json", R"({"class": "Prefab", "layer": "Enemy", "WorldEnemy": {"enemyData": {"class": "EnemyData", "baseStats": {"Health": 100}}}, "PlainAnimator": {},
        "Damageable": {"damageImmune": "PetBasicAttackDamage"}})");
    Start();
    WorldEnemy& ghost = Spawn("ghost", {});
    const auto processor = std::make_shared<PlainProcessor>(ghost);
    processor->SetDamage(50);
    processor->ProcessDamage(*ghost.GetDamageable());
    EXPECT_EQ(ghost.GetDamageable()->GetHealth(), 99);
    // A copy goes its own way.
    const auto copy = processor->Clone(false);
    copy->SetDamage(7);
    EXPECT_EQ(processor->GetDamage(), 50);
    EXPECT_EQ(copy->GetDealer(), &ghost);
}
