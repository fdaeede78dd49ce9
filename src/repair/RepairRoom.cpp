#include "repair/RepairRoom.h"

#include "repair/PageRepair.h"
#include "repair/board/UIChecklistPanel.h"
#include "repair/board/UIMessagePanel.h"
#include "repair/collector/Collector.h"
#include "repair/equipment/UIComponent.h"
#include "repair/equipment/UIComponentView.h"
#include "repair/list/UIRepairCell.h"
#include "repair/texts/Rights.h"
#include "shell/pages/RegionTable.h"
#include "shell/views/RecordViews.h"

#include <QQmlEngine>

void enterRepair()
{
    using OverviewState = inter_DB_Rsc_Post::OverviewState;
    constexpr auto module = "Caretaker";
    qmlRegisterType<UIRepairCell>(module, 1, 0, "UIRepairCell");
    qmlRegisterType<UIMessagePanel>(module, 1, 0, "UIMessagePanel");
    qmlRegisterType<UIChecklistPanel>(module, 1, 0, "UIChecklistPanel");
    qmlRegisterType<UIComponent>(module, 1, 0, "UIComponent");
    qmlRegisterType<UIComponentView>(module, 1, 0, "UIComponentView");
    RepairCell::Load = UIRepairCell::Load;
    RegionTable::Entries[RegionEnum_all::修繕] = RegionTable::EntryOf<PageRepair>();
    RecordViews::Reports = [](const auto &reports, UIPageLoopRepair *list, const RecordViews::Back &OnBack) {
        ReportRows::show(reports, list, OnBack,
                         Rights::view() ? OverviewState::Overview : OverviewState::UserView);
    };
    HomeControllerRsc::OfferCollection = Collector::Offer;
}
