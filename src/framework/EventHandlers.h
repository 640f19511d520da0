#pragma once

#include <functional>

/// Callbacks of plain notifications, and of operations that can fail.
using EmptyEventHandler = std::function<void()>;
using SuccessEventHandler = std::function<void(bool success)>;
