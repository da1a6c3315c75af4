// Two friends at the festival, on their devices: from its button to a game, from the game to the draw, and
// what the days after bring.
#include "DevicesTest.h"

#include <fstream>

class FestivalDevicesTest : public DevicesTest {
protected:
    void letPass(double days, const std::string& what) // and tells a script of it
    {
        // The date moves before the file appears, so a script that was waiting for it goes on in
        // the new time.
        calendarAhead += days * day;
        std::ofstream(folder / what) << "now";
    }
};

TEST_F(FestivalDevicesTest, AGameBringsATicketAndTheNextDayShowsItsPrize)
{
    const std::string evening = "--day '2026-10-05 19:30'";
    // Noon plus 7.5 hours is 19:30, the same evening that the devices get as their option.
    calendarAhead = 7.5 * 3600;
    const std::string festival = "tap millionPrizeControl\nuntil view LudoFestivalDialog\nwait 1\n",
                      match = "until view GameLayer 60\nplay until WinAndLoseDialog\nwait 2\n"
                              "tap onlyHomeControl\nuntil view MainLayer 30\nwait 5\n";
    // The first device waits for its friend, opens a room and leaves the code in a file. It starts
    // the game once the friend has answered from inside the room, then stays until the draw. Its
    // second run taps nothing: the festival has to open by itself.
    join(await("ready") + festival
            + "expect text ticketNumTextLabel 0\ntap goToControl\ntap createRoomControl\n"
              "until view FriendsRoomDialog\nnote roomCodeLabel ../room\n"
            + await("there") + "tap startGameControl\n" + match + festival
            + "expect text ticketNumTextLabel 1\nuntil shown firstPlayerNameLabel 3000\nwait 1\n"
              "note myPrizeText2Label ../won\n"
            + await("tomorrow"),
        evening,
        "until view LudoFestivalDialog 60\nuntil shown myTotalPrizeTextLabel\n"
        "note myTotalPrizeTextLabel ../shown\n");
    // The friend's first run ends only in December, so its second run starts with the Christmas
    // button in place of the festival's.
    join(tell("ready") + await("room")
            + "tap playWithFriendsControl\ntap joinRoomMenuControl\ntype joinCodeEnterNode <../room\n"
              "tap customJoinRoomControl\nuntil view FriendsRoomDialog 60\nnote roomCodeLabel ../there\n"
            + match + "expect shown millionPrizeControl\nexpect hidden xmasTasksControl\n"
            + await("december"),
        evening,
        "until shown xmasTasksControl 60\nwait 5\nexpect hidden millionPrizeControl\n"
        "expect hidden LudoFestivalDialog\n");
    const std::string won = playUntil("won");
    letPass(0.5, "tomorrow");
    EXPECT_EQ(playUntil("shown"), won) << "opens by itself";
    // Half a day and 60 days after the evening of October 5 it is the morning of December 5.
    letPass(60, "december");
    play();
}
