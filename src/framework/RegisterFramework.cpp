/*
 * Tells Classes which of the framework's components and data types exist, so that files can name
 * them. Classes in regular use are added directly, the others through a separate function. The id
 * check is offered apart from registration and runs only when called.
 */
#include "framework/RegisterFramework.h"

#include "engine/scene/Classes.h"
#include "framework/ContentRules.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/entities/EntityPool.h"
#include "framework/entities/ObjectPool.h"
#include "framework/entities/PoolGenerators.h"
#include "framework/entities/PoolManager.h"
#include "framework/persistence/DataPersistenceSettings.h"

/// Ready, but no content uses them yet.
static void RegisterSpareFramework(Classes& classes) {
    classes.Add<EntityPool>();
    classes.Add<ObjectPool>();
}

void RegisterFramework(Classes& classes) {
    classes.Add<AddressablesManager>();
    classes.Add<PoolManager>();
    classes.Add<WorldEntity>();

    classes.Add<DataPersistenceSettings>();
    classes.Add<EntityPoolGenerator>();
    classes.Add<ObjectPoolGenerator>();
    classes.Add<PoolSettings>();
    // Hands over the function itself instead of calling it, which keeps the spare classes apart
    // from those added above.
    classes.AddSpares(RegisterSpareFramework);
}

void CheckFrameworkRules() { ContentRules::CheckIds(); }
