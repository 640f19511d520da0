#pragma once

#include "engine/scene/Component.h"
#include "records/protocol/RankRecords.h"

#include <vector>

class Animator;
class SkeletalGraphic;
class UITextController;

/// Lets the best players stand on the title in what they wear.
class TitleRankerController final : public Component {
public:
    /// A slot without a player stays empty.
    void ShowRankers(const Models::Rankers& rankers);
    void HideAll();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    static void Dress(SkeletalGraphic& graphic, const Models::Ranker& ranker);

    std::vector<Ref<SceneObject>> _gameObjects;
    /// Stands in their place until they come.
    Ref<SceneObject> _stand;
    std::vector<Ref<Animator>> _animators;
    /// One for each player who is shown, and as many graphics.
    std::vector<Ref<UITextController>> _rankerNameTxts;
    std::vector<Ref<SkeletalGraphic>> _rankerGraphics;
};
