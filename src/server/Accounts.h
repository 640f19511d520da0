#pragma once

#include <string>
#include <string_view>

class Database;

/// The players whom the server knows. A guest is one too, but only for as long as he is connected.
class Accounts {
public:
    explicit Accounts(Database& database);

    /// The uid that a token proves; empty for one that proves nothing. Uids are no secret: the first key that comes with
    /// one is kept, and from then on nobody is let in without it.
    std::string GetUid(std::string_view idToken);
    /// For somebody who has lost his: the next one counts. False when there is none.
    bool ForgetKey(const std::string& uid);

    /// True when the account is new.
    bool Add(const std::string& uid);
    /// With its key, and with all that belongs to it.
    void Remove(const std::string& uid);
    void SetBanned(const std::string& uid, bool isBanned);
    bool IsBanned(const std::string& uid) const;
    std::string OpenForGuest();
    static bool IsGuest(std::string_view uid);
    /// Whose uid begins like this. What belongs to an account goes with it.
    void CloseAll(std::string_view prefix);

    std::string GetNickname(const std::string& uid) const;
    /// Empty when nobody has this name.
    std::string FindUid(const std::string& nickname) const;
    /// False when somebody else has it.
    bool SetNickname(const std::string& uid, const std::string& nickname);

private:
    bool IsKeyRight(const std::string& uid, const std::string& key);

    Database& _database;
    int _guests = 0;
};
