/*
 * Reads JSON resources in layers: read_json_raw parses and logs failures, read_json adds the
 * translation, and read_object makes sure that an object comes back.
 */
#include "i18n/data_loader.h"

#include "base/log.h"
#include "base/resources.h"
#include "i18n/i18n.h"

#include <nlohmann/json.hpp>

namespace i18n {

std::optional<Json> DataLoader::read_json(std::string_view path)
{
    std::optional<Json> json = read_json_raw(path);
    if (json && path.starts_with(DATA_DIR))
        I18n::localize_data(path, *json);
    return json;
}

std::optional<Json> DataLoader::read_json_raw(std::string_view path)
{
    const std::optional<std::string> text = read_resource(path);
    if (!text) {
        log_error("DataLoader: cannot open %s", path);
        return std::nullopt;
    }
    std::optional<Json> json = parse(*text);
    if (!json)
        log_error("DataLoader: invalid JSON in %s", path);
    return json;
}

Json DataLoader::read_object(std::string_view path)
{
    std::optional<Json> json = read_json(path);
    if (json && json->is_object())
        return std::move(*json);
    // Reached when the JSON is valid but of another type; a missing or broken file was logged by
    // read_json_raw already.
    if (json)
        log_error("DataLoader: no object in %s", path);
    return Json::object();
}

} // namespace i18n
