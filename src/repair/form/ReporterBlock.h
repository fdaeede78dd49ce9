#pragma once

#include "repair/form/Reporters.h"
#include "repair/form/RowBlock.h"
#include "shell/forms/Form.h"

// The rows of the form that say who reports. They change with the mode of the report.
class ReporterBlock {
public:
    struct Fields { // of the form, which a chosen person fills in
        UIInputTextXL *email;
        UIInputTextXL *contact_user;
        UIInputTextXL *contact_phone;
    };

    // Below the row of the mode, and below that of the e-mail address.
    ReporterBlock(TessaroUI::UIPage *page, const TessaroUI::UIBase *mode, const Fields &fields,
                  ReportDraft &draft, FormRows &form);

    void build(ReportDraft::Mode mode);

private:
    using Person = Reporters::Person;

    void buildPosters();
    void buildRooms();
    void chooseRoom(const QString &room);
    void choosePerson(int index);
    void showPerson(const Person &person);

    ReportDraft &m_draft;
    const Fields m_fields;
    FormRows &m_form;
    RowBlock m_above;
    RowBlock m_below;
    Reporters m_reporters; // of the rooms
    QString m_room;
    QList<Person> m_persons; // of the company, or in that room
    int m_person = -1;
    UITextTextXL *m_roomRow = nullptr;
    UITextTextXL *m_name = nullptr;
    UITextTextXL *m_gender = nullptr;
};
