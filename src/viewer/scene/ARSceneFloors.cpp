/*
 * Keeps the current floor, the user's place on it and the highlighted components in step with each
 * other. ChangeFloor() updates m_floor and _lastState together, optionally lets the active view
 * fly there, and calls MakeFloorPng(), which picks the plan and has readSheet() load it in the
 * background before showSheet() hands it to the scenery and the small map. The ways into the
 * building store a position in _lastState first and then call ChangeMode(), because the inside
 * view reads its destination from there. While m_logic is still null, a floor is set through
 * restoreFloor() instead.
 */
#include "viewer/scene/ARSceneController.h"

#include "bimkit/detail/DetailPanelHelper.h"
#include "core/settings/MainSetting.h"
#include "core/tools/Debug2.h"
#include "platform/graphics/PictureFile.h"
#include "platform/time/Beside.h"
#include "viewer/scene/AR_Logic_3D.h"
#include "viewer/scene/AR_Logic_Plan.h"
#include "viewer/scene/Highlights.h"
#include "viewer/scene/LeftMenu.h"
#include "viewer/store/ModelDBProcessor_V2.h"

// Floors.

bool ARSceneController::ChangeFloor(int Num, bool DoFly)
{
    // Num is used as an index without a check, so callers pass one that exists in Floors.
    if (Num == m_floor)
        return false;
    Carousel->SetFoorText(m_store->Floors[Num].Name);
    CloseWindows();
    m_floor = Num;
    _lastState->floor = Num;
    // Callers that start their own flight pass false, since a second flight here would compete
    // with theirs.
    if (DoFly)
        m_logic->GoFloor(Num);
    // Reads m_floor, so it has to come after the assignment above.
    MakeFloorPng();
    Carousel->SetSteps(nextFloor(true).has_value(), nextFloor(false).has_value());
    Wake();
    return true;
}

std::optional<int> ARSceneController::nextFloor(bool up) const
{
    const auto &Floors = m_store->Floors;
    // Steps follow elevation, not index. With floors at 0, 3, 6 and 9 and the user at 3, up gives
    // 6, or 9 if the one at 6 is hidden. Floors at the same elevation are no step, and the result
    // is empty at the top or bottom.
    const float here = Floors[m_floor].Elevation;
    std::optional<int> next;
    for (int floor = 1; floor < Floors.size(); ++floor) {
        const float height = Floors[floor].Elevation;
        if ((up ? height <= here : height >= here) || m_store->FloorHide.contains(Floors[floor].Name))
            continue;
        if (!next || std::abs(height - here) < std::abs(Floors[*next].Elevation - here))
            next = floor;
    }
    return next;
}

void ARSceneController::stepFloor(bool up)
{
    if (const auto next = nextFloor(up))
        ChangeFloor(*next, true);
    // The list closes even when there is no further floor.
    m_menu->CloseFloors();
}

int ARSceneController::MoveOnFloorToNearest(QVector3D Pos)
{
    const auto &Floors = m_store->Floors;
    const auto away = [&](int floor) {
        // Pos is at eye level, so the eye height is taken off first: with a height of 1.6, a y of
        // 4.6 is compared as 3. On a tie the lower index wins, and hidden floors count too.
        return std::abs(Pos.y() - MainSetting::ViewPointHeight - Floors[floor].Elevation);
    };
    int nearest = 1;
    for (int floor = 2; floor < Floors.size(); ++floor) {
        if (away(floor) < away(nearest))
            nearest = floor;
    }
    ChangeFloor(nearest, false);
    return nearest;
}

// Shows the plan of the floor, or of the nearest floor below that has one.
void ARSceneController::MakeFloorPng()
{
    const auto &Floors = m_store->Floors;
    int floor = m_floor;
    while (floor > 1 && !m_store->FloorTexture.contains(Floors[floor].Name))
        --floor;
    m_sheetFile = m_store->FloorTexture.value(Floors[floor].Name);
    // A running read isn't started twice; its loop notices the new m_sheetFile by itself.
    if (m_readFile != m_sheetFile && !m_reading.running())
        m_reading = start(readSheet());
    // Called even while the read runs, so that the plan of the old floor disappears at once.
    showSheet();
}

// Reads one plan at a time. If the floor changes meanwhile, the next one is that of the floor where the user
// is then.
Task ARSceneController::readSheet()
{
    while (m_readFile != m_sheetFile) {
        const QString file = m_sheetFile;
        // Captures the file and the store by value, so the work beside the main thread doesn't
        // touch members that may change, and the store stays alive until it ends.
        const auto read = [file, store = m_store] {
            // The format of textures, because a conversion would delay a frame.
            const QImage picture = store->GetAttachmentTexture(file);
            return std::pair(picture.convertToFormat(QImage::Format_RGBA8888_Premultiplied),
                             PictureFile::size(store->picturePath(file))); // large pictures are scaled down
        };
        const auto [picture, pixels] = co_await beside(read);
        // The floor changed during the read, so this picture is dropped. Going from 2 to 3 to 4
        // while the plan of 2 is read loads that of 4 next and skips 3.
        if (file != m_sheetFile)
            continue;
        m_readFile = file;
        View()->scenery.sheet.picture = picture;
        // The scale applies to the pixels of the file, not to those of the reduced picture. With a
        // DPM of 100, a file 5000 pixels wide covers 50 units.
        View()->scenery.sheet.size = QSizeF(pixels) / double(m_store->DPM);
    }
    showSheet();
}

