#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

/// What was changed in a store lies in a log beside it until SQLite writes it there. When the program was ended abruptly and
/// another store was then copied over this one, such as a backup, SQLite would write it into that.
///
/// Therefore a store has a number, which begins anew with each start and grows with each commit. The log repeats it.
namespace DatabaseLog {

/// The number with which a store begins.
int64_t MakeNumber();
/// For a copy, which is laid out anew: the log of the store doesn't fit it.
void Renumber(std::string& store);
/// Before the store is opened. What belongs to another one is kept under another name.
void PutAsideIfForeign(const std::filesystem::path& store);

}
