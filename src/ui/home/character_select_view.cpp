/*
 * Builds the page on which a character is picked and equipped, and keeps it in step with the
 * profile. The widgets that stay are made once in build(); the detail column is thrown away and
 * rebuilt on each refresh(). Handlers write a choice to the profile, save it where this page is in
 * charge of that, and mostly end in refresh(), which reads everything back through a new plan().
 * The selected id is the shared key: plan(), the charm slots and the popups all work on it.
 * confirm() emits that id only if the plan names no reason against setting out.
 */
#include "ui/home/character_select_view.h"

#include "base/format.h"
#include "base/platform.h"
#include "base/random.h"
#include "i18n/i18n.h"
#include "kit/widgets/option_list.h"
#include "run/rules/run_contracts.h"
#include "run/rules/run_difficulty.h"
#include "ui/app.h"
#include "ui/card/charm_badge.h"
#include "ui/home/charm_inventory_view.h"
#include "ui/home/charm_picker_view.h"
#include "ui/home/contracts_popup.h"
#include "ui/home/special_reel.h"
#include "ui/home/starter_deck_popup.h"
#include "ui/look/character_art.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/color_code.h"
#include "ui/look/ember_ui.h"
#include "ui/look/hero_face.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <cmath>

namespace ui {

using namespace kit;
using battle::Character;

namespace {

constexpr const char* COMING_SOON = "海賊";
constexpr const char* CHOOSE = "下のアイコンからキャラクターを選んでください";
// In the order of battle::Stat, since add_stats() uses the stat's number as the index. A new stat
// needs a name here too.
constexpr const char* STAT_NAMES[] = {"体力", "初期手札", "初期AP", "AP回復", "ドロー"};

constexpr float DETAIL_WIDTH = 700, TILE = 96, HERO_ROOM = 470;
constexpr Vec2 CHARM_SLOT{228, 152};
constexpr float CHARM_TEXT = 210; // its highest
constexpr Color RAISED = LIFE, LOWERED{1, .45f, .45f}, DANGER{1, .32f, .3f};

/// Light behind the hero, in the colour of the trade.
constexpr Color LIGHTS[] = {rgb(0x8a78e0), rgb(0xd8613c), rgb(0x4fa06a), rgb(0xd08a2e),
                            rgb(0x4a78c8)};

/// "星夜: お守りはコスト7まで。"
std::string difficulty_line(const run::RunDifficulty::Level& level)
{
    return level.name + ": " + level.description;
}

/// Somebody with a three-cornered hat, still out at sea.
class Silhouette : public Fluent<Silhouette> {
protected:
    void draw(Painter& painter) override
    {
        constexpr Color SHADOW_OF_ONE = rgb(0x4a4590);
        const Vec2 at = area().center();
        // Both outlines are offsets from the centre of the tile; the painter is moved there before
        // they are drawn.
        const Vec2 hat[] = {{-33, -12}, {-25, -27}, {-11, -30}, {0, -36}, {11, -30},
                            {25, -27},  {33, -12},  {16, -17},  {0, -19}, {-16, -17}};
        const Vec2 coat[] = {{-34, 45}, {-29, 24}, {-11, 14}, {11, 14}, {29, 24}, {34, 45}};
        painter.disc(at + Vec2{0, -2}, 18, SHADOW_OF_ONE);
        painter.save();
        painter.move(at);
        painter.polygon(hat, SHADOW_OF_ONE);
        painter.polygon(coat, SHADOW_OF_ONE);
        painter.restore();
    }
};

/// Who the character is, as large as the room below allows.
class ProfileText : public Fluent<ProfileText, Label> {
public:
    // Starts at the smallest size; on_resized() picks the real one as soon as the room is known.
    explicit ProfileText(std::string text) : Fluent("", body_style(SMALLEST))
    {
        as_typed(std::move(text)).wrap(Wrap::PHRASES).align(BEGIN, BEGIN);
        clip().expand_y();
    }

protected:
    // Asking for no height breaks a circle: here the text size follows from the room, so the room
    // must not follow from the text.
    Vec2 content_size() const override { return {}; } // it takes what is left
    void on_resized() override
    {
        // Measures the text at the width of the label without changing the label. A line count of
        // 0 sets no limit.
        const auto height = [this](float text_size, int lines) {
            const TextFlow flow{.width = size().x, .wrap = Wrap::PHRASES, .max_lines = lines};
            return TextLayout(text(), body_style(text_size), flow).size().y;
        };
        // Goes down one step at a time and stops at the first size that fits, or at 12 even if
        // that is still too high.
        float text_size = LARGEST;
        while (text_size > SMALLEST && height(text_size, 0) > size().y)
            --text_size;
        const bool fits = height(text_size, 0) <= size().y;
        // Counts how many whole lines fit when even the smallest text is too high. With room for
        // three lines it climbs from 0 to 3 and stops as the fourth would overflow. It must end,
        // because the full text is known not to fit.
        int lines = 0; // as many as there are
        while (!fits && height(text_size, lines + 1) <= size().y)
            ++lines;
        // Hiding is needed when not even one line fits: lines is then 0, which ellipsis() would
        // take as no limit.
        opacity(fits || lines > 0 ? 1 : 0); // long charms may leave room for none
        style(body_style(text_size)).ellipsis(lines);
        Label::on_resized();
    }

private:
    static constexpr float LARGEST = 20, SMALLEST = 12;
};

} // namespace

/// Night on the left, where the texts stand, and rays of light behind the character.
class SortieGround : public Fluent<SortieGround> {
public:
    // Takes the pointer over the whole ground, so presses beside the widgets end here.
    SortieGround() { fill().pointer(Pointer::TAKE); }

