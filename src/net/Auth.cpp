/*
 * Takes over what sign-ins and token refreshes bring.
 */
#include "net/Auth.h"

#include "records/values/TimeUtils.h"

void Auth::OnSignIn(const AuthResult& result) {
    _lastIdTokenReceivedTime = TimeUtils::Now();
    _isAuthenticated = result.Success;
    if (!result.Success) return;
    _uid = result.Uid;
    _idToken = result.IdToken;
}

void Auth::OnIdTokenRefreshed(const std::string& idToken) {
    // After a failed sign-in a late refresh changes neither the token nor its time.
    if (!_isAuthenticated) return;
    _idToken = idToken;
    _lastIdTokenReceivedTime = TimeUtils::Now();
}
