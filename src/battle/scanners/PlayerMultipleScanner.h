#pragma once

#include "battle/scanners/PhysicsScanner.h"

/// Looks around the middle of the world first, where the death tree stands: whoever comes near it is met before all
/// others.
class PlayerMultipleScanner final : public PhysicsScanner {
public:
    Collider* Scan() override;
    Collider* ScanOrigin();

    void Fields(FieldVisitor& fields) override;

private:
    float _originScanRadius = 0.0f;
};
