#include "online/RegisterOnline.h"

#include "framework/FactoryInitializer.h"
#include "online/WorldBossProcessorClient.h"

void RegisterOnlineObjects(FactoryInitializationArgs& args) {
    args.Registries.push_back(MakeRegistry<IRankRewardProcessor, WorldBossProcessorClient>("WorldBossProcessorClient"));
}
