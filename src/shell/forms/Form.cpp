/*
 * Runs a form from opening to saving and creates its input rows. show() lets the subclass fill the
 * page, then sets up the save button and the question asked before leaving. Each input row writes
 * to its field first and then calls changed(), which marks the form as filled in and updates a
 * waiting button. A tap on the button goes through confirm(), which either saves or leads the user
 * to the first missing field.
 */
#include "shell/forms/Form.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "ui/notifications/UINotification.h"
#include "ui/pickers/dates/DayPicker.h"

void Form::show()
{
    SubPage page(m_frame.Title, m_frame.Head);
    // This otherwise empty callback owns the form, so the form lives as long as the page and the
    // `this` captured by its rows stays valid after open() has returned.
    page.page()->OnDestroyComplete = [self = shared_from_this()] {};
    fill(page);
    // fill() may have created the save button as a row through button(); the header gets one only
    // if it hasn't.
    if (!m_button)
        m_button =
            HeaderButton::AddText(m_frame.Button, m_frame.ButtonText, whileOpen([this] { confirm(); }));
    // Gives a waiting button its first state. It also marks the form as filled in, so setSaved()
    // has to come after it.
    changed();
    setSaved(); // so far, the user has entered nothing
    OpenForms::add(shared_from_this());
    // Holds the form weakly, as the page alone decides how long it lives.
    PageBase::Target().StatusGroup->AskBefore([form = weak_from_this()](const std::function<void()> &goBack) {
        if (const auto self = form.lock())
            OpenForms::leave(*self, goBack);
    });
}

TessaroUI::UIButton *Form::button(const QString &Text)
{
    auto *row =
        TessaroUI::UIButton::Load({.Text = Translator::Translate(Text), .OnClick = [this] { confirm(); }});
    m_button = row;
    return row;
}

void Form::close() { PageBase::MoveBack(); }

void Form::confirm()
{
    if (Confirm::IsUnderWay())
        return;
    if (isComplete())
        return save();
    UINotification::Show(Translator::Translate("[[請填寫必填項目]]"));
    // Null if a subclass finds the form incomplete for a reason other than a required row; then
    // only the message appears.
    if (InputField *first = missing())
        first->focus();
}

bool Form::saveAndSend(const Confirm::Arguments &arguments)
{
    // After a failure the input still counts as unsaved, so m_isFilled keeps its value.
    if (!Confirm::Run(arguments))
        return false;
    setSaved();
    return true;
}

void Form::changed() const
{
    m_isFilled = true;
    if (m_frame.ButtonWaits && m_button)
        m_button->SetInteractable(isComplete());
}

void FormRows::require(const TessaroUI::UIBase *row, std::function<bool()> isMissing)
{
    m_required.append({row->node()->componentBelow<InputField>(), std::move(isMissing)});
}

InputField *FormRows::missing() const
{
    // Goes through the rows in the order of their require() calls, so the first one registered
    // gets the cursor. Fields that no longer exist are skipped. Without a custom test, a text of
    // spaces alone counts as missing.
    for (const auto &[input, isMissing] : m_required) {
        if (input && (isMissing ? isMissing() : input->text().trimmed().isEmpty()))
            return input.get();
    }
    return nullptr;
}

UIInputTextXL *FormRows::text(const QString &Label, const QString &Value,
                              const std::function<void(const QString &)> &OnTyped, const Input &input)
{
    constexpr float oneLine = 30;
    auto *row = UIInputTextXL::Load({.Label = ChoiceRow::label(Label, input.Required),
                                     .Input = Value,
                                     .SupportRichTextLabel = true,
                                     .Height = input.OneLine ? std::optional(oneLine) : std::nullopt,
                                     .OnValueChanged =
                                         [this, OnTyped](const QString &text) {
                                             // The field is updated first because changed() may
                                             // call isComplete(), which can depend on the new
                                             // value.
                                             OnTyped(text);
                                             changed();
                                         },
                                     .EmailCheck = input.Email,
                                     .contentType = input.Type});
    // A custom test alone also makes the row required, but without the red star.
    if (input.Required || input.Missing)
        require(row, input.Missing);
    return row;
}

UIInputTextXL *FormRows::text(const QString &Label, QString &field, const Input &input)
{
    // The callback keeps a reference, so `field` must outlive the row; a member of the form does.
    return text(Label, field, [&field](const QString &text) { field = text; }, input);
}

UITextTextXL *FormRows::choice(const QString &Label, const QStringList &Choices, QString &field,
                               bool Required)
{
    // indexOf() gives -1 for a text that isn't in the list, which becomes 0. With choices A, B, C,
    // a field "C" selects index 2, while "X" selects 0 and the field is changed to "A". Without
    // choices the field becomes empty.
    const int index = std::max(0, int(Choices.indexOf(field)));
    field = Choices.value(index);
    return choice({.Label = Label,
                   .Required = Required,
                   .Choices = Choices,
                   .Index = index,
                   .UseSearch = Choices.size() > ChoiceRow::Many,
                   .OnChosen = [Choices, &field](int index) { field = Choices.at(index); }});
}

UITextTextXL *FormRows::staff(const QString &Label, QString &field, bool Required)
{
    QStringList names;
    for (const auto &person : OAuthController::astStaffName())
        names.append(person.username);
    // Replaces any earlier value of the field. A name that isn't in the list makes choice() take
    // the first one.
    field = OAuthController::AutoGetUserFullName();
    return choice(Label, names, field, Required);
}

UITextTextXL *FormRows::department(const QString &Label, QString &field, bool Required)
{
    const QString own = QString::number(OAuthController::User().department_id);
    QStringList names;
    for (const auto &department : OAuthController::astDepartmentName()) {
        names.append(department.department_name);
        // Without a match the field keeps its value, and choice() falls back to the first
        // department if that isn't in the list either.
        if (department.department_id == own)
            field = department.department_name;
    }
    return choice(Label, names, field, Required);
}

UITextTextXL *FormRows::choice(ChoiceRow::Arguments row)
{
    // Wraps the caller's callback so that each selection also reaches changed(). The callback is
    // called untested, so `OnChosen` must be set.
    row.OnChosen = [this, OnChosen = std::move(row.OnChosen)](int index) {
        OnChosen(index);
        changed();
    };
    return ChoiceRow::Load(row);
}

UITextTextXL *FormRows::day(const QString &Label, DateTime &field, bool Required)
{
    const auto pick = [this, &field](UITextTextXL *row) {
        row->SetOpenDropdown(true);
        DayPicker::Load(field.year(), field.month(), field.day(),
                        [this, &field, row = Ref(row)](int year, int month, int day) {
                            if (!row) // the form was closed
                                return;
                            row->SetOpenDropdown(false);
                            // The old value is kept for the comparison below, which uses only its
                            // date: if the field held 14:20 on some day and the same day comes
                            // back, that isn't a change.
                            const DateTime before = std::exchange(field, DateTime(year, month, day));
                            row->SetRightTXT(field.toString(u"yyyy-MM-dd"));
                            if (before.date() != field) // unchanged after a cancel
                                changed();
                        });
    };
    return UITextTextXL::Load({.Left = ChoiceRow::label(Label, Required),
                               .Right = field.toString(u"yyyy-MM-dd"),
                               .OnClick = pick,
                               .ShowDropdown = true,
                               .SupportRichTextL = true});
}
