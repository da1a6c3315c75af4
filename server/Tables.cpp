/*
 * Loads the game's tables from JSON files once, in the constructor, and answers lookups from
 * memory. A helper hands over the rows of a file one by one, and small functions turn them into
 * stakes, maps, goals and shop items. Lookups return pointers into the vectors, which hold only as
 * long as those stay unchanged.
 */
#include "Tables.h"

#include "Fields.h"

#include <algorithm>
#include <fstream>
#include <functional>
#include <iterator>
#include <sstream>
#include <stdexcept>

namespace {

// A file that is missing or does not parse gives no rows and no error, so its table keeps its
// defaults. The constructor insists on stakes and snake maps alone.
void readRows(const std::filesystem::path& file, const std::function<void(const Fields&)>& take)
{
    std::ifstream in(file, std::ios::binary);
    std::string text{std::istreambuf_iterator<char>(in), {}};
    rapidjson::Document document;
    document.Parse(text.data(), text.size());
    if (!document.HasParseError())
        std::ranges::for_each(Fields(document).list("data"), take);
}

std::vector<Goal> readGoals(const std::filesystem::path& file)
{
    std::vector<Goal> goals;
    readRows(file, [&](const Fields& row) {
        goals.push_back({row.number("id"), row.number("type"), row.number("targetValue"),
            row.number("reward1"), row.number("reward2")});
    });
    return goals;
}

// Takes the hosts as they stand between the commas, without trimming blanks, and adds up those of
// several such lines.
std::vector<std::string> readPictureHosts(const std::filesystem::path& settings)
{
    constexpr std::string_view key = "pictureHosts=";
    std::vector<std::string> hosts;
    std::ifstream in(settings);
    for (std::string line; std::getline(in, line);)
        if (line.starts_with(key)) {
            std::istringstream list(line.substr(key.size()));
            for (std::string host; std::getline(list, host, ',');)
                hosts.push_back(host);
        }
    return hosts;
}

} // namespace

Tables::Tables(const std::filesystem::path& folder)
{
    readRows(folder / "RoomInfo.json", [this](const Fields& row) {
        stakes.push_back({row.number("id"), row.number("playerCount"), row.number("index"),
            row.number("cost"), row.number("add")});
    });
    // Groups the rows by map, then by the square where the ride starts; a later row for the same
    // square replaces the earlier one.
    readRows(folder / "SnakeMapInfo.json",
        [this](const Fields& row) { snakeMaps[row.number("map")][row.number("from")] = row.number("to"); });
    if (stakes.empty() || snakeMaps.empty())
        throw std::runtime_error("No stakes or no maps of Snakes & Ladders in " + folder.string()
            + "; --data names the folder with the game's tables");
    christmas = readGoals(folder / "ActivityInfo.json");
    tasks = readGoals(folder / "TaskInfo.json");
    achievements = readGoals(folder / "AchievementInfo.json");
    chests = readGoals(folder / "ActiveInfo.json");
    readRows(folder / "CountryInfo.json",
        [this](const Fields& row) { countries.push_back(row.number("countryId")); });
    readRows(folder / "TrimsInfo.json", [this](const Fields& row) {
        if (const int price = row.number("price"); price > 0)
            framePrices[row.number("id")] = price;
    });
    readRows(folder / "ShopInfo.json", [this](const Fields& row) {
        constexpr int noAds = 2;
        ShopItem item{
            row.number("id"), row.number("payId"), row.number("type") == noAds, {row.number("gold"), {}}};
        // A text without a leading number gives 0, which means that the item brings no frame.
        if (const int frame = std::atoi(row.text("trimId").c_str()))
            item.reward.frames.push_back(frame);
        shop.push_back(item);
    });
    readRows(folder / "PrizeInfo.json", [this](const Fields& row) { wheel.push_back(row.number("gold")); });
    readRows(
        folder / "VedioRewardInfo.json", [this](const Fields& row) { videos.push_back(row.number("gold")); });
    pictureHosts = readPictureHosts(folder / "../config/GMConfig.properties");
}

// The caller picks the column to search: settleOrders() looks by the store's product number,
// bookPurchase() by the shop's own id.
const ShopItem* Tables::item(int ShopItem::*key, int number) const
{
    auto row = std::ranges::find(shop, number, key);
    return row == shop.end() ? nullptr : &*row;
}

const Stake* Tables::stake(int id) const
{
    auto row = std::ranges::find(stakes, id, &Stake::id);
    return row == stakes.end() ? nullptr : &*row;
}

// Only a name and a port may stand between the slashes, so that no device reads another host in it.
bool Tables::isPictureAddress(const std::string& url) const
{
    const size_t start = url.starts_with("https://") ? 8 : url.starts_with("http://") ? 7 : url.size();
    // The dot in front lets one test cover a known host and the names below it: with "pics" known,
    // ".pics" and ".a.pics" match, while ".mypics" does not. Without a slash, question mark or
    // hash the length is huge, and substr() stops at the end of the text.
    std::string host = "." + url.substr(start, url.find_first_of("/?#", start) - start);
    if (host.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789.-:") != host.npos)
        return false;
    // Cuts off the port. With no colon find() gives npos, and the smaller value, the full length,
    // keeps the name whole.
    host.resize(std::min(host.find(':'), host.size()));
    return std::ranges::any_of(
        pictureHosts, [&](const std::string& known) { return host.ends_with("." + known); });
}
