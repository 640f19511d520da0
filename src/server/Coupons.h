#pragma once

#include "records/protocol/CouponMessages.h"
#include "server/ServiceSettings.h"

class Database;
class RequestHandlers;

/// Codes that bring something, once for each player or once for all of them together. Like an opened mail, a used one is
/// settled when the player's state is saved the next time. Until then he may repeat it on a new line, and nobody else.
class Coupons {
public:
    /// Throws for gifts whose times nobody can read.
    Coupons(Database& database, const GiftRules& gifts);

    void Serve(RequestHandlers& requests);

    void Settle(const std::string& uid);
    void LetRepeatUnsettled(const std::string& uid);

private:
    UseCouponResponse Use(const std::string& uid, const std::string& code);
    /// The uses of his that aren't settled.
    void Change(const std::string& uid, int64_t use);

    Database& _database;
    const GiftRules& _gifts;
};
