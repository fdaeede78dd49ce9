/*
 * Declares a page component that gets its scene objects and buttons through Qt properties, so each
 * of those pointers is null until the property is set. Starting the component shows the whole
 * scene. The flight and the touches are optional values that begin empty.
 */
#pragma once

#include "planned/viewer/DirectionArrowCtrl.h"
#include "planned/viewer/ElectronCtrl.h"
#include "planned/viewer/InfoDialogCtrlMark.h"
#include "planned/viewer/ZoomPanel.h"
#include "viewer/render/ModelView.h"
#include "viewer/scene/Flight.h"
#include "viewer/scene/Touches.h"

// A cube of blocks from black to white. Dragging rotates the view, and a tap moves the camera to a block.
class TestSpaceCreater : public Component {
    Q_OBJECT
    Q_PROPERTY(QQuickItem *view MEMBER m_view)
    Q_PROPERTY(InfoDialogCtrlMark *black MEMBER m_black)
    Q_PROPERTY(InfoDialogCtrlMark *white MEMBER m_white)
    Q_PROPERTY(ElectronCtrl *electron MEMBER m_electron)
    Q_PROPERTY(DirectionArrowCtrl *arrow MEMBER m_arrow)
    Q_PROPERTY(ZoomPanel *zoom MEMBER m_zoom)
    Q_PROPERTY(Button *turn MEMBER m_turn)
    Q_PROPERTY(Button *whole MEMBER m_whole)

protected:
    void onCreate() override;
    void onStart() override { showWhole(); }
    void onLateFrame() override;
    void onDestroy() override;

private:
    // The cast is unchecked, so m_view must already hold a ModelView before this or camera() is
    // called.
    ModelView &view() const { return *static_cast<ModelView *>(m_view); }
    ViewCamera &camera() const { return view().scenery.camera; }
    void build();
    void takeTouches();
    void wake() { listenToFrames(true); }

    void turnRound();
    void showWhole();
    void tap(QPointF point);
    // An omitted arrived is an empty std::function, which throws when invoked, so it must be
    // tested first.
    void look(QVector3D from, QVector3D at, bool isNear, std::function<void()> arrived = {});

    void steer();
    void follow();

    QQuickItem *m_view = nullptr;
    InfoDialogCtrlMark *m_black = nullptr, *m_white = nullptr;
    ElectronCtrl *m_electron = nullptr;
    DirectionArrowCtrl *m_arrow = nullptr;
    ZoomPanel *m_zoom = nullptr;
    Button *m_turn = nullptr, *m_whole = nullptr;
    // Empty means there is no flight to read, so check before dereferencing.
    std::optional<Flight> m_flight;
    std::optional<Touches> m_touches;
};
