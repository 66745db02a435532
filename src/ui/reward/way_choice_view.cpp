/*
 * Shows a few ways side by side and turns a press on one into an answer. `ask` collects them from
 * the moment, as relic modes or as kinds of chest, builds one box for each and then waits for
 * `chosen_`. The index that a button emits leads back to the pick in the same list, so the list
 * must keep its order and live until the answer is made.
 */
#include "ui/reward/way_choice_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/limit_rules.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_rays.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using run::TreasureChest;

namespace {

constexpr float BOX_WIDTH = 352, BOX_HEIGHT = 376, SCENE_HEIGHT = 207;

/// Shown before it is read. A way that is closed lies in the dark.
class WayScene : public Control {
public:
    WayScene(const std::string& name, bool open)
        : picture_(Texture::load("assets/ui/ways/" + name + ".png"))
    {
        // Two units are left free on each side for the border of the box.
        min_size({BOX_WIDTH - 4, SCENE_HEIGHT});
        if (!open)
            tint(rgb(0x6a6690));
    }

protected:
    void draw(Painter& painter) override
    {
        constexpr float RADIUS = 10;
        // The picture keeps its proportions at full width. A texture without width is divided by 1
        // instead of 0.
        const float high = size().x * picture_.size().y / std::max(1.f, picture_.size().x);
        painter.clip(area()); // only the upper corners are round
        // At least RADIUS higher than the scene, so the lower round corners fall outside the clip.
        // At 348 wide, a picture of 696 x 414 would be 207 high and is drawn 217 high.
        painter.picture(picture_, {0, 0, size().x, std::max(high, size().y + RADIUS)}, WHITE,
                        RADIUS);
        painter.rect({0, size().y - 2, size().x, 2}, GOLD);
    }

private:
    Texture picture_;
};

std::string tier_name(const std::string& tier)
{
    // A tier that is not known here is shown by its raw id.
    return tier == "normal"  ? tr("通常の敵")
           : tier == "elite" ? tr("強敵")
           : tier == "boss"  ? tr("ボス")
                             : tier;
}

} // namespace

Task<run::Answer> WayChoiceView::ask(const run::Moment& now)
{
    // Null for any moment that is not `RelicModes`; such a moment is treated as the choice of
    // chests. Read it only behind that test.
    const auto* modes = now.as<run::RelicModes>();
    const Color light = rarity_tint(battle::Rarity::BALANCE_BREAKER).lightened(.25f);
    const std::vector<Way> ways = modes ? relic_ways(now) : chest_ways(now);

    Sheet& sheet = add<Sheet>();
    NightRays& ground = sheet.add<NightRays>(Vec2{640, 330});
    TextStyle title = title_style(52);
    if (!modes) {
        title.color = light;
        ground.light(light, .6f, .6);
    }
    sheet.add<Label>(modes ? "報酬: 遺物" : "ゲームチェンジャーの宝箱を見つけた!", title)
        .align(CENTER)
        .place({40, 56, 1200, 66});
    sheet
        .add<Label>(
            modes
                ? format(tr("倒した敵: %s / 戦闘結果のランク: %s"), tier_name(modes->tier),
                         modes->rank) +
                      "\n" + tr("受け取り方を選んでください")
                : format(
                      tr("%d個の宝箱のうち、1つにゲームチェンジャー、残りにレジェンドが入っています。\nどちらの宝箱を開けますか?"),
                      run_.data->rewards->chests.count),
            strong_style(19, SECOND_TEXT))
        .align(CENTER)
        .place({40, 130, 1200, 64});

    Row& row = sheet.add<Row>(26).align(CENTER);
    row.place({40, 226, 1200, BOX_HEIGHT});
    for (size_t i = 0; i < ways.size(); ++i) {
        Panel& box = row.add<Panel>(raised_cloth(2)).min_size({BOX_WIDTH, BOX_HEIGHT});
        Column& column = box.add<Column>();
        column.add<WayScene>(ways[i].scene, ways[i].open);
        Column& words = column.add<Margin>(Sides{18, 12, 18, 16}).expand_y().add<Column>(12);
        words.add<Label>(ways[i].text, body_style(18))
            .wrap(Wrap::PHRASES)
            .align(CENTER)
            .min_width(BOX_WIDTH - 40)
            .expand_y();
        Button& button = words.add<Button>(
            ways[i].name, RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN, TEXT, 23));
        button.name("way" + std::to_string(i)).min_size({0, 62}).enabled(ways[i].open);
        // `i` is captured by value, since the press comes long after the loop has ended.
        button.pressed.connect(this, [this, i] { chosen_.emit(int(i)); });
    }
    tree().ignore_stray_presses(); // the reward before had its buttons here
    const std::optional<int> way = co_await chosen_;
    run::Answer answer;
    // Without a value the first way counts, so `ways` must not be empty here.
    answer.picks.push_back(ways[size_t(way.value_or(0))].pick);
    co_return answer;
}

