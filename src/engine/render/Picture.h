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

    /// Goes up when something on the pages will be given back. Whoever keeps regions compares it: those from before may
    /// show something else soon.
    inline static SharedState<uint32_t> Age{1u};
};

/// What became of a region since.
enum class ERegionState : uint8_t {
    Gone,
    /// It can be moved from there for one frame.
    Leaving,
    There,
};

/// How wide the edges are that a nine-sliced picture never stretches, in units.
struct PictureBorder {
    float left = 0.0f;
    float bottom = 0.0f;
    float right = 0.0f;
    float top = 0.0f;
};

/// What is known of a picture besides its pixels.
struct PictureMeasures {
    Rect frame;
    /// The share of the frame that isn't transparent; there are pixels only of this.
    Rect inked;
    PictureBorder border;
    float pixelsPerUnit = 1.0f;
    int32_t width = 0;
    int32_t height = 0;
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
    explicit Picture(PictureImage image, const Picture* whole = nullptr);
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
    const Rect& GetInked() const { return Measure().inked; }
    /// Where it lies on a page, in the size that looks best when a square unit covers so many pixels; in its colours,
    /// or as its shape in flat white.
    const PageRegion& GetRegion(float pixels, bool isFlat = false) const {
        const PictureMeasures& measures = Measure();
        if (_age != *PageRegion::Age) FollowRegions();
        // Smooth sampling looks at four pixels, so that it would miss some below a quarter of the area.
        const float whole = measures.pixelsPerUnit * measures.pixelsPerUnit;
        const int size = int(pixels < whole / 4.0f) + int(pixels < whole / 16.0f);
        const Version& version = _versions[isFlat][size];
        return version.state == ERegionState::There ? version.region : MakeRegion(size, isFlat);
    }

private:
    struct Version {
        PageRegion region;
        ERegionState state = ERegionState::Gone;
    };
    /// Whole, half and quarter size.
    static constexpr int SizeCount = 3;
    /// Its measures stay when its pixels are given back.
    const PictureMeasures& Measure() const {
        if (_age == 0) ReadFile();
        return _measures;
    }
    void ReadFile() const;
    void ReadPartsAgain() const;
    std::vector<PictureImage> ReadImages(bool isParts) const;
    void Take(PictureImage image) const;

    /// Finds out what became of its regions since it last looked.
    void FollowRegions() const;
    /// Moves it away from a leaving strip, or puts it on a page.
    const PageRegion& MakeRegion(int size, bool isFlat) const;
    std::vector<uint32_t> MakePixels(int size) const;
    /// In whole size, from the atlas or the file.
    std::vector<uint32_t> FetchPixels() const;

    std::filesystem::path _file;
    std::string _id;
    const Picture* _whole = nullptr;
    /// Of the pages when it last followed its regions; 0 before it was read.
    mutable uint32_t _age = 0;
    mutable PictureMeasures _measures;
    /// In colours, and flat. Each is made when first drawn: large figures are mostly seen small.
    mutable std::array<std::array<Version, SizeCount>, 2> _versions;
    mutable bool _hasParts = false;
    mutable std::vector<std::unique_ptr<Picture>> _parts;
};
