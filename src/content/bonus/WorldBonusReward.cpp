/*
 * Moves the button over the field and opens the bonus popup on a tap. The end of its way, a tap
 * and the unloading of the game all lead to Destroy.
 */
#include "content/bonus/WorldBonusReward.h"

#include "battle/game/Game.h"
#include "engine/animation/Tweens.h"
#include "engine/ui/Button.h"
#include "framework/ui/GameUi.h"
#include "framework/ui/UIPopupArgs.h"
#include "state/UserClient.h"

#include <cmath>

void WorldBonusReward::Fields(FieldVisitor& fields) {
    WorldEntity::Fields(fields);
    fields("bonusPopupSpawn", _bonusPopupSpawn)("moveDist", _moveDist)("moveSpeed", _moveSpeed)("btn", _btn);
}

void WorldBonusReward::OnEnable() {
    _whileEnabled += _btn->OnClickedEvent.Add([this] { HandleClicked(); });
    _whileEnabled += Game::OnUnloadedEvent->Add([this] { Destroy(); });
}

// Ends both subscriptions, so that enabling it again doesn't leave two of each.
void WorldBonusReward::OnDisable() { _whileEnabled.Reset(); }

void WorldBonusReward::DOMove() {
    const Vec3 start = GetTransform().GetLocalPosition();
    // The time follows from the distance: 10 units at a speed of 2 take 5 seconds. The absolute
    // value keeps the time positive for a way to the left, too.
    Tweens::Move(GetObject(), start + Vec3(_moveDist, 0.0f, 0.0f), std::abs(_moveDist) / _moveSpeed).SetEase(EEase::Linear).OnComplete(*this, [this] { Destroy(); });
}

void WorldBonusReward::HandleClicked() {
    auto args = std::make_unique<UIPopupArgs>();
    args->User = UserClient::GetLocal();
    // Comes before Destroy, since the spawn belongs to this object.
    GameUi::Get().OpenPopup(_bonusPopupSpawn, std::move(args));
    Destroy();
}
