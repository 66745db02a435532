/*
 * Checks that the screens of a run show what the run itself holds; it only looks and never
 * presses. After each step find_fault collects all visible texts once, then compares them with the
 * figures of the run and with whatever the present moment offers. Each thing not found is added to
 * one message, which stays empty when all is well. Where texts would not do, the checks look for
 * controls by name or for card faces and icons.
 */
#include "hands/soak/habit.h"

#include "base/format.h"
#include "run/events/event_scenes.h"
#include "run/map/map_scenes.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/run_figures.h"
#include "run/run_session.h"
#include "run/shop/shop_scenes.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/card/card_face.h"
#include "ui/card/relic_icon.h"
#include "ui/game/run_screen.h"
#include "ui/run/road_view.h"

#include <algorithm>

namespace {

class RunShown : public Habit {
public:
    std::string find_fault(Seat& seat) override
    {
        ui::RunScreen* const screen = seat.game.run_screen();
        // Without a run, or while its battle is visible, there is nothing here to compare.
        if (!screen || (screen->battle() && screen->battle()->visible()))
            return {};
        const run::RunCore& run = screen->run().core();
        const run::Moment& now = screen->run().now();
        // The helpers below read seat_, texts_ and missing_, so all three are set anew before the
        // first of them is called.
        seat_ = &seat;
        texts_ = seat.texts();
        missing_.clear();
        if (has_bar(now))
            expect_figures(run);
        expect_offers(run, now);
        return missing_;
    }

private:
    /// Great moments take the whole screen.
    static bool has_bar(const run::Moment& now)
    {
        // PackOpen and MarkChoice are not in this list, so no bar is asked for there, though
        // expect_offers still looks for their cards and marks.
        return now.as<run::MapOpen>() || now.as<run::ShopOpen>() || now.as<run::EventOpen>() ||
               now.as<run::EventOffers>() || now.as<run::EventOver>() || now.as<run::RewardRow>() ||
               now.as<run::RelicChoice>() || now.as<run::SlotRolled>();
    }

    /// Told by their numbers: after a change of language a run keeps some words for a while.
    void expect_figures(const run::RunCore& run)
    {
        const run::RunFigures figures(run);
        expect(base::format("HP %d / %d", figures.current_hp(), figures.max_hp()));
        const std::string money = base::format("◎%d", run.state.money);
        // Only the end of a text has to match, so words may stand before the sum. The sign in
        // front keeps 150 from passing for 50.
        if (std::none_of(texts_.begin(), texts_.end(),
                         [&](const std::string& text) { return text.ends_with(money); }))
            miss("the money, " + money);
        const auto* const deck = dynamic_cast<const kit::Button*>(seat_->game.find("deck"));
        const std::string size = std::to_string(run.state.deck.size());
        // The space before the number keeps a deck of 112 from passing for one of 12.
        if (!deck || deck->text().find(" " + size) == std::string::npos)
            miss("the deck of " + size);

        // Relics that the figures do not know are left out, as no icon can be expected for them.
        const int relics = int(std::count_if(
            run.state.relic_ids.begin(), run.state.relic_ids.end(),
            [&](const std::string& id) { return figures.find_relic(id) != nullptr; }));
        int icons = 0;
        const kit::Control* const bar = seat_->game.find("relics");
        seat_->each_shown<ui::RelicIcon>(
            [&](const ui::RelicIcon& icon) { icons += bar && icon.is_inside(*bar) ? 1 : 0; });
        // What does not fit in the bar must be told as a number: 9 relics with 6 icons call for
        // "+3". Without a bar no icon counts, and all of them would have to be in that number.
        if (icons < relics)
            expect(base::format("+%d", relics - icons));
    }

