#pragma once

// What a screen needs. Widgets used by few have their own headers: input fields, lists, tabs,
// particles.

#include "kit/tree/pace.h"
#include "kit/tree/tree.h"
#include "kit/widgets/button.h"
#include "kit/widgets/color_rect.h"
#include "kit/widgets/flow.h"
#include "kit/widgets/grid.h"
#include "kit/widgets/label.h"
#include "kit/widgets/margin.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/picture.h"
#include "kit/widgets/progress_bar.h"
#include "kit/widgets/rich_text.h"
#include "kit/widgets/row.h"
#include "kit/widgets/scroll_area.h"
#include "kit/widgets/separator.h"
#include "kit/widgets/sheet.h"
#include "kit/widgets/theme.h"
