/*
 * Appends what players report to one file, a line for each log with the time and the uid in front.
 * Before each write, a file that has grown too long is moved aside.
 */
#include "server/PlayerLogs.h"

#include "records/protocol/LogMessages.h"
#include "records/values/StringUtils.h"
#include "records/values/TimeUtils.h"
#include "server/RequestHandlers.h"

#include <cerrno>
#include <cstdio>
#include <system_error>

// Whoever reports without end drives out older reports, not all else that is on the disk.
static constexpr uintmax_t LongestFile = 16 * 1024 * 1024;

static void MoveAwayWhenFull(const std::filesystem::path& path) {
    std::error_code noSuchFile;
    const uintmax_t size = std::filesystem::file_size(path, noSuchFile);
    // Replaces the previous old file, so there are never more than two. When there is no file yet,
    // the size can't be read and nothing is moved.
    if (!noSuchFile && size > LongestFile) std::filesystem::rename(path, path.string() + ".old");
}

static void Append(const std::filesystem::path& path, const std::string& text) {
    const std::unique_ptr<std::FILE, int (*)(std::FILE*)> file(std::fopen(path.c_str(), "ab"), std::fclose);
    // Flushed here because a failure that shows only on closing would be lost: the pointer ignores
    // what fclose returns.
    if (!file || std::fwrite(text.data(), 1, text.size(), file.get()) != text.size() || std::fflush(file.get()) != 0) {
        throw std::system_error(errno, std::generic_category(), path.string());
    }
}

void ServePlayerLogs(RequestHandlers& requests, const std::filesystem::path& file) {
    // The path is copied, as the caller passes a temporary.
    requests.Add<SendLogRequest>([file](Session& session, const SendLogRequest& request) {
        const std::string start = TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now()) + ' ' + session.GetUid() + ' ';
        std::string lines;
        for (const MonitoredLog& log : request.Logs) lines += start + StringUtils::ToOneLine(log.ToString()) + '\n';
        MoveAwayWhenFull(file);
        if (!lines.empty()) Append(file, lines);
        session.Send(SendLogResponse{});
    });
}
