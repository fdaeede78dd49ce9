/*
 * Answers the inspector's "view" request with a JSON description of the 3D view at that moment.
 * enterInspection puts the handler in the table of requests, and view then reads the live
 * controller for each request and keeps nothing in between. If the request names a component,
 * describe adds its keys to the same answer, taken from the map, the camera and the loaded items.
 */
#include "viewer/Inspection.h"

#include "platform/inspector/Requests.h"
#include "platform/tree/Stage.h"
#include "viewer/scene/ARSceneController.h"
#include "viewer/store/ModelDBProcessor_V2.h"

#include <QJsonArray>

namespace {

QJsonArray vector(QVector3D v) { return {double(v.x()), double(v.y()), double(v.z())}; }

// Sets its three keys before the lookups, so an unknown guid still gets null, null and false.
void describe(QJsonObject &answer, const ARSceneController &viewer, const QString &guid)
{
    answer["at"] = QJsonValue();
    answer["shown"] = QJsonValue();
    answer["glows"] = false;
    const ModuleLoader *item = viewer.Items().Find(guid);
    if (const auto component = viewer.MAP().GetFacility(guid)) {
        const QVector3D moved = item ? item->moved() : QVector3D();
        const ViewCamera::Shown shown = viewer.CAM().shown(component->Position() + moved);
        const QRectF picture(QPointF(), viewer.CAM().size);
        // A point behind the camera can also project into the picture, so the depth is checked
        // too.
        if (shown.depth > 0 && picture.contains(shown.point)) {
            const QPointF at = viewer.View()->mapToItem(Stage::root(), shown.point);
            answer["at"] = QJsonArray{at.x(), at.y()};
        }
    }
    // Position and display are independent: a component on the map that has no pieces yet can have
    // "at" while "shown" stays null.
    if (!item || item->pieces().isEmpty() || !item->TYPE->Visible)
        return;
    answer["shown"] = item->DisplayAsBox() == ModuleLoader::Display::Box ? "box" : "shape";
    answer["glows"] = item->IsGlowing();
}

QJsonObject view(const QJsonObject &asked)
{
    const ARSceneController *viewer = ARSceneController::Instance.get();
    // Until the viewer is ready the answer is a null mode alone, even if a guid was asked for.
    if (!viewer || !viewer->IsReady())
        return {{"mode", QJsonValue()}};
    const ViewCamera &camera = viewer->CAM();
    const Scenery::Sheet &plan = viewer->View()->scenery.sheet;
    QJsonObject answer{{"mode", viewer->Mode() == ARSceneController::_3D ? "3D" : "2D"},
                       {"floor", viewer->MAP().Floors[viewer->On_Floor()].Name},
                       {"plan", plan.visible ? plan.size.width() : QJsonValue()}, // metres
                       {"eye", vector(camera.position)},
                       {"look", vector(camera.forward())},
                       {"fov", double(camera.fieldOfView)},
                       {"size", double(camera.orthographicSize)},
                       {"parts", int(viewer->Items().all().size())},
                       {"waiting", viewer->Items().waiting()},
                       {"behind", viewer->TakeSnapshot().width()}}; // 0 while the camera is off
    if (asked.contains("guid"))
        describe(answer, *viewer, asked["guid"].toString());
    return answer;
}

} // namespace

void enterInspection() { Requests::more["view"] = view; }
