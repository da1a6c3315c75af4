#include "java/Machine.h"

#include "java/JavaBridge.h"

#include <clocale>
#include <cstdlib>
#include <dlfcn.h>
#include <filesystem>
#include <future>
#include <vector>

namespace engine::java {

namespace {

namespace fs = std::filesystem;

std::shared_future<JavaVM*> startedMachine;

// Looked for at run time, so that the game starts on a machine without Java too.
void* openLibrary()
{
    std::error_code none;
    const char* home = std::getenv("JAVA_HOME");
    for (const fs::path& folder :
        {fs::path(home ? home : ""), fs::canonical("/usr/bin/java", none).parent_path().parent_path()})
        if (void* library = dlopen((folder / "lib/server/libjvm.so").c_str(), RTLD_NOW))
            return library;
    return nullptr;
}

JavaVM* createMachine(const std::string& classPath)
{
    void* library = openLibrary();
    auto create =
        library ? reinterpret_cast<decltype(&JNI_CreateJavaVM)>(dlsym(library, "JNI_CreateJavaVM")) : nullptr;
    if (!create)
        return nullptr;
    const std::string path = "-Djava.class.path=" + classPath;
    // Small, and quick to start: it compiles nothing, this collector maps prepared objects, and the prepared
    // classes stay at the address that they were made for. -Xrs leaves Ctrl+C to the program. Its figures for
    // observers would move the working folder of the whole program for a moment.
    std::vector<JavaVMOption> options;
    for (const char* option : {path.c_str(), "-Xrs", "-Xint", "-XX:+UseG1GC", "-Xmx32m", "-XX:-UsePerfData",
             "-XX:+UnlockDiagnosticVMOptions", "-XX:ArchiveRelocationMode=0"})
        options.push_back({const_cast<char*>(option), nullptr});
    JavaVMInitArgs arguments{JNI_VERSION_1_8, int(options.size()), options.data(), JNI_TRUE};
    JavaVM* machine = nullptr;
    void* env = nullptr;
    if (create(&machine, &env, &arguments) != JNI_OK)
        return nullptr;
    machine->DetachCurrentThread();
    return machine;
}

struct Attachment {
    JavaVM* machine = nullptr;
    ~Attachment()
    {
        if (machine)
            machine->DetachCurrentThread();
    }
};

} // namespace

void startMachine(const std::string& classPath)
{
    // The machine switches the program to the user's locale, which may write 0,5. Not this thread.
    static const locale_t plain = newlocale(LC_ALL_MASK, "C.UTF-8", nullptr);
    uselocale(plain);
    startedMachine = std::async(std::launch::async, createMachine, classPath).share();
}

void useMachine(JavaVM* machine)
{
    std::promise<JavaVM*> given;
    given.set_value(machine);
    startedMachine = given.get_future().share();
}

bool hasMachine() { return environment() != nullptr; }

JNIEnv* environment()
{
    static thread_local Attachment attachment;
    JavaVM* machine = startedMachine.valid() ? startedMachine.get() : nullptr;
    if (!machine)
        return nullptr;
    void* env = nullptr;
    if (machine->GetEnv(&env, JNI_VERSION_1_8) == JNI_EDETACHED
        && machine->AttachCurrentThreadAsDaemon(&env, nullptr) == JNI_OK)
        attachment.machine = machine;
    return static_cast<JNIEnv*>(env);
}

} // namespace engine::java
