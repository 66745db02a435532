/*
 * Shows one tab of the codex at a time in a single long list. Tabs, filters and search all lead to
 * show_tab, which empties the list and the shown_ vectors and lets the method for that tab fill
 * them again. While filling, each thing that can be opened is given its index in the matching
 * shown_ vector, and a press hands that index to open_card, open_item or open_enemy. Those pass
 * the whole vector on to a popup, so indices and vectors have to be built together.
 */
#include "ui/records/codex_view.h"

#include "base/format.h"
#include "base/platform.h"
#include "base/text.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "kit/widgets/option_list.h"
#include "kit/widgets/text_field.h"
#include "run/events/event_logic.h"
#include "run/map/god_floor.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/card_tile.h"
#include "ui/card/enemy_detail_popup.h"
#include "ui/card/relic_icon.h"
#include "ui/cutin/card_cutin_view.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_ground.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/records/codex_entry.h"

#include <algorithm>
#include <set>

namespace ui {

using namespace kit;
using battle::CardDef;
using battle::CardType;
using collection::Codex;
using run::EnemyCodex;

namespace {

constexpr float SIDE_MARGIN = 36, GAP = 10, ENTRY_WIDTH = 360;
constexpr float SETTINGS_ROOM = 110; // of the button that lies over every screen
constexpr int CUTIN_DEPTH = 100;     // above the card it belongs to
constexpr Vec2 TAB_SIZE{172, 42};
constexpr Vec2 EVENT_FOCUS{0, .5f}; // whoever is met stands at the left
constexpr Vec2 HEAD_FOCUS{.5f, 0};
// In the order of Tab, because a button's index is cast straight to that type.
constexpr const char* TABS[] = {"カード図鑑", "遺物図鑑", "印図鑑", "イベント図鑑", "敵図鑑"};
// The type list puts its "all" entry first, so its choice n stands for TYPES[n - 1].
constexpr CardType TYPES[] = {CardType::MONSTER, CardType::SPELL, CardType::OBJECT};

/// Something of the codex with its place among those that can be opened, below 0 for what the
/// player has not found.
template <class Thing> struct Listed {
    Thing thing;
    int place = -1;
};

} // namespace

// codex_ reads data_, not the parameter, which has been moved from by then. This relies on data_
// being declared before codex_ in the class.
CodexView::CodexView(std::shared_ptr<const profile::ProfileData> data,
                     const profile::PlayerProfile& profile, Tab tab)
    : data_(std::move(data)), profile_(profile), codex_(*data_->run, profile), tab_(tab)
{
}

// ---- The screen

void CodexView::build()
{
    add<NightGround>();
    Column& column = add<Column>(10);
    column.fill({SIDE_MARGIN, 16, SIDE_MARGIN, 14});
    add_head(column);
    add_filters(column);
    list_ = &column.add<Panel>(cloth_panel(12)).expand_y().add<LongList>(Vec2{GAP, GAP});

    Row& foot = column.add<Row>(12);
    foot.add<Button>("ホームへ", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({200, 50})
        .pressed.connect(this, [this] { back_pressed.emit(); });
    foot.add<Control>().expand_x();
    count_ = &foot.add<Label>("", strong_style(20, GOLD)).shrink_y();
    // Comes last because show_tab uses the tabs, the filters, the list and the count label, all of
    // which must exist by now.
    show_tab(tab_);
}

void CodexView::add_head(Column& column)
{
    Row& head = column.add<Row>(8);
    head.add<Label>("図鑑", title_style(30)).min_width(90);
    for (const char* caption : TABS)
        head.add<Button>(caption, EmberUi::choice(18))
            .min_size(TAB_SIZE)
            .shrink_to(12)
            .toggles()
            .group(tabs_);
    tabs_.chosen.connect(this, [this](int tab) { show_tab(Tab(tab)); });
    // The empty control pushes the tabs to the left and keeps at least 110 free at the right end.
    head.add<Control>().expand_x().min_width(SETTINGS_ROOM);
}

void CodexView::add_filters(Column& column)
{
    filters_ = &column.add<Row>(6);
    // Each button's place in the group is its index in this list: all, the named classes, then 0
    // and the tokens. The handler below turns the place back into an id, so buttons must be added
    // in the same order.
    std::vector<int> classes{Codex::ALL};
    for (const auto& [id, name] : data_->charms->class_names)
        classes.push_back(id);
    classes.insert(classes.end(), {0, Codex::TOKENS});
    const ButtonLook look = EmberUi::choice(15);
    TextStyle smallest = look.text;
    smallest.size = 12;
    for (const int id : classes) {
        const std::string name = id == Codex::ALL      ? tr("すべて")
                                 : id == Codex::TOKENS ? tr("トークン")
                                 : id == 0             ? tr("オール")
                                                       : data_->charms->class_name_of(id);
        // Room for the caption at the smallest size it may shrink to, plus the button's margins,
        // but at least 84. A caption 70.3 wide with margins of 20 asks for 91, while one 40 wide
        // stays at 84.
        const float room = text_width(name, smallest) + look.normal.box.get().margin.size().x;
        filters_->add<Button>(name, look)
            .min_size({std::max(84.f, std::ceil(room)), 36})
            .shrink_to(smallest.size)
            .toggles()
            .group(classes_);
    }
    // Chosen before the handler is connected, so this first choice cannot reach show_tab while
    // list_ and count_ are still null.
    classes_.choose(0);
    // The ids are captured by value, as the local list is gone when a button is pressed.
    classes_.chosen.connect(this, [this, classes](int place) {
        class_id_ = classes[size_t(place)];
        show_tab(tab_);
    });
    filters_->add<Control>().expand_x();

    filters_->add<TextField>("フリーワード")
        .clear_button()
        .min_width(164)
        .changed.connect(this, &CodexView::search);

    std::vector<std::string> types{tr("種類: すべて")};
    for (const CardType type : TYPES)
        types.push_back(type_name(type));
    filters_->add<OptionList>(types).min_width(140).chosen.connect(this, [this](int choice) {
        // Choice 0 removes the filter and choice 2 gives TYPES[1], the spells.
        type_ = choice > 0 ? std::optional(TYPES[choice - 1]) : std::nullopt;
        show_tab(tab_);
    });

    std::vector<std::string> tag_names{tr("タグ: すべて")};
    // One copy of the tags serves both the captions and the handler, so a choice keeps meaning the
    // tag it was labelled with: choice 3 is tags[2].
    const std::vector<battle::TagId> tags = codex_.tags();
    for (const battle::TagId tag : tags)
        tag_names.push_back(data_->battle().tags.display_name(tag));
    filters_->add<OptionList>(tag_names).min_width(150).chosen.connect(
        this, [this, tags](int choice) {
            tag_ = choice > 0 ? std::optional(tags[size_t(choice) - 1]) : std::nullopt;
            show_tab(tab_);
        });
}

// Also serves as the refresh after a filter change, called with the current tab. The list is
// emptied together with the shown_ vectors because its entries hold places in them; relics and
// marks share shown_items_ and would otherwise mix.
void CodexView::show_tab(Tab tab)
{
    tab_ = tab;
    tabs_.choose(int(tab));
    filters_->visible(tab == Tab::CARDS);
    list_->clear();
    shown_cards_.clear();
    shown_items_.clear();
    shown_enemies_.clear();
    switch (tab) {
    case Tab::CARDS:
        return show_cards();
    case Tab::RELICS:
        return show_relics();
    case Tab::MARKS:
        return show_marks();
    case Tab::EVENTS:
        return show_events();
    case Tab::ENEMIES:
        return show_enemies();
    }
}

// With all_known the found figure is ignored and only the total is written, so 25 of 40 reads as
// 40 alone.
void CodexView::count(int found, int total, bool all_known)
{
    count_->text(all_known ? base::format(tr("%d種類"), total)
                           : base::format(tr("%d / %d種類"), found, total));
}

void CodexView::add_entries(int count, LongList::Make make)
{
    list_->add_columns(count, {ENTRY_WIDTH, CodexEntry::HEIGHT}, std::move(make));
}

// The name is left out even though the caller knows it; found = false also gives the entry its
// grey frame and makes it ignore the pointer.
void CodexView::add_unknown(Control& place, const char* note)
{
    place
        .add<CodexEntry>(CodexEntry::Options{
            .name = "???", .label = {}, .body = note, .color = {}, .found = false})
        .fill();
}

// ---- Cards

void CodexView::search(const std::string& text)
{
    search_.text(text);
    // Rebuilds whichever tab is open, though only the cards are narrowed by the text.
    show_tab(tab_);
}

// A filter that is not set lets every card pass; those that are set must all agree with the search
// text.
bool CodexView::matches(const CardDef& card)
{
    return (!type_ || card.type == *type_) && (!tag_ || card.has_tag(*tag_)) &&
           search_.matches(card);
}

void CodexView::show_cards()
{
    // A chosen class does not count as searching: it picks the cards to go through, and its
    // unknown cards keep their tiles.
    const bool searching = !search_.empty() || type_ || tag_;
    const std::vector<const CardDef*> cards = codex_.cards(class_id_);
    std::vector<Listed<const CardDef*>> tiles;
    int found = 0;
    for (const CardDef* card : cards) {
        if (!codex_.has_found(*card)) {
            if (!searching)
                tiles.push_back({card});
            continue;
        }
        ++found;
        if (!matches(*card))
            continue;
        // The size before the push is the index the card is about to get. Found, unknown, found
        // gives the places 0, -1 and 1.
        tiles.push_back({card, int(shown_cards_.size())});
        shown_cards_.push_back(card);
    }
    const bool all_known = base::is_development_build();
    // Found cards are counted before the filters apply: with 25 of 40 found and 5 matching it
    // still says 25 of 40. A development build shows the number of matches instead, here 5.
    count(found, int(all_known ? shown_cards_.size() : cards.size()), all_known);
    if (tiles.empty())
        return list_->add_columns(1, {0, 120}, [](Control& place, int) {
            place.add<Label>("見つかりません", strong_style(20, SECOND_TEXT)).align(CENTER).fill();
        });
    // The tiles are captured by value, so making a tile does not depend on this method's locals.
    list_->add_items(int(tiles.size()), CardTile::SIZE, [this, tiles](Control& place, int at) {
        const auto& [card, shown_at] = tiles[size_t(at)];
        add_card(place, *card, shown_at);
    });
}

void CodexView::add_card(Control& place, const CardDef& card, int at)
{
    if (at < 0) {
        Box box;
        box.fill = Color{.2f, .2f, .25f, .7f};
        box.border = 3;
        box.border_color = Color{.35f, .38f, .45f};
        box.radius = 6;
        Panel& unknown = place.add<Panel>(std::move(box));
        unknown.fill(4).pointer(Pointer::IGNORE);
        unknown.add<Label>("???", strong_style(24, FAINT_TEXT)).align(CENTER);
        return;
    }
    ZoomButton& button = place.add<ZoomButton>();
    button.fill().add<CardTile>(card, profile_.card_count(card.id)).fill();
    button.opened.connect(this, [this, at] { open_card(at); });
}

void CodexView::open_card(int at)
{
    // Entries are made for all shown cards in the same order, not just for the pressed one, so
    // that "at" points to the same card in the popup's list.
    std::vector<CardEntry> entries;
    for (const CardDef* shown : shown_cards_) {
        entries.push_back({.info = card_info(*shown), .level_buttons = true});
        if (CardCutin::available(shown->id))
            entries.back().actions.push_back({.label = "▶ 演出を見る",
                                              .fill = Color{.85f, .3f, .2f},
                                              .run = [this, shown] { show_cutin(*shown); },
                                              .keep_open = true});
    }
    // Made on first use and kept, so later presses refill the same popup.
    if (!card_popup_)
        card_popup_ = &add<CardDetailPopup>();
    card_popup_->open(std::move(entries), at);
}

/// One at a time.
void CodexView::show_cutin(const CardDef& card)
{
    // The weak reference may be empty by now, so it is tested before the running cut-in is skipped
    // to make way for the new one.
    if (cutin_)
        cutin_->skip();
    CardCutinView& cutin = add<CardCutinView>(card);
    cutin.depth(CUTIN_DEPTH, true);
    // Captured by reference: this is the definition that shown_cards_ points to, not a local copy,
    // and it has to live as long as the cut-in can play sounds.
    cutin.play_sound = [&card](const char* key) { app().sfx.play(key, &card); };
    cutin_ = cutin;
}

// ---- Relics and marks

void CodexView::show_relics()
{
    std::vector<Listed<const battle::RelicDef*>> relics;
    for (const battle::RelicDef* relic : codex_.relics()) {
        // Each relic is listed with place -1 first and gets a real place only if found, taken
        // before the push: the first found relic gets 0, however many unknown ones precede it.
        relics.push_back({relic});
        if (!codex_.has_found(*relic))
            continue;
        relics.back().place = int(shown_items_.size());
        shown_items_.emplace_back(relic);
    }
    count(int(shown_items_.size()), int(relics.size()), base::is_development_build());
    add_entries(int(relics.size()), [this, relics](Control& place, int at) {
        const auto& [relic, shown_at] = relics[size_t(at)];
        if (shown_at < 0)
            return add_unknown(place, "まだ手に入れていない遺物");
        CodexEntry& entry =
            place.add<CodexEntry>(CodexEntry::Options{.name = relic->relic_name,
                                                      .label = battle::rarity_name(relic->rarity),
                                                      .body = relic->text,
                                                      .color = rarity_tint(relic->rarity)});
        entry.icon().add<RelicIcon>(*relic, CodexEntry::ICON_SIDE).pointer(Pointer::IGNORE);
        // The init capture copies the number, so the handler keeps no reference into the list of
        // relics.
        entry.fill().opened.connect(this, [this, shown_at = shown_at] { open_item(shown_at); });
    });
}

void CodexView::show_marks()
{
    // Works like show_relics and fills the same shown_items_, which is why open_item can serve
    // both tabs.
    std::vector<Listed<const battle::MarkDef*>> marks;
    for (const battle::MarkDef* mark : codex_.marks()) {
        marks.push_back({mark});
        if (!codex_.has_found(*mark))
            continue;
        marks.back().place = int(shown_items_.size());
        shown_items_.emplace_back(mark->mark);
    }
    count(int(shown_items_.size()), int(marks.size()), base::is_development_build());
    add_entries(int(marks.size()), [this, marks](Control& place, int at) {
        const auto& [mark, shown_at] = marks[size_t(at)];
        if (shown_at < 0)
            return add_unknown(place, "まだ手に入れていない印");
        // A mark without a name shows its id, and a curse shows that word in place of its rarity.
        CodexEntry& entry = place.add<CodexEntry>(CodexEntry::Options{
            .name = mark->name.empty() ? mark->id : mark->name,
            .label = mark->curse ? tr("呪い") : battle::rarity_name(mark->rarity),
            .body = base::format(tr("%s\n付けられる: %s"), mark->text,
                                 ItemDetailPopup::applies_text(mark->applies)),
            .color = AbilityIcon::rim_color(*mark)});
        entry.icon()
            .add<AbilityIcon>(data_->battle().marks.usual(mark->mark), CodexEntry::ICON_SIDE)
            .pointer(Pointer::IGNORE)
            .fill();
        entry.fill().opened.connect(this, [this, shown_at = shown_at] { open_item(shown_at); });
    });
}

void CodexView::open_item(int at)
{
    if (!item_popup_)
        item_popup_ = &add<ItemDetailPopup>();
    item_popup_->open(shown_items_, at);
}

// ---- Events

void CodexView::show_events()
{
    // Events cannot be opened, so no places are kept and the found ones are merely counted.
    const std::vector<const run::EventDef*> events = codex_.events();
    const int found = int(std::count_if(events.begin(), events.end(), [this](const auto* event) {
        return codex_.has_found_event(event->id);
    }));
    count(found, int(events.size()), false);
    add_entries(int(events.size()), [this, events](Control& place, int at) {
        const run::EventDef& event = *events[size_t(at)];
        const std::string& title = event.title.empty() ? event.id : event.title;
        // Filled in as for an unknown event first; name and text are replaced only once it is
        // found. The label and the colour are shown either way.
        CodexEntry::Options options{
            .name = "???",
            .label = !event.opens_floor    ? run::rarity_name(event.rarity)
                     : !event.boss.empty() ? tr("ボスの恩恵")
                                           : tr("神の加護"),
            .body = "まだ出会っていないイベント",
            .color = event.opens_floor ? GOLD : rgb(run::rarity_color(event.rarity)),
            .found = codex_.has_found_event(event.id)};
        if (options.found) {
            options.name = title;
            options.body = event.description.empty() ? event.subtitle : event.description;
            // Longer languages need the room that the end of a sentence leaves.
            if (I18n::autowrap_mode() == I18n::Autowrap::WORDS)
                options.body = base::replace_all(options.body, "\n", " ");
        }
        CodexEntry& entry = place.add<CodexEntry>(options);
        entry.fill().pointer(Pointer::IGNORE);
        if (!options.found)
            return;
        // The tooltip goes on the surrounding place, because the entry above was told to ignore
        // the pointer.
        place.pointer(Pointer::PASS).tooltip(title); // the entry takes no press
        // A portrait is focused at its top; without one the event's background is used, focused on
        // its left edge.
        if (!event.portrait.empty())
            entry.show_picture("assets/events/portrait/" + event.portrait, title, HEAD_FOCUS);
        else
            entry.show_picture("assets/events/bg/" + event.id + ".png", title, EVENT_FOCUS);
    });
}

// ---- Enemies

void CodexView::show_enemies()
{
    const bool all_known = base::is_development_build();
    // Sets of definitions count an enemy once however often it is listed: one that appears on two
    // floors makes two entries but adds 1 to the total.
    std::set<const battle::EnemyDef*> found, total; // one may be met on several floors
    for (const EnemyCodex::Section& section :
         EnemyCodex(data_->battle()).floors(*data_->run->map, *data_->run->god_floor, all_known)) {
        std::vector<Listed<Enemy>> enemies;
        for (const Enemy& enemy : section.entries) {
            const bool known = codex_.has_found(*enemy.enemy);
            // Places run on across sections: if the first floor has three known enemies, they take
            // 0 to 2 and the next floor's first known one gets 3.
            enemies.push_back({enemy, known ? int(shown_enemies_.size()) : -1});
            if (known)
                shown_enemies_.push_back(enemy);
            // Enemies of this kind are listed and can be opened, but count neither as found nor
            // towards the total.
            if (enemy.kind == EnemyCodex::Kind::OTHER)
                continue;
            total.insert(enemy.enemy);
            if (known)
                found.insert(enemy.enemy);
        }
        // The heading is a row of its own in the list, one column wide and 34 high. The title is
        // copied because the section ends with the loop.
        list_->add_columns(1, {0, 34}, [title = section.title](Control& place, int) {
            place.add<Label>(title, strong_style(22, GOLD)).fill({4, 0});
        });
        add_entries(int(enemies.size()), [this, enemies](Control& place, int at) {
            add_enemy(place, enemies[size_t(at)].thing, enemies[size_t(at)].place);
        });
    }
    // Written here rather than through count, so that a development build still shows both
    // figures, with a note after them.
    std::string text = base::format(tr("%d / %d種類"), found.size(), total.size());
    if (all_known)
        text += tr("(開発用: 全表示)");
    count_->text(text);
}

// The place doubles as the sign of being known: below 0 the entry keeps its kind and colour but
// shows neither name, summary nor picture, and gets no handlers.
void CodexView::add_enemy(Control& place, const Enemy& enemy, int at)
{
    const battle::EnemyDef& def = *enemy.enemy;
    const std::string name = def.name.empty() ? def.id : def.name;
    CodexEntry::Options options{.name = "???",
                                .label = EnemyCodex::kind_name(enemy.kind),
                                .body = "まだ戦っていない敵",
                                .color = rgb(EnemyCodex::kind_color(enemy.kind)),
                                .found = at >= 0};
    if (options.found) {
        options.name = name;
        options.body = EnemyCodex(data_->battle()).summary(enemy);
    }
    CodexEntry& entry = place.add<CodexEntry>(options);
    entry.fill();
    if (!options.found)
        return;
    entry.show_picture(def.image, name);
    entry.opened.connect(this, [this, at] { open_enemy(at); });
    // Asked only while the entry is being made, so a listener has to be connected before the list
    // is filled for the button to appear.
    if (practice_pressed.has_listeners())
        entry.head()
            .add<Button>("戦闘演習", EmberUi::button(ButtonSize::SMALL, 13))
            .min_size({96, 30})
            .shrink_to(10)
            .tooltip("好きなデッキで、この敵と練習の戦闘をする")
            .pressed.connect(this, [this, enemy] { practice_pressed.emit(enemy); });
}

// Passes all known enemies of all sections, in list order, because "at" counts across the
// sections.
void CodexView::open_enemy(int at)
{
    if (!enemy_popup_)
        enemy_popup_ = &add<EnemyDetailPopup>();
    enemy_popup_->open(shown_enemies_, at);
}

} // namespace ui
