/*
 * Keeps the state of a run between visits and plays one visit at a time on a RunScreen. While the
 * screen exists its core holds the current state; leave() brings that back into state_.
 */
#include "workshop/run_stand.h"

#include "ui/app.h"

#include <algorithm>

namespace workshop {

using namespace ui;

RunStand::RunStand()
{
    fill();
    begin_run("ch_0001");
}

void RunStand::begin_run(const std::string& character_id)
{
    // Any visit has to end first, or a later leave() would write its old state over the new run.
    leave();
    const battle::CardDatabase& cards = app().data->cards;
    const std::string id = character_id.empty() ? state_.character_id : character_id;
    std::vector<std::string> deck;
    if (const battle::Character* hero = cards.characters().find(id))
        if (const battle::StarterDeck* starter = hero->starter_deck(""))
            for (const battle::CardId card : starter->cards)
                deck.push_back(cards.card(card)->id);
    state_ = run::RunState::create(cards, id, deck);
}

void RunStand::visit(std::shared_ptr<const run::RunData> data, run::RunSession::Part part)
{
    leave();
    screen_ = add<RunScreen>(run::RunSession::rehearse(std::move(data), state_, std::move(part)));
    screen_->fill();
    screen_->finished.connect(this, [this] {
        // Leaving comes before the signal, so listeners already find the visit over and its gains
        // kept.
        leave();
        left.emit();
    });
}

void RunStand::leave()
{
    if (!screen_)
        return;
    // Copied before the screen that holds it is freed.
    state_ = screen_->run().core().state;
    screen_->free();
    screen_ = {};
}

const run::RunCore* RunStand::core() const
{
    return screen_ ? &screen_->run().core() : nullptr;
}

const run::Moment* RunStand::now() const
{
    return screen_ ? &screen_->run().now() : nullptr;
}

const run::RunState& RunStand::state() const
{
    return screen_ ? screen_->run().core().state : state_;
}

} // namespace workshop
