/*
 * Loads the marks a card can carry and works out what a list of them does to its stats, rarity,
 * keywords and texts. A MarkId is an index into the table that read() rebuilds, with the marks
 * from the data first and the hidden ones behind them, so ids are not to be kept across a read.
 * Marks travel as text through parse() and text_of(). Whether a card may take another mark is
 * settled by is_full() for the room left and fits() for the card and the groups it already holds.
 */
#include "battle/data/ability_defs.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/log.h"
#include "base/number.h"
#include "base/text.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <charconv>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

// Stands between id and amount in a mark's text, as in "up_atk@3". Text without it means the usual
// amount.
constexpr char VALUE_SEP = '@';

/// Marks that record what chests, events and packs did to a card. They count, but nobody sees them
/// listed.
struct HiddenMark {
    const char* id;
    MarkStat stat;
    const char* name;
    const char* text;
    MarkId AbilityDefs::Hidden::*place;
};

// Each row is its own group, named like its id, so hidden marks never compete with one another.
// COST amounts are reductions: a positive one makes the card cheaper.
constexpr HiddenMark HIDDEN_DEFS[] = {
    {"chest_hp", MarkStat::HP, "HP+1", "宝箱でHPが1上がった", &AbilityDefs::Hidden::chest_hp},
    {"chest_atk", MarkStat::ATK, "ATK+1", "宝箱でATKが1上がった", &AbilityDefs::Hidden::chest_atk},
    {"chest_cost", MarkStat::COST, "コスト-1", "宝箱でコストが1下がった",
     &AbilityDefs::Hidden::chest_cost},
    {"up_atk", MarkStat::ATK, "ATK+1", "強化でATKが上がった", &AbilityDefs::Hidden::up_atk},
    {"up_hp", MarkStat::HP, "HP+1", "強化でHPが上がった", &AbilityDefs::Hidden::up_hp},
    {"up_cost", MarkStat::COST, "コスト-1", "強化でコストが変わった",
     &AbilityDefs::Hidden::up_cost},
    {"rarity_up", MarkStat::RARITY_UP, "レアリティ+1", "強化でレアリティが上がった",
     &AbilityDefs::Hidden::rarity_up},
    {"fused", MarkStat::NONE, "合成", "合成したカード", &AbilityDefs::Hidden::fused},
    {"one_shot", MarkStat::COST, "一回だけ！", "コスト半分。使うと、その戦闘のあとデッキから消える",
     &AbilityDefs::Hidden::one_shot},
};

struct RenamedId {
    std::string_view old_id;
    std::string_view id;
};

// An id on the left is looked up under the one on the right, so older text still finds its mark;
// text_of() then writes the newer id.
constexpr RenamedId RENAMED_IDS[] = {{"healthy", "effect_resist"}};

/// A card that moves itself would be gone, or back twice, if these ran again.
constexpr Action REPLAY_ONCE_ACTIONS[] = {Action::RETURN_TO_DECK, Action::RETURN_TO_HAND,
                                          Action::RETURN_NEXT_TURN, Action::EXILE_SELF};

// Any other word gives NONE. read_mark() relies on this when it passes a group name that is no
// stat.
MarkStat read_stat(std::string_view word)
{
    return word == "atk"         ? MarkStat::ATK
           : word == "hp"        ? MarkStat::HP
           : word == "cost"      ? MarkStat::COST
           : word == "rarity_up" ? MarkStat::RARITY_UP
                                 : MarkStat::NONE;
}

} // namespace

AbilityDefs::AbilityDefs(const Keywords& keywords) : keywords_(keywords)
{
    // An empty object still adds the hidden marks and default limits, so the ids in hidden_ can be
    // used before any data is read.
    read(Json::object());
}

