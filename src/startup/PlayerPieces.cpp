/*
 * Builds the pieces a player consists of and binds each to its part of the saved state. A piece is
 * added with a way to find that part, either a member pointer or a small function, followed by
 * what its constructor needs. The player's data supplies the inventory settings and the death
 * tree.
 */
#include "startup/PlayerPieces.h"

#include "app/settings/GameSettings.h"
#include "content/ContentProgresses.h"
#include "content/events/EventProgresses.h"
#include "content/shop/AdProgresses.h"
#include "content/shop/ShopProgress.h"
#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreeData.h"
#include "game/VT_PlayerData.h"
#include "online/PostBox.h"
#include "progression/enemies/EnemyCollection.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "progression/items/Inventory.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgresses.h"
#include "state/UserClient.h"
#include "tutorial/TutorialProgress.h"

using State = NewModels::VT_GameState;

/// One that can't grow, for players whose data names none.
static const DeathTreeData& GetTreeOf(const PlayerData& player) {
    // Static, because the function gives out a reference that must outlive the call.
    static const DeathTreeData nothing;
    // Gives null for player data of another type, which then falls back to the empty tree just
    // like data without a default tree.
    const auto* data = dynamic_cast<const VT_PlayerData*>(&player);
    return data && data->GetDefaultDeathTree() ? *data->GetDefaultDeathTree() : nothing;
}

void AddPlayerPieces(Pieces<State>& pieces, UserClient& user) {
    pieces.Add<ShopProgress>(&State::shop, user);
    pieces.Add<AdProgresses>(&State::ads, user);
    pieces.Add<EventProgresses>(&State::events, user);
    pieces.Add<Inventory>(&State::inventory, user.GetPlayerData().GetInventorySettings(), user);
    pieces.Add<Hero>(&State::hero, user);
    pieces.Add<WorldProgresses>(&State::worlds, user);
    pieces.Add<StageProgresses>(&State::stages, user);
    // The collection lies one level deeper in the state, where a single member pointer can't
    // reach.
    pieces.Add<EnemyCollection>([](auto& state) -> auto& { return state.collections.enemyCollection; }, user);
    pieces.Add<GameSettings>(&State::gameSettings, user);
    pieces.Add<UserStats>(&State::userStats, user);
    pieces.Add<TutorialProgress>(&State::tutorials);
    pieces.Add<ContentProgresses>(&State::contents, user);
    pieces.Add<DeathTree>(&State::deathTree, GetTreeOf(user.GetPlayerData()), user);

    // Gets the whole state and not one member of it.
    pieces.Add<PostBox>([](auto& state) -> auto& { return state; }, user);
    pieces.ActivateLast<TutorialProgress, EnemyCollection, GameSettings, DeathTree>();
}
