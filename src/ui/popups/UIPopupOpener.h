#pragma once

#include "engine/core/Event.h"
#include "engine/core/Guid.h"
#include "engine/core/Task.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/ui/UIPopupArgs.h"

#include <deque>
#include <functional>
#include <memory>
#include <vector>

class SceneObject;
class WorldEntity;

/// Opens popups, one after the other in the order in which they were asked for, and keeps the open ones as a stack. A
/// popup that is open already is given the new arguments instead, and stays where it is.
class UIPopupOpener final : public Lifetime {
public:
    Event<UIPopup&> OnPopupOpenEvent;
    Event<UIPopup&> OnPopupDestroyedEvent;

    /// Without a container of its own it goes to the one of all popups.
    void OpenPopup(EntitySpawn popupSpawn, std::unique_ptr<UIPopupArgs> args, Ref<SceneObject> container = nullptr);
    /// At once, whatever waits, and without pools if it is `direct`: for a game that is still starting. Such a popup
    /// has no id. Fails where the popup can't be had.
    Task<> OpenPopupAsync(EntitySpawn popupSpawn, bool direct, std::unique_ptr<UIPopupArgs> args, Ref<SceneObject> container = nullptr);

    /// The one in front, if it may be closed so. False when none is open.
    bool ClosePopupByEscape();
    /// All but alerts, behind which the game may stand still. Those that wait open afterwards.
    void ClosePopupAll();

    /// The lowest one that fits; none if there is none.
    UIPopup* FindOpenPopupById(const Guid& id) const;
    UIPopup* FindOpenPopup(const std::function<bool(UIPopup&)>& predicate) const;
    UIPopup* GetTopOpenPopup() const;
    /// As the player sees them: alerts lie over everything, also over what opened later.
    UIPopup* GetFrontPopup() const {
        return FindFrontPopup([](const UIPopup&) { return true; });
    }

    /// The screen that stays sets it, on a canvas between its own and its front one. Where none was set, or its level is
    /// gone: the safe area of the first canvas there is, but never that of the alerts.
    SceneObject* GetPopupContainer() const;
    void SetPopupContainer(SceneObject* container) { _popupContainer = container; }

private:
    struct OpenPopupArgs {
        EntitySpawn popupSpawn;
        std::unique_ptr<UIPopupArgs> args;
        Ref<SceneObject> container;
    };
    struct Opened {
        Ref<UIPopup> popup;
        Subscription destroyed;
    };

    static Task<> OpenQueuedAsync(Ref<UIPopupOpener> opener);
    static Task<> OpenNewAsync(Ref<UIPopupOpener> opener, OpenPopupArgs request);
    Ref<SceneObject> ChooseContainer(const Ref<SceneObject>& wanted) const;
    void Open(UIPopup& popup, std::unique_ptr<UIPopupArgs> args);
    void HandleDestroyed(UIPopup& popup);
    /// Menus show more than a battle does.
    static Task<> ReleasePicturesAsync(Ref<UIPopupOpener> opener);
    /// As the player sees them: alerts lie over everything, also over what opened later.
    UIPopup* FindFrontPopup(const std::function<bool(const UIPopup&)>& predicate) const;
    /// Only the one in front dims the screen.
    void ArrangeVeils();

    Ref<SceneObject> _popupContainer;
    std::deque<OpenPopupArgs> _openPopupArgsQueue;
    bool _isPopupOpening = false;
    std::vector<Opened> _openPopups;
};
