#include "server/Company.h"

#include "server/Accounts.h"
#include "server/ChatRooms.h"
#include "server/GameStates.h"
#include "server/Scores.h"
#include "server/ServerTimers.h"
#include "state/records/GameState.h"

#include <fmt/format.h>

namespace Company {

static constexpr std::string_view Uids = "seed:";

// What others can be shown of a player: a state with active presets, however empty.
static NewModels::VT_GameState MakeState(int strength) {
    NewModels::VT_GameState state;
    state.hero.level.step = strength;
    state.userStats.highestStageStep = strength;
    state.userStats.heroPower = int64_t(strength) * 1000;
    for (NewModels::Equipments* equipments : {&state.hero.equipmentEquipments, &state.hero.skills.equipments, &state.hero.costumeEquipments, &state.hero.pets.equipments}) {
        equipments->presets.presets[0].slots[0] = {};
    }
    return state;
}

void SeedPlayers(int count, const RankRules& rules, Accounts& accounts, GameStates& states, Scores& scores) {
    accounts.CloseAll(Uids);
    for (int i = 1; i <= count; ++i) {
        const std::string uid = fmt::format("{}{}", Uids, i);
        const int strength = 10 * (count - i + 1);
        accounts.Add(uid);
        accounts.SetNickname(uid, fmt::format("Soul{}", i));
        states.Save(uid, MakeState(strength));
        for (const LeaderboardData& board : rules.leaderboards) scores.Set(board.name, uid, {0, std::min(strength, 9999)});
    }
}

void AddChatBot(ChatRooms& rooms, ServerTimers& timers, std::function<void(const std::function<void()>& work)> change) {
    rooms.onSpoken = [&rooms, &timers, change = std::move(change)](int32_t room) {
        timers.After(1.0, [&rooms, change, room] { change([&] { rooms.Say(room, {"Gravedigger", "...", Chat::NoRank}); }); });
    };
}

}