    void light(const Color& color)
    {
        light_ = color;
        redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        // The sun sits at 74% of the width and 52% of the height. A ray as long as the page is
        // wide therefore reaches past the left edge.
        const Vec2 all = size(), sun{all.x * .74f, all.y * .52f};
        const float far = all.x;
        // The glow fades to the same colour without alpha, so that its rim keeps the hue.
        const Color night = rgb(0x151136), none = light_.with_alpha(0);
        painter.gradient(area(),
                         {rgb(0x1a1642), light_.darkened(.62f), light_.darkened(.78f), night});
        painter.save();
        // The rays are longer than the page and would otherwise be drawn outside it.
        painter.clip(area());
        constexpr int RAYS = 18;
        for (int i = 0; i < RAYS; i++) {
            // Eighteen rays give steps of 20 degrees, and each ray fills 10 of them. Ray 0 runs
            // from 2.4 to 12.4 degrees; the .12 keeps the edges off the exact horizontal.
            const float from = (float(i) + .12f) * 2 * PI / RAYS;
            const float to = from + PI / RAYS;
            const Vec2 ray[] = {sun, sun + Vec2{std::cos(from), std::sin(from)} * far,
                                sun + Vec2{std::cos(to), std::sin(to)} * far};
            // One colour for each corner: bright at the sun, nearly gone at the two far ends.
            const Color colors[] = {light_.lightened(.25f).with_alpha(.42f),
                                    light_.with_alpha(.05f), light_.with_alpha(.05f)};
            painter.polygon(ray, colors);
        }
        painter.glow(sun, all.y * .62f, light_.lightened(.3f).with_alpha(.5f), none);
        // Keeps the texts readable.
        painter.gradient({0, 0, all.x * .62f, all.y},
                         {night.with_alpha(.95f), night.with_alpha(0), night.with_alpha(0),
                          night.with_alpha(.95f)});
        // The lower 30% darkens towards the bottom edge, a little more on the left than on the
        // right, behind the roster and the buttons.
        painter.gradient({0, all.y * .7f, all.x, all.y * .3f},
                         {night.with_alpha(0), night.with_alpha(0), night.with_alpha(.75f),
                          night.with_alpha(.9f)});
        painter.restore();
    }

private:
    Color light_ = LIGHTS[0];
};

// ---- The page

void CharacterSelectView::build()
{
    // Ground and hero are added before the page, so that the texts and buttons come to lie over
    // them.
    ground_ = &add<SortieGround>();
    art_ = &add<CharacterArt>().place(BOTTOM_RIGHT, {-620, -704, 610, 704});

    Column& page = add<Column>(12).fill({40, 18, 30, 18});
    // Takes the height that the actions and the roster leave over. It has to exist before the
    // first refresh(), which fills it.
    detail_ = &page.add<Column>(10).expand_y().shrink_x(BEGIN).min_width(DETAIL_WIDTH);
    add_actions(page);
    add_roster(page);

    // Takes the first character of class 1 that has a tile. The tiles must be there by now, so
    // add_roster() comes first.
    for (const Character* character : data_->cards().characters().all())
        if (character->class_id == 1 && tiles_.count(character->id)) {
            selected_id_ = character->id; // chosen in silence
            break;
        }
    // The id is already set, so select_character() sees no change and plays no sound, but still
    // lights the tile and shows the hero. If nobody was found, refresh() puts up the prompt to
    // choose.
    if (!selected_id_.empty())
        select_character(selected_id_);
    else
        refresh();
    tree().ignore_stray_presses(); // home's button lay where one sets out
}

void CharacterSelectView::add_actions(Column& page)
{
    Row& row = page.add<Row>(14);
    row.add<Button>("戻る", EmberUi::button()).min_size({130, 50}).pressed.connect(this, [this] {
        back_pressed.emit();
    });
    // Made without a caption: refresh() writes the number of contracts, here and in the danger
    // label beside it.
    contracts_ = &row.add<Button>("", RaisedButtonStyle::look(rgb(0x4a1420), DANGER, 19))
                      .min_size({150, 50});
    contracts_->pressed.connect(this, &CharacterSelectView::open_contracts);
    contracts_->name("contracts");
    danger_ = &row.add<Label>("", strong_style(16, DANGER));
    // A panel of its own around the hint, so that refresh() can change the ground under the words
    // without touching the label.
    hint_ground_ = &row.add<Panel>(Box{}).expand_x().shrink_y();
    hint_ = &hint_ground_->add<Label>("", body_style(14)).wrap(Wrap::PHRASES);
}

void CharacterSelectView::add_roster(Column& page)
{
    Row& row = page.add<Row>(12);
    // Only selectable characters get a tile. That makes tiles_ the list of ids that
    // select_character() accepts.
    for (const Character* character : data_->cards().characters().all()) {
        if (!character->selectable)
            continue;
        Button& tile = row.add<Button>("", ButtonLook::bare()).min_size({TILE, TILE});
        tile.tooltip(character->name).cursor(Cursor::HAND).name(character->id);
        tile.add<HeroFace>(character->id, true).fill(3);
        tile.pressed.connect(this, [this, id = character->id] { select_character(id); });
        tiles_[character->id] = &tile;
    }
    Box later;
    later.fill = rgb(0x1d1946, .7f);
    later.border = 2;
    later.border_color = SECOND_TEXT.with_alpha(.3f);
    later.radius = 10;
    row.add<Panel>(later)
        .min_size({TILE, TILE})
        .pointer(Pointer::PASS)
        .tooltip(format(tr("%s\n未実装"), tr(COMING_SOON)))
        .add<Silhouette>();
    // The tools stand between the roster and the big button and take the spare width, which pushes
    // that button to the right end.
    add_tools(row);

    sortie_ = &row.add<Button>(
        "出撃", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, rgb(0x3a1c10), 44, 14));
    sortie_->name("sortie");
    sortie_->relook([](ButtonLook& look) {
        look.text.font = Font::TITLE;
        look.icon_for = nullptr;
    });
    sortie_->min_size({270, TILE})
        .shrink_y(END)
        .pressed.connect(this, &CharacterSelectView::confirm);
}

