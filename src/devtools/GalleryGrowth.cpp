/*
 * Ties the page's buttons to gold and one item from the local user's inventory. FollowRoutine
 * waits for that user, looks both things up, subscribes to their events and draws everything once.
 * From then on GainGold, GainItem and LevelUp change the inventory objects, and the events of
 * those objects call the Show methods that redraw the widgets. Subscriptions and the HeroPower
 * last while the page is enabled; _item and _gold stay set after it closes. The reward popups are
 * filled with fixed samples instead and take nothing from the inventory.
 */
#include "devtools/GalleryGrowth.h"

#include "devtools/GallerySamples.h"
#include "devtools/HeroPower.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "framework/ui/GameUi.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/items/Item.h"
#include "progression/items/ItemData.h"
#include "progression/stats/HeroPowerTracer.h"
#include "records/values/FlexibleNumber.h"
#include "records/values/StringUtils.h"
#include "state/UserClient.h"
#include "ui/abilities/UIAbilitySlotGroup.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/marks/UILock.h"
#include "ui/marks/UINotification.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/PointerButton.h"
#include "ui/widgets/UISpendablePointerButtonController.h"

// Both are defined here and not in the header, because unique_ptr needs the whole HeroPower type
// to delete it and the header only declares its name.
GalleryGrowth::GalleryGrowth() = default;
GalleryGrowth::~GalleryGrowth() = default;

void GalleryGrowth::Fields(FieldVisitor& fields) {
    fields("item", _itemData)("gold", _goldData);
    fields("levelUpBtn", _levelUpBtn)("levelBar", _levelBar)("levelTxt", _levelTxt)("goldTxt", _goldTxt)("powerTxt", _powerTxt);
    fields("abilityGroup", _abilityGroup)("bars", _bars)("uiLocks", _uiLocks)("uiNotifications", _uiNotifications);
}

void GalleryGrowth::OnEnable() {
    StartRoutine(FollowRoutine());
    // Each further bar stops 0.2 lower and takes 0.15 longer: bar 0 fills to 1.0 in 0.8, bar 3 to
    // 0.4 in 1.25. The sixth bar would end at 0.
    for (size_t i = 0; i < _bars.size(); ++i) {
        _bars[i]->SetValue(0.0f);
        _bars[i]->DOSetValue(1.0f - 0.2f * float(i), 0.8f + 0.15f * float(i));
    }
}

void GalleryGrowth::OnDisable() {
    // The handlers go before the tracer, so that nothing raised while it is torn down can reach
    // ShowPower.
    _whileEnabled.Reset();
    _power.reset();
}

Routine GalleryGrowth::FollowRoutine() {
    if (!UserClient::IsLocalActive()) co_await Until(UserClient::IsLocalActive);
    UserClient& user = *UserClient::GetLocal();
    // Both ids must be found in the inventory and the first must belong to an Item, since the
    // subscriptions below use the results unchecked.
    _item = dynamic_cast<Item*>(user.GetInventory().GetItemById(_itemData->GetId()));
    _gold = user.GetInventory().GetInventoryItemById(_goldData->GetId());

    // This comes before ShowPower, which reads the value that a HeroPowerTracer keeps.
    _power = std::make_unique<HeroPower>(user.GetHero());

    _whileEnabled += _levelUpBtn->GetPointerButton()->OnPointerClickInRoutineEvent.Add([this] { LevelUp(); });
    _whileEnabled += _gold->OnAmountChangedEvent.Add([this](ISpend&) { ShowGold(); });
    _whileEnabled += _item->OnAmountChangedEvent.Add([this](ISpend&) { ShowItem(); });
    _whileEnabled += _item->OnLevelUpEvent.Add([this] { ShowItem(); });
    _whileEnabled += HeroPowerTracer::OnPowerChangedEvent->Add([this](int64_t) { ShowPower(); });
    for (const Ref<UINotification>& notification : _uiNotifications) {
        notification->SetNotification(&_item->GetNotification());
        notification->UpdateUI();
    }
    // The events tell only of later changes, so the present state is drawn by hand.
    ShowGold();
    ShowItem();
    ShowPower();
}

