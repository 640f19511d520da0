#include "server/RankRewards.h"

#include "records/protocol/RankMessages.h"
#include "server/Database.h"
#include "server/Gifts.h"
#include "server/Mails.h"
#include "server/Periods.h"
#include "server/RequestHandlers.h"
#include "server/ServiceSettings.h"

#include <algorithm>

static FlexibleNumber ToNumber(int64_t highestIndex, int64_t score) {
    FlexibleNumber number;
    number.SetShortNotationValues(static_cast<int32_t>(highestIndex), score);
    return number;
}

static FlexibleNumber GetTotal(Database& database, uint32_t id) {
    constexpr size_t length = FlexibleNumberGlobalSettings::MaxLength;
    constexpr int64_t perElement = FlexibleNumberGlobalSettings::MaxPerElement;
    std::array<int64_t, length> sums{};
    database.Run("SELECT highestIndex, score FROM rankRewards WHERE id = ?", {int64_t(id)}, [&](const Database::Row& row) {
        const FlexibleNumber number = ToNumber(row.GetInt(0), row.GetInt(1));
        for (size_t i = 0; i < length; ++i) sums[i] += number.values[i];
    });
    std::array<int16_t, length> elements{};
    int64_t carry = 0;
    for (size_t i = 0; i < length; ++i) {
        const int64_t sum = sums[i] + carry;
        elements[i] = static_cast<int16_t>(sum % perElement);
        carry = sum / perElement;
    }
    if (carry > 0) elements.fill(perElement - 1);
    return FlexibleNumber(elements);
}

void ServeRankRewards(RequestHandlers& requests, Database& database, const RankRules& rules) {
    database.Run("CREATE TABLE IF NOT EXISTS rankRewards (id INTEGER NOT NULL, uid TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, "
                 "highestIndex INTEGER NOT NULL, score INTEGER NOT NULL, PRIMARY KEY (id, uid))");
    // The client can't skip what it doesn't know.
    requests.Add<FetchRankRewardProgressRequest>(
        [&database, &rules](Session& session, const FetchRankRewardProgressRequest&) {
            FetchRankRewardProgressResponse response;
            for (const RankRewardProcessorData& data : rules.rankRewardProcessors) {
                response.Progresses.push_back({static_cast<uint8_t>(data.id), GetTotal(database, data.id)});
            }
            session.Send(response);
        },
        RequestHandlers::Send(FetchRankRewardProgressResponse{}));
    requests.Add<AddRankRewardProgressRequest>([&database, &rules](Session& session, const AddRankRewardProgressRequest& request) {
        const bool isKnown = std::ranges::find(rules.rankRewardProcessors, request.Id, &RankRewardProcessorData::id) != rules.rankRewardProcessors.end();
        FlexibleNumber best;
        database.Run("SELECT highestIndex, score FROM rankRewards WHERE id = ? AND uid = ?", {int64_t(request.Id), session.GetUid()},
                     [&](const Database::Row& row) { best = ToNumber(row.GetInt(0), row.GetInt(1)); });
        if (isKnown && request.HighestProgress > best) {
            database.Run("INSERT OR REPLACE INTO rankRewards (id, uid, highestIndex, score) VALUES (?, ?, ?, ?)",
                         {int64_t(request.Id), session.GetUid(), int64_t(request.HighestProgress.highestIndex), request.HighestProgress.GetShortNotationValues()});
        }
        session.Send(AddRankRewardProgressResponse{});
    });
}

static std::string GetName(const RankRewardProcessorData& data) { return "goals " + std::to_string(data.id); }

void CloseRankRewards(Database& database, const RankRules& rules, Periods& periods, Mails& mails) {
    for (const RankRewardProcessorData& data : rules.rankRewardProcessors) {
        if (!periods.TakeOver(GetName(data), data.rewardInterval)) continue;
        const FlexibleNumber total = GetTotal(database, data.id);
        std::vector<std::string> uids;
        database.Run("SELECT uid FROM rankRewards WHERE id = ?", {int64_t(data.id)}, [&](const Database::Row& row) { uids.push_back(row.GetText(0)); });
        for (const RankReward& reward : data.rewards) {
            if (total < reward.goal) continue;
            for (const std::string& uid : uids) {
                Post post = Gifts::ToPost(reward.rewardPost);
                post.Rewards = Gifts::ToRewards(reward.rewards);
                mails.SendNew(uid, std::move(post));
            }
        }
        database.Run("DELETE FROM rankRewards WHERE id = ?", {int64_t(data.id)});
    }
}

void PlayForCompany(Database& database, const RankRules& rules, const Periods& periods, int seededPlayers) {
    for (const RankRewardProcessorData& data : rules.rankRewardProcessors) {
        if (data.rewards.empty()) continue;
        const FlexibleNumber& goal = data.rewards.back().goal;
        int32_t index = goal.highestIndex;
        double value = double(goal.GetShortNotationValues()) * periods.GetShare(GetName(data), data.rewardInterval) / seededPlayers;
        if (index > 0 && value < 10000.0) value *= --index > 0 ? 10000.0 : 1.0;
        for (int i = 1; i <= seededPlayers; ++i) {
            database.Run("INSERT OR REPLACE INTO rankRewards (id, uid, highestIndex, score) VALUES (?, ?, ?, ?)", {int64_t(data.id), "seed:" + std::to_string(i), int64_t(index), int64_t(value)});
        }
    }
}
