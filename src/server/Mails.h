#pragma once

#include "records/protocol/PostMessages.h"
#include "server/ServiceSettings.h"

class Database;
class RequestHandlers;

/// The players' mail. One that is opened is settled when the player's state is saved the next time; if he comes back
/// without that, he may never have got what was in it, and it is new again.
class Mails {
public:
    /// Throws for gifts whose times nobody can read.
    Mails(Database& database, const GiftRules& gifts);

    void Serve(RequestHandlers& requests);
    /// Called before a player gets his box: what is due by now belongs into it.
    std::function<void()> onFetch;

    /// Under an id that no other mail of his has.
    void SendNew(const std::string& uid, Post post);
    void SendInitialPosts(const std::string& uid);
    /// Today's to him, if he hasn't got it yet.
    void SendScheduledPosts(const std::string& uid);
    /// Today's to everybody, once.
    void SendScheduledPosts();
    /// A few at a time, so that nobody waits long: the others go with the next calls.
    void DeleteOldMails();

    void Settle(const std::string& uid);
    void ForgetUnsettled(const std::string& uid);

private:
    /// False when he has had it before.
    bool Send(const std::string& uid, const Post& post);
    std::vector<Post> GetDuePosts() const;
    /// True once for each name.
    bool IsFirst(const std::string& name);

    std::vector<Post> GetBox(const std::string& uid) const;
    std::vector<std::string> Open(const std::string& uid, const std::vector<std::string>& ids);

    Database& _database;
    const GiftRules& _gifts;
    /// On which all old mails were deleted last.
    std::string _cleanedDay;
};
