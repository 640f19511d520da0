#pragma once

#include "records/values/ObjectFactory.h"

#include <memory>
#include <string>
#include <vector>

/// One class that can be made by its name. It files itself with the factory that it belongs to; kinds with a
/// factory of their own, such as items, derive from this.
class ObjectFactoryRegistry {
public:
    explicit ObjectFactoryRegistry(std::string_view className) : ClassName(className) {}
    virtual ~ObjectFactoryRegistry() = default;
    virtual void Register() const = 0;

    const std::string ClassName;
};

/// A class of the object factory, used through the interface T.
template <class T>
class ObjectFactoryRegistryT final : public ObjectFactoryRegistry {
public:
    ObjectFactoryRegistryT(std::string_view className, ObjectFactory::NewObjectDelegate<T> newObject)
        : ObjectFactoryRegistry(className), NewObjectDelegate(std::move(newObject)) {}

    void Register() const override { ObjectFactory::Register<T>(ClassName, NewObjectDelegate); }

    const ObjectFactory::NewObjectDelegate<T> NewObjectDelegate;
};

/// MakeRegistry<Reward, HeroExpReward>("HeroExpReward"): the name makes a new HeroExpReward.
template <class T, class Made>
std::unique_ptr<ObjectFactoryRegistry> MakeRegistry(std::string_view className) {
    return std::make_unique<ObjectFactoryRegistryT<T>>(className, [] { return std::make_unique<Made>(); });
}

struct FactoryInitializationArgs {
    std::vector<std::unique_ptr<ObjectFactoryRegistry>> Registries;
};

/// Fills the factories when the game starts, before anything is made by name.
namespace FactoryInitializer {

inline void InitializeFactories(const FactoryInitializationArgs& args) {
    for (const auto& registry : args.Registries) registry->Register();
}

}
