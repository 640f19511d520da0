#pragma once

#include "records/values/PacketFields.h"

#include <vector>

/// Requests that bring gifts, such as opening a mail or using a coupon. A gift is paid once, whatever is cut or killed
/// meanwhile: the server takes it as settled with the next upload, and until then offers it anew to whoever connects.
/// So nothing is uploaded while an answer is awaited; and what is paid but not saved yet is asked for again, without
/// being paid again, before the first upload of a new line.
///
///     GiftRequests::Send(UseCouponRequest{code});
///     ...and where the answer is handled, also when it is a refusal:
///     const bool isGranted = response.Result == EUseCouponResult::Success;
///     if (GiftRequests::TakeAnswer(UseCouponResponse::PacketId, isGranted) && isGranted) Pay(response);
class GiftRequests {
public:
    struct Request {
        int16_t id = 0;
        std::vector<uint8_t> body;

        void Fields(FieldVisitor& fields) { fields("id", id)("body", body); }
    };

    /// False when nothing was sent: there is no line, one of the same kind isn't answered yet, or the server has still to
    /// hear what an earlier line has paid.
    template <Record T>
    static bool Send(const T& request) {
        Packet packet(T::PacketId);
        WritePacket(packet, request);
        return Send(Request{packet.Id, packet.GetBuffer()});
    }
    /// Asked once for each answer that could be read, refusals too. False for one whose gifts were paid before; those of
    /// the others are paid at once.
    static bool TakeAnswer(int16_t responseId, bool isGranted);
    /// Nothing may be uploaded now.
    static bool IsAwaited();

    // The rest is for the cloud save.

    /// What is paid but not saved yet.
    static std::vector<Request> GetUnsaved();
    /// From an earlier run.
    static void SetUnsaved(std::vector<Request> requests);
    static void RepeatUnsaved();
    static void HandleUploaded(int upload);
    static void HandleAcknowledged(int upload);
    /// What was awaited is offered anew.
    static void HandleDisconnected();

private:
    static bool Send(Request request);
};
