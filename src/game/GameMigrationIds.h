#pragma once

#include "records/state/Migration.h"

/// Those of this game's content. Whoever brings passes or boosters fills in theirs.
MigrationIds GetGameMigrationIds();
