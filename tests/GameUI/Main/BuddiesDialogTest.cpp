/*
 * Tests the buddy lists, the chats and the pop-ups by posting the messages that otherwise follow
 * an answer from the server. Small helpers build players, chat lines and the lists around them,
 * and the tests then look at the rows and labels on the stage. Dialogs listen for the same
 * messages, so several tests post something meant for another tab or another buddy and expect that
 * nothing changes. Some pictures are captured along the way for the eye.
 */
#include "GameUI/Main/BuddiesDialog.h"

#include "Data/ArrayBaseNet.h"
#include "Data/ChatMessageValue.h"
#include "Data/Messages.h"
#include "GameTest.h"
#include "GameUI/BaseLayer/ChatBuddyTalkCell.h"
#include "GameUI/BaseLayer/ChatListDialog.h"
#include "GameUI/Main/BuddyChallengeNoticeDialog.h"
#include "GameUI/Main/BuddyRecentlyMatchedCell.h"
#include "GameUI/Main/BuddyRequestNoticeDialog.h"
#include "GameUI/Main/ChatBuddy/ChatBuddyDialog.h"
#include "LibZelkor/Net/ImageDownloader.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "draw/Sprite.h"
#include "files/Files.h"

namespace {

// Everything follows from the number, so a test can choose its case. Player 0 is Ravi, online and
// open to a challenge, with no unread lines; player 5 has the longest Latin name, is offline and
// has 3 unread lines. Names repeat after six, ids don't.
RefPtr<FriendsNet> player(int number, bool isBuddy = true)
{
    const char* names[] = {"Ravi", "Putri", "Mei", "Nila", "அருண்மொழிவர்மன் 👑", "Bartholomew Featherstonehaugh"};
    const auto player = FriendsNet::createInstance();
    player->setId("p" + std::to_string(number));
    player->setName(names[number % 6]);
    player->setHead("AvatarHead_" + std::to_string(number % 40) + ".png");
    player->setIsFriend(isBuddy);
    player->setIsOnline(number % 3 != 2);
    player->setCanChallenge(number % 3 == 0);
    player->setChatCount(number % 4 == 1 ? 3 : 0);
    return player;
}

// The type tells the receiver what the list is: a tab for players, and for chats 2 for a history,
// 3 for a line that has just come in, and 1 for the player's own line coming back.
template <class T> RefPtr<ArrayBaseNet<T>> listOf(int type, RecordList<T> records)
{
    const auto list = ArrayBaseNet<T>::createInstance();
    list->setType(type);
    list->setValue(std::move(records));
    return list;
}

void arrive(EM_FRIENDS_LIST list, int count)
{
    RecordList<FriendsNet> players;
    for (int i = 0; i < count; ++i)
        players.push_back(player(i, list == BuddiesList && i != 3));
    post(messages::getFriendsList, *listOf(list, players));
}

RefPtr<ChatMessageValue> line(const std::string& speaker, const std::string& text)
{
    const auto line = ChatMessageValue::createInstance();
    line->setPlayerId(speaker);
    line->setMessage(text);
    return line;
}

// Counts the node itself and everything below it, hidden rows included, so it measures how many
// rows exist and not how many are seen.
template <class Row> int countRows(const Node& node)
{
    int rows = dynamic_cast<const Row*>(&node) != nullptr;
    for (const auto& child : node.children())
        rows += countRows<Row>(*child);
    return rows;
}

class BuddiesDialogTest : public GameTest {
protected:
    // The chats tell the player's own lines from those of others by this id.
    BuddiesDialogTest() { UserDao::getInstance()->getUserData()->setId("me"); }

    bool isShown(const char* name) const { return Stage::get().findShown(name) != nullptr; }
    std::string text(const char* label) const { return find<Label>(label)->text(); }
    void press(const char* name)
    {
        step(0.4f);
        tap(name);
    }
};

} // namespace

TEST_F(BuddiesDialogTest, KeepsNoMoreRowsThanFitTheScreen)
{
    for (const int language : {1, 6}) {
        speak(language);
        auto* dialog = SceneManager::open<BuddiesDialog>();
        ASSERT_TRUE(dialog);
        step(0.4f);
        // From an empty list to far more players than fit. At most six rows may exist even for
        // 300, so the rows have to be used again while scrolling.
        for (const int count : {0, 1, 10, 300}) {
            arrive(BuddiesList, count);
            step(0.1f);
            EXPECT_LE(countRows<BuddiesCell>(*dialog), 6) << count;
            EXPECT_EQ(isShown("noBuddyTextLabel"), count == 0);
            capture("buddies-" + std::to_string(language) + "-" + std::to_string(count) + ".png");
        }
        // The last list had 300 players, of whom number 3 is no buddy yet.
        EXPECT_EQ(text("buddyCountLabel"), "299/10") << "one has not answered yet";
        arrive(RequestsList, 2); // late, for a tab that is not open
        // The answer for the other tab must not replace the buddies that are shown.
        EXPECT_TRUE(isShown("deleteFriendControl"));
        press("buddyRequestsControl");
        arrive(RequestsList, 5);
        step(0.1f);
        capture("requests-" + std::to_string(language) + ".png");
        press("recentlyMatchedControl");
        arrive(LatelyMetList, 300);
        step(0.1f);
        EXPECT_LE(countRows<BuddyRecentlyMatchedCell>(*dialog), 6);
        capture("met-" + std::to_string(language) + ".png");
        press("facebookFriendsControl");
        // Nothing is posted for this tab. After some seconds it has to show the text for an empty
        // list.
        step(5.5f);
        EXPECT_TRUE(isShown("noBuddyTextLabel")) << "no answer: it waits no longer";
        tap("onBack");
        step(0.5f);
    }
}

