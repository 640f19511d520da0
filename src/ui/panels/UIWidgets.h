#pragma once

// What most views name as their parts, which have to be known there.

#include "engine/ui/Image.h"
#include "framework/entities/EntitySpawn.h"
#include "ui/marks/UILock.h"
#include "ui/marks/UINotification.h"
#include "ui/panels/UIDetail.h"
#include "ui/panels/UIRows.h"
#include "ui/panels/UITabGroup.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UISpendablePointerButtonController.h"
