/*
 * Fills the detail panel for one building component at a time. Create() ends the previous display,
 * sets the panel up and starts display(), which waits for the parameters while the spinner turns
 * and then builds a closed group for each title. A group gets its rows when it opens, from the
 * data kept in m_showData. When the panel starts to slide out, leave() stops the loading and ends
 * the highlight; once it is out, clear() empties it.
 */
#include "bimkit/detail/DetailPanelHelper.h"

#include "bimkit/kit/ui_helper.h"
#include "bimkit/pages/ui_fold_page.h"
#include "bimkit/rows/ui_detail_content.h"
#include "bimkit/rows/ui_detail_fold_group.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/input/CanvasGroup.h"
#include "platform/net/HttpClient.h"
#include "platform/tree/Tweens.h"
#include "ui/notifications/UINotification.h"

#include <cmath>

using namespace ui_corvane;

void DetailPanelHelper::onCreate()
{
    if (s_instance)
        return node()->destroyNow();
    s_instance = this;
}

ui_panel *DetailPanelHelper::MyDetailPanel() { return ui_bim::Find<ui_panel>("detail-panel"); }

void DetailPanelHelper::Create(const J_v2componets_min &info, QVector3D HotSpot)
{
    ui_panel *panel = MyDetailPanel();
    if (!panel)
        return;
    // leave() calls EndGlow for whatever myIFCInfo holds, so the part has to be dropped before
    // that.
    if (myIFCInfo && myIFCInfo->guid == info.guid)
        myIFCInfo = nullptr; // the same component stays highlighted
    // Stops an earlier display(), which could otherwise put the old component's groups into the
    // panel.
    leave();
    // Must come before SetAttribute, which adds listeners to those already there; the old ones
    // would run again on each fade.
    panel->RemoveAllListeners();
    panel->DestroyAllContentChild();
    panel->SetAttribute({ui_panel::Attribute::FadeInPage(ui_panel::FADE_IN_PAGE::none),
                         ui_panel::Attribute::OnStart_FadeOut([this] { leave(); }),
                         ui_panel::Attribute::OnComplete_FadeOut([this] { clear(); }),
                         ui_nest::Attribute::ui_Headtext(info.name)});
    // Leaves half of the screen free for the component, even with large text sizes.
    constexpr double widest = 560;
    // In a parent 800 wide the panel gets 400; from 1120 on it stays at 560.
    panel->node()->setSizeDelta({std::min(widest, panel->node()->parentNode()->width() / 2), 0});
    myIFCInfo = std::make_shared<J_v2componets>(info);
    m_hotSpot = HotSpot;
    SetSpin(true);
    // Reads m_hotSpot on completion, not the argument, because HotSpotChange() may have moved it
    // during the slide.
    panel->FadeIn([this] { HotSpotChange(m_hotSpot); });
    m_display = start(display(myIFCInfo));
}

void DetailPanelHelper::HotSpotChange(QVector3D HotSpot)
{
    m_hotSpot = HotSpot;
    if (ui_panel *panel = MyDetailPanel(); panel && DrawLine)
        DrawLine(HotSpot, panel->MpPointRT());
}

Task DetailPanelHelper::fill(Part component, std::shared_ptr<bool> isComplete)
{
    // Without FillProps there is nothing to load, which counts as complete. An exception leaves
    // the flag false, so display() treats it like missing parameters.
    try {
        *isComplete = !FillProps || co_await FillProps(component);
    } catch (const std::exception &error) {
        Debug2::LogWarning(error.what());
    }
}

Task DetailPanelHelper::display(Part component)
{
    const auto isComplete = std::make_shared<bool>();
    const TaskHandle filling = start(fill(component, isComplete));
    const bool isHeard = co_await HttpClient::attend(filling);
    SetSpin(false);
    // The flag is also false while fill() is still running. The groups are shown all the same,
    // with at least the component's ids.
    if (!*isComplete) {
        const QString text = OAuthController::FailureText("[[詳細資料需要網路連線才能顯示]]");
        UINotification::Show(Translator::Translate(text));
    }
    showGroups(*component);
    if (isHeard)
        co_return;
    co_await filling; // the server may still respond
    // A late success builds the groups again, now with the parameters; a late failure leaves the
    // panel as it is.
    if (*isComplete)
        showGroups(*component);
}

void DetailPanelHelper::showGroups(const J_v2componets &component)
{
    ui_panel *panel = MyDetailPanel();
    if (!panel)
        return;
    panel->DestroyAllContentChild();
    m_showData = ShowData::of(component);
    auto *page = ui_helper::Load<ui_fold_page>("detail-panel_fold-page_detail");
    if (!page || !panel->AddChild(page))
        return;
    int number = 0;
    for (const auto &[title, rows] : m_showData) {
        const QString id = page->ui_id + "_detail-fold-group_" + QString::number(number++);
        auto *group = ui_helper::Load<ui_detail_fold_group>(id);
        if (!group)
            continue;
        group->SetAttribute(
            {ui_detail_fold_group::Attribute::IsOpen(false), ui_nest::Attribute::ui_Headtext(title),
             ui_detail_fold_group::Attribute::OnValueChanged(
                 [this, group, title = title](bool open) { fillGroup(title, group, open); })});
        page->AddChild(group);
    }
}

void DetailPanelHelper::fillGroup(const QString &title, ui_detail_fold_group *group, bool open) const
{
    // Runs on opening and on closing, so a closed group keeps no rows and a reopened one starts
    // without duplicates.
    group->DestroyAllContentChild();
    if (!open)
        return;
    const QList<ShowData::Row> rows = m_showData.value(title);
    for (qsizetype i = 0; i < rows.size(); ++i) {
        using Row = ui_detail_content::Attribute;
        auto *row = ui_helper::Load<ui_detail_content>(group->ui_id + "detail-content_" + QString::number(i));
        if (!row)
            continue;
        row->SetAttribute({Row::LeftContent(rows[i].LeftData, FOCUS::Both),
                           Row::RightContent(rows[i].RightData, FOCUS::Both),
                           Row::EnableComponent_FullContent(true)});
        group->AddChild(row);
    }
}

void DetailPanelHelper::leave()
{
    m_display.stop();
    SetSpin(false);
    // Cleared before EndGlow is called, so that a second leave() doesn't end the same highlight
    // again.
    if (const Part part = std::exchange(myIFCInfo, nullptr); part && EndGlow)
        EndGlow(part->guid);
}

void DetailPanelHelper::clear()
{
    m_showData.clear();
    ui_panel *panel = MyDetailPanel();
    panel->SetHeadtext("");
    panel->DestroyAllContentChild();
    panel->RemoveAllListeners();
}

// Rotates once a second in twelve steps.
void DetailPanelHelper::SetSpin(bool spin)
{
    m_spin = spin;
    SpinerRT->component<CanvasGroup>()->setAlpha(spin);
    SpinerRT->setAngle(0);
    if (!spin)
        return Tweens::kill(SpinerRT, "spin");
    // At way 0.3, floor(3.6) is 3 and the angle is -90 degrees.
    Tweens::run(SpinerRT, "spin", {.seconds = 1, .ease = QEasingCurve::Linear, .loops = -1},
                [spinner = SpinerRT](double way) { spinner->setAngle(-30 * std::floor(12 * way)); });
}
