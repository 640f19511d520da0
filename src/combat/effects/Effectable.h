#pragma once

#include "battle/effects/IEffectable.h"
#include "battle/effects/IStatusEffect.h"
#include "engine/scene/SceneObject.h"

#include <array>
#include <vector>

class SpriteVFX;

/// Carries the effects that a unit is under, one of each kind at most, and shows the icon of the newest. Whatever ends
/// its work, the death of its unit or a fall that it rises from, ends the effects too.
class Effectable final : public Component, public IEffectable {
public:
    void Initialize(WorldUnit& unit) override { _unit = &unit; }
    void Activate() override { SetEnabled(true); }
    void Deactivate() override;

    bool IsActiveAndEnabled() const override { return IsRunning(); }
    WorldUnit& GetUnit() const override { return *_unit; }
    UnitStatCollection* GetAttributeCollection() const override;
    IMovement* GetMovement() const override;
    IAttack* GetAttack() const override;

    EEffectStatus GetStatus() const override { return _status; }
    bool IsImmune(EEffectStatus status) const override { return HasAny(status, _immuneStatus); }
    bool IsEffectApplied(EEffectStatus status) const { return HasAny(status, _status); }

    void ApplyEffect(std::shared_ptr<IStatusEffect> effect) override;
    void RemoveEffect(int effectId) override;

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;
    void OnDisable() override { DestroyVFX(); }

private:
    void End(int effectId);

    /// False for a kind that isn't shown; the icon that is there stays.
    bool CreateVFX(const IStatusEffect& effect);
    void DestroyVFX();
    void ShowNewest();

    /// Where the icon hangs.
    Ref<SceneObject> _effectPoint;
    /// It never gets any of these.
    EEffectStatus _immuneStatus = EEffectStatus::None;

    WorldUnit* _unit = nullptr;
    EEffectStatus _status = EEffectStatus::None;
    std::array<std::shared_ptr<IStatusEffect>, IStatusEffect::ID_COUNT> _effects;
    /// Of those that it holds, in the order in which they came.
    std::vector<int> _appliedEffectIds;

    EntityRef<SpriteVFX> _currentStatusEffectVFX;
    int _currentVFXEffectId = -1;
};
