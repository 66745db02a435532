#pragma once

// What a screen needs. Widgets used by few have their own headers: input fields, lists, tabs,
// particles.

#include "kit/button.h"
#include "kit/color_rect.h"
#include "kit/flow.h"
#include "kit/grid.h"
#include "kit/label.h"
#include "kit/margin.h"
#include "kit/pace.h"
#include "kit/panel.h"
#include "kit/picture.h"
#include "kit/progress_bar.h"
#include "kit/rich_text.h"
#include "kit/row.h"
#include "kit/scroll_area.h"
#include "kit/separator.h"
#include "kit/stage.h"
#include "kit/theme.h"
#include "kit/tree.h"
