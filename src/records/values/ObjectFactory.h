#pragma once

#include <any>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>

/// Makes objects by the name of their class, as settings, data and stored records give it. A class is registered
/// under the interface by which it is used:
///
///     ObjectFactory::Register<Reward>("HeroExpReward", [] { return std::make_unique<HeroExpReward>(); });
///     std::unique_ptr<Reward> reward = ObjectFactory::NewObject<Reward>(data.className);
class ObjectFactory {
public:
    template <class T>
    using NewObjectDelegate = std::function<std::unique_ptr<T>()>;

    /// A later registration of the same name replaces the earlier one.
    template <class T>
    static void Register(std::string_view className, NewObjectDelegate<T> newObject) {
        Set(className, std::move(newObject));
    }

    /// None for a name that isn't registered. Throws std::logic_error for a class of another interface.
    template <class T>
    static const NewObjectDelegate<T>* GetNewObjectDelegate(std::string_view className) {
        const std::any* found = Find(className);
        if (!found) return nullptr;
        const auto* newObject = std::any_cast<NewObjectDelegate<T>>(found);
        if (!newObject) throw std::logic_error("ObjectFactory :: " + std::string(className) + " was registered as something else");
        return newObject;
    }

    /// None for a name that isn't registered.
    template <class T>
    static std::unique_ptr<T> NewObject(std::string_view className) {
        const NewObjectDelegate<T>* newObject = GetNewObjectDelegate<T>(className);
        return newObject ? (*newObject)() : nullptr;
    }

private:
    static void Set(std::string_view className, std::any newObject);
    static const std::any* Find(std::string_view className);
};
