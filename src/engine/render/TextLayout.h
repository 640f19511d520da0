#pragma once

#include "engine/core/Math.h"

#include <cstdint>
#include <string_view>
#include <vector>

class FieldVisitor;

enum class ETextAlign { Left, Center, Right };

/// How a text is set. Lengths are in units.
struct TextStyle {
    float size = 32.0f;
    bool isBold = false;
    Color color;
    ETextAlign align = ETextAlign::Left;
    /// From one line to the next, in sizes.
    float lineHeight = 1.25f;
    /// Off for what other people wrote: it is shown as it stands.
    bool hasMarkup = true;
    /// The width of the edge around the letters; 0 for none.
    float outline = 0.0f;
    Color outlineColor{20, 24, 38, 255};

    bool operator==(const TextStyle&) const = default;
    void Fields(FieldVisitor& fields);
};

/// A text broken into lines, ready to be measured and drawn. Its box begins at the upper left corner; x goes to
/// the right and y upwards, so that the lines lie below 0. Capitals and Hangul stand in the middle of their line.
///
/// Markup: <color=#RRGGBB>..</color>, <b>..</b>, <size=40>..</size>, <br>. What is none of these stands as written.
class TextLayout {
public:
    /// Lines are broken at `width`, and aligned within it. 0 breaks only where the text does, and aligns the lines
    /// to the longest.
    void Set(std::string_view text, const TextStyle& style, float width = 0.0f);

    /// As wide as the longest line, as high as all lines.
    Vec2 GetSize() const { return _size; }
    size_t GetLineCount() const { return _lines.size(); }

    /// The upper end of the caret before the byte at `offset`.
    Vec2 GetCaret(size_t offset) const;
    /// The offset whose caret lies nearest to a point.
    size_t GetOffsetAt(Vec2 point) const;

private:
    friend class DrawList;
    friend class TextSetter;

    struct Letter {
        char32_t character;
        /// From the line's begin to the pen.
        float x;
        float advance;
        float size;
        Color color;
        uint32_t offset;
        bool isBold;
    };
    struct Line {
        uint32_t firstLetter;
        uint32_t endLetter;
        /// Of the caret behind the last letter.
        uint32_t endOffset;
        float x;
        float top;
        float baseline;
        float width;
        float height;
    };

    std::vector<Letter> _letters;
    std::vector<Line> _lines;
    Vec2 _size{0.0f};
    float _outline = 0.0f;
    Color _outlineColor;
};
