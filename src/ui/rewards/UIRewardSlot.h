#pragma once

#include "engine/scene/Component.h"
#include "framework/ui/IReward.h"

#include <memory>

class Image;
class UITextController;

/// Shows one reward: what, how much, and how good it is. Empty ones are hidden.
class UIRewardSlot : public Component {
public:
    void Setup(std::shared_ptr<const IReward> reward) { _reward = std::move(reward); }
    void Setup(std::shared_ptr<const IReward> reward, bool showName);
    bool IsEmpty() const { return !_reward; }

    virtual void UpdateUI();
    void UpdateUI(std::shared_ptr<const IReward> reward);

    Image* GetFrameImg() const { return _frameImg.Get(); }
    Image* GetIconImg() const { return _iconImg.Get(); }
    UITextController* GetAmountTxt() const { return _amountTxt.Get(); }

    void Fields(FieldVisitor& fields) override;

private:
    void Arrange() const;

    /// Everything stays where its prefab has put it. Otherwise an item fills more of its frame than anything else.
    bool _presetAnchor = false;
    /// From the amount.
    bool _removeWhiteSpace = false;
    Ref<Image> _frameImg;
    Ref<Image> _iconImg;
    Ref<UITextController> _nameTxt;
    Ref<UITextController> _amountTxt;
    std::shared_ptr<const IReward> _reward;
};
