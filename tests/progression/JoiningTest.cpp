/*
 * Performs 3,600 random deeds with a fixed seed and compares two states byte by byte after every
 * sixty. One is the server's, built up by Save from reported changes; the other is taken directly
 * from the living objects by GetWhole. DoAnything draws its targets and one deed, and many of
 * these are refused, which is fine as long as both sides agree. The chests belong to the fixture
 * and are therefore added to the whole state separately.
 */
#include "engine/core/Random.h"
#include "progression/enemies/EnemyCollection.h"
#include "progression/equipment/EquippableItem.h"
#include "progression/equipment/PetStatus.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/PromoProcessorClient.h"
#include "progression/growth/Promos.h"
#include "progression/growth/Stat.h"
#include "progression/growth/StatSystem.h"
#include "progression/hero/HeroManager.h"
#include "progression/hero/UserStats.h"
#include "progression/items/Collections.h"
#include "progression/items/ItemProcessorClient.h"
#include "progression/rewards/ChestData.h"
#include "progression/rewards/ChestProgresses.h"
#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardManager.h"
#include "records/values/PacketFields.h"
#include "stages/progress/StageProgresses.h"
#include "state/GameStateReplicas.h"
#include "tests/support/WardrobeTest.h"

/// Somebody plays for an hour and tries whatever he can, mostly at the wrong moment. What the server has put together
/// from his changes must be what the game would save as a whole: no change may forget to report itself.
class JoiningTest : public WardrobeTest {
protected:
    using Processor = ItemProcessorClient;

