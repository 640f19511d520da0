/*
 * Measures quests about worlds, either by entries or by a promotion that has to be cleared, and
 * words their names. The target tag picks one of three ways: a rank, all groups that share an
 * enter tag, or a single group. Watch and GetNameTextArgs both branch by IsRank and IsTagOfMany,
 * so a new kind of tag concerns both. Watch takes over what is already done and adds subscriptions
 * to _whileActive for what is still to come.
 */
#include "content/quests/WorldQuestObjectives.h"

#include "engine/core/Log.h"
#include "framework/GameTags.h"
#include "game/tree/DeathTree.h"
#include "progression/growth/Promos.h"
#include "progression/growth/PromoSettings.h"
#include "progression/hero/Hero.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageGenerator.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"

using namespace GameUtils;

bool WorldQuestObjectives::IsTagOfMany() const { return GetTargetTag() == Tags::Ticket || GetTargetTag() == Tags::Daily; }
bool WorldQuestObjectives::IsRank() const { return GetTargetTag() == Tags::Promo || GetTargetTag() == Tags::Evolution; }
WorldGroupProgress* WorldQuestObjectives::GetTargetWorldEnterGroup() const { return GetUser().GetWorldProgresses().GetWorldEnterGroup(GetTargetTag()); }

// Meant for the two rank tags only: whatever isn't Promo is searched in the DeathTree. The first
// promotion whose world matches the target id wins.
Promo* WorldQuestObjectives::FindPromo() const {
    const Promos& promos = GetTargetTag() == Tags::Promo ? GetUser().GetHero().GetPromos() : GetUser().Get<DeathTree>().GetPromos();
    for (const auto& promo : promos.GetPromoAll()) {
        if (promo->GetData().worldId == GetTargetId()) return promo.get();
    }
    return nullptr;
}

void WorldQuestObjectives::Watch() {
    if (IsRank()) {
        Promo* promo = FindPromo();
        if (!promo) return Log::Error("WorldQuestObjectives :: " + GetTargetTag() + " has no rank that is won in the world " + std::to_string(GetTargetId()));
        // A rank counts as 1 or 0, so one that was cleared before the quest began is done at once.
        SetCurrentProgress(promo->IsClear() ? 1 : 0);
        _whileActive += promo->OnPromoClearEvent.Add([this, promo] { SetCurrentProgress(promo->IsClear() ? 1 : 0); });
    } else if (IsTagOfMany()) {
        // The entries of all matching groups are summed and handed to CountDone once: groups with
        // 2, 0 and 1 entries give 3. Each later entry into one of them adds 1.
        int32_t entered = 0;
        for (WorldGroupProgress* group : GetUser().GetWorldProgresses().GetWorldEnterGroupAll()) {
            if (group->GetEnterTag() != GetTargetTag()) continue;
            entered += group->GetCurrentEnter();
            _whileActive += group->OnEnteredEvent.Add([this] { Add(1); });
        }
        CountDone(entered);
    } else {
        WorldGroupProgress* group = GetTargetWorldEnterGroup();
        // Without a group nothing is subscribed, so the quest doesn't advance.
        if (!group) return Log::Error("WorldQuestObjectives :: there are no worlds called " + GetTargetTag());
        CountDone(group->GetCurrentEnter());
        _whileActive += group->OnEnteredEvent.Add([this] { Add(1); });
    }
}

UITextArgs WorldQuestObjectives::GetNameTextArgs() const {
    // No single world can be named here, so the tag becomes part of the key: "Daily" gives
    // "Quest_DailyWorldEnter_Name".
    if (IsTagOfMany()) return {"Quest_" + GetTargetTag() + "WorldEnter_Name", true};
    const WorldProgress* world = nullptr;
    if (IsRank()) {
        world = GetUser().GetWorldProgresses().GetWorldProgress(GetTargetId());
    } else if (const WorldGroupProgress* group = GetTargetWorldEnterGroup()) {
        // Its first world may rest today.
        const std::vector<WorldProgress*> worlds = group->GetEnterableWorldsByOrderType();
        world = worlds.empty() ? &group->GetEnterableWorldFirst() : worlds.front();
    }
    // Where only a win takes an entry, only that counts.
    const bool isWon = world && world->GetData().GetStageGenerator().GetStageData().consumeEnterOnClear;
    // A rank always speaks of clearing, whatever its world's stage says about entries. Without a
    // world the text has no "Name".
    UITextArgs text(IsRank() ? "Quest_WorldClear_Name" : isWon ? "Quest_WorldWin_Name" : "Quest_WorldEnter_Name", true);
    if (world) text.ParameterValues["Name"] = world->GetData().GetLocalizedName().strKey;
    return text;
}
