#pragma once

class Accounts;
class RequestHandlers;
struct NicknameRules;

/// Gives each player a name that nobody else has.
void ServeNicknames(RequestHandlers& requests, Accounts& accounts, const NicknameRules& rules);
