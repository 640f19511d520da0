#pragma once

#include "engine/scene/BoundAction.h"

/// A veil over something that can't be used now.
class UIDimmed final : public Component {
public:
    void Activate();
    void Deactivate();

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<BoundAction> _onDimmedActivatedEvent;
    std::vector<BoundAction> _onDimmedDeactivatedEvent;
};
