#pragma once

#include "net/services/FeatureSettings.h"
#include "net/services/GamerService.h"
#include "records/protocol/CouponMessages.h"

class CouponSettingsSo final : public GamerServiceSettingsTSo<CouponSettings> {};

/// What can be said about coupons without asking the server.
class CouponService : public GamerServiceT<CouponService, CouponSettings> {
public:
    static constexpr std::string_view UseCouponResultPrefix = "Coupon_UseCouponResult";

    /// In UTF-16 units.
    int32_t GetMaxLength() const { return _settings->maxLength; }
    bool IsCouponCodeValid(std::string_view code) const;
    /// "Coupon_UseCouponResult_Expired"
    static std::string GetUseCouponResultTextKey(EUseCouponResult result);
};
