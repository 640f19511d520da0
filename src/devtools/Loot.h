#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

class Picture;
class RectTransform;
class SoundClip;

/// What a fallen fighter leaves behind. It lies there for a moment and then flies to where it is kept.
class Loot final : public Component {
public:
    /// `kept` is the counter of the interface that it belongs to.
    void Drop(Vec3 place, RectTransform& kept);

    void Fields(FieldVisitor& fields) override;

private:
    Routine DropRoutine(Ref<RectTransform> kept);

    const Picture* _icon = nullptr;
    const SoundClip* _sound = nullptr;
};
