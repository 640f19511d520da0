#pragma once

#include "net/PendingRequest.h"
#include "net/services/PostService.h"
#include "records/protocol/PostMessages.h"

class UserClient;

class PostServiceClient final : public GamerServiceClientT<PostServiceClient, PostService, PostSettingsSo> {
public:
    void Activate() override;
    Task<std::optional<FetchPostResponse>> RetrievePostAsync(UserClient& user);
    Task<std::optional<OpenPostResponse>> OpenPostAsync(UserClient& user, OpenPostRequest request);
    Task<std::optional<DeletePostResponse>> DeletePostAsync(UserClient& user, DeletePostRequest request = {});

private:
    void HandleFetch(const std::optional<FetchPostResponse>& response);
    void HandleOpen(const std::optional<OpenPostResponse>& response);
    void HandleDelete(const std::optional<DeletePostResponse>& response);
    PendingRequest<FetchPostResponse> _fetch;
    PendingRequest<OpenPostResponse> _open;
    PendingRequest<DeletePostResponse> _delete;
    Subscription _onDayChanged;
};
