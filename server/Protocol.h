#pragma once

#include "Fields.h"
#include "Record.h"

#include <optional>
#include <string>
#include <string_view>

// What the server also says unasked, to one device or to a whole table. Most are requests, too: the tables in
// the ...Commands.cpp tell who answers those.
namespace messages {
enum : int {
    account = 1000,
    serverChange = 1029,
    buddyAsks = 1033,
    buddyAccepts = 1034,
    buddyParts = 1035,
    openedElsewhere = 1045,
    member = 2001,
    start = 2003,
    nobodyCame = 2004,
    turn = 2005,
    dice = 2006,
    pawnMoves = 2007,
    choosePawn = 2010,
    timedOut = 2013,
    playerGone = 2014,
    autoPlay = 2018,
    matchState = 2019,
    invitation = 2020,
    membersLeft = 2021,
    friendsGame = 2022,
    board = 2023,
    gift = 3000,
    line = 3001,
    buddyChat = 3005,
};
}

// What a client asks for.
struct Request {
    int command = 0;
    std::string timestamp; // comes back with the answer
    rapidjson::Document body;

    int number() const; // the timestamp: each request of a device's program has a higher one; 0 without
    Fields data() const;
};

// Nothing when the frame is no request: whoever sent it gets no answer.
std::optional<Request> readRequest(std::string_view frame);

// An answer carries the request's timestamp, a push none.
std::string writeMessage(
    int command, int code, const std::optional<Record>& data, std::string_view timestamp = "");

// The coding of both directions: compressed, in Base64, scrambled. Unpacking a broken text gives nothing.
std::string pack(std::string_view text);
std::optional<std::string> unpack(std::string_view packed);
