#include "devtools/GalleryGrowth.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "framework/ui/GameUi.h"
#include "framework/values/FlexibleNumber.h"
#include "framework/values/StringUtils.h"
#include "ui/abilities/UIAbilitySlotGroup.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/marks/UILock.h"
#include "ui/marks/UINotification.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/PointerButton.h"
#include "ui/widgets/UISpendablePointerButtonController.h"

static constexpr int64_t Cost = 12'000;
static constexpr int64_t LevelsPerStep = 20;

GalleryGrowth::GalleryGrowth()
    : _abilities{{"sword", "Gallery_AbilityAttack", "12.5%"}, {"crit", "Gallery_AbilityCritical", "3%"}, {"heart", "Gallery_AbilityHealth", "20%", &_lock}} {}

void GalleryGrowth::Fields(FieldVisitor& fields) {
    fields("levelUpBtn", _levelUpBtn)("levelBar", _levelBar)("levelTxt", _levelTxt)("goldTxt", _goldTxt);
    fields("abilityGroup", _abilityGroup)("bars", _bars)("uiLocks", _uiLocks)("uiNotifications", _uiNotifications);
}

void GalleryGrowth::OnStart() {
    _levelUpBtn->SetSpendable(&_gold, Cost);
    _levelUpBtn->UpdateUI();
    GainGold();
    ShowLevel();
    for (const Ref<UILock>& lock : _uiLocks) {
        lock->SetLock(&_lock);
        lock->UpdateUI();
    }
    for (const Ref<UINotification>& notification : _uiNotifications) {
        notification->SetNotification(&_notification);
        notification->UpdateUI();
    }
    _abilityGroup->Setup({&_abilities[0], &_abilities[1], &_abilities[2]});
    _abilityGroup->UpdateUI();
}

void GalleryGrowth::OnEnable() {
    _whileEnabled += _gold.OnAmountChangedEvent.Add([this](ISpend& gold) { _goldTxt->SetText(FlexibleNumber::ToStringFrom(gold.GetAmount()), false); });
    _whileEnabled += _levelUpBtn->GetPointerButton()->OnPointerClickInRoutineEvent.Add([this] { LevelUp(); });
    for (size_t i = 0; i < _bars.size(); ++i) {
        _bars[i]->SetValue(0.0f);
        _bars[i]->DOSetValue(1.0f - 0.2f * float(i), 0.8f + 0.15f * float(i));
    }
}

void GalleryGrowth::LevelUp() {
    if (!_gold.Spend(Cost)) return GameUi::Get().ShowMessage({"Gallery_Refusal", true, {{"Amount", FlexibleNumber::ToStringFrom(Cost - _gold.GetAmount())}}});
    ++_level;
    ShowLevel();
    Tweens::CompleteAll(_levelTxt->GetObject());
    Tweens::PunchScale(_levelTxt->GetObject(), {0.25f, 0.25f, 0.0f}, 0.25f);
}

void GalleryGrowth::ShowLevel() {
    _levelTxt->SetText(StringUtils::GetLevelStr(int32_t(_level)), false);
    _levelBar->SetValue(_level % LevelsPerStep, LevelsPerStep);
}

void GalleryGrowth::Unlock() {
    if (!_lock.Unlock()) return _notification.SetNotified(!_notification.IsNotified());
    for (const Ref<UILock>& lock : _uiLocks) {
        lock->SetLock(nullptr);
        lock->UpdateUI();
    }
}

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
