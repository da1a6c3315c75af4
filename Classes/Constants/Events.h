#pragma once

// The numbers under which the analytics know what players do.
namespace events {
enum Number {
    shopItem = 1009, // and the item's number: bought
    channelStoreOpened = 1050,
    videoAskedFor = 2001, // for coins
    videoRewarded = 2011,
    bannerSeen = 2100,
    fullScreenAdSeen = 2200,
    facebookLogin = 2400,
    gameShared = 2401, // also an invitation
    facebookPageOpened = 2402,
    facebookLoggedIn = 2410, // and for which screen
    shareOffered = 2411,
    storePageOpened = 2500,
    dailyCoins = 2700,
    guidedGame = 4002,
    guidedGameOpened = 4444,
    buddyAsked = 6100,
    buddyRemovedAtTable = 6101,
    saidAtTable = 6102, // 1 a phrase, 2 own words
    giftSent = 6103,
    playerMuted = 6104,
    autoPlay = 6105,
    mailClaimed = 6301,
    mailDeleted = 6302,
    buddyAnswered = 6500, // 1 accepted, 2 refused
    buddyDeleted = 6501,
    buddyInvited = 6502,
    musicOn = 9000,
    musicOff = 9001,
    effectsOn = 9002,
    effectsOff = 9003,
    rulesOpened = 9004,
    backKey = 9006,
    languageChosen = 9007,
    settingFlipped = 9008,
    storeLogin = 9009,
    framesOpened = 9100,
    homeDrawerFolded = 9101,
    pageOpened = 9201,
    christmasOpened = 9300,
    festivalOpened = 9303,
    festivalSeen = 9402,
    festivalGamePlayed = 9411,
    started = 9998,
    homeSeen = 9999,
    purchaseDone = 11010,
    giftSeen = 11111,
    gameSaved = 14111,
    gameNotSaved = 14112,
    savedGamesOpened = 14113,
    savedGameLoaded = 14114,
    savedGameDeleted = 14115,
    localPlayers = 14116, // and their number: places on one device
    friendsRoom = 50001, // how it was entered
    friendsRoomOpened = 50101,
    friendsRoomInvites = 50102,
    friendsRoomShared = 50103,
    friendsRoomStarted = 50104,
    roomLink = 50201, // 1 opened, 2 let in, 3 refused
    matchSearched = 50301, // 1 begun, 2 given up
    matchFound = 50302,
    matchTooDear = 50304,
    lostGame = 50401, // 1 found, 2 entered again, 3 no line
};
} // namespace events
