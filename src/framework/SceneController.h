#pragma once

#include "engine/scene/Component.h"

#include <string>

/// Base of the one component in each level that code outside the level finds it by. Subclasses hold what others
/// need of their level.
class SceneController : public Component {
public:
    /// The label by which the level was loaded, and can be unloaded.
    const std::string& GetLevelAssetLabelReference() const { return _levelAssetLabelReference; }

    void Fields(FieldVisitor& fields) override { fields("levelAssetLabelReference", _levelAssetLabelReference); }

private:
    std::string _levelAssetLabelReference;
};
