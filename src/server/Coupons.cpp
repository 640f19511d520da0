#include "server/Coupons.h"

#include "records/values/TimeUtils.h"
#include "server/Database.h"
#include "server/Gifts.h"
#include "server/RequestHandlers.h"

#include <algorithm>

static bool IsExpired(const SerializableCoupon& coupon) {
    return !coupon.expirationTime.empty() && TimeUtils::Now() > TimeUtils::ToDateTimeFrom(coupon.expirationTime);
}

Coupons::Coupons(Database& database, const GiftRules& gifts) : _database(database), _gifts(gifts) {
    _database.Run("CREATE TABLE IF NOT EXISTS usedCoupons (code TEXT NOT NULL, uid TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, "
                  "isSettled INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (code, uid))");
    for (const SerializableCoupon& coupon : gifts.coupons) IsExpired(coupon);
}

void Coupons::Serve(RequestHandlers& requests) {
    requests.Add<UseCouponRequest>([this](Session& session, const UseCouponRequest& request) { session.Send(Use(session.GetUid(), request.Code)); },
                                   RequestHandlers::Close);
}

UseCouponResponse Coupons::Use(const std::string& uid, const std::string& code) {
    const auto coupon = std::ranges::find(_gifts.coupons, code, &SerializableCoupon::code);
    if (coupon == _gifts.coupons.end()) return {EUseCouponResult::Unvalid, {}};
    if (IsExpired(*coupon)) return {EUseCouponResult::Expired, {}};
    const bool isForOne = coupon->type == ECouponType::SingleUse;
    bool isUsed = false;
    _database.Run("SELECT uid FROM usedCoupons WHERE code = ?", {code}, [&](const Database::Row& row) { isUsed |= isForOne || row.GetText(0) == uid; });
    if (isUsed) return {EUseCouponResult::Used, {}};
    _database.Run("INSERT INTO usedCoupons (code, uid) VALUES (?, ?)", {code, uid});
    return {EUseCouponResult::Success, Gifts::ToRewards(coupon->rewards)};
}

void Coupons::Settle(const std::string& uid) { _database.Run("UPDATE usedCoupons SET isSettled = 1 WHERE uid = ?", {uid}); }
void Coupons::ForgetUnsettled(const std::string& uid) { _database.Run("DELETE FROM usedCoupons WHERE uid = ? AND isSettled = 0", {uid}); }
