/*
 * Scans the text of an SVG once, without building a tree, and keeps views of the root tag and of
 * the elements right below it. The constructor goes from one '<' to the next and counts the depth,
 * while the helpers find where tags and comments end. Attributes are looked up in the kept tags
 * later, and a single group is cut out by joining the root tag, shared elements and the group's
 * own text. All views point into _text, so it must not change after construction. Input that is
 * broken or can't be drawn ends in a ReadError.
 */
#include "engine/render/SvgText.h"

#include "engine/core/Fields.h"

#include <cctype>
#include <charconv>

namespace {

bool IsSpace(char c) { return std::isspace(static_cast<unsigned char>(c)); }

/// The end of the tag that begins at `begin`; quoted values may hold a '>'.
size_t FindTagEnd(std::string_view text, size_t begin) {
    // The quote that is open, or 0 outside of values. Only the same character closes it, so an
    // apostrophe within double quotes changes nothing.
    char quote = 0;
    for (size_t at = begin; at < text.size(); ++at) {
        const char c = text[at];
        if (quote) {
            if (c == quote) quote = 0;
        } else if (c == '"' || c == '\'') {
            quote = c;
        } else if (c == '>') {
            return at + 1;
        }
    }
    throw ReadError("a tag has no end");
}

/// Where what is no element ends: comments, declarations, character data; 0 for an element.
size_t SkipOther(std::string_view text, size_t begin) {
    // The order counts: "<!" also begins comments and character data, so it has to come last, or a
    // comment would end at its first '>'.
    for (const auto& [open, close] : {std::pair("<!--", "-->"), std::pair("<![CDATA[", "]]>"), std::pair("<?", "?>"), std::pair("<!", ">")}) {
        if (!text.substr(begin).starts_with(open)) continue;
        const size_t end = text.find(close, begin + 2);
        if (end == std::string_view::npos) throw ReadError("a comment has no end");
        return end + std::string_view(close).size();
    }
    return 0;
}

std::string_view NameOf(std::string_view tag) {
    size_t end = 1;
    while (end < tag.size() && !IsSpace(tag[end]) && tag[end] != '>' && tag[end] != '/') ++end;
    return tag.substr(1, end - 1);
}

/// Elements that are skipped when the picture is drawn, so that it would look other than in any other program.
void RefuseWhatIsNotDrawn(std::string_view name) {
    for (const std::string_view other : {"filter", "mask", "clipPath", "text", "style", "use", "symbol", "image", "pattern"}) {
        if (name == other) throw ReadError("<" + std::string(name) + "> can't be drawn");
    }
}

// Reads numbers parted by spaces or commas and stops at the first thing that is none: "64px" gives
// 64 alone, and an empty text gives an empty list.
std::vector<float> ReadNumbers(std::string_view text) {
    std::vector<float> numbers;
    const char* at = text.data();
    const char* const end = at + text.size();
    while (true) {
        while (at != end && (IsSpace(*at) || *at == ',')) ++at;
        float number = 0.0f;
        const auto [rest, error] = std::from_chars(at, end, number);
        if (error != std::errc()) return numbers;
        numbers.push_back(number);
        at = rest;
    }
}

}

