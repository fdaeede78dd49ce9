/*
 * Turns reports into cards and hands them to the page in one go. In the UserView, a card shows the
 * progress of the user's own company if there is a mapping for it; otherwise it shows the status
 * of the report itself. Each card carries a closure with all that ReportView needs to open the
 * report. If there are no cards, the page gets a notice that names the tables behind the list.
 */
#include "repair/list/ReportRows.h"

#include "core/signin/OAuthController.h"
#include "repair/report/ReportView.h"
#include "repair/texts/ReportTexts.h"
#include "shell/pages/PageBase.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/JsonColumn.h"

using OverviewState = inter_DB_Rsc_Post::OverviewState;

// Returns the progress of the user's company for each report. Reads up to 100 reports with a single query.
static QHash<int, int> progressOf(const ReportRows::Reports &reports)
{
    QList<int> ids;
    for (const auto &report : reports)
        ids.append(report->Rsc_Post->id);
    const auto mappings = db_inter::GetItemsIn<DB_Rsc_Vendor_Mapping>(
        SqlBuilder()
            .select("*")
            .from<DB_Rsc_Vendor_Mapping>("t")
            .where("t.assigned_company_id = ?", {OAuthController::User().company_id})
            .orderBy("t.id desc"), // the last one, which is the oldest, replaces the others in `progress`
        "t.rsc_id", ids);
    QHash<int, int> progress;
    // insert() overwrites earlier values: if a report has the mappings 9 and 4, mapping 9 comes
    // first and the progress of mapping 4 remains.
    for (const auto &mapping : mappings)
        progress.insert(mapping->rsc_id, mapping->progress);
    return progress;
}

static RepairCell::Metadata cardOf(const std::shared_ptr<inter_DB_Rsc_Post> &R, const QString &status)
{
    const DB_Rsc_Post &post = *R->Rsc_Post;
    // An empty threadid marks a report that is still pending. Its card can't be tapped, and it
    // gets a grey source colour and no source text.
    RepairCell::Metadata card{.Status = status,
                              .Title = post.f_title,
                              .Reporter = post.p_name + " <color=#7B7B7B77>(" + post.p_from + ")</color>",
                              .Date = post.c_date.toQDateTime(),
                              .Interactable = !post.threadid.isEmpty()};
    if (card.Interactable) {
        const auto [color, source] = ReportTexts::source(post.f_type);
        card.SourceColor = color;
        card.Source = source;
        const QStringList &photos = R->Extras().f_pics;
        card.URL = photos.isEmpty() ? QString() : post.PhotoAddress(photos.first());
    } else {
        card.SourceColor = "8C8C8C";
        // The first entry is used as it is, without PhotoAddress(). value(0) returns an empty text
        // if the list is empty.
        card.URL = JsonColumn::list<QString>(post.extra).value(0);
    }
    return card;
}

NoData::Tables ReportRows::Tables(OverviewState Overview)
{
    // The UserView also depends on the mappings, because show() takes the progress from them.
    return Overview == OverviewState::UserView ? NoData::Of<DB_Rsc_Post, DB_Rsc_Vendor_Mapping>()
                                               : NoData::Of<DB_Rsc_Post>();
}

void ReportRows::show(const Reports &RR, UIPageLoopRepair *Page, const std::function<void()> &OnClick_Back,
                      OverviewState Overview)
{
    // Other views skip the query. Their empty hash makes the lookup below fall back to f_status
    // for every report.
    const QHash<int, int> progress = Overview == OverviewState::UserView ? progressOf(RR) : QHash<int, int>();
    UIPageLoopRepair::Items cards;
    for (const auto &R : RR) {
        const DB_Rsc_Post &post = *R->Rsc_Post;
        // contains() is needed to tell a missing mapping from a progress of 0, since operator[]
        // returns 0 for both.
        const QString status = progress.contains(post.id) ? ReportTexts::progress(progress[post.id])
                                                          : ReportTexts::status(post.f_status);
        const auto card = std::make_shared<RepairCell::Metadata>(cardOf(R, status));
        // The closure copies the shared pointer, so the report lives as long as its card. It also
        // passes on the status, so the opened view gets the same text as the card.
        card->OnClick = [=] {
            ReportView::open({.R = R, .Status = status, .Overview = Overview, .OnClick_Back = OnClick_Back});
        };
        cards.append(card);
    }
    Page->Renew(cards);
    if (cards.isEmpty())
        PageBase::ShowNoData(Page->node(), Tables(Overview));
}
