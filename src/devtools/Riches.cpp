#include "devtools/Riches.h"

#include "devtools/ClientTest.h"
#include "game/VT_Collections.h"
#include "progression/hero/UserStats.h"
#include "state/UserClient.h"

void Riches::Fields(FieldVisitor& fields) { fields("amount", _amount)("clearedStages", _clearedStages); }

void Riches::OnStart() { StartRoutine(GiveRoutine()); }

Routine Riches::GiveRoutine() {
    co_await Until(&UserClient::IsLocalActive);
    for (const Collection* items : VT_Collections::GetInstance().GetCollectionAll()) ClientTest::GainAll(*items, _amount);
    UserClient::GetLocal()->GetUserStats().HandleNormalStageCleared(_clearedStages);
}
