#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <vector>

class Image;
class Picture;
class Prefab;
class RectTransform;
class SoundClip;

/// Lets what was gained fly to where it is kept: coins from a fallen enemy to their counter, an item from its card to
/// the bag. What keeps it hops when it arrives. It lies on the front canvas of a screen:
///
///     if (UIGainGenerator* gains = UIManager::GainGenerator().Get()) gains->FlyFromWidget(*_buyBtn, {.Icon = icon, .Kept = counter});
class UIGainGenerator final : public Component {
public:
    struct Gain {
        const Picture* Icon = nullptr;
        Ref<RectTransform> Kept;
        /// Several burst apart first, and come one after the other.
        int Count = 1;
        /// When one arrives.
        const SoundClip* Sound = nullptr;
    };

    /// It passes behind open menus, as the battle does.
    void FlyFromField(Vec3 position, const Gain& gain);
    void FlyFromWidget(const RectTransform& widget, const Gain& gain);

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnDisable() override;

private:
    void Fly(Vec3 place, SceneObject& container, const Gain& gain);
    Routine FlyRoutine(Ref<SceneObject> piece, Vec3 place, Gain gain, float delay);
    SceneObject& TakePiece(SceneObject& container, const Picture* icon);
    void Arrive(const Gain& gain) const;

    const Prefab* _piece = nullptr;
    /// For what comes from the field: on the canvas behind the menus. None: this object.
    Ref<SceneObject> _fieldContainer;
    /// Those that lie about can be used again.
    std::vector<Ref<SceneObject>> _pieces;
};
