#pragma once

#include "bimkit/records/J_v2componets_min.h"
#include "viewer/scene/I_AR_Logic.h"

#include <QQuaternion>

#include <memory>

class ARSceneController;
class Touches;

// The building as somebody sees it who stands in it. Parts come and go as one walks and turns.
class AR_Logic_3D : public I_AR_Logic {
public:
    AR_Logic_3D(ARSceneController &scene, Touches &touches);

    QVector3D Campos;     // the last place; null until the first one
    QVector3D Rem_Campos; // where this view was left, or the last flight into it led
    QQuaternion Rem_Camrot;

    void SwitchIn() override;
    void SwitchOut() override;
    bool Update(double seconds) override;
    void ReScan() override;    // reads the parts of this height
    void ReScanFromFiltered(); // shows those round the eye
    void GoFloor(int Floor) override;
    void FlyToObject(const J_v2componets_min &f);

    // A saved view has an eye height of its own, until somebody chooses one or looks at something else.
    static void KeepHeight() { s_usualHeight.reset(); }
    static void EndSavedHeight();

private:
    struct Reach; // what is near enough, and in front of the eye

    bool steer(double seconds); // false while nothing is held
    void turn(float pitch, float yaw);
    void moveAside(QVector3D by, const QQuaternion &turned);
    void arrive();
    QVector3D eye() const; // where it will be
    void scanIfNeeded();

    static void borrowHeight(float height);
    static inline std::optional<float> s_usualHeight; // while it is another one

    ARSceneController &m_scene;
    Touches &m_touches;
    QList<std::shared_ptr<J_v2componets_min>> Facility_Filtered; // by their categories
    QVector3D Campos2;                                           // at the last scan
    QVector3D Camrot2;                                           // where one looked then
    float m_angle = 0;                                           // how wide the picture was
};
