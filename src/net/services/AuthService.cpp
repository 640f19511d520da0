/*
 * Lists the nickname settings for a field visitor, and answers from them whether a nickname fits
 * the pattern.
 */
#include "net/services/AuthService.h"

#include "records/values/StringUtils.h"

#include <fmt/format.h>

void AuthSettings::Fields(FieldVisitor& fields) {
    GamerServiceSettings::Fields(fields);
    fields("nicknameRegExpPattern", nicknameRegExpPattern)("nicknameMinLen", nicknameMinLen)("nicknameMaxLen", nicknameMaxLen);
    fields("setNicknameTimeOutMs", setNicknameTimeOutMs);
}

// The popup is listed here and not in AuthSettings, so AuthService, which holds only those
// settings, doesn't see it.
void AuthSettingsSo::Fields(FieldVisitor& fields) {
    GamerServiceSettingsTSo::Fields(fields);
    fields("nicknamePopupSpawn", _nicknamePopupSpawn);
}

bool AuthService::IsNicknameMatchedRegExp(std::string_view nickname) const {
    return StringUtils::IsMatchedRegularExpressions(nickname, _settings->nicknameRegExpPattern);
}

std::string AuthService::GetSetNicknameResultTextKey(ESetNicknameResult result) { return fmt::format("{}_{}", SetNicknameResultPrefix, EnumName(result)); }
