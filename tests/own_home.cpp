#include "base/files.h"
#include "temp_folder.h"

#include <gtest/gtest.h>
#include <optional>

namespace {

/// Every test begins as a new player, also when many run in one process: what one of them saves or
/// sets never meets another.
class NewPlayer : public testing::EmptyTestEventListener {
public:
    static bool listen()
    {
        testing::UnitTest::GetInstance()->listeners().Append(new NewPlayer);
        return true;
    }

private:
    void OnTestStart(const testing::TestInfo&) override
    {
        home_.emplace();
        setenv("XDG_DATA_HOME", home_->path().c_str(), 1); // for programs that a test starts
        base::set_user_folder(home_->path("lumintale"));
    }
    void OnTestEnd(const testing::TestInfo&) override { home_.reset(); }

    std::optional<TempFolder> home_;
};

const bool LISTENING = NewPlayer::listen();

} // namespace
