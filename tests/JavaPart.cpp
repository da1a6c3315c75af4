/*
 * Builds the class paths; the phone's folder comes first, so its classes win.
 */
#include "JavaPart.h"

#include "java/JavaBridge.h"

void startJava() { engine::java::startMachine(JAVA_FOLDER ":" TEST_JAVA_FOLDER "samples"); }

void startPhoneJava()
{
    engine::java::startMachine(TEST_JAVA_FOLDER "phone:" JAVA_FOLDER ":" TEST_JAVA_FOLDER "samples");
}
