#pragma once

#include "storage/migrations/DB_Migration_Base.h"

// Makes the next synchronisation download all vendor mappings again.
class M2021012901 : public DB_Migration_Base {
public:
    M2021012901() : DB_Migration_Base("M2021012901") {}

protected:
    void UP() override;
};
