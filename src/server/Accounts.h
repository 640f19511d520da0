#pragma once

#include <string>
#include <string_view>

class Database;

/// The players whom the server knows. A guest is one too, but only for as long as he is connected.
class Accounts {
public:
    explicit Accounts(Database& database);

    /// The uid that a token proves; empty for one that proves nothing.
    static std::string GetUid(std::string_view idToken);

    /// Makes the account if it is new. False for a player who is banned.
    bool Open(const std::string& uid);
    std::string OpenForGuest();
    static bool IsGuest(std::string_view uid);
    void Close(const std::string& uid);

    std::string GetNickname(const std::string& uid) const;
    /// Empty when nobody has this name.
    std::string FindUid(const std::string& nickname) const;
    /// False when somebody else has it.
    bool SetNickname(const std::string& uid, const std::string& nickname);

private:
    Database& _database;
    int _guests = 0;
};
