/*
 * Moves a content rectangle behind a window by finger, wheel and its own momentum. All movement
 * goes through Move, which clamps it to what GetRange allows, so that no gap opens. OnDrag moves
 * the content at once and notes the way; Roll, once an update, turns that into a speed, or plays
 * out what wheel and speed have left. After a layout OnArranged brings the content back into range
 * and sets the marks at the ends.
 */
#include "engine/ui/ScrollView.h"

#include "engine/core/Fields.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RowList.h"

#include <glm/exponential.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <utility>

/// The share of its speed that a list has lost after a second is 1 - e^-Friction.
static constexpr float Friction = 2.2f;
// Likewise for the way the wheel has left: at 60 frames a second, each takes about 23 percent of
// the rest.
static constexpr float WheelHaste = 16.0f;

void ScrollView::Fields(FieldVisitor& fields) {
    fields("content", _content)("isHorizontal", _isHorizontal)("isVertical", _isVertical)("mostHeight", _mostHeight);
    fields("moreAbove", _moreAbove)("moreBelow", _moreBelow);
}

std::optional<float> ScrollView::GetFittingHeight(float width) {
    if (!_content || _mostHeight <= 0.0f) return {};
    return std::min(Layout::GetWantedHeight(*_content, width), _mostHeight);
}

void ScrollView::Stop() {
    _isDragged = false;
    _moved = _speed = _wheel = Vec2(0.0f);
}

// Least brings the upper right corners together, most the lower left ones. Content 800 high in a
// view of 500, scrolled up by 100, gives -100 and 200 for y.
ScrollView::Range ScrollView::GetRange() const {
    if (!_content) return {};
    const Rect& view = RectTransform::Of(GetObject()).GetRect();
    const Rect& content = _content->GetRect();
    const Vec2 place(_content->GetTransform().GetLocalPosition());
    Range range{view.GetMax() - content.GetMax() - place, view.position - content.position - place};
    // What is smaller than the view lies at its upper left.
    if (range.least.x > range.most.x) range.least.x = range.most.x;
    // Both ends are now the way to a common upper edge, so that clamping leads there.
    if (range.least.y > range.most.y) range.most.y = range.least.y;
    if (!_isHorizontal) range.least.x = range.most.x = 0.0f;
    if (!_isVertical) range.least.y = range.most.y = 0.0f;
    return range;
}

// Even a movement of 0 can move the content: where the range doesn't contain 0, clamping yields
// the way back into it. OnArranged relies on this.
Vec2 ScrollView::Move(Vec2 movement) {
    if (!_content) return Vec2(0.0f);
    const Range range = GetRange();
    movement = glm::clamp(movement, range.least, range.most);
    if (movement != Vec2(0.0f)) _content->SetAnchoredPosition(_content->GetAnchoredPosition() + movement);
    return movement;
}

std::optional<Vec2> ScrollView::FindCorner(size_t index) const {
    // Places are only right after the layout, above all when RemoveFirst asks again after its
    // removal.
    Interface::Get().Arrange();
    if (!_content) return {};
    const auto getCorner = [](const RectTransform& rect) { return Vec2(rect.GetTransform().GetLocalPosition()) + Vec2(rect.GetRect().position.x, rect.GetRect().GetMax().y); };
    // Of its rows only those in view exist.
    if (const RowList* rows = _content->GetObject().GetComponent<RowList>()) return getCorner(*_content) - Vec2(0.0f, rows->GetRowTop(int(index)));
    const SceneObject* child = _content->GetObject().GetChild(index);
    const RectTransform* rect = child ? child->GetComponent<RectTransform>() : nullptr;
    if (!rect) return {};
    // Places are simply added, which holds for content that is neither scaled nor turned.
    return Vec2(_content->GetTransform().GetLocalPosition()) + getCorner(*rect);
}

