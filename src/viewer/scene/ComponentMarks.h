#pragma once

#include "storage/views/OpenReports.h"
#include "viewer/render/ViewCamera.h"
#include "viewer/streaming/ModuleLoader.h"

class ARSceneController;

// The marks on components: on those whose facility has open repair reports, and on the selected one.
class ComponentMarks {
public:
    explicit ComponentMarks(ARSceneController &scene);

    void Pick(ModuleLoader &component, int piece, QVector3D WP); // selects a component that was tapped at WP
    void Unpick();                                               // ends the highlight and closes the box
    void EndGlow(const QString &guid); // ends the highlight of the component whose panel closes
    void EndMove();                    // ends moving a component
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
    std::vector<Ref<InfoDialogCtrlMark2>> m_marks; // all marks; null after they were destroyed
    QString L_ML;                                  // guid of the selected component
};
