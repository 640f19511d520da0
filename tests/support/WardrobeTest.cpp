/*
 * Writes a small but complete set of content for a player: his hero, enhancements, stats, promos,
 * enemies, two currencies, and items for the places he can fill. The constructor only writes
 * files; a test built on it calls Start when its own content and the server's state are ready. The
 * files refer to each other by path and by item id, so a changed number usually has a partner
 * elsewhere. GetAttack and GetChanges then show what an action did to the hero and what would be
 * sent.
 */
#include "tests/support/WardrobeTest.h"

#include "progression/stats/HeroStats.h"
#include "state/GameStateReplicas.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

/// An Incremental one is the same at each level, a Flat one grows with it.
static std::string MakeAbilities(double attack, std::string_view lock = "None", std::string_view valueType = "Incremental") {
    // Doubled braces come out as single ones. The numbered places let the attack stand in two
    // fields: MakeAbilities(10) writes 10 both as buffValue and as BaseValue.
    return fmt::format(R"({{"abilities": [{{"abilityType": "Attribute", "className": "HeroStatAbility", "attributeData": "data/attack", "attributeModifier": "FlatAdd",
        "valueType": "{1}", "buffValue": {0}, "incrementalValue": {{"BaseValue": {0}}}, "lockSettings": {{"unlockType": "{2}", "goals": [1]}}}}]}})", attack, valueType, lock);
}

WardrobeTest::WardrobeTest() {
    // All abilities of MakeAbilities point to this file, and GetAttack looks the stat up by the
    // name AttackDamage.
    WriteContent("data/attack.json", R"({"class": "UnitStatData", "localizedName": {"str": "AttackDamage", "strKey": "Stat_AttackDamage"}})");
    // Each lockSettings list has one entry for each place, so size and list change together. The
    // second equipment place waits for a stage, and the last two skill places have a lock of their
    // own kind. The paths for enhancements, stats, promos and enemies are written below.
    WriteContent("data/player.json", R"({"class": "PlayerData", "enemyCollectionData": "data/enemies", "defaultHero": {"class": "HeroData",
        "enhancements": "data/lines", "stats": "data/trained", "promos": "data/ranks", "baseStats": {"AttackDamage": 100, "SkillCooldownTimeMultiplier": 1},
        "levelSettings": {"maxStep": 50, "levelUpExp": {"BaseValue": 100, "IncreaseValue": 20}},
        "equippedEquipmentsSettings": {"size": 3, "maxPreset": 2, "lockSettings": [{}, {"unlockType": "Stage", "goals": [3]}, {}]},
        "equippedCostumesSettings": {"size": 2, "hasPreset": false, "lockSettings": [{}, {}]},
        "equippedSkillsSettings": {"size": 5, "maxPreset": 4, "lockSettings": [{}, {}, {}, {"unlockType": "InReady"}, {"unlockType": "InReady"}]},
        "petStatusSettings": {"equipmentsSettings": {"size": 4, "maxPreset": 1, "lockSettings": [{}, {}, {}, {}]}}}})");
    // Two steps with different prices, 7 and then 9. Between them stands a lock that asks for hero
    // level 2, so a test can stop at level 5 and see it refuse.
    WriteContent("data/lines.json", R"({"class": "EnhancementSettings", "enhancements": [{"id": "00000071-0000-0000-0000-000000000000", "abilitySettings": )" + MakeAbilities(1, "None", "Flat") + R"(, "steps": [
        {"maxLevel": 5, "levelUpCost": {"item": "data/1", "costAmount": "Constant", "amount": 7}, "stepUpLockSettings": {"unlockType": "HeroLevel", "goals": [2]}},
        {"maxLevel": 10, "levelUpCost": {"item": "data/1", "costAmount": "Constant", "amount": 9}}]}]})");
    WriteContent("data/trained.json", R"({"class": "StatSettings", "statPointResetCost": {"item": "data/2", "costAmount": "Constant", "amount": 1},
        "stats": [{"id": "00000072-0000-0000-0000-000000000000", "maxLevel": 5, "abilitySettings": )" + MakeAbilities(1, "None", "Flat") + "}]}");
    // With a single dice ability every roll has the same result, whatever the random numbers are.
    // The second promo is locked until hero level 4.
    WriteContent("data/ranks.json", R"({"class": "PromoSettings", "maxPreset": 2, "presetSlotLength": 2,
        "promos": [{"id": "00000073-0000-0000-0000-000000000000"}, {"id": "00000074-0000-0000-0000-000000000000", "lockSettings": {"unlockType": "HeroLevel", "goals": [4]}}],
        "diceAbilities": [{"weight": 1, "ability": {"abilityType": "Dummy", "className": "DummyAbility"}}],
        "abilityDiceCostAtLockedSlotCount": {"item": "data/2", "costAmount": "Constant", "amount": 2}})");
    // This one goes through fmt::format, unlike the texts above, hence the doubled braces. The two
    // enemies differ in the immediate price: only that of 7 has an IncreaseValue.
    WriteContent("data/enemies.json", fmt::format(R"({{"class": "EnemyCollectionData", "items": [
        {{"itemId": 7, "maxLevel": 4, "abilitySettings": {0}, "defaultLevelUpCost": {{"item": "data/1", "amount": {{"BaseValue": 10}}}}, "immediateLevelUpCost": {{"item": "data/2", "amount": {{"BaseValue": 5, "IncreaseValue": 5}}}}}},
        {{"itemId": 8, "maxLevel": 4, "abilitySettings": {0}, "defaultLevelUpCost": {{"item": "data/1", "amount": {{"BaseValue": 10}}}}, "immediateLevelUpCost": {{"item": "data/2", "amount": {{"BaseValue": 5}}}}}}]}})",
        MakeAbilities(1)));
    WriteContent("data/1.json", R"({"class": "CurrencyData", "guid": "00000001-0000-0000-0000-000000000000"})");
    WriteContent("data/2.json", R"({"class": "CurrencyData", "guid": "00000002-0000-0000-0000-000000000000"})");

    // JSON has no hexadecimal numbers: 18 is Sword (0x12), and 19 in the next line is Scythe
    // (0x13).
    WriteItem(Axe, "EquipmentData", R"("equipmentType": "Weapon", "order": 1, "isSynthesizable": true, "synthesisOutputId": 18, "equippedAbilities": )" + MakeAbilities(10));
    WriteItem(Sword, "EquipmentData", R"("equipmentType": "Weapon", "order": 2, "grade": 1, "isSynthesizable": true, "synthesisOutputId": 19, "equippedAbilities": )" + MakeAbilities(20));
    // The top of the chain, without a synthesis output. Its additional attack of 5 lies behind an
    // ItemPotential lock.
    WriteItem(Scythe, "EquipmentData", R"("equipmentType": "Weapon", "order": 3, "grade": 2, "equippedAbilities": )" + MakeAbilities(30) + R"(,
        "potentialUpRequiredLevels": [2], "potentialUpCosts": [{"item": "data/1", "costAmount": "Constant", "amount": 60}, {"item": "data/1", "costAmount": "Constant", "amount": 60}],
        "potentialAbilities": )" + MakeAbilities(5, "ItemPotential"));
    WriteItem(Necklace, "EquipmentData", R"("equipmentType": "Necklace")");
    WriteItem(Ring, "EquipmentData", R"("equipmentType": "Ring")");
    WriteItem(Cloak, "CostumeData", R"("costumeType": "Body")");
    // Two skills share the order 5, so sorting has a tie to settle.
    const int orders[] = {2, 5, 5, 1, 3};
    for (uint32_t i = 0; i < 5; ++i) {
        WriteItem(Skill + i, "SkillData", fmt::format(R"("skillType": "Active", "order": {}, "localizedDes": {{"strKey": "Skill_Des"}}, "castDelay": 1, "baseStats": {{"PctDamage": 2, "CooldownTime": 8}},
            "levelStats": {{"increasePctDamage": {{"BaseValue": 0.5}}}})", orders[i]));
    }
    // The awakening lists have three entries, one more than maxAwakening, as no awakening counts
    // too.
    WriteItem(Ghoul, "PetData", R"("petType": "Normal", "hasAwakening": true, "maxAwakening": 2, "awakeningUpCost": {"item": "data/1", "costAmount": "Constant", "amount": 1},
        "evolutionPresets": [{"localizedDes": {"strKey": "Pet_A_Des"}, "baseStats": {"PctDamage": 1, "LifeSpan": 10, "SoulCost": 3},
            "levelStats": {"increasePctDamage": {"BaseValue": 0.5}}, "awakeningStats": {"attackDamageMultiplier": [1, 2, 4], "lifeSpan": [0, 5, 9]}}])");
}

