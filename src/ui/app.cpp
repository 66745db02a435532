#include "ui/app.h"

#include <cassert>

namespace ui {

namespace {
App* the_app = nullptr;
}

App::App(std::shared_ptr<const battle::BattleData> data) : data(std::move(data)), sfx(*this->data)
{
    assert(!the_app);
    the_app = this;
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
