/*
 * Asks for a ranking name and hands it on through a signal. Both the text field and the send
 * button lead to the same confirmation, which cleans the text, emits it and closes the dialog.
 * Cleaning also decides whether sending is possible, so the button and the confirmation judge by
 * the same rule.
 */
#include "ui/records/online_name_dialog.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/widgets/text_field.h"
#include "online/online_ranking.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using online::OnlineRanking;

OnlineNameDialog::OnlineNameDialog(const std::string& initial_name) : Fluent(tr("ランキングに送信"))
{
    content()
        .add<Label>(
            "ランキングに載せる名前を入れてください(次からは聞きません。名前は設定の「基本」で変えられます)。名前・スコア・デッキなどの記録が、ほかのプレイヤーに公開されます",
            body_style(17))
        .wrap(Wrap::PHRASES)
        .min_width(480);
    name_ = &content().add<TextField>(
        base::format_named(tr("名前({max}文字まで)"), {{"max", OnlineRanking::NAME_LENGTH}}));
    name_->limit(OnlineRanking::NAME_LENGTH)
        .text(OnlineRanking::clean_name(initial_name))
        .min_height(48);
    name_->entered.connect(this, [this](const std::string&) { confirm(); });
    add_button("やめる", EmberUi::button()).pressed.connect(this, &OnlineNameDialog::close);
    Button& send = add_button("送信", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, INK))
                       .min_size({200, 48})
                       .name("send");
    // Set by hand for the proposed name, as the handler for changes is connected only afterwards.
    send.enabled(!OnlineRanking::clean_name(initial_name).empty());
    send.pressed.connect(this, &OnlineNameDialog::confirm);
    // The captured reference is to the button itself, which belongs to the dialog, so it stays
    // valid after the constructor returns.
    name_->changed.connect(this, [&send](const std::string& text) {
        send.enabled(!OnlineRanking::clean_name(text).empty());
    });
    // Deferred until the constructor is done, since the dialog cannot be in a tree while it is
    // still being built.
    after(0, [this] {
        name_->take_focus();
        name_->select_all(); // what is proposed gives way to what is typed
    });
}

void OnlineNameDialog::confirm()
{
    const std::string name = OnlineRanking::clean_name(name_->text());
    // The field can confirm without the button, so its disabled state is not enough to keep an
    // empty name out.
    if (name.empty())
        return;
    confirmed.emit(name);
    close();
}

} // namespace ui
