#pragma once

#include "LibZelkor/Net/CallBackStatus.h"
#include "Service/Platform/JniService.h"

#include <functional>
#include <set>
#include <thread>
#include <vector>

enum EM_AD_TYPE { Banner = 1, Interstitial = 3, RewardedVideo = 4 };

// The one way from the game to the app's Java part and back: remembers who waits for a purchase, a share or a
// video, decides which advertisements are shown, and turns the Java part's messages into calls.
class PlatformService : public JniService {
public:
    using Done = std::function<void(CallBackStatus)>;
    using Paid = std::function<void(CallBackStatus, int order)>; // the store's number of what was paid, or 0

    static PlatformService* getInstance();
    // The Java part's messages are for it; none before the launch has created it. Callable from any thread.
    static PlatformService* listener();
    bool isOnItsThread() const { return std::this_thread::get_id() == m_thread; }

    // --- Purchases, sharing, videos. `done` may be called before these return.
    void toPay(int payId, int value); // nobody hears the result
    void toPay(int payId, Paid done);
    void toPay(int payId, const std::string& orderId, Paid done);
    bool isPaymentOpen(int payId) const; // the store has not answered it, even if nobody waits any more
    bool isPaymentOpen() const { return !m_payments.empty(); } // some one
    void toShare(
        int type, const std::string& title, const std::string& text, const std::string& url, Done done);
    // While a video is awaited, a further `done` is dropped.
    void playAD(EM_AD_TYPE type, const std::string& placement, Done done = {}, bool allowGuarded = false);
    void closeAD(EM_AD_TYPE type) { JniService::closeAD(type); }

    void faceBookLogin() { login(FacebookAccount); }
    void faceBookLogout() { logout(FacebookAccount); }
    void exitGame(int code);

    // --- Messages of the Java part
    void appActivityOnCreate() { applicationDidFinishLaunching(); }
    void payEnded(CallBackStatus status, int order = 0);
    bool takeOrder(int order); // false: it was taken before; the store may tell of it twice, and in two ways
    void shareEnded(CallBackStatus status);
    void onVideoAdReward(int status, int adType, const std::string& placement);
    void videoGotoCallback(EM_AD_TYPE type, const std::string& placement); // the player has followed it
    void playAds(int kind);
    void loginSuccess(int type);
    void onReward(int type);
    void requestPermissionsResult(int code);
    void javaPushDataByType(int type, const std::string& data);

private:
    PlatformService();
    bool isAdAllowed(EM_AD_TYPE type, const std::string& placement, bool allowGuarded) const;
    void videoSeen();
    void adFailed(EM_AD_TYPE type);
    void adClosed(EM_AD_TYPE type); // by the player, before its end

    const std::thread::id m_thread = std::this_thread::get_id();
    struct Payment {
        int payId;
        Paid done;
    };
    std::vector<Payment> m_payments; // not answered yet, the last one at the end
    std::vector<Payment> m_refused; // the last one at the end
    std::set<int> m_orders; // that the store has told of
    Done m_shareCallback;
    Done m_videoCallback;
    EM_AD_TYPE m_adType = RewardedVideo; // of the last request
};
