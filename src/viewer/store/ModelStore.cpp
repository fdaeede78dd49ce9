/*
 * Looks up components in the shared model MAP and opens it at the first look-up. Database errors
 * are logged and count as a missing component.
 */
#include "viewer/store/ModelStore.h"

#include "core/tools/Debug2.h"

static std::optional<J_v2componets_min> find(const QString &id)
{
    try {
        if (!ModelStore::MAP) {
            const auto map = std::make_shared<ModelDBProcessor_V2>();
            map->Open();
            // Assigned only after Open() has succeeded, so that the next look-up tries again after
            // an exception.
            ModelStore::MAP = map;
        }
        return ModelStore::MAP->GetFacility(id);
    } catch (const SQLiteException &error) {
        Debug2::LogWarning(error.what()); // treat the component as missing
        return {};
    }
}

bool ModelStore::ExamGuid(const QString &guid) { return find(guid).has_value(); }

std::optional<J_v2componets> ModelStore::GetByGuid(const QString &guid)
{
    const auto found = find(guid);
    return found ? std::optional(J_v2componets(*found)) : std::nullopt;
}

bool ModelStore::HasModel() { return MAP && MAP->Floors.size() > 1 && !MAP->wasDamaged(); }

void ModelStore::Close()
{
    // MAP is already null while the model closes.
    if (const auto map = std::exchange(MAP, {}))
        map->Close();
}
