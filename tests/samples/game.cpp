/*
 * Adds the settings view to a page, one sample per tab from 0 to 3, and switches to the wanted tab
 * a moment after the view is added.
 */
#include "samples/samples.h"
#include "ui/settings/settings_view.h"

using namespace kit;
using namespace ui;

namespace {

/// Shows the tab of that number.
void open_settings(SamplePage& page, int tab)
{
    SettingsView& settings = page.add<SettingsView>({.run = true});
    // The tab is captured by value because the timer fires after this function has returned.
    settings.after(.1, [&settings, tab] { settings.show_tab(tab); });
}

const Samples GAME = {
    {"settings_run", [](SamplePage& page) { open_settings(page, 0); }},
    {"settings_basic", [](SamplePage& page) { open_settings(page, 1); }},
    {"settings_battle", [](SamplePage& page) { open_settings(page, 2); }},
    {"settings_sound", [](SamplePage& page) { open_settings(page, 3); }},
};

} // namespace
