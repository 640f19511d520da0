/*
 * On each enabling, takes the current alpha, scale and place as goals, sets the object back to a
 * start and lets tweens lead it there.
 */
#include "engine/ui/Entrance.h"

#include "engine/animation/Tweens.h"
#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

void Entrance::Fields(FieldVisitor& fields) { fields("seconds", _seconds)("delay", _delay)("delayEach", _delayEach)("scale", _scale)("offset", _offset); }

void Entrance::OnEnable() {
    SceneObject& object = GetObject();
    CanvasGroup& group = *object.GetComponent<CanvasGroup>();
    Transform& transform = object.GetTransform();
    const float alpha = group.GetAlpha();
    const Vec3 scale = transform.GetLocalScale();

    // With a delay of 0.1 and 0.05 each, the sibling with index 3 waits 0.1 + 0.05 * 3 = 0.25
    // seconds.
    const float delay = _delay + _delayEach * float(object.GetSiblingIndex());
    // What can't be seen would let a finger through.
    group.SetAlpha(std::min(0.01f, alpha));
    _fade = Tweens::To(group, &CanvasGroup::GetAlpha, &CanvasGroup::SetAlpha, alpha, _seconds * 0.7f).SetDelay(delay).SetRealTime();
    if (_scale != 1.0f) {
        transform.SetLocalScale(scale * _scale);
        _growth = Tweens::Scale(object, scale, _seconds).SetEase(EEase::OutBack).SetDelay(delay).SetRealTime();
    }
    if (_offset == Vec2(0.0f)) return;
    // From the anchors, since the first layout may still move those.
    RectTransform& rect = RectTransform::Of(object);
    const Vec2 place = rect.GetAnchoredPosition();
    rect.SetAnchoredPosition(place + _offset);
    _slide = Tweens::To(rect, &RectTransform::GetAnchoredPosition, &RectTransform::SetAnchoredPosition, place, _seconds).SetDelay(delay).SetRealTime();
}

void Entrance::OnDisable() {
    // The next enabling reads its goals from the object, so a tween left halfway would make a
    // half-faded or shrunken state the new goal.
    for (Tween* tween : {&_fade, &_growth, &_slide}) tween->Complete();
}
