/*
 * Sends coupon codes and pays out what the server grants for them. UseCouponAsync checks the code,
 * hands the request to GiftRequests and waits on _use; HandleUseCouponResponse gives the rewards
 * and then completes _use. Payment happens in the handler and not in the waiting task, so it
 * doesn't depend on a caller who is still there.
 */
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
    NetworkManagerClient::GetInstance().RegisterResponse<UseCouponResponse>([this](const auto& response) { HandleUseCouponResponse(response); });
}

Task<std::optional<UseCouponResponse>> CouponServiceClient::UseCouponAsync(UseCouponRequest request) {
    if (_use.IsPending()) co_return co_await _use.JoinAsync();
    // The log could never be sent with a whole book in it.
    MonitorCoupon("UseCouponAsync :: Code: " + StringUtils::Cut(request.Code, GetMaxLength()));
    if (!IsCouponCodeValid(request.Code) || !GiftRequests::Send(request)) co_return std::nullopt;
    // GiftRequests::Send has already taken care of the sending, so the function given here has
    // nothing to do and only the waiting is left.
    co_return co_await _use.RequestAsync(_settings->timeOutMs, [] {});
}

void CouponServiceClient::HandleUseCouponResponse(const std::optional<UseCouponResponse>& response) {
    // The gift is offered anew later.
    if (!response) return _use.Complete(std::nullopt);
    const bool isSuccess = response->Result == EUseCouponResult::Success;
    // An answer that GiftRequests doesn't accept ends here: it pays nothing and doesn't complete
    // the pending request.
    if (!GiftRequests::TakeAnswer(UseCouponResponse::PacketId, isSuccess)) return;
    if (isSuccess) {
        MonitorCoupon(fmt::format("HandleUseCouponResponse :: Result: Success // Reward Count: {}", response->Rewards.size()));
        const Rewards rewards = RewardManager::NewRewardsFrom(response->Rewards);
        rewards.RewardTo(*UserClient::GetLocal());
        GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
        // Must follow RewardTo, so that the saved state contains the rewards.
        CloudSaveServiceClient::GetInstance().SaveReplica();
    } else {
        MonitorCoupon(fmt::format("HandleUseCouponResponse :: Result: {}", EnumName(response->Result)));
    }
    // Refusals get here too, so the caller learns the server's reason from Result.
    _use.Complete(response);
}
