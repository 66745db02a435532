/*
 * Takes the calls for card and unit details and returns at once from each, without showing or
 * hiding anything.
 */
#include "ui/battle/detail_texts.h"

namespace ui {

void DetailTexts::show_hand_card(int)
{
}

void DetailTexts::show_unit(int, int)
{
}

void DetailTexts::zoom_hand_card(int)
{
}

void DetailTexts::zoom_unit(int, int)
{
}

void DetailTexts::open_spawn_order()
{
}

void DetailTexts::open_link(const std::string&)
{
}

void DetailTexts::hide_popups()
{
}

} // namespace ui
