#pragma once

#include "tests/support/ProgramRun.h"

#include <gtest/gtest.h>
