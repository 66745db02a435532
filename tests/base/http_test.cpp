/*
 * Runs HttpExchange against a tiny server on the same machine and checks the codecs beside it.
 * There is no second thread: wait_for() polls the exchange and lets the server work in turn, so
 * neither side may block. The remaining tests cover which addresses are accepted and how damaged
 * data is turned down.
 */
#include "base/http.h"

#include "base/codec.h"

#include <gtest/gtest.h>

#include <arpa/inet.h>
#include <fcntl.h>
#include <sys/socket.h>
#include <unistd.h>

using namespace base;

namespace {

/// A server of one answer, on this machine. Whoever waits for the exchange lets it work, too.
class SmallServer {
public:
    explicit SmallServer(std::string answer) : answer_(std::move(answer))
    {
        door_ = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0);
        // The port stays 0, which lets the system pick a free one; getsockname() then tells which
        // it was, for the url.
        sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        bind(door_, reinterpret_cast<sockaddr*>(&place), sizeof(place));
        listen(door_, 1);
        socklen_t size = sizeof(place);
        getsockname(door_, reinterpret_cast<sockaddr*>(&place), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port));
    }
    ~SmallServer()
    {
        close(guest_);
        close(door_);
    }

    // Comes back only once the exchange has ended, be it by an answer, a failure or its timeout.
    HttpReply wait_for(HttpExchange exchange)
    {
        while (!exchange.poll()) {
            work();
            usleep(1000);
        }
        return exchange.reply();
    }

    std::string url;
    std::string heard;

private:
    void work()
    {
        // Without a guest yet, accept4() gives -1 at once and the next round tries again.
        if (guest_ < 0)
            guest_ = accept4(door_, nullptr, nullptr, SOCK_NONBLOCK);
        char part[4096];
        const ssize_t count = guest_ < 0 ? 0 : read(guest_, part, sizeof(part));
        if (count > 0)
            heard.append(part, size_t(count));
        // Answers as soon as anything was heard, and clears the answer so that it goes out once.
        // With an empty answer nothing is ever sent, which makes the silent server of the timeout
        // test.
        if (!heard.empty() && !answer_.empty()) {
            [[maybe_unused]] const ssize_t sent = write(guest_, answer_.data(), answer_.size());
            answer_.clear();
            // Closes the sending side only, so the client sees the end while its request can still
            // be read.
            shutdown(guest_, SHUT_WR);
        }
    }

    std::string answer_;
    int door_ = -1, guest_ = -1;
};

} // namespace

TEST(Http, AsksAndHears)
{
    SmallServer server("HTTP/1.1 201 Fine\r\nContent-Length: 5\r\n\r\nhello");
    // No method is named; the body alone makes it a POST, as the first line heard shows.
    const HttpReply reply = server.wait_for(
        HttpExchange({.url = server.url + "/x", .body = "{}", .headers = {"X-Signature: 12"}}));
    EXPECT_EQ(reply.end, HttpReply::End::COMPLETE);
    EXPECT_EQ(reply.status, 201);
    EXPECT_EQ(reply.body, "hello");
    EXPECT_TRUE(server.heard.starts_with("POST /x ")) << server.heard;
    EXPECT_NE(server.heard.find("X-Signature: 12\r\n"), std::string::npos);
}

TEST(Http, WhatGoesWrongEnds)
{
    SmallServer silent("");
    EXPECT_EQ(silent.wait_for(HttpExchange({.url = silent.url, .timeout_sec = .05})).end,
              HttpReply::End::TIMEOUT);
    // The answer is 5000 bytes long where 100 are allowed, so it ends as a failure and not as a
    // shortened body.
    SmallServer flood("HTTP/1.1 200 OK\r\nContent-Length: 5000\r\n\r\n" + std::string(5000, 'x'));
    EXPECT_EQ(flood.wait_for(HttpExchange({.url = flood.url, .most_bytes = 100})).end,
              HttpReply::End::FAILED);
    // A redirect is handed back as it is, with its 302, and not followed.
    SmallServer elsewhere("HTTP/1.1 302 Found\r\nLocation: http://127.0.0.1:9/\r\n\r\n");
    EXPECT_EQ(elsewhere.wait_for(HttpExchange({.url = elsewhere.url})).status, 302);
}

TEST(Http, NothingTravelsInTheClear)
{
    for (const char* url : {"https://example.org/x", "http://localhost:8000/x", "http://[::1]"})
        EXPECT_TRUE(is_safe_url(url)) << url;
    // The third only begins like localhost, and in the fourth "localhost:1" is a user name and
    // password before the real host, example.org.
    for (const char* url : {"", "http://example.org", "http://localhost.example.org/",
                            "http://localhost:1@example.org/", "file:///etc/passwd"}) {
        EXPECT_FALSE(is_safe_url(url)) << url;
        // A refused address ends the exchange at the first poll.
        EXPECT_TRUE(HttpExchange({.url = url}).poll());
    }
}

TEST(Codec, BytesSurviveTheirForms)
{
    const std::string bytes = secret_bytes(1000) + std::string(5000, 'a');
    // The limit is exactly the size of the data, which must still be enough.
    EXPECT_EQ(gunzip(gzip(bytes), bytes.size()), bytes);
    EXPECT_EQ(from_base64(to_base64(bytes)), bytes);
    // Four bytes are one group of three and one byte left over, hence the two signs of padding.
    EXPECT_EQ(to_base64("hi!?"), "aGkhPw==");
    EXPECT_EQ(to_url_part("夜 1&2"), "%E5%A4%9C%201%262");
    // The second example of RFC 4231.
    EXPECT_EQ(sign("what do ya want for nothing?", "Jefe"),
              "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
}

TEST(Codec, DamagedAndSwollenDataGivesNothing)
{
    EXPECT_FALSE(from_base64("???"));
    EXPECT_FALSE(gunzip("no gzip", 100));
    // A plain gzip header takes 10 bytes, so the cut falls just after the start of the packed
    // data.
    EXPECT_FALSE(gunzip(gzip("cut off").substr(0, 12), 100));
    // A mebibyte of one letter packs very small, so the limit of 65536 has to count the unpacked
    // bytes.
    EXPECT_FALSE(gunzip(gzip(std::string(1 << 20, 'a')), 1 << 16));
}
