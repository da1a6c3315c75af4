#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <cstdint>

// Coins that the player gets fly from where they were shown to the counter. The server's account comes long
// before them: counters keep their number until they arrive, and then count up.
class CoinFlight : public LayoutCell {
    SCREEN(CoinFlight)

public:
    // Makes the label a counter of the player's coins. Others fly to the coin beside it.
    static void follow(Label* counter, Node* coin);
    // The scene carries them: whoever showed them may be gone by then.
    static void start(Vec2 fromOnStage, int coins);
    // A few hop from where they were earned into the bag of the dialog that will tell how many they are.
    static void hop(Vec2 fromOnStage);

    // While one lives, counters keep their number: the player is about to see what the server has paid.
    class Hold {
    public:
        Hold();
        ~Hold();
        Hold(const Hold&) = delete;
        Hold& operator=(const Hold&) = delete;
    };

private:
    void bind(LayoutBinder&) override;
    void onCreated(Vec2 from, int coins);
    Node* findCounter();
    bool takePlaceOfLastPurse() const;
    void burst(Vec2 fromOnStage, const Node& counter, int number);
    void pour(Vec2 from, Vec2 middle, const std::vector<Vec2>& stream, float lastSize, int number);
    void shine(const std::vector<Vec2>& stream, float end);
    void arrive(int coins);

    Node* m_air = nullptr; // the coins fly here
    Node* m_counter = nullptr; // where no other one is to be seen
    Node* m_coin = nullptr;
    Label* m_count = nullptr;
    std::unique_ptr<Hold> m_hold = std::make_unique<Hold>();
};
