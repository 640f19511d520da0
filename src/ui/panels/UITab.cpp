/*
 * Turns a click on the tab's button into a request to its group, and shows what the group decides.
 * The click itself changes nothing here: the group answers with OnActivated or OnDeactivated,
 * which set the flag, redraw and then run the bound actions. Clicks are heard only between
 * OnEnable and OnDisable, and lead nowhere before Initialize.
 */
#include "ui/panels/UITab.h"

#include "engine/ui/Image.h"
#include "framework/GameColors.h"
#include "ui/panels/UITabGroup.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

void UITab::Fields(FieldVisitor& fields) {
    fields("onActivated", _onActivatedEvents)("onDeactivated", _onDeactivatedEvents);
    fields("btn", _btn)("focusContainer", _focusContainer)("nameTxt", _nameTxt)("iconImg", _iconImg);
}

void UITab::OnEnable() {
    if (_btn) _clicked = _btn->GetButton().OnClickedEvent.Add([this] { HandleBtnClicked(); });
}

void UITab::OnDisable() { _clicked.Reset(); }

void UITab::Initialize(UITabGroup& tabGroup) { _tabGroup = &tabGroup; }

// The group compares this with positions in its own list of tabs, so the two agree only while the
// container's children are exactly the tabs.
int UITab::GetIndex() const { return static_cast<int>(GetObject().GetSiblingIndex()); }

void UITab::HandleBtnClicked() {
    if (_tabGroup) _tabGroup->ActivateTab(*this);
}

void UITab::OnActivated() {
    _isActivated = true;
    UpdateUI();
    RunActions(_onActivatedEvents);
}

void UITab::OnDeactivated() {
    _isActivated = false;
    UpdateUI();
    RunActions(_onDeactivatedEvents);
}

void UITab::UpdateUI() {
    if (_focusContainer) _focusContainer->SetActive(_isActivated);
    const std::string_view color = _isActivated ? GameUtils::Colors::WhiteColorHex : GameUtils::Colors::DeactivatedGrayColorHex;
    if (_nameTxt) _nameTxt->GetLabel().SetColor(GameUtils::Colors::GetColorFromHex(color));
}

void UITab::SetName(std::string_view name, bool localized) {
    if (_nameTxt) _nameTxt->SetText(name, localized);
}

void UITab::SetIcon(const Picture* picture) {
    if (_iconImg) _iconImg->SetPicture(picture);
}
