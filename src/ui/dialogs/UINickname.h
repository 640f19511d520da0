#pragma once

#include "framework/ui/UIPopupArgs.h"
#include "ui/panels/UIPanel.h"
#include "ui/popups/IUIPopupListener.h"

class UINicknamePanel;

/// Asks the player for the name by which others will know him. The game begins when it closes, so it stays until he has
/// one, or can't get one.
class UINickname final : public Component, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void OnPopupClosed() override;

    /// The player may go on without a name.
    void AllowClosing() { SetCanClose(true); }
    void Close();

    void Fields(FieldVisitor& fields) override;

private:
    void SetCanClose(bool canClose);

    Ref<UINicknamePanel> _panel;
    UIPopupAction _onClosed;
};
