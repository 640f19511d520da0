/*
 * Fills the server with made-up accounts that have names, states and scores. The constructor
 * removes the earlier ones, makes each account before its name and state, and then enters all of
 * them on the boards. GetScore computes the numbers for both the states and the boards, which
 * keeps the two in agreement.
 */
#include "server/Company.h"

#include "records/state/GameState.h"
#include "records/values/ObscuredFlexibleNumber.h"
#include "server/Accounts.h"
#include "server/GameStates.h"
#include "server/Scores.h"

#include <fmt/format.h>

#include <cmath>

// No player can sign in as one of them: Accounts::GetUid accepts only uids of 32 hexadecimal
// digits.
static constexpr std::string_view CompanyUids = "seed:";

static std::string GetCompanyUid(int member) { return fmt::format("{}{}", CompanyUids, member); }

Company::Company(int size, const ServiceSettings& rules, Accounts& accounts, GameStates& states, Scores& scores)
    : _size(size), _rules(rules.company), _accounts(accounts), _states(states), _scores(scores) {
    _accounts.CloseAll(CompanyUids);
    for (int member = 0; member < _size; ++member) {
        const std::string uid = GetCompanyUid(member);
        _accounts.Add(uid);
        // Changes nothing if another account already has the name; the member then has no nickname
        // in the accounts.
        _accounts.SetNickname(uid, GetName(member));
        MakeState(uid, member);
    }
    for (const LeaderboardData& board : rules.ranks.leaderboards) Join(board.name);
}

std::string Company::GetName(int member) const {
    const auto index = static_cast<size_t>(member);
    return index < _rules.names.size() ? _rules.names[index] : fmt::format("Soul{}", member + 1);
}

int64_t Company::GetScore(const std::string& board, int member) const {
    const int64_t* best = _rules.best.Find(board);
    if (!best || *best <= 0) return 0;
    const int64_t* least = _rules.least.Find(board);
    const double share = least ? static_cast<double>(*least) / static_cast<double>(*best) : 0.01;
    // With a best score of 10000, no least one and five members, this gives 10000, 3162, 1000, 316
    // and 100. The max avoids a division by zero for a single member, who gets the best score.
    return std::llround(static_cast<double>(*best) * std::pow(share, static_cast<double>(member) / std::max(1, _size - 1)));
}

void Company::MakeState(const std::string& uid, int member) {
    NewModels::VT_GameState state;
    state.hero.level.step = static_cast<int32_t>(GetScore("level", member));
    state.userStats.heroPower = GetScore("power", member);
    state.userStats.highestStageStep = static_cast<int32_t>(GetScore("stage", member));
    NewModels::Hero& hero = state.hero;
    // Empties the first slot of each kind in the first preset. The costume has to be put in
    // afterwards, or this would remove it again.
    for (NewModels::Equipments* equipments : {&hero.equipmentEquipments, &hero.skills.equipments, &hero.costumeEquipments, &hero.pets.equipments}) {
        equipments->presets.presets[0].slots[0] = {};
    }
    if (const auto index = static_cast<size_t>(member); index < _rules.costumes.size()) {
        hero.costumeEquipments.presets.presets[0].slots[0] = {false, _rules.costumes[index]};
    }
    _states.Save(uid, state);
}

// Can be called again for the same board: the scores depend only on the rules and the member's
// number, so they come out the same.
void Company::Join(const std::string& board) {
    if (!_rules.best.Find(board)) return;
    for (int member = 0; member < _size; ++member) {
        const ObscuredFlexibleNumber score(GetScore(board, member));
        _scores.Set(board, GetCompanyUid(member), {score.highestIndex, score.ToHighestValueShortly()});
    }
}

Chat Company::MakeLine() {
    // Somebody from the middle: nobody who is far ahead has time to talk.
    const int speaker = _size / 2;
    // Goes through the lines in turn and begins again after the last. The check for an empty list
    // also prevents a remainder by zero.
    const std::string line = _rules.lines.empty() ? "..." : _rules.lines[_lines++ % _rules.lines.size()];
    return {_size > 0 ? GetName(speaker) : "Gravedigger", line, _scores.GetRank(GetCompanyUid(speaker))};
}
