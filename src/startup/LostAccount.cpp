#include "startup/LostAccount.h"

#include "engine/core/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/FolderLock.h"
#include "engine/services/LocalAuthenticationService.h"
#include "net/ServerAddress.h"
#include "server/Accounts.h"
#include "server/Database.h"
#include "server/GameStates.h"
#include "state/UnsentChanges.h"

#include <vector>

static bool IsRemembered(const std::filesystem::path& folder, const std::string& uid) {
    const std::filesystem::path file = folder / "local-player";
    return std::filesystem::exists(file) && Files::Read(file) == uid;
}

static bool IsLocalPlayer(const std::filesystem::path& folder, const std::string& uid) {
    // Earlier versions remembered nobody, but what they kept as they ended names the server.
    return IsRemembered(folder, uid) || std::filesystem::exists(UnsentChanges::GetFile(folder, uid, ServerAddress{.isInside = true}.GetFileName()));
}

void RememberLocalPlayer(const std::filesystem::path& folder, const std::string& uid) {
    try {
        if (!IsRemembered(folder, uid)) Files::Write(folder / "local-player", uid);
    } catch (const std::exception&) {
        Log::CaughtError("RememberLocalPlayer");
    }
}

void RestoreLostAccount(const std::filesystem::path& folder, const std::filesystem::path& serverFolder) {
    const std::filesystem::path file = serverFolder / "server.db";
    try {
        // Whoever has an account but never played here begins now, or has his game on another server.
        const std::string present = LocalAuthenticationService::FindUid(folder);
        if (!present.empty() && (!IsLocalPlayer(folder, present) || GameStates::IsStored(file, present))) return;
        if (!GameStates::IsAnyStored(file)) return;
        const FolderLock lock(serverFolder);
        Database database(file, GameStates::IsRowReadable);
        std::vector<std::string> uids;
        // Guests and made-up players have a colon in theirs.
        database.Run("SELECT uid FROM states WHERE instr(uid, ':') = 0", {}, [&](const Database::Row& row) { uids.push_back(row.GetText(0)); });
        if (uids.size() != 1 || uids.front() == present) return;
        database.Change([&] { Accounts(database).ForgetKey(uids.front()); });
        database.Commit();
        LocalAuthenticationService::MakeAccountFor(folder, uids.front());
    } catch (const std::exception&) {
        Log::CaughtError("RestoreLostAccount");
    }
}