void CharacterSelectView::add_tools(Row& row)
{
    // Held by reference in the handler below. It is reached through data_, which this view keeps
    // for its whole life.
    const run::RunDifficulty& difficulty = *data_->run->difficulty;
    Column& tools = row.add<Column>(8).align(CENTER).expand_x();
    Row& line = tools.add<Row>(10);
    line.add<Label>("難易度", strong_style(16));
    // Both lists follow the order of levels(), so the index that comes back from the option list
    // can be used on levels() directly.
    std::vector<std::string> names, lines;
    for (const run::RunDifficulty::Level& level : difficulty.levels()) {
        names.push_back(level.name);
        lines.push_back(difficulty_line(level));
    }
    line.add<OptionList>(names, difficulty.index_of(profile_.difficulty_id))
        .lines(lines)
        .min_size({150, 40})
        .chosen.connect(this, [this, &difficulty](int index) {
            // Saves only if the plan took the choice. The refresh follows either way, because the
            // level can change the charm limit, the hint and whether one may set out.
            if (plan().choose_difficulty(difficulty.levels()[size_t(index)].id))
                profile_.save();
            refresh();
        });
    inventory_ = &tools.add<Button>("", EmberUi::button(ButtonSize::SMALL, 15)).shrink_to(13);
    inventory_->min_size({360, 42}).shrink_x(BEGIN).pressed.connect(
        this, &CharacterSelectView::open_inventory);
    // Only development builds show this button, which hands out ten charms.
    if (base::is_development_build())
        tools.add<Button>("開発用: お守り+10", EmberUi::button(ButtonSize::SMALL, 15))
            .shrink_x(BEGIN)
            .name("makers")
            .pressed.connect(this, [this] { grant_debug_charms(10); });
}

