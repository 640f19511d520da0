#pragma once

#include "engine/animation/Tween.h"
#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/scene/SceneObject.h"

class Animator;
class Material;
class ParticleBurst;
class SkeletonAnimation;
class Skirmish;

/// One of those who fight in the gallery: seeks a foe, strikes, falls, and comes back elsewhere.
class Fighter final : public Component {
public:
    enum class ESide { Tree, Grave };

    ESide GetSide() const { return _side; }
    bool IsStanding() const { return _health > 0; }
    /// On the ground.
    Vec2 GetPlace() const { return Vec2(GetTransform().GetLocalPosition()); }
    void SetPlace(Vec2 place) { GetTransform().SetLocalPosition(Vec3(place, 0.0f)); }
    /// How much room it takes.
    float GetRadius() const { return _radius; }
    /// Over its head, where numbers belong.
    Vec3 GetTop() const;
    /// Comes only once enough others have fallen.
    bool IsBoss() const { return _isBoss; }
    int GetFoeCount() const { return _foeCount; }
    /// There is no room for more of them.
    bool IsSurrounded() const { return _foeCount >= int(_radius * 5.0f); }

    void Join(Skirmish& skirmish) { _skirmish = &skirmish; }
    void Rise(Vec2 place);
    void TakeHit(int64_t damage, bool isCritical);

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Choose(Fighter* foe);
    /// True when it is there.
    bool Approach(Vec2 spot, float speed);
    void Face(float side);
    void Strike();
    Routine FlashRoutine();
    Routine FallRoutine();

    ESide _side = ESide::Grave;
    bool _isBoss = false;
    float _speed = 1.0f;
    float _radius = 0.4f;
    float _height = 1.4f;
    int64_t _fullHealth = 300;
    int64_t _damage = 40;
    /// Everybody this near to its foe is struck too.
    float _sweep = 0.0f;
    /// Seconds from one strike to the next.
    float _pause = 1.1f;
    /// Until it comes back.
    float _rest = 2.0f;
    Ref<SkeletonAnimation> _figure;
    Ref<ParticleBurst> _sparks;
    Ref<ParticleBurst> _dust;
    const Material* _flash = nullptr;

    Ref<Skirmish> _skirmish;
    Ref<Animator> _animator;
    Ref<Fighter> _foe;
    int _foeCount = 0;
    /// Where it goes while it has no foe.
    Vec2 _spot{0.0f};
    int64_t _health = 0;
    double _nextStrike = 0.0;
    double _nextChoice = 0.0;
    RoutineHandle _flashing;
    Subscription _motion;
};
