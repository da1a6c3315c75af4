/*
 * Builds a tiny project in a temporary folder, runs the real program on it through the shell, and
 * judges it by exit code, printed messages and the files it leaves. SetUp() makes a project
 * without mistakes, and each test then spoils or changes one thing with write() before it calls
 * run(). What the program printed last stays in output, which the checks search and also show when
 * they fail.
 */
#include "TemporaryFolder.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sys/wait.h>

namespace fs = std::filesystem;

// Runs the program that makes the package on a small project of its own.
class PackageTest : public testing::Test {
protected:
    void SetUp() override
    {
        // These may be empty but must exist, since a missing folder ends the run.
        for (const char* folder : {"package/texts", "art/particles", "art/skeletons"})
            fs::create_directories(root / folder);
        // Gives the layouts a sheet "Common" and a frame "Coin.png" to refer to.
        write("art/sheets/Common/Coin.svg",
            R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="4"/>)");
        // Its name alone makes the sound known, so it needs no text.
        write("art/sounds/yx_Button.txt", "");
    }

    void write(const std::string& name, const std::string& text)
    {
        // Lets tests name files in folders that don't exist yet.
        fs::create_directories((root / name).parent_path());
        // The stream is a temporary and closes at the end of this line, so the text is on disk
        // before the program starts.
        std::ofstream(root / name) << text;
    }

    int run(const std::string& arguments)
    {
        // Started inside the project, so that messages carry the short relative paths that the
        // tests look for. Errors go to the same pipe as other output.
        auto command =
            "cd '" + root.string() + "' && PACKAGE_SCALE=2 '" PACKAGE_PROGRAM "' " + arguments + " 2>&1";
        FILE* pipe = popen(command.c_str(), "r");
        output.clear();
        // An int, because EOF has to differ from every character.
        for (int c; (c = fgetc(pipe)) != EOF;)
            output += char(c);
        // pclose() returns a wait status, from which the exit code must be taken.
        return WEXITSTATUS(pclose(pipe));
    }

    // Must stand before root, which refers to its path.
    const TemporaryFolder temporary;
    const fs::path& root = temporary.path;
    std::string output;
};

struct Mistake {
    const char* file;
    const char* text;
    // What follows the file's name in the output, or the beginning of it.
    const char* message; // "" when nothing is wrong
};

TEST_F(PackageTest, namesFileAndLineOfMistakes)
{
    const std::string layouts = "package/Resources/ui/ccb/";
    for (auto [file, text, message] : std::initializer_list<Mistake>{
             {"A.ccbi", "{\n\"children\": [ }", ":2: error: Invalid value"},
             {"A.ccbi", "{\"children\": [\n{\"sprite\": \"Cion.png\"}]}",
                 ":2: error: there is no picture \"Cion.png\""},
             {"A.ccbi", "{\"animate\":\n {\"T\": {\"sprite\": [[0, \"Coin.png\"],\n[1, \"Cain.png\"]]}}}",
                 ":3: error: there"},
             {"A.ccbi", R"({"sound": "yx_Buton"})", ":1: error: there is no sound"},
             {"A.ccbi", R"({"member": "Text_hello"})", ":1: error: there is no text for"},
             {"A.ccbi", R"({"cell": "B"})", ":1: error: there is no layout"},
             {"A.ccbi", "{\"sheets\": [\"Common\",\n\"Commons\"]}",
                 ":2: error: there is no sheet \"Commons\""},
             {"A.ccbi", R"({"sheets": ["Commons"], "sprite": "Cion.png"})",
                 ":1: error: there is no picture \"Cion.png\""},
             {"A.ccbi", R"({"sprite": "Coin.png", "sound": "yx_Button", "sound": false})", ""},
         }) {
        // Overwrites the layout of the round before, so no earlier mistake is left.
        write(layouts + file, text);
        EXPECT_EQ(run("contents out package art"), *message ? 1 : 0) << output;
        // An empty text is found in any output, so for the row without a mistake only the exit
        // code decides.
        EXPECT_NE(output.find(*message ? layouts + file + message : ""), output.npos) << message << "\n"
                                                                                      << output;
    }
}

TEST_F(PackageTest, namesALostFolder)
{
    for (const std::string folder :
        {"package/texts", "art/particles", "art/skeletons", "art/sheets", "art/sounds"}) {
        fs::rename(root / folder, root / "lost");
        EXPECT_EQ(run("contents out package art"), 1) << folder;
        EXPECT_NE(output.find(folder), output.npos) << output;
        fs::rename(root / "lost", root / folder);
    }
    // With all folders back the project passes, so each failure above came from the missing
    // folder.
    EXPECT_EQ(run("contents out package art"), 0) << output;
}

TEST_F(PackageTest, dropsWhatIsNoLongerThere)
{
    write("package/data/Old.json", "{}");
    write("package/data/Kept.json", "{}");
    ASSERT_EQ(run("contents out package art"), 0) << output;
    fs::remove(root / "package/data/Old.json");
    // This run knows of Old.json only from the list that the first one left in the output folder.
    ASSERT_EQ(run("contents out package art"), 0) << output;
    EXPECT_FALSE(fs::exists(root / "out/data/Old.json"));
    EXPECT_TRUE(fs::exists(root / "out/data/Kept.json"));
}

TEST_F(PackageTest, refusesContradictingTexts)
{
    write("package/texts/A.json", R"({"hello": ["Hello %d", "b %d", "c %d", "d %d", "e %d", "f %d"]})");
    // The same key in two files is allowed as long as the texts are equal.
    write("package/texts/B.json", R"({"hello": ["Hello %d", "b %d", "c %d", "d %d", "e %d", "f %d"]})");
    EXPECT_EQ(run("texts out.json package/texts"), 0) << output;
    // "hello" now stands on the second line, as the message must say.
    write("package/texts/B.json",
        "{\n\"hello\": [\"Bye %d\", \"b %d\", \"c %d\", \"d %d\", \"e %d\", \"f %d\"]}");
    EXPECT_EQ(run("texts out.json package/texts"), 1);
    EXPECT_NE(
        output.find("B.json:2: error: \"hello\" has other texts at package/texts/A.json:1"), output.npos)
        << output;
    // "hello" is gone from this file, so only the second text of "bye" is wrong: it lacks the %d
    // that the first has.
    write("package/texts/B.json", R"({"bye": ["Bye %d", "b", "c %d", "d %d", "e %d", "f %d"]})");
    EXPECT_EQ(run("texts out.json package/texts"), 1);
    EXPECT_NE(output.find("Indonesian takes other values"), output.npos) << output;
}
