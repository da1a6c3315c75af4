/*
 * Cuts texts only where a letter or, for some scripts, a single sign ends. Both functions build a
 * Text, which mends broken UTF-8 and has Pango describe the place before each character, and then
 * return what lies before a chosen place. Places are counted in characters until upTo turns them
 * into bytes.
 */
#include "text/Letters.h"

#include <algorithm>
#include <memory>
#include <pango/pango.h>
#include <vector>

namespace engine::letters {

namespace {
class Text {
public:
    explicit Text(std::string_view text)
        : m_text(g_utf8_make_valid(text.data(), gssize(text.size())), g_free) // what is pasted may be broken
        , m_places(std::size_t(g_utf8_strlen(m_text.get(), -1)) + 1)
    {
        pango_get_log_attrs(
            m_text.get(), -1, -1, pango_language_get_default(), m_places.data(), int(m_places.size()));
    }

    std::size_t characters() const { return m_places.size() - 1; }
    bool isCorrectedBySigns() const { return m_places.back().backspace_deletes_character; }
    std::string upTo(std::size_t character) const
    {
        return {m_text.get(), g_utf8_offset_to_pointer(m_text.get(), glong(character))};
    }
    std::size_t endOf(int letters) const // in characters
    {
        std::size_t character = 0;
        // Counts the cursor positions that are passed: for an "e" with a separate accent and an
        // "x", one letter ends at character 2.
        while (letters > 0 && character < characters())
            letters -= m_places[++character].is_cursor_position;
        return character;
    }
    std::string upToLetter(std::size_t character) const // or to the start of the one that it is inside of
    {
        while (character > 0 && !m_places[character].is_cursor_position)
            --character;
        return upTo(character);
    }

private:
    // Has to stand before m_places, whose size is counted from it during construction.
    std::unique_ptr<char, void (*)(void*)> m_text;
    std::vector<PangoLogAttr> m_places; // before each character, and the end
};
} // namespace

std::string first(std::string_view text, int characters, int letters)
{
    const Text all(text);
    // If the limit of characters falls inside a letter, that letter goes as a whole: one character
    // of an "e" with a separate accent leaves nothing.
    return all.upToLetter(std::min(all.endOf(letters), std::size_t(characters)));
}

std::string withoutLast(std::string_view text)
{
    const Text all(text);
    // Without characters the subtraction below would wrap around.
    if (all.characters() == 0)
        return {};
    const std::size_t last = all.characters() - 1;
    return all.isCorrectedBySigns() ? all.upTo(last) : all.upToLetter(last);
}

} // namespace engine::letters
