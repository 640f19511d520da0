/*
 * Builds quests from the settings and is the way by which they are cleared. Until Initialize has
 * been given QuestSettings, it makes no quests at all. Clearing asks the quest whether it may and
 * leaves the payment to it; a batch goes over its list repeatedly, since one clearing can make
 * another possible.
 */
#include "content/quests/QuestContent.h"

#include "content/quests/Quest.h"
#include "framework/LocalizedTextKey.h"

void QuestContent::Initialize(const ContentSettings& settings) { _settings = dynamic_cast<const QuestSettings*>(&settings); }

std::vector<std::shared_ptr<Quest>> QuestContent::GetQuestAll(UserClient& user) const {
    std::vector<std::shared_ptr<Quest>> quests;
    if (!_settings) return quests;
    // The size before the push is the id, so the ids run 0, 1, 2 in the order of the data.
    for (const QuestData& data : _settings->GetQuests()) quests.push_back(std::make_shared<Quest>(static_cast<uint32_t>(quests.size()), data, user));
    return quests;
}

std::shared_ptr<Quest> QuestContent::CreateGuideQuest(int32_t guideQuestId, UserClient& user) const {
    // The id counts from 1 and the list from 0: with 5 guide quests, 1 takes entry 0, 5 takes
    // entry 4, and 0 or 6 give none.
    if (!_settings || guideQuestId <= 0 || guideQuestId > std::ssize(_settings->GetGuideQuests())) return nullptr;
    const uint32_t id = static_cast<uint32_t>(guideQuestId - 1);
    return std::make_shared<Quest>(id, _settings->GetGuideQuests()[id], user);
}

std::optional<Rewards> QuestContent::ClearQuest(Quest& quest) const {
    if (!quest.CanClear()) return std::nullopt;
    return quest.PayAndClear();
}

Rewards QuestContent::ForceClearQuest(Quest& quest) const { return quest.PayAndClear(); }

TryResult QuestContent::ClearQuests(const std::vector<Quest*>& quests, Rewards& rewards) const {
    size_t cleared = 0;
    // What counts cleared quests may be ready only now, though it comes first.
    for (size_t round = 0, before = 1; round < quests.size() && cleared != before; ++round) {
        // Another round follows only if this one cleared something. If the first clears 3 and the
        // second the one that counts them, the third clears none and ends it. The limit on rounds
        // stops repeatable quests from keeping it going forever.
        before = cleared;
        for (Quest* quest : quests) {
            const std::optional<Rewards> paid = ClearQuest(*quest);
            if (!paid) continue;
            ++cleared;
            rewards.MergeRewards(*paid);
        }
    }
    return cleared > 0 ? TryResult::Done() : TryResult::Refused(LocalizedTextKey::Quest_ClearFailed);
}
