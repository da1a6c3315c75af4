#pragma once

#include <jni.h>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

// Static methods of the app's Java part. Callable from any thread; looked up each time. An answer is empty
// when there is no Java machine, class or method, or when Java threw: the caller takes its own value then.
namespace engine::java {

using Argument = std::variant<int, float, std::string>;

// Desktop: comes up on a thread of its own, and calls wait for it. Without Java nothing happens.
void startMachine(const std::string& classPath);
void useMachine(JavaVM* machine); // phone
bool hasMachine();

bool callVoid(
    std::string_view className, std::string_view method, const std::vector<Argument>& arguments = {});
std::optional<int> callInt(
    std::string_view className, std::string_view method, const std::vector<Argument>& arguments = {});
std::optional<bool> callBool(
    std::string_view className, std::string_view method, const std::vector<Argument>& arguments = {});
std::optional<std::string> callText(
    std::string_view className, std::string_view method, const std::vector<Argument>& arguments = {});

// Real UTF-8 both ways, emoji included, up to the first zero; none gives "".
std::string toText(JNIEnv* env, jstring text);
jstring toJava(JNIEnv* env, std::string_view text);

} // namespace engine::java
