#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace engine {
class Node;
}

class ObjectDelegate;

enum class ClassRegisterType { Enemy = 1, Goods = 2, Effect = 3 };

// Makes objects by the name of their class, and finds the nodes that views have registered for the tutorial.
class ClassFactory {
public:
    using Create = std::function<RefPtr<Ref>(const std::string& name)>;

    static ClassFactory* getInstance();

    // A name keeps its first function.
    void registClass(std::string_view name, Create create);
    // Empty when the name is not registered or its class is no T.
    template <class T> RefPtr<T> getClassByName(const std::string& name) const
    {
        RefPtr<Ref> object = create(name);
        return RefPtr<T>(dynamic_cast<T*>(object.get()));
    }

    // Class names by number; a number keeps its first name. An unknown one is logged and answers "".
    void registClassGoodsName(int id, const std::string& name) { m_goods.try_emplace(id, name); }
    void registClassEnemyName(int id, const std::string& name) { m_enemies.try_emplace(id, name); }
    void registClassEffectName(int id, const std::string& name) { m_effects.try_emplace(id, name); }
    std::string getClassName(int id, ClassRegisterType type) const;

    // Nodes by group and name, forgotten when they die.
    using Nodes = std::map<std::string, WeakPtr<Node>, std::less<>>;
    void registObjectName(const std::string& group, const std::string& name, Node* node);
    Node* getObjectByName(std::string_view group, std::string_view name) const;
    const Nodes* getDicByClassName(std::string_view group) const; // none for an unknown group
    void removeRegistObjectName(std::string_view group); // and the delegate of that name

    void registDelegateByName(const std::string& name, ObjectDelegate* delegate);
    ObjectDelegate* getDelegateByName(std::string_view name) const;

private:
    RefPtr<Ref> create(const std::string& name) const;

    template <class T> using ByName = std::map<std::string, T, std::less<>>;
    ByName<Create> m_classes;
    std::map<int, std::string> m_goods, m_enemies, m_effects;
    ByName<Nodes> m_objects;
    ByName<ObjectDelegate*> m_delegates;
};
