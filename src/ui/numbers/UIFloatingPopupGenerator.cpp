#include "ui/numbers/UIFloatingPopupGenerator.h"

#include "battle/entities/DefaultRotation.h"
#include "engine/core/SharedState.h"
#include "framework/entities/EntityManager.h"
#include "ui/screens/UIManager.h"

#include <utility>

struct PlayersWish {
    bool isEnabled = true;
};
static SharedState<PlayersWish> playersWish;

bool UIFloatingPopupGenerator::IsGlobalEnabled() { return playersWish->isEnabled; }
void UIFloatingPopupGenerator::SetGlobalEnabled(bool isEnabled) { playersWish->isEnabled = isEnabled; }

void UIFloatingPopupGenerator::Fields(FieldVisitor& fields) { fields("floatingPopupSpawns", _floatingPopupSpawns)("interval", _interval)("maxQueue", _maxQueue); }

void UIFloatingPopupGenerator::OnCreate() { UIManager::FloatingPopupGenerator() = this; }

void UIFloatingPopupGenerator::ShowFloatingPopup(int index, Vec3 pos, FloatingPopupArgs args) {
    if (!IsGlobalEnabled() || _queue.size() >= size_t(_maxQueue)) return;
    _queue.push_back({_floatingPopupSpawns.at(size_t(index)), pos, args});
}

Routine UIFloatingPopupGenerator::ShowRoutine() {
    while (true) {
        for (FloatingPopupRequest& request : std::exchange(_queue, {})) ShowAsync(std::move(request));
        co_await Seconds(_interval);
    }
}

Task<> UIFloatingPopupGenerator::ShowAsync(FloatingPopupRequest request) {
    const Ref<WorldEntity> entity = co_await EntityManager::NewEntityAsync(request.spawn, request.position, DefaultRotation, nullptr);
    auto* popup = dynamic_cast<UIFloatingPopup*>(entity.Get());
    if (!popup) {
        if (entity) entity->Destroy();
        co_return;
    }
    popup->Initialize(EntityManager::GetNewInstanceId(), request.args);
    popup->Activate();
}
