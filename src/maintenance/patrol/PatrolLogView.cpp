/*
 * Builds a page that shows a stored patrol log: facility, time, result, answers and photos. Titles
 * and options of the questions come from the answers saved in the log, not from the current form.
 * Answers and photos share one framed section, which is opened by the first block that is really
 * shown and closed at the end.
 */
#include "maintenance/patrol/PatrolLogView.h"

#include "capture/forms/FormPhotos.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "maintenance/patrol/PatrolQuestion.h"
#include "shell/forms/StateRows.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Patrol_Check_Form_Content.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/JsonColumn.h"
#include "ui/widgets/rows/UITextTextXL.h"

using Answer = DB_Patrol_Check_Form_Content::InputStyle::mExtra;

using Type = DB_Patrol_Check_Form_Content::InputStyle::InputType;

static void addAnswer(SubPage &page, const Answer &answer)
{
    // Missing lists become empty ones, so a question without an answer shows an empty value.
    const QStringList given = answer.answer.value_or(QStringList());
    const QStringList options = answer.content.value_or(QStringList());
    if (codeFrom<Type>(answer.type) != Type::moreOption || options.isEmpty()) {
        page.value(answer.title, given.value(0));
        return;
    }
    // The title appears in the first row and is empty afterwards. Options A and B with B given
    // make two rows: the title with A unticked, then no title with B ticked.
    QString label = answer.title;
    for (const QString &option : options)
        page.add(UITextTextXL::Load({.Left = std::exchange(label, {}),
                                     .Right = PatrolQuestion::Option(option, given.contains(option))}));
}

void PatrolLogView::open(const QString &Title, const std::shared_ptr<DB_Facility> &F,
                         const std::shared_ptr<DB_Patrol_Check_Log> &M,
                         const std::function<void()> &OnClick_BackBTN)
{
    Debug2::Log("巡檢紀錄");
    SubPage page(Title, OnClick_BackBTN);
    page.heading("[[設備]]");
    FacilityTexts::addName(page, F);
    page.line();
    page.value("[[巡檢時間]]", M->plan_time);
    page.line();
    // Any status other than 1 is shown as abnormal, so the log should belong to a completed check.
    if (M->status == 1) {
        page.value("[[巡檢結果]]", Translator::Translate("<color=#008000>[[正常]]</color>"), true);
    } else {
        page.value("[[巡檢狀態]]", Translator::Translate("<color=#800000>[[異常]]</color>"), true);
        page.line();
        page.value("[[異常原因]]", StateRows::Shown(M->cause));
    }
    page.rule();

    bool isFirst = true;
    // The first call opens the section, later calls draw a line between blocks. Two answers and
    // photos give rule, answer, line, answer, line, photos, and the closing rule below.
    const auto separate = [&] {
        if (!std::exchange(isFirst, false))
            return page.line();
        page.space();
        page.rule();
    };
    for (const Answer &answer : JsonColumn::list<Answer>(M->answers)) {
        if (!codeFrom<Type>(answer.type))
            continue; // unknown type of a newer form
        separate();
        addAnswer(page, answer);
    }
    // Without a slider no separator may be drawn, hence the test comes first.
    if (UIPhotoSlider *photos = FormPhotos::Show(M->GetPics())) {
        separate();
        page.add(photos);
    }
    // If no block was shown, no section was opened and there is nothing to close.
    if (!isFirst)
        page.rule();
}
