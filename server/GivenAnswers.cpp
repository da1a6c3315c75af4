/*
 * Remembers answers by command and running number, so that a repeated request finds the message
 * already sent for it.
 */
#include "GivenAnswers.h"

#include <algorithm>

void GivenAnswers::login(const Request& request)
{
    // A number no higher than the last one seen means the device counts anew; kept answers would
    // then match its new requests by mistake.
    if (request.number() <= lastNumber)
        answers.clear();
    lastNumber = request.number();
}

const std::string* GivenAnswers::find(const Request& request)
{
    const int number = request.number();
    lastNumber = std::max(lastNumber, number);
    const auto given = std::ranges::find_if(answers,
        [&](const Answer& answer) { return answer.number == number && answer.command == request.command; });
    return given == answers.end() ? nullptr : &given->message;
}

void GivenAnswers::keep(const Request& request, std::string message)
{
    constexpr size_t most = 100;
    if (request.number() <= 0)
        return; // it could be anything
    answers.push_back({request.command, request.number(), std::move(message)});
    if (answers.size() > most)
        answers.pop_front();
}
