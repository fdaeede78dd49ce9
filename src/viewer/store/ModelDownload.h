#pragma once

#include "viewer/records/J_v2Filename.h"
#include "viewer/store/J_Extensions.h"
#include "viewer/store/ModelDBProcessor_V2.h"
#include "viewer/store/ModelFolder.h"

// One download of the building's model. The old one stays until the new one is complete and safe on the disk.
class ModelDownload {
public:
    static Task run(std::shared_ptr<QString> failure, bool DoFull); // its first one, translated

private:
    explicit ModelDownload(std::shared_ptr<QString> failure) : m_failure(std::move(failure)) {}
    ~ModelDownload() { m_folder.forgetNext(); } // what is left of one that failed or was stopped
    Q_DISABLE_COPY_MOVE(ModelDownload)

    Task readModel();
    void writeSite();
    TaskOf<J_Extensions::Components> readFloors(); // and the materials
    Task FillFL(J_Extensions::Components levels);
    Task readComponents();
    Task replace();
    Task readDetails();

    static void tell(const QString &text, float percent);
    void fail(const std::exception &error);

    const std::shared_ptr<QString> m_failure;
    const ModelFolder m_folder = ModelFolder::ofCommunity();
    std::shared_ptr<ModelDBProcessor_V2> m_next;
    QList<J_v2Filename> m_files;
    QByteArray m_state; // of the server
};
