/*
 * Checks that a purchase is kept until the server has booked it. The first tests hand orders and
 * the server's list straight to PayDao and look at what remains. The others buy through
 * PlayerService, which gives the goods at once, stores item and order in reorder_string, and
 * reports them with command 1002 until an answer comes. Hanging up, refusing and logging in again
 * must neither lose a purchase nor give it twice.
 */
#include "Service/Game/PayDao.h"

#include "Data/StoredDataTest.h"
#include "Data/UserSettings.h"
#include "PeerTest.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UserDao.h"

namespace {

class PayDaoTest : public StoredDataTest {
protected:
    PayDao& dao = *PayDao::getInstance();

    // An order with received at 0 is still waiting, one with 1 has been booked by the server.
    static RefPtr<FarsendShop> order(const char* id, int item, int type, int received = 0)
    {
        auto order = FarsendShop::createInstance();
        order->setOrderId(id);
        order->setShopId(item);
        order->setShopType(type);
        order->setRecived(received);
        return order;
    }
};

TEST_F(PayDaoTest, BookedOrdersGoAndGiftsStayAsProof)
{
    dao.addOrderId(order("100", 101, 1).get());
    dao.addOrderId(order("200", 107, 3).get());
    // Both are booked. Order 100 of type 1 goes, while 200 of type 3 stays with its mark, and a
    // marked order does not need to be sent again.
    dao.updateShopData({order("100", 101, 1, 1), order("200", 107, 3, 1)});
    ASSERT_EQ(dao.getAllShopData().size(), 1u);
    EXPECT_EQ(dao.getShopById(107)->getRecived(), 1);
    EXPECT_FALSE(dao.needSendShopOrder());
}

TEST_F(PayDaoTest, OfTwoOrdersOfOneItemTheBookedOneGoes)
{
    dao.addOrderId(order("100", 101, 1).get());
    dao.addOrderId(order("200", 101, 1).get());
    // Both orders are of item 101, so the item alone cannot tell which is booked. The id picks
    // 100, and 200 still has to be sent.
    dao.updateShopData({order("100", 101, 1, 1)});
    ASSERT_EQ(dao.getAllShopData().size(), 1u);
    EXPECT_EQ(dao.getAllShopData()[0]->getOrderId(), "200");
    EXPECT_TRUE(dao.needSendShopOrder());
    dao.updateShopData({order("", 101, 1, 1)});
    EXPECT_TRUE(dao.getAllShopData().empty());
}

// Whatever happens to the line, and however often the store hands it over.
TEST_F(PeerTest, APurchaseIsReportedUntilTheServerHasAnswered)
{
    auto* user = UserDao::getInstance();
    const std::int64_t coins = user->getUserGold();
    // The stored text holds pairs of item and order, joined by commas in the order of buying:
    // 3:1042 is item 3 with order 1042.
    const auto waiting = [] { return FileDataManager::getInstance()->getStringForKey("reorder_string", ""); };
    const auto buy = [](int item, int order) { PlayerService::getInstance()->getGoods(item, order); };
    buy(3, 1042);
    receive(1002);
    EXPECT_THAT(body, testing::HasSubstr(R"("id":1042,"value":3)"));
    // The order number is known already, so the coins are added once: 75000, not 150000.
    buy(3, 1042);
    EXPECT_EQ(user->getUserGold(), coins + 75000);
    // An item that the shop does not know is still reported and stored, so that the purchase is
    // not lost.
    buy(999, 1044); // of another version's shop
    receive(1002);
    EXPECT_THAT(body, testing::HasSubstr(R"("id":1044,"value":999)"));

    peer->hangUp();
    ASSERT_TRUE(until([] { return !isConnected(); }));
    buy(7, 1043);
    EXPECT_TRUE(user->getUserData()->getIsNoAds());
    EXPECT_EQ(waiting(), "3:1042,999:1044,7:1043");
    accept();
    receive(1000);
    // This account was written before order 1043 was reported, so its 0 must not take back what
    // the player has just bought.
    reply(R"({"ads":0})");
    receive(1002);
    EXPECT_TRUE(user->getUserData()->getIsNoAds()) << "the server has not booked it yet";
    EXPECT_THAT(body, testing::HasSubstr(R"("id":1042,"value":3)"));
    // Each answer strikes one purchase and lets the next go out: 1042, then 1044, then 1043.
    reply();
    receive(1002);
    reply();
    receive(1002);
    EXPECT_THAT(body, testing::HasSubstr(R"("id":1043,"value":7)"));
    reply();
    EXPECT_TRUE(until([&] { return waiting().empty(); })) << "what is answered is struck";
}

TEST_F(PeerTest, APurchaseOfAnEarlierRunIsReportedUntilThen)
{
    // Puts in place what a program leaves behind when it ends before the answer.
    settings::save("reorder_string", "3:1042");
    peer->hangUp();
    accept();
    // No report is answered here, so the same one has to come again after the wait.
    for (int reports = 0; reports < 2; ++reports) {
        receive(1002);
        EXPECT_THAT(body, testing::HasSubstr(R"("id":1042,"value":3)"));
        wait(11);
    }
}

// Everything is refused while the player is logged in elsewhere.
TEST_F(PeerTest, ARefusedPurchaseIsReportedAgainWithTheNextLogin)
{
    PlayerService::getInstance()->getGoods(3, 1042);
    receive(1002);
    reply("{}", 0);
    // More than twice the wait after which an unanswered report is repeated in the test above. A
    // refused one has to stay back until the next login.
    wait(25);
    PlayerService::getInstance()->sendReadyRequent();
    while (receive() != 2002)
        EXPECT_THAT(body, testing::Not(testing::HasSubstr(R"("cmd":"1002")")));
    peer->hangUp();
    accept();
    receive(1002);
    EXPECT_THAT(body, testing::HasSubstr(R"("id":1042,"value":3)"));
}

} // namespace