void AbilityDefs::read(const Json& file)
{
    defs_.clear();
    groups_.clear();
    max_per_card_ = get_int(file, "max_per_card", 3);
    max_curses_per_card_ = get_int(file, "max_curses_per_card", 2);
    fused_hp_cost_ = std::max(0, get_int(file, "fused_hp_cost", 1));

    for (const Json& record : get_list(file, "abilities")) {
        MarkDef def = read_mark(record);
        // The hidden marks join the table only after this loop, so find() cannot see a clash with
        // their ids yet and they are compared by hand.
        const bool is_hidden =
            std::any_of(std::begin(HIDDEN_DEFS), std::end(HIDDEN_DEFS),
                        [&](const HiddenMark& hidden) { return def.id == hidden.id; });
        // A refused record is logged and skipped while the rest still load. Of two records with
        // one id, the first stays.
        if (def.id.empty() || def.group.empty() || def.applies == 0 || is_hidden ||
            find(def.id) != MarkId::NONE)
            log_error("AbilityDefs: the mark '%s' needs an id of its own, a group and a card kind",
                      def.id);
        else
            add(std::move(def));
    }
    // Taken before the hidden marks are added, so it is also the index of the first hidden one.
    visible_count_ = int(defs_.size());

    for (const HiddenMark& hidden : HIDDEN_DEFS) {
        MarkDef def;
        def.id = def.group = hidden.id;
        def.name = tr(hidden.name);
        def.text = def.text_source = tr(hidden.text);
        def.hidden = true;
        def.stat = hidden.stat;
        // Makes total() count the amount even where it equals the usual one.
        def.has_stat_value = true;
        def.numeric = hidden.stat != MarkStat::NONE && hidden.stat != MarkStat::RARITY_UP;
        hidden_.*hidden.place = add(std::move(def));
    }

    const Json& pack = get_object(file, "pack_card");
    pack_card_ = {};
    // Only a missing list means monsters; a list that is present is read as it stands, even when
    // empty.
    pack_card_.kinds = base::find(pack, "kinds")
                           ? read_kinds(read_texts(pack, "kinds"), "AbilityDefs: pack_card")
                           : KindMask(bit(CardKind::MONSTER));
    pack_card_.chance = get_real(pack, "chance");
    pack_card_.chance_floor_step = get_real(pack, "chance_floor_step");
    pack_card_.chance_luck_step = get_real(pack, "chance_luck_step");
    for (const Json& count : get_list(pack, "guaranteed_by_floor"))
        pack_card_.guaranteed_by_floor.push_back(as_int(count));
    pack_card_.rarity_weights = read_rarity_weights(get_object(pack, "rarity_weights"));
}

MarkDef AbilityDefs::read_mark(const Json& record) const
{
    MarkDef def;
    def.id = get_text(record, "id");
    const std::string where = "AbilityDefs: " + def.id;
    const auto read_keyword = [&](const Json& holder) {
        const std::string id = get_text(holder, "keyword");
        const KeywordId keyword = keywords_.find(id);
        // An unknown keyword is only warned about; the mark is kept and carries UNKNOWN.
        if (keyword == KeywordId::UNKNOWN)
            log_warning("%s: unknown keyword '%s'", where, id);
        return keyword;
    };

    def.group = get_text(record, "group");
    def.name = get_text(record, "name", def.id);
    def.weapon_name = get_text(record, "weapon_name");
    def.text_source = get_text(record, "text");
    // The stripped text is for plain display, while text_source keeps the keyword marks.
    def.text = keywords_.strip_marks(def.text_source);
    def.icon = get_text(record, "icon");
    def.rarity = normalized_rarity(get_text(record, "rarity", "bronze"));
    def.applies = read_kinds(read_texts(record, "applies"), where);
    def.curse = get_bool(record, "curse");
    // A game changer is event-only even if the record does not say so, which keeps it out of
    // candidates() unless the caller asks for such marks.
    def.event_only = get_bool(record, "event_only") || is_game_changer(def.rarity);
    def.needs_trigger = get_bool(record, "needs_trigger");

    // The group's name stands in for a missing stat, so a mark in group "atk" changes ATK without
    // saying so.
    def.stat = read_stat(get_text(record, "stat", def.group));
    // Kept apart from the amount, which falls back to 1: total() has to tell a written 1 from a
    // missing value.
    def.has_stat_value = base::find(record, "value") != nullptr;
    def.stat_value = get_int(record, "value", 1);
    def.keyword = read_keyword(record);
    def.value_is_keyword = base::find(record, "keyword_value") != nullptr;
    def.keyword_value = get_int(record, "keyword_value", 1);
    // The usual amount, which text_of() leaves out. If keyword_value is given, the mark's amount
    // belongs to the keyword and the stat stays fixed: with value 2 and keyword_value 3, a mark of
    // 5 gives the keyword 5 and the stat 2.
    def.value = def.value_is_keyword ? def.keyword_value : def.stat_value;
    // Tells merge() whether amounts of this mark can be added up.
    def.numeric =
        def.value_is_keyword ||
        (def.keyword != KeywordId::NONE
             ? keywords_.has_value(def.keyword)
             : def.stat == MarkStat::ATK || def.stat == MarkStat::HP || def.stat == MarkStat::COST);
    for (const Json& record_part : get_list(record, "parts")) {
        MarkDef::Part part;
        part.stat = read_stat(get_text(record_part, "stat"));
        part.keyword = read_keyword(record_part);
        // A part without a value of its own follows the amount of the mark.
        part.has_value = base::find(record_part, "value") != nullptr;
        part.value = get_int(record_part, "value", 1);
        def.parts.push_back(part);
    }
    def.card_weight = get_real(record, "card_weight", 1.0);
    def.pack_weight = get_real(record, "pack_weight", 1.0);
    return def;
}