    // The order matters: Start gives the player and the open content, from which the hero manager
    // and the chest are then made. The chest must be added before the collection is activated.
    JoiningTest() {
        WriteContent("data/exp.json", R"({"class": "HeroExpRewardData", "guid": "00000061-0000-0000-0000-000000000000"})");
        WriteContent("data/manager.json", R"({"class": "HeroManagerSettings", "enhancements": "data/lines", "stats": "data/trained", "promos": "data/ranks"})");
        WriteContent("data/chest.json", R"({"class": "ChestData", "guid": "00000003-0000-0000-0000-000000000000",
            "items": ["data/17", "data/18", "data/19"], "weightAtGrade": [{"weightAtLevel": [5, 5]}, {"weightAtLevel": [2, 3]}, {"weightAtLevel": [1, 3]}],
            "levelSettings": {"maxStep": 1, "levelUpExp": {"BaseValue": 100}}, "rewardsAtLevel": [{"rewards": [{"item": "data/1", "amount": 3}]}, {"rewards": [{"item": "data/2", "amount": 5}]}]})");
        Start();
        HeroManager::InitializeInstance(engine.GetAssets().Require<HeroManagerSettings>("data/manager"));
        _chest = &_chests.emplace(GetUser()).AddChest(engine.GetAssets().Require<ChestData>("data/chest"));
        _chests->Activate();
        // Seeded last, so that nothing drawn during the preparation can shift the sequence of
        // deeds.
        Random::SetSeed(11);
    }

    NewModels::VT_GameState GetWhole() {
        // A copy, so that filling in the chests doesn't touch the player's own data.
        NewModels::VT_GameState state = GetUser().GetPersistentDataNew();
        _chests->UpdatePersistentDataNew(state.shop.chests);
        return state;
    }

    // Comparing the written form covers whatever the field writer visits, without a separate
    // comparison for each record. The state is taken by value because the writer is given a
    // changeable object.
    static std::vector<uint8_t> ToBytes(NewModels::VT_GameState state) {
        Packet packet;
        PacketFieldWriter writer(packet);
        writer("", state);
        return packet.GetBuffer();
    }

    template <class T>
    static const T& Choose(const std::vector<T>& values) {
        // The upper end of Range is excluded, so the index stays inside the list; an empty list
        // would make at() throw. The reference points into the argument, often a temporary, so
        // callers have to copy or use the value within the same expression.
        return values.at(Random::Range(0, int32_t(values.size())));
    }

    std::vector<EquippableItem*> GetWearables() {
        std::vector<EquippableItem*> items;
        for (const uint32_t id : {Axe, Sword, Scythe, Necklace, Ring, Cloak, Skill, Skill + 1, Skill + 2, Skill + 3, Skill + 4, Ghoul}) items.push_back(&Get<EquippableItem>(id));
        return items;
    }

    /// For one stage he wears what isn't his. Nothing can be changed meanwhile.
    void BorrowOrReturn() {
        Equipments& worn = GetHero().GetEquipmentEquipments();
        // The replication flag doubles as the memory of which half is due: on means borrow now,
        // off means give back.
        const bool borrows = *EquipmentPresets::IsReplicationEnabled;
        // Has to be read before the scythe takes the slot. It may be null when nothing was worn.
        if (borrows) _own = worn.GetEquipment(0);
        *EquipmentPresets::IsReplicationEnabled = false;
        *Equipments::IsGlobalEnabled = *EquipmentPresets::IsGlobalEnabled = true;
        // At this point replication is off and both other switches are on, so the exchange itself
        // can go through. If slot 0 was empty before, giving back means taking the scythe off.
        // Afterwards all three switches are off while he borrows and on again once he has returned
        // it.
        if (IEquipment* next = borrows ? &Get<EquippableItem>(Scythe) : _own) (void)worn.Equip(next, 0);
        else (void)worn.Unequip(0);
        *Equipments::IsGlobalEnabled = *EquipmentPresets::IsGlobalEnabled = *EquipmentPresets::IsReplicationEnabled = !borrows;
    }

    // All targets are drawn on each call, whether the chosen deed needs them or not. Adding,
    // removing or moving a deed changes what the seed leads to, and with it what the hour
    // achieves.
    void DoAnything() {
        Hero& hero = GetHero();
        Inventory& inventory = GetInventory();
        EquippableItem* item = Choose(GetWearables());
        // Drawn independently of the item, so he also tries to wear things in the wrong place,
        // such as an axe among the pets.
        Equipments& worn = *Choose<Equipments*>({&hero.GetEquipmentEquipments(), &hero.GetCostumeEquipments(), &hero.GetSkillEquipments(), &hero.GetPetStatus().GetEquipments()});
        Promo& rank = *Choose<Promo*>({hero.GetPromos().GetPromoByIndex(0), hero.GetPromos().GetPromoByIndex(1)});
        // From 0 to 5. It serves as count, slot, level or preset, whatever the deed asks for,
        // which brings in empty requests and places that don't exist.
        const int32_t few = Random::Range(0, 6);
        // The deeds capture the locals by reference. That holds because one of them runs before
        // this method returns and none is kept. Results are dropped, since a refusal is as welcome
        // as a success.
        const std::function<void()> deeds[] = {
            // what comes by itself
            [&] { RewardManager::NewRewardFrom(Choose(Collections::GetInstance().RewardCollection.GetAll())->GetId(), few * 100)->RewardTo(GetUser()); },
            [&] { GetUser().GetEnemyCollection().CollectItem(7 + few % 3, few); },
            [&] { GetUser().GetUserStats().HandleNormalStageCleared(few); },
            [&] { PromoProcessorClient::ProcessClear(&rank); },
            [&] { BorrowOrReturn(); },
            // things
            [&] { (void)Processor::ProcessLevelUp(inventory, item, few); },
            [&] { (void)Processor::ProcessAwakeningUp(inventory, item); },
            [&] { (void)Processor::ProcessPotentialUp(inventory, item); },
            [&] { (void)Processor::ProcessSynthesis(inventory, {&Get(Axe), &Get(Sword)}); },
            [&] { _chest->Open(few, 1.5, true).RewardTo(GetUser()); },
            [&] { (void)_chest->RewardTo(few); },
            // what he wears
            [&] { (void)worn.Equip(item, few); },
            [&] { (void)worn.Unequip(few); },
            [&] { (void)Processor::ProcessRecommendedEquip(worn, 1, {&Get(Axe), &Get(Sword), &Get(Skill), &Get(Skill + 1), &Get(Ghoul)}); },
            [&] { worn.GetPresets().ActivatePreset(few); },
            [&] { hero.GetSkillEquipments().ToggleAutoCast(few % 2); },
            // how he grows
            [&] { (void)HeroManager::GetInstance().LevelUpEnhancement(GetUser(), hero.GetEnhancements(), 0x71, few); },
            [&] { hero.GetEnhancements().GetEnhancement(0x71)->StepUp(); },
            [&] { (void)HeroManager::GetInstance().LevelUpStat(hero.GetStatSystem(), 0x72, few); },
            [&] { if (few == 0) (void)HeroManager::GetInstance().ResetStats(GetUser(), hero.GetStatSystem()); },
            [&] { (void)HeroManager::GetInstance().DicePromoAbility(GetUser()); },
            [&] { hero.GetPromos().GetPresets().ActivatePreset(few); },
            [&] { hero.GetPromos().GetPresets().GetActivatedPreset().GetSlot(few % 2)->SetIsLocked(few > 3); },
            [&] { (void)GetUser().GetEnemyCollection().LevelUpCollectionImmediately(7); },
            [&] { (void)GetUser().GetEnemyCollection().LevelUpCollectionAll(); },
            [&] { GetUser().GetStageProgresses().GetStageSettings().ToggleStageMode(few % 2); },
        };
        deeds[Random::Range(0, int32_t(std::size(deeds)))]();
    }

    // Optional because the collection needs the player, who exists only after Start.
    std::optional<ChestProgresses> _chests;
    // Points into _chests and is valid as long as that collection is not replaced.
    Chest* _chest;
    IEquipment* _own = nullptr;
};

TEST_F(JoiningTest, NoChangeForgetsToReportItself) {
    // The server begins with the whole state and the replica is cleared, so that a later
    // difference can only come from a change made in the loop.
    server = GetWhole();
    GameStateReplicas::ClearReplica();
    for (int minute = 0; minute < 60; ++minute) {
        for (int second = 0; second < 60; ++second) {
            engine.RunFrame();
            DoAnything();
        }
        // Must come before the comparison, as it brings the last sixty deeds to the server.
        Save();
        // Stops at the first difference: a lost change would stay lost and make the following
        // minutes fail as well.
        ASSERT_EQ(ToBytes(server), ToBytes(GetWhole())) << "after minute " << minute;
    }
    // It was a good hour.
    EXPECT_GT(GetAttack(), 110.0);
    // Had everything been refused, the two states would have agreed without proving much. These
    // checks show that the deeds had an effect; they depend on the seed and on the list of deeds.
    EXPECT_GT(GetHero().GetEnhancements().GetEnhancement(0x71)->GetStep(), 0);
    EXPECT_TRUE(GetHero().GetPromos().GetPromoByIndex(1)->IsClear());
    const auto isWorn = [](const EquippableItem* item) { return item->IsEquipped(); };
    EXPECT_TRUE(std::ranges::any_of(GetWearables(), isWorn));
}
