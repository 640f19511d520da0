#include "server/Nicknames.h"

#include "engine/core/Log.h"
#include "framework/values/StringUtils.h"
#include "net/protocol/NicknameMessages.h"
#include "server/Accounts.h"
#include "server/RequestHandlers.h"
#include "server/Session.h"

static constexpr int32_t MinLength = 2;
static constexpr int32_t MaxLength = 12;
static constexpr std::string_view Pattern = R"(\A[0-9A-Za-z가-힣]+\z)";

static ESetNicknameResult SetNickname(Accounts& accounts, const std::string& uid, const std::string& nickname) {
    const int32_t length = StringUtils::GetUtf16Length(nickname);
    if (length < MinLength) return ESetNicknameResult::MinLenUnvalid;
    if (length > MaxLength) return ESetNicknameResult::MaxLenUnvalid;
    if (!StringUtils::IsMatchedRegularExpressions(nickname, Pattern)) return ESetNicknameResult::RegExpUnmatched;
    return accounts.SetNickname(uid, nickname) ? ESetNicknameResult::Success : ESetNicknameResult::AlreadyExist;
}

void ServeNicknames(RequestHandlers& requests, Accounts& accounts) {
    requests.Add<SetNicknameRequest>([&accounts](Session& session, const SetNicknameRequest& request) {
        session.Send(SetNicknameResponse{SetNickname(accounts, session.GetUid(), request.Nickname), request.Nickname});
    }, RequestHandlers::Send(SetNicknameResponse{ESetNicknameResult::Fail, {}}));
}
