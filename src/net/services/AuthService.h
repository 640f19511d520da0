#pragma once

#include "framework/entities/EntitySpawn.h"
#include "net/services/GamerService.h"
#include "records/protocol/NicknameMessages.h"

struct AuthSettings : GamerServiceSettings {
    /// May match anywhere in a nickname, unless it says where.
    std::string nicknameRegExpPattern;
    int32_t nicknameMinLen = 0;
    int32_t nicknameMaxLen = 0;
    int32_t setNicknameTimeOutMs = 0;

    void Fields(FieldVisitor& fields) override;
};

class AuthSettingsSo final : public GamerServiceSettingsTSo<AuthSettings> {
public:
    const EntitySpawn& GetNicknamePopupSpawn() const { return _nicknamePopupSpawn; }

    void Fields(FieldVisitor& fields) override;

private:
    EntitySpawn _nicknamePopupSpawn;
};

/// What can be said about nicknames without asking the server.
class AuthService : public GamerServiceT<AuthService, AuthSettings> {
public:
    static constexpr std::string_view SetNicknameResultPrefix = "Auth_SetNicknameResult";

    /// In UTF-16 units.
    int32_t GetMinNicknameLen() const { return _settings->nicknameMinLen; }
    int32_t GetMaxNicknameLen() const { return _settings->nicknameMaxLen; }
    bool IsNicknameMatchedRegExp(std::string_view nickname) const;

    /// "Auth_SetNicknameResult_AlreadyExist"
    static std::string GetSetNicknameResultTextKey(ESetNicknameResult result);
};
