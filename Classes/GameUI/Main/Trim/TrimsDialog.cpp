/*
 * Lists the frames of one kind at a time and lets the player wear or buy them. Picking a tab
 * rebuilds m_frames from the table's rows, sorts it and reloads the table view, whose cells call
 * back into chooseTrim and buyTrim. A purchase isn't finished on the spot: m_buyId remembers it
 * until updataTrims finds the frame in the account.
 */
#include "GameUI/Main/Trim/TrimsDialog.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/TableLookup.h"
#include "Data/Texts.h"
#include "Data/TrimsInfo.h"
#include "GameUI/Main/Trim/TrimInfoCell.h"
#include "LibZelkor/Util/MyTableView.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/PlatformService.h"

#include <algorithm>
#include <map>

static const Answers<TrimsDialog> door{screens::frames};

// The plain frame counts as owned without asking the account.
static bool isOwned(const TrimsInfo& frame)
{
    return frame.getId() == TrimsInfo::plain || OwnAccount::isHeadFrameById(frame.getId());
}

// An achievement has a frame for each stage; only the best one that the player owns is shown, or the first.
static std::vector<TrimsInfo*> framesOf(int kind)
{
    constexpr int achievement = 2;
    std::vector<TrimsInfo*> frames;
    std::map<int, std::size_t> groups; // their place in the list
    // The first row of an achievement group takes a place in the list, and a later owned row of
    // that group overwrites it there. With 20301 and 20302 owned and 20303 not, group 203 ends up
    // showing 20302. This relies on the table listing the stages in rising order.
    for (TrimsInfo* frame : tableRows<TrimsInfo>()) {
        if (frame->getId() / 10000 != kind)
            continue;
        frame->setStatus(isOwned(*frame));
        const int group = frame->getId() / 100;
        // Kinds other than achievement never look the group up, so each of their frames gets a row
        // of its own.
        const auto known = frame->getType() == achievement ? groups.find(group) : groups.end();
        if (known == groups.end()) {
            groups[group] = frames.size();
            frames.push_back(frame);
        } else if (frame->getStatus()) {
            frames[known->second] = frame;
        }
    }
    return frames;
}

void TrimsDialog::bind(LayoutBinder& layout)
{
    layout.member("achieveDisplayNode", m_listNode);
    layout.member("levelTrimsControl", m_tabs[0]);
    layout.member("achivTrimsControl", m_tabs[1]);
    layout.member("specialTrimsControl", m_tabs[2]);
    layout.member("coinsTrimsControl", m_tabs[3]);
    for (const char* tab : {"onLevelTrims", "onAchivTrims", "onSpecialTrims", "onCoinsTrims"})
        layout.click(tab, &TrimsDialog::onTab);
}

void TrimsDialog::onCreated(std::function<void()> onClosed)
{
    m_onClosed = std::move(onClosed);
    m_table = MyTableView::create<TrimInfoCell>(
        m_listNode, m_frames, [this](TrimInfoCell* cell, TrimsInfo* const& frame) {
            cell->onChoose = [this](TrimsInfo& chosen) { chooseTrim(chosen); };
            cell->onBuy = [this](TrimsInfo& wanted) { buyTrim(wanted); };
            cell->setCellInfo(*frame, frame->getId() == Profile::getTrimId());
        });
    // Opens on the tab of the frame in use, so 30102 gives kind 3. It has to come after the table
    // is made, because changeType reloads it.
    changeType(Profile::getTrimId() / 10000);
}

void TrimsDialog::onEnter()
{
    PageDialog::onEnter();
    observe(this, messages::updataTrims, &TrimsDialog::updataTrims);
    offerChannelStore();
}

void TrimsDialog::removeMyFromParent(bool remove)
{
    // The callback is moved out first, so a second removal can't run it again, and after the base
    // call only this local copy is touched.
    const auto onClosed = std::exchange(m_onClosed, {});
    PageDialog::removeMyFromParent(remove);
    if (onClosed)
        onClosed();
}

void TrimsDialog::onTab(Ref* button)
{
    // The tab's place in m_tabs plus one is its kind: the third button is found at 2 and gives 3.
    // So the order of m_tabs in bind must follow the order of the kinds.
    changeType(int(std::ranges::find(m_tabs, button) - m_tabs.begin()) + 1);
}

void TrimsDialog::changeType(int kind)
{
    for (std::size_t i = 0; i < m_tabs.size(); ++i)
        m_tabs[i]->setEnabled(int(i) + 1 != kind);
    m_frames = framesOf(kind);
    arrange();
    m_table->reload();
    m_table->scrollToTop();
}

// The frame in use, then those owned, then the others.
void TrimsDialog::arrange()
{
    const int worn = Profile::getTrimId();
    std::ranges::stable_sort(m_frames, std::greater(), [worn](const TrimsInfo* frame) {
        // Compared from the largest down, so true comes before false; the negated id puts lower
        // numbers first among equals, 10102 before 10103.
        return std::tuple(frame->getId() == worn, frame->getStatus(), -frame->getId());
    });
}

// The server's record of the player has come: perhaps with a new frame. The rows keep their places, or they
// would run from under the finger that has just chosen one.
void TrimsDialog::updataTrims()
{
    for (TrimsInfo* frame : m_frames)
        frame->setStatus(isOwned(*frame));
    m_table->reload();
    // Taking the id out while announcing it makes the frame be announced once, though this message
    // may come again.
    if (m_buyId && OwnAccount::isHeadFrameById(m_buyId))
        screens::frameReceived(std::exchange(m_buyId, 0));
}

void TrimsDialog::chooseTrim(TrimsInfo& frame)
{
    if (!frame.getStatus() || frame.getId() == Profile::getTrimId())
        return;
    // The choice is stored before the reload, because the cells compare their frame with the
    // stored id to show the worn mark.
    Profile::saveTrimId(frame.getId());
    m_table->reload();
    AccountRequests::sendUserInfoData(false);
    post(messages::updataImage, {});
}

void TrimsDialog::buyTrim(TrimsInfo& frame)
{
    constexpr float patience = 8; // a request that gets lost is sent again after 5
    if (!Notices::checkOnline())
        return;
    if (OwnAccount::getUserGold() < frame.getPrice())
        return Notices::showCommonDialog(
            Texts::getNameByNode(Texts::tooFewCoins), 2, EM_DIALOG_CLOSE_TYPE::OfferVideo);
    // Set before the request goes out, so that the answer finds it. It stays set after the late
    // notice too, so a frame that comes even later is still announced.
    m_buyId = frame.getId();
    AccountRequests::sendQuestBuyTrim(m_buyId);
    PlatformService::getInstance()->onEventDiamondByCost(m_buyId, frame.getPrice());
    once("late", patience, [this] {
        if (m_buyId)
            Notices::tellLineLost();
    });
}

void TrimsDialog::offerChannelStore()
{
    if (!Channel::isFarsend() || Profile::isBuyAllGift())
        return;
    once("openShop", 0.3f, [] {
        PlatformService::getInstance()->onEventOneByOne(events::channelStoreOpened, {"2", "1"});
        screens::channelStore({});
    });
}
