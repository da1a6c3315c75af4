// Reads whatever bytes come as a record, a stored file, an old save, a configuration file, a message body or
// the server's replies: the first byte says which. Nothing may crash, and what was read and written must read
// the same again.
#include "Data/CsvFileStream.h"
#include "Data/GDUserData.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Net/CommandInterface.h"
#include "LibZelkor/Net/CommandService.h"
#include "LibZelkor/Net/MessageCodec.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/StringUtil.h"
#include "base/Log.h"
#include "files/Files.h"
#include "files/PropertyList.h"

#include <array>
#include <cstdint>
#include <cstdlib>
#include <unistd.h>

namespace {

// Chosen by the kinds 0 to 9. The entry point's later limits, 14 and 18, and its offset of 10
// count on there being ten names here.
constexpr std::array records{"GDUserData", "PlayerData", "SaveData", "SaveComputer",
    "ArrayBaseNet_PlayerData", "ArrayBaseNet_RankData", "CellArrayNet", "NetData", "ShopInfo",
    "LanguageInfo"};
constexpr std::array stored{"data/GDUserData.json", "data/SaveData_List.json",
    "data/DizivadDictionary_List.json", "data/AllFileInfo.json"};
constexpr std::array saves{"Save.csv", "SaveComputer.csv", "PlayerRank.csv", "SwitchData.csv"};

// The process number keeps fuzzers that run side by side out of each other's files.
std::string folder()
{
    static const std::string folder = "/dev/shm/rollmarch-fuzz-" + std::to_string(getpid()) + "/";
    return folder;
}

// Aborts because the fuzzer notices a crash, not a returned error; both texts are printed first.
void expectSame(const std::string& once, const std::string& twice)
{
    if (once != twice) {
        std::fprintf(stderr, "%s\nbecame\n%s\n", once.c_str(), twice.c_str());
        std::abort();
    }
}

// The input itself is not compared, since it may be broken or written in another style. What the
// first record writes is the measure: a second one that reads it must write the same.
void readRecord(const std::string& className, std::string_view text)
{
    auto create = [&] { return ClassFactory::getInstance()->getClassByName<ModelBase>(className); };
    auto first = create(), second = create(), copy = create();
    first->deSerialize(text);
    second->deSerialize(first->serialize());
    expectSame(first->serialize(), second->serialize());
    copy->copyWithOther(*first);
}

// The first manager reads the input and saves it in its own form, the second reads that form and
// saves it again over the same file. So the text has to be taken between the two rounds.
void readStoredFile(const std::string& name, std::string_view text)
{
    files::write(files::writableFolder() + name, text);
    FileDataManager().initAllData();
    FileDataManager first, second;
    first.initAllData();
    first.saveAllDataToFile();
    const std::string once = files::readText(files::writableFolder() + name);
    second.initAllData();
    second.saveAllDataToFile();
    expectSame(once, files::readText(files::writableFolder() + name));
}

// Takes every message, and reads it into one record after the other.
struct Game : CommandInterface {
    void executeCommand(HttpData& request, const rapidjson::Value& reply) override
    {
        for (const char* record : records)
            request.deSerialize(reply, record);
    }
    RefPtr<HttpData> createHttpData(const std::string& command) override
    {
        return makeRef<HttpData>(command, nullptr, nullptr);
    }
    void requestLogin() override { }
    void onSocketClose() override { }
    void onSocketError() override { }
    void executeCommand(float) override { }
};

// The reply goes into the JSON without quotes, so the input may be an object, a bare number or
// something that breaks the message.
void readReplies(std::string_view text)
{
    Game game;
    CommandInterface::setDelegate(&game);
    CommandService service;
    // As it comes from the line, and as the text that a whole message holds.
    for (const std::string& reply : {messagecodec::decode(std::string(text)), std::string(text)})
        service.addexecuteCommand(R"({"responseMsg":)" + reply + "}");
    service.executeCommand();
}

} // namespace

// The first byte modulo 32 chooses the reader, the rest is its input: byte 43 gives 11, which is
// stored[1], data/SaveData_List.json. Moving a range changes what the inputs in the corpus reach.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    // Without a first byte there is no kind, and size - 1 would wrap round.
    if (!size)
        return 0;
    std::string_view text(reinterpret_cast<const char*>(data) + 1, size - 1);
    const std::size_t kind = data[0] % 32;
    setLogSink([](std::string_view) {});
    files::setPackageFolder(folder());
    files::setWritableFolder(folder());
    if (kind < records.size())
        readRecord(records[kind], text);
    else if (kind < 14)
        readStoredFile(stored[kind - 10], text);
    else if (kind < 18) {
        files::write(folder() + saves[kind - 14], text);
        CsvFileStream reader;
    } else if (kind < 22)
        parsePropertyList(text);
    else if (kind < 24) {
        files::write(folder() + "table", text);
        readKeyValueFile("table");
    } else if (kind < 28) {
        readReplies(text);
    } else {
        StringUtil::base64_decode_ungzip(text);
        StringUtil::ungzip(text);
        // c_str() cuts the expected text at its first zero byte: of the bytes a, 0, b only the a
        // has to come back.
        expectSame(StringUtil::base64_decode_ungzip(StringUtil::gzcompress(text)), std::string(text).c_str());
    }
    // What one input wrote must not be there when the next is read.
    files::removeFolder(folder());
    return 0;
}
