#pragma once

#include "kit/kit.h"
#include "profile/profile_data.h"
#include "ui/look/page_view.h"

namespace ui {

class GachaResultView;

/// The charm machine of the island's shop: shop money in, charms out. Those that the player does
/// not keep are sold back.
class GachaView : public PageView {
public:
    /// The profile stays as long as the screen.
    GachaView(std::shared_ptr<const profile::ProfileData> data, profile::PlayerProfile& profile);

    void set_pull_count(int count);

protected:
    void build() override;
    void leave() override;

private:
    void add_rates(kit::Row& body);
    void add_machine(kit::Row& body);
    void refresh();
    kit::Task<> pull();
    bool can_pull_again(int sold, int money) const;

    std::shared_ptr<const profile::ProfileData> data_;
    const profile::RunRewards& rewards_;
    profile::PlayerProfile& profile_;
    base::Random random_;
    int count_ = 1;
    kit::Routine pulling_;

    kit::Label* money_ = nullptr;
    kit::Label* held_ = nullptr;
    kit::Button* less_ = nullptr;
    kit::Label* count_label_ = nullptr;
    kit::Button* more_ = nullptr;
    kit::Label* price_ = nullptr;
    kit::Button* pull_ = nullptr;
    kit::Label* message_ = nullptr;
};

} // namespace ui
