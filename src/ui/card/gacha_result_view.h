#pragma once

#include "charm/charm.h"
#include "kit/kit.h"
#include "kit/tree/pace.h"

#include <set>

namespace ui {

class NightRays;

/// A charm as it is turned over.
struct RevealedCharm {
    int uid = 0;
    battle::Rarity rarity{};
    std::string name;
    charm::Grade grade{};
    std::string grade_name, grade_hint;
    std::string skill; // a short label; may be empty
    kit::Color skill_color{};
    std::string effects; // markup
    int sell_value = 0;
};

/// Turns over charms one by one, the rarer the grander, and asks which of them to keep. Whoever
/// opened it sells the others and frees it. It covers the screen, or is a part of its owner's
/// scene.
class GachaResultView : public kit::Control {
public:
    struct Options {
        std::vector<RevealedCharm> charms;
        bool in_scene = false;   // stands in a container, on the ground that is there
        std::string title, note; // above the charms; no title: the usual one
        double begins_after = 0;
        enum class Then : uint8_t { CLOSE, GO_ON, GO_HOME } then = Then::CLOSE;
        /// Whether it may be drawn again after such a sale; without it nobody is asked.
        std::function<bool(int sold, int money)> again_check;
    };
    kit::Signal<std::vector<int>, bool> closed; // to sell; again

    explicit GachaResultView(Options options) : options_(std::move(options)) {}

    void skip();
    void toggle_keep(int uid);
    void set_all_kept(bool on);
    std::vector<int> sell_uids() const;
    int sell_total() const;
    int revealed() const { return revealed_; }
    bool finished() const { return finished_; }

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    class Tile;

    kit::Column& add_page();
    void add_charms(kit::Column& column);
    void add_buttons(kit::Column& column);
    kit::Task<> reveal();
    kit::Task<> turn_over(int index);
    void celebrate(Tile& tile, battle::Rarity rarity);
    void finish();
    void leave(bool again);
    void refresh();
    std::string summary() const;

    Options options_;
    std::set<int> keep_uids_;
    int revealed_ = 0;
    battle::Rarity brightest_{}; // of those
    bool finished_ = false;
    kit::Pace pace_;
    std::vector<Tile*> tiles_;
    NightRays* rays_ = nullptr;
    kit::Control* shaken_ = nullptr;
    kit::ScrollArea* scroll_ = nullptr;
    kit::Label* summary_ = nullptr;
    kit::Label* hint_ = nullptr;
    kit::Label* banner_ = nullptr;
    kit::Button* skip_ = nullptr;
    kit::Button* close_ = nullptr;
    kit::Button* again_ = nullptr;
    std::vector<kit::Button*> choices_; // keep all, sell all
};

} // namespace ui
