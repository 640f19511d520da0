#pragma once

#include "framework/ui/IReward.h"
#include "ui/panels/UIWidgets.h"
#include "ui/rewards/UIRewardSlot.h"

/// One reward of a pass, which a tap takes once it is reached.
class UIPassReward final : public UIView {
public:
    enum class EStatus {
        /// Not reached yet.
        Ahead,
        /// Waits for a tap.
        Ready,
        Received,
    };

    void Setup(std::shared_ptr<const IReward> reward, EStatus status, bool isLocked = false);
    Event<>& OnClicked() const { return _btn->GetButton().OnClickedEvent; }

private:
    UIPart<UIButtonController> _btn{this, "."};
    UIPart<UIRewardSlot> _uiReward{this, "Slot"};
    UIPart<SceneObject> _glow{this, "Glow"};
    UIPart<SceneObject> _receivedMark{this, "Received"};
    UIPart<SceneObject> _lockMark{this, "Locked"};
};
