#include "Commands.h"
#include "Festival.h"

namespace {

// Each order once: its first report may have arrived, and only the answer been lost.
void deliver(Call& call, const ShopItem& item, const std::string& order)
{
    Account& account = call.account();
    if (std::ranges::find(account.purchases, order) != account.purchases.end())
        return;
    if (!order.empty())
        account.purchases.push_back(order);
    account.take(item.reward);
    account.ads |= item.endsAds;
}

void bookPurchase(Call& call)
{
    const ShopItem* item = call.server.world.tables.item(&ShopItem::id, call.data.number("value"));
    if (!item)
        return call.refuse();
    const int order = call.data.number("id"); // 0: the store has no number for it
    const Account before = call.account();
    deliver(call, *item, order ? std::to_string(order) : "");
    if (!call.server.accounts.save()) {
        call.account() = before;
        return; // the device reports it again soon; a refused one only with the next line
    }
    call.pushAccount();
    call.answer(1);
}

// What the store does not know as paid may be paid yet.
void settleOrders(Call& call)
{
    const auto paid = call.server.store.paidFrom(call.account().device);
    std::vector<Record> answers;
    for (const Fields& order : call.data.list("value")) {
        const std::string id = order.text("orderId");
        const auto product = paid.find(id);
        const ShopItem* item = product == paid.end()
            ? nullptr
            : call.server.world.tables.item(&ShopItem::product, product->second);
        if (item)
            deliver(call, *item, id);
        answers.push_back(Record()
                              .set("orderId", id)
                              .set("shopId", order.number("shopId"))
                              .set("shopType", order.number("shopType"))
                              .set("recived", item ? 1 : 0));
    }
    call.pay({}, listRecord(0, answers));
}

// Notices are keys of the game's texts: the server does not know the player's language.
void tellOfVersion(Call& call)
{
    if (call.data.number("code") >= call.server.newestVersion)
        return call.refuse();
    call.answer(1, Record().set("value", "noticeUpdate"));
}

// Once to each player, since it covers the home screen, where newcomers have enough to see.
void tellNews(Call& call)
{
    const int festival = festival::firstDay();
    if (!festival::nextDraw() || call.account().level < 2
        || std::exchange(call.account().toldFestival, festival) == festival)
        return call.refuse();
    call.confirm(Record().set("value", "noticeFestival"));
}

} // namespace

const CommandTable shopCommands = {
    {1002, bookPurchase},
    {1030, tellOfVersion},
    {1043, tellNews},
    {1044, settleOrders},
};