void ARSceneController::showSheet()
{
    const bool inside = m_mode == _3D, isRead = m_readFile == m_sheetFile;
    Scenery::Sheet &sheet = View()->scenery.sheet;
    sheet.visible = isRead && !sheet.picture.isNull();
    sheet.centre = {m_store->PngX, m_store->PngY};
    // Inside, the sheet lies just above the floor so that the two don't coincide; at elevation 3
    // it is at 3.01, and in the plan at 13.
    sheet.height = m_store->Floors[m_floor].Elevation + (inside ? 0.01f : 10);
    sheet.alpha = inside ? 0.5f : 1;
    const QRectF area(sheet.centre - QPointF(sheet.size.width(), sheet.size.height()) / 2, sheet.size);
    Carousel->MiniMap_()->SetMap(sheet.visible ? sheet.picture : QImage(), area);
    // While a plan is still being read, the small map keeps its visibility instead of flickering.
    if (isRead)
        Carousel->SetShowMiniMap(inside && sheet.visible);
    showPoints();
    Wake();
}

void ARSceneController::showPoints()
{
    QList<QPointF> places;
    for (const J_v2componets_min &component : std::as_const(Highlights::HighlightFacilities)) {
        // Refreshed with each sheet, because the points depend on the current floor.
        if (component.floor == m_floor)
            places << QPointF(component.Position().x(), component.Position().z());
    }
    Carousel->MiniMap_()->SetPoints(places);
}

float ARSceneController::LoadPlus() const
{
    // A floor without an entry gives 0. The inside view adds this to the upper limit of its scan.
    return m_store->LoadPlus.value(m_store->Floors[m_floor].Name).toFloat();
}

// The user's position.

QVector3D ARSceneController::LastEye() const { return m_3D->Campos; }

void ARSceneController::ReposHeight()
{
    // In the plan the camera stays, and the new height takes effect on the next way in.
    if (m_mode == _3D)
        CAM().position.setY(m_store->Floors[m_floor].Elevation + MainSetting::ViewPointHeight);
    m_shown = {}; // makes the next frame update the slider
    Wake();
}

void ARSceneController::GoingIn(int Dir)
{
    // The height borrowed for a component has to be returned before the place below is calculated
    // from it.
    AR_Logic_3D::EndSavedHeight();
    // Dir is 0 to 3 for up, right, down and left in the plan, whose camera looks down, so these
    // are horizontal directions in the building.
    const QVector3D ways[]{CAM().up(), CAM().right(), -CAM().up(), -CAM().right()};
    QVector3D place = CAM().through(SMan->Feet()).from;
    place.setY(m_store->Floors[m_floor].Elevation + MainSetting::ViewPointHeight);
    _lastState->campos = place;
    _lastState->camqut = QQuaternion::fromDirection(ways[Dir], {0, 1, 0});
    ChangeMode(_3D);
}

void ARSceneController::OnPosClick()
{
    QVector3D place = m_3D->Rem_Campos;
    QQuaternion turned = m_3D->Rem_Camrot;
    if (place.isNull()) { // on the first visit, start in the middle of the plan
        place = m_store->MapPosXZ;
        place.setY(m_store->Floors[m_floor].Elevation + MainSetting::ViewPointHeight);
    }
    // Doesn't fly, because the flight or the mode change below moves the camera.
    MoveOnFloorToNearest(place);
    if (m_mode == _3D)
        return FlyToPos(place, turned);
    _lastState->campos = place;
    _lastState->camqut = turned;
    ChangeMode(_3D);
}

// Highlighted components.

void ARSceneController::ShowDots(const QStringList &guids)
{
    Highlights::HighlightFacilitiesID2 = guids;
    if (Instance && Instance->IsReady())
        Instance->showDots();
}

void ARSceneController::showDots()
{
    QList<J_v2componets_min> components;
    // Taking the list empties it, so the same request isn't carried out again at the next opening.
    for (const QString &guid : std::exchange(Highlights::HighlightFacilitiesID2, {})) {
        const auto component = m_store->GetFacility(guid);
        // Unknown components and those with NaN or infinite coordinates are dropped, as the camera
        // couldn't fly to them.
        if (component && std::isfinite(component->Position().length())) {
            components << *component;
            Debug2::Log(component->name);
        }
    }
    Highlights::set(components);
    // Visits the loaded items that aren't highlighted too, which ends the glow of an earlier
    // selection.
    for (const auto &[guid, item] : m_items->all())
        item->Glow(Highlights::contains(item->myIFCInfo));
    if (components.size() == 1) {
        // Must precede the flight, since SwitchIn() would replace the destination with the last
        // place.
        ChangeMode(_3D);
        m_3D->FlyToObject(components.first());
        m_plan->Rem_Campos = m_3D->Rem_Campos; // centres the plan at the same place
        return;
    }
    if (!components.isEmpty())
        GotoHighlightFacilitiesFloor();
    ChangeMode(_2D);
}

void ARSceneController::GotoHighlightFacilitiesFloor()
{
    QList<int> count(m_store->Floors.size(), 0);
    for (const J_v2componets_min &component : std::as_const(Highlights::HighlightFacilities)) {
        if (component.floor >= 0)
            ++count[component.floor];
    }
    // The first of equal maxima wins, and 0 means that no floor can be chosen. With counts 0, 0,
    // 1, 3 a user on floor 1 goes to 3, but one on floor 2 stays, because something is highlighted
    // there.
    const int most = int(std::ranges::max_element(count) - count.begin());
    if (count[m_floor] > 0 || most < 1)
        return;
    if (m_logic) {
        ChangeFloor(most, true);
    } else {
        _lastState->floor = most;
        restoreFloor();
    }
}
