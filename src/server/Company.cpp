#include "server/Company.h"

#include "records/state/GameState.h"
#include "records/values/ObscuredFlexibleNumber.h"
#include "server/Accounts.h"
#include "server/ChatRooms.h"
#include "server/GameStates.h"
#include "server/Scores.h"
#include "server/ServerTimers.h"

#include <fmt/format.h>

#include <cmath>
#include <map>

namespace Company {

static constexpr std::string_view Uids = "seed:";

// What others can be shown of a player: a state with active presets, however empty.
static NewModels::VT_GameState MakeState(const std::map<std::string, int64_t>& scores, uint32_t costume) {
    NewModels::VT_GameState state;
    state.hero.level.step = int32_t(scores.at("level"));
    state.userStats.highestStageStep = int32_t(scores.at("stage"));
    state.userStats.heroPower = scores.at("power");
    for (NewModels::Equipments* equipments : {&state.hero.equipmentEquipments, &state.hero.skills.equipments, &state.hero.costumeEquipments, &state.hero.pets.equipments}) {
        equipments->presets.presets[0].slots[0] = {};
    }
    if (costume) state.hero.costumeEquipments.presets.presets[0].slots[0] = {false, costume};
    return state;
}

void SeedPlayers(int count, const ServiceSettings& rules, Accounts& accounts, GameStates& states, Scores& scores) {
    accounts.CloseAll(Uids);
    for (int i = 0; i < count; ++i) {
        const std::string uid = fmt::format("{}{}", Uids, i + 1);
        accounts.Add(uid);
        accounts.SetNickname(uid, size_t(i) < rules.company.names.size() ? rules.company.names[size_t(i)] : fmt::format("Soul{}", i + 1));
        // Evenly in the exponent, down to a hundredth.
        std::map<std::string, int64_t> own{{"level", 0}, {"stage", 0}, {"power", 0}};
        for (const LeaderboardData& board : rules.ranks.leaderboards) {
            const int64_t* best = rules.company.best.Find(board.name);
            own[board.name] = int64_t(double(best ? *best : 500) * std::pow(0.01, double(i) / std::max(1, count - 1)));
            const ObscuredFlexibleNumber score(own[board.name]);
            scores.Set(board.name, uid, {score.highestIndex, score.ToHighestValueShortly()});
        }
        states.Save(uid, MakeState(own, size_t(i) < rules.company.costumes.size() ? rules.company.costumes[size_t(i)] : 0));
    }
}

void AddChatBot(ChatRooms& rooms, ServerTimers& timers, std::function<void(const std::function<void()>& work)> change) {
    rooms.onSpoken = [&rooms, &timers, change = std::move(change)](int32_t room) {
        timers.After(1.0, [&rooms, change, room] { change([&] { rooms.Say(room, {"Gravedigger", "...", Chat::NoRank}); }); });
    };
}

}
