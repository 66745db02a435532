#include "i18n/i18n.h"

namespace i18n {

std::string tr(std::string_view text)
{
    return std::string(text);
}

} // namespace i18n
