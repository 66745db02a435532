/*
 * Plays everything that happens between runs on save slot 1 and audits each change the game writes
 * to disk. The act method picks a press by the kind of screen in front, and leaves screens it has
 * no plan for to the general pressing. After each step find_fault reads the save file again and,
 * if its bytes have changed, sets it against a second file holding the last audited state, then
 * makes the new save that state. Books does the reckoning, while the deeds counted on the way
 * decide when the habit is content. Since both sides of the comparison are files, a killed program
 * carries on from its last audit.
 */
#include "hands/soak/habit.h"

#include "base/files.h"
#include "base/format.h"
#include "profile/profile_data.h"
#include "profile/save_slots.h"
#include "ui/app.h"
#include "ui/home/character_select_view.h"
#include "ui/home/home_view.h"
#include "ui/home/save_select_view.h"
#include "ui/island/card_collection_view.h"

#include <array>
#include <nlohmann/json.hpp>

namespace {

/// What a player owns, and whether a change of it was paid for.
class Books {
public:
    using Profile = profile::PlayerProfile;

    explicit Books(std::shared_ptr<const profile::ProfileData> data) : data_(std::move(data)) {}

    /// What no player may ever have.
    std::string check(const Profile& now) const
    {
        // Free and used tickets together must equal the premium copies of a card: with 3 copies
        // and 1 ticket used, 2 must be left.
        for (const auto& [id, count] : now.premium_cards)
            if (now.ticket_count(id) + now.used_ticket_count(id) != count)
                return "tickets of " + id + " do not match its premium cards";
        // The other side of the same tickets: what is used up has to be the exact price of the
        // looks unlocked for that card.
        for (const auto& [id, count] : now.tickets_used)
            if (count != paid_for_looks(now, id))
                return "the looks of " + id + " have not cost what they should";
        // A uid of 0 is skipped, as it names no charm; any other must still be among the charms
        // owned.
        for (const auto& [character, uids] : now.equipped)
            for (const int uid : uids)
                if (uid != 0 && !now.get_charm(uid))
                    return character + " wears a charm that is gone";
        // Each deck is held against the whole collection by itself, so the same copies may serve
        // in several decks at once.
        for (const auto& [deck, cards] : now.deck_custom)
            for (const std::string& id : cards)
                if (std::count(cards.begin(), cards.end(), id) > now.card_count(id))
                    return deck + " holds more of " + id + " than there are";
        return {};
    }

