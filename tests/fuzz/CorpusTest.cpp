/*
 * Runs each file of the corpus folder through the fuzzer's entry point as an ordinary test; an
 * input that breaks a rule there aborts the whole test program instead of failing one expectation.
 */
#include <cstdint>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size);

// What the fuzzer found, and what it started from.
TEST(Fuzz, SurvivesItsCorpus)
{
    for (const auto& entry : std::filesystem::directory_iterator(SOURCE_FOLDER "/tests/fuzz/corpus")) {
        SCOPED_TRACE(entry.path());
        std::ifstream file(entry.path(), std::ios::binary);
        const std::string bytes(std::istreambuf_iterator<char>(file), {});
        LLVMFuzzerTestOneInput(reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size());
    }
}
