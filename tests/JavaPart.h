#pragma once

// Start a real Java machine with the tests' own classes beside the Java part.
void startJava(); // the desktop's
void startPhoneJava(); // one that answers later, and lacks most methods

inline constexpr const char* emojiAndSixScripts = "Ludo 🎲🐍 मराठी हिन्दी ગુજરાતી தமிழ் Bahasa é";
