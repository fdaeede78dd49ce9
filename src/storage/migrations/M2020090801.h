#pragma once

#include "platform/time/Event.h"
#include "storage/migrations/DB_Migration_Base.h"

// Deletes the building model of the community. It is downloaded again when the viewer is next opened.
class M2020090801 : public DB_Migration_Base {
public:
    // Raised before the model's files are deleted. Listeners must close them.
    static inline Event<> closeModelStore;

    M2020090801() : DB_Migration_Base("M2020090801") {}

protected:
    void UP() override;
};
