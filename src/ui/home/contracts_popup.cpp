/*
 * Shows the danger contracts as a grid of tiles beside a panel that tells about the one in focus.
 * A press goes through `press`, which either moves the focus or toggles the contract in `plan_`; a
 * toggle then runs `save`, which stores the profile, redraws and emits `changed`. `refresh`
 * restyles the tiles and the total from the signed contracts and ends in `show_focus`, which
 * rebuilds the panel.
 */
#include "ui/home/contracts_popup.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/text.h"
#include "battle/data/readers.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "run/rules/run_contracts.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color DANGER{1, .32f, .3f}, FAINT{.72f, .72f, .78f};
constexpr float DETAIL = 330, MARGIN = 20;

TextStyle keyword_style()
{
    return body_style(15, SECOND_TEXT);
}

// Wraps at 330 - 2 * 20 = 290, the width left inside the detail panel. The width, the wrapping and
// the styles passed in must match the labels of `show_focus`, or the reserved height no longer
// fits the text.
float height_of(const std::string& words, const TextStyle& style)
{
    return TextLayout(words, style, {.width = DETAIL - 2 * MARGIN, .wrap = Wrap::PHRASES}).size().y;
}
float height_of(const run::RunContract& contract)
{
    return height_of(contract.rules.name, title_style(26)) +
           height_of(contract.rules.text, body_style(18));
}

/// What its keyword does, if it gives one.
std::string keyword_text(const run::RunContract& contract, const battle::Keywords& keywords)
{
    // The map starts empty, so the explanation covers this contract's keyword and nothing the
    // character already has.
    battle::KeywordMap given;
    keywords.add_to(given, contract.rules.keyword, contract.rules.value);
    return base::join(keywords.explained(given), "\n");
}

/// Paper once signed, a dark square before.
ButtonLook seal(bool is_signed, bool focused, float text_size = 38)
{
    Box box;
    box.fill = is_signed ? Fill{rgb(0xfff6e0), rgb(0xe6d3ad)} : Fill{rgb(0x2a1430), rgb(0x190c22)};
    box.border = focused ? 4 : 2;
    // Focus wins over the signed state here: a focused tile has a gold border of 4 either way,
    // while the fill and text colour still tell whether it is signed.
    box.border_color = focused ? BRIGHT_GOLD : DANGER.with_alpha(is_signed ? 1 : .55f);
    box.radius = 6;
    TextStyle text{.size = text_size,
                   .font = Font::TITLE,
                   .color = is_signed ? rgb(0xb01c22) : DANGER.with_alpha(.8f)};
    return ButtonLook::quiet(box, text);
}

/// The contract's picture, else the first letter of its name.
void draw_contract(Button& tile, const run::RunContract& contract)
{
    constexpr float EDGE = 9;
    const std::string& name = contract.rules.name;
    // An empty path and a picture that does not load both end as a false texture, so either falls
    // back to the letter, or to "?" if the name is empty too.
    if (const Texture icon = contract.icon.empty() ? Texture() : Texture::load(contract.icon))
        tile.add<Picture>(icon).pointer(Pointer::IGNORE).fill(EDGE);
    else
        tile.as_typed(name.empty() ? "?" : std::string(base::text_part(name, 0, 1)));
}

} // namespace

