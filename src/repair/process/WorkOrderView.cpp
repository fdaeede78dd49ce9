/*
 * Shows a work order as a few head rows followed by a row per planned day, where a day gathers the
 * time slots of one date. open() creates the sub page and fill() builds it from the days that
 * daysOf() returns. A tap on a day leads either to openJournal(), which shows the entries of that
 * date, or to a JournalForm, whose callback empties the page and runs fill() again. Both taps
 * reload the shared journal J before they use it.
 */
#include "repair/process/WorkOrderView.h"

#include "capture/photos/UIPhotoSlider.h"
#include "core/texts/Translator.h"
#include "repair/process/JournalForm.h"
#include "repair/process/Journals.h"
#include "repair/texts/ReportTexts.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Date.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/rows/UITextTextIcon.h"

void WorkOrderView::open(const Report &R, const Journal &J, OverviewState Overview)
{
    fill(SubPage("[[派工單內容]]"), R, J, Overview);
}

static QList<WorkOrderView::Day> daysOf(inter_DB_Rsc_Journal &J)
{
    auto dates = J.Works_Date();
    // The loop below compares a slot with the last day alone, so slots of one date must stand next
    // to each other. The sort is stable and looks at the date only: slots of the same date keep
    // the order in which Works_Date() gave them.
    std::ranges::stable_sort(dates, {}, [](const auto &slot) { return slot->date; });
    QList<WorkOrderView::Day> days;
    for (const auto &slot : std::as_const(dates)) {
        const QString hours = slot->start_time.toString(u"HH:mm") + '-' + slot->end_time.toString(u"HH:mm");
        // Two slots of one date followed by a slot of the next date give two days: the second slot
        // is joined to the first by a comma, and the third starts a new day.
        if (!days.isEmpty() && days.last().date == slot->date)
            days.last().hours += ", " + hours;
        else
            days.append({slot->date, hours});
    }
    return days;
}

void WorkOrderView::addDay(SubPage &page, const DB_Rsc_Works &works, const Day &day)
{
    page.rule();
    page.rows({Journals::leader(works), Journals::remark(works),
               SubPage::Value("[[施工日期]]", day.date.toString(u"yyyy-MM-dd")),
               SubPage::Value("[[時段]]", day.hours)});
    page.gap();
}

// Opens the journal of a day.
static void openJournal(const WorkOrderView::Report &R, const WorkOrderView::Journal &J,
                        const WorkOrderView::Day &day)
{
    // Comes before the first read of J, so that the page is built from the reloaded records.
    J->Reload();
    SubPage page("[[工作日誌]]");
    WorkOrderView::addDay(page, *J->dB_Rsc_Works, day);
    for (const auto &report : J->Works_Report()) {
        // Works_Report() holds the entries of the whole work order, so those of other dates are
        // skipped.
        if (report->date != day.date)
            continue;
        UIPhotoSlider::Photos photos;
        // Index is the size of the list before the photo is appended, so three photos get 0, 1 and
        // 2.
        for (const QString &name : JsonColumn::list<QString>(report->pics))
            photos.append({.Index = int(photos.size()),
                           .URLThumb = ReportTexts::thumbnail(*R->Rsc_Post, name),
                           .URLFullSize = R->Rsc_Post->PhotoAddress(name)});
        // An entry without photos passes a null in place of the slider.
        page.rows({SubPage::Value("[[內容說明]]", report->log),
                   photos.isEmpty() ? nullptr : UIPhotoSlider::Load(photos)});
        page.gap();
    }
}

// True if the user's company has accepted the work and the report isn't closed.
static bool canWrite(inter_DB_Rsc_Post &R)
{
    // Without a mapping the company has no part in the report and can't write. The pointer must be
    // tested first, because progress is read through it.
    const auto mapping = R.Vendor_Mapping();
    return mapping && mapping->progress != int(DB_Rsc_Post::f_progressEnum::新案件) &&
           R.Rsc_Post->f_statusE() != DB_Rsc_Post::f_statusEnum::結案;
}

void WorkOrderView::fill(SubPage page, const Report &R, const Journal &J, OverviewState Overview)
{
    const DB_Rsc_Works &works = *J->dB_Rsc_Works;
    page.rule();
    page.rows({Journals::leader(works),
               SubPage::Value("[[建立時間]]", works.c_date.toString(u"yyyy-MM-dd HH:mm:ss")),
               Journals::remark(works)});
    page.rule();

    const auto days = daysOf(*J);
    // A work order without planned slots ends after the head rows.
    if (days.isEmpty())
        return;
    const bool isOwn = Overview == OverviewState::UserView;
    page.space();
    page.rule();
    SubPage::Rows rows;
    for (const Day &day : days) {
        // Compares the dates of the entries with the day. The result decides what a tap does for
        // the manager, and which icon the row gets.
        const bool hasJournal = std::ranges::any_of(
            J->Works_Report(), [&](const auto &report) { return report->date == day.date; });
        // Stays empty if the day can't be tapped. In UserView, canWrite() alone decides, even if
        // there is a journal already; on the other side, a journal must exist. A company that
        // can't write therefore gets no tap, not even for reading.
        std::function<void(UITextTextIcon *)> tap;
        // The capture copies the Day itself, although the loop variable is a reference, so the
        // function remains valid after `days` is gone. The copied shared pointers keep R and J
        // alive as well.
        if (hasJournal && !isOwn)
            tap = [=](auto) { openJournal(R, J, day); };
        else if (isOwn && canWrite(*R))
            tap = [=](auto) {
                J->Reload();
                // The page can be gone by the time the form calls back, so the callback holds a
                // Ref to it and tests that before use.
                Form::open<JournalForm>(R, J, day, [=, page = Ref(page.page())] {
                    if (!page)
                        return;
                    // fill() only adds rows, so without this step the old ones would remain above
                    // the new ones.
                    page->Clear();
                    fill(SubPage(page.get()), R, J, Overview);
                });
            };
        const auto quiet = [](const QString &label, const QString &value) {
            return ColorRainbow::Paint(Translator::Translate(label), ColorToolEnum::SecondaryTextColor) +
                   '\n' + value;
        };
        // The book stands for a day with a journal, the pencil for one without. The row below uses
        // the icon only if it can be tapped.
        const QString icon = hasJournal ? "New_fa_book-solid" : "New_Edit";
        rows.append(UITextTextIcon::Load({.Left = quiet("[[施工日期]]", day.date.toString(u"yyyy-MM-dd")),
                                          .Right = {.Text = quiet("[[時段]]", day.hours)},
                                          .Icon0 = tap ? VYAB::Icon(icon) : Sprite(),
                                          .OnClick = tap,
                                          .SupportRichTextL = true}));
    }
    page.rows(rows);
    page.rule();
}