TEST_F(BuddiesDialogTest, SaysWhenTheListIsFull)
{
    const auto counters = RedTipData::createInstance();
    // Ten is the limit that the counter showed as "/10", so no further buddy can be added.
    counters->setBuddyCount(10);
    PlayerService::getInstance()->setNewRedTipData(counters.get());
    auto* dialog = SceneManager::open<BuddiesDialog>();
    press("recentlyMatchedControl");
    arrive(LatelyMetList, 1);
    press("addAsBuddyControl");
    step(0.5f);
    EXPECT_EQ(text("dialogTextLabel"), "Your buddy list is full.");
    // The refusal must not take the player out of the list.
    EXPECT_EQ(countRows<BuddyRecentlyMatchedCell>(*dialog), 1);
}

TEST_F(BuddiesDialogTest, APictureFromTheNetTakesItsPlaceWhenItHasCome)
{
    ASSERT_TRUE(SceneManager::open<BuddiesDialog>());
    const auto ravi = player(0);
    ravi->setFaceBookId("ravi.png");
    ravi->setHeadUrl("http://127.0.0.1:9/ravi.png");
    post(messages::getFriendsList, *listOf<FriendsNet>(BuddiesList, {ravi}));
    step(0.4f);
    const auto* head = find<Sprite>("playerHeadSprite");
    // Holds the first frame until the end. If it were released, a new frame could get the same
    // address and look like the old one.
    const RefPtr<Frame> standIn = head->frame();
    files::createFolder(ImageDownloader::cacheFolder());
    // The picture is put into the cache by hand, 8 x 8 pixels of four bytes, all 255. It is there
    // before the first message, so the name in the message alone decides which row takes it.
    ASSERT_TRUE(
        (Image{8, 8, Image::Pixels(8 * 8 * 4, 255)}.savePng(ImageDownloader::cacheFolder() + "ravi.png")));
    post(messages::updataImage, {{"head", "somebody else"}});
    EXPECT_EQ(head->frame(), standIn.get());
    post(messages::updataImage, {{"head", "ravi.png"}});
    EXPECT_NE(head->frame(), standIn.get());
}

TEST_F(BuddiesDialogTest, AChatHoldsItsOwnLinesOnceAndInOrder)
{
    ASSERT_TRUE(SceneManager::open<ChatBuddyDialog>(player(0).get()));
    const auto push = [](const char* speaker, const char* text) {
        post(messages::chatData, listOf<ChatMessageValue>(3, {line(speaker, text)}).get());
    };
    // Comes before the history. When the history arrives it replaces this line, which is why the
    // text expected below doesn't contain it.
    push("p0", "in the history, too");
    find<Node>("chatInputNode");
    step(0.4f);
    // A history in which the open buddy doesn't appear must be ignored, and so must the single
    // line of another buddy further down.
    post(messages::chatData, listOf<ChatMessageValue>(2, {line("p7", "to somebody else")}).get());
    post(messages::chatData, listOf<ChatMessageValue>(2, {line("p0", "one"), line("me", "two")}).get());
    push("p7", "of another buddy");
    push("p0", "three");
    const auto said = [this] {
        step(0.1f);
        std::string text;
        // A std::function, as the lambda calls itself.
        const std::function<void(const Node&)> read = [&](const Node& node) {
            if (const auto* row = dynamic_cast<const ChatBuddyTalkCell*>(&node))
                for (const char* name : {"buddyTalkTextLabel", "selfTalkTextLabel"})
                    if (const auto* label = dynamic_cast<Label*>(row->getNodeFromMap(name)); label->isShown())
                        text += label->text() + ";";
            for (const auto& child : node.children())
                read(*child);
        };
        read(*Stage::get().scene());
        return text;
    };
    EXPECT_EQ(said(), "one;two;three;");

    find<Node>("chatInputNode")->firstChild<EditBox>()->setText("four");
    tap("sendMessageControl");
    // The new history replaces all earlier lines except "four", which the server hasn't confirmed
    // yet and which stays at the end.
    const auto history = listOf<ChatMessageValue>(2, {line("p0", "one"), line("p0", "missed")});
    post(messages::chatData, history.get()); // after a lost line
    EXPECT_EQ(said(), "one;missed;four;") << "it is on its way";
    // The line comes back twice, first alone and then within the history. Each time it must be
    // matched with the one already shown, not added to it.
    post(messages::chatData, listOf<ChatMessageValue>(1, {line("me", "four")}).get());
    history->getValue().push_back(line("me", "four"));
    post(messages::chatData, history.get());
    EXPECT_EQ(said(), "one;missed;four;");
}

