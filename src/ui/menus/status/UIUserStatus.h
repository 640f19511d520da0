#pragma once

#include "records/state/ShortGameState.h"
#include "ui/menus/status/UIUserStatus_Panel.h"
#include "ui/panels/UIPanelGroup.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIWidgets.h"

class UnitStat;

/// A player's profile: his own, or that of another one, for which the server is asked.
class UIUserStatus final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

    void OpenDetailPopup(std::string titleKey, std::vector<UnitStat*> attributes) const;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;
    bool IsEmpty() const override { return UIPopupView::IsEmpty() || !_userStatus; }

private:
    Routine RetrieveRoutine(std::string nickname);
    UIUserStatus_Panel::EKnown GetKnown() const;
    void SetupActivatedPanel();

    UIPart<UITextController> _nicknameTxt{this, "Contents/Body/Nickname"};
    UIPart<UITextController> _totalPowerTxt{this, "Contents/Body/TotalPower"};
    UIPart<UITextController> _stageTxt{this, "Contents/Body/Stage"};
    UIPart<UITabGroup> _tabGroup{this, "Contents/Body/Tabs"};
    UIPart<UIPanelGroup> _panelGroup{this, "Contents/Body/Pages"};
    UIPart<SceneObject> _loadingGo{this, "Contents/Body/Waiting"};
    EntitySpawn _detailPopupSpawn;

    std::shared_ptr<const ShortGameState> _userStatus;
    bool _isOwn = false;
    /// False where the server hasn't told: then there is nothing but his name.
    bool _isKnown = false;
};
