#pragma once

#include "ui/menus/growth/UIGrowthPanelItem.h"

/// The row of a stat that is trained.
class UIBaseStatPanelItem : public UIGrowthPanelItem {};
