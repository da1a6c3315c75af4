#pragma once

#include <string>

// There are no advertisements on a desktop: a few seconds of night take the place of a video.
void playVideo(int type, const std::string& placement);
