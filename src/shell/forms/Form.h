#pragma once

#include "platform/data/DateTime.h"
#include "platform/tree/Ref.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/OpenForms.h"
#include "shell/views/SubPage.h"
#include "ui/widgets/buttons/TessaroUIButton.h"
#include "ui/widgets/fields/UIInputTextXL.h"

struct FormInput {
    bool Required = false; // shows a red star; the form isn't complete without a text
    bool OneLine = false;
    bool Email = false;
    std::optional<InputField::ContentType> Type = {};
    std::function<bool()> Missing = {}; // a custom test that replaces the one for an empty text
};

// Creates input rows, for forms and classes that add rows to a form. Translates the labels.
class FormRows {
public:
    virtual ~FormRows() = default;

    using Input = FormInput;
    UIInputTextXL *text(const QString &Label, QString &field, const Input &input = {});
    UIInputTextXL *text(const QString &Label, const QString &Value,
                        const std::function<void(const QString &)> &OnTyped, const Input &input = {});

    // `field` receives the untranslated text of the selected choice, initially the first one unless it
    // already has a value.
    UITextTextXL *choice(const QString &Label, const QStringList &Choices, QString &field,
                         bool Required = false);
    // Selects an employee of the company, initially the signed-in user.
    UITextTextXL *staff(const QString &Label, QString &field, bool Required = false);
    // Initially the user's department.
    UITextTextXL *department(const QString &Label, QString &field, bool Required = false);
    UITextTextXL *choice(ChoiceRow::Arguments row);
    // `field` must have a date.
    UITextTextXL *day(const QString &Label, DateTime &field, bool Required = false);

    virtual void changed() const {} // call it after input in other rows, such as photos

    // Makes a row with an input field required. By default its text must not be empty. If fields are missing,
    // the form's button moves the cursor to the first one.
    void require(const TessaroUI::UIBase *row, std::function<bool()> isMissing = {});

protected:
    InputField *missing() const; // the first missing field; null if the form is complete

private:
    QList<std::pair<Ref<InputField>, std::function<bool()>>> m_required;
};

// The base of all forms: a view with input rows above the current page, and a button in its header that
// saves. The form exists as long as its rows, so that they can capture `this` and write to members.
//
//     class NoteForm : public Form {
//     public:
//         NoteForm() : Form({.Title = "[[備註]]", .Button = "備註_確認"}) {}
//
//     private:
//         void fill(SubPage &page) override
//         {
//             page.rule();
//             page.rows({text("[[狀況地點]]", m_place), text("[[內容]]", m_text, {.Required = true})});
//             page.rule();
//         }
//         void save() override { saveAndSend({.Database = …, .Save = [this] { … }}); }
//
//         QString m_place, m_text;
//     };
//     Form::open<NoteForm>();
class Form : public FormRows, public OpenForm, public std::enable_shared_from_this<Form> {
public:
    template<class T, class... Arguments> static void open(Arguments &&...arguments)
    {
        const std::shared_ptr<Form> form = std::make_shared<T>(std::forward<Arguments>(arguments)...);
        form->show();
    }

    void changed() const override;
    bool isFilled() const override { return m_isFilled; }

protected:
    struct Frame {
        QString Title;       // translated, like ButtonText
        QString Button = {}; // its key
        QString ButtonText = "[[確認]]";
        // Disables the button until the form is complete; otherwise a tap shows what is missing.
        bool ButtonWaits = false;
        const TessaroUI::UIBase *Head = nullptr; // strip above the rows
    };
    explicit Form(Frame frame) : m_frame(std::move(frame)) {}

    virtual void fill(SubPage &page) = 0;
    virtual bool isComplete() const { return !missing(); }
    virtual void
    save() = 0; // called when the button of a complete form is tapped; usually calls saveAndSend()
    bool saveAndSend(const Confirm::Arguments &arguments); // Confirm::Run, for the input of this form
    void setSaved() { m_isFilled = false; } // call it after saving in any other way, before the form closes

    // Creates the save button as a row, instead of the one in the header.
    TessaroUI::UIButton *button(const QString &Text);

    // Wraps a callback, which is then ignored if the form has been closed.
    //     UIDialog::Load(title, question, {}, whileOpen([this] { … }));
    template<class Act> auto whileOpen(Act act)
    {
        return [form = weak_from_this(), act = std::move(act)](const auto &...answer) {
            if (const auto self = form.lock())
                act(answer...);
        };
    }
    static void close(); // closes the form after it was saved

private:
    void show();
    void confirm();

    const Frame m_frame;
    Ref<TessaroUI::UIBase> m_button;
    mutable bool m_isFilled = false; // has input that isn't saved
};
