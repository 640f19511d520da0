/*
 * Pays the local user a random amount of gold at random moments, without end, and shows the same
 * amount in the HUD's list of gains when that screen is loaded.
 */
#include "devtools/HudPreview.h"

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/InventoryItemData.h"
#include "state/UserClient.h"
#include "ui/hud/acquired/UIGame_Acquired.h"
#include "ui/hud/UIGame.h"
#include "ui/screens/UIManager.h"

void HudPreview::Fields(FieldVisitor& fields) { fields("gold", _gold); }

void HudPreview::OnStart() { StartRoutine(PlayRoutine()); }

Routine HudPreview::PlayRoutine() {
    co_await Until(&UserClient::IsLocalActive);
    UIGame::SetDisplayAcquiredEnabled(true);
    while (true) {
        co_await Seconds(Random::Range(0.2f, 0.6f));
        // The user is looked up again after every wait, since he may have gone meanwhile. A round
        // without him is skipped, and as the wait stands at the top of the loop, `continue` cannot
        // make it spin.
        InventoryItem* gold = UserClient::GetLocal() ? UserClient::GetLocal()->GetInventory().GetInventoryItemById(_gold->GetId()) : nullptr;
        if (!gold) continue;
        const int64_t amount = Random::Range(5, 900);
        gold->Gain(amount);
        if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->GetAcquired()->AddRewards({{gold->GetIcon(), amount}});
    }
}
