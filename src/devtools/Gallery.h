#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/Component.h"

class RowList;

/// Brings the gallery to life, the page on which every widget is judged.
class Gallery final : public Component {
public:
    void SwitchLanguage();

    void Fields(FieldVisitor& fields) override;
    void OnStart() override;
    void OnUpdate() override;

private:
    static void ShowRow(SceneObject& row, int index);

    Ref<RowList> _rows;
};
