/*
 * Turns bytes into hex, base64, gzip and address text, undoes base64 and gzip, signs texts and
 * draws random bytes. libsodium and zlib do most of the work, writing into strings that are sized
 * beforehand. Input that cannot be decoded comes back as nullopt, while a missing source of random
 * bytes throws.
 */
#include "base/codec.h"

#include <sodium.h>
#include <stdexcept>
#include <zlib.h>

namespace base {

namespace {

const unsigned char* bytes_of(std::string_view text)
{
    return reinterpret_cast<const unsigned char*>(text.data());
}

// The static runs sodium_init() once, even with several threads. It returns 1 if the library was
// ready already, hence >= 0. After a failure each later call throws as well.
void need_sodium()
{
    static const bool ready = sodium_init() >= 0;
    if (!ready)
        throw std::runtime_error("the system gives no random bytes");
}

constexpr int GZIP_WINDOW = 15 + 16; // the widest, and zlib's sign for gzip

} // namespace

std::string to_hex(std::string_view bytes)
{
    // One more for the zero that sodium_bin2hex() writes at the end: two bytes need 5 characters,
    // and pop_back() leaves 4.
    std::string text(bytes.size() * 2 + 1, '\0');
    sodium_bin2hex(text.data(), text.size(), bytes_of(bytes), bytes.size());
    text.pop_back();
    return text;
}

bool is_hex(std::string_view text, size_t digits)
{
    return text.size() == digits &&
           text.find_first_not_of("0123456789abcdef") == std::string_view::npos;
}

std::string to_base64(std::string_view bytes)
{
    constexpr int FORM = sodium_base64_VARIANT_ORIGINAL;
    // The length already includes the closing zero, which pop_back() removes.
    std::string text(sodium_base64_encoded_len(bytes.size(), FORM), '\0');
    sodium_bin2base64(text.data(), text.size(), bytes_of(bytes), bytes.size(), FORM);
    text.pop_back();
    return text;
}

std::optional<std::string> from_base64(std::string_view text)
{
    // Room for three bytes from every four characters and for an unfinished group: 8 characters
    // reserve 9 bytes and fill at most 6.
    std::string bytes(text.size() / 4 * 3 + 3, '\0');
    size_t length = 0;
    // Line breaks are skipped. As no end pointer is passed, text left over after the base64 is an
    // error too.
    if (sodium_base642bin(reinterpret_cast<unsigned char*>(bytes.data()), bytes.size(), text.data(),
                          text.size(), "\r\n", &length, nullptr,
                          sodium_base64_VARIANT_ORIGINAL) != 0)
        return std::nullopt;
    bytes.resize(length);
    return bytes;
}

std::string gzip(std::string_view bytes)
{
    z_stream stream{};
    deflateInit2(&stream, Z_BEST_COMPRESSION, Z_DEFLATED, GZIP_WINDOW, 8, Z_DEFAULT_STRATEGY);
    // deflateBound() gives the most the result can take, so a single deflate() with Z_FINISH
    // completes it.
    std::string packed(deflateBound(&stream, uLong(bytes.size())), '\0');
    stream.next_in = const_cast<Bytef*>(bytes_of(bytes));
    stream.avail_in = uInt(bytes.size());
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = uInt(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::optional<std::string> gunzip(std::string_view bytes, size_t most)
{
    z_stream stream{};
    if (inflateInit2(&stream, GZIP_WINDOW) != Z_OK)
        return std::nullopt;
    stream.next_in = const_cast<Bytef*>(bytes_of(bytes));
    stream.avail_in = uInt(bytes.size());
    std::string unpacked;
    int state = Z_OK;
    // The limit is checked after each part of 64 KiB, so a small input that unpacks to a huge one
    // holds at most `most` bytes and one part. Input that is cut short ends the loop with an error
    // state.
    while (state == Z_OK && unpacked.size() <= most) {
        char part[1 << 16];
        stream.next_out = reinterpret_cast<Bytef*>(part);
        stream.avail_out = sizeof(part);
        state = inflate(&stream, Z_NO_FLUSH);
        unpacked.append(part, sizeof(part) - stream.avail_out);
    }
    inflateEnd(&stream);
    if (state != Z_STREAM_END || unpacked.size() > most)
        return std::nullopt;
    return unpacked;
}

std::string to_url_part(std::string_view text)
{
    std::string part;
    for (const char c : text) {
        const bool plain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') ||
                           (c >= '0' && c <= '9') ||
                           std::string_view("-_.~").find(c) != std::string_view::npos;
        if (plain)
            part += c;
        else {
            constexpr char DIGITS[] = "0123456789ABCDEF";
            // The cast matters where char is signed: bytes from 0x80 up would give a negative
            // index. The two bytes of "é" become %C3%A9.
            part += {'%', DIGITS[uint8_t(c) >> 4], DIGITS[uint8_t(c) & 15]};
        }
    }
    return part;
}

std::string sign(std::string_view text, std::string_view key)
{
    crypto_auth_hmacsha256_state state;
    // This form takes a key of any length, unlike libsodium's single call, which expects 32 bytes.
    crypto_auth_hmacsha256_init(&state, bytes_of(key), key.size());
    crypto_auth_hmacsha256_update(&state, bytes_of(text), text.size());
    std::string signature(crypto_auth_hmacsha256_BYTES, '\0');
    crypto_auth_hmacsha256_final(&state, reinterpret_cast<unsigned char*>(signature.data()));
    return to_hex(signature);
}

std::string secret_bytes(size_t count)
{
    need_sodium();
    std::string bytes(count, '\0');
    randombytes_buf(bytes.data(), count);
    return bytes;
}

} // namespace base
