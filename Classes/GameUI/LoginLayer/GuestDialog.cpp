/*
 * Lets the player choose head, name, country and frame, and log in to or out of Facebook.
 * onNodeLoaded builds the lists and the name box, and initUserData fills them from Profile. Each
 * choice of head, name or country is written to Profile at once, so there is nothing to confirm;
 * onExit sends the result to the server. The ways out are onContinue, the two Facebook buttons and
 * the message of a successful login.
 */
#include "GameUI/LoginLayer/GuestDialog.h"

#include "Constants/Events.h"
#include "Data/HeadNameInfo.h"
#include "Data/Messages.h"
#include "Data/TableLookup.h"
#include "GameUI/LoginLayer/CountryCell.h"
#include "GameUI/LoginLayer/HeadCell.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Util/MyTableView.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/HeadPictures.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "controls/EditBox.h"

static const Answers<GuestDialog> door{screens::editProfile};

void GuestDialog::bind(LayoutBinder& layout)
{
    layout.member("playerHeadChosenSprite", m_head);
    layout.member("selfPlayerTrimCCB", m_trim);
    layout.member("playerNameInputNode", m_nameNode);
    layout.member("headListDisplayNode", m_headsNode);
    layout.member("countryCCB", m_country);
    layout.member("nationListDisplayNode", m_countriesNode);
    layout.member("loginWithFacebookControl", m_login);
    layout.member("lPDNoticeText2Label", m_loginReason);
    layout.member("logoutWithFacebookControl", m_logout);
    layout.click("onShowNationList", &GuestDialog::onShowNationList);
    layout.click("onLoginWithFacebook", &GuestDialog::onLoginWithFacebook);
    layout.click("onLogoutWithFacebook", &GuestDialog::onLogoutWithFacebook);
    layout.click("onContinue", &GuestDialog::onContinue);
    layout.click("onChooseTrim", &GuestDialog::onChooseTrim);
}

void GuestDialog::onNodeLoaded()
{
    createHeads();
    createNameBox();
    createCountries();
    // Must come last, because it writes into the name box that createNameBox makes.
    initUserData();
}

void GuestDialog::onCreated(std::function<void()> onLeave)
{
    // With this flag false, onContinue ends in returnHome and does not open a new home screen.
    m_isChangeScene = false;
    setLeaveCallback(std::move(onLeave));
}

void GuestDialog::onEnter()
{
    PageDialog::onEnter();
    observe(this, messages::loginFaceBook, &GuestDialog::enterHome);
}

void GuestDialog::onExit()
{
    PageDialog::onExit();
    AccountRequests::sendUserInfoData(true); // others see what was chosen, whatever the way out
}

// Also runs when the player comes back from the frames, so it must bear being called repeatedly.
void GuestDialog::initUserData()
{
    m_head->setFrame(HeadPictures::getMyHeadSpriteFrame().get());
    m_trim->setTrimCell(Profile::getTrimId());
    m_name->setText(Profile::getPlayerName());
    // If the stored id belongs to no country, the cell stays as it is.
    if (auto* country = Catalogue::getCountryInfoByCountryId(Profile::getNationId()))
        m_country->initWithData(country);
    m_login->setVisible(!Profile::getFacebookLogin());
    m_loginReason->setVisible(!Profile::getFacebookLogin());
    m_logout->setVisible(Profile::getFacebookLogin());
}

// --- Avatar

void GuestDialog::createHeads()
{
    constexpr int columns = 3;
    constexpr float gap = 10;
    const auto heads = tableRows<HeadNameInfo>();
    if (heads.empty())
        return;
    const Size view = m_headsNode->size();
    const auto list = ScrollView::create(view);
    // Rounds up, so that a last row that is not full counts too: 7 heads in 3 columns give (7 + 2)
    // / 3 = 3 rows.
    const int rows = (int(heads.size()) + columns - 1) / columns;
    for (int i = 0; i < int(heads.size()); ++i) {
        const auto cell = HeadCell::createInstance(heads[std::size_t(i)]);
        if (!cell)
            return;
        const Size size = cell->size();
        // Spreads the columns from edge to edge: a view 320 wide with cells of 100 gives a step of
        // 110, so they stand at 0, 110 and 220.
        const float step = (view.width - size.width) / (columns - 1);
        cell->onSelect = [this](HeadCell* chosen) { chooseHead(chosen); };
        // Heights count from the bottom, so the row is turned round: with 3 rows, head 0 goes into
        // row 2, the topmost, and head 6 into row 0.
        cell->setPosition(
            step * float(i % columns), (size.height + gap) * float(rows - 1 - i / columns) + gap / 2);
        list->setContentSize({view.width, (size.height + gap) * float(rows)});
        list->addToContent(cell);
    }
    list->scrollToTop();
    m_headsNode->addChild(list);
    UIUtil::addScrollBar(list.get());
}

