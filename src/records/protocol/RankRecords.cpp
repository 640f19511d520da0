/*
 * Empties a leaderboard entry whose highestIndex lies outside 0 to MaxLength - 1, and visits
 * exactly LEN rankers, padding or cutting the list.
 */
#include "records/protocol/RankRecords.h"

#include "records/values/FlexibleNumber.h"

namespace Models {

void LeaderboardEntry::OnFieldsRead() {
    if (highestIndex < 0 || highestIndex >= FlexibleNumberGlobalSettings::MaxLength) *this = {};
}

void Rankers::ByteFields(FieldVisitor& fields) {
    if (fields.IsReading()) rankers.clear();
    rankers.resize(LEN);
    for (Ranker& ranker : rankers) fields("ranker", ranker);
}

}
