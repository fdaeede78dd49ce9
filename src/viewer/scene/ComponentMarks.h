#pragma once

#include "storage/views/OpenReports.h"
#include "viewer/render/ViewCamera.h"
#include "viewer/streaming/ModuleLoader.h"

class ARSceneController;

// The marks on components: those whose facility has open repair reports, and the one that the user picked.
class ComponentMarks {
public:
    explicit ComponentMarks(ARSceneController &scene);

    void Pick(ModuleLoader &component, int piece, QVector3D WP); // it was tapped there
    void Unpick();                                               // it glows no longer, and its box closes
    void EndGlow(const QString &guid);                           // the same for the panel of a component
    void EndMove();                                              // of the part that the user moves aside
    void Place(const ViewCamera &camera);

private:
    void addRepairMark(ModuleLoader *component);
    void OnPointerClickCast(ModuleLoader *component, QVector3D WP);
    void makeMark(ModuleLoader *component, QVector3D WP, const OpenReports &reports);
    void addButtons(ModuleLoader *component, int facility, QVector3D WP);
    void DotClick(const QString &guid);

    void EditClick(const QString &guid, int facility);
    void openDetails(const QString &guid, QVector3D WP);
    void startMove(const QString &guid);

    ARSceneController &m_scene;
    const QHash<QString, OpenReports> m_reports;
    std::vector<Ref<InfoDialogCtrlMark2>> m_marks; // those that still live
    QString L_ML;                                  // the guid of the one that is picked
};
