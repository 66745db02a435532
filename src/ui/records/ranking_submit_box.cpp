/*
 * Sends one run to the online ranking and reports the outcome below the button. submit() takes the
 * player's name from the stored identity, or asks for it in a dialog first, and either way starts
 * send(). That coroutine checks again whether sending is allowed, stores the name, waits for the
 * answer, and then either offers another try or closes the button for good and emits the signal.
 */
#include "ui/records/ranking_submit_box.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/tree/fetch.h"
#include "online/online_ranking.h"
#include "online/ranking_replies.h"
#include "ui/app.h"
#include "ui/look/text_styles.h"
#include "ui/records/online_name_dialog.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using base::format_named;
using online::OnlineIdentity;
using online::OnlineRanking;
using online::SubmitReply;

namespace {

constexpr Color FAILED{1, .55f, .5f};

} // namespace

RankingSubmitBox::RankingSubmitBox(std::shared_ptr<const profile::RunRecord> record,
                                   std::string default_name, Control& host, float text_size)
    : record_(std::move(record)), default_name_(std::move(default_name)), host_(host),
      button_(add<Button>("オンラインランキングに送信",
                          EmberUi::button(ButtonSize::STANDARD, text_size))),
      status_(add<Label>("", body_style(text_size - 2)).align(CENTER).wrap(Wrap::PHRASES))
{
    gap(8);
    button_.min_height(44).name("submit").pressed.connect(this, &RankingSubmitBox::submit);
    // A run sent earlier starts out closed. For a blocked one, is_blocked() has already disabled
    // the button and written the reason. Otherwise a score of 0 leaves the button disabled with no
    // text below it.
    if (record_->ranking_sent) {
        submitted_ = true;
        show("送信しました", false, tr("このランはオンラインランキングに送信済みです"), FAINT_TEXT);
    } else if (!is_blocked())
        button_.enabled(record_->score > 0);
}

void RankingSubmitBox::show(const char* caption, bool enabled, std::string text, const Color& color)
{
    button_.text(caption).enabled(enabled);
    status_.text(std::move(text)).color(color);
}

// More than a question: when there is a reason, it also disables the button and shows that reason.
// When there is none it changes nothing, so it does not enable the button again.
bool RankingSubmitBox::is_blocked()
{
    const std::string reason = OnlineRanking::submit_block_reason(*record_);
    if (!reason.empty()) {
        button_.enabled(false);
        status_.text(reason).color(FAINT_TEXT);
    }
    return !reason.empty();
}

void RankingSubmitBox::submit()
{
    const std::string name = OnlineIdentity::load_or_create().player_name;
    if (name.empty())
        ask_for_name();
    else
        sending_ = start(send(name));
}

void RankingSubmitBox::ask_for_name()
{
    host_.add<OnlineNameDialog>(default_name_)
        .confirmed.connect(this, [this](const std::string& name) { sending_ = start(send(name)); });
}

// The name is taken by value because the coroutine goes on after its caller has returned, when a
// reference to the dialog's string could be stale.
Task<> RankingSubmitBox::send(std::string player_name)
{
    // Checked here too, since a dialog may be confirmed long after the press that opened it.
    if (submitted_ || is_blocked())
        co_return;
    OnlineIdentity identity = OnlineIdentity::load_or_create();
    identity.player_name = player_name;
    identity.save(); // stays when the sending fails
    // Disables the button before the wait, so a second press cannot start another sending
    // meanwhile.
    show("送信中…", false, {}, TEXT);

    const base::HttpReply answer = co_await fetch(OnlineRanking::submit(*record_, identity));
    const auto reply = SubmitReply::from_json(OnlineRanking::read_reply(answer));
    if (!reply.error.empty()) {
        // submitted_ is still false here, so the next press passes the check at the top.
        show("もう一度送信", true, OnlineRanking::error_text(reply.error), FAILED);
        co_return;
    }
    // record_ is const and stays unmarked in this box, so this flag is what stops a second
    // sending.
    submitted_ = true;
    show("送信しました", false, result_text(reply, tr(record_->character_name), player_name),
         BRIGHT_GOLD);
    app().sfx.play("rank_stamp");
    sent.emit();
}

std::string RankingSubmitBox::result_text(const SubmitReply& reply,
                                          const std::string& character_name,
                                          const std::string& player_name)
{
    std::string text = format_named(tr("「{name}」で送信(Ver.{version})"),
                                    {{"name", player_name}, {"version", reply.version}});
    struct Line {
        std::string title;
        SubmitReply::Place place;
        bool always = false;
    };
    const Line lines[] = {
        {tr("総合"), reply.overall, true},
        {tr("デイリー"), reply.today, true},
        {character_name, reply.of_character, true},
        {reply.custom ? tr("カスタム有り") : tr("カスタム無し"), reply.of_custom},
        {tr("4階層タイム"), reply.god_time},
        {tr("敵警戒度"), reply.alert},
        {tr("ターン数"), reply.turns},
    };
    // The first three lines appear even with rank 0. The others need a rank: a god_time rank of 0
    // drops its line, while 5 keeps it.
    for (const Line& line : lines)
        if (line.always || line.place.rank > 0)
            text += "\n" + format_named(tr("{title} {rank}位 / {players}人"),
                                        {{"title", line.title},
                                         {"rank", line.place.rank},
                                         {"players", line.place.players}});
    return text + "\n" +
           (reply.is_best ? tr("自己ベスト!")
                          : format_named(tr("(自己ベスト {score}点は 総合 {rank}位)"),
                                         {{"score", reply.best_score}, {"rank", reply.best_rank}}));
}

} // namespace ui
