#include "ui/menus/world/UIWorldMenu.h"

#include "app/ApplicationManager.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"
#include "ui/panels/UIMenuTab.h"
#include "ui/popups/UIPopup.h"

// ---- the menu

void UIWorldMenu::Fields(FieldVisitor& fields) {
    UITabbedMenu::Fields(fields);
    fields("worldDetailPopupSpawn", _worldDetailPopupSpawn);
}

void UIWorldMenu::OnPopupOpen(const UIPopupArgs& args) {
    UITabGroup& tabs = GetTabGroup();
    tabs.Setup(args.User);
    int first = -1;
    for (const Ref<UITab>& tab : tabs.GetTabs()) {
        auto* panel = dynamic_cast<UIWorldMenu_Panel*>(tabs.GetPanelGroup()->GetPanels()[size_t(tab->GetIndex())].Get());
        const bool isThere = !panel || !args.User->GetWorldProgresses().GetEnterableFirstWorldProgressesByTag(panel->GetWorldTag()).empty();
        tab->GetObject().SetActive(isThere);
        const auto& menuTab = dynamic_cast<const UIMenuTab&>(*tab);
        if (first < 0 && isThere && (!menuTab.GetMenu() || menuTab.GetMenu()->IsUnlocked())) first = tab->GetIndex();
    }
    if (!tabs.GetActivatedTab()) tabs.ActivateTab(first, false);
    UITabbedMenu::OnPopupOpen(args);
}

void UIWorldMenu::Listen(Subscriptions& on) {
    UITabbedMenu::Listen(on);
    on += ApplicationManager::RegisterEveryDayTask([this] { SetupActivatedPanel(); });
}

void UIWorldMenu::SetupPanel(UIPanel& panel) {
    StopAllRoutines();
    const auto* worlds = dynamic_cast<const UIWorldMenu_Panel*>(&panel);
    if (worlds && worlds->RequiresRewardProgress()) StartRoutine(RefreshRoutine(&panel));
    else UITabbedMenu::SetupPanel(panel);
}

Routine UIWorldMenu::RefreshRoutine(Ref<UIPanel> panel) {
    co_await Seconds(0.3f);
    UITabbedMenu::SetupPanel(*panel);
}

// ---- its pages

void UIWorldMenu_Panel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("worldTag", _worldTag)("requireRewardProgress", _requireRewardProgress);
}

void UIWorldMenu_Panel::Setup(UserClient* user) {
    std::vector<WorldProgress*> worlds;
    for (const WorldProgress* world : user->GetWorldProgresses().GetEnterableFirstWorldProgressesByTag(_worldTag)) worlds.push_back(world->GetEnterGroup()->GetEnterableWorldsByOrderType().front());
    UIPanel::Setup(user);
    _items.Show(worlds);
}

void UIWorldMenu_Panel::UpdateUI() {}

// ---- one row

