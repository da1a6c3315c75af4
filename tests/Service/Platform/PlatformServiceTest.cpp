/*
 * Checks the way between the game and its Java part in both directions. Calls out are recognised
 * by the lines that Java logs, and answers come in through calls on a Java class and end in the
 * callbacks of those who asked. After startJava payments are refused at once, after startPhoneJava
 * they stay open until an answer comes, and with neither the service has to answer by itself.
 * Tests that call from another thread let frames pass before they look for the result.
 */
#include "Service/Platform/PlatformService.h"

#include "GameTest.h"
#include "JavaPart.h"
#include "LibZelkor/Interface/SoundInterface.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/StatisticsService.h"
#include "base/Log.h"
#include "files/Files.h"
#include "java/JavaBridge.h"

#include <SDL.h>
#include <thread>

using testing::ElementsAre;
using testing::HasSubstr;
using enum CallBackStatus;

namespace {
// JNI's modified UTF-8 writes characters beyond U+FFFF differently from plain UTF-8, so a text
// with such characters shows a wrong conversion on the way.
const std::string text = emojiAndSixScripts;
constexpr const char* push = "com/zelkor/service/PushJniService";
} // namespace

class PlatformServiceTest : public GameTest {
protected:
    PlatformServiceTest()
    {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_InitSubSystem(SDL_INIT_VIDEO); // clipboard and events
        GMConfigData::setDataForKey("isShowLog", "1"); // the Java part tells its calls
        // "Java: toPay[3, 5]" is kept as the call "toPay[3, 5]", without its first six characters.
        // All lines, these included, are also joined in m_log without breaks, which is enough for
        // searching.
        setLogSink([this](std::string_view line) {
            if (line.starts_with("Java: "))
                m_calls.emplace_back(line.substr(6));
            m_log += line;
        });
    }
    // The sink holds a pointer to this object, so it has to go before the members it writes to.
    ~PlatformServiceTest() override { setLogSink({}); }

    // Empties the list as well, so the next look sees only newer calls.
    std::vector<std::string> takeCalls() { return std::exchange(m_calls, {}); }
    // All callbacks made here write to one list, so results shows the order of answers across
    // several requests.
    PlatformService::Done note()
    {
        return [this](CallBackStatus status) { results.push_back(status); };
    }
    PlatformService::Paid notePayment()
    {
        // Keeps the order number too; results and orders grow together.
        return [this](CallBackStatus status, int order) {
            results.push_back(status);
            orders.push_back(order);
        };
    }

    PlatformService& platform = *PlatformService::getInstance();
    std::vector<CallBackStatus> results;
    std::vector<int> orders;
    std::string m_log;

private:
    std::vector<std::string> m_calls;
};

