/*
 * Shows and hides a bar through its transparency alone, without deactivating its object.
 */
#include "ui/hud/health/BaseUIHealthBar.h"

#include "engine/core/Fields.h"
#include "engine/ui/CanvasGroup.h"

void BaseUIHealthBar::Fields(FieldVisitor& fields) { fields("cg", _cg); }

void BaseUIHealthBar::Show() { _cg->SetAlpha(1.0f); }
void BaseUIHealthBar::Hide() { _cg->SetAlpha(0.0f); }
