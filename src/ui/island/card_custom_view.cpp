/*
 * Lets the player choose a card and change its look: ink, frame, play effect, illustration and
 * premium shine. select_card() sets card_id_, and refresh() rebuilds the options and the preview
 * from the profile. A press on a chip goes to choose(), which either puts an unlocked item on or
 * only tries it on; buy() exchanges tickets for the item on trial. Changes of look end in
 * put_on(), which saves and refreshes. The trial lives in trial_kind_ and trial_id_, with
 * Kind::COUNT for none, and doesn't touch the profile.
 */
#include "ui/island/card_custom_view.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/card_detail_text.h"
#include "ui/card/deck_tile.h"
#include "ui/card/player_looks.h"
#include "ui/fx/play_fx.h"
#include "ui/island/style_chip.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using battle::CardDef;
using collection::CardCustom;

namespace {

constexpr Vec2 TILE{97, 135}, PREVIEW{300, 420};
// Twelve inks fill a row, six frames or effects, also beside a scroll bar.
constexpr Vec2 INK_CHIP{39.5f, 58}, FRAME_CHIP{75, 80}, FX_CHIP{75, 48};

// What differs between the kinds of item. The member pointer worn names the field of a CardLook
// that holds the item's id, so one piece of code can read or set any of the three kinds with
// look.*worn.
struct KindText {
    std::string profile::CardLook::*worn;
    const char* need; // of a bonus, on its button
    const char* hint;
    const char* word;
};
// Indexed by the value of Kind, so the rows must keep the order INK, FRAME, PLAY_FX. Kind::COUNT
// has no row and must not be used as an index.
constexpr KindText KINDS[] = {
    {&profile::CardLook::ink, "%d色で",
     "%s: このカードのインクを%d色交換するともらえます(いま%d色)", "インク"},
    {&profile::CardLook::frame, "%d種類で",
     "%s: このカードの枠を%d種類交換するともらえます(いま%d種類)", "枠"},
    {&profile::CardLook::play_fx, "%d種類で",
     "%s: このカードのエフェクトを%d種類交換するともらえます(いま%d種類)", "エフェクト"},
};

ButtonLook switch_look(bool on)
{
    const Box box{.fill = {rgb(0x28235f), rgb(0x1b1745)},
                  .border = on ? 3.f : 2.f,
                  .border_color = on ? BRIGHT_GOLD : SECOND_TEXT.with_alpha(.6f),
                  .radius = 8,
                  .margin = {14, 5}};
    return ButtonLook::quiet(box, strong_style(15));
}

/// Dark inks on dark cloth.
Color readable(const Color& color)
{
    // Weighted brightness, as the eye takes green for lighter than blue. Pure blue gives .07 and
    // is lightened, pure green gives .72 and stays as it is.
    const float light = .2126f * color.r + .7152f * color.g + .0722f * color.b;
    return light < .4f ? color.lightened(.45f) : color;
}

} // namespace

// ---- The page

void CardCustomView::build()
{
    pointer(Pointer::TAKE);
    add<Picture>("assets/ui/prepare/table.png", Stretch::COVER).fill();
    Column& page = add<Column>(12).fill({36, 20, 36, 20});
    page.add<Label>("スタイル設定", title_style(34));
    Row& body = page.add<Row>(0).expand_y();
    add_list(body);
    add_preview(body);
    add_options(body);
    Row& footer = page.add<Row>(18);
    footer.add<Button>("準備へ", EmberUi::button())
        .min_size({200, 50})
        .pressed.connect(this, [this] { back_pressed.emit(); });
    footer
        .add<Label>(
            "カードプリンターでプレミアム版を当てると、そのカードのプレミアムチケットがもらえます。チケットでインクや枠・エフェクトと交換できます\n右クリック(スマホは長押し)でカードの詳細",
            body_style(14, SECOND_TEXT))
        .wrap(Wrap::PHRASES)
        .expand_x();
    // A layer of its own over the page, so that effects can spread beyond the preview card and
    // outlive a rebuild of the options.
    effects_ = &add<Control>().fill().depth(20);

    fill_list();
    // Both ways end in refresh(), which has to run once even without cards, to hide the preview
    // and the exchange button.
    if (tiles_.empty())
        refresh();
    else
        select_card(tiles_.front().first);
}

void CardCustomView::add_list(Row& body)
{
    Column& column = body.add<Panel>(cloth_panel(14)).expand_x().add<Column>(8);
    column.add<Label>("カードを選ぶ", strong_style(18, BRIGHT_GOLD));
    list_ = &column.add<ScrollArea>().expand_y().add<Flow>(Vec2{7, 11});
}

