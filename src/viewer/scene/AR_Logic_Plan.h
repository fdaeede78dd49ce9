#pragma once

#include "bimkit/records/J_v2componets_min.h"
#include "viewer/scene/I_AR_Logic.h"

#include <QQuaternion>

class ARSceneController;
class Node;
class Touches;

// The plan: a floor seen from above.
class AR_Logic_Plan : public I_AR_Logic {
public:
    AR_Logic_Plan(ARSceneController &scene, Touches &touches);

    QVector3D Rem_Campos; // position of the camera while the other view is active
    float RemSz = 20;

    void SwitchIn() override;
    void SwitchOut() override;
    bool Update(double seconds) override;
    void ReScan() override;
    void GoFloor(int Floor) override;

    static QQuaternion down(); // the rotation of the camera; z is up on the screen

private:
    void arrive();
    void keepOverModel();
    void showRedDots();
    void placeRedDots() const;

    ARSceneController &m_scene;
    Touches &m_touches;
    QList<std::pair<QVector3D, Node *>> m_redDots;
};
