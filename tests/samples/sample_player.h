/*
 * Makes a player's profile from nothing but a number of charms, the same on each call, for screens
 * outside a run. As a node of the page it keeps the data and the profile alive for the views
 * beside it.
 */
#pragma once

#include "base/files.h"
#include "charm/charm_generator.h"
#include "kit/tree/node.h"
#include "profile/sortie_plan.h"
#include "ui/app.h"

/// A player who has been up the island a few times. It lives as long as the page.
struct SamplePlayer : kit::Node {
    std::shared_ptr<const profile::ProfileData> data =
        profile::ProfileData::load(run::RunData::load(ui::app().data));
    // Must stay below `data`, which is initialized first and read here.
    profile::PlayerProfile profile{data->charms, base::user_path("sample.json")};

    explicit SamplePlayer(int charms)
    {
        base::Random random(4);
        charm::CharmGenerator generator(*data->charms);
        for (int i = 0; i < charms; i++)
            profile.add_charm(generator.generate(battle::Rarity(i % charm::RARITY_COUNT), random,
                                                 profile.take_uid()));
        profile.add_shop_money(1280);
        if (charms == 0)
            return;
        // Slots 0 and 1 get the charms at 1 and 2, so any number but zero must be at least three.
        for (int slot = 0; slot < 2; slot++)
            profile.equip("ch_0001", slot, profile.charms[size_t(slot) + 1].uid);
        for (const char* card : {"c_2001", "c_2002", "c_2014", "c_0007", "c_0012"})
            profile.add_card(card, 2);
        profile.contracts = {"ct_0001", "ct_0003"};
        profile::SortiePlan plan(*data, profile, "ch_0001");
        plan.add_custom_card("c_2001");
        plan.add_custom_card("c_2014");
    }

    /// Years later: some of every card, plain and premium.
    void collect_all()
    {
        int at = 0;
        for (const battle::CardDef* card : data->cards().cards())
            if (card->is_obtainable()) {
                // Copies go 2, 3, 4, 1 and premium ones 1, 2, 0: the third card gets four copies
                // and no premium one.
                profile.add_card(card->id, 1 + ++at % 4);
                profile.add_premium(card->id, at % 3);
            }
        profile.add_shop_money(2'000'000);
    }
};

/// Who has more than anybody else.
inline SamplePlayer& collector(kit::Node& page)
{
    SamplePlayer& player = page.add<SamplePlayer>(1010);
    player.collect_all();
    return player;
}