MarkId AbilityDefs::add(MarkDef def)
{
    // The id is the index the definition is about to get, so it must be set before the push. The
    // group is looked up first too, as the move empties the name.
    def.mark = MarkId(defs_.size());
    def.group_index = group_index(def.group);
    defs_.push_back(std::move(def));
    return defs_.back().mark;
}

// Gives a new group the next number, so two marks share a group exactly when their numbers are
// equal.
int AbilityDefs::group_index(const std::string& group)
{
    const auto found = std::find(groups_.begin(), groups_.end(), group);
    const int index = int(found - groups_.begin());
    if (found == groups_.end())
        groups_.push_back(group);
    return index;
}

MarkId AbilityDefs::find(std::string_view id) const
{
    // Renaming comes before the search, so a definition stored under an old id would not be found.
    for (const RenamedId& renamed : RENAMED_IDS)
        if (renamed.old_id == id)
            id = renamed.id;
    for (const MarkDef& def : defs_)
        if (def.id == id)
            return def.mark;
    return MarkId::NONE;
}

// "chest_atk@3" gives 3. An amount that is not a number gives 0, and characters behind the digits
// are ignored. An unknown id comes back as NONE for the caller to check.
Mark AbilityDefs::parse(std::string_view text) const
{
    const size_t at = text.find(VALUE_SEP);
    const MarkId id = find(text.substr(0, at));
    if (at == std::string_view::npos)
        return usual(id);
    const std::string_view suffix = text.substr(at + 1);
    int64_t value = 0;
    const auto result = std::from_chars(suffix.data(), suffix.data() + suffix.size(), value);
    // from_chars leaves the value untouched when the number is out of range, so the sign picks the
    // limit; otherwise a huge amount would read as 0.
    if (result.ec == std::errc::result_out_of_range)
        value = suffix.starts_with('-') ? INT_MIN : INT_MAX;
    return {id, saturate(value)};
}

// Leaving out the usual amount means that text stored this way follows the data when that amount
// is changed there.
std::string AbilityDefs::text_of(const Mark& mark) const
{
    const MarkDef& def = get_def(mark.id);
    return mark.value == def.value ? def.id : def.id + VALUE_SEP + std::to_string(mark.value);
}

// Unknown marks are dropped with a warning and the others keep their order. Nothing is merged: a
// mark listed twice stays twice.
MarkList AbilityDefs::parse_list(const Json& texts) const
{
    MarkList marks;
    for (const std::string& text : read_texts(texts)) {
        const Mark mark = parse(text);
        if (mark.id == MarkId::NONE)
            log_warning("AbilityDefs: unknown mark '%s'", text);
        else
            marks.push_back(mark);
    }
    return marks;
}

// Folds all copies of the mark and the new amount into one entry at the end of the list. Holding 2
// and adding 1 leaves 3; adding -2 instead leaves no entry at all.
void AbilityDefs::add_hidden(MarkList& marks, MarkId mark, int amount) const
{
    int64_t sum = amount;
    MarkList kept;
    for (const Mark& held : marks) {
        if (held.id == mark)
            sum += held.value;
        else
            kept.push_back(held);
    }
    if (sum != 0)
        kept.push_back({mark, saturate(sum)});
    marks = kept;
}

