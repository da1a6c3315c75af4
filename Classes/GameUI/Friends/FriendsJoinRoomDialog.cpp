/*
 * Offers two codes side by side: the one saved in the profile and one typed into the box. Each has
 * its own join button, while sharing is common to both.
 */
#include "GameUI/Friends/FriendsJoinRoomDialog.h"

#include "GameUI/Main/ShareGame.h"
#include "Service/Game/Profile.h"
#include "text/Label.h"

void FriendsJoinRoomDialog::bind(LayoutBinder& layout)
{
    layout.member("savedRoomNode", m_savedRoom);
    layout.member("savedRoomCodeLabel", m_savedCodeLabel);
    layout.member("joinCodeEnterNode", m_codePlace);
    layout.member("customJoinRoomControl", m_joinButton);
    layout.click("onCustomJoinRoom", &FriendsJoinRoomDialog::onCustomJoinRoom);
    layout.click("onJoinRoom", &FriendsJoinRoomDialog::onJoinRoom);
    layout.click("onShareRoom", &FriendsJoinRoomDialog::onShareRoom);
}

void FriendsJoinRoomDialog::onCreated(EM_GAME_TYPE gameType, screens::Then onBack)
{
    open(gameType, std::move(onBack));
    m_savedCode = Profile::getRoomCode();
    m_savedCodeLabel->setText(m_savedCode);
    // With no saved code its whole part is hidden, so `onJoinRoom` is not offered with an empty
    // string.
    m_savedRoom->setVisible(!m_savedCode.empty());
    m_joinButton->setVisible(false);
    // The box reports changes here, and the button follows them: it goes again when the code is
    // emptied.
    m_codeBox.create(m_codePlace, [this] { m_joinButton->setVisible(!m_codeBox.code().empty()); });
}

void FriendsJoinRoomDialog::onShareRoom()
{
    // A typed code takes precedence over the saved one.
    const std::string typed = m_codeBox.code();
    shareRoomCode(typed.empty() ? m_savedCode : typed);
}
