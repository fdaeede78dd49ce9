#include "facilities/facility/FacilityView.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "facilities/facility/FacilityInfo.h"
#include "facilities/facility/MaintenanceHistory.h"
#include "facilities/facility/PatrolHistory.h"
#include "facilities/facility/StocktakingHistory.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/listpages/MonthButton.h"
#include "shell/lists/UIPageLoopRepair.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/UIPageGroup.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/RecordViews.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Facility.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/helpers/ParticleCam.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/display/UIInfo.h"

using Area = FacilityArea;
using TessaroUI::UIPage;

static const IntMap<QString> tabs{{Area::內容, "設備資訊"},
                                  {Area::修繕, "修繕"},
                                  {Area::養護, "養護"},
                                  {Area::盤點, "盤點"},
                                  {Area::巡檢, "巡檢"}};

void FacilityView::open(const Arguments &arguments)
{
    const std::shared_ptr<FacilityView> view(new FacilityView(arguments));
    view->build();
}

void FacilityView::build()
{
    PageBase::MoveNext(Translator::Translate("[[資產設備]]"), TessaroUI::UIBox::Height255,
                       TessaroUI::UIBox::Height163, {}, {});
    addInfo();
    addButtons();
    m_pages = UIPageGroup::Load();
    PageBase::Target().PageGroup->AddChild(m_pages);
    addTabs();
    PageBase::FillNullItem();
}

void FacilityView::addInfo() const
{
    PageBase::Target().Row0->AddChild(UIInfo::Load(FacilityTexts::head(*m.dbf->Facility)));
}

// Into the basket of the next repair report.
static void collect(int seq, const Ref<UIStatusBarItem_Icon> &button)
{
    HomeControllerRsc::Collection(QString::number(seq));
    if (button)
        HomeControllerRsc::PCam()->Add(button->RectTransformToScreenSpace().center(),
                                       HomeControllerRsc::ToolRepair()->GetIconPos().center());
}

void FacilityView::addButtons() const
{
    PageBase::Target().StatusGroup->ShowButton({});
    const auto button = std::make_shared<Ref<UIStatusBarItem_Icon>>();
    *button = HeaderButton::AddIcon("設備列表_加入菜籃", "New_push",
                                    [button, seq = m.dbf->Facility->seq] { collect(seq, *button); });
    const QString &guid = m.dbf->Facility->guid;
    if (RecordViews::InModel && RecordViews::ShowInModel && !guid.isEmpty() && RecordViews::InModel(guid))
        HeaderButton::AddIcon("資產設備_3D", "New_BIM", [guid] { RecordViews::ShowInModel(guid); });
}

bool FacilityView::has(AreaEnum area) const
{
    if (!Area::isOffered(area))
        return false;
    switch (area) {
    case Area::修繕:
        return !m.dbf->Rsc_Post().isEmpty();
    case Area::養護:
        return !m.dbf->Maintenance().isEmpty();
    case Area::盤點:
        return !m.dbf->Alltime_Inventory_Checks().isEmpty() || m.dbf->Inventory_Check();
    case Area::巡檢:
        return !m.dbf->Alltime_Patrol_Check_Log().isEmpty();
    default:
        return true;
    }
}

void FacilityView::addTabs()
{
    auto *bar = UISwitch::Load();
    PageBase::Target().Row1->AddChild(bar);
    const auto self = shared_from_this();
    for (const auto &[key, name] : tabs) {
        const auto area = AreaEnum(key);
        if (!has(area))
            continue;
        if (area == Area::巡檢)
            addPeriod();
        UISwitchItem::Load({.Text = Translator::Translate("[[" + name + "]]"),
                            .Parent = bar,
                            .IsOn = area == m.Area,
                            .OnSelected = [self, area](auto) { self->choose(area); }});
        if (area == m.Area)
            choose(area);
    } // without any that is on, the bar turns on its first one
}

void FacilityView::addPeriod()
{
    m_period = PatrolHistory::NewestMonth(*m.dbf);
    m_periodButton = MonthButton::Load({.Period = &m_period,
                                        .Label = "[[巡檢月份]]",
                                        .OnSelected = [self = shared_from_this()] { self->fill(Area::巡檢); },
                                        .ShowMonthOnly = true});
    m_periodButton->SetIsActive(false);
    m_pages->AddChild(m_periodButton);
}

void FacilityView::choose(AreaEnum area)
{
    const QString key = tabs.value(area);
    Debug2::Log("資產設備.顯示." + key);
    if (m_periodButton)
        m_periodButton->SetIsActive(area == Area::巡檢);
    if (m_pages->FindPage(key).first)
        m_pages->FocusOn(key);
    else
        fill(area);
}

// In place of what the tab had.
void FacilityView::fill(AreaEnum area)
{
    const QString key = tabs.value(area);
    if (area == Area::修繕) {
        auto *list = UIPageLoopRepair::Load();
        m_pages->AddChild(key, list);
        RecordViews::Reports(m.dbf->Rsc_Post(), list, {});
        return m_pages->FocusOn(key);
    }
    auto *page = UIPage::Load();
    m_pages->AddChild(key, page);
    if (area == Area::內容)
        FacilityInfo::fill(page, m.dbf, m.OnPhotoSaved);
    else if (area == Area::養護)
        MaintenanceHistory::fill(page, m.dbf);
    else if (area == Area::盤點)
        StocktakingHistory::fill(page, m.dbf);
    else
        PatrolHistory::fill(page, m.dbf, m_period);
    m_pages->FocusOn(key);
}
