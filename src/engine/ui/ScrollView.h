#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Clip.h"
#include "engine/ui/Layout.h"
#include "engine/ui/PointerHandlers.h"

/// A window onto something larger, which a finger, a mouse or its wheel moves. The content never leaves a gap; let go
/// of, it rolls out. Switched off it stands still, and what it lies in may be dragged instead.
class ScrollView final : public Component, public ILayout, public IDragHandler {
public:
    using Needs = Clip;

    RectTransform* GetContent() const { return _content.Get(); }
    void Stop();
    /// Brings a direct child of the content to the upper left, as far as the content reaches.
    void ScrollTo(size_t childIndex);

    void OnTouch() override { Stop(); }
    bool WantsDrag(Vec2 movement) const override;
    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override { _isDragged = false; }
    bool OnWheel(Vec2 movement) override;

    std::optional<float> GetFittingHeight(float width) override;
    void OnArranged() override { Move(Vec2(0.0f)); }
    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;
    void OnDisable() override { Stop(); }

private:
    /// How far the content may move: to the lower left, and to the upper right.
    struct Range {
        Vec2 least{0.0f};
        Vec2 most{0.0f};
    };
    Range GetRange() const;
    /// What it really moved.
    Vec2 Move(Vec2 movement);

    Ref<RectTransform> _content;
    bool _isHorizontal = false;
    bool _isVertical = true;
    /// It is as high as its content, up to this; 0: as high as it is.
    float _mostHeight = 0.0f;

    bool _isDragged = false;
    /// By the finger, in this frame.
    Vec2 _moved{0.0f};
    /// Units in a second.
    Vec2 _speed{0.0f};
    /// What the wheel has yet to move.
    Vec2 _wheel{0.0f};
};
