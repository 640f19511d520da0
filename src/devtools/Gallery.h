#pragma once

#include "progression/locks/InReadyLock.h"
#include "progression/locks/Notification.h"
#include "ui/screens/UI.h"

class UIMenuTab;

/// The screen of the gallery, on which every widget is judged. It is put together as that of the game: a battle below,
/// menus over it, and the home tabs in front of them.
class Gallery final : public UI {
public:
    void SwitchLanguage();

    void Fields(FieldVisitor& fields) override;
    void OnStart() override;

private:
    Ref<SceneObject> _popupContainer;
    Ref<UIMenuTab> _lockedTab;
    Ref<UIMenuTab> _notifiedTab;

    InReadyLock _lock;
    Notification _notification;
};
