#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// A question of a patrol form.
struct DB_Patrol_Check_Form_Content : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Form_Content, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\PatrolCheckFormContent"}, IndexCheck{"id"}, EstimateSize{300});

    // The question for the patrol form, with the current answer.
    struct InputStyle {
        CODES(InputType, singleText = 0, moreText = 1, singleOption = 2, moreOption = 3, range = 4);

        struct mExtra { // the JSON of `extra` and of stored answers
            RECORD(mExtra)
            FIELD(QString, type);
            FIELD(QString, title);
            FIELD(std::optional<QList<QString>>, content);
            FIELD(std::optional<QList<QString>>, answer);
            FIELD(std::optional<QList<QString>>, tag);
        };

        InputType type = InputType::singleText;
        QString title;
        QList<QString> content; // the options, or both ends of a range
        QList<QString> tag;
        bool required = false;
        QString value;
        int valuei = 0;
        QList<bool> valueb; // ticks of the options
    };

    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_form_id, Indexed{}); // DB_Patrol_Check_Form::id
    FIELD(int, type);                                // InputStyle::InputType
    FIELD(QString, topic);
    FIELD(QString, extra); // JSON: InputStyle::mExtra
    FIELD(int, order_by);
    FIELD(DateTime, created_at, NoUpload{});
    FIELD(DateTime, updated_at, NoUpload{});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    InputStyle &inputStyle(); // created at the first call, and kept with its answers as long as this record

private:
    std::optional<InputStyle> m_inputStyle;
};
