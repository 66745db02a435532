/*
 * Moves a save slot between this device and online storage, under an ID and a password that the
 * player enters. Both directions run as coroutines held in `asking_`: `credentials` checks the
 * fields, `ask` sends a request and turns a refusal into a null reply, and `open_confirm` tells
 * what will be replaced. An upload first asks what is stored and sends after the yes; a download
 * fetches and checks the data first and writes after the yes. While `busy_` is set, no second
 * request starts and the window stays open.
 */
#include "ui/home/data_share_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/tree/fetch.h"
#include "kit/widgets/check_box.h"
#include "kit/widgets/text_field.h"
#include "online/save_share.h"
#include "profile/player_profile.h"
#include "profile/save_slots.h"
#include "run/state/run_save.h"
#include "ui/look/text_styles.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using base::format_named;
using online::SaveShare;
using profile::SaveSlots;

namespace {

constexpr Color DANGER{1, .55f, .5f};
constexpr const char* NOTES[] = {
    "セーブデータをオンラインに保存して、ほかの端末やオンライン版・オフライン版に引き継げます。",
    "・IDとパスワードは必ず控えておいてください(忘れると取り出せません)。",
    "・中断中の冒険(つづきから)は引き継げません。ホームでの状態だけを保存します。",
    "・オンラインランキングの登録(名前・記録)も引き継ぎます。",
};

std::string summary_of(const Json& message)
{
    return SaveShare::summary_text(base::get_object(message, "summary"));
}

bool has_suspended_run(int slot)
{
    return run::RunSave::exists(run::RunSave::path_for_profile(SaveSlots::profile_path(slot)));
}

} // namespace

// A slot out of range is clamped: 0 becomes 1, and anything above `COUNT` becomes the last slot.
DataShareView::DataShareView(int slot)
    : Fluent(tr("データ共有")), identity_(online::OnlineIdentity::load_or_create()),
      slot_(std::clamp(slot, 1, SaveSlots::COUNT))
{
    content().gap(10);
    for (const char* note : NOTES)
        content().add<Label>(note, body_style(16)).wrap(Wrap::PHRASES).min_width(760);
    content().add<Divider>();
    add_id_row();
    add_password_row();
    add_slot_row();
    content().add<Divider>();
    status_ =
        &content().add<Label>("", body_style(17)).align(CENTER).wrap(Wrap::PHRASES).min_height(48);
    Button& upload = add_button("アップロード").name("upload");
    upload.pressed.connect(this, &DataShareView::start_upload);
    Button& download = add_button("ダウンロード").name("download");
    download.pressed.connect(this, &DataShareView::start_download);
    Button& leave = add_button("閉じる").name("close");
    leave.pressed.connect(this, &DataShareView::close);
    locked_while_busy_ = {&upload, &download, &leave};
}

Row& DataShareView::add_row(const char* caption)
{
    Row& row = content().add<Row>(12);
    row.add<Label>(caption, strong_style(18)).min_width(150).shrink_y();
    return row;
}

void DataShareView::add_id_row()
{
    Row& row = add_row("ID");
    // Reads `identity_` when called, not when made, so after a transfer under another ID the
    // button below brings back the new one.
    const auto own_id = [this] { return SaveShare::format_id(identity_.share_id); };
    id_ = &row.add<TextField>("XXXX-XXXX").limit(12).text(own_id()).min_size({260, 44});
    id_->name("id");
    row.add<Button>("この端末のIDに戻す", EmberUi::button(ButtonSize::SMALL, 16))
        .pressed.connect(this, [this, own_id] { id_->text(own_id()); });
}

void DataShareView::add_password_row()
{
    Row& row = add_row("パスワード");
    password_ = &row.add<TextField>(format_named(tr("{min}〜{max}文字の半角英数記号"),
                                                 {{"min", SaveShare::PASSWORD_MIN},
                                                  {"max", SaveShare::PASSWORD_MAX}}))
                     .limit(SaveShare::PASSWORD_MAX)
                     .masked()
                     .min_size({360, 44});
    password_->name("password");
    row.add<CheckBox>("表示する").toggled.connect(this, [this](bool shown) {
        password_->masked(!shown);
    });
}