TEST_F(PlatformServiceTest, EveryCallReachesJava)
{
    startJava();
    using P = PlatformService;
    // Each row pairs a call with the line that Java should log, the method's name and its
    // arguments in brackets. Some rows also check the value that comes back.
    const struct {
        std::function<void(P&)> call;
        std::string seen;
    } calls[] = {
        {[](P& p) { p.toPay(3, 5); }, "toPay[3, 5]"},
        {[](P& p) { p.toPay(3, text, {}); }, "toPay[3, " + text + "]"},
        {[](P& p) { p.toShare(1, text, "b", "c", {}); }, "share[1, " + text + ", b, c]"},
        {[](P& p) { p.shareToFriend("7", text, "c"); }, "shareToFriend[7, " + text + ", c]"},
        {[](P& p) { p.getShopInfo(); }, "queryInventory[]"},
        {[](P& p) { p.onLoadAd("cp_005"); }, "onLoadAd[cp_005]"},
        {[](P& p) { p.closeAD(Banner); }, "closeAD[1]"},
        {[](P& p) { EXPECT_FALSE(p.queryIsTodayVideoOver()); }, "checkAD[4]"},
        {[](P& p) { p.showNorvaneAdSdk(2); }, "showNorvaneAdSdk[2]"},
        {[](P& p) { p.faceBookLogin(); }, "login[1]"},
        {[](P& p) { p.faceBookLogout(); }, "logout[1]"},
        {[](P& p) { EXPECT_EQ(p.getFacebookId(), "null"); }, "getFacebookId[]"},
        {[](P& p) { p.onFbFriendIds(); }, "onFbFriendIds[]"},
        {[](P& p) { p.openGPLeaderboards(); }, "openGPLeaderboards[]"},
        {[](P& p) { p.submitScoreToGP(900, 2); }, "submitScoreToGP[900, 2]"},
        {[](P& p) { p.getRoomData(); }, "getRoomData[]"},
        {[](P& p) { p.applicationDidFinishLaunching(); }, "applicationDidFinishLaunching[]"},
        {[](P& p) { p.initAndroidData(); }, "initAndroidData[]"},
        {[](P& p) { EXPECT_EQ(p.getVersionCode(), 100); }, "getVersionCode[]"},
        {[](P& p) { EXPECT_EQ(p.getVersionName(), "1.0.0"); }, "getVersionName[]"},
        {[](P& p) { EXPECT_EQ(p.queryChannelId(), "GooglePlay"); }, "queryChannelId[]"},
        {[](P& p) { EXPECT_EQ(p.getMyDeviceId(), p.getUUID()); }, "getUUID[]"},
        {[](P& p) { EXPECT_EQ(p.getAndroidId().size(), 32u); }, "getAndroidId[]"},
        {[](P& p) { EXPECT_GE(p.getFirstInstallTime().size(), 13u); }, "getFirstInstallTime[]"},
        {[](P& p) { EXPECT_GE(p.getLastUpdateTime().size(), 13u); }, "getLastUpdateTime[]"},
        {[](P& p) { EXPECT_GE(p.getLocalLanguage(), 1); }, "getLocalLanguage[]"},
        {[](P& p) { p.getGameLanguage(6); }, "getGameLanguage[6]"},
        {[](P& p) { p.getNation(); }, "getLocalCountry[]"},
        {[](P& p) { EXPECT_EQ(p.queryDeviceToken(), "1"); }, "queryDeviceToken[]"},
        {[](P& p) { EXPECT_EQ(p.queryPushData(), ""); }, "queryPushData[]"},
        {[](P& p) { EXPECT_EQ(p.wakeReward(), 0); }, "wakeReward[]"},
        {[](P& p) { EXPECT_EQ(p.getFirebaseRemoteConfig("a"), 0); }, "getFirebaseRemoteConfig[a]"},
        {[](P& p) { p.phoneVibration(); }, "phoneVibration[]"},
        {[](P& p) { p.copyToClipboardManager(text); }, "copyToClipboardManager[" + text + "]"},
        {[](P& p) { p.httpUrl("https://a.example"); }, "httpUrl[https://a.example]"},
        {[](P& p) { p.openOtherUrl("https://b.example"); }, "openOtherUrl[https://b.example]"},
        {[](P& p) { p.launchMarket(); }, "launchMarket[]"},
        {[](P& p) { p.launchFacebookEvaluate(); }, "launchFacebookEvaluate[]"},
        {[](P& p) { p.moreGame(); }, "moreGame[]"},
        {[](P& p) { p.bbs(); }, "bbs[]"},
        {[](P& p) {
             // Two parameters are given; the places left over reach Java empty, hence the commas
             // after y.
             p.onEventOneByOne(1050, {"x", "y"});
         },
            "onEventNew[1050, x,y,,,,,,,,]"},
        {[](P& p) { p.videoGotoCallback(RewardedVideo, "sp_002"); },
            "onEventNew[2021, vedio,sp_002,,,,,,,,]"},
        {[](P& p) { p.onEventNum(6301, 9, {text}); }, "onEventNewValue[6301, 9, " + text + ",,,]"},
        {[](P& p) { p.onEventLevel(100, "11104"); }, "onEventLevel[100, 11104]"},
        {[](P& p) { p.onEventPlayerLevel(4); }, "setMUPlayerLevel[4]"},
        {[](P& p) { p.onEventCross(2.5f, 7); }, "onEvent[2, 7, 0]"},
        {[](P& p) { p.onEventDiamondByBuy(1.5f, 7); }, "onEvent[1.5, 7, 1]"},
        {[](P& p) { p.onEventDiamondByOther(500, 7); }, "onEvent[500.0, 7, 2]"},
        {[](P& p) { p.onEventDiamondByCost(500, 7); }, "onEvent[500.0, 7, 3]"},
        {[](P& p) { p.onEventRMBCost(0.99f); }, "onEvent[0.99, 0, 4]"},
        {[](P& p) { p.onPageStart("MainLayer"); }, "onPageStart[MainLayer]"},
        {[](P& p) { p.onPageEnd("MainLayer"); }, "onPageEnd[MainLayer]"},
        {[](P& p) { p.exitGame(0); }, "exitGame[]"},
    };
    for (const auto& [call, seen] : calls) {
        call(platform);
        auto made = takeCalls();
        // Contains, not equality, since one call may lead to further ones. The list was emptied
        // after the row before, so an earlier call cannot satisfy this one.
        EXPECT_THAT(made, testing::Contains(seen));
    }
    // Looks at the log of all rows together: no method may have been missing on the Java side.
    EXPECT_THAT(m_log, testing::Not(HasSubstr("jni:no method")));
    // SDL hands over the text, and the caller has to release it with SDL_free.
    const std::unique_ptr<char, void (*)(void*)> copied(SDL_GetClipboardText(), SDL_free);
    EXPECT_EQ(copied.get(), text);
    EXPECT_THAT(m_log, HasSubstr("A browser would open https://b.example"));
    // Leaving the game puts a quit event in the queue instead of ending the process, so the test
    // can go on.
    EXPECT_TRUE(SDL_HasEvent(SDL_QUIT));
}

