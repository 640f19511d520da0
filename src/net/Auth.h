#pragma once

#include "records/values/DateTime.h"

#include <string>

/// How a sign-in ended.
struct AuthResult {
    bool Success = false;
    std::string Uid;
    std::string IdToken;
};

/// Who the player is to the outside world: the user id, the token that proves it, and the nickname.
class Auth {
public:
    bool IsAuthenticated() const { return _isAuthenticated; }
    const std::string& GetUid() const { return _uid; }
    const std::string& GetIdToken() const { return _idToken; }
    /// Also the time of the last sign-in that failed.
    DateTime GetLastIdTokenReceivedTime() const { return _lastIdTokenReceivedTime; }

    /// After a failure the earlier id and token stay.
    void OnSignIn(const AuthResult& result);
    void OnIdTokenRefreshed(const std::string& idToken);

    const std::string& GetNickname() const { return _nickname; }
    void SetNickname(const std::string& nickname) { _nickname = nickname; }
    bool HasNickname() const { return !_nickname.empty(); }

private:
    bool _isAuthenticated = false;
    std::string _uid;
    std::string _idToken;
    std::string _nickname;
    DateTime _lastIdTokenReceivedTime;
};