void CharacterSelectView::select_character(const std::string& character_id)
{
    // Ignores ids without a tile: unknown ones, characters that can't be selected, and any id
    // before build() has made the tiles.
    if (!tiles_.count(character_id))
        return;
    // Compared before the id is overwritten. plan() in turn needs the new id, so it is asked only
    // after that.
    const bool changed = character_id != selected_id_;
    selected_id_ = character_id;
    const Character& character = *plan().character();
    if (changed)
        app().sfx.play_character("character_select", character_id, character.class_id);
    // Every tile gets its look anew, which also takes the gold frame off the one chosen before.
    for (const auto& [id, tile] : tiles_) {
        Box box;
        box.fill = {rgb(0x3a3386), rgb(0x221d5a)};
        box.border = id == character_id ? 4 : 2;
        box.border_color = id == character_id ? BRIGHT_GOLD : SECOND_TEXT.with_alpha(.5f);
        box.radius = 10;
        if (id == character_id)
            box.shadow = {BRIGHT_GOLD.with_alpha(.45f), {0, 0}, 12};
        tile->look(ButtonLook::quiet(box, {}));
    }
    // The remainder keeps the index inside the five colours: class 1 takes the second one, class 5
    // would take the first again.
    ground_->light(LIGHTS[size_t(character.class_id) % std::size(LIGHTS)]);
    art_->play(character_id, character.art);
    refresh();
}

void CharacterSelectView::refresh()
{
    // Rebuilds the detail column first; the widgets that stay only get new texts and states below.
    show_detail();
    const profile::SortiePlan now = plan();
    const profile::Texts signed_ones = now.contracts();
    const int percent = data_->run->contracts->reward_percent(signed_ones);
    contracts_->text(format(tr("契約 x %d"), signed_ones.size()));
    danger_->text(signed_ones.empty() ? tr("契約なし") : format(tr("危険度%d%%上昇"), percent))
        .opacity(signed_ones.empty() ? .45f : 1);
    inventory_->text(format(tr("お守りの整理・売却(%d個 / ショップ ◎%d)"), profile_.charm_count(),
                            profile_.shop_money));
    // Empty means that nothing stands in the way. The same text switches the button off and tells
    // the player why.
    const std::string reason = now.block_reason();
    sortie_->enabled(!selected_id_.empty() && reason.empty());
    // The reason goes first, then the prompt to choose, and only when both are settled the line
    // about the difficulty.
    hint_
        ->text(!reason.empty() ? reason
               : selected_id_.empty()
                   ? tr(CHOOSE)
                   : difficulty_line(data_->run->difficulty->level(now.difficulty_id())))
        .color(reason.empty() ? SECOND_TEXT : LOWERED);
    // The ordinary hint stops 470 short of the right edge, where the hero stands. A warning gets a
    // cloth instead, so it stays readable.
    Box beside_the_hero;
    beside_the_hero.margin = {0, 0, HERO_ROOM, 0};
    hint_ground_->box(reason.empty() ? beside_the_hero : warning_cloth());
}

