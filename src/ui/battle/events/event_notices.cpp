/*
 * Turns one battle event into an optional Notice: a text with its colour, duration, anchor,
 * movement and sound. EventNotices::find passes a short-lived Writer to the event's visit, and
 * overload resolution picks the method for the concrete event type. That method reads the event,
 * the keyword data and the room, and points the Notice at a widget or cell. Nothing is shown or
 * changed here. An empty result means the event has no notice, while a Notice without text can
 * still carry a duration, a flash or a movement.
 */
#include "ui/battle/events/event_notices.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/enemy_texts.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/hand/ap_panel.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/grave_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/look/hp_bar.h"

namespace ui {

using namespace battle;
using kit::Color;
using kit::Control;
using kit::Vec2;

namespace {

// Offsets in which a negative y lifts the text and a positive y lowers it.
constexpr Vec2 ABOVE{0, -26}, BOARD_CENTER{0, 62}; // from the middle of a cell, and of all cells
constexpr Vec2 BELOW_COUNT{0, 60};                 // of the enemies to come, which it would cover
constexpr Color RESISTED{.6f, 1, .7f}, SILENT{.75f, .75f, .8f}, SKIPPED_TURN{.6f, .95f, 1};

// Looked up anew on each call, so the app's data must be loaded before any notice is written.
const Keywords& keywords()
{
    return app().data->keywords;
}
// The default of 1 serves callers that have no count to tell, such as the guard's move; grants and
// ticks pass the value of their event.
std::string keyword_name(KeywordId keyword, int value = 1)
{
    return keywords().display_name(keyword, value);
}

} // namespace

/// One overload for each kind of event; those without one are not told here.
struct EventNotices::Writer {
    // The Writer owns nothing and only borrows the room and the places. The order of the members
    // matters: widgets takes its initial value from room, so room has to be declared, and thereby
    // bound, before it. That also lets find() build a Writer from just two arguments.
    const BattleRoom& room;
    const EventPlaces& places;
    const BattleWidgets& widgets = room.widgets;

    using Result = std::optional<Notice>;

    // Catches every event type without an overload of its own. A plain overload wins over this
    // template only when its parameter fits the event equally well, so one that needs a
    // conversion, say to a base type, would lose to it. A new kind of event therefore compiles
    // without a change here and simply gets no notice.
    template <class Other> Result operator()(const Other&) const { return {}; }

    // ---- Helpers

    /// Said by a keyword, in its colour, from the cell of whoever has it.
    Notice by_keyword(KeywordId keyword, UnitRecord unit, const std::string& text, double seconds,
                      bool flash = true, Vec2 offset = {}) const
    {
        // Without an offset the text sits in the middle of the cell. Callers that pass ABOVE lift
        // it off the unit, which keeps the middle of the cell free.
        return {.text = text,
                .color = keyword_color(keyword),
                .seconds = seconds,
                .at = places.slot(unit),
                .offset = offset,
                .flash = flash};
    }
    /// And heard.
    Notice heard(Notice notice, KeywordId keyword, UnitRecord unit) const
    {
        // The name of the sound is built from the keyword's id, so a new id needs a sound under
        // the matching name. The keyword is a parameter of its own because it may differ from the
        // one that gave the notice its text and colour, as in GuardMoved.
        notice.sound = "keyword_" + std::string(keywords().id_of(keyword));
        // The speaker is looked up in the session's log by the unit's record.
        notice.speaker = room.session->log().unit(unit);
        return notice;
    }
    Notice over_board(const std::string& text, const Color& color, double seconds) const
    {
        return {.text = text,
                .color = color,
                .seconds = seconds,
                .at = widgets.board,
                .offset = BOARD_CENTER};
    }
    // The anchor is the whole fan, so the card is reached through an offset: its centre minus the
    // centre of the fan. A card at (500, 600) in a fan centred on (400, 620) gets (100, -20). When
    // the index has no card view, the offset keeps its default and the text belongs to the fan as
    // a whole.
    Notice over_hand_card(int index, const std::string& text, const Color& color) const
    {
        Notice notice{text, color, .2, &widgets.hand->fan()};
        if (room.hand->card_view(index))
            notice.offset = room.hand->card_center(index) - widgets.hand->fan().canvas_center();
        return notice;
    }
    // A banner has no anchor, so it needs neither room nor places and can be static. Without a
    // sound argument the name stays empty.
    static Notice banner(const std::string& text, const Color& color, double seconds,
                         const std::string& sound = {})
    {
        return {.text = text, .color = color, .seconds = seconds, .banner = true, .sound = sound};
    }

