#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A single value, a number or a text. One made without a kind holds both in memory and sends neither.
class NetValue : public ModelBase {
public:
    using Self = NetValue;
    static constexpr const char* CLAZZ = "NetValue";
    static RefPtr<NetValue> createInstance(DataType kind = DataType::None) { return makeRef<NetValue>(kind); }
    static ReflectBase& reflect(); // the fields of every kind

    explicit NetValue(DataType kind = DataType::None)
        : m_kind(kind)
    {
    }
    std::string getClassName() const override { return CLAZZ; }
    const ReflectBase& getReflect() const override;

    FIELD(int, IntValue, "value")
    FIELD(std::string, StringValue, "value")
    MEMBER(int, ErrorCode)

private:
    DataType m_kind;
};
