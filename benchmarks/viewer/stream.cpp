// The longest frame while the user enters the pump room, with its details already on the device, against the
// median frame after everything is loaded.
#include "ViewerStage.h"

#include <QQuickWindow>

int main(int argc, char **argv)
{
    needDisplay(argv);
    const QGuiApplication app(argc, argv);
    const ViewerStage stage;
    ViewerStage::open();
    ARSceneController &viewer = *ARSceneController::Instance;

    std::vector<double> frames;
    auto last = std::chrono::steady_clock::now();
    const QObject receiver; // destroyed before these variables, which discards queued calls
    QObject::connect(Stage::window(), &QQuickWindow::frameSwapped, &receiver, [&] {
        const auto now = std::chrono::steady_clock::now();
        frames.push_back(std::chrono::duration<double>(now - last).count());
        last = now;
    });
    const QVector3D room = ViewerStage::pumpRoom();
    const auto look = [&] { // turns the camera, because an unchanged view isn't drawn
        viewer.CAM().rotation *= QQuaternion::fromAxisAndAngle(0, 1, 0, 0.1f);
        viewer.Wake();
    };
    const auto enter = [&](QVector3D place) {
        bool arrived = false;
        frames.clear();
        viewer.FlyToPos(place, {}, [&] { arrived = true; });
        ViewerStage::wait([&] {
            if (arrived)
                look();
            return arrived && ViewerStage::isComplete();
        });
    };
    viewer.ChangeFloor(viewer.MoveOnFloorToNearest(room), false);
    viewer.ChangeMode(ARSceneController::_3D);
    enter(room - QVector3D(25, 0, 12)); // at the other end of the basement
    ViewerStage::wait([&] {
        look();
        return frames.size() > 50;
    });
    enter(room);
    const double longest = *std::ranges::max_element(frames);

    frames.clear();
    ViewerStage::wait([&] {
        look();
        return frames.size() > 100;
    });
    std::ranges::nth_element(frames, frames.begin() + 50);
    return report("stream", longest, frames[50], 3);
}