// The file is named by the decimal id, while the guid begins with the hexadecimal one: Axe goes to
// data/17.json with 00000011. The fields are put in last, after a comma, so they must be at least
// one JSON member, without outer braces or a comma at the end. They are an argument and not part
// of the format, so their braces stay single.
void WardrobeTest::WriteItem(uint32_t id, const std::string& itemClass, const std::string& fields) {
    WriteContent(fmt::format("data/{}.json", id), fmt::format(R"({{"class": "{}", "guid": "{:08x}-0000-0000-0000-000000000000", "lockSettings": {{"unlockType": "ItemHolding", "itemAmount": 1}},
        "hasLevel": true, "maxLevel": 20, "levelUpCost": {{"item": "data/1", "costAmount": "Constant", "amount": 10}}, {}}})", itemClass, id, fields));
}

// Works only after Start, since there is no hero before.
double WardrobeTest::GetAttack() { return GetHero().GetHeroStats().GetStatCollection().GetStatByName("AttackDamage")->GetCurrentValue(); }

// Clears the changes once they are written, so each call shows what came since the last one. A
// test calls it first to get rid of what its preparations left. The first four bytes, the count,
// are cut off.
std::string WardrobeTest::GetChanges() {
    Packet packet;
    WriteReplicas(packet, GameStateReplicas::GetReplicaAll());
    GameStateReplicas::ClearReplica();
    return fmt::format("{:02X}", fmt::join(std::span(packet.GetBuffer()).subspan(4), " "));
}
