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
    bool Required = false; // a red star before the label: without a text the form isn't complete
    bool OneLine = false;
    bool Email = false;
    std::optional<InputField::ContentType> Type = {};
    std::function<bool()> Missing = {}; // in place of that, for what has more rules
};

// Rows to fill in, for a form and for what adds some of its rows. Labels are translated.
class FormRows {
public:
    virtual ~FormRows() = default;

    using Input = FormInput;
    UIInputTextXL *text(const QString &Label, QString &field, const Input &input = {});
    UIInputTextXL *text(const QString &Label, const QString &Value,
                        const std::function<void(const QString &)> &OnTyped, const Input &input = {});

    // The field takes the choice as it is given here: the first one at once, unless it holds another.
    UITextTextXL *choice(const QString &Label, const QStringList &Choices, QString &field,
                         bool Required = false);
    // One of the company's staff, beginning with who is signed in.
    UITextTextXL *staff(const QString &Label, QString &field, bool Required = false);
    UITextTextXL *department(const QString &Label, QString &field, bool Required = false); // theirs first
    UITextTextXL *choice(ChoiceRow::Arguments row);
    UITextTextXL *day(const QString &Label, DateTime &field, bool Required = false); // which holds one

    virtual void changed() const {} // also to be called for what other rows take, such as photos

    // A row with an input, without which the form isn't complete: without a test, its text. The form's button
    // leads to the first one that is missing.
    void require(const TessaroUI::UIBase *row, std::function<bool()> isMissing = {});

protected:
    InputField *missing() const; // null if there is none

private:
    QList<std::pair<Ref<InputField>, std::function<bool()>>> m_required;
};

// The base of every form: a view above the shown page with rows to fill in, and the button in its header that
// saves them. It lives as long as its rows, so they may use `this` and write into its members.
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
//         void save() override { Confirm::Run({.Database = …, .Save = [this] { … }}); }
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
        QString Title;       // translated, as ButtonText is
        QString Button = {}; // its key
        QString ButtonText = "[[確認]]";
        bool ButtonWaits = false; // until the form is complete; else a tap says that something is missing
        const TessaroUI::UIBase *Head = nullptr; // a strip above the rows
    };
    explicit Form(Frame frame) : m_frame(std::move(frame)) {}

    virtual void fill(SubPage &page) = 0;
    virtual bool isComplete() const { return !missing(); }
    virtual void save() = 0; // the button of a complete form was tapped: mostly a Confirm::Run

    // The button that saves, as a row: there is none in the header then.
    TessaroUI::UIButton *button(const QString &Text);

    // For answers that may come when the form is gone: they do nothing then.
    //     UIDialog::Load(title, question, {}, whileOpen([this] { … }));
    template<class Act> auto whileOpen(Act act)
    {
        return [form = weak_from_this(), act = std::move(act)](const auto &...answer) {
            if (const auto self = form.lock())
                act(answer...);
        };
    }
    static void close(); // it was saved, and the app goes on below it

private:
    void show();
    void confirm();

    const Frame m_frame;
    Ref<TessaroUI::UIBase> m_button;
    mutable bool m_isFilled = false;
};
