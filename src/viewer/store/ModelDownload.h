#pragma once

#include "platform/device/AwakeScreen.h"
#include "viewer/records/J_v2Filename.h"
#include "viewer/store/J_Extensions.h"
#include "viewer/store/ModelDBProcessor_V2.h"
#include "viewer/store/ModelFolder.h"

// Downloads the model of a building. The old model stays until the new one is complete and flushed to the
// disk.
class ModelDownload {
public:
    // The state that all callers of a running download share.
    struct Order {
        bool withDetails = false; // at least one caller needs them
        // The parts that have ended, successfully or not.
        bool indexIsOver = false;
        bool allIsOver = false;
    };

    static TaskOf<QString> run(std::shared_ptr<Order> order); // returns the error text, empty after a success

private:
    ModelDownload();
    ~ModelDownload();
    Q_DISABLE_COPY_MOVE(ModelDownload)

    Task readModel();
    void writeSite();
    TaskOf<J_Extensions::Components> readFloors(); // also reads the materials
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
    QByteArray m_state; // state of the model on the server
    QString m_told;
    float m_percent = 0;
    Subscription m_line;
    std::optional<AwakeScreen> m_awake;
};
