#include "combat/effects/Effectable.h"

#include "battle/effects/SpriteVFX.h"
#include "battle/game/Game.h"
#include "battle/game/GlobalGameData.h"
#include "battle/units/WorldUnit.h"
#include "engine/render/SpriteRenderer.h"
#include "framework/TransformExtension.h"
#include "progression/stats/IUnitStats.h"

#include <algorithm>

void Effectable::Fields(FieldVisitor& fields) { fields("effectPoint", _effectPoint)("immuneStatus", _immuneStatus); }

void Effectable::Deactivate() {
    // Before it falls silent, so that each takes back what it has done to the unit.
    while (!_appliedEffectIds.empty()) End(_appliedEffectIds.back());
    SetEnabled(false);
}

UnitStatCollection* Effectable::GetAttributeCollection() const {
    IUnitStats* stats = _unit->GetUnitStats();
    return stats ? &stats->GetStatCollection() : nullptr;
}

IMovement* Effectable::GetMovement() const { return _unit->GetMovement(); }
IAttack* Effectable::GetAttack() const { return _unit->GetAttackable(); }

// ---- what it holds

void Effectable::ApplyEffect(std::shared_ptr<IStatusEffect> effect) {
    if (!IsRunning() || IsImmune(effect->GetEffectStatus())) return;
    const int id = effect->GetEffectId();
    effect->SetTarget(*this);
    if (std::shared_ptr<IStatusEffect>& held = _effects[size_t(id)]) {
        if (!effect->IsOverride(*held)) return;
        held->Deapply();
        // One that doesn't take hold here is over in the next frame.
        effect->Apply();
        held = std::move(effect);
        return;
    }
    if (!effect->Apply()) return;
    _status = _status | effect->GetEffectStatus();
    _appliedEffectIds.push_back(id);
    _effects[size_t(id)] = effect;
    CreateVFX(*effect);
}

void Effectable::RemoveEffect(int effectId) {
    if (IsRunning() && _effects.at(size_t(effectId))) End(effectId);
}

void Effectable::End(int effectId) {
    const std::shared_ptr<IStatusEffect> effect = std::move(_effects[size_t(effectId)]);
    _status = _status & ~effect->GetEffectStatus();
    std::erase(_appliedEffectIds, effectId);
    effect->Deapply();
    if (effectId == _currentVFXEffectId) ShowNewest();
}

void Effectable::OnUpdate() {
    // The newest first. One may kill the unit, and then there are none left to look at.
    for (size_t i = _appliedEffectIds.size(); i-- > 0;) {
        if (i >= _appliedEffectIds.size()) continue;
        const int id = _appliedEffectIds[i];
        const std::shared_ptr<IStatusEffect> effect = _effects[size_t(id)];
        if (effect->IsExpired()) End(id);
        else effect->Tick();
    }
}

// ---- what it shows

bool Effectable::CreateVFX(const IStatusEffect& effect) {
    const GlobalGameData* data = Game::GetGlobalGameData();
    const size_t id = size_t(effect.GetEffectId());
    if (!data || id >= data->GetStatusEffectPresets().size() || !data->GetStatusEffectPresets()[id].display) return false;
    DestroyVFX();
    const Ref<VFX> vfx = VFX::Spawn(data->GetStatusEffectVFXSpawn());
    auto* icon = dynamic_cast<SpriteVFX*>(vfx.Get());
    if (!icon) return false;
    TransformExtension::SetParentAndResetPosRot(icon->GetObject(), _effectPoint ? _effectPoint.Get() : &GetObject());
    // As large on a boss as on anybody else.
    TransformExtension::SetGlobalScale(icon->GetTransform(), Vec3(1.0f));
    icon->GetSr().SetPicture(effect.GetStatusEffectIcon());
    _currentStatusEffectVFX = icon;
    _currentVFXEffectId = effect.GetEffectId();
    return true;
}

void Effectable::DestroyVFX() {
    _currentVFXEffectId = -1;
    // It may have gone by itself, and serve somebody else.
    if (SpriteVFX* icon = _currentStatusEffectVFX.Get()) icon->Destroy();
    _currentStatusEffectVFX = {};
}

void Effectable::ShowNewest() {
    DestroyVFX();
    for (size_t i = _appliedEffectIds.size(); i-- > 0;) {
        if (CreateVFX(*_effects[size_t(_appliedEffectIds[i])])) return;
    }
}
