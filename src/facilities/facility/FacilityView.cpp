/*
 * Opens the page of one facility as a set of tabs above a common head. open starts from five
 * candidate tabs, has drops those that aren't offered or have no records, and TabbedView gets the
 * rest. isOffered looks only at the registered RecordViews callbacks and the rights of the user,
 * so it can be asked without loading a facility. The header buttons put the facility into the
 * repair collection or show it in the 3D model.
 */
#include "facilities/facility/FacilityView.h"

#include "core/signin/OAuthController.h"
#include "facilities/facility/FacilityHistory.h"
#include "facilities/facility/FacilityInfo.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/lists/UIPageLoopRepair.h"
#include "shell/pages/CameBack.h"
#include "shell/pages/HeaderButton.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/RecordViews.h"
#include "shell/views/TabbedView.h"
#include "storage/records/DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/helpers/ParticleCam.h"

using Area = FacilityView;
using TessaroUI::UIPage;

// Collects the facility for the next repair report.
static void collect(int seq, const Ref<UIStatusBarItem_Icon> &button)
{
    HomeControllerRsc::Collection(QString::number(seq));
    // The number is collected even if the button is gone by now; only the particle that flies to
    // the repair tool needs its position.
    if (button)
        HomeControllerRsc::PCam()->Add(button->RectTransformToScreenSpace().center(),
                                       HomeControllerRsc::ToolRepair()->GetIconPos().center());
}

static void addButtons(const DB_Facility &facility)
{
    // The click callback needs the button, which exists only once AddIcon has returned. Both
    // therefore share this holder, which is filled by the assignment and read at the click.
    const auto button = std::make_shared<Ref<UIStatusBarItem_Icon>>();
    *button = HeaderButton::AddIcon("設備列表_加入菜籃", "New_push",
                                    [button, seq = facility.seq] { collect(seq, *button); });
    const QString &guid = facility.guid;
    // Both callbacks must be registered and the guid filled before the model is asked for it.
    if (RecordViews::InModel && RecordViews::ShowInModel && !guid.isEmpty() && RecordViews::InModel(guid))
        HeaderButton::AddIcon("資產設備_3D", "New_BIM", [guid] { RecordViews::ShowInModel(guid); });
}

bool FacilityView::isOffered(int Area)
{
    const J_User &user = OAuthController::User();
    switch (Area) {
    case 內容:
        return true;
    case 修繕:
        return bool(RecordViews::Reports);
    case 養護:
        return bool(RecordViews::Maintenance);
    case 盤點:
        return RecordViews::Stocktaking && user.can("dorel", "equip");
    case 巡檢:
        return RecordViews::Patrol && user.can("dorel", "patrol_check");
    // IOT has no case above and so is never offered.
    default:
        return false;
    }
}

static bool has(inter_DB_Facility &dbf, int area)
{
    // Asked first, so that no records are read for a tab that can't be shown.
    if (!Area::isOffered(area))
        return false;
    switch (area) {
    case Area::修繕:
        return !dbf.Rsc_Post().isEmpty();
    case Area::養護:
        return !dbf.Maintenance().isEmpty();
    case Area::盤點:
        // A current count is enough for the tab, even without entries in the list.
        return !dbf.Alltime_Inventory_Checks().isEmpty() || dbf.Inventory_Check();
    case Area::巡檢:
        return !dbf.Alltime_Patrol_Check_Log().isEmpty();
    default:
        return true;
    }
}

void FacilityView::open(const Arguments &arguments)
{
    // The tab callbacks copy this pointer and so keep the facility alive after open has returned.
    const auto dbf = arguments.dbf;
    const auto fillInfo = [dbf, saved = arguments.OnPhotoSaved](UIPage *page) {
        FacilityInfo::fill(page, dbf, saved);
    };
    const auto listReports = [dbf] {
        auto *list = UIPageLoopRepair::Load();
        RecordViews::Reports(dbf->Rsc_Post(), list, {});
        // The first fill takes the reports from dbf. This callback queries them again by the
        // number of the facility and fills the same list.
        CameBack::tell(list->node(), [seq = dbf->Facility->seq, list] {
            RecordViews::Reports(inter_DB_Rsc_Post::GetByFacility(seq), list, {});
        });
        return list;
    };
    QList<TabbedView::Tab> tabs{
        {"設備資訊", Area::內容, fillInfo},
        {"修繕", Area::修繕, {}, listReports},
        {"養護", Area::養護, [dbf](UIPage *page) { FacilityHistory::fillMaintenance(page, dbf); }},
        {"盤點", Area::盤點, [dbf](UIPage *page) { FacilityHistory::fillCounts(page, dbf); }},
        {"巡檢", Area::巡檢, [dbf](UIPage *page) { FacilityHistory::fillPatrols(page, dbf); }}};
    // With two repair reports and no other records, 設備資訊 and 修繕 remain, the latter only if its
    // callback is registered.
    tabs.removeIf([&](const TabbedView::Tab &tab) { return !has(*dbf, tab.Area); });
    TabbedView::open({.Title = "[[資產設備]]",
                      .Head = UIInfo::Load(FacilityTexts::head(*dbf->Facility)),
                      .Tabs = tabs,
                      .Area = arguments.Area,
                      .AddButtons = [&] { addButtons(*dbf->Facility); }});
}
