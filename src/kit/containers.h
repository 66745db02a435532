#pragma once

// All that place their children by themselves.

#include "kit/flow.h"
#include "kit/grid.h"
#include "kit/margin.h"
#include "kit/panel.h"
#include "kit/row.h"
#include "kit/stage.h"
