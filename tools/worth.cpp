/*
 * Measures what a subject is worth by pairs of fights, one with it and one without, alike in
 * enemy, hero and seed, so that the subject makes the difference. Trial picks the enemies once,
 * then plays the pairs and hands the differences to Change for a mean and an error. Within a fight
 * the order matters: the run is gathered, its deck or relics are altered, and only then is the
 * battle set up from it. Subjects and Trial borrow from the loaded data, which has to outlive
 * them, and the threads share one const Trial.
 */
#include "base/contains.h"
#include "base/format.h"
#include "players/beginner.h"
#include "players/better_player.h"
#include "players/options.h"
#include "players/run_so_far.h"
#include "players/side_by_side.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstring>

using namespace battle;
using namespace players;

namespace {

constexpr const char* USAGE = R"(
What a card, a relic or a mark is worth in the hands of a beginner and of a better player: the same
battles of floors 2 and 3 with it and without it.

    worth [--battles N] [--threads N] [--late] [ID…]      all that can be had, without an id

Five copies of a card take the place of five plain ones, a mark goes on five cards that can carry
it, a relic is held. Told are the battles won more of 100, and the HP saved in each. The latter is
sure to within twice the number behind it. What helps on the road alone shows nothing here:
`run_sim --relics ID` plays whole runs with it.
With --late the better player meets the last bosses and the gods alone, and a lost battle counts as
HP below 0: a fourth of what the enemy had left. `run_sim --thinker` reads that table.
)";

constexpr int COPIES = 5;
constexpr const char* PLAIN_CARD = "c_0002";

/// One of them is set.
struct Subject {
    const CardDef* card = nullptr;
    const RelicDef* relic = nullptr;
    const MarkDef* mark = nullptr;

    // The mark is read without a test once card and relic are null, so a Subject with nothing set
    // must not get here.
    const std::string& id() const { return card ? card->id : relic ? relic->id : mark->id; }
    const std::string& name() const
    {
        return card ? card->card_name : relic ? relic->relic_name : mark->name;
    }
    // A card of class 0 is open to any hero, other cards only to the hero of their class. A mark
    // counts as fit for everybody.
    bool suits(const Character& hero) const
    {
        return card    ? card->class_id == 0 || card->class_id == hero.class_id
               : relic ? relic->for_classes({0, hero.class_id})
                       : true;
    }
};

// Cards come first, then relics, then marks, whatever the order of the ids. An id that matches
// nothing is dropped silently, so the list can come back empty.
std::vector<Subject> find_subjects(const BattleData& data, const std::vector<std::string>& ids)
{
    std::vector<Subject> subjects;
    const auto add = [&](const std::string& id, const Subject& subject) {
        if (ids.empty() || base::contains(ids, id))
            subjects.push_back(subject);
    };
    for (const CardDef* card : data.cards.cards())
        if (card->is_obtainable())
            add(card->id, {.card = card});
    for (const RelicDef* relic : data.cards.relics().all())
        add(relic->id, {.relic = relic});
    for (const MarkDef& mark : data.marks.all_defs())
        add(mark.id, {.mark = &mark});
    return subjects;
}

// Changes the run in place, before the battle is made from it. A card needs a deck of at least
// COPIES entries.
void give(RunSoFar& run, const Subject& subject, bool with_it, const BattleData& data)
{
    int left = COPIES;
    if (subject.relic) {
        // Taken out in both cases: the gathered run may hold it already, which would spoil the
        // fight without it or give it twice in the other.
        std::erase(run.relics, subject.relic);
        if (with_it)
            run.relics.push_back(subject.relic);
    } else if (subject.card) {
        // Overwrites the end of the deck, so its size stays the same in both fights. With 20
        // cards, left runs from 5 to 1 and the places 15 to 19 are replaced.
        for (; left > 0; --left)
            run.deck[run.deck.size() - size_t(left)] = {with_it ? subject.card->id : PLAIN_CARD};
    } else if (with_it) {
        // Goes from the back and passes over cards that cannot take the mark beside the abilities
        // they have. Fewer than five get it if the deck runs out first.
        for (auto entry = run.deck.rbegin(); entry != run.deck.rend() && left > 0; ++entry) {
            if (!data.marks.can_attach(data.cards.get_card(entry->card_id), entry->abilities,
                                       subject.mark->mark))
                continue;
            entry->abilities.push_back(data.marks.usual(subject.mark->mark));
            --left;
        }
    }
}

