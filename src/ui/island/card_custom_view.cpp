#include "ui/island/card_custom_view.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/card_detail_text.h"
#include "ui/card/deck_tile.h"
#include "ui/card/foil_ink.h"
#include "ui/card/player_looks.h"
#include "ui/fx/play_fx.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_ground.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::CardDef;
using collection::CardCustom;

namespace {

constexpr Vec2 TILE{92, 124}, PREVIEW{250, 350};
constexpr Color TRIED{.6f, .85f, 1}, PLAIN{.35f, .38f, .55f};

struct KindText {
    std::string profile::CardLook::*worn;
    const char* need; // of a bonus, on its button
    const char* hint;
    const char* word;
};
constexpr KindText KINDS[] = {
    {&profile::CardLook::ink, "%d色で",
     "%s: このカードのインクを%d色交換するともらえます(いま%d色)", "インク"},
    {&profile::CardLook::frame, "%d種類で",
     "%s: このカードの枠を%d種類交換するともらえます(いま%d種類)", "枠"},
    {&profile::CardLook::play_fx, "%d種類で",
     "%s: このカードのエフェクトを%d種類交換するともらえます(いま%d種類)", "エフェクト"},
};

ButtonLook option_look(const Color& border, bool thick, const Color& text)
{
    Box box;
    box.fill = {rgb(0x28235f), rgb(0x1b1745)};
    box.border = thick ? 3 : 1.5f;
    box.border_color = border;
    box.radius = 7;
    box.margin = {10, 5, 10, 5};
    ButtonLook look = ButtonLook::quiet(box, strong_style(14, text));
    look.text.line_gap = 1;
    return look;
}

/// Dark inks on a dark button.
Color readable(const Color& color)
{
    const float light = .2126f * color.r + .7152f * color.g + .0722f * color.b;
    return light < .4f ? color.lightened(.45f) : color;
}

/// What a caption looks like that is set in foil. The button's own, unseen, keeps the room for it.
class ShiningCaption : public Fluent<ShiningCaption> {
public:
    ShiningCaption(const std::string& text, const TextStyle& style, MaterialRef ink)
        : text_(text, style, {.align = CENTER}), ink_(std::move(ink))
    {
        fill().pointer(Pointer::IGNORE);
    }

protected:
    void draw(Painter& painter) override
    {
        painter.save();
        painter.material(ink_);
        painter.text(text_, (size() - text_.size()) / 2);
        painter.restore();
    }

private:
    TextLayout text_;
    MaterialRef ink_;
};

} // namespace

// ---- The page

void CardCustomView::build()
{
    add<NightGround>(rgb(0xe87ac0));
    Column& page = add<Column>(12).fill({36, 20, 36, 20});
    page.add<Label>("スタイル設定", title_style(30));
    Row& body = page.add<Row>(14).expand_y();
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
            body_style(13, SECOND_TEXT))
        .wrap(Wrap::PHRASES)
        .expand_x();
    effects_ = &add<Control>().fill().depth(20);

    fill_list();
    if (tiles_.empty())
        refresh();
    else
        select_card(tiles_.front().first);
}

void CardCustomView::add_list(Row& body)
{
    Column& column = body.add<Panel>(EmberUi::plain_panel(16)).expand_x().add<Column>(8);
    column.add<Label>("カードを選ぶ", strong_style(17, BRIGHT_GOLD));
    list_ = &column.add<ScrollArea>().expand_y().add<Flow>(Vec2{8, 8});
}

void CardCustomView::add_preview(Row& body)
{
    Column& column =
        body.add<Panel>(EmberUi::plain_panel(20)).min_size({296, 0}).add<Column>(12).align(CENTER);
    face_ = &column.add<CardFace>(1.8f).min_size(PREVIEW).shrink_x();
    name_ = &column.add<Label>("", strong_style(18)).shrink_to(12).align(CENTER);
    counts_ = &column.add<Label>("", body_style(15, SECOND_TEXT)).align(CENTER);
}

void CardCustomView::add_options(Row& body)
{
    Column& column = body.add<Panel>(EmberUi::plain_panel(16)).min_size({500, 0}).add<Column>(8);
    options_ = &column.add<ScrollArea>().expand_y().add<Column>(6);
    message_ = &column.add<Label>("", body_style(15, BRIGHT_GOLD)).wrap(Wrap::PHRASES);
    buy_ = &column.add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, INK, 20, 10));
    buy_->min_height(50).pressed.connect(this, &CardCustomView::buy);
}

// ---- The cards

