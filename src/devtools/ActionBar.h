#pragma once

#include "devtools/IconSlot.h"
#include "engine/core/Event.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <vector>

class ISkill;
class ISkillCaster;
class SkillGenerator;

/// A button for each thing that skills can do. The hero or the boss on the field does it, as often as the button is hit.
class ActionBar final : public Component {
public:
    ~ActionBar() override;

    void Fields(FieldVisitor& fields) override;
    void OnStart() override;
    void OnDestroy() override;

private:
    struct Act : IconSlot {
        const SkillGenerator* skillGenerator = nullptr;
        bool isOfBoss = false;

        void Fields(FieldVisitor& fields);
    };

    /// The skill of one act, for whoever casts it now.
    struct Cast {
        std::shared_ptr<ISkill> skill;
        Ref<ISkillCaster> caster;
    };

    void Perform(size_t index);

    std::vector<Act> _acts;
    std::vector<Cast> _casts;
    const Prefab* _slot = nullptr;
    /// The buttons go there.
    Ref<SceneObject> _slots;
    Subscriptions _clicks;
};
