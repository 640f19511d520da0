#pragma once

#include <cstdint>

/// What the settings switch on the floors above: how much of the battle is shown, and how. Where nobody fights, as in
/// tests, nothing happens.
class IGameView {
public:
    virtual ~IGameView() = default;

    virtual void SetVFXEnabled(bool isEnabled) {}
    virtual void SetFloatingPopupEnabled(bool isEnabled) {}
    virtual void SetDisplayAcquiredEnabled(bool isEnabled) {}
    virtual void SetCameraShakerEnabled(bool isEnabled) {}
    virtual void SetCameraSize(float orthographicSize) {}
    /// 0 is the hero, 1 the death tree; others change nothing.
    virtual void SetCameraFollowMode(int32_t mode) {}

    static IGameView& Get();
    /// From now on; none takes it away.
    static void Use(IGameView* view);
};