void CardCustomView::fill_list()
{
    list_->free_children();
    tiles_.clear();
    for (const std::string& id : CardCustom::custom_card_ids(profile_)) {
        const CardDef* card = data_->cards().known_card(id);
        if (!card)
            continue;
        DeckTile& tile = list_->add<DeckTile>(*card, 0, TILE);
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
                body_style(16, FAINT_TEXT))
            .wrap(Wrap::PHRASES)
            .min_width(300);
    mark_list();
}

void CardCustomView::mark_list()
{
    Box frame;
    frame.border = 3;
    frame.border_color = BRIGHT_GOLD;
    frame.radius = 6;
    for (const auto& [id, tile] : tiles_) {
        const bool chosen = id == card_id_;
        tile->opacity(card_id_.empty() || chosen ? 1 : .6f);
        Node* const marked = tile->find("chosen");
        if (chosen && !marked)
            tile->add<Panel>(frame).fill().pointer(Pointer::IGNORE).depth(3).name("chosen");
        else if (!chosen && marked)
            marked->free();
    }
}

void CardCustomView::select_card(const std::string& card_id)
{
    if (!data_->cards().known_card(card_id))
        return;
    card_id_ = card_id;
    trial_kind_ = Kind::COUNT;
    message_text_.clear();
    mark_list();
    refresh();
}

void CardCustomView::show_detail(const std::string& card_id)
{
    std::vector<CardEntry> entries;
    int at = 0;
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
    return trial_kind_ == Kind::COUNT ? nullptr : custom_.find(trial_kind_, trial_id_);
}

void CardCustomView::refresh()
{
    options_->free_children();
    face_->visible(!card_id_.empty());
    const Item* tried = trial();
    message_->text(message_text_);
    buy_->visible(tried && !tried->is_bonus());
    options_->add<Label>("プレミアム表示(光る)", strong_style(16, BRIGHT_GOLD));
    if (card_id_.empty()) {
        options_->add<Button>("カードを選んでください", option_look(PLAIN, false, TEXT))
            .enabled(false)
            .shrink_x(BEGIN);
        return;
    }
    const CardDef& card = *data_->cards().get_card(card_id_);
    const profile::CardLook worn = profile_.look_of(card_id_);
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
    if (tried && !tried->is_bonus())
        buy_->text(format(tr("チケット%d枚で交換して付ける"), tried->ticket))
            .enabled(custom_.buy_block_reason(profile_, card_id_, trial_kind_, trial_id_).empty());

    const bool has_premium = worn.premium || profile_.premium_count(card_id_) > 0;
    options_
        ->add<Button>(!has_premium   ? "プレミアム版を持っていません"
                      : worn.premium ? "ON(押すとOFF)"
                                     : "OFF(押すとON)",
                      option_look(worn.premium ? BRIGHT_GOLD : PLAIN, worn.premium, TEXT))
        .enabled(has_premium)
        .shrink_x(BEGIN)
        .pressed.connect(this, [this, look = worn]() mutable {
            look.premium = !look.premium;
            trial_kind_ = Kind::COUNT;
            put_on(look);
        });
    show_items(Kind::INK, "インク(カード名の色)", "標準");
    show_items(Kind::FRAME, "枠", "標準");
    show_items(Kind::PLAY_FX, "出したときのエフェクト(押すとお試し)", "なし");
    show_arts();
}

void CardCustomView::show_items(Kind kind, const char* heading, const char* none)
{
    options_->add<Label>(heading, strong_style(16, BRIGHT_GOLD));
    Flow& row = options_->add<Flow>(Vec2{6, 6}).min_width(450);
    const CardDef& card = *data_->cards().get_card(card_id_);
    const bool frames = kind == Kind::FRAME;
    add_item(row, kind,
             {.name = tr(none),
              .color = frames ? battle::ColorCode(battle::rarity_color(card.rarity)) : 0xffffff});
    for (const Item& item : custom_.items(kind))
        add_item(row, kind, item);
}

/// An item without an id takes the present one off.
void CardCustomView::add_item(Flow& row, Kind kind, const Item& item)
{
    const KindText& texts = KINDS[size_t(kind)];
    const profile::Texts& unlocked = CardCustom::unlocks(profile_, card_id_, kind);
    const bool owned =
        item.id.empty() || std::find(unlocked.begin(), unlocked.end(), item.id) != unlocked.end();
    const bool worn = profile_.look_of(card_id_).*texts.worn == item.id;
    const bool tried = trial_kind_ == kind && trial_id_ == item.id;
    std::string caption = "■ " + item.name;
    if (!owned)
        caption += "\n" + (item.is_bonus() ? format(tr(texts.need), item.need)
                                           : format(tr("券%d"), item.ticket));
    Color color = readable(rgb(item.color));
    if (!owned)
        color = color.darkened(.12f);
    const Color& border = worn ? BRIGHT_GOLD : tried ? TRIED : PLAIN;
    const bool shines = item.foil || item.rainbow;
    const ButtonLook look =
        option_look(border, worn || tried, shines ? color.with_alpha(0) : color);
    Button& button = row.add<Button>("", look).as_typed(caption);
    button.tooltip(worn ? "使用中" : owned ? "押すと付ける" : "押すとお試し表示");
    button.pressed.connect(this, [this, kind, id = item.id] { choose(kind, id); });
    if (shines) {
        TextStyle style = look.text;
        style.color = WHITE;
        const auto mode = item.rainbow ? FoilInk::RAINBOW : FoilInk::FOIL;
        button.add<Control>()
            .add<ShiningCaption>(caption, style,
                                 FoilInk::material(rgb(item.color), mode, style.size))
            .opacity(owned ? 1 : .5f);
    }
}

