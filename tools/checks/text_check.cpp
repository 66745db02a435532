/*
 * Compares what the rules' texts tell with what their effects do, and the Japanese texts with
 * their English. TextCheck runs over cards, relics and characters, bundles each text with its
 * effects into a Rule, and tests its wording for timing, target and aim and its numbers in both
 * directions. Then it goes over the messages, whose keys are the Japanese texts, and compares
 * blanks, tags and keywords. Findings go to the tell callback one at a time, and the checks go on
 * after one.
 */
#include "checks/text_check.h"

#include "base/format.h"
#include "base/pattern.h"
#include "base/text.h"

#include <algorithm>
#include <cstdlib>
#include <nlohmann/json.hpp>
#include <set>
#include <vector>

namespace checks {

namespace {

using Tell = std::function<void(const std::string& where, const std::string& what)>;

class TextCheck {
public:
    TextCheck(const std::map<std::string, Json>& files, const Json& messages, Tell tell)
        : files_(files), messages_(messages), tell_(std::move(tell))
    {
    }

    void run()
    {
        for (const Json& card : file("cards.json")) {
            check_versions(card, card, get_text(card, "id"));
            // An upgrade is checked with the card as owner, because type and target_mode are read
            // from the owner.
            for (const Json& upgrade : get_list(card, "unlocks"))
                check_versions(card, upgrade, get_text(card, "id") + " later");
        }
        for (const Json& relic : file("relics.json"))
            if (!get_list(relic, "effects").empty())
                check({get_text(relic, "id"), get_text(relic, "text"), get_list(relic, "effects"),
                       true},
                      relic);
        for (const Json& character : file("characters.json"))
            for (const Json& special : get_list(character, "specials"))
                for (const Json& level : get_list(special, "levels"))
                    check({get_text(special, "id"), get_text(level, "text"),
                           get_list(level, "effects"), true},
                          character);
        for (const auto& [japanese, english] : messages_.items())
            check_translation(japanese, as_text(english));
    }

private:
    struct Rule {
        std::string where;
        std::string text;
        const Json& effects;
        bool whole; // the effects are all that the text tells of
    };
    /// A name of the rules and what the text must say for it: one of the words between the bars.
    struct Wording {
        std::string_view name;
        std::string_view words;
    };

    // A name without a row passes unchecked, as on_cast does: the text of a spell need not say
    // when it acts.
    static constexpr Wording TIMINGS[] = {
        {"on_summon", "登場時"},
        {"on_death", "倒れたとき"},
        {"on_turn_start", "ターン開始時"},
        {"on_turn_end", "ターン終了時"},
        {"on_attack", "攻撃時"},
        {"on_countdown", "数え終えたとき"},
        {"on_exiled", "消滅したとき"},
        {"on_damaged", "ダメージを受けたとき"},
        {"on_weapon_used", "武器を使ったとき"},
        {"on_attack_kill", "攻撃で敵を倒したとき"},
        {"on_convert", "このカードを変換したとき"},
        {"on_opponent_summon", "相手がモンスターを使ったとき"},
    };
    static constexpr Wording TARGETS[] = {
        {"front_enemy", "正面の敵か本体|正面の敵を|正面の敵の|正面の前衛を|正面の前衛の"},
        {"front_3", "正面とその両隣の敵|正面とその両隣の前衛"},
        {"blast", "正面とその両隣の前衛"},
        {"front_3_standby", "正面とその両隣の敵に、後衛まで"},
        {"enemy_front", "前衛|敵のマスすべて"},
        {"enemy_standby", "敵の後衛"},
        {"all_enemies", "敵すべて|ランダムな敵"},
        {"enemy_hero", "敵本体|敵のマス|敵の後衛のマス"},
        {"self_hero", "本体"},
        {"all_allies", "味方すべて"},
        {"ally_monsters", "味方モンスターすべて"},
        {"other_ally_monsters", "ほかの味方モンスター"},
        {"random_enemy", "ランダムな敵"},
        {"random_ally", "ランダムな味方"},
        {"random_enemy_or_hero", "ランダムな敵か敵本体"},
        {"area_3x3", "まわり8マス"},
    };
    static constexpr Wording AIMS[] = {
        {"enemy_any", "敵1体か敵本体"},        {"enemy_unit", "敵1体"},
        {"enemy_monster", "敵モンスター1体"},  {"ally_unit", "味方1体"},
        {"ally_monster", "味方モンスター1体"}, {"ally_bomb", "味方の爆弾1つ"},
    };

