/*
 * Adds a level text to the bar and passes the experience on as its fill.
 */
#include "ui/bars/UIBar.h"

#include "engine/scene/SceneObject.h"
#include "ui/texts/UITextController.h"

void UILevelBar::Fields(FieldVisitor& fields) {
    UIBar::Fields(fields);
    fields("levelTxt", _levelTxt);
}

void UILevelBar::UpdateUI(std::string_view level, std::string_view, float normalizedExp) {
    _levelTxt->SetText(level, false);
    // Picks the overload with a single float, which ends a running movement and sets the fill.
    UpdateUI(normalizedExp);
}
