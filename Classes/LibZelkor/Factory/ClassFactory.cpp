#include "LibZelkor/Factory/ClassFactory.h"

#include "base/Log.h"
#include "stage/Node.h"

namespace {

template <class Map, class Key> auto look(const Map& map, const Key& key) -> const typename Map::mapped_type*
{
    auto found = map.find(key);
    return found == map.end() ? nullptr : &found->second;
}

} // namespace

ClassFactory* ClassFactory::getInstance()
{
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

void ClassFactory::registClassName(int id, std::string_view name, ClassRegisterType type)
{
    m_classNames.at(std::size_t(type) - 1).try_emplace(id, name);
}

std::string ClassFactory::getClassName(int id, ClassRegisterType type) const
{
    if (const std::string* name = look(m_classNames.at(std::size_t(type) - 1), id))
        return *name;
    logFault("no class has the number " + std::to_string(id));
    return "";
}

void ClassFactory::registObjectName(const std::string& group, const std::string& name, Node* node)
{
    if (!name.empty())
        m_objects[group][name] = node;
}

Node* ClassFactory::getObjectByName(std::string_view group, std::string_view name) const
{
    const auto* nodes = look(m_objects, group);
    const WeakPtr<Node>* node = nodes ? look(*nodes, name) : nullptr;
    return node ? node->get() : nullptr;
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
    if (!name.empty())
        m_delegates.try_emplace(name, delegate);
}

ObjectDelegate* ClassFactory::getDelegateByName(std::string_view name) const
{
    ObjectDelegate* const* delegate = look(m_delegates, name);
    return delegate ? *delegate : nullptr;
}
