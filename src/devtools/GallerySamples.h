#pragma once

#include "framework/ui/IReward.h"

/// A reward as the gallery needs it: just enough for a widget to show.
class SampleReward final : public IReward {
public:
    SampleReward(std::string icon, std::string name, int64_t amount, std::optional<int> grade = {});

    const Picture* GetIcon() const override;
    const Picture* GetFrame() const override;
    std::string GetNameKey() const override { return _name; }
    int64_t GetAmount() const override { return _amount; }
    std::optional<int> GetGrade() const override { return _grade; }

private:
    std::string _icon;
    std::string _name;
    int64_t _amount;
    std::optional<int> _grade;
};
