#pragma once

#include "framework/entities/EntitySpawn.h"
#include "framework/ui/UIPopupArgs.h"
#include "stages/progress/WorldProgress.h"
#include "ui/menus/UITabbedMenu.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"
#include "ui/popups/IUIPopupListener.h"

class UIWorldMenu_Panel;

/// The worlds beside the way: of tickets, of each day, for a record.
class UIWorldMenu final : public UITabbedMenu {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    const EntitySpawn& GetWorldDetailPopupSpawn() const { return _worldDetailPopupSpawn; }
    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;
    void SetupPanel(UIPanel& panel) override;

private:
    Routine RefreshRoutine(Ref<UIPanel> panel);

    EntitySpawn _worldDetailPopupSpawn;
    Subscription _newDay;
};

/// One group of worlds, by the one that was looked at last.
class UIWorldMenu_PanelItem final : public UIRow<WorldProgress> {
public:
    Event<> OnSelcetedChangedEvent;

    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void Turn(int by);
    void Open();

    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UIButtonController> _enterBtn{this, "Enter"};
    UIPart<Image> _iconImg{this, "Picture"};
    UIPart<UIButtonController> _prevBtn{this, "Previous"};
    UIPart<UIButtonController> _nextBtn{this, "Next"};
    UIPart<SceneObject> _limitedContainer{this, "Limited"};
    UIPart<UITextController> _limitedTxt{this, "Limited/Text"};
    UIPart<UITextController> _recordTxt{this, "Record"};
    UIPart<UILock> _lock{this, "Lock"};
};

class UIWorldMenu_Panel final : public UIPanel {
public:
    void Setup(UserClient* user) override;
    void UpdateUI() override;
    const std::string& GetWorldTag() const { return _worldTag; }
    bool RequiresRewardProgress() const { return _requireRewardProgress; }
    void Fields(FieldVisitor& fields) override;

private:
    std::string _worldTag;
    bool _requireRewardProgress = false;
    UIRows<UIWorldMenu_PanelItem> _items{this, "List/Content"};
};

struct UIWorld_WorldDetail_PopupArgs : UIPopupArgs {
    WorldProgress* World = nullptr;
    std::function<void(WorldProgress&)> OnSeen;
};

/// One world: what it is, and the ways in.
class UIWorldMenu_WorldDetail final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void OnPopupClosed() override;
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;
    bool IsEmpty() const override { return !_user; }

private:
    void TryEnter();
    void Skip();

    UIPart<UIWorldMenu_PanelItem> _item{this, "Contents/Body/World"};
    UIPart<UITextController> _desTxt{this, "Contents/Body/Description"};
    UIPart<UIButtonController> _enterBtn{this, "Contents/Body/Go"};
    UIPart<UIButtonController> _skipBtn{this, "Contents/Body/Sweep"};
    UserClient* _user = nullptr;
    std::function<void(WorldProgress&)> _onSeen;
};