    const Json& file(const std::string& name) const
    {
        // A file that was not given reads as an empty list, so its loop does nothing. Static,
        // since a reference to it is returned.
        static const Json NONE = Json::array();
        const auto found = files_.find(name);
        return found == files_.end() ? NONE : found->second;
    }

    void check_versions(const Json& card, const Json& version, const std::string& where)
    {
        // With modes the main text also tells of choices whose effects are listed elsewhere, so
        // whole is false and numbers and aim are not held against the version's own effects.
        check({where, get_text(version, "text"), get_list(version, "effects"),
               get_list(version, "modes").empty()},
              card);
        // The empty object as owner has no type, which leaves out the timings and the aim; targets
        // and numbers are still checked.
        check({where + ", evolved", get_text(version, "evolve_text"),
               get_list(version, "evolve_effects"), true},
              Json::object());
        check({where + ", super-evolved", get_text(version, "sp_evolve_text"),
               get_list(version, "sp_evolve_effects"), true},
              Json::object());
        for (const Json& mode : get_list(version, "modes"))
            check({where, get_text(mode, "text"), get_list(mode, "effects"), true}, Json::object());
    }

    void check(const Rule& rule, const Json& owner)
    {
        if (rule.text.empty())
            return;
        check_numbers(rule);
        const bool is_card = owner.contains("type");
        for (const Json& effect : rule.effects)
            if (is_card)
                expect(TIMINGS, get_text(effect, "trigger"), rule);
        for_each_effect(rule.effects, [&](const Json& effect) {
            const std::string action = get_text(effect, "action");
            // Dice and coins act through their outcomes, which for_each_effect visits on their
            // own.
            if (action != "dice_roll" && action != "coin_toss" && action != "fx")
                expect(TARGETS, get_text(effect, "target"), rule);
        });
        if (is_card && rule.whole)
            expect(AIMS, get_text(owner, "target_mode"), rule);
    }

    template <size_t N>
    void expect(const Wording (&table)[N], const std::string& name, const Rule& rule)
    {
        for (const Wording& wording : table) {
            if (wording.name != name)
                continue;
            const std::vector<std::string> words = split(wording.words, "|");
            // One of the alternatives is enough: all_enemies passes with either 敵すべて or ランダムな敵.
            if (std::none_of(words.begin(), words.end(), [&](const std::string& word) {
                    return rule.text.find(word) != std::string::npos;
                }))
                tell_(rule.where, name + " reads otherwise in \"" + rule.text + "\"");
        }
    }

    void check_numbers(const Rule& rule)
    {
        // allowed is what the text may say, needed what it has to say. With one effect of value 6
        // and hp_percent 50, allowed is 0, 1, 6 and 50 and needed is 6; a text with 5 instead is
        // reported twice, for the 5 and for the missing 6.
        std::set<int> allowed = {0, 1, int(rule.effects.size())};
        std::set<int> needed;
        bool any = false;
        for_each_effect(rule.effects, [&](const Json& effect) {
            const Json& params = get_object(effect, "params");
            any = any || params.contains("faces"); // "the number rolled" stands for all of them
            for (const auto& [key, value] : params.items())
                if (value.is_number_integer()) {
                    // Texts are read without signs, so a value of -2 is told as 2. It is not
                    // needed, as only values above 1 are.
                    allowed.insert(std::abs(value.get<int>()));
                    if (value > 1 && key != "hp_percent")
                        needed.insert(value.get<int>());
                }
            // Bounds are allowed but not needed: a text may leave them out of its figures.
            for (const char* limits : {"condition", "filter", "limit"})
                for (const Json& value : get_object(effect, limits))
                    if (value.is_number_integer())
                        allowed.insert(value.get<int>());
        });
        const std::set<int> told = numbers(rule.text);
        if (!any && rule.whole) {
            for (const int number : told)
                if (!allowed.contains(number))
                    tell_(rule.where, format("no effect has the %d of \"%s\"", number, rule.text));
            for (const int number : needed)
                if (!told.contains(number))
                    tell_(rule.where, format("its %d is not told in \"%s\"", number, rule.text));
        }
        // The Japanese text is the key of its English. This comparison also runs for texts with
        // faces or modes, which the block above skips.
        std::set<int> english = numbers(replace_all(get_text(messages_, rule.text), "twice", "2"));
        std::set<int> japanese = told;
        english.erase(1); // "a card", "one card"
        japanese.erase(1);
        if (messages_.contains(rule.text) && english != japanese)
            tell_(rule.where, "other numbers in the English of \"" + rule.text + "\"");
    }

