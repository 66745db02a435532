/*
 * The four methods have empty bodies, so calling them changes nothing.
 */
#include "ui/battle/evolve_drag.h"

namespace ui {

void EvolveDrag::begin()
{
}

void EvolveDrag::update(double)
{
}

void EvolveDrag::end()
{
}

void EvolveDrag::evolve_selected()
{
}

} // namespace ui
