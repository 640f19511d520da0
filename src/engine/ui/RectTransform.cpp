/*
 * Places a rectangle relative to the nearest one above it. Setters, fields from a file and a
 * change of parent all end in Settle, which finds the anchor in the parent's rectangle, moves the
 * transform and computes the size; if the rectangle has changed, those below are settled too. The
 * anchored position isn't stored: it is the local position less _anchor, so it has to be read
 * before _anchor changes.
 */
#include "engine/ui/RectTransform.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

#include <optional>
#include <stdexcept>

namespace {

/// One direction of a rectangle, and what a file says about it.
struct Direction {
    float& anchorMin;
    float& anchorMax;
    float& pivot;
    float& position;
    float& sizeDelta;
    std::optional<float> low;
    std::optional<float> high;
    std::optional<float> length;
    std::optional<float> middle;

    // Between two different anchors the edges decide: left 10 and right 20 give from 10 and to
    // -20, so sizeDelta is -30 and position -5, which makes 270 in a parent 300 wide. An edge the
    // file doesn't name keeps its distance from its anchor. On a single anchor, width 100 and
    // right 20 give position -20 with pivot 1.
    void Apply(bool hasAnchors) {
        if (!hasAnchors) ChooseAnchors();
        if (anchorMin != anchorMax) {
            const float from = low.value_or(position - sizeDelta * pivot);
            const float to = high ? -*high : position + sizeDelta * (1.0f - pivot);
            sizeDelta = to - from;
            position = from + sizeDelta * pivot;
            return;
        }
        sizeDelta = length.value_or(sizeDelta);
        if (low) position = *low + sizeDelta * pivot;
        else if (high) position = -*high - sizeDelta * (1.0f - pivot);
        else if (middle) position = *middle;
    }

private:
    void ChooseAnchors() {
        if (low && high) {
            anchorMin = 0.0f;
            anchorMax = 1.0f;
            pivot = 0.5f;
            return;
        }
        // One that fills its parent gives way to a length, but not to a single edge.
        const bool isFilling = anchorMin != anchorMax;
        if (isFilling && !length && !middle) return;
        // A length alone changes nothing but the size.
        if (!isFilling && !low && !high && !middle) return;
        anchorMin = anchorMax = pivot = low ? 0.0f : high ? 1.0f : 0.5f;
        position = 0.0f;
    }
};

}

RectTransform& RectTransform::Of(const SceneObject& object) {
    if (RectTransform* rect = object.GetComponent<RectTransform>()) return *rect;
    throw std::logic_error("RectTransform::Of :: \"" + object.GetPath() + "\" has none");
}

RectTransform* RectTransform::GetParent() const {
    const SceneObject* parent = GetObject().GetParent();
    return parent ? parent->GetComponentAbove<RectTransform>() : nullptr;
}

Vec2 RectTransform::GetAnchoredPosition() const { return Vec2(GetTransform().GetLocalPosition()) - _anchor; }

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    _anchorMin = min;
    _anchorMax = max;
    Settle(GetAnchoredPosition());
}

void RectTransform::SetPivot(Vec2 pivot) {
    _pivot = pivot;
    Settle(GetAnchoredPosition());
}

void RectTransform::SetAnchoredPosition(Vec2 position) { Settle(position); }

void RectTransform::SetSizeDelta(Vec2 delta) {
    _sizeDelta = delta;
    Settle(GetAnchoredPosition());
}

void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
    _sizeDelta = max - min;
    Settle(min + _sizeDelta * _pivot);
}

// Changes the delta by what is missing: at 270 wide with a delta of -30, a size of 200 gives -100.
void RectTransform::SetSize(Vec2 size) { SetSizeDelta(_sizeDelta + size - GetSize()); }

void RectTransform::SetArea(Vec2 corner, Vec2 size) {
    _anchorMin = _anchorMax = {0.0f, 1.0f};
    _sizeDelta = size;
    // The corner counts from the parent's top left and downwards: corner (10, 20), size (100, 50)
    // and pivot 0.5 give (60, -45).
    Settle({corner.x + size.x * _pivot.x, -corner.y - size.y * (1.0f - _pivot.y)});
}

