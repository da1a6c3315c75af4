/*
 * Collects a device's paid orders by reading every store.txt below the folder afresh at each call.
 */
#include "Store.h"

#include <fstream>
#include <sstream>

namespace fs = std::filesystem;

// A line counts if it has all five words, with numbers in second and third place. An order that
// appears twice keeps its first product.
static void read(const fs::path& books, const std::string& device, std::map<std::string, int>& paid)
{
    std::ifstream in(books);
    for (std::string line; std::getline(in, line);) {
        std::istringstream words(line);
        std::string event, order, payer;
        int number = 0, product = 0;
        if (words >> event >> number >> product >> order >> payer && event == "paid" && payer == device)
            paid.emplace(order, product);
    }
}

std::map<std::string, int> Store::paidFrom(const std::string& device) const
{
    std::map<std::string, int> paid;
    // With an error code the walk ends quietly at a folder it cannot read, and the orders found so
    // far are returned.
    std::error_code unreadable;
    for (fs::recursive_directory_iterator file(folder, unreadable), end; file != end;
         file.increment(unreadable))
        if (file->path().filename() == "store.txt")
            read(file->path(), device, paid);
    return paid;
}
