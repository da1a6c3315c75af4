#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <array>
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
    void registClassName(int id, std::string_view name, ClassRegisterType type);
    std::string getClassName(int id, ClassRegisterType type) const;

    // Nodes by group and name, forgotten when they die.
    void registObjectName(const std::string& group, const std::string& name, Node* node);
    Node* getObjectByName(std::string_view group, std::string_view name) const;
    void removeRegistObjectName(std::string_view group); // and the delegate of that name

    void registDelegateByName(const std::string& name, ObjectDelegate* delegate);
    ObjectDelegate* getDelegateByName(std::string_view name) const;

private:
    RefPtr<Ref> create(const std::string& name) const;

    template <class T> using ByName = std::map<std::string, T, std::less<>>;
    ByName<Create> m_classes;
    std::array<std::map<int, std::string>, 3> m_classNames;
    ByName<ByName<WeakPtr<Node>>> m_objects;
    ByName<ObjectDelegate*> m_delegates;
};
