/*
 * Polls an HTTP exchange once a frame until its reply is ready.
 */
#include "kit/tree/fetch.h"

namespace kit {

Task<base::HttpReply> fetch(base::HttpRequest request)
{
    base::HttpExchange exchange(request);
    while (!exchange.poll())
        co_await next_frame();
    co_return exchange.reply();
}

} // namespace kit