void DataShareView::add_slot_row()
{
    Row& row = add_row("セーブデータ");
    for (int slot = 1; slot <= SaveSlots::COUNT; ++slot) {
        Button& button =
            row.add<Button>(format_named(tr("セーブ{n}"), {{"n", slot}}), EmberUi::choice());
        button.group(slots_).pressed.connect(this, [this, slot] { slot_ = slot; });
    }
    // The buttons were added from slot 1 on, while the group counts from 0: slot 2 is choice 1.
    slots_.choose(slot_ - 1);
}

// ---- Telling the player

void DataShareView::say(std::string text)
{
    status_->text(std::move(text)).color(TEXT);
}

void DataShareView::complain(const std::string& code)
{
    status_->text(SaveShare::share_error_text(code)).color(DANGER);
}

void DataShareView::set_busy(bool busy)
{
    busy_ = busy;
    for (Button* button : locked_while_busy_)
        button->enabled(!busy);
}

// Refused while a request runs; Escape, handled in `on_late_input`, is then the way to stop it.
void DataShareView::close()
{
    if (!busy_)
        Popup::close();
}

void DataShareView::on_late_input(InputEvent& event)
{
    if (busy_ && event.is_key(Key::ESCAPE)) {
        event.take();
        // The stopped coroutine does not reach its own clean-up, so the busy state and `sending_`
        // are reset here. `exchange` reads and clears the flag in one step: if `send` was waiting,
        // the data may have arrived already, and the message says so.
        asking_.stop();
        set_busy(false);
        say(std::exchange(sending_, false)
                ? tr("通信をやめました。データは、もう届いているかもしれません")
                : tr("通信をやめました"));
    } else
        Popup::on_late_input(event);
}

void DataShareView::open_confirm(std::string message, const char* yes, std::function<void()> action)
{
    // Clears the waiting message that a successful `ask` leaves behind, then closes any earlier
    // question so that only one is open.
    say({});
    if (confirm_)
        confirm_->close();
    Popup& popup = add<Popup>();
    confirm_ = popup;
    popup.content()
        .add<Label>(std::move(message), body_style(18))
        .wrap(Wrap::PHRASES)
        .min_width(640);
    popup.add_button(yes).name("yes").pressed.connect(this, [this, action = std::move(action)] {
        // The handler belongs to a button of the popup being closed, so the action is copied to a
        // local first and can still run if closing destroys the handler.
        const std::function<void()> wanted = action;
        confirm_->close();
        wanted();
    });
    popup.add_button("やめる").pressed.connect(&popup, &Popup::close);
}

// ---- Both ways

std::optional<DataShareView::Credentials> DataShareView::credentials()
{
    // An ID that cannot be normalized comes back empty. It is tested first, so if both fields are
    // wrong the player hears about the ID.
    Credentials with{SaveShare::normalize_id(id_->text()), password_->text()};
    if (!with.id.empty() && SaveShare::is_valid_password(with.password))
        return with;
    complain(with.id.empty() ? "bad_id" : "bad_password");
    return std::nullopt;
}

// Does one request, with the buttons locked while it waits. On failure it has already shown the
// error and returns null, so callers need only test `is_null` and stop. The request is taken by
// value because the coroutine still needs it after the caller's expression has ended.
Task<Json> DataShareView::ask(base::HttpRequest request)
{
    set_busy(true);
    say(tr("通信しています…"));
    const base::HttpReply answer = co_await fetch(std::move(request));
    set_busy(false);
    Json reply = SaveShare::read_reply(answer);
    if (!base::get_bool(reply, "ok")) {
        complain(base::get_text(reply, "error"));
        reply = Json();
    }
    co_return reply;
}

void DataShareView::start_upload()
{
    if (busy_)
        return;
    // `with` ends with this function, but the coroutine takes its `Credentials` by value and keeps
    // a copy across its waits.
    if (const std::optional<Credentials> with = credentials())
        asking_ = start(upload(*with));
}

void DataShareView::start_download()
{
    if (busy_)
        return;
    if (const std::optional<Credentials> with = credentials())
        asking_ = start(download(*with));
}

