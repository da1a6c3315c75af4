// Every way that a payment takes, in both shops, and again with the program killed in the middle: what was
// paid for comes, and comes once.
#include "DevicesTest.h"

#include <algorithm>

namespace {

struct Shop {
    std::string view, channel, pack, dearPack; // the latter two: where they lie on the screen
    int coins, dearCoins;
};

class PaymentTest : public DevicesTest {
protected:
    PaymentTest() { server.store.folder = folder; }

    // Coins that came late lie in a dialog. Without one this presses nothing, between two buttons.
    static constexpr const char* claim = "tap 360,446\n";

    // `answers` are those of the store. The player looks again at the next start.
    void buy(const Shop& shop, const std::string& answers, const std::string& purchases)
    {
        const std::string channel = shop.channel.empty() ? "" : "config channel " + shop.channel + "\n";
        join("tap addCoinControl\nuntil view " + shop.view + "\nwait 1\n" + purchases,
            "--config channel=" + shop.channel + " --config storeAnswers=" + answers,
            channel + "until shown playersOnlineCount3Node 600\nwait 10\n" + claim
                + "wait 5\nnote playerCoinCountLabel coins\n");
    }
    void expectBought(std::size_t device, int coins)
    {
        constexpr int before = 9000, dailyPresent = 200;
        const auto& account = *server.accounts.find(std::to_string(100001 + device));
        EXPECT_EQ(account.gold - before - dailyPresent, coins) << device;
        EXPECT_EQ(linesOf(device, "coins"), std::vector{std::to_string(account.gold)});
    }

    void buyInEveryWay(const Shop& shop)
    {
        const std::string pack = "tap " + shop.pack + "\n", dearPack = "tap " + shop.dearPack + "\n";
        const std::string leave = "wait 1\nkey back\nwait 20\n";
        buy(shop, "refused,cancelled,late", // the last press finds the store still at work
            pack + "wait 1\n" + pack + "wait 1\n" + dearPack + "wait 1\n" + dearPack + leave);
        buy(shop, "paid", pack + "die\n"); // the server has not answered yet
        buy(shop, "late", dearPack + "die\n"); // nor has the store
        play();
        expectBought(0, shop.dearCoins);
        expectBought(1, shop.coins);
        expectBought(2, shop.dearCoins);
    }
};

} // namespace

TEST_F(PaymentTest, TheShopDeliversOnceWhateverHappens)
{
    buyInEveryWay({"ShopLayer", "", "148,870", "360,870", 10000, 25000});
}

TEST_F(PaymentTest, AChannelsStoreDeliversOnceWhateverHappens)
{
    buyInEveryWay({"TolvaStoreLayer", "Farsend", "144,984", "348,458", 10000, 20000});
}

// The player has left the shop while the store was slow, and asks again.
TEST_F(PaymentTest, NobodyPaysTwiceForWhatIsSoldOnce)
{
    const std::pair<std::string, std::string> shops[]{{"ShopLayer", ""}, {"TolvaStoreLayer", "Farsend"}};
    for (const auto& [view, channel] : shops) {
        const std::string buy = "tap addCoinControl\nuntil view " + view + "\nwait 1\ntap onNoAd\nwait 1\n";
        join(buy + "key back\nwait 1\n" + buy + "wait 20\n",
            "--config channel=" + channel + " --config storeAnswers=late");
    }
    play();
    for (std::size_t device = 0; device < std::size(shops); ++device)
        EXPECT_EQ(std::ranges::count_if(linesOf(device, "home/store.txt"),
                      [](const std::string& line) { return line.starts_with("paid"); }),
            1)
            << shops[device].first;
}
