/*
 * Describes one mail as a row that holds both the message and its delivery state: sender,
 * recipient and text, then the attempt counters and the times of the last attempt and of sending.
 */
#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// A mail about a repair report.
struct DB_Rsc_User_Mail : DB_TableBase_rsc {
    RECORD(DB_Rsc_User_Mail, DB_TableBase_rsc)
    MARKERS(TableName{"rsc\\RscUserMail"}, IndexCheck{"id"}, EstimateSize{2148});

    FIELD(int, id, PrimaryKey{});
    FIELD(DateTime, date_published);
    FIELD(QString, sender_user_id);
    FIELD(QString, sender_name);
    FIELD(int, sender_company_id);
    // Ties the mail to its report. It is indexed, unlike the address and sender columns.
    FIELD(int, rsc_id, Indexed{}); // DB_Rsc_Post::id
    FIELD(QString, from_email);
    FIELD(QString, to_email);
    FIELD(QString, to_name);
    FIELD(QString, subject);
    FIELD(QString, message);
    FIELD(int, max_attempts);
    FIELD(int, attempts);
    FIELD(int, success);
    FIELD(DateTime, last_attempt);
    FIELD(DateTime, date_sent);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
