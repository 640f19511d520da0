#pragma once

#include "engine/scene/Component.h"
#include "framework/addressables/AddressablesLoadArgs.h"

#include <vector>

/// Loads levels when its own begins, as the start of the game does: for scenes that are opened by themselves.
class LevelStarter final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnStart() override;

private:
    std::vector<AddressablesLoadArgs> _levels;
};
