/*
 * Turns requests for numbers into popups in the world. ShowFloatingPopup only queues them; at each
 * beat ShowRoutine takes the whole queue, FindRoom finds a row for each or refuses it, and
 * ShowAsync creates the popup and starts it. _shown holds reserved areas, not popups, and these
 * run out by time alone. The player's wish is shared by the generators and asked when a number is
 * queued, so those that wait already still appear.
 */
#include "ui/numbers/UIFloatingPopupGenerator.h"

#include "battle/entities/DefaultRotation.h"
#include "engine/core/SharedState.h"
#include "engine/core/Time.h"
#include "framework/entities/EntityManager.h"
#include "records/values/FlexibleNumber.h"
#include "records/values/StringUtils.h"
#include "ui/screens/UIManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include <glm/geometric.hpp>

struct PlayersWish {
    bool isEnabled = true;
};
static SharedState<PlayersWish> playersWish;

bool UIFloatingPopupGenerator::IsGlobalEnabled() { return playersWish->isEnabled; }
void UIFloatingPopupGenerator::SetGlobalEnabled(bool isEnabled) { playersWish->isEnabled = isEnabled; }

void UIFloatingPopupGenerator::Fields(FieldVisitor& fields) {
    fields("floatingPopupSpawns", _floatingPopupSpawns)("interval", _interval)("maxQueue", _maxQueue);
    fields("rowHeight", _rowHeight)("maxRows", _maxRows)("criticalRows", _criticalRows)("readDuration", _readDuration);
}

void UIFloatingPopupGenerator::OnCreate() { UIManager::FloatingPopupGenerator() = this; }

void UIFloatingPopupGenerator::ShowFloatingPopup(int index, Vec3 pos, FloatingPopupArgs args) {
    // A full queue drops the new number, not the oldest. An index without a spawn makes at()
    // throw, but only once these tests are passed.
    if (!IsGlobalEnabled() || _queue.size() >= size_t(_maxQueue)) return;
    _queue.push_back({_floatingPopupSpawns.at(size_t(index)), pos, args});
}

// The area is reserved at once, before the popup exists, so that the next number of the same beat
// already avoids it. Without room the request stays as it was.
bool UIFloatingPopupGenerator::FindRoom(FloatingPopupRequest& request) {
    const double now = Time::Now();
    std::erase_if(_shown, [now](const ShownNumber& number) { return number.until < now; });
    const bool isCritical = request.args.multiplier > 1.0;
    const Vec3 up = DefaultRotation * Vec3(0.0f, 1.0f, 0.0f);
    // Measured along the popups' own upward direction, since they are turned by DefaultRotation
    // and lifted along it.
    const float height = glm::dot(request.position, up);
    // About as wide as it is written. A critical one has its multiplier above it, and is read longer.
    const float halfWidth = (isCritical ? 0.19f : 0.12f) * float(StringUtils::GetUtf16Length(FlexibleNumber::ToStringFrom(request.args.amount)));
    // Four characters give a half width of 0.48, or 0.76 for a critical number, which also keeps
    // its place for 0.9 seconds instead of 0.6.
    ShownNumber number{request.position.x, halfWidth, 0.0f, 0.0f, now + _readDuration * (isCritical ? 1.5 : 1.0)};
    for (int32_t row = 0; row < _maxRows + (isCritical ? _criticalRows : 0); ++row) {
        const float lift = float(row) * _rowHeight;
        number.bottom = height + lift;
        // Slightly less than whole rows, so that neighbours don't touch: with rows of 0.4 a usual
        // number ends at 0.38 and the next starts at 0.4. A critical one reaches 0.78 and so takes
        // two rows.
        number.top = number.bottom + _rowHeight * (isCritical ? 1.95f : 0.95f);
        const bool isFree = std::ranges::none_of(_shown, [&](const ShownNumber& other) {
            return std::abs(other.x - number.x) < other.halfWidth + number.halfWidth && other.bottom < number.top && number.bottom < other.top;
        });
        if (!isFree) continue;
        request.position += up * lift;
        _shown.push_back(number);
        return true;
    }
    return false;
}

Routine UIFloatingPopupGenerator::ShowRoutine() {
    while (true) {
        // The queue is emptied before the loop, so a request that comes in meanwhile waits for the
        // next beat and doesn't disturb the iteration.
        for (FloatingPopupRequest& request : std::exchange(_queue, {})) {
            if (FindRoom(request)) ShowAsync(std::move(request));
        }
        co_await Seconds(_interval);
    }
}

// Takes the request by value, because the batch it came from may be gone before the entity is
// there.
Task<> UIFloatingPopupGenerator::ShowAsync(FloatingPopupRequest request) {
    const Ref<WorldEntity> entity = co_await EntityManager::NewEntityAsync(request.spawn, request.position, DefaultRotation, nullptr);
    auto* popup = dynamic_cast<UIFloatingPopup*>(entity.Get());
    if (!popup) {
        // A spawn of another kind would otherwise stay in the world with nobody to end it.
        if (entity) entity->Destroy();
        co_return;
    }
    popup->Initialize(EntityManager::GetNewInstanceId(), request.args);
    popup->Activate();
}
