#pragma once

#include "bimkit/records/J_v2componets_min.h"
#include "viewer/scene/I_AR_Logic.h"

#include <QQuaternion>

class ARSceneController;
class Node;
class Touches;

// One floor from straight above.
class AR_Logic_Plan : public I_AR_Logic {
public:
    AR_Logic_Plan(ARSceneController &scene, Touches &touches);

    QVector3D Rem_Campos; // the camera's, kept while the other view is active
    float RemSz = 20;

    void SwitchIn() override;
    void SwitchOut() override;
    bool Update(double seconds) override;
    void ReScan() override;
    void GoFloor(int Floor) override;

    static QQuaternion down(); // as it looks: z is up on the screen

private:
    void arrive();
    void keepOverModel();
    void showRedDots();
    void placeRedDots() const;

    ARSceneController &m_scene;
    Touches &m_touches;
    QList<std::pair<QVector3D, Node *>> m_redDots;
};
