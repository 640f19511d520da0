/*
 * Connects the requests for saving and loading game states with GameStates. A save comes either as
 * a whole state or as a set of replicas that change the stored one; both then tell onSaved and
 * answer the client. The handlers hold references to states, accounts and settings, which
 * therefore have to outlive them.
 */
#include "server/CloudSaves.h"

#include "engine/platform/Files.h"
#include "records/protocol/CloudSaveMessages.h"
#include "server/Accounts.h"
#include "server/GameStates.h"
#include "server/RequestHandlers.h"
#include "server/ServerSettings.h"

// The handlers hold their own copies of onSaved, because the parameter is gone when requests
// arrive. Each stores first, then calls onSaved, then answers, so a save that throws is neither
// reported nor confirmed.
static void AddSaving(RequestHandlers& requests, GameStates& states, const std::function<void(const std::string&)>& onSaved) {
    requests.Add<SaveGameStateRequest>(
        [&states, onSaved](Session& session, const SaveGameStateRequest& request) {
            states.Save(session.GetUid(), request.GameState);
            onSaved(session.GetUid());
            session.Send(SaveGameStateResponse{ESaveGameStateResult::Success});
        },
        RequestHandlers::Send(SaveGameStateResponse{ESaveGameStateResult::Failed}));
    requests.Add(
        SaveReplicaRequest::PacketId,
        [&states, onSaved](Session& session, Packet& packet) {
            // The whole packet is read and its end checked before Change, so that if either
            // throws, the stored state is untouched.
            const ReplicaMap replicas = ReadReplicas(packet);
            RequestHandlers::RequireEnd(packet);
            states.Change(session.GetUid(), replicas);
            onSaved(session.GetUid());
            session.Send(SaveReplicaResponse{});
        },
        RequestHandlers::Close);
}

void ServeCloudSaves(RequestHandlers& requests, GameStates& states, const Accounts& accounts, const ServerSettings& settings,
                     std::function<void(const std::string& uid)> onSaved) {
    AddSaving(requests, states, onSaved);
    // Whoever fails here says nothing: the client would take any answer for "there is none", and begin anew.
    requests.Add<LoadGameStateRequest>([&states, &accounts, &settings](Session& session, const LoadGameStateRequest& request) {
        const bool isOwn = request.Nickname.empty();
        if (!isOwn && !settings.isForDevelopers) throw std::runtime_error("the states of others are for developers");
        // An empty nickname asks for one's own state. For a name that nobody has, FindUid gives an
        // empty uid.
        std::optional<NewModels::VT_GameState> state = states.Load(isOwn ? session.GetUid() : accounts.FindUid(request.Nickname));
        LoadGameStateResponse response{state.has_value(), {}};
        if (state) response.GameState = std::move(*state);
        session.Send(response);
    });
    requests.Add<LoadOldGameStateRequest>(
        [&settings](Session& session, const LoadOldGameStateRequest&) {
            const std::filesystem::path file = settings.dataFolder / "old-state";
            if (!settings.isForDevelopers || !std::filesystem::exists(file)) return session.Send(LoadOldGameStateResponse{});
            // Built by hand because the file already holds the state as bytes: after the flag that
            // there is one, they go out as they are, without being read into a state.
            Packet packet(LoadOldGameStateResponse::PacketId);
            packet.Write(true);
            const std::string bytes = Files::Read(file);
            packet.Write(std::span(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()));
            session.SendPacket(packet);
        },
        RequestHandlers::Send(LoadOldGameStateResponse{}));
}
