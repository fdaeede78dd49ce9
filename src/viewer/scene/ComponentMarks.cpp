/*
 * Gives components their marks and handles selecting, unboxing and moving them. A component with
 * open reports gets a mark as soon as it is shown, others when they are first picked. L_ML and the
 * callbacks of the marks hold guids instead of pointers, because components are unloaded while the
 * user moves; each use looks the component up again. Place runs over the marks to drop destroyed
 * ones and position the rest.
 */
#include "viewer/scene/ComponentMarks.h"

#include "bimkit/detail/DetailPanelHelper.h"
#include "core/VYAB.h"
#include "core/settings/MainSetting.h"
#include "core/tools/Debug2.h"
#include "platform/tree/Stage.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/pages/RegionTable.h"
#include "storage/records/DB_Facility.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/helpers/ParticleCam.h"
#include "viewer/controls/Faded.h"
#include "viewer/controls/InfoDialogCtrlMark2.h"
#include "viewer/scene/ARSceneController.h"
#include "viewer/scene/CategoryText.h"
#include "viewer/scene/Highlights.h"

using namespace ui_corvane;

namespace {

enum Area { Content = 0, Repairs = 2 }; // tabs of a facility's page

void closeBox(const ModuleLoader &component) // keeps the badge
{
    if (!component.EMObj)
        return;
    component.EMObj->SetInfoVisible(false);
    component.EMObj->Do3DScale = true;
}

void unglow(ModuleLoader &component) // highlighted components stay highlighted
{
    if (!Highlights::contains(component.myIFCInfo))
        component.Glow(false);
}

} // namespace

ComponentMarks::ComponentMarks(ARSceneController &scene)
    : m_scene(scene), m_reports(OpenReports::ByComponent())
{
    // A component that is loaded again starts without glow or mark, so both are restored here.
    scene.Items().OnShown.add([this](ModuleLoader *component) {
        component->Glow(Highlights::contains(component->myIFCInfo));
        addRepairMark(component);
    });
    scene.Items().OnUnboxed.add([](ModuleLoader *component) {
        component->Glow(false);
        component->Glow(true);
        if (component->EMObj)
            component->EMObj->RemoveButton("Unbox");
    });
    scene.MoveRotateBTN->onClick.add([this] { EndMove(); });
}

void ComponentMarks::Place(const ViewCamera &camera)
{
    const float distance = SettingFile::Setting<MainSetting>().ItemLoadDistanceHorizontal;
    // Destroyed marks leave null references, which must go before the loop uses them.
    std::erase_if(m_marks, [](const auto &mark) { return !mark; });
    for (const auto &mark : m_marks) {
        // The parent depends on whether the box is open, which can change between two calls, so it
        // is chosen anew each time.
        mark->node()->setParentNode(mark->InfoVisible() ? m_scene.OpenMark : m_scene.MessageHintPanel);
        mark->Place(camera, distance);
    }
    if (!m_scene.Moved()) // it was removed from the scene
        EndMove();
}

// Creating marks.

void ComponentMarks::addRepairMark(ModuleLoader *component)
{
    const auto reports = m_reports.constFind(component->myIFCInfo.guid);
    if (reports == m_reports.cend())
        return;
    makeMark(component, component->myIFCInfo.Position(), *reports);
    // Only the badge shows at first; the box opens when the user selects the component.
    component->EMObj->SetInfoVisible(false);
}

void ComponentMarks::makeMark(ModuleLoader *component, QVector3D WP, const OpenReports &reports)
{
    const QString guid = component->myIFCInfo.guid;
    const QString text =
        component->myIFCInfo.name + "\n<color=#9B9B9B>(" + CategoryText(*component->TYPE) + ")</color>";
    // The facility is copied because reports may be a temporary, as in the call from
    // OnPointerClickCast, while this callback lives as long as the mark.
    const auto toRepairs = [facility = reports.Facility] {
        Debug2::Log("移至 資產設備.修繕紀錄");
        RegionTable::JumpTo(RegionEnum_all::資產設備, Repairs, facility);
    };
    const auto close = [this, guid] {
        if (ModuleLoader *closed = m_scene.Items().Find(guid))
            unglow(*closed);
        m_scene.Wake();
    };
    component->EMObj = InfoDialogCtrlMark2::Load(
        m_scene.MessageHintPanel, text, {reports.Count, toRepairs}, WP, [this, guid] { DotClick(guid); },
        close);
    component->EMObj->SetIsVisible(false); // hidden until it has been positioned
    m_marks.push_back(component->EMObj);
    const auto facility = inter_DB_Facility::GetByGuid(guid);
    // 0 stands for a component without a facility record and decides which buttons the mark gets.
    addButtons(component, facility ? facility->Facility->seq : 0, WP);
}

