#pragma once

#include "engine/core/Async.h"
#include "net/services/LogService.h"
#include "records/protocol/LogMessages.h"

#include <optional>

/// What waits to be told to whoever runs the game, in a file.
class LogServiceClient final : public GamerServiceClientT<LogServiceClient, LogService, LogClientSettings> {
public:
    ~LogServiceClient() override;
    void Activate() override;
    void MonitorLog(ELogId id, std::string message, std::string timestamp = {});
    void LoadLogs();
    std::string GetLogPersistentDataPath() const;
    void ScheduledSendLog();
    const std::vector<MonitoredLog>& GetLogs() const { return _logs; }

private:
    void Save() const;

    std::vector<MonitoredLog> _logs;
    std::optional<CancelSource> _sendLogCts;
};