// ---- The character

void CharacterSelectView::show_detail()
{
    // Pointers to anything inside this column are dead after this, so the class keeps only the
    // column itself. The popups are added to the view, not to the column, and so outlive a refresh
    // that they set off.
    detail_->free_children();
    if (selected_id_.empty()) {
        detail_->add<Label>("↓ キャラクターを選んでください", body_style(22, FAINT_TEXT))
            .align(BEGIN, END)
            .expand_y();
        return;
    }
    // The order of the calls is the order on the page. The profile text comes last because it
    // makes do with the height that is left.
    add_head();
    add_stats();
    add_deck_button();
    add_charms();
    const Character& character = *plan().character();
    detail_->add<ProfileText>(character.profile.empty()
                                  ? character.description
                                  : character.profile + "\n" + character.description);
}

void CharacterSelectView::add_head()
{
    const Character& character = *plan().character();
    Row& head = detail_->add<Row>(14);
    head.add<Label>("", title_style(56)).as_typed(character.name);
    head.add<Label>("", strong_style(17, rgb(0xff9c7a)))
        .as_typed(data_->charms->class_name_of(character.class_id))
        .align(BEGIN, END)
        .wrap(Wrap::PHRASES)
        .expand_x();
    // Without special moves there is nothing to turn, and the head ends after the class name.
    if (character.specials.empty())
        return;
    SpecialReel& reel = head.add<SpecialReel>(character, plan().special_id());
    reel.shrink_y().name("arts");
    // Leaves out refresh() on purpose of the reel: that would rebuild the head, and with it the
    // reel that is just reporting its change.
    reel.changed.connect(this, [this](const std::string& id) {
        app().sfx.play_character("special_switch", selected_id_, plan().class_id());
        if (plan().choose_special(id))
            profile_.save();
    });
}

void CharacterSelectView::add_stats()
{
    Row& row = detail_->add<Row>(24);
    for (int i = 0; i < battle::STAT_COUNT; i++) {
        // The change is what colours the text: above zero raised, below zero lowered, and zero
        // adds no bracket. A value of 6 with a change of +2 ends in "6(+2)".
        const profile::SortiePlan::Stat stat = plan().stat(battle::Stat(i));
        std::string text = format("%s %d", tr(STAT_NAMES[i]), stat.value);
        if (stat.change != 0)
            text += format(tr("(%+d)"), stat.change);
        row.add<Label>(std::move(text), strong_style(21, stat.change > 0   ? RAISED
                                                         : stat.change < 0 ? LOWERED
                                                                           : TEXT));
    }
}

void CharacterSelectView::add_deck_button()
{
    // May be null; the page then simply has no deck button.
    const battle::StarterDeck* deck = plan().starter_deck();
    if (!deck)
        return;
    // Custom cards are counted apart from the cards of the starter deck and mentioned only if
    // there are some.
    const size_t added = plan().custom_cards().size();
    const std::string custom = added > 0 ? format(tr(" + カスタム%d枚"), added) : std::string();
    detail_
        ->add<Button>(format(tr("スターターデッキ: %s(%d枚%s)    デッキの確認・変更 ▶"), deck->name,
                             deck->cards.size(), custom),
                      EmberUi::button(ButtonSize::WIDE, 18))
        .min_size({DETAIL_WIDTH, 46})
        .align(BEGIN)
        .shrink_to(13)
        .pressed.connect(this, &CharacterSelectView::open_deck);
}

