#pragma once

#include "framework/FactoryInitializer.h"

/// All that content and settings make by the name of its class: services, kinds of game, items, abilities, rewards, locks
/// and contents. Each floor gives its own.
namespace ObjectFactoryRegistriesClient {

FactoryInitializationArgs GetFactoryInitializationArgs();

}
