/*
 * Lets the player furnish the desk, with the profile as the single place where choices are kept. A
 * press on a thing opens a shelf or the binder, or emits a signal; a choice there is written to
 * the profile, saved, and then shown again from it. shelf_ and binder_ refer to popups that may
 * have closed, so they are tested before late use. The profile is held by reference and must
 * outlive the view.
 */
#include "ui/home/prepare_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "profile/player_rank.h"
#include "ui/card/card_tile.h"
#include "ui/home/shelf_popup.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <set>

namespace ui {

using namespace kit;
using collection::Cosmetics;
using profile::PlayerProfile;

namespace {

constexpr Color PLAIN_SLEEVE{.12f, .16f, .36f};
constexpr Color PLAIN_MAT{.12f, .3f, .26f};
constexpr Vec2 PHOTO_SIZE{105, 147}, MAT_PICTURE{282, 120}, SLEEVE_PICTURE{150, 250};
constexpr Vec2 CARD_SIZE{110, 150}, CARD_PLACE{122, 162};

struct ThingText {
    const char* caption;
    const char* tooltip;
};
// Indexed by DeskThing like the places in DeskArt, so the order must follow the enum; the two
// photo stands share their words.
constexpr ThingText TEXTS[] = {
    {"写真立て", "持っているカードを選んで飾る"},
    {"写真立て", "持っているカードを選んで飾る"},
    {"カードファイル", "好きなカードをファイルに入れる"},
    {"エフェクト", "カードの文字の色・枠・プレミアム表示を変える"},
    {"プレイマット", "戦闘の背景(プレイマット)を変える"},
    {"スリーブ", "カードの裏の絵(スリーブ)を変える"},
};

// An empty texture tells the callers to show the plain colour instead.
Texture picture_of(const Cosmetics::Item& item)
{
    return item.image.empty() ? Texture() : Texture::load(item.image);
}

} // namespace

// The level is worked out once, so all unlocks in this view are judged by the rank at its opening.
// It is read through data_, since the parameter has already been moved from; data_ must therefore
// be initialised first.
PrepareView::PrepareView(std::shared_ptr<const profile::ProfileData> data, PlayerProfile& profile)
    : data_(std::move(data)), profile_(profile), rank_level_(data_->rank.describe(profile).level)
{
}

// ---- The room

void PrepareView::build()
{
    Sheet& sheet = add<Sheet>();
    desk_ = &sheet.add<DeskArt>().fill();
    for (int i = 0; i < PlayerProfile::PHOTO_SLOTS; ++i) {
        photos_[i] = &sheet.add<Control>();
        // Keeps whatever a card draws beyond its edges inside the stand.
        photos_[i]->place(DeskArt::photo_place(i)).clip();
    }
    for (int i = 0; i < int(DeskThing::COUNT); ++i)
        add_thing(sheet, DeskThing(i));

    notice_ = &sheet.add<FadingNotice>(24.f, 8.f).place({0, 560, 1280, 40});
    sheet.add<Button>("ホームへ", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .place({36, 656, 200, 48})
        .pressed.connect(this, [this] { back_pressed.emit(); });
    // Both need the controls made above, so they come last.
    show_photos();
    update_desk();
}

void PrepareView::add_thing(Sheet& sheet, DeskThing thing)
{
    const Rect place = DeskArt::place_of(thing);
    const ThingText& text = TEXTS[size_t(thing)];
    Button& button = sheet.add<Button>("", ButtonLook::bare());
    button.place(place).cursor(Cursor::HAND).tooltip(text.tooltip);
    button.pointer_entered.connect(this, [this, thing] { desk_->point_at(thing); });
    button.pointer_left.connect(this, [this] { desk_->point_at({}); });
    button.pressed.connect(this, [this, thing] { open_thing(thing); });
    TextStyle style = strong_style(24, BRIGHT_GOLD);
    style.outline = 8;
    sheet.add<Label>(text.caption, style)
        .align(CENTER)
        .shrink_to(16)
        .place({place.x - 12, place.bottom() + 8, place.w + 24, 34});
}

void PrepareView::open_thing(DeskThing thing)
{
    switch (thing) {
    case DeskThing::PHOTO_1:
        // Hands over the string in the profile itself, not a copy: the choice on the shelf is
        // written into it later.
        return open_cards(profile_.photo_cards[0], true);
    case DeskThing::PHOTO_2:
        return open_cards(profile_.photo_cards[1], true);
    case DeskThing::BINDER:
        return open_binder();
    case DeskThing::CUP:
        return card_custom_pressed.emit();
    case DeskThing::MAT:
        return open_looks(Kind::PLAYMAT);
    case DeskThing::DECK:
        return open_looks(Kind::SLEEVE);
    case DeskThing::COUNT:
        break;
    }
}

// The callers take null as an empty place, which also covers an id that the card list does not
// know.
const battle::CardDef* PrepareView::card(const std::string& id) const
{
    return data_->cards().known_card(id);
}

void PrepareView::update_desk()
{
    const Cosmetics::Item mat = data_->cosmetics.current(Kind::PLAYMAT, profile_, rank_level_);
    const Cosmetics::Item sleeve = data_->cosmetics.current(Kind::SLEEVE, profile_, rank_level_);
    DeskArt::Things things{.playmat = picture_of(mat),
                           .sleeve = picture_of(sleeve),
                           .playmat_color = mat.color ? rgb(*mat.color) : PLAIN_MAT};
    const BinderView::Cards cards = binder_cards();
    for (int i = 0; i < DeskArt::POCKETS; ++i)
        if (const battle::CardDef* shown = cards[size_t(spread_ * DeskArt::POCKETS + i)])
            things.binder[size_t(i)] = CardFace::art_texture(shown->id);
    desk_->show_things(std::move(things));
}

void PrepareView::show_photos()
{
    for (int i = 0; i < PlayerProfile::PHOTO_SLOTS; ++i) {
        // Runs again after every choice, so the old card and its glass must go first.
        photos_[i]->free_children();
        const battle::CardDef* const shown = card(profile_.photo_cards[size_t(i)]);
        if (!shown)
            continue;
        // Rounded to whole units, -53 and -74 in place of -52.5 and -73.5, so that the card does
        // not start between two pixels.
        photos_[i]
            ->add<CardFace>(card_info(*shown), .95f)
            .place(MIDDLE, {-std::round(PHOTO_SIZE.x / 2), -std::round(PHOTO_SIZE.y / 2),
                            PHOTO_SIZE.x, PHOTO_SIZE.y});
        photos_[i]->add<PhotoGlass>().fill();
    }
}

// ---- The mat and the backs of the cards

void PrepareView::open_looks(Kind kind)
{
    const bool mats = kind == Kind::PLAYMAT;
    ShelfPopup& shelf = add<ShelfPopup>(mats ? tr("プレイマットを選ぶ") : tr("スリーブを選ぶ"),
                                        mats ? MAT_PICTURE : SLEEVE_PICTURE, true);
    shelf.chosen.connect(this, [this, kind](const std::string& id) { choose_look(kind, id); });
    // Must be set before fill_looks, which reaches the shelf through it.
    shelf_ = shelf;
    fill_looks(kind);
}

// Builds the whole list anew, at the opening and after each choice, so that the mark of what is in
// use moves along.
void PrepareView::fill_looks(Kind kind)
{
    const bool mats = kind == Kind::PLAYMAT;
    const Cosmetics& all = data_->cosmetics;
    const std::string used = all.current(kind, profile_, rank_level_).id;
    std::vector<ShelfPopup::Thing> things;
    for (const Cosmetics::Item& item : mats ? all.playmats() : all.sleeve_list(profile_)) {
        // Empty when the item is free to use; otherwise the text says what it takes, and serves as
        // tooltip and second line of the caption.
        const std::string locked = all.unlock_text(item, profile_, rank_level_, data_->cards());
        ShelfPopup::Thing thing{.id = item.id,
                                .caption = Cosmetics::display_name(item, data_->cards()),
                                .tooltip = item.id == used  ? "使用中"
                                           : locked.empty() ? "押すと使う"
                                                            : locked,
                                .used = item.id == used,
                                .locked = !locked.empty()};
        if (thing.locked)
            thing.caption += "\n" + locked;
        // The shelf keeps this function beyond the loop, so it holds its own copy of the item.
        thing.picture = [mats, item](Control& place) {
            if (const Texture picture = picture_of(item))
                place.add<Picture>(picture, Stretch::COVER).radius(4).fill();
            else if (mats)
                place.add<PlainMat>(item.color ? rgb(*item.color) : PLAIN_MAT).fill();
            else
                place.add<ColorRect>(Fill(PLAIN_SLEEVE), 4.f).fill();
        };
        things.push_back(std::move(thing));
    }
    shelf_->show_things(std::move(things));
}

void PrepareView::choose_look(Kind kind, const std::string& id)
{
    const Cosmetics& all = data_->cosmetics;
    const std::optional<Cosmetics::Item> item = all.find(kind, id);
    if (!item || !shelf_) // a press may end after its shelf has closed
        return;
    // A refusal changes nothing: the shelf tells the condition and stays open.
    if (!all.choose(kind, id, profile_, rank_level_))
        return shelf_->say(all.unlock_text(*item, profile_, rank_level_, data_->cards()));
    // Saved before the signal, so that listeners meet a profile that is already stored.
    profile_.save();
    looks_changed.emit();
    shelf_->say(
        base::format(tr("「%s」にしました"), Cosmetics::display_name(*item, data_->cards())));
    update_desk();
    fill_looks(kind);
}

// ---- Photo stands and binder

void PrepareView::open_cards(std::string& place, bool photo)
{
    // A card owned both plain and premium appears once, and the set also sorts the shelf by id.
    // Ids without a known card are left out, which is why the tiles below can use their card
    // without a test.
    std::set<std::string> owned; // by id, each once
    for (const profile::Counts* counts : {&profile_.cards, &profile_.premium_cards})
        for (const auto& [id, count] : *counts)
            if (card(id))
                owned.insert(id);

    std::vector<ShelfPopup::Thing> things;
    const auto add_thing = [&](const std::string& id, auto picture) {
        // Compares with what the place holds now; an empty place thus marks the entry with the
        // empty id.
        const bool used = id == place;
        things.push_back({.id = id,
                          .tooltip = used ? (photo ? "飾っている" : "入っている")
                                          : (photo ? "押すと飾る" : "押すと入れる"),
                          .used = used,
                          .picture = std::move(picture)});
    };
    // The empty id stands for no card. Choosing it clears the place, and it is offered even to a
    // player who owns none.
    add_thing("", [photo](Control& inside) {
        inside.add<Label>(photo ? "飾らない" : "入れない", strong_style(18))
            .shrink_to(12)
            .align(CENTER)
            .fill();
    });
    for (const std::string& id : owned)
        add_thing(id, [def = card(id)](Control& inside) {
            inside.add<CardTile>(*def, 0, CARD_SIZE).fill();
        });

    ShelfPopup& shelf = add<ShelfPopup>(photo ? tr("写真立てに飾るカードを選ぶ")
                                              : tr("ファイルに入れるカードを選ぶ"),
                                        CARD_PLACE, false);
    if (owned.empty())
        shelf.say("まだカードを持っていません");
    // The captured reference leads to the string in the profile, not to a local. The lists of
    // photo and binder cards must not move their strings while the shelf is open.
    shelf.chosen.connect(
        this, [this, &place, photo](const std::string& id) { choose_card(place, id, photo); });
    shelf.show_things(std::move(things));
    shelf_ = shelf;
}

void PrepareView::choose_card(std::string& place, const std::string& card_id, bool photo)
{
    if (!shelf_)
        return;
    // Read before the place is overwritten: taking a card out of a stand that was already empty
    // gives no notice.
    const bool was_empty = place.empty();
    place = card_id;
    profile_.save();
    shelf_->close();
    if (photo) {
        show_photos();
        if (const battle::CardDef* const shown = card(card_id))
            notice_->say(
                base::format_named(tr("「{name}」を飾りました"), {{"name", shown->card_name}}));
        else if (!was_empty)
            notice_->say(tr("写真立てから外しました"));
        // Photos are controls of their own, so neither the binder nor the painted desk needs an
        // update.
        return;
    }
    // The shelf may have been opened from the binder, whose pages must then show the new card too.
    if (binder_)
        binder_->show_cards(binder_cards());
    update_desk();
}

// One entry for each pocket, null where there is no card. Skipping the empty ones would shift all
// later cards to wrong pockets.
BinderView::Cards PrepareView::binder_cards() const
{
    BinderView::Cards cards;
    for (const std::string& id : profile_.binder_cards)
        cards.push_back(card(id));
    return cards;
}

void PrepareView::open_binder()
{
    BinderView& binder = add<BinderView>(binder_cards(), spread_);
    binder_ = binder;
    binder.pocket_pressed.connect(this, &PrepareView::open_binder_shelf);
    // Remembers the open pages, so that the binder opens there next time and the desk shows the
    // same ones once it has closed.
    binder.turned.connect(this, [this](int spread) { spread_ = spread; });
    binder.closed.connect(this, &PrepareView::update_desk);
}

void PrepareView::open_binder_shelf(int pocket)
{
    // Counts through the whole binder, not just the open pages, and must be within its list.
    open_cards(profile_.binder_cards[size_t(pocket)], false);
}

} // namespace ui
