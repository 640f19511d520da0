#pragma once

#include "engine/core/Math.h"
#include "engine/render/View.h"
#include "engine/scene/Component.h"

#include <limits>

class DrawList;

/// Shows the world from where its object stands, along the object's z axis, without perspective. Levels turn it by
/// -45 degrees about x: the ground is seen at an angle, and figures, which are turned alike, stand upright.
class Camera final : public Component {
public:
    /// World units from the middle of the screen to its upper edge. A phone that is taller than 16 to 9 shows more
    /// above and below instead of less at the sides.
    float GetOrthographicSize() const { return _orthographicSize; }
    void SetOrthographicSize(float size);

    View GetView() const;
    /// Pixels from the upper left corner of the window.
    Vec2 ToScreen(Vec3 worldPoint) const { return GetView().ToScreen(worldPoint); }
    /// The point that is seen there, on the ground or at another height.
    Vec3 ToWorld(Vec2 pixels, float z = 0.0f) const;

    /// The running camera with the highest order; none when there is none.
    static Camera* GetMain();
    /// What all running cameras show, lower orders first.
    static void DrawAll(DrawList& list) { DrawAll(list, std::numeric_limits<int>::min(), FrontOrder); }
    /// From this sorting order on, what stands in the world is drawn apart: over the canvases that belong to the world.
    static constexpr int FrontOrder = 100;
    static void DrawFront(DrawList& list) { DrawAll(list, FrontOrder, std::numeric_limits<int>::max()); }
    /// Behind everything.
    Color GetBackground() const { return _background; }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    static void DrawAll(DrawList& list, int firstOrder, int endOrder);
    void Draw(DrawList& list, int firstOrder, int endOrder) const;

    float _orthographicSize = 8.0f;
    Color _background{20, 24, 38, 255};
    int32_t _order = 0;
};