    void expect_offers(const run::RunCore& run, const run::Moment& now)
    {
        if (now.as<run::MapOpen>()) {
            expect_road(run);
        } else if (now.as<run::ShopOpen>()) {
            // Only goods with a price are looked for, and only by that price. Since texts_ is a
            // set, two goods at the same price are content with one text.
            for (const run::Option& option : now.options)
                if (option.pick.act == run::Act::PICK && option.price > 0)
                    expect(base::format("◎%d", option.price));
        } else if (const auto* event = now.as<run::EventOpen>()) {
            for (const run::EventOpen::Choice& choice : event->choices)
                if (!choice.hidden)
                    expect(choice.text);
        } else if (const auto* pack = now.as<run::PackOpen>()) {
            for (const run::DeckEntry& entry : pack->cards)
                expect_card(entry.card_id);
        } else if (const auto* offers = now.as<run::EventOffers>()) {
            for (const run::Prize& prize : offers->offers)
                expect_prize(run, prize);
        } else if (const auto* choice = now.as<run::RelicChoice>()) {
            for (const std::string& id : choice->relics)
                expect_relic(run, id);
        } else if (const auto* marks = now.as<run::MarkChoice>()) {
            for (const std::string& id : marks->marks)
                expect_mark(run, id);
        } else if (now.as<run::RewardRow>()) {
            for (const run::Option& option : now.options) {
                // The name comes from the index that the option would pick, not from its place in
                // the list, which may hold other options too.
                const std::string pack = "pack" + std::to_string(option.pick.index);
                if (!seat_->game.find(pack))
                    miss(pack);
            }
        }
    }

    /// Each offer lies on the screen where it can be pressed.
    void expect_road(const run::RunCore& run)
    {
        const auto* const road = dynamic_cast<const ui::RoadView*>(seat_->game.find("road"));
        if (!road) {
            miss("the road");
            return;
        }
        // The centres of the offers are brought into canvas coordinates first, since the window is
        // measured in those. Only the centre has to lie inside.
        const kit::Rect window{0, 0, seat_->tree.size().x, seat_->tree.size().y};
        for (size_t i = 0; i < run.map.offers.size(); ++i)
            if (!window.contains(road->to_canvas()(road->offer_center(int(i)))))
                miss(base::format("offer %d of the road", int(i)));
    }

    // Prizes of any other kind are not looked for.
    void expect_prize(const run::RunCore& run, const run::Prize& prize)
    {
        if (prize.kind == run::PrizeKind::CARD)
            expect_card(prize.id);
        else if (prize.kind == run::PrizeKind::RELIC)
            expect_relic(run, prize.id);
        else if (prize.kind == run::PrizeKind::MARK)
            expect_mark(run, prize.id);
        else if (prize.kind == run::PrizeKind::MONEY)
            expect(base::format("◎%d", prize.amount));
    }
    // A run keeps the data of its first language; what looks a name up anew has the player's.
    void expect_relic(const run::RunCore& run, const std::string& id)
    {
        const battle::RelicDef* const now = ui::app().data->cards.relics().find(id);
        const std::string& name = run::RunFigures(run).find_relic(id)->relic_name;
        // Either name will do: the one in the player's present language or the one from the run's
        // own data. If neither is there, the message names the latter. The run must know the
        // relic, as its definition is used without asking.
        if (!now || !texts_.contains(now->relic_name))
            expect(name);
    }
    void expect_mark(const run::RunCore& run, const std::string& id)
    {
        // Takes the data as an argument, so the same lookup serves the player's language first and
        // the run's own after it.
        const auto name = [&id](const battle::BattleData& data) {
            return data.marks.get_def(data.marks.find(id)).name;
        };
        if (!texts_.contains(name(*ui::app().data)))
            expect(name(*run.data->battle));
    }
    void expect_card(const std::string& id)
    {
        bool shown = false;
        // Compares ids and not names, so the language does not matter here. Faces without a card
        // are passed over.
        seat_->each_shown<ui::CardFace>([&](const ui::CardFace& face) {
            shown |= face.info().card && face.info().card->id == id;
        });
        if (!shown)
            miss("card " + id);
    }
    void expect(const std::string& text)
    {
        // The seat's texts have gone through tr as well, so both sides are translated alike. The
        // whole text must match, not a part of it.
        if (!texts_.contains(tr(text)))
            miss("\"" + text + "\"");
    }
    void miss(const std::string& what)
    {
        // The first miss opens the sentence and later ones follow after commas, as in "the screen
        // does not show the road, card x".
        missing_ += (missing_.empty() ? "the screen does not show " : ", ") + what;
    }

    Seat* seat_ = nullptr;
    std::set<std::string> texts_;
    std::string missing_;
};

} // namespace

std::unique_ptr<Habit> watch_run_screens()
{
    return std::make_unique<RunShown>();
}
