#pragma once

#include "engine/render/Renderer.h"
#include "engine/scene/Component.h"
#include "engine/ui/RectTransform.h"

#include <cstdint>
#include <memory>

class CanvasDrawing;

/// A part of the interface that is drawn. It may hang under any object and always covers the whole window, 1080 units
/// wide. One below another is a part of that one, but goes on when the upper one is switched off.
class Canvas final : public Component, public IRendererHost {
public:
    using Needs = RectTransform;

    static constexpr float Width = 1080.0f;

    enum class ESpace {
        /// Over everything.
        Screen,
        /// With the world of the camera: under all that is over the screen, and under what stands in the world's front.
        Camera,
    };

    Canvas();
    ~Canvas() override;

    /// Those with a higher one lie in front; of equal ones, the later made.
    int GetOrder() const { return _order; }

    /// The uppermost canvas of this tree, itself where there is none above.
    Canvas& GetTop();
    /// Whether what moves on this object should do so while game time stands still.
    static bool IsOnRealTime(const SceneObject& object);

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Interface;

    /// The uppermost one takes the place of the whole window.
    void Cover(Vec2 size);

    ESpace _space = ESpace::Screen;
    int32_t _order = 0;
    bool _isOnRealTime = false;
    uint32_t _turn = 0;

    // Of the uppermost one only.
    std::unique_ptr<CanvasDrawing> _drawing;
    bool _isDrawingStale = true;
};