void CharacterSelectView::add_charms()
{
    const profile::SortiePlan now = plan();
    const int cost = profile_.equipped_cost(selected_id_);
    // A negative limit means that there is none. The title then names the difficulty instead of a
    // second number.
    const int limit = now.charm_cost_limit();
    std::string title = tr("お守り(クリックで付け替え)");
    if (limit >= 0)
        title += format(tr("    コスト %d / %d"), cost, limit) +
                 (now.contract_limits_charms() ? tr("(契約)") : std::string());
    else
        title += format(tr("    コスト %d(%sは制限なし)"), cost,
                        data_->run->difficulty->level(now.difficulty_id()).name);
    // Reaching the limit is still fine: with a limit of 7, a cost of 7 stays gold and 8 turns to
    // the warning colour.
    detail_->add<Label>(std::move(title),
                        strong_style(17, limit >= 0 && cost > limit ? LOWERED : BRIGHT_GOLD));

    // One entry for each slot, null where it is empty. The index is the slot number that equip()
    // and unequip() get later.
    const auto slots = profile_.slot_charms(selected_id_);
    const bool none_worn = profile_.equipped_charms(selected_id_).empty();
    Row& row = detail_->add<Row>(8);
    // Only the first slot is hinted, and only if the character wears nothing while the player owns
    // at least one charm to put in.
    for (size_t i = 0; i < slots.size(); i++)
        add_charm_slot(row, int(i), i == 0 && none_worn && !profile_.charms.empty());
}

void CharacterSelectView::add_charm_slot(Row& row, int slot, bool hinted)
{
    // Null for an empty slot; the part after the early return below may rely on a charm.
    const charm::Charm* charm = profile_.slot_charms(selected_id_)[size_t(slot)];
    const charm::CharmDefs& defs = *data_->charms;
    Box box;
    box.fill = {rgb(0x2c2968, .92f), rgb(0x1c194a, .92f)};
    box.border = 2;
    box.radius = 10;
    box.margin = {10, 6, 8, 6};
    // A worn charm shows its rarity, an empty slot is gold if hinted and faint otherwise.
    box.border_color = charm    ? rarity_tint(charm->rarity)
                       : hinted ? BRIGHT_GOLD
                                : SECOND_TEXT.with_alpha(.35f);
    if (hinted)
        box.shadow = {BRIGHT_GOLD.with_alpha(.5f), {0, 0}, 8};
    Box hover = box;
    hover.fill = {rgb(0x3d388c, .95f), rgb(0x28246a, .95f)};
    Button& tile = row.add<Button>("", EmberUi::tile(box, hover)).min_size(CHARM_SLOT);
    // Remembers the slot, not the charm, since the picker works on slots and this tile is gone
    // after the next refresh.
    tile.clip().pressed.connect(this, [this, slot] { open_picker(slot); });
    tile.name(format("charm_slot%d", slot));
    if (!charm) {
        tile.add<Label>("空き(クリックで選ぶ)", body_style(14, hinted ? BRIGHT_GOLD : FAINT_TEXT))
            .align(CENTER)
            .fill();
        // Fades down and up again for .8 seconds each, over and over, until the tile is freed.
        if (hinted)
            tween(tile).opacity(.55f, .8, SINE_IN_OUT).then().opacity(1, .8, SINE_IN_OUT).loop();
        return;
    }
    // The name is escaped because brackets in it would be read as markup.
    std::string name =
        format("[b][color=%s]%s[/color][/b]", color_code(battle::rarity_color(charm->rarity)),
               escape_markup(charm->display_name(defs)));
    if (charm->favorite)
        name += " ★";
    // Built from the middle outwards: the cost first, then the skill in front of it and the grade
    // behind it, each only if there is one.
    std::string kind = format(tr("コスト%d"), charm->cost(defs));
    if (const std::string skill = charm->skill_label(defs); !skill.empty())
        kind = format("[color=%s]%s[/color]  ", color_code(defs.skill_color), skill) + kind;
    if (const std::string grade = charm->grade_text(defs); !grade.empty())
        kind += format("  [color=%s]%s[/color]", color_code(CharmBadge::color(charm->grade(defs))),
                       format(tr("【%s】"), grade));
    Column& lines = tile.add<Column>(0);
    lines.add<RichText>(name).style(body_style(14), strong_style(14));
    // A tip over all of it would hide what the charm does.
    lines.add<RichText>(kind)
        .style(body_style(12))
        .pointer(Pointer::PASS)
        .tooltip(grade_hint(*charm, defs));
    const std::string effects = charm_markup(*charm, defs, plan().class_id());
    // Measured without the markup, whose tags take no room on the screen. The text may be 228 - 22
    // = 206 wide and 210 high; the slot's own 152 is only its least height, so the tile can grow
    // with a long text.
    const float text_size = // the longest would push the page out of the window
        fitting_size(plain_text(effects), body_style(14),
                     {.width = CHARM_SLOT.x - 22, .wrap = Wrap::PHRASES}, CHARM_TEXT, 12);
    lines.add<RichText>(effects)
        .style(body_style(text_size), strong_style(text_size))
        .wrap(Wrap::PHRASES);
}

