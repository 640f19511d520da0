/*
 * Loads content with mistakes in it and checks that they are reported, both while assets load and
 * by the ability rules that run afterwards. The fixture registers the game's classes first, so
 * that the class names in the JSON can be resolved. Content is written before OpenContent(), and
 * LoadAll() then reads it. The first test looks for the problems in the log, the second in the
 * list that the assets keep.
 */
#include "engine/core/Log.h"
#include "game/RegisterGame.h"
#include "startup/RegisterAll.h"
#include "tests/support/EngineTest.h"

/// Mistakes in data that a player would pay for.
class ProgressionRulesTest : public EngineTest {
protected:
    ProgressionRulesTest() { RegisterAll(engine.GetClasses()); }
};

TEST_F(ProgressionRulesTest, DataThatWouldCheatAPlayerIsReported) {
    // A case is the JSON of one file and a piece of the message it must cause. The pieces are
    // searched for in the whole log, so a new one should be peculiar to its mistake. Some cases
    // are about counting: maxStep 1 means levels 0 and 1, so a single entry in rewardsAtLevel is
    // too few, and a lifeSpan list of two values covers awakening 0 and 1 but not 2.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"class": "EquipmentData"})", "everybody would own it from the start"},
        {R"({"class": "CurrencyData", "lockSettings": {"unlockType": "ItemHolding", "itemAmount": 1}, "hasFlexibleAmount": true})", "ItemHolding never opens"},
        {R"({"class": "CurrencyData", "isSynthesizable": true, "synthesisOutputId": 7})", "nothing has this id"},
        {R"({"class": "ItemData", "hasLevel": true, "maxLevel": 3})", "its levels would be free"},
        {R"({"class": "ItemData", "levelUpCost": {"item": "gold", "costAmount": "Incremental", "incrementalAmount": {"MinStep": 1}}})", "the first steps would be free"},
        {R"({"class": "PlayerData", "inventorySettings": {"type": "LimitedSize", "size": 3}})", "loses what the player owns"},
        {R"({"class": "EnhancementSettings", "enhancements": [{"steps": [{}, {}], "abilitySettings": {"abilities": [{"className": "HeroStatAbility",
            "attributeData": "attack", "attributeModifier": "FlatAdd"}]}}]})", "step 0 can never be left"},
        {R"({"class": "ItemData", "ownedAbilities": {"abilities": [{"className": "HeroStatAbility", "attributeData": "attack"}]}})", "needs an attributeModifier"},
        {R"({"class": "ItemData", "lockSettings": {"unlockType": "Stage"}})", "needs a goal"},
        {R"({"class": "ChestData", "levelSettings": {"maxStep": 1}, "rewardsAtLevel": [{}]})", "one for each level"},
        {R"({"class": "ChestData", "rewardsAtLevel": [{"rewards": [{"item": "gold"}]}]})", "it can't be 0"},
        {R"({"class": "PetData", "maxAwakening": 2, "evolutionPresets": [{"awakeningStats": {"lifeSpan": [0, 1]}}]})", "ends before the highest awakening"},
    };
    // The cases refer to gold and attack by name, so these two have to exist as well.
    WriteContent("gold.json", R"({"class": "CurrencyData"})");
    WriteContent("attack.json", R"({"class": "UnitStatData", "localizedName": {"str": "AttackDamage"}})");
    for (size_t i = 0; i < std::size(cases); ++i) WriteContent("case" + std::to_string(i) + ".json", cases[i].first);
    OpenContent();
    const Log::Capture log;
    engine.GetAssets().LoadAll();
    for (const auto& [json, problem] : cases) EXPECT_TRUE(log.Contains(problem)) << json << "\n" << testing::PrintToString(log.GetMessages());
}

TEST_F(ProgressionRulesTest, AbilitiesThatDoNothingAreReported) {
    // The owner is the start of the class name, so DeathTree makes DeathTreeStatAbility. The stat
    // is written in place instead of as a reference to another file.
    const auto ability = [](const std::string& owner, const std::string& stat) {
        return R"({"className": ")" + owner + R"(StatAbility", "attributeModifier": "FlatAdd", "attributeData": {"class": "UnitStatData", "localizedName": {"str": ")" + stat + R"("}}})";
    };
    const auto write = [&](const std::string& file, const std::string& text) { WriteContent(file + ".json", text); };
    write("sword", R"({"class": "ItemData", "ownedAbilities": {"abilities": [)" + ability("Hero", "AttackDamage") + ", " + ability("Hero", "Health") + "]}}");
    write("dice", R"({"class": "PromoSettings", "diceAbilities": [{"ability": )" + ability("DeathTree", "MaxCadaver") + "}]}");
    write("tree", R"({"class": "StatSettings", "stats": [{"abilitySettings": {"abilities": [)" + ability("DeathTree", "Healht") + "]}}]}");
    OpenContent();
    engine.GetAssets().LoadAll();
    // Problems from loading come before this count and are left out of the comparison.
    const size_t before = engine.GetAssets().GetProblems().size();
    CheckAbilityRules();
    std::string found;
    // Cuts off the first 30 characters and compares the rest; substr() would throw if a problem
    // were shorter than that.
    for (size_t i = before; i < engine.GetAssets().GetProblems().size(); ++i) found += engine.GetAssets().GetProblems()[i].problem.substr(30) + ", ";
    // The sword's AttackDamage is missing here because the hero has that stat. The order is dice,
    // sword, tree, not the one in which the files were written.
    EXPECT_EQ(found, "the death tree has no MaxCadaver, the hero has no Health, the death tree has no Healht, ");
}
