/*
 * Reads a script into a list of ready commands and runs them in order. Each command function takes
 * its words while the script loads and returns a closure that needs only the driver, so a wrong
 * word is reported before the first command runs. The lines home and config are no commands: they
 * fill the head, which must come first. A run ends at the first command that fails.
 */
#include "script/Script.h"

#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace fs = std::filesystem;

namespace {

using Command = std::function<void(Driver&)>;

// The words of one line, taken from left to right.
class Words {
public:
    // Only a view is kept, so the line must outlive this object. Between calls the rest never
    // begins with a blank, which is why isEmpty can simply ask whether anything is left.
    explicit Words(std::string_view line)
        : m_rest(line)
    {
        skipBlanks();
    }

    bool isEmpty() const { return m_rest.empty(); }
    std::string next()
    {
        if (isEmpty())
            throw std::invalid_argument("a word is missing");
        // Without a further blank the search gives npos, and substr then takes all that is left.
        auto word = m_rest.substr(0, m_rest.find_first_of(" \t"));
        m_rest.remove_prefix(word.size());
        skipBlanks();
        return std::string(word);
    }
    // Takes everything with its inner blanks, perhaps nothing, and leaves the line used up, as
    // load demands at the end.
    std::string rest() { return std::string(std::exchange(m_rest, {})); }
    float number() { return toNumber(next()); }
    float numberOr(float otherwise) { return isEmpty() ? otherwise : number(); }

    static float toNumber(std::string_view text)
    {
        float value = 0;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        // The whole word must be the number: "3s" stops at the s and is refused.
        if (error != std::errc() || end != text.data() + text.size())
            throw std::invalid_argument("\"" + std::string(text) + "\" is no number");
        return value;
    }

private:
    // When only blanks are left the search gives npos, and the smaller value, the size, removes
    // them all.
    void skipBlanks() { m_rest.remove_prefix(std::min(m_rest.find_first_not_of(" \t"), m_rest.size())); }

    std::string_view m_rest;
};

// What a finger does, at a name or a point.
template <class Touch> Command finger(Words& words, Touch touch)
{
    // A comma makes it a point: "120,80" is x 120 and y 80, while "start" is a name. The touch is
    // called with either type, so callers pass a lambda with an auto parameter.
    auto target = words.next();
    if (auto comma = target.find(','); comma != target.npos) {
        engine::Vec2 point{
            Words::toNumber(target.substr(0, comma)), Words::toNumber(target.substr(comma + 1))};
        return [=](Driver& driver) { touch(driver, point); };
    }
    return [=](Driver& driver) { touch(driver, target); };
}

Command tap(Words& words)
{
    return finger(words, [](Driver& driver, const auto& target) { driver.tap(target); });
}

Command press(Words& words)
{
    return finger(words, [](Driver& driver, const auto& target) { driver.press(target); });
}

Command release(Words&)
{
    return [](Driver& driver) { driver.release(); };
}

Command type(Words& words)
{
    return [name = words.next(), text = words.rest()](Driver& driver) {
        // A text that begins with "<" names a file, and its first line is typed: "<name.txt" reads
        // name.txt.
        text.starts_with('<') ? driver.typeFrom(name, text.substr(1)) : driver.type(name, text);
    };
}

Command note(Words& words)
{
    return [name = words.next(), file = words.next()](Driver& driver) { driver.note(name, file); };
}

Command wait(Words& words)
{
    return [seconds = words.number()](Driver& driver) { driver.wait(seconds); };
}

Command until(Words& words)
{
    auto what = words.next();
    auto name = words.next();
    // The text runs to the end of the line, so no seconds can follow it, and the driver's patience
    // applies.
    if (what == "text")
        return [name, text = words.rest()](Driver& driver) { driver.untilText(name, text); };
    // "until shown start 30" waits up to 30 game seconds, without the number 10.
    float seconds = words.numberOr(Driver::patience);
    if (what == "view")
        return [=](Driver& driver) { driver.untilView(name, seconds); };
    if (what == "shown")
        return [=](Driver& driver) { driver.untilShown(name, seconds); };
    if (what == "file")
        return [=](Driver& driver) { driver.untilFile(name, seconds); };
    throw std::invalid_argument("until what? view, text, shown or file");
}

Command expect(Words& words)
{
    auto what = words.next();
    auto name = words.next();
    if (what == "text")
        return [name, text = words.rest()](Driver& driver) { driver.expectText(name, text); };
    if (what == "view")
        return [=](Driver& driver) { driver.expectView(name); };
    if (what == "shown")
        return [=](Driver& driver) { driver.expectShown(name); };
    if (what == "hidden")
        return [=](Driver& driver) { driver.expectHidden(name); };
    throw std::invalid_argument("expect what? text, view, shown or hidden");
}

Command play(Words& words)
{
    const auto how = words.next();
    if (how == "until")
        return [view = words.next()](Driver& driver) { driver.playUntilView(view); };
    if (how != "for")
        throw std::invalid_argument("play until which view, or for how many seconds?");
    return [seconds = words.number()](Driver& driver) { driver.playFor(seconds); };
}

Command shot(Words& words)
{
    return [file = words.next()](Driver& driver) { driver.shot(file); };
}

Command key(Words& words)
{
    if (words.next() != "back")
        throw std::invalid_argument("there is only the key \"back\"");
    return [](Driver& driver) { driver.back(); };
}

// As a phone ends a program: in the middle of everything.
Command die(Words&)
{
    // Ends at once, without destructors or exit handlers, so nothing gets a chance to save; later
    // lines are not run.
    return [](Driver&) { std::_Exit(0); };
}

const std::map<std::string, Command (*)(Words&)>& commands()
{
    static const std::map<std::string, Command (*)(Words&)> table{{"tap", tap}, {"press", press},
        {"release", release}, {"type", type}, {"note", note}, {"wait", wait}, {"until", until},
        {"expect", expect}, {"play", play}, {"shot", shot}, {"key", key}, {"die", die}};
    return table;
}

} // namespace

