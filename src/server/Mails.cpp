/*
 * Keeps mails as rows that go from New to Opened to Settled. Every way of sending ends in Send,
 * which stores one row for each player and id, so the choice of the id decides whether a post can
 * come again. Open marks mails, Settle makes that final and ForgetUnsettled turns it back.
 * Fetching, opening and deleting reach the rows through the handlers that Serve registers.
 */
#include "server/Mails.h"

#include "engine/core/JsonFields.h"
#include "records/values/TimeUtils.h"
#include "server/Database.h"
#include "server/Gifts.h"
#include "server/RequestHandlers.h"

#include <fmt/format.h>

#include <set>

namespace {

// The values are stored in openState, whose default of 0 must remain New.
enum EOpenState : int64_t { New, Opened, Settled };

struct StoredRewards {
    std::vector<Reward> rewards;

    void Fields(FieldVisitor& fields) { fields("rewards", rewards); }
};

}

// A deleted mail stays as a row until it has expired: it says that this player has had it.
Mails::Mails(Database& database, const GiftRules& gifts) : _database(database), _gifts(gifts) {
    // The key of uid and id is what lets Send notice a mail that the player has had. Expirations
    // are compared as text in the queries below, so their format must sort as the times do.
    _database.MakeTable("mails (uid TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, id TEXT NOT NULL, title TEXT, message TEXT, "
                        "expiration TEXT NOT NULL, rewards TEXT NOT NULL, openState INTEGER NOT NULL DEFAULT 0, isDeleted INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (uid, id))");
    // The posts that were sent to everybody.
    _database.MakeTable("doneForAll (name TEXT PRIMARY KEY)");
    // The results are dropped: the conversions run only to throw now, rather than when a post is
    // due, if a time can't be read.
    for (const SerializablePost& post : gifts.initialPosts) Gifts::ToPost(post);
    for (const SerializableScheduledPost& post : gifts.scheduledPosts) {
        Gifts::ToPost(post);
        Gifts::ToSeconds(post.scheduleTimeSpan);
    }
}

void Mails::Serve(RequestHandlers& requests) {
    requests.Add<FetchPostRequest>(
        [this](Session& session, const FetchPostRequest&) {
            // Has to come before GetBox, or posts that fall due now would be missing from this
            // answer.
            if (onFetch) onFetch();
            session.Send(FetchPostResponse{EFetchPostResult::Success, GetBox(session.GetUid())});
        },
        RequestHandlers::Send(FetchPostResponse{EFetchPostResult::Fail, {}}));
    requests.Add<OpenPostRequest>(
        [this](Session& session, const OpenPostRequest& request) {
            std::vector<std::string> opened = Open(session.GetUid(), request.ReceivedPostIds);
            // Braces are evaluated from left to right, so the list is tested before it is moved
            // away.
            session.Send(OpenPostResponse{!opened.empty(), std::move(opened)});
        },
        RequestHandlers::Close);
    requests.Add<DeletePostRequest>(
        [this](Session& session, const DeletePostRequest&) {
            // Unopened mails stay. The others are only hidden, so that ForgetUnsettled can bring
            // back one that was opened but never settled.
            _database.Run("UPDATE mails SET isDeleted = 1 WHERE uid = ? AND openState != ?", {session.GetUid(), New});
            session.Send(DeletePostResponse{true});
        },
        RequestHandlers::Send(DeletePostResponse{}));
}

// ---- sending

bool Mails::Send(const std::string& uid, const Post& post) {
    // A row with the same uid and id makes this do nothing, and no change is counted. That holds
    // for a deleted mail too, as its row is still there.
    _database.Run("INSERT OR IGNORE INTO mails (uid, id, title, message, expiration, rewards) VALUES (?, ?, ?, ?, ?, ?)",
                  {uid, post.ReceivedPostId, post.Title, post.Message, TimeUtils::ToStringYMDHMSFrom(post.ExpirationTime), ToJson(StoredRewards{post.Rewards})});
    return _database.GetChanges() > 0;
}

void Mails::SendNew(const std::string& uid, Post post) {
    const std::string name = post.ReceivedPostId;
    int64_t number = 0;
    // Only a first guess at a free number: with 41 as the highest rowid, "mail 42" is tried, and
    // while Send finds the id taken, the next number follows.
    _database.Run("SELECT MAX(rowid) FROM mails", {}, [&](const Database::Row& row) { number = row.GetInt(0); });
    // In a store that was put together anew, the numbers of the rows say nothing about those of the mails.
    do post.ReceivedPostId = fmt::format("{} {}", name, ++number);
    while (!Send(uid, post));
}

void Mails::SendInitialPosts(const std::string& uid) {
    // The ids are those of the rules, so a second call sends nothing that he still has a row for.
    for (const SerializablePost& post : _gifts.initialPosts) Send(uid, Gifts::ToPost(post));
}

