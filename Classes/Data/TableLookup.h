#pragma once

#include "LibZelkor/ModelBase/FileDataManager.h"

// Rows of the package's tables, in their order there.
template <class T> std::vector<T*> tableRows()
{
    auto rows = FileDataManager::getInstance()->getInfoList<T>();
    return {rows.begin(), rows.end()};
}

// The first row that matches, or none.
template <class T, class Matches> T* findRow(Matches matches)
{
    for (T* row : FileDataManager::getInstance()->getInfoList<T>())
        if (matches(*row))
            return row;
    return nullptr;
}

template <class T> T* findRowById(int id)
{
    return findRow<T>([id](const T& row) { return row.getId() == id; });
}