    // ---- Cards and piles

    Result operator()(const event::GoldChanged& event) const
    {
        // The format writes the sign itself: 5 gives "GOLD +5" and -3 gives "GOLD -3".
        return Notice{format("GOLD %+d", event.delta), MONEY_COLOR, .2,
                      &widgets.actions->ap().ap_label(), ABOVE_ACTION};
    }
    Result operator()(const event::DeckTopTransformed& event) const
    {
        // The name is put in by token, so a translation may place {name} where its grammar wants
        // it but has to keep the token. The event's card must be set.
        return Notice{
            .text = replace_all(tr("デッキの一番上が{name}に!"), "{name}", event.card->card_name),
            .color = CATACLYSM_COLOR,
            .seconds = .4,
            .at = &widgets.hand->deck(),
            .flash = true};
    }
    Result operator()(const event::CardBoosted& event) const
    {
        // A boost in the hand is told at the card itself. Deck, graveyard and pile share one line
        // about all weapons, shown at the deck.
        switch (event.where) {
        case BoostPlace::HAND:
            return over_hand_card(event.hand_index, format(tr("ダメージ%+d"), event.value),
                                  BUFF_COLOR);
        case BoostPlace::DECK:
        case BoostPlace::GRAVEYARD:
        case BoostPlace::PILE:
            return Notice{format(tr("武器すべて ダメージ%+d"), event.value), BUFF_COLOR, .2,
                          &widgets.hand->deck()};
        case BoostPlace::DECK_MONSTERS:
            return Notice{replace_all(tr("モンスターすべて ATK{value}"), "{value}",
                                      format("%+d", event.value)),
                          BUFF_COLOR, .2, &widgets.hand->deck()};
        default:
            // Other places have no text but still return a Notice with its .2 seconds, which is
            // not the same as an empty result.
            return Notice{.seconds = .2};
        }
    }
    Result operator()(const event::CardCostChanged& event) const
    {
        return Notice{format(tr("コスト%+d"), event.value), BUFF_COLOR, .2,
                      &widgets.actions->grave(), ABOVE_ACTION};
    }
    Result operator()(const event::WeaponBonusChanged& event) const
    {
        struct Text {
            WeaponCounter kind;
            const char* text;
        };
        // The texts use two placeholders, %d and {value}, and some have none. The signs are part
        // of the text, so the value is expected as a positive amount: COST with 1 reads "-1",
        // while -1 would read "--1".
        constexpr Text TEXTS[] = {{WeaponCounter::TURN, "このターン 武器ダメージ+%d"},
                                  {WeaponCounter::BATTLE, "この戦闘中 武器ダメージ+{value}"},
                                  {WeaponCounter::NEXT, "次の武器 ダメージ+%d"},
                                  {WeaponCounter::DRAW, "武器を使うたびに引く!"},
                                  {WeaponCounter::COST, "このターン 武器コスト-%d"},
                                  {WeaponCounter::FREE, "次のカード コスト0!"},
                                  {WeaponCounter::DISCOUNT, "次のカード コスト-{value}"}};
        for (const Text& entry : TEXTS)
            if (entry.kind == event.kind) {
                const std::string value = std::to_string(event.value);
                // Both placeholders are filled by plain replacement, not by format(), so a text
                // without one passes through unchanged. TURN with 3 ends in "+3".
                return over_board(
                    replace_all(replace_all(tr(entry.text), "{value}", value), "%d", value),
                    BUFF_COLOR, .4);
            }
        // A counter that is not in the table is not told.
        return {};
    }
    Result operator()(const event::BattleEffectGranted& event) const
    {
        // A label from the data wins over the general line and is shown as it stands, without
        // passing through tr(). Both the effect and its details must be set.
        const std::string& label = event.effect->details->grant_label;
        return over_board(label.empty() ? tr("この戦闘中ずっと効果!") : label, BUFF_COLOR, .4);
    }
    Result operator()(const event::TurnEffectGranted& event) const
    {
        // The same choice as for BattleEffectGranted, with a general line that speaks of this turn
        // only.
        const std::string& label = event.effect->details->grant_label;
        return over_board(label.empty() ? tr("このターンだけ効果!") : label, BUFF_COLOR, .4);
    }
    Result operator()(const event::Fatigue&) const
    {
        return Notice{.text = tr("山札切れ!"),
                      .color = FATIGUE_COLOR,
                      .seconds = .2,
                      .at = &widgets.hand->deck(),
                      .offset = {-40, -40},
                      .flash = true,
                      .pop = true};
    }

