#pragma once

#include "engine/scene/BoundAction.h"
#include "engine/ui/Button.h"

/// Lets authors bind something to the two ends of a press on the button beside it, and to all the time in between.
class PointerDownUpHandler final : public Component, public IPressHandler {
public:
    using Needs = Button;

    Button& GetButton() const;

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override { End(); }
    void OnPointerExit(const PointerEvent& event) override { End(); }

    void Fields(FieldVisitor& fields) override;

private:
    Routine PressedRoutine();
    void End();

    std::vector<BoundAction> _onPointerDown;
    std::vector<BoundAction> _onPointerUp;
    /// Once a frame.
    std::vector<BoundAction> _whilePointerPressed;
};
