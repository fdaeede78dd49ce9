#pragma once

#include "platform/data/Record.h"
#include "storage/schema/Codes.h"

// The further content of a repair report or reply: the JSON in DB_Rsc_Post::extra.
struct Rsc_Post_Extra {
    CODES(p_genderEnum, 小姐 = 0, 先生 = 1);

    struct C_Inquery { // addresses of the service for price inquiries
        RECORD(C_Inquery)
        FIELD(QString, index);
        FIELD(QString, summary);
    };
    struct C_Tags { // a user to notify
        RECORD(C_Tags)
        FIELD(int, role);
        FIELD(QString, name);
        FIELD(QString, id); // account
    };

    RECORD(Rsc_Post_Extra)
    FIELD_SET(int, p_gender, 1);
    FIELD(QString, p_name);
    FIELD(QString, p_email);
    FIELD(QString, p_sponsor); // the sender's account
    FIELD(QString, f_content);
    FIELD(QString, f_accordance); // what it is based on
    FIELD(QString, f_place);
    FIELD(QList<QString>, f_pics); // names of photos, or their paths on this device
    FIELD(C_Inquery, inquiry);
    FIELD(QList<C_Tags>, tags);
    FIELD(QList<QString>, sign);
    FIELD(TextMap<QString>, evidence);
    FIELD(bool, diy);

    p_genderEnum p_genderE() const { return p_genderEnum(p_gender); }
    void Set_p_genderE(p_genderEnum gender) { p_gender = int(gender); }
};