Task<> DataShareView::upload(Credentials with)
{
    // Slot and payload are fixed before the first wait. Choosing another slot meanwhile changes
    // `slot_`, but the question and the upload still concern the same data.
    const int slot = slot_;
    const auto payload =
        std::make_shared<Json>(SaveShare::build_payload(SaveSlots::profile_path(slot), identity_));
    if (payload->empty()) {
        complain("no_local");
        co_return;
    }
    const Json there = co_await ask(SaveShare::fetch_info(with.id, with.password));
    if (there.is_null())
        co_return;

    std::string text =
        format_named(tr("セーブ{n}のデータをオンラインに保存します。"), {{"n", slot}}) + "\n" +
        format_named(tr("この端末: {summary}"), {{"summary", summary_of(*payload)}}) + "\n";
    text += base::get_bool(there, "exists")
                ? format_named(
                      tr("オンラインのデータ({date}に保存)は上書きされます。"),
                      {{"date", SaveShare::format_date(base::get_int64(there, "uploaded_at"))}}) +
                      "\n" +
                      format_named(tr("オンライン: {summary}"), {{"summary", summary_of(there)}})
                : tr("このIDで新しく保存します。IDとパスワードは控えておいてください。");
    if (has_suspended_run(slot))
        text += "\n" + tr("中断中の冒険は保存されません。");

    // The shared pointer keeps the payload alive after this coroutine has ended, until the player
    // answers, and copies of the action share it instead of duplicating the save.
    open_confirm(text, "アップロード",
                 [this, with, payload] { asking_ = start(send(with, payload)); });
}

Task<> DataShareView::send(Credentials with, std::shared_ptr<const Json> payload)
{
    // Set only around the request that carries the data, so that a cancelled `fetch_info` or
    // download does not warn of data that may have arrived.
    sending_ = true;
    const Json taken = co_await ask(SaveShare::upload(with.id, with.password, *payload));
    sending_ = false;
    if (taken.is_null())
        co_return;
    // The device takes over the ID only once the upload has succeeded; a refused or cancelled one
    // leaves the stored identity as it was.
    if (identity_.share_id != with.id) {
        identity_.share_id = with.id;
        identity_.save();
    }
    say(format_named(
        tr("オンラインに保存しました(ID: {id})。IDとパスワードは控えておいてください。"),
        {{"id", SaveShare::format_id(with.id)}}));
}

// The whole save is fetched before the question, so a yes needs no further request and goes
// straight to `write`.
Task<> DataShareView::download(Credentials with)
{
    const Json there = co_await ask(SaveShare::download(with.id, with.password));
    if (there.is_null())
        co_return;
    const auto payload =
        std::make_shared<const Json>(SaveShare::decode(base::get_text(there, SaveShare::SAVE_KEY)));
    // A payload that fails the check ends here, before the player is asked and before anything
    // local is touched. An empty string means no problem.
    if (const std::string problem = SaveShare::check_payload(*payload); !problem.empty()) {
        complain(problem);
        co_return;
    }

    // Fixed for both the question and `write`, so that the slot named in the text is the one
    // overwritten.
    const int slot = slot_;
    std::string text =
        format_named(tr("オンラインのデータ({date}に保存)をセーブ{n}に読み込みます。"),
                     {{"date", SaveShare::format_date(base::get_int64(there, "uploaded_at"))},
                      {"n", slot}}) +
        "\n" + format_named(tr("オンライン: {summary}"), {{"summary", summary_of(there)}});
    const std::optional<Json> here =
        profile::PlayerProfile::file(SaveSlots::profile_path(slot)).load();
    // If nothing loads from the slot, there is no save to compare and the overwrite warning is
    // left out.
    if (here) {
        text +=
            "\n" + format_named(tr("今のセーブ{n}は上書きされ、元に戻せません。"), {{"n", slot}});
        text += "\n" +
                format_named(tr("この端末: {summary}"),
                             {{"summary", SaveShare::summary_text(SaveShare::summary_of(*here))}});
        if (has_suspended_run(slot))
            text += "\n" + format_named(tr("セーブ{n}で中断中の冒険は消えます。"), {{"n", slot}});
    }
    text += "\n" + tr("この端末のオンラインランキングの登録も、引き継いだものに変わります。");
    open_confirm(text, "ダウンロード",
                 [this, payload, slot, id = with.id] { write(*payload, slot, id); });
}

// Reached only through the yes of the question. If `apply` fails, the ID field stays as it is and
// `downloaded` is not emitted, so listeners hear only of slots that were written.
void DataShareView::write(const Json& payload, int slot, const std::string& id)
{
    if (!SaveShare::apply(payload, SaveSlots::profile_path(slot), identity_, id)) {
        status_->text("データを書き込めませんでした").color(DANGER);
        return;
    }
    id_->text(SaveShare::format_id(identity_.share_id));
    say(format_named(tr("セーブ{n}にダウンロードしました。"), {{"n", slot}}));
    downloaded.emit(slot);
}

} // namespace ui
