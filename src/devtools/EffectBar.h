#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "devtools/IconSlot.h"
#include "engine/core/Event.h"
#include "engine/scene/LayerTable.h"
#include "engine/scene/SceneObject.h"

#include <vector>

/// A button for each hindrance, which puts it on everybody whom it concerns, so that all can be seen at work.
class EffectBar final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnStart() override;

private:
    struct Hit : IconSlot {
        LayerMask targets;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;

        void Fields(FieldVisitor& fields);
    };

    void Strike(const Hit& hit);

    std::vector<Hit> _hits;
    const Prefab* _slot = nullptr;
    /// The buttons go there.
    Ref<SceneObject> _slots;
    Subscriptions _clicks;
};
