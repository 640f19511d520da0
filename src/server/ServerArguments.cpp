/*
 * Turns the server's command line into a ServerSettings. ParseServerArguments goes through the
 * words and looks each option up in one of two tables: flags that set a bool, and options whose
 * next word goes to a small function of their own. Those functions check the text with the Parse
 * and Require helpers, or store it as it is. What doesn't fit is thrown as std::invalid_argument,
 * which main prints before it ends with 2. The help text is written by hand, so a change to the
 * tables needs one there too.
 */
#include "server/ServerArguments.h"

#include "engine/core/EnumNames.h"
#include "engine/core/Numbers.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <stdexcept>

// The text names --help and dump nowhere in the tables' terms because main deals with both before
// it parses any option.
const char* GetServerHelp() {
    return "barrowlight-server [OPTIONS]\n"
           "  --port N            listen on this port, 8080 by default; 0 takes a free one. The first line of output names it\n"
           "  --listen ADDRESS    listen on this address instead of 127.0.0.1\n"
           "  --data DIR          keep the accounts there\n"
           "  --dev               let players load the states of others, and old ones from the file old-state there\n"
           "  --seed-players N    fill the boards with so many players whom nobody plays\n"
           "  --chat-bot          let somebody answer in the chat\n"
           "\n"
           "To see how a client bears it (ID is a packet's id, whichever way it goes):\n"
           "  --welcome none|2|3|4  welcome nobody, or everyone with this result\n"
           "  --delay ID:MS       let these packets take so long\n"
           "  --mute ID           lose them\n"
           "  --fail ID           be unable to do what this request wants\n"
           "  --drop-after ID:N   end a connection after so many of them\n"
           "  --bytewise          send every byte by itself\n"
           "  --bad length|count|index|type  send a welcome that can't be read\n"
           "\n"
           "While it runs it takes commands from standard input:\n"
           "  mail NAME REWARD AMOUNT  send a player so many of the thing with this id\n"
           "  ban NAME, kick NAME      end his connection, for ever or until he comes back\n"
           "  unban NAME               let him in again\n"
           "  close-period BOARD       begin a new period of a board, and reward the best of the last one\n"
           "  dump UID                 print a player's state\n"
           "  forget-key UID           let in a player who has lost the key in his account.json\n"
           "\n"
           "Days and weeks begin at midnight where the server is, those of the boards too. For players who live elsewhere set\n"
           "TZ, such as TZ=Asia/Seoul.\n"
           "\n"
           "barrowlight-server dump FILE\n"
           "  print the state that is stored in a file\n";
}

// Takes 0 to `most`, both included. With a `most` of 65535, "--port 70000" throws: --port wants a
// number up to 65535, not "70000". A negative number gets the same text.
static int RequireNumber(std::string_view option, std::string_view text, int most) {
    const std::optional<int> number = ParseNumber<int>(text);
    if (!number || *number < 0 || *number > most) throw std::invalid_argument(fmt::format("{} wants a number up to {}, not \"{}\"", option, most, text));
    return *number;
}

static std::pair<int16_t, int> ParsePair(std::string_view option, std::string_view text) {
    const size_t colon = text.find(':');
    if (colon == std::string_view::npos) throw std::invalid_argument(fmt::format("{} wants two numbers with a colon between them, not \"{}\"", option, text));
    // "12:500" becomes {12, 500}. The id may be INT16_MAX at most, so nothing is lost when it is
    // narrowed to int16_t.
    return {RequireNumber(option, text.substr(0, colon), INT16_MAX), RequireNumber(option, text.substr(colon + 1), INT32_MAX)};
}

// The number goes to Session::Welcome, where 0 sends no answer and any other is cast to an
// EWelcomeResult.
static int ParseWelcome(std::string_view text) {
    if (text == "none") return 0;
    if (text == "2" || text == "3" || text == "4") return text[0] - '0';
    throw std::invalid_argument("--welcome wants none, 2, 3 or 4");
}

static ServerSwitches::EBad ParseBad(std::string text) {
    // Options are typed in small letters and the enumerators begin with a capital: "length"
    // becomes "Length". Without the cast to unsigned char, a negative char, such as a byte of a
    // Korean letter, would be undefined behaviour in std::toupper.
    if (!text.empty()) text[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(text[0])));
    if (const auto bad = EnumValue<ServerSwitches::EBad>(text)) return *bad;
    throw std::invalid_argument("--bad wants length, count, index or type");
}

ServerSettings ParseServerArguments(const std::vector<std::string>& arguments) {
    ServerSettings settings;
    ServerSwitches& switches = settings.switches;
    // The functions write into `settings` by reference, so this table must not outlive the call.
    const std::map<std::string, std::function<void(const std::string& option, const std::string& value)>> withValue = {
        {"--port", [&](auto& option, auto& value) { settings.port = RequireNumber(option, value, UINT16_MAX); }},
        {"--listen", [&](auto&, auto& value) { settings.address = value; }},
        {"--data", [&](auto&, auto& value) { settings.dataFolder = value; }},
        {"--welcome", [&](auto&, auto& value) { switches.welcome = ParseWelcome(value); }},
        {"--delay", [&](auto& option, auto& value) {
             const auto [id, milliseconds] = ParsePair(option, value);
             // Timers count in seconds: "7:1500" gives 1.5 for id 7. Dividing by a double keeps
             // the fraction, and a later --delay for the same id replaces the earlier one.
             switches.delaySeconds[id] = milliseconds / 1000.0;
         }},
        {"--mute", [&](auto& option, auto& value) { switches.muted.insert(static_cast<int16_t>(RequireNumber(option, value, INT16_MAX))); }},
        {"--seed-players", [&](auto& option, auto& value) { switches.seededPlayers = RequireNumber(option, value, 10000); }},
        {"--fail", [&](auto& option, auto& value) { switches.failing.insert(static_cast<int16_t>(RequireNumber(option, value, INT16_MAX))); }},
        {"--drop-after", [&](auto& option, auto& value) { switches.dropAfter.insert(ParsePair(option, value)); }},
        {"--bad", [&](auto&, auto& value) { switches.bad = ParseBad(value); }},
    };
    const std::map<std::string, bool*> flags = {{"--bytewise", &switches.isBytewise}, {"--dev", &settings.isForDevelopers}, {"--chat-bot", &switches.hasChatBot}};
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string& option = arguments[i];
        if (const auto flag = flags.find(option); flag != flags.end()) {
            *flag->second = true;
            continue;
        }
        const auto found = withValue.find(option);
        if (found == withValue.end()) throw std::invalid_argument("unknown option \"" + option + "\"; --help lists them");
        // Steps on to the value, and the loop's own ++i then steps past it: with {"--port",
        // "9000"}, i goes from 0 to 1 here and to 2 at the end of the round. An option that comes
        // last has nothing behind it and throws.
        if (++i == arguments.size()) throw std::invalid_argument(option + " wants a value");
        found->second(option, arguments[i]);
    }
    return settings;
}
