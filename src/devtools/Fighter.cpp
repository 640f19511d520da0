/*
 * Takes a fighter through its round: Rise gives it health, OnUpdate seeks a foe through the
 * skirmish and walks up to it, and the "hit" event of the figure's motion deals the damage, not
 * the update. When TakeHit uses up the health, FallRoutine plays the end and hands the fighter
 * back to the skirmish. Join has to come before all this, as the skirmish is used without a check.
 */
#include "devtools/Fighter.h"

#include "battle/entities/DefaultRotation.h"
#include "devtools/Skirmish.h"
#include "engine/animation/Animator.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/animation/Tweens.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/render/Material.h"
#include "engine/render/ParticleBurst.h"

#include <glm/geometric.hpp>

void Fighter::Fields(FieldVisitor& fields) {
    fields("side", _side)("isBoss", _isBoss)("speed", _speed)("radius", _radius)("height", _height);
    fields("health", _fullHealth)("damage", _damage)("sweep", _sweep)("pause", _pause)("rest", _rest);
    fields("figure", _figure)("sparks", _sparks)("dust", _dust)("flash", _flash);
}

void Fighter::OnCreate() {
    _animator = GetObject().GetComponent<Animator>();
    _motion = _figure->OnMotionEvent.Add([this](const std::string& event) {
        if (event == "hit") Strike();
    });
}

Vec3 Fighter::GetTop() const { return GetTransform().GetPosition() + DefaultRotation * Vec3(0.0f, _height, 0.0f); }

void Fighter::Rise(Vec2 place) {
    SetPlace(place);
    _health = _fullHealth;
    _figure->SetTint({});
    GetObject().SetActive(true);
    _animator->SetTrigger("Appear");
    _dust->Play();
    _nextStrike = Time::Now() + 0.6;
}

void Fighter::Choose(Fighter* foe) {
    // The only place that changes _foe, so that each fighter's count stays equal to the number of
    // those aiming at it.
    if (_foe) --_foe->_foeCount;
    _foe = foe;
    if (_foe) ++_foe->_foeCount;
}

void Fighter::OnUpdate() {
    if (!IsStanding() || _animator->GetState() == "Appear") return;
    const double now = Time::Now();
    if ((_foe && !_foe->IsStanding()) || Time::IsDue(_nextChoice)) {
        // Lets go first, so that the old foe's count no longer includes this fighter while a new
        // one is sought.
        Choose(nullptr);
        Choose(_skirmish->FindFoe(*this));
        _spot = _skirmish->ChoosePlace();
        _nextChoice = now + Random::Range(1.5f, 3.0f);
    }
    if (!_foe) {
        Approach(_spot, _speed * 0.5f);
        return;
    }

    // Beside the foe, so that both can be seen.
    const Vec2 foe = _foe->GetPlace();
    // A fighter at x = 2 with a foe at x = 5 gets side 1; with radii of 0.4 the reach is 0.9, so
    // it walks to x = 4.1 and looks right.
    const float side = GetPlace().x < foe.x ? 1.0f : -1.0f;
    const float reach = _radius + _foe->_radius + 0.1f;
    if (!Approach(foe - Vec2(side * reach, 0.0f), _speed)) return;
    Face(side);
    if (!Time::IsDue(_nextStrike)) return;
    _animator->SetTrigger("Attack");
    _nextStrike = now + _pause * Random::Range(0.8f, 1.3f);
}

void Fighter::Face(float side) {
    const Vec3 scale = _figure->GetTransform().GetLocalScale();
    // Only the sign of side counts, as Approach passes a whole distance. At 0 the figure stays as
    // it is.
    if (scale.x * side < 0.0f) _figure->GetTransform().SetLocalScale({-scale.x, scale.y, scale.z});
}

bool Fighter::Approach(Vec2 spot, float speed) {
    const Vec2 way = spot - GetPlace();
    const float distance = glm::length(way);
    const bool isThere = distance < 0.45f;
    _animator->SetFloat("MoveSpeed", isThere ? 0.0f : speed);
    // Returning when it is there also keeps the division below from a distance of 0. During an
    // attack it stands still.
    if (isThere || _animator->GetState() == "Attack") return isThere;
    SetPlace(GetPlace() + way / distance * speed * Time::Delta());
    Face(way.x);
    return false;
}

void Fighter::Strike() {
    // The foe may have fallen between the start of the attack and this event.
    if (!_foe || !_foe->IsStanding()) return;
    const bool isCritical = Random::Unit() < 0.1;
    const auto damage = ToInt64(double(_damage) * Random::Range(0.8f, 1.25f));
    // A damage of 40 rolls about 32 to 50. A critical strike doubles that, but a sweep passes on
    // the plain roll.
    if (_sweep > 0.0f) _skirmish->HitAll(_foe->GetPlace(), _sweep, _foe->_side, damage);
    else _foe->TakeHit(isCritical ? damage * 2 : damage, isCritical);
}

void Fighter::TakeHit(int64_t damage, bool isCritical) {
    // Further hits on a fallen fighter end here, so FallRoutine starts once for each fall.
    if (!IsStanding()) return;
    _health -= damage;
    _skirmish->ShowHit(*this, damage, isCritical);
    _sparks->Play();
    if (!_flashing.IsRunning()) _flashing = StartRoutine(FlashRoutine());
    if (IsStanding()) _figure->PlayOver("hit");
    else StartRoutine(FallRoutine());
}

Routine Fighter::FlashRoutine() {
    _figure->SetMaterial(_flash);
    co_await Seconds(0.08);
    _figure->SetMaterial(nullptr);
}

Routine Fighter::FallRoutine() {
    // Frees its place at its foe at once; those who aim at this one let go in their own next
    // update.
    Choose(nullptr);
    _animator->SetTrigger("Dead");
    co_await Seconds(0.85);
    _skirmish->ShowFall(*this);
    Tweens::Fade(*_figure, 0.0f, 0.5f).SetDelay(0.3f);
    co_await Seconds(0.8);
    _skirmish->ComeBack(*this, _rest);
    GetObject().SetActive(false);
}
