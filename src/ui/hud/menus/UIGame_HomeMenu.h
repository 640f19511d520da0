#pragma once

#include "ui/panels/UIMenuTab.h"

/// One of the big menus below the battle.
class UIGame_HomeMenu final : public UIMenuTab {};
