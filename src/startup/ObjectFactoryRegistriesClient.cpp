/*
 * Sends one set of factory arguments through the registration function of each floor in turn, so
 * that each adds its own to the same object, and returns the filled set.
 */
#include "startup/ObjectFactoryRegistriesClient.h"

#include "content/RegisterContent.h"
#include "game/RegisterGame.h"
#include "net/RegisterNet.h"
#include "online/RegisterOnline.h"
#include "progression/RegisterProgression.h"
#include "state/RegisterState.h"

FactoryInitializationArgs ObjectFactoryRegistriesClient::GetFactoryInitializationArgs() {
    FactoryInitializationArgs args;
    RegisterNetObjects(args);
    RegisterStateObjects(args);
    RegisterProgressionObjects(args);
    RegisterGameObjects(args);
    RegisterContentObjects(args);
    RegisterOnlineObjects(args);
    return args;
}
