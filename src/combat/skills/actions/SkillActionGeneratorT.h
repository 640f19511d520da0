#pragma once

#include "engine/core/Fields.h"
#include "progression/skills/SkillActionGenerator.h"

/// The data of one kind of skill action. What authors write are the Settings that the action itself declares:
///
///     class HealSkillActionGenerator final : public SkillActionGeneratorT<HealSkillAction> {};
template <class Action>
class SkillActionGeneratorT : public SkillActionGenerator {
public:
    std::shared_ptr<ISkillAction> GenerateSkillAction() const override { return std::make_shared<Action>(*this, _settings); }
    int64_t GetDamageAt(int32_t level) const override {
        if constexpr (requires { _settings.GetDamageAt(level); }) return _settings.GetDamageAt(level);
        else return 0;
    }

    void Fields(FieldVisitor& fields) override {
        SkillActionGenerator::Fields(fields);
        _settings.Fields(fields);
    }

private:
    typename Action::Settings _settings;
};
