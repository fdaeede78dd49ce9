/*
 * Builds the process tab, keeps it up to date and saves the user's steps. Each update takes the
 * same path: a synchronisation ends in afterSync, which calls renew, and renew reloads the report,
 * updates the state in the head and calls build. That function draws the manager's or the vendor's
 * side, or a notice if the report was deleted. Callbacks hold the Process by shared pointer, so it
 * can outlive its page; m_page and m_info are therefore checked before use. m_builds counts the
 * builds, so that a late answer can tell that its build was replaced.
 */
#include "repair/process/Process.h"

#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"
#include "repair/texts/ReportTexts.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/PageBase.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

// The shared pointer has to exist before build runs, because the functions it calls use
// shared_from_this. Afterwards the spinner and the buttons keep the Process alive.
void Process::fill(const Arguments &arguments)
{
    const std::shared_ptr<Process> process(new Process(arguments));
    arguments.Page->INITSpinner([process] { process->pull(); });
    process->build();
}

void Process::build(bool isOnline, const Then &OnBuilt)
{
    // Without a page nothing is drawn and OnBuilt isn't called.
    if (!m_page)
        return;
    m_page->Renew();
    // Has to come before buildOverview, which remembers the number to recognise its own build.
    ++m_builds;
    const bool isGone = m.R->IsGone();
    // Only the manager's side may have to wait for a request, so buildOverview takes over the call
    // of OnBuilt. The other cases are complete at once.
    if (m.Overview == OverviewState::Overview && !isGone)
        return buildOverview(isOnline, OnBuilt);
    if (isGone)
        PageBase::ShowNoData(m_page->node(), "[[這筆資料已被刪除]]");
    else
        buildUserview();
    if (OnBuilt)
        OnBuilt();
}

void Process::pull(const Then &OnBuilt)
{
    DB_TableBase_rsc::I()->SyncList_Loading(inter_DB_Rsc_Post::Tables(), afterSync(OnBuilt));
}

// If the server didn't respond to the synchronisation, the tab is rebuilt without requesting quotations and
// documents.
Process::Then Process::afterSync(const Then &OnBuilt)
{
    // silenceSinceNow is called when this function is created, before the synchronisation starts,
    // so isSilent() covers the time from then until the callback runs.
    return [self = shared_from_this(), isSilent = DB_TableBase_rsc::I()->silenceSinceNow(), OnBuilt] {
        if (self->m_page)
            self->m_page->StopSpinner();
        self->renew(!isSilent(), OnBuilt);
    };
}

void Process::renew(bool isOnline, const Then &OnBuilt)
{
    // The reload comes first, because both the head and the tab are drawn from the report.
    m.R->Reload();
    showState();
    build(isOnline, OnBuilt);
}

WebPages::Fetch Process::fetch()
{
    // Downloads at once, and if the page reports pending changes, once more after a delay.
    // OnFetched may therefore run twice and has to tolerate that.
    return [self = shared_from_this()](bool isPending, const Then &OnFetched) {
        self->pull(OnFetched);
        if (isPending)
            TaskHost::Instance()->start(pullLater(self, DB_TableBase_rsc::I(), OnFetched));
    };
}

// Downloads in the background what the server stores after the user has closed its page. Quotations and
// documents aren't records, so they are requested separately.
Task Process::pullLater(std::shared_ptr<Process> self, std::shared_ptr<Database> database, Then OnFetched)
{
    constexpr double patience = 10;
    co_await seconds(patience);
    // The database may be closed during any wait, so this is checked again after each one.
    if (database->isClosed())
        co_return;
    const auto isSilent = database->silenceSinceNow();
    co_await database->SyncNext(inter_DB_Rsc_Post::Tables());
    // Only the manager's side shows quotations and documents, and if the server was silent,
    // another request is pointless.
    if (self->m.Overview == OverviewState::Overview && !database->isClosed() && !isSilent()) {
        self->m.R->Reload();
        co_await self->m.R->GetOnlineData([](const auto &) {});
    }
    // Passes false because the online data was just requested above. With true, build would
    // request it a second time.
    if (!database->isClosed())
        self->renew(false, OnFetched);
}

// A deletion takes precedence. The vendor sees the progress of their own assignment, or the
// report's status if the work isn't assigned to them. The manager sees the report's status.
void Process::showState() const
{
    const auto vendor = m.Overview == OverviewState::UserView ? m.R->Vendor_Mapping() : nullptr;
    const QString state = m.R->IsGone() ? "已刪除"
                          : vendor      ? ReportTexts::progress(vendor->progress)
                                        : ReportTexts::status(m.R->Rsc_Post->f_status);
    if (m_info)
        m_info->SetTextR2({.Text = Translator::Translate("[[" + state + "]]")});
}

// Returns without rebuilding the tab. That happens in afterSync, when the synchronisation after
// the save has completed.
void Process::save(const QString &text, const std::function<void()> &change, const Database::Schemes &tables)
{
    const bool saved = Confirm::Run({.Database = DB_TableBase_rsc::I(),
                                     .Save = change,
                                     .Text = text,
                                     .Tables = tables,
                                     .OnComplete = afterSync()});
    m.R->Reload(); // discard the change if it wasn't saved
    if (!saved)
        return;
    m.OnChanged();
    showState();
}

void Process::showOvertaken(const QString &text)
{
    WorkMessages::show(text);
    m.R->Reload();
    showState();
    build();
}

// With a count of 0 the row shows the text for missing data instead of the number and gets no
// click handler, so an empty list can't be opened.
UITextTextIcon *Process::addList(SubPage &page, const QString &label, const QString &icon, qsizetype count,
                                 const NoData::Tables &Of, const Click &open)
{
    const auto tap = [open](auto) { open(); };
    const bool any = count > 0;
    return page.add(UITextTextIcon::Load(
        {.Left = label,
         .Right = {.Text = any ? QString::number(count) : Translator::Translate(NoData::Text(Of))},
         .OnClick = any ? std::function<void(UITextTextIcon *)>(tap) : nullptr,
         .Icon = VYAB::Icon(icon),
         .SupportRichTextL = true}));
}

void Process::openPlatform()
{
    // Passes an empty function to run after the download, since pull already rebuilds this tab and
    // no other view needs a refill.
    WebPages::openReport(*m.R, m.Overview, [fetch = fetch()](bool isPending) { fetch(isPending, {}); });
}

void Process::addPlatform(SubPage &page)
{
    page.space();
    page.rule();
    page.add(TessaroUI::UIButton::Load({.Text = Translator::Translate("[[開啟修繕平台]]"),
                                        .TextColor = ColorRainbow::Color(ColorToolEnum::PrimaryColor),
                                        .OnClick = [self = shared_from_this()] { self->openPlatform(); }}));
    page.rule();
    page.space();
}
