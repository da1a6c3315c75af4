#include "Service/Game/HeadPictures.h"

#include "Data/Messages.h"
#include "LibZelkor/Net/ImageDownloader.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/Profile.h"
#include "files/Files.h"

static constexpr float headSize = 100;
static constexpr std::string_view keptEnding = "_notencrypted.png";

std::string HeadPictures::getHeadName(const std::string& head)
{
    std::string name = head.find("head") == head.npos ? head : head.substr(4);
    if (name.find(keptEnding) != name.npos)
        name.resize(name.size() - keptEnding.size());
    return name;
}

// Whole, or the middle square of an oblong one.
static RefPtr<Frame> fit(const RefPtr<Frame>& picture)
{
    if (!picture)
        return {};
    const Size whole = picture->pixels().size;
    const float side = std::min(whole.width, whole.height);
    const Rect middle{{(whole.width - side) / 2, (whole.height - side) / 2}, {side, side}};
    return Frame::create(picture->texture(), middle, side / headSize);
}

static RefPtr<Frame> loadDownloaded(const std::string& name)
{
    if (!ImageDownloader::isFileName(name))
        return {};
    for (const std::string& folder :
        {files::writableFolder() + "localCache/", ImageDownloader::cacheFolder()})
        if (files::fileExists(folder + name))
            if (const auto picture = fit(Frame::decode(files::readText(folder + name))))
                return picture;
    return {};
}

RefPtr<Frame> HeadPictures::getPlayerHead(const std::string& head, const std::string& key,
    const std::string& url, int playerNum, int trimId, int cacheType)
{
    const std::string& name = key.empty() ? head : key;
    if (auto* picture = ImageDownloader::getInstance()->getTexFormCache(name))
        return fit(picture);
    if (auto picture = loadDownloaded(name))
        return picture;
    downLoadFBHeadByUrl(url, name, playerNum, trimId, 1, cacheType);
    if (auto* builtIn = frames::find(getHeadName(head)))
        return builtIn;
    return frames::named("AvatarHead_Default.png");
}

RefPtr<Frame> HeadPictures::getMyHeadSpriteFrame()
{
    std::string head = Profile::getHead();
    const std::string deviceId = Profile::getDiveceId(), url = Profile::getFBHeadUrl();
    if (!deviceId.empty() && !url.empty() && head != deviceId) {
        head = deviceId;
        Profile::saveHead(head);
    }
    return getPlayerHead(
        head, url.empty() ? "" : Profile::getFaceBookId(), url, 0, 0, ImageDownloader::asFile);
}

void HeadPictures::downLoadFBHeadByUrl(
    const std::string& url, const std::string& head, int playerNum, int trimId, int type, int cacheType)
{
    auto* downloader = ImageDownloader::getInstance();
    if (!downloader->getTexFormCache(head)) {
        downloader->addValueMap(
            {{"url", url}, {"playerNum", playerNum}, {"head", head}, {"trimId", trimId}, {"type", type}},
            cacheType);
        return;
    }
    const std::string deviceId = Profile::getUUID(false);
    if (deviceId.empty() || head.find(deviceId) == head.npos)
        return;
    Profile::saveHead(head);
    GAME_LOG("FLUSH_USER_DATA");
    post(messages::flushUserData, false);
}

void HeadPictures::pushUserData(const Value& picture)
{
    const std::string head = picture["head"].toText(), myId = Profile::getFaceBookId();
    if (!myId.empty() && head.find(myId) != head.npos)
        Profile::saveHead(head);
}

void HeadPictures::deleHeadImage(const std::string& head)
{
    ImageDownloader::getInstance()->deleCacheTextrue(getHeadName(head));
}

// Keeps the player's own picture of older versions under its newer name, and clears away what was downloaded.
void HeadPictures::removeHeadFile()
{
    const std::string& folder = files::writableFolder();
    const std::string id = Profile::getUUID(false);
    const std::string old = "head" + id + ".png", kept = "head" + id + std::string(keptEnding);
    std::string bytes;
    if (ImageDownloader::isFileName(old) && files::fileExists(folder + old)
        && files::readText(folder + old, bytes) && files::write(folder + kept, bytes))
        Profile::saveHead(kept);
    for (const std::string& path : files::list(folder)) {
        const std::string name = path.substr(folder.size());
        if (name.starts_with("head") && name.ends_with(".png") && name != kept)
            files::removeFile(path);
    }
    removeCacheDirectory();
}

void HeadPictures::removeCacheDirectory() { files::removeFolder(ImageDownloader::cacheFolder()); }
