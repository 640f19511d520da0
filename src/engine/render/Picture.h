#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Math.h"
#include "engine/core/SharedState.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct PictureImage;

/// A region of one page of the atlas, in shares of the page from its upper left corner.
struct PageRegion {
    uint16_t page = 0;
    Vec2 min{0.0f};
    Vec2 max{0.0f};

    /// Goes up when all pages are emptied. Whoever keeps regions compares it: those from before show something else.
    inline static SharedState<uint32_t> Age{1u};
};

/// How wide the edges are that a nine-sliced picture never stretches, in units.
struct PictureBorder {
    float left = 0.0f;
    float bottom = 0.0f;
    float right = 0.0f;
    float top = 0.0f;
};

/// A picture that can be drawn, from an SVG or PNG file. It is measured in units, as its file is, with y upwards;
/// the pivot is the point by which it is placed. The file is read when the picture is first looked at.
///
/// What an SVG may say on its <svg> element:
///
///     data-pivot="0.5 0"              the pivot as shares of width and height from the lower left; else the middle
///     data-border="24 24 24 24"       the edges of a nine-sliced picture: left, bottom, right, top
///     data-detail="2"                 drawn with so many times the pixels, for what is shown larger or smaller than its units
class Picture final : public Asset {
public:
    explicit Picture(std::filesystem::path file) : _file(std::move(file)) {}
    /// A part belongs to a whole picture, which reads it again when that is needed.
    explicit Picture(const PictureImage& image, const Picture* whole = nullptr);
    ~Picture() override;

    /// The whole picture, relative to its pivot; for a part, just what there is of it.
    const Rect& GetFrame() const { return Measure().frame; }
    Vec2 GetSize() const { return Measure().frame.size; }
    const PictureBorder& GetBorder() const { return Measure().border; }

    /// The groups right below <svg> as pictures of their own, in the order in which they are drawn. A part keeps
    /// the pivot of the whole: all parts drawn at one place give the picture again.
    const std::vector<std::unique_ptr<Picture>>& GetParts() const;
    /// None where no group has this id.
    const Picture* FindPart(std::string_view id) const;
    /// The id of a part.
    const std::string& GetId() const { return _id; }

    // For the draw list.

    /// The share of the frame that isn't transparent; only this much is on the page.
    const Rect& GetInked() const { return Read().inked; }
    /// Where it lies on a page, in the size that looks best when a square unit covers so many pixels; in its colours,
    /// or as its shape in flat white.
    const PageRegion& GetRegion(float pixels, bool isFlat = false) const {
        const Data& data = Read();
        // Smooth sampling looks at four pixels, so that it would miss some below a quarter of the area.
        const float whole = data.pixelsPerUnit * data.pixelsPerUnit;
        const int size = int(pixels < whole / 4.0f) + int(pixels < whole / 16.0f);
        const Version& version = data.versions[isFlat][size];
        return version.isMade ? version.region : MakeRegion(size, isFlat);
    }

private:
    struct Version {
        PageRegion region;
        bool isMade = false;
        /// It lies on the old pages, as long as there are any.
        bool isOld = false;
    };
    /// Whole, half and quarter size.
    static constexpr int SizeCount = 3;
    struct Data {
        Rect frame;
        Rect inked;
        PictureBorder border;
        float pixelsPerUnit = 1.0f;
        /// In colours, and flat. All but the first are made when first drawn.
        std::array<std::array<Version, SizeCount>, 2> versions;
    };

    /// Its measures stay when its pixels are given back.
    const Data& Measure() const { return _age == 0 ? Read() : _data; }
    const Data& Read() const {
        if (_age != *PageRegion::Age) ReadAgain();
        return _data;
    }
    void ReadAgain() const;
    void ReadFile() const;
    void ReadPartsAgain() const;
    void Take(const PictureImage& image) const;
    std::vector<PictureImage> ReadImages(bool isParts) const;
    const PageRegion& MakeRegion(int size, bool isFlat) const;

    std::filesystem::path _file;
    std::string _id;
    const Picture* _whole = nullptr;
    /// Of the pages that it was put on; 0 before it was read.
    mutable uint32_t _age = 0;
    mutable Data _data;
    mutable bool _hasParts = false;
    mutable std::vector<std::unique_ptr<Picture>> _parts;
};
