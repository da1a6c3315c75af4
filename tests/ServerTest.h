#pragma once

#include "ConnectionTest.h"

#include <chrono>
#include <thread>

// A game at the real server, which has a clock of its own.
class ServerTest : public ConnectionTest {
protected:
    void passFrame() override
    {
        std::this_thread::sleep_for(std::chrono::duration<double>(Stage::frame));
        ConnectionTest::passFrame();
    }
};
