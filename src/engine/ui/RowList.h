#pragma once

#include "engine/core/Ref.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RectTransform.h"

#include <functional>
#include <vector>

class Prefab;

/// The content of a ScrollView with any number of equal rows, of which only those in view exist; they are used again
/// as the list moves. Each is called by its index.
class RowList final : public Component, public ILayout {
public:
    using Needs = RectTransform;

    /// Fills a row with what belongs to an index.
    using ShowRow = std::function<void(SceneObject& row, int index)>;

    void SetRows(int count, ShowRow show);
    /// What the rows show has changed.
    void Refresh();
    int GetCount() const { return _count; }
    /// How far row k lies below the upper edge of the list, whether it exists now or not.
    float GetRowTop(int index) const { return _padding + float(index) * GetStep(); }

    std::optional<float> GetFittingHeight(float width) override;
    void Fields(FieldVisitor& fields) override;
    void OnLateUpdate() override;

private:
    struct Row {
        Ref<SceneObject> object;
        int index;
    };
    static constexpr int Hidden = -1;
    static constexpr int Stale = -2;

    float GetStep() const;
    void PlaceRow(Row& row, int index);

    const Prefab* _row = nullptr;
    float _spacing = 12.0f;
    float _padding = 0.0f;

    int _count = 0;
    ShowRow _show;
    /// Row i of the list is shown by the one at i modulo their number.
    std::vector<Row> _rows;
};
