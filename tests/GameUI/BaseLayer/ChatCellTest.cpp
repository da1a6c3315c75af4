/*
 * Lets the players of a table say four texts, short, long, unbreakable and Tamil, at three frame
 * sizes and on both kinds of board, and measures whether the bubbles stay within the design area.
 * say() posts a chat message as the table would receive it, and bubbles() finds the result again
 * among the shown nodes by name. The second test asks for a bubble directly, with directions at
 * which nobody sits.
 */
#include "GameUI/BaseLayer/ChatCell.h"

#include "Data/MessageValue.h"
#include "Data/Messages.h"
#include "Service/Game/Screens.h"
#include "ShownTableTest.h"

namespace {

class ChatCellTest : public ShownTableTest {
protected:
    void say(int player, const std::string& text)
    {
        const auto line = MessageValue::createInstance();
        line->setFromPlayerNum(player);
        line->setMessage(text);
        post(messages::showChat, *line);
    }
    // Of the bubbles that are on show.
    std::vector<Rect> bubbles() const
    {
        std::vector<Rect> found;
        // Both ends of the name must match, so a node that merely begins like a bubble is not
        // measured as one.
        for (Node* node : Stage::get().allShown())
            if (node->name().starts_with("chatBubble") && node->name().ends_with("Sprite"))
                found.push_back({node->toStage({}), node->size()});
        return found;
    }
};

} // namespace

TEST_F(ChatCellTest, EverySeatSpeaksOnTheScreen)
{
    const std::string texts[] = {"Hi", "Who is in for another round after this one? 😀🎲", std::string(50, 'W'),
        "வணக்கம்! இன்னொரு ஆட்டம் ஆடலாமா? நான் தயார் 🎲🎲"};
    int picture = 0;
    for (const Size screen : {Size{360, 640}, Size{360, 780}, Size{600, 800}})
        for (const Kind& kind : {Kind{Ludo, OnlineMatch, 4}, Kind{SnakesAndLadders, OnlineMatch, 2}}) {
            Stage::get().setFrameSize(screen);
            start(kind);
            for (const std::string& text : texts) {
                for (const auto& [number, player] : game.getPlayerDataList())
                    say(number, text);
                step(0.5f);
                const auto shown = bubbles();
                // One bubble for each player, also after the second text: if the earlier ones were
                // still on show, a table of four would count 8.
                EXPECT_EQ(shown.size(), std::size_t(kind.players));
                for (const Rect& bubble : shown) {
                    EXPECT_GE(bubble.left(), 0);
                    EXPECT_LE(bubble.right(), Stage::get().designSize().width);
                    EXPECT_GE(bubble.bottom(), 0);
                    EXPECT_LE(bubble.top(), Stage::get().designSize().height);
                }
                // The number runs on through all loops, 3 screens by 2 kinds by 4 texts, so the 24
                // pictures do not overwrite each other.
                capture("bubbles-" + std::to_string(++picture) + ".png");
            }
            game.gameDestroy(RestartInPlace);
        }
}

TEST_F(ChatCellTest, ASeatWithoutABubbleSaysNothing)
{
    start({Ludo, OnlineMatch, 4});
    for (const int direction : {0, 5})
        EXPECT_FALSE(screens::speechBubble(Stage::get().scene(), direction, "Hi", {}));
}
