#pragma once

#include "base/json.h"

#include <memory>

namespace base {

/// Holds a JSON value inside a plain struct, for records that are carried along unread. The header
/// of the struct need not know what is inside.
class JsonBox {
public:
    JsonBox();
    explicit JsonBox(Json value);
    JsonBox(const JsonBox& other);
    JsonBox(JsonBox&& other) noexcept;
    JsonBox& operator=(JsonBox other) noexcept;
    ~JsonBox();

    Json& operator*() { return *value_; }
    const Json& operator*() const { return *value_; }
    Json* operator->() { return value_.get(); }
    const Json* operator->() const { return value_.get(); }
    bool operator==(const JsonBox& other) const;

private:
    std::unique_ptr<Json> value_; // never null
};

// What a box is made with says what a saved record may fill it with.
JsonBox json_list();
JsonBox json_object();

} // namespace base
