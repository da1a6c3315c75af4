/*
 * Checks that a typed message brings its payload to every kind of handler, and that a wrong
 * payload does not even compile. One listener writes all it hears into a string, so a single
 * comparison shows both values and order.
 */
#include "stage/Message.h"

#include <gtest/gtest.h>

namespace engine {

namespace {

struct Coins : Ref {
    int count = 3;
};
struct Choice {
    std::vector<int> colors;
};

constexpr Message<> started{"started"};
constexpr Message<int> turn{"turn"};
constexpr Message<std::string> said{"said"};
constexpr Message<Coins&> won{"won"};
constexpr Message<Coins*> perhapsWon{"perhaps_won"};
constexpr Message<Choice> chosen{"chosen"};
constexpr RowMessage<int> rowClaimed{"row_claimed_"};

// Turns "would this post compile" into a value, so the refusals below can be asserted instead of
// breaking the build.
template <class Message, class... Payload>
constexpr bool compiles = requires(const Message& message, Payload... payload)
{
    post(message, payload...);
};
static_assert(compiles<Message<int>, int> && compiles<Message<std::string>, const char*>);
static_assert(!compiles<Message<int>> && !compiles<Message<>, int> && !compiles<Message<int>, const char*>);

struct Listener : Ref {
    void hear(int number) { heard += std::to_string(number) + " "; }
    void hearText(const std::string& text) { heard += text + " "; }
    void hearNothing() { heard += "- "; }
    std::string heard;
};

TEST(MessageTest, BringsThePayloadAsTheHandlerTakesIt)
{
    const auto listener = makeRef<Listener>();
    auto* target = listener.get();
    observe(target, started, &Listener::hearNothing);
    observe(target, turn, &Listener::hear);
    observe(target, said, &Listener::hearText);
    observe(target, won, [=](const Coins& coins) { target->hear(coins.count); });
    observe(target, perhapsWon, [=](Coins* coins) { target->hear(coins ? coins->count : 0); });
    observe(target, chosen, [=](const Choice& choice) { target->hear(choice.colors.at(1)); });
    // A handler may leave the payload out: this message carries a number that hearNothing() does
    // not take.
    observe(target, rowClaimed(1, 5), &Listener::hearNothing);

    const auto coins = makeRef<Coins>();
    post(started);
    post(turn, 2);
    post(said, "hi");
    post(won, *coins);
    post(perhapsWon, coins.get());
    post(perhapsWon, nullptr);
    // The outer braces make the Choice and the inner ones its colors, so at(1) is 8.
    post(chosen, {{7, 8}});
    // Row 1, 4 has a name of its own that nobody observes, so nothing is written between the 8 and
    // the last dash.
    post(rowClaimed(1, 4), 4);
    post(rowClaimed(1, 5), 5);
    EXPECT_EQ(rowClaimed(1, 5).name, "row_claimed_1_5");
    EXPECT_EQ(listener->heard, "- 2 hi 3 3 0 8 - ");

    // Takes away only the messages named; the target goes on hearing the others.
    unobserve(target, turn, said);
    EXPECT_FALSE(isObserved(turn));
    EXPECT_TRUE(isObserved(won));
}

} // namespace

} // namespace engine
