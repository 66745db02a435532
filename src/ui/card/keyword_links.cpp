/*
 * Packs keywords, statuses and marks into one string, wraps that string in link markup and unpacks
 * it again when a click reports it. text() and read() are the two ends of one format and have to
 * change together. The functions that build markup go through link(), and the labels of one line,
 * text or block carry the same string, so a click on one of them explains the whole set. Names and
 * colours come from the catalogues in app().data, which has to be there first.
 */
#include "ui/card/keyword_links.h"

#include "base/color_code.h"
#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "ui/app.h"

#include <algorithm>

namespace ui {

using battle::KeywordMap;
using battle::Status;

namespace {

constexpr std::string_view PREFIX = "kw|";

// One item of a list, such as "barrier:2"; each_pair() takes it apart again.
std::string pair(std::string_view id, int value)
{
    return base::format("%s:%d", id, value);
}

/// Calls `f(id, value)` for each "id:value"; anything else is passed over.
template <class F> void each_pair(std::string_view list, F&& f)
{
    // An empty list leads to no call, so absent sections need no check of their own. atoi() makes
    // 0 of a value that is no number: "pierce:x" arrives as ("pierce", 0).
    for (const std::string& item : base::split(list, ","))
        if (const auto parts = base::split(item, ":"); parts.size() == 2 && !parts[0].empty())
            f(parts[0], std::atoi(parts[1].c_str()));
}

} // namespace

// Nothing escapes the separators, so an id that contained "|" would shift the sections after it.
std::string KeywordMeta::text() const
{
    const battle::BattleData& data = *app().data;
    std::vector<std::string> keyword_pairs, status_pairs, mark_ids;
    for (const KeywordMap::Entry& entry : keywords)
        keyword_pairs.push_back(pair(data.keywords.id_of(entry.id), entry.value));
    for (const StatusLevel& level : statuses)
        status_pairs.push_back(pair(battle::name_of(level.status), level.value));
    for (const battle::Mark& mark : marks)
        mark_ids.push_back(data.marks.text_of(mark));

    // The bar before the statuses is written even if both lists are empty, because read() finds a
    // section by its index.
    std::string text =
        std::string(PREFIX) + base::join(keyword_pairs, ",") + "|" + base::join(status_pairs, ",");
    // The card id only serves to name marks and is dropped where there are none. A mark "m1" on
    // card "c1", with no keywords or statuses, gives "kw|||m1|c1".
    if (!mark_ids.empty())
        text += "|" + base::join(mark_ids, ",") + "|" + card_id;
    return text;
}

std::optional<KeywordMeta> KeywordMeta::read(std::string_view text)
{
    if (!text.starts_with(PREFIX))
        return std::nullopt;
    const battle::BattleData& data = *app().data;
    std::vector<std::string> parts = base::split(text.substr(PREFIX.size()), "|");
    // Pads to four sections, so that parts[2] and parts[3] can be read in any case:
    // "kw|barrier:2|poison:3" splits into two and gets two empty ones.
    parts.resize(std::max<size_t>(parts.size(), 4));

    KeywordMeta meta;
    each_pair(parts[0], [&](std::string_view id, int value) {
        // Ids that the catalogue doesn't know are left out. KeywordPopup relies on this: it
        // dereferences get_def() without a check.
        if (const battle::KeywordId keyword = data.keywords.find(id);
            data.keywords.get_def(keyword))
            meta.keywords.set(keyword, value);
    });
    each_pair(parts[1], [&](std::string_view id, int value) {
        // The comparison goes by the order of the enumerators, so a new status has to stand after
        // UNKNOWN to get through.
        if (const Status status = battle::find_id<Status>(id); status > Status::UNKNOWN)
            meta.statuses.push_back({status, value});
    });
    for (const std::string& id : base::split(parts[2], ","))
        if (const battle::Mark mark = data.marks.parse(id); mark.id != battle::MarkId::NONE)
            meta.marks.push_back(mark);
    meta.card_id = parts[3];
    return meta;
}

std::string KeywordLinks::link(std::string_view meta, uint32_t color, std::string_view label)
{
    return base::format("[url=%s][color=%s][u]%s[/u][/color][/url]", meta, base::color_code(color),
                        label);
}

std::string KeywordLinks::linked_line(const KeywordMap& keywords, const KeywordMap& from_marks,
                                      std::string meta)
{
    const battle::Keywords& catalogue = app().data->keywords;
    // Such a meta holds the keywords of this line and nothing else; to have marks or statuses
    // explained as well, the caller passes its own.
    if (meta.empty())
        meta = KeywordMeta{.keywords = keywords}.text();
    std::vector<std::string> links;
    for (const KeywordMap::Entry& entry : catalogue.sorted(keywords)) {
        const battle::KeywordDef* const def = catalogue.get_def(entry.id);
        const uint32_t own_color = def ? def->color : 0xffffff;
        // Only the id decides about the colour: a keyword that is also in from_marks gets
        // MARK_COLOR, whatever the two values are.
        links.push_back(link(meta, from_marks.has(entry.id) ? MARK_COLOR : own_color,
                             catalogue.display_name(entry.id, entry.value)));
    }
    return base::join(links, " / ");
}

std::string KeywordLinks::ability_links(const battle::MarkList& marks, const battle::CardDef* card,
                                        const std::string& meta)
{
    // Unlike in linked_line(), an empty meta isn't filled in here. The links would then carry an
    // empty string, which read() turns down.
    const battle::AbilityDefs& defs = app().data->marks;
    std::vector<std::string> links;
    for (const battle::Mark& mark : marks)
        links.push_back(link(meta, defs.get_def(mark.id).curse ? CURSE_COLOR : MARK_COLOR,
                             defs.display_name(mark, card)));
    return base::join(links, " / ");
}

std::string KeywordLinks::link_text(std::string_view source, std::string meta)
{
    const battle::Keywords& catalogue = app().data->keywords;
    // The matches have to come in the order of the text and without overlap, since the loop below
    // copies what lies between the end of one and the start of the next.
    const std::vector<battle::KeywordLink> found = catalogue.find_in_text(source);
    if (found.empty())
        return std::string(source);
    if (meta.empty())
        meta = KeywordMeta{.keywords = catalogue.in_text(source)}.text();

    std::string linked;
    int done = 0;
    for (const battle::KeywordLink& keyword : found) {
        // With a match at 6 of length 4, positions 0 to 5 are copied, the link takes the place of
        // 6 to 9, and done becomes 10.
        linked += base::text_part(source, size_t(done), size_t(keyword.at - done));
        linked += link(meta, catalogue.get_def(keyword.keyword)->color, keyword.label);
        done = keyword.at + keyword.length;
    }
    return linked += base::text_part(source, size_t(done));
}

std::string KeywordLinks::status_block(StatusLevels statuses)
{
    // Without this a unit with no statuses would get the heading alone.
    if (statuses.empty())
        return {};
    // Made before the sort, so the link keeps the caller's order while the lines below follow the
    // enum.
    const std::string meta = KeywordMeta{.statuses = statuses}.text();
    std::stable_sort(
        statuses.begin(), statuses.end(),
        [](const StatusLevel& a, const StatusLevel& b) { return a.status < b.status; });

    const battle::Keywords& catalogue = app().data->keywords;
    std::string block = tr("[color=#a8acba]―― 状態異常 ――[/color]");
    for (const StatusLevel& level : statuses) {
        const battle::StatusDef& def = catalogue.status_def(level.status);
        block += "\n" + link(meta, def.color, catalogue.status_label(level.status, level.value));
        // These two get the note "this square", as they concern the place and not just the unit.
        if (level.status == Status::FIRE || level.status == Status::CATACLYSM)
            block += tr("(このマス)");
        block += tr("：") + def.text;
    }
    return block;
}

} // namespace ui
