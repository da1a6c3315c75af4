/*
 * Cuts frames out of textures and keeps those that come from sheets in one table by name. A sheet
 * is a property list with a picture of the same name beside it. Looking up a name tries the table
 * first and then a picture file.
 */
#include "draw/Frame.h"

#include "base/Log.h"
#include "files/Files.h"
#include "files/PropertyList.h"
#include "stage/Stage.h"

namespace engine {

namespace {
// Read when a frame is made; frames that exist keep their size when it changes.
float s_packageScale = 1;

Rect rectOf(const Value& list)
{
    return {{list[0].toFloat(), list[1].toFloat()}, {list[2].toFloat(), list[3].toFloat()}};
}
} // namespace

RefPtr<Frame> Frame::create(RefPtr<Texture> texture, Rect pixels, float scale, Insets insets)
{
    if (!texture)
        return {};
    const float width = float(texture->width()), height = float(texture->height());
    // The right edge is held between left and width, so a rectangle wholly outside becomes empty
    // and never negative.
    const float left = std::clamp(pixels.left(), 0.0f, width),
                right = std::clamp(pixels.right(), left, width);
    const float top = std::clamp(pixels.bottom(), 0.0f, height); // y counts from the top here
    const float bottom = std::clamp(pixels.top(), top, height);

    auto frame = makeRef<Frame>();
    frame->m_pixels = {{left, top}, {right - left, bottom - top}};
    frame->m_size = frame->m_pixels.size * (1 / scale);
    // Shares of the texture: pixels 64 to 128 of 256 become 0.25 to 0.5.
    frame->m_area = {left / width, top / height, right / width, bottom / height};
    frame->m_insets = insets;
    frame->m_texture = std::move(texture);
    return frame;
}

RefPtr<Frame> Frame::load(std::string_view pictureFile)
{
    const std::string path = files::find(pictureFile);
    auto texture = Texture::load(path);
    if (!texture)
        return {};
    const std::string& own = files::writableFolder(); // what was downloaded is not scaled
    // Every path starts with an empty text, so without a writable folder nothing may count as
    // downloaded.
    const bool downloaded = !own.empty() && path.starts_with(own);
    return create(
        texture, {{}, {float(texture->width()), float(texture->height())}}, downloaded ? 1 : s_packageScale);
}

RefPtr<Frame> Frame::decode(std::string_view bytes)
{
    auto texture = Texture::create(Image::decode(bytes));
    return texture ? create(texture, {{}, {float(texture->width()), float(texture->height())}})
                   : RefPtr<Frame>();
}

namespace frames {
namespace {
struct Sheets {
    struct Entry {
        RefPtr<Frame> frame;
        std::string sheet;
    };
    std::map<std::string, Entry, std::less<>> frames;
    std::vector<std::string> loaded;
};
Sheets& sheets()
{
    static Sheets sheets = [] {
        // Runs once, when the table is first used, and has it emptied when the stage closes.
        Stage::onClose(removeAll);
        return Sheets();
    }();
    return sheets;
}
} // namespace

static std::string pictureOf(std::string_view sheet)
{
    // Only the last ending is replaced: "ui/Main.plist" gives "ui/Main.png". Without a dot the
    // whole name is kept and ".png" added.
    return std::string(sheet.substr(0, sheet.rfind('.'))) + ".png";
}

void prepareSheet(std::string_view propertyList)
{
    if (addSheet(propertyList))
        Texture::load(pictureOf(propertyList))->prepare();
}

bool addSheet(std::string_view propertyList)
{
    auto& [frames, loaded] = sheets();
    const std::string sheet(propertyList);
    if (std::find(loaded.begin(), loaded.end(), sheet) != loaded.end())
        return true;
    const Value content = readPropertyList(sheet);
    auto texture = Texture::load(pictureOf(sheet));
    if (!texture || !content["frames"].isMap()) {
        log("the sheet %s is missing or broken", sheet.c_str());
        return false;
    }
    for (const auto& [name, entry] : content["frames"].map()) {
        const Value& edge = entry["insets"];
        const Insets insets{edge[0].toFloat(), edge[1].toFloat(), edge[2].toFloat(), edge[3].toFloat()};
        // A name that is already there changes its owner. If A and then B hold the same name,
        // removing A leaves it, while removing B takes it away and A's frame does not come back.
        frames[name] = {Frame::create(texture, rectOf(entry["rect"]), s_packageScale, insets), sheet};
    }
    loaded.push_back(sheet);
    return true;
}

void removeSheet(std::string_view propertyList)
{
    auto& [frames, loaded] = sheets();
    std::erase_if(frames, [&](const auto& item) { return item.second.sheet == propertyList; });
    // Once off this list, the sheet is read again by the next addSheet.
    std::erase(loaded, propertyList);
}

void removeAll() { sheets() = {}; }

// The table keeps the ownership: hold a RefPtr to use the frame beyond the removal of its sheet.
Frame* find(std::string_view name)
{
    const auto& frames = sheets().frames;
    const auto found = frames.find(name);
    return found == frames.end() ? nullptr : found->second.frame.get();
}

RefPtr<Frame> named(std::string_view frameOrFile)
{
    if (frameOrFile.empty())
        return {};
    if (Frame* frame = find(frameOrFile))
        return frame;
    return Frame::load(frameOrFile);
}

void setPackageScale(float pixelsPerUnit) { s_packageScale = pixelsPerUnit; }
float packageScale() { return s_packageScale; }
} // namespace frames

} // namespace engine
