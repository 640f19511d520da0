#pragma once

#include "content/IContent.h"
#include "content/pass/PassSettings.h"
#include "content/shop/ShopServiceClient.h"
#include "framework/ui/TryResult.h"
#include "progression/rewards/IPremiumGrants.h"

class PassProgress;
class UserClient;

/// Gives the rewards of the passes:
///
///     Rewards rewards;
///     if (GameUi::Get().Check(passes.ReceivePassAll(user, pass.GetId(), rewards))) GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
class PassContent final : public IContent, public IPassUpgrade {
public:
    void Initialize(const ContentSettings& settings) override;

    const std::vector<PassData>& GetPassAll() const { return _settings->GetPasses(); }

    bool CanReceivePass(UserClient& user, uint32_t passId, EPassRewardType type, int32_t step, int32_t subStep) const;
    TryResult ReceivePass(UserClient& user, uint32_t passId, EPassRewardType type, int32_t step, int32_t subStep, Rewards& rewards) const;
    /// All that are reached and not taken yet.
    TryResult ReceivePassAll(UserClient& user, uint32_t passId, Rewards& rewards) const;

    /// Buys what opens the premium side of the step.
    void BuyPremiumPass(UserClient& user, uint32_t passId, int32_t step, BuyCallback callback = {}) const;
    void UpgradePassToPremium(UserClient& user, uint32_t passId, int32_t step) override;

private:
    const PassSettings* _settings = nullptr;
};
