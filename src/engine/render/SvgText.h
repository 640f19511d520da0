#pragma once

#include "engine/core/Math.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The text of an SVG file, as far as pictures need to know it: what its <svg> element says, and the elements
/// right below, so that one of them can be drawn alone.
class SvgText {
public:
    /// Throws ReadError for what is no SVG.
    explicit SvgText(std::string text);
    SvgText(const SvgText&) = delete;
    SvgText& operator=(const SvgText&) = delete;

    Vec2 GetSize() const { return _size; }
    std::string_view GetAttribute(std::string_view name) const { return FindAttribute(_root, name); }
    /// Several numbers in one attribute; none where it is missing or not `count` numbers.
    std::optional<std::vector<float>> GetNumbers(std::string_view name, size_t count) const;

    /// The ids of the groups right below <svg>.
    const std::vector<std::string>& GetPartNames() const { return _partNames; }
    /// The same file with only this group, and what groups share, such as gradients.
    std::string GetPartText(std::string_view part) const;
    const std::string& GetText() const { return _text; }

private:
    struct Element {
        std::string_view name;
        std::string_view id;
        std::string_view text;
    };

    static std::string_view FindAttribute(std::string_view tag, std::string_view name);

    std::string _text;
    std::string_view _root;
    std::vector<Element> _elements;
    std::vector<std::string> _partNames;
    Vec2 _size{0.0f};
};
