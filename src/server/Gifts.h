#pragma once

#include "records/protocol/PostMessages.h"

#include <string_view>

/// Turns what authors wrote into what players get.
namespace Gifts {

std::vector<Reward> ToRewards(const std::vector<SerializableReward>& rewards);
/// As it is when it is sent now.
Post ToPost(const SerializablePost& post);
/// In seconds, of "7.12:30:00" and shorter forms such as "9:00". Throws ReadError for what is no span.
double ToSeconds(std::string_view span);

}