TEST_F(PlatformServiceTest, ADesktopRefusesAtOnceWhatItCannotDo)
{
    startJava();
    // Both ways of paying must answer before the call returns: no frame passes before the results
    // are read.
    platform.toPay(3, notePayment());
    platform.toPay(3, "1704067200000", notePayment());
    EXPECT_THAT(results, ElementsAre(Failure, Failure));
    // Sharing succeeds here by way of the clipboard, which receives the second and third text
    // joined by a blank.
    platform.toShare(1, "a", "b", "https://c.example", note());
    EXPECT_EQ(results.back(), Success);
    const std::unique_ptr<char, void (*)(void*)> copied(SDL_GetClipboardText(), SDL_free);
    EXPECT_STREQ(copied.get(), "b https://c.example");
}

TEST_F(PlatformServiceTest, EveryoneHearsOnceHowItEnded)
{
    startPhoneJava();
    platform.toPay(2, notePayment());
    // This is the payment that the cancellation below ends. Its callback opens payment 4 while the
    // answer is still being handed out, so the list of open payments changes in the middle of
    // that.
    platform.toPay(3, [this](CallBackStatus status, int) {
        results.push_back(status);
        platform.toPay(4, notePayment()); // bought from within the answer
    });
    platform.toShare(1, "a", "b", "c", note());
    // Nothing may be answered yet: two payments and a share are open.
    EXPECT_THAT(results, ElementsAre());
    EXPECT_TRUE(java::callVoid(push, "payCancel")); // the last one
    // The first success goes to payment 4, the newest one. The second carries the same order
    // number 1042 and must be dropped, otherwise it would end payment 2, which nobody has paid.
    for (int times = 0; times < 2; ++times)
        EXPECT_TRUE(java::callVoid(push, "paySuccess", {"1042"}));
    EXPECT_THAT(results, ElementsAre(Cancelled, Success));
    EXPECT_TRUE(platform.isPaymentOpen(2));
    // The first payFail ends payment 2 and the first share message ends the share. The second of
    // each pair finds nobody waiting, so just two results are added.
    for (const char* message : {"payFail", "payFail", "shareSuccess", "shareFail"})
        EXPECT_TRUE(java::callVoid(push, message)) << message;
    EXPECT_THAT(results, ElementsAre(Cancelled, Success, Failure, Success));
}

