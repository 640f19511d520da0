/*
 * Visits a mail's fields, with the expiration time going through a local text: made from
 * ExpirationTime before writing, turned back into it after reading.
 */
#include "records/protocol/PostMessages.h"

#include "records/values/TimeUtils.h"

void Post::Fields(FieldVisitor& fields) {
    std::string expirationTime = fields.IsReading() ? "" : TimeUtils::ToStringYMDHMSFrom(ExpirationTime);
    fields("ReceivedPostId", ReceivedPostId)("Title", Title)("Message", Message)("ExpirationTime", expirationTime)("IsOpen", IsOpen)("Rewards", Rewards);
    if (fields.IsReading()) ExpirationTime = TimeUtils::ToDateTimeFrom(expirationTime);
}

// At ExpirationTime itself a mail isn't expired yet.
bool Post::IsExpired() const { return TimeUtils::Now() > ExpirationTime; }