TEST_F(BuddiesDialogTest, TheOpenListMarksWhoWrites)
{
    ASSERT_TRUE(SceneManager::open<BuddiesDialog>());
    post(messages::getFriendsList, *listOf<FriendsNet>(BuddiesList, {player(0)}));
    step(0.4f);
    // Player 0 has no unread lines, so the mark that follows can only come from the new message.
    EXPECT_FALSE(isShown("mailNoticeMarkSprite"));
    post(messages::chatData, listOf<ChatMessageValue>(3, {line("p0", "Hi")}).get());
    EXPECT_TRUE(isShown("mailNoticeMarkSprite"));
}

TEST_F(BuddiesDialogTest, WhateverPeopleWriteStaysInItsRow)
{
    const std::string longWord(120, 'W');
    // Short, long, without a place to break, in other scripts, with many line breaks, and with
    // signs that a formatting function would take for its own.
    const std::string texts[] = {"Hi", "Who is in for another round after this one?", longWord,
        "வணக்கம்! இன்னொரு ஆட்டம் ஆடலாமா? நான் தயார் 🎲🎲", "नमस्ते, खेलेंगे? 😀", "a\nb\nc\nd\ne\nf\ng\nh", "%s%n%d"};
    // One row takes all texts in turn, so a short text after a tall one also shows whether the
    // size is set anew each time.
    const auto row = ChatBuddyTalkCell::createInstance();
    add(row);
    for (const std::string& text : texts)
        for (const char* speaker : {"me", "p0"}) {
            row->setCellData(*player(0), *line(speaker, text));
            const bool isOwn = speaker == std::string("me");
            // The bubble must stay within 620 by 160, for either speaker.
            const Rect bubble =
                row->getNodeFromMap(isOwn ? "selfBubbleSprite" : "buddyBubbleSprite")->boundingBox();
            EXPECT_GE(bubble.origin.y, 0) << text;
            EXPECT_LE(bubble.origin.y + bubble.size.height, 160) << text;
            EXPECT_GE(bubble.origin.x, 0) << text;
            EXPECT_LE(bubble.origin.x + bubble.size.width, 620) << text;
        }
    row->removeFromParent();

    ASSERT_TRUE(SceneManager::open<ChatBuddyDialog>(player(4).get()));
    RecordList<ChatMessageValue> lines;
    for (const std::string& text : texts)
        lines.push_back(line(lines.size() % 2 ? "me" : "p4", text));
    post(messages::chatData, listOf(2, lines).get());
    step(0.5f);
    capture("chat.png");
    tap("onBack");
    step(0.5f);
    ASSERT_TRUE(SceneManager::open<ChatListDialog>(OwnWords));
    step(0.5f);
    capture("chat-table.png");
    tap("sendPresentControl");
    step(0.1f);
    capture("chat-phrases.png");
}

TEST_F(BuddiesDialogTest, PopUpsLeaveTheScreenInUseAndGoByThemselves)
{
    for (int stranger : {5, 6, 7}) // of whom each would hide the next
        UiService::getInstance()->beAddFriend(player(stranger).get());
    step(0.5f);
    capture("request.png");
    auto* request = screens::buddyRequest.shown();
    ASSERT_TRUE(request);
    request->removeMyFromParent(true);
    step(0.5f);
    // The other two requests were dropped and not kept in a queue, so nothing follows when the
    // first is removed.
    EXPECT_FALSE(screens::buddyRequest.shown()) << "one at a time";
    // The same player may ask again once no request is open.
    UiService::getInstance()->beAddFriend(player(5).get());
    step(3.5f);
    EXPECT_FALSE(screens::buddyRequest.shown()) << "it goes by itself";

    const auto invitation = InviteNet::createInstance();
    invitation->setName("Ravi");
    // Not a code under which a room could be found. Accepting it must still close the notice.
    invitation->setRoomCode("../x");
    UiService::getInstance()->beInvited(invitation.get());
    step(0.5f);
    capture("challenge.png");
    EXPECT_FALSE(UiService::getInstance()->getIsBeInvited()) << "merely shown";
    tap("acceptChallengeControl");
    step(0.5f);
    EXPECT_FALSE(screens::buddyChallenge.shown()) << "there is no such room";
}
