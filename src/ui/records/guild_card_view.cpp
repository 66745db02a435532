/*
 * Builds the player's card from a profile and the rank computed from it. The constructor works out
 * the rank once, then fills a column from top to bottom: the head with name, title and seal, a row
 * with the portrait beside the progress bar and figures, and a closing notice. The head, seal and
 * bar share that one rank, so their colors agree. Title, figures and bar style come from static
 * functions that take their data as arguments, so they work without a card.
 */
#include "ui/records/guild_card_view.h"

#include "base/format.h"
#include "base/number.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "profile/run_record.h"
#include "run/state/run_stats.h"
#include "ui/app.h"
#include "ui/look/character_art.h"
#include "ui/look/text_styles.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using profile::PlayerRank;

namespace {

constexpr Vec2 PORTRAIT{220, 260};
constexpr Color CARD_INK = rgb(0xf6ead0), DIM_INK = rgb(0xc4b08c);

Box card_box()
{
    Box box;
    box.fill = {rgb(0x4a3020), rgb(0x2c1c14)};
    box.border = 3;
    box.border_color = GOLD;
    box.radius = 14;
    box.margin = {28, 22};
    box.shadow = {SHADOW, {0, 8}, 16};
    return box;
}

/// The rank as a round seal.
class RankEmblem : public Fluent<RankEmblem> {
public:
    RankEmblem(std::string text, const Color& color) : text_(std::move(text)), color_(color)
    {
        min_size({96, 96});
    }

protected:
    void draw(Painter& painter) override
    {
        const Vec2 center = size() / 2;
        // Leaves 4 around the seal for its shade: at the minimum size of 96 the radius is 48 - 4 =
        // 44, and the dark disc of 47 below it still fits inside 48.
        const float radius = std::min(size().x, size().y) / 2 - 4;
        painter.disc(center, radius + 3, BLACK.with_alpha(.5f));
        painter.disc(center, radius, color_.darkened(.55f));
        painter.ring(center, radius, 4, color_);
        painter.ring(center, radius - 8, 2, color_.with_alpha(.5f));
        // Size follows the length of the text in bytes: "GM" or a level such as "42" gets 34,
        // while "100" drops to 28 to fit inside the inner ring.
        const TextStyle style{.size = text_.size() <= 2 ? 34.f : 28.f,
                              .weight = 800,
                              .outline = 6,
                              .outline_color = BLACK.with_alpha(.8f)};
        painter.text(text_, center + Vec2{0, .35f * style.size}, style, CENTER);
    }

private:
    std::string text_;
    Color color_;
};

void add_rule(Control& column)
{
    column.add<ColorRect>(GOLD.with_alpha(.45f)).min_height(1);
}

} // namespace

// The profile and the ranks are held by reference, so both must outlive the card. The rank is
// described before the body runs because the parts added there read its color, level and progress.
GuildCardView::GuildCardView(const profile::PlayerProfile& profile, const PlayerRank& ranks)
    : profile_(profile), ranks_(ranks), rank_(ranks.describe(profile))
{
    box(card_box());
    min_size({860, 0});
    Column& column = add<Column>(14);
    add_head(column);
    add_rule(column);
    Row& body = column.add<Row>(28);
    add_portrait(body);
    add_figures(body);
    add_rule(column);
    column.add<Label>("名前・称号・カードのデザインの変更は準備中です", body_style(13, DIM_INK))
        .align(END);
}

void GuildCardView::add_head(Control& column)
{
    Row& head = column.add<Row>(16);
    Column& names = head.add<Column>(2);
    names.expand_x();
    names.add<Label>("GUILD CARD", body_style(14, DIM_INK));
    names.add<Label>("", strong_style(34, CARD_INK))
        .as_typed(tr(profile_.player_name))
        .shrink_to(18)
        .ellipsis();
    names
        .add<Label>(format(tr("「%s」"), title_text(profile_, ranks_)),
                    strong_style(18, rgb(rank_.color)))
        .shrink_to(14)
        .ellipsis();
    // A grandmaster's seal shows "GM" in place of the level number.
    head.add<RankEmblem>(profile_.grandmaster ? "GM" : std::to_string(rank_.level),
                         rgb(rank_.color));
}

