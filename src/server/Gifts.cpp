/*
 * Converts what authors wrote into the records that players get, and parses their spans of time.
 * ToPost relies on ToSeconds and passes on its ReadError.
 */
#include "server/Gifts.h"

#include "records/values/TimeUtils.h"

#include <fmt/format.h>

#include <cstdio>

namespace Gifts {

std::vector<Reward> ToRewards(const std::vector<SerializableReward>& rewards) {
    std::vector<Reward> result;
    for (const SerializableReward& reward : rewards) result.push_back({reward.id, reward.amount});
    return result;
}

Post ToPost(const SerializablePost& post) {
    Post result{post.id, post.title, post.message, TimeUtils::MaxTime, false, ToRewards(post.rewards)};
    if (!post.expirationTime.empty()) result.ExpirationTime = TimeUtils::ToDateTimeFrom(post.expirationTime);
    // With both a date and a span, the earlier end counts; with neither, MaxTime stays.
    if (!post.expirationTimeSpan.empty()) result.ExpirationTime = std::min(result.ExpirationTime, TimeUtils::Now().AddSeconds(ToSeconds(post.expirationTimeSpan)));
    return result;
}

double ToSeconds(std::string_view span) {
    const std::string text(span);
    int days = 0, hours = 0, minutes = 0, seconds = 0;
    char rest = 0;
    // The last %c catches anything behind the span, so "9:00x" is refused. "7.12:30:00" gives
    // 649800 seconds.
    if (std::sscanf(text.c_str(), "%d.%d:%d:%d%c", &days, &hours, &minutes, &seconds, &rest) != 4) {
        // A failed first try may have filled some of these: "9:00" leaves 9 in days, which would
        // add nine days to its 32400 seconds.
        days = seconds = 0;
        const int parts = std::sscanf(text.c_str(), "%d:%d:%d%c", &hours, &minutes, &seconds, &rest);
        const bool isShort = parts == 2 && std::sscanf(text.c_str(), "%d:%d%c", &hours, &minutes, &rest) == 2;
        if (parts != 3 && !isShort) throw ReadError(fmt::format("\"{}\" is no span of time", span));
    }
    return days * 86400.0 + hours * 3600.0 + minutes * 60.0 + seconds;
}

}
