#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Fields.h"

/// A content file that holds a whole game state. The game says in which form.
template <Record State>
class InitialStateT : public Asset {
public:
    const State& GetGameState() const { return _gameState; }

    void Fields(FieldVisitor& fields) override { fields("_gameState", _gameState); }

private:
    State _gameState;
};

/// In the old form.
template <Record State>
class InitialDataT : public InitialStateT<State> {};

/// In the server's form.
template <Record State>
class InitialGameStateT : public InitialStateT<State> {};
