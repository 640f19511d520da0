#pragma once

#include <memory>
#include <vector>

class IReward;

/// Shows what a player had earned before a day, week or month was over, and is given now that it begins anew. All of one
/// moment is shown together, and to whoever is only on his way into the game, once he is there.
void ShowRewardsNotTaken(std::vector<std::shared_ptr<const IReward>> rewards);
