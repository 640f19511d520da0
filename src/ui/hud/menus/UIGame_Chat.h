#pragma once

#include "engine/core/Event.h"
#include "ui/hud/menus/UIGame_SubMenu.h"

class CanvasGroup;

/// What was last said in the chat, as a line over the battle; a tap leads there. Until the player has joined a room it
/// invites him to. It can't be seen while the chat is locked.
class UIGame_Chat final : public UIGame_SubMenu {
public:
    void Setup(UserClient* user) override;
    void UpdateUI() override;
    /// Others have to know who speaks.
    void HandleMenuBtnClicked() override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void ShowLastChat();

    Ref<UITextController> _text;
    /// Shown once he has joined.
    Ref<SceneObject> _activatedGo;
    Ref<CanvasGroup> _group;
    Subscriptions _whileEnabled;
};
