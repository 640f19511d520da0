#pragma once

#include "engine/physics/Collider.h"

#include <array>
#include <vector>

/// Any outline that doesn't cross itself; it may bend inwards.
class PolygonCollider final : public Collider {
public:
    /// Before the object's scale, either way around.
    const std::vector<Vec2>& GetPoints() const { return _points; }
    void SetPoints(std::vector<Vec2> points);

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    void MakeShape(Shape& shape) const override;

    std::vector<Vec2> _points;
    std::vector<std::array<Vec2, 3>> _triangles;
};
