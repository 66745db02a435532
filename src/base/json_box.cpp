/*
 * Keeps a JSON value on the heap for one owner: copying a box copies the whole value, and
 * comparing looks at the values, not the pointers.
 */
#include "base/json_box.h"

#include <nlohmann/json.hpp>

namespace base {

JsonBox::JsonBox() : value_(std::make_unique<Json>()) {}
JsonBox::JsonBox(Json value) : value_(std::make_unique<Json>(std::move(value))) {}
JsonBox::JsonBox(const JsonBox& other) : value_(std::make_unique<Json>(*other.value_)) {}
// The box moved from is left with a fresh null value, not an empty pointer, so `*` and `->` still
// work on it.
JsonBox::JsonBox(JsonBox&& other) noexcept : value_(std::make_unique<Json>())
{
    value_.swap(other.value_);
}
JsonBox& JsonBox::operator=(JsonBox other) noexcept
{
    value_.swap(other.value_);
    return *this;
}
JsonBox::~JsonBox() = default;

JsonBox json_list()
{
    return JsonBox(Json::array());
}
JsonBox json_object()
{
    return JsonBox(Json::object());
}

bool JsonBox::operator==(const JsonBox& other) const
{
    return *value_ == *other.value_;
}

} // namespace base
