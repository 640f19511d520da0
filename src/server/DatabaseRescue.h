#pragma once

#include "server/Database.h"

/// Puts the rows that can still be read in a damaged store over those of another one. A table that is whole is taken as it
/// is, so that what was deleted there doesn't come back.
void RescueRows(const std::filesystem::path& damagedFile, sqlite3* store, const Database::RowCheck& isReadable);
