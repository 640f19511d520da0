/*
 * Tosses the object up and down to a random spot close by, lets it lie, then has its icon fly to
 * the counter and destroys the object.
 */
#include "devtools/Loot.h"

#include "battle/entities/DefaultRotation.h"
#include "engine/animation/Tweens.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/Random.h"
#include "engine/render/Picture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/gains/UIGainGenerator.h"
#include "ui/screens/UIManager.h"

void Loot::Fields(FieldVisitor& fields) { fields("icon", _icon)("sound", _sound); }

void Loot::Drop(Vec3 place, RectTransform& kept) {
    GetTransform().SetLocalPosition(place);
    StartRoutine(DropRoutine(&kept));
}

Routine Loot::DropRoutine(Ref<RectTransform> kept) {
    const Vec3 ground = GetTransform().GetLocalPosition() + Vec3(Random::Range(-0.5f, 0.5f), Random::Range(-0.4f, 0.2f), 0.0f);
    // The peak is halfway to the landing spot, raised by one unit along the rotated up axis: from
    // (0, 0, 0) to (0.4, -0.2, 0) the middle is (0.2, -0.1, 0) before the raise.
    const Vec3 air = (GetTransform().GetLocalPosition() + ground) * 0.5f + DefaultRotation * Vec3(0.0f, 1.0f, 0.0f);
    Tweens::Move(GetObject(), air, 0.18f);
    // As long as the rise itself, so the fall begins at the peak.
    co_await Seconds(0.18);
    Tweens::Move(GetObject(), ground, 0.3f).SetEase(EEase::OutBounce);
    // The fall's 0.3 is part of this wait, which leaves the loot lying for about 0.4 to 0.8
    // seconds.
    co_await Seconds(Random::Range(0.7f, 1.1f));

    UIGainGenerator* gains = UIManager::GainGenerator().Get();
    // The position is read before Destroy. Without a generator the loot simply disappears.
    if (gains) gains->FlyFromField(GetTransform().GetPosition(), {.Icon = _icon, .Kept = kept, .Sound = _sound});
    GetObject().Destroy();
}
