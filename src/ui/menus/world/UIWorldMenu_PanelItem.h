#pragma once

#include "engine/core/Event.h"
#include "framework/entities/EntitySpawn.h"
#include "stages/progress/WorldProgress.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/panels/UIWidgets.h"

class IRankRewardProcessor;
struct StageRecord;

/// One of the figures that belong to a world: what it is, and how much.
class UIWorldMenu_PanelItem_Record final : public UIView {
public:
    void Show(const Picture* icon, std::string_view nameKey, std::string_view amount);

private:
    UIPart<Image> _iconImg{this, "Icon"};
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _amountTxt{this, "Amount"};
};

/// The worlds of one group, which share their entries: it shows one of them, and turns to the others.
class UIWorldMenu_PanelItem final : public UIRow<WorldProgress> {
public:
    /// The player has turned to another one.
    Event<> OnSelectedChangedEvent;

    void UpdateUI() override;
    /// A button that leads in is quiet while there is no entry left, or nothing to pay it with, and says when there will be.
    void ShowEntering(const UIButtonController& button) const;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void ShowEntries();
    void ShowRecords();
    void ShowRanks();
    /// How far all players have come together.
    void ShowCommonGoals();
    /// None for a world without such goals.
    const IRankRewardProcessor* FindProcessor() const;
    /// None for a world that costs nothing.
    ISpend* FindTicket() const;
    void Turn(int by);
    void OpenDetail();
    void OpenReward(size_t index);

    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UIButtonController> _enterBtn{this, "Enter"};
    UIPart<Image> _iconImg{this, "Scene/View/Stage/Night"};
    UIPart<UIButtonController> _prevBtn{this, "Previous"};
    UIPart<UIButtonController> _nextBtn{this, "Next"};
    UIPart<SceneObject> _figures{this, "Figures"};
    UIPart<SceneObject> _ranks{this, "Ranks"};
    UIPart<SceneObject> _unlimitedContainer{this, "Figures/Unlimited"};
    UIPart<SceneObject> _limitedContainer{this, "Figures/Limited"};
    UIPart<UITextController> _limitedTxt{this, "Figures/Limited/Text"};
    UIPart<SceneObject> _costContainer{this, "Figures/Cost"};
    UIPart<Image> _ticketIconImg{this, "Figures/Cost/Icon"};
    UIPart<UITextController> _ticketAmountTxt{this, "Figures/Cost/Text"};
    UIRows<UIWorldMenu_PanelItem_Record> _records{this, "Figures/Records", "record"};
    UIPart<UITextController> _currentRankTxt{this, "Ranks/Current"};
    UIPart<UITextController> _prevRankTxt{this, "Ranks/Previous"};
    UIPart<UISlicedBar> _rewardBar{this, "Goals"};
    UIPart<SceneObject> _rewardContainer{this, "Goals/Rewards"};
    UIPart<UILock> _lock{this, "Lock"};

    /// Goals of all players; 0: none.
    uint32_t _rewardProcessorId = 0;
    EntitySpawn _rewardPopupSpawn;
    const Picture* _openButton = nullptr;
    const Picture* _closedButton = nullptr;
};
