#pragma once

#include "repair/form/Reporters.h"
#include "repair/form/RowBlock.h"
#include "shell/forms/Form.h"

// The rows of NewReportForm to select the reporter. They depend on the mode of the report.
class ReporterBlock {
public:
    struct Fields { // fields of the form that change with the selected person
        UIInputTextXL *email;
        UIInputTextXL *contact_user;
        UIInputTextXL *contact_phone;
    };

    // build() inserts rows below `mode`, and others below the field for the e-mail address.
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
    Reporters m_reporters; // residents or customers by room; unused for employees
    QString m_room;
    QList<Person> m_persons; // the people to choose from: employees, or those of the selected room
    int m_person = -1;
    UITextTextXL *m_roomRow = nullptr;
    UITextTextXL *m_name = nullptr;
    UITextTextXL *m_gender = nullptr;
};