// Keeps references to `data` and `profile`, so both must outlive the popup. An empty `focus`
// becomes the first contract in the loop below.
ContractsPopup::ContractsPopup(const profile::ProfileData& data, profile::PlayerProfile& profile,
                               const std::string& character_id, std::string focus)
    : Fluent("危険契約", .7f), data_(data), profile_(profile), plan_(data, profile, character_id),
      focus_(std::move(focus))
{
    content()
        .add<Label>("クリックで詳細・もう一度クリックで契約/解除", body_style(15, SECOND_TEXT))
        .align(CENTER);
    Row& row = content().add<Row>(18);
    Grid& grid = row.add<Grid>(6, Vec2{10, 10});
    for (const run::RunContract& contract : data.run->contracts->all()) {
        const std::string& id = contract.rules.id;
        Button& tile = grid.add<Button>("").min_size({76, 76});
        draw_contract(tile, contract);
        tile.tooltip(format(tr("%s(危険度%d)"), contract.rules.name, contract.danger));
        // `id` is a reference, but the capture copies the string, so the handler has its own.
        tile.pressed.connect(this, [this, id] { press(id); });
        tile.name(id);
        tiles_[id] = &tile;
        const std::string keyword = keyword_text(contract, data.battle().keywords);
        // Finds the tallest description of all contracts, keyword included, for `show_focus` to
        // reserve.
        longest_ = std::max(longest_, height_of(contract) + height_of(keyword, keyword_style()));
        if (focus_.empty())
            focus_ = id;
    }
    Panel& paper = row.add<Panel>(EmberUi::inset_panel(MARGIN)).min_size({DETAIL, 0});
    detail_ = &paper.add<Column>(10);
    total_ = &buttons().add<Label>("", strong_style(20, DANGER)).expand_x().min_width(330);
    add_button("すべて解除", EmberUi::danger()).pressed.connect(this, [this] {
        profile_.contracts.clear();
        save();
    });
    add_button("閉じる").pressed.connect(this, &ContractsPopup::close);
    // Must come after the tiles, `detail_` and `total_` are set, since it uses them all.
    refresh();
}

void ContractsPopup::press(const std::string& id)
{
    // With A in focus, a press on B fails the first test and only moves the focus; the next press
    // on B toggles it. If `toggle_contract` returns false, nothing is saved and the view is just
    // redrawn.
    if (id == focus_ && plan_.toggle_contract(id)) {
        save();
        return;
    }
    focus_ = id;
    refresh();
}

void ContractsPopup::save()
{
    // Listeners of `changed` run last, when the profile is stored and the popup already shows the
    // new state.
    profile_.save();
    refresh();
    changed.emit();
}

void ContractsPopup::refresh()
{
    const profile::Texts signed_ones = plan_.contracts();
    for (const auto& [id, tile] : tiles_) {
        const bool is_signed = base::contains(signed_ones, id);
        tile->look(seal(is_signed, id == focus_)).tint(is_signed || id == focus_ ? WHITE : FAINT);
    }
    const int percent = data_.run->contracts->reward_percent(signed_ones);
    total_->text(signed_ones.empty()
                     ? tr("契約なし")
                     : format(tr("契約 x %d    危険度 %d%%上昇"), signed_ones.size(), percent));
    show_focus();
}

void ContractsPopup::show_focus()
{
    const profile::Texts signed_ones = plan_.contracts();
    const bool is_signed = base::contains(signed_ones, focus_);
    detail_->free_children();
    const run::RunContract* contract = data_.run->contracts->find(focus_);
    // An unknown ID, such as one handed to the constructor, leaves the panel empty.
    if (!contract)
        return;
    Button& large = detail_->add<Button>("", seal(is_signed, false, 70));
    large.min_size({130, 130}).shrink_x().pointer(Pointer::IGNORE);
    draw_contract(large, *contract);
    detail_->add<Label>("", title_style(26))
        .as_typed(contract->rules.name)
        .wrap(Wrap::PHRASES)
        .align(CENTER);
    detail_->add<Label>(format(tr("危険度%d"), contract->danger), strong_style(20, DANGER))
        .align(CENTER);
    detail_->add<Label>("", body_style(18))
        .as_typed(contract->rules.text)
        .wrap(Wrap::PHRASES)
        .align(CENTER);
    // Fills the panel up to the tallest contract. If `longest_` is 200 and this name and text take
    // 120, the keyword gets at least 80, and since 200 is the maximum it never needs more.
    detail_->add<Label>("", keyword_style())
        .as_typed(keyword_text(*contract, data_.battle().keywords))
        .wrap(Wrap::PHRASES)
        .align(CENTER, BEGIN)
        .min_height(longest_ - height_of(*contract)); // the window keeps its size
    detail_
        ->add<Label>(is_signed ? "契約中" : "未契約",
                     strong_style(16, is_signed ? BRIGHT_GOLD : FAINT_TEXT))
        .align(CENTER, END)
        .expand_y();
}

} // namespace ui
