/*
 * Judges a coupon code by its length alone, and builds the text key for a result.
 */
#include "net/services/CouponService.h"

#include "records/values/StringUtils.h"

#include <fmt/format.h>

bool CouponService::IsCouponCodeValid(std::string_view code) const { return !code.empty() && StringUtils::GetUtf16Length(code) <= GetMaxLength(); }

std::string CouponService::GetUseCouponResultTextKey(EUseCouponResult result) { return fmt::format("{}_{}", UseCouponResultPrefix, EnumName(result)); }
