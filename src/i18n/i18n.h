#pragma once

#include "base/names.h"

#include <string>
#include <string_view>

namespace i18n {

/// The text in the player's language. Code and data files hold the Japanese text; one without a
/// translation is shown as it stands. Look the pattern up first, then fill it:
/// `format(tr("手 %d"), count)`.
std::string tr(std::string_view text);

} // namespace i18n

using i18n::tr;
