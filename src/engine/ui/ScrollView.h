#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Clip.h"
#include "engine/ui/Layout.h"
#include "engine/ui/PointerHandlers.h"

#include <functional>
#include <optional>

class CanvasGroup;

/// A window onto something larger, which a finger, a mouse or its wheel moves. The content never leaves a gap; let go
/// of, it rolls out. Switched off it stands still, and what it lies in may be dragged instead.
class ScrollView final : public Component, public ILayout, public IDragHandler {
public:
    using Needs = Clip;

    RectTransform* GetContent() const { return _content.Get(); }
    void Stop();
    /// Brings a direct child of the content to the upper left, or a row of a RowList, as far as the content reaches.
    void ScrollTo(size_t index);
    /// `remove` takes so many children away before the others, which stay where they are seen, as far as the content reaches.
    void RemoveFirst(size_t count, const std::function<void()>& remove);
    /// Nothing more lies below what is seen.
    bool IsAtEnd() const { return GetRange().most.y < 1.0f; }

    void OnTouch() override { Stop(); }
    bool WantsDrag(Vec2 movement) const override;
    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override { _isDragged = false; }
    bool OnWheel(Vec2 movement) override;

    std::optional<float> GetFittingHeight(float width) override;
    void OnArranged() override;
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
    /// The upper left corner of a child or a row, where it is seen.
    std::optional<Vec2> FindCorner(size_t index) const;
    /// What the wheel or a finger that is gone has yet to move.
    void Roll();
    void ShowEnds();

    Ref<RectTransform> _content;
    bool _isHorizontal = false;
    bool _isVertical = true;
    /// It is as high as its content, up to this; 0: as high as it is.
    float _mostHeight = 0.0f;
    /// Seen where the content goes on upwards and downwards.
    Ref<CanvasGroup> _moreAbove;
    Ref<CanvasGroup> _moreBelow;

    bool _isDragged = false;
    /// By the finger, in this frame.
    Vec2 _moved{0.0f};
    /// Units in a second.
    Vec2 _speed{0.0f};
    /// What the wheel has yet to move.
    Vec2 _wheel{0.0f};
};
