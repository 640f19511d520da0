/*
 * Dresses a pass reward by its status: only Ready glows and can be tapped, while the lock is
 * independent.
 */
#include "ui/menus/pass/UIPassReward.h"

void UIPassReward::Setup(std::shared_ptr<const IReward> reward, EStatus status, bool isLocked) {
    _uiReward->UpdateUI(std::move(reward));
    _btn->SetUsable(status == EStatus::Ready);
    _glow->SetActive(status == EStatus::Ready);
    _receivedMark->SetActive(status == EStatus::Received);
    _lockMark->SetActive(isLocked);
}
