/*
 * Turns a card and its present state into one string of markup. `detail_text` picks the unlocked
 * version of the card, settles its keywords and its remaining marks, and packs what a click may
 * explain into one `meta` string, which the section builders hand to the links they make. A
 * section with nothing to say is an empty string, and `join_sections` leaves it out. Definitions,
 * tags and keyword texts come from `app().data`, which must be there before any of this is called.
 */
#include "ui/card/card_detail_text.h"

#include "base/format.h"
#include "base/text.h"
#include "battle/data/card_refs.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_text.h"

namespace ui {

using base::format;
using battle::CardDef;
using battle::CardType;
using battle::KeywordMap;

namespace {

constexpr const char* RULE = "[hr color=#4d468f height=1 width=100%]";
constexpr float NAME_SCALE = 1.3f; // of the text's size

// Names the usual cost just where it differs: 3 for a card of 5 gives "コスト3(元5)".
std::string cost_line(int cost, int usual)
{
    return cost == usual ? format(tr("コスト%d"), cost) : format(tr("コスト%d(元%d)"), cost, usual);
}

// True when at least one effect reads this count, be it as its multiplier or as its value.
bool counts_by(const battle::EffectList& effects, battle::ValueKey key)
{
    return std::any_of(effects.begin(), effects.end(), [key](const auto& effect) {
        return effect.times_from == key || effect.value_from == key;
    });
}

/// Everything that a click on any of the text's links explains.
KeywordMeta meta_of(const CardDef& card, const CardDetail& detail, const KeywordMap& keywords,
                    const battle::MarkList& plain_marks)
{
    const battle::BattleData& data = *app().data;
    KeywordMeta meta{.keywords = keywords,
                     .statuses = detail.statuses,
                     .marks = plain_marks,
                     .card_id = card.id};
    // Adds without overwriting: the card's own keywords are in the map first and keep their values
    // when a text mentions the same keyword again.
    const auto add = [&meta](const KeywordMap& more) {
        for (const KeywordMap::Entry& entry : more)
            if (!meta.keywords.has(entry.id))
                meta.keywords.set(entry.id, entry.value);
    };
    add(data.keywords.mentioned_by(card, keywords));
    for (const battle::Mark& mark : detail.marks)
        add(data.keywords.in_text(data.marks.text_source(mark)));
    return meta;
}

std::string info_section(const CardDef& card, const CardDetail& detail, int level)
{
    const battle::BattleData& data = *app().data;
    std::string name = card.card_name;
    if (level > 1)
        name += format(" LV%d", level);

    std::vector<std::string> lines{name_line(name, detail.text_size)};
    lines.push_back("[color=#c9c4ee]" + type_name(card.type) + " / " +
                    cost_line(detail.cost >= 0 ? detail.cost : card.cost, card.cost) + " / " +
                    battle::rarity_name(data.marks.rarity_with(card.rarity, detail.marks)) +
                    "[/color]");
    if (!card.tags.empty())
        lines.push_back(format(tr("[color=#9fd8ff]タグ: %s[/color]"), data.tags.line(card.tags)));

    // A negative number means that none was given; then the definition counts, with what the marks
    // add. A given number is taken as it is, so it must already contain them.
    const int atk = detail.atk >= 0 ? detail.atk : data.marks.atk_with(card.atk, detail.marks);
    const int hp = detail.hp >= 0 ? detail.hp : data.marks.hp_with(card.hp, detail.marks);
    // Spells get neither line, and objects have no attack to show.
    if (card.type == CardType::MONSTER)
        lines.push_back(format("ATK %d / HP %d", atk, hp));
    else if (card.type == CardType::OBJECT)
        lines.push_back(format("HP %d", hp));
    return base::join(lines, "\n");
}

std::string effect_section(const CardDef& card, const CardDetail& detail,
                           const KeywordMap& keywords, const battle::MarkList& plain_marks,
                           const std::string& meta)
{
    const battle::AbilityDefs& defs = app().data->marks;
    std::vector<std::string> traits, lines;
    // Keywords and plain marks share one line, parted by a slash; without either the line is left
    // out.
    if (!keywords.empty())
        traits.push_back(KeywordLinks::linked_line(keywords, defs.keywords_of(detail.marks), meta));
    if (!plain_marks.empty())
        traits.push_back(KeywordLinks::ability_links(plain_marks, &card, meta));
    if (!traits.empty())
        lines.push_back(base::join(traits, " / "));
    // Small print: at a text size of 17 it is int(17 * .82) = 13.
    if (detail.explains)
        for (const KeywordMap::Entry& entry : app().data->keywords.sorted(keywords))
            lines.push_back(format("[font_size=%d][color=#c9c4ee]%s[/color][/font_size]",
                                   int(detail.text_size * .82f),
                                   app().data->keywords.text(entry.id, entry.value)));
    // Linking must come before the counts are filled in, because `fill_battle_counts` finds its
    // places by the markup in which a keyword link ends.
    if (!card.text.empty())
        lines.push_back(
            fill_battle_counts(linked_effect(card.text_source, card.text, meta, card.id),
                               detail.battle_counts, &card));
    if (const std::string upgrades = defs.hidden_text(detail.marks); !upgrades.empty())
        lines.push_back(format(tr("[color=#ffd75e]強化: %s[/color]"), upgrades));
    if (defs.is_one_shot(detail.marks))
        lines.push_back(one_shot_text());
    if (defs.is_fused(detail.marks))
        lines.push_back(base::format_named(
            tr("[color=#c58cff]合成カード: プレイするとき、追加で体力を{hp}失う[/color]"),
            {{"hp", defs.fused_hp_cost()}}));
    return base::join(lines, "\n");
}

std::string evolve_section(const CardDef& card, const CardDetail& detail, const std::string& meta)
{
    if (card.type != CardType::MONSTER)
        return {};
    std::vector<std::string> parts;
    // The plain text decides whether the part appears at all; the source may be empty, as
    // `linked_effect` then falls back to the plain text.
    const auto add = [&](const char* caption, const std::string& source, const std::string& plain) {
        if (!plain.empty())
            parts.push_back(CardText::label(tr(caption)) + "\n" +
                            fill_battle_counts(linked_effect(source, plain, meta, card.id),
                                               detail.battle_counts, &card));
    };
    add("進化", card.evolve_text_source, card.evolve_text);
    add("超進化", card.sp_evolve_text_source, card.sp_evolve_text);
    return base::join(parts, "\n");
}

/// What the words mean that the texts name, such as a number that the battle counts.
std::string word_section(const CardDef& card, const CardDetail& detail, const KeywordMap& keywords)
{
    // With `own_only` the reader still gets the explanations in `effect_section`, which cover the
    // card's own keywords.
    if (!detail.explains || detail.own_only)
        return {};
    const battle::Keywords& all = app().data->keywords;
    const std::vector<std::string> lines = all.explained(all.mentioned_by(card, keywords));
    return lines.empty() ? ""
                         : format("[font_size=%d][color=#c9c4ee]%s[/color][/font_size]",
                                  int(detail.text_size * .82f), base::join(lines, "\n"));
}

} // namespace

std::string name_line(std::string_view name, float text_size)
{
    // The size is cut to a whole number: 17 * 1.3 = 22.1 becomes 22.
    return format("[font_size=%d][b]%s[/b][/font_size]", int(text_size * NAME_SCALE), name);
}

std::string one_shot_text()
{
    return tr(
        "[color=#ff8060]一回だけ！: コストが半分。使うと、その戦闘のあとデッキから消える[/color]");
}

std::string cost_text(bool super_evolve, int ap, int discard, int hp)
{
    std::vector<std::string> extra;
    if (discard > 0)
        extra.push_back(format(tr("手札%d枚を捨てる"), discard));
    if (hp > 0)
        extra.push_back(format("HP%d", hp));
    const std::string text = format("%s AP%d", super_evolve ? tr("超進化") : tr("進化"), ap);
    return extra.empty() ? text : text + format(tr("(%s)"), base::join(extra, tr("・")));
}

// A rule is put before a section just when something already stands above it, so {"A", "", "B"}
// becomes A, one rule, B, with no rule at either end.
std::string join_sections(const std::vector<std::string>& sections)
{
    std::string joined;
    for (const std::string& section : sections)
        if (!section.empty())
            joined += joined.empty() ? section : format("\n%s\n%s", RULE, section);
    return joined;
}

std::string linked_effect(std::string_view source, std::string_view plain, const std::string& meta,
                          std::string_view self_id)
{
    // Works from the inside out: timing words become markup first, then keywords become links, and
    // the names of cards are linked last in the result.
    const std::string linked =
        KeywordLinks::link_text(CardText::rich(source.empty() ? plain : source), meta);
    return battle::CardRefs(app().data->cards).link(linked, self_id);
}

// Writes the battle's present numbers into a text that is already linked. Counts whose keyword has
// no definition are skipped, and a text without matching places comes back unchanged.
std::string fill_battle_counts(std::string linked, const std::vector<BattleCountText>& counts,
                               const CardDef* card)
{
    for (const BattleCountText& count : counts) {
        const battle::KeywordDef* const keyword = app().data->keywords.get_def(count.keyword);
        if (!keyword)
            continue;
        // Must equal the end of a keyword link character for character; if links are marked up
        // differently, this has to change with them or the numbers no longer appear.
        const std::string link_end =
            "[u]" + (keyword->name.empty() ? keyword->id : keyword->name) + "[/u][/color][/url]";
        const std::string shown = format(tr("[color=#ffe066](%s)[/color]"), count.text);
        // For a keyword K with the text "いま3", the link K followed by X becomes K, X and then
        // "(いま3)" in yellow. The two patterns cannot match at the same place, so no X gets its
        // number twice.
        for (const char* x : {"X", " X"}) // where words have blanks between them
            linked = base::replace_all(std::move(linked), link_end + x, link_end + x + shown);

        // "X枚" by itself names no keyword, so it is filled in only if an effect of the card reads
        // this very count; a value of 3 gives "3枚". An X directly behind the link is left alone,
        // since the bracket from above now parts it from "枚". The first count that fits takes all
        // the places, and later ones find none.
        const battle::ValueKey key = keyword->count_key;
        if (card && key != battle::ValueKey::NONE &&
            (counts_by(card->effects, key) || counts_by(card->evolve_effects, key) ||
             counts_by(card->sp_evolve_effects, key)))
            linked = base::replace_all(
                std::move(linked), tr("X枚"),
                base::format_named(tr("[color=#ffe066]{n}[/color]枚"), {{"n", count.value}}));
    }
    return linked;
}

std::string detail_text(const CardDef& base_card, const CardDetail& detail)
{
    const battle::BattleData& data = *app().data;
    // A level given by the caller wins; 0 asks the app for the level that holds for this card. The
    // lookup uses the base card's id, before the unlocked version is chosen.
    const int level =
        detail.unlock_level > 0 ? detail.unlock_level : app().unlock_level(base_card.id);
    const CardDef& card = base_card.unlocked(level);

    // A given map counts even when it is empty, for a unit without keywords; just a missing one is
    // worked out from the card and its marks.
    const KeywordMap keywords =
        detail.keywords ? *detail.keywords : data.marks.of_card(card, detail.marks);
    battle::MarkList plain_marks; // those that are no keyword are explained by themselves
    for (const battle::Mark& mark : data.marks.visible(detail.marks))
        if (mark.id != battle::MarkId::NONE &&
            data.marks.get_def(mark.id).keyword == battle::KeywordId::NONE)
            plain_marks.push_back(mark);
    // Needs the finished keywords and marks, and must exist before the sections, whose links carry
    // it.
    const std::string meta = meta_of(card, detail, keywords, plain_marks).text();

    return join_sections({info_section(card, detail, level),
                          effect_section(card, detail, keywords, plain_marks, meta),
                          evolve_section(card, detail, meta), word_section(card, detail, keywords),
                          KeywordLinks::status_block(detail.statuses)});
}

} // namespace ui
