/*
 * Loads pictures one after another from hosts that the configuration names. addValueMap files a
 * description under the picture's name, and executeDownload, called again and again, picks the
 * next one and starts load. The answer ends in httpCallBack, which either schedules another try or
 * keeps the picture and posts its description to observers. m_isDownloading stays set from the
 * start through all redirects, so no second download begins meanwhile.
 */
#include "LibZelkor/Net/ImageDownloader.h"

#include "LibZelkor/Messages.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "base/Clock.h"
#include "files/Files.h"

#include <algorithm>

static constexpr std::size_t largestPicture = 1 << 20;
static constexpr int longestTime = 60; // seconds: the others wait meanwhile
static constexpr int mostRedirects = 10;
static constexpr int mostFailures = 3;
static constexpr std::int64_t pauseAfterFailure = 5000; // milliseconds

ImageDownloader* ImageDownloader::getInstance()
{
    static RefPtr<ImageDownloader> downloader(new ImageDownloader);
    return downloader;
}

bool ImageDownloader::isFileName(const std::string& name)
{
    // The length 3 is given because the zero character belongs to the set; without it the view
    // would end before that character.
    return !name.empty() && name != "." && name != ".."
        && name.find_first_of(std::string_view("/\\\0", 3)) == name.npos;
}

std::string ImageDownloader::cacheFolder() { return files::writableFolder() + "cache/"; }

// Only a name and a port may stand there, so that nobody reads another host in it.
static std::string hostOf(const std::string& url)
{
    // With neither scheme, start is the end of the url and the host comes out empty.
    const std::size_t start = url.starts_with("https://") ? 8 : url.starts_with("http://") ? 7 : url.size();
    const std::string host = url.substr(start, url.find_first_of("/?#", start) - start);
    // Capitals, "@" and anything else outside the list make the whole host empty rather than being
    // cut off.
    return host.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789.-:") == host.npos
        ? host.substr(0, host.find(':'))
        : "";
}

// Players name the addresses of their pictures, and everybody who sees them loads those.
static bool isKnownHost(const std::string& url)
{
    std::vector<std::string> hosts;
    StringUtil::analysisStringReturnString(hosts, GMConfigData::getDataForKey("pictureHosts"), ',');
    // The dots make whole labels match: a known "b.c" accepts "b.c" and "a.b.c", but not "xb.c".
    return std::ranges::any_of(
        hosts, [host = "." + hostOf(url)](const std::string& known) { return host.ends_with("." + known); });
}

void ImageDownloader::addValueMap(Value::Map description, int cacheType)
{
    const std::string name = description["head"].toText(), url = description["url"].toText();
    // Checked before the entry is made, since the name later becomes part of a file path in keep.
    if (!isKnownHost(url) || !isFileName(name) || m_refused.contains(url))
        return;
    description["cacheType"] = cacheType;
    m_pendingList.try_emplace(name, Download{std::move(description)});
}

void ImageDownloader::executeDownload()
{
    if (m_isDownloading || m_pendingList.empty())
        return;
    // false sorts before true, so entries that are due come first, and among them those with the
    // fewest failures. If the smallest one is not due, none is, and the check below ends the turn.
    auto turn = [now = engine::clock::now()](const auto& entry) {
        return std::pair(entry.second.notBefore > now, entry.second.failures);
    };
    const auto& [name, next] = *std::ranges::min_element(m_pendingList, {}, turn);
    if (next.notBefore > engine::clock::now())
        return;
    m_isDownloading = true;
    load(name, next.description.at("url").toText(), mostRedirects);
}

// A known host may send on to another one, but not to a foreign one.
void ImageDownloader::load(const std::string& name, const std::string& url, int redirectsLeft)
{
    const HttpRequest request{.url = url,
        .tag = name,
        .longestAnswer = largestPicture,
        .longestTime = longestTime,
        .followsRedirects = false};
    // A redirect is followed here, not by the HTTP client, so that each new address passes
    // isKnownHost. After ten redirects, or at a foreign host, the answer goes to httpCallBack as
    // it stands.
    http::send(request, this, [this, redirectsLeft](const HttpResponse& response) {
        const std::string& name = response.request.tag;
        if (redirectsLeft > 0 && isKnownHost(response.redirect))
            load(name, response.redirect, redirectsLeft - 1);
        else
            httpCallBack(name, response);
    });
}

void ImageDownloader::httpCallBack(const std::string& name, const HttpResponse& response)
{
    // Cleared before any return, or no further picture would ever be loaded.
    m_isDownloading = false;
    GAME_LOG("%s completed", name.c_str());
    const auto found = m_pendingList.find(name);
    if (found == m_pendingList.end())
        return;
    if (!response.success) {
        GAME_LOG("response failed, error buffer: %s", response.error.c_str());
        // The entry stays for a new try after 5 seconds; the third failure removes it. Its address
        // is not put into m_refused, so it may be added anew.
        found->second.notBefore = engine::clock::now() + pauseAfterFailure;
        if (++found->second.failures == mostFailures)
            m_pendingList.erase(found);
        return;
    }
    // Moved out and erased before post, so an observer finds the name free. The name belongs to
    // the response, not to the map, and outlives the entry.
    const Download download = std::move(found->second);
    m_pendingList.erase(found);
    if (keep(name, download, response.body))
        post(messages::updataImage, download.description);
    else
        m_refused.insert(download.description.at("url").toText());
}

bool ImageDownloader::keep(const std::string& name, const Download& download, const std::string& bytes)
{
    // Decoding also serves as the test for files: what is no picture is not written, though the
    // file gets the bytes as received.
    const RefPtr<Frame> picture = Frame::decode(bytes);
    if (!picture)
        return false;
    if (download.description.at("cacheType").toInt() == asFile)
        return files::write(cacheFolder() + name, bytes);
    m_textureCache[name] = picture;
    return true;
}

Frame* ImageDownloader::getTexFormCache(const std::string& name) const
{
    const auto found = m_textureCache.find(name);
    return found == m_textureCache.end() ? nullptr : found->second.get();
}

void ImageDownloader::deleCacheTextrue(const std::string& name) { m_textureCache.erase(name); }
