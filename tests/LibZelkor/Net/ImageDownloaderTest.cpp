/*
 * Runs the downloader against a small server in the test itself and checks what it asks for, in
 * which order, and what it keeps. A test queues names with ask(), and serve() then drives the
 * downloader until a request arrives, answers it and returns the path that was asked for. The
 * result shows later, as an updataImage message and as a file under cache/ or a texture in memory.
 * The downloader is one shared instance that acts only when executeDownload() is called, so
 * waiting loops have to call it.
 */
#include "LibZelkor/Net/ImageDownloader.h"

#include "ConnectionTest.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "SocketPeer.h"
#include "draw/Texture.h"
#include "files/Files.h"

namespace {

class ImageDownloaderTest : public ConnectionTest {
protected:
    ImageDownloaderTest()
    {
        listen({messages::updataImage});
        // The name localhost is left out on purpose: it leads to the same machine and can stand
        // for a foreign host.
        GMConfigData::setDataForKey("pictureHosts", "example.com,127.0.0.1");
        Image{8, 8, Image::Pixels(8 * 8 * 4, 255)}.savePng(writableFolder() + "picture");
        picture = files::readText(writableFolder() + "picture");
    }

    void ask(const std::string& name, int cacheType)
    {
        // The name is both the path on the server and the key under which the picture is kept.
        // Cache type 1 keeps a file, 0 a texture in memory.
        const std::string url = "http://127.0.0.1:" + std::to_string(peer.port()) + "/" + name;
        downloader.addValueMap({{"head", name}, {"url", url}, {"playerNum", 2}}, cacheType);
    }
    // Answers the next request; tells what it was for.
    std::string serve(const std::string& status, const std::string& body, const std::string& location = "")
    {
        if (!until([&] {
                downloader.executeDownload();
                return peer.isCalled();
            }))
            return "nothing";
        const std::string head = peer.accept();
        peer.sendBytes("HTTP/1.1 " + status + (location.empty() ? "" : "\r\nLocation: " + location)
            + "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body);
        peer.hangUp();
        // Cuts the path out of the request line: "GET /a HTTP/1.1" loses the five characters of
        // "GET /" and all from " HTTP" on, which leaves "a".
        return head.substr(5, head.find(" HTTP") - 5);
    }

    SocketPeer peer;
    ImageDownloader& downloader = *ImageDownloader::getInstance();
    std::string picture;
};

TEST_F(ImageDownloaderTest, KeepsPicturesInMemoryOrAsFiles)
{
    ask("b", 0);
    ask("a", 1);
    // The picture for a file goes first although the other was asked for earlier.
    EXPECT_EQ(serve("200 OK", picture), "a");
    ASSERT_TRUE(until([&] { return told(messages::updataImage) == 1; }));
    EXPECT_EQ(last(messages::updataImage)["playerNum"].toInt(), 2);
    EXPECT_EQ(files::readText(writableFolder() + "cache/a"), picture);
    EXPECT_EQ(serve("200 OK", picture), "b");
    ASSERT_TRUE(until([&] { return told(messages::updataImage) == 2; }));
    EXPECT_TRUE(downloader.getTexFormCache("b"));
    EXPECT_FALSE(downloader.getTexFormCache("a"));
}

TEST_F(ImageDownloaderTest, LetsOthersGoFirstAfterAFailureAndGivesUpAfterThree)
{
    ask("a", 1);
    ask("b", 1);
    // The failed one goes behind b. A body that is no picture ends b at its first try, while a is
    // asked for twice more, three times in all.
    EXPECT_EQ(serve("404 Not Found", ""), "a");
    EXPECT_EQ(serve("200 OK", "no picture"), "b");
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(serve("500 Error", ""), "a");
    ask("b", 1); // once was enough
    EXPECT_FALSE(until(
        [&] {
            downloader.executeDownload();
            return peer.isCalled();
        },
        6));
    EXPECT_EQ(told(messages::updataImage), 0);
    EXPECT_FALSE(files::fileExists(writableFolder() + "cache/b"));
}

TEST_F(ImageDownloaderTest, StopsLoadingWhatIsTooLarge)
{
    ask("a", 1);
    // A megabyte of blanks is over the limit, a thousand are not; they follow the end of the
    // picture and do not disturb its reading.
    EXPECT_EQ(serve("200 OK", picture + std::string(1 << 20, ' ')), "a");
    ask("b", 1);
    EXPECT_EQ(serve("200 OK", picture + std::string(1000, ' ')), "b");
    EXPECT_TRUE(until([&] { return told(messages::updataImage) == 1; }));
    EXPECT_FALSE(files::fileExists(writableFolder() + "cache/a"));
}

TEST_F(ImageDownloaderTest, FollowsAKnownHostOnlyToKnownHosts)
{
    const std::string port = ":" + std::to_string(peer.port());
    ask("a", 1);
    EXPECT_EQ(serve("302 Found", "", "http://127.0.0.1" + port + "/there"), "a");
    // An address without a host stays on the current one. The file is still named after the first
    // request, a, not after the last path.
    EXPECT_EQ(serve("302 Found", "", "/here"), "there");
    EXPECT_EQ(serve("200 OK", picture), "here");
    ASSERT_TRUE(until([&] { return told(messages::updataImage) == 1; }));
    EXPECT_EQ(files::readText(writableFolder() + "cache/a"), picture);
    ask("b", 1);
    // Had the foreign address been followed, the next path would be "foreign" and not "b".
    EXPECT_EQ(serve("302 Found", "", "http://localhost" + port + "/foreign"), "b");
    EXPECT_EQ(serve("200 OK", picture), "b") << "asked again, like after each failure";
}

TEST_F(ImageDownloaderTest, RefusesPathsAndForeignAddresses)
{
    // The name becomes part of a file path, so one that climbs out of the folder or is empty is
    // refused, for memory as well.
    for (int cacheType : {0, 1})
        for (const char* name : {"../a", ""})
            ask(name, cacheType);
    const std::string port = ":" + std::to_string(peer.port());
    // What stands before the @ is a user name, not the host, so the last two addresses lead to
    // localhost. With the peer's port in them, a request let through would show as a call.
    for (const std::string& url : {"file://" + writableFolder() + "picture", "http://localhost" + port + "/x",
             "http://example.com@localhost" + port + "/x", "http://example.com:1@localhost" + port + "/x"})
        downloader.addValueMap({{"head", "x"}, {"url", url}}, 0);
    EXPECT_FALSE(until(
        [&] {
            downloader.executeDownload();
            return peer.isCalled() || told(messages::updataImage);
        },
        1));
}

} // namespace
