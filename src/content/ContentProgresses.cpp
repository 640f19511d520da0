/*
 * Puts a player's progress together from one piece per feature, each tied to the part of the
 * records it works on. The order matters: quests come after passes and boosters.
 */
#include "content/ContentProgresses.h"

#include "content/bonus/BonusRewardContent.h"
#include "content/boosters/BoosterProgresses.h"
#include "content/daily/DailyRewardProgresses.h"
#include "content/offline/OfflineRewardProgresses.h"
#include "content/pass/PassProgresses.h"
#include "content/quests/QuestProgresses.h"
#include "content/roulette/RouletteProgresses.h"

#include <functional>

using Contents = NewModels::ContentProgresses;

ContentProgresses::ContentProgresses(UserClient& user) {
    Add<PassProgresses>(&Contents::passes, user);
    Add<BoosterProgresses>(&Contents::boosters, user);
    // They count what the others do.
    Add<QuestProgresses>(&Contents::quests, user);
    Add<DailyRewardProgresses>(&Contents::dailyRewards, user);
    Add<OfflineRewardProgresses>(&Contents::offlineRewards, user);
    // std::identity returns what it is given, so this piece and the next get the whole record
    // instead of one member.
    Add<RouletteProgresses>(std::identity(), user);
    Add<BonusRewardProgresses>(std::identity(), user);
}
