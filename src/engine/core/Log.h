#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

/// The one log of the program. A message begins with the method that logs it, then " :: ", then the detail.
/// May be called from any thread.
namespace Log {

enum class ELevel { Info, Warning, Error };

void Info(std::string_view message);
void Warning(std::string_view message);
void Error(std::string_view message);

/// "where :: what" for an error that a loop or handler caught; call it inside the catch block. Equal ones are counted
/// instead of written again and again. `whose` tells which of many objects it was first.
void CaughtError(std::string_view where, std::string_view whose = {});

/// For a program that many play on. Strangers can bring about messages: no more than this are written in a minute, lest they
/// fill the disk, and a later minute begins with how many were left out. Nor does the game wait for who reads them.
void SetMostPerMinute(size_t count);

/// While it lives, messages are kept here instead of being printed. For tests.
class Capture {
public:
    Capture();
    ~Capture();
    Capture(const Capture&) = delete;
    Capture& operator=(const Capture&) = delete;

    std::vector<std::string> GetMessages() const;
    bool Contains(std::string_view part) const;

private:
    friend void Write(ELevel level, std::string_view message);

    std::vector<std::string> _messages;
    Capture* _outer;
};

void Write(ELevel level, std::string_view message);

}
