#pragma once

#include "Protocol.h"

#include <deque>

// The last answers to what must not happen twice. A device asks again under the same running number when the
// answer was lost, and gets it once more.
class GivenAnswers {
public:
    // A program that has started anew may give the numbers of its last run once more.
    void login(const Request&);
    const std::string* find(const Request&); // the message as it was sent; none for something new
    void keep(const Request&, std::string message);

private:
    struct Answer {
        int command, number;
        std::string message;
    };
    std::deque<Answer> answers; // oldest first
    int lastNumber = 0;
};
