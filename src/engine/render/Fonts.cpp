#include "engine/render/Fonts.h"

#include "engine/assets/Assets.h"
#include "engine/core/SharedState.h"
#include "engine/platform/Files.h"
#include "engine/render/Atlas.h"
#include "engine/render/Surfaces.h"

#include <SDL_ttf.h>
#include <glm/common.hpp>

#include <algorithm>
#include <array>
#include <memory>
#include <stdexcept>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

namespace {

/// Measures are taken at this size, where rounding to whole pixels costs nothing.
constexpr int MeasuredSize = 1000;

struct CloseFont {
    void operator()(TTF_Font* font) const { TTF_CloseFont(font); }
};
using FontHandle = std::unique_ptr<TTF_Font, CloseFont>;

FontHandle Open(const std::string& bytes, int size) {
    if (!TTF_WasInit() && TTF_Init() != 0) throw std::runtime_error(TTF_GetError());
    FontHandle font(TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), true, size));
    if (!font) throw std::runtime_error(TTF_GetError());
    TTF_SetFontHinting(font.get(), size == MeasuredSize ? TTF_HINTING_NONE : TTF_HINTING_LIGHT);
    return font;
}

/// One font file, opened once to measure and once to draw. It is read whole: from the disk, each new letter would take
/// dozens of reads while a menu opens.
class Face {
public:
    explicit Face(const std::filesystem::path& file) : _bytes(Files::Read(file)), _measure(Open(_bytes, MeasuredSize)), _draw(Open(_bytes, 32)) {}

    TTF_Font* GetMeasure() const { return _measure.get(); }
    TTF_Font* GetDraw(int pixels, int outline) {
        if (pixels != _pixels) TTF_SetFontSize(_draw.get(), pixels);
        if (outline != _outline) TTF_SetFontOutline(_draw.get(), outline);
        _pixels = pixels;
        _outline = outline;
        return _draw.get();
    }

private:
    std::string _bytes;
    FontHandle _measure;
    FontHandle _draw;
    int _pixels = 32;
    int _outline = 0;
};

struct Store {
    /// Regular and bold; then the same two for what the first lack: letters such as ö, then Chinese characters.
    std::array<std::unique_ptr<Face>, 6> faces;
    std::array<std::unordered_map<char32_t, float>, 2> advances;
    std::unordered_map<uint64_t, Glyph> glyphs;
    /// Of the pages when they were last sorted out.
    uint32_t age = 0;
    /// Those that can still be moved.
    std::unordered_map<uint64_t, Glyph> leavingGlyphs;
};

}

static SharedState<Store> store;

static Face& GetFace(size_t index) {
    // Manrope's own bold is heavier than NanumSquareRound's.
    static constexpr const char* files[] = {
        "/usr/share/fonts/truetype/nanum/NanumSquareRoundR.ttf", "/usr/share/fonts/truetype/nanum/NanumSquareRoundB.ttf",
        "fonts/Manrope-Regular.ttf", "fonts/Manrope-SemiBold.ttf",
        "/usr/share/fonts/truetype/nanum/NanumGothic.ttf", "/usr/share/fonts/truetype/nanum/NanumGothicBold.ttf"};
    std::unique_ptr<Face>& face = store->faces[index];
    // Only what has no root lies in the folder.
    if (!face) face = std::make_unique<Face>(Assets::FindFolder() / files[index]);
    return *face;
}

static Face& FindFace(char32_t character, bool isBold) {
    Face& first = GetFace(isBold);
    if (character < 0x80) return first;
    for (size_t index = isBold; index < store->faces.size(); index += 2) {
        if (Face& face = GetFace(index); TTF_GlyphIsProvided32(face.GetMeasure(), character)) return face;
    }
    return first;
}

float Fonts::GetAdvance(char32_t character, bool isBold) {
    const auto [found, isNew] = store->advances[isBold].try_emplace(character, 0.0f);
    if (isNew) {
        int advance = 0;
        TTF_GlyphMetrics32(FindFace(character, isBold).GetMeasure(), character, nullptr, nullptr, nullptr, nullptr, &advance);
        found->second = float(advance) / MeasuredSize;
    }
    return found->second;
}

float Fonts::GetKerning(char32_t left, char32_t right, bool isBold) {
    // Hangul stands in equal squares.
    if (left >= 0x250 || right >= 0x250) return 0.0f;
    return float(TTF_GetFontKerningSizeGlyphs32(GetFace(isBold).GetMeasure(), left, right)) / MeasuredSize;
}

static Glyph MakeGlyph(char32_t character, bool isBold, int pixels, int outline) {
    Glyph glyph;
    TTF_Font* font = FindFace(character, isBold).GetDraw(pixels, outline);
    const SurfaceHandle surface(TTF_RenderGlyph32_Blended(font, character, {255, 255, 255, 255}));
    if (!surface) return glyph;
    const PixelArea ink = FindInk(*surface);
    if (ink.IsEmpty()) return glyph;

    // One transparent pixel all around, so that a turned or stretched letter has smooth edges too.
    const int width = ink.width + 2;
    const int height = ink.height + 2;
    std::vector<uint32_t> copy(size_t(width) * height);
    for (int y = 0; y < ink.height; ++y) {
        const uint32_t* row = GetRow(*surface, ink.y + y) + ink.x;
        for (int x = 0; x < ink.width; ++x) copy[size_t(y + 1) * width + x + 1] = (row[x] >> 24) * 0x01010101u;
    }
    Atlas& atlas = Atlas::Get();
    const Atlas::Place place = atlas.Reserve(width, height);
    atlas.Write(place, copy.data());
    glyph.region = atlas.GetRegion(place);
    glyph.size = {width, height};

    if (outline > 0) {
        // Its middle is the plain letter's middle.
        const Glyph& plain = Fonts::GetGlyph(character, isBold, pixels, 0);
        glyph.offset = plain.offset + glm::floor((plain.size - glyph.size) * 0.5f);
        return glyph;
    }
    int left = 0;
    int top = 0;
    TTF_GlyphMetrics32(font, character, &left, nullptr, nullptr, &top, nullptr);
    // The surface begins at the pen or, where the letter reaches farther, at the letter.
    glyph.offset = Vec2(ink.x + std::min(left, 0), ink.y - std::max(TTF_FontAscent(font), top)) - 1.0f;
    return glyph;
}

static void SortOutGlyphs() {
    store->leavingGlyphs.clear();
    std::erase_if(store->glyphs, [](const auto& entry) {
        // A space lies nowhere.
        if (entry.second.size.x <= 0.0f) return false;
        const ERegionState state = Atlas::Get().GetState(entry.second.region, store->age);
        if (state == ERegionState::Leaving) store->leavingGlyphs.insert(entry);
        return state != ERegionState::There;
    });
    store->age = *PageRegion::Age;
}

const Glyph& Fonts::GetGlyph(char32_t character, bool isBold, int pixels, int outline) {
    if (store->age != *PageRegion::Age) SortOutGlyphs();
    const uint64_t key = uint64_t(character) | uint64_t(isBold) << 21 | uint64_t(pixels) << 22 | uint64_t(outline) << 40;
    if (const auto found = store->glyphs.find(key); found != store->glyphs.end()) return found->second;
    if (const auto leaving = store->leavingGlyphs.find(key); leaving != store->leavingGlyphs.end() && Atlas::Get().IsRenewing()) {
        Glyph& glyph = store->glyphs.emplace(*leaving).first->second;
        glyph.region = Atlas::Get().Move(glyph.region);
        return glyph;
    }
    return store->glyphs.emplace(key, MakeGlyph(character, isBold, pixels, outline)).first->second;
}
