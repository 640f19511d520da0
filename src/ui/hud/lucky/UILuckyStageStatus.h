#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "ui/popups/IUIPopupListener.h"

class SoundClip;
class UILuckyStageStatus_Panel;

/// The popup with all that luck has put on the player for one step. The battle goes on behind it, slowly, and takes it
/// along when it ends.
class UILuckyStageStatus final : public Component, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void OnPopupClosed() override;

    void Fields(FieldVisitor& fields) override;

private:
    float _gameSpeedOnOpen = 0.25f;
    Ref<UILuckyStageStatus_Panel> _panel;
    const SoundClip* _slotSFXRef = nullptr;
    Subscription _onStageFinished;
};
