#pragma once

#include "engine/core/Fields.h"

#include <algorithm>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

/// What a player has of many features, each piece found by its class and kept in a branch of the state:
///
///     Add<Hero>(&NewModels::VT_GameState::hero, user);            // a member, or a function that finds it
///     Get<Hero>().GetLevelSystem();
///
/// They are made, loaded, activated and written in the order in which they were added. A piece has the same three
/// operations as all of them together, so that it may consist of pieces itself.
template <class State>
class Pieces {
public:
    Pieces() = default;
    /// The last one first: it may hold on to those before it.
    ~Pieces() {
        while (!_pieces.empty()) _pieces.pop_back();
    }
    Pieces(const Pieces&) = delete;
    Pieces& operator=(const Pieces&) = delete;

    template <class T, class Branch, class... Args>
    void Add(Branch branch, Args&&... args);
    /// Behind all the others, and in this order.
    template <class... T>
    void ActivateLast() {
        (MoveLast<T>(), ...);
    }

    /// The class need only be declared.
    template <class T>
    T& Get() const;

    void LoadPersistentDataNew(const State& state) {
        for (const Piece& piece : _pieces) piece.load(state);
    }
    void Activate() {
        for (const Activation& activation : _activations) activation.activate();
    }
    void UpdatePersistentDataNew(State& state) const {
        for (const Piece& piece : _pieces) piece.update(state);
    }

private:
    struct Piece {
        const char* classId;
        std::shared_ptr<void> object;
        std::function<void(const State&)> load;
        std::function<void(State&)> update;
    };
    struct Activation {
        const char* classId;
        std::function<void()> activate;
    };

    /// Its address stands for the class.
    template <class T>
    inline static char ClassId = 0;

    /// The first of this class among pieces or activations.
    template <class T, class Kind>
    static auto Find(Kind& all) {
        const auto found = std::ranges::find(all, &ClassId<T>, [](const auto& one) { return one.classId; });
        if (found == all.end()) throw std::logic_error("Pieces :: there is no " + std::string(FieldsDetail::TypeName<T>()) + " yet");
        return found;
    }
    template <class T>
    void MoveLast() {
        const auto moved = Find<T>(_activations);
        std::rotate(moved, moved + 1, _activations.end());
    }

    std::vector<Piece> _pieces;
    std::vector<Activation> _activations;
};

template <class State>
template <class T, class Branch, class... Args>
void Pieces<State>::Add(Branch branch, Args&&... args) {
    const auto object = std::make_shared<T>(std::forward<Args>(args)...);
    T* piece = object.get();
    _pieces.push_back({&ClassId<T>, object, [=](const State& state) { piece->LoadPersistentDataNew(std::invoke(branch, state)); },
                       [=](State& state) { piece->UpdatePersistentDataNew(std::invoke(branch, state)); }});
    _activations.push_back({&ClassId<T>, [=] { piece->Activate(); }});
}

template <class State>
template <class T>
T& Pieces<State>::Get() const {
    return *static_cast<T*>(Find<T>(_pieces)->object.get());
}
