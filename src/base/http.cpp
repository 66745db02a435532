/*
 * Sends one HTTP request and collects the reply without blocking, through the browser's fetch or
 * else libcurl. HttpExchange makes a Line only for an address that is_safe_url accepts; without
 * one, poll is true at once and reply gives a fixed failure. In the browser a callback fills the
 * reply and sets `done`. With libcurl the transfer advances, and its timeout is noticed, only
 * inside poll, so the caller has to keep polling until it returns true.
 */
#include "base/http.h"

#include <string_view>

#ifdef __EMSCRIPTEN__
#include <emscripten/fetch.h>
#else
#include <curl/curl.h>
#endif

namespace base {

bool is_safe_url(std::string_view url)
{
    if (url.starts_with("https://"))
        return true;
    constexpr std::string_view PLAIN = "http://";
    if (!url.starts_with(PLAIN))
        return false;
    const std::string_view rest = url.substr(PLAIN.size());
    const std::string_view place = rest.substr(0, rest.find_first_of("/?#\\"));
    for (const std::string_view host : {"localhost", "127.0.0.1", "[::1]"})
        if (place.starts_with(host) &&
            (place.size() == host.size() ||
             (place[host.size()] == ':' &&
              place.find_first_not_of("0123456789", host.size() + 1) == std::string_view::npos)))
            return true;
    return false;
}

#ifdef __EMSCRIPTEN__

// The fetch keeps a pointer to this object, so it must not move; behind the unique_ptr its address
// stays the same when the HttpExchange is moved.
struct HttpExchange::Line {
    HttpReply reply;
    bool done = false;
    emscripten_fetch_t* fetch = nullptr;
    std::string body; // the browser reads it while it sends
    std::vector<std::string> headers;
    size_t most = 0;

    explicit Line(const HttpRequest& request) : body(request.body), most(request.most_bytes)
    {
        emscripten_fetch_attr_t wanted;
        emscripten_fetch_attr_init(&wanted);
        std::snprintf(wanted.requestMethod, sizeof(wanted.requestMethod), "%s",
                      body.empty() ? "GET" : "POST");
        wanted.attributes = EMSCRIPTEN_FETCH_LOAD_TO_MEMORY;
        wanted.timeoutMSecs = uint32_t(request.timeout_sec * 1000);
        wanted.requestData = body.data();
        wanted.requestDataSize = body.size();
        for (const std::string& header : request.headers) {
            // Each header must contain ": ". Names and values alternate in the list, as fetch
            // expects them.
            const size_t colon = header.find(": ");
            headers.push_back(header.substr(0, colon));
            headers.push_back(header.substr(colon + 2));
        }
        // Pointers are taken only once `headers` is complete: growing it could move the strings.
        std::vector<const char*> pairs;
        for (const std::string& text : headers)
            pairs.push_back(text.c_str());
        pairs.push_back(nullptr);
        wanted.requestHeaders = pairs.data();
        wanted.userData = this;
        wanted.onsuccess = wanted.onerror = [](emscripten_fetch_t* fetch) {
            Line& line = *static_cast<Line*>(fetch->userData);
            line.reply.status = fetch->status;
            // Status 0 means that no answer came. A 404 arrives through onerror, yet is COMPLETE
            // here, with its status and body.
            if (fetch->status > 0 && size_t(fetch->numBytes) <= line.most) {
                line.reply.end = HttpReply::End::COMPLETE;
                line.reply.body.assign(fetch->data, size_t(fetch->numBytes));
            } else if (std::string_view(fetch->statusText).find("imeout") != std::string::npos)
                line.reply.end = HttpReply::End::TIMEOUT;
            line.done = true;
        };
        fetch = emscripten_fetch(&wanted, request.url.c_str());
    }
    ~Line()
    {
        if (fetch)
            emscripten_fetch_close(fetch);
    }
    // The callback does the work; this only matches the libcurl variant.
    void poll() {}
};

#else

struct HttpExchange::Line {
    HttpReply reply;
    bool done = false;
    CURLM* wires = nullptr;
    CURL* call = nullptr;
    curl_slist* headers = nullptr;
    size_t most = 0;

