/*
 * Lets a damage object or a projectile leave cadavers through the PetSummoner on its owner. Both
 * effects only listen, while enabled, for the start or the hits of what they stand beside; the
 * counting and placing happens in the CadaverSummoning that each one holds.
 */
#include "game/summoner/CadaverSummonEffects.h"

#include "combat/objects/DamageObject.h"
#include "combat/projectiles/WorldProjectile.h"
#include "framework/Chance.h"
#include "game/summoner/PetSummoner.h"

void CadaverSummoning::Fields(FieldVisitor& fields) {
    fields("summonOnInitialized", summonOnInitialized)("summonOnDamaged", summonOnDamaged)("maxDamageCount", maxDamageCount);
    fields("summonOnRandomPoint", summonOnRandomPoint);
}

// An owner without a PetSummoner costs nothing, but past that check the count rises before the
// summoner is asked. With maxDamageCount 2 the third call does nothing, and with 0 not even the
// first does.
void CadaverSummoning::Summon(const WorldUnit* owner, Vec3 place) {
    auto* summoner = owner ? owner->GetObject().GetComponent<PetSummoner>() : nullptr;
    if (!summoner || totalSummonCount >= maxDamageCount) return;
    ++totalSummonCount;
    if (summonOnRandomPoint) place = Vec3(GameUtils::GetRandomPointInsideCircle(Vec2(place), RAND_POINT_MAX_DIST), 0.0f);
    summoner->SummonCadaver(place, false);
}

void CadaverSummonDOEffect::OnEnable() {
    // Listened to even when summonOnInitialized is off, because the count has to start anew here
    // whenever the object is initialized again.
    _whileEnabled += GetDamageObject().OnInitializedEvent.Add([this] {
        _summoning.totalSummonCount = 0;
        if (_summoning.summonOnInitialized) Apply();
    });
    if (_summoning.summonOnDamaged) _whileEnabled += GetDamageObject().OnDamagedEvent.Add([this] { Apply(); });
}

void CadaverSummonDOEffect::Apply() { _summoning.Summon(GetDamageObject().GetUnit(), GetTransform().GetPosition()); }

void CadaverSummonProjectileEffect::Fields(FieldVisitor& fields) {
    ProjectileEffect::Fields(fields);
    _summoning.Fields(fields);
}

void CadaverSummonProjectileEffect::OnEnable() {
    _whileEnabled += GetProjectile().OnInitializedEvent.Add([this] {
        _summoning.totalSummonCount = 0;
        if (_summoning.summonOnInitialized) Apply();
    });
    if (_summoning.summonOnDamaged) _whileEnabled += GetProjectile().OnHitEvent.Add([this](IDamageable&) { Apply(); });
}

void CadaverSummonProjectileEffect::Apply() { _summoning.Summon(GetProjectile().GetUnit(), GetTransform().GetPosition()); }