void UIWorldMenu_PanelItem::Listen(Subscriptions& on) {
    on += _enterBtn->GetButton().OnClickedEvent.Add([this] { Open(); });
    on += _prevBtn->GetButton().OnClickedEvent.Add([this] { Turn(-1); });
    on += _nextBtn->GetButton().OnClickedEvent.Add([this] { Turn(1); });
    on += GetThing().GetEnterGroup()->OnEnteredEvent.Add([this] { UpdateUI(); });
    on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
    if (ILock* lock = GetThing().GetLockAt(0)) on += lock->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIWorldMenu_PanelItem::UpdateUI() {
    const WorldProgress& world = GetThing();
    const WorldGroupProgress& group = *world.GetEnterGroup();
    _enterBtn->SetUsable(world.IsUnlocked());
    _prevBtn->GetObject().SetActive(group.HasAnotherEnterableWorld());
    _nextBtn->GetObject().SetActive(group.HasAnotherEnterableWorld());
    _iconImg->SetPicture(world.GetData().GetIcon());
    _nameTxt->SetText(world.GetData().GetLocalizedName().strKey, true);
    _limitedContainer->SetActive(world.GetData().GetEnterLimitation() == EEnterLimitation::DailyLimited);
    _limitedTxt->SetText(std::to_string(group.GetMaxEnter() - group.GetCurrentEnter()) + "/" + std::to_string(group.GetMaxEnter()), false);
    const StageProgress* stage = world.GetUser().GetStageProgresses().GetStageProgress(world.GetStageId());
    std::string records;
    for (const StageRecord& record : stage->GetStageRecords()) {
        if (!record.Data.isHidden) records += std::to_string(record.HighestRecord.ToLong()) + " ";
    }
    _recordTxt->SetText(records, false);
    _lock->SetLock(world.GetLockAt(0));
    _lock->UpdateUI();
}

void UIWorldMenu_PanelItem::Turn(int by) {
    const std::vector<WorldProgress*> worlds = GetThing().GetEnterGroup()->GetEnterableWorldsByOrderType();
    const auto found = std::ranges::find(worlds, &GetThing());
    if (found == worlds.end()) return;
    const auto count = std::ssize(worlds);
    Setup(worlds[size_t((found - worlds.begin() + by + count) % count)]);
    OnSelcetedChangedEvent();
}

void UIWorldMenu_PanelItem::Open() {
    auto args = std::make_unique<UIWorld_WorldDetail_PopupArgs>();
    args->User = &GetThing().GetUser();
    args->World = &GetThing();
    args->OnSeen = [row = Ref<UIWorldMenu_PanelItem>(this)](WorldProgress& world) {
        if (row) row->Setup(&world);
    };
    GameUi::Get().OpenPopup(GetOuter<UIWorldMenu>().GetWorldDetailPopupSpawn(), std::move(args));
}

// ---- one world

void UIWorldMenu_WorldDetail::OnPopupOpen(const UIPopupArgs& args) {
    const auto& detail = dynamic_cast<const UIWorld_WorldDetail_PopupArgs&>(args);
    _user = args.User;
    _onSeen = detail.OnSeen;
    _item->Setup(detail.World);
    Refresh();
}

void UIWorldMenu_WorldDetail::OnPopupClosed() {
    if (WorldProgress* world = _item->FindThing(); world && _onSeen) _onSeen(*world);
}

void UIWorldMenu_WorldDetail::Listen(Subscriptions& on) {
    on += _item->OnSelcetedChangedEvent.Add([this] { UpdateUI(); });
    on += _enterBtn->GetButton().OnClickedEvent.Add([this] { TryEnter(); });
    on += _skipBtn->GetButton().OnClickedEvent.Add([this] { Skip(); });
}

void UIWorldMenu_WorldDetail::UpdateUI() {
    const WorldProgress& world = _item->GetThing();
    UIPopup::Of(GetObject()).GetTitleTxt()->SetText(world.GetData().GetLocalizedName().strKey, true);
    _desTxt->SetText(world.GetData().GetLocalizedDes().strKey, true);
    _enterBtn->SetUsable(world.IsUnlocked());
    _skipBtn->SetUsable(world.IsUnlocked());
    _skipBtn->GetObject().SetActive(world.CanSkip());
}

void UIWorldMenu_WorldDetail::TryEnter() {
    const WorldProgress& world = _item->GetThing();
    const StageProgress* current = _user->GetStageProgresses().GetCurrentStageProgress();
    if (current && current->GetStageData().stageType != EStageType::Normal) return GameUi::Get().ShowMessage({std::string(LocalizedTextKey::Message_CanNOTChangeInDungeon), true});
    const StageProgress& stage = *_user->GetStageProgresses().GetStageProgress(world.GetStageId());
    int32_t step = stage.GetStartStep();
    if (stage.GetStageData().stageStartStep == EStageStartStep::Highest && stage.GetHighestStep() + 1 >= step) step = std::min(stage.GetEndStep(), stage.GetHighestStep() + 1);
    StageManager& manager = StageManager::GetInstance();
    UserClient& user = *_user;
    const uint32_t worldId = world.GetId();
    const TryResult result = manager.CanLoadStage(user, worldId, 0, step);
    if (!result) return GameUi::Get().ShowMessage(result.Text.Text.empty() ? UITextArgs("World_CanNOTEnter", true) : result.Text);
    GameUi::Get().ClosePopupAll();
    manager.LoadStageAsync(user, worldId, 0, step);
}

void UIWorldMenu_WorldDetail::Skip() {
    const TryResult result = StageManager::GetInstance().SkipStage(*_user, _item->GetThing().GetId());
    if (!result) return GameUi::Get().ShowMessage(result.Text);
    _item->UpdateUI();
    UpdateUI();
}
