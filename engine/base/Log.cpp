/*
 * Formats a message into a string and hands it to the sink if one is set, otherwise to Android's
 * log or, elsewhere, to standard error.
 */
#include "base/Log.h"

#include <cstdarg>
#include <cstdio>
#include <string>
#ifdef __ANDROID__
#include <android/log.h>
#endif

namespace engine {

namespace {
std::function<void(std::string_view)>& sink()
{
    static std::function<void(std::string_view)> sink;
    return sink;
}

void write(const std::string& line)
{
    if (sink())
        return sink()(line);
#ifdef __ANDROID__
    __android_log_write(ANDROID_LOG_INFO, "rollmarch", line.c_str());
#else
    std::fprintf(stderr, "%s\n", line.c_str());
#endif
}
} // namespace

void log(const char* format, ...)
{
    std::va_list arguments;
    va_start(arguments, format);
    // The measuring pass uses up its argument list, so the writing pass needs a copy taken
    // beforehand.
    std::va_list again;
    va_copy(again, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, arguments);
    va_end(arguments);
    // A negative length reports a format error and gives an empty line. The terminator is not
    // counted, hence the size() + 1 below.
    std::string line(std::size_t(std::max(length, 0)), '\0');
    std::vsnprintf(line.data(), line.size() + 1, format, again);
    va_end(again);
    write(line);
}

void logFault(std::string_view message, std::source_location where)
{
    write(std::string(where.file_name()) + ":" + std::to_string(where.line()) + ": " + where.function_name()
        + ": " + std::string(message));
}

void setLogSink(std::function<void(std::string_view line)> newSink) { sink() = std::move(newSink); }

} // namespace engine
