#pragma once

#include "net/PendingRequest.h"
#include "net/services/CouponService.h"

/// Turns codes into what they bring. That is paid when the server says so, whoever still waits for it.
class CouponServiceClient final : public GamerServiceClientT<CouponServiceClient, CouponService, CouponSettingsSo> {
public:
    void Activate() override;

    /// Gives no response for what can't be a code, and when the server can't be asked or doesn't answer in time.
    Task<std::optional<UseCouponResponse>> UseCouponAsync(UseCouponRequest request);

private:
    void HandleUseCouponResponse(const std::optional<UseCouponResponse>& response);

    PendingRequest<UseCouponResponse> _use;
};
