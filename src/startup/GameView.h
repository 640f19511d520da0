#pragma once

#include "app/settings/IGameView.h"

/// Brings what the settings switch to those who do it.
class GameView final : public IGameView {
public:
    void SetVFXEnabled(bool isEnabled) override;
    void SetFloatingPopupEnabled(bool isEnabled) override;
    void SetDisplayAcquiredEnabled(bool isEnabled) override;
    void SetCameraShakerEnabled(bool isEnabled) override;
    void SetCameraSize(float orthographicSize) override;
    void SetCameraFollowMode(int32_t mode) override;
};
