#pragma once

#include "content/events/SpecialDrawEvent.h"
#include "ui/panels/UIWidgets.h"
#include "ui/rewards/UIReward_PanelSlot.h"
#include "ui/widgets/UIReadyLook.h"

class InventoryItemData;

/// One goal of the event and what it pays.
class UISpecialDrawEventMenu_RewardItem : public UIView {
protected:
    /// Whose rewards these are.
    void SetProgress(SpecialDrawEventProgress& progress);
    SpecialDrawEventProgress& GetProgress() const { return *_progress; }
    const SpecialDrawEvent& GetSpecialDrawEvent() const { return dynamic_cast<const SpecialDrawEvent&>(_progress->GetEvent()); }
    bool IsEmpty() const override { return !_progress; }

    void Listen(Subscriptions& on) override;
    void ShowReward(const InventoryItemData& item, int64_t amount);
    /// Its button is quiet until there is something to take.
    void ShowState(bool canReceive, bool isReceived);
    virtual std::optional<Rewards> Process() = 0;

    UIPart<UIButtonController> _receiveBtn{this, "Receive"};

private:
    UIPart<UIReward_PanelSlot> _rewardSlot{this, "Reward"};
    UIPart<SceneObject> _received{this, "Received"};
    UIPart<UIReadyLook> _receiveLook{this, "Receive"};
    Ref<SpecialDrawEventProgress> _progress;
};
