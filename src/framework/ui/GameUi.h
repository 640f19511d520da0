#pragma once

#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/core/SharedState.h"
#include "engine/core/Task.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/ui/IReward.h"
#include "framework/ui/TryResult.h"
#include "framework/ui/UIAlert_PopupArgs.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class SceneObject;

/// The one door through which everything below the interface shows something. Where there is no interface, as in the
/// tests of those floors, nothing happens:
///
///     GameUi::Get().ShowMessage({"Item_LevelUpFailed", true});
///
/// What only an upper floor can name stands there, in an interface that the same door may have, too (`FindPart`).
class GameUi {
public:
    /// Losses are what the player's own tree loses.
    enum class EFloatingPopup { Damage, CriticalDamage, Heal, Loss };

    static GameUi& Get();
    /// From now on; none takes it away.
    static void Use(GameUi* ui);

    virtual ~GameUi();

    /// The current one as this interface; its own does nothing.
    template <class T>
    static T& FindPart() {
        static T silent;
        T* part = dynamic_cast<T*>(&Get());
        return part ? *part : silent;
    }

    // ---- toasts
    /// One without a text shows nothing, unless it has a message of its own.
    virtual void ShowMessage(UITextArgs text, EntitySpawn message = {}) {}
    /// Whether it was done; if not, the player is told why.
    bool Check(const TryResult& result);
    /// Waits for no other.
    virtual void ForceShowMessageImmediately(UITextArgs text, EntitySpawn message = {}) {}
    /// Those that wait, and those on the screen too if they are to be destroyed.
    virtual void ClearMessages(bool destroyMessages) {}

    // ---- popups
    /// One after the other. An open popup of the same kind gets the new arguments instead.
    virtual void OpenPopup(EntitySpawn popup, std::unique_ptr<UIPopupArgs> args) {}
    /// An empty title is the usual one.
    virtual void OpenRewardPopup(std::vector<std::shared_ptr<const IReward>> rewards, std::string title = {}, bool showName = false) {}
    /// False when none is open: then the back key may do something else.
    virtual bool ClosePopupByEscape() { return false; }
    virtual void ClosePopupAll() {}
    /// The back key: closes the top popup if that may be, and with none open asks whether to quit.
    void GoBack();

    // ---- alerts
    enum class EAlertPath {
        /// Like any popup.
        Queued,
        /// While the game is still starting: without pools, and ahead of all that wait.
        Direct,
    };
    /// A preset by its tag, with another message if one is given. An unknown tag opens nothing. Whoever opens it for as
    /// long as something lasts keeps a CancelSource, and takes it away with that.
    virtual Task<> OpenAlertAsync(std::string presetTag, std::function<void()> onConfirmed, std::optional<UITextArgs> message = {},
                                  EAlertPath path = EAlertPath::Queued, CancelToken withdrawal = {});
    virtual Task<> OpenAlertAsync(std::unique_ptr<UIAlert_PopupArgs> args, EAlertPath path = EAlertPath::Queued);

    // ---- over the battle
    /// `multiplier` is that of a critical hit.
    virtual void ShowFloatingPopup(EFloatingPopup kind, Vec3 position, int64_t amount, double multiplier = 1.0) {}

    /// Covers everything while a stage is loaded. Done when it is there, and when it has gone.
    virtual Task<> StartLoadingAsync();
    virtual Task<> FinishLoadingAsync();

    // ---- menus over the battle
    /// The player has let his stages go on by themselves, or not any more.
    inline static SharedState<Event<bool>> OnStageAutoToggledEvent;

    /// The screen over the battle is there.
    virtual bool IsGameShown() const { return false; }
    /// One of the big menus, by its name in the data. Nothing happens when it is locked, or open already.
    virtual void OpenHomeMenu(std::string_view menu) {}
    /// A tab anywhere in that menu, by its own name there; what is locked stays as it is. False until the menu is open.
    virtual bool ChooseHomeMenuTab(std::string_view menu, std::string_view tab) { return true; }
    /// As a tap on that button of the side menu; nothing happens when there is none of this name.
    virtual void PressSideMenu(std::string_view menuName) {}
    /// Puts this on the screen's canvas with the tag, for as long as whoever wanted it needs it. None without that screen.
    virtual SceneObject* CreatePanel(const AssetLink<Prefab>& panel, std::string_view canvasTag) { return nullptr; }
    /// Where buttons may float over the battle; none without that screen.
    virtual SceneObject* GetFloatingButtonArea() { return nullptr; }

    // ---- all of it
    /// Whether it can be used; it can't while a stage is loaded.
    virtual void SetInteractableEnabled(bool isEnabled) {}
};
