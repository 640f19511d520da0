#pragma once

#include "records/values/DateTime.h"

#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

/// An option that can't be understood; its text is for the person who typed it.
class OptionError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// What was said on the command line.
struct Options {
    /// Empty: the title.
    std::string level;
    std::string dataFolder;
    std::string server;
    /// A script's time of day begins here; none: at the real one.
    std::optional<DateTime> date;
    int width = 540;
    int height = 960;
    bool isDriven = false;
    bool hasWindow = true;
    bool checksContent = false;
    bool showsHelp = false;

    static Options Parse(const std::vector<std::string>& arguments);
    static const char* GetHelp();
};
