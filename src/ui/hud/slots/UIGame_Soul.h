#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

class Image;

/// Soul as a row of small pictures.
class UIGame_Soul final : public Component {
public:
    void UpdateUI(float soul);

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    /// How much one picture stands for.
    int32_t _soulPerImage = 1;
    /// The picture is the first child of each child.
    std::vector<Ref<SceneObject>> _soulContainers;
    std::vector<Ref<Image>> _imgs;
};
