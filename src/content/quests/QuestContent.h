#pragma once

#include "content/IContent.h"
#include "framework/ui/TryResult.h"
#include "progression/rewards/Rewards.h"

#include <memory>
#include <optional>
#include <vector>

class Quest;
class QuestSettings;
class UserClient;

/// Makes the player's quests, and clears them:
///
///     if (const std::optional<Rewards> rewards = quests.ClearQuest(quest)) GameUi::Get().OpenRewardPopup(rewards->GetShownRewards());
class QuestContent final : public IContent {
public:
    void Initialize(const ContentSettings& settings) override;

    /// New ones, each at the place of its id.
    std::vector<std::shared_ptr<Quest>> GetQuestAll(UserClient& user) const;
    /// A new one, counted from 1; none before the first and after the last.
    std::shared_ptr<Quest> CreateGuideQuest(int32_t guideQuestId, UserClient& user) const;

    /// Gives its rewards, and tells which; none, and nothing happens, when it can't be cleared.
    std::optional<Rewards> ClearQuest(Quest& quest) const;
    /// Whether it was reached or not, for trying things out.
    Rewards ForceClearQuest(Quest& quest) const;
    /// As many as can be; their rewards come together. Refused when there is none.
    TryResult ClearQuests(const std::vector<Quest*>& quests, Rewards& rewards) const;

private:
    const QuestSettings* _settings = nullptr;
};