/// What it changed: a mean of many battles, and how sure it is.
class Change {
public:
    void add(double value)
    {
        ++count_;
        sum_ += value;
        squares_ += value * value;
    }
    // Needs at least one value added, as does error().
    double mean() const { return sum_ / count_; }
    // Standard error of the mean: the root of the variance over the count. After 100 and 0 the
    // mean is 50, the variance 5000 - 2500 = 2500, and the error the root of 2500 / 2, about 35.4.
    double error() const { return std::sqrt((squares_ / count_ - mean() * mean()) / count_); }

private:
    double count_ = 0, sum_ = 0, squares_ = 0;
};

class Trial {
public:
    Trial(const run::RunData& data, bool late) : data_(data), late_(late)
    {
        for (const EnemyDef* enemy : data.battle->cards.enemies().all())
            if (const int floor = floor_of(*enemy);
                late ? floor >= 3 && enemy->reward_tier == RewardTier::BOSS
                     : floor == 2 || floor == 3)
                enemies_.push_back(grown_enemy(data, *enemy));
    }

    template <class Player> std::string play(const Subject& subject, int battles) const
    {
        std::vector<const Character*> heroes;
        for (const Character* hero : data_.battle->cards.characters().all())
            if (subject.suits(*hero))
                heroes.push_back(hero);
        Change won, saved;
        // Without a hero who can have the subject no battle is played, which also keeps the
        // remainder below from dividing by 0.
        for (int n = 0; n < battles && !heroes.empty(); ++n) {
            const auto& enemy = enemies_[size_t(n) % enemies_.size()];
            // The hero changes only after a full round of enemies, so that the pairings get mixed.
            // With 3 enemies and 2 heroes, battles 0 to 2 go to the first hero, 3 to 5 to the
            // second, and 6 to the first again.
            const Character& hero = *heroes[size_t(n) / enemies_.size() % heroes.size()];
            // The seed hangs on n alone: both fights of a pair start from the same one, and so do
            // the battles of the same number for other subjects and the other player.
            const End with = fight<Player>(subject, true, enemy, hero, uint32_t(7919 * n + 17));
            const End without = fight<Player>(subject, false, enemy, hero, uint32_t(7919 * n + 17));
            // Gives 100, 0 or -100, so the mean reads as battles won more of 100.
            won.add(100 * (int(with.won) - int(without.won)));
            saved.add(with.hp - without.hp);
        }
        return heroes.empty()
                   ? "nobody can have it"
                   : format("%+5.1f won %+5.1f HP (%.1f)", won.mean(), saved.mean(), saved.error());
    }

private:
    struct End {
        bool won;
        int hp;
    };
    template <class Player>
    End fight(const Subject& subject, bool with_it, const std::shared_ptr<const EnemyDef>& enemy,
              const Character& hero, uint32_t seed) const
    {
        RunSoFar run = RunSoFar::gather(*data_.battle, *enemy, seed, &hero);
        give(run, subject, with_it, *data_.battle);
        const auto battle = BattleSession::create(run.setup_against(enemy, data_.battle, seed));
        Player player;
        while (!battle->is_finished())
            player.play_turn(*battle);
        const bool won = battle->result()->winner == Side::PLAYER;
        // HP is floored at 0 except for a late battle that was lost. There an enemy with 40 left
        // gives -10, so that a narrow defeat still counts for more than a clear one.
        return {won, won || !late_ ? std::max(0, battle->state().player_hero.hp)
                                   : -enemy_hp_left(*battle) / 4};
    }

    const run::RunData& data_;
    bool late_;
    std::vector<std::shared_ptr<const EnemyDef>> enemies_;
};

} // namespace

int main(int count, char** arguments)
{
    int battles = 400, threads = 2;
    bool late = false;
    std::vector<std::string> ids;
    read_options(count, arguments, USAGE,
                 {{"--battles", &battles}, {"--threads", &threads}, {"--late", &late}, {"", &ids}});

    const std::shared_ptr<const run::RunData> data = run::RunData::load(BattleData::load());
    const std::vector<Subject> subjects = find_subjects(*data->battle, ids);
    std::printf("%-14s %-25s better player\n", "", "beginner");
    const Trial trial(*data, late);
    side_by_side(int(subjects.size()), threads, [&](int i) {
        const Subject& subject = subjects[size_t(i)];
        // Stays blank with --late, but the column is printed all the same.
        const std::string beginner = late ? "" : trial.play<Beginner>(subject, battles);
        const std::string better = trial.play<BetterPlayer>(subject, battles);
        // The row goes out in one call after both players are done, and is flushed so that it
        // shows during a long run.
        std::printf("%-14s %-25s %-25s %s\n", subject.id().c_str(), beginner.c_str(),
                    better.c_str(), subject.name().c_str());
        std::fflush(stdout);
    });
    // The exit code is 1 if no subject was found, as with a mistyped id.
    return subjects.empty();
}
