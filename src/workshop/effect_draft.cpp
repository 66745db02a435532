/*
 * Changes the loaded card data in place, remembers what differs from the file, and writes that
 * back on demand. slots() pairs each effect in the file with its live counterpart and keeps the
 * path between them. set() puts a new value into the live data and notes the old one in changes_,
 * which count(), touches(), save() and revert() all work from. save() edits the text of the file
 * instead of writing the JSON out anew, and checks the result before it replaces anything.
 */
#include "workshop/effect_draft.h"

#include "base/files.h"
#include "base/format.h"
#include "base/resources.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <cerrno>
#include <nlohmann/json.hpp>

namespace workshop {

using battle::CardDef;
using battle::Effect;
using battle::EffectDetails;
using battle::EffectList;
using Path = JsonTextEdit::Path;

namespace {

// Indexed by Field, as are FIELDS and ANCHORS; the three must keep the same order.
constexpr std::string EffectDetails::*MEMBERS[] = {&EffectDetails::fx, &EffectDetails::sfx,
                                                   &EffectDetails::hit_fx};

/// A member that the record lacks goes behind the first of these.
const std::vector<std::string> ANCHORS[] = {
    {"params", "action"}, {"fx", "params", "action"}, {"sfx", "fx", "params", "action"}};

// Ties a list's key in the file to the same list in the loaded card.
struct Group {
    const char* key;
    const char* name;
    EffectList CardDef::*effects;
};
constexpr Group GROUPS[] = {{"effects", "効果", &CardDef::effects},
                            {"evolve_effects", "進化", &CardDef::evolve_effects},
                            {"sp_evolve_effects", "超進化", &CardDef::sp_evolve_effects}};

/// Null where the path leads nowhere.
const Json* walk(const Json* at, const Path& path)
{
    // For example, {"modes", 0, "effects", 2} leads to the third effect of the first mode. An
    // empty path gives the starting point itself.
    for (const JsonTextEdit::Step& step : path) {
        if (step.is_key)
            at = base::find(*at, step.key);
        else
            at = at->is_array() && step.place < int(at->size()) ? &(*at)[size_t(step.place)]
                                                                : nullptr;
        if (!at)
            return nullptr;
    }
    return at;
}

} // namespace

EffectDraft::EffectDraft(std::shared_ptr<const battle::BattleData> data) : data_(std::move(data))
{
    // If the file is missing or does not parse, there are no records, and slots() finds nothing
    // for any card.
    if (const std::optional<std::string> text = base::read_resource(FILE))
        read_records(base::parse(*text).value_or(Json::array()));
}

void EffectDraft::read_records(const Json& file)
{
    records_.clear();
    for (const Json& record : file)
        if (record.is_object())
            records_[base::get_text(record, "id")] = base::JsonBox(record);
}

std::vector<EffectDraft::Slot> EffectDraft::slots(const std::string& card_id) const
{
    std::vector<Slot> slots;
    const CardDef* const card = data_->cards.known_card(card_id);
    const auto found = records_.find(card_id);
    if (!card || found == records_.end())
        return slots;
    // The paths below start at this record, not at the top of the file.
    const Json& record = *found->second;

    const auto add = [&](const Json& holder, Path path, const char* key, const EffectList& live,
                         const std::string& label) {
        const Json& written = base::get_list(holder, key);
        path.push_back(key);
        // File and data are matched by position, so only places that exist in both become slots.
        for (size_t i = 0; i < std::min(written.size(), live.size()); ++i) {
            Path own = path;
            own.push_back(int(i));
            slots.push_back({std::move(own), &live[i], label + std::to_string(i + 1),
                             base::get_text(written[i], "target")});
        }
    };
    for (const Group& group : GROUPS)
        add(record, {}, group.key, card->*group.effects, tr(group.name));
    const Json& modes = base::get_list(record, "modes");
    // Labels count from 1 and paths from 0: the first effect of the second mode is "選択2-1" at
    // {"modes", 1, "effects", 0}.
    for (size_t i = 0; i < std::min(modes.size(), card->modes.size()); ++i)
        add(modes[i], {"modes", int(i)}, "effects", card->modes[i].effects,
            tr("選択") + std::to_string(i + 1) + "-");
    const Json& unlocks = base::get_list(record, "unlocks");
    for (size_t i = 0; i < unlocks.size(); ++i) {
        // An unlock without a floor counts as level 2.
        const int floor = base::get_int(unlocks[i], "floor", 2);
        // Unlocks are matched by level, not by position. The search runs from the back, so the
        // last upgrade of that level is taken.
        const auto upgrade =
            std::find_if(card->upgrades.rbegin(), card->upgrades.rend(),
                         [floor](const auto& one) { return one->unlock_level == floor; });
        if (upgrade == card->upgrades.rend())
            continue;
        const std::string level = "LV" + std::to_string(floor);
        add(unlocks[i], {"unlocks", int(i)}, "effects", (*upgrade)->effects, level);
        add(unlocks[i], {"unlocks", int(i)}, "evolve_effects", (*upgrade)->evolve_effects,
            level + tr("進化"));
    }
    return slots;
}

const std::string& EffectDraft::value(const Effect& effect, Field field)
{
    return *effect.details.*MEMBERS[field];
}

/// The data never changes for anybody else. An upgrade without effects of its own has those of its
/// card.
void EffectDraft::change_live(const std::string& card_id, const Effect& effect, Field field,
                              const std::string& value)
{
    // Held as a copy of the pointer, because effect is usually among those replaced below and its
    // own details change on the way.
    const std::shared_ptr<const EffectDetails> old = effect.details;
    auto changed = std::make_shared<EffectDetails>(*old);
    (*changed).*MEMBERS[field] = value;
    // Compares pointers, not contents: all effects that share this details object move to the new
    // one together, and others that merely look alike are left alone.
    const auto replace = [&](const EffectList& effects) {
        for (const Effect& one : effects)
            if (one.details == old)
                const_cast<Effect&>(one).details = changed;
    };
    const auto replace_in = [&](const CardDef& card) {
        for (const Group& group : GROUPS)
            replace(card.*group.effects);
        for (const battle::CardMode& mode : card.modes)
            replace(mode.effects);
    };
    // The id must be of a loaded card, which holds for those that slots() gave an answer for.
    const CardDef& card = *data_->cards.known_card(card_id);
    replace_in(card);
    for (const auto& upgrade : card.upgrades)
        replace_in(*upgrade);
    // Keeps the old object alive as long as the draft, for whoever still holds a plain reference
    // to it.
    former_.push_back(old);
}

void EffectDraft::set(const std::string& card_id, const Slot& slot, Field field,
                      const std::string& value)
{
    // There is at most one change for each effect and field.
    auto change = std::find_if(changes_.begin(), changes_.end(), [&](const Change& one) {
        return one.effect == slot.effect && one.field == field;
    });
    // The old value is noted only the first time, and before the live data changes. After "a" to
    // "b" to "c" it is still "a".
    if (change == changes_.end())
        change = changes_.insert(
            change, {card_id, slot.path, slot.effect, field, this->value(*slot.effect, field)});
    change_live(card_id, *slot.effect, field, value);
    // Back at the first value there is nothing left to save, so the change is dropped and the
    // count goes down.
    if (value == change->before)
        changes_.erase(change);
}

bool EffectDraft::touches(const std::string& card_id) const
{
    return std::any_of(changes_.begin(), changes_.end(),
                       [&](const Change& change) { return change.card_id == card_id; });
}

bool EffectDraft::touches(const Effect& effect) const
{
    return std::any_of(changes_.begin(), changes_.end(),
                       [&](const Change& change) { return change.effect == &effect; });
}

EffectDraft::Saved EffectDraft::save()
{
    const std::string path = base::resource_path(FILE);
    std::string text = base::read_file(path).value_or("");
    // Positions are searched for again with each change, since the edit before may have moved the
    // text.
    for (const Change& change : changes_) {
        const size_t card = JsonTextEdit::find_entry(text, change.card_id);
        const size_t effect =
            card == JsonTextEdit::NOWHERE ? card : JsonTextEdit::locate(text, card, change.path);
        if (effect == JsonTextEdit::NOWHERE)
            return {false,
                    format_named(tr("保存できません: {card} の効果が cards.json に見つかりません"),
                                 {{"card", change.card_id}})};
        // The value comes from the live data; a change itself only knows the former one.
        const std::string& now = value(*change.effect, change.field);
        text = JsonTextEdit::set_member(text, effect, FIELDS[change.field],
                                        now.empty() ? std::nullopt : std::optional<Json>(now),
                                        ANCHORS[change.field]);
    }

    // Read back before anything is written.
    const std::optional<Json> file = base::parse(text);
    if (!file || !file->is_array())
        return {false, tr("保存をやめました: 書き換えた cards.json が JSON として読めません")};
    // Each change is looked up in the parsed result by its path, so an edit that landed in the
    // wrong place stops the saving here.
    for (const Change& change : changes_)
        if (!is_written(*file, change))
            return {false,
                    format_named(
                        tr("保存をやめました: {card} の {field} が思ったとおりに書けませんでした"),
                        {{"card", change.card_id}, {"field", FIELDS[change.field]}})};
    // Cleared first, so that the code in the message is not left over from an earlier call.
    errno = 0;
    if (!base::write_file(path, text))
        return {false, format_named(tr("保存できません: cards.json を開けません(エラー {code})"),
                                    {{"code", errno}})};
    // From here on the new text is the file, so slots() has to read from it.
    read_records(*file);
    // Takes the changes out and counts them in one step. The live data stays as it is, because the
    // file now agrees with it.
    const int count = int(std::exchange(changes_, {}).size());
    return {true, format_named(tr("{count}件を {path} に保存しました"),
                               {{"count", count}, {"path", path}})};
}

bool EffectDraft::is_written(const Json& file, const Change& change)
{
    const auto card = std::find_if(file.begin(), file.end(), [&](const Json& record) {
        return base::get_text(record, "id") == change.card_id;
    });
    // Null if the card or any step of the path is missing, which counts as not written.
    const Json* const effect = card == file.end() ? nullptr : walk(&*card, change.path);
    return effect && effect->is_object() &&
           base::get_text(*effect, FIELDS[change.field]) == value(*change.effect, change.field);
}

int EffectDraft::revert()
{
    // Emptied before the old values go back in. change_live() is called directly, as set() would
    // note changes again.
    const std::vector<Change> all = std::exchange(changes_, {});
    for (const Change& change : all)
        change_live(change.card_id, *change.effect, change.field, change.before);
    return int(all.size());
}

} // namespace workshop
