/*
 * Declares a control whose click runs actions read from its fields as well as the listeners of an
 * event.
 */
#pragma once

#include "engine/core/Event.h"
#include "engine/scene/BoundAction.h"
#include "engine/ui/Control.h"

#include <vector>

/// Something to tap.
class Button : public Control {
public:
    Event<> OnClickedEvent;

    void OnPointerClick(const PointerEvent& event) override;
    void Fields(FieldVisitor& fields) override;

private:
    std::vector<BoundAction> _onClicked;
};
