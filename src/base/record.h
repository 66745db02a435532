#pragma once

#include "base/json_box.h"

#include <cstddef>
#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <type_traits>
#include <vector>

namespace base {

// The saved form of plain structs: a table with one row a field, which both writing and reading
// walk. Only sources include this header.
//
//     const Field<Purse> FIELDS[] = {
//         {"money", &Purse::money},
//         {"coins", &Purse::coins},
//     };
//     Json Purse::to_json() const { return write_record(FIELDS, *this); }
//     Purse Purse::from_json(const Json& record) { return read_record(FIELDS, record); }
//
// A field may be a number, a flag, a text, a JsonBox, a record with `to_json` and `from_json`, or a
// list or map of these. What is missing or of another kind leaves the field as it was.

/// Other writers of our saves may have turned every number into a real: makes whole ones whole
/// again, at any depth.
void restore_whole_numbers(Json& value);

template <class Value>
concept SavedRecord = requires(const Value& value, const Json& json)
{
    value.to_json();
    Value::from_json(json);
};

// ---- Writing

template <class Value> Json saved_value(const Value& value)
{
    if constexpr (SavedRecord<Value>)
        return value.to_json();
    else
        return value;
}
inline Json saved_value(const JsonBox& box)
{
    return *box;
}
template <class Value> Json saved_value(const std::vector<Value>& list)
{
    Json values = Json::array();
    for (const Value& value : list)
        values.push_back(saved_value(value));
    return values;
}
template <class Value> Json saved_value(const std::map<std::string, Value>& map)
{
    Json values = Json::object();
    for (const auto& [key, value] : map)
        values[key] = saved_value(value);
    return values;
}

// ---- Reading

template <class Value> void read_value(const Json& json, Value& value)
{
    if constexpr (SavedRecord<Value>) {
        if (json.is_object())
            value = Value::from_json(json);
    } else if constexpr (std::is_same_v<Value, bool>)
        value = as_bool(json, value);
    else if constexpr (std::is_same_v<Value, int>)
        value = as_int(json, value);
    else if constexpr (std::is_integral_v<Value>)
        value = as_int64(json, value);
    else if constexpr (std::is_floating_point_v<Value>)
        value = as_real(json, value);
    else
        value = as_text(json, value);
}
/// A box that holds an object takes an object, any other a list of records.
void read_value(const Json& json, JsonBox& box);
template <class Value> void read_value(const Json& json, std::vector<Value>& list)
{
    if (!json.is_array())
        return;
    list.clear();
    for (const Json& entry : json)
        if (!SavedRecord<Value> || entry.is_object())
            read_value(entry, list.emplace_back());
}
template <class Value> void read_value(const Json& json, std::map<std::string, Value>& map)
{
    if (!json.is_object())
        return;
    map.clear();
    for (const auto& [key, entry] : json.items())
        read_value(entry, map[key]);
}

// ---- The table

template <class Record> class Field {
public:
    template <class Value>
    Field(const char* key, Value Record::*place)
        : key(key), place_(reinterpret_cast<Place>(place)),
          write_([](const Record& record, Place place) {
              return saved_value(record.*reinterpret_cast<Value Record::*>(place));
          }),
          read_([](const Json& json, Record& record, Place place) {
              read_value(json, record.*reinterpret_cast<Value Record::*>(place));
          })
    {
    }

    Json write(const Record& record) const { return write_(record, place_); }
    void read(const Json& json, Record& record) const { read_(json, record, place_); }

    const char* key;

private:
    using Place = char Record::*;

    Place place_;
    Json (*write_)(const Record&, Place);
    void (*read_)(const Json&, Record&, Place);
};

template <class Record, size_t COUNT>
Json write_record(const Field<Record> (&fields)[COUNT], const Record& record)
{
    Json json = Json::object();
    for (const Field<Record>& field : fields)
        json[field.key] = field.write(record);
    return json;
}

/// `record` brings the defaults.
template <class Record, size_t COUNT>
Record read_record(const Field<Record> (&fields)[COUNT], const Json& json, Record record = {})
{
    for (const Field<Record>& field : fields)
        if (const Json* value = find(json, field.key))
            field.read(*value, record);
    return record;
}

} // namespace base
