#pragma once

#include "kit/widgets/button.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/row.h"
#include "ui/look/ember_ui.h"
#include "ui/look/overlay.h"

namespace ui {

/// A panel in the middle of the screen: a title on a ribbon, what it is about, and a row of
/// buttons. All parts but the content are optional.
///
///     Popup& popup = add<Popup>("お店を出る?");
///     popup.content().add<kit::Label>("もう戻れません。", body_style(18));
///     popup.add_button("出る").pressed.connect(this, &ShopView::leave);
///     popup.add_button("やめる").pressed.connect(&popup, &Popup::close);
class Popup : public kit::Fluent<Popup, Overlay> {
public:
    explicit Popup(const std::string& title = {}, float dim = .6f);

    /// In the middle, as large as its content; `panel().fill(40)` makes it cover the screen. It
    /// leaves the settings button free.
    kit::Panel& panel() { return panel_; }
    kit::Column& content() { return content_; }
    kit::Row& buttons() { return buttons_; }
    kit::Button& add_button(std::string caption, const kit::ButtonLook& look);
    kit::Button& add_button(std::string caption);
    Popup& title(const std::string& title);

protected:
    void place_children() override;

private:
    kit::Panel& panel_;
    kit::Column& column_;
    Banner& title_;
    kit::Column& content_;
    kit::Row& buttons_;
};

} // namespace ui
