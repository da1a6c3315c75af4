#pragma once

#include "Data/Texts.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/Challenges.h"
#include "Service/Game/CheckInDays.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/Languages.h"
#include "Service/Game/NodeEffects.h"
#include "Service/Game/Notices.h"
#include "Service/Game/RedDots.h"
#include "Service/Game/WordFilter.h"
#include "Service/Platform/Channel.h"

// All that screens ask for by name. Each part can be used alone; what remains here lasts between screens.
class UiService : public Ref,
                  public Texts,
                  public Languages,
                  public Notices,
                  public Dialogs,
                  public Buddies,
                  public Challenges,
                  public RedDots,
                  public Channel,
                  public NodeEffects,
                  public WordFilter {
public:
    static UiService* getInstance();
    void initServiceEnd(); // the last step of the start

    bool isStartFestival() const;
    void toAutoGame(bool on);

    bool getIsExitGame() const { return m_isExitGame; } // the player has just left a running game
    void setIsExitGame(bool isExit) { m_isExitGame = isExit; }
    bool getIsSpining() const { return m_isSpining; }
    void setIsSpining(bool spining) { m_isSpining = spining; }
    int getPrizeVideoTimes() const { return m_prizeVideoTimes; }
    void setPrizeVideoTimes(int times) { m_prizeVideoTimes = times; }
    bool getIsBeInvited() const { return m_isBeInvited; } // on the way into a buddy's room
    void setIsBeInvited(bool invited) { m_isBeInvited = invited; }
    bool getIsShareInvited() const { return m_isShareInvited; } // on the way into a shared link's room
    void setIsShareInvited(bool invited) { m_isShareInvited = invited; }
    bool getIsClickCheck() const { return CheckInDays::isClicked; } // the player asked for the check-in
    void setIsClickCheck(bool click) { CheckInDays::isClicked = click; }
    int getFbLoginType() const { return m_fbLoginType; } // which screen started the waiting Facebook login
    void setFbLoginType(int type) { m_fbLoginType = type; }
    int getSnakeMapIdx() const { return m_snakeMapIdx; }
    void setSnakeMapIdx(int index) { m_snakeMapIdx = index; }

private:
    UiService();
    void changeUrlSuccess(); // the server has confirmed a switch

    int m_prizeVideoTimes = 0;
    int m_snakeMapIdx = 0;
    int m_fbLoginType = 0;
    bool m_isExitGame = false;
    bool m_isSpining = false;
    bool m_isBeInvited = false;
    bool m_isShareInvited = false;
};
