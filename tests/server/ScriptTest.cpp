#include "Script.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>

// What the fuzzer once broke the server with, and walks from which it starts.
TEST(Scripts, OfTheCorpusHarmNothing)
{
    int played = 0;
    for (const auto& entry : std::filesystem::directory_iterator(CORPUS_FOLDER)) {
        SCOPED_TRACE(entry.path().filename());
        std::ifstream in(entry.path(), std::ios::binary);
        playScript(std::string{std::istreambuf_iterator<char>(in), {}});
        ++played;
    }
    EXPECT_GT(played, 0);
}
