/*
 * Edits the look, the sound and the hit of one card effect at a time, with a sandbox battle
 * showing the result. The search fills the card list, the chosen card fills the list of its
 * effects, and the chosen effect sets the option lists. A choice there goes back through edit()
 * into the draft, which changes the loaded data at once, and look() then plays it. Only save()
 * writes the file. Positions chosen in the widgets are used as indexes into cards_, slots_ and
 * choices_, so these must keep the order shown.
 */
#include "workshop/card_fx_editor.h"

#include "base/format.h"
#include "base/log.h"
#include "base/resources.h"
#include "i18n/i18n.h"
#include "kit/widgets/option_list.h"
#include "kit/widgets/text_field.h"
#include "ui/app.h"
#include "ui/look/text_styles.h"
#include "ui/show_data.h"
#include "workshop/card_search.h"
#include "workshop/pick_list.h"
#include "workshop/sandbox_battle.h"
#include "workshop/tool_panel.h"

#include <algorithm>
#include <filesystem>
#include <set>

namespace workshop {

using namespace kit;
using namespace ui;
using battle::CardDef;

namespace {

// Both tables are indexed by EffectDraft::Field, so their entries must stand in the order FX, SFX,
// HIT_FX.
constexpr const char* CAPTIONS[] = {"エフェクト", "音", "当たり"};
constexpr const char* NO_VALUE[] = {"(なし)", "(エフェクトの既定)", "(カード・タグで決まる)"};

/// By name, without their endings.
std::set<std::string> sound_names()
{
    // The set sorts the names and merges equal ones: hit.ogg in one folder and hit.wav in another
    // give a single "hit".
    std::set<std::string> names;
    for (const char* folder :
         {"assets/sfx/default", "assets/sfx/default/ally", "assets/sfx/default/enemy"}) {
        // With an error code, a folder that cannot be opened gives an empty loop instead of an
        // exception. The iterator does not descend, which is why the subfolders are listed on
        // their own.
        std::error_code error;
        for (const auto& file :
             std::filesystem::directory_iterator(base::resource_path(folder), error))
            if (const std::string ending = file.path().extension().string();
                ending == ".ogg" || ending == ".wav" || ending == ".mp3")
                names.insert(file.path().stem().string());
    }
    return names;
}

} // namespace

// The draft shares the app's loaded data, so what it changes is also what card() and the lists
// read here.
CardFxEditor::CardFxEditor() : draft_(app().data) {}

void CardFxEditor::build()
{
    fill();
    hear_late_input(true);
    // The order matters from here on. The panel connects its buttons to battle_, and fill_cards()
    // runs down to select() and refresh_marks(), which need the choices, the option lists and the
    // save button.
    read_catalogue();
    build_battle();
    build_panel();
    fill_cards();
    // This only leaves a warning in the log. The Escape key is what on_late_input() holds back.
    tree().close_requested.connect(this, [this] {
        if (draft_.count() > 0)
            base::log_warning("[CardFxEditor] 保存していない変更が%d件あります", draft_.count());
    });
}

/// Nobody strikes back, and every cell of the enemy is taken.
void CardFxEditor::build_battle()
{
    battle_ = &add<SandboxBattle>(SandboxBattle::Options{
        .label = tr("エフェクト編集"), .scale = {.atk = 0, .hp = 50}, .crowd = "m_0100"});
    // panel_ is still null at this point; the lambda reads it when the signal comes, so
    // build_panel() must have run by then.
    battle_->restarted.connect(this, [this] { panel_->tell(tr("戦闘をはじめました")); });
}

void CardFxEditor::read_catalogue()
{
    // The empty value goes in first, so "no value" is choice 0 in each list and select("") finds
    // it there.
    for (size_t field = 0; field < choices_.size(); ++field)
        choices_[field].push_back({"", tr(NO_VALUE[field])});
    for (const std::string& name : sound_names())
        choices_[EffectDraft::SFX].push_back({name, name});
    const FxCatalog& catalogue = app().shows->effects;
    const auto choice = [](const FxCatalog::Entry& entry) -> Choice {
        return {entry.id, entry.id + "  " + entry.name};
    };
    // This reference stays good while entries are added, because choices_ is an array of fixed
    // size and only the vector inside it grows.
    std::vector<Choice>& hits = choices_[EffectDraft::HIT_FX];
    for (const FxCatalog::Entry& hit : catalogue.hits())
        hits.push_back(choice(hit));
    // Most effects may be a hit as well. Some stand among the hits already.
    const auto is_listed = [&hits](const std::string& id) {
        // It looks at the list as it is at the time of the call, so effects added by the loop
        // below count as listed, too.
        return std::any_of(hits.begin(), hits.end(),
                           [&id](const Choice& hit) { return hit.value == id; });
    };
    for (const FxCatalog::Entry& effect : catalogue.effects()) {
        const Choice one = choice(effect);
        // Kept apart from the choices, since summary() looks it up by the effect's id.
        summaries_[one.value] = effect.summary;
        choices_[EffectDraft::FX].push_back(one);
        // The real hits were added before, so they come first and keep their own text when an
        // effect has the same id.
        if (one.value != "none" && one.value != "pulse" && !is_listed(one.value))
            hits.push_back(one);
    }
}

void CardFxEditor::build_panel()
{
    panel_ = &add<ToolPanel>("≡ エフェクト編集", "CardFxEditor", true);
    panel_->space_pressed.connect(this, &CardFxEditor::look);
    battle_->told.connect(panel_, &ToolPanel::tell);
    Column& column = panel_->content();
    search_ = &column.add<TextField>("カード名 / ID で検索");
    search_->clear_button().name("search");
    search_->changed.connect(this, &CardFxEditor::fill_cards);
    card_list_ = &column.add<PickList>();
    card_list_->expand_y(3).name("cards");
    // cards_ translates the line into an id. The id is kept rather than the index, because a new
    // search moves the lines.
    card_list_->chosen.connect(this, [this](int index) {
        card_id_ = cards_[size_t(index)];
        fill_slots();
    });
    card_list_->activated.connect(this, &CardFxEditor::add_to_hand);

    Row& play = column.add<Row>(6);
    panel_->add_button(play, "手札へ").pressed.connect(this, &CardFxEditor::add_to_hand);
    panel_->add_button(play, "AP 20").pressed.connect(battle_, &SandboxBattle::fill_ap);
    panel_->add_button(play, "やり直す").pressed.connect(battle_, &SandboxBattle::begin_anew);

    slot_list_ = &column.add<PickList>();
    slot_list_->expand_y(2).name("effects");
    slot_list_->chosen.connect(this, &CardFxEditor::show_slot);
    // One row for each field; lists_, CAPTIONS, FIELDS and choices_ all share this index.
    for (size_t field = 0; field < lists_.size(); ++field) {
        Row& row = column.add<Row>(6);
        row.add<Label>(CAPTIONS[field], body_style(14)).min_width(90);
        lists_[field] = &row.add<OptionList>();
        lists_[field]->expand_x().name(EffectDraft::FIELDS[field]);
        // The field is captured by value, as the loop variable is gone when the signal arrives.
        lists_[field]->chosen.connect(this,
                                      [this, field](int choice) { edit(Field(field), choice); });
    }
    summary_ = &column.add<Label>(std::string(), body_style(13, SECOND_TEXT));
    summary_->wrap().min_height(36);

    Row& preview = column.add<Row>(6);
    // look() casts the chosen index straight to SandboxBattle::Aim, so these texts must stay in
    // the order of that enum.
    aim_ = &preview.add<OptionList>(
        std::vector<std::string>{"前衛の1体", "前衛すべて", "前衛と後衛すべて", "敵本体"});
    aim_->expand_x();
    panel_->add_button(preview, "確認(Space)").pressed.connect(this, &CardFxEditor::look);
    Row& file = column.add<Row>(6);
    save_button_ = &panel_->add_button(file, "保存");
    save_button_->name("save");
    save_button_->pressed.connect(this, &CardFxEditor::save);
    panel_->add_button(file, "取り消す").pressed.connect(this, &CardFxEditor::revert);
}

// ---- The lists

const CardDef* CardFxEditor::card() const
{
    return app().data->cards.known_card(card_id_);
}

const EffectDraft::Slot* CardFxEditor::slot() const
{
    // Null when nothing is chosen, as after fill_slots() has shown an empty list with -1. The
    // pointer leads into slots_ and ends with the next fill_slots().
    const int choice = slot_list_->choice();
    return choice >= 0 && choice < int(slots_.size()) ? &slots_[size_t(choice)] : nullptr;
}

std::string CardFxEditor::line_of(const CardDef& card) const
{
    // The star marks a card with unsaved changes in at least one of its effects.
    return format("%s%s  %s (%d)", draft_.touches(card.id) ? "* " : "", card.id, card.card_name,
                  card.cost);
}

std::string CardFxEditor::line_of(const EffectDraft::Slot& slot) const
{
    const battle::EffectDetails& details = *slot.effect->details;
    std::string line = format("%s%s %s %s→%s ", draft_.touches(*slot.effect) ? "* " : "",
                              slot.label, details.trigger, details.action, slot.target);
    // Fields without a value are left out, so a line ends with only what the effect really sets,
    // such as " fx=pulse".
    for (const Field field : {EffectDraft::FX, EffectDraft::SFX, EffectDraft::HIT_FX})
        if (const std::string& value = EffectDraft::value(*slot.effect, field); !value.empty())
            line += format(" %s=%s", EffectDraft::FIELDS[field], value);
    return line;
}

void CardFxEditor::fill_cards()
{
    // The choice is to survive a new search, so the id is remembered before cards_ is built anew.
    const std::string before = card_id_;
    std::vector<PickList::Line> lines;
    cards_.clear();
    for (const CardDef* card : find_cards("c_", search_->text())) {
        cards_.push_back(card->id);
        lines.push_back({line_of(*card), line_color(*card)});
    }
    // A card that is still listed stays chosen, wherever it moved to; otherwise the first one is
    // taken, or -1 if nothing was found.
    const auto found = std::find(cards_.begin(), cards_.end(), before);
    const int choice = cards_.empty()          ? -1
                       : found == cards_.end() ? 0
                                               : int(found - cards_.begin());
    card_list_->show_lines(lines, choice);
    card_id_ = choice < 0 ? "" : cards_[size_t(choice)];
    // For the same card the slots are still right and are left alone. An empty id always goes on,
    // so that the lists below are cleared.
    if (card_id_ != before || card_id_.empty())
        fill_slots();
}

/// Whoever works on the second effect of one card often wants that of the next.
void CardFxEditor::fill_slots()
{
    // The old choice has to be read before the list gets new lines; -1 for an empty list becomes
    // 0.
    const int before = std::max(0, slot_list_->choice());
    slots_ = draft_.slots(card_id_);
    std::vector<PickList::Line> lines;
    for (const EffectDraft::Slot& slot : slots_)
        lines.push_back({line_of(slot)});
    // From the third effect (2), a card with four effects opens at 2 again, while one with two
    // effects opens at 0.
    slot_list_->show_lines(lines, slots_.empty() ? -1 : before < int(slots_.size()) ? before : 0);
    show_slot();
}

void CardFxEditor::refresh_marks()
{
    // Changes texts in place and so keeps the choice. It relies on the widgets holding exactly one
    // line for each entry of cards_ and slots_.
    for (size_t i = 0; i < cards_.size(); ++i)
        card_list_->change_line(int(i), line_of(*app().data->cards.get_card(cards_[i])));
    for (size_t i = 0; i < slots_.size(); ++i)
        slot_list_->change_line(int(i), line_of(slots_[i]));
    const int count = draft_.count();
    save_button_->enabled(count > 0).as_typed(
        count == 0 ? tr("保存") : format_named(tr("保存({count}件)"), {{"count", count}}));
}

// ---- One effect

void CardFxEditor::show_slot()
{
    // Without a slot the lists are disabled and go back to the empty value.
    for (size_t field = 0; field < lists_.size(); ++field) {
        lists_[field]->enabled(slot() != nullptr);
        select(Field(field), slot() ? EffectDraft::value(*slot()->effect, Field(field)) : "");
    }
    summary_->as_typed(summary());
    refresh_marks();
}

void CardFxEditor::select(Field field, const std::string& value)
{
    std::vector<Choice>& choices = choices_[field];
    auto found = std::find_if(choices.begin(), choices.end(),
                              [&](const Choice& choice) { return choice.value == value; });
    // A card may name something that no catalogue has. It is appended, so earlier indexes keep
    // their meaning, and it stays available for the rest of the session.
    if (found == choices.end())
        found = choices.insert(found, {value, value + tr("(一覧に無い)")});
    std::vector<std::string> texts;
    for (const Choice& choice : choices)
        texts.push_back(choice.text);
    // The texts are built from choices_ in full each time, which keeps the index given to edit()
    // in step with it.
    lists_[field]->options(std::move(texts)).choose(int(found - choices.begin()));
}

std::string CardFxEditor::summary() const
{
    // Two cases have no slot: no card at all, which shows nothing, and a card without effects,
    // which says so.
    if (!slot())
        return card_id_.empty() ? "" : tr("効果がありません");
    const std::string& fx = EffectDraft::value(*slot()->effect, EffectDraft::FX);
    if (fx.empty())
        return tr("エフェクトなし(ゴールド以上のカードは光の輪 pulse)");
    // An effect missing from the catalogue has no entry here; its summary is then left empty.
    const auto known = summaries_.find(fx);
    std::string sound = app().shows->effects.default_sfx(fx);
    if (sound.empty())
        sound = tr("なし");
    return format_named(
        tr("{summary}(既定の音: {sfx})"),
        {{"summary", known == summaries_.end() ? std::string_view() : known->second},
         {"sfx", sound}});
}

void CardFxEditor::edit(Field field, int choice)
{
    if (!slot())
        return;
    // The slot stays usable after this: it points to the Effect, and the draft swaps only the
    // details behind it.
    draft_.set(card_id_, *slot(), field, choices_[field][size_t(choice)].value);
    refresh_marks();
    summary_->as_typed(summary());
    // Last, so that the battle plays the details with the new value.
    look();
}

// ---- The buttons

void CardFxEditor::look()
{
    if (!slot() || !card())
        return;
    // Fetched anew on each call, because every edit puts another details object into the effect.
    const battle::EffectDetails& effect = *slot()->effect->details;
    if (battle_->show_effect(*card(), effect, SandboxBattle::Aim(aim_->choice())))
        panel_->tell(format_named(tr("「{fx}」を確認中"),
                                  {{"fx", effect.fx.empty() ? tr("なし") : effect.fx}}));
    else
        panel_->tell(tr("戦闘が始まってから押してください"));
}

void CardFxEditor::save()
{
    // The button is disabled without changes, but save() keeps to the same rule by itself.
    if (draft_.count() == 0)
        return;
    // The message tells of success or failure. After a failure the draft still has its changes, so
    // the stars and the count remain.
    panel_->tell(draft_.save().message);
    refresh_marks();
}

void CardFxEditor::revert()
{
    const int count = draft_.revert();
    // The live data is back to its old values by now, so the option lists, the summary and the
    // marks are all read again.
    show_slot();
    panel_->tell(
        format_named(tr("保存していない変更を{count}件取り消しました"), {{"count", count}}));
}

void CardFxEditor::add_to_hand()
{
    if (const CardDef* const chosen = card())
        battle_->add_to_hand(*chosen);
}

/// Leaving would lose them.
void CardFxEditor::on_late_input(InputEvent& event)
{
    // Without changes the key is left to whoever handles it next. Saving or reverting brings the
    // count to 0 and so frees it again.
    if (!event.is_key(Key::ESCAPE) || draft_.count() == 0)
        return;
    event.take();
    panel_->tell(
        format_named(tr("保存していない変更が{count}件あります"), {{"count", draft_.count()}}));
}

} // namespace workshop
