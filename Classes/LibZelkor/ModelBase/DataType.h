#pragma once

// What a field of a record holds. The numbers are part of the framework's surface.
enum class DataType {
    Bool = 0, // never a field
    Id = 1, // an integer that reads -1 when absent
    Int = 2,
    Float = 3,
    String = 4,
    IntList = 5, // only read, never written
    StringList = 6,
    ModelList = 7,
    Model = 8, // only read, never written
    Int64 = 9,
    None = 11, // the answer for a name that is no field
};