void GuestDialog::chooseHead(HeadCell* cell)
{
    m_head->setFrame(cell->getFileName());
    // Only the chosen head refuses clicks. There is none before the first choice, and the one
    // before must be freed again or it could not be chosen a second time.
    if (m_chosenHead)
        m_chosenHead->setClickEnable(true);
    m_chosenHead = cell;
    cell->setClickEnable(false);
    Profile::saveFBHeadUrl(""); // the picture of Facebook is no longer worn
    Profile::saveHead(cell->getFileName());
    // Posted after saving, so that whoever hears it already finds the new head in Profile.
    post(messages::updataImage, {});
}

// --- Name

void GuestDialog::createNameBox()
{
    constexpr int longestName = 16;
    const auto box = EditBox::create(m_nameNode->size());
    box->setPosition(m_nameNode->size().width / 2, m_nameNode->size().height / 2);
    box->setPlaceholder("Enter Name Here");
    box->setMaxLength(longestName);
    box->onEvent = [this](EditBox* edited, EditBox::Event event) {
        std::string name = edited->text();
        // Trimming changes name itself, so it is saved without outer spaces. A blank one is not
        // saved, and the stored name stays.
        if (event == EditBox::Event::Ended && !StringUtil::trim(name).empty())
            saveName(name);
    };
    m_nameNode->addChild(box);
    // A plain pointer is enough, as the box lives on as a child of m_nameNode.
    m_name = box.get();
}

void GuestDialog::saveName(const std::string& name)
{
    Profile::savePlayerName(name);
    Profile::saveFBName(name);
    AccountRequests::sendUserInfoData(true); // the server's old name would come back
}

// --- Country

void GuestDialog::createCountries()
{
    // This cell shows the present choice, and a click on it opens or closes the list. The country
    // passed along is ignored; it may be null if none was found.
    m_country->onSelect = [this](CountryInfo*) { onShowNationList(); };
    m_countries = Catalogue::getAllCountryInfo();
    MyTableView::create<CountryCell>(
        m_countriesNode, m_countries, [this](CountryCell* cell, CountryInfo* const& country) {
            cell->onSelect = [this](CountryInfo* chosen) { chooseCountry(chosen); };
            cell->initWithData(country);
        });
}

void GuestDialog::onShowNationList() { m_countriesNode->setVisible(!m_countriesNode->isVisible()); }

void GuestDialog::chooseCountry(CountryInfo* country)
{
    m_country->initWithData(country);
    m_countriesNode->setVisible(false);
    // Saved before the message goes out, so its receivers read the new country.
    Profile::saveNationId(country->getCountryId());
    post(messages::flushUserData, false);
}

// --- Frame, Facebook, and the way on

void GuestDialog::onChooseTrim()
{
    PlatformService::getInstance()->onEventOneByOne(events::framesOpened, {"trim", "2"});
    // The frames screen may outlive this dialog, so its callback holds only a weak pointer and
    // does nothing once the dialog is gone.
    screens::frames([this_ = WeakPtr<GuestDialog>(this)] {
        if (this_)
            this_->initUserData();
    });
}

void GuestDialog::onLoginWithFacebook()
{
    constexpr int profile = 1;
    // Set before the login starts, so that it is in place when the answer comes.
    UiService::getInstance()->setFbLoginType(profile);
    PlatformService::getInstance()->onEventOneByOne(events::facebookLogin, {"facebook", "1"});
    PlatformService::getInstance()->faceBookLogin();
    removeMyFromParent(true);
}

void GuestDialog::onLogoutWithFacebook()
{
    Profile::saveFacebookLogin(false);
    AccountRequests::sendUserInfoData(false);
    PlatformService::getInstance()->faceBookLogout();
    removeMyFromParent(true);
}

void GuestDialog::onContinue()
{
    UserDao::getInstance()->createGuest();
    // Both branches must have the same type, hence the cast that drops the result of
    // screens::home.
    m_isChangeScene ? void(screens::home()) : returnHome();
}

// Runs on the message of a Facebook login and opens the home screen whatever m_isChangeScene says,
// unlike onContinue.
void GuestDialog::enterHome()
{
    UserDao::getInstance()->createGuest();
    screens::home();
}
