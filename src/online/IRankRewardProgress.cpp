/*
 * Keeps one current receiver of progress for the whole program; a later Use replaces the earlier
 * one.
 */
#include "online/IRankRewardProgress.h"

#include "engine/core/Ref.h"
#include "engine/core/SharedState.h"

static SharedState<Ref<IRankRewardProgress>> currentProgress;

IRankRewardProgress* IRankRewardProgress::Get() { return currentProgress->Get(); }
void IRankRewardProgress::Use(IRankRewardProgress& progress) { *currentProgress = &progress; }
