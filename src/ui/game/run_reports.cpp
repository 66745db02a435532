/*
 * Translates the closing of a run, the profile and the game's data into the options from which the
 * views after a run are made. The card offers come from two sources: result_of() takes them from
 * the payment just made, left_offers() from those still stored in the profile. Two results carry
 * callbacks with different needs: describe shares ownership of the data, while the holdings only
 * refer to the profile.
 */
#include "ui/game/run_reports.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "profile/player_rank.h"
#include "run/map/map_config.h"
#include "ui/card/revealed_charms.h"

#include <cmath>

namespace ui {

using namespace kit;
using profile::PlayerRank;
using profile::ProfileData;
using profile::RunClosing;

namespace {

RankShown rank_at(const PlayerRank& ranks, bool is_grandmaster, int64_t points)
{
    // The points are counted on one of two scales, chosen by the flag. A grandmaster has no next
    // rank to fill a bar for, so the progress is a full 1.
    if (is_grandmaster) {
        const PlayerRank::Tier& master = ranks.grandmaster();
        return {master.name, rgb(master.color), 1, format(tr("GMポイント %d"), points)};
    }
    const PlayerRank::Display rank = ranks.describe_points(int(points));
    return {rank.title, rgb(rank.color), float(rank.progress), rank.progress_text};
}

std::string difficulty_line(const RunClosing& closing)
{
    const run::RunOutcome& outcome = closing.outcome;
    std::string line = format(tr("難易度: %s(報酬 %d%%)"), closing.difficulty_name,
                              std::lround(outcome.reward_rate * 100));
    // The contract rate is shown as what it adds: 1.15 gives +15%. Rounding matters here, because
    // 1.15 - 1 times 100 lies just below 15 in floating point and would be cut to 14.
    if (outcome.contract_danger > 0)
        line += format(tr("    危険契約 ×%d: 危険度%d(お金・スコア +%d%%)"),
                       outcome.contract_ids.size(), outcome.contract_danger,
                       std::lround((outcome.contract_rate - 1) * 100));
    return line;
}

} // namespace

RunSummaryView::Options summary_of(std::shared_ptr<const ProfileData> data,
                                   const profile::PlayerProfile& profile, const RunClosing& closing)
{
    // The view gets its own copy of the record, so the closing need not outlive it.
    RunSummaryView::Options shown{.record = std::make_shared<profile::RunRecord>(closing.record),
                                  .charms =
                                      closing.record.charm_relics(*data->charms, data->battle()),
                                  .grandmaster_name = data->rank.grandmaster().name,
                                  .player_name = tr(profile.player_name)};
    for (const PlayerRank::Lottery& each : data->rank.lottery())
        shown.lottery.push_back(each.rate);
    // Capturing the shared pointer by value keeps this data alive while the view can still ask.
    shown.describe = [data](bool is_grandmaster, int64_t points) {
        return rank_at(data->rank, is_grandmaster, points);
    };
    return shown;
}

RunResultView::Options result_of(std::shared_ptr<const ProfileData> data,
                                 const profile::PlayerProfile& profile, const RunClosing& closing)
{
    const profile::RunRewards::Payment& payment = closing.payment;
    RunResultView::Options shown{.outcome = closing.outcome,
                                 .difficulty = difficulty_line(closing),
                                 .money_gained = payment.shop_money,
                                 .money_total = profile.shop_money,
                                 .charms =
                                     revealed_charms(payment.drops, *data->charms, data->rewards),
                                 .charm_points = payment.charm_points,
                                 .sold_overflow = int(payment.sold_overflow.size())};
    const std::vector<std::string>& places = data->run->map->backgrounds;
    // With five places, 3 floors reached give index 2 and 7 floors give index 4, the last. An
    // outcome with a title of its own takes the last place whatever the floor.
    if (!places.empty()) // the gods dwell in the last one
        shown.place =
            places[closing.outcome.title_override.empty()
                       ? std::min(size_t(closing.outcome.floors_reached), places.size()) - 1
                       : places.size() - 1];
    if (const auto* hero = data->cards().characters().find(closing.outcome.character_id))
        shown.hero_art = hero->art;
    if (profile.is_over_limit())
        shown.over_limit = format(
            tr("お守りが%d個になり、上限(%d個)を超えました。売って%d個以下にするまで、出撃もガチャもできません。"),
            profile.charm_count(), data->charms->max_owned, data->charms->max_owned);
    for (const profile::RunRewards::CardOffer& offer : payment.card_offers) {
        CardRewardView::Offer cards{
            .floor = offer.floor, .rarity = offer.rarity, .upgraded = offer.upgraded};
        // Ids that the card data does not know are dropped, and an offer left without a choice is
        // not shown.
        for (const std::string& id : offer.choices)
            if (const battle::CardDef* card = data->cards().known_card(id))
                cards.choices.push_back(card);
        if (!cards.choices.empty())
            shown.offers.push_back(std::move(cards));
    }
    shown.holdings = holdings_of(profile);
    return shown;
}

CardRewardView::Holdings holdings_of(const profile::PlayerProfile& profile)
{
    // The counts are read at each call, so they follow cards gained meanwhile. The profile is held
    // by reference and must outlive the callback.
    return [&profile](const battle::CardDef& card) {
        return format(tr("プレミアム版 %d枚 / 持ち物 %d枚"), profile.premium_count(card.id),
                      profile.card_count(card.id));
    };
}

std::vector<CardRewardView::Offer> left_offers(const ProfileData& data,
                                               const profile::PlayerProfile& profile)
{
    std::vector<CardRewardView::Offer> offers;
    for (size_t i = 0; i < profile.card_offers.size(); ++i) {
        // The profile stores only ids here, so the floor comes from the position and the rarity
        // from the first known card. Skipped offers still count: if the first is empty, the second
        // keeps floor 2.
        CardRewardView::Offer offer{.floor = int(i) + 1};
        for (const std::string& id : profile.card_offers[i])
            if (const battle::CardDef* card = data.cards().known_card(id))
                offer.choices.push_back(card);
        if (offer.choices.empty())
            continue;
        offer.rarity = offer.choices.front()->rarity;
        offers.push_back(std::move(offer));
    }
    return offers;
}

} // namespace ui
