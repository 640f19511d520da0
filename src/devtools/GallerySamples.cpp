/*
 * Holds fixed reward values and finds their pictures by path: grade 5 takes the frame
 * art/icons/grade5, and a reward without a grade borrows the frame of grade 0, though GetGrade
 * still returns none.
 */
#include "devtools/GallerySamples.h"

#include "engine/render/Pictures.h"

#include <fmt/format.h>

SampleReward::SampleReward(std::string icon, std::string name, int64_t amount, std::optional<int> grade)
    : _icon(std::move(icon)), _name(std::move(name)), _amount(amount), _grade(grade) {}

const Picture* SampleReward::GetIcon() const { return Pictures::Get("art/icons/" + _icon); }
const Picture* SampleReward::GetFrame() const { return Pictures::Get(fmt::format("art/icons/grade{}", _grade.value_or(0))); }
