/*
 * Sends requests for gifts and remembers each granted one until an upload made after its payment
 * is acknowledged. A grant moves a request from `awaited` to `unsaved`, where it gets an upload
 * number and stays until that number is confirmed. A lost line empties `awaited` and voids the
 * numbers; while payments are unsaved, RepeatUnsaved then has to run before Send takes anything
 * new.
 */
#include "state/GiftRequests.h"

#include "engine/core/SharedState.h"
#include "engine/core/Timers.h"
#include "net/NetworkManagerClient.h"
#include "records/protocol/PacketIds.h"

#include <algorithm>
#include <limits>

// A server that doesn't answer would keep everything else from being saved.
static constexpr double AnswerTimeOut = 20.0;
// Above every real upload number: std::min replaces it with the first one, and no acknowledgement
// reaches it.
static constexpr int NotUploaded = std::numeric_limits<int>::max();

namespace {

struct Awaited {
    GiftRequests::Request request;
    // Set for repeats after a reconnect. Their answers pay nothing and hold up no upload.
    bool isPaid = false;
};

struct Paid {
    GiftRequests::Request request;
    /// The first upload after the payment.
    int upload = NotUploaded;
    /// The server has heard of it on this line. Until then it would give the same gift again.
    bool isKnown = true;
};

struct Gifts {
    std::vector<Awaited> awaited;
    std::vector<Paid> unsaved;
    Subscription timeOut;
};

}

static SharedState<Gifts> gifts;

static void SendPacket(const GiftRequests::Request& request) {
    Packet packet(request.id);
    packet.SetBuffer(request.body);
    NetworkManagerClient::GetInstance().SendPacket(packet);
}

bool GiftRequests::Send(Request request) {
    // A late answer would be taken for that of the next request.
    const bool isSameAwaited = std::ranges::any_of(gifts->awaited, [&](const Awaited& one) { return one.request.id == request.id; });
    if (!NetworkManagerClient::GetInstance().IsConnected() || isSameAwaited || !std::ranges::all_of(gifts->unsaved, &Paid::isKnown)) return false;
    SendPacket(request);
    gifts->awaited.push_back({std::move(request)});
    gifts->timeOut = Timers::Get().After(AnswerTimeOut, [] { NetworkManagerClient::GetInstance().GiveUpLine("a gift was asked for, and no answer came"); });
    return true;
}

bool GiftRequests::TakeAnswer(int16_t responseId, bool isGranted) {
    const auto answered = std::find_if(gifts->awaited.begin(), gifts->awaited.end(),
                                       [responseId](const Awaited& one) { return PacketIds::GetResponse(one.request.id) == responseId; });
    if (answered == gifts->awaited.end()) return false;
    const bool isNew = !answered->isPaid;
    if (isNew && isGranted) gifts->unsaved.push_back({std::move(answered->request)});
    gifts->awaited.erase(answered);
    // Repeats of paid requests don't count here, so the time-out may end while some of them are
    // still unanswered.
    if (!IsAwaited()) gifts->timeOut.Reset();
    return isNew;
}

bool GiftRequests::IsAwaited() {
    return std::any_of(gifts->awaited.begin(), gifts->awaited.end(), [](const Awaited& one) { return !one.isPaid; });
}

std::vector<GiftRequests::Request> GiftRequests::GetUnsaved() {
    std::vector<Request> requests;
    for (const Paid& paid : gifts->unsaved) requests.push_back(paid.request);
    return requests;
}

void GiftRequests::SetUnsaved(std::vector<Request> requests) {
    gifts->unsaved.clear();
    for (Request& request : requests) gifts->unsaved.push_back({std::move(request), NotUploaded, false});
}

void GiftRequests::RepeatUnsaved() {
    for (Paid& paid : gifts->unsaved) {
        paid.isKnown = true;
        SendPacket(paid.request);
        // A copy, because the original has to stay in `unsaved` until an upload is acknowledged.
        gifts->awaited.push_back({paid.request, true});
    }
}

void GiftRequests::HandleUploaded(int upload) {
    // The first upload after the payment counts: a gift that got 3 keeps it when 4 goes up, and is
    // forgotten once 3 is acknowledged.
    for (Paid& paid : gifts->unsaved) paid.upload = std::min(paid.upload, upload);
}

// Uploads are numbered from 1, so the 0 that GameStateReplicas gives for a surplus answer removes
// nothing.
void GiftRequests::HandleAcknowledged(int upload) {
    std::erase_if(gifts->unsaved, [upload](const Paid& paid) { return paid.upload <= upload; });
}

void GiftRequests::HandleDisconnected() {
    gifts->awaited.clear();
    gifts->timeOut.Reset();
    // Numbers start again on each line. An old one could match a new upload that went up before
    // the server heard of the gift.
    for (Paid& paid : gifts->unsaved) paid = {std::move(paid.request), NotUploaded, false};
}
