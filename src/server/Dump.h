#pragma once

#include <iosfwd>
#include <string>

/// Prints the stored state in a file as JSON; for a file that holds none, what is wrong with it. Gives the program's
/// exit status.
int Dump(const std::string& file, std::ostream& output, std::ostream& errors);
