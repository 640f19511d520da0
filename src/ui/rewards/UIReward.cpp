#include "ui/rewards/UIReward.h"

#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "ui/popups/UIPopup.h"
#include "ui/texts/UITextController.h"

void UIReward::Fields(FieldVisitor& fields) {
    UIView::Fields(fields);
    fields("flashDelay", _flashDelay)("audioClip", _audioClip);
}

void UIReward::OnPopupOpen(const UIPopupArgs& popupArgs) {
    const auto& args = dynamic_cast<const UIReward_PopupArgs&>(popupArgs);
    if (UITextController* title = UIPopup::Of(GetObject()).GetTitleTxt()) title->SetText(args.TitleText.empty() ? "Reward" : args.TitleText, true);
    float delay = 0.0f;
    _cells.Show(args.Rewards, [&](UIReward_PanelSlot& cell, const auto& reward) {
        cell.Setup(reward, args.ShowName);
        cell.FlashAfter(delay);
        delay += _flashDelay;
    });
    // It opens as it was left otherwise.
    _list->ScrollTo(0);
    if (_audioClip) Audio::Get().Play(*_audioClip);
}
