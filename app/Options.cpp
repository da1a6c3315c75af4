/*
 * Turns the words of the command line into an Options value. parse() goes through them once: flags
 * and links are settled on the spot, and other words are looked up in the table of setters, which
 * use the following word as value. number(), split() and readDay() throw with the bare text, and
 * parse() puts the option's name to it.
 */
#include "Options.h"

#include <charconv>
#include <ctime>
#include <functional>
#include <iomanip>
#include <sstream>
#include <stdexcept>

// Written by hand: a new entry or another range in setters() has to be put here as well.
const char* Options::usage = R"(Rollmarch: Ludo and Snakes & Ladders.
  LINK                enters the friends' room to which it invites
  --headless          without a window or sound
  --size WxH          pixels of the picture, else 720x1280; a window takes the height of the desktop
  --home DIR          folder for what the player keeps
  --language 1..6     English, Indonesian, Marathi, Hindi, Gujarati, Tamil; a new player is asked
  --seed N            the same dice every time
  --speed N           time runs N times as fast
  --day YYYY-MM-DD    the calendar begins on that day, the server's too; "YYYY-MM-DD HH:MM" also says when
  --config KEY=VALUE  another value for this run than the package's configuration has;
                      SocketURL names a game server, an empty one plays without
  --script FILE       plays what the file says, one command a line
  --help              this text
)";

namespace {

// The whole text must be the number: "12x" leaves a rest and is refused, and so is "". The range
// is tested with a negation so that a float that reads as NaN fails too.
template <class Number> Number number(const std::string& text, Number least, Number most)
{
    Number value{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size() || !(value >= least && value <= most))
        throw std::invalid_argument(text);
    return value;
}

// "720x1280", "isDebugGuide=1"
std::pair<std::string, std::string> split(const std::string& text, char at)
{
    // The first separator counts: "KEY=a=b" gives "KEY" and "a=b". The second half may be empty,
    // the first may not.
    auto middle = text.find(at);
    if (middle == text.npos || middle == 0)
        throw std::invalid_argument(text);
    return {text.substr(0, middle), text.substr(middle + 1)};
}

// At the present time of day, unless it says another one.
Day readDay(const std::string& text)
{
    const std::time_t now = std::time(nullptr);
    // Starts as the present local time; get_time overwrites just the fields it reads, so a bare
    // date keeps the hour and minute of now.
    std::tm date{};
    localtime_r(&now, &date);
    std::istringstream in(text);
    in >> std::get_time(&date, "%Y-%m-%d");
    // After a bare date the stream is at its end, and reading on would turn a good date into a
    // failure.
    if (in && !in.eof())
        in >> std::get_time(&date, " %H:%M");
    if (!in)
        throw std::invalid_argument(text);
    // Lets mktime find out whether summer time holds on that date, instead of keeping what holds
    // today.
    date.tm_isdst = -1;
    // mktime moves a day that doesn't exist into the next month: "2025-02-30" becomes 2 March, and
    // 2 is not 30.
    const int day = date.tm_mday;
    const std::time_t time = std::mktime(&date);
    if (date.tm_mday != day) // the month is shorter
        throw std::invalid_argument(text);
    // A distance and not a moment, so the clock can run on from there. The same time tomorrow
    // gives 86400, if summer time doesn't change in between; a past day gives a negative number.
    return {text, time - now};
}

using Setter = std::function<void(Options&, const std::string& value)>;

const std::map<std::string, Setter>& setters()
{
    static const std::map<std::string, Setter> table{
        {"--size",
            [](Options& options, const std::string& value) {
                auto [width, height] = split(value, 'x');
                options.size = engine::Size{float(number(width, 16, 8192)), float(number(height, 16, 8192))};
            }},
        {"--home", [](Options& options, const std::string& value) { options.home = value; }},
        {"--language",
            [](Options& options, const std::string& value) { options.language = number(value, 1, 6); }},
        {"--seed",
            [](Options& options, const std::string& value) {
                // The type is named because 0 and UINT64_MAX have different ones, from which the
                // template could not choose.
                options.seed = number<std::uint64_t>(value, 0, UINT64_MAX);
            }},
        {"--speed",
            [](Options& options, const std::string& value) { options.speed = number(value, 0.01f, 1000.f); }},
        {"--day", [](Options& options, const std::string& value) { options.day = readDay(value); }},
        {"--config",
            [](Options& options, const std::string& value) {
                // A key given twice keeps its last value.
                options.config.insert_or_assign(split(value, '=').first, split(value, '=').second);
            }},
        {"--script", [](Options& options, const std::string& value) { options.script = value; }},
    };
    return table;
}

} // namespace

Options Options::parse(const std::vector<std::string>& arguments)
{
    Options options;
    for (auto argument = arguments.begin(); argument != arguments.end(); ++argument) {
        if (*argument == "--headless")
            options.headless = true;
        else if (*argument == "--help")
            options.help = true;
        else if (argument->find("://") != argument->npos)
            options.config.insert_or_assign("invitation", *argument);
        else if (auto setter = setters().find(*argument); setter == setters().end())
            throw std::invalid_argument("unknown option " + *argument + "; --help lists them all");
        else if (argument + 1 == arguments.end())
            throw std::invalid_argument(*argument + " needs a value");
        else
            try {
                setter->second(options, argument[1]);
                // Moves on only after the setter succeeded: when it throws, argument still points
                // at the option, as the message below needs.
                ++argument;
            } catch (const std::invalid_argument&) {
                throw std::invalid_argument(*argument + ": wrong value \"" + argument[1] + "\"");
            }
    }
    return options;
}
