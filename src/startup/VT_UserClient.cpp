/*
 * Builds the player's client from pieces, each bound to its part of the game state by a member
 * pointer or a function. All but the tutorial piece also get the client itself, and the last line
 * names the four that are to be activated at the end.
 */
#include "game/VT_UserClient.h"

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
#include "tutorial/TutorialProgress.h"

using State = NewModels::VT_GameState;

/// One that can't grow, for players whose data names none.
static const DeathTreeData& GetTreeOf(const PlayerData& player) {
    // Static, because a reference to it is returned and has to outlive the call.
    static const DeathTreeData nothing;
    // Player data of another type gives null here and so ends at the empty tree, just as a missing
    // default tree does.
    const auto* data = dynamic_cast<const VT_PlayerData*>(&player);
    return data && data->GetDefaultDeathTree() ? *data->GetDefaultDeathTree() : nothing;
}

VT_UserClient::VT_UserClient(UserSettings settings, const PlayerData& playerData) : UserClient(std::move(settings), playerData) {
    _pieces.Add<ShopProgress>(&State::shop, *this);
    _pieces.Add<AdProgresses>(&State::ads, *this);
    _pieces.Add<EventProgresses>(&State::events, *this);
    _pieces.Add<Inventory>(&State::inventory, playerData.GetInventorySettings(), *this);
    _pieces.Add<Hero>(&State::hero, *this);
    _pieces.Add<WorldProgresses>(&State::worlds, *this);
    _pieces.Add<StageProgresses>(&State::stages, *this);
    // A function, since a member pointer can't reach the collection one level down.
    _pieces.Add<EnemyCollection>([](auto& state) -> auto& { return state.collections.enemyCollection; }, *this);
    _pieces.Add<GameSettings>(&State::gameSettings, *this);
    _pieces.Add<UserStats>(&State::userStats, *this);
    _pieces.Add<TutorialProgress>(&State::tutorials);
    _pieces.Add<ContentProgresses>(&State::contents, *this);
    _pieces.Add<DeathTree>(&State::deathTree, GetTreeOf(playerData), *this);

    // Gets the whole state instead of one part.
    _pieces.Add<PostBox>([](auto& state) -> auto& { return state; }, *this);
    _pieces.ActivateLast<TutorialProgress, EnemyCollection, GameSettings, DeathTree>();
}
