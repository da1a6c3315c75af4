#pragma once

#include <algorithm>
#include <cmath>

// When a line that cannot be opened is tried again: at once after the first failure in a row, then after
// pauses that grow.
class Attempts {
public:
    void pass(float seconds) { m_pause -= seconds; }
    bool mayBegin() const { return m_pause <= 0; }
    void fail()
    {
        constexpr float firstPause = 0.2f, longestPause = 2;
        if (++m_failures > 1)
            m_pause = std::min(firstPause * std::exp2(float(m_failures - 2)), longestPause);
    }
    void forget() { *this = {}; } // it stands, or leads elsewhere from now on

private:
    int m_failures = 0;
    float m_pause = 0; // seconds
};
