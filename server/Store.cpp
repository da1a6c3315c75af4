#include "Store.h"

#include <fstream>
#include <sstream>

namespace fs = std::filesystem;

static std::optional<int> findIn(const fs::path& books, const std::string& order, const std::string& device)
{
    std::ifstream in(books);
    for (std::string line; std::getline(in, line);) {
        std::istringstream words(line);
        std::string event, paidOrder, payer;
        int number = 0, product = 0;
        if (words >> event >> number >> product >> paidOrder >> payer && event == "paid" && paidOrder == order
            && payer == device)
            return product;
    }
    return {};
}

std::optional<int> Store::paidProduct(const std::string& order, const std::string& device) const
{
    std::error_code unreadable;
    for (fs::recursive_directory_iterator file(folder, unreadable), end; file != end;
         file.increment(unreadable))
        if (file->path().filename() == "store.txt")
            if (const auto product = findIn(file->path(), order, device))
                return product;
    return {};
}
