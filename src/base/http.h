#pragma once

#include "base/names.h"

#include <memory>
#include <string>
#include <vector>

namespace base {

struct HttpRequest {
    std::string url;
    std::string body;                 // not empty: POST, else GET
    std::vector<std::string> headers; // "Content-Type: application/json"
    double timeout_sec = 15;
    size_t most_bytes = 32 << 20; // of the answer; a longer one counts as broken off
};

struct HttpReply {
    enum class End : uint8_t { COMPLETE, TIMEOUT, FAILED };
    End end = End::FAILED;
    int status = 0;
    std::string body;
};

/// One question to a server and its answer. It goes on while the game does: whoever waits polls it
/// once a frame. Destroying it breaks it off.
///
/// Only addresses that keep what is sent to themselves are asked: https with a good certificate,
/// or plain http on this very machine. Redirections are not followed.
class HttpExchange {
public:
    explicit HttpExchange(const HttpRequest& request);
    ~HttpExchange();
    HttpExchange(HttpExchange&&) noexcept;

    /// True once the reply is there.
    bool poll();
    const HttpReply& reply() const;

private:
    struct Line;
    std::unique_ptr<Line> line_;
};

/// Whether the address may be asked at all.
bool is_safe_url(std::string_view url);

} // namespace base
