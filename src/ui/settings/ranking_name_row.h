#pragma once

#include "kit/kit.h"

namespace kit {
class TextField;
}
namespace online {
class OnlineIdentity;
}

namespace ui {

/// The player's name in the online ranking. A new one counts on this device at once; the ranking
/// hears of it when it has seen the player before.
class RankingNameRow : public kit::Fluent<RankingNameRow, kit::Column> {
public:
    RankingNameRow();

    void change_name();

private:
    kit::Task<> rename(online::OnlineIdentity identity);
    void say(std::string text, bool failed = false);

    kit::TextField* name_ = nullptr;
    kit::Button* button_ = nullptr;
    kit::Label* note_ = nullptr;
};

} // namespace ui
