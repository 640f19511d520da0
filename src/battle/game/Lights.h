#pragma once

#include "engine/scene/Component.h"

#include <vector>

class Renderer;

/// Everything that glows in a level. Without a list of its own it takes what glows below it.
class Lights final : public Component {
public:
    const std::vector<Ref<Renderer>>& GetLightArray() const { return _lightArray; }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    std::vector<Ref<Renderer>> _lightArray;
};
