#include "maintenance/patrol/PatrolMode.h"

#include "core/texts/Translator.h"
#include "shell/home/HomeController.h"
#include "shell/listpages/FilterButton.h"
#include "shell/lists/UIpageLoopPatrol.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"
#include "storage/queries/Facility_Pair_Patrol.h"
#include "ui/pickers/dates/DayPicker.h"
#include "ui/widgets/buttons/UIBottomButton.h"

static const QString filterButton = "巡檢_篩選";

void PatrolMode::Aim(int facility)
{
    FData2.Filter_Keyword = QString::number(facility);
    GOPatrol = true;
}

PatrolMode::PatrolMode(UIPageGroup *PageGroup, std::array<UISwitchItem *, 2> Tabs,
                       const QList<FilterData::Group> &places)
    : PatrolDTPicker(UIBottomButton::Load(
          {.Sprite = VYAB::Icon("New_DateTime"), .OnClick = [this] { pickDay(); }, .WidthPT = 100})),
      m_list({.Group = PageGroup,
              .Keys = Keys,
              .Tabs = Tabs,
              .Read = [this](int tab, int page, int perPage) { return read(tab, page, perPage); },
              .MakeList = [this](int tab) { return makeList(tab); }})
{
    FData2.Offer(places);
    FilterButton::Add({.Key = filterButton,
                       .Filter = &FData2,
                       .Placeholder = "[[設備名稱]], [[設備編號]]",
                       .OnChanged = [this] {
                           m_list.Info.Reset();
                           m_list.Build();
                       }});
    showDay();
    PatrolDTPicker->SetIsVisible(false);
    PageGroup->AddChild(PatrolDTPicker);
}

void PatrolMode::Choose()
{
    PatrolDTPicker->SetIsVisible(true);
    PageBase::Target().StatusGroup->ShowButton(filterButton, false, true);
    m_list.Info.Reset();
    m_list.Build(!std::exchange(GOPatrol, false));
}

void PatrolMode::Leave()
{
    m_list.Stop();
    PatrolDTPicker->SetIsVisible(false);
}

void PatrolMode::Follow()
{
    if (!PageBase::Target().StatusGroup->IsRoot())
        return;
    const DateTime today = DateTime::now().date();
    const bool isOver = !m_isPicked && PatrolDateSelected != today;
    if (isOver)
        PatrolDateSelected = today;
    showDay();
    if (isOver && PatrolDTPicker->IsVisible())
        m_list.Build();
}

int PatrolMode::read(int tab, int page, int perPage)
{
    int total = 0;
    m_shown = DB_Facility_Aggregate::Aggregate_By_Patrol(PatrolDateSelected, FData2.WHEREs(), {}, page,
                                                         perPage, total, tab == 0);
    return total;
}

UIPageLoop *PatrolMode::makeList(int tab)
{
    UIpageLoopPatrol::Items items;
    if (m_shown.Aggregate) {
        for (const auto &[group, facilities] : *m_shown.Aggregate)
            items.append(item({group, facilities, PatrolDateSelected}, tab == 0));
    }
    auto *list = UIpageLoopPatrol::Load();
    list->INITSpinner([] { HomeController::Instance->SYNC(); });
    list->SetMetaDatas(items);
    return list;
}

std::shared_ptr<UIMSCell::Metadata> PatrolMode::item(const PatrolViews::Patrol &patrol, bool pending)
{
    const auto item = std::make_shared<UIMSCell::Metadata>();
    item->Title = patrol.group.name;
    item->Texts = {{Translator::Translate("[[系統類別]]"), patrol.group.Get_Class_Sysname().join('/')}};
    const auto back = [this] { Follow(); };
    if (pending) {
        item->QuickViews = {FacilityTexts::count(
            "[[待巡檢]]", patrol.count(&Facility_Pair_Patrol::Uncomplete), PageBase::MyColor_Orange)};
        item->OnClick = [=] { PatrolViews::openPending(patrol, back, [] { GOPatrol = true; }); };
    } else {
        item->QuickViews = {FacilityTexts::count("[[正常]]", patrol.count(&Facility_Pair_Patrol::Good),
                                                 PageBase::MyColor_Green),
                            FacilityTexts::count("[[異常]]", patrol.count(&Facility_Pair_Patrol::Bad),
                                                 PageBase::MyColor_Red)};
        item->OnClick = [=] { PatrolViews::openDone(patrol, back); };
    }
    return item;
}

void PatrolMode::pickDay()
{
    const auto closed = [this](int year, int month, int day) {
        PatrolDateSelected = DateTime(year, month, day);
        m_isPicked = PatrolDateSelected != DateTime::now().date();
        showDay();
        m_list.Build();
    };
    DayPicker::Load(PatrolDateSelected.year(), PatrolDateSelected.month(), PatrolDateSelected.day(), closed);
}

void PatrolMode::showDay()
{
    PatrolDTPicker->SetText(PatrolDateSelected.toString(u"MM/dd"));
    PatrolDTPicker->SetRedDot(PatrolDateSelected != DateTime::now().date());
}
