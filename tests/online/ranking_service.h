#pragma once

#include "base/command_line.h"

#include <csignal>
#include <cstdio>
#include <string>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

/// tools/ranking_service.py on this machine, for as long as the test needs it.
class RankingService {
public:
    /// The game's own service, or one that nobody vouches for.
    explicit RankingService(const char* mood = nullptr)
    {
        int pipe_ends[2];
        if (pipe(pipe_ends) != 0)
            return;
        process_ = fork();
        if (process_ == 0) {
            prctl(PR_SET_PDEATHSIG, SIGKILL);
            dup2(pipe_ends[1], STDOUT_FILENO);
            [[maybe_unused]] FILE* const quiet = freopen("/dev/null", "w", stderr);
            execlp("python3", "python3", "tools/ranking_service.py", "--port", "0",
                   mood ? "--mood" : nullptr, mood, nullptr);
            _exit(1);
        }
        close(pipe_ends[1]);
        for (char letter; read(pipe_ends[0], &letter, 1) == 1 && letter != '\n';)
            url_ += letter;
        close(pipe_ends[0]);
    }
    ~RankingService()
    {
        if (process_ <= 0) // it never began, and -1 would mean everybody
            return;
        kill(process_, SIGKILL);
        waitpid(process_, nullptr, 0);
    }
    RankingService(const RankingService&) = delete;
    RankingService& operator=(const RankingService&) = delete;

    bool runs() const { return !url_.empty(); }

    /// From now on the game talks to it, in one of its moods.
    void use(const std::string& mood = {}) const
    {
        std::string option = "--ranking-url=" + url_;
        if (!mood.empty())
            option.insert(option.rfind('/'), "/" + mood);
        const char* const arguments[] = {"game", option.c_str()};
        base::set_command_line(2, arguments);
    }

private:
    pid_t process_ = -1;
    std::string url_;
};