    // ---- Units

    Result operator()(const event::StatsGained& event) const
    {
        // Only units are told; any other target ends here.
        if (event.target.kind != EventTarget::Kind::UNIT)
            return {};
        // Only gains are written, and the space appears only between two parts: 2 and 3 give
        // "ATK+2 HP+3", 2 and 0 give "ATK+2". With no gain at all the text is empty, but the
        // Notice is still returned.
        const std::string atk = event.atk > 0 ? format("ATK+%d", event.atk) : "";
        const std::string hp = event.hp > 0 ? format("HP+%d", event.hp) : "";
        return Notice{.text = atk + (atk.empty() || hp.empty() ? "" : " ") + hp,
                      .color = BUFF_COLOR,
                      .seconds = .3,
                      .at = places.control(event.target),
                      .pop = true};
    }
    Result operator()(const event::BuffApplied& event) const
    {
        if (event.target.kind != EventTarget::Kind::UNIT)
            return {};
        // Signed, unlike the gains above, so a loss is told too: -2 gives "ATK-2".
        return Notice{format("ATK%+d", event.amount), BUFF_COLOR, .2, places.control(event.target)};
    }
    Result operator()(const event::CataclysmMoved& event) const
    {
        return Notice{.text = tr("飛ばされた!"),
                      .color = CATACLYSM_COLOR,
                      .seconds = .35,
                      .at = places.slot(event.unit),
                      .offset = ABOVE,
                      .pop = true};
    }
    Result operator()(const event::CataclysmCrushed& event) const
    {
        return Notice{.text = tr("押しつぶされた!"),
                      .color = CATACLYSM_COLOR,
                      .seconds = .35,
                      .at = places.slot(event.unit),
                      .flash = true};
    }
    Result operator()(const event::GuardMoved& event) const
    {
        // Text and colour come from the event's keyword, whichever moved the unit, but the sound
        // is that of GUARDIAN in each case.
        Notice notice = by_keyword(event.keyword, event.unit, keyword_name(event.keyword) + "!",
                                   .35, false, ABOVE);
        notice.pop = true;
        return heard(notice, KeywordId::GUARDIAN, event.unit);
    }
    Result operator()(const event::MadDogMoved& event) const
    {
        // Looks like the guard's move but skips heard(), so it has neither sound nor speaker.
        Notice notice = by_keyword(event.keyword, event.unit, keyword_name(event.keyword) + "!",
                                   .35, false, ABOVE);
        notice.pop = true;
        return notice;
    }
    Result operator()(const event::RearShifted& event) const
    {
        return by_keyword(KeywordId::REAR, event.unit, tr("後衛化!"), .4);
    }
    Result operator()(const event::SlowCharging& event) const
    {
        return by_keyword(KeywordId::SLOW, event.unit, tr("力を溜めている"), .4);
    }
    Result operator()(const event::UnitSkipped& event) const
    {
        return Notice{format(tr("%sで動けない"), keywords().status_def(event.status).name),
                      status_color(event.status), .4, places.slot(event.unit)};
    }
    Result operator()(const event::EffectSkipped& event) const
    {
        // The source may have no slot, and then there is no place to tell it from and the result
        // is empty. Both branches are written as Result because the conditional needs one common
        // type.
        SlotView* slot = room.slot_of(event.source_id);
        return slot ? Result(Notice{tr("発動しない"), SILENT, .4, slot}) : Result();
    }

    // ---- Keywords at work

