#pragma once

#include <filesystem>

namespace players {

/// A player's folder for this program alone, gone with it. Thousands of saves go there: it lies in
/// memory where there is such a place.
class OwnFolder {
public:
    OwnFolder();
    ~OwnFolder();
    OwnFolder(const OwnFolder&) = delete;

private:
    std::filesystem::path home_;
};

} // namespace players
