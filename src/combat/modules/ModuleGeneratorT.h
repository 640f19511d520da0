#pragma once

#include "battle/units/IUnitModule.h"

/// The data of one kind of module: nothing but the module's settings.
///
///     class HealModuleGenerator final : public ModuleGeneratorT<HealModule> {};
template <class Module>
class ModuleGeneratorT : public ModuleGenerator {
public:
    std::shared_ptr<IModule> GenerateModule() const override { return std::make_shared<Module>(_settings); }
    void Fields(FieldVisitor& fields) override { _settings.Fields(fields); }

private:
    typename Module::Settings _settings;
};
