/*
 * Passes requests of the game, the battle and the stages on to the UI that is loaded at that
 * moment. Screens and generators are looked up anew in each call and not kept, so a request that
 * finds none is dropped or gets a plain default as its answer. Popups and alerts go through the
 * opener of the UIManager, and rewards and presets are first packed into the arguments that their
 * popup expects.
 */
#include "ui/screens/LiveGameUi.h"

#include "app/IPowerSave.h"
#include "battle/entities/WorldGameEntity.h"
#include "framework/addressables/AddressablesManager.h"
#include "ui/hud/overlays/UIOverlayGenerator.h"
#include "ui/hud/stage/UIStageProgress.h"
#include "ui/hud/UIGame.h"
#include "ui/messages/UIMessageGenerator.h"
#include "ui/numbers/UIFloatingPopupGenerator.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UIMenuTab.h"
#include "ui/panels/UITabGroup.h"
#include "ui/popups/AlertSettings.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/rewards/UIReward.h"
#include "ui/screens/UICanvasController.h"
#include "ui/screens/UIManager.h"

#include <algorithm>

void LiveGameUi::ShowMessage(UITextArgs text, EntitySpawn message) {
    if (UIMessageGenerator* generator = UIManager::MessageGenerator().Get()) generator->ShowMessage(std::move(text), message);
}

void LiveGameUi::ForceShowMessageImmediately(UITextArgs text, EntitySpawn message) {
    if (UIMessageGenerator* generator = UIManager::MessageGenerator().Get()) generator->ForceShowMessageImmediately(std::move(text), message);
}

void LiveGameUi::ClearMessages(bool destroyMessages) {
    if (UIMessageGenerator* generator = UIManager::MessageGenerator().Get()) generator->ClearAll(destroyMessages);
}

void LiveGameUi::OpenPopup(EntitySpawn popup, std::unique_ptr<UIPopupArgs> args) { UIManager::GetPopupOpener().OpenPopup(popup, std::move(args)); }

// UIReward casts the arguments back to this very type, so the popup that the manager names must be
// one that takes UIReward_PopupArgs. An empty title gives the usual one.
void LiveGameUi::OpenRewardPopup(std::vector<std::shared_ptr<const IReward>> rewards, std::string title, bool showName) {
    auto args = std::make_unique<UIReward_PopupArgs>();
    args->Rewards = std::move(rewards);
    args->TitleText = std::move(title);
    args->ShowName = showName;
    OpenPopup(_manager.GetRewardPopup(), std::move(args));
}

// Front to back: alerts, the dark screen, the list of all currencies, popups, the choice of presets.
bool LiveGameUi::ClosePopupByEscape() {
    UIPopupOpener& opener = UIManager::GetPopupOpener();
    UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    // The opener puts alerts before popups that opened later, so if an alert is open, this is one.
    const UIPopup* front = opener.GetFrontPopup();
    const SceneObject* alerts = _manager.GetAlertContainer();
    // Judged by where the popup hangs in the scene, not by its type. Without an alert container
    // nothing counts as an alert.
    const bool isAlert = front && alerts && front->GetObject().IsBelow(*alerts);
    // The dark screen uses up the press and leaves the popups behind it open. An alert lies in
    // front of it, so then the press goes on to the opener.
    if (IPowerSave* powerSave = IPowerSave::Get(); powerSave && powerSave->IsOn() && !isAlert) {
        powerSave->Deactivate();
        return true;
    }
    if (!isAlert && screen && screen->CloseCurrencyDetail()) return true;
    // The chain ends at the first that returns true, so the order of the operands is the order
    // from front to back. The loaded screens are asked to go back only when neither a popup nor
    // the choice of presets took the press.
    return opener.ClosePopupByEscape() || (screen && screen->ClosePresetSelection()) || std::ranges::any_of(UIManager::GetLoadedUIAll(), &UI::GoBack);
}

void LiveGameUi::ClosePopupAll() { UIManager::GetPopupOpener().ClosePopupAll(); }

// Text, callback and token come by value, because the coroutine needs them until it has moved them
// into the arguments, and must not depend on the caller's own.
Task<> LiveGameUi::OpenAlertAsync(std::string presetTag, std::function<void()> onConfirmed, std::optional<UITextArgs> message, EAlertPath path,
                                  CancelToken withdrawal) {
    const AlertSettings* settings = _manager.GetAlertSettings();
    std::unique_ptr<UIAlert_PopupArgs> args = settings ? settings->MakeArgs(presetTag) : nullptr;
    // Without settings, or arguments for this tag, no alert opens and the task simply ends.
    // onConfirmed is then never called, so a caller can't take the end of the task for a
    // confirmation.
    if (!args) co_return;
    // Without a message the text of the preset stays.
    if (message) args->MessageTextArgs = std::move(*message);
    args->OnConfirmed = std::move(onConfirmed);
    args->Withdrawal = std::move(withdrawal);
    co_await OpenAlertAsync(std::move(args), path);
}