    Result operator()(const event::DestroyPrevented& event) const
    {
        return heard(by_keyword(KeywordId::STURDY, event.unit, tr("頑丈!"), .3), KeywordId::STURDY,
                     event.unit);
    }
    Result operator()(const event::Countered& event) const
    {
        // The full counter has its own keyword, which decides colour and sound as well as the
        // text. Only the full one flashes.
        const KeywordId keyword = event.full ? KeywordId::FULL_COUNTER : KeywordId::COUNTER;
        const std::string text = event.full ? tr("全反撃!") : tr("反撃!");
        return heard(by_keyword(keyword, event.unit, text, .2, event.full, ABOVE), keyword,
                     event.unit);
    }
    Result operator()(const event::Pierced& event) const
    {
        return heard(by_keyword(KeywordId::PIERCE, event.unit, tr("貫通!"), .15, false, ABOVE),
                     KeywordId::PIERCE, event.unit);
    }
    Result operator()(const event::Shockwave& event) const
    {
        // Not passed through heard(), so unlike the wave below it names no keyword sound.
        return by_keyword(KeywordId::SHOCKWAVE, event.unit, tr("衝撃波!"), .15, true, ABOVE);
    }
    Result operator()(const event::Hado& event) const
    {
        return heard(by_keyword(KeywordId::HADO, event.unit, tr("波動!"), .15, true, ABOVE),
                     KeywordId::HADO, event.unit);
    }
    Result operator()(const event::KeywordGranted& event) const
    {
        // Uses the control of the target instead of by_keyword(), which needs a unit's record and
        // cannot serve other targets.
        return Notice{keyword_name(event.keyword, event.value), keyword_color(event.keyword), .2,
                      places.control(event.target)};
    }
    Result operator()(const event::HandKeywordGranted& event) const
    {
        return over_hand_card(event.hand_index, keyword_name(event.keyword, event.value),
                              keyword_color(event.keyword));
    }
    // Shared by awakening and countdown. While the value is above 0 the keyword is shown with what
    // is left; at 0 or below the end text takes its place. With 2 left the text is the keyword's
    // name for 2.
    Result tick(KeywordId keyword, const EventTarget& target, int value,
                const std::string& end) const
    {
        return Notice{.text = value > 0 ? keyword_name(keyword, value) : end,
                      .color = keyword_color(keyword),
                      .seconds = .25,
                      .at = places.control(target),
                      .flash = true};
    }
    Result operator()(const event::AwakenTick& event) const
    {
        return tick(KeywordId::AWAKEN, event.target, event.value, tr("覚醒!"));
    }
    Result operator()(const event::CountdownTick& event) const
    {
        return tick(KeywordId::COUNTDOWN, event.target, event.value, "0!");
    }
    Result operator()(const event::BarrierBroken& event) const
    {
        // The flash is kept for units; a barrier on another target gets the text alone.
        return Notice{.text = tr("バリア!"),
                      .color = keyword_color(KeywordId::BARRIER),
                      .seconds = .2,
                      .at = places.control(event.target),
                      .flash = event.target.kind == EventTarget::Kind::UNIT};
    }
    Result operator()(const event::UnitNullified& event) const
    {
        return Notice{.text = tr("無力化!"),
                      .color = keyword_color(KeywordId::NULLIFY),
                      .seconds = .3,
                      .at = places.control(event.target),
                      .flash = true};
    }

    // ---- States

