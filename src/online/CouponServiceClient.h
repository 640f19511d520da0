#pragma once

#include "net/PendingRequest.h"
#include "net/services/CouponService.h"

class UserClient;

class CouponServiceClient final : public GamerServiceClientT<CouponServiceClient, CouponService, CouponSettingsSo> {
public:
    void Activate() override;
    Task<std::optional<UseCouponResponse>> UseCouponAsync(UserClient& user, std::string code);

private:
    void Handle(const std::optional<UseCouponResponse>& response);
    PendingRequest<UseCouponResponse> _use;
};
