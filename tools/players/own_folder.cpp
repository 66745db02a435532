/*
 * Gives the process a user folder named after its process id and deletes it again with the object.
 */
#include "players/own_folder.h"

#include "base/files.h"
#include "base/format.h"

#include <unistd.h>

namespace players {

OwnFolder::OwnFolder()
{
    const std::filesystem::path memory = "/dev/shm";
    home_ =
        (std::filesystem::is_directory(memory) ? memory : std::filesystem::temp_directory_path()) /
        format("lumintale-%d", int(getpid()));
    // Process ids come round again, so a folder of the same name may be left from an earlier
    // process.
    std::filesystem::remove_all(home_);
    set_user_folder(home_.string());
}

OwnFolder::~OwnFolder()
{
    std::filesystem::remove_all(home_);
}

} // namespace players
