#pragma once

#include "bimkit/records/J_v2componets.h"
#include "viewer/store/ModelDBProcessor_V2.h"

// The model that is open, for the whole app.
struct ModelStore {
    static inline std::shared_ptr<ModelDBProcessor_V2> MAP;

    // They open it if need be, which is quick: nothing is loaded.
    static bool ExamGuid(const QString &guid);
    static std::optional<J_v2componets> GetByGuid(const QString &guid);

    static bool HasModel(); // that is whole, once it was loaded

    static void Close();
};
