#pragma once

#include "repair/form/Reporters.h"
#include "repair/form/RowBlock.h"
#include "shell/forms/Form.h"

// The form's rows for the reporter, which depend on the mode of the report.
class ReporterBlock {
public:
    struct Fields { // fields of the form that are filled when a person is selected
        UIInputTextXL *email;
        UIInputTextXL *contact_user;
        UIInputTextXL *contact_phone;
    };

    // Adds rows below those of the mode and the e-mail address.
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
    Reporters m_reporters; // the possible reporters by room
    QString m_room;
    QList<Person> m_persons; // people of the company or in the selected room
    int m_person = -1;
    UITextTextXL *m_roomRow = nullptr;
    UITextTextXL *m_name = nullptr;
    UITextTextXL *m_gender = nullptr;
};
