#pragma once

#include "engine/core/Lifetime.h"
#include "net/Auth.h"
#include "net/services/Chats.h"

/// The player as the connection and the services know him. What he owns is added by those above.
class User : public Lifetime {
public:
    Auth& GetAuth() { return _auth; }
    const Auth& GetAuth() const { return _auth; }
    Chats& GetChats() { return _chats; }

    virtual void Activate() {}

private:
    Auth _auth;
    Chats _chats;
};