TEST_F(PlatformServiceTest, MessagesFromOtherThreadsWaitForTheNextFrame)
{
    startPhoneJava();
    platform.toPay(3, notePayment());
    // The thread has ended before the next check, so an empty list shows that the callback did not
    // run on it. Only the frames afterwards deliver the answer.
    std::thread([] { EXPECT_TRUE(java::callVoid(push, "paySuccess", {"1042"})); }).join();
    EXPECT_THAT(results, ElementsAre());
    frames();
    EXPECT_THAT(results, ElementsAre(Success));
    // The order number leaves Java as text and arrives as a number.
    EXPECT_THAT(orders, ElementsAre(1042));

    // Everything before the bar is the mark, so it has to come through with its sign, blank and
    // scripts whole.
    const auto price = "₹ " + text + "|990000;";
    std::thread([&] { EXPECT_TRUE(java::callVoid(push, "sendSkuDetails", {price})); }).join();
    frames();
    EXPECT_EQ(UserDao::getInstance()->getAllShopInfo().at(0)->getMark(), "₹ " + text);
    // A question cannot wait for a frame: the thread is joined before one passes, so the answer
    // has to come at once.
    std::thread([] { EXPECT_EQ(java::callText(push, "getPropertyByKey", {"VersionCode"}), "100"); }).join();
}

TEST_F(PlatformServiceTest, EveryMessageArrivesWithAndWithoutAText)
{
    startJava();
    // Each row is a message with arguments of the types that its Java method takes. The loop asks
    // only that the call goes through; the effects of a few are checked further down.
    const struct {
        const char* name;
        std::vector<java::Argument> arguments;
    } messages[] = {{"initServiceEnd", {}}, {"toRequestData", {text}}, {"playVideoEnd", {}},
        {"onConfigurationChanged", {}}, {"appActivityOnCreate", {}}, {"handoverCharging", {}},
        {"enterForeground", {}}, {"sendFacebookUserData", {text}}, {"sendFacebookId", {text}},
        {"sendFbFriendsData", {text}}, {"longin", {text}}, {"loginSuccess", {1}}, {"loginFail", {1}},
        {"playAds", {1}}, {"onVideoAdReward", {1, 4, text}}, {"checkOrderDetail", {1, text}},
        {"sendPushData", {text}}, {"requestPermissionsResult", {1000}}, {"onReward", {1}},
        {"httpResponseMsg", {text}}, {"pushDataByType", {2, text}}, {"resumeSound", {}},
        {"sendLocalLanguage", {6}}, {"sendLocalCountry", {text}}, {"sendDeviceToken", {text}},
        {"updateDizivad", {text, text}}};
    for (const auto& [name, arguments] : messages)
        EXPECT_TRUE(java::callVoid(push, name, arguments)) << name;
    const auto sounds = makeRef<SoundInterface>();
    // Set before Java is called, because setSound acts on this delegate and the mute flags are
    // read from it.
    SoundInterface::setDelegate(sounds);
    for (const char* name : {"sendNulls", "setSound"})
        EXPECT_TRUE(java::callVoid("com/zelkor/service/Samples", name));
    EXPECT_TRUE(sounds->getMute() && sounds->getEffectMute());
    EXPECT_EQ(java::callText(push, "getUMengVersion"), "");
    // The text must turn up in the log unchanged after its way through Java.
    EXPECT_THAT(m_log, HasSubstr("data=" + text));
    EXPECT_THAT(m_log, HasSubstr("languageType = 6"));
    // Messages from Java make the game call Java in turn. Other calls may be among them, so these
    // two need only be included.
    EXPECT_THAT(takeCalls(),
        testing::IsSupersetOf({"applicationDidFinishLaunching[]", "onEventNew[2410, facebook,0,,,,,,,,]"}));
}