void CardCustomView::add_preview(Row& body)
{
    Column& column = body.add<Column>(8).min_size({338, 0});
    column.add<Control>().min_height(2);
    face_ = &column.add<CardFace>(2.16f).min_size(PREVIEW).shrink_x();
    column.add<Control>().min_height(4);
    name_ = &column.add<Label>("", strong_style(21)).shrink_to(14).align(CENTER);
    counts_ = &column.add<Label>("", strong_style(16, rgb(0xffe9cf))).align(CENTER);
}

void CardCustomView::add_options(Row& body)
{
    Column& column = body.add<Panel>(cloth_panel(14)).min_size({520, 0}).add<Column>(6);
    // Only this column is emptied by refresh(). The message and the exchange button stand outside
    // it, so their pointers last and they stay in place while the options scroll.
    options_ = &column.add<ScrollArea>().expand_y().add<Column>(3);
    message_ = &column.add<Label>("", body_style(15, BRIGHT_GOLD)).wrap(Wrap::PHRASES);
    buy_ = &column.add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, INK, 20, 10));
    buy_->min_height(46).pressed.connect(this, &CardCustomView::buy);
}

// ---- The cards

void CardCustomView::fill_list()
{
    // tiles_ holds plain pointers to the children of list_, so the two are emptied together.
    list_->free_children();
    tiles_.clear();
    for (const std::string& id : CardCustom::custom_card_ids(profile_)) {
        const CardDef* card = data_->cards().known_card(id);
        if (!card)
            continue;
        DeckTile& tile = list_->add<DeckTile>(*card, 0, TILE);
        // Without tickets the tile has no badge at all.
        if (const int tickets = profile_.ticket_count(id))
            tile.set_badge(format(tr("券%d"), tickets), BRIGHT_GOLD);
        tile.clicked.connect(this, [this, id](bool) { select_card(id); });
        tile.zoomed.connect(this, [this, id] { show_detail(id); });
        tiles_.emplace_back(id, &tile);
    }
    if (tiles_.empty())
        list_
            ->add<Label>(
                "まだカスタムできるカードがありません。\nショップのカードプリンターで、プレミアム版を当てましょう。",
                body_style(16, SECOND_TEXT))
            .wrap(Wrap::PHRASES)
            .min_width(300);
    // The new tiles have no frame yet, while card_id_ may still name one of them, as after an
    // exchange.
    mark_list();
}

void CardCustomView::mark_list()
{
    const Box frame{.border = 4,
                    .border_color = BRIGHT_GOLD,
                    .radius = 6,
                    .glow = {rgb(0xffd36b, .8f), {}, 14}};
    // The frame is a child named "chosen", looked up by that name. It is added only where it is
    // lacking and freed only where it is present, so repeated calls don't stack frames.
    for (const auto& [id, tile] : tiles_) {
        const bool chosen = id == card_id_;
        Node* const marked = tile->find("chosen");
        if (chosen && !marked)
            tile->add<Panel>(frame).fill().pointer(Pointer::IGNORE).depth(3).name("chosen");
        else if (!chosen && marked)
            marked->free();
    }
}

void CardCustomView::select_card(const std::string& card_id)
{
    // An unknown id changes nothing; refresh() relies on this, as it uses the card of card_id_
    // without a check.
    if (!data_->cards().known_card(card_id))
        return;
    card_id_ = card_id;
    // A trial and its message belong to the former card, so both go before refresh() could show
    // them on the new one.
    trial_kind_ = Kind::COUNT;
    message_text_.clear();
    mark_list();
    refresh();
}

void CardCustomView::show_detail(const std::string& card_id)
{
    std::vector<CardEntry> entries;
    int at = 0;
    // Takes the cards from the tiles, so the popup pages in the same order as the list, starting
    // at the one asked for.
    for (const auto& [id, tile] : tiles_) {
        if (id == card_id)
            at = int(entries.size());
        entries.push_back({.info = tile->face().info(),
                           .detail = detail_text(tile->card(), {.explains = true}) +
                                     "\n[color=#9aa0b0]" +
                                     format(tr("プレミアム版 %d枚 / チケット %d枚"),
                                            profile_.premium_count(id), profile_.ticket_count(id)) +
                                     "[/color]"});
    }
    if (!detail_)
        detail_ = &add<CardDetailPopup>();
    detail_->open(std::move(entries), at);
}

