/*
 * Checks how signals and connections behave when one side goes away, between emits and in the
 * middle of one; a counter or a string records who was called.
 */
#include "kit/kit.h"

#include <gtest/gtest.h>

using namespace kit;

namespace {

struct Listener : Watched {};

TEST(Signal, ConnectionsEndWithEitherSide)
{
    Listener stays;
    int heard = 0;
    auto signal = std::make_unique<Signal<int>>();
    {
        Listener goes;
        signal->connect(&goes, [&](int value) { heard += value; });
        signal->connect(&stays, [&] { heard += 10; }); // listeners may take fewer arguments
        signal->emit(1);
        EXPECT_EQ(heard, 11);
    }
    // goes is gone, so its listener adds nothing and just the 10 from stays is heard.
    signal->emit(1);
    EXPECT_EQ(heard, 21);

    Connection connection = signal->connect([&] { heard += 100; });
    EXPECT_TRUE(connection.connected());
    connection.disconnect();
    signal->emit(1);
    EXPECT_EQ(heard, 31);
    EXPECT_TRUE(signal->has_listeners());
    connection = signal->connect([] {});
    signal = nullptr;
    EXPECT_FALSE(connection.connected());
    connection.disconnect();
}

TEST(Signal, ListenersMayChangeEverythingDuringACall)
{
    std::string order;
    auto signal = std::make_unique<Signal<>>();
    auto second = std::make_unique<Listener>();
    Connection self;
    // This removes itself and destroys second, so b is skipped in the very call under way: the two
    // emits give "ac" and then "cn". The lambda still uses its captures after disconnect(), so it
    // has to live until it returns.
    self = signal->connect([&] {
        order += 'a';
        self.disconnect();
        second = nullptr;
        signal->connect([&] { order += 'n'; }); // hears the next call only
    });
    signal->connect(second.get(), [&] { order += 'b'; });
    signal->connect([&] { order += 'c'; });
    signal->emit();
    signal->emit();
    EXPECT_EQ(order, "accn");

    signal->connect([&] { signal = nullptr; });
    signal->emit();
    EXPECT_EQ(signal, nullptr);
}

} // namespace
