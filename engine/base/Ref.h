#pragma once

#include <cstddef>
#include <type_traits>
#include <utility>

namespace engine {

// Base of everything that is shared: scene nodes, records, pictures. Its count belongs to the main thread.
class Ref {
public:
    Ref() { ++s_alive; }
    Ref(const Ref&)
        : Ref()
    {
    }
    Ref& operator=(const Ref&) { return *this; }

    // How many objects live now: tests compare it before and after.
    static long alive() { return s_alive; }

protected:
    virtual ~Ref();

private:
    template <class T> friend class RefPtr;
    template <class T> friend class WeakPtr;

    // Lives as long as the longest weak pointer; `object` is cleared when destruction begins.
    struct WeakLink {
        Ref* object;
        std::size_t users;
    };

    void retain() { ++m_count; }
    void release()
    {
        if (--m_count == 0)
            destroy();
    }
    void destroy();
    WeakLink* weakLink();

    inline static long s_alive = 0;
    int m_count = 0;
    WeakLink* m_weak = nullptr;
};

// Owns a share of its object. Made from a plain pointer or from `T::create(...)`.
template <class T> class RefPtr {
public:
    RefPtr() = default;
    RefPtr(std::nullptr_t) { }
    RefPtr(T* object)
        : m_object(object)
    {
        if (m_object)
            asRef(m_object)->retain();
    }
    RefPtr(const RefPtr& other)
        : RefPtr(other.get())
    {
    }
    RefPtr(RefPtr&& other) noexcept
        : m_object(std::exchange(other.m_object, nullptr))
    {
    }
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    RefPtr(const RefPtr<U>& other)
        : RefPtr(other.get())
    {
    }
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    RefPtr(RefPtr<U>&& other) noexcept
        : m_object(other.leak())
    {
    }
    ~RefPtr() { reset(); }

    RefPtr& operator=(RefPtr other) noexcept
    {
        std::swap(m_object, other.m_object);
        return *this;
    }

    // The member is empty before the object goes: its destructor may look here.
    void reset()
    {
        if (T* object = std::exchange(m_object, nullptr))
            asRef(object)->release();
    }

    T* get() const { return m_object; }
    T* operator->() const { return m_object; }
    T& operator*() const { return *m_object; }
    explicit operator bool() const { return m_object != nullptr; }
    operator T*() const& { return m_object; }
    operator T*() const&& = delete; // the object would be gone in the next line

    friend bool operator==(const RefPtr& a, const RefPtr& b) { return a.m_object == b.m_object; }
    template <class U> friend bool operator==(const RefPtr& a, U* b) { return a.m_object == b; }
    friend bool operator==(const RefPtr& a, std::nullptr_t) { return !a.m_object; }

private:
    template <class U> friend class RefPtr;
    static Ref* asRef(T* object) { return const_cast<std::remove_const_t<T>*>(object); }
    T* leak() { return std::exchange(m_object, nullptr); }

    T* m_object = nullptr;
};

// Looks at an object that may die; reads empty from the moment its destruction begins.
template <class T> class WeakPtr {
public:
    WeakPtr() = default;
    WeakPtr(std::nullptr_t) { }
    WeakPtr(T* object)
        : m_object(object)
    {
        if (object) {
            m_link = static_cast<Ref*>(object)->weakLink();
            ++m_link->users;
        }
    }
    WeakPtr(const RefPtr<T>& object)
        : WeakPtr(object.get())
    {
    }
    WeakPtr(const WeakPtr& other)
        : m_object(other.m_object)
        , m_link(other.m_link)
    {
        if (m_link)
            ++m_link->users;
    }
    WeakPtr(WeakPtr&& other) noexcept
        : m_object(std::exchange(other.m_object, nullptr))
        , m_link(std::exchange(other.m_link, nullptr))
    {
    }
    ~WeakPtr()
    {
        if (m_link && --m_link->users == 0)
            delete m_link;
    }
    WeakPtr& operator=(WeakPtr other) noexcept
    {
        std::swap(m_object, other.m_object);
        std::swap(m_link, other.m_link);
        return *this;
    }

    T* get() const { return m_link && m_link->object ? m_object : nullptr; }
    RefPtr<T> lock() const { return RefPtr<T>(get()); }
    T* operator->() const { return get(); }
    explicit operator bool() const { return get() != nullptr; }

private:
    T* m_object = nullptr;
    Ref::WeakLink* m_link = nullptr;
};

// What every `T::create(...)` does: construct, run the virtual `init`, answer empty when that fails.
template <class T, class... Args> RefPtr<T> createObject(Args&&... args)
{
    RefPtr<T> object(new T);
    if (!object->init(std::forward<Args>(args)...))
        return {};
    return object;
}

// For objects without an `init` that can fail.
template <class T, class... Args> RefPtr<T> makeRef(Args&&... args)
{
    return RefPtr<T>(new T(std::forward<Args>(args)...));
}

} // namespace engine