TEST_F(PlatformServiceTest, WhatIsMissingHasItsOwnAnswers)
{
    // Runs once with no Java at all and once after startPhoneJava; both must give the same
    // answers.
    const auto expectAnswers = [this] {
        EXPECT_EQ(platform.getVersionCode(), -1);
        EXPECT_EQ(platform.getVersionName(), "1.0.0");
        EXPECT_EQ(platform.queryChannelId(), "GooglePlay");
        EXPECT_EQ(platform.getLocalLanguage(), -1);
        const std::string id = platform.getUUID();
        EXPECT_FALSE(id.empty()) << "all such players would share one account";
        // The id is kept in a file, and the comparison holds in both rounds, so a later question
        // gets what was stored.
        EXPECT_EQ(id, files::readText(writableFolder() + "device-id.txt"));
        EXPECT_EQ(platform.getMyDeviceId(), "");
        EXPECT_EQ(platform.queryDeviceToken(), "1");
        EXPECT_EQ(platform.getFirebaseRemoteConfig("a"), 0);
        EXPECT_FALSE(platform.queryIsTodayVideoOver());
        platform.exitGame(0);
        EXPECT_TRUE(SDL_HasEvent(SDL_QUIT));
        // Without this the quit event of the first round would satisfy the check in the second.
        SDL_FlushEvent(SDL_QUIT);
    };
    expectAnswers();
    platform.toPay(3, notePayment());
    platform.toShare(1, "a", "b", "c", note());
    // With no Java there is nobody to wait for, so both callers hear of the failure at once, the
    // share included.
    EXPECT_THAT(results, ElementsAre(Failure, Failure));
    startPhoneJava();
    expectAnswers();
}

TEST_F(PlatformServiceTest, APageIsReportedOncePerChange)
{
    startJava();
    auto* statistics = StatisticsService::getInstance();
    // Shown comes twice but must be reported once. The name that Java gets is built from the page,
    // the mode, the game and the fourth argument: X_4_1_0.
    for (auto type : {PageType::Shown, PageType::Shown, PageType::Hidden})
        statistics->statisticsOther("X", FriendsRoom, Ludo, 0, type);
    statistics->onEvent(9201, "main", "1");
    auto calls = takeCalls();
    // The comparison below demands the exact list, so calls made for another purpose have to be
    // taken out first.
    std::erase(calls, "getUUID[]"); // for the server
    EXPECT_THAT(
        calls, ElementsAre("onPageStart[X_4_1_0]", "onPageEnd[X_4_1_0]", "onEventNew[9201, main,1,,,,,,,,]"));
}

TEST_F(PlatformServiceTest, AdvertisementsFollowSwitchesAndPurchases)
{
    startPhoneJava();
    // Where the Java part takes it, the player waits; a closed placement fails at once.
    platform.playAD(RewardedVideo, "sp_001", note());
    EXPECT_THAT(results, ElementsAre(Failure));
    results.clear();
    auto opened = ArrayBaseNet<NetData>::createInstance();
    // Switches come as a list of ids and values. This one opens the placement that was refused
    // above.
    opened->deSerialize(R"({"value":[{"id":1,"value":1}]})");
    PlayerService::getInstance()->updataSwitchData(opened);
    platform.playAD(RewardedVideo, "sp_001", note());
    // While the first request is open, a second one for the same placement is dropped without a
    // word: its callback must not even hear of a failure.
    platform.playAD(RewardedVideo, "sp_001", [](CallBackStatus) { ADD_FAILURE() << "somebody waits"; });
    EXPECT_THAT(results, ElementsAre());
    // The first reward ends the wait. The second finds nobody, so one Success remains and the
    // player isn't rewarded twice.
    for (int times = 0; times < 2; ++times)
        EXPECT_TRUE(java::callVoid(push, "onVideoAdReward", {1, 4, "sp_001"}));
    EXPECT_THAT(results, ElementsAre(Success));
}
