#pragma once

#include "records/values/DateTime.h"

/// Tells a clock that is wrong from one that was. What begins anew each day keeps the date of the last time, and waits
/// for a later one:
///
/// - A clock that was put back brings nothing, neither now nor when it is right again.
/// - Once it has gone on from there into another day, the dates that it showed before were the wrong ones. Nobody waits
///   for them.
namespace PlayedDays {

/// At the start, before anything is asked: when the player was last seen.
void Begin(DateTime lastSeen);
/// The clock shows another day, whichever. Before everything that hears of it.
void HandleDayChanged();

/// Of what was stored by a wrong clock, the last day before this one on which he played; all other times as they are.
DateTime Correct(DateTime stored);
/// Whether today is later than the day that was stored, which is corrected first.
bool IsNewDaySince(DateTime& stored);

}
