/*
 * Lets the player change the name shown in the online ranking. Submitting the field or pressing
 * the button cleans the typed text and saves it in the identity on this device; only if there was
 * a name before does a request to the ranking follow. The outcome appears in the note under the
 * field. The button doubles as the busy flag: it is disabled from the start of a request until its
 * reply.
 */
#include "ui/settings/ranking_name_row.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/tree/fetch.h"
#include "kit/widgets/text_field.h"
#include "online/online_ranking.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using base::format_named;
using online::OnlineIdentity;
using online::OnlineRanking;

namespace {

constexpr Color FAILED{1, .5f, .45f};

// Translates before filling in, so that the lookup sees the text with {name} still in it.
std::string told(const char* text, const std::string& name)
{
    return format_named(tr(text), {{"name", name}});
}

std::string used_later(const std::string& name)
{
    return told("名前を「{name}」にしました(次にランキングへ送るときから使います)", name);
}

} // namespace

RankingNameRow::RankingNameRow() : Fluent(4)
{
    Row& row = add<Row>(8);
    row.add<Label>("ランキングの名前", body_style(17)).expand_x().shrink_y();
    name_ = &row.add<TextField>("まだ決めていません");
    name_->limit(OnlineRanking::NAME_LENGTH)
        .text(OnlineIdentity::load_or_create().player_name)
        .min_size({220, 40})
        .name("ranking_name");
    name_->entered.connect(this, &RankingNameRow::change_name);
    button_ = &row.add<Button>("変更", EmberUi::button(ButtonSize::SMALL, 17));
    button_->min_size({90, 40}).pressed.connect(this, &RankingNameRow::change_name);
    note_ = &add<Label>("", body_style(14, FAINT_TEXT)).wrap(Wrap::PHRASES);
    say(format_named(
        tr("オンラインランキングに出す名前です({max}文字まで)。初めて送るときに決めた名前を、ここで変えられます"),
        {{"max", OnlineRanking::NAME_LENGTH}}));
}

void RankingNameRow::say(std::string text, bool failed)
{
    note_->as_typed(std::move(text)).color(failed ? FAILED : FAINT_TEXT);
}

void RankingNameRow::change_name()
{
    // The field's signal gets here even while the button is disabled, so this keeps a second
    // request from starting.
    if (!button_->enabled())
        return;
    const std::string name = OnlineRanking::clean_name(name_->text());
    if (name.empty()) {
        say(format_named(tr("名前を1〜{max}文字で入れてください"),
                         {{"max", OnlineRanking::NAME_LENGTH}}),
            true);
        return;
    }
    name_->text(name);
    OnlineIdentity identity = OnlineIdentity::load_or_create();
    // Has to be read before the new name overwrites the old one.
    const bool is_first = identity.player_name.empty();
    identity.player_name = name;
    identity.save();
    if (is_first)
        say(used_later(name));
    else
        start(rename(std::move(identity)));
}

// Takes the identity by value, so that it lives in the coroutine for as long as the request takes;
// name refers into it.
Task<> RankingNameRow::rename(OnlineIdentity identity)
{
    const std::string& name = identity.player_name;
    button_->enabled(false);
    say(tr("変更中…"));
    const base::HttpReply answer = co_await fetch(OnlineRanking::rename(identity));
    const Json reply = OnlineRanking::read_reply(answer);
    const std::string error = base::get_text(reply, "error");
    button_->enabled(true);
    // The name is already saved on this device, whatever the reply says.
    if (base::get_bool(reply, "ok"))
        say(told("ランキングの名前を「{name}」に変えました", name));
    else if (error == "not_registered") // it learns the name with the first run
        say(used_later(name));
    else
        say(format_named(tr("{error}(名前は、次にランキングへ送るときに変わります)"),
                         {{"error", OnlineRanking::error_text(error)}}),
            true);
}

} // namespace ui
