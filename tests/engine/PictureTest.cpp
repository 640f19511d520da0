/*
 * Checks, pixel by pixel, how SVG pictures are read, kept, released and drawn. A test writes files
 * into the content folder, records draw calls in a shared DrawList and lets Show paint that list
 * onto a 100 × 100 screen in memory, whose pixels are compared with colours worked out from the
 * drawing. The list keeps what was recorded, so a fresh scene needs a Clear first. Some tests
 * overwrite a file with rubbish, so that a picture still drawn rightly must come from the atlas.
 */
#include "engine/core/Log.h"
#include "engine/render/DrawList.h"
#include "engine/render/FrameKeeper.h"
#include "engine/render/MemoryScreen.h"
#include "engine/render/Pictures.h"
#include "engine/render/RegisterRender.h"
#include "engine/render/TextLayout.h"
#include "tests/support/EngineTest.h"

#include <cstring>

namespace {

constexpr Color Black{0, 0, 0, 255};
constexpr Color Red{255, 0, 0, 255};
constexpr Color Green{0, 255, 0, 255};
constexpr Color Blue{0, 0, 255, 255};
constexpr Color White{255, 255, 255, 255};

/// Draws on a small screen, on which one unit is one pixel.
class PictureTest : public EngineTest {
protected:
    PictureTest() { RegisterRender(engine.GetClasses()); }

    // The file is written before the content is opened, and files a test wrote earlier are opened
    // with it. Tests go on using the reference after the picture's pixels were released.
    const Picture& GetPicture(std::string_view path, std::string_view svg) {
        WriteContent(std::string(path) + ".svg", svg);
        OpenContent();
        return *Pictures::Get(path);
    }

    /// A place whose units go upwards from this pixel.
    static Affine At(float x, float y) { return {{1.0f, 0.0f}, {0.0f, -1.0f}, {x, y}}; }

    void Show() {
        screen.Clear(Black);
        screen.Draw(list);
    }
    // Copies the four bytes as they lie in memory, so no shifting depends on byte order. Rows
    // follow one another from the top: (31, 79) is entry 79 * 100 + 31 = 7931. Both numbers must
    // lie within the screen.
    Color GetPixel(int x, int y) {
        Color color;
        std::memcpy(&color, &screen.ReadPixels()[size_t(y) * screen.GetWidth() + x], sizeof color);
        return color;
    }

    DrawList list;
    MemoryScreen screen{100, 100};
};

/// 40 × 40, red above and blue below, in two groups; the pivot is in the middle of the lower edge.
constexpr std::string_view Figure = R"(<?xml version="1.0"?>
<!-- <g id="none"> -->
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40" data-pivot="0.5 0">
  <g id="legs"><g><rect x="10" y="20" width="20" height="20" fill="#0000FF"/></g></g>
  <g id="head"><rect x="0" y="0" width="40" height="20" fill="#FF0000"/></g>
  <g id="blade" display="none"><rect x="30" y="30" width="10" height="10" fill="#00FF00"/></g>
</svg>)";

}

TEST_F(PictureTest, PartsOfAFigureFitTogetherAtOnePlace) {
    const Picture& figure = GetPicture("art/figure", Figure);
    ASSERT_EQ(figure.GetParts().size(), 3u);
    // The head covers 20 to 40 upwards. Just its lower edge has room in the drawing, so the frame
    // begins at 19 and is 21 high, while the other sides stay at the edge of the viewBox.
    EXPECT_EQ(figure.FindPart("head")->GetFrame(), (Rect{{-20.0f, 19.0f}, {40.0f, 21.0f}})) << "with one transparent pixel where there is room";
    EXPECT_EQ(figure.FindPart("tail"), nullptr);

    list.DrawPicture(figure, At(50, 80));
    Show();
    const std::vector<uint32_t> whole = screen.ReadPixels();
    // The pivot lands on (50, 80), so the figure covers x 30 to 70 and y 40 to 80. The legs take x
    // 40 to 60 of the lower half, which leaves (31, 79) black.
    EXPECT_EQ(GetPixel(50, 79), Blue);
    EXPECT_EQ(GetPixel(31, 79), Black);
    EXPECT_EQ(GetPixel(31, 41), Red);

    list.Clear();
    for (const char* id : {"legs", "head"}) list.DrawPicture(*figure.FindPart(id), At(50, 80));
    Show();
    EXPECT_EQ(screen.ReadPixels(), whole);

    list.DrawPicture(*figure.FindPart("blade"), At(50, 80));
    Show();
    EXPECT_EQ(GetPixel(65, 75), Green) << "hidden in the whole picture, it can be shown alone";
}

