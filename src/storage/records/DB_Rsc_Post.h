#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/schema/SyncHooks.h"

// A repair report or a reply to one.
struct DB_Rsc_Post : DB_TableBase_rsc {
    RECORD(DB_Rsc_Post, DB_TableBase_rsc)
    MARKERS(TableName{"RscPost"}, IndexCheck{"id"}, EstimateSize{374}, IUploadPic::of<Self>(),
            ICleanCache::of<Self>(), IOvertaken::of<Self>(), ISubject::of<Self>("[[修繕]]"));

    CODES(f_statusEnum, none = 0, 新件 = 1, 執行 = 4, 等待驗收 = 5, 結案 = 6, 未結案 = 99);
    CODES(f_progressEnum, 新案件 = 0, 處理中 = 10, 申請驗收 = 20, 驗收未通過 = 25, 驗收通過 = 30,
          未結案 = 99);
    CODES(p_typeEnum, 住戶 = 0, 經理 = 1, 建商 = 2, 設備商 = 4, 社區監控 = 8, Keeper = 16, 處長 = 32,
          系統管理者 = 64, 吧枱祕書 = 128, CRM客戶 = 100, 公司單位 = 9);
    CODES(f_typeEnum, none = -99, 管理中心 = 2, 代發私領域 = 3, 代發公領域 = 4, 住戶私領域 = 5,
          住戶公領域 = 6, 建商發佈私領域 = 11, 建商發佈公領域 = 12, 設備商發佈私領域 = 21,
          設備商發佈公領域 = 22, CRM客戶私領域 = 101, CRM客戶公領域 = 102, 代發CRM客戶私領域 = 103,
          代發CRM客戶公領域 = 104);
    CODES(f_actions, 詢價 = 1, 簽核 = 2, 自行修繕 = 4);

    FIELD(int, id, PrimaryKey{});
    FIELD(DateTime, c_date, Indexed{"list"}, NoUpload{});
    FIELD(DateTime, e_date);
    FIELD(QString, threadid, Indexed{"list"});          // empty until it is uploaded
    FIELD(QString, parent_id, Indexed{});               // of a reply: the threadid of its report
    FIELD(QString, uuidx, JsonName{"uuid"}, Indexed{}); // with which it was sent
    FIELD(int, company_id, Indexed{"list"});
    FIELD(int, comid);
    FIELD(int, p_type); // p_typeEnum; p_: the author
    FIELD(QString, p_from);
    FIELD(QString, p_name);
    FIELD(QString, p_userid);
    FIELD(int, p_company_id);
    FIELD(QString, p_cust_id);
    FIELD(QString, p_cust_name);
    FIELD(QString, p_ticketid);
    FIELD(int, f_type, Indexed{"list"}); // f_typeEnum
    FIELD(int, f_status, Indexed{"list"}, ByStep{int(f_statusEnum::結案)});
    FIELD(int, f_action); // f_actions
    FIELD(QString, f_title);
    FIELD(int, f_price);
    FIELD(int, f_price_crm);
    FIELD(quint8, inh_visible); // 1: residents may see it
    FIELD(QString, write_at);   // full name of the author
    FIELD(QString, deleted_by);
    FIELD(int, is_del, Indexed{"list"});
    FIELD(QString, extra); // JSON: text, place, photos, tags and more
    FIELD(QString, equips);
    FIELD(QString, contact_user);
    FIELD(QString, contact_phone);
    FIELD(QString, speed_code);
    FIELD(QString, speed_name);
    FIELD(QString, speed_processing_days);
    FIELD(int, except_holiday); // 1: holidays don't count
    FIELD(DateTime, scheduled_completion_date);
    FIELD(DateTime, real_completion_date);
    FIELD(QString, year);
    FIELD(QString, month);
    FIELD(int, community_stream_one);
    FIELD(int, community_stream_two);
    FIELD(int, company_stream_one);
    FIELD(int, company_stream_two);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    bool INQUIRY() const { return f_action & int(f_actions::詢價); }
    bool SIGN() const { return f_action & int(f_actions::簽核); }
    bool DIY() const { return f_action & int(f_actions::自行修繕); }
    void Set_INQUIRY(bool on) { setAction(f_actions::詢價, on); }
    void Set_SIGN(bool on) { setAction(f_actions::簽核, on); }
    void Set_DIY(bool on) { setAction(f_actions::自行修繕, on); }

    p_typeEnum p_typeE() const { return p_typeEnum(p_type); }
    f_typeEnum f_typeE() const { return f_typeEnum(f_type); }
    f_statusEnum f_statusE() const { return f_statusEnum(f_status); }
    void Set_p_typeE(p_typeEnum type) { p_type = int(type); }
    void Set_f_typeE(f_typeEnum type) { f_type = int(type); }
    void Set_f_statusE(f_statusEnum status) { f_status = int(status); }

    // True if somebody has begun to work on this report. Servers may also give replies a status, which means
    // nothing.
    bool IsTakenUp() const { return parent_id.isEmpty() && f_statusE() != f_statusEnum::新件; }

    // The f_type of a new report.
    static f_typeEnum to_t_typeEnum(bool PostAsAdmin, bool behalf, bool public_area, int DorelCRM);

    // The message that the user's step wasn't sent, because others had already changed the report.
    static QString Overtaken(const QString &title, const QString &step, const QString &state);
    QString Overtaken(const DB_Rsc_Post *server_data, Database &database) const;

    QString Subject(Database &database) const;
    QString Summary() const;

    // The address of a photo on the server, or its path on this device until it is uploaded.
    QString PhotoAddress(const QString &name) const;

    TaskOf<bool> UploadPic(SyncSession &session, const DB_NewData *db_new_data);
    static void BatchFinished() {}
    static void CleanCache();

private:
    void setAction(f_actions action, bool on)
    {
        f_action = on ? f_action | int(action) : f_action & ~int(action);
    }
};
