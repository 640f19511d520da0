#pragma once

#include <map>
#include <string>

/// Keeps room on the server for everybody: from one address come only so many lines at a time, and so many new accounts
/// a day. A family behind one router is far from either.
class Door {
public:
    /// Whatever counts as one address: a household that has a whole range of them, as is usual with the long ones, is one.
    static std::string GetHouse(const std::string& address);

    /// False where there is no more room. Each line that was let in leaves once.
    bool LetIn(const std::string& house);
    void Leave(const std::string& house);
    bool LetMakeAccount(const std::string& house);

private:
    int _lineCount = 0;
    std::map<std::string, int> _lines;
    /// Of this day.
    std::map<std::string, int> _accounts;
    std::string _day;
};
