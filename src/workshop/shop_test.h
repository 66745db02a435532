#pragma once

#include "kit/kit.h"

#include <string>
#include <vector>

namespace kit {
class OptionList;
}

namespace workshop {

class RunStand;

/// One shop after the other, with the wares that somebody wants to see.
class ShopTest : public kit::Control {
public:
    RunStand& stand() { return *stand_; }

protected:
    void build() override;
    void on_frame(double seconds) override;
    void on_early_input(kit::InputEvent& event) override;

private:
    void build_bar();
    void fill_lists();
    void roll();
    void reset(const std::string& character_id = {});
    void add_money();

    RunStand* stand_ = nullptr;
    kit::Control* bar_ = nullptr;
    kit::OptionList* relic_list_ = nullptr;
    kit::OptionList* type_list_ = nullptr;
    kit::OptionList* character_list_ = nullptr;
    kit::Label* status_ = nullptr;
    std::vector<std::string> relics_; // the first one stands for none
    std::vector<std::string> types_;
    std::vector<std::string> characters_;
    int rolls_ = 0;
};

} // namespace workshop
