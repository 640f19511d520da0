/*
 * Turns the command line into an Options value. Parse goes through the arguments once, looks each
 * up among the plain options and then among those with a value, and runs the function it finds,
 * which writes into the result. An unknown option, a missing value or an unreadable size or date
 * throws OptionError, so the caller gets a complete result or none.
 */
#include "app/Options.h"

#include "engine/core/Fields.h"
#include "records/values/TimeUtils.h"

#include <cstdio>
#include <functional>
#include <map>

static void ParseSize(const std::string& text, Options& options) {
    int width = 0;
    int height = 0;
    char rest = 0;
    // The third field catches whatever follows the height: "540x960" fills two fields and passes,
    // while "540x960p" fills three and "540" only one, so both are refused. Each side must lie
    // between 100 and 8192.
    if (std::sscanf(text.c_str(), "%dx%d%c", &width, &height, &rest) != 2 || width < 100 || height < 100 || width > 8192 || height > 8192) {
        throw OptionError("--size wants WIDTHxHEIGHT, such as 540x960, not \"" + text + "\"");
    }
    options.width = width;
    options.height = height;
}

// Turns the reader's error into one that names the option and quotes what was typed.
static DateTime ParseDate(const std::string& text) {
    try {
        return TimeUtils::ToDateTimeFrom(text);
    } catch (const ReadError&) {
        throw OptionError("--date wants a time of day, such as \"2027-01-02 09:00:00\", not \"" + text + "\"");
    }
}

Options Options::Parse(const std::vector<std::string>& arguments) {
    Options options;
    // The functions in both tables hold references to the local options, so the tables must not
    // outlive this call.
    const std::map<std::string, std::function<void(const std::string&)>> withValue = {
#ifdef BARROWLIGHT_DEVTOOLS
        {"--level", [&](const std::string& value) { options.level = value; }},
#endif
        {"--data", [&](const std::string& value) { options.dataFolder = value; }},
        {"--server", [&](const std::string& value) { options.server = value; }},
        {"--size", [&](const std::string& value) { ParseSize(value, options); }},
        {"--date", [&](const std::string& value) { options.date = ParseDate(value); }},
    };
    const std::map<std::string, std::function<void()>> plain = {
        {"--drive", [&] { options.isDriven = true; }},
        {"--no-window", [&] { options.hasWindow = false; }},
        {"--check-content", [&] { options.checksContent = true; }},
        {"--help", [&] { options.showsHelp = true; }},
        {"-h", [&] { options.showsHelp = true; }},
    };
    // A repeated option simply runs its function again, so the last value counts.
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string& argument = arguments[i];
        if (const auto option = plain.find(argument); option != plain.end()) {
            option->second();
        } else if (const auto valued = withValue.find(argument); valued == withValue.end()) {
            // The name is looked up before a value is taken, so an unknown option at the very end
            // is reported as unknown and not as lacking a value.
            throw OptionError("unknown option \"" + argument + "\"; --help lists them");
        } else if (++i == arguments.size()) {
            throw OptionError(argument + " wants a value");
        } else {
            // The index already stands on the value, so the loop goes on behind it: in "--size
            // 540x960 --drive" it moves from 0 to 1 for the value, and then to 2 for the next
            // option.
            valued->second(arguments[i]);
        }
    }
    // Checked after the loop, because --drive may come before or after --date.
    if (options.date && !options.isDriven) throw OptionError("--date works with --drive only: who plays by himself has the real time");
    return options;
}

const char* Options::GetHelp() {
    return "barrowlight [OPTIONS]\n"
#ifdef BARROWLIGHT_DEVTOOLS
           "  --level NAME         begin in this level instead of the title, such as dev/gallery\n"
#endif
           "  --size WIDTHxHEIGHT  the window's size in pixels\n"
           "  --data DIR           keep saves, caches and settings there\n"
           "  --server HOST:PORT   play on this server instead of the one inside the program\n"
           "  --no-window          play without a window, as it does by itself without a display\n"
           "  --drive              take commands from standard input; see docs/driver.md\n"
           "  --date DATE          with --drive: begin at this time of day, such as \"2027-01-02 09:00:00\"\n"
           "  --check-content      load all content, print every error in it, and end\n";
}
