#pragma once

#include "battle/effects/VFX.h"

class SpriteRenderer;

/// An effect whose picture its spawner may change.
class SpriteVFX final : public VFX {
public:
    SpriteRenderer& GetSr() const { return *_sr; }

    void Fields(FieldVisitor& fields) override;

private:
    Ref<SpriteRenderer> _sr;
};
