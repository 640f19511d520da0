#pragma once

/// What files call by a name or an id, without it being a file, is there.
void CheckReferenceRules();
