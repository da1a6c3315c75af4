#include "Service/Game/PayDao.h"
#include "Data/StoredDataTest.h"

namespace {

class PayDaoTest : public StoredDataTest {
protected:
    PayDao& dao = *PayDao::getInstance();

    static RefPtr<FarsendShop> order(const char* id, int item, int type, int received = 0)
    {
        auto order = FarsendShop::createInstance();
        order->setOrderId(id);
        order->setShopId(item);
        order->setShopType(type);
        order->setRecived(received);
        return order;
    }
    std::string queue() { return FileDataManager::getInstance()->getStringForKey("reorder_string", ""); }
};

TEST_F(PayDaoTest, BookedOrdersGoAndGiftsStayAsProof)
{
    dao.addOrderId(order("100", 101, 1).get());
    dao.addOrderId(order("200", 107, 3).get());
    dao.updateShopData({order("100", 101, 1, 1), order("200", 107, 3, 1)});
    ASSERT_EQ(dao.getAllShopData().size(), 1u);
    EXPECT_EQ(dao.getShopById(107)->getRecived(), 1);
    EXPECT_FALSE(dao.needSendShopOrder());
}

TEST_F(PayDaoTest, OfTwoOrdersOfOneItemTheBookedOneGoes)
{
    dao.addOrderId(order("100", 101, 1).get());
    dao.addOrderId(order("200", 101, 1).get());
    dao.updateShopData({order("100", 101, 1, 1)});
    ASSERT_EQ(dao.getAllShopData().size(), 1u);
    EXPECT_EQ(dao.getAllShopData()[0]->getOrderId(), "200");
    EXPECT_TRUE(dao.needSendShopOrder());
    dao.updateShopData({order("", 101, 1, 1)});
    EXPECT_TRUE(dao.getAllShopData().empty());
}

TEST_F(PayDaoTest, ReportsWaitWhileTheyAreOffAndThenGoOneByOne)
{
    dao.setEnableReorder(0);
    EXPECT_FALSE(dao.reorder("3"));
    EXPECT_FALSE(dao.reorder("5"));
    step(25);
    EXPECT_EQ(queue(), "3,5");
    dao.setEnableReorder(1);
    step(10);
    EXPECT_EQ(queue(), "5");
    step(10);
    EXPECT_EQ(queue(), "");
    dao.saveBuyOrder("7"); // the timer starts anew
    step(11);
    EXPECT_EQ(queue(), "");
}

} // namespace
