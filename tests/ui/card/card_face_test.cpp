/*
 * Checks which part of a picture a card face cuts out, and which unlock level the face shows when
 * the card info and the app disagree.
 */
#include "ui/card/card_face.h"

#include "ui/test_app.h"

#include <gtest/gtest.h>

using namespace kit;
using namespace ui;

TEST(CardFace, PictureIsCutAroundItsFocus)
{
    battle::CardDef card;
    card.art_focus_y = .25;
    card.art_zoom = 2;
    card.sp_art_focus_x = .9;
    card.sp_art_focus_y = .5;
    card.sp_art_zoom = 1.25;
    const Vec2 picture{300, 420};
    // In the second case zoom 2 halves a 300 square to 150, and y is a quarter of the spare 270.
    // The close-up centres on its focus instead: x would be 270 - 120 = 150, but is held at 60.
    const struct {
        Vec2 face;
        bool close_up;
        Rect source;
    } cases[] = {
        {{100, 140}, false, {0, 0, 300, 420}},
        {{100, 100}, false, {75, 67.5f, 150, 150}}, // wide enough to come closer
        {{110, 140}, false, {0, 9.545f, 300, 381.818f}},
        {{100, 140}, true, {60, 42, 240, 336}}, // held inside the picture
    };
    for (const auto& c : cases) {
        const Rect source = CardFace::art_source_rect(picture, c.face, card, c.close_up);
        EXPECT_NEAR(source.x, c.source.x, .01);
        EXPECT_NEAR(source.y, c.source.y, .01);
        EXPECT_NEAR(source.w, c.source.w, .01);
        EXPECT_NEAR(source.h, c.source.h, .01);
    }
}

TEST(CardFace, FollowsWhatTheRunHasShownUnlessTold)
{
    TestApp app;
    CardInfo info = card_info(app.card("fox"), {ui::app().data->marks.parse("rarity_up")});
    CardFace& face = app.tree.add<CardFace>(info);
    EXPECT_EQ(face.shown_rarity(), battle::Rarity::LEGEND);
    EXPECT_EQ(face.unlock_level(), 1);

    ui::app().unlock_levels["fox"] = 2;
    face.show_card(info);
    EXPECT_EQ(face.unlock_level(), 2);
    // A level set in the info wins over the 2 the app remembers.
    info.unlock_level = 1;
    face.show_card(info);
    EXPECT_EQ(face.unlock_level(), 1);
}
