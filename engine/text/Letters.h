#pragma once

#include <string>
#include <string_view>

// Letters as people count them: signs that are written as one, such as a consonant with its vowel or the
// parts of an emoji.
namespace engine::letters {

// The letters that are whole within so many Unicode characters, and so many of them at most.
std::string first(std::string_view text, int characters, int letters);
// What the backspace key leaves. It takes a single sign in scripts that are corrected so.
std::string withoutLast(std::string_view text);

} // namespace engine::letters
