/*
 * Turns the launcher type in the data into one of three fruit launchers, all made from the same
 * settings.
 */
#include "game/fruits/modules/FruitBranchProjectileLauncherModule.h"

#include "framework/ContentRules.h"

std::shared_ptr<IModule> FruitBranchProjectileLauncherModuleGenerator::GenerateModule() const {
    switch (_launcherType) {
    case ELauncherType::None: break;
    case ELauncherType::Targeting: return std::make_shared<FruitBranchTargetingLauncherModule>(_settings);
    case ELauncherType::NonTargeting: return std::make_shared<FruitBranchNonTargetingLauncherModule>(_settings);
    case ELauncherType::Circle: return std::make_shared<FruitBranchCircleLauncherModule>(_settings);
    }
    // Reached for None, and for a value that no case names.
    return nullptr;
}

void FruitBranchProjectileLauncherModuleGenerator::Fields(FieldVisitor& fields) {
    fields("launcherType", _launcherType);
    _settings.Fields(fields);
}

void FruitBranchProjectileLauncherModuleGenerator::OnFieldsRead() {
    // None is the default, so data that leaves launcherType out breaks this rule.
    ContentRules::Require(*this, _launcherType != ELauncherType::None, "launcherType", "it has to say which kind it makes");
}
