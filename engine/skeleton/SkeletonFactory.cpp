/*
 * Keeps loaded skeletons and atlases by name and builds armatures from them. Skeletons and atlases
 * may be loaded in either order, but both before build(), which looks up each picture once and
 * copies it into the armature. Built armatures hold their data and frames themselves, so removing
 * or reloading something here changes only what is built later.
 */
#include "skeleton/ArmatureParts.h"

#include "base/Log.h"
#include "files/Files.h"
#include "files/Json.h"
#include "stage/Stage.h"

namespace engine {

namespace {
using Atlas = std::map<std::string, SkeletonPicture, std::less<>>;

Atlas readAtlas(const rapidjson::Document& document, std::string_view file)
{
    // Without a slash rfind() gives npos, and npos + 1 is 0, so the folder is empty. imagePath
    // counts from the atlas file's folder.
    const std::string folder(file.substr(0, file.rfind('/') + 1));
    const std::string picture = folder + json::getText(document, "imagePath");
    const auto texture = Texture::load(picture);
    const auto* entries = json::member(document, "SubTexture");
    if (!texture || !entries || !entries->IsArray()) {
        log("the atlas %.*s has no pictures", int(file.size()), file.data());
        return {};
    }
    const float scale = frames::packageScale();
    Atlas atlas;
    for (const auto& entry : entries->GetArray()) {
        const auto number = [&](const char* name, float otherwise = 0) {
            return json::getFloat(entry, name, otherwise);
        };
        const Size size{number("width"), number("height")};
        // frameX and frameY give the cut-off edges as negative numbers. With width 80, frameX -10,
        // frameWidth 100 and a scale of 2, the offset is 5 and the whole 50 wide. Without frame
        // values the picture is its own whole.
        atlas[json::getText(entry, "name")] = {
            Frame::create(texture, {{number("x"), number("y")}, size}, scale),
            Vec2{-number("frameX"), -number("frameY")} * (1 / scale),
            Size{number("frameWidth", size.width), number("frameHeight", size.height)} * (1 / scale)};
    }
    return atlas;
}
} // namespace

struct SkeletonFactory::Parts {
    std::map<std::string, std::shared_ptr<const SkeletonData>, std::less<>> skeletons;
    std::map<std::string, Atlas, std::less<>> atlases;

    SkeletonPicture find(const std::string& picture, const std::string& ownAtlas) const
    {
        const auto in = [&](const Atlas& atlas) {
            const auto found = atlas.find(picture);
            return found == atlas.end() ? SkeletonPicture() : found->second;
        };
        // The atlas with the skeleton's own name goes first, so equal picture names in other
        // atlases don't get in the way. If no atlas has the picture, the result has no frame and
        // Armature::Parts::placed() leaves it out.
        if (const auto own = atlases.find(ownAtlas); own != atlases.end())
            if (auto found = in(own->second); found.frame)
                return found;
        for (const auto& [name, atlas] : atlases)
            if (auto found = in(atlas); found.frame)
                return found;
        return {};
    }
};

SkeletonFactory::SkeletonFactory()
    : m_parts(std::make_unique<Parts>())
{
    // The factory is a static and would otherwise hold its textures until the program ends.
    Stage::onClose([this] { clear(); });
}

SkeletonFactory::~SkeletonFactory() = default;

SkeletonFactory& SkeletonFactory::get()
{
    static SkeletonFactory factory;
    return factory;
}

bool SkeletonFactory::loadSkeleton(std::string_view file)
{
    auto skeleton = SkeletonData::read(file);
    if (skeleton)
        m_parts->skeletons[skeleton->name] = skeleton;
    return bool(skeleton);
}

bool SkeletonFactory::loadAtlas(std::string_view file, std::string_view name)
{
    rapidjson::Document document;
    std::string text;
    if (!files::readText(file, text) || !json::parse(document, text)) {
        log("the atlas %.*s is missing or broken", int(file.size()), file.data());
        return false;
    }
    Atlas atlas = readAtlas(document, file);
    // Returns before the map is touched, so a failed load keeps an earlier atlas of that name.
    if (atlas.empty())
        return false;
    m_parts->atlases[name.empty() ? json::getText(document, "name") : std::string(name)] = std::move(atlas);
    return true;
}

bool SkeletonFactory::hasSkeleton(std::string_view name) const
{
    return m_parts->skeletons.find(name) != m_parts->skeletons.end();
}

bool SkeletonFactory::hasAtlas(std::string_view name) const
{
    return m_parts->atlases.find(name) != m_parts->atlases.end();
}

void SkeletonFactory::removeSkeleton(std::string_view name) { m_parts->skeletons.erase(std::string(name)); }
void SkeletonFactory::removeAtlas(std::string_view name) { m_parts->atlases.erase(std::string(name)); }
void SkeletonFactory::clear() { *m_parts = {}; }

RefPtr<Armature> SkeletonFactory::build(std::string_view armature, std::string_view data) const
{
    // Goes through the skeletons in order of name; with empty data the first one that has the
    // armature wins.
    for (const auto& [name, skeleton] : m_parts->skeletons) {
        if (!data.empty() && data != name)
            continue;
        for (const auto& found : skeleton->armatures) {
            if (found->name != armature)
                continue;
            auto built = createObject<Armature>();
            built->m_parts->data = found;
            for (const auto& slot : found->slots) {
                // One entry for each slot and display, found or not, as placed() uses the same
                // positions in both lists.
                auto& pictures = built->m_parts->pictures.emplace_back();
                for (const auto& display : slot.displays)
                    pictures.push_back(m_parts->find(display.picture, name));
            }
            return built;
        }
    }
    return {};
}

} // namespace engine
