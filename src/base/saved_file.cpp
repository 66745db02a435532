/*
 * Saves JSON documents by writing each beside its file as .tmp and then moving it into place, and
 * loads them through a version check and upgrades. SavedTogether changes several files of one
 * folder: commit writes every .tmp, then a journal that lists the changes, and finish carries them
 * out. exists, load and commit call finish first, so a change that broke off is completed before
 * they go on.
 */
#include "base/saved_file.h"

#include "base/files.h"
#include "base/log.h"

#include <nlohmann/json.hpp>

namespace base {
namespace {

constexpr const char* JOURNAL = "journal.json";

// Keeps the slash: "saves/run.json" gives "saves/". Without a slash, npos + 1 wraps to 0 and the
// folder is empty.
std::string folder_of(const std::string& path)
{
    return path.substr(0, path.find_last_of('/') + 1);
}

/// Puts what was written beside the file in its place. Does nothing when that is done already.
bool take_place(const std::string& path, bool keeps_backup)
{
    if (!file_exists(path + ".tmp"))
        return true;
    // If the program stops between the two moves, the old text is still there as .bak. A second
    // try then finds no file at `path` and leaves that backup alone.
    if (keeps_backup && file_exists(path) && !move_file(path, path + ".bak"))
        return false;
    return move_file(path + ".tmp", path);
}

} // namespace

// ---- One file

bool SavedFile::exists() const
{
    SavedTogether::finish(folder_of(path_));
    return file_exists(path_) || (form_.keeps_backup && file_exists(path_ + ".bak"));
}

std::optional<Json> SavedFile::load() const
{
    SavedTogether::finish(folder_of(path_));
    std::optional<Json> document = read(path_);
    return document || !form_.keeps_backup ? document : read(path_ + ".bak");
}

std::optional<Json> SavedFile::read(const std::string& path) const
{
    if (!file_exists(path))
        return std::nullopt;
    const std::optional<std::string> text = read_file(path);
    std::optional<Json> document = text ? parse(*text) : std::nullopt;
    if (document && accept(*document))
        return document;
    log_warning(set_aside(path) ? "%s: %s cannot be read, kept as %s.corrupt"
                                : "%s: %s cannot be read, nor kept as %s.corrupt",
                form_.owner, path, path);
    return std::nullopt;
}

std::string SavedFile::text_of(Json document) const
{
    document["version"] = form_.version();
    return write_compact(document);
}

bool SavedFile::accept(Json& document) const
{
    const Json* const saved = find(document, "version");
    const int version = saved ? as_int(*saved, 1) : 0;
    // A document without a version counts as 0 and is refused.
    if (version < 1 || (version > form_.version() && !form_.reads_newer))
        return false;
    // With three upgrades, a document of version 2 goes through upgrades[1] and upgrades[2], one
    // of version 4 through none.
    for (size_t i = size_t(version) - 1; i < form_.upgrades.size(); i++)
        form_.upgrades[i](document);
    return !form_.is_good || form_.is_good(document);
}

bool SavedFile::save(Json document, bool flush) const
{
    if (write_beside(path_, text_of(std::move(document)), flush) &&
        take_place(path_, form_.keeps_backup))
        return true;
    // Otherwise a later take_place could bring in a text whose save was reported as failed.
    delete_file(path_ + ".tmp");
    log_warning("%s: 保存できません(%s)", form_.owner, path_);
    return false;
}

void SavedFile::remove() const
{
    delete_file(path_);
    delete_file(path_ + ".tmp");
    // load would bring the removed document back from a backup left behind.
    if (form_.keeps_backup)
        delete_file(path_ + ".bak");
}

// ---- Several files

void SavedTogether::save(const SavedFile& file, Json document)
{
    changes_.push_back({file.path(), file.text_of(std::move(document)), file.form_.keeps_backup});
}

void SavedTogether::remove(const SavedFile& file)
{
    // An empty text marks a removal. It cannot be mistaken for a save, since text_of writes at
    // least the version.
    changes_.push_back({file.path()});
}

bool SavedTogether::commit()
{
    if (changes_.empty())
        return true;
    // All changes must lie in the folder of the first, because its length is cut off each path to
    // get the name for the journal.
    const std::string folder = folder_of(changes_[0].path);
    finish(folder); // of an earlier change whose files could not be moved

    Json files = Json::array();
    bool good = true;
    for (const Change& change : changes_) {
        good = good && (change.text.empty() || write_beside(change.path, change.text));
        files.push_back({{"name", change.path.substr(folder.size())},
                         {"goes", change.text.empty()},
                         {"backup", change.keeps_backup}});
    }
    const std::string journal = folder + JOURNAL;
    // Up to here no old file has been touched, so deleting the .tmp files undoes everything. Once
    // the journal is written, the change can be completed even after a restart.
    if (!good || !write_file(journal, write_compact({{"files", files}}))) {
        for (const Change& change : changes_)
            delete_file(change.path + ".tmp");
        log_warning("SavedTogether: 保存できません(%s)", journal);
        return false;
    }
    // A file that cannot be moved now does not make the commit fail: the journal stays, and the
    // next finish tries again.
    finish(folder);
    return true;
}

void SavedTogether::finish(const std::string& folder)
{
    const std::string journal = folder + JOURNAL;
    if (!file_exists(journal))
        return;
    const Json document = parse(read_file(journal).value_or("")).value_or(Json());
    bool done = true;
    for (const Json& file : get_list(document, "files")) {
        const std::string name = get_text(file, "name");
        // A name that leads out of the folder is passed over and does not keep the journal alive.
        if (!is_inner_path(name))
            continue;
        // `done` stands last, so that one failure does not keep the remaining files from being
        // handled.
        done = (get_bool(file, "goes") ? delete_file(folder + name)
                                       : take_place(folder + name, get_bool(file, "backup"))) &&
               done;
    }
    if (done)
        delete_file(journal);
    else
        log_warning("SavedTogether: a file of %s cannot be replaced", journal);
}

} // namespace base
