/*
 * Keeps the one `App` in a static pointer, which the constructor sets and the destructor clears;
 * `app()` may be called only in between.
 */
#include "ui/app.h"

#include "i18n/read_table.h"
#include "run/rules/run_data.h"
#include "ui/card/keyword_popup.h"
#include "ui/show_data.h"

#include <cassert>

namespace ui {

namespace {
App* the_app = nullptr;
}

// The parameter is moved from first, so `shows` and `sfx` read the member instead.
App::App(std::shared_ptr<const battle::BattleData> data)
    : data(std::move(data)), run_data(std::make_shared<run::RunData>()),
      shows(ShowData::load(*this->data)), sfx(*this->data),
      music(*i18n::read_table<MusicLibrary>("bgm.json"))
{
    assert(!the_app);
    the_app = this;
    kit::RichText::explain_links(KeywordPopup::hint);
}

App::~App()
{
    the_app = nullptr;
}

App& app()
{
    assert(the_app);
    return *the_app;
}

} // namespace ui
