/*
 * The panel owns the list and the button for all quests, and each row handles a single quest and
 * calls back to the panel after clearing it. Neither keeps a list of quests: the panel asks the
 * user's progresses for them whenever it needs them.
 */
#pragma once

#include "content/quests/Quest.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"
#include "ui/rewards/UIReward_PanelSlot.h"
#include "ui/widgets/UIReadyLook.h"

/// One quest: how far he is, and the button that takes what it pays.
class UIQuestContent_PanelItem final : public UIRow<Quest> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    // Also runs alone on each change of progress, so the name and the icon are left as they are.
    void UpdateProgressUI();
    void UpdateRewardUI();
    void Clear();

    UIPart<Image> _iconImg{this, "Icon"};
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UISlicedBar> _progressBar{this, "Bar"};
    UIPart<UIReward_PanelSlot> _rewardSlot{this, "Reward"};
    UIPart<UIButtonController> _clearBtn{this, "Clear"};
    UIPart<SceneObject> _clearIconImg{this, "Done"};
};

/// The quests of one type; those that can be cleared come first.
class UIQuestContent_Panel final : public UIPanel {
public:
    void UpdateUI() override;

    EQuestType GetQuestType() const { return _questType; }
    // The vector belongs to the caller, who may reorder it freely.
    std::vector<Quest*> GetQuests() const;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void UpdateClearAllUI();
    void ClearAll();

    EQuestType _questType = EQuestType::None;
    UIRows<UIQuestContent_PanelItem> _items{this, "List/Content"};
    UIPart<UIButtonController> _clearAllBtn{this, "ClearAll"};
    // Has the same path as the button above: one object, once for its clicks and once for its
    // look.
    UIPart<UIReadyLook> _clearAllLook{this, "ClearAll"};
};
