/*
 * Drives the panel of one pass, which is found by a configured id among the user's progresses. The
 * active tab is the current step: slots, offer and scroll position all depend on it, so a change
 * of tab redraws and then scrolls. Setup chooses the tab before it hands the user to the base, and
 * scrolls last. Rewards and the premium purchase go through PassContent, and the pass's
 * notification brings the panel up to date.
 */
#include "ui/menus/pass/UIPassContent_Panel.h"

#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/pass/PassContent.h"
#include "content/pass/PassGoal.h"
#include "content/pass/PassProgresses.h"
#include "content/shop/ShopServiceClient.h"
#include "progression/rewards/RewardClient.h"
#include "state/UserClient.h"
#include "ui/panels/UITab.h"

#include <numeric>

void UIPassContent_Panel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("passId", _passId)("goalsText", _goalsText)("readyButton", _readyButton)("idleButton", _idleButton);
}

// Dereferences both the user and the pass, so it needs a user who has a pass of this id.
PassProgress& UIPassContent_Panel::GetPass() const { return *GetUser()->GetContentProgresses().Get<PassProgresses>().GetPass(_passId.GetShortId()); }

void UIPassContent_Panel::Setup(UserClient* user) {
    // Read from the argument, since GetUser may still give the former user until the base Setup
    // has run. The comparison below relies on that order too.
    const PassProgress* pass = user->GetContentProgresses().Get<PassProgresses>().GetPass(_passId.GetShortId());
    // Of the same user it still shows the step at which it was left.
    _tabGroup->ActivateTab(pass->GetGoal().GetNextTargetStep(), GetUser() == user);
    UIPanel::Setup(user);
    ScrollToNextGoal();
}

void UIPassContent_Panel::ScrollToNextGoal() {
    const PassGoal& goal = GetPass().GetGoal();
    // On the step of the next goal the list goes to the sub-step before it: next sub-step 4
    // scrolls to row 3, and 0 stays at 0. Other steps start at the top.
    _scroll->ScrollTo(GetCurrentStep() == goal.GetNextTargetStep() ? size_t(std::max(goal.GetNextTargetSubStep() - 1, 0)) : 0);
}

void UIPassContent_Panel::Listen(Subscriptions& on) {
    on += _tabGroup->OnActivatedTabChangedEvent.Add([this] {
        UpdateUI();
        ScrollToNextGoal();
    });
    on += _receiveAllBtn->GetButton().OnClickedEvent.Add([this] { ReceiveAll(); });
    on += _premiumBuyBtn->OnClicked().Add([this] { ContentManager::Find<PassContent>()->BuyPremiumPass(*GetUser(), GetPass().GetId(), GetCurrentStep()); });
    // Also when a goal is reached meanwhile, a reward taken, or the premium side bought.
    on += GetPass().GetNotification().OnIsNotifiedChangedEvent.Add([this](INotification&) { UpdateUI(); });
}

void UIPassContent_Panel::ReceiveAll() const {
    Rewards rewards;
    const TryResult result = ContentManager::Find<PassContent>()->ReceivePassAll(*GetUser(), GetPass().GetId(), rewards);
    if (GameUi::Get().Check(result)) GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
}

void UIPassContent_Panel::UpdateUI() {
    const std::vector<Ref<UITab>>& steps = _tabGroup->GetTabs();
    for (size_t i = 0; i < steps.size(); ++i) {
        // With a maxStep of 3 the tabs at index 0 to 2 are shown, labelled 1 to 3, and the rest
        // are hidden.
        steps[i]->GetObject().SetActive(int(i) < GetPass().GetData().maxStep);
        steps[i]->SetName(std::to_string(i + 1), false);
    }
    std::vector<int32_t> subSteps(static_cast<size_t>(GetPass().GetData().subStepPerStep));
    // Sub-steps count from 0: five of them give the rows 0 to 4.
    std::iota(subSteps.begin(), subSteps.end(), 0);
    _slots.Show(subSteps, [](UIPassContent_PanelSlot& slot, int32_t subStep) { slot.Setup(subStep); });
    _receiveAllBtn->GetButton().SetPicture(GetPass().GetNotification().IsNotified() ? _readyButton : _idleButton);
    UpdateOfferUI();
}

void UIPassContent_Panel::UpdateOfferUI() {
    const PassData& data = GetPass().GetData();
    const int32_t step = GetCurrentStep();
    const ProductData* product = ShopServiceClient::GetInstance().GetProduct(data.GetPremiumPassProductId(step));
    _offer->SetActive(product != nullptr);
    // A step without a product has no offer, and all that follows reads the product.
    if (!product) return;

    int64_t amount = 0;
    for (int32_t subStep = 0; subStep < data.subStepPerStep; ++subStep) {
        const Rewards rewards = data.GetRewardsAt(EPassRewardType::Premium, step, subStep);
        if (rewards.GetRewardCount() == 0) continue;
        // Only the first reward of each sub-step counts, and the icon of the last one found stays.
        // Amounts of 100, none and 50 show as 150, which takes it that they are of one kind.
        amount += rewards.GetRewardByIndex(0).GetAmount();
        _premiumRewardIconImg->SetPicture(rewards.GetRewardByIndex(0).GetIcon());
    }
    const PassGoal& goal = GetPass().GetGoal();
    _premiumRewardNameTxt->SetText(product->localizedName.strKey, true);
    _premiumRewardLevelTxt->SetText(_goalsText, true, {{"Start", std::to_string(goal.GetGoal(step, 0))}, {"End", std::to_string(goal.GetGoal(step, data.subStepPerStep - 1))}});
    _premiumRewardRewardTxt->SetText("Pass_PremiumRewardDes", true, {{"Amount", std::to_string(amount)}});
    // Whatever can't be bought is shown as owned, so either the button or the mark is visible, not
    // both.
    const bool isBuyable = ShopServiceClient::GetInstance().IsProductBuyable(*GetUser(), product->GetId());
    _premiumBuyBtn->GetObject().SetActive(isBuyable);
    _owned->SetActive(!isBuyable);
    // The cost is that of the first entry, so the product's args must not be empty.
    _premiumBuyBtn->Setup(*GetUser(), product->args.front().cost);
    _premiumBuyBtn->ShowMileage(ShopServiceClient::GetInstance().GetAcquirableMileage(*GetUser(), product->GetId(), 0));
}