void Mails::SendScheduledPosts(const std::string& uid) {
    for (const Post& post : GetDuePosts()) Send(uid, post);
}

std::vector<Post> Mails::GetDuePosts() const {
    std::vector<Post> posts;
    const DateTime now = TimeUtils::Now();
    for (const SerializableScheduledPost& scheduled : _gifts.scheduledPosts) {
        // Counted from the start of today: a span of "9:00" makes the post due from nine o'clock
        // until the day ends.
        const DateTime due = now.GetDate().AddSeconds(Gifts::ToSeconds(scheduled.scheduleTimeSpan));
        if (scheduled.scheduleType != EPostScheduleType::Daily || now < due) continue;
        posts.push_back(Gifts::ToPost(scheduled));
        // The day in the id lets a daily post come again tomorrow, but not twice today.
        posts.back().ReceivedPostId += " " + TimeUtils::ToStringYMDFrom(now);
    }
    return posts;
}

void Mails::SendScheduledPosts() {
    for (const Post& post : GetDuePosts()) {
        // Who comes later gets it by himself.
        if (!IsFirst(post.ReceivedPostId)) continue;
        // The uids are collected first, so that no mail is inserted while the query is still
        // giving rows.
        std::vector<std::string> uids;
        _database.Run("SELECT uid FROM accounts", {}, [&](const Database::Row& row) { uids.push_back(row.GetText(0)); });
        for (const std::string& uid : uids) Send(uid, post);
    }
}

void Mails::DeleteOldMails() {
    static constexpr int64_t MostAtOnce = 500;
    const std::string today = TimeUtils::ToStringYMDFrom(TimeUtils::Now());
    // Known in memory only, so a restarted server looks again.
    if (_cleanedDay == today) return;
    // Those that nobody has opened stay for a month: the clock may only have been put ahead for a while.
    const auto before = [](int64_t daysAgo) { return TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now().AddDays(-daysAgo)); };
    // Settled mails go a day after they expired, those in any other state after thirty.
    _database.Run("DELETE FROM mails WHERE rowid IN (SELECT rowid FROM mails WHERE expiration < ? AND (openState = ? OR expiration < ?) LIMIT ?)",
                  {before(1), Settled, before(30), MostAtOnce});
    // Fewer than 500 means that none are left. With 1200 old mails, three calls delete 500, 500
    // and 200, and the third ends the work for today.
    if (_database.GetChanges() < MostAtOnce) _cleanedDay = today;
}

bool Mails::IsFirst(const std::string& name) {
    // Asks and notes in one step: the insert changes a row only if the name wasn't there.
    _database.Run("INSERT OR IGNORE INTO doneForAll (name) VALUES (?)", {name});
    return _database.GetChanges() > 0;
}

// ---- the box

std::vector<Post> Mails::GetBox(const std::string& uid) const {
    std::vector<Post> posts;
    // The order of the rows puts the oldest mail first. Expired ones are left out even while their
    // rows remain.
    _database.Run("SELECT id, title, message, expiration, rewards, openState FROM mails WHERE uid = ? AND isDeleted = 0 AND expiration >= ? ORDER BY rowid",
                  {uid, TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now())}, [&](const Database::Row& row) {
                      StoredRewards stored;
                      FromJson(row.GetText(4), stored);
                      posts.push_back({row.GetText(0), row.GetText(1), row.GetText(2), TimeUtils::ToDateTimeFrom(row.GetText(3)), row.GetInt(5) != New, std::move(stored.rewards)});
                  });
    return posts;
}

std::vector<std::string> Mails::Open(const std::string& uid, const std::vector<std::string>& ids) {
    // However many he asks for, there are no more than these.
    std::set<std::string> unopened;
    _database.Run("SELECT id FROM mails WHERE uid = ? AND openState = ? AND expiration >= ?", {uid, New, TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now())},
                  [&](const Database::Row& row) { unopened.insert(row.GetText(0)); });
    std::vector<std::string> opened;
    for (const std::string& id : ids) {
        // Erasing is both the check and the guard against repeats: for "a", "a", "b" with only "a"
        // unopened, the result is a single "a".
        if (unopened.erase(id) == 0) continue;
        _database.Run("UPDATE mails SET openState = ? WHERE uid = ? AND id = ?", {Opened, uid, id});
        opened.push_back(id);
    }
    return opened;
}

// Touches only what is Opened; mails that are still New can be opened later.
void Mails::Settle(const std::string& uid) { _database.Run("UPDATE mails SET openState = ? WHERE uid = ? AND openState = ?", {Settled, uid, Opened}); }

void Mails::ForgetUnsettled(const std::string& uid) {
    // Clears isDeleted as well, since a player may have deleted the mail after opening it.
    _database.Run("UPDATE mails SET openState = ?, isDeleted = 0 WHERE uid = ? AND openState = ?", {New, uid, Opened});
}
