#pragma once

#include "base/key_watch.h"
#include "i18n/data_loader.h"

#include <memory>
#include <nlohmann/json.hpp>

namespace i18n {

/// A file of data/, in the player's language, as `Table::read` knows it. The log names the keys
/// that it does not know. Only sources include this header.
template <class Table, class... Context>
std::shared_ptr<const Table> read_table(const std::string& name, const Context&... context)
{
    const Json file = DataLoader::read_object(DataLoader::DATA_DIR + name);
    const base::KeyWatch watch(file, name);
    return std::make_shared<const Table>(Table::read(file, context...));
}

} // namespace i18n