    /// Money against all that came and went.
    std::string compare(const Profile& before, const Profile& now) const
    {
        // Starts from the old money and applies each difference between the two profiles. The sums
        // are done in 64 bits, so that count times price cannot overflow an int on the way.
        int64_t due = int64_t(before.shop_money);
        for (const std::string& id : ids(before.cards, now.cards)) {
            // A growth is paid for at the collection's price, a loss brings the sell value of the
            // card's rarity. As a loss is negative, subtracting it adds: from 5 copies to 3 at a
            // sell value of 10 gives -20, and due rises by 20. Only the net change per card is
            // seen.
            const int more = now.card_count(id) - before.card_count(id);
            due -= more > 0 ? int64_t(more) * data_->collection.price
                            : int64_t(more) *
                                  data_->collection.sell_value(data_->cards().get_card(id)->rarity);
        }
        // The growth in premium copies is charged at the same price per piece, on top of what the
        // loop above has charged.
        due -= int64_t(now.total_premium() - before.total_premium()) * data_->collection.price;
        // A charm whose uid is gone counts as sold. Its rarity has to come from the old profile,
        // since the new one no longer knows it.
        for (const charm::Charm& charm : before.charms)
            if (!now.get_charm(charm.uid))
                due += data_->rewards.sell_value(charm.rarity);
        // The step of next_uid is taken as the number of draws. From 7 to 9 means two draws to pay
        // for, and exactly two charms with uids unknown to the old profile must be there.
        const int drawn = now.next_uid - before.next_uid;
        due -= int64_t(drawn) * data_->rewards.gacha_cost;
        const auto is_new = [&](const charm::Charm& charm) { return !before.get_charm(charm.uid); };
        if (std::count_if(now.charms.begin(), now.charms.end(), is_new) != drawn)
            return "a charm was drawn and did not arrive";
        // An empty text means that the money agrees to the last coin.
        return due == now.shop_money
                   ? ""
                   : base::format("there should be %d in money, not %d", due, now.shop_money);
    }

private:
    // Joins the card ids of both sides, so that a card bought for the first time and one sold to
    // the last copy are both reckoned, each once.
    static std::set<std::string> ids(const profile::Counts& one, const profile::Counts& other)
    {
        std::set<std::string> all;
        for (const profile::Counts* counts : {&one, &other})
            for (const auto& [id, count] : *counts)
                all.insert(id);
        return all;
    }
    // Adds up the ticket price of each look unlocked for the card, over the three kinds. Bonus
    // items and ids that the data does not know add nothing.
    int paid_for_looks(const Profile& now, const std::string& card) const
    {
        using collection::CardCustom;
        int paid = 0;
        for (const CardCustom::Kind kind :
             {CardCustom::Kind::INK, CardCustom::Kind::FRAME, CardCustom::Kind::PLAY_FX})
            for (const std::string& id : CardCustom::unlocks(now, card, kind))
                if (const CardCustom::Item* item = data_->custom.find(kind, id);
                    item && !item->is_bonus())
                    paid += item->ticket;
        return paid;
    }