    explicit Line(const HttpRequest& request) : most(request.most_bytes)
    {
        // Static, so that the global setup runs once, at the first exchange.
        static const bool ready = curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
        wires = ready ? curl_multi_init() : nullptr;
        call = ready ? curl_easy_init() : nullptr;
        // Finished with the reply still FAILED, so poll never reaches the null handles.
        if (!wires || !call) {
            done = true;
            return;
        }
        for (const std::string& header : request.headers)
            headers = curl_slist_append(headers, header.c_str());
        curl_easy_setopt(call, CURLOPT_URL, request.url.c_str());
        curl_easy_setopt(call, CURLOPT_PROTOCOLS_STR, "http,https");
        // A redirection could lead to an address that is_safe_url would refuse.
        curl_easy_setopt(call, CURLOPT_FOLLOWLOCATION, 0L);
        curl_easy_setopt(call, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(call, CURLOPT_TIMEOUT_MS, long(request.timeout_sec * 1000));
        // libcurl does not copy the list, so it is freed only in the destructor.
        curl_easy_setopt(call, CURLOPT_HTTPHEADER, headers);
        if (!request.body.empty()) {
            // The size must be set before the copy is made; otherwise the body would end at its
            // first zero byte.
            curl_easy_setopt(call, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
            curl_easy_setopt(call, CURLOPT_COPYPOSTFIELDS, request.body.c_str());
        }
        curl_easy_setopt(call, CURLOPT_WRITEDATA, this);
        curl_easy_setopt(call, CURLOPT_WRITEFUNCTION, &Line::take);
        curl_multi_add_handle(wires, call);
    }
    ~Line()
    {
        // The call has to leave the multi handle before either is cleaned up.
        if (wires && call)
            curl_multi_remove_handle(wires, call);
        curl_easy_cleanup(call);
        curl_multi_cleanup(wires);
        curl_slist_free_all(headers);
    }

    /// Taking less than all breaks the exchange off.
    static size_t take(const char* data, size_t, size_t count, void* owner)
    {
        Line& line = *static_cast<Line*>(owner);
        // Checked before appending, so the body never exceeds `most`; exactly `most` bytes still
        // pass. The refusal makes libcurl report a write error, which poll turns into FAILED.
        if (line.reply.body.size() + count > line.most)
            return 0;
        line.reply.body.append(data, count);
        return count;
    }

    void poll()
    {
        int running = 0, left = 0;
        // Does what can be done now and returns without waiting for the network.
        curl_multi_perform(wires, &running);
        const CURLMsg* news = curl_multi_info_read(wires, &left);
        if (!news || news->msg != CURLMSG_DONE)
            return;
        done = true;
        long status = 0;
        curl_easy_getinfo(call, CURLINFO_RESPONSE_CODE, &status);
        reply.status = int(status);
        // COMPLETE says only that the whole answer arrived; a 500 counts too, so callers must
        // check the status.
        reply.end = news->data.result == CURLE_OK                   ? HttpReply::End::COMPLETE
                    : news->data.result == CURLE_OPERATION_TIMEDOUT ? HttpReply::End::TIMEOUT
                                                                    : HttpReply::End::FAILED;
    }
};

#endif

HttpExchange::HttpExchange(const HttpRequest& request)
{
    if (is_safe_url(request.url))
        line_ = std::make_unique<Line>(request);
}
// Defined here because the unique_ptr needs the complete Line to delete it.
HttpExchange::~HttpExchange() = default;
HttpExchange::HttpExchange(HttpExchange&&) noexcept = default;

// May be called again after the end: a finished Line is not touched any more.
bool HttpExchange::poll()
{
    if (line_ && !line_->done)
        line_->poll();
    return !line_ || line_->done;
}

// The reference lasts as long as the exchange. Until poll returns true, `end` reads FAILED, which
// then does not yet mean a failure.
const HttpReply& HttpExchange::reply() const
{
    static const HttpReply REFUSED;
    return line_ ? line_->reply : REFUSED;
}

} // namespace base