Script Script::load(const std::string& file)
{
    std::ifstream in(file);
    // On some systems a directory opens like a file, so it is asked for separately.
    if (!in || fs::is_directory(file))
        throw std::invalid_argument(file + ": there is no such script");
    Script script;
    script.m_file = file;
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        ++number;
        // A "#" begins a comment at the head of the line or after a space, so "a#b" stays whole.
        // With neither, the smaller value is the line's size and nothing is erased.
        line.erase(std::min(line.find(" #"), line.starts_with('#') ? 0 : line.size()));
        // For a line of blanks the search gives npos, and npos + 1 is 0, so all of it goes. The \r
        // is left over from Windows line ends.
        line.erase(line.find_last_not_of(" \t\r") + 1);
        Words words(line);
        if (words.isEmpty())
            continue;
        try {
            auto name = words.next();
            if (name == "home" || name == "config") {
                // The first command closes the head.
                if (!script.m_lines.empty())
                    throw std::invalid_argument("\"" + name + "\" stands at the head only");
                auto first = words.next();
                if (name == "home")
                    script.home = first;
                else
                    script.config[first] = words.rest();
            } else if (auto command = commands().find(name); command != commands().end()) {
                // The line's text is copied for the report in run.
                script.m_lines.push_back({number, line, command->second(words)});
            } else {
                throw std::invalid_argument("unknown command \"" + name + "\"");
            }
            // What the command has not taken is an error: "release now" fails with "now" left
            // over.
            if (!words.isEmpty())
                throw std::invalid_argument("\"" + words.rest() + "\" is too much");
        } catch (const std::invalid_argument& error) {
            // Puts the place in front, as in "walk.txt:3: a word is missing".
            throw std::invalid_argument(file + ":" + std::to_string(number) + ": " + error.what());
        }
    }
    return script;
}

bool Script::run(Driver& driver) const
{
    for (const auto& line : m_lines)
        try {
            // Only a Failure is reported here; other exceptions go on to the caller.
            line.command(driver);
        } catch (const Driver::Failure& failure) {
            std::fprintf(
                stderr, "%s:%d: %s: %s\n", m_file.c_str(), line.number, line.text.c_str(), failure.what());
            // For "tests/shop.txt" this is "shop-failed.png", in the working directory.
            auto picture = fs::path(m_file).stem().string() + "-failed.png";
            // The picture can fail as well, and that must not replace the report of the command.
            try {
                driver.shot(picture);
                std::fprintf(stderr, "The screen is in %s\n", picture.c_str());
            } catch (const Driver::Failure&) {
                std::fprintf(stderr, "There is no picture of the screen.\n");
            }
            return false;
        }
    return true;
}