MarkList AbilityDefs::visible(const MarkList& marks) const
{
    MarkList visible;
    for (const Mark& mark : marks)
        if (!get_def(mark.id).hidden)
            visible.push_back(mark);
    return visible;
}

int AbilityDefs::hidden_total(const MarkList& marks, MarkStat stat) const
{
    int64_t sum = 0;
    for (const Mark& mark : marks) {
        const MarkDef& def = get_def(mark.id);
        // one_shot is a COST mark too, but it is left out so that its halving is not listed as a
        // lasting reduction. total() does count it.
        if (def.hidden && def.stat == stat && mark.id != hidden_.one_shot)
            sum += mark.value;
    }
    return saturate(sum);
}

std::string AbilityDefs::hidden_text(const MarkList& marks) const
{
    std::vector<std::string> parts;
    if (const int steps = hidden_total(marks, MarkStat::RARITY_UP); steps > 0)
        parts.push_back(format(tr("レアリティ+%d"), steps));
    if (const int atk = hidden_total(marks, MarkStat::ATK); atk != 0)
        parts.push_back(format("ATK%+d", atk));
    if (const int hp = hidden_total(marks, MarkStat::HP); hp != 0)
        parts.push_back(format("HP%+d", hp));
    // The amount is a reduction, so its sign is turned for display: 2 shows as -2. Widening comes
    // first because the lowest int has no positive counterpart.
    if (const int reduction = hidden_total(marks, MarkStat::COST); reduction != 0)
        parts.push_back(format(tr("コスト%+d"), -int64_t(reduction)));
    return join(parts, " / ");
}

int AbilityDefs::total(const MarkList& marks, MarkStat stat) const
{
    int64_t sum = 0;
    for (const Mark& mark : marks) {
        const MarkDef& def = get_def(mark.id);
        // Where the amount belongs to the keyword, the stat never follows it and stat_value is
        // used.
        const bool is_usual = def.value_is_keyword || mark.value == def.value;
        const int amount = is_usual ? def.stat_value : mark.value;
        if (def.parts.empty()) {
            // A mark whose record has no value changes the stat only when it carries an unusual
            // amount: plain it adds 0, with "@3" it adds 3.
            if (def.stat == stat && (def.has_stat_value || !is_usual))
                sum += amount;
        } else {
            // Parts take the place of the mark's own stat. A part with a value adds just that,
            // whatever amount the mark carries.
            for (const MarkDef::Part& part : def.parts)
                if (part.stat == stat)
                    sum += part.has_value ? part.value : amount;
        }
    }
    return saturate(sum);
}

// ATK stops at 0, however large the reduction.
int AbilityDefs::atk_with(int atk, const MarkList& marks) const
{
    return std::max(0, saturate(int64_t(atk) + total(marks, MarkStat::ATK)));
}

// HP stops at 1, so marks alone cannot bring a card in with no HP: 2 HP and -5 gives 1.
int AbilityDefs::hp_with(int hp, const MarkList& marks) const
{
    return std::max(1, saturate(int64_t(hp) + total(marks, MarkStat::HP)));
}

Rarity AbilityDefs::rarity_with(Rarity rarity, const MarkList& marks) const
{
    return step_rarity(rarity, total(marks, MarkStat::RARITY_UP));
}

// Climbs at most to LEGEND and never goes down; game changers stay as they are. This relies on the
// rarities being declared in rising order. The sum is 64 bits wide so that a huge step count
// cannot wrap.
Rarity AbilityDefs::step_rarity(Rarity rarity, int steps)
{
    if (steps <= 0 || is_game_changer(rarity))
        return rarity;
    return Rarity(std::min(int64_t(rarity) + steps, int64_t(Rarity::LEGEND)));
}

