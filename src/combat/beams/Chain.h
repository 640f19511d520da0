#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

class LineRenderer;

/// One jump of a lightning, as it is seen.
class Chain final : public Component {
public:
    void Activate() { Show(true); }
    void Deactivate() { Show(false); }
    void Connect(Vec3 start, Vec3 end);

    void Fields(FieldVisitor& fields) override;

private:
    /// Above the ground and whoever stands there.
    static constexpr float Z_POSITION = -1.0f;

    void Show(bool isShown);

    Ref<LineRenderer> _line;
    Ref<SceneObject> _startVFX;
    Ref<SceneObject> _endVFX;
};
