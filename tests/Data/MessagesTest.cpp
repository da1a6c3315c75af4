/*
 * Checks the records exchanged with the server: which JSON keys they read and write, what absent
 * fields become, and how lists, boards and mail rewards are put together. Each test builds its own
 * records and needs no connection.
 */
#include "Data/ArrayBaseNet.h"
#include "Data/CellArrayNet.h"
#include "Data/InviteNet.h"
#include "Data/MailNet.h"
#include "Data/NetValue.h"
#include "Data/TaskNet.h"

#include <gtest/gtest.h>

TEST(Messages, KeysAreThoseOfTheServer)
{
    InviteNet invitation;
    invitation.deSerialize(R"({"roomId": 12, "cost": 500, "initiator": 1})");
    EXPECT_EQ(invitation.getRoomIndex(), 12);
    EXPECT_EQ(invitation.getEntryNum(), 500);
    EXPECT_EQ(invitation.getIsInitiator(), 1);
    EXPECT_EQ(InviteNet().getFlyType(), 1);
}

TEST(Messages, ListsOfRepliesAreMadeByName)
{
    // The name joins the list's class and that of its elements, which makes the cast to
    // ArrayBaseNet<TaskNet> below valid.
    auto reply = ClassFactory::getInstance()->getClassByName<ModelBase>("ArrayBaseNet_TaskNet");
    ASSERT_TRUE(reply);
    reply->deSerialize(R"({"type": 2, "value": [{"id": 11, "value": 3}, {"received": 1}]})");
    const auto& tasks = static_cast<ArrayBaseNet<TaskNet>&>(*reply).getValue();
    ASSERT_EQ(tasks.size(), 2u);
    EXPECT_EQ(tasks[0]->getValue(), 3);
    // The second element came without an id, and -1 tells that apart from a real one.
    EXPECT_EQ(tasks[1]->getId(), -1);
}

TEST(Messages, AValueSendsWhatItsKindSays)
{
    auto write = [](DataType kind) {
        NetValue value(kind);
        value.setIntValue(5);
        value.setStringValue("account");
        return value.serialize();
    };
    EXPECT_EQ(write(DataType::Int), R"({"value":5})");
    EXPECT_EQ(write(DataType::String), R"({"value":"account"})");
    EXPECT_EQ(write(DataType::None), "{}");
}

TEST(Messages, ABoardKeepsEachPawnInItsPlaceAndKnowsFourSeats)
{
    CellArrayNet board;
    board.setPlayerNetCell(2, 1, 10, 3); // beyond the end: appended
    // The same first two numbers as before: the entry is replaced, so the size stays 1 and 12
    // takes the place of 10.
    board.setPlayerNetCell(2, 1, 12, 0);
    board.setPlayerNetCell(5, 1, 10, 0);
    ASSERT_EQ(board.getPlayerNetCell(2)->size(), 1u);
    EXPECT_EQ(board.getPlayerNetCell(2)->front()->getGrideNum(), 12);
    EXPECT_FALSE(board.getPlayerNetCell(0));
    EXPECT_FALSE(board.getPlayerDataNet(5));
}

TEST(Messages, RewardsOfAMailPairUp)
{
    MailNet mail;
    EXPECT_TRUE(mail.rewards().empty());
    mail.setRewardType("1,3,1");
    mail.setReward("500,10002");
    // Three types but two amounts make two pairs; the type left over is dropped.
    auto rewards = mail.rewards();
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_EQ(rewards[1].type, 3);
    EXPECT_EQ(rewards[1].amount, 10002);
}
