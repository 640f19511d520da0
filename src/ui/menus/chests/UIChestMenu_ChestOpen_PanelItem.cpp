/*
 * Lets one reward fly out of the chest into its cell and flash there. Setup stores the reward and
 * hides the body, ShowName may follow for a single thing, and Spring fills in the pictures and
 * starts the flight, which LandRoutine ends with the light. Setup has to come first, because the
 * grade and all pictures are read from the stored reward.
 */
#include "ui/menus/chests/UIChestMenu_ChestOpen_PanelItem.h"

#include "engine/animation/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "progression/items/ItemManager.h"
#include "ui/widgets/UIExtension.h"

/// From this grade on, rays turn behind it.
static constexpr int32_t RadiantGrade = 3;

void UIChestMenu_ChestOpen_PanelItem::Setup(std::shared_ptr<const IReward> reward) {
    EndBegun();
    _reward = std::move(reward);
    // Cells are used again, so a name from an earlier opening has to go.
    _nameTxt->GetObject().SetActive(false);
    UIExtension::Hide(UIExtension::GetCanvasGroup(*_body));
}

void UIChestMenu_ChestOpen_PanelItem::ShowName() {
    _nameTxt->GetObject().SetActive(true);
    _nameTxt->SetText(_reward->GetNameKey(), true, ItemManager::GetGradeTextColor(GetGrade()));
}

void UIChestMenu_ChestOpen_PanelItem::Spring(Vec3 from) {
    const Color light = ItemManager::GetGradeColor(GetGrade());
    _frameImg->SetPicture(_reward->GetFrame());
    _iconImg->SetPicture(_reward->GetIcon());
    // A single thing shows no number: 1 stays blank, 25 reads as 25.
    _amountTxt->SetText(_reward->GetAmount() > 1 ? std::to_string(_reward->GetAmount()) : "", false);
    _raysImg->GetObject().SetActive(GetGrade() >= RadiantGrade);
    _raysImg->SetTint(light.WithAlpha(0.8f));
    // Coloured but invisible during the flight; LandRoutine only raises the alpha.
    _flashImg->SetTint(light.WithAlpha(0.0f));
    UIExtension::Show(UIExtension::GetCanvasGroup(*_body));

    Tweens::KillAll(*_body);
    Tweens::KillAll(*_flashImg);
    Transform& place = _body->GetTransform();
    place.SetLocalPosition(Vec3(0.0f));
    // Starts at the given place, while the movement below ends at the local zero, the middle of
    // its cell.
    place.SetPosition(from);
    place.SetLocalScale(Vec3(0.3f));
    Tweens::Move(*_body, Vec3(0.0f), FlightDuration);
    Tweens::Scale(*_body, Vec3(1.0f), FlightDuration);
    StartRoutine(LandRoutine());
}

Routine UIChestMenu_ChestOpen_PanelItem::LandRoutine() {
    // Waits as long as the movement takes, so the flash begins on arrival.
    co_await Seconds(FlightDuration);
    _flashImg->SetTint(_flashImg->GetTint().WithAlpha(0.8f));
    Tweens::Fade(*_flashImg, 0.0f, 0.35f);
}
