#include "stock/counting/CountForm.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/forms/Confirm.h"
#include "shell/forms/StateRows.h"
#include "shell/pages/HeaderButton.h"
#include "shell/views/SubPage.h"
#include "stock/counting/CountPhotos.h"
#include "ui/notifications/UINotification.h"
#include "ui/pickers/dates/DayPicker.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/fields/UIInputTextXL.h"

void CountForm::open(const Arguments &arguments) { std::make_shared<CountForm>(arguments)->build(); }

void CountForm::build()
{
    SubPage page("[[盤點作業]]");
    page.page()->OnDestroyComplete = [self = shared_from_this()] {}; // the form lives as long as its rows
    HeaderButton::AddText("盤點_項目_作業_確認", "[[確認]]", [form = weak_from_this()] {
        if (const auto self = form.lock())
            self->confirm();
    });
    page.rule();
    addHead(page);
    page.gap();
    if (m_arguments.AsksForStaff)
        addChecker(page);
    if (m_arguments.Pieces)
        addPieces(page);
    addState(page);
    if (m_arguments.AsksForStaff)
        addDate(page);
    page.rule();
    page.space();
    if (m_arguments.Photos) {
        page.rule();
        page.add(CountPhotos::Load(m_arguments.Photos));
        page.rule();
    }
}

void CountForm::addHead(SubPage &page) const
{
    for (const auto &[label, value] : m_arguments.Head) {
        if (label != m_arguments.Head.first().first)
            page.line();
        page.value(label, value);
    }
}

void CountForm::addChecker(SubPage &page)
{
    QStringList staff;
    for (const auto &person : OAuthController::astStaffName())
        staff.append(person.username);
    m_answers.Checker = staff.value(0);
    page.add(ChoiceRow::Load({.Label = "[[盤點人]]",
                              .Choices = staff,
                              .UseSearch = staff.size() > ChoiceRow::Many,
                              .OnChosen = [=, this](int index) { m_answers.Checker = staff.at(index); }}));
    page.line();
}

void CountForm::addPieces(SubPage &page)
{
    m_answers.Pieces = *m_arguments.Pieces;
    page.add(UIInputTextXL::Load(
        {.Label = ChoiceRow::label("[[盤點量]]", true),
         .Input = QString::number(m_answers.Pieces),
         .SupportRichTextLabel = true,
         .Height = 30,
         .OnValueChanged = [this](const QString &text) { m_answers.Pieces = text.toInt(&m_hasPieces); },
         .contentType = InputField::IntegerNumber}));
    page.line();
}

void CountForm::addState(SubPage &page)
{
    m_state = std::make_shared<StateRows>(page, "[[盤點狀態]]", "[[異常內容]]", m_arguments.Causes);
    auto *line = page.add(UILine::Load());
    auto *remark = page.add(
        UIInputTextXL::Load({.Label = Translator::Translate("[[盤點備註]]"),
                             .OnValueChanged = [this](const QString &text) { m_answers.Remark = text; }}));
    if (m_arguments.Photos) {
        m_state->AddRow(line->node());
        m_state->AddRow(remark->node());
    }
}

void CountForm::addDate(SubPage &page)
{
    const auto pick = [this](UITextTextXL *row) {
        row->SetOpenDropdown(true);
        const DateTime date = m_answers.Date;
        DayPicker::Load(date.year(), date.month(), date.day(),
                        [this, row = Ref(row)](int year, int month, int day) {
                            if (!row)
                                return;
                            row->SetOpenDropdown(false);
                            m_answers.Date = DateTime(year, month, day);
                            row->SetRightTXT(m_answers.Date.toString(u"yyyy-MM-dd"));
                        });
    };
    page.line();
    page.add(UITextTextXL::Load({.Left = Translator::Translate("[[盤點時間]]"),
                                 .Right = m_answers.Date.toString(u"yyyy-MM-dd"),
                                 .OnClick = pick,
                                 .ShowDropdown = true}));
}

void CountForm::confirm()
{
    if (!m_hasPieces)
        return UINotification::Show(Translator::Translate("[[請填寫必填項目]]"));
    m_answers.IsNormal = m_state->isNormal();
    m_answers.Cause = m_state->causeIndex();
    Confirm::Run({.Database = m_arguments.Database,
                  .Save = [this] { m_arguments.Save(m_answers); },
                  .Tables = m_arguments.Tables});
}
