#pragma once

#include "platform/camera/CameraView.h"
#include "platform/input/Button.h"
#include "viewer/controls/CarouselController.h"
#include "viewer/controls/ConfigPanel.h"
#include "viewer/controls/ControlDot.h"
#include "viewer/controls/StickmanController.h"
#include "viewer/controls/ViewPosHeightPanel.h"
#include "viewer/controls/ZoomPanel2.h"
#include "viewer/scene/Flight.h"
#include "viewer/scene/LastState.h"
#include "viewer/scene/Touches.h"
#include "viewer/streaming/SceneItems.h"

class AR_Logic_3D;
class AR_Logic_Plan;
class CameraBackground;
class I_AR_Logic;
class LeaderLine;
class LeftMenu;
class ComponentMarks;
class ModelDBProcessor_V2;
struct PointerEvent;

// The 3D viewer: a scene above the home scene that shows the building, as a plan of one floor or from inside.
class ARSceneController : public Component {
    Q_OBJECT
    Q_PROPERTY(QQuickItem *view MEMBER m_view)
    Q_PROPERTY(CameraView *behind MEMBER m_behind)
    Q_PROPERTY(Node *marks MEMBER MessageHintPanel)
    Q_PROPERTY(Node *openMark MEMBER OpenMark)
    Q_PROPERTY(Node *details MEMBER m_details)
    Q_PROPERTY(Node *menu MEMBER m_menuPlace)
    Q_PROPERTY(Node *line MEMBER m_line)
    Q_PROPERTY(Button *camera MEMBER m_cameraButton)
    Q_PROPERTY(Button *lastPlace MEMBER m_lastPlace)
    Q_PROPERTY(Button *settings MEMBER m_settings)
    Q_PROPERTY(Button *endOfMove MEMBER MoveRotateBTN)
    Q_PROPERTY(ControlDot *walk MEMBER PosConDot)
    Q_PROPERTY(ControlDot *look MEMBER ViewConDot)
    Q_PROPERTY(ZoomPanel2 *zoom MEMBER m_zoom)
    Q_PROPERTY(ViewPosHeightPanel *height MEMBER m_height)
    Q_PROPERTY(StickmanController *figure MEMBER SMan)
    Q_PROPERTY(CarouselController *carousel MEMBER Carousel)
    Q_PROPERTY(ConfigPanel *config MEMBER m_config)

public:
    enum ModeEnum { _2D, _3D };

    ARSceneController();
    ~ARSceneController() override;

    static inline Ref<ARSceneController> Instance;
    static inline std::optional<LastState> _lastState; // in the building of the current community
    static inline std::function<void()> OnModelLost;   // called if the model is damaged

    static void GoToTessaroUI();                    // closes the viewer; can be called at any time
    static void ShowDots(const QStringList &guids); // highlights components now, or when the viewer opens

    // Used by the parts of the viewer.
    ModelView *View() const { return static_cast<ModelView *>(m_view); }
    ViewCamera &CAM() const { return View()->scenery.camera; }
    ModelDBProcessor_V2 &MAP() const { return *m_store; }
    SceneItems &Items() const { return *m_items; }
    Flight &flight() { return *m_flight; }
    void Wake(); // requests frames until nothing changes any more

    bool IsReady() const { return m_logic; }
    ModeEnum Mode() const { return m_mode; }
    void ChangeMode(ModeEnum Mode);
    void RescanItems();
    void RemakeAndRescanItems();
    void RecoverLater(); // pauses loading while memory is low

    int On_Floor() const { return m_floor; }
    bool ChangeFloor(int Num, bool DoFly); // false if it is already the current floor
    int MoveOnFloorToNearest(QVector3D Pos);
    void MakeFloorPng();
    float LoadPlus() const; // additional visible height of this floor in metres
    void FlyToPos(QVector3D position, const QQuaternion &rotation, std::function<void()> done = {});
    QVector3D LastEye() const; // the last position in the building; null before the first visit
    void ReposHeight();
    void GoingIn(int Dir);
    void CloseWindows(); // closes the panel of a component
    // The current picture of the camera behind the building; null while it is off.
    QImage TakeSnapshot() const;

    Node *MessageHintPanel = nullptr; // the parent of markers
    Node *OpenMark = nullptr;         // the parent of the marker with an open box, above the controls
    Button *MoveRotateBTN = nullptr;
    ControlDot *PosConDot = nullptr, *ViewConDot = nullptr;
    StickmanController *SMan = nullptr;
    CarouselController *Carousel = nullptr;
    QString MoveObjectLocked; // guid of the component that the user is moving
    ModuleLoader *Moved() const { return m_items->Find(MoveObjectLocked); }

protected:
    void onCreate() override;
    void onStart() override;
    void onFrame() override;
    void onLateFrame() override;
    void onRectChange() override;
    void onDestroy() override;

private:
    Task begin();
    Task recover();
    void LoadStage();
    int initialFloor() const;
    void connectControls();
    void connectDetailPanel();
    void turnBeside(QVector3D HotSpot, const Node *Panel);
    void restoreFloor();

    void showDots();
    Task readSheet();
    void showSheet();
    void showPoints();
    void GotoHighlightFacilitiesFloor();
    void stepFloor(bool up);
    std::optional<int> nextFloor(bool up) const;
    void setHeight(float height);
    void setFade();

    void OnPClickNothingPointerUp(const PointerEvent &event);
    void pick(QPointF point);
    void OnPosClick();
    void On2DClick();
    void followCamera();

    QQuickItem *m_view = nullptr;
    CameraView *m_behind = nullptr;
    Node *m_menuPlace = nullptr, *m_line = nullptr, *m_details = nullptr;
    Button *m_cameraButton = nullptr, *m_lastPlace = nullptr, *m_settings = nullptr;
    ZoomPanel2 *m_zoom = nullptr;
    ViewPosHeightPanel *m_height = nullptr;
    ConfigPanel *m_config = nullptr;

    std::shared_ptr<ModelDBProcessor_V2> m_store;
    std::unique_ptr<SceneItems> m_items;
    std::unique_ptr<Flight> m_flight;
    std::unique_ptr<Touches> m_touches;
    std::unique_ptr<ComponentMarks> m_markers;
    std::unique_ptr<LeftMenu> m_menu;
    std::unique_ptr<LeaderLine> m_leader;
    std::unique_ptr<CameraBackground> m_camera;
    std::unique_ptr<AR_Logic_Plan> m_plan;
    std::unique_ptr<AR_Logic_3D> m_3D;
    I_AR_Logic *m_logic = nullptr;
    ModeEnum m_mode = _2D;
    int m_floor = 0;
    QString m_sheetFile; // file of the current plan
    QString m_readFile;  // the plan that was read last
    TaskHandle m_reading;
    bool m_woken = false, m_moving = false, m_loading = false;
    TaskHandle m_recovery;
    ViewCamera m_shown; // the camera for which the marks were placed last
};
