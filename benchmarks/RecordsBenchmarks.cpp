/*
 * Compares loading records with the bare JSON work beneath it, for all data tables and for one
 * login record. Both table cases first call useEmptyPlayerFolder, which sets the folders and loads
 * once, so that copying the first files is not measured. Both login cases start from the same
 * text, which is made once before main.
 */
#include "Comparison.h"

#include "Data/GDUserData.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "TemporaryFolder.h"
#include "files/Files.h"

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

namespace {

void useEmptyPlayerFolder()
{
    static const TemporaryFolder player;
    files::setPackageFolder(PACKAGE_FOLDER);
    files::setWritableFolder(player.path);
    FileDataManager().intDataInfo(); // copies the player's first files once
}

void loadTables(benchmark::State& state)
{
    useEmptyPlayerFolder();
    for (auto _ : state) {
        // A new manager for each iteration, made and destroyed outside the measured time.
        FileDataManager manager;
        measure(state, [&] { manager.intDataInfo(); });
    }
}

void parseTables(benchmark::State& state)
{
    useEmptyPlayerFolder();
    for (auto _ : state) {
        // Outlives the measured part, so freeing the documents is not counted. Listing and reading
        // the files is.
        std::vector<rapidjson::Document> documents;
        measure(state, [&] {
            for (const std::string& path : files::list(files::packageFolder() + "data/")) {
                const std::string text = files::readText(path);
                // Parse copies the strings into the document, so `text` may go at the end of each
                // round.
                documents.emplace_back().Parse(text.data(), text.size());
            }
        });
    }
}

const std::string login = [] {
    auto user = GDUserData::createInstance();
    user->setId("5f0c1b0e-2a34-4a53-9a30-0d4f6f3c5b11");
    user->setFbName("Lakshmi Narayanan");
    user->setFBHeadUrl("https://pictures.example/5f0c1b0e2a344a53.png");
    // Five head frames, 10001 to 10005, so the record has a nested list as well.
    for (int id = 10001; id < 10006; ++id) {
        auto frame = TrimsDataInfo::createInstance();
        frame->setId(id);
        user->getHeadFrameArray().push_back(frame);
    }
    return user->serialize();
}();

void readAndWriteLogin(benchmark::State& state)
{
    for (auto _ : state)
        measure(state, [] {
            auto user = GDUserData::createInstance();
            user->deSerialize(login);
            benchmark::DoNotOptimize(user->serialize());
        });
}

void parseAndWriteLogin(benchmark::State& state)
{
    for (auto _ : state)
        measure(state, [] {
            rapidjson::Document document;
            document.Parse(login.data(), login.size());
            rapidjson::StringBuffer buffer;
            rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
            // Sends the whole document to the writer, which puts it out as JSON again.
            document.Accept(writer);
            benchmark::DoNotOptimize(buffer.GetString());
        });
}

const Comparison tables("all tables loaded / their files parsed", 3, loadTables, parseTables);
const Comparison account("a login record read and written / its JSON parsed and written", 3,
    readAndWriteLogin, parseAndWriteLogin);

} // namespace
