#pragma once

#include "platform/data/RecordType.h"

// What a record class is called at the server, and how it is synchronised.
struct SyncNames {
    static QString server(const RecordType &type); // "equip\\EquipmentMainRecord"
    static QString prefix(const RecordType &type); // "EquipmentMainRecord", before the fields of its forms
    static int rowSize(const RecordType &type);    // bytes, estimated
    static bool isSynchronised(const RecordType &type);      // as a table
    static const FieldInfo *changed(const RecordType &type); // sync_time, if its newest row tells anything
};