// ---- What lies over the page

void CharacterSelectView::open_deck()
{
    // pool_open_ goes in and is read back on closing, so the next popup opens as this one was
    // left.
    StarterDeckPopup& decks = add<StarterDeckPopup>(*data_, profile_, selected_id_, pool_open_);
    decks.changed.connect(this, &CharacterSelectView::refresh);
    decks.closed.connect(this, [this, &decks] { pool_open_ = decks.pool_open(); });
}

void CharacterSelectView::open_contracts()
{
    ContractsPopup& contracts = add<ContractsPopup>(*data_, profile_, selected_id_, contract_read_);
    contracts.changed.connect(this, &CharacterSelectView::refresh);
    // Keeps which contract was in focus, for the next time the popup is opened.
    contracts.closed.connect(this, [this, &contracts] { contract_read_ = contracts.focus(); });
}

void CharacterSelectView::open_picker(int slot)
{
    // Taken once and used twice: the picker gets the same limit that equip() is later given.
    const int limit = plan().charm_cost_limit();
    CharmPickerView& picker =
        add<CharmPickerView>(profile_, selected_id_, slot, limit, plan().class_id());
    picker.picked.connect(this, [this, slot, limit](int uid) {
        profile_.equip(selected_id_, slot, uid, limit);
        profile_.save();
        refresh();
    });
    picker.cleared.connect(this, [this, slot] {
        profile_.unequip(selected_id_, slot);
        profile_.save();
        refresh();
    });
}

void CharacterSelectView::open_inventory()
{
    CharmInventoryView& inventory = add<CharmInventoryView>(profile_, data_->rewards);
    // The amounts don't matter here, since refresh() reads charms and money from the profile.
    inventory.sold.connect(this, [this](int, int) { refresh(); });
    // Catches what no sale reports, such as a star set in the list, which the slots show behind a
    // charm's name.
    inventory.closed.connect(this, &CharacterSelectView::refresh);
}

void CharacterSelectView::grant_debug_charms(int count)
{
    base::Random random(base::fresh_seed());
    const int added = profile::RunRewards::grant_charms(profile_, count, random);
    profile_.save();
    refresh();
    // Must come after refresh(), which writes the hint itself and would wipe this message. With
    // too many charms the hint is left as refresh() set it.
    if (!profile_.is_over_limit())
        hint_->text(
            format(tr("お守りを%d個もらいました(持っている数 %d)"), added, profile_.charm_count()));
}

void CharacterSelectView::confirm()
{
    // Asks again at the press, by the same two conditions that enable the button in refresh().
    if (!selected_id_.empty() && plan().block_reason().empty())
        confirmed.emit(selected_id_);
}

} // namespace ui
