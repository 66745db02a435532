#include "ui/records/ranking_submit_box.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/tree/fetch.h"
#include "online/online_ranking.h"
#include "profile/run_record.h"
#include "ui/app.h"
#include "ui/look/text_styles.h"
#include "ui/records/online_name_dialog.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using base::format_named;
using online::OnlineIdentity;
using online::OnlineRanking;

namespace {

constexpr Color FAILED{1, .55f, .5f};

} // namespace

RankingSubmitBox::RankingSubmitBox(std::shared_ptr<const Json> record, std::string default_name,
                                   Control& host, float text_size)
    : record_(std::move(record)), default_name_(std::move(default_name)), host_(host),
      button_(add<Button>("オンラインランキングに送信",
                          EmberUi::button(ButtonSize::STANDARD, text_size))),
      status_(add<Label>("", body_style(text_size - 2)).align(CENTER).wrap(Wrap::PHRASES))
{
    gap(8);
    button_.min_height(44).name("submit").pressed.connect(this, &RankingSubmitBox::submit);
    if (base::get_bool(*record_, "ranking_sent")) {
        submitted_ = true;
        show("送信しました", false, tr("このランはオンラインランキングに送信済みです"), FAINT_TEXT);
    } else if (!is_blocked())
        button_.enabled(base::get_int(*record_, "score") > 0);
}

void RankingSubmitBox::show(const char* caption, bool enabled, std::string text, const Color& color)
{
    button_.text(caption).enabled(enabled);
    status_.text(std::move(text)).color(color);
}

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

Task<> RankingSubmitBox::send(std::string player_name)
{
    if (submitted_ || is_blocked())
        co_return;
    OnlineIdentity identity = OnlineIdentity::load_or_create();
    identity.player_name = player_name;
    identity.save(); // stays when the sending fails
    show("送信中…", false, {}, TEXT);

    const base::HttpReply answer = co_await fetch(OnlineRanking::submit(*record_, identity));
    const Json reply = OnlineRanking::read_reply(answer);
    if (!base::get_bool(reply, "ok")) {
        show("もう一度送信", true, OnlineRanking::error_text(base::get_text(reply, "error")),
             FAILED);
        co_return;
    }
    submitted_ = true;
    show("送信しました", false,
         result_text(reply, profile::RunRecord::name(*record_, "character_name"), player_name),
         BRIGHT_GOLD);
    app().sfx.play("rank_stamp");
    sent.emit();
}

std::string RankingSubmitBox::result_text(const Json& reply, const std::string& character_name,
                                          const std::string& player_name)
{
    std::string text =
        format_named(tr("「{name}」で送信(Ver.{version})"),
                     {{"name", player_name}, {"version", base::get_text(reply, "version")}});
    const std::string custom =
        base::get_bool(reply, "custom") ? tr("カスタム有り") : tr("カスタム無し");
    struct Line {
        std::string title;
        std::string key; // of the place and the number of players
        bool always;
    };
    const Line lines[] = {
        {tr("総合"), "", true},
        {tr("デイリー"), "daily_", true},
        {character_name, "character_", true},
        {custom, "custom_", false},
        {tr("4階層タイム"), "god_time_", false},
        {tr("敵警戒度"), "alert_", false},
        {tr("ターン数"), "turns_", false},
    };
    for (const Line& line : lines)
        if (line.always || base::find(reply, line.key + "rank"))
            text += "\n" + format_named(tr("{title} {rank}位 / {players}人"),
                                        {{"title", line.title},
                                         {"rank", base::get_int(reply, line.key + "rank")},
                                         {"players", base::get_int(reply, line.key + "players")}});
    return text + "\n" +
           (base::get_bool(reply, "is_best")
                ? tr("自己ベスト!")
                : format_named(tr("(自己ベスト {score}点は 総合 {rank}位)"),
                               {{"score", base::get_int64(reply, "best_score")},
                                {"rank", base::get_int(reply, "best_rank")}}));
}

} // namespace ui
