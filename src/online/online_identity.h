#pragma once

#include <string>

namespace online {

/// Who this device is to the ranking: one for all its saves. Whoever talks to the service loads it
/// anew.
class OnlineIdentity {
public:
    /// Always complete: what is missing or damaged is made anew. Without a path: the player's own.
    static OnlineIdentity load_or_create(const std::string& path = {});
    /// False when it could not be written.
    bool save() const;

    static bool is_player_id(const std::string& text);
    static bool is_token(const std::string& text);

    std::string player_id;   // public
    std::string token;       // proves it; never shown or logged
    std::string player_name; // in the ranking; empty until the player has picked one
    std::string share_id;    // offered for shared saves

private:
    std::string path_;
};

} // namespace online
