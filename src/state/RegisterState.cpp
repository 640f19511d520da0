/*
 * Registers the cloud save client under its class name, to be made as a GamerService.
 */
#include "state/RegisterState.h"

#include "framework/ClassNames.h"
#include "framework/FactoryInitializer.h"
#include "state/CloudSaveServiceClient.h"

void RegisterStateObjects(FactoryInitializationArgs& args) {
    args.Registries.push_back(MakeRegistry<GamerService, CloudSaveServiceClient>(ClassNames::CloudSaveServiceClient));
}
