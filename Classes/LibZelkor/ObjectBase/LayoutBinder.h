#pragma once

#include "LibZelkor/Engine.h"
#include "controls/Button.h"
#include "stage/Node.h"

#include <array>
#include <cstddef>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

class LayoutLayer;

// What a button press does to further presses on the same screen.
enum class BNTStauts {
    Pause = 0, // none for 0.2 s
    Lock = 1, // none any more: the screen is about to close
    PauseScreen = 2, // as Pause, but a `LayoutBase` accepts them at once
    Keep = 3, // accepted at once
};

// Asks a screen's table of members and handlers one question: "who is called NAME?". The layout test asks for
// all. A member that the layout lacks is an unseen node of its own: screens use theirs without asking.
class LayoutBinder {
public:
    // A node that the layout names and the screen uses. A node of another class leaves the member empty.
    template <class T> void member(std::string_view name, T*& field)
    {
        if (m_question == Question::List)
            m_names->members.emplace_back(name);
        else if (m_question == Question::Member && !m_found && name == m_name)
            assign(field);
        else if (m_question == Question::Gaps && !field && !m_mayLack)
            field = standIn<T>();
    }

    // A row of them, numbered where the pattern says "%d".
    template <class T, std::size_t N>
    void members(std::string_view pattern, std::array<T*, N>& fields, int first = 1)
    {
        if (m_question == Question::List) {
            for (std::size_t i = 0; i < N; ++i)
                m_names->members.push_back(numbered(pattern, first + int(i)));
        } else if (m_question == Question::Member && !m_found) {
            int index = numberIn(pattern) - first;
            if (index >= 0 && index < int(N))
                assign(fields[index]);
        } else if (m_question == Question::Gaps && !m_mayLack) {
            for (T*& field : fields)
                field = field ? field : standIn<T>();
        }
    }

    // This class has layouts that lack some of its members; they stay empty, and it asks before it uses them.
    void allowGaps() { m_mayLack = true; }

    // This class borrows the layout of another screen, which has the members and handlers that are left.
    void borrowLayout() { m_isBorrowed = true; }

    // The tutorial finds the members of this screen under the group's name.
    void registerAs(const char* group) { m_group = group; }

    // A button's handler, run only when the click guard lets the press through.
    template <class S>
    void click(std::string_view name, void (S::*method)(), BNTStauts status = BNTStauts::Pause)
    {
        if (wants(name))
            m_handler = guarded([this_ = screen<S>(), method](Ref*) { (this_->*method)(); }, status);
    }
    // The same for handlers that ask which button it was.
    template <class S>
    void click(std::string_view name, void (S::*method)(Ref*), BNTStauts status = BNTStauts::Pause)
    {
        if (wants(name))
            m_handler =
                guarded([this_ = screen<S>(), method](Ref* sender) { (this_->*method)(sender); }, status);
    }
    // A handler that hears every event and guards itself.
    template <class S> void handler(std::string_view name, void (S::*method)(Ref* sender, ControlEvent))
    {
        if (wants(name))
            m_handler = [this_ = screen<S>(), method](
                            Ref* sender, ControlEvent event) { (this_->*method)(sender, event); };
    }
    // What a timeline calls at a time.
    template <class S> void call(std::string_view name, void (S::*method)())
    {
        if (wants(name))
            m_handler = [this_ = screen<S>(), method](Ref*, ControlEvent) { (this_->*method)(); };
    }

    struct Names {
        std::vector<std::string> members;
        std::vector<std::string> handlers;
    };

private:
    friend class LayoutLayer;
    enum class Question { Member, Handler, List, Gaps };

    LayoutBinder(LayoutLayer& layer, Question question, std::string_view name, Node* node, Names* names)
        : m_layer(layer)
        , m_question(question)
        , m_name(name)
        , m_node(node)
        , m_names(names)
    {
    }

    template <class T> void assign(T*& field)
    {
        m_found = true;
        field = dynamic_cast<T*>(m_node);
        m_misfit = !field;
    }
    template <class T> T* standIn()
    {
        auto node = createObject<T>();
        keep(node);
        return node.get();
    }
    void keep(RefPtr<Node> standIn);
    template <class S> S* screen() const { return static_cast<S*>(&m_layer); }
    bool wants(std::string_view name);
    Control::Handler guarded(std::function<void(Ref*)> handler, BNTStauts status) const;
    int numberIn(std::string_view pattern) const; // -1 when the asked name does not fit the pattern
    static std::string numbered(std::string_view pattern, int number);

    LayoutLayer& m_layer;
    Question m_question;
    std::string_view m_name;
    Node* m_node;
    Names* m_names;
    Control::Handler m_handler;
    const char* m_group = nullptr;
    bool m_found = false;
    bool m_misfit = false;
    bool m_mayLack = false;
    bool m_isBorrowed = false;
};
