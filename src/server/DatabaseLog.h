#pragma once

#include <cstdint>
#include <filesystem>

/// What was changed in a store lies in a log beside it until SQLite writes it there. When the program was ended abruptly and
/// another store was then copied over this one, such as a backup, SQLite would write it into that.
///
/// Therefore each commit gives the store a new number and keeps the one before. The log repeats both, which shows what it goes
/// on from.
namespace DatabaseLog {

int64_t MakeNumber();
/// For a copy, which is laid out anew: the log of the store doesn't fit it. It goes on from the store.
void Renumber(const std::filesystem::path& copy);
/// Whether nothing was committed to the store since.
bool IsLatest(const std::filesystem::path& copy, const std::filesystem::path& store);
/// Before the store is opened. What belongs to another one is kept under another name.
void PutAsideIfForeign(const std::filesystem::path& store);

}
