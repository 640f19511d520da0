#pragma once

#include "battle/units/IScanner.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <vector>

class IAttackStats;

/// Looks for targets on the layers of its unit's enemies, a few times in a second and only while the unit needs one.
/// A setting that is None anywhere means that it never looks.
class PhysicsScanner : public Component, public IScanner {
public:
    /// Which one of those in sight it takes. Nearest and Random see `maxScanLen` of them at most, the oldest.
    enum class EScanAlgorithm { None, First, Nearest, Random };
    /// Around whom it looks.
    enum class EScanPoint { None, Self, Player };
    /// When the unit needs a target; never while it has one that it can reach.
    enum class EScanAllow { None, NoTarget, NotAttacking, OutOfAttackRange };
    enum class EScanRadius { None, ScanRadius, AttackRange };

    void Initialize(WorldUnit& unit) override;
    void Activate() override { SetEnabled(true); }
    void Deactivate() override { SetEnabled(false); }

    void SetScanMask(LayerMask mask) override { _scanMask = mask; }
    Collider* Scan() override;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnFixedUpdate() override;

protected:
    WorldUnit& GetUnit() const { return *_unit; }
    LayerMask GetScanMask() const { return _scanMask; }

private:
    bool IsScanAllowed() const;
    Vec3 GetScanPoint() const;
    float GetScanRadius() const;
    Collider* ScanNearest(Vec3 point, float radius);
    Collider* ScanRandomly(Vec3 point, float radius);

    int32_t _maxScanLen = 0;
    float _scanRadius = 0.0f;
    float _scanInterval = 1.0f / 15.0f;
    EScanAlgorithm _scanAlgorithm = EScanAlgorithm::None;
    EScanPoint _scanPoint = EScanPoint::None;
    EScanAllow _scanAllow = EScanAllow::None;
    EScanRadius _radius = EScanRadius::None;

    WorldUnit* _unit = nullptr;
    const IAttackStats* _stats = nullptr;
    LayerMask _scanMask;
    double _nextScanTime = 0.0;
    /// For what a scan finds.
    std::vector<Collider*> _cols;
};
