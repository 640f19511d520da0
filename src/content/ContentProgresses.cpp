#include "content/ContentProgresses.h"

#include "content/bonus/BonusRewardContent.h"
#include "content/boosters/Boosters.h"
#include "content/daily/DailyRewardProgresses.h"
#include "content/offline/OfflineRewardProgresses.h"
#include "content/quests/QuestProgresses.h"

#include <functional>
class Wheel {
public:
    explicit Wheel(UserClient&) {}
    void LoadPersistentDataNew(const NewModels::ContentProgresses&) {}
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::ContentProgresses&) const {}
};
ContentProgresses::ContentProgresses(UserClient& user) {
    Add<BoosterProgresses>(&NewModels::ContentProgresses::boosters, user);
    Add<QuestProgresses>(&NewModels::ContentProgresses::quests, user);
    Add<DailyRewardProgresses>(&NewModels::ContentProgresses::dailyRewards, user);
    Add<OfflineRewardProgresses>(&NewModels::ContentProgresses::offlineRewards, user);
    Add<Wheel>(std::identity(), user);
    Add<BonusRewardProgresses>(std::identity(), user);
}
