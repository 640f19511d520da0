/*
 * Runs a page with a chest of its own and the equipment of the local user's hero. FollowRoutine
 * waits for the user, makes the chest if there is none yet, subscribes and draws everything. The
 * chest outlives a closing of the page, while the subscriptions and the HeroPower are made anew at
 * each opening. A set _chest also tells the button methods that the user has arrived. Changes of
 * equipment or preset come back through events to ShowWorn, but nothing here listens to the chest,
 * so OpenChest redraws it itself.
 */
#include "devtools/GalleryWardrobe.h"

#include "devtools/HeroPower.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/LocalizedTextKey.h"
#include "framework/NumberTexts.h"
#include "framework/ui/GameUi.h"
#include "progression/equipment/Equipment.h"
#include "progression/equipment/Equipments.h"
#include "progression/hero/Hero.h"
#include "progression/items/Collections.h"
#include "progression/items/Inventory.h"
#include "progression/items/ItemManager.h"
#include "progression/items/ItemProcessorClient.h"
#include "progression/rewards/Chest.h"
#include "progression/rewards/ChestData.h"
#include "progression/stats/HeroPowerTracer.h"
#include "records/values/FlexibleNumber.h"
#include "records/values/StringUtils.h"
#include "state/UserClient.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/marks/UINotification.h"
#include "ui/texts/UITextController.h"

static UserClient& GetUser() { return *UserClient::GetLocal(); }
static Equipments& GetWorn() { return GetUser().GetHero().GetEquipmentEquipments(); }

static void ShowRefusal(const TryResult& result) {
    if (!result) GameUi::Get().ShowMessage(result.Text);
}

// Every entry of the equipment collection must be a T: a failed cast would put a null into the
// list, and WearBest follows the pointers unchecked.
template <class T>
static std::vector<T*> GetAllEquipment() {
    std::vector<T*> items;
    for (IInventoryItem* item : GetUser().GetInventory().GetItemAllFrom(Collections::GetInstance().EquipmentCollection.GetAll())) items.push_back(dynamic_cast<T*>(item));
    return items;
}

// Defined here because deleting the Chest and the HeroPower needs their whole types, which the
// header only names.
GalleryWardrobe::GalleryWardrobe() = default;
GalleryWardrobe::~GalleryWardrobe() = default;

void GalleryWardrobe::Fields(FieldVisitor& fields) {
    fields("chest", _chestData)("chestLevelTxt", _chestLevelTxt)("chestBar", _chestBar)("levelRewardDot", _levelRewardDot)("rateTxts", _rateTxts);
    fields("slots", _slots)("presetTxt", _presetTxt)("powerTxt", _powerTxt);
}

void GalleryWardrobe::OnEnable() { StartRoutine(FollowRoutine()); }

void GalleryWardrobe::OnDisable() {
    _whileEnabled.Reset();
    _power.reset();
}

Routine GalleryWardrobe::FollowRoutine() {
    if (!UserClient::IsLocalActive()) co_await Until(UserClient::IsLocalActive);
    // Only the first opening makes and activates a chest; later ones go on with the same object.
    if (!_chest) {
        _chest = std::make_unique<Chest>(*_chestData, GetUser());
        _chest->Activate();
    }
    _power = std::make_unique<HeroPower>(GetUser().GetHero());
    _whileEnabled += GetWorn().OnEquipChangedEvent.Add([this](int32_t, IEquipment*, IEquipment*) { ShowWorn(); });
    _whileEnabled += GetWorn().GetPresets().OnActivatedPresetChangedEvent.Add([this] { ShowWorn(); });
    _whileEnabled += HeroPowerTracer::OnPowerChangedEvent->Add([this](int64_t) { ShowPower(); });
    _levelRewardDot->SetNotification(&_chest->GetRewardNotification());
    _levelRewardDot->UpdateUI();
    ShowChest();
    ShowWorn();
    ShowPower();
}

// ---- the chest

static void GiveRewards(const Rewards& rewards) {
    rewards.RewardTo(GetUser());
    GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
}

void GalleryWardrobe::OpenChest() {
    if (!_chest || !_chest->CanOpen()) return;
    GiveRewards(_chest->Open(10));
    ShowChest();
}

