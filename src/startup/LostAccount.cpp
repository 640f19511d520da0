#include "startup/LostAccount.h"

#include "engine/core/Log.h"
#include "engine/services/LocalAuthenticationService.h"
#include "server/Accounts.h"
#include "server/Database.h"
#include "server/GameStates.h"

#include <string>
#include <vector>

void RestoreLostAccount(const std::filesystem::path& folder, const std::filesystem::path& serverFolder) {
    const std::filesystem::path file = serverFolder / "server.db";
    if (LocalAuthenticationService::HasAccount(folder) || !GameStates::IsAnyStored(file)) return;
    try {
        Database database(file, GameStates::IsRowReadable);
        std::vector<std::string> uids;
        // Guests and made-up players have a colon in theirs.
        database.Run("SELECT uid FROM states WHERE instr(uid, ':') = 0", {}, [&](const Database::Row& row) { uids.push_back(row.GetText(0)); });
        if (uids.size() != 1) return;
        Accounts(database).ForgetKey(uids.front());
        database.Commit();
        LocalAuthenticationService::MakeAccountFor(folder, uids.front());
    } catch (const std::exception&) {
        Log::CaughtError("RestoreLostAccount");
    }
}
