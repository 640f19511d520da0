/*
 * Turns a camera's pose into a flat view and draws the running renderers through it. Cameras enter
 * a shared list when enabled and leave it when disabled, and it is kept sorted so that the last
 * one is the main camera. For each camera, renderers within the asked range of sorting orders get
 * a Turn, are sorted and then drawn one after another. ToWorld goes the other way, from a pixel to
 * a point at a given height.
 */
#include "engine/render/Camera.h"

#include "engine/core/Fields.h"
#include "engine/core/Log.h"
#include "engine/core/SharedState.h"
#include "engine/render/DrawList.h"
#include "engine/render/Renderer.h"
#include "engine/render/Window.h"
#include "engine/scene/SceneObject.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <vector>

namespace {

/// Whose turn it is to be drawn, as numbers that compare quickly.
struct Turn {
    /// The sorting order; then the farther ones first. Distances are rounded, so that the parts of one object, which
    /// lie in one plane, count as equal.
    uint64_t first;
    /// How many objects stand above: what hangs on something is drawn over it. Then the one that came first.
    uint64_t second;
    Renderer* renderer;

    // The clamp keeps the thousandths within 32 bits: 1,000,000 becomes 1,000,000,000. Negated, a
    // depth of 7 gives -7000 and sorts before a depth of 2.5 with -2500.
    Turn(Renderer& renderer, float depth)
        : first(Join(renderer.GetSortingOrder(), -int32_t(std::clamp(depth, -1.0e6f, 1.0e6f) * 1000.0f))),
          second(uint64_t(CountAbove(renderer.GetObject())) << 32 | renderer.GetTurn()), renderer(&renderer) {}

    bool operator<(const Turn& other) const { return first != other.first ? first < other.first : second < other.second; }

private:
    static uint64_t Join(int32_t high, int32_t low) {
        // Flipping the top bit lets signed numbers compare rightly as unsigned ones: -1 becomes
        // 0x7FFFFFFF, just below 0, which becomes 0x80000000.
        constexpr uint32_t Lowest = 0x80000000u;
        return uint64_t(uint32_t(high) ^ Lowest) << 32 | (uint32_t(low) ^ Lowest);
    }
    static uint32_t CountAbove(const SceneObject& object) {
        uint32_t count = 0;
        for (const SceneObject* parent = object.GetParent(); parent; parent = parent->GetParent()) ++count;
        return count;
    }
};

}

/// Running cameras, lower orders first.
static SharedState<std::vector<Camera*>> cameras;
static SharedState<std::vector<Turn>> turns;

void Camera::Fields(FieldVisitor& fields) { fields("orthographicSize", _orthographicSize)("background", _background)("order", _order); }

void Camera::OnEnable() {
    // Goes behind cameras of the same order, so the one enabled last is drawn last and is what
    // GetMain returns. The order is read only here and must not change while the camera runs.
    const auto place = std::upper_bound(cameras->begin(), cameras->end(), this, [](const Camera* a, const Camera* b) { return a->_order < b->_order; });
    cameras->insert(place, this);
}

void Camera::OnDisable() { std::erase(*cameras, this); }

Camera* Camera::GetMain() { return cameras->empty() ? nullptr : cameras->back(); }

void Camera::DrawAll(DrawList& list, int firstOrder, int endOrder) {
    for (const Camera* camera : *cameras) camera->Draw(list, firstOrder, endOrder);
}

// GetScale divides by this size, so it must not reach 0.
void Camera::SetOrthographicSize(float size) { _orthographicSize = std::max(size, 0.01f); }

static Vec2 GetScreenSize() { return Window::HasInstance() ? Window::GetInstance().GetSize() : Vec2(1080.0f, 1920.0f); }

/// Pixels of a world unit.
static float GetScale(Vec2 screen, float orthographicSize) { return std::min(screen.y, screen.x * 16.0f / 9.0f) / (2.0f * orthographicSize); }

View Camera::GetView() const {
    const Quat rotation = GetTransform().GetRotation();
    const Vec3 right = rotation * Vec3(1.0f, 0.0f, 0.0f);
    const Vec3 up = rotation * Vec3(0.0f, 1.0f, 0.0f);
    const Vec2 screen = GetScreenSize();
    // A size of 8 on 1080 by 1920 pixels gives 1920 / 16 = 120 pixels for a unit. On 1080 by 2400
    // the width decides and it stays 120.
    const float scale = GetScale(screen, _orthographicSize);
    View view;
    // Each of these is where one world axis leads on the screen. Up is negated because pixels
    // count downwards.
    view.x = Vec2(right.x, -up.x) * scale;
    view.y = Vec2(right.y, -up.y) * scale;
    view.z = Vec2(right.z, -up.z) * scale;
    view.forward = rotation * Vec3(0.0f, 0.0f, 1.0f);
    view.scale = scale;
    // Must be zero first: ToScreen then gives the camera's own position without any offset, and
    // the next line moves that to the middle of the screen.
    view.origin = Vec2(0.0f);
    view.origin = screen * 0.5f - view.ToScreen(GetTransform().GetPosition());
    return view;
}

Vec3 Camera::ToWorld(Vec2 pixels, float z) const {
    const Quat rotation = GetTransform().GetRotation();
    const Vec2 screen = GetScreenSize();
    const Vec2 offset = (pixels - screen * 0.5f) / GetScale(screen, _orthographicSize);
    const Vec3 start = GetTransform().GetPosition() + rotation * Vec3(offset.x, -offset.y, 0.0f);
    const Vec3 forward = rotation * Vec3(0.0f, 0.0f, 1.0f);
    // A camera that looks along the ground never meets it.
    if (std::abs(forward.z) < 0.001f) return start;
    // Follows the line of sight to the wanted height: from 10 down to 0 with a forward z of -0.5
    // takes 20 steps of forward.
    return start + forward * ((z - start.z) / forward.z);
}

void Camera::Draw(DrawList& list, int firstOrder, int endOrder) const {
    const View view = GetView();
    // All cameras share this list and refill it, so no renderer may start another camera's Draw
    // from within the loop below.
    turns->clear();
    for (Renderer* renderer : Renderer::GetRunning()) {
        // The end is left out: order 99 belongs to DrawAll and 100 to DrawFront, and none is drawn
        // twice.
        if (renderer->GetSortingOrder() < firstOrder || renderer->GetSortingOrder() >= endOrder) continue;
        if (renderer->GetObject().GetComponentAbove<IRendererHost>()) continue;
        turns->emplace_back(*renderer, view.GetDepth(renderer->GetTransform().GetPosition()));
    }
    std::sort(turns->begin(), turns->end());
    list.SetPixelsPerUnit(view.scale * view.pictureUnit);
    for (const Turn& turn : *turns) {
        // One renderer that fails is logged, and those after it are still drawn.
        try {
            turn.renderer->Draw(list, view);
        } catch (...) {
            Log::CaughtError("Camera::Draw");
        }
    }
}
