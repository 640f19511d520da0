/*
 * Measures laid out texts and compares the sizes with each other, so that few expectations depend
 * on the font. Measure fills the one layout of the fixture, and a test can then ask that layout
 * for lines and carets until the next Measure replaces its text.
 */
#include "engine/render/TextLayout.h"
#include "tests/support/EngineTest.h"

namespace {

class TextLayoutTest : public EngineTest {
protected:
    Vec2 Measure(std::string_view text, float width = 0.0f, bool hasMarkup = true) {
        layout.Set(text, {.size = 40.0f, .hasMarkup = hasMarkup}, width);
        return layout.GetSize();
    }

    TextLayout layout;
};

}

TEST_F(TextLayoutTest, MarkupShapesTheTextAndIsNotShown) {
    const struct { std::string_view marked; std::string_view plain; } same[] = {
        {"<color=#FF0000>죽음</color>의 나무", "죽음의 나무"},
        {"a<br>b", "a\nb"},
        {"<color=#12FF34><color=#000000>x</color></color>", "x"},
    };
    for (const auto& [marked, plain] : same) {
        EXPECT_EQ(Measure(marked), Measure(plain)) << marked;
        EXPECT_GT(Measure(marked, 0.0f, false).x, Measure(plain).x) << "markup that is off stands as written: " << marked;
    }
    // What is no markup is text.
    for (const std::string_view text : {"1 < 2", "<3", "</color>", "<color=red>", "<size=NaN>", "<size=-5>", "<i>", "a<b"}) {
        // Equal sizes with markup on and off mean that nothing was taken out of the text.
        EXPECT_EQ(Measure(text), Measure(text, 0.0f, false)) << text;
    }
    EXPECT_GT(Measure("<b>word</b>").x, Measure("word").x);
    // The fixture writes at size 40, so 80 doubles both width and height.
    EXPECT_EQ(Measure("<size=80>x</size>"), Measure("x") * 2.0f);
}

TEST_F(TextLayoutTest, LettersWithAccentsAreNoBoxes) {
    // A private use character stands in for a missing letter, and its width is that of the box.
    const float box = Measure("\uE000").x;
    for (const std::string_view letter : {"Å", "ã", "Ł", "ř", "ğ", "ệ", "ї"}) EXPECT_NE(Measure(letter).x, box) << letter;
}

TEST_F(TextLayoutTest, LinesBreakBetweenWords) {
    const float twoWords = Measure("죽음의 나무").x;
    Measure("죽음의 나무 영혼", twoWords);
    EXPECT_EQ(layout.GetLineCount(), 2u);
    EXPECT_LE(layout.GetSize().x, twoWords + 0.5f);
    // A word that fits nowhere is broken inside, and nothing loops where not even a letter fits.
    Measure("나무나무나무", Measure("나무").x);
    // Six syllables in the room of two make three lines.
    EXPECT_EQ(layout.GetLineCount(), 3u);
    Measure("나무", 1.0f);
    EXPECT_EQ(layout.GetLineCount(), 2u);
    EXPECT_GT(Measure("").y, 0.0f) << "an empty field is as high as its caret";
}

TEST_F(TextLayoutTest, NoWordIsLeftAloneBelowCentredLines) {
    const float threeWords = Measure("나무 나무 나무").x;
    const float twoWords = Measure("나무 나무").x;
    layout.Set("나무 나무 나무 나무", {.size = 40.0f, .align = ETextAlign::Center}, threeWords);
    // Filling the first line would give three words and one; evened out it is two and two.
    EXPECT_EQ(layout.GetLineCount(), 2u);
    EXPECT_NEAR(layout.GetSize().x, twoWords, 0.5f);
    // The centred line begins after half of the room left over.
    EXPECT_NEAR(layout.GetCaret(0).x, (threeWords - twoWords) * 0.5f, 0.5f);
}

TEST_F(TextLayoutTest, EveryPlaceOfTheCaretIsFoundAgain) {
    const std::string text = "한글 abc\n\nz\xFF!";
    Measure(text, Measure("한글 a").x);
    // Offsets are bytes. The first two syllables take three each, so 1, 2, 4 and 5 lie inside a
    // letter. The invalid byte at 13 counts as a place of its own.
    const size_t offsets[] = {0, 3, 6, 7, 8, 9, 10, 11, 12, 13, 14};
    for (const size_t offset : offsets) {
        const Vec2 caret = layout.GetCaret(offset);
        EXPECT_EQ(layout.GetOffsetAt(caret - Vec2(0.0f, 10.0f)), offset);
    }
    // An offset beyond the end is treated as the end.
    EXPECT_EQ(layout.GetCaret(999), layout.GetCaret(text.size()));
}
