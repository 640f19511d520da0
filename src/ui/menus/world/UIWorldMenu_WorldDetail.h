#pragma once

#include "framework/entities/EntitySpawn.h"
#include "framework/ui/UIPopupArgs.h"
#include "ui/menus/world/UIWorldMenu_PanelItem.h"
#include "ui/popups/IUIPopupListener.h"
#include "ui/widgets/UIReadyLook.h"

struct UIWorld_WorldDetail_PopupArgs : UIPopupArgs {
    WorldProgress* World = nullptr;
    /// When the popup closes: the world that it showed last.
    std::function<void(WorldProgress&)> OnSeen;
};

/// One world: what it is about, and the ways to what it gives.
class UIWorldMenu_WorldDetail final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void OnPopupClosed() override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;
    bool IsEmpty() const override { return !_item->FindThing(); }

private:
    /// What the damage to a boss has earned is taken here, step by step.
    void ShowManualReward();
    void TryEnter();
    void Skip();
    void Receive();
    void OpenRanks();

    UIPart<UIWorldMenu_PanelItem> _item{this, "Contents/Body/World"};
    UIPart<UITextController> _desTxt{this, "Contents/Body/Description"};
    UIPart<SceneObject> _receiveContainer{this, "Contents/Body/Reward"};
    UIPart<UIWorldMenu_PanelItem_Record> _receiveRecord{this, "Contents/Body/Reward/Goal"};
    UIPart<UIButtonController> _receiveBtn{this, "Contents/Body/Reward/Take"};
    UIPart<UIReadyLook> _receiveLook{this, "Contents/Body/Reward/Take"};
    UIPart<Image> _receiveIconImg{this, "Contents/Body/Reward/Take/Face/Icon"};
    UIPart<UIButtonController> _rankBtn{this, "Contents/Body/Buttons/Ranks"};
    UIPart<UIButtonController> _skipBtn{this, "Contents/Body/Buttons/Sweep"};
    UIPart<UIButtonController> _enterBtn{this, "Contents/Body/Buttons/Enter"};
    EntitySpawn _rankPopupSpawn;
    std::function<void(WorldProgress&)> _onSeen;
};