TEST_F(PictureTest, DrawnSvgFilesAreKeptUntilTheyChange) {
    const auto readPixel = [&] {
        // A picture of its own reads anew.
        const Picture picture(GetFolder() / "art/figure.svg");
        list.Clear();
        list.DrawPicture(picture, At(50, 80));
        Show();
        return GetPixel(50, 50);
    };
    const std::filesystem::path cache = GetFolder() / "cache";
    Pictures::SetCacheFolder(cache);
    WriteContent("art/figure.svg", Figure);
    EXPECT_EQ(readPixel(), Red);
    ASSERT_TRUE(std::filesystem::exists(cache)) << "nothing was kept";
    const std::filesystem::path kept = std::filesystem::recursive_directory_iterator(cache)->path();

    // Same size and time, other colour: what is kept still counts.
    const auto time = std::filesystem::last_write_time(GetFolder() / "art/figure.svg");
    std::string changed(Figure);
    // Both colours are seven characters long, so the size of the file stays the same; its time is
    // set back after writing.
    changed.replace(changed.find("#FF0000"), 7, "#00FF00");
    WriteContent("art/figure.svg", changed);
    std::filesystem::last_write_time(GetFolder() / "art/figure.svg", time);
    EXPECT_EQ(readPixel(), Red);

    // Ten bytes short, what was kept must be refused and the SVG read instead, which by now is
    // green.
    std::filesystem::resize_file(kept, std::filesystem::file_size(kept) - 10);
    EXPECT_EQ(readPixel(), Green) << "a file that was cut off is of no use";

    changed.replace(changed.find("#00FF00"), 7, "#0000FF");
    WriteContent("art/figure.svg", changed);
    // The size is still the same, so the later time by itself must make the kept file count as
    // outdated.
    std::filesystem::last_write_time(GetFolder() / "art/figure.svg", time + std::chrono::seconds(1));
    EXPECT_EQ(readPixel(), Blue);
}

