#pragma once

#include "battle/graphics/RendererGraphic.h"

/// The look of an entity that neither fades nor lightens.
class MeshGraphic : public RendererGraphic {
public:
    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    int32_t _sortingOrder = 0;
};
