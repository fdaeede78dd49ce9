#pragma once

#include "bimkit/records/J_v2componets_min.h"
#include "viewer/scene/I_AR_Logic.h"

#include <QQuaternion>

#include <memory>

class ARSceneController;
class Touches;

// The 3D view from inside the building. Components are loaded and removed as the user moves.
class AR_Logic_3D : public I_AR_Logic {
public:
    AR_Logic_3D(ARSceneController &scene, Touches &touches);

    QVector3D Campos;     // the last position; null before the first one
    QVector3D Rem_Campos; // the position to return to when this view is opened again
    QQuaternion Rem_Camrot;

    void SwitchIn() override;
    void SwitchOut() override;
    bool Update(double seconds) override;
    void ReScan() override;    // reads the components at this height
    void ReScanFromFiltered(); // shows those around the eye
    void GoFloor(int Floor) override;
    void FlyToObject(const J_v2componets_min &f);

    // A saved view changes the eye height until the user chooses another one or leaves the view.
    static void KeepHeight() { s_usualHeight.reset(); }
    static void EndSavedHeight();

private:
    struct Reach; // selects components that are near enough and in front of the eye

    bool steer(double seconds); // false if no control is held
    void turn(float pitch, float yaw);
    void moveAside(QVector3D by, const QQuaternion &turned);
    void arrive();
    QVector3D eye() const; // the position at the end of a running flight
    void scanIfNeeded();

    static void borrowHeight(float height);
    // The user's eye height while a saved view has changed it.
    static inline std::optional<float> s_usualHeight;

    ARSceneController &m_scene;
    Touches &m_touches;
    QList<std::shared_ptr<J_v2componets_min>> Facility_Filtered; // components of visible categories
    QVector3D Campos2;                                           // position at the last scan
    QVector3D Camrot2;                                           // viewing direction at the last scan
    float m_angle = 0; // angle from the centre to a corner of the picture at the last scan
};
