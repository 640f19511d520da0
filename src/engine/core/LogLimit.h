#pragma once

#include <cstddef>

namespace Log {

/// For a program in which strangers can bring about messages: no more than this are written in a minute, lest they fill
/// the disk. The next minute begins with how many were left out.
void SetMostPerMinute(size_t count);

}
