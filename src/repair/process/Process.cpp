#include "repair/process/Process.h"

#include "core/texts/Translator.h"
#include "repair/texts/ReportTexts.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/PageBase.h"
#include "storage/outbox/Colleagues.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

void Process::fill(const Arguments &arguments)
{
    const std::shared_ptr<Process> process(new Process(arguments));
    arguments.Page->INITSpinner([process] { process->pull(); });
    process->build();
}

void Process::build(bool isOnline, const Then &OnBuilt)
{
    if (!m_page)
        return;
    m_page->Renew();
    const bool isGone = m.R->IsGone();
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
    return [self = shared_from_this(), isSilent = DB_TableBase_rsc::I()->silenceSinceNow(), OnBuilt] {
        self->m.R->Reload();
        if (self->m_page)
            self->m_page->StopSpinner();
        self->showState();
        self->build(!isSilent(), OnBuilt);
    };
}

WebPages::Fetch Process::fetch()
{
    return [self = shared_from_this()](const Then &OnFetched) { self->pull(OnFetched); };
}

void Process::showState() const
{
    const auto vendor = m.Overview == OverviewState::UserView ? m.R->Vendor_Mapping() : nullptr;
    const QString state = m.R->IsGone() ? "已刪除"
                          : vendor      ? ReportTexts::progress(vendor->progress)
                                        : ReportTexts::status(m.R->Rsc_Post->f_status);
    if (m_info)
        m_info->SetTextR2({.Text = Translator::Translate("[[" + state + "]]")});
}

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
    Colleagues::tell(text);
    m.R->Reload();
    showState();
    build();
}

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
    WebPages::openReport(*m.R, m.Overview, [self = shared_from_this()] { self->pull(); });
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
