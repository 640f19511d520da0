#pragma once

#include "engine/render/TextLayout.h"

#include <string_view>
#include <vector>

/// Reads a text letter by letter and follows its markup.
class TextMarkup {
public:
    /// What the letters look like at one place.
    struct Look {
        Color color;
        float size;
        bool isBold;
    };

    TextMarkup(std::string_view text, const TextStyle& style);

    /// The next letter, '\n' for the end of a line; false at the end of the text.
    bool Next(char32_t& character);
    /// Of the letter that Next gave.
    const Look& GetLook() const { return _look; }
    size_t GetOffset() const { return _offset; }

private:
    enum class ETag { Color, Size, Bold };
    struct Change {
        ETag tag;
        Look before;
    };

    /// Takes a tag at the present place; '\n' for one that breaks the line.
    bool TakeTag(char32_t& character);
    bool Open(std::string_view tag);
    bool Close(std::string_view tag);
    char32_t TakeCharacter();

    std::string_view _text;
    size_t _at = 0;
    size_t _offset = 0;
    bool _hasMarkup;
    Look _look;
    std::vector<Change> _changes;
};
