/*
 * Adds the icon of the cost to the fields of the common button.
 */
#include "ui/widgets/UIBuyButtonController.h"

#include "engine/ui/Image.h"

void UIBuyButtonController::Fields(FieldVisitor& fields) {
    UIButtonController::Fields(fields);
    fields("costIconImg", _costIconImg);
}
