#include "ui/rewards/UIReward.h"

#include "engine/scene/SceneObject.h"
#include "ui/popups/UIPopup.h"
#include "ui/rewards/UIReward_Panel.h"
#include "ui/texts/UITextController.h"

void UIReward::Fields(FieldVisitor& fields) { fields("panel", _panel); }

void UIReward::OnPopupOpen(const UIPopupArgs& args) {
    const auto& rewardArgs = dynamic_cast<const UIReward_PopupArgs&>(args);
    if (UITextController* title = UIPopup::Of(GetObject()).GetTitleTxt()) title->SetText(rewardArgs.TitleText.empty() ? "Reward" : rewardArgs.TitleText, true);
    _panel->Setup(rewardArgs.Rewards, rewardArgs.ShowName);
    _panel->FlashAndUpdateUI();
}
