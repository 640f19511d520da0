#include "devtools/ClientTest.h"

#include "app/ApplicationManager.h"
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestContent.h"
#include "content/quests/QuestProgresses.h"
#include "devtools/TestManager.h"
#include "engine/core/Random.h"
#include "framework/ui/GameUi.h"
#include "game/tree/DeathTree.h"
#include "game/VT_Collections.h"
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
#include "stages/progress/StageProgress.h"
#include "stages/progress/StageProgresses.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageManager.h"
#include "state/UserClient.h"

#include <algorithm>

static constexpr int32_t HighestTestGrade = 5;

void ClientTest::Fields(FieldVisitor& fields) { fields("expM", _expM)("stageClear", _stageClear)("gainAmount", _gainAmount); }

void ClientTest::OnStart() {
    TestManager& keys = TestManager::GetInstance();
    const auto hero = []() -> Hero& { return UserClient::GetLocal()->GetHero(); };
    const auto tree = []() -> DeathTree& { return UserClient::GetLocal()->Get<DeathTree>(); };
    const VT_Collections& data = VT_Collections::GetInstance();

    keys.BindKey(EKey::E, [this, hero] { AddExp(hero().GetLevelSystem()); });
    keys.BindKey(EKey::T, [this, tree] { AddExp(tree().GetLevelSystem()); });
    keys.BindKey(EKey::G, [this] { AddCurrency(); });
    keys.BindKey(EKey::C, [this] { ClearStage(); });
    keys.BindKey(EKey::Up, [] { ApplicationManager::GetInstance().SpeedUp(); });
    keys.BindKey(EKey::Down, [] { ApplicationManager::GetInstance().SpeedDown(); });
    keys.BindKey(EKey::Digit1, [&data] { GainAll(data.SkillCollection, 64); });
    keys.BindKey(EKey::Digit2, [&data] { GainAll(data.FruitCollection, 32); });
    keys.BindKey(EKey::Digit3, [&data] { GainAll(data.EquipmentCollection, 64); });
    keys.BindKey(EKey::Digit4, [&data] { GainAll(data.CostumeCollection, 64); });
    keys.BindKey(EKey::Digit5, [&data] { GainAll(data.PetCollection, 64); });

    keys.BindKeyDown(EKey::N, &ClearGuideQuest);
    keys.BindKeyDown(EKey::J, [=, this, &data] { EquipNextGrade(_lastSkillGrade, hero().GetSkillEquipments(), data.SkillCollection); });
    keys.BindKeyDown(EKey::K, [=, this, &data] { EquipNextGrade(_lastFruitGrade, tree().GetFruitEquipments(), data.FruitCollection); });
    keys.BindKeyDown(EKey::L, [=, this, &data] { EquipNextGrade(_lastPetGrade, hero().GetPetStatus().GetEquipments(), data.PetCollection); });
    keys.BindKeyDown(EKey::M, [this] { JumpStage(); });
    keys.BindKeyDown(EKey::I, [] { TimeUtils::SetTestDay(TimeUtils::GetTestDay() + 1); });
}

void ClientTest::AddExp(LevelSystem& levels) const { levels.AddExp(static_cast<int64_t>(_expM * double(levels.GetExpForLevelUp()))); }

void ClientTest::AddCurrency() const {
    for (const ICollectable* each : VT_Collections::GetInstance().CurrencyCollection.GetAll()) {
        const int64_t amount = _gainAmount ? _gainAmount : Random::Range(90'000'000, 100'000'000);
        if (InventoryItem* item = UserClient::GetLocal()->GetInventory().GetInventoryItemById(each->GetId())) item->Gain(amount);
    }
}

void ClientTest::GainAll(const Collection& items, int64_t amount) {
    for (const ICollectable* each : items.GetAll()) {
        if (InventoryItem* item = UserClient::GetLocal()->GetInventory().GetInventoryItemById(each->GetId())) item->Gain(amount);
    }
}

void ClientTest::ClearStage() const {
    StageManager& stages = StageManager::GetInstance();
    if (Stage* stage = stages.GetCurrentStage(); stage && !stage->IsFinished() && !stages.IsStageLoading()) stage->FinishStage(true);
}

void ClientTest::JumpStage() const {
    const Stage* stage = StageManager::GetInstance().GetCurrentStage();
    if (!stage) return;
    StageProgress& progress = *UserClient::GetLocal()->GetStageProgresses().GetStageProgress(stage->GetStageData().GetId());
    progress.SetHighestStep(progress.GetStageData().ClampStep(progress.GetHighestStep() + _stageClear));
}

void ClientTest::ClearGuideQuest() {
    Quest* quest = UserClient::GetLocal()->GetContentProgresses().Get<QuestProgresses>().GetGuideQuest();
    if (quest) GameUi::Get().OpenRewardPopup(ContentManager::Find<QuestContent>()->ForceClearQuest(*quest).GetShownRewards());
}

void ClientTest::EquipNextGrade(int32_t& lastGrade, Equipments& equipments, const Collection& items) {
    if (lastGrade++ >= HighestTestGrade) {
        lastGrade = -1;
        equipments.UnequipAll();
        return;
    }
    int32_t slot = 0;
    for (const ICollectable* each : items.GetAll()) {
        if (const auto* fruit = dynamic_cast<const FruitData*>(each); fruit && fruit->GetFruitType() != EFruitType::Branch) continue;
        auto* item = dynamic_cast<IEquipment*>(UserClient::GetLocal()->GetInventory().GetItemById(each->GetId()));
        if (item && item->GetGrade() == lastGrade) (void)ItemProcessorClient::ProcessEquip(equipments, item, slot++);
    }
}
