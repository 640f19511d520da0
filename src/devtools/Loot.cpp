#include "devtools/Loot.h"

#include "battle/entities/DefaultRotation.h"
#include "engine/animation/Tweens.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"

void Loot::Fields(FieldVisitor& fields) { fields("sound", _sound); }

void Loot::Drop(Vec3 place, RectTransform& kept) {
    GetTransform().SetLocalPosition(place);
    StartRoutine(DropRoutine(&kept));
}

Routine Loot::DropRoutine(Ref<RectTransform> kept) {
    const Vec3 ground = GetTransform().GetLocalPosition() + Vec3(Random::Range(-0.5f, 0.5f), Random::Range(-0.4f, 0.2f), 0.0f);
    const Vec3 air = (GetTransform().GetLocalPosition() + ground) * 0.5f + DefaultRotation * Vec3(0.0f, 1.0f, 0.0f);
    Tweens::Move(GetObject(), air, 0.18f);
    co_await Seconds(0.18);
    Tweens::Move(GetObject(), ground, 0.3f).SetEase(EEase::OutBounce);
    co_await Seconds(Random::Range(0.7f, 1.1f));

    const Camera* camera = Camera::GetMain();
    if (camera && kept) {
        const Vec3 goal = camera->ToWorld(Interface::Get().GetPixels(*kept).GetCenter());
        const float flight = 0.3f + glm::distance(goal, ground) * 0.03f;
        Tweens::Move(GetObject(), goal, flight).SetEase(EEase::InCubic);
        Tweens::Scale(GetObject(), GetTransform().GetLocalScale() * 0.7f, flight).SetEase(EEase::InCubic);
        co_await Seconds(flight);
        Tweens::CompleteAll(kept->GetObject());
        Tweens::PunchScale(kept->GetObject(), {0.18f, 0.18f, 0.0f}, 0.25f, 6);
        if (_sound) Audio::Get().Play(*_sound, {.volume = 0.5f});
    }
    GetObject().Destroy();
}