    std::shared_ptr<const profile::ProfileData> data_;
};

class IslandHabit : public Habit {
public:
    // Passing data_ on here works only because data_ is declared before books_: members are built
    // in the order of their declaration.
    IslandHabit() : books_(data_)
    {
        // Books on the disk mean that an earlier process has already played here. Its save and
        // books must both stay as they are, or the changes made just before it ended would go
        // unaudited.
        if (base::read_file(BOOKS))
            return;
        profile::PlayerProfile rich(data_->charms, SAVE);
        rich.add_shop_money(400'000);
        for (const battle::CardDef* card : data_->cards().cards())
            if (card->is_obtainable())
                rich.add_premium(card->id, 2);
        rich.tutorials_done = {"battle_basics"};
        rich.save();
        // The books begin as an exact copy of the fresh save, so the first comparison finds
        // nothing due. They are written last: a process killed before this line leaves no books,
        // and the next one sets everything up anew.
        base::write_file(BOOKS, *base::read_file(SAVE));
    }

    bool act(Seat& seat) override
    {
        const kit::Control* const screen = seat.game.screen();
        if (dynamic_cast<const ui::SaveSelectView*>(screen)) {
            seat.hands.pause(1); // who still hurries on from the title opens nothing
            return seat.press("slot1");
        }
        if (dynamic_cast<const ui::HomeView*>(screen)) {
            const char* const ways[] = {"btn_shop", "btn_card_custom", "btn_sortie", "charms"};
            return seat.press(ways[seat.random.range(0, int(std::size(ways)) - 1)]);
        }
        // The rest of the time this falls through to the return of false below, so that other
        // things on this screen are pressed as well.
        if (dynamic_cast<const ui::CardCollectionView*>(screen) && seat.random.chance(60))
            return seat.press(seat.random.chance(30) ? "duplicates" : "sell");
        if (!dynamic_cast<const ui::CharacterSelectView*>(screen))
            return false;
        // Everything but setting out.
        for (int tries = 0; tries < 50; ++tries) {
            // Tries random points until one can be clicked. The pointer has to move first, because
            // both the cursor and the control under it are read from where it then stands. A point
            // counts only if the cursor is a hand and the control does not belong to the button
            // that starts a run.
            seat.hands.move({float(seat.random.range(0, int(seat.tree.size().x))),
                             float(seat.random.range(0, int(seat.tree.size().y)))});
            const kit::Control* const under = seat.tree.under(seat.tree.pointer());
            if (seat.tree.cursor() != kit::Cursor::HAND || !under ||
                under->is_inside(*screen->find("sortie")))
                continue;
            seat.hands.click(seat.tree.pointer());
            seat.hands.pause(.3);
            return true;
        }
        seat.hands.key(kit::Key::ESCAPE); // a card that is read covers everything
        return true;
    }

    std::string find_fault(Seat&) override
    {
        // Works from the file and not from the running game, so it audits what would survive a
        // kill. Equal bytes end the step early; last_ starts empty, so a new process audits the
        // save it finds at least once.
        const std::optional<std::string> saved = base::read_file(SAVE);
        if (!saved || *saved == last_)
            return {};
        last_ = *saved;
        const profile::PlayerProfile now = read(SAVE);
        profile::PlayerProfile before = read(BOOKS);
        // Deeds have to be counted while the old books are still at hand, before they are
        // overwritten below.
        count_deeds(before, now);
        before.play_usec = now.play_usec; // time alone leads nowhere
        changes_ += before.to_json() != now.to_json();
        // The profile is first checked by itself; the money is compared only if that finds
        // nothing.
        std::string fault = books_.check(now);
        if (fault.empty())
            fault = books_.compare(before, now);
        // The books move on even after a fault, so one wrong sum is told once and does not spoil
        // each later comparison.
        base::write_file(BOOKS, *saved);
        return fault;
    }

    std::string progress(Seat&) override
    {
        std::string all = base::format(" %d changes, deeds", changes_);
        for (const int deeds : deeds_)
            all += base::format(" %d", deeds);
        return all;
    }
    bool content() const override
    {
        // Each kind of deed must have been seen three times by this process; the counts are not
        // saved and start again at zero.
        return std::all_of(deeds_.begin(), deeds_.end(), [](int deeds) { return deeds >= 3; });
    }

private:
    // DEEDS stands last and so equals the number of deeds before it, which sizes the array of
    // counts.
    enum Deed { PRINTED, SOLD_CARDS, DRAWN, SOLD_CHARMS, DRESSED, EQUIPPED, DEEDS };

    // The file must exist and parse, as both results are used without asking.
    profile::PlayerProfile read(const std::string& path) const
    {
        return profile::PlayerProfile::from_json(data_->charms, path,
                                                 *base::parse(*base::read_file(path)));
    }
    // Each deed rises by at most one per audited save: 10 cards becoming 13 is one printing, not
    // three. One save may count for several deeds.
    void count_deeds(const profile::PlayerProfile& before, const profile::PlayerProfile& now)
    {
        const int cards = now.total_cards() - before.total_cards();
        deeds_[PRINTED] += cards > 0;
        deeds_[SOLD_CARDS] += cards < 0;
        deeds_[DRAWN] += now.next_uid > before.next_uid;
        deeds_[SOLD_CHARMS] += now.charm_count() < before.charm_count();
        deeds_[DRESSED] += now.tickets_used != before.tickets_used;
        deeds_[EQUIPPED] +=
            now.equipped != before.equipped || now.deck_custom != before.deck_custom;
    }

    // The order of these members matters: BOOKS is built from SAVE, and books_ from data_.
    const std::string SAVE = profile::SaveSlots::profile_path(1);
    const std::string BOOKS = SAVE + ".books";
    std::shared_ptr<const profile::ProfileData> data_ =
        profile::ProfileData::load(run::RunData::load(ui::app().data));
    Books books_;
    std::string last_;
    std::array<int, DEEDS> deeds_{};
    int changes_ = 0; // of whatever is saved: a choice is a step on, too
};

} // namespace

std::unique_ptr<Habit> live_on_island()
{
    return std::make_unique<IslandHabit>();
}
