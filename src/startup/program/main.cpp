/*
 * Parses the options, then prints the help or runs the program, whose result is the exit code. An
 * exception ends it with 2.
 */
#include "app/Options.h"
#include "startup/Program.h"

#include <cstdio>

int main(int count, char** arguments) {
    try {
        const Options options = Options::Parse({arguments + 1, arguments + count});
        if (options.showsHelp) {
            std::fputs(Options::GetHelp(), stdout);
            return 0;
        }
        return Program(options).Run();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "barrowlight: %s\n", error.what());
        return 2;
    }
}
