#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/TextLayout.h"

#include <string>
#include <string_view>

/// A text that stands in the world, around the place of its object: floating numbers, names.
class WorldText final : public Renderer {
public:
    void SetText(std::string_view text);
    const std::string& GetText() const { return _text; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override { _isSet = false; }
    void Draw(DrawList& list, const View& view) override;

private:
    std::string _text;
    /// Sizes are those of pictures: 100 make one unit of the world.
    TextStyle _style{.size = 40.0f, .isBold = true, .align = ETextAlign::Center};
    /// Lines are broken here; 0 only where the text says so.
    float _width = 0.0f;
    TextLayout _layout;
    bool _isSet = false;
};
