#include "server/RankRewards.h"

#include "net/protocol/RankMessages.h"
#include "server/Database.h"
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
