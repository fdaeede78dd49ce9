#include "shell/listpages/TabbedList.h"

#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"
#include "shell/pages/PageBase.h"
#include "ui/widgets/UILoadingPanel.h"

#include <QScopeGuard>

void TabbedList::Build(bool NullStay)
{
    m_build.stop();
    m_arguments.Group->Clear();
    UILoadingPanel::SetTextInfo(Translator::Translate("[[正在讀取資料]]"));
    m_build = TaskHost::Instance()->start(rebuild(NullStay));
}

int TabbedList::read(int tab)
{
    return Info.Read(m_arguments.PerPage, [&](int page, int perPage, int &total) {
        return total = m_arguments.Read(tab, page, perPage);
    });
}

Task TabbedList::rebuild(bool NullStay)
{
    const auto end = qScopeGuard([] { UILoadingPanel::KillSelf(); }); // also if the query fails
    co_await nextFrame();
    const int tab = m_arguments.Tabs[0]->IsOn() ? 0 : 1;
    if (read(tab) == 0 && !NullStay && read(1 - tab) > 0) {
        m_arguments.Tabs[1 - tab]->SetIsOn(true); // which builds its list
        co_return;
    }
    show(tab);
}

void TabbedList::show(int tab)
{
    if (UIPageLoop *list = m_arguments.MakeList(tab)) {
        m_arguments.Group->AddChild(m_arguments.Keys[size_t(tab)], list);
        m_arguments.Group->FocusOn(m_arguments.Keys[size_t(tab)]);
        Info.Show(m_arguments.Group, [this] { Build(); });
        if (Info.Total() == 0)
            PageBase::ShowNoData(list->node());
    }
    if (m_arguments.OnBuilt)
        m_arguments.OnBuilt();
}
