/*
 * Turns a card's rule text and keywords into the strings that the screens show. The longer forms
 * build on the shorter: in_line flattens in_short, which sets keyword names above effects, which
 * joins the card's text with evolving. Functions that take a card raise it through risen first, so
 * callers may pass it at any level.
 */
#include "ui/card/card_text.h"

#include "base/format.h"
#include "base/pattern.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/look/color_code.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

namespace {

using base::Pattern;

/// Languages have their own ways to say when: their pattern stands beside their texts.
class TranslatedPattern {
public:
    explicit TranslatedPattern(std::string_view key) : key_(key) {}

    const Pattern& get()
    {
        // The translation is looked up at each call, but the pattern is only rebuilt when it
        // differs, so a change of language takes effect at the next use.
        if (std::string source = tr(key_); !pattern_ || source != source_) {
            pattern_.emplace(source);
            source_ = std::move(source);
        }
        return *pattern_;
    }

private:
    std::string_view key_;
    std::string source_;
    std::optional<Pattern> pattern_;
};

} // namespace

std::string CardText::breaks(std::string_view text)
{
    // The possessive *+ takes all the spaces and gives none back; otherwise a space before a
    // closing bracket would itself count as the next character and break the line. The last full
    // stop has nothing after it and stays as it is.
    static const Pattern sentence_end("。[ 　]*+(?=[^」』)）\\n])");
    static TranslatedPattern evolve_clause("[ 　]+((?:超)?進化時)");

    const std::string lines =
        sentence_end.replace(text, [](const Pattern::Groups&) { return std::string("。\n"); });
    // Group 1 is the clause without its leading spaces. Translated patterns need that group too.
    return evolve_clause.get().replace(
        lines, [](const Pattern::Groups& found) { return "\n" + std::string(found[1]); });
}

std::string CardText::rich(std::string_view text)
{
    static TranslatedPattern timing(
        "(?m)^([^\\n。、「」\\[\\]{}:：]{1,16}?(?:とき|時))(?=[、:：])");
    // Breaks must come first, as the pattern only looks at the start of a line. In "登場時:" the word
    // is labelled and the colon stays outside.
    return timing.get().replace(breaks(text),
                                [](const Pattern::Groups& found) { return label(found[1]); });
}

std::string CardText::label(std::string_view word)
{
    return base::format("[b][color=%s]%s[/color][/b]", color_code(TIMING), word);
}

const battle::CardDef& CardText::risen(const battle::CardDef& card)
{
    // The higher level counts, so a card already above the run's level is not lowered.
    return card.unlocked(std::max(card.unlock_level, app().unlock_level(card.id)));
}

std::vector<std::string> CardText::keywords(const battle::CardDef& any_level)
{
    const battle::CardDef& card = risen(any_level);
    const battle::Keywords& keywords = app().data->keywords;
    // A copy, so that adding the mentioned keywords leaves the card's own alone.
    battle::KeywordMap all = card.keywords;
    for (const battle::KeywordMap::Entry& entry : keywords.mentioned_by(card, card.keywords))
        all.set(entry.id, entry.value);
    return keywords.explained(all);
}

std::vector<std::string> CardText::evolving(const battle::CardDef& any_level)
{
    const battle::CardDef& card = risen(any_level);
    std::vector<std::string> lines;
    if (!card.evolve_text.empty())
        lines.push_back(tr("進化") + ": " + breaks(card.evolve_text));
    if (!card.sp_evolve_text.empty())
        lines.push_back(tr("超進化") + ": " + breaks(card.sp_evolve_text));
    return lines;
}

std::string CardText::effects(const battle::CardDef& any_level)
{
    const battle::CardDef& card = risen(any_level);
    std::vector<std::string> lines = evolving(card);
    if (!card.text.empty())
        lines.insert(lines.begin(), breaks(card.text));
    return base::join(lines, "\n");
}

std::string CardText::in_short(const battle::CardDef& card)
{
    const battle::Keywords& keywords = app().data->keywords;
    std::vector<std::string> names;
    for (const battle::KeywordMap::Entry& entry : keywords.sorted(risen(card).keywords))
        names.push_back(keywords.display_name(entry.id, entry.value));
    const std::string text = effects(card);
    return base::join(names, " / ") + (names.empty() || text.empty() ? "" : "\n") + text;
}

std::string CardText::in_line(const battle::CardDef& card)
{
    std::string text = in_short(card);
    // With keywords present, the first line break is the one below their names.
    if (const size_t end = text.find('\n'); end != text.npos && !risen(card).keywords.empty())
        text.replace(end, 1, " / "); // keywords end without a full stop
    return base::replace_all(text, "\n", " ");
}

} // namespace ui
