/*
 * Calls static Java methods from C++ through JNI. The public call functions each hand a result
 * type and a small lambda to call(), which gets this thread's environment, opens a local frame,
 * finds class and method, converts the arguments, invokes, and turns an exception into an empty
 * answer. Texts cross as UTF-8 byte arrays; the local references made on the way are left for the
 * frame around them.
 */
#include "java/JavaBridge.h"

#include "base/Log.h"
#include "java/Machine.h"

namespace engine::java {

namespace {

// Frees what a call leaves behind in Java.
class LocalFrame {
public:
    explicit LocalFrame(JNIEnv* env)
        : m_env(env)
    {
        // Room for at least 16 local references. A native thread that stays attached doesn't
        // return to Java, which would free them, so they would pile up without the frame.
        env->PushLocalFrame(16);
    }
    LocalFrame(const LocalFrame&) = delete;
    // No reference is carried out, so a result has to be a plain C++ value by now.
    ~LocalFrame() { m_env->PopLocalFrame(nullptr); }

private:
    JNIEnv* m_env;
};

// A pending exception would end the next call.
bool hasThrown(JNIEnv* env, std::string_view method)
{
    jthrowable error = env->ExceptionOccurred();
    if (!error)
        return false;
    // Has to come before toString() is called, as that can't run while an exception is pending.
    // The reference in error stays usable.
    env->ExceptionClear();
    jmethodID toString = env->GetMethodID(env->GetObjectClass(error), "toString", "()Ljava/lang/String;");
    auto* text = static_cast<jstring>(env->CallObjectMethod(error, toString));
    // toString() can throw as well; the log then shows an empty reason.
    if (env->ExceptionCheck()) {
        env->ExceptionClear();
        text = nullptr;
    }
    log("Java: %.*s threw %s", int(method.size()), method.data(), toText(env, text).c_str());
    return true;
}

constexpr const char* textType = "Ljava/lang/String;";

std::string signature(const std::vector<Argument>& arguments, const char* result)
{
    // The JNI signature must match the Java method exactly. Arguments {5, "a"} with result "V"
    // give "(ILjava/lang/String;)V".
    constexpr const char* types[] = {"I", "F", textType}; // in the order of Argument
    std::string text = "(";
    for (const auto& argument : arguments)
        text += types[argument.index()];
    return text + ")" + result;
}

// A text becomes a new local reference, so this runs inside the frame of call().
jvalue toValue(JNIEnv* env, const Argument& argument)
{
    jvalue value{};
    if (const auto* number = std::get_if<int>(&argument))
        value.i = *number;
    else if (const auto* fraction = std::get_if<float>(&argument))
        value.f = *fraction;
    else
        value.l = toJava(env, std::get<std::string>(argument));
    return value;
}

template <class Invoke>
auto call(std::string_view className, std::string_view method, const std::vector<Argument>& arguments,
    const char* resultType, Invoke invoke)
{
    using Result = decltype(invoke(nullptr, nullptr, nullptr, nullptr));
    JNIEnv* env = environment();
    if (!env)
        return std::optional<Result>();
    LocalFrame frame(env);
    // The name goes to JNI as it stands, so it is written with slashes, as in "java/lang/String".
    jclass type = env->FindClass(std::string(className).c_str());
    jmethodID id = type
        ? env->GetStaticMethodID(type, std::string(method).c_str(), signature(arguments, resultType).c_str())
        : nullptr;
    // A failed look-up leaves an exception pending too. It is cleared without a log line, and the
    // caller sees just the empty answer.
    if (!id) {
        env->ExceptionClear();
        return std::optional<Result>();
    }
    std::vector<jvalue> values;
    for (const auto& argument : arguments)
        values.push_back(toValue(env, argument));
    // Taken before the check, but worth nothing if Java threw: then it is reset below.
    std::optional<Result> result = invoke(env, type, id, values.data());
    if (hasThrown(env, method))
        result.reset();
    return result;
}

} // namespace

bool callVoid(std::string_view className, std::string_view method, const std::vector<Argument>& arguments)
{
    return call(className, method, arguments, "V",
        [](JNIEnv* env, jclass type, jmethodID id, const jvalue* values) {
            env->CallStaticVoidMethodA(type, id, values);
            // Stands for "came through", as an optional can't hold void.
            return true;
        })
        .has_value();
}

std::optional<int> callInt(
    std::string_view className, std::string_view method, const std::vector<Argument>& arguments)
{
    return call(
        className, method, arguments, "I", [](JNIEnv* env, jclass type, jmethodID id, const jvalue* values) {
            return int(env->CallStaticIntMethodA(type, id, values));
        });
}

std::optional<bool> callBool(
    std::string_view className, std::string_view method, const std::vector<Argument>& arguments)
{
    return call(
        className, method, arguments, "Z", [](JNIEnv* env, jclass type, jmethodID id, const jvalue* values) {
            return env->CallStaticBooleanMethodA(type, id, values) != JNI_FALSE;
        });
}

std::optional<std::string> callText(
    std::string_view className, std::string_view method, const std::vector<Argument>& arguments)
{
    return call(className, method, arguments, textType,
        [](JNIEnv* env, jclass type, jmethodID id, const jvalue* values) {
            // After a throw the text is null, and toText() returns at once without another JNI
            // call, so the exception is still there for hasThrown().
            return toText(env, static_cast<jstring>(env->CallStaticObjectMethodA(type, id, values)));
        });
}

// Java's own string class converts: JNI's functions know a form of UTF-8 only that breaks emoji.
std::string toText(JNIEnv* env, jstring text)
{
    if (!text)
        return {};
    jmethodID getBytes = env->GetMethodID(env->GetObjectClass(text), "getBytes", "(Ljava/lang/String;)[B");
    // The charset's name is plain ASCII, which NewStringUTF() handles correctly.
    auto* bytes = static_cast<jbyteArray>(env->CallObjectMethod(text, getBytes, env->NewStringUTF("UTF-8")));
    std::string result(std::size_t(env->GetArrayLength(bytes)), '\0');
    env->GetByteArrayRegion(bytes, 0, jsize(result.size()), reinterpret_cast<jbyte*>(result.data()));
    // Without a zero find() gives npos, and the whole text is kept.
    return result.substr(0, result.find('\0'));
}

jstring toJava(JNIEnv* env, std::string_view text)
{
    text = text.substr(0, text.find('\0'));
    jbyteArray bytes = env->NewByteArray(jsize(text.size()));
    env->SetByteArrayRegion(bytes, 0, jsize(text.size()), reinterpret_cast<const jbyte*>(text.data()));
    jclass type = env->FindClass("java/lang/String");
    jmethodID make = env->GetMethodID(type, "<init>", "([BLjava/lang/String;)V");
    return static_cast<jstring>(env->NewObject(type, make, bytes, env->NewStringUTF("UTF-8")));
}

} // namespace engine::java
