#pragma once

#include "platform/data/RecordType.h"

// The server's names for a record class, and how the class is synchronised.
struct SyncNames {
    static QString server(const RecordType &type);      // "equip\\EquipmentMainRecord"
    static QString prefix(const RecordType &type);      // "EquipmentMainRecord", the prefix of form fields
    static int rowSize(const RecordType &type);         // bytes, estimated
    static bool isSynchronised(const RecordType &type); // has a table on the server
    // The column with the time of the last change. Null if the class has none, or must always be downloaded
    // in full (NoFastSync).
    static const FieldInfo *changed(const RecordType &type);
};