TEST_F(PictureTest, WhatIsKeptForSmallPagesIsNotUsedOnLargerOnes) {
    Pictures::SetCacheFolder(GetFolder() / "cache");
    WriteContent("art/wide.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 3000 10"><rect width="3000" height="10" fill="#FF0000"/></svg>)");
    // The page size is set before the picture exists, and GetSize is called for its effect: it
    // makes the picture be read, so that its pixels are counted.
    const auto countPixels = [&](int pageSize) {
        Atlas::Get().SetPageSize(pageSize);
        const Picture picture(GetFolder() / "art/wide.svg");
        picture.GetSize();
        return Atlas::Get().GetPixelCount();
    };
    // Shrunk to a width of 1024, the picture is about 3.4 high, some 4,000 pixels. The small page
    // goes first, so that its result is already kept when the large one asks; reusing it would
    // miss the full 3000 * 10 = 30,000.
    EXPECT_LT(countPixels(1024), 5'000u);
    EXPECT_EQ(countPixels(4096), 30'000u);
}

TEST_F(PictureTest, ABrokenFileIsReportedAndShownAsSuch) {
    const Log::Capture log;
    const std::string_view files[] = {"", "no picture", "<svg viewBox=\"0 0 40 40\"><g>", "<svg><g/></svg>", "<svg viewBox=\"0 0 40 40\"><mask/></svg>", "<svg viewBox=\"0 0 -1 1e9\"/>"};
    for (size_t i = 0; i < std::size(files); ++i) WriteContent("art/" + std::to_string(i) + ".svg", files[i]);
    WriteContent("art/other.png", "no picture either");
    OpenContent();
    Pictures::ReadAll();
    EXPECT_EQ(engine.GetAssets().GetProblems().size(), std::size(files) + 1);
    EXPECT_EQ(Pictures::Get("art/2")->GetSize(), Vec2(64.0f)) << "something to be seen";
    EXPECT_TRUE(Pictures::Get("art/2")->GetParts().empty());
}

TEST_F(PictureTest, SlicedPicturesKeepTheirBorders) {
    const Picture& frame = GetPicture("art/frame", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20" data-border="4 6 4 2">
        <rect width="20" height="20" fill="#FFFFFF"/><rect x="4" y="2" width="12" height="12" fill="#0000FF"/></svg>)");
    list.DrawSliced(frame, At(10, 90), {{0, 0}, {80, 80}});
    Show();
    // The square covers 10 to 90 both ways, but the borders keep their width: 4 at the sides, 2
    // above and 6 below. So blue runs from x 14 to 85 and from y 12 to 83; stretched evenly, it
    // would begin at x 26.
    const struct { int x; int y; Color color; } pixels[] = {{13, 50, White}, {14, 50, Blue}, {85, 50, Blue}, {86, 50, White}, {50, 11, White}, {50, 12, Blue}, {50, 83, Blue}, {50, 84, White}, {9, 50, Black}, {90, 50, Black}};
    for (const auto& [x, y, color] : pixels) EXPECT_EQ(GetPixel(x, y), color) << x << ", " << y;
}

TEST_F(PictureTest, FillsShowTheirShare) {
    const Picture& square = GetPicture("art/square", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><rect width="40" height="40" fill="#FF0000"/></svg>)");
    using enum PictureFill::EFrom;
    // Which of the four corners are shown: upper left, upper right, lower left, lower right.
    const struct { PictureFill fill; std::string_view shown; } cases[] = {
        {{Left, 0.5f}, "x x "}, {{Right, 0.5f}, " x x"}, {{Top, 0.5f}, "xx  "}, {{Bottom, 0.5f}, "  xx"},
        {{Clockwise, 0.25f}, " x  "}, {{Clockwise, 0.5f}, " x x"}, {{CounterClockwise, 0.25f}, "x   "}, {{CounterClockwise, 0.75f}, "x xx"},
        {{Clockwise, 1.0f}, "xxxx"}, {{Left, 0.0f}, "    "},
    };
    // Fills that turn start at the top middle: a clockwise quarter shows the upper right corner,
    // and three quarters counterclockwise leave out just that one.
    for (const auto& [fill, shown] : cases) {
        list.Clear();
        list.DrawPicture(square, At(10, 90), {{0, 0}, {80, 80}}, {}, fill);
        Show();
        std::string seen;
        for (const auto& [x, y] : {std::pair(12, 12), std::pair(87, 12), std::pair(12, 87), std::pair(87, 87)}) seen += GetPixel(x, y) == Red ? 'x' : ' ';
        EXPECT_EQ(seen, shown) << EnumName(fill.from) << " " << fill.share;
    }
}

TEST_F(PictureTest, WhatWasReleasedIsReadAgain) {
    const Picture& figure = GetPicture("art/figure", Figure);
    const Picture& legs = *figure.FindPart("legs");
    // The second pass draws through the same references after the pages are gone, so releasing
    // must drop the pixels but leave the pictures and their parts valid.
    for (int i = 0; i < 2; ++i) {
        list.Clear();
        list.DrawPicture(figure, At(30, 80));
        list.DrawPicture(legs, At(70, 80));
        list.DrawRect(At(0, 10), {{0, 0}, {100, 10}}, Green);
        Show();
        EXPECT_EQ(GetPixel(30, 50), Red);
        EXPECT_EQ(GetPixel(70, 70), Blue);
        EXPECT_EQ(GetPixel(50, 5), Green);
        Pictures::ReleaseAll();
        EXPECT_EQ(Atlas::Get().GetPageCount(), 0u);
    }
}

TEST_F(PictureTest, OnlyWhatIsNoLongerSeenIsReleased) {
    WriteContent("art/square.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><rect width="40" height="40" fill="#00FF00"/></svg>)");
    const Picture& figure = GetPicture("art/figure", Figure);
    const Picture& square = *Pictures::Get("art/square");
    TextLayout text;
    text.Set("Ag", {.size = 20.0f});
    const auto draw = [&] {
        list.Clear();
        list.DrawPicture(figure, At(30, 80));
        list.DrawPicture(figure, {{0.4f, 0.0f}, {0.0f, -0.4f}, {75.0f, 80.0f}}, {.isFlat = true});
        list.DrawText(text, At(10, 10));
        Show();
        return screen.ReadPixels();
    };
    const std::vector<uint32_t> before = draw();
    // Smaller sizes are made of larger ones, which go at the first time.
    Pictures::ReleaseUnseen();
    Pictures::KeepRoom();
    draw();
    Pictures::KeepRoom();
    // What the unchanging scene needs. The square raises it and, once unseen, must let it fall
    // back to this.
    const size_t seen = Atlas::Get().GetPixelCount();
    list.DrawPicture(square, At(50, 50));
    EXPECT_GT(Atlas::Get().GetPixelCount(), seen);

    Pictures::ReleaseUnseen();
    Pictures::KeepRoom();
    // From here on the figure can't be read again, so equal pixels prove that its own were kept.
    WriteContent("art/figure.svg", "gone");
    EXPECT_EQ(draw(), before);
    Pictures::KeepRoom();
    EXPECT_EQ(draw(), before);
    EXPECT_EQ(Atlas::Get().GetPixelCount(), seen);
    list.DrawPicture(square, At(50, 50));
    Show();
    EXPECT_EQ(GetPixel(50, 50), Green) << "read again";
}

TEST_F(PictureTest, WhatIsSeenStaysWhileThePagesAreRenewedBitByBit) {
    const std::pair<std::string_view, Color> colors[] = {{"#FF0000", Red}, {"#00FF00", Green}, {"#0000FF", Blue}, {"#FFFFFF", White}};
    // So large that no two lie side by side on a page. Their left edges are seen.
    for (const auto& [name, color] : colors) {
        WriteContent("art/" + std::string(name.substr(1)) + ".svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2100 1000"><rect width="2100" height="1000" fill=")" + std::string(name) + "\"/></svg>");
    }
    OpenContent();
    const auto draw = [&] {
        list.Clear();
        // At 1050, half the width, picture i begins at x = 20 * i and is covered by the next one
        // from 20 * (i + 1) on. That leaves strips of 20, probed in their middle at 10, 30, 50 and
        // 70.
        for (int i = 0; i < 4; ++i) list.DrawPicture(*Pictures::Get("art/" + std::string(colors[i].first.substr(1))), At(1050.0f + 20.0f * float(i), 50));
        Show();
        for (int i = 0; i < 4; ++i) EXPECT_EQ(GetPixel(20 * i + 10, 50), colors[i].second);
    };
    draw();
    for (const auto& [name, color] : colors) WriteContent("art/" + std::string(name.substr(1)) + ".svg", "gone");
    Pictures::ReleaseUnseen();
    int frames = 0;
    // The files are spoilt by now, so a picture lost during the renewal would show in the draw of
    // that very frame.
    for (; Pictures::KeepRoom(); ++frames) draw();
    EXPECT_EQ(frames, 4);
    draw();
}

TEST_F(PictureTest, LooksAndClipsApply) {
    const Picture& square = GetPicture("art/square", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><rect width="40" height="40" fill="#FF0000"/></svg>)");
    list.DrawPicture(square, At(20, 20), {.tint = {255, 255, 255, 128}});
    list.DrawPicture(square, At(70, 20), {.isFlat = true});
    list.PushClip({{0, 50}, {100, 20}});
    list.PushClip({{10, 0}, {100, 100}});
    // The rect spans y 40 to 100. Clips narrow one another, so what is left is x 10 to 100 and y
    // 50 to 70; the black probes lie above, below and to the left of that.
    list.DrawRect(At(0, 100), {{0, 0}, {100, 60}}, Blue);
    list.PopClip();
    list.PopClip();
    list.DrawPicture(square, At(50, 60), {.isGlowing = true});
    Show();
    // Half transparent red over black gives 128. The flat square shows nothing of its own red, and
    // the glowing one adds its red to the blue below.
    EXPECT_EQ(GetPixel(20, 20), (Color{128, 0, 0, 255}));
    EXPECT_EQ(GetPixel(70, 20), White);
    EXPECT_EQ(GetPixel(20, 60), Blue);
    for (const auto& [x, y] : {std::pair(20, 45), std::pair(20, 75), std::pair(5, 60)}) EXPECT_EQ(GetPixel(x, y), Black) << x << ", " << y;
    EXPECT_EQ(GetPixel(50, 60), (Color{255, 0, 255, 255}));
}

TEST_F(PictureTest, AMaterialLightensByAShare) {
    const Picture& figure = GetPicture("art/figure", Figure);
    list.DrawPicture(figure, At(50, 90), {.lightness = 0.5f});
    Show();
    const Color head = GetPixel(50, 60);
    EXPECT_EQ(head.r, 255);
    // Red moved halfway towards white raises green from 0 to about 127; the tolerance leaves room
    // for rounding.
    EXPECT_NEAR(head.g, 127, 2);
    EXPECT_EQ(GetPixel(5, 5), Black);
}

TEST_F(PictureTest, AFrameThatChangesNothingIsNotShownAgain) {
    // Counts the calls of Present and draws nothing, so the number says how often FrameKeeper let
    // a frame through.
    struct CountingScreen : Screen {
        int shown = 0;
        std::vector<uint32_t> pixels;
        int GetWidth() const override { return 100; }
        int GetHeight() const override { return 100; }
        void SetSize(int, int) override {}
        void Clear(Color) override {}
        void Draw(const DrawList&) override {}
        const std::vector<uint32_t>& ReadPixels() override { return pixels; }
        void Present() override { ++shown; }
    } counting;
    // CountingScreen::Draw is empty and takes no changes from the atlas, so the test does it here.
    // Until then an unchanged frame is presented again.
    const auto upload = [] {
        for (size_t page = 0; page < Atlas::Get().GetPageCount(); ++page) Atlas::Get().TakeChanges(page);
    };
    FrameKeeper frame(counting);
    const auto show = [&](float x) {
        list.Clear();
        list.DrawRect(At(x, 50), {{0.0f, 0.0f}, {9.0f, 9.0f}}, Red);
        frame.Clear(Black);
        frame.Add(list);
        frame.Present();
        return counting.shown;
    };
    EXPECT_EQ(show(10), 1);
    EXPECT_EQ(show(10), 2) << "its pictures are still on their way to the card";
    upload();
    // Whether this call presents is left open; the next ones are measured against its count.
    const int first = show(10);
    EXPECT_EQ(show(10), first);
    EXPECT_EQ(show(11), first + 1);
    EXPECT_EQ(show(11), first + 1);
}
