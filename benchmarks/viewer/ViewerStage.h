#pragma once

#include "Display.h"
#include "FirstModel.h"
#include "capture/CaptureTypes.h"
#include "platform/tree/Scenes.h"
#include "shell/start/WelcomeController.h"
#include "ui/scaling/Simulator.h"
#include "viewer/ViewerRoom.h"
#include "viewer/scene/ARSceneController.h"
#include "viewer/scene/DontDestroyController.h"
#include "viewer/store/ModelStore.h"

#include <QFont>

// The viewer with the practice company's building and all of its details. It needs a display: call
// needDisplay() at the beginning of main().
class ViewerStage {
public:
    ViewerStage() : m_model(0)
    {
        QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
        registerCaptureTypes();
        enterViewer();
        WelcomeController::INIT = true;
        Simulator::INIT(OrientationEnum::Portrait);
        FirstModel::run();
        Stage::open();
        DontDestroyController::Prepare();
    }

    static void wait(const std::function<bool()> &condition)
    {
        QEventLoop loop;
        TaskHost::DoAndWait(waitFor(condition), [&] { loop.quit(); });
        loop.exec();
    }
    static bool isComplete()
    {
        const ARSceneController *viewer = ARSceneController::Instance.get();
        return viewer && viewer->IsReady() && !viewer->Items().all().empty() &&
               viewer->Items().waiting() == 0;
    }

    // A position beside a pump in the basement, at eye level.
    static QVector3D pumpRoom()
    {
        const auto basement = ModelStore::MAP->GetFacilitiesHeightEnum(-7, -5);
        const auto pump = std::ranges::find_if(
            basement, [](const auto &component) { return component->name.startsWith("揚水泵浦 "); });
        return (*pump)->Position() + QVector3D(-2, 1, 0);
    }

    // Opens the viewer like a tap on BIM, and waits until the view is complete.
    static void open()
    {
        ModelStore::MAP = std::make_shared<ModelDBProcessor_V2>();
        ModelStore::MAP->Open();
        TaskHost::Instance()->start(load());
        wait(isComplete);
    }
    static void close()
    {
        ARSceneController::GoToTessaroUI();
        wait([] { return !ARSceneController::Instance; });
        ARSceneController::_lastState.reset();
        ModelStore::Close();
    }

private:
    static Task waitFor(std::function<bool()> condition) { co_await until(condition); }
    static Task load()
    {
        co_await ModelStore::MAP->LoadData();
        Scenes::loadAdditively("ARScene");
    }

    FirstModel m_model;
};
