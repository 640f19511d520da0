#pragma once

#include <cstddef>
#include <memory>
#include <string>

/// Writes to a stream on a thread of its own. Where nobody reads, such as on a terminal that was stopped with Ctrl-S, only that
/// thread waits. May be called from any thread.
class BackgroundWriter {
public:
    explicit BackgroundWriter(int file);
    /// What still waits has a second to get through.
    ~BackgroundWriter();
    BackgroundWriter(const BackgroundWriter&) = delete;
    BackgroundWriter& operator=(const BackgroundWriter&) = delete;

    void Write(const std::string& text);
    /// While nobody reads, they only become more.
    size_t CountWaitingBytes() const;

private:
    struct Waiting;

    /// The thread may outlast the writer.
    std::shared_ptr<Waiting> _waiting;
};
