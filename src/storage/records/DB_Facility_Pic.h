#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/schema/SyncHooks.h"

// The photos of the facilities.
struct DB_Facility_Pic : DB_TableBase_rsc {
    RECORD(DB_Facility_Pic, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\EquipmentPicRecord"}, IndexCheck{"id"}, EstimateSize{230},
            ICleanCacheEvery::of<Self>());

    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(int, equip_seq, Indexed{}); // DB_Facility::seq
    FIELD(QString, pic_link);         // path on the file server
    FIELD(int, pic_order);
    FIELD(QString, pic_name);
    FIELD(QString, pic_md5);
    FIELD(QString, pic_ext);
    FIELD(DateTime, c_date, NoUpload{});
    FIELD(DateTime, e_date);
    FIELD(DateTime, d_date);
    FIELD(QString, e_user);
    FIELD(QString, is_del);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    bool IsShown() const { return is_del != "1" && pic_order > 0 && !pic_md5.isEmpty(); }
    void CleanCacheEvery() const; // deletes the cached copy of a picture that may have changed
};
