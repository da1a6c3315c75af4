#include "Problem.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace fs = std::filesystem;

int lineAt(std::string_view text, std::size_t offset)
{
    // An offset just behind the first line break gives 1 + 1 = 2.
    return 1 + int(std::ranges::count(text.substr(0, offset), '\n'));
}

std::string readFile(const fs::path& file)
{
    std::ifstream in(file, std::ios::binary);
    if (!in)
        throw Problem(file, 0, "cannot be read");
    std::ostringstream text;
    text << in.rdbuf();
    return std::move(text).str();
}

void writeFile(const fs::path& file, std::string_view text)
{
    fs::create_directories(fs::absolute(file).parent_path());
    std::ofstream out(file, std::ios::binary);
    // Flushing before the check brings a full disk to light here; the destructor would swallow the
    // error.
    if (!out.write(text.data(), std::streamsize(text.size())).flush())
        throw Problem(file, 0, "cannot be written");
}
