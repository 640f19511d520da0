#include "online/CouponServiceClient.h"

#include "framework/ui/GameUi.h"
#include "net/NetworkManagerClient.h"
#include "online/LogServiceClient.h"
#include "progression/rewards/RewardManager.h"
#include "records/values/StringUtils.h"
#include "state/CloudSaveServiceClient.h"
#include "state/GiftRequests.h"
#include "state/UserClient.h"

#include <fmt/format.h>

static void MonitorCoupon(std::string message) { LogServiceClient::GetInstance().MonitorLog(ELogId::UseCoupon, std::move(message)); }

void CouponServiceClient::Activate() {
    CouponService::Activate();
    NetworkManagerClient::GetInstance().RegisterResponse<UseCouponResponse>([this](const auto& response) { Handle(response); });
}

Task<std::optional<UseCouponResponse>> CouponServiceClient::UseCouponAsync(UserClient&, std::string code) {
    if (_use.IsPending()) co_return co_await _use.JoinAsync();
    MonitorCoupon("UseCouponAsync :: Code: " + StringUtils::Cut(code, GetMaxLength()));
    if (!IsCouponCodeValid(code) || !GiftRequests::Send(UseCouponRequest{code})) co_return std::nullopt;
    co_return co_await _use.RequestAsync(_settings->timeOutMs, [] {});
}

void CouponServiceClient::Handle(const std::optional<UseCouponResponse>& response) {
    if (!response) return _use.Complete(std::nullopt);
    const bool isSuccess = response->Result == EUseCouponResult::Success;
    if (!GiftRequests::TakeAnswer(UseCouponResponse::PacketId, isSuccess)) return;
    if (isSuccess) {
        MonitorCoupon(fmt::format("HandleUseCouponResponse :: Result: Success // Reward Count: {}", response->Rewards.size()));
        const Rewards rewards = RewardManager::NewRewardsFrom(response->Rewards);
        rewards.RewardTo(*UserClient::GetLocal());
        GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
        CloudSaveServiceClient::GetInstance().SaveReplica();
    } else {
        MonitorCoupon(fmt::format("HandleUseCouponResponse :: Result: {}", EnumName(response->Result)));
    }
    _use.Complete(response);
}
