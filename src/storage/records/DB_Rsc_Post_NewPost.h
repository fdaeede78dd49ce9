#pragma once

#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/Rsc_Post_Extra.h"

// A new repair report or reply, pending in the outbox. The table of this class is always empty.
struct DB_Rsc_Post_NewPost : DB_TableBase_rsc {
    RECORD(DB_Rsc_Post_NewPost, DB_TableBase_rsc)
    MARKERS(NoAutoSync{}, ISubject::of<Self>("[[修繕]]"));

    FIELD(QString, reply_to, PartOf::of<DB_Rsc_Post>()); // empty for a new report
    FIELD(QString, comid);
    FIELD(QString, p_from);
    FIELD(QString, p_name);
    FIELD(QString, p_userid);
    FIELD(QString, company_id);
    FIELD(QString, p_company_id);
    FIELD(QString, p_gender);
    FIELD(QString, p_sponsor); // the sender's account
    FIELD(QString, post_by_agent);
    FIELD(QString, p_ticketid);
    FIELD(QString, p_email, UseUrlEncode{});
    FIELD(QString, f_title, UseUrlEncode{});
    FIELD(QString, f_content, UseUrlEncode{});
    FIELD(QString, f_place, UseUrlEncode{});
    FIELD(quint8, inh_visible);
    FIELD(QString, pics, DoPictureUpload{}); // JSON: list of local paths
    FIELD(QString, f_accordance);            // what it is based on
    FIELD(QString, f_type);
    FIELD(QString, p_type);
    FIELD(QString, logs);   // JSON: DB_Maintenance_Record::seq of the forwarded findings
    FIELD(QString, ids);    // JSON: DB_Patrol_Check_Log::id of the forwarded findings
    FIELD(QString, equips); // JSON: DB_Facility::seq of the affected facilities
    FIELD(QString, tags);   // JSON: tagged users, without the outer brackets
    FIELD(QString, dorel_agent);
    FIELD(QString, crm_agent);
    FIELD(QString, contact_user);
    FIELD(QString, contact_phone);
    FIELD(QString, speed_code);
    FIELD(QString, speed_name);
    FIELD(QString, speed_processing_days);
    FIELD(int, except_holiday);
    FIELD(QString, write_at); // full name of the author
    FIELD(DateTime, scheduled_completion_date, NoUploadOnEmpty{});
    FIELD(QString, email_cc_save); // JSON: list of addresses
    FIELD(QString, PostAsAdmin);

    QString Subject(Database &database) const;
    QString Summary() const;
    QStringList Photos(Database &database) const;

    // The contents of columns with lists. Empty if the JSON can't be read.
    QList<QString> email_cc() const;
    QList<int> list_logs() const;
    QList<int> list_equips() const;
    QList<QString> list_ids() const;
    QList<Rsc_Post_Extra::C_Tags> list_tags() const;
    void Set_email_cc(const QList<QString> &addresses);
    void Set_list_logs(const QList<int> &list);
    void Set_list_equips(const QList<int> &list);
    void Set_list_ids(const QList<QString> &list);
    void Set_list_tags(const QList<Rsc_Post_Extra::C_Tags> &users);
};
