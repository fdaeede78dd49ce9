/*
 * Manages the rows that depend on who reports the repair. In ordinary mode the user selects an
 * employee; otherwise a room, then a person in it. The selected person goes into the reporter of
 * the draft as a whole, and the shared fields for e-mail and contact are brought in line. For
 * rooms, control runs from chooseRoom() through choosePerson() to showPerson(), so a new room also
 * selects a new person.
 */
#include "repair/form/ReporterBlock.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"

ReporterBlock::ReporterBlock(TessaroUI::UIPage *page, const TessaroUI::UIBase *mode, const Fields &fields,
                             ReportDraft &draft, FormRows &form)
    : m_draft(draft), m_fields(fields), m_form(form), m_above(page, mode), m_below(page, fields.email)
{}

// The mode is stored before the rows are built, because buildRooms() and showPerson() read it from
// the draft.
void ReporterBlock::build(ReportDraft::Mode mode)
{
    m_above.clear();
    m_below.clear();
    m_draft.mode = mode;
    if (mode == ReportDraft::Ordinary)
        buildPosters();
    else
        buildRooms();
    m_form.changed();
}

static QString genderOf(int sex) { return Translator::Translate(sex == 0 ? "[[小姐]]" : "[[先生]]"); }

static QStringList namesOf(const QList<Reporters::Person> &persons)
{
    QStringList names;
    for (const auto &person : persons)
        names.append(person.shownName);
    return names;
}

void ReporterBlock::buildPosters()
{
    m_persons = Reporters::posters();
    const auto self = std::ranges::find(m_persons, OAuthController::User().account, &Person::id);
    const int index = int(self - m_persons.begin());
    const auto choose = [this](int chosen) {
        // The report uses the address of the selected person until the user enters another one.
        m_fields.email->SetInputText({});
        // The contact is what the user typed, not part of the selected employee, so it is carried
        // over.
        const Person typed = m_draft.reporter;
        // Assigned after the field was cleared, so the draft ends up with the address of the
        // person while the field looks empty.
        m_draft.reporter = m_persons[chosen];
        m_draft.reporter.contact_user = typed.contact_user;
        m_draft.reporter.contact_phone = typed.contact_phone;
    };
    choose(index);
    m_above.line();
    m_above.add(m_form.choice({.Label = "[[提報人員]]",
                               .Required = true,
                               .Choices = namesOf(m_persons),
                               .Index = index,
                               .UseSearch = m_persons.size() > ChoiceRow::Many,
                               .OnChosen = choose}));
}

void ReporterBlock::buildRooms()
{
    m_reporters = m_draft.mode == ReportDraft::ForResident ? Reporters::residents() : Reporters::customers();
    // These functions read the members when called, so the rows offer the persons of the current
    // room without being rebuilt.
    const auto rooms = [this] {
        const QStringList all = m_reporters.Rooms();
        return ChoiceRow::List{all, int(all.indexOf(m_room)), all.size() > ChoiceRow::Many};
    };
    const auto persons = [this] { return ChoiceRow::List{namesOf(m_persons), m_person}; };
    const auto genders = [this] {
        // Any value except 0 selects the second entry, in line with genderOf().
        return ChoiceRow::List{{genderOf(0), genderOf(1)}, m_draft.reporter.sex == 0 ? 0 : 1};
    };
    m_above.line();
    m_roomRow = m_above.add(ChoiceRow::Load(
        "[[住戶]]", true, {}, rooms, [this](int index) { chooseRoom(m_reporters.Rooms().at(index)); }));
    m_above.line();
    m_name = m_above.add(
        ChoiceRow::Load("[[姓名]]", true, {}, persons, [this](int index) { choosePerson(index); }));
    m_above.line();
    m_gender = m_above.add(ChoiceRow::Load("[[性別]]", false, {}, genders, [this](int index) {
        m_draft.reporter.sex = index;
        m_gender->SetRightTXT(genderOf(index));
        m_form.changed();
    }));

    // Reset together with the new rows, so that a ticket or area from the previous mode isn't
    // carried over.
    m_draft.ticket.clear();
    m_draft.isPublicArea = true;
    m_below.line();
    m_below.add(m_form.text("[[聯單號碼]]", m_draft.ticket, {.OneLine = true}));
    m_below.line();
    m_below.add(m_form.choice({.Label = "[[領域]]",
                               .Choices = {"[[公領域]]", "[[私領域]]"},
                               .OnChosen = [this](int index) { m_draft.isPublicArea = index == 0; }}));
    // Has to come last, since it writes to the rows for room, name and gender.
    chooseRoom(m_reporters.FirstRoom());
}

void ReporterBlock::chooseRoom(const QString &room)
{
    m_room = room;
    m_roomRow->SetRightTXT(room);
    // A null room means that there is none. The person is then -1, and showPerson() gets an empty
    // one, which leaves the draft incomplete.
    m_persons = room.isNull() ? QList<Person>() : m_reporters.PersonsOf(room);
    choosePerson(m_persons.isEmpty() ? -1 : 0);
}

void ReporterBlock::choosePerson(int index)
{
    m_person = index;
    showPerson(m_persons.value(index)); // an empty person if there is none
}

void ReporterBlock::showPerson(const Person &person)
{
    // Replaces the reporter and keeps the old one for its contact. A customer brings their own
    // contact, which overwrites both fields; for a resident the typed contact stays.
    const Person typed = std::exchange(m_draft.reporter, person);
    Debug2::LogFormat("住戶:{0}", {int(m_persons.size())});
    m_name->SetRightTXT(person.shownName);
    // Without a person the row stays blank, as the default of 0 would otherwise show a gender.
    m_gender->SetRightTXT(person.name.isEmpty() ? QString() : genderOf(person.sex));
    m_fields.email->SetInputText(person.email);
    if (m_draft.mode == ReportDraft::ForCustomer) {
        m_fields.contact_user->SetInputText(person.contact_user);
        m_fields.contact_phone->SetInputText(person.contact_phone);
    } else {
        m_draft.reporter.contact_user = typed.contact_user;
        m_draft.reporter.contact_phone = typed.contact_phone;
    }
    m_form.changed();
}
