#pragma once

#include "engine/core/Event.h"
#include "ui/panels/UIPanel.h"
#include "ui/popups/IUIPopupListener.h"

#include <string>

class UIButtonController;

/// Base of the small dialogs that only pass on a button to the program.
class UIAppDialog : public Component, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void Fields(FieldVisitor& fields) override;

private:
    Ref<UIPanel> _panel;
};

/// "Really quit?"
class UIAppQuit final : public UIAppDialog {};

class UIAppQuitPanel final : public UIPanel {
public:
    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    Ref<UIButtonController> _quitBtn;
    Ref<UIButtonController> _cancelBtn;
    Subscriptions _whileEnabled;
};

/// "There is a new version."
class UIAppUpdate final : public UIAppDialog {};

class UIAppUpdatePanel final : public UIPanel {
public:
    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _updateClicked.Reset(); }

private:
    Ref<UIButtonController> _updateBtn;
    std::string _storeUrl;
    Subscription _updateClicked;
};

/// Tells about the test version. Its button leads nowhere yet.
class UIBetaPanel final : public UIPanel {
public:
    void Fields(FieldVisitor& fields) override;

private:
    Ref<UIButtonController> _openUrlBtn;
};

/// Marks the dialog that asks for a rating.
class UIRate final : public Component {};