// ---- What there is to put on

const CardCustom::Item* CardCustomView::trial() const
{
    // Null when nothing is being tried on, or when custom_ has no such item; callers have to
    // check.
    return trial_kind_ == Kind::COUNT ? nullptr : custom_.find(trial_kind_, trial_id_);
}

// Rebuilds the options and the preview from the profile, the trial and message_text_. Callers
// change these first and call this last.
void CardCustomView::refresh()
{
    options_->free_children();
    face_->visible(!card_id_.empty());
    const Item* tried = trial();
    message_->text(message_text_);
    // A bonus can't be exchanged for tickets, so its trial shows only the hint on how to get it.
    buy_->visible(tried && !tried->is_bonus());
    if (card_id_.empty()) {
        options_->add<Label>("カードを選んでください", body_style(16, SECOND_TEXT));
        return;
    }
    Row& light = options_->add<Row>(8);
    light.add<Label>("プレミアム表示(光る)", strong_style(16, BRIGHT_GOLD)).expand_x();
    const CardDef& card = *data_->cards().get_card(card_id_);
    const profile::CardLook worn = profile_.look_of(card_id_);
    // The trial goes into a copy, for the preview alone. worn keeps the saved look, which the
    // premium switch below starts from.
    profile::CardLook shown = worn;
    if (tried)
        shown.*KINDS[size_t(trial_kind_)].worn = tried->id;
    CardInfo info = card_info(card);
    info.look = card_look(custom_, shown);
    face_->show_card(std::move(info));
    name_->as_typed(format("%s [%s]", card.card_name, battle::rarity_name(card.rarity)));
    counts_->text(format(tr("プレミアム版 %d枚 / チケット %d枚\n使ったチケット %d枚"),
                         profile_.premium_count(card_id_), profile_.ticket_count(card_id_),
                         profile_.used_ticket_count(card_id_)));
    // buy_block_reason() gives an empty text when the exchange may go ahead; choose() shows the
    // same reason as the message.
    if (tried && !tried->is_bonus())
        buy_->text(format(tr("チケット%d枚で交換して付ける"), tried->ticket))
            .enabled(custom_.buy_block_reason(profile_, card_id_, trial_kind_, trial_id_).empty());

    // A look that is already premium counts as well, so it can be switched off even with a count
    // of 0.
    const bool has_premium = worn.premium || profile_.premium_count(card_id_) > 0;
    light
        .add<Button>(!has_premium   ? "プレミアム版を持っていません"
                     : worn.premium ? "ON(押すとOFF)"
                                    : "OFF(押すとON)",
                     switch_look(worn.premium))
        .enabled(has_premium)
        .pressed.connect(this, [this, look = worn]() mutable {
            look.premium = !look.premium;
            // Asked before the trial is reset, as trial() would be null afterwards. Without a
            // trial the message stays, so the news of an exchange survives a press on this switch.
            if (trial()) // nothing is being tried on any more
                message_text_.clear();
            trial_kind_ = Kind::COUNT;
            put_on(look);
        });
    show_items(Kind::INK, "インク(カード名の色)", "標準");
    show_items(Kind::FRAME, "枠", "標準");
    show_items(Kind::PLAY_FX, "出したときのエフェクト(押すとお試し)", "なし");
    show_arts();
}

/// A heading, beside it what is worn or tried on, or what the pointer is on.
CardCustomView::Heading CardCustomView::add_heading(const char* heading, const Item& now)
{
    Row& row = options_->add<Row>(10);
    row.add<Label>(heading, strong_style(16, BRIGHT_GOLD)).expand_x();
    Label& name = row.add<Label>("", strong_style(16)).align(END);
    // The label is held weakly because refresh() frees the options, while copies of the heading
    // live on in the handlers of the chips.
    const Heading shown{Weak<Label>(name), now};
    shown.tell(now);
    return shown;
}

void CardCustomView::Heading::tell(const Item& item) const
{
    if (name)
        name->as_typed(item.name).color(readable(rgb(item.color)));
}

/// What the pointer is on says its name in the heading.
void CardCustomView::Heading::follow(Control& chip, const Item& item) const
{
    // Heading and item are copied into the handlers: callers pass locals and temporaries that are
    // gone by the time the pointer arrives.
    chip.pointer_entered.connect([heading = *this, item] { heading.tell(item); });
    chip.pointer_left.connect([heading = *this] { heading.tell(heading.now); });
}

