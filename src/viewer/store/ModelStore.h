#pragma once

#include "bimkit/records/J_v2componets.h"
#include "viewer/store/ModelDBProcessor_V2.h"

// The open model.
struct ModelStore {
    static inline std::shared_ptr<ModelDBProcessor_V2> MAP;

    // These open the model if necessary. That is fast, since LoadData() isn't needed.
    static bool ExamGuid(const QString &guid);
    static std::optional<J_v2componets> GetByGuid(const QString &guid);

    static bool HasModel(); // true if a complete model is loaded

    static void Close();
};
