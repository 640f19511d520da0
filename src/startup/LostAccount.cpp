/*
 * Compares the account ids in the data folder with the ids that have a game in the server's
 * database, and makes an account for a game left without one. A failure is logged and goes no
 * further.
 */
#include "startup/LostAccount.h"

#include "engine/core/Log.h"
#include "engine/platform/FolderLock.h"
#include "engine/services/LocalAuthenticationService.h"
#include "server/Database.h"
#include "server/GameStates.h"

#include <algorithm>
#include <set>
#include <string>
#include <vector>

void RestoreLostAccount(const std::filesystem::path& folder, const std::filesystem::path& serverFolder) {
    const std::filesystem::path file = serverFolder / "server.db";
    try {
        const std::set<std::string> known = LocalAuthenticationService::FindUids(folder);
        // One known account with a game here is enough to stop, and so is a database without
        // games.
        if (std::ranges::any_of(known, [&](const std::string& uid) { return GameStates::IsStored(file, uid); }) || !GameStates::IsAnyStored(file)) return;
        const FolderLock lock(serverFolder);
        Database database(file, GameStates::IsRowReadable);
        std::vector<std::string> uids;
        // Guests and made-up players have a colon in theirs.
        database.Run("SELECT uid FROM states WHERE instr(uid, ':') = 0", {}, [&](const Database::Row& row) { uids.push_back(row.GetText(0)); });
        // Two left-over games, or none, change nothing.
        if (uids.size() == 1 && !known.contains(uids.front())) LocalAuthenticationService::MakeAccountFor(folder, uids.front());
    } catch (const std::exception&) {
        Log::CaughtError("RestoreLostAccount");
    }
}
