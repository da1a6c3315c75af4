/*
 * Checks the text a message is sent as: the command with its record's JSON right behind it, the
 * command alone without a record, and nothing for the type WithoutText.
 */
#include "Data/SocketData.h"

#include "Data/NetStringValue.h"

#include <gtest/gtest.h>

TEST(SocketData, IsItsCommandAndItsRecord)
{
    const auto record = NetStringValue::createInstance();
    record->setValue("4711");
    const struct {
        RefPtr<ModelBase> record;
        SocketType type;
        const char* text;
    } cases[]{{record, SocketType::WithText, R"(2000{"value":"4711"})"}, {{}, SocketType::WithText, "2000"},
        {record, SocketType::WithoutText, ""}};
    for (const auto& [data, type, text] : cases)
        EXPECT_EQ(makeRef<SocketData>("2000", data, type)->serialize(), text);
}
