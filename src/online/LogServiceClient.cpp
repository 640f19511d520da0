/*
 * Collects log entries in memory, mirrors them to a file and sends them in batches. MonitorLog
 * adds an entry, and the loop that Activate starts calls ScheduledSendLog, which sends the whole
 * list and empties it. Both save afterwards, but Save does nothing until LoadLogs has merged what
 * the file held.
 */
#include "online/LogServiceClient.h"

#include "framework/persistence/DataPersistenceManager.h"
#include "framework/Scheduler.h"
#include "net/IApplication.h"
#include "net/NetworkManagerClient.h"
#include "records/values/TimeUtils.h"

#include <filesystem>

namespace {

struct LogFile {
    std::vector<MonitoredLog> logs;

    void Fields(FieldVisitor& fields) { fields("logs", logs); }
};

}

LogServiceClient::~LogServiceClient() {
    // The loop's function holds this object's pointer, so it must not run on after the object is
    // gone.
    if (_sendLogCts) _sendLogCts->Cancel();
}

void LogServiceClient::Activate() {
    // Nobody waits for it.
    NetworkManagerClient::GetInstance().RegisterResponse<SendLogResponse>([](const auto&) {});
    // A second Activate ends the earlier loop; otherwise two would run side by side.
    if (_sendLogCts) _sendLogCts->Cancel();
    _sendLogCts.emplace();
    Scheduler::ScheduleLoopAsync(_settings->sendLogIntervalMs, [this] { ScheduledSendLog(); }, _sendLogCts->GetToken());
}

void LogServiceClient::MonitorLog(ELogId id, std::string message, std::string timestamp) {
    // A full list loses its oldest entry: with a maxLog of 3, the fourth entry pushes out the
    // first. If maxLog is 0, the check for an empty list keeps erase from being called with
    // nothing to remove.
    if (!_logs.empty() && std::ssize(_logs) >= _settings->maxLog) _logs.erase(_logs.begin());
    if (timestamp.empty()) timestamp = TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now());
    _logs.push_back({id, std::move(timestamp), std::move(message)});
    Save();
}

void LogServiceClient::ScheduledSendLog() {
    NetworkManagerClient& network = NetworkManagerClient::GetInstance();
    if (!IApplication::Get().IsFocused() || _logs.empty() || !network.IsConnected()) return;
    network.Send(SendLogRequest{_logs});
    _logs.clear();
    Save();
}

// ---- the file

std::string LogServiceClient::GetLogPersistentDataPath() const { return (std::filesystem::path(_settings->logBasePath) / _settings->logFileName).generic_string(); }

void LogServiceClient::LoadLogs() {
    const auto file = DataPersistenceManager::GetInstance().LoadPersistentDataT<LogFile>(GetLogPersistentDataPath());
    // Entries made before loading are newer than those in the file, so the file's go to the front
    // and the oldest stay first.
    if (file) _logs.insert(_logs.begin(), file->logs.begin(), file->logs.end());
    _isLoaded = true;
}

void LogServiceClient::Save() const {
    if (_isLoaded) DataPersistenceManager::GetInstance().SavePersistentDataT(GetLogPersistentDataPath(), LogFile{_logs});
}
