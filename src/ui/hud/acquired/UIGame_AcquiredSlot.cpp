/*
 * Holds up to one reward for each of its places and draws them in UpdateUI. Clearing and adding
 * change just the list, so UpdateUI has to follow.
 */
#include "ui/hud/acquired/UIGame_AcquiredSlot.h"

#include "engine/core/Fields.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "records/values/FlexibleNumber.h"
#include "ui/rewards/UIRewardSlot.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIExtension.h"

void UIGame_AcquiredSlot::Fields(FieldVisitor& fields) { fields("backgroundCg", _backgroundCg)("uiRewards", _uiRewards); }

void UIGame_AcquiredSlot::AddReward(const Picture* icon, int64_t amount) {
    if (_rewards.size() < _uiRewards.size()) _rewards.push_back({icon, amount});
}

void UIGame_AcquiredSlot::UpdateUI() {
    _backgroundCg->SetAlpha(_rewards.empty() ? 0.0f : 1.0f);
    // With no rewards the places are left as they are, and the alpha of 0 above does the hiding.
    for (size_t i = 0; i < _uiRewards.size() && !_rewards.empty(); ++i) {
        CanvasGroup& group = UIExtension::GetCanvasGroup(_uiRewards[i]->GetObject());
        group.SetAlpha(i < _rewards.size() ? 1.0f : 0.0f);
        // With 3 places and 1 reward, places 1 and 2 turn transparent and must not read past the
        // end of _rewards.
        if (i >= _rewards.size()) continue;
        _uiRewards[i]->GetIconImg()->SetPicture(_rewards[i].Icon);
        _uiRewards[i]->GetAmountTxt()->SetText(FlexibleNumber::ToStringFrom(_rewards[i].Amount), false);
    }
}
