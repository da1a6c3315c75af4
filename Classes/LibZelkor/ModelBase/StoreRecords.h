#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// One file of the package's data: a row of its index.
class MyFileInfo : public ModelBase {
    RECORD(MyFileInfo)
    FIELD(int, Type, "type")
    FIELD(std::string, File, "file") // "data/ShopInfo.json"
};

// The version of the player's stored data, which the migration at launch raises step by step.
class DataBase : public ModelBase {
    RECORD(DataBase)
    FIELD(int, Id, "id", Required)
    FIELD(int, Version, "version", Required)
};

// One setting of the player.
class DizivadDictionary : public ModelBase {
    RECORD(DizivadDictionary)
    FIELD(int, Id, "id", Required)
    FIELD(std::string, Value, "value")
    FIELD(std::string, Key, "key")
};

// A key and its value with a description, as a table may carry them.
class DizivadDictionaryInfo : public ModelBase {
    RECORD(DizivadDictionaryInfo)
    FIELD(int, Id, "id", Required)
    FIELD(std::string, Des, "des")
    FIELD(std::string, Value, "value")
    FIELD(std::string, Key, "key")
};

// A statement that keeps two databases alike. Stored ones are kept; nothing runs them.
class SynchronousData : public ModelBase {
    RECORD(SynchronousData)
    FIELD(int, Id, "id", Required)
    FIELD(std::string, SqlStr, "sqlStr")
    FIELD(std::string, Name, "name")
    FIELD(int, IsInfo, "is_info", Required)
    FIELD(int, Type, "type", Required)
    FIELD(int, StatementType, "statementType", Required)
    FIELD(int, SqlId, "sqlId", Required)

public:
    void initData(
        int id, std::string sqlStr, std::string name, int isInfo, int type, int statementType, int sqlId)
    {
        setId(id);
        setSqlStr(std::move(sqlStr));
        setName(std::move(name));
        setIsInfo(isInfo);
        setType(type);
        setStatementType(statementType);
        setSqlId(sqlId);
    }
};
