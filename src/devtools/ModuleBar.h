#pragma once

#include "devtools/IconSlot.h"
#include "engine/core/Event.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <vector>

class IUnitModule;
class ModuleGenerator;

/// A button for each power that units can have by themselves. The tree on the field has the last one that was chosen.
class ModuleBar final : public Component {
public:
    ~ModuleBar() override;

    void Fields(FieldVisitor& fields) override;
    void OnStart() override;
    void OnDestroy() override;

private:
    struct Power : IconSlot {
        const ModuleGenerator* moduleGenerator = nullptr;

        void Fields(FieldVisitor& fields);
    };

    void Give(const Power& power);

    std::vector<Power> _powers;
    const Prefab* _slot = nullptr;
    /// The buttons go there.
    Ref<SceneObject> _slots;
    std::shared_ptr<IUnitModule> _module;
    Subscriptions _clicks;
};
