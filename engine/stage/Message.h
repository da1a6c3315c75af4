#pragma once

#include "stage/Notifications.h"

#include <functional>
#include <string>
#include <type_traits>

namespace engine {

// A notification between parts that don't know each other, with its payload as the handlers take it: a value,
// `Record&`, or `Record*` where there may be none. Declared once; a wrong name or payload does not compile.
template <class Payload = void, class Name = std::string_view> struct Message {
    Name name;
    constexpr operator std::string_view() const { return name; }
};

// One for each row of several lists: both numbers end the name.
template <class Payload> struct RowMessage {
    std::string_view name;

    Message<Payload, std::string> operator()(int list, int row) const
    {
        return {std::string(name) + std::to_string(list) + "_" + std::to_string(row)};
    }
};

namespace payloads {

// What the notification centre cannot carry by itself.
template <class T> struct Boxed : Ref {
    explicit Boxed(const T& value)
        : value(value)
    {
    }
    const T value;
};

template <class T, class... Types> constexpr bool isOneOf = (std::is_same_v<T, Types> || ...);

template <class T> Value pack(const T& payload)
{
    if constexpr (std::is_pointer_v<T> || isOneOf<T, bool, int, std::string, Value::Map>)
        return payload;
    else
        return makeRef<Boxed<T>>(payload);
}

// A handler may leave the payload out.
template <class Payload, class Handler> void tell(Handler& handler, const Value& payload)
{
    using T = std::remove_cvref_t<Payload>;
    if constexpr (std::is_invocable_v<Handler&>)
        handler();
    else if constexpr (std::is_reference_v<Payload>) {
        if (T* record = payload.object<T>())
            handler(*record);
    } else if constexpr (std::is_pointer_v<T>)
        handler(payload.object<std::remove_pointer_t<T>>());
    else if constexpr (std::is_same_v<T, bool>)
        handler(payload.toBool());
    else if constexpr (std::is_same_v<T, int>)
        handler(payload.toInt());
    else if constexpr (std::is_same_v<T, std::string>)
        handler(payload.toText());
    else if constexpr (std::is_same_v<T, Value::Map>)
        handler(payload.map());
    else if (const auto* boxed = payload.object<Boxed<T>>())
        handler(boxed->value);
}

} // namespace payloads

template <class Name> void post(const Message<void, Name>& message) { notifications::post(message); }

template <class Payload, class Name>
void post(const Message<Payload, Name>& message, std::type_identity_t<Payload> payload)
{
    if constexpr (std::is_reference_v<Payload>)
        notifications::post(message, &payload);
    else
        notifications::post(message, payloads::pack(payload));
}

// The handler is an operation of the target or any function, with the payload or without.
template <class Payload, class Target, class Handler> Observer observer(Target* target, Handler handler)
{
    if constexpr (std::is_member_function_pointer_v<Handler>)
        return observer<Payload>(target, std::bind_front(handler, target));
    else
        return [handler](const Value& payload) mutable { payloads::tell<Payload>(handler, payload); };
}

template <class Target, class Payload, class Name, class Handler>
void observe(Target* target, const Message<Payload, Name>& message, Handler handler)
{
    notifications::observe(target, message, observer<Payload>(target, std::move(handler)));
}

template <class... Payloads, class... Names>
void unobserve(Ref* target, const Message<Payloads, Names>&... messages)
{
    (notifications::unobserve(target, messages), ...);
}

template <class Payload, class Name> bool isObserved(const Message<Payload, Name>& message)
{
    return notifications::isObserved(message);
}

} // namespace engine
