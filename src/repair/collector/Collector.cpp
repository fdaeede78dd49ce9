/*
 * Connects the visible page with the toolbar's repair tab, so that one tool serves whichever
 * report or form is open. serve() sets and clears the shared page and target as the page is
 * enabled and disabled, Offer() enables the tool for a matching target, and run() passes the
 * facilities on and empties the collection once they are accepted.
 */
#include "repair/collector/Collector.h"

#include "core/tools/Debug2.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/helpers/ParticleCam.h"

void Collector::serve(TessaroUI::UIPage *page, const Target &target)
{
    const auto begin = [page, target] {
        s_page = page;
        s_target = target;
        HomeControllerRsc::CEnum = target.Kind;
        auto *tab = HomeControllerRsc::ToolRepair();
        if (tab && !tab->GetIDs().isEmpty())
            tab->ShowBox(true); // also calls Offer(), which enables the tool "[[加入]]"
    };
    const auto end = [page] {
        // Another page may have taken over already; its state must not be cleared.
        if (s_page != page)
            return;
        s_page = nullptr;
        s_target = {};
        HomeControllerRsc::CEnum = HomeControllerRsc::none;
        if (auto *tab = HomeControllerRsc::ToolRepair())
            tab->ShowBox(false); // also disables the tool "[[加入]]"
    };
    page->OnEnableU.add(begin);
    page->OnDisableU.add(end);
    if (page->running())
        begin();
}

void Collector::Offer(HomeControllerRsc::CollectionEnum which)
{
    auto *tab = HomeControllerRsc::ToolRepair();
    if (!s_page || which != s_target.Kind || tab->GetIDs().isEmpty())
        return;
    UIToolButton *add = tab->GetButton(0);
    add->SetInteractable(true);
    add->OnClickAddListener(run);
}

void Collector::run()
{
    if (!s_page)
        return;
    Debug2::Log("加入設備");
    auto *tab = HomeControllerRsc::ToolRepair();
    QList<int> seqs;
    for (const QString &id : tab->GetIDs()) {
        // Unknown ids aren't passed on, but they leave the tab too after a success.
        if (inter_DB_Facility::GetById(id.toInt()))
            seqs.append(id.toInt());
    }
    const QPointF from = tab->GetIconPos().center(), to = s_target.Place();
    if (!s_target.Add(seqs))
        return;
    for (const QString &id : tab->GetIDs())
        tab->RemoveFacitity(id);
    HomeControllerRsc::CollectionIDs.clear();
    tab->ShowBox(false);
    HomeControllerRsc::PCam()->Add(from, to);
}