std::vector<WayChoiceView::Way> WayChoiceView::relic_ways(const run::Moment& now) const
{
    std::vector<Way> ways;
    for (const run::Option& option : now.options) {
        // The pick's index is the place of the mode in the reward data, not the place in
        // `options`, so it must lie within `modes`.
        const run::RewardConfig::Mode& mode = run_.data->rewards->modes[size_t(option.pick.index)];
        ways.push_back({tr(mode.name), tr(mode.description), mode.id, option.pick});
    }
    return ways;
}

std::vector<WayChoiceView::Way> WayChoiceView::chest_ways(const run::Moment& now) const
{
    std::vector<Way> ways;
    // Each kind gets a box, also one that is not on offer: it stays closed and its text says that
    // there are no candidates.
    for (const TreasureChest::Kind kind : TreasureChest::KINDS) {
        const bool relics = kind == TreasureChest::Kind::RELIC;
        Way way{.name = format(tr("%sの宝箱"), TreasureChest::kind_name(kind)),
                .text = tr("いま出せる候補がありません"),
                .scene = relics ? "relic_chest" : "card_chest",
                .pick = {int(kind)}};
        // The whole pick is compared, so an option opens this way only if it equals a pick made
        // from the kind alone.
        way.open = std::any_of(now.options.begin(), now.options.end(),
                               [&](const run::Option& option) { return option.pick == way.pick; });
        if (way.open) {
            way.text =
                relics
                    ? tr("ゲームチェンジャーの遺物か、レジェンドの遺物が手に入る")
                    : tr("ゲームチェンジャーのカードか、レジェンドのカードが手に入る(デッキに入る)");
            // Only an open way can cost the player something, so a closed one gets no warning.
            if (const std::string warning = chest_warning(relics); !warning.empty())
                way.text += "\n⚠ " + warning;
        }
        ways.push_back(std::move(way));
    }
    return ways;
}

/// Of a limited rarity the run holds one: what it has would go.
std::string WayChoiceView::chest_warning(bool relics) const
{
    const battle::BattleData& data = *run_.data->battle;
    const battle::Rarity top = battle::Rarity::BALANCE_BREAKER;
    // LIMIT_ONE is a set of bits, one for each rarity at the place of its number. For a rarity
    // with number 3 the mask is shifted by 3 and its lowest bit read; if that is 0, nothing would
    // be lost and no warning is due.
    if (!(run::LimitRules::LIMIT_ONE >> int(top) & 1))
        return {};
    std::string names;
    // Joins only names of the top rarity: two of them become 「A」、「B」.
    const auto add = [&](battle::Rarity rarity, const std::string& name) {
        if (rarity == top)
            names += (names.empty() ? "" : tr("、")) + format(tr("「%s」"), name);
    };
    if (relics)
        for (const std::string& id : run_.state.relic_ids) {
            // An id without a definition is passed over, and so is a card below.
            if (const battle::RelicDef* relic = data.cards.relics().find(id))
                add(relic->rarity, relic->relic_name);
        }
    else
        for (const run::DeckEntry& entry : run_.state.deck)
            if (const battle::CardDef* card = data.cards.get_card(entry.card_id))
                add(card->rarity, card->card_name);
    // Empty tells `chest_ways` to add no line.
    return names.empty()
               ? ""
               : format(tr("ゲームチェンジャーを引くと、持っている%sは失われます"), names);
}

} // namespace ui