KeywordMap AbilityDefs::keywords_of(const MarkList& marks) const
{
    KeywordMap keywords;
    for (const Mark& mark : marks) {
        const MarkDef& def = get_def(mark.id);
        const bool is_usual = mark.value == def.value;
        for (const MarkDef::Part& part : def.parts) {
            // The mark's amount reaches a part's keyword only if the part also changes a stat and
            // has no value. A part with a keyword alone gives its value, which is 1 when not
            // written.
            const bool takes_amount = !part.has_value && part.stat != MarkStat::NONE;
            const int amount = def.value_is_keyword ? def.stat_value : mark.value;
            keywords_.add_to(keywords, part.keyword, takes_amount ? amount : part.value);
        }
        // The usual amount may be the stat's, so it is swapped for keyword_value. With value 2 and
        // no keyword_value, a plain mark gives the keyword 1, while a mark of 4 gives it 4.
        keywords_.add_to(keywords, def.keyword, is_usual ? def.keyword_value : mark.value);
    }
    return keywords;
}

KeywordMap AbilityDefs::of_card(const CardDef& card, const MarkList& marks,
                                const KeywordMap& extra) const
{
    // A copy, so the shared card definition stays unchanged.
    KeywordMap keywords = card.keywords;
    if (!marks.empty())
        keywords_.merge(keywords, keywords_of(marks));
    keywords_.merge(keywords, extra);
    return keywords;
}

// Leaves one mark for each group, the first one met, including when a single list repeats a group.
// Two ATK marks of one group, 1 and 2, become the first with 3.
MarkList AbilityDefs::merge(const MarkList& first, const MarkList& second) const
{
    MarkList merged;
    for (const MarkList* list : {&first, &second})
        for (const Mark& mark : *list) {
            const MarkDef& def = get_def(mark.id);
            // Searched again for every mark, since the pointer may not outlive a push_back.
            Mark* const kept = std::find_if(merged.begin(), merged.end(), [&](const Mark& held) {
                return get_def(held.id).group_index == def.group_index;
            });
            if (kept == merged.end())
                merged.push_back(mark);
            else if (def.hidden || (def.numeric && get_def(kept->id).numeric))
                kept->value = saturate(int64_t(kept->value) + mark.value);
        }
    return merged;
}

bool AbilityDefs::has_group(const MarkList& marks, int group) const
{
    return std::any_of(marks.begin(), marks.end(),
                       [&](const Mark& mark) { return get_def(mark.id).group_index == group; });
}

// Goes by group, so a mark from the data that names the group "fused" counts as well.
// is_one_shot() works alike.
bool AbilityDefs::is_fused(const MarkList& marks) const
{
    return has_group(marks, get_def(hidden_.fused).group_index);
}

bool AbilityDefs::is_one_shot(const MarkList& marks) const
{
    return has_group(marks, get_def(hidden_.one_shot).group_index);
}

bool AbilityDefs::is_replay(const MarkList& marks) const
{
    return std::any_of(marks.begin(), marks.end(),
                       [&](const Mark& mark) { return get_def(mark.id).group == "replay"; });
}

// Effects that give a keyword are left out as well as those that move the card itself.
bool AbilityDefs::replays(const Effect& effect)
{
    return effect.keyword == KeywordId::NONE && !base::contains(REPLAY_ONCE_ACTIONS, effect.action);
}

// Gives a reduction that halves the cost after all other marks, rounding what is left to pay down:
// a cost of 5 gets 3 off and leaves 2. The mark is empty without a card, at cost 0, or when the
// card has one already, so it cannot be halved twice.
Mark AbilityDefs::one_shot_mark(const CardDef* card, const MarkList& marks) const
{
    if (!card || is_one_shot(marks))
        return {};
    const int cost = std::max(0, saturate(int64_t(card->cost) - total(marks, MarkStat::COST)));
    return cost == 0 ? Mark() : Mark{hidden_.one_shot, cost - cost / 2};
}

// Hidden marks take up no room, so they do not bring a card closer to its limit.
int AbilityDefs::count_kind(const MarkList& marks, bool curse) const
{
    return int(std::count_if(marks.begin(), marks.end(), [&](const Mark& mark) {
        const MarkDef& def = get_def(mark.id);
        return !def.hidden && def.curse == curse;
    }));
}

std::vector<MarkId> AbilityDefs::candidates(const CardDef* card, const MarkList& owned, bool curse,
                                            bool with_event_only, int limit) const
{
    std::vector<MarkId> candidates;
    // Also turns away a null card, so it must come before fits(), which needs one.
    if (is_full(card, owned, curse, limit))
        return candidates;
    for (const MarkDef& def : all_defs())
        if (def.curse == curse && (with_event_only || !def.event_only) && fits(*card, owned, def))
            candidates.push_back(def.mark);
    return candidates;
}

