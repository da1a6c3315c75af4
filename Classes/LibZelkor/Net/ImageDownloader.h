#pragma once

#include <string>

// Pictures from the net, kept by name.
class ImageDownloader {
public:
    static ImageDownloader* getInstance()
    {
        static ImageDownloader downloader;
        return &downloader;
    }

    void deleCacheTextrue(const std::string&) { } // forgets a picture
};
