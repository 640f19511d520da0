/*
 * Declares the object through which code below the UI reaches it. It implements three interfaces,
 * so that callers depend on those and not on screens or popups. Apart from the spawner for the
 * loading screen it holds only a reference to the UIManager; what is shown is kept elsewhere.
 */
#pragma once

#include "battle/game/BattleUi.h"
#include "stages/stages/StageUi.h"
#include "ui/loading/LoadingSpawner.h"

class UIManager;

/// Passes on what the floors below want to show to those who show it.
class LiveGameUi final : public GameUi, public BattleUi, public StageUi {
public:
    // The manager is referred to, not owned, and has to outlive this object.
    explicit LiveGameUi(UIManager& manager) : _manager(manager) {}

    void ShowMessage(UITextArgs text, EntitySpawn message) override;
    void ForceShowMessageImmediately(UITextArgs text, EntitySpawn message) override;
    void ClearMessages(bool destroyMessages) override;

    // Takes over the arguments; the caller's pointer is empty afterwards.
    void OpenPopup(EntitySpawn popup, std::unique_ptr<UIPopupArgs> args) override;
    void OpenRewardPopup(std::vector<std::shared_ptr<const IReward>> rewards, std::string title, bool showName) override;
    bool ClosePopupByEscape() override;
    void ClosePopupAll() override;

    // The withdrawal is only handed on with the arguments; nothing in this class watches it.
    Task<> OpenAlertAsync(std::string presetTag, std::function<void()> onConfirmed, std::optional<UITextArgs> message, EAlertPath path,
                          CancelToken withdrawal) override;
    Task<> OpenAlertAsync(std::unique_ptr<UIAlert_PopupArgs> args, EAlertPath path) override;

    void OnGameLoaded(Game& game) override;
    void OnGameUnloaded(Game& game) override;
    void CreateOverlay(int overlayId, SceneObject& overlayPoint, WorldGameEntity& entity) override;
    void ShowFloatingPopup(EFloatingPopup kind, Vec3 position, int64_t amount, double multiplier) override;

    Task<> StartLoadingAsync() override;
    Task<> FinishLoadingAsync() override;
    void CreateStageProgress(const EntitySpawn& spawn, Stage& stage) override;
    // Null without a game screen. The screen is asked anew each time, so ask again instead of
    // keeping the pointer.
    IStageProgress* GetStageProgress() override;

    bool IsGameShown() const override;
    void OpenHomeMenu(std::string_view menu) override;
    bool ChooseHomeMenuTab(std::string_view menu, std::string_view tab) override;
    void PressSideMenu(std::string_view menuName) override;
    // The new panel hangs in the safe area of the canvas with this tag. Null if there is no such
    // canvas or the prefab isn't there.
    SceneObject* CreatePanel(const AssetLink<Prefab>& panel, std::string_view canvasTag) override;
    SceneObject* GetFloatingButtonArea() override;

    void SetInteractableEnabled(bool isEnabled) override;

private:
    UIManager& _manager;
    // Shared by StartLoadingAsync and FinishLoadingAsync, so both have to be called on the same
    // object.
    LoadingSpawner _loading;
};
