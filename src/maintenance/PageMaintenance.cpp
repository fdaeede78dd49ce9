#include "maintenance/PageMaintenance.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/device/Device.h"
#include "shell/pages/PageHead.h"

using TessaroUI::UIBox;

void PageMaintenance::ClearFilter()
{
    MaintenanceMode::ClearFilter();
    PatrolMode::FData2.Clear();
    PatrolMode::GOPatrol = false;
}

void PageMaintenance::Aim(int Area, int ID)
{
    if (ID == 0)
        return;
    if (Area == 巡檢)
        PatrolMode::Aim(ID);
    else
        MaintenanceMode::Aim(ID);
}

void PageMaintenance::onCreate()
{
    m_resume = Device::onPause().add([this](bool paused) {
        if (!paused && OnRegion == RegionEnum_all::養護巡檢) // else once it is chosen again
            follow();
    });
}

void PageMaintenance::onDestroy() { Device::onPause().remove(m_resume); }

void PageMaintenance::INIT()
{
    Debug2::Log("初始化-養護");
    const UIViewGroup &views = Target();
    PageHead::Show();
    views.Row1->SetHeight(UIBox::Height163);
    auto *tabs = UISwitch::Load();
    views.Row1->AddChild(tabs);
    auto *group = UIPageGroup::Load();
    views.PageGroup->AddChild(group);

    const auto places = FilterData::Places("f.");
    m_patrol.reset();
    m_maintenance =
        std::make_unique<MaintenanceMode>(group, addTabs(tabs, MaintenanceMode::Keys, false), places);
    std::array<UISwitchItem *, 2> patrolTabs{};
    if (OAuthController::User().can("dorel", "patrol_check")) {
        patrolTabs = addTabs(tabs, PatrolMode::Keys, true);
        m_patrol = std::make_unique<PatrolMode>(group, patrolTabs, places);
    }
    FillNullItem();
    MoveToOrigin();
    if (m_patrol && PatrolMode::GOPatrol)
        patrolTabs[0]->SetIsOn(true);
    else
        m_maintenance->Choose(false);
}

std::array<UISwitchItem *, 2> PageMaintenance::addTabs(UISwitch *tabs, const std::array<QString, 2> &names,
                                                       bool patrol)
{
    std::array<UISwitchItem *, 2> items{};
    for (size_t i = 0; i < names.size(); ++i)
        items[i] = UISwitchItem::Load({.Text = Translator::Translate("[[" + names[i] + "]]"),
                                       .Parent = tabs,
                                       .IsOn = !patrol && i == 0,
                                       .OnSelected = [=, this](auto) { choose(patrol); }});
    return items;
}

void PageMaintenance::choose(bool patrol)
{
    if (patrol) {
        m_maintenance->Leave();
        m_patrol->Choose();
    } else {
        if (m_patrol)
            m_patrol->Leave();
        m_maintenance->Choose();
    }
}

void PageMaintenance::follow()
{
    m_maintenance->Follow();
    if (m_patrol)
        m_patrol->Follow();
}
