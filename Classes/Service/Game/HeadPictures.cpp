/*
 * Finds a picture for a player's head and fetches it from the net when the device has none. A
 * request looks in memory, then on disk, then starts a download and meanwhile answers with a
 * built-in picture. The player's own picture goes by a name made from its address; Profile keeps
 * that name, and each arriving picture is compared with it. Clearing up at the start first rescues
 * an old picture of the player's own, then deletes the rest.
 */
#include "Service/Game/HeadPictures.h"

#include "Data/Messages.h"
#include "Data/UserSettings.h"
#include "LibZelkor/Net/ImageDownloader.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/Profile.h"
#include "files/Files.h"

static constexpr float headSize = 100;

static std::string keptFolder() { return files::writableFolder() + "localCache/"; }

std::string HeadPictures::getHeadName(const std::string& head)
{
    // "head12_notencrypted.png" becomes "12". The search minds capitals, so "AvatarHead_3.png"
    // comes back unchanged, which the test for built-in pictures in getPlayerHead relies on.
    constexpr std::string_view keptEnding = "_notencrypted.png";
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
    // A picture of 300 by 200 pixels gives side 200, cut out from x = 50 and y = 0, with a ratio
    // of 200 / 100 = 2 to the common head size.
    const Size whole = picture->pixels().size;
    const float side = std::min(whole.width, whole.height);
    const Rect middle{{(whole.width - side) / 2, (whole.height - side) / 2}, {side, side}};
    return Frame::create(picture->texture(), middle, side / headSize);
}

static RefPtr<Frame> loadDownloaded(const std::string& name)
{
    // The name can come from another player's data and is about to be joined to a folder, so one
    // that is no plain file name is not looked up at all.
    if (!ImageDownloader::isFileName(name))
        return {};
    // The kept folder comes before the download cache. A file that does not decode does not end
    // the search: the next folder still gets its turn.
    for (const std::string& folder : {keptFolder(), ImageDownloader::cacheFolder()})
        if (files::fileExists(folder + name))
            if (const auto picture = fit(Frame::decode(files::readText(folder + name))))
                return picture;
    return {};
}

RefPtr<Frame> HeadPictures::getPlayerHead(const std::string& head, const std::string& key,
    const std::string& url, int playerNum, int trimId, int cacheType)
{
    // One name serves memory, disk and download alike, so a picture that arrives is found by the
    // next call with the same arguments.
    const std::string& name = key.empty() ? head : key;
    if (auto* picture = ImageDownloader::getInstance()->getTexFormCache(name))
        return fit(picture);
    if (auto picture = loadDownloaded(name))
        return picture;
    downLoadFBHeadByUrl(url, name, playerNum, trimId, 1, cacheType);
    // A stranger may name any picture, and the large ones would cover whole screens.
    if (const std::string builtIn = getHeadName(head); builtIn.starts_with("AvatarHead_"))
        if (auto* frame = frames::find(builtIn))
            return frame;
    return frames::named("AvatarHead_Default.png");
}

// The player's own picture goes by what it is: others get to see the name, and no other picture has it.
static std::string nameOf(const std::string& picture)
{
    return "picture" + std::to_string(std::hash<std::string>{}(picture));
}

// "" while the player wears none from the net.
static std::string myPicture()
{
    const std::string url = Profile::getFBHeadUrl();
    return url.empty() ? "" : nameOf(url);
}

RefPtr<Frame> HeadPictures::getMyHeadSpriteFrame()
{
    // The name must be saved before the lookup below reads it back; otherwise the old head would
    // be looked for, and the new address downloaded under the old name.
    if (const std::string picture = myPicture(); !picture.empty() && picture != Profile::getHead())
        Profile::saveHead(picture);
    return getPlayerHead(Profile::getHead(), "", Profile::getFBHeadUrl(), 0, 0, ImageDownloader::asFile);
}

void HeadPictures::downLoadFBHeadByUrl(
    const std::string& url, const std::string& head, int playerNum, int trimId, int type, int cacheType)
{
    auto* downloader = ImageDownloader::getInstance();
    // Not in memory: the request is queued and nothing is saved yet, as pushUserData does that for
    // a picture that has arrived. Already in memory: the player's own picture is put on here and
    // the screens are told.
    if (!downloader->getTexFormCache(head)) {
        downloader->addValueMap(
            {{"url", url}, {"playerNum", playerNum}, {"head", head}, {"trimId", trimId}, {"type", type}},
            cacheType);
        return;
    }
    if (head != myPicture())
        return;
    Profile::saveHead(head);
    GAME_LOG("FLUSH_USER_DATA");
    post(messages::flushUserData, false);
}

void HeadPictures::pushUserData(const Value& picture)
{
    const std::string head = picture["head"].toText();
    // myPicture() is "" for a player without a net picture, so without the first test an empty
    // name would match and wipe the saved head.
    if (!head.empty() && head == myPicture())
        Profile::saveHead(head);
}

void HeadPictures::deleHeadImage(const std::string& head)
{
    ImageDownloader::getInstance()->deleCacheTextrue(getHeadName(head));
}

// Keeps the player's own picture of older versions, named by the device, and clears away downloaded ones.
void HeadPictures::removeHeadFile()
{
    const std::string& folder = files::writableFolder();
    std::string old = "head" + Profile::getUUID(false) + ".png";
    if (!files::fileExists(folder + old))
        old = settings::text("head"); // it may be there since the last update
    std::string bytes;
    // The conditions run in order: the name is checked before it joins a path, and the head
    // changes only after the copy has been written. This has to precede the loop below, which
    // deletes the original.
    if (old.starts_with("head") && ImageDownloader::isFileName(old) && files::fileExists(folder + old)
        && files::readText(folder + old, bytes) && files::write(keptFolder() + nameOf(bytes), bytes))
        Profile::saveHead(nameOf(bytes));
    for (const std::string& path : files::list(folder)) {
        const std::string name = path.substr(folder.size());
        if (name.starts_with("head") && name.ends_with(".png"))
            files::removeFile(path);
    }
    removeCacheDirectory();
}

void HeadPictures::removeCacheDirectory() { files::removeFolder(ImageDownloader::cacheFolder()); }
