/*
 * Turns the JSON of hit styles into two lists, and answers from them which style a card strikes
 * with and how large a damage counts. Both searches take the first entry that fits, so the order
 * in the file decides.
 */
#include "ui/fx/hit_styles.h"

#include "base/log.h"
#include "battle/data/record_reading.h"

#include <nlohmann/json.hpp>

namespace ui {

namespace {

// In the order of `HitSize`, because the index found is cast to it.
constexpr std::string_view SIZES[] = {"small", "medium", "large"};

HitSize read_size(const std::string& name)
{
    const auto* const found = std::find(std::begin(SIZES), std::end(SIZES), name);
    if (found == std::end(SIZES))
        log_warning("HitStyles: unknown size '%s'", name);
    return found == std::end(SIZES) ? HitSize::SMALL : HitSize(found - SIZES);
}

} // namespace

HitStyles HitStyles::read(const Json& file, const battle::CardTags& tags)
{
    HitStyles styles;
    for (const Json& record : get_list(file, "styles")) {
        Style& style = styles.styles_.emplace_back(Style{get_text(record, "id")});
        // Unknown tags are skipped. A style left without tags has an empty mask and matches no
        // card.
        for (const std::string& name : battle::read_texts(record, "tags"))
            if (const battle::TagId tag = tags.find(name); tag != battle::TagId::UNKNOWN)
                style.tags |= battle::bit(tag);
    }
    for (const Json& record : get_list(file, "sizes"))
        styles.sizes_.push_back({get_int(record, "min"), read_size(get_text(record, "size"))});
    styles.usual_ = get_text(file, "default", styles.usual_);
    return styles;
}

// Returns a reference into the card or into this object, so it must not be kept longer than
// either.
const std::string& HitStyles::style_for(const battle::CardDef* card) const
{
    if (card && !card->hit_fx.empty())
        return card->hit_fx;
    for (const Style& style : styles_)
        if (card && (card->tag_mask & style.tags) != 0)
            return style.id;
    return usual_;
}

HitSize HitStyles::size_for(int damage) const
{
    // The list is not sorted on reading. With 10 before 5, a damage of 12 stops at 10; the other
    // way round it would stop at 5.
    for (const Threshold& threshold : sizes_)
        if (damage >= threshold.min)
            return threshold.size;
    return HitSize::SMALL;
}

} // namespace ui
