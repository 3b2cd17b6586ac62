#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8. Inside this room they are letters (code points), and a character is what a person counts as one:
// a letter with its accents, a flag, a family of emoji.

std::u32string ToLetters(std::string_view text);                  // broken bytes become U+FFFD
void AppendLetter(std::string& text, char32_t letter);

// Whether the letter belongs to the same character as the one before it.
bool ContinuesCharacter(std::u32string_view letters, size_t index);

int CountCharacters(std::string_view text);
// The byte at which a character begins; the text's length for any beyond its end.
size_t CharacterStart(std::string_view text, int character);
