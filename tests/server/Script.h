#pragma once

#include <string_view>

// Plays a script against a game server, one line after the other:
//   0 2000 {"gameType":1}   client 0 sends this request (there are four)
//   0 !bytes                client 0 sends these bytes as they are
//   0 -                     its line is lost; its next request comes over a new one
//   + 15                    so many seconds pass
// Any bytes are a script: what makes no sense is skipped.
void playScript(std::string_view script);
