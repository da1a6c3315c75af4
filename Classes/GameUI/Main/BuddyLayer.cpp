/*
 * Shows one list of players in a table that fills the node's own space. createInstance sets the
 * size, builds the table and asks the server, and updateTable fills the rows when the answer
 * comes. The loading sign goes with that answer or after a time limit.
 */
#include "GameUI/Main/BuddyLayer.h"

#include "Data/ArrayBaseNet.h"
#include "Data/Messages.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "LibZelkor/Util/MyTableView.h"
#include "Service/Game/Buddies.h"

RefPtr<BuddyLayer> BuddyLayer::createInstance(EM_FRIENDS_LIST list, Size size)
{
    auto layer = createObject<BuddyLayer>();
    layer->initData(list, size);
    return layer;
}

void BuddyLayer::initData(EM_FRIENDS_LIST list, Size size)
{
    m_list = list;
    setSize(size);
    m_table = MyTableView::create<BuddiesCell>(
        this, m_friends, [this](BuddiesCell* row, const RefPtr<FriendsNet>& player) {
            row->initWithData(player.get(), m_list);
        });
    // Listening starts before the request, so the answer cannot be missed.
    observe(this, messages::getFriendsList, &BuddyLayer::updateTable);
    showLoading(true);
    Buddies::friendToSend(list);
}

void BuddyLayer::updateTable(const ArrayBaseNet<FriendsNet>& answer)
{
    // Answers for other lists arrive by the same message and must not replace this one.
    if (answer.getType() != m_list)
        return;
    m_friends = answer.getValue();
    m_table->reload();
    showLoading(false);
}

void BuddyLayer::showLoading(bool show)
{
    constexpr float longest = 5;
    NetLoadingDialog::showOn(this, show);
    if (show)
        once("loading", longest, [this] { showLoading(false); });
}
