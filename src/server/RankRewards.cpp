/*
 * Keeps each player's best progress towards each shared goal in one table and answers the requests
 * that read and raise it. No total is stored: it is added up from the rows whenever somebody asks
 * or a period ends. Closing a period reads the total and the uids, sends the mails and only then
 * deletes the rows, since these are both the sum and the list of who is paid.
 */
#include "server/RankRewards.h"

#include "records/protocol/RankMessages.h"
#include "server/Database.h"
#include "server/Gifts.h"
#include "server/Mails.h"
#include "server/Periods.h"
#include "server/RequestHandlers.h"
#include "server/ServiceSettings.h"

#include <fmt/format.h>

#include <algorithm>

static constexpr size_t MostElements = FlexibleNumberGlobalSettings::MaxLength;
static constexpr int64_t PerElement = FlexibleNumberGlobalSettings::MaxPerElement;

static FlexibleNumber ToNumber(int64_t highestIndex, int64_t score) {
    FlexibleNumber number;
    number.SetShortNotationValues(static_cast<int32_t>(highestIndex), score);
    return number;
}

/// As exact as scores are.
static FlexibleNumber GetPart(const FlexibleNumber& number, double share) {
    int32_t index = number.highestIndex;
    // The value counts in units of the element below the index, or of element 0 when the index is
    // 0. A share can make it too small for its index, so the loop goes down: 0.25 at index 2
    // becomes 0.25 * PerElement at index 1. From 1 to 0 the unit stays the same, hence the factor
    // 1.
    double value = static_cast<double>(number.GetShortNotationValues()) * share;
    while (index > 0 && value < PerElement) value *= --index > 0 ? PerElement : 1;
    return ToNumber(index, static_cast<int64_t>(value));
}

RankRewards::RankRewards(Database& database, const RankRules& rules, bool hasHelp) : _database(database), _rules(rules), _hasHelp(hasHelp) {
    // INSERT OR REPLACE needs this primary key to overwrite a player's row instead of adding a
    // second one.
    _database.MakeTable("rankRewards (id INTEGER NOT NULL, uid TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, "
                        "highestIndex INTEGER NOT NULL, score INTEGER NOT NULL, PRIMARY KEY (id, uid))");
}

void RankRewards::Serve(RequestHandlers& requests) {
    // The client can't skip what it doesn't know.
    requests.Add<FetchRankRewardProgressRequest>(
        [this](Session& session, const FetchRankRewardProgressRequest&) {
            FetchRankRewardProgressResponse response;
            for (const RankRewardProcessorData& data : _rules.rankRewardProcessors) {
                response.Progresses.push_back({static_cast<uint8_t>(data.id), GetTotal(data, Periods::GetElapsedShare(data.rewardInterval))});
            }
            session.Send(response);
        },
        RequestHandlers::Send(FetchRankRewardProgressResponse{}));
    requests.Add<AddRankRewardProgressRequest>([this](Session& session, const AddRankRewardProgressRequest& request) {
        // An id that isn't in the rules stores nothing but is still answered.
        const bool isKnown = std::ranges::find(_rules.rankRewardProcessors, request.Id, &RankRewardProcessorData::id) != _rules.rankRewardProcessors.end();
        FlexibleNumber best;
        _database.Run("SELECT highestIndex, score FROM rankRewards WHERE id = ? AND uid = ?", {int64_t(request.Id), session.GetUid()},
                      [&](const Database::Row& row) { best = ToNumber(row.GetInt(0), row.GetInt(1)); });
        // With 100 stored, a report of 80 changes nothing and one of 150 takes its place; the two
        // are never added.
        if (isKnown && request.HighestProgress > best) {
            _database.Run("INSERT OR REPLACE INTO rankRewards (id, uid, highestIndex, score) VALUES (?, ?, ?, ?)",
                          {int64_t(request.Id), session.GetUid(), int64_t(request.HighestProgress.highestIndex), request.HighestProgress.GetShortNotationValues()});
        }
        session.Send(AddRankRewardProgressResponse{});
    });
}

FlexibleNumber RankRewards::GetTotal(const RankRewardProcessorData& data, double helpShare) const {
    std::array<int64_t, MostElements> sums{};
    const auto add = [&](const FlexibleNumber& number) {
        // No carrying yet: the wide sums have room for what an int16_t element couldn't hold.
        for (size_t i = 0; i < MostElements; ++i) sums[i] += number.values[i];
    };
    _database.Run("SELECT highestIndex, score FROM rankRewards WHERE id = ?", {int64_t(data.id)},
                  [&](const Database::Row& row) { add(ToNumber(row.GetInt(0), row.GetInt(1))); });
    // The share grows with the period and is 1.0 when it closes. Without rewards there is no last
    // goal to take a part of.
    if (_hasHelp && !data.rewards.empty()) add(GetPart(data.rewards.back().goal, helpShare));

    std::array<int16_t, MostElements> elements{};
    int64_t carry = 0;
    for (size_t i = 0; i < MostElements; ++i) {
        // A sum of 2 * PerElement + 5 leaves 5 here and carries 2 into the next element.
        const int64_t sum = sums[i] + carry;
        elements[i] = static_cast<int16_t>(sum % PerElement);
        carry = sum / PerElement;
    }
    // What is left over has no element to go to, so the total stops at the largest number instead
    // of wrapping round to a small one.
    if (carry > 0) elements.fill(PerElement - 1);
    return FlexibleNumber(elements);
}

void RankRewards::ClosePeriods(Periods& periods, Mails& mails) {
    for (const RankRewardProcessorData& data : _rules.rankRewardProcessors) {
        if (!periods.TakeEnd(fmt::format("goals {}", data.id), data.rewardInterval)) continue;
        const FlexibleNumber total = GetTotal(data, 1.0);
        std::vector<std::string> uids;
        _database.Run("SELECT uid FROM rankRewards WHERE id = ?", {int64_t(data.id)}, [&](const Database::Row& row) { uids.push_back(row.GetText(0)); });
        for (const RankReward& reward : data.rewards) {
            if (total < reward.goal) continue;
            Post post = Gifts::ToPost(reward.rewardPost);
            post.Rewards = Gifts::ToRewards(reward.rewards);
            // Each goal that was reached sends a mail of its own, so whoever took part may get
            // several.
            for (const std::string& uid : uids) mails.SendNew(uid, post);
        }
        _database.Run("DELETE FROM rankRewards WHERE id = ?", {int64_t(data.id)});
    }
}
