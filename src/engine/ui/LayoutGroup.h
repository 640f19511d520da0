#pragma once

#include "engine/render/TextLayout.h"
#include "engine/scene/Component.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RectTransform.h"

#include <span>
#include <vector>

enum class EVerticalAlign { Top, Middle, Bottom };

/// Base of the layouts that place the objects directly below theirs, in order. Hidden ones take no room.
class LayoutGroup : public Component, public ILayout {
public:
    using Needs = RectTransform;

    /// How much room stays free around all.
    struct Padding {
        float left = 0.0f;
        float right = 0.0f;
        float top = 0.0f;
        float bottom = 0.0f;

        Vec2 GetSize() const { return {left + right, top + bottom}; }
        /// "padding" is for all sides, "paddingTop" and its like for one.
        void Fields(FieldVisitor& fields);
    };

    const Padding& GetPadding() const { return _padding; }
    void SetPadding(const Padding& padding);
    /// Between one and the next.
    void SetSpacing(float spacing);

    void Fields(FieldVisitor& fields) override;
    bool IsGroup() const override { return true; }

protected:
    /// Those to be placed.
    const std::vector<RectTransform*>& CollectItems();
    /// How much of the room that is left over lies before the first.
    Vec2 GetShareBefore() const;

    Padding _padding;
    float _spacing = 0.0f;
    /// Its own rectangle is as large as what it holds.
    bool _fitsWidth = false;
    bool _fitsHeight = false;

private:
    ETextAlign _align = ETextAlign::Left;
    EVerticalAlign _verticalAlign = EVerticalAlign::Top;
    std::vector<RectTransform*> _items;
};

/// One after the other, along x or along y.
class LinearLayout : public LayoutGroup {
public:
    void Fields(FieldVisitor& fields) override;
    void Arrange() override;
    std::optional<float> GetFittingWidth() override;
    std::optional<float> GetFittingHeight(float width) override;

protected:
    /// 0 for x, 1 for y.
    explicit LinearLayout(int along) : _along(along), _fillsWidth(along == 1), _fillsHeight(along == 0) {}

private:
    float GetItemWidth(const RectTransform& item, float room, size_t count) const;

    int _along;
    /// All are as wide, or as high, as there is room; in the direction of the layout they share it evenly.
    bool _fillsWidth;
    bool _fillsHeight;
};

/// From the top downwards.
class VerticalLayout final : public LinearLayout {
public:
    VerticalLayout() : LinearLayout(1) {}
};

/// From the left to the right.
class HorizontalLayout final : public LinearLayout {
public:
    HorizontalLayout() : LinearLayout(0) {}
};

/// From the left to the right, and on in the next row where there is no more room.
class FlowLayout final : public LayoutGroup {
public:
    void Arrange() override;

private:
    /// Places one row, and says how high it is.
    float ArrangeRow(std::span<RectTransform* const> items, float top, float room) const;
};

/// In rows of equal cells.
class GridLayout final : public LayoutGroup {
public:
    void SetCells(int32_t columns, Vec2 cell);

    void Fields(FieldVisitor& fields) override;
    void Arrange() override;
    std::optional<float> GetFittingHeight(float width) override;

private:
    struct Cells {
        int columns;
        Vec2 size;
    };
    Cells GetCells(float width, const std::vector<RectTransform*>& items) const;

    /// 0: as many as fit.
    int32_t _columns = 0;
    /// A width of 0 shares the room among the columns, a height of 0 is what the highest item wants.
    Vec2 _cell{160.0f};
    /// That is the least: as many rows as its parent has room for share the parent's height.
    bool _fillsView = false;
};
