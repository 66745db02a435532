/*
 * Fills a box from saved JSON, where the value already in the box decides which kind is taken, and
 * makes whole reals integers again.
 */
#include "base/record.h"

namespace base {

void restore_whole_numbers(Json& value)
{
    // Only a real that int64 holds exactly is replaced: 2.0 becomes 2, 2.5 stays.
    if (value.is_number_float() && value.get<double>() == double(as_int64(value)))
        value = as_int64(value);
    else if (value.is_structured())
        for (Json& part : value)
            restore_whole_numbers(part);
}

void read_value(const Json& json, JsonBox& box)
{
    Json value;
    if (box->is_object()) {
        if (!json.is_object())
            return;
        value = json;
    } else {
        if (!json.is_array())
            return;
        value = Json::array();
        for (const Json& record : json)
            if (record.is_object())
                value.push_back(record);
    }
    restore_whole_numbers(value);
    box = JsonBox(std::move(value));
}

} // namespace base