    /// Also those that dice, coins and granted effects set off.
    void for_each_effect(const Json& effects, const std::function<void(const Json&)>& visit)
    {
        for (const Json& effect : effects) {
            visit(effect);
            const Json& params = get_object(effect, "params");
            std::vector<const Json*> outcomes = {&get_object(params, "heads"),
                                                 &get_object(params, "tails")};
            for (const Json& face : get_list(params, "faces"))
                outcomes.push_back(&face);
            for (const Json* outcome : outcomes)
                for_each_effect(get_list(*outcome, "effects"), visit);
            // A granted effect is a single object, so it is wrapped in a list to recurse. That
            // list is a passing copy: visit must not keep a reference to what it is given.
            if (const Json& granted = get_object(params, "effect"); !granted.empty())
                for_each_effect(Json::array({granted}), visit);
        }
    }

    std::set<int> numbers(const std::string& text) const
    {
        // Digits that are no amounts go first: in "{card:c_1003} 2枚" only the 2 is left.
        static const Pattern NAMED("\\{card:\\w+\\}|8マス|8 cells|\\d+枚目");
        std::set<int> found;
        for (const std::string& number :
             all(DIGITS, NAMED.replace(text, [](const auto&) { return std::string(); })))
            found.insert(std::atoi(number.c_str()));
        return found;
    }

    // A multiset keeps repeats but not order, so a translation may move its blanks around but not
    // drop one of two.
    static std::multiset<std::string> all(const Pattern& pattern, const std::string& text)
    {
        std::multiset<std::string> found;
        for (size_t at = 0; const auto match = pattern.find(text, at);) {
            found.emplace((*match)[0]);
            // The match is a view into text, so its address gives its position. In a12b3 the
            // search goes on at 3 after finding 12. The step of at least 1 gets past an empty
            // match, which would otherwise be found forever.
            at = size_t((*match)[0].data() - text.data()) + std::max<size_t>(1, (*match)[0].size());
        }
        return found;
    }

    void check_translation(const std::string& japanese, const std::string& english)
    {
        // A card's placeholder needs a pattern of its own, since its colon keeps it out of the
        // blanks.
        static const struct {
            const char* what;
            Pattern pattern;
        } KEPT[] = {
            {"blanks", Pattern("%[-+]?\\d*[ds%]|\\{\\w+\\}")},
            {"tags", Pattern("\\[/?[a-z]+(?:=[^\\]]*)?\\]")},
            {"cards", Pattern("\\{card:\\w+\\}")},
        };
        if (japanese.find("(?") != std::string::npos)
            return; // a pattern for the timings
        for (const auto& kept : KEPT)
            if (all(kept.pattern, japanese) != all(kept.pattern, english))
                tell_("en.json", format("other %s in \"%s\"", kept.what, english));
        // Keyword names are translated, so only their number can be compared. Those with a brace
        // inside are not matched.
        static const Pattern MARKS("《[^》{]*》");
        if (all(MARKS, japanese).size() != all(MARKS, english).size())
            tell_("en.json", format("other keywords in \"%s\"", english));
    }

    inline static const Pattern DIGITS{"\\d+"};

    // References are enough, as the checker lives for one statement in check_texts.
    const std::map<std::string, Json>& files_;
    const Json& messages_;
    Tell tell_;
};

} // namespace

void check_texts(const Files& files, const Json& messages, const Tell& tell)
{
    TextCheck(files, messages, tell).run();
}

} // namespace checks
