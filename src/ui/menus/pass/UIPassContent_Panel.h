#pragma once

#include "engine/ui/ScrollView.h"
#include "records/values/SerializableGuid.h"
#include "ui/menus/pass/UIPassContent_PanelSlot.h"
#include "ui/menus/shop/UIPrice.h"
#include "ui/panels/UIPanel.h"

class PassProgress;

/// One pass: a tab for each of its steps, what that step pays, and the offer of its premium side.
class UIPassContent_Panel final : public UIPanel {
public:
    void Setup(UserClient* user) override;
    void UpdateUI() override;

    PassProgress& GetPass() const;
    int32_t GetCurrentStep() const { return static_cast<int32_t>(_tabGroup->GetActivatedIndex()); }

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void UpdateOfferUI();
    /// With the last one that was reached.
    void ScrollToNextGoal();
    void ReceiveAll() const;

    SerializableGuid _passId;
    /// What is counted, from one number to the other.
    TextKey _goalsText;
    /// Of the button that takes all: while there is something to take, and while there isn't.
    const Picture* _readyButton = nullptr;
    const Picture* _idleButton = nullptr;
    UIPart<UITabGroup> _tabGroup{this, "Steps"};
    UIPart<ScrollView> _scroll{this, "List"};
    UIRows<UIPassContent_PanelSlot> _slots{this, "List/Content"};
    UIPart<UIButtonController> _receiveAllBtn{this, "ReceiveAll"};
    UIPart<SceneObject> _offer{this, "Offer"};
    UIPart<UITextController> _premiumRewardNameTxt{this, "Offer/Name"};
    UIPart<UITextController> _premiumRewardLevelTxt{this, "Offer/Range"};
    UIPart<UITextController> _premiumRewardRewardTxt{this, "Offer/Sum"};
    UIPart<Image> _premiumRewardIconImg{this, "Offer/Icon"};
    UIPart<UIPrice> _premiumBuyBtn{this, "Offer/Buy"};
    /// In place of the button, once it is the player's.
    UIPart<SceneObject> _owned{this, "Offer/Owned"};
};