// With a facility, the mark leads to its page and can collect it; without one, it offers the
// details panel instead. Unbox appears only while the component is displayed as a box.
void ComponentMarks::addButtons(ModuleLoader *component, int facility, QVector3D WP)
{
    InfoDialogCtrlMark2 &mark = *component->EMObj;
    const QString guid = component->myIFCInfo.guid;
    if (facility) {
        mark.AddButton("Facility", VYAB::Icon("New_資產設備"),
                       [=] { RegionTable::JumpTo(RegionEnum_all::資產設備, Content, facility); });
        mark.AddButton("Collect", VYAB::Icon("New_push"), [=, this] { EditClick(guid, facility); });
    } else {
        mark.AddButton("Details", VYAB::Icon("New_資產設備2"), [=, this] { openDetails(guid, WP); });
    }
    mark.AddButton("Move", VYAB::Icon("New_Move"), [=, this] { startMove(guid); });
    if (component->DisplayAsBox() == ModuleLoader::Display::Box)
        mark.AddButton("Unbox", VYAB::Icon("New_Unbox"), [=, this] { m_scene.Items().Unbox(guid); });
}

// Picking.

void ComponentMarks::Pick(ModuleLoader &component, int piece, QVector3D WP)
{
    m_scene.CloseWindows();
    // Unpick must come before L_ML is set, or it would end the new selection. It also closes the
    // box of a component that is tapped twice, so OnPointerClickCast opens it again.
    Unpick();
    L_ML = component.myIFCInfo.guid;
    component.Glow(true, piece);
    OnPointerClickCast(&component, WP);
    m_scene.Wake();
}

void ComponentMarks::Unpick()
{
    // L_ML is cleared even if the component is no longer loaded, so no old selection remains.
    if (ModuleLoader *picked = m_scene.Items().Find(std::exchange(L_ML, {}))) {
        unglow(*picked);
        closeBox(*picked);
    }
    m_scene.Wake();
}

void ComponentMarks::EndGlow(const QString &guid)
{
    if (ModuleLoader *component = m_scene.Items().Find(guid))
        unglow(*component);
    m_scene.Wake();
}

// Creates the mark if there is none, otherwise toggles its box. Both callers run Unpick first, so
// the box of the component that was selected is closed by now and the toggle opens it.
void ComponentMarks::OnPointerClickCast(ModuleLoader *component, QVector3D WP)
{
    if (!component->EMObj)
        makeMark(component, WP, {});
    else
        component->EMObj->SetInfoVisible(!component->EMObj->InfoVisible());
    InfoDialogCtrlMark2 &mark = *component->EMObj;
    mark.Do3DScale = !mark.InfoVisible();
    // DotClick passes a null position, which leaves the mark where it is; a tap on the component
    // moves it to the tapped point.
    if (!WP.isNull())
        mark.Target = WP;
}

// Selects like Pick, but from a tap on the badge, so there is neither a piece to highlight nor a
// point on the component.
void ComponentMarks::DotClick(const QString &guid)
{
    ModuleLoader *component = m_scene.Items().Find(guid);
    if (!component)
        return;
    m_scene.CloseWindows();
    Unpick();
    L_ML = guid;
    component->Glow(true);
    OnPointerClickCast(component, {});
    m_scene.Wake();
}

// What the buttons do.

void ComponentMarks::EditClick(const QString &guid, int facility)
{
    // The facility is collected in any case; what follows is only the animation from the mark to
    // the tool's icon, which is skipped if either end is missing.
    HomeControllerRsc::Collection(QString::number(facility));
    const ModuleLoader *component = m_scene.Items().Find(guid);
    if (!component || !HomeControllerRsc::ToolRepair())
        return;
    const Node *mark = component->EMObj->node();
    const QPointF from = mark->mapToItem(Stage::root(), QPointF());
    HomeControllerRsc::PCam()->Add({from.x(), Stage::root()->height() - from.y()},
                                   HomeControllerRsc::ToolRepair()->GetIconPos().center());
    closeBox(*component);
}

void ComponentMarks::openDetails(const QString &guid, QVector3D WP)
{
    const ModuleLoader *component = m_scene.Items().Find(guid);
    const ui_panel *panel = DetailPanelHelper::MyDetailPanel();
    // A panel that is open or still fading is left alone; only one that has fully faded out is
    // filled again.
    if (!component || !panel || panel->Fade != FADE::FadeOutDone)
        return;
    closeBox(*component); // the box would cover the component that the panel's line points at
    DetailPanelHelper::Instance()->Create(component->myIFCInfo, WP);
}

void ComponentMarks::startMove(const QString &guid)
{
    ModuleLoader *component = m_scene.Items().Find(guid);
    closeBox(*component);
    // This guid marks the component as being moved until EndMove clears it. The button that slides
    // in lets the user finish.
    m_scene.MoveObjectLocked = guid;
    showSliding(m_scene.MoveRotateBTN->node(), true);
}

void ComponentMarks::EndMove()
{
    // Place calls this whenever no component is being moved, so without a guid it must do nothing.
    if (m_scene.MoveObjectLocked.isEmpty())
        return;
    showSliding(m_scene.MoveRotateBTN->node(), false);
    // The guid is cleared and the button hidden even if the component has been unloaded, so moving
    // can't get stuck.
    ModuleLoader *component = m_scene.Items().Find(std::exchange(m_scene.MoveObjectLocked, {}));
    if (!component)
        return;
    unglow(*component);
    component->Move({}, {});
    m_scene.Wake();
}
