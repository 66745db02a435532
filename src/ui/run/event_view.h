#pragma once

#include "kit/kit.h"
#include "run/events/event_scenes.h"
#include "run/rules/run_core.h"

namespace run {
struct EventDef;
}

namespace ui {

class CardDetailPopup;
class RunBar;

/// One event from its opening to the way on: a place at the left; words, choices and what came of
/// them at the right. Whatever an operation shows lies over it.
class EventView : public kit::Control {
public:
    explicit EventView(const run::RunCore& run) : run_(run) { fill(); }

    /// There is a `play` for each scene of events. Cards of the deck are picked elsewhere.
    template <class Scene> kit::Task<run::Answer> ask(const Scene& scene, const run::Moment& moment)
    {
        prepare(moment);
        return play(scene, moment);
    }
    /// Into the log, also before the first scene.
    void tell(const run::News& news);
    /// The guide has something to say: "blessing".
    kit::Signal<std::string> tip_wanted;

private:
    void prepare(const run::Moment& moment);
    kit::Task<run::Answer> play(const run::EventOpen& scene, const run::Moment& moment);
    kit::Task<run::Answer> play(const run::EventOffers& scene, const run::Moment&);
    kit::Task<run::Answer> play(const run::RewardRelic& scene, const run::Moment&);
    kit::Task<run::Answer> play(const run::PrizePick&, const run::Moment& moment);
    kit::Task<run::Answer> play(const run::LostItem&, const run::Moment& moment);
    kit::Task<run::Answer> play(const run::DiceRolled& scene, const run::Moment&);
    kit::Task<run::Answer> play(const run::CardsUpgraded& scene, const run::Moment&);
    kit::Task<run::Answer> play(const run::MarksStamped& scene, const run::Moment&);
    kit::Task<run::Answer> play(const run::EventOver& scene, const run::Moment&);

    kit::Task<> open(const std::string& event_id);
    void lay_out_scene(const run::EventDef& event);
    void add_words(const run::EventDef& event);
    void show_choices(bool on);
    void clear_for_show(); // of what becomes of a card
    kit::Button& add_way_out(const char* caption, const char* name);
    void explain(kit::Control& target, const std::string& markup);
    void show_cards(const std::vector<std::string>& ids);

    const run::RunCore& run_;
    kit::Texture place_; // where it happens; may be empty
    kit::Color text_color_;
    std::string speaker_;
    kit::Color speaker_color_;
    RunBar* bar_ = nullptr;
    kit::Sheet* sheet_ = nullptr;
    kit::Column* words_ = nullptr;   // title, text and choices
    kit::Column* choices_ = nullptr; // part of them
    kit::Panel* result_ = nullptr;
    kit::RichText* log_ = nullptr;
    kit::Button* leave_ = nullptr;
    kit::Panel* info_ = nullptr; // beside what the pointer is on
    CardDetailPopup* cards_ = nullptr;
    kit::Weak<kit::Control> shown_;      // a card that stays after its great moment
    kit::Weak<kit::Control> lent_reels_; // a slot machine that stays for all cards of a choice
    std::vector<run::News> unread_;
};

} // namespace ui