Task<> LiveGameUi::OpenAlertAsync(std::unique_ptr<UIAlert_PopupArgs> args, EAlertPath path) {
    const AlertSettings* settings = _manager.GetAlertSettings();
    if (!settings) co_return;
    UIPopupOpener& opener = UIManager::GetPopupOpener();
    // Between two worlds nothing can be loaded for a pool, and an alert must not get lost.
    const bool hasPools = AddressablesManager::HasInstance() && AddressablesManager::GetInstance().GetActiveAssetLoader();
    // Only the direct way is awaited. A queued alert may still wait behind other popups when this
    // task ends. Both ways name the alert container, on which ClosePopupByEscape relies to tell
    // alerts from other popups.
    if (path == EAlertPath::Direct || !hasPools) co_await opener.OpenPopupAsync(settings->GetAlertPopupSpawn(), true, std::move(args), _manager.GetAlertContainer());
    else opener.OpenPopup(settings->GetAlertPopupSpawn(), std::move(args), _manager.GetAlertContainer());
}

void LiveGameUi::OnGameLoaded(Game& game) {
    if (UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->OnGameLoaded(game);
}

void LiveGameUi::OnGameUnloaded(Game& game) {
    if (UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->OnGameUnloaded(game);
}

void LiveGameUi::CreateOverlay(int overlayId, SceneObject& overlayPoint, WorldGameEntity& entity) {
    // Nobody waits for the overlay here: it may not be there yet when this returns.
    if (UIOverlayGenerator* generator = UIManager::OverlayGenerator().Get()) generator->CreateOverlayAsync(overlayId, &overlayPoint, entity);
}

void LiveGameUi::ShowFloatingPopup(EFloatingPopup kind, Vec3 position, int64_t amount, double multiplier) {
    // Indexed by the value of EFloatingPopup, so the order must follow that of the enum: a kind of
    // value 2 takes the third entry, HealFpId. A new kind needs an entry here, or the index runs
    // past the end.
    static constexpr int ids[] = {UIFloatingPopupGenerator::DefaultDamageFpId, UIFloatingPopupGenerator::CriticalDamageFpId, UIFloatingPopupGenerator::HealFpId,
                                  UIFloatingPopupGenerator::LossFpId};
    if (UIFloatingPopupGenerator* generator = UIManager::FloatingPopupGenerator().Get()) generator->ShowFloatingPopup(ids[size_t(kind)], position, {amount, multiplier});
}

Task<> LiveGameUi::StartLoadingAsync() { return _loading.StartAsync(_manager.GetLoadingSpawn(), &_manager.GetObject()); }
Task<> LiveGameUi::FinishLoadingAsync() { return _loading.FinishAsync(); }

void LiveGameUi::CreateStageProgress(const EntitySpawn& spawn, Stage& stage) {
    if (UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->CreateStageProgress(spawn, stage);
}

IStageProgress* LiveGameUi::GetStageProgress() {
    const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    return screen ? screen->GetStageProgress() : nullptr;
}

bool LiveGameUi::IsGameShown() const {
    const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    // Being loaded isn't enough: a screen that doesn't run counts as not shown.
    return screen && screen->IsRunning();
}

void LiveGameUi::OpenHomeMenu(std::string_view menu) {
    UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    // Without a screen the tab is null too, so the check of the tab below also guards the use of
    // the screen.
    const UIMenuTab* tab = screen ? UIMenuTab::Find(screen->GetHomeMenuGroup()->GetObject(), menu) : nullptr;
    // Another tap on its tab would close it.
    if (tab && !tab->IsActivated()) screen->OpenHomeMenu(tab->GetIndex());
}

bool LiveGameUi::ChooseHomeMenuTab(std::string_view menu, std::string_view tab) {
    UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    // Without a screen the answer is true, unlike in IsGameShown, so true alone doesn't prove that
    // a tab was chosen.
    return !screen || screen->ChooseHomeMenuTab(menu, tab);
}

void LiveGameUi::PressSideMenu(std::string_view menuName) {
    if (UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->PressSideMenu(menuName);
}

SceneObject* LiveGameUi::CreatePanel(const AssetLink<Prefab>& panel, std::string_view canvasTag) {
    const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    const UICanvasController* canvas = screen ? screen->GetCanvasByTag(canvasTag) : nullptr;
    // Asks only for what is loaded already and starts no loading, so the panel has to be loaded
    // before this is called.
    const Prefab* prefab = AddressablesManager::GetInstance().GetLoadedAsset(panel);
    return canvas && prefab ? &Instantiate(*prefab, canvas->GetSafeArea()) : nullptr;
}

SceneObject* LiveGameUi::GetFloatingButtonArea() {
    const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    return screen ? screen->GetFloatingButtonArea() : nullptr;
}

void LiveGameUi::SetInteractableEnabled(bool isEnabled) { UIManager::SetInteractableEnabled(isEnabled); }
