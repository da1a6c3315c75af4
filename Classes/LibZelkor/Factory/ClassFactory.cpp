/*
 * Keeps registries that map names to creating functions, nodes and delegates, and numbers to class
 * names. Classes are registered first and made by name later; nodes are held weakly, so a lookup
 * can find that one has died.
 */
#include "LibZelkor/Factory/ClassFactory.h"

#include "base/Log.h"
#include "stage/Node.h"

namespace {

// Answers a pointer into the map, valid until that entry is erased, or null when the key is
// missing.
template <class Map, class Key> auto look(const Map& map, const Key& key) -> const typename Map::mapped_type*
{
    auto found = map.find(key);
    return found == map.end() ? nullptr : &found->second;
}

} // namespace

ClassFactory* ClassFactory::getInstance()
{
    // Made on the first call, so static objects in other sources can register classes whatever
    // order they are constructed in.
    static ClassFactory factory;
    return &factory;
}

void ClassFactory::registClass(std::string_view name, Create create)
{
    m_classes.try_emplace(std::string(name), std::move(create));
}

RefPtr<Ref> ClassFactory::create(const std::string& name) const
{
    const Create* create = look(m_classes, name);
    return create ? (*create)(name) : nullptr;
}

std::string ClassFactory::getClassName(int id, ClassRegisterType type) const
{
    // Any type other than Goods and Enemy is looked up among the effects.
    const auto& names = type == ClassRegisterType::Goods ? m_goods
        : type == ClassRegisterType::Enemy               ? m_enemies
                                                         : m_effects;
    if (const std::string* name = look(names, id))
        return *name;
    logFault("no class has the number " + std::to_string(id));
    return "";
}

void ClassFactory::registObjectName(const std::string& group, const std::string& name, Node* node)
{
    // Unlike a class, a node registered again under the same name replaces the earlier one.
    if (!name.empty())
        m_objects[group][name] = node;
}

Node* ClassFactory::getObjectByName(std::string_view group, std::string_view name) const
{
    // An unknown group, an unknown name and a node that has died all give null.
    const Nodes* nodes = getDicByClassName(group);
    const WeakPtr<Node>* node = nodes ? look(*nodes, name) : nullptr;
    return node ? node->get() : nullptr;
}

const ClassFactory::Nodes* ClassFactory::getDicByClassName(std::string_view group) const
{
    return look(m_objects, group);
}

void ClassFactory::removeRegistObjectName(std::string_view group)
{
    if (auto found = m_objects.find(group); found != m_objects.end())
        m_objects.erase(found);
    if (auto found = m_delegates.find(group); found != m_delegates.end())
        m_delegates.erase(found);
}

void ClassFactory::registDelegateByName(const std::string& name, ObjectDelegate* delegate)
{
    // The first delegate of a name stays. It is a bare pointer, so it has to be removed before the
    // delegate dies.
    if (!name.empty())
        m_delegates.try_emplace(name, delegate);
}

ObjectDelegate* ClassFactory::getDelegateByName(std::string_view name) const
{
    ObjectDelegate* const* delegate = look(m_delegates, name);
    return delegate ? *delegate : nullptr;
}
