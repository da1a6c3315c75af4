#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Message.h"
#include "stage/Node.h"

#include <string>
#include <string_view>

// Waits that cover the screen, each at most once.
enum LoadingTag {
    GeneralLoading = 11011,
    RoomLinkLoading = 11012,
    StatisticsLoading = 11013,
    RejoinLoading = 11014,
    FestivalLoading = 11015,
};
inline constexpr float longestWayToRoom = 10; // seconds, under `RoomLinkLoading`: four answers on a slow line

enum class EM_DIALOG_CLOSE_TYPE { Plain = 0, OfferVideo = 1 };

// What the player is told in passing: toasts, the overlay while something loads, a new level.
class Notices {
public:
    static void showCommonDialog(
        const std::string& text, float seconds, EM_DIALOG_CLOSE_TYPE type = EM_DIALOG_CLOSE_TYPE::Plain);
    static void addMassageQueue(const std::string& text, bool showNow);
    static void showMassageWithQueue(); // the oldest waiting one, on the next frame
    static void tellLineLost();
    static bool checkOnline(); // false tells the player that the line is lost
    static bool checkInternet(); // false tells the player that there is no internet

    // Goes by itself after some seconds.
    static void showLoading(bool show, const std::string& text = {}, int tag = GeneralLoading);
    // The same from a screen's request until its answer is posted, which the screen hears once.
    template <class Payload, class Screen, class Handler>
    static void showLoadingUntil(
        const Message<Payload>& message, Screen* screen, Handler onAnswer, int tag = GeneralLoading)
    {
        loadUntil(message, screen, observer<Payload>(screen, std::move(onAnswer)), tag);
    }

    static void showLevelUpDialog(int level, int type); // in a moment, but during no game
    static bool isLevelUpDue(); // or open

private:
    static void loadUntil(std::string_view message, Node* screen, Observer onAnswer, int tag);
};
