#pragma once

// What a screen needs. Widgets used by few have their own headers: input fields, lists, tabs, particles.

#include "kit/button.h"
#include "kit/containers.h"
#include "kit/label.h"
#include "kit/pace.h"
#include "kit/picture.h"
#include "kit/progress_bar.h"
#include "kit/rich_text.h"
#include "kit/scroll_area.h"
#include "kit/theme.h"
#include "kit/tree.h"
