#pragma once

#include "bimkit/records/J_v2componets.h"
#include "platform/time/Task.h"
#include "viewer/records/J_v2MeshInstance.h"
#include "viewer/store/DetailRequest.h"

class ModelIndexDB_V2;

// The details of components: meshes and parameters. Missing details are fetched in batches. Details of an
// earlier model are used until newer ones are available.
class J_Extensions {
public:
    using Component = std::shared_ptr<J_v2componets>;
    using Components = QList<Component>;

    static constexpr int BatchSize = 100;

    static std::optional<J_v2MeshInstance> GetMesh(const QString &hash); // nullopt if it isn't cached
    static int GetMeshLength(const QString &hash); // length of its JSON; 0 if it isn't cached

    // Fills V2ComponentsExtra from the cache. False if something is missing.
    static bool FillFromCache(J_v2componets &component);
    static void FillPropsFromCache(const Components &components); // call it after FillFromCache()

    // These fetch what isn't cached. False if something is still missing.
    static TaskOf<bool> FillExtrasTask(Components IN); // V2ComponentsExtra
    static TaskOf<bool> FillMeshesTask(Components IN); // V2ComponentsExtra, and the meshes for GetMesh()
    static TaskOf<bool> FillPropsTask(Components IN);  // V2ComponentsExtra and the parameters
    static TaskOf<bool> FillMeshesTask(Component component);
    static TaskOf<bool> FillPropsTask(Component component);

    // The state of a complete download, which fetches all missing details into the cache. Several tasks can
    // share the work. Requests for meshes and parameters are sent when they are full, and the rest at the
    // end.
    struct Everything {
        QStringList guids; // components that remain, taken from the end
        DetailRequest::Purpose purpose = DetailRequest::Download;
        std::function<void()> progress = [] {};
        bool Success = true;
        std::exception_ptr error; // an error while caching

    private:
        friend J_Extensions;
        void add(const DetailRequest::Result &result);

        QSet<QString> asked; // hashes that were requested
        QStringList meshes, properties;
        int shared = 0; // running requests for meshes and properties
    };
    static Task FillAllTask(std::shared_ptr<Everything> all);
    static Task FillRestTask(std::shared_ptr<Everything> all);

    static std::shared_ptr<ModelIndexDB_V2> IndexedDB(); // of the current community
    static void Close();

private:
    static Task fetchShared(std::shared_ptr<Everything> all, DetailRequest::Kind kind, int least);
};
