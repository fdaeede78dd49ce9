#pragma once

#include "bimkit/records/J_v2componets.h"
#include "platform/time/Task.h"
#include "viewer/records/J_v2MeshInstance.h"
#include "viewer/store/DetailRequest.h"

class ModelIndexDB_V2;

// The details of components: shapes and parameters. What this device lacks is fetched, a hundred at once.
// Details of an earlier model serve until newer ones can be had.
class J_Extensions {
public:
    using Component = std::shared_ptr<J_v2componets>;
    using Components = QList<Component>;

    static constexpr int BatchSize = 100;

    static std::optional<J_v2MeshInstance> GetMesh(const QString &hash); // nothing if it isn't here
    static int GetMeshLength(const QString &hash);                       // of its text; 0 if it isn't here

    // Fills V2ComponentsExtra with what is here. False if there is more to fetch.
    static bool FillFromCache(J_v2componets &component);
    static void FillPropsFromCache(const Components &components); // after that

    // These fetch it. False if something is still missing.
    static TaskOf<bool> FillExtrasTask(Components IN); // V2ComponentsExtra
    static TaskOf<bool> FillMeshesTask(Components IN); // and what GetMesh() needs
    static TaskOf<bool> FillPropsTask(Components IN);  // and their parameters
    static TaskOf<bool> FillMeshesTask(Component component);
    static TaskOf<bool> FillPropsTask(Component component);

    // For a download of everything: what the components lack is fetched, and nothing filled. Several tasks
    // may share the work. Shapes and parameters come once a request is full, the rest at the end.
    struct Everything {
        QStringList guids; // that are still to come, from the last one on
        std::function<void()> progress = [] {};
        bool Success = true;
        std::exception_ptr error; // that prevented keeping it

    private:
        friend J_Extensions;
        void add(const DetailRequest::Result &result);

        QSet<QString> asked; // hashes
        QStringList meshes, properties;
        int shared = 0; // requests for those
    };
    static Task FillAllTask(std::shared_ptr<Everything> all);
    static Task FillRestTask(std::shared_ptr<Everything> all);

    static std::shared_ptr<ModelIndexDB_V2> IndexedDB(); // of the current community
    static void Close();

private:
    static Task fetchShared(std::shared_ptr<Everything> all, DetailRequest::Kind kind, int least);
};
