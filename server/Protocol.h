#pragma once

#include "Fields.h"
#include "Record.h"

#include <optional>
#include <string>
#include <string_view>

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
