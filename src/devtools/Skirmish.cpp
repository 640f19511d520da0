#include "devtools/Skirmish.h"

#include "devtools/Loot.h"
#include "engine/animation/Tweens.h"
#include "engine/assets/Prefab.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "framework/ui/GameUi.h"
#include "ui/bars/UISlicedBar.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

/// How many must fall until the boss comes.
static constexpr int64_t StageLength = 50;

void Skirmish::Troop::Fields(FieldVisitor& fields) { fields("fighter", fighter)("count", count); }

void Skirmish::Fields(FieldVisitor& fields) {
    fields("troops", _troops)("boundMin", _boundMin)("boundMax", _boundMax);
    fields("gold", _gold)("soul", _soul)("goldCounter", _goldCounter)("soulCounter", _soulCounter)("progress", _progress)("bolt", _bolt);
    fields("hitSounds", _hitSounds)("criticalSound", _criticalSound)("fallSound", _fallSound)("bossSound", _bossSound);
}

void Skirmish::OnStart() {
    for (const Troop& troop : _troops) {
        for (int32_t i = 0; i < troop.count; ++i) {
            Fighter& fighter = *Instantiate(*troop.fighter, &GetObject()).GetComponent<Fighter>();
            fighter.Join(*this);
            _fighters.push_back(&fighter);
            if (fighter.IsBoss()) fighter.GetObject().SetActive(false);
            else fighter.Rise(ChoosePlace());
        }
    }
    _input = Input::Get().GetEvent().Add([this](InputEvent& event) { Tap(event); });
}

// ---- where they are

Vec2 Skirmish::ChoosePlace() const { return {Random::Range(_boundMin.x, _boundMax.x), Random::Range(_boundMin.y, _boundMax.y)}; }

Fighter* Skirmish::FindFoe(const Fighter& fighter) const {
    Fighter* best = nullptr;
    float bestDistance = 1e9f;
    for (const Ref<Fighter>& other : _fighters) {
        if (other->GetSide() == fighter.GetSide() || !other->IsStanding() || other->IsSurrounded()) continue;
        const float distance = glm::distance(fighter.GetPlace(), other->GetPlace()) + float(other->GetFoeCount());
        if (distance < bestDistance) bestDistance = distance, best = other.Get();
    }
    return best;
}

void Skirmish::OnUpdate() { KeepApart(); }

void Skirmish::KeepApart() {
    for (size_t i = 0; i < _fighters.size(); ++i) {
        Fighter& one = *_fighters[i];
        if (!one.IsStanding()) continue;
        for (size_t j = i + 1; j < _fighters.size(); ++j) {
            Fighter& other = *_fighters[j];
            if (!other.IsStanding()) continue;
            const Vec2 between = other.GetPlace() - one.GetPlace();
            const float room = one.GetRadius() + other.GetRadius();
            const float distance = glm::length(between);
            if (distance >= room || distance < 1e-4f) continue;
            const Vec2 push = between / distance * (room - distance) * 0.25f;
            one.SetPlace(one.GetPlace() - push);
            other.SetPlace(other.GetPlace() + push);
        }
        one.SetPlace(glm::clamp(one.GetPlace(), _boundMin, _boundMax));
    }
}

// ---- what happens to them

void Skirmish::HitAll(Vec2 place, float radius, Fighter::ESide side, int64_t damage) {
    for (const Ref<Fighter>& fighter : _fighters) {
        if (fighter->GetSide() != side || !fighter->IsStanding() || glm::distance(fighter->GetPlace(), place) > radius) continue;
        const bool isCritical = Random::Unit() < 0.15;
        fighter->TakeHit(isCritical ? damage * 5 / 2 : damage, isCritical);
    }
}

void Skirmish::ShowHit(const Fighter& fighter, int64_t damage, bool isCritical) {
    if (fighter.GetSide() == Fighter::ESide::Tree) return;
    using EFloatingPopup = GameUi::EFloatingPopup;
    GameUi::Get().ShowFloatingPopup(isCritical ? EFloatingPopup::CriticalDamage : EFloatingPopup::Damage, fighter.GetTop(), damage, 2.5);
    if (isCritical) PlayOften({_criticalSound}, 0.35f);
    else PlayOften(_hitSounds, 0.3f);
}

void Skirmish::ShowFall(const Fighter& fighter) {
    if (fighter.GetSide() == Fighter::ESide::Tree) return;
    PlayOften({_fallSound}, 0.3f);
    for (int i = fighter.IsBoss() ? 12 : 1; i > 0; --i) {
        const bool isGold = Random::Unit() < 0.6;
        const Ref<RectTransform>& counter = isGold ? _goldCounter : _soulCounter;
        if (counter) Instantiate(isGold ? *_gold : *_soul, &GetObject()).GetComponent<Loot>()->Drop(Vec3(fighter.GetPlace(), 0.0f), *counter);
    }
    CountFallen(fighter);
}

void Skirmish::CountFallen(const Fighter& fighter) {
    if (fighter.IsBoss()) _fallen = 0;
    else if (_fallen < StageLength && ++_fallen == StageLength) {
        for (const Ref<Fighter>& boss : _fighters) {
            if (boss->IsBoss()) boss->Rise((_boundMin + _boundMax) * 0.5f);
        }
        if (_bossSound) Audio::Get().Play(*_bossSound);
    }
    if (_progress) _progress->SetValue(_fallen, StageLength);
}

void Skirmish::ComeBack(Fighter& fighter, float seconds) {
    if (!fighter.IsBoss()) StartRoutine(ComeBackRoutine(&fighter, seconds));
}

Routine Skirmish::ComeBackRoutine(Ref<Fighter> fighter, float seconds) {
    co_await Seconds(seconds);
    fighter->Rise(ChoosePlace());
}

void Skirmish::Tap(InputEvent& event) {
    const Camera* camera = Camera::GetMain();
    if (event.kind != EInput::PointerDown || event.isTaken || !camera) return;
    event.isTaken = true;
    const Vec3 place = camera->ToWorld(event.position);
    _bolt->SetActive(false);
    _bolt->GetTransform().SetPosition(place);
    _bolt->SetActive(true);
    HitAll(Vec2(place), 1.7f, Fighter::ESide::Grave, 180);
    Tweens::CompleteAll(camera->GetObject());
    Tweens::ShakePosition(camera->GetObject(), {0.12f, 0.12f, 0.0f}, 0.25f, 24);
}

void Skirmish::PlayOften(const std::vector<const SoundClip*>& clips, float volume) {
    if (clips.empty() || !Time::IsDue(_nextSound)) return;
    _nextSound = Time::Now() + 0.12;
    if (const SoundClip* clip = clips[size_t(Random::Range(0, int32_t(clips.size())))]) Audio::Get().Play(*clip, {.volume = volume});
}
