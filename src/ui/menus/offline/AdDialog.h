/*
 * Answers a request for a rewarded advertisement by opening a popup, and hands the player's answer
 * back through a task.
 */
#pragma once

#include "engine/core/JsonFields.h"
#include "engine/services/IAdPlatform.h"
#include "engine/services/OutsideServices.h"
#include "ui/menus/offline/UIOfflineRewardContent.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

/// Advertisements of a machine that has none: a dialog that takes its time.
class AdDialog final : public IAdPlatform {
public:
    Task<bool> ShowRewardedAsync() override {
        TaskSource<bool> answer;
        auto args = std::make_unique<UIAdvertisement_PopupArgs>();
        // This copy of the source lives on in the popup's args after the method has returned, so
        // the answer may come later.
        args->OnAnswered = [answer](bool isSeen) { answer.SetResult(isSeen); };
        UIManager& ui = UIManager::GetInstance();
        UIManager::GetPopupOpener().OpenPopup(ui.GetAdvertisement(), std::move(args), ui.GetAlertContainer());
        return answer.GetTask();
    }
};
