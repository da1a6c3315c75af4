/*
 * Turns waiting reports into one settings text and back, with commas between reports and colons
 * between numbers. Both directions must keep to the same separators.
 */
#include "Service/Game/WaitingReports.h"

#include "Data/UserSettings.h"
#include "LibZelkor/Util/StringUtil.h"

static std::vector<std::string> split(const std::string& text, char separator)
{
    std::vector<std::string> pieces;
    StringUtil::analysisStringReturnString(pieces, text, separator);
    return pieces;
}

waitingreports::Reports waitingreports::read(const std::string& key, std::size_t numbers)
{
    Reports reports;
    for (const std::string& text : split(settings::text(key), ',')) {
        Report& report = reports.emplace_back();
        for (const std::string& number : split(text, ':'))
            report.push_back(std::atoll(number.c_str()));
        // Short rows are filled with 0 and long ones cut: "3:1042" read with 3 numbers gives 3,
        // 1042, 0. Callers can index up to `numbers` without a check.
        report.resize(numbers);
    }
    return reports;
}

void waitingreports::save(const std::string& key, const Reports& reports)
{
    std::string text;
    for (const Report& report : reports)
        for (std::size_t i = 0; i < report.size(); ++i)
            text += (i ? ":" : text.empty() ? "" : ",") + std::to_string(report[i]);
    settings::save(key, text);
}
