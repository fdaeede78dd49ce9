#pragma once

#include "viewer/records/J_v2Filename.h"
#include "viewer/store/J_Extensions.h"
#include "viewer/store/ModelDBProcessor_V2.h"
#include "viewer/store/ModelFolder.h"

// One download of the building's model. The old one stays until the new one is complete and safe on the disk.
class ModelDownload {
public:
    // What all who ask for the model meanwhile share.
    struct Order {
        bool withDetails = false; // somebody wants them
        // Nobody has to wait any longer for it.
        bool indexIsOver = false;
        bool allIsOver = false;
    };

    static TaskOf<QString> run(std::shared_ptr<Order> order); // its failure, if there was one

private:
    ModelDownload();
    ~ModelDownload();
    Q_DISABLE_COPY_MOVE(ModelDownload)

    Task readModel();
    void writeSite();
    TaskOf<J_Extensions::Components> readFloors(); // and the materials
    Task FillFL(J_Extensions::Components levels);
    Task readComponents();
    Task replace();
    Task readDetails();
    static Task fetch(std::shared_ptr<J_Extensions::Everything> details);

    void tell(const QString &text, float percent);
    void tellLine(bool isThere);
    static QString textOf(const std::exception &error);

    const ModelFolder m_folder = ModelFolder::ofCommunity();
    std::shared_ptr<ModelDBProcessor_V2> m_next;
    QList<J_v2Filename> m_files;
    QByteArray m_state; // of the server
    QString m_told;
    float m_percent = 0;
    Event<bool>::Id m_listener = 0;
};
