#include "online/IRankRewardProgress.h"

#include "engine/core/Ref.h"
#include "engine/core/SharedState.h"

static SharedState<Ref<IRankRewardProgress>> current;

IRankRewardProgress* IRankRewardProgress::Get() { return current->Get(); }
void IRankRewardProgress::Use(IRankRewardProgress& progress) { *current = &progress; }
