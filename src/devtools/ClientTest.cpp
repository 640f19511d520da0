/*
 * Shortcuts for a tester that bring about at once what would take long to play for: experience,
 * items, equipment, quests and days. What touches the player goes through the local user without
 * testing for null, so one has to be there first. Amounts and ids that vary are fields set from
 * outside. The equipment tests also remember the grade they put on last, so that repeated calls
 * walk through the grades.
 */
#include "devtools/ClientTest.h"

#include "battle/effects/StatusEffectGenerator.h"
#include "content/bonus/BonusRewardContent.h"
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/events/EventProgresses.h"
#include "content/events/SpecialDrawEvent.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestContent.h"
#include "content/quests/QuestProgresses.h"
#include "devtools/PointedRow.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/Random.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "framework/ui/GameUi.h"
#include "game/tree/DeathTree.h"
#include "game/VT_Collections.h"
#include "online/RankServiceClient.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/IEquipment.h"
#include "progression/equipment/PetStatus.h"
#include "progression/growth/LevelSystem.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/ItemProcessorClient.h"
#include "progression/skills/SkillEquipments.h"
#include "records/values/TimeUtils.h"
#include "state/UserClient.h"
#include "tutorial/TutorialSceneController.h"

// The last grade that EquipNextGrade puts on; the call after it takes everything off.
static constexpr int32_t HighestTestGrade = 5;

void ClientTest::Fields(FieldVisitor& fields) {
    fields("expM", _expM)("gainAmount", _gainAmount)("eventId", _eventId)("worldBossId", _worldBossId);
    fields("stageClear", _stageClear)("step", _step)("soulGen", _soulGen)("consumeSoul", _consumeSoul);
    fields("attackRange", _attackRange)("attackSpeed", _attackSpeed)("spawn", _spawn)("petId", _petId);
    fields("statusEffectGenerators", _statusEffectGenerators)("statusEffectGenerators2", _statusEffectGenerators2);
    fields("dest", _dest)("circularMovementDest", _circularMovementDest);
    fields("healthBarFill", _healthBarFill)("musicClip", _musicClip)("soundClip", _soundClip);
    fields("rewardsPreset", _rewardsPreset)("worldPopupSpawn", _worldPopupSpawn)("chatMsg", _chatMsg);
    fields("testNumberA", _testNumberA)("testNumberB", _testNumberB);
}

// Both look the user up anew on each call, so nothing is kept of one who has been replaced.
static Hero& GetTestedHero() { return UserClient::GetLocal()->GetHero(); }
static DeathTree& GetTestedTree() { return UserClient::GetLocal()->Get<DeathTree>(); }

// ---- what he earns

void ClientTest::AddExp(LevelSystem& levels) const { levels.AddExp(ToInt64(_expM * double(levels.GetExpForLevelUp()))); }
// AddExp multiplies _expM by what the given levels return from GetExpForLevelUp: 0.5 with 1000
// adds 500. One setting therefore suits the hero and the tree, however far each has come.
void ClientTest::TestAddPlayerExp() { AddExp(GetTestedHero().GetLevelSystem()); }
void ClientTest::TestDeathTreeExp() { AddExp(GetTestedTree().GetLevelSystem()); }

void ClientTest::TestAddCurrency() {
    for (const ICollectable* each : VT_Collections::GetInstance().CurrencyCollection.GetAll()) {
        // A _gainAmount of 0 stands for a random amount, drawn anew for each currency.
        const int64_t amount = _gainAmount ? _gainAmount : Random::Range(90'000'000, 100'000'000);
        if (InventoryItem* item = UserClient::GetLocal()->GetInventory().GetInventoryItemById(each->GetId())) item->Gain(amount);
    }
}

// Each item of the collection gains the same amount; an id for which the inventory returns no item
// is skipped.
void ClientTest::GainAll(const Collection& items, int64_t amount) {
    for (const ICollectable* each : items.GetAll()) {
        if (InventoryItem* item = UserClient::GetLocal()->GetInventory().GetInventoryItemById(each->GetId())) item->Gain(amount);
    }
}

void ClientTest::TestAcquireSkill() { GainAll(VT_Collections::GetInstance().SkillCollection, 64); }
void ClientTest::TestAcquireFruit() { GainAll(VT_Collections::GetInstance().FruitCollection, 32); }
void ClientTest::TestAcquireEquipment() { GainAll(VT_Collections::GetInstance().EquipmentCollection, 64); }
void ClientTest::TestAcquireCostume() { GainAll(VT_Collections::GetInstance().CostumeCollection, 64); }
void ClientTest::TestAcquirePet() { GainAll(VT_Collections::GetInstance().PetCollection, 64); }

