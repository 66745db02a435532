/*
 * Keeps the device's ranking identity in a small JSON file. Loading reads the file, checks id,
 * token and share id, replaces what does not pass, and writes the file back only if something was
 * replaced.
 */
#include "online/online_identity.h"

#include "base/codec.h"
#include "base/files.h"
#include "base/log.h"
#include "base/record.h"
#include "online/save_share.h"

namespace online {

namespace {

const base::Field<OnlineIdentity> FIELDS[] = {
    {"player_id", &OnlineIdentity::player_id},
    {"token", &OnlineIdentity::token},
    {"player_name", &OnlineIdentity::player_name},
    {"share_id", &OnlineIdentity::share_id},
};
// In hex each byte takes two digits, so an id has 32 characters and a token 64.
constexpr size_t ID_BYTES = 16, TOKEN_BYTES = 32;

} // namespace

bool OnlineIdentity::is_player_id(const std::string& text)
{
    return base::is_hex(text, ID_BYTES * 2);
}

bool OnlineIdentity::is_token(const std::string& text)
{
    return base::is_hex(text, TOKEN_BYTES * 2);
}

OnlineIdentity OnlineIdentity::load_or_create(const std::string& path)
{
    const std::string file = path.empty() ? base::user_path("online_identity.json") : path;
    // A missing file becomes empty text and then an empty object, so a first start takes the same
    // path as a damaged file.
    const std::optional<Json> saved = base::parse(base::read_file(file).value_or(""));
    OnlineIdentity identity = base::read_record(FIELDS, saved.value_or(Json::object()));
    identity.path_ = file;
    bool changed = false;
    // Id and token are replaced together even if just one is bad, since a token proves only its
    // own id. The old file is set aside before save() writes to the same path.
    if (!is_player_id(identity.player_id) || !is_token(identity.token)) {
        if (base::file_exists(file) && base::set_aside(file))
            base::log_warning("OnlineIdentity: %s cannot be read, kept as %s.corrupt", file, file);
        identity.player_id = base::to_hex(base::secret_bytes(ID_BYTES));
        identity.token = base::to_hex(base::secret_bytes(TOKEN_BYTES));
        changed = true;
    }
    if (!SaveShare::is_valid_id(identity.share_id)) {
        identity.share_id = SaveShare::generate_id();
        changed = true;
    }
    if (changed)
        identity.save();
    return identity;
}

bool OnlineIdentity::save() const
{
    if (base::write_file(path_, base::write_compact(base::write_record(FIELDS, *this))))
        return true;
    base::log_warning("OnlineIdentity: 保存できません(%s)", path_);
    return false;
}

} // namespace online
