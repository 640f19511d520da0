/*
 * Checks coupon codes and remembers who has used which. Use records a use as unsettled and returns
 * the rewards; later Settle makes it final, or LetRepeatUnsettled opens it to the same player
 * again.
 */
#include "server/Coupons.h"

#include "records/values/TimeUtils.h"
#include "server/Database.h"
#include "server/Gifts.h"
#include "server/RequestHandlers.h"

#include <algorithm>

namespace {

/// Of a use. One that may be repeated was never saved with its player: he may not have got what it brings, but the coupon
/// stays his.
namespace EUse {
// These numbers are stored in isSettled, so their order must stay. Unsettled has to be 0, the
// column's default, because Use inserts without naming a state.
enum : int64_t { Unsettled, Settled, Repeatable };
}

}

static bool IsExpired(const SerializableCoupon& coupon) {
    return !coupon.expirationTime.empty() && TimeUtils::Now() > TimeUtils::ToDateTimeFrom(coupon.expirationTime);
}

Coupons::Coupons(Database& database, const GiftRules& gifts) : _database(database), _gifts(gifts) {
    _database.MakeTable("usedCoupons (code TEXT NOT NULL, uid TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, "
                        "isSettled INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (code, uid))");
    // The result doesn't matter: a time that can't be read throws here, at the start, and not when
    // a player uses the code.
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
    _database.Run("SELECT uid, isSettled FROM usedCoupons WHERE code = ?", {code}, [&](const Database::Row& row) {
        const bool isOwn = row.GetText(0) == uid;
        // If a single-use coupon has a Repeatable row of one player, he may use it again, while
        // anybody else finds a row that isn't his and is refused. For other types the rows of
        // others don't count.
        isUsed |= isOwn ? row.GetInt(1) != EUse::Repeatable : isForOne;
    });
    if (isUsed) return {EUseCouponResult::Used, {}};
    // REPLACE turns his own Repeatable row back into an unsettled one; a plain INSERT would fail
    // on the primary key.
    _database.Run("INSERT OR REPLACE INTO usedCoupons (code, uid) VALUES (?, ?)", {code, uid});
    return {EUseCouponResult::Success, Gifts::ToRewards(coupon->rewards)};
}

void Coupons::Settle(const std::string& uid) { Change(uid, EUse::Settled); }
void Coupons::LetRepeatUnsettled(const std::string& uid) { Change(uid, EUse::Repeatable); }

// Touches only unsettled uses, so a settled one never becomes repeatable, and a repeatable one
// isn't settled until it has been used again.
void Coupons::Change(const std::string& uid, int64_t use) {
    _database.Run("UPDATE usedCoupons SET isSettled = ? WHERE uid = ? AND isSettled = ?", {use, uid, EUse::Unsettled});
}