void CardCustomView::show_items(Kind kind, const char* heading, const char* none)
{
    const CardDef& card = *data_->cards().get_card(card_id_);
    // Stands for wearing nothing of this kind. Its empty id is what a press hands to choose(), and
    // its colour is white, or for frames that of the card's rarity.
    const Item plain{.name = tr(none),
                     .color = kind == Kind::FRAME
                                  ? battle::ColorCode(battle::rarity_color(card.rarity))
                                  : 0xffffff};
    // The heading names the worn item, or the one on trial if it is of this kind; a null falls
    // back to plain.
    const Item* now = custom_.find(kind, profile_.look_of(card_id_).*KINDS[size_t(kind)].worn);
    if (trial_kind_ == kind)
        now = trial();
    const Heading name = add_heading(heading, now ? *now : plain);
    Flow& row = options_->add<Flow>(kind == Kind::INK ? Vec2{} : Vec2{5, 5});
    add_item(row, kind, plain, name);
    for (const Item& item : custom_.items(kind))
        add_item(row, kind, item, name);
}

/// An item without an id takes the present one off.
void CardCustomView::add_item(Flow& row, Kind kind, const Item& item, const Heading& heading)
{
    const KindText& texts = KINDS[size_t(kind)];
    const profile::Texts& unlocked = CardCustom::unlocks(profile_, card_id_, kind);
    // Taking an item off needs no unlocking, so the empty id counts as owned.
    const bool owned = item.id.empty() || base::contains(unlocked, item.id);
    const bool worn = profile_.look_of(card_id_).*texts.worn == item.id;
    const bool tried = trial_kind_ == kind && trial_id_ == item.id;
    // Owned items show no price. A bonus with need 5 shows 5色で among the inks and 5種類で among
    // frames and effects; an item for 3 tickets shows 券3.
    const std::string price = owned             ? ""
                              : item.is_bonus() ? format(tr(texts.need), item.need)
                                                : format(tr("券%d"), item.ticket);
    // Worn wins over tried where both hold.
    const StyleChip::State state = worn    ? StyleChip::State::WORN
                                   : tried ? StyleChip::State::TRIED
                                           : StyleChip::State::PLAIN;
    // Frame chips show the illustration that the card wears now, so each frame is seen around the
    // right picture.
    const int art = custom_.resolve(profile_.look_of(card_id_)).art;
    StyleChip& chip =
        kind == Kind::INK ? row.add<StyleChip>(INK_CHIP, StyleChip::ink(item), state, price)
        : kind == Kind::FRAME
            ? row.add<StyleChip>(FRAME_CHIP,
                                 StyleChip::frame(item, CardFace::art_texture(card_id_, art)),
                                 state, price)
            : row.add<StyleChip>(FX_CHIP, StyleChip::effect(item), state, price);
    chip.name(item.id).tooltip(worn ? "使用中" : owned ? "押すと付ける" : "押すとお試し表示");
    // The id is copied, since the plain item is a local of show_items().
    chip.pressed.connect(this, [this, kind, id = item.id] { choose(kind, id); });
    heading.follow(chip, item);
}

void CardCustomView::show_arts()
{
    // With a single illustration there is nothing to choose, so the heading is left out too.
    const int count = CardCustom::art_variant_count(card_id_);
    if (count < 2)
        return;
    const auto named = [](int art) {
        return Item{.name = format_named(tr("イラスト{n}"), {{"n", art}})};
    };
    const int now = custom_.resolve(profile_.look_of(card_id_)).art;
    const Heading heading = add_heading("イラスト", named(now));
    Flow& row = options_->add<Flow>(Vec2{5, 5});
    for (int art = 1; art <= count; art++) {
        StyleChip& chip =
            row.add<StyleChip>(FRAME_CHIP, StyleChip::art(CardFace::art_texture(card_id_, art)),
                               art == now ? StyleChip::State::WORN : StyleChip::State::PLAIN);
        chip.tooltip(art == now ? "使用中" : "押すと付ける");
        chip.pressed.connect(this, [this, art] {
            // Read at the press and not when the chip was made, so only the illustration changes
            // in the look then saved.
            profile::CardLook look = profile_.look_of(card_id_);
            // The first illustration is stored as an empty text, the second as "2".
            look.art = art > 1 ? format("%d", art) : "";
            trial_kind_ = Kind::COUNT;
            message_text_.clear();
            put_on(look);
        });
        heading.follow(chip, named(art));
    }
}

// ---- Trying on, exchanging, putting on