void RectTransform::Fields(FieldVisitor& fields) {
    if (fields.IsReading()) ReadFields(fields);
    else fields("anchorMin", _anchorMin)("anchorMax", _anchorMax)("pivot", _pivot)("sizeDelta", _sizeDelta)("anchor", _anchor);
    fields("isFree", _isFree);
}

void RectTransform::ReadFields(FieldVisitor& fields) {
    Vec2 position = GetAnchoredPosition();
    Direction x{_anchorMin.x, _anchorMax.x, _pivot.x, position.x, _sizeDelta.x, {}, {}, {}, {}};
    Direction y{_anchorMin.y, _anchorMax.y, _pivot.y, position.y, _sizeDelta.y, {}, {}, {}, {}};
    std::optional<Vec2> anchorMin;
    std::optional<Vec2> anchorMax;
    std::optional<Vec2> pivot;
    fields("left", x.low)("right", x.high)("width", x.length)("x", x.middle);
    fields("bottom", y.low)("top", y.high)("height", y.length)("y", y.middle);
    fields("anchorMin", anchorMin)("anchorMax", anchorMax)("pivot", pivot);

    const bool hasAnchors = anchorMin || anchorMax;
    _anchorMin = anchorMin.value_or(_anchorMin);
    _anchorMax = anchorMax.value_or(_anchorMax);
    // Without anchors from the file, Apply may choose a pivot of its own first; the file's comes
    // in afterwards.
    if (hasAnchors) _pivot = pivot.value_or(_pivot);
    x.Apply(hasAnchors);
    y.Apply(hasAnchors);
    // Where edges say where it lies, the pivot doesn't move it.
    if (pivot) {
        // Left 10 and width 100 give position 10 at pivot 0; a pivot of 0.5 makes it 60, and the
        // left edge stays at 10.
        position += _sizeDelta * (*pivot - _pivot);
        _pivot = *pivot;
    }
    Settle(position);
}

void RectTransform::OnFieldsRead() { Settle(GetAnchoredPosition()); }

void RectTransform::OnParentChanged(EPose pose) {
    const Vec2 position = GetAnchoredPosition();
    switch (pose) {
    case EPose::KeepLocal: return Settle(position);
    // The old position plus _anchor is the present local position, which stays as it is.
    case EPose::KeepWorld: return Settle(position + _anchor - FindAnchor());
    case EPose::Reset: return Settle(Vec2(0.0f));
    }
}

Vec2 RectTransform::FindAnchor() const {
    // Prefabs lie nowhere yet.
    const RectTransform* parent = GetObject().GetLevel() ? GetParent() : nullptr;
    // The parent's rectangle is counted from its pivot: 300 wide with pivot 0.5 it begins at -150,
    // and halfway between anchors 0 and 1 lies 0.
    return parent ? parent->_rect.position + parent->_rect.size * glm::mix(_anchorMin, _anchorMax, _pivot) : Vec2(0.0f);
}

void RectTransform::Settle(Vec2 anchoredPosition) {
    const Vec2 anchor = FindAnchor();
    // Added up anew, its place could differ by a hair, and it would never come to rest.
    if (anchor != _anchor || anchoredPosition != GetAnchoredPosition()) {
        _anchor = anchor;
        Transform& transform = GetTransform();
        transform.SetLocalPosition(Vec3(_anchor + anchoredPosition, transform.GetLocalPosition().z));
    }

    const RectTransform* parent = GetParent();
    const Vec2 size = _sizeDelta + (parent ? parent->GetSize() * (_anchorMax - _anchorMin) : Vec2(0.0f));
    const Rect rect{-_pivot * size, size};
    // Ends the walk downwards where nothing has changed. _rect has to be stored before
    // SettleBelow, as those below compute their anchor from it.
    if (rect == _rect) return;
    _rect = rect;
    GetObject().MarkChanged();
    SettleBelow(GetObject());
}

// An object without a rectangle is passed through to those below it; each one found goes on
// downwards by its own Settle.
void RectTransform::SettleBelow(const SceneObject& object) {
    for (const auto& child : object.GetChildren()) {
        if (RectTransform* held = child->GetComponent<RectTransform>()) held->Settle(held->GetAnchoredPosition());
        else SettleBelow(*child);
    }
}
