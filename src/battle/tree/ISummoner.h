#pragma once

#include "engine/core/Math.h"

#include <vector>

class IDeathTree;
class SceneObject;

/// Calls the dead up again, out of the cadavers that lie on the field.
class ISummoner {
public:
    virtual ~ISummoner() = default;

    virtual SceneObject& GetSummonerObject() const = 0;
    /// None where no tree stands.
    virtual IDeathTree* GetDeathTree() const = 0;
    /// Takes up to so many away, tells where they lay, and gives their number.
    virtual int ConsumeCadavers(int count, std::vector<Vec3>& places) = 0;
};
