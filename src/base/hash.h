#pragma once

#include "base/names.h"
#include "base/random.h"

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

namespace base {

/// One number or text of a list to hash. The number 1 and the text "1" differ.
class HashPart {
public:
    template <std::integral Number>
    constexpr HashPart(Number number)
        : hash_(mix_bits(uint64_t(int64_t(number)) ^ 0xa0761d6478bd642f))
    {
    }
    constexpr HashPart(std::string_view text) : hash_(0xcbf29ce484222325)
    {
        for (const char c : text)
            hash_ = (hash_ ^ static_cast<unsigned char>(c)) * 0x100000001b3;
        hash_ = mix_bits(hash_);
    }
    constexpr HashPart(const char* text) : HashPart(std::string_view(text)) {}
    HashPart(const std::string& text) : HashPart(std::string_view(text)) {}

    constexpr uint64_t hash() const { return hash_; }

private:
    uint64_t hash_;
};

/// Hashes a short list, as in `hash_of(seed, "loot_chest")`. The same on every machine and for
/// ever: saved runs derive their seeds with it.
template <class... Parts> constexpr uint64_t hash_of(const Parts&... parts)
{
    uint64_t hash = sizeof...(parts);
    ((hash = mix_bits(hash * 0x9e3779b97f4a7c15 + HashPart(parts).hash())), ...);
    return hash;
}

/// The same as a seed that every JSON reader keeps exact: 0 to 2^31 - 1.
template <class... Parts> constexpr int seed_of(const Parts&... parts)
{
    return int(hash_of(parts...) >> 33);
}

} // namespace base
