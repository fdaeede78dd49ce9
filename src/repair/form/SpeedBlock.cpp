/*
 * Builds the rows to select an urgency class, edit the number of days and see the due date, and
 * writes each change straight to the draft. Control runs in one direction: choose() takes over the
 * days of a class, setDays() parses them and plan() calculates the date. The callbacks capture
 * `this`, so the block must stay alive and in place as long as its rows can call it.
 */
#include "repair/form/SpeedBlock.h"

#include "core/tools/DateTimeExtensions.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Service_Speed.h"

SpeedBlock::SpeedBlock(SubPage &page, ReportDraft &draft, FormRows &form) : m_draft(draft)
{
    QStringList names;
    for (const auto &speed : db_inter::Get_DB_Service_Speed()) {
        m_classes.append({speed->code, speed->name, speed->processing_days});
        names.append(speed->name);
    }
    // Without classes the draft's speed stays untouched and both widget pointers stay null. The
    // other methods rely on them and are only reached beyond this point.
    if (m_classes.isEmpty())
        return;
    m_draft.speed = ReportDraft::Speed();

    const auto pick = [this](int index) { choose(index); };
    const auto skip = [this](int index) {
        // Index 0 is the first entry of `Choices` below, "[[是]]", so the order of the two entries
        // matters.
        m_draft.speed->skipsWeekends = index == 0;
        plan();
    };
    m_input = form.text("[[處理天數]]", {}, [this](const QString &text) { setDays(text); },
                        {.Required = true, .OneLine = true, .Type = InputField::ContentType::DecimalNumber});
    m_due = UITextTextXL::Load({.Left = ChoiceRow::label("[[預定完成日]]", true), .SupportRichTextL = true});
    page.space();
    page.rule();
    page.rows({form.choice({.Label = "[[售服速別]]", .Required = true, .Choices = names, .OnChosen = pick}),
               m_input,
               form.choice({.Label = "[[是否避開六日]]",
                            .Required = true,
                            .Choices = {"[[是]]", "[[否]]"},
                            .OnChosen = skip}),
               m_due});
    page.rule();
    // Preselects the first class, so the draft is filled even if the user changes nothing. It uses
    // m_input and m_due and must therefore follow their creation.
    choose(0);
}

void SpeedBlock::choose(int index)
{
    const Class &chosen = m_classes[index];
    m_draft.speed->code = chosen.code;
    m_draft.speed->name = chosen.name;
    m_input->SetInputText(chosen.processing_days);
    setDays(chosen.processing_days);
}

// The text is intentionally stored as it was typed, even if it is no number, such as "3.5.1". The date then
// follows the last valid number.
void SpeedBlock::setDays(const QString &text)
{
    constexpr int most = 36'500; // a hundred years
    m_draft.speed->processing_days = text;
    bool isNumber = false;
    const int days = text.toInt(&isNumber);
    // Typing "3", "3.", "3.5" leaves m_days at 3, because toInt() rejects the last two. Likewise
    // "40000" exceeds the limit, so the date stays at the 4000 days typed just before.
    if (isNumber && days >= 0 && days <= most)
        m_days = days;
    plan();
}

void SpeedBlock::plan()
{
    const DateTime now = DateTime::now();
    m_draft.speed->due =
        m_draft.speed->skipsWeekends ? DateTimeExtensions::AddWorkDays(now, m_days) : now.addDays(m_days);
    m_due->SetRightTXT(m_draft.speed->due.toString(u"yyyy/MM/dd"));
}
