/*
 * Waits in a routine for the local player, gives him the set amount from each collection but the
 * rewards, then reports the cleared stages.
 */
#include "devtools/Riches.h"

#include "devtools/ClientTest.h"
#include "game/VT_Collections.h"
#include "progression/hero/UserStats.h"
#include "state/UserClient.h"

void Riches::Fields(FieldVisitor& fields) { fields("amount", _amount)("clearedStages", _clearedStages); }

void Riches::OnStart() { StartRoutine(GiveRoutine()); }

Routine Riches::GiveRoutine() {
    // OnStart may run before there is a local user, and everything below needs one.
    co_await Until(&UserClient::IsLocalActive);
    const VT_Collections& data = VT_Collections::GetInstance();
    for (const Collection* items : data.GetCollectionAll()) {
        // Things are rewards, too.
        if (items != &data.RewardCollection) ClientTest::GainAll(*items, _amount);
    }
    UserClient::GetLocal()->GetUserStats().HandleNormalStageCleared(_clearedStages);
}
