/*
 * Reads from the data which launcher is wanted and builds it from the settings that all of them
 * share.
 */
#include "combat/modules/ModuleGenerators.h"

void ProjectileLauncherModuleGenerator::Fields(FieldVisitor& fields) {
    fields("launcherType", _launcherType);
    _settings.Fields(fields);
}

// The launcher keeps a reference to _settings, so this generator must outlive it.
std::shared_ptr<IModule> ProjectileLauncherModuleGenerator::GenerateModule() const {
    switch (_launcherType) {
    case ELauncherType::None: break;
    case ELauncherType::Targeting: return std::make_shared<TargetingProjectileLauncherModule>(_settings);
    case ELauncherType::NonTargeting: return std::make_shared<NonTargetingProjectileLauncherModule>(_settings);
    case ELauncherType::Circle: return std::make_shared<CircleProjectileLauncherModule>(_settings);
    }
    // Reached with None or a value outside the enum: there is no module then.
    return nullptr;
}
