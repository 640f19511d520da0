/*
 * Answers for the game's interface in tests without drawing anything. Each request to show
 * something is kept in a public list, a counter or a flag, which the test reads afterwards. The
 * asynchronous calls have no co_await, so they are done as soon as their body has run and the
 * game's code isn't held up. Nobody presses a button here: a test answers an alert by calling its
 * onConfirmed.
 */
#pragma once

#include "battle/game/BattleUi.h"
#include "stages/stages/StageUi.h"

/// Takes the interface's place while it lives, and keeps what the game wants to show.
///
///     RecordingUi ui;
///     EXPECT_FALSE(inventory.LevelUp(sword));
///     EXPECT_EQ(ui.messages.back().Text, "Item_LevelUpFailed");
class RecordingUi final : public GameUi, public BattleUi, public StageUi {
public:
    // Owns its arguments, so it can be moved but not copied, and closing the popup destroys them.
    struct Popup {
        EntitySpawn spawn;
        std::unique_ptr<UIPopupArgs> args;
    };
    struct Rewards {
        std::vector<std::shared_ptr<const IReward>> rewards;
        std::string title;
        bool showName;
    };
    struct Alert {
        /// Empty for one without a preset, which has arguments instead.
        std::string tag;
        // Kept, not called: the game waits for its answer until the test gives one.
        std::function<void()> onConfirmed;
        std::optional<UITextArgs> message;
        std::unique_ptr<UIAlert_PopupArgs> args;
    };
    struct Number {
        EFloatingPopup kind;
        Vec3 position;
        int64_t amount;
        double multiplier;
    };
    // Points to things of the scene without owning them; don't follow the pointers once the scene
    // is gone.
    struct Overlay {
        int id;
        SceneObject* point;
        WorldGameEntity* entity;
    };

    RecordingUi() { Use(this); }

    std::vector<UITextArgs> messages;
    std::vector<Popup> popups;
    std::vector<Rewards> rewards;
    std::vector<Alert> alerts;
    std::vector<Number> numbers;
    std::vector<Overlay> overlays;
    // The last value given to SetInteractableEnabled.
    bool isInteractable = true;
    /// The loading screen: how often it came, and whether it is there.
    int loadingCount = 0;
    bool isLoading = false;
    /// How often the display of a stage was made.
    int stageProgressCount = 0;
    /// The home menu that is open. A locked one a test opens by itself.
    std::string homeMenu;
    bool areMenusLocked = false;
    std::vector<std::string> menuTabs;
    std::vector<std::string> sideMenus;

    // Goes into the same list as the forced messages below, in the order of the calls, so a test
    // can't tell the two kinds apart.
    void ShowMessage(UITextArgs text, EntitySpawn) override { messages.push_back(std::move(text)); }
    void ForceShowMessageImmediately(UITextArgs text, EntitySpawn) override { messages.push_back(std::move(text)); }
    // Drops what was recorded so far; a test that wants these messages has to look before the game
    // clears them.
    void ClearMessages(bool) override { messages.clear(); }

    void OpenPopup(EntitySpawn popup, std::unique_ptr<UIPopupArgs> args) override { popups.push_back({popup, std::move(args)}); }
    void OpenRewardPopup(std::vector<std::shared_ptr<const IReward>> shown, std::string title, bool showName) override {
        rewards.push_back({std::move(shown), std::move(title), showName});
    }
    // Takes the popup opened last, with its arguments. False tells the caller that none was open.
    bool ClosePopupByEscape() override {
        if (popups.empty()) return false;
        popups.pop_back();
        return true;
    }
    void ClosePopupAll() override { popups.clear(); }

    Task<> OpenAlertAsync(std::string tag, std::function<void()> onConfirmed, std::optional<UITextArgs> message, EAlertPath, CancelToken) override {
        alerts.push_back({std::move(tag), std::move(onConfirmed), std::move(message), nullptr});
        co_return;
    }
    Task<> OpenAlertAsync(std::unique_ptr<UIAlert_PopupArgs> args, EAlertPath) override {
        // Values in braces are evaluated from left to right, so the callback and the message are
        // copied before args is moved away. With args earlier in the list they would be read
        // through an empty pointer.
        alerts.push_back({"", args->OnConfirmed, args->MessageTextArgs, std::move(args)});
        co_return;
    }

    void CreateOverlay(int overlayId, SceneObject& point, WorldGameEntity& entity) override { overlays.push_back({overlayId, &point, &entity}); }
    void ShowFloatingPopup(EFloatingPopup kind, Vec3 position, int64_t amount, double multiplier) override {
        numbers.push_back({kind, position, amount, multiplier});
    }
    Task<> StartLoadingAsync() override {
        ++loadingCount;
        isLoading = true;
        co_return;
    }
    // Leaves loadingCount alone, so a test can still see that loading took place after it has
    // ended.
    Task<> FinishLoadingAsync() override {
        isLoading = false;
        co_return;
    }
    void CreateStageProgress(const EntitySpawn&, Stage&) override { ++stageProgressCount; }
    bool IsGameShown() const override { return true; }
    // While the menus are locked the request is dropped and homeMenu keeps its value.
    void OpenHomeMenu(std::string_view menu) override {
        if (!areMenusLocked) homeMenu = menu;
    }
    // Only a tab of the open menu is taken. For another menu nothing is recorded and the answer is
    // false, which also happens if the menus were locked when it should have opened.
    bool ChooseHomeMenuTab(std::string_view menu, std::string_view tab) override {
        if (homeMenu != menu) return false;
        menuTabs.emplace_back(tab);
        return true;
    }
    void PressSideMenu(std::string_view menuName) override { sideMenus.emplace_back(menuName); }
    void SetInteractableEnabled(bool isEnabled) override { isInteractable = isEnabled; }
};
