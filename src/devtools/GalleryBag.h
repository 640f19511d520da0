#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/Component.h"

class RowList;

/// The page of the gallery with a hundred items, of which only those in view exist.
class GalleryBag final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnStart() override;

private:
    static void ShowRow(SceneObject& row, int index);

    Ref<RowList> _rows;
};