void GuildCardView::add_portrait(Control& row)
{
    Column& column = row.add<Column>(8);
    Box frame;
    frame.fill = {rgb(0x2a2450), rgb(0x14102c)};
    frame.border = 2;
    frame.border_color = GOLD.with_alpha(.7f);
    frame.radius = 8;
    frame.margin = 4;
    Panel& panel = column.add<Panel>(frame);
    panel.min_size(PORTRAIT).clip();

    const battle::CardDatabase& cards = app().data->cards;
    const battle::Character* hero =
        cards.characters().find(profile::RunRecord::favorite_character(*profile_.lifetime));
    // Without a known favorite the first selectable character stands in; once a hero is set, the
    // others are passed over. If none is selectable the hero stays null and the frame stays empty.
    for (const battle::Character* character : cards.characters().all())
        if (!hero && character->selectable)
            hero = character;
    std::string caption = tr("まだ出撃していません");
    if (hero) {
        panel.add<CharacterArt>().play(hero->id, hero->art);
        const int sorties = get_int(get_object(*profile_.lifetime, "characters"), hero->id);
        if (sorties > 0)
            caption = format(tr("よく使うキャラ: %s(%d回)"), hero->name, sorties);
    }
    column.add<Label>(caption, body_style(14, DIM_INK)).align(CENTER).wrap(Wrap::PHRASES);
}

void GuildCardView::style_bar(ProgressBar& bar, const Color& color)
{
    Box ground;
    ground.fill = Color{0, 0, 0, .45f};
    ground.radius = 6;
    // Copied before the border and margin are set, so the fill shares only the rounding with the
    // ground. Moving this below those lines would give the fill a gold border of its own.
    Box fill = ground;
    fill.fill = {color.lightened(.2f), color.darkened(.15f)};
    ground.border = 1.5f;
    ground.border_color = GOLD;
    ground.margin = 2;
    bar.look({SharedBox(ground), SharedBox(fill)});
}

void GuildCardView::add_figures(Control& row)
{
    Column& column = row.add<Column>(10);
    column.expand_x();
    column.add<Label>(rank_.title, strong_style(24, rgb(rank_.color)));
    ProgressBar& bar = column.add<ProgressBar>(1.f, float(rank_.progress)).min_height(16);
    style_bar(bar, rgb(rank_.color));
    column.add<Label>(rank_.progress_text, body_style(14, DIM_INK));
    add_rule(column);
    Row& halves = column.add<Row>(28);
    Column* const columns[] = {&halves.add<Column>(8).expand_x(),
                               &halves.add<Column>(8).expand_x()};
    // Deals the figures out in turn, even places to the left and odd ones to the right, so the
    // list reads line by line across both halves; its ten entries make five lines.
    size_t place = 0;
    for (const auto& [name, value] : stat_entries(*profile_.lifetime)) {
        Row& line = columns[place++ % 2]->add<Row>(8);
        line.add<Label>(name, body_style(16, DIM_INK)).expand_x();
        line.add<Label>(value, strong_style(17, CARD_INK)).align(END);
    }
}

std::string GuildCardView::title_text(const profile::PlayerProfile& profile,
                                      const PlayerRank& ranks)
{
    // The first case that holds wins: a title of the player's own goes before the grandmaster's,
    // that before the beginner's, and only then is the title made from the tier of the current
    // level.
    if (!profile.player_title.empty())
        return profile.player_title;
    if (profile.grandmaster)
        return tr("星を統べる者");
    if (get_int(*profile.lifetime, "sorties") <= 0)
        return tr("駆け出しの冒険者");
    const int level = ranks.describe(profile).level;
    return format(tr("%sの冒険者"), ranks.tier_of(level).name);
}

std::vector<std::pair<std::string, std::string>> GuildCardView::stat_entries(const Json& lifetime)
{
    const auto value = [&](const char* key) { return get_int64(lifetime, key); };
    const auto time = [&](const char* key) { return run::RunStats::format_time(value(key)); };
    const int64_t sorties = value("sorties"), clears = value("clears");
    // Values that would mean nothing yet show "-": the clear rate without sorties, which also
    // keeps the division from a zero divisor, and the best time while none is recorded. With 1
    // clear in 3 sorties the rate is 33.3, shown as 33%. The defeated enemies are the sum of two
    // separate counters.
    return {
        {tr("出撃 "), format(tr("%d回"), sorties)},
        {tr("踏破"), format(tr("%d回"), clears)},
        {tr("踏破率"),
         sorties > 0 ? format("%d%%", round_to_int(100. * double(clears) / double(sorties))) : "-"},
        {tr("最高スコア"), format("%d", value("best_score"))},
        {tr("最速踏破"), value("best_clear_usec") > 0 ? time("best_clear_usec") : "-"},
        {tr("プレイ時間"), time("play_usec")},
        {tr("倒した敵"), format(tr("%d体"), value("enemies_killed") + value("battles_won"))},
        {tr("与えたダメージ"), format("%d", value("damage_dealt"))},
        {tr("稼いだお金"), format("◎%d", value("money_earned"))},
        {tr("最大の一撃"), format("%d", value("max_hit"))},
    };
}

} // namespace ui