void ScrollView::ScrollTo(size_t index) {
    const std::optional<Vec2> corner = FindCorner(index);
    if (!corner) return;
    // Otherwise a rest of wheel or speed would carry the content on from its new place.
    Stop();
    const Rect& view = RectTransform::Of(GetObject()).GetRect();
    // Off the soft end, which would dim it.
    const float covered = _moreAbove ? RectTransform::Of(_moreAbove->GetObject()).GetSize().y / 3.0f : 0.0f;
    Move({view.position.x - corner->x, view.GetMax().y - covered - corner->y});
}

void ScrollView::RemoveFirst(size_t count, const std::function<void()>& remove) {
    // The child at `count` is the one at 0 afterwards. If its corner was at 40 and is at 240 now,
    // the content moves by -200. Without such a child nothing moves.
    const std::optional<Vec2> before = FindCorner(count);
    remove();
    const std::optional<Vec2> after = FindCorner(0);
    if (before && after) Move(*before - *after);
}

void ScrollView::OnArranged() {
    Move(Vec2(0.0f));
    ShowEnds();
}

void ScrollView::ShowEnds() {
    if (!_moreAbove && !_moreBelow) return;
    // They come softly too, over this much of the way.
    constexpr float Way = 64.0f;
    const Range range = GetRange();
    // What is hidden above is -least.y: 32 units of it give an alpha of 0.5.
    if (_moreAbove) _moreAbove->SetAlpha(-range.least.y / Way);
    if (_moreBelow) _moreBelow->SetAlpha(range.most.y / Way);
}

bool ScrollView::WantsDrag(Vec2 movement) const {
    const Range range = GetRange();
    const Vec2 room = range.most - range.least;
    // The stronger direction decides alone. One that is switched off has no room, so a drag
    // sideways on a vertical list is refused.
    return std::abs(movement.x) > std::abs(movement.y) ? room.x > 0.5f : room.y > 0.5f;
}

void ScrollView::OnDragBegin(const PointerEvent&) {
    Stop();
    _isDragged = true;
}

// Adds up, as several movements may come before the next Roll. Only what really moved counts, so
// pulling against an end builds up no speed.
void ScrollView::OnDrag(const PointerEvent& event) { _moved += Move(event.movement); }

bool ScrollView::OnWheel(Vec2 movement) {
    const Range range = GetRange();
    const Vec2 former = _wheel;
    _speed = Vec2(0.0f);
    // Clamped, so that turning on at an end stores nothing to be undone later; the result then
    // says that nothing changed.
    _wheel = glm::clamp(_wheel + movement, range.least, range.most);
    return _wheel != former;
}

void ScrollView::OnUpdate() {
    Roll();
    ShowEnds();
}

void ScrollView::Roll() {
    const float seconds = Time::RealDelta();
    // The way of the finger is divided by this below.
    if (seconds <= 0.0f) return;
    // The content has already followed in OnDrag; here only the speed is measured. With a resting
    // finger it loses about 27 percent a frame at 60 frames a second.
    if (_isDragged) {
        // Let go of, it goes on as fast as the finger went lately; one that rested leaves it at rest.
        _speed = glm::mix(_speed, std::exchange(_moved, Vec2(0.0f)) / seconds, std::min(seconds * 16.0f, 1.0f));
        return;
    }
    if (_wheel != Vec2(0.0f)) {
        // The last unit goes in one step, since the shares alone would never reach the end.
        const Vec2 step = glm::length(_wheel) < 1.0f ? _wheel : _wheel * (1.0f - std::exp(-WheelHaste * seconds));
        _wheel -= step;
        Move(step);
    }
    if (_speed != Vec2(0.0f)) {
        const Vec2 step = _speed * seconds;
        // Move gives back less than it was asked for only when it was clamped, that is, at an end.
        const bool isStopped = Move(step) != step;
        _speed *= std::exp(-Friction * seconds);
        // From 1200 units a second it takes about 2.1 seconds to fall below 12.
        if (isStopped || glm::length(_speed) < 12.0f) _speed = Vec2(0.0f);
    }
}
