/*
 * Runs the turns of the prize wheel. A tap on the button asks the roulette content for a spin,
 * whose answer brings a prize and an angle. The prize waits in _prize while a routine turns the
 * wheel, and whoever shows it also takes it out. So the end of the turn, closing and reopening can
 * each try to show it, and it still appears once.
 */
#include "ui/menus/roulette/UIRouletteContent.h"

#include "app/ApplicationManager.h"
#include "content/ContentManager.h"
#include "content/roulette/RouletteContent.h"
#include "content/roulette/RouletteSettings.h"
#include "engine/animation/Tweens.h"
#include "progression/rewards/RewardClient.h"

#include <cmath>

static const RouletteContent& GetRoulette() { return *ContentManager::Find<RouletteContent>(); }

void UIRouletteContent_PanelItem::Setup(const RouletteItem& item) {
    const Rewards rewards = item.GetRewards();
    _iconImg->SetPicture(rewards.GetRewardByIndex(0).GetIcon());
    _amountTxt->SetText(std::to_string(rewards.GetRewardByIndex(0).GetAmount()), false);
}

void UIRouletteContent::Fields(FieldVisitor& fields) {
    UIPopupView::Fields(fields);
    fields("rotateSpeed", _rotateSpeed);
}

void UIRouletteContent::OnPopupOpen(const UIPopupArgs& args) {
    // An earlier turn may have left its routine, its prize and its tween behind. All three are
    // settled before the wheel goes back to zero, or the old turn would go on in the new popup.
    StopAllRoutines();
    ShowPrize();
    Tweens::KillAll(*_itemContainer);
    _itemContainer->GetTransform().SetLocalAngles(Vec3(0.0f));
    UIPopupView::OnPopupOpen(args);
    SetSpinning(false);
}

void UIRouletteContent::OnPopupClosed() {
    UIPopupView::OnPopupClosed();
    ShowPrize();
}

void UIRouletteContent::Listen(Subscriptions& on) {
    on += _spinBtn->OnClicked().Add([this] { Spin(); });
    on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
}

void UIRouletteContent::UpdateUI() {
    const std::vector<UIRouletteContent_PanelItem*> segments = _itemContainer->GetComponentsOfChildren<UIRouletteContent_PanelItem>();
    const std::vector<RouletteItem>& items = GetRoulette().GetItems();
    // Stops at the shorter of the two lists, so surplus segments keep what they showed.
    for (size_t i = 0; i < segments.size() && i < items.size(); ++i) segments[i]->Setup(items[i]);
    _spinBtn->Setup(*GetUser(), GetRoulette().GetCost());
}

// ---- a turn

static void ShowRewards(const RouletteItem& prize) { GameUi::Get().OpenRewardPopup(prize.GetRewards().GetShownRewards(), {}, true); }

void UIRouletteContent::Spin() {
    _spinBtn->SetHeld(true);
    // The answer may find the view gone or no longer running. Then there is no wheel to turn, and
    // the prize is shown at once.
    GetRoulette().Spin(*GetUser(), [self = Ref<UIRouletteContent>(this)](const RouletteItem* prize, float rotDegree) {
        if (self && self->IsRunning()) return self->HandleSpun(prize, rotDegree);
        if (self) self->_spinBtn->SetHeld(false);
        if (prize) ShowRewards(*prize);
    });
}

void UIRouletteContent::HandleSpun(const RouletteItem* prize, float rotDegree) {
    // Without a prize no turn begins, so the hold that Spin has put on the button must be lifted
    // here.
    if (!prize) return _spinBtn->SetHeld(false);
    // One turn less is left.
    UpdateUI();
    _prize = prize;
    StartRoutine(RotateRoutine(rotDegree));
}

Routine UIRouletteContent::RotateRoutine(float rotDegree) {
    SetSpinning(true);
    _itemContainer->GetTransform().SetLocalAngles(Vec3(0.0f));
    Tweens::Turn(*_itemContainer, rotDegree, _rotateSpeed).SetEase(EEase::OutCubic);
    // Waits as long as the angle takes at this speed: 1800 degrees at 720 a second are 2.5
    // seconds.
    co_await Seconds(std::abs(rotDegree) / _rotateSpeed);
    SetSpinning(false);
    ShowPrize();
}

void UIRouletteContent::SetSpinning(bool isSpinning) {
    UIPopup::Of(GetObject()).SetCanClose(!isSpinning);
    _spinBtn->SetHeld(isSpinning);
}

void UIRouletteContent::ShowPrize() {
    if (const RouletteItem* prize = std::exchange(_prize, nullptr)) ShowRewards(*prize);
}
