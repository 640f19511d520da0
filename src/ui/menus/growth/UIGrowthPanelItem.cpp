#include "ui/menus/growth/UIGrowthPanelItem.h"

#include "battle/effects/VFX.h"
#include "engine/core/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/LocalizedText.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "progression/abilities/Ability.h"
#include "progression/growth/GrowthLine.h"
#include "ui/hud/UIGame.h"
#include "ui/marks/UILock.h"
#include "ui/menus/growth/UIGrowthPanel.h"
#include "ui/screens/UIManager.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/PointerButton.h"
#include "ui/widgets/UISpendablePointerButtonController.h"

/// Seconds.
static constexpr double FlashInterval = 0.4;

void UIGrowthPanelItem::Fields(FieldVisitor& fields) {
    fields("nameTxt", _nameTxt)("iconImg", _iconImg)("levelTxt", _levelTxt)("maxLevelTxt", _maxLevelTxt)("valueTxt", _valueTxt);
    fields("levelUpBtn", _levelUpBtn)("lock", _lock);
}

void UIGrowthPanelItem::OnEnable() {
    _pressed = _levelUpBtn->GetPointerButton()->OnPointerClickInRoutineEvent.Add([this] { HandleLevelUpBtnClicked(); });
    Follow();
}

void UIGrowthPanelItem::OnDisable() {
    _pressed.Reset();
    _lineChanged.Reset();
}

void UIGrowthPanelItem::Initialize(UIGrowthPanel& panel) { _panel = &panel; }

void UIGrowthPanelItem::Setup(GrowthLine* line) {
    _line = line;
    Follow();
    if (!line) return;
    // By the stat that grows, which scripts find it by.
    if (const Ability* ability = line->GetAbilityHandler().GetAbility(0)) GetObject().SetName(ability->GetStatName());
    _lock->SetLock(line->GetLock());
    SetupLevelUpBtn();
}

void UIGrowthPanelItem::Follow() {
    _lineChanged.Reset();
    if (!_line || !IsRunning()) return;
    _lineChanged += _line->OnLevelChangedEvent.Add([this] { HandleLevelChanged(); });
    if (ILock* lock = _line->GetLock()) _lineChanged += lock->OnUnlockedEvent.Add([this] { HandleUnlocked(); });
}

void UIGrowthPanelItem::SetupLevelUpBtn() {
    if (!_line) return;
    const UIGrowthPanel::Price price = _line->IsMaxLevel() ? UIGrowthPanel::Price() : _panel->GetLevelUpPrice(*_line);
    _levelUpBtn->SetSpendable(price.Spendable, price.Amount);
}

void UIGrowthPanelItem::UpdateUI() {
    GetObject().SetActive(bool(_line));
    if (!_line) return;
    _iconImg->SetPicture(_line->GetIcon());
    _nameTxt->SetText(_line->GetDisplayLocalizedName());
    _levelTxt->SetText("Lv. " + std::to_string(_line->GetLevel()), false);
    _maxLevelTxt->GetLocalize()->SetSuffix(" " + std::to_string(_line->GetMaxLevel()));
    _maxLevelTxt->SetText(LocalizedTextKey::Common_MaxLevel, true);
    _valueTxt->SetText(_line->GetDisplayValueStrAt(_line->GetLevel()), false);
    if (_line->IsUnlocked() && !_line->IsMaxLevel()) _levelUpBtn->Enable();
    else _levelUpBtn->Disable();
    _levelUpBtn->UpdateUI();
    _lock->UpdateUI();
}

void UIGrowthPanelItem::HandleLevelUpBtnClicked() {
    if (!_line) return;
    const TryResult result = _panel->LevelUp(*_line);
    if (result) return ShowLevelUp();
    // Whoever goes on holding would be told twenty times a second.
    _levelUpBtn->GetPointerButton()->ResetPointer();
    GameUi::Get().ShowMessage(result.Text);
}

void UIGrowthPanelItem::ShowLevelUp() {
    // While the button is held, the numbers have to stay readable.
    if (!Time::IsDue(_nextFlash)) return;
    _nextFlash = Time::Now() + FlashInterval;
    if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) VFX::SpawnAsync(screen->GetListItemLevelUpVFXPf(), &GetObject());
}

void UIGrowthPanelItem::HandleLevelChanged() {
    SetupLevelUpBtn();
    UpdateUI();
}

void UIGrowthPanelItem::HandleUnlocked() {
    _lock->SetLock(nullptr);
    UpdateUI();
}
