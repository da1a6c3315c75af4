#pragma once

#include "LibZelkor/Engine.h"
#include "base/Value.h"
#include "draw/Frame.h"
#include "net/HttpClient.h"

#include <map>
#include <set>
#include <string>

// Players' pictures from the net, one at a time: kept in memory by name, or as files below "cache/". Each one
// that arrives is told by "UpdataImage" with its description.
class ImageDownloader : public Ref {
public:
    static constexpr int asFile = 1; // of `cacheType`; else it is kept in memory

    static ImageDownloader* getInstance();
    static bool isFileName(const std::string& name); // no path: names come from other players' records
    static std::string cacheFolder();

    // A description has "head", the picture's name, and "url"; the rest is for those who observe. The first
    // one of a name wins.
    void addValueMap(Value::Map description, int cacheType);
    void executeDownload(); // the next one, unless one is under way

    Frame* getTexFormCache(const std::string& name) const; // none before it has arrived
    void deleCacheTextrue(const std::string& name);

private:
    struct Download {
        Value::Map description;
        int failures = 0;
        std::int64_t notBefore = 0;
    };
    void load(const std::string& name, const std::string& url, int redirectsLeft);
    void httpCallBack(const std::string& name, const HttpResponse& response);
    bool keep(const std::string& name, const Download& download, const std::string& bytes);

    std::map<std::string, Download> m_pendingList;
    std::map<std::string, RefPtr<Frame>> m_textureCache;
    std::set<std::string> m_refused; // addresses of what is no picture, or too large: looking costs time
    bool m_isDownloading = false;
};
