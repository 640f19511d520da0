#pragma once

#include "engine/core/Event.h"
#include "framework/ui/TryResult.h"
#include "net/PendingRequest.h"
#include "net/services/PostService.h"
#include "records/protocol/PostMessages.h"

#include <span>

class UserClient;

/// Fetches the player's mail and opens it. What is in it is paid when the server says so, whoever still waits for that.
///
/// Each request gives nothing when the server can't be asked or doesn't answer in time.
class PostServiceClient final : public GamerServiceClientT<PostServiceClient, PostService, PostSettingsSo> {
public:
    void Activate() override;

    /// Into the player's PostBox. Too soon after the last time it stays as it is.
    Task<std::optional<FetchPostResponse>> RetrievePostAsync(UserClient& user);
    /// Refused when none of them is left to open. Answers at once.
    static TryResult CanOpenPostAsync(std::span<const Post> posts);
    Task<std::optional<OpenPostResponse>> OpenPostAsync(OpenPostRequest request);
    Task<std::optional<DeletePostResponse>> DeletePostAsync(DeletePostRequest request);

private:
    bool IsTimeToFetchPost(UserClient& user) const;
    /// So that a game that is left running shows what a new day brings.
    void RetrieveTodaysPost();
    /// However short ago the last time was.
    void RetrieveAnew();
    /// Some minutes after midnight, which comes to the server at another moment.
    void RetrievePostLater();

    void HandleFetchPostResponse(const std::optional<FetchPostResponse>& response);
    void HandleOpenPostResponse(const std::optional<OpenPostResponse>& response);
    void HandleDeletePostResponse(const std::optional<DeletePostResponse>& response);

    PendingRequest<FetchPostResponse> _fetch;
    PendingRequest<OpenPostResponse> _open;
    PendingRequest<DeletePostResponse> _delete;
    Subscriptions _subscriptions;
    Subscription _later;
};
