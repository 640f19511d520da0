/*
 * Answers requests for a nickname: the name is checked against the rules, then offered to the
 * accounts, which refuse one that is taken. The answer repeats the requested name next to the
 * result.
 */
#include "server/Nicknames.h"

#include "records/protocol/NicknameMessages.h"
#include "records/values/StringUtils.h"
#include "server/Accounts.h"
#include "server/RequestHandlers.h"
#include "server/ServiceSettings.h"

static ESetNicknameResult SetNickname(Accounts& accounts, const NicknameRules& rules, const std::string& uid, const std::string& nickname) {
    // Counted in UTF-16 units, so an emoji beyond the first 65536 code points counts as two. Both
    // limits are themselves allowed.
    const int32_t length = StringUtils::GetUtf16Length(nickname);
    if (length < rules.nicknameMinLen) return ESetNicknameResult::MinLenUnvalid;
    if (length > rules.nicknameMaxLen) return ESetNicknameResult::MaxLenUnvalid;
    if (!StringUtils::IsMatchedRegularExpressions(nickname, rules.nicknameRegExpPattern)) return ESetNicknameResult::RegExpUnmatched;
    return accounts.SetNickname(uid, nickname) ? ESetNicknameResult::Success : ESetNicknameResult::AlreadyExist;
}

void ServeNicknames(RequestHandlers& requests, Accounts& accounts, const NicknameRules& rules) {
    // The handler keeps references, so the accounts and the rules must live as long as the
    // requests are served.
    requests.Add<SetNicknameRequest>([&accounts, &rules](Session& session, const SetNicknameRequest& request) {
        session.Send(SetNicknameResponse{SetNickname(accounts, rules, session.GetUid(), request.Nickname), request.Nickname});
    }, RequestHandlers::Send(SetNicknameResponse{ESetNicknameResult::Fail, {}}));
}