SvgText::SvgText(std::string text) : _text(std::move(text)) {
    const std::string_view all = _text;
    // How many elements are open: 0 outside the root, 1 right below it.
    int depth = 0;
    size_t elementBegin = 0;
    std::string_view elementTag;
    for (size_t at = all.find('<'); at != std::string_view::npos; at = all.find('<', at)) {
        if (const size_t end = SkipOther(all, at)) {
            at = end;
            continue;
        }
        const size_t end = FindTagEnd(all, at);
        const std::string_view tag = all.substr(at, end - at);
        const bool isClosing = tag[1] == '/';
        const bool isWhole = tag[tag.size() - 2] == '/';
        // A closing tag lowers the depth before the tests below, an opening one raises it after
        // them, so both tags of an element meet the same depth. In <svg><g></g></svg> these are 0,
        // 1, 1, 0.
        if (isClosing) --depth;
        else RefuseWhatIsNotDrawn(NameOf(tag));
        if (depth == 0 && !isClosing) {
            if (!_root.empty() || NameOf(tag) != "svg") throw ReadError("this is no SVG");
            _root = tag;
        }
        if (depth == 1 && !isClosing) {
            elementBegin = at;
            elementTag = tag;
        }
        // An element is stored once its end is known: at its closing tag, or at once if it closes
        // itself. Its text includes all that is nested in it.
        if (depth == 1 && (isClosing || isWhole)) {
            _elements.push_back({NameOf(elementTag), FindAttribute(elementTag, "id"), all.substr(elementBegin, end - elementBegin)});
        }
        if (!isClosing && !isWhole) ++depth;
        at = end;
    }
    if (_root.empty() || depth != 0) throw ReadError("this is no whole SVG");

    for (const Element& element : _elements) {
        if (element.name == "g" && !element.id.empty()) _partNames.emplace_back(element.id);
    }
    // A viewBox of "0 0 64 32" gives a size of 64 by 32. Without four numbers there, width and
    // height count, each 0 if it can't be read.
    const auto box = GetNumbers("viewBox", 4);
    const auto getLength = [this](std::string_view name) { return GetNumbers(name, 1).value_or(std::vector{0.0f})[0]; };
    _size = box ? Vec2((*box)[2], (*box)[3]) : Vec2(getLength("width"), getLength("height"));
    // Asked this way round, the test refuses NaN as well as 0 and negative sizes.
    if (!(_size.x > 0.0f && _size.y > 0.0f)) throw ReadError("the SVG has no size");
}

std::string_view SvgText::FindAttribute(std::string_view tag, std::string_view name) {
    for (size_t at = tag.find(name); at != std::string_view::npos; at = tag.find(name, at + 1)) {
        size_t value = at + name.size();
        // The name has to follow a space: a search for "id" also hits the middle of "width" and
        // the end of "data-id".
        if (!IsSpace(tag[at - 1])) continue;
        while (value < tag.size() && IsSpace(tag[value])) ++value;
        if (tag[value] != '=') continue;
        ++value;
        while (value < tag.size() && IsSpace(tag[value])) ++value;
        // The value ends at the same kind of quote that opened it. The result is a view into the
        // tag, which GetPartText needs to find its place.
        const size_t end = tag.find(tag[value], value + 1);
        if (end == std::string_view::npos) return {};
        return tag.substr(value + 1, end - value - 1);
    }
    return {};
}

std::optional<std::vector<float>> SvgText::GetNumbers(std::string_view name, size_t count) const {
    std::vector<float> numbers = ReadNumbers(GetAttribute(name));
    if (numbers.size() != count) return std::nullopt;
    return numbers;
}

std::string SvgText::GetPartText(std::string_view part) const {
    std::string text(_root);
    for (const Element& element : _elements) {
        // Shared elements are kept in the order of the file. Others that are neither shared nor
        // the wanted group, such as a path right below the root, are left out.
        const bool isShared = element.name == "defs" || element.name == "linearGradient" || element.name == "radialGradient";
        if (isShared) text += element.text;
        if (element.name != "g" || element.id != part) continue;
        // Hidden in the whole picture, it is a part all the same.
        const std::string_view hidden = FindAttribute(element.text.substr(0, FindTagEnd(element.text, 0)), "display");
        // The value is a view into the element's text, so the distance of the pointers is its
        // offset. With display="none" the text before it, "inline" and the text after it are
        // joined. Without a value the offset is 0 and the text goes in unchanged.
        const size_t begin = hidden.empty() ? 0 : hidden.data() - element.text.data();
        text.append(element.text.substr(0, begin)).append(hidden.empty() ? "" : "inline").append(element.text.substr(begin + hidden.size()));
    }
    text += "</svg>";
    return text;
}