void CardCustomView::choose(Kind kind, const std::string& id)
{
    const Item* item = custom_.find(kind, id);
    // Effects play at each press, whether the item is then put on or only tried.
    if (kind == Kind::PLAY_FX && item)
        play_effect(*item);
    const profile::Texts& unlocked = CardCustom::unlocks(profile_, card_id_, kind);
    // No item means taking the present one off. That and unlocked items are put on and saved at
    // once, without a trial; the rest goes on trial below.
    if (!item || base::contains(unlocked, id)) {
        trial_kind_ = Kind::COUNT;
        message_text_.clear();
        profile::CardLook look = profile_.look_of(card_id_);
        look.*KINDS[size_t(kind)].worn = id;
        put_on(look);
        return;
    }
    // Set before bonus_hint(), which reads trial_kind_ to pick its text and its count.
    trial_kind_ = kind;
    trial_id_ = id;
    const std::string reason = custom_.buy_block_reason(profile_, card_id_, kind, id);
    // A bonus gets its hint whatever the reason says; for other items the reason, if there is one,
    // replaces the trial message.
    message_text_ = item->is_bonus() ? bonus_hint(*item)
                    : reason.empty() ? tr("お試し表示中")
                                     : reason;
    refresh();
}

std::string CardCustomView::bonus_hint(const Item& item) const
{
    // The order of the arguments is that of the hints in KINDS: name, number needed, number
    // exchanged so far for this card.
    return format(tr(KINDS[size_t(trial_kind_)].hint), item.name, item.need,
                  custom_.bought_count(profile_, card_id_, trial_kind_));
}

void CardCustomView::buy()
{
    const Item* item = trial();
    if (!item)
        return;
    const Kind kind = trial_kind_;
    // Noted before the exchange, because newly_unlocked() below compares the used tickets before
    // and after it.
    const int used = profile_.used_ticket_count(card_id_);
    const profile::Texts gained = custom_.buy(profile_, card_id_, kind, item->id);
    // Nothing gained means the exchange didn't happen: the trial stays on and the message says
    // why.
    if (gained.empty()) {
        message_text_ = custom_.buy_block_reason(profile_, card_id_, kind, item->id);
        refresh();
        return;
    }
    message_text_ = tr("交換しました!");
    profile::Texts bonuses;
    // Starts at 1, as the first id is the exchanged item itself and those after it are the
    // bonuses. With three ids gained, two are named as bonuses.
    for (size_t i = 1; i < gained.size(); i++)
        bonuses.push_back(custom_.find(kind, gained[i])->name);
    if (!bonuses.empty())
        message_text_ += format(tr("  おまけ: %sの%sをもらいました"), join(bonuses, tr("・")),
                                tr(KINDS[size_t(kind)].word));
    const profile::Texts more = data_->cosmetics.newly_unlocked(
        card_id_, used, profile_.used_ticket_count(card_id_), data_->cards());
    if (!more.empty())
        message_text_ +=
            "\n" + format(tr("%sをもらいました!(準備画面で選べます)"), join(more, tr("・")));

    // The trial ends but message_text_ stays, so the refresh() within put_on() shows the news.
    // item was looked up before this reset and is still used below.
    trial_kind_ = Kind::COUNT;
    profile::CardLook look = profile_.look_of(card_id_);
    look.*KINDS[size_t(kind)].worn = item->id;
    put_on(look);
    // The tickets have changed, so the tiles are made anew for their badges.
    fill_list();
}

void CardCustomView::put_on(const profile::CardLook& look)
{
    // When set_look() returns false, nothing is saved and the tiles are left alone, but refresh()
    // still runs, because callers have changed the trial or the message.
    if (custom_.set_look(profile_, card_id_, look)) {
        profile_.save();
        show_player_looks(*data_, profile_);
        for (const auto& [id, tile] : tiles_)
            if (id == card_id_)
                tile->face().show_card(tile->face().info()); // in its new look
    }
    refresh();
}

void CardCustomView::play_effect(const Item& item)
{
    // The effect is drawn inside effects_, so the centre of the preview is converted from canvas
    // coordinates to those of that layer.
    const Vec2 center = effects_->from_canvas(face_->canvas_center());
    // The scale follows the height of the preview, 420 / 260 or about 1.6. The sound plays only if
    // play() returns true.
    if (PlayFx::play(FxLayer(*effects_, 1), center, item.id, rgb(item.color), PREVIEW.y / 260))
        app().sfx.play(PlayFx::sfx_key(item.id), data_->cards().get_card(card_id_));
}

} // namespace ui
