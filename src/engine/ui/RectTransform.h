#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

/// Where something of the interface lies: a rectangle that holds on to its parent's and moves with it. It writes its
/// object's Transform, which stands at the pivot; whoever moves the Transform moves the rectangle. A unit is the same
/// on every canvas.
///
/// Files say how far its edges are from the parent's, or how long it is, or both. What isn't said is filled:
///
///     "RectTransform": { "top": 24, "height": 120 }                    a strip below the upper edge
///     "RectTransform": { "right": 24, "bottom": 24, "width": 96, "height": 96 }     in a corner
///     "RectTransform": { "y": 40, "width": 600, "height": 800 }        40 above the middle
///     "RectTransform": { "anchorMin": [0.1, 0.1], "anchorMax": [0.9, 0.9] }         by shares of the parent
class RectTransform final : public Component {
public:
    /// Of an object of the interface; throws where there is none.
    static RectTransform& Of(const SceneObject& object);

    // ---- as it comes out
    Vec2 GetSize() const { return _rect.size; }
    /// In its own units, around the pivot.
    const Rect& GetRect() const { return _rect; }
    /// The nearest above. Objects without a rectangle in between only hold others together.
    RectTransform* GetParent() const;

    // ---- as it is told
    /// The two points of the parent's rectangle that it holds on to, as shares from the lower left corner.
    Vec2 GetAnchorMin() const { return _anchorMin; }
    Vec2 GetAnchorMax() const { return _anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max);
    /// The point around which it turns and grows, as shares of itself.
    void SetPivot(Vec2 pivot);
    /// From the anchors to the pivot.
    Vec2 GetAnchoredPosition() const;
    void SetAnchoredPosition(Vec2 position);
    /// How much larger it is than the space between the anchors.
    Vec2 GetSizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vec2 delta);
    /// From the anchors to its lower left and upper right corners.
    Vec2 GetOffsetMin() const { return GetAnchoredPosition() - _sizeDelta * _pivot; }
    Vec2 GetOffsetMax() const { return GetOffsetMin() + _sizeDelta; }
    void SetOffsets(Vec2 min, Vec2 max);

    /// Keeps the anchors and the place of the pivot.
    void SetSize(Vec2 size);
    /// Where a layout wants it: its upper left corner, from that of the parent to the right and down.
    void SetArea(Vec2 corner, Vec2 size);
    /// Layouts leave it where it is.
    bool IsFree() const { return _isFree; }
    void SetFree(bool isFree) { _isFree = isFree; }

    /// For objects without a rectangle, which don't notice that they lie in another one now.
    static void SettleBelow(const SceneObject& object);

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;
    void OnCreate() override { OnFieldsRead(); }
    void OnParentChanged(EPose pose) override;

private:
    void ReadFields(FieldVisitor& fields);
    Vec2 FindAnchor() const;
    void Settle(Vec2 anchoredPosition);

    Vec2 _anchorMin{0.0f};
    Vec2 _anchorMax{1.0f};
    Vec2 _pivot{0.5f};
    Vec2 _sizeDelta{0.0f};
    /// Where the anchored position 0 lies, as the Transform counts.
    Vec2 _anchor{0.0f};
    Rect _rect;
    bool _isFree = false;
};
