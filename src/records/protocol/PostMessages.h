/*
 * Defines the messages that fetch, open and delete mails. Each message names its PacketId and
 * lists its contents in Fields, which serves reading and writing alike. The answers to fetching
 * and opening visit their outcome first and the list only on success, so a failed one is short and
 * a reader leaves its list as it was. Opening names single mails by their ids, while deleting
 * names a kind of target.
 */
#pragma once

#include "records/protocol/GiftRecords.h"
#include "records/protocol/PacketIds.h"
#include "records/values/DateTime.h"

enum class EFetchPostResult : uint8_t { None, Success, Fail };

/// One mail in the player's box.
struct Post {
    /// Names this mail in this box.
    std::string ReceivedPostId;
    std::string Title;
    std::string Message;
    // IsExpired compares Now() with this, so a mail whose time was never set doesn't expire.
    DateTime ExpirationTime = DateTime::Max();
    bool IsOpen = false;
    std::vector<Reward> Rewards;

    bool IsExpired() const;
    void Fields(FieldVisitor& fields);
};

struct FetchPostRequest {
    static constexpr int16_t PacketId = PacketIds::FetchPostRequest;

    void Fields(FieldVisitor&) {}
};

template <class T>
struct FetchPostResponseT {
    static constexpr int16_t PacketId = PacketIds::FetchPostResponse;

    EFetchPostResult Result = EFetchPostResult::None;
    std::vector<T> Posts;

    void Fields(FieldVisitor& fields) {
        fields("Result", Result);
        // Result must be visited before this test: when reading, it has just taken the sender's
        // value.
        if (Result == EFetchPostResult::Success) fields("Posts", Posts);
    }
};
using FetchPostResponse = FetchPostResponseT<Post>;

struct OpenPostRequest {
    static constexpr int16_t PacketId = PacketIds::OpenPostRequest;

    std::vector<std::string> ReceivedPostIds;

    void Fields(FieldVisitor& fields) { fields("ReceivedPostIds", ReceivedPostIds); }
};

struct OpenPostResponse {
    static constexpr int16_t PacketId = PacketIds::OpenPostResponse;

    bool Success = false;
    /// Those that were opened now; what had been opened before isn't among them.
    std::vector<std::string> ReceivedPostIds;

    void Fields(FieldVisitor& fields) {
        fields("Success", Success);
        if (Success) fields("ReceivedPostIds", ReceivedPostIds);
    }
};

struct DeletePostRequest {
    static constexpr int16_t PacketId = PacketIds::DeletePostRequest;
    enum class ETarget : uint8_t { ReadPost };

    ETarget Target = ETarget::ReadPost;

    void Fields(FieldVisitor& fields) { fields("Target", Target); }
};

struct DeletePostResponse {
    static constexpr int16_t PacketId = PacketIds::DeletePostResponse;

    bool Success = false;

    void Fields(FieldVisitor& fields) { fields("Success", Success); }
};
