#pragma once

class Accounts;
class RequestHandlers;

/// Gives each player a name that nobody else has: 2 to 12 letters or digits, Latin or Hangul.
void ServeNicknames(RequestHandlers& requests, Accounts& accounts);
