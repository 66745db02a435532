/*
 * Shows the guide's tips one at a time and remembers them per save. `show` opens a tip, or puts
 * its id into waiting_ while another is open; when that one closes, `show_next` sends the queue
 * through `show` again. The ids already opened are kept in the profile, and shown_ points to the
 * open tip.
 */
#include "ui/game/guide_tips.h"

#include "base/contains.h"
#include "ui/game/player_save.h"
#include "ui/game/screen_frame.h"
#include "ui/game/tip_places.h"
#include "ui/look/navi_tip.h"
#include "ui/settings/game_settings.h"

namespace ui {

std::vector<std::string> GuideTips::pages_of(std::string_view id) const
{
    const auto& tips = save_.data()->tutorial.tips();
    const auto found = tips.find(id);
    return found == tips.end() ? std::vector<std::string>() : found->second;
}

bool GuideTips::show(const std::string& id)
{
    const std::vector<std::string> pages = pages_of(id);
    std::vector<std::string>& seen = save_.profile().navi_tips_seen;
    if (pages.empty() || !game_settings().navi_tips_on() || base::contains(seen, id) ||
        base::contains(waiting_, id))
        return false;
    if (shown_) {
        waiting_.push_back(id);
        return true;
    }
    // Marked and saved on opening, so a tip dropped with its screen does not come back.
    seen.push_back(id);
    save_.profile().save();
    NaviTip& tip = kit::tree().layer(TIPS).add<NaviTip>(pages, save_.data()->tutorial.navi_image());
    tip.name(id).points_at([this, id](int page) {
        kit::Control* const screen = screens_.screen();
        return screen ? tip_place(id, page, *screen) : kit::Rect{};
    });
    tip.stands_above([this, id] {
        kit::Control* const screen = screens_.screen();
        return screen ? tip_buttons(id, *screen) : kit::Rect{};
    });
    shown_ = tip;
    tip.closed.connect(this, [this] {
        shown_ = {};
        defer([this] { show_next(); });
    });
    return true;
}

void GuideTips::show_next()
{
    // An id that `show` refuses is passed over and does not hold up those behind it.
    for (bool shown = false; !shown && !waiting_.empty();) {
        const std::string next = waiting_.front();
        waiting_.pop_front();
        shown = show(next); // not when tips are off by now
    }
}

void GuideTips::drop()
{
    // Emptied first, so that nothing is left to follow the tip freed below.
    waiting_.clear();
    if (shown_)
        shown_->free();
}

void GuideTips::change_language()
{
    if (shown_)
        shown_->say(pages_of(shown_->Node::name()));
}

} // namespace ui
