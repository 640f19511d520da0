#include "ui/rewards/UIReward.h"

#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "progression/items/ItemManager.h"
#include "ui/popups/UIPopup.h"
#include "ui/texts/UITextController.h"

#include <algorithm>

static constexpr int32_t MostColumns = 4;

void UIReward::Fields(FieldVisitor& fields) {
    UIView::Fields(fields);
    fields("flashDelay", _flashDelay)("audioClip", _audioClip)("sidesOfFew", _sidesOfFew)("side", _side);
}

/// In the colour of the best of them; common things, and those without a grade, shine in gold.
static Color GetLight(const std::vector<std::shared_ptr<const IReward>>& rewards) {
    int32_t best = 0;
    for (const auto& reward : rewards) best = std::max(best, reward->GetGrade().value_or(0));
    return best == 0 ? Color(0xF3, 0xC6, 0x4B) : ItemManager::GetGradeColor(best);
}

void UIReward::OnPopupOpen(const UIPopupArgs& popupArgs) {
    const auto& args = dynamic_cast<const UIReward_PopupArgs&>(popupArgs);
    if (UITextController* title = UIPopup::Of(GetObject()).GetTitleTxt()) title->SetText(args.TitleText.empty() ? "Reward" : args.TitleText, true);
    for (Image* light : {&*_raysImg, &*_glowImg}) light->SetTint(GetLight(args.Rewards).WithAlpha(light->GetTint().a / 255.0f));
    const size_t count = args.Rewards.size();
    const bool isFew = count > 0 && count <= _sidesOfFew.size();
    const float side = isFew ? _sidesOfFew[count - 1] : _side;
    _grid->SetCells(std::clamp(static_cast<int32_t>(count), 1, MostColumns), {side, 0.0f});
    float delay = 0.0f;
    _cells.Show(args.Rewards, [&](UIReward_PanelSlot& cell, const auto& reward) {
        // Of a few things one wants to know what they are.
        cell.Setup(reward, args.ShowName || isFew);
        cell.SetSide(side);
        cell.FlashAfter(delay);
        delay += _flashDelay;
    });
    // It opens as it was left otherwise.
    _list->ScrollTo(0);
    if (_audioClip) Audio::Get().Play(*_audioClip);
}
