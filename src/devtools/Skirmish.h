#pragma once

#include "devtools/Fighter.h"
#include "engine/core/Event.h"

#include <vector>

class Loot;
class Prefab;
class RectTransform;
class SoundClip;
class UISlicedBar;
struct InputEvent;

/// A small battle that never ends, for the field of the gallery. A tap calls down a bolt.
class Skirmish final : public Component {
public:
    /// The nearest one on the other side with whom not everybody is busy yet; none where all are.
    Fighter* FindFoe(const Fighter& fighter) const;
    /// Anywhere on the field.
    Vec2 ChoosePlace() const;
    void HitAll(Vec2 place, float radius, Fighter::ESide side, int64_t damage);

    // What fighters tell.
    void ShowHit(const Fighter& fighter, int64_t damage, bool isCritical);
    void ShowFall(const Fighter& fighter);
    void ComeBack(Fighter& fighter, float seconds);

    void Fields(FieldVisitor& fields) override;
    void OnStart() override;
    void OnUpdate() override;

private:
    struct Troop {
        const Prefab* fighter = nullptr;
        int32_t count = 1;

        void Fields(FieldVisitor& fields);
    };

    void CountFallen(const Fighter& fighter);
    Routine ComeBackRoutine(Ref<Fighter> fighter, float seconds);
    void KeepApart();
    void Tap(InputEvent& event);
    /// Not more of them than an ear can bear.
    void PlayOften(const std::vector<const SoundClip*>& clips, float volume);

    std::vector<Troop> _troops;
    Vec2 _boundMin{-4.6f, -9.0f};
    Vec2 _boundMax{4.6f, 3.0f};
    const Prefab* _gold = nullptr;
    const Prefab* _soul = nullptr;
    Ref<RectTransform> _goldCounter;
    Ref<RectTransform> _soulCounter;
    /// Counts the fallen.
    Ref<UISlicedBar> _progress;
    Ref<SceneObject> _bolt;
    std::vector<const SoundClip*> _hitSounds;
    const SoundClip* _criticalSound = nullptr;
    const SoundClip* _fallSound = nullptr;
    const SoundClip* _bossSound = nullptr;

    std::vector<Ref<Fighter>> _fighters;
    int64_t _fallen = 0;
    double _nextSound = 0.0;
    Subscription _input;
};
