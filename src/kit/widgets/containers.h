#pragma once

// All that place their children by themselves.

#include "kit/widgets/flow.h"
#include "kit/widgets/grid.h"
#include "kit/widgets/margin.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/row.h"
#include "kit/widgets/sheet.h"
