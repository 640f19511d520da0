#pragma once

#include "framework/ui/GameUi.h"

class UIManager;

/// Passes on what the floors below want to show to those who show it.
class LiveGameUi final : public GameUi {
public:
    explicit LiveGameUi(UIManager& manager) : _manager(manager) {}

    void ShowMessage(UITextArgs text, EntitySpawn message) override;
    void ForceShowMessageImmediately(UITextArgs text, EntitySpawn message) override;
    void ClearMessages(bool destroyMessages) override;

    void OpenPopup(EntitySpawn popup, std::unique_ptr<UIPopupArgs> args) override;
    bool ClosePopupByEscape() override;
    void ClosePopupAll() override;

    Task<> OpenAlertAsync(std::string presetTag, std::function<void()> onConfirmed, std::optional<UITextArgs> message, EAlertPath path) override;
    Task<> OpenAlertAsync(std::unique_ptr<UIAlert_PopupArgs> args, EAlertPath path) override;

    void SetInteractableEnabled(bool isEnabled) override;

private:
    UIManager& _manager;
};
