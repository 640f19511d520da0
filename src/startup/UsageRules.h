#pragma once

/// What nothing in the game's content uses: files that are drawn, heard or built, and classes that aren't registered as spare.
void CheckUsageRules();
