#pragma once

#include "engine/core/Async.h"
#include "net/services/LogService.h"
#include "records/protocol/LogMessages.h"

#include <optional>

/// Reports what players do with gifts to whoever runs the game. What isn't sent yet waits in a file, so that it outlives
/// the program.
class LogServiceClient final : public GamerServiceClientT<LogServiceClient, LogService, LogClientSettings> {
public:
    ~LogServiceClient() override;

    void Activate() override;
    /// Once, when files can be read: what an earlier run has left.
    void LoadLogs();

    /// Now, if no other time is said.
    void MonitorLog(ELogId id, std::string message, std::string timestamp = {});
    /// The oldest first.
    const std::vector<MonitoredLog>& GetLogs() const { return _logs; }
    std::string GetLogPersistentDataPath() const;

private:
    void ScheduledSendLog();
    void Save() const;

    std::vector<MonitoredLog> _logs;
    /// Before that, a save would write over what an earlier run has left.
    bool _isLoaded = false;
    std::optional<CancelSource> _sendLogCts;
};
