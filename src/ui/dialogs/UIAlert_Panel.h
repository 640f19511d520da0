#pragma once

#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "ui/panels/UIPanel.h"

#include <array>
#include <string>

class Picture;
class UIButtonController;
class UITextController;
struct UIAlert_PopupArgs;

/// What the common dialog says, and its two buttons.
class UIAlert_Panel final : public UIPanel {
public:
    using UIPanel::Setup;
    /// They live as long as they are shown.
    void Setup(const UIAlert_PopupArgs& popupArgs) { _popupArgs = &popupArgs; }
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    /// How a button looks when no preset says otherwise.
    struct Look {
        std::string textKey;
        const Picture* picture = nullptr;
        Vec2 position{0.0f};
    };

    static Look GetLook(const UIButtonController& button);
    void HandleConfirmBtnClicked();
    void ClosePopup();

    Ref<UITextController> _messageTxt;
    Ref<UIButtonController> _confirmBtn;
    Ref<UIButtonController> _cancelBtn;

    const UIAlert_PopupArgs* _popupArgs = nullptr;
    Look _confirmLook;
    Look _cancelLook;
    Subscriptions _whileEnabled;
};
