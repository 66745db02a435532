#pragma once

#include "battle/state/setup.h"
#include "run/map/map_config.h"
#include "ui/battle/battle_screen.h"

namespace workshop {

/// A battle for trying things out. It begins anew whenever it is over.
class SandboxBattle : public kit::Control {
public:
    static constexpr const char* CHARACTER = "ch_0001";
    static constexpr int FULL_AP = 20;

    struct Options {
        std::string label;
        run::EnemyScale scale{};         // of the hero and the units alike
        std::vector<std::string> hand{}; // in place of a drawn one
        std::string crowd{};             // this card on every cell of the enemy
    };
    kit::Signal<> restarted;
    kit::Signal<std::string> told; // how a change of the battle went, in words

    explicit SandboxBattle(Options options);

    void restart();
    /// The same for a button, which does nothing while events play.
    void begin_anew();
    /// These change nothing while events play or no battle runs.
    void add_to_hand(const battle::CardDef& card);
    void summon(const battle::CardDef& card, int column);
    void fill_ap();
    void end_turn();

    /// Whom an effect strikes when it is only looked at.
    enum class Aim { ONE, FRONT, ALL, HERO };
    /// Shows what a card's effect looks like; nothing happens to anyone.
    bool show_effect(const battle::CardDef& card, const battle::EffectDetails& effect, Aim aim);

    ui::BattleScreen& screen() { return screen_; }

protected:
    void build() override { restart(); }

private:
    bool is_ready();
    bool play(std::span<const battle::Event> events);
    kit::Task<> show_events(ui::EventBatch batch);
    kit::Task<> show_hits(std::string style, std::vector<kit::Vec2> points, double delay);
    std::vector<kit::Vec2> points_of(Aim aim) const;

    Options options_;
    ui::BattleScreen& screen_;
};

} // namespace workshop