void CardCustomView::show_arts()
{
    const int count = CardCustom::art_count(card_id_);
    if (count < 2)
        return;
    options_->add<Label>("イラスト", strong_style(16, BRIGHT_GOLD));
    Flow& row = options_->add<Flow>(Vec2{6, 6}).min_width(450);
    const int now = custom_.resolve(profile_.look_of(card_id_)).art;
    for (int art = 1; art <= count; art++)
        row.add<Button>(format_named(tr("イラスト{n}"), {{"n", art}}),
                        option_look(art == now ? BRIGHT_GOLD : PLAIN, art == now, TEXT))
            .tooltip(art == now ? "使用中" : "押すと付ける")
            .pressed.connect(this, [this, art] {
                profile::CardLook look = profile_.look_of(card_id_);
                look.art = art > 1 ? format("%d", art) : "";
                trial_kind_ = Kind::COUNT;
                message_text_.clear();
                put_on(look);
            });
}

// ---- Trying on, exchanging, putting on

void CardCustomView::choose(Kind kind, const std::string& id)
{
    const Item* item = custom_.find(kind, id);
    if (kind == Kind::PLAY_FX && item)
        play_effect(*item);
    const profile::Texts& unlocked = CardCustom::unlocks(profile_, card_id_, kind);
    if (!item || std::find(unlocked.begin(), unlocked.end(), id) != unlocked.end()) {
        trial_kind_ = Kind::COUNT;
        message_text_.clear();
        profile::CardLook look = profile_.look_of(card_id_);
        look.*KINDS[size_t(kind)].worn = id;
        put_on(look);
        return;
    }
    trial_kind_ = kind;
    trial_id_ = id;
    const std::string reason = custom_.buy_block_reason(profile_, card_id_, kind, id);
    message_text_ = item->is_bonus() ? bonus_hint(*item)
                    : reason.empty() ? tr("お試し表示中")
                                     : reason;
    refresh();
}

std::string CardCustomView::bonus_hint(const Item& item) const
{
    return format(tr(KINDS[size_t(trial_kind_)].hint), item.name, item.need,
                  custom_.bought_count(profile_, card_id_, trial_kind_));
}

void CardCustomView::buy()
{
    const Item* item = trial();
    if (!item)
        return;
    const Kind kind = trial_kind_;
    const int used = profile_.used_ticket_count(card_id_);
    const profile::Texts gained = custom_.buy(profile_, card_id_, kind, item->id);
    if (gained.empty()) {
        message_text_ = custom_.buy_block_reason(profile_, card_id_, kind, item->id);
        refresh();
        return;
    }
    message_text_ = tr("交換しました!");
    profile::Texts bonuses;
    for (size_t i = 1; i < gained.size(); i++)
        bonuses.push_back(custom_.find(kind, gained[i])->name);
    if (!bonuses.empty())
        message_text_ += format(tr("  おまけ: %sの%sをもらいました"), join(bonuses, "・"),
                                tr(KINDS[size_t(kind)].word));
    const profile::Texts more = data_->cosmetics.newly_unlocked(
        card_id_, used, profile_.used_ticket_count(card_id_), data_->cards());
    if (!more.empty())
        message_text_ +=
            "\n" + format(tr("%sをもらいました!(準備画面で選べます)"), join(more, "・"));

    trial_kind_ = Kind::COUNT;
    profile::CardLook look = profile_.look_of(card_id_);
    look.*KINDS[size_t(kind)].worn = item->id;
    put_on(look);
    fill_list();
}

void CardCustomView::put_on(const profile::CardLook& look)
{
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
    const Vec2 center = effects_->from_canvas(face_->canvas_center());
    if (PlayFx::play(FxLayer(*effects_, 1), center, item.id, rgb(item.color), PREVIEW.y / 260))
        app().sfx.play(PlayFx::sfx_key(item.id), data_->cards().get_card(card_id_));
}

} // namespace ui
