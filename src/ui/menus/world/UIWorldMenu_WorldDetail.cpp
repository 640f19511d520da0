/*
 * Fills the popup for one world and carries out what its buttons offer: entering, skipping, taking
 * the next manual reward and opening the ranks. The embedded panel item holds the current world.
 * The popup keeps no second pointer to it but asks the item each time, so a turn there changes
 * what all the buttons act on. OnPopupOpen must therefore set up the item before it refreshes. On
 * closing, the world shown last goes back to the opener through the stored callback.
 */
#include "ui/menus/world/UIWorldMenu_WorldDetail.h"

#include "app/ApplicationManager.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "net/services/RankService.h"
#include "progression/rewards/RewardData.h"
#include "stages/progress/StageProgresses.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/rewards/StageRewards.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"
#include "ui/menus/ranks/UIWorldMenu_RecordRank.h"
#include "ui/menus/stage/TryEnterWorld.h"
#include "ui/popups/UIPopup.h"

static StageProgress& GetStage(const WorldProgress& world) { return *world.GetUser().GetStageProgresses().GetStageProgress(world.GetStageId()); }

/// None where it isn't there.
static const Leaderboard* FindBoard(const WorldProgress& world) {
    // HasInstance is tested before GetInstance, and a world without a rank doesn't reach the
    // service at all.
    return world.HasRank() && RankService::HasInstance() ? RankService::GetInstance().GetLeaderboard(world.GetData().GetLeaderboardName()) : nullptr;
}

void UIWorldMenu_WorldDetail::Fields(FieldVisitor& fields) {
    UIView::Fields(fields);
    fields("rankPopupSpawn", _rankPopupSpawn);
}

void UIWorldMenu_WorldDetail::OnPopupOpen(const UIPopupArgs& popupArgs) {
    const auto& args = dynamic_cast<const UIWorld_WorldDetail_PopupArgs&>(popupArgs);
    _onSeen = args.OnSeen;
    _item->Setup(args.World);
    Refresh();
}

void UIWorldMenu_WorldDetail::OnPopupClosed() {
    // At the program's end the worlds have gone already.
    if (WorldProgress* world = _item->FindThing(); world && _onSeen) _onSeen(*world);
}

void UIWorldMenu_WorldDetail::Listen(Subscriptions& on) {
    // Turning happens inside the item; title, description and buttons out here follow only through
    // this event.
    on += _item->OnSelectedChangedEvent.Add([this] { Refresh(); });
    on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
    on += ApplicationManager::RegisterEveryMinuteTask([this] { UpdateUI(); });
    on += _enterBtn->GetButton().OnClickedEvent.Add([this] { TryEnter(); });
    on += _skipBtn->GetButton().OnClickedEvent.Add([this] { Skip(); });
    on += _rankBtn->GetButton().OnClickedEvent.Add([this] { OpenRanks(); });
    on += _receiveBtn->GetButton().OnClickedEvent.Add([this] { Receive(); });
}

void UIWorldMenu_WorldDetail::UpdateUI() {
    const WorldProgress& world = _item->GetThing();
    UIPopup::Of(GetObject()).GetTitleTxt()->SetText(world.GetData().GetLocalizedName().strKey, true);
    _desTxt->SetText(world.GetData().GetLocalizedDes().strKey, true);
    _enterBtn->SetUsable(world.IsUnlocked());
    // Borrows the row's wording and pictures, so that both enter buttons say the same about a
    // world.
    _item->ShowEntering(*_enterBtn);
    _skipBtn->SetUsable(world.IsUnlocked());
    _skipBtn->GetObject().SetActive(world.CanSkip());
    // Needs both a leaderboard to show and a popup to show it in.
    _rankBtn->GetObject().SetActive(FindBoard(world) && _rankPopupSpawn.IsValid());
    ShowManualReward();
}

void UIWorldMenu_WorldDetail::ShowManualReward() {
    const StageProgress& stage = GetStage(_item->GetThing());
    const StageRewardGenerator& rewards = *stage.GetStageData().stageRewardGenerator;
    _receiveContainer->SetActive(rewards.HasManualRewardLeft(stage));
    // Returns before the next reward is dereferenced below, as there may be none.
    if (!rewards.HasManualRewardLeft(stage)) return;
    // Rewards are taken in the order of their steps: if step 4 was the last one acquired, goal and
    // amount are those of step 5.
    const int32_t step = stage.GetLastRewardAcquiredStep() + 1;
    const BossDamageRewardData& next = *rewards.GetManualReward();
    _receiveRecord->Show(rewards.GetGoalIcon(), rewards.GetGoalLocalizedName().strKey, FlexibleNumber::ToStringFrom(rewards.GetTargetBossDamage().GetValueAt(step)));
    _receiveIconImg->SetPicture(next.rewardItem->GetIcon());
    _receiveBtn->GetTxt()->SetText(FlexibleNumber::ToStringFrom(next.rewardAmount.GetValueAt(step)), false);
    // A reward can be left without being ready to take, so the container may be visible while this
    // look is off.
    _receiveLook->SetReady(rewards.CanReceiveManualStageRewards(stage));
}

void UIWorldMenu_WorldDetail::TryEnter() {
    const WorldProgress& world = _item->GetThing();
    const StageProgress* current = world.GetUser().GetStageProgresses().GetCurrentStageProgress();
    // In a current stage of another type than Normal the player gets a message instead of
    // entering. With no current stage, or in a normal one, it goes on.
    if (current && current->GetStageData().stageType != EStageType::Normal)
        return GameUi::Get().ShowMessage({LocalizedTextKey::Message_CanNOTChangeInDungeon, true});
    const StageProgress& stage = GetStage(world);
    const bool goesOn = stage.GetStageData().stageStartStep == EStageStartStep::Highest;
    // A stage that starts at Highest goes on one step above the best, kept within its range: with
    // steps 1 to 50, a highest step of 7 starts at 8, and one of 50 starts at 50 again. Other
    // stages begin at their start step.
    TryEnterWorld(world, 0, goesOn ? std::clamp(stage.GetHighestStep() + 1, stage.GetStartStep(), stage.GetEndStep()) : stage.GetStartStep());
}

void UIWorldMenu_WorldDetail::Skip() {
    const WorldProgress& world = _item->GetThing();
    // A refused skip ends here, and nothing is redrawn.
    if (!GameUi::Get().Check(StageManager::GetInstance().SkipStage(world.GetUser(), world.GetId()))) return;
    // The item draws its entries and records again, and the popup then asks anew whether skipping
    // is still possible.
    _item->UpdateUI();
    UpdateUI();
}

void UIWorldMenu_WorldDetail::Receive() {
    const WorldProgress& world = _item->GetThing();
    const std::shared_ptr<StageRewards> paid = StageManager::GetInstance().ReceiveManualStageRewards(world.GetUser(), world.GetId());
    // Null means that nothing was paid: the player gets a message, and the display stays as it is.
    if (!paid) return GameUi::Get().ShowMessage({LocalizedTextKey::Message_FailedToAcquireReward, true});
    GameUi::Get().OpenRewardPopup(paid->GetShownRewards());
    _item->UpdateUI();
    UpdateUI();
}

void UIWorldMenu_WorldDetail::OpenRanks() {
    auto args = std::make_unique<UIWorldMenu_RecordRank_PopupArgs>();
    args->User = &_item->GetThing().GetUser();
    args->Leaderboard = FindBoard(_item->GetThing());
    GameUi::Get().OpenPopup(_rankPopupSpawn, std::move(args));
}
