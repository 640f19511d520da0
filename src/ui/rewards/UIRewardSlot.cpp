/*
 * Keeps one reward and draws it. Setup only stores it; UpdateUI has to follow, and hides the slot
 * if it is empty or fills in icon, name and amount. Unless the prefab's layout is to stay, Arrange
 * sets the frame and the anchors on the way.
 */
#include "ui/rewards/UIRewardSlot.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "records/values/FlexibleNumber.h"
#include "ui/texts/UITextController.h"

#include <utility>

void UIRewardSlot::Fields(FieldVisitor& fields) {
    fields("presetAnchor", _presetAnchor)("removeWhiteSpace", _removeWhiteSpace);
    fields("frameImg", _frameImg)("iconImg", _iconImg)("nameTxt", _nameTxt)("amountTxt", _amountTxt);
}

void UIRewardSlot::Setup(std::shared_ptr<const IReward> reward, bool showName) {
    Setup(std::move(reward));
    // UpdateUI writes the name only while its object is active, so this has to come first.
    if (_nameTxt) _nameTxt->GetObject().SetActive(showName);
}

void UIRewardSlot::UpdateUI(std::shared_ptr<const IReward> reward) {
    Setup(std::move(reward));
    UpdateUI();
}

void UIRewardSlot::UpdateUI() {
    GetObject().SetActive(!IsEmpty());
    if (IsEmpty()) return;
    _iconImg->SetPicture(_reward->GetIcon());
    if (!_presetAnchor) Arrange();
    if (_nameTxt && _nameTxt->GetObject().IsActive()) _nameTxt->SetText(_reward->GetNameKey(), true);

    std::string amount = FlexibleNumber::ToStringFrom(_reward->GetAmount());
    if (_removeWhiteSpace) std::erase(amount, ' ');
    _amountTxt->SetText(amount, false);
}

void UIRewardSlot::Arrange() const {
    if (_frameImg) _frameImg->SetPicture(_reward->GetFrame());
    // Whatever has a grade counts as an item: its icon spans 0.1 to 0.9 of its parent, that of
    // anything else 0.2 to 0.8, moved up by 10.
    const bool isItem = _reward->GetGrade().has_value();
    const float margin = isItem ? 0.1f : 0.2f;
    const Vec2 lift(0.0f, isItem ? 0.0f : 10.0f);
    RectTransform& icon = RectTransform::Of(_iconImg->GetObject());
    icon.SetAnchors(Vec2(margin), Vec2(1.0f - margin));
    icon.SetOffsets(lift, lift);

    RectTransform& amount = RectTransform::Of(_amountTxt->GetObject());
    amount.SetAnchors({0.0f, 0.06f}, {1.0f, 0.06f});
    amount.SetAnchoredPosition(Vec2(0.0f));
    // The heights are read back, so that only the sides change: 10 units in from either edge.
    amount.SetOffsets({10.0f, amount.GetOffsetMin().y}, {-10.0f, amount.GetOffsetMax().y});
}
