#pragma once

#include "combat/beams/Laser.h"
#include "engine/assets/Asset.h"

#include <vector>

/// Something that comes with a beam. It is made anew for each life of its laser, and goes with it.
class LaserEffect {
public:
    virtual ~LaserEffect() = default;

    void SetLaser(ILaser& laser) { _laser = &laser; }
    /// With each shot.
    virtual void Activate() {}
    /// Also without a shot before.
    virtual void Deactivate() {}

protected:
    ILaser& GetLaser() const { return *_laser; }

private:
    ILaser* _laser = nullptr;
};

class LaserEffectGenerator : public Asset {
public:
    virtual std::unique_ptr<LaserEffect> GenerateEffect() const = 0;
};

/// A beam that does more than hurt.
class ExtendableLaser final : public Laser {
public:
    using Laser::Initialize;
    void Initialize(const LaserInitializationArgs& args) override;
    void Activate() override;
    void Deactivate() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void TearDown() override;

private:
    std::vector<const LaserEffectGenerator*> _laserEffectGenerators;
    std::vector<std::unique_ptr<LaserEffect>> _laserEffects;
};
