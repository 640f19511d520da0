#pragma once

#include "ui/widgets/UIButtonController.h"

/// Plays an advertisement; its menu switches between the two marks, for one that can be seen now and for none.
class UIAdButtonController final : public UIButtonController {
public:
    SceneObject* GetSpendableGo() const { return _spendableGo.Get(); }
    SceneObject* GetNonSpendableGo() const { return _nonSpendableGo.Get(); }

    void Fields(FieldVisitor& fields) override;

private:
    Ref<SceneObject> _spendableGo;
    Ref<SceneObject> _nonSpendableGo;
};