void ClientTest::TestAddItemOnMousePoint() { PointedRow::Gain(100); }
void ClientTest::TestLevelUpOnMousePoint() { PointedRow::SetLevel(); }

// ---- what he wears

void ClientTest::EquipNextGrade(int32_t& lastGrade, Equipments& equipments, const Collection& items) {
    // The old grade is compared and raised in one step. Starting from -1, six calls put on the
    // grades 0 to 5; the seventh finds 5, takes everything off and goes back to -1.
    if (lastGrade++ >= HighestTestGrade) {
        lastGrade = -1;
        equipments.UnequipAll();
        return;
    }
    // Slots are counted from 0 again for each grade. What the grade before put on isn't taken off
    // first, so the new items are sent to slots that may still be filled.
    int32_t slot = 0;
    for (const ICollectable* each : items.GetAll()) {
        // The cast gives null for whatever is no fruit, so skills and pets pass; of the fruits
        // only branches do.
        if (const auto* fruit = dynamic_cast<const FruitData*>(each); fruit && fruit->GetFruitType() != EFruitType::Branch) continue;
        // An item the player doesn't have, or one that can't be worn, gives null and is left out.
        auto* item = dynamic_cast<IEquipment*>(UserClient::GetLocal()->GetInventory().GetItemById(each->GetId()));
        // The slot moves on only for items of the wanted grade, so three of them go to 0, 1 and 2
        // in the collection's order. The result is dropped on purpose: one item that can't be put
        // on doesn't stop the next, though its slot number is used up.
        if (item && item->GetGrade() == lastGrade) (void)ItemProcessorClient::ProcessEquip(equipments, item, slot++);
    }
}

// Skills, fruits and pets each have a last grade of their own, so stepping through one leaves the
// others where they are.
void ClientTest::TestEquipSkill() { EquipNextGrade(_lastSkillGrade, GetTestedHero().GetSkillEquipments(), VT_Collections::GetInstance().SkillCollection); }
void ClientTest::TestEquipBranchFruit() { EquipNextGrade(_lastFruitGrade, GetTestedTree().GetFruitEquipments(), VT_Collections::GetInstance().FruitCollection); }
void ClientTest::TestEquipPet() { EquipNextGrade(_lastPetGrade, GetTestedHero().GetPetStatus().GetEquipments(), VT_Collections::GetInstance().PetCollection); }

// ---- what else takes him days

void ClientTest::TestClearGuideQuest() {
    Quest* quest = UserClient::GetLocal()->GetContentProgresses().GetQuestProgresses().GetGuideQuest();
    // The quest is cleared first, as the popup shows the rewards which that returns. Without a
    // guide quest nothing happens.
    if (quest) GameUi::Get().OpenRewardPopup(ContentManager::Find<QuestContent>()->ForceClearQuest(*quest).GetShownRewards());
}

void ClientTest::TestTutorialStepCompleted() {
    // Outside a tutorial there is no controller, and the call does nothing.
    if (TutorialSceneController* tutorial = TutorialSceneController::GetInstance()) tutorial->SkipStep();
}

// Counts on from the present test day, so calls add up: three of them from 0 lead to 3.
void ClientTest::TestDay() { TimeUtils::SetTestDay(TimeUtils::GetTestDay() + 1); }
void ClientTest::TestBonusReward() { ContentManager::Find<BonusRewardContent>()->ShowBonus(); }

void ClientTest::TestEvent() {
    EventProgress* progress = UserClient::GetLocal()->Get<EventProgresses>().GetEventProgress(_eventId);
    // A cast of null gives null, so an event that wasn't found ends here as quietly as one of
    // another kind.
    if (auto* specialDraw = dynamic_cast<SpecialDrawEventProgress*>(progress)) specialDraw->Test();
}

void ClientTest::TestWorldBoss() {
    // FlexibleNumber is built from an array here, so the 1 goes in as its single element. The call
    // that follows is started and not waited for.
    const int16_t one[] = {1};
    RankServiceClient::GetInstance().AddRankRewardProgressAsync(_worldBossId, FlexibleNumber(one));
}

// The shortcuts above don't call a save themselves; this one writes whatever is registered with
// the manager.
void ClientTest::SaveLocal() { DataPersistenceManager::GetInstance().SaveRegisteredAll(); }
