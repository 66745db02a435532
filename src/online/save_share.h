#pragma once

#include "online/online_ranking.h"

namespace online {

/// Takes a save to another device: it waits on the service under an id and a password. Only what
/// lasts between runs travels.
class SaveShare : public OnlineRanking {
public:
    static constexpr int FORMAT = 1;
    static constexpr int ID_LENGTH = 8;
    static constexpr int PASSWORD_MIN = 4, PASSWORD_MAX = 32;
    static constexpr size_t MOST_BYTES = 16 << 20; // of an unpacked save

    // ---- Ids and passwords
    static std::string generate_id();
    static bool is_valid_id(std::string_view id);
    /// As the player may type it; empty when it is none.
    static std::string normalize_id(std::string_view typed);
    static std::string format_id(const std::string& id); // "ABCD-EFGH"
    static bool is_valid_password(std::string_view password);

    // ---- Requests; their replies are read like those of the ranking
    static std::string share_url();
    static base::HttpRequest fetch_info(const std::string& id, const std::string& password);
    static base::HttpRequest upload(const std::string& id, const std::string& password,
                                    const Json& payload);
    static base::HttpRequest download(const std::string& id, const std::string& password);

    // ---- What travels
    /// An empty object when the profile cannot be read.
    static Json build_payload(const std::string& profile_path, const OnlineIdentity& identity);
    static Json summary_of(const Json& profile);
    static std::string summary_text(const Json& summary);
    static std::string format_date(int64_t unix_time);
    static std::string encode(const Json& payload);
    static Json decode(const std::string& text); // an empty object when damaged
    /// An error code, or nothing for what can be taken over.
    static std::string check_payload(const Json& payload);
    /// Puts the save into the slot of that profile, whole or not at all.
    static bool apply(const Json& payload, const std::string& profile_path,
                      OnlineIdentity& identity, const std::string& share_id);

    static std::string share_error_text(const std::string& code);
};

} // namespace online
