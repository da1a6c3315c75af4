#pragma once

#include <jni.h>

namespace engine::java {

// This thread's way into the Java machine, open until the thread ends. None without a machine.
JNIEnv* environment();

} // namespace engine::java
