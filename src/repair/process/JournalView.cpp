/*
 * Shows what was written about one day of a work order, without a way to edit it. open() first
 * lets addDay() add the head with leader, remark, date and hours, then appends a section with text
 * and photos for each matching report. Rows appear in the order of these calls.
 */
#include "repair/process/JournalView.h"

#include "capture/photos/UIPhotoSlider.h"
#include "core/texts/Translator.h"
#include "repair/process/Journals.h"
#include "repair/texts/ReportTexts.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"

void JournalView::addDay(SubPage &page, const DB_Rsc_Works &works, const WorkOrderView::Day &day)
{
    page.rule();
    Journals::addLeader(page, works);
    Journals::addRemark(page, works);
    page.line();
    page.value("[[施工日期]]", day.date.toString(u"yyyy-MM-dd"));
    page.line();
    page.value("[[時段]]", day.hours);
    page.gap();
}

void JournalView::open(const WorkOrderView::Report &R, const WorkOrderView::Journal &J,
                       const WorkOrderView::Day &day)
{
    SubPage page("[[工作日誌]]");
    addDay(page, *J->dB_Rsc_Works, day);
    for (const auto &report : J->Works_Report()) {
        // The journal's reports can belong to other days. Several reports of the same day are all
        // shown, and without any only the head remains.
        if (report->date != day.date)
            continue;
        page.value("[[內容說明]]", report->log);
        UIPhotoSlider::Photos photos;
        // The size before appending serves as index, which numbers the photos 0, 1, 2 in their
        // stored order.
        for (const QString &name : JsonColumn::list<QString>(report->pics))
            photos.append({.Index = int(photos.size()),
                           .URLThumb = ReportTexts::thumbnail(*R->Rsc_Post, name),
                           .URLFullSize = ReportTexts::photo(*R->Rsc_Post, name)});
        if (!photos.isEmpty()) {
            page.line();
            page.add(UIPhotoSlider::Load(photos));
        }
        page.gap();
    }
}