// Tries each level from 0 up to and including the chest's step, and stops at the first that yields
// something. At step 3 with 0 and 1 already taken, one click gives the reward of level 2 and
// leaves 3 for the next. Without a chest the loop does not run, and the message of failure
// appears.
void GalleryWardrobe::TakeLevelReward() {
    for (int32_t level = 0; _chest && level <= _chest->GetLevelSystem().GetStep(); ++level) {
        // They are the player's already.
        if (const std::optional<Rewards> rewards = _chest->RewardTo(level)) return GameUi::Get().OpenRewardPopup(rewards->GetShownRewards());
    }
    GameUi::Get().ShowMessage({LocalizedTextKey::Message_FailedToAcquireReward, true});
}

void GalleryWardrobe::ShowChest() {
    const LevelSystem& level = _chest->GetLevelSystem();
    // The text takes the display level, whereas the rates below are asked for by step; the two are
    // separate values and must not be swapped.
    _chestLevelTxt->SetText(StringUtils::GetLevelStr(_chest->GetDisplayLevel()), false);
    _chestBar->SetValue(level.GetExp(), level.GetExpForLevelUp());
    // The position in _rateTxts is the grade, so the texts must be listed from grade 0 upwards.
    for (size_t grade = 0; grade < _rateTxts.size(); ++grade) {
        _rateTxts[grade]->SetText(GameUtils::ToPercentString(_chest->GetSummonRateAt(int32_t(grade), level.GetStep())), false);
    }
}

// ---- what he wears

void GalleryWardrobe::WearBest() {
    if (!_chest) return;
    TryResult last;
    bool hasChanged = false;
    for (const int32_t type : Equipment::EquipmentPreset.GetSlotToIntEquipmentType()) {
        std::vector<Item*> items;
        for (Equipment* item : GetAllEquipment<Equipment>()) {
            if (static_cast<int32_t>(item->GetEquipmentType()) == type) items.push_back(item);
        }
        last = ItemProcessorClient::ProcessRecommendedEquip(GetWorn(), type, items);
        hasChanged |= last.Success;
    }
    if (!hasChanged) ShowRefusal(last);
}

void GalleryWardrobe::Synthesize() {
    if (_chest) ShowRefusal(ItemProcessorClient::ProcessSynthesis(GetUser().GetInventory(), GetAllEquipment<InventoryItem>()));
}

void GalleryWardrobe::UseNextPreset() {
    if (!_chest) return;
    EquipmentPresets& presets = GetWorn().GetPresets();
    // Steps on and wraps around: with three presets, id 2 leads to (2 + 1) % 3 = 0. This relies on
    // ids that run from 0 without gaps. The preset event then redraws the slots.
    presets.ActivatePreset((presets.GetActivatedPresetId() + 1) % uint32_t(presets.GetPresetAll().size()));
}

void GalleryWardrobe::ShowWorn() {
    for (size_t i = 0; i < _slots.size(); ++i) {
        // The slot's position is also the equipment index. An empty one gets the frame of grade 0,
        // no picture and no level text, which clears what the preset before had left there.
        const auto* item = dynamic_cast<const Equipment*>(GetWorn().GetEquipment(int32_t(i)));
        _slots[i]->GetComponent<Image>()->SetPicture(ItemManager::GetInstance().GetFrameByGrade(item ? item->GetGrade() : 0));
        _slots[i]->FindPath("Icon")->GetComponent<Image>()->SetPicture(item ? item->GetIcon() : nullptr);
        _slots[i]->FindPath("Amount")->GetComponent<Label>()->SetText(item ? StringUtils::GetLevelStr(item->GetLevel()) : "");
    }
    // Ids count from 0 but the player reads them from 1, so id 0 is shown as 1.
    _presetTxt->SetText(UITextArgs("Gallery_Preset", true, {{"Preset", std::to_string(GetWorn().GetPresets().GetActivatedPresetId() + 1)}}));
}

// The number comes from the tracer's static value; _power is not read, only kept alive so that a
// tracer runs.
void GalleryWardrobe::ShowPower() { _powerTxt->SetText(UITextArgs("Gallery_Power", true, {{"Power", FlexibleNumber::ToStringFrom(*HeroPowerTracer::HeroPower)}})); }
