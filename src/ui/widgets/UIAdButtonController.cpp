/*
 * Adds the two marks to the fields of the common button.
 */
#include "ui/widgets/UIAdButtonController.h"

#include "engine/scene/SceneObject.h"

void UIAdButtonController::Fields(FieldVisitor& fields) {
    UIButtonController::Fields(fields);
    fields("spendableGo", _spendableGo)("nonSpendableGo", _nonSpendableGo);
}
