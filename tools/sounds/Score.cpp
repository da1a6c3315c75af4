/*
 * Parses the text form of a score line by line. A line is a part, a phrase, a setting or the loop
 * mark, and takes effect at once, so tempo, phrases and loop have to stand above the parts that
 * need them. Part lines are split into words, phrases and repeats are unfolded, and the words
 * become notes with times in seconds.
 */
#include "Score.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace {

using Words = std::vector<std::string>;

// Empty pieces and lone "|" signs are dropped, so extra spaces and bar lines have no meaning.
Words split(const std::string& text, char at = ' ')
{
    Words words;
    std::istringstream in(text);
    for (std::string word; std::getline(in, word, at);)
        if (!word.empty() && word != "|")
            words.push_back(word);
    return words;
}

// "1.5" or "1/3"
double number(const std::string& text)
{
    auto parts = split(text, '/');
    double value = parts.empty() ? 0 : std::stod(parts[0]);
    return parts.size() > 1 ? value / std::stod(parts[1]) : value;
}

// "a4" is 440 hertz, "c#5" a semitone above c5.
double hertz(const std::string& name)
{
    // The position of a letter is its distance from c in semitones: d is 2, f is 5, a is 9. The
    // blanks stand for the sharps between them.
    static const std::string semitones = "c d ef g a b";
    auto tone = name.empty() ? std::string::npos : semitones.find(name[0]);
    if (tone == std::string::npos || name[0] == ' ')
        throw std::runtime_error("\"" + name + "\" is no note");
    bool sharp = name.size() > 1 && name[1] == '#';
    double octave = std::stod(name.substr(sharp ? 2 : 1));
    // For "c#5" this is (0 + 1 - 9) / 12 + 5 - 4, a third of an octave above a4: about 554 hertz.
    return 440 * std::pow(2, (double(tone) + sharp - 9) / 12 + octave - 4);
}

// Puts phrases in the place of their names; "x3" plays what stands before it three times.
Words unfold(const Words& words, const std::map<std::string, Words>& phrases)
{
    Words all, last;
    for (const auto& word : words) {
        if (word[0] == 'x' && word.size() > 1) {
            // What stands there is in the result once already, so "x3" adds two more. In "a4 b4
            // x3" only b4 is repeated; after a phrase name the whole phrase is.
            for (int times = std::stoi(word.substr(1)); times > 1; --times)
                all.insert(all.end(), last.begin(), last.end());
            continue;
        }
        auto phrase = phrases.find(word);
        // Phrases are stored unfolded, so one lookup is enough for phrases within phrases. An
        // unknown name stays a word and fails later as a note.
        last = phrase == phrases.end() ? Words{word} : phrase->second;
        all.insert(all.end(), last.begin(), last.end());
    }
    return all;
}

} // namespace

Score Score::load(const std::filesystem::path& file)
{
    std::ifstream in(file);
    Score score;
    std::map<std::string, Words> phrases;
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        ++number;
        // The blank after the sign keeps the sharp in "c#5" from starting a comment. Without a
        // match the minimum is the line's size and nothing is erased.
        line.erase(std::min(line.find("# "), line.size()));
        try {
            score.readLine(line, phrases);
        } catch (const std::exception& error) {
            throw std::runtime_error(
                file.string() + ":" + std::to_string(number) + ": error: " + error.what());
        }
    }
    return score;
}

void Score::readLine(std::string_view text, std::map<std::string, Words>& phrases)
{
    std::string line(text);
    // The blank after the colon tells a part from a length: "c4:1/2" in a phrase does not match.
    if (auto colon = line.find(": "); colon != line.npos) {
        auto head = split(line.substr(0, colon));
        // The head is the instrument, then volume and pan, which may be left out: "flute 0.5"
        // plays at half volume in the middle.
        Part part{
            head.at(0), head.size() > 1 ? number(head[1]) : 1, head.size() > 2 ? number(head[2]) : 0, {}};
        readNotes(part, unfold(split(line.substr(colon + 1)), phrases));
        parts.push_back(std::move(part));
        return;
    }
    auto words = split(line);
    if (words.empty())
        return;
    const std::map<std::string, double*> settings{
        {"tempo", &tempo}, {"loudness", &loudness}, {"room", &room}};
    // Tested before the settings, so the "=" decides even when a phrase bears a setting's name.
    if (words.size() > 1 && words[1] == "=")
        phrases[words[0]] = unfold({words.begin() + 2, words.end()}, phrases);
    else if (auto setting = settings.find(words[0]); setting != settings.end())
        *setting->second = number(words.at(1));
    else if (words[0] == "loop")
        loops = true;
    else
        throw std::runtime_error("\"" + words[0] + "\" is neither setting, phrase nor part");
}

// "c4+e4:1/2*0.7": two notes for half a beat, softer. Length and strength hold until they change.
void Score::readNotes(Part& part, const Words& words)
{
    double time = 0, beats = 1, strength = 1;
    for (auto word : words) {
        // The strength is cut off before the length because it stands last: "c4:1/2*0.7" becomes
        // "c4:1/2" and then "c4".
        if (auto at = word.find('*'); at != word.npos) {
            strength = number(word.substr(at + 1));
            word.erase(at);
        }
        if (auto at = word.find(':'); at != word.npos) {
            beats = number(word.substr(at + 1));
            word.erase(at);
        }
        // Half a beat at tempo 120 is 0.5 * 60 / 120 = 0.25 s.
        double seconds = beats * 60 / tempo;
        // A "-" is a rest: it adds no note, but the time still moves on below.
        if (word != "-")
            for (const auto& name : split(word, '+')) {
                auto glide = split(name, '>');
                // "c4>c5" has two pieces. Without the ">" front and back are the same piece, so
                // the pitch stays level.
                part.notes.push_back({time, seconds, hertz(glide[0]), hertz(glide.back()), strength});
            }
        time += seconds;
    }
    // Loop parts must agree to within a millisecond, or they would drift apart at the seam. The
    // first part has nothing to match, and without a loop the longest part sets the length.
    if (loops && length > 0 && std::abs(length - time) > 0.001)
        throw std::runtime_error("this part is not as long as those above: "
            + std::to_string(time * tempo / 60) + " beats, not " + std::to_string(length * tempo / 60));
    length = std::max(length, time);
}
