#pragma once

#include "battle/entities/WorldGameEntity.h"
#include "battle/units/IWorldUnit.h"
#include "engine/scene/LayerTable.h"

class CircleCollider;
class IAnimator;
class IDamageable;
class IScanner;
class IUnitController;
class IUnitPart;
class IWorldEquipments;

enum class EUnitScaleType { None, Default, Medium, Large };

struct UnitInitializationArgs : WorldGameEntityInitializationArgs {};

/// Whoever fights: the hero, enemies, pets, the tree and its fruits. It is made of the parts on its own object, finds
/// them once, and leads them all in one order; any but the animator may be missing.
class WorldUnit : public WorldGameEntity, public virtual IWorldUnit {
public:
    static constexpr float FADE_DURATION = 0.3f;

    Event<> OnVanishedChangedEvent;

    /// How much larger than drawn a unit of this class is.
    static float GetScaleOf(EUnitScaleType type);

    /// Subclasses make their stats first, so that every part finds them.
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void OnSpawned() override;
    void Activate() override;
    void Deactivate() override;
    /// Its parts may go on with what hiding has cut off.
    void OnEnable() override;

    /// That of its data, or 0.
    virtual uint32_t GetId() const { return 0; }
    /// The radius of its body.
    float GetSize() const;
    EUnitScaleType GetScaleType() const { return _scaleType; }

    /// Whom it fights. It goes back to the authored one at each spawn.
    LayerMask GetEnemyMask() const { return _enemyMaskInUse; }
    void SetEnemyMask(LayerMask mask);

    /// It can't be seen; its shadow, and what floats over it, go with it. See Vanishing.
    bool IsVanished() const { return _isVanished; }
    void SetVanished(bool isVanished);

    /// Its health bar, once in a life.
    void CreateOverlay(int overlayId);

    SceneObject& GetUnitObject() const override { return GetObject(); }
    IMovement* GetMovement() const override { return _movement; }
    IDamageable* GetDamageable() const { return _damageable; }
    IAttack* GetAttackable() const override { return _attackable; }
    ISkillCaster* GetSkillCaster() const override { return _skillCaster; }
    IWorldEquipments* GetEquipments() const { return _equipments; }
    IEffectable* GetEffectable() const override { return _effectable; }
    IScanner* GetScanner() const { return _scanner; }
    IAnimator& GetAnimator() const { return *_animator; }
    IUnitController* GetUnitController() const { return _unitController; }
    CircleCollider* GetCollider() const { return _collider; }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

protected:
    void OnDespawned(bool immediate) override;
    void TearDown() override;

    EUnitScaleType _scaleType = EUnitScaleType::Default;
    bool _hasOverlay = true;
    bool _createOverlayOnInitialize = false;

private:
    LayerMask _enemyMask;
    LayerMask _enemyMaskInUse;
    Ref<SceneObject> _overlayPoint;
    Ref<SceneObject> _shadow;
    bool _isVanished = false;
    bool _isOverlayCreated = false;

    // They stand on the same object, and live as long.
    CircleCollider* _collider = nullptr;
    IMovement* _movement = nullptr;
    IDamageable* _damageable = nullptr;
    IAttack* _attackable = nullptr;
    ISkillCaster* _skillCaster = nullptr;
    IWorldEquipments* _equipments = nullptr;
    IEffectable* _effectable = nullptr;
    IScanner* _scanner = nullptr;
    IAnimator* _animator = nullptr;
    IUnitController* _unitController = nullptr;
    /// All of these, in the order in which they are led.
    std::vector<IUnitPart*> _parts;
};