    Result operator()(const event::StatusChanged& event) const
    {
        const StatusDef& status = keywords().status_def(event.status);
        const bool on_unit = event.target.kind == EventTarget::Kind::UNIT;
        // Colour and place are the same for both kinds of change below; each branch adds its own
        // text and duration.
        Notice notice{.color = status_color(event.status), .at = places.control(event.target)};
        if (event.reason == StatusReason::APPLY) {
            // The amount is added when the status stacks or when the target is not a unit. A delta
            // of 3 on such a target gives the name and "+3", while a status that does not stack
            // shows just its name on a unit.
            notice.text =
                status.name + (status.stack || !on_unit ? format("+%d", event.delta) : "");
            notice.flash = on_unit;
            notice.seconds = .3;
            return notice;
        }
        // Of the other reasons, only these two are told as the end of the status, and only on a
        // unit. Everything else falls through to the empty result.
        if (on_unit && (event.reason == StatusReason::THAW || event.reason == StatusReason::FIRE)) {
            notice.text = format(tr("%s 解除"), status.name);
            notice.seconds = .25;
            return notice;
        }
        return {};
    }
    Result operator()(const event::StatusResisted& event) const
    {
        return Notice{event.reason == ResistReason::EFFECT_RESIST ? tr("効果耐性") : tr("効かない"),
                      RESISTED, .2, places.control(event.target)};
    }
    Result operator()(const event::FieldStatusChanged& event) const
    {
        // Only a cataclysm that gains counts as growing, and this one flag drives text, duration,
        // pop and shake together. A cataclysm with delta 1 is told for .42 seconds with a shake of
        // 6; with delta -1 it has no text and lasts .12.
        const bool cataclysm = event.status == Status::CATACLYSM,
                   grows = cataclysm && event.delta > 0;
        return Notice{.text = grows ? tr("天変地異!") : "",
                      .color = cataclysm ? CATACLYSM_COLOR : FIRE_COLOR,
                      .seconds = grows ? .42 : .12,
                      .at = room.slot(event.cell.row, event.cell.column),
                      .flash = event.value > 0,
                      .pop = grows,
                      .shake = grows ? 6.f : 0};
    }

    // ---- The enemy's side, warnings, the end

    Result operator()(const event::EnemyTurnSkipped&) const
    {
        return banner(tr("敵のターンをスキップ!"), SKIPPED_TURN, .6);
    }
    Result operator()(const event::BossSkillWarning& event) const
    {
        // The skill is read for its name and must be set.
        return banner(format(tr("次のターン「%s」!"), event.skill->name), ENDER_COLOR, .6,
                      "alert_warning");
    }
    Result operator()(const event::GameEnderWarning& event) const
    {
        // At 1 or below the text says "next turn" instead of counting; 3 names the three turns
        // left.
        return banner(event.turns_left <= 1
                          ? tr("次のターン ゲームエンダー!")
                          : format(tr("ゲームエンダーまで あと%dターン"), event.turns_left),
                      ENDER_COLOR, .7, "alert_warning");
    }
    Result operator()(const event::WarlordWarning& event) const
    {
        return banner(format(tr("%s 出現! 敵の行動の前に召喚"), buff_label(*event.buff)),
                      ALERT_COLOR, .7, "alert_warning");
    }
    Result operator()(const event::CalamityWarning& event) const
    {
        // Counts down to the last turn without a wording of its own for 1, unlike the warning of
        // the game ender. The buff must be set.
        return banner(
            format(tr("天災「%s」まで あと%dターン"), event.buff->title, event.turns_left),
            ENDER_COLOR, .7, "calamity_warning");
    }
    Result operator()(const event::EnemyRemainingChanged& event) const
    {
        // Only an increase is written out, as in "+2". When the count falls the text is empty, yet
        // the Notice still asks for the pop at the counter.
        return Notice{.text = event.delta > 0 ? format("+%d", event.delta) : "",
                      .color = DAMAGE_COLOR,
                      .at = &widgets.enemy->remaining(),
                      .offset = BELOW_COUNT,
                      .pop = true};
    }
    Result operator()(const event::EnemyCleared&) const
    {
        return Notice{tr("全滅!"), BUFF_COLOR, .2, &widgets.enemy->remaining(), BELOW_COUNT};
    }
    /// When many fall at once, one sum tells it all.
    Result operator()(const event::MoneyDropped& event) const
    {
        // Read at the moment the notice is made, so the flag has to be up before the drops are
        // told. The answer is a blank Notice and not an empty result: no text, no anchor and no
        // coin sound for the single drop.
        if (room.playback_state.smash)
            return Notice{};
        return Notice{.text = format("◎+%d", event.amount),
                      .color = MONEY_COLOR,
                      .at = places.slot(event.unit),
                      .offset = {0, 20},
                      .sound = "money_drop"};
    }
    // A pure pause: .3 seconds without text, anchor or sound.
    Result operator()(const event::BattleEnd&) const { return Notice{.seconds = .3}; }
};

// The Writer lives only for this call, but the Notice can hold pointers to widgets and slots of
// the room, so it must not outlive them.
std::optional<Notice> EventNotices::find(const Event& event) const
{
    return event.visit(Writer{room_, places_});
}

} // namespace ui