void GalleryGrowth::GainGold() {
    // A click that comes before FollowRoutine has found the gold does nothing.
    if (_gold) _gold->Gain(100'000);
}

void GalleryGrowth::GainItem() {
    if (_item) _item->Gain(1);
}

// Checks go from lock to highest level to price, and Pay comes last because it takes the cost:
// nothing after it may refuse, or the gold would be spent for no level. A locked item shows how to
// unlock it, while one at its highest level ignores the click.
void GalleryGrowth::LevelUp() {
    if (ILock* lock = _item->GetLock()) return GameUi::Get().ShowMessage(lock->GetUnlockText());
    if (_item->IsMaxLevel()) return;
    const ItemCost cost = _item->GetLevelUpCost(_item->GetLevel());
    if (!UserClient::GetLocal()->GetInventory().Pay(cost)) {
        // Tells how much is lacking, not the price: a cost of 500 with 320 gold owned gives 180.
        return GameUi::Get().ShowMessage({"Gallery_Refusal", true, {{"Amount", FlexibleNumber::ToStringFrom(cost.Amount - _gold->GetAmount())}}});
    }
    _item->LevelUp();
    // Ends a punch that is still running, so that quick clicks start from the text's resting scale
    // and do not add up.
    Tweens::CompleteAll(_levelTxt->GetObject());
    Tweens::PunchScale(_levelTxt->GetObject(), {0.25f, 0.25f, 0.0f}, 0.25f);
}

void GalleryGrowth::ShowItem() {
    _levelTxt->SetText(StringUtils::GetLevelStr(_item->GetLevel()), false);
    _levelBar->SetValue(_item->GetLevel(), _item->GetMaxLevel());
    // The price is asked for in the same way as in LevelUp, so what the button shows is what will
    // be paid.
    _levelUpBtn->SetSpendable(_gold.Get(), _item->GetLevelUpCost(_item->GetLevel()).Amount);
    _levelUpBtn->UpdateUI();
    for (const Ref<UILock>& lock : _uiLocks) {
        // Null here means that the item is not locked, just as LevelUp reads it.
        lock->SetLock(_item->GetLock());
        lock->UpdateUI();
    }

    // Gathers owned, equipped and potential abilities in that order; an item may lack some of the
    // handlers. The pointers are borrowed, and the handlers go on owning the abilities.
    std::vector<IAbility*> abilities;
    for (const AbilityHandler* handler : {_item->GetOwnedAbilityHandler(), _item->GetEquippedAbilityHandler(), _item->GetPotentialAbilityHandler()}) {
        if (!handler) continue;
        for (const auto& ability : handler->GetAbilities()) abilities.push_back(ability.get());
    }
    _abilityGroup->Setup(abilities);
    _abilityGroup->UpdateUI();
}

void GalleryGrowth::ShowGold() { _goldTxt->SetText(_gold->GetAmountText(), false); }
void GalleryGrowth::ShowPower() { _powerTxt->SetText(UITextArgs("Gallery_Power", true, {{"Power", FlexibleNumber::ToStringFrom(*HeroPowerTracer::HeroPower)}})); }

// Takes the first `count` samples, so 3 gives gold, gem and sword. The index is not checked: count
// must not exceed the 12 entries of the list.
void GalleryGrowth::OpenRewards(size_t count, bool showName) {
    const std::vector<SampleReward> all = {
        {"gold", "Gallery_Gold", 123'456'789}, {"gem", "Gallery_Gem", 250},           {"sword", "Gallery_Item0", 1, 5}, {"soul", "Gallery_Soul", 34'500},
        {"ring", "Gallery_Item7", 2, 3},       {"staff", "Gallery_Item3", 1, 4},      {"shield", "Gallery_Item4", 3, 1}, {"rune", "Gallery_Item9", 12, 2},
        {"boots", "Gallery_Item6", 4, 0},      {"necklace", "Gallery_Item8", 1, 4},   {"bow", "Gallery_Item2", 2, 2},    {"axe", "Gallery_Item1", 1, 3},
    };
    std::vector<std::shared_ptr<const IReward>> rewards;
    for (size_t i = 0; i < count; ++i) rewards.push_back(std::make_shared<SampleReward>(all[i]));
    GameUi::Get().OpenRewardPopup(std::move(rewards), "", showName);
}
