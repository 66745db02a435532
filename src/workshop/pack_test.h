#pragma once

#include "kit/kit.h"
#include "run/rewards/reward_scenes.h"
#include "run/run_session.h"

#include <optional>
#include <string>
#include <vector>

namespace kit {
class CheckBox;
class OptionList;
} // namespace kit

namespace workshop {

class RunStand;

/// Packs without a battle before them: the row that a rank brings, or a single one. Remembers what
/// was in them and what became of it.
class PackTest : public kit::Control {
public:
    RunStand& stand() { return *stand_; }
    const std::vector<std::string>& history() const { return history_; }

protected:
    void build() override;
    void on_frame(double seconds) override;
    void on_late_input(kit::InputEvent& event) override;

private:
    void build_page();
    void fill_characters();
    void fill_packs();
    std::shared_ptr<const run::RunData> data() const;

    void open_row(const std::string& rank);
    void open_one();
    void begin(std::string source, run::RunSession::Part part);
    void watch();
    void finish();
    void cancel();
    void reset(const std::string& character_id = {});
    void show_page();
    std::string history_line() const;

    RunStand* stand_ = nullptr;
    kit::Control* page_ = nullptr;
    kit::Button* back_ = nullptr;
    kit::OptionList* pack_list_ = nullptr;
    kit::OptionList* omen_list_ = nullptr;
    kit::OptionList* floor_list_ = nullptr;
    kit::CheckBox* resets_ = nullptr;
    kit::CheckBox* marks_ = nullptr;
    kit::Label* status_ = nullptr;
    kit::RichText* story_ = nullptr;

    std::vector<std::string> packs_, characters_;
    std::string rank_ = "C";
    int tests_ = 0;
    std::vector<std::string> history_; // oldest first

    // The test that runs
    std::string source_;
    size_t deck_before_ = 0;
    int money_before_ = 0;
    size_t row_size_ = 0;               // 0: a single pack
    std::string pack_;                  // the last one chosen
    std::optional<run::PackOpen> seen_; // the last one with cards
};

} // namespace workshop
