/*
 * Makes the event object for a type and handles the end of an event: whether it has one, whether
 * it has passed and how many days are left. Activate schedules OnExpiredEvent for the due time,
 * while IsExpired compares with the clock on each call and needs no Activate.
 */
#include "content/events/GameEvent.h"

#include "content/events/DailyEvent.h"
#include "content/events/ShopEvent.h"
#include "content/events/SpecialDrawEvent.h"
#include "framework/Scheduler.h"
#include "records/values/TimeUtils.h"

std::unique_ptr<GameEvent> GameEvent::NewInstance(const EventData& data) {
    switch (data.type) {
    case EEventType::Daily: return std::make_unique<DailyEvent>(data);
    case EEventType::Shop: return std::make_unique<ShopEvent>(data);
    case EEventType::SpecialDraw: return std::make_unique<SpecialDrawEvent>(data);
    default: return nullptr;
    }
}

void GameEvent::Activate() {
    if (HasDue() && !IsExpired()) Scheduler::ScheduleAsync(_data.GetDue(), [this] { OnExpiredEvent(); }, _expiry.GetToken());
}

bool GameEvent::IsExpired() const { return HasDue() && TimeUtils::Now() > _data.GetDue(); }
bool GameEvent::HasDue() const { return !TimeUtils::IsTimeMax(_data.GetDue()); }

UITextArgs GameEvent::GetDueText() const {
    // Whole days are cut off and one is added: 2 days and 12 hours left show 3, 3 hours left show
    // 1.
    const int64_t days = (_data.GetDue().GetTicks() - TimeUtils::Now().GetTicks()) / DateTime::TicksPerDay + 1;
    return {"Event_Due", true, {{"Day", std::to_string(days)}}};
}