bool AbilityDefs::is_full(const CardDef* card, const MarkList& owned, bool curse, int limit) const
{
    // Curses have their own limit and ignore the one passed in. For other marks a negative limit
    // means the usual one, while 0 allows none.
    const int most = curse ? max_curses_per_card_ : limit >= 0 ? limit : max_per_card_;
    return !card || card->no_marks || count_kind(owned, curse) >= most;
}

// One mark per group: a card cannot take the same mark twice, nor another from a group it holds.
bool AbilityDefs::fits(const CardDef& card, const MarkList& owned, const MarkDef& def) const
{
    return (def.applies & bit(card.kind)) != 0 && (!def.needs_trigger || card.has_play_trigger()) &&
           !has_group(owned, def.group_index);
}

// Does not look at event_only, unlike candidates(), so a caller can attach such a mark by id.
bool AbilityDefs::can_attach(const CardDef* card, const MarkList& owned, MarkId mark,
                             int limit) const
{
    const MarkDef& def = get_def(mark);
    return def.mark != MarkId::NONE && !def.hidden && !is_full(card, owned, def.curse, limit) &&
           fits(*card, owned, def);
}

bool AbilityDefs::can_curse(const CardDef* card, const MarkList& owned) const
{
    return !candidates(card, owned, true).empty();
}

// Puts the mark's amount where the text names the usual one. With a usual amount of 1, "コスト-1"
// becomes "コスト-2" for 2. Every matching number is replaced, and a text without one is unchanged.
std::string AbilityDefs::renumbered(const std::string& text, const Mark& mark) const
{
    const int old_value = get_def(mark.id).value;
    if (mark.value == old_value)
        return text;
    const std::string old_number = std::to_string(old_value);
    // Digits only, as the sign is handled below; widened because the lowest int has no positive
    // int.
    const std::string number = std::to_string(std::abs(int64_t(mark.value)));
    std::string changed;
    for (size_t i = 0; i < text.size();) {
        size_t end = i;
        while (end < text.size() && is_digit(text[end]))
            ++end;
        if (end == i) {
            changed += text[i++];
            continue;
        }
        // Whole runs of digits are compared, so a usual 1 does not touch the 1 in "10".
        if (text.compare(i, end - i, old_number) != 0) {
            changed.append(text, i, end - i);
        } else {
            // "コスト-1" turns into "コスト+1" for a mark that makes the card dearer.
            char* const sign = changed.empty() ? nullptr : &changed.back();
            // The sign was already copied to the result, so it is turned there, and this must
            // happen before anything is appended. With no sign in front, a minus is added.
            if (mark.value < 0) {
                if (sign && (*sign == '+' || *sign == '-'))
                    *sign = *sign == '+' ? '-' : '+';
                else
                    changed += '-';
            }
            changed += number;
        }
        i = end;
    }
    return changed;
}

std::string AbilityDefs::display_name(const Mark& mark, const CardDef* card) const
{
    const MarkDef& def = get_def(mark.id);
    // The weapon name needs a weapon card and a name in the record; otherwise the general name is
    // used.
    const bool is_weapon = card && card->kind == CardKind::WEAPON && !def.weapon_name.empty();
    return renumbered(is_weapon ? def.weapon_name : def.name, mark);
}

std::string AbilityDefs::text(const Mark& mark) const
{
    return renumbered(get_def(mark.id).text, mark);
}

// Like text(), but with the keyword marks still in place.
std::string AbilityDefs::text_source(const Mark& mark) const
{
    return renumbered(get_def(mark.id).text_source, mark);
}

std::string AbilityDefs::names_text(const MarkList& marks, const CardDef* card) const
{
    std::vector<std::string> names;
    for (const Mark& mark : visible(marks))
        names.push_back(display_name(mark, card));
    return join(names, " / ");
}

std::string AbilityDefs::icon_char(MarkId mark) const
{
    const MarkDef& def = get_def(mark);
    // The first of these that is not empty supplies the character, so a mark without an icon shows
    // the start of its name.
    for (const std::string* text : {&def.icon, &def.name, &def.id})
        if (!text->empty())
            return std::string(text_part(*text, 0, 1));
    return {};
}

} // namespace battle
