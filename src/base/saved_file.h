#pragma once

#include "base/json.h"

#include <string>
#include <vector>

namespace base {

/// One of the files that keep what the player has done: a JSON object with a "version". Reading
/// never fails the player: what cannot be read is kept beside the file, as ".corrupt", and named in
/// the log.
class SavedFile {
public:
    struct Form {
        const char* owner; // the class that speaks in the log
        /// What leads a document from version 1 to 2, from 2 to 3 and so on. Files are written in
        /// the version after the last.
        std::vector<void (*)(Json& document)> upgrades;
        bool keeps_backup = false; // the file before, as ".bak", read when this one is damaged
        bool reads_newer = false;  // takes what it knows from files of a later version
        bool (*is_good)(const Json& document) = nullptr; // for what this version cannot do without

        int version() const { return int(upgrades.size()) + 1; }
    };

    /// `form` has to stay.
    SavedFile(const Form& form, std::string path) : form_(form), path_(std::move(path)) {}

    const std::string& path() const { return path_; }
    bool exists() const;

    /// Nothing when there is no file that this version can read.
    std::optional<Json> load() const;

    /// Brings a document from elsewhere into today's form. False when this version cannot read it.
    bool accept(Json& document) const;

    /// False when it could not be written; the old file then stays. Without `flush` a power cut may
    /// cost the last state, and where a file system moves files before it has written them, all of
    /// it: for what is written many times a minute.
    bool save(Json document, bool flush = true) const;

    /// What was kept because it could not be read stays.
    void remove() const;

private:
    friend class SavedTogether;
    std::optional<Json> read(const std::string& path) const;
    std::string text_of(Json document) const;

    const Form& form_;
    std::string path_;
};

/// Changes several files of one folder, or none of them: a crash at any moment leaves the old or
/// the new state of all. First everything is written whole beside the old files, then a journal
/// says what takes whose place. Whoever next loads a file of the folder finishes what it says.
///
///     SavedTogether change;
///     change.save(profile_file, profile);
///     change.remove(run_file);
///     if (!change.commit()) …
class SavedTogether {
public:
    void save(const SavedFile& file, Json document);
    void remove(const SavedFile& file);

    /// False when nothing has changed.
    bool commit();

    /// Ends a change that a crash has broken off.
    static void finish(const std::string& folder);

private:
    struct Change {
        std::string path;
        std::string text; // empty: the file goes
        bool keeps_backup = false;
    };
    std::vector<Change> changes_;
};

} // namespace base
