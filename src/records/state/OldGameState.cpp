/*
 * Reads and writes the old form of the state, both with names for JSON and as bare bytes. The hard
 * part is the events, whose progress is one of several kinds: the kind is stored first, as a class
 * name in JSON and as an index in bytes, and has to be set before the fields of that kind can be
 * visited. Unknown kinds are dropped after reading JSON, but end the reading of bytes with an
 * error.
 */
#include "records/state/OldGameState.h"

#include "engine/core/Log.h"
#include "records/state/StateJson.h"

#include <fmt/format.h>

#include <algorithm>

namespace Models {

// The name of the class in "Some.Where.DailyEventProgress, Module".
static std::string_view GetClassName(std::string_view type) {
    // Cuts at the comma first, because the module name behind it may have dots too.
    // "Some.Where.DailyEventProgress, Module" becomes "Some.Where.DailyEventProgress", and the
    // last dot leaves "DailyEventProgress". With no comma, find gives npos and substr keeps the
    // whole text.
    type = type.substr(0, type.find(','));
    const size_t dot = type.rfind('.');
    return dot == std::string_view::npos ? type : type.substr(dot + 1);
}

// The place of a name is the index of its kind in EventProgress::progress, so both must keep the
// same order, and SetKind needs a branch for each.
static constexpr std::string_view eventClassNames[] = {"", "DailyEventProgress", "ShopEventProgress"};

// Makes an empty progress of the class with this index among the kinds; none for any other.
static void SetKind(EventProgress& event, size_t index) {
    if (index == 1) event.progress.emplace<1>();
    else if (index == 2) event.progress.emplace<2>();
    else event.progress.emplace<0>();
}

static void VisitProgress(FieldVisitor& fields, EventProgress& event) {
    std::visit([&](auto& record) {
        // The kind at index 0 is no record and has no Fields, so the check leaves it out at
        // compile time.
        if constexpr (Record<decltype(record)>) record.Fields(fields);
    }, event.progress);
}

void EventProgress::Fields(FieldVisitor& fields) {
    // When writing, the name is made from the current kind; when reading, the text starts empty
    // and is filled by the next line.
    std::string type = fields.IsReading() ? std::string() : fmt::format("Models.{}, Barrowlight", eventClassNames[progress.index()]);
    fields("$type", type)("eventId", eventId);
    if (fields.IsReading()) {
        // A class that isn't in the list gives the end, index 3, for which SetKind sets no kind.
        // The entry then stays until OnFieldsRead removes it.
        const auto found = std::ranges::find(eventClassNames, GetClassName(type));
        SetKind(*this, static_cast<size_t>(found - eventClassNames));
    }
    VisitProgress(fields, *this);
}

void EventProgress::ByteFields(FieldVisitor& fields) {
    uint8_t type = static_cast<uint8_t>(progress.index());
    fields("type", type);
    // Must not run when writing, as emplace would replace the progress with an empty one.
    if (fields.IsReading()) SetKind(*this, type);
    // Nobody could tell where such an entry ends.
    if (progress.index() == 0) throw ReadError(fmt::format("event progress of the unknown type {}", type));
    fields("eventId", eventId);
    VisitProgress(fields, *this);
}

// Runs over the whole list once its fields are read. The event's id was read even for an unknown
// class, so the warning can name it.
void EventProgresses::OnFieldsRead() {
    std::erase_if(eventProgress, [](const EventProgress& event) {
        const bool isUnknown = event.progress.index() == 0;
        if (isUnknown) Log::Warning(fmt::format("EventProgresses::OnFieldsRead :: event {} is of no known class", event.eventId));
        return isUnknown;
    });
}

// The id goes first, as old items are a list; in the current form it is the key of the map
// instead.
void InventoryItem::ByteFields(FieldVisitor& fields) {
    fields("id", id)("isUnlocked", isUnlocked);
    bool hasBigAmount = fAmount.has_value();
    fields("hasBigAmount", hasBigAmount);
    if (hasBigAmount) fields("fAmount", fAmount ? *fAmount : fAmount.emplace());
    else fields("amount", amount);
    fields("level", level)("awakening", awakening);
}

void GameState::Fields(FieldVisitor& fields) {
    fields("auth", auth)("header", header)("purchases", purchases)("ads", ads)("events", events)("inventory", inventory);
    fields("hero", hero)("petStatus", petStatus)("worlds", worlds)("stages", stages)("contents", contents);
    fields("tutorialProgress", tutorialProgress)("enemyCollection", enemyCollection);
    fields("gameSettings", gameSettings)("userStats", userStats);
}

// The bytes have an order of their own: the header comes before auth, and the events come last
// instead of after the ads. Without names, both sides must follow exactly this order.
void GameState::ByteFields(FieldVisitor& fields) {
    fields("header", header)("auth", auth)("purchases", purchases)("ads", ads)("inventory", inventory);
    fields("hero", hero)("petStatus", petStatus)("worlds", worlds)("stages", stages)("contents", contents);
    fields("tutorialProgress", tutorialProgress)("enemyCollection", enemyCollection);
    fields("gameSettings", gameSettings)("userStats", userStats)("events", events);
}

VT_GameState VT_GameState::FromJsonObject(std::string_view text) { return ReadStateJson<VT_GameState>(text); }

}
