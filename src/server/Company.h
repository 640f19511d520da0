#pragma once

#include "records/protocol/ChatMessages.h"
#include "server/ServiceSettings.h"

class Accounts;
class GameStates;
class Scores;

/// Players whom nobody plays. Whoever is alone on his server meets them on the boards, and one of them in the chat.
class Company {
public:
    /// Those of an earlier start make way for so many new ones.
    Company(int size, const ServiceSettings& rules, Accounts& accounts, GameStates& states, Scores& scores);

    /// Takes their places on a board: evenly in the exponent, from its best score down to a hundredth of that. One without
    /// a best score is left to the real players.
    void Join(const std::string& board);
    /// What one of them says next.
    Chat MakeLine();

private:
    std::string GetName(int member) const;
    int64_t GetScore(const std::string& board, int member) const;
    /// Whoever looks at him finds what the boards say.
    void MakeState(const std::string& uid, int member);

    const int _size;
    const CompanyRules& _rules;
    Accounts& _accounts;
    GameStates& _states;
    Scores& _scores;
    size_t _lines = 0;
};
