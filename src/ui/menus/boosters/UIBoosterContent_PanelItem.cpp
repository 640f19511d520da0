/*
 * Shows one booster as locked, ready or running. Clicking the button asks BoosterContent to run
 * it; the booster's own events then bring the row up to date, so Run needs nothing from the
 * result.
 */
#include "ui/menus/boosters/UIBoosterContent_PanelItem.h"

#include "content/boosters/BoosterContent.h"
#include "content/boosters/BoosterSettings.h"
#include "content/ContentManager.h"
#include "content/shop/AdProgresses.h"
#include "framework/LocalizedTextKey.h"
#include "records/values/TimeUtils.h"
#include "state/UserClient.h"

void UIBoosterContent_PanelItem::Listen(Subscriptions& on) {
    on += _btn->OnClicked().Add([this] { Run(); });
    on += GetThing().OnRunEvent.Add([this](Booster&) { UpdateUI(); });
    on += GetThing().OnFinishedEvent.Add([this](Booster&) { UpdateUI(); });
    // A booster may have no lock, and then there is nothing to wait for.
    if (GetThing().GetLock()) on += GetThing().GetLock()->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIBoosterContent_PanelItem::Run() {
    // It tells by itself that it runs.
    ContentManager::Find<BoosterContent>()->RunBooster(GetThing().GetUser(), GetThing().GetId(), [](bool) {});
}

// Decides only what the button shows; Run doesn't pass it on.
bool UIBoosterContent_PanelItem::IsFree() const { return GetThing().GetRunningCount() == 0 || GetThing().GetUser().Get<AdProgresses>().HasRemoveAds(); }

void UIBoosterContent_PanelItem::UpdateUI() {
    const Booster& booster = GetThing();
    GetObject().SetName(booster.GetData().localizedName.str);
    _nameTxt->SetText(booster.GetData().localizedName.strKey, true);
    _iconImg->SetPicture(booster.GetData().icon);
    // The text describes the first ability at its present level; without one the old text stays.
    if (const Ability* ability = booster.GetAbilityHandler().GetAbility(0)) _buffTxt->SetText(ability->GetDisplayDescription(ability->GetLevel()));
    // Whole minutes, rounded down: 1800 seconds give 30, and 90 give 1.
    _durationTxt->SetText(LocalizedTextKey::Time_Minute, true, {{"Minute", std::to_string(static_cast<int32_t>(booster.GetData().duration) / 60)}});
    // The button needs a booster that is unlocked and not running, so it is never shown together
    // with the timer.
    _btn->GetObject().SetActive(booster.IsUnlocked() && !booster.IsRunning());
    _timer->SetActive(booster.IsRunning());
    if (IsFree()) _btn->SetupFree();
    else _btn->Setup(booster.GetUser(), booster.GetData().cost);
    // Set before UpdateUI, which hides the cover when the lock is null.
    _lock->SetLock(booster.GetLock());
    _lock->UpdateUI();
    UpdateTimerUI();
}

void UIBoosterContent_PanelItem::UpdateTimerUI() const {
    const float timeLeft = GetThing().GetTimeLeft();
    // It has room for minutes.
    const bool isShown = timeLeft > 0.0f && timeLeft < 3600.0f;
    // A permanent booster has its own text whatever time is left. Otherwise 3599 seconds are still
    // written out, while 3600 or more, like 0, leave the text empty.
    if (GetThing().IsPermanent()) _timerTxt->SetText("Booster_Unlimited", true);
    else _timerTxt->SetText(isShown ? TimeUtils::ToStringMSFrom(static_cast<int32_t>(timeLeft)) : "", false);
}
